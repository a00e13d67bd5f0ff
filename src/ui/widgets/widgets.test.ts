import { beforeEach, describe, expect, it, vi } from 'vitest'
import { CommonIconType, FuncButtonType } from '@/data/vocab'
import { assets, Button, engine, KeyCode, Label, node, Opacity, ScrollView, Sprite } from '@/engine'
import {
  AudioManager,
  BattleConfigDataManager,
  DataManager,
  GameManager,
  ResourceManager,
  TweenManager,
} from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootEmptyStage, stage } from '@/testing'
import { button, handHint, itemIcon, opTip, plainText, scrollArea } from '@/ui/kit'
import { CommonIconNode } from './common-icon-node'
import { HeldPicture } from './held-picture'
import { buildPrivacyNode, PrivacyNode } from './launch-widgets'
import { OpTipNode } from './op-tip-node'

let runner: Runner

beforeEach(async () => {
  runner = await bootEmptyStage()
})

describe('an item icon', () => {
  // The levels stand on both sides of the first threshold and above the last outline: level 9
  // still gets outline 7, because the expected name is capped there.
  it.each([
    { level: 3, effects: [] },
    { level: 4, effects: ['CommonAnimStar'] },
    { level: 9, effects: ['CommonAnimStar', 'LightEffect', 'OutlineMask/CommonAnimSweep'] },
  ])('at level $level shows $effects', async ({ level, effects }) => {
    const icon = stage('Icons', itemIcon(96)).at('CommonIconNode')
    icon.get(CommonIconNode).setIcon(101, CommonIconType.Skill, { level, showRankEffects: true })
    await runner.run(0.3)
    const all = ['CommonAnimStar', 'LightEffect', 'OutlineMask/CommonAnimSweep']
    // The filter keeps the order of the full list, so the effects in the table above must be
    // written in that order too.
    expect(all.filter((path) => icon.at(path).active)).toEqual(effects)
    expect(icon.get(Sprite, 'Outline').frame?.name).toBe(`rank_outline_square_${Math.min(level, 7)}`)
  })

  it('greys a locked item and gives it no effects', async () => {
    vi.spyOn(BattleConfigDataManager.Instance.getModuleData(101)!, 'isUnlocked').mockReturnValue(false)
    const icon = stage('Icons', itemIcon(96)).at('CommonIconNode')
    // Rank effects are asked for here, so their absence has to come from the lock and not from the
    // options.
    icon.get(CommonIconNode).setIcon(101, CommonIconType.Module, { level: 7, showRankEffects: true })
    await runner.run(0.25)
    expect([icon.at('LockNode').active, icon.get(Opacity, 'Mask').opacity, icon.at('LightEffect').active]).toEqual([
      true,
      255,
      false,
    ])
  })
})

it('a held picture ends on the last request and gives back every load, whatever their order', () => {
  // Load callbacks are kept here and not called, which lets the test choose when and in what order
  // the loads are answered.
  const answers: (() => void)[] = []
  const released: string[] = []
  const awaited = new Set<object>()
  ResourceManager.standIn({
    awaited,
    loadSpriteFrameAssetAsync: (path, done) => answers.push(() => done(true, assets.frame(path))),
    unloadAsset: (path) => released.push(path),
  })
  const shown: (string | undefined)[] = []
  const picture = new HeldPicture((frame) => shown.push(frame?.id))
  // The repeated path is deliberate: asking again for the picture already wanted must not lead to
  // a second release of it.
  for (const path of ['ui/coin', 'ui/soul', 'ui/soul']) picture.show(path)
  expect(awaited.size).toBe(1)
  // Answered backwards, the soul arrives first and the outdated coin last. The coin must be given
  // back without ever being shown.
  for (const answer of answers.toReversed()) answer()
  expect(awaited.size).toBe(0)
  picture.release()
  // The closing undefined comes from the release, which empties the frame before the picture is
  // gone.
  expect(shown).toEqual(['ui/soul', undefined])
  expect(released).toEqual(['ui/coin', 'ui/soul'])
})

it('a cost burst shows at most 20 icons and gives its prefab back even if its screen closes first', async () => {
  // A path that nobody holds may have no entry in the counts, which is read as 0.
  const held = () => ResourceManager.Instance.getRefCounts().get('common/prefab/CommonFlyMoney') ?? 0
  const parent = stage('Shop')
  TweenManager.Instance.playFlyCostMoneyAnim(35, parent, { x: 900, y: 500 })
  await runner.run(0.3)
  // All the icons share one hold on the prefab, so the count is 1 and not 20.
  expect([parent.children.length, held()]).toEqual([20, 1])
  // Closing the screen in mid-flight takes the icons away with their parent; the hold must still
  // end, here within 1.1 seconds.
  parent.destroy()
  await runner.run(1.1)
  expect(held()).toBe(0)
})

it('a button that is off makes no sound, and one that its own click switches off springs back', async () => {
  const sounds = vi.spyOn(AudioManager.Instance, 'playSound')
  const once = stage('Menu', button('Btn', 'Buy', { width: 200 })).at('Btn')
  // The handler switches the button off during its own click, while the press animation is still
  // due to spring back.
  once.on('click', () => (once.get(Button).interactable = false))
  runner.click(once)
  await runner.run(0.4)
  runner.click(once)
  // Other sounds are filtered out, and the second click must add nothing to the first one's single
  // call.
  expect(sounds.mock.calls.filter(([name]) => name === 'ui_btn_click')).toHaveLength(1)
  expect(once.pose?.scaleX).toBe(1)
})

