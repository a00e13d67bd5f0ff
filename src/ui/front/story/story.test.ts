/*
 * Drives the story screen in a headless runner and reads the outcome from the scene: how many
 * panels have landed, what the tip says and how often the screen has closed. Each test starts on a
 * fresh stage with `closings` at 0.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { StoryType } from '@/data/vocab'
import { assets, CANVAS_WIDTH, engine, KeyCode, Label, Opacity } from '@/engine'
import { AdManager, GameManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootEmptyStage } from '@/testing'
import { text } from '@/texts/text'
import { STORY_TYPES } from './pages'

const STORY = 'PopupCanvas/UIStory'

let runner: Runner
let closings: number

const open = (story: StoryType) =>
  UIManager.Instance.open('UIStoryController', { data: { StoryType: story }, onClosed: () => closings++ })
const panels = (story: StoryType) => engine.scene.at(`${STORY}/SafeArea/Story${story}`).children
/**
 * A panel counts once its whole width is inside the canvas: the distance of its centre plus half
 * its width must stay below half the canvas width.
 */
const landed = (story: StoryType) =>
  panels(story).filter(({ x, box }) => Math.abs(x) + box.width / 2 < CANVAS_WIDTH / 2).length

function shownTip(): string {
  const tip = engine.scene.at(`${STORY}/SafeArea/Tip`)
  return tip.get(Opacity).opacity > 0 ? tip.get(Label, 'Label').text : ''
}

beforeEach(async () => {
  runner = await bootEmptyStage()
  closings = 0
})

it.each(STORY_TYPES)('story %i shows a panel every 1.5 s, and then closes at one click', async (story) => {
  const count = story === StoryType.LOGIN ? 6 : 4
  const readyAds = vi.spyOn(AdManager.Instance, 'initAdManager')
  open(story)
  expect(readyAds).toHaveBeenCalledOnce()
  expect(landed(story)).toBe(0)
  // The checks fall at 1.4 s, 2.9 s and so on, 0.1 s before the next panel starts. The current one
  // needs 0.3 s to land, so it is at rest by then.
  await runner.run(1.4)
  for (let shown = 1; shown <= count; shown++) {
    expect([landed(story), shownTip()]).toEqual([shown, ''])
    await runner.run(1.5)
  }
  expect(shownTip()).toBe(text('story_continue_tip'))
  expect([...assets.missing]).toEqual([])
  runner.click(`${STORY}/UnSafeArea/BgBtn`)
  await runner.run(1)
  expect(closings).toBe(1)
})

it.each([
  ['click', () => runner.click(`${STORY}/UnSafeArea/BgBtn`)],
  ['confirm key', () => runner.key(KeyCode.ENTER)],
])('the first %s offers the skip, the second closes before the next panel', async (_, press) => {
  open(StoryType.LOGIN)
  press()
  await runner.run(1.2)
  expect([shownTip(), closings]).toEqual([text('story_skip_tip'), 0])
  press()
  // This reaches 1.9 s. The second panel would have started at 1.5 s and landed at 1.8 s, so a
  // count of 1 proves that its timer was stopped.
  await runner.run(0.7)
  expect(landed(StoryType.LOGIN)).toBe(1)
  runner.key(KeyCode.ENTER)
  await runner.run(2)
  expect(closings).toBe(1)
})

it('hears nothing while the cover of the screen before it lifts, and never the back key', async () => {
  const game = GameManager.Instance
  game.showBlackAnim(null)
  await runner.run(1)
  open(StoryType.INSTANCE_1)
  game.hideBlackAnim()
  runner.key(KeyCode.ENTER)
  runner.key(KeyCode.ENTER)
  await runner.run(1)
  runner.key(KeyCode.ESCAPE)
  await runner.run(2)
  // Four panels take 6 s and only 3 s have passed, so the tip could show only if a press had been
  // heard.
  expect([shownTip(), closings]).toEqual(['', 0])
})
