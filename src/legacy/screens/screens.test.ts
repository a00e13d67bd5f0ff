/*
 * Drives whole screens through a headless runner, with clicks, presses and typed text, and reads
 * the outcome from the node tree and the managers. The tests outside a battle get a fresh `runner`
 * from a shared set-up, while the training test boots its own and enters a battle before it opens
 * its panel. `Const` and the spies outlive a single test, so the clean-up after each one restores
 * them. Between an action and its expectation a test often lets the runner go on, since screens
 * open and load over time.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { Const, GameEnv, LanguageType } from '@/data/vocab'
import { assets, EditBox, engine, ListView, type Node, Sprite } from '@/engine'
import {
  BattleConfigDataManager,
  BattleObjectManager,
  BattleProcessManager,
  DataManager,
  GameManager,
  UIManager,
} from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { emptyDay, startBattle } from '@/testing'
import { bootWithoutScreens, textAt } from '@/testing/menu-fixtures'
import { press, toast } from '@/testing/settings-fixtures'
import { unlockLoadout } from '@/testing/unlocks'
import { openScreen, UILoadingNoviceController } from './index'
import { GMToolType, ToolClient } from './tool/requests'

let runner: Runner
const game = () => GameManager.Instance
const setEnvironment = (GAME_ENV: GameEnv) => Object.assign(Const, { GAME_ENV })

afterEach(() => {
  // The environment and the spies are put back before the expectation, so a missing asset fails
  // this test without spoiling the next one.
  setEnvironment(GameEnv.PRO)
  vi.restoreAllMocks()
  expect([...assets.missing]).toEqual([])
})

describe('outside a battle', () => {
  beforeEach(async () => {
    runner = await bootWithoutScreens()
  })

  it('the loadout follows the chosen character, turns its page and starts a battle', async () => {
    unlockLoadout(102, 101)
    const role = BattleConfigDataManager.Instance.getRoleData(102)
    if (role) Object.assign(role, { getMaxHp: () => 30, getMoveSpeed: () => 3, getAttackDamage: () => 99 })
    const area = openScreen('UIPrepareController').at('SafeArea')
    await runner.run(0.5)
    runner.click(area.get(ListView, 'CharaSelectScrollView').cellAt(1)?.node ?? area)
    await runner.run(0.5)
    const fill = (row: string) =>
      area.get(Sprite, `CharaShowNode/CharaPropertyNode/Chara${row}Node/ProcessFill`).fillRange
    // The stubbed numbers give known bars: 30 health fills 0.2, speed 3 fills 0.5, and an attack
    // of 99 shows a full bar of 1.
    expect(['Hp', 'Speed', 'Attack'].map(fill)).toEqual([0.2, 0.5, 1])
    expect(area.at('CharaShowNode/CharaObjNode').children.map(({ active }) => active)).toEqual([false, true])
    const slot = (number: number) => area.at(`BindedSkillNode/SkillBindingItem${number}`)
    expect([1, 4].map((number) => [textAt(slot(number), 'KeyLabel'), slot(number).at('Icon').active])).toEqual([
      ['Mouse0', true],
      ['E', false],
    ])

    const heights = () => ['Chara', 'NormalSkill'].map((list) => area.at(`${list}SelectScrollView`).y)
    for (const button of ['BackBtn', 'TestBtn', 'BackBtn', 'StartBtn']) await press(runner, area.at(button))
    await runner.run(1)
    expect(heights()).toEqual([-700, -400])
    await press(runner, area.at('StartBtn'))
    await runner.waitFor(() => game().isInBattle(), 60)
    expect([BattleProcessManager.Instance.getInstanceId(), area.valid]).toEqual([1001, false])
  })

  it('the parallax title drifts with the mouse and leads to the run setup', async () => {
    const title = openScreen('UILoginOldController')
    const layers = ['BgFront', 'BgEnemy', 'BgBack4'].map((name) => title.at(`UnSafeArea/${name}`))
    const rest = layers.map(({ x }) => x)
    runner.pointer('move', { x: 1920, y: 540 })
    await runner.run(20)
    // The long run lets the drift come to rest, and two decimals hide what is left of it. The
    // front layer ends up to the right of its start, the other two to the left.
    expect(layers.map(({ x }, index) => (x - rest[index]).toFixed(2))).toEqual(['13.33', '-8.00', '-80.00'])
    runner.click(title.at('SafeArea/BtnNode/LoginBtn'))
    await runner.run(3)
    expect([UIManager.Instance.getOpenedNames(), title.valid]).toEqual([['UIMainController'], false])
  })

  it('the novice cover calls back when it is shut, and goes when it has opened', async () => {
    const onCovered = vi.fn()
    const cover = openScreen('UILoadingNoviceController', onCovered)
    await runner.waitFor(() => onCovered.mock.calls.length, 2)
    cover.get(UILoadingNoviceController).showOut()
    await runner.waitFor(() => !cover.valid, 2)
  })

  it('the developer screens need a test build', () => {
    expect(() => openScreen('UIToolController')).toThrow(/test build/)
  })

  describe('the tool screen', () => {
    let main: Node
    const tool = (name: string) => press(runner, main.at(`ScrollView/Mask/Content/${name}`))
    const firstBox = () => main.get(EditBox, 'InputNode/FirstParam/EditBox1')

    beforeEach(() => {
      // The environment must be TEST before the screen opens, or `openScreen` throws. Clearing the
      // client first keeps a test from meeting the instance of the one before.
      setEnvironment(GameEnv.TEST)
      ToolClient.clearInstance()
      main = openScreen('UIToolController').at('SafeArea/MainNode')
    })

    it('sends its form, tells that nobody took it, and empties it on the way back', async () => {
      const send = vi.spyOn(ToolClient.Instance, 'send')
      await tool('GoodBtn')
      // Each match is one full row of three entries, such as `1: Name` followed by two spaces,
      // closed by a line break. Fourteen rows stand for 42 entries; a shorter last row would not
      // be counted.
      expect(textAt(main, 'InputNode/ExtraTip').match(/^(\d+: [\w ]+? {2}){3}\n/gm)).toHaveLength(14)
      firstBox().text = '3'
      await press(runner, main.at('InputNode/ConfirmBtn'))
      expect(send.mock.calls[0][1]).toEqual({
        ToolType: GMToolType.GOOD,
        Param1: '3',
        Param2: '',
        Param3: '',
        Param4: '',
      })
      expect(toast()).toBe('请求无效')
      await press(runner, main.at('InputNode/BackBtn'))
      // Going back only leaves the form, so the battle stays paused until the whole screen is
      // closed.
      expect([firstBox().text, main.at('ScrollView').active, game().isBattlePause()]).toEqual(['', true, true])
      await press(runner, main.at('CloseBtn'))
      expect(game().isBattlePause()).toBe(false)
    })

    it.each([
      ['2', LanguageType.CHINESETRADITIONAL],
      ['two', LanguageType.CHINESE],
    ])('stores for "%s" the language %s', async (typed, language) => {
      await tool('ChangeLanguageBtn')
      firstBox().text = typed
      await press(runner, main.at('InputNode/ConfirmBtn'))
      expect(DataManager.Instance.getLanguageType()).toBe(language)
    })

    it('refuses the instance without a row, and starts the training', async () => {
      await tool('RotateBladeBtn')
      expect(toast()).toContain('9001')
      await tool('TrainBtn')
      await runner.waitFor(() => BattleObjectManager.Instance.getAllEnemy().length > 0, 60)
      await runner.run(2)
      expect([main.valid, UIManager.Instance.isUIOpened('UILoadingController')]).toEqual([false, false])
    })
  })
})

it('the training panel measures for its span, then ends the boss', async () => {
  runner = await bootWithoutScreens()
  DataManager.Instance.setTalk(false)
  await startBattle(runner, { god: true })
  emptyDay()
  await runner.run(3)
  // Without the player's own attacks the one bomb hit below is the whole damage, which makes the
  // DPS predictable.
  game().switchAutoAttack(0, false)
  setEnvironment(GameEnv.TEST)
  const tips = vi.spyOn(game(), 'showTipLabel')
  const panel = openScreen('UITrainController')
  const lines = () => [1, 2, 3, 5].map((number) => textAt(panel, `InfoNode/Label${number}`))
  await press(runner, panel.at('TabBtn'))
  await press(runner, panel.at('BossNode/CameraButton'))
  expect([game().getCameraHeightValue(), textAt(panel, 'BossNode/CameraButton/Label')]).toEqual([1.3, '镜头0.6'])

  await press(runner, panel.at('BossNode/BossButton1'))
  await press(runner, panel.at('BossNode/BossButton2'))
  expect(tips.mock.calls).toEqual([['有Boss存在 请重置']])

  const boss = await runner.waitFor(() => BattleObjectManager.Instance.getAllEnemy().find(({ _body }) => _body), 10)
  expect(BattleProcessManager.Instance.day.liveBossCount).toBe(1)
  // The damage is read from the boss's health, since a hit of 2000 need not take exactly 2000.
  const health = boss._hp
  boss.onBombHit(0, 2000)
  const dealt = health - boss._hp
  // The pause outlasts the span of 5, yet the boss survives it: paused time does not count. Once
  // the battle goes on, the boss dies within the span.
  game().setBattlePause(true)
  await runner.run(6)
  game().setBattlePause(false)
  expect(boss.isDead()).toBe(false)
  await runner.waitFor(() => boss.isDead(), 5)
  // Both rates divide by the span, so 2000 damage would read 400.00.
  expect(lines()[0]).toBe(`DPS: ${(dealt / 5).toFixed(2)}`)
  expect(lines()[1]).toBe(`5s内DPS: ${(dealt / 5).toFixed(2)}`)
  // Without this, a hit that did nothing would pass, with 0.00 on both sides.
  expect(dealt).toBeGreaterThan(0)

  game().exitBattle()
  expect(engine.scene.find('PopupCanvas/UITrain')).toBeNull()
})
