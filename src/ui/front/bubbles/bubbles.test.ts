/*
 * Checks the bubbles on a real background in a headless stage: their pictures, the odds of
 * popping, the text of a pop and the recycling. Random rolls are pinned only while a click is
 * handled, so launching and falling stay random. Each test starts with a new stage that has run
 * for two seconds, so that some bubbles are already falling.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { assets, Label, type Node } from '@/engine'
import { DataManager, ResourceManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootEmptyStage, stage } from '@/testing'
import { CommonDropRandomItem } from './bubble'
import { bubbleBackground, CommonDropRandomBg } from './bubble-background'
import { CREDIT_CODE_SPRITE_LIST } from './pictures'

let runner: Runner
let background: Node

const bubbles = () => background.getComponentsInChildren(CommonDropRandomItem).map(({ node }) => node)
const falling = () => bubbles().filter((bubble) => bubble.activeInHierarchy)
const shownCount = (bubble: Node) => bubble.get(Label, 'Pop/Count').text

/**
 * The same roll decides both whether the bubble pops and whether a tip replaces the number.
 */
function clickWithRoll(bubble: Node, roll: number): void {
  const rolls = vi.spyOn(Utils, 'randomWithRangeNoLogic').mockReturnValue(roll)
  bubble.emit('click')
  rolls.mockRestore()
}

beforeEach(async () => {
  runner = await bootEmptyStage()
  background = bubbleBackground()
  stage('Sky', background)
  await runner.run(2)
})

afterEach(() => void vi.restoreAllMocks())

it('has a picture for everyone in its list', () => {
  expect(CREDIT_CODE_SPRITE_LIST.filter((path) => !assets.has(path, 'spriteFrame'))).toEqual([])
})

it('pops more easily with each click, once, and shows how many have popped before', () => {
  const [first, second] = falling()
  // The limits are 0.2, 0.36 and 0.488, so the first two rolls just miss and the third pops. The
  // fourth click would surely pop, but comes while the bubble is popping and counts for nothing.
  const pops = [0.21, 0.37, 0.48, 0].map((roll) => {
    clickWithRoll(first, roll)
    return DataManager.Instance.getMainBubblePopCount()
  })
  expect(pops).toEqual([0, 0, 1, 1])
  clickWithRoll(second, 0)
  expect([first, second].map(shownCount)).toEqual(['0', '1'])
})

// Each roll is below 0.2, so the first click pops. Ten is the last count without tips, and 0.15 is
// above the chance of a tip.
it.each([
  { before: 10, roll: 0.05, shown: /^10$/ },
  { before: 11, roll: 0.05, shown: /\.\.\.$/ },
  { before: 1234, roll: 0.15, shown: /^1,234$/ },
])('after $before pops a roll of $roll shows $shown', ({ before, roll, shown }) => {
  vi.spyOn(DataManager.Instance, 'getMainBubblePopCount').mockReturnValue(before)
  const [bubble] = falling()
  clickWithRoll(bubble, roll)
  expect(shownCount(bubble)).toMatch(shown)
})

it('reuses its bubbles, also those that pop as they land, and gives their pictures back', async () => {
  const recycler = background.get(CommonDropRandomBg)
  const recycle = recycler.recycle.bind(recycler)
  vi.spyOn(recycler, 'recycle').mockImplementation((bubble) => {
    expect(bubble.active).toBe(true)
    recycle(bubble)
  })
  // A minute of play in steps of a thirtieth of a second.
  for (let frame = 0; frame < 60 * 30; frame++) {
    // Clicked this low, a bubble reaches the end of its fall while it is still popping.
    for (const bubble of falling()) if (bubble.y < -830) clickWithRoll(bubble, 0)
    await runner.step(1 / 30)
  }
  expect(DataManager.Instance.getMainBubblePopCount()).toBeGreaterThan(50)
  expect(bubbles().length).toBeLessThanOrEqual(33)

  background.destroy()
  await runner.run(0.1)
  const held = [...ResourceManager.Instance.getRefCounts()].filter(
    ([path, users]) => /enemy_icon/.test(path) && users > 0,
  )
  expect(held).toEqual([])
})
