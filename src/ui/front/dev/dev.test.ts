/*
 * Drives the developer screens through a headless runner with keys and presses, then checks the
 * managers, the open screens and the texts on the nodes. Each test boots its own game and the
 * helpers use the shared `runner`, so the boot has to come first. The panels open only in a test
 * build, which `bootTestBuild` switches on and `afterEach` switches off again. The last two tests
 * cover the training ground and the skill list, which need no panel.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { namesOf, UIPathMap } from '@/app/screens/ui-form'
import { Const, GameEnv, InstanceType, TagType } from '@/data/vocab'
import { assets, EditBox, engine, KeyCode, ListView } from '@/engine'
import {
  BattleObjectManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  GameManager,
  UIManager,
} from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { DEVELOPER_SCREENS, SCREENS } from '@/screens'
import { bootQuietField, emptyDay, startBattle } from '@/testing'
import { bootWithoutScreens, textAt } from '@/testing/menu-fixtures'
import { answer, press, toast } from '@/testing/settings-fixtures'
import { SkillScrollView, skillScrollView } from './skill-list'

const PICKER = 'PopupCanvas/UITestProperty/SafeArea'

let runner: Runner
const stats = () => CharaDataManager.Instance
const run = () => BattleProcessManager.Instance
/**
 * Counts developer screens only; a shop or a result screen that a button led to does not appear
 * here.
 */
const openPanels = () => namesOf(DEVELOPER_SCREENS).filter((name) => UIManager.Instance.isUIOpened(name))
/**
 * The same button helper serves both panels: which one is meant is decided at each call by whether
 * a battle is running.
 */
const part = (name: string) =>
  engine.scene.at(
    `PopupCanvas/${GameManager.Instance.isInBattle() ? 'UITest' : 'UITestMain'}/SafeArea/Panel/Buttons/${name}`,
  )
const labelOf = (name: string) => textAt(part(name), 'Top/Content/Label')

/**
 * The key is a toggle: with a panel open it closes it. The short run gives the game time to react.
 */
async function pressKey(): Promise<void> {
  runner.key(KeyCode.BACK_QUOTE)
  await runner.run(0.1)
}

/**
 * Some buttons leave the panel open and others close it. Pressing the key regardless would close a
 * panel that is still there, so it is pressed only when none is open.
 */
async function use(button: string): Promise<void> {
  if (openPanels().length === 0) await pressKey()
  await press(runner, part(button))
}

/**
 * Sets the environment after the boot, on the `Const` object that all tests here share. The exact
 * enemy counts further down need a field without enemies of its own, hence the emptied day.
 */
async function bootTestBuild(inBattle: boolean): Promise<void> {
  runner = await bootWithoutScreens()
  Object.assign(Const, { GAME_ENV: GameEnv.TEST })
  if (!inBattle) return
  await startBattle(runner)
  emptyDay()
  await runner.run(3)
}

// Without the reset, the test build and the spies would leak into the tests that follow.
afterEach(() => {
  Object.assign(Const, { GAME_ENV: GameEnv.PRO })
  vi.restoreAllMocks()
})

// Names the one exception instead of skipping it, so the test fails both when another prefab goes
// missing and when this one is added.
it('every screen but the treasure room has its prefab', async () => {
  await bootWithoutScreens()
  expect(namesOf(SCREENS).filter((name) => !assets.has(UIPathMap[name], 'prefab'))).toEqual([
    'UIBattleTreasureController',
  ])
})

// Tries both ways in, the key and the direct call, without switching to a test build.
it('other builds open no panel', async () => {
  runner = await bootWithoutScreens()
  await pressKey()
  GameManager.Instance.toggleDeveloperPanels()
  expect(openPanels()).toEqual([])
})

