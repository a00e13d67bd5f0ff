/*
 * Tests what lies over the screens: toasts, the busy overlay and the transition between screens.
 * Each test starts on an empty stage, triggers an overlay through `GameManager` and checks it just
 * before and just after the moment when it should change. Where an overlay must block, a click on
 * a button below it has to throw.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { engine, Label, Opacity } from '@/engine'
import { GameManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootEmptyStage, stage } from '@/testing'
import { button } from '@/ui/kit'
import { LoadedSprite, loadedSprite } from '@/ui/widgets/loaded-sprite'

let runner: Runner

beforeEach(async () => {
  runner = await bootEmptyStage()
})

it('a toast replaces the one before and lives its own full time', async () => {
  GameManager.Instance.showTipLabel('first')
  await runner.run(0.8)
  GameManager.Instance.showTipLabel('second')
  // This is 1.8 s after the first toast, whose own time is long over; if its timer were still
  // running, it would have closed the second one.
  await runner.run(1)
  expect(engine.scene.get(Label, 'TopCanvas/UITipLabel/SafeArea/Content/Label').text).toBe('second')
  await runner.run(0.25)
  expect(UIManager.Instance.isUIOpened('UITipLabelController')).toBe(false)
})

// The time does not follow from the number of characters alone: the Chinese text has 17 and stays
// for 2.4 s, the first has 14 and stays for 1 s.
it.each([
  ['Auto-Attack ON', 1],
  ['Some pictures could not be loaded. You can play on without them.', 3.6],
  ['部分图片无法加载。你可以继续游玩。', 2.4],
])('leaves "%s" for %f s', async (words, seconds) => {
  GameManager.Instance.showTipLabel(words)
  await runner.run(seconds - 0.1)
  expect(engine.scene.get(Opacity, 'TopCanvas/UITipLabel/SafeArea/Content').opacity).toBe(255)
  // From 0.1 s before the end to 0.25 s after it, which leaves the toast time to fade out.
  await runner.run(0.35)
  expect(UIManager.Instance.isUIOpened('UITipLabelController')).toBe(false)
})

it('the busy overlay blocks at once but shows only after a second', async () => {
  const below = stage('Below', button('Btn', 'Go', { width: 200 })).at('Btn')
  GameManager.Instance.setTipLoading(true)
  await runner.run(0.9)
  const clock = engine.scene.get(Opacity, 'TopCanvas/UITipLoading/UnSafeArea/AllNode')
  // The blocker has been active since 0.02 s, although the clock is still transparent.
  expect(() => runner.click(below)).toThrow('covered')
  expect(clock.opacity).toBe(0)
  await runner.run(0.5)
  expect(clock.opacity).toBe(255)
})

describe('the transition', () => {
  // The index of the shape in use, or -1 when none is active.
  const shape = () =>
    engine.scene.at('TopCanvas/UILoading/UnSafeArea/Mask/CenterNode').children.findIndex(({ active }) => active)

  it('covers in 0.85 s, uncovers with another shape and then gives the new screen the focus', async () => {
    const [covered, uncovered] = [vi.fn(), vi.fn()]
    GameManager.Instance.showBlackAnim(covered)
    await runner.run(0.8)
    expect(covered).not.toHaveBeenCalled()
    await runner.run(0.1)
    expect(covered).toHaveBeenCalledOnce()

    const first = shape()
    const next = stage('Next', button('Btn', 'Go', { width: 200 })).at('Btn')
    expect(() => runner.click(next)).toThrow('covered')
    // Takes the first player's cursor out of mouse mode before the focus is checked below.
    GameManager.Instance.getMouseAimController(0)?.setIsUsingMouse(false)
    GameManager.Instance.hideBlackAnim(uncovered)
    // No time has passed since the call, so the new shape must be chosen at once.
    expect(shape()).not.toBe(first)
    await runner.run(0.8)
    expect(uncovered).toHaveBeenCalledOnce()
    expect(GameManager.Instance.getCurSelectable(0)?.node).toBe(next)
  })

  it.each([
    ['until the icons behind it have come', 1, 1],
    ['for at most 2 s', Infinity, 2],
  ])('stays shut %s', async (_case, iconSeconds, shutSeconds) => {
    const { files } = runner.platform
    vi.spyOn(files, 'loadImage').mockImplementation((_file, done) => {
      // The clock counts in milliseconds. For Infinity `done` is never called, which stands for a
      // picture that does not come; otherwise null ends the loading.
      if (iconSeconds < Infinity) engine.platform.clock.after(iconSeconds * 1000, () => done(null))
    })
    const mask = () => engine.scene.at('TopCanvas/UILoading/UnSafeArea/Mask')
    GameManager.Instance.showBlackAnim()
    // The cover is shut by now, so the icon's loading and the wait for it begin at the same
    // moment.
    await runner.run(1)
    stage('Next', loadedSprite('Icon', {}))
      .get(LoadedSprite, 'Icon')
      .show('common/texture_load/module_icon_1001/spriteFrame')
    GameManager.Instance.hideBlackAnim()
    await runner.run(shutSeconds - 0.1)
    expect(mask().scaleX).toBeLessThan(0.1)
    await runner.run(0.2)
    expect(mask().scaleX).toBeGreaterThan(0.1)
  })

  it('in a battle reports only when every bubble is whole, and keeps its style to the end', async () => {
    const inBattle = vi.spyOn(GameManager.Instance, 'isInBattle').mockReturnValue(true)
    let sizes: number[] = []
    const bubbles = () =>
      engine.scene.at('TopCanvas/UILoading/UnSafeArea/Mask2/BubbleNode').children.flatMap((row) => row.children)
    GameManager.Instance.showBlackAnim(() => (sizes = bubbles().map(({ scaleX }) => scaleX)))
    // From here on the game no longer counts as in battle, but the uncovering must still use the
    // bubbles it began with.
    inBattle.mockRestore()
    await runner.run(1)
    // Comparing sets also fails when no bubble was found, which a check of every element would let
    // pass.
    expect(new Set(sizes)).toEqual(new Set([1]))
    GameManager.Instance.hideBlackAnim()
    await runner.run(0.4)
    expect(bubbles().some(({ scaleX }) => scaleX === 0)).toBe(true)
  })
})