it('a hint follows the device of whoever acted last, unless it is tied to a player', async () => {
  GameManager.Instance.setMultiController(true, false, false)
  const [free, tied] = stage('Menu', opTip('E'), opTip('R')).children
  // Locking to player 0 makes this hint ignore the index sent with later control changes, while
  // the free one takes it over.
  tied.get(OpTipNode).lockCharaIndex(0)
  const shown = () => [free, tied].map((hint) => hint.children.find(({ active }) => active)?.name)
  runner.pad({ x: 1 })
  await runner.step()
  expect(shown()).toEqual(['Gamepad', 'Keyboard'])
  runner.key(KeyCode.KEY_W)
  // No step is run after the key: the hints listen for the change and must have turned by the time
  // the call returns.
  expect(shown()).toEqual(['Keyboard', 'Keyboard'])
})

it('words follow the hand that plays, and a key stands on its button wherever no pad is used', async () => {
  const words = { finger: 'common_tap_to_go_on', mouse: 'story_continue_tip', keyboard: 'common_go_on' } as const
  const line = handHint('Hint', { ...words, gamepad: 'common_go_on' }, plainText('Label', ''))
  const menu = stage('Menu', line, opTip('Space'))
  const shown = async (press: () => void) => {
    press()
    await runner.run(0.1)
    // Two hints are found: the one inside the hand hint and the separate Space key. That is why
    // each result below has one text and two caps.
    const caps = menu
      .getComponentsInChildren(OpTipNode)
      .map(({ node }) => node.children.find((cap) => cap.activeInHierarchy))
    return [line.get(Label, 'Label').text, ...caps.map((cap) => cap?.name)]
  }
  const place = { x: 300, y: 300 }
  // Keyboard and gamepad share the same words, so it is the caps that tell these two cases apart.
  // Mouse and touch change the words but leave the keyboard caps standing.
  expect(await shown(() => runner.key(KeyCode.KEY_W))).toEqual(['Go on', 'Keyboard', 'Keyboard'])
  expect(await shown(() => runner.pointer('move', place))).toEqual(['Click To Continue...', 'Keyboard', 'Keyboard'])
  expect(await shown(() => runner.touch('touch-start', place))).toEqual(['Tap to go on', 'Keyboard', 'Keyboard'])
  expect(await shown(() => runner.pad({ a: 1 }))).toEqual(['Go on', 'Gamepad', 'Gamepad'])
})

it('a hint names its key as the keyboard does', () => {
  engine.input.keyLabels.set(KeyCode.KEY_Q, 'A')
  const hints = stage('Menu', opTip('Q'), opTip('E'), opTip('Esc')).children
  // The hints read their labels when they are enabled, so the map can be emptied before the texts
  // are compared, and the swapped label does not reach later tests.
  engine.input.keyLabels.clear()
  expect(hints.map((hint) => hint.get(Label, 'Keyboard/Label').text)).toEqual(['A', 'E', 'Esc'])
})

it('a hint names no key that a player has bound to a direction', () => {
  const hints = stage('Menu', opTip('E'), opTip('Q'), opTip('Space')).children
  const named = () => hints.map((hint) => hint.at('Keyboard').active && hint.get(Label, 'Keyboard/Label').text)
  const bind = (func: FuncButtonType, key: KeyCode) => {
    // Binding waits for a key, and the next press supplies it. The change event then makes the
    // hints work out their keys again.
    GameManager.Instance.bindFuncButton(0, func)
    runner.key(key)
    return named()
  }
  expect(bind(FuncButtonType.UP, KeyCode.KEY_E)).toEqual([false, 'Q', 'Space'])
  // E has lost its fixed work and has no substitute, so its cap is hidden. Space has one: its hint
  // turns to Enter.
  expect(bind(FuncButtonType.DOWN, KeyCode.SPACE)).toEqual([false, 'Q', 'Enter'])
  DataManager.Instance.defaultFuncButton()
  expect(named()).toEqual(['E', 'Q', 'Space'])
})

it('a list that rolls by itself rests a second at each end', async () => {
  const list = stage(
    'Menu',
    scrollArea('List', { size: [100, 100], by: 'itself' }, node('', { size: [100, 300] })),
  ).get(ScrollView, 'List')
  const offsets: number[] = []
  // The way is 300 - 100 = 200 long and takes 2 seconds at speed 100. The readings fall at 0.9
  // (resting), 2.05 (halfway), 3.55 (resting at the end), 5.1 (halfway back) and 6.6 seconds (at
  // the start again). Rounding to 20 absorbs the frames lost between phases.
  for (const seconds of [0.9, 1.15, 1.5, 1.55, 1.5]) {
    await runner.run(seconds)
    offsets.push(Math.round(list.offset.y / 20) * 20)
  }
  expect(offsets).toEqual([0, 100, 200, 100, 0])
})

it('two quick clicks on the privacy notice start the game once', async () => {
  const start = vi.fn()
  const notice = engine.scene.at('InputCanvas').addChild(buildPrivacyNode())
  notice.get(PrivacyNode).setConfirmCallback(start)
  runner.click(notice.at('ConfirmBtn'))
  // The second click lands during the 0.3 second fade, when the notice still exists. The confirm
  // handler is registered for one click, so the fade and its callback run once.
  runner.click(notice.at('ConfirmBtn'))
  await runner.run(0.5)
  expect([start.mock.calls.length, notice.valid, DataManager.Instance.isConfirmPrivacy()]).toEqual([1, false, true])
})