describe('the main panel', () => {
  // Looks at the last chapter type as well, which shows that the unlocked range includes its end.
  // The final line checks that the panel has closed and no longer pauses the game.
  it('unlocks everything at one press', async () => {
    await bootTestBuild(false)
    await use('_unlockAll')
    const profile = DataManager.Instance
    expect(profile.getUnlockedInstanceDifficultys()).toHaveLength(5)
    expect(profile.getUnlockedInstanceTypes()).toContain(InstanceType.BOSS_RUSH)
    expect(profile.getUnlockedRoleIds()).toContain(121)
    expect([openPanels(), GameManager.Instance.isBattlePause()]).toEqual([[], false])
  })

  // The spy is not reset between the rounds, so the calls add up: none after the no, one after the
  // yes. Each answer is preceded by a fresh press, since the panel closes after the first.
  it('deletes the save only after a yes', async () => {
    await bootTestBuild(false)
    const wipe = vi.spyOn(engine.platform.storage, 'clear')
    for (const isYes of [false, true]) {
      await use('_deleteAccount')
      await runner.run(0.5)
      await answer(runner, isYes)
      expect(wipe).toHaveBeenCalledTimes(Number(isYes))
    }
    expect(toast()).toBe('GM: 已删档！！')
  })
})

describe('the battle panel', () => {
  // Five presses go once round the rates and one step further, so the label is checked at X2 and
  // not at its starting value.
  it('shows its switches as they stand, also when opened again', async () => {
    await bootTestBuild(true)
    const rates = []
    for (let click = 0; click < 5; click++) {
      await use('_changeProcessRate')
      rates.push(run().getGameProcessRate())
    }
    expect(rates).toEqual([2, 4, 8, 1, 2])
    await use('_godMode')
    await use('_setOpacity')
    // The first press closes the panel and the second opens it anew, so the labels below come from
    // a fresh `onInit`.
    await pressKey()
    await pressKey()
    const labels = ['_changeProcessRate', '_godMode', '_setOpacity'].map(labelOf)
    expect(labels).toEqual(['当前时间流速X2', '正在无敌中...', '正在隐藏UI中...'])
  })

  it.each([
    ['7 bats', 7],
    ['bats', 0],
  ])('spawns for the count "%s" %i enemies', async (typed, count) => {
    await bootTestBuild(true)
    // Attacking players could thin out the group before it is counted.
    GameManager.Instance.switchAutoAttack(0, false)
    await pressKey()
    part('EnemyCount').get(EditBox).text = typed
    await use('_createEnemy')
    await runner.run(2)
    expect([BattleObjectManager.Instance.getAllEnemy().length, openPanels()]).toEqual([count, []])
  })

  // Compares differences, so the test does not depend on what a battle starts with.
  it('gives money, soul and a level', async () => {
    await bootTestBuild(true)
    const wealth = () => [stats().getCurMoney(0), stats().getCurInfluence(0), stats().getLevel()]
    const before = wealth()
    for (const button of ['_getMoney', '_getInfluence', '_levelUp']) await use(button)
    expect(wealth().map((value, index) => value - before[index])).toEqual([1000, 1000, 1])
  })

  // Guards the rule noted at `_createBoss`: if the button started the boss phase too, the boss
  // would be counted twice.
  it('counts a spawned boss once', async () => {
    await bootTestBuild(true)
    await use('_createBoss')
    await runner.run(5)
    expect(run().day.liveBossCount).toBe(1)
  })

  // The shops open through a covered change and the other two directly; three seconds are enough
  // for either.
  it.each([
    ['_enterShop', 'UIBattleShopController'],
    ['_enterShopBlack', 'UIBattleShopBlackController'],
    ['_passDay', 'UIBattleDayEndController'],
    ['_winBattle', 'UIBattleDeadController'],
  ] as const)('%s leads to %s', async (button, screen) => {
    await bootTestBuild(true)
    await use(button)
    await runner.run(3)
    expect(UIManager.Instance.getOpenedNames().at(-1)).toBe(screen)
  })
})

