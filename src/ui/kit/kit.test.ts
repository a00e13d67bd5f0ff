/*
 * Mounts kit blocks on an empty headless stage and checks what they measure, show, play and emit.
 * `stage` returns the root that holds the block, so a test finds its parts by name from there.
 * Checks that need layout, sound, scrolling or focus first let `runner` advance; the others read
 * the result straight after the setter.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { range } from '@/data/range'
import { TagType } from '@/data/vocab'
import { assets, clone, KeyCode, Label, node, ScrollView } from '@/engine'
import { UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootEmptyStage, stage } from '@/testing'
import { openMenu } from '@/testing/menu-fixtures'
import {
  Bar,
  ButtonView,
  bar,
  button,
  Card,
  card,
  chip,
  column,
  contrast,
  focusable,
  Price,
  scrollArea,
  settingRow,
  TagObj,
  tagColors,
  tickBox,
} from './index'

let runner: Runner

beforeEach(async () => {
  runner = await bootEmptyStage()
})

it('a cloned block follows its own text, with all its layers', () => {
  const root = stage('Chips', chip('Chip'))
  const copy = root.addChild(clone(root.at('Chip')))
  copy.get(TagObj).setLook('A rather long tag', TagType.BURN)
  // Had the clone's `TagObj` written to the original's label, the original would have grown
  // instead. No step runs first, as a chip's width must be right as soon as its text is set.
  expect(copy.box.width).toBeGreaterThan(root.at('Chip').box.width + 100)
  expect(copy.at('Face').box.width).toBe(copy.box.width)
})

it('the letters on every tag stand out from it', () => {
  const faint = range(TagType.ALL, TagType.HOLY).filter((tag) => {
    const { face, letters } = tagColors(tag)
    return contrast(face, letters) < 4.5
  })
  // Comparing the list instead of its length makes a failure name the tags.
  expect(faint).toEqual([])
})

it('a caption shrinks into what price and hint leave of a button', () => {
  const refresh = stage('Shop', button('Btn', '', { width: 440, cost: 'coin', hint: 'R' })).at('Btn')
  refresh.get(ButtonView).setText('Neu auswürfeln')
  refresh.get(Price, 'Top/Content/Price').show(1250)
  runner.stepNow()
  expect(refresh.get(Label, 'Top/Content/Label').actualFontSize).toBeLessThan(36)
  expect(refresh.at('Top/Content').box.width).toBeLessThanOrEqual(refresh.at('Top').box.width)
})

// Half of 400 is 200, but 0.001 would give 0.4, so a fill that shows keeps at least the bar's
// height of 40. A share of 3 stops at the full width, and null stands for a hidden fill.
it.each([
  { share: 0, width: null },
  { share: 0.001, width: 40 },
  { share: 0.5, width: 200 },
  { share: 3, width: 400 },
])('a bar at $share has a fill of $width', ({ share, width }) => {
  const health = stage('Hud', bar('Bar', { size: [400, 40] })).at('Bar')
  health.get(Bar).value = share
  const fill = health.at('Fills/Fill')
  expect(fill.active ? fill.box.width : null).toBe(width)
})

it('every kind of card has its pictures', () => {
  const offer = stage('Shop', card('Card', { size: [240, 320] })).get(Card, 'Card')
  for (const kind of ['talent', 'ability', 'weapon'] as const) offer.set({ kind, rarity: 7, dimmed: true })
  expect([...assets.missing].filter((path) => path.startsWith('ui/'))).toEqual([])
})

it('a press on a setting is heard and seen on its tick box', async () => {
  const row = stage('Page', settingRow('Row', 'Caption', { width: 900, isAllButton: true }, tickBox('Tick'))).at('Row')
  const clicked = vi.fn()
  row.at('Tick').on('click', clicked)
  await runner.step()
  // Emptied after the first step, so that only sounds from the click on can match.
  runner.platform.played.length = 0
  runner.click(row.at('Area'))
  await runner.run(0.1)
  expect(clicked).toHaveBeenCalledTimes(1)
  expect(runner.platform.played).toContainEqual(expect.stringContaining('ui_btn_click'))
})

it('a list scrolls to keep the focus in view', async () => {
  const rows = Array.from({ length: 10 }, () => node('Row', { size: [200, 80], with: [focusable()] }))
  const list = stage('Menu', scrollArea('List', { size: [200, 300] }, column('', { gap: 0 }, rows))).get(
    ScrollView,
    'List',
  )
  for (let i = 0; i < 9; i++) runner.key(KeyCode.ARROW_DOWN)
  await runner.run(0.5)
  // Ten rows of 80 without gaps make 800 in a view of 300, so the last row is fully in view at
  // 500.
  expect(list.offset.y).toBeCloseTo(500)
})

it('a hotkey reaches only the uppermost screen', async () => {
  // Opened one after the other, which leaves `UIBookController` on top to take the Escape.
  for (const name of ['UIRecordController', 'UIBookController'] as const) await openMenu(runner, name)
  runner.key(KeyCode.ESCAPE)
  await runner.run(2.5)
  expect(UIManager.Instance.getOpenedNames()).toEqual(['UIRecordController'])
})
