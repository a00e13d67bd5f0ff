import { beforeEach, expect, it } from 'vitest'
import { assets, Canvas, engine, Label, label, node, paintScene, use } from '@/engine'
import { createEngine } from '@/platform/headless/runner'
import { NullPainter } from '@/render/null/null-painter'
import type { TextBlock } from './text-block'

let caption: Label

beforeEach(() => {
  createEngine()
  assets.pagePlan.budget = 1e6
  const outline = { color: '#000000', width: 2 }
  const canvas = engine.scene.addChild(node('Canvas', { with: [use(Canvas)] }))
  caption = canvas.addChild(label('Text', '', { label: { fontSize: 20, outline } })).get(Label)
})

/** What is painted for the last of these texts. */
function show(...texts: string[]) {
  let painted: { text: string; key: string; left: number; isOutlined: boolean }[] = []
  const painter = Object.assign(new NullPainter(), {
    text: ({ runs, key, outline }: TextBlock, left: number) =>
      painted.push({ text: runs[0].text, key, left, isOutlined: outline !== null }),
  })
  for (const text of texts) {
    painted = []
    caption.text = text
    paintScene(engine.scene, painter)
  }
  return painted
}

it('paints a number that counts in pieces, all outlines first', () => {
  expect(show('HP 8', 'HP 9', 'HP 10').map(({ text, left, isOutlined }) => [text, left, isOutlined])).toEqual([
    ['HP ', -25, true],
    ['1', 5, true],
    ['0', 15, true],
    ['HP ', -25, false],
    ['1', 5, false],
    ['0', 15, false],
  ])
})

it('needs no new picture for digits that it has shown, unless their look has changed', () => {
  const seen = show('HP 8', 'HP 9', 'HP 12').map(({ key }) => key)
  const newPictures = (...texts: string[]) => show(...texts).filter(({ key }) => !seen.includes(key)).length
  expect(newPictures('HP 2112')).toBe(0)
  caption.fontSize = 30
  expect(newPictures('HP 2', 'HP 21', 'HP 12')).toBe(seen.length)
})

it.each([
  ['has other words', 'MP 10', () => {}],
  ['fades', 'HP 10', () => (caption.color.a = 128)],
  ['is in a menu', 'HP 10', () => (assets.pagePlan.budget = null)],
])('paints a text whole that %s', (_, text, prepare) => {
  show('HP 7', 'HP 8', 'HP 9')
  prepare()
  expect(show(text).map((piece) => piece.text)).toEqual([text])
})