describe('the picker', () => {
  it('filters, grants for free, and ends with the battle', async () => {
    await bootTestBuild(true)
    await use('_openTestPropertyView')
    const list = (kind: string) => engine.scene.get(ListView, `${PICKER}/${kind}/List`)
    const counts = () => ['inventory', 'module', 'skill'].map((kind) => list(kind).count)
    const all = counts()
    await press(runner, `${PICKER}/ShowAllBtn`)
    // Only the direction of change matters: the press shortens the abilities and the talents and
    // leaves the skills as they were.
    expect(counts().map((count, kind) => Math.sign(count - all[kind]))).toEqual([-1, -1, 0])
    await press(runner, `${PICKER}/Tags/Tag${TagType.BURN}`)
    expect(counts()[2]).toBeLessThan(all[2])
    expect(textAt(engine.scene, `${PICKER}/skill/Count`)).toBe(`Skill Count:${counts()[2]}`)

    await press(runner, `${PICKER}/Tags/Tag0`)
    // Looked up anew each time, because the list may have replaced its cells after the press. The
    // fallback only satisfies the types; the scene has no such label.
    const firstTalent = () => list('module').cellAt(0)?.node ?? engine.scene
    await press(runner, firstTalent())
    expect(stats().getOwnedModuleIdList(0)).toHaveLength(1)
    expect(textAt(firstTalent(), 'AnimNode/Number/Label')).toBe('Lv.1')

    expect(openPanels()).toEqual(['UITestPropertyController'])
    // Leaving the battle must take the open picker along and lift its pause.
    GameManager.Instance.exitBattle()
    expect([openPanels(), GameManager.Instance.isBattlePause()]).toEqual([[], false])
  })

  // The battle has one player, so the picker for the second has nobody to serve. Neither screen
  // may stay behind and keep the game paused.
  it('for a second player who is not there closes with the panel', async () => {
    await bootTestBuild(true)
    await use('_openTestPropertyView2')
    expect([openPanels(), GameManager.Instance.isBattlePause()]).toEqual([[], false])
  })
})

// Waits for an enemy for at most 60 s, and after leaving expects the main menu to be the only open
// screen.
it('the training ground starts and can be left', async () => {
  await bootTestBuild(false)
  GameManager.Instance.enterTraingGame(1, false, false)
  await runner.waitFor(() => BattleObjectManager.Instance.getAllEnemy().length > 0, 60)
  expect(engine.scene.at('OptCanvas/UIBattle/SafeArea/LeftNode/DpsText').active).toBe(true)
  GameManager.Instance.exitBattle()
  await runner.run(2)
  expect(UIManager.Instance.getOpenedNames()).toEqual(['UIMainController'])
})

// Three weapons are bought but only 102 is unlocked by hand. Three presses yield two tips, one for
// equipping and one for a refusal, and the mark ends on the first weapon pressed.
it('the skill list moves its mark to an unlocked weapon only', async () => {
  runner = await bootQuietField()
  const tips = vi.spyOn(GameManager.Instance, 'showTipLabel')
  const list = engine.scene.at('PopupCanvas').addChild(skillScrollView('Skills', { size: [600, 400] }))
  list.get(SkillScrollView).init(0, 'Skills')
  DataManager.Instance.unlockSkill(102)
  for (const id of [102, 145, 201]) stats().buySkill(0, id, true)
  const button = (index: number) => list.get(ListView).cellAt(index)?.node.at('Btn') ?? list
  // Gives -1 if no cell is marked, so a lost mark fails the checks too.
  const marked = () => [0, 1, 2, 3].findIndex((index) => button(index).at('EquipNode').active)
  expect(marked()).toBe(0)
  for (const index of [1, 2, 3]) await press(runner, button(index))
  expect(marked()).toBe(1)
  expect(tips.mock.calls.flat()).toEqual([expect.stringMatching(/^Equipped - ./), 'Locked'])
})
