/*
 * Checks how a counting label is cut into pieces and which pictures it reuses, by painting the
 * scene with a painter that records each text call instead of drawing. Each test starts with a
 * fresh, empty label.
 */
import { beforeEach, expect, it } from 'vitest'
import { Canvas, engine, Label, label, node, paintScene, use } from '@/engine'
import { createEngine } from '@/platform/headless/runner'
import { NullPainter } from '@/render/null/null-painter'
import type { TextBlock } from './text-block'

let caption: Label

beforeEach(() => {
  createEngine()
  const outline = { color: '#000000', width: 2 }
  const canvas = engine.scene.addChild(node('Canvas', { with: [use(Canvas)] }))
  caption = canvas.addChild(label('Text', '', { label: { fontSize: 20, outline, counts: true } })).get(Label)
})

/** What is painted for a text, and where its first letter comes to lie. */
function show(text: string) {
  const painted: { text: string; key: string; left: number; isOutlined: boolean }[] = []
  const painter = Object.assign(new NullPainter(), {
    text({ runs, key, outline }: TextBlock, left: number, _top: number, from: number, to: number) {
      // The picture holds all digits, so only runs wholly inside the painted stretch count as
      // seen.
      const seen = runs.filter((run) => run.x >= from && run.x + run.width <= to)
      const text = seen.map((run) => run.text).join()
      painted.push({ text, key, left: left + seen[0].x, isOutlined: outline !== null })
    },
  })
  caption.text = text
  paintScene(engine.scene, painter)
  return painted
}

it('paints a number that counts from its digits, all outlines first', () => {
  // Five letters of 10 make 50, centred from -25, so the digits follow at 5 and 15.
  expect(show('HP 10').map(({ text, left, isOutlined }) => [text, left, isOutlined])).toEqual([
    ['HP ', -25, true],
    ['1', 5, true],
    ['0', 15, true],
    ['HP ', -25, false],
    ['1', 5, false],
    ['0', 15, false],
  ])
})

it('needs no new picture for any other number, unless its look has changed', () => {
  const seen = show('HP 8').map(({ key }) => key)
  const newPictures = (text: string) => show(text).filter(({ key }) => !seen.includes(key)).length
  // 9, 0, 1 and 2 come from the picture that already showed the 8, and "HP " has kept its own.
  expect(newPictures('HP 9012')).toBe(0)
  caption.fontSize = 30
  // A new size discards all pictures: two pieces in two layers make four.
  expect(newPictures('HP 8')).toBe(4)
})
