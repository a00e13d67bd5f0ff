/*
 * Boots the game without a display, works the picker by mouse, keys and pad, and reads the outcome
 * from the managers once a day has begun. Each test starts on a freshly booted game at the picker.
 * The helpers share one `runner`, which reload replaces while carrying its storage over, so stored
 * runs and choices survive. Game time is moved on explicitly after input, and a test also fails if
 * the platform has recorded any error.
 */
import { afterEach, beforeEach, expect, it } from 'vitest'
import { Utils } from '@/core/utils'
import { InstanceDifficulty } from '@/data/vocab'
import { engine, KeyCode, Label, type Node, Random } from '@/engine'
import { BattleProcessManager, CharaDataManager, DataManager, GameManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootGame } from '@/testing'
import { lastChoice } from './choice'
import { GROUPS } from './picker-view'

let runner: Runner

/**
 * Looks in the last child of the main canvas, the screen on top. The same path can therefore stop
 * resolving once another screen opens.
 */
const at = (path: string) => engine.scene.at('MainCanvas').children.at(-1)?.at(`SafeArea/${path}`) as Node
const dayBegins = () => runner.waitFor(() => BattleProcessManager.Instance.isStarted, 5)

async function click(...paths: string[]): Promise<void> {
  // One after the other with a pause, because later clicks build on earlier ones, such as a tab
  // before the picks meant for it.
  for (const path of paths) {
    runner.click(at(path))
    await runner.run(0.1)
  }
}

async function press(...keys: KeyCode[]): Promise<void> {
  for (const key of keys) {
    runner.key(key)
    await runner.run(0.2)
  }
}

async function reload(): Promise<void> {
  runner.hide()
  runner = await bootGame({ seed: 2, storage: runner.platform.storage })
  GameManager.Instance.enterMain(false, false, false)
  await runner.run(0.6)
}

/**
 * One row per player: the role first, then the owned skills. [[101, 101]] is a single player with
 * role 101 and weapon 101.
 */
function loadouts(): number[][] {
  const stats = CharaDataManager.Instance
  return BattleProcessManager.Instance.getPlayerIndexes().map((player) => [
    stats.getCurPlayingRoleId(player),
    ...stats.getOwnedSkillIdList(player),
  ])
}

beforeEach(async () => {
  runner = await bootGame({ seed: 1 })
  GameManager.Instance.enterMain(false, false, false)
  // The picker locks input while it slides in, so time passes before a test acts.
  await runner.run(0.6)
})

afterEach(() => expect(runner.platform.errors).toEqual([]))

it.each([
  { way: 'a click on Start', act: () => runner.click(at('DownNode/StartBtn')) },
  { way: 'Enter', act: () => runner.key(KeyCode.ENTER) },
  { way: 'the south button of a pad', act: () => runner.pad({ a: 1 }) },
  {
    way: 'Enter after the mouse has moved',
    // Moving the mouse takes the focus off the buttons, so this case depends on the screen's
    // hotkey and not on a focused Start.
    act: () => {
      runner.pointer('move', { x: 100, y: 1000 })
      runner.key(KeyCode.ENTER)
    },
  },
])('$way is all it takes to reach day 1', async ({ act }) => {
  act()
  await dayBegins()
  expect(loadouts()).toEqual([[101, 101]])
  expect(UIManager.Instance.isUIOpened('UISplashController')).toBe(false)
})

it('lets one mouse equip two players with what the profile has not earned', async () => {
  await click('LeftNode/Company/Options/partner', 'RightNode/Difficulty/Options/3')
  await click('LeftNode/Hero/Options/117', 'RightNode/Weapon/Options/114')
  // All clicks come from the same mouse. The tab redirects it, so 124 and 109 go to the second
  // player and leave the first one's 117 and 114 alone.
  await click('Stage/Stand1/Tab', 'LeftNode/Hero/Options/124', 'RightNode/Weapon/Options/109', 'DownNode/StartBtn')
  await dayBegins()
  expect(loadouts()).toEqual([
    [117, 114],
    [124, 109],
  ])
  expect(CharaDataManager.Instance.getInventoryNum(0, 8817)).toBe(1)
  expect(BattleProcessManager.Instance.isCpuPlayer()).toBe(true)
  expect(BattleProcessManager.Instance.getCurInstanceDifficulty()).toBe(InstanceDifficulty.HARD)
  // Playing with characters 117 and 124 does not unlock them: the profile still lists only 101.
  expect(DataManager.Instance.getUnlockedRoleIdsRaw()).toBe('101')
})

it('gives a second person keys of their own, which pick for them alone', async () => {
  await click('LeftNode/Company/Options/two')
  // A function, as the focus has to be read anew after each key.
  const focus = () => GameManager.Instance.getCurSelectable(1)?.node
  await press(KeyCode.ARROW_RIGHT, KeyCode.ARROW_UP)
  expect(focus()?.parent).toBe(at('RightNode/Weapon/Options'))
  await press(KeyCode.PERIOD)
  // The first weapon is still 101, so the second person's confirm key changed only their own
  // loadout. The focused node's name is the weapon's id.
  expect(lastChoice().loadouts.map(({ weapon }) => weapon)).toEqual([101, Number(focus()?.name)])
  await click('DownNode/StartBtn')
  await dayBegins()
})

it('shows each of two people their confirm key on their ring, and keeps both rings in sight on one button', async () => {
  const rings = [0, 1].map(
    (player) => GameManager.Instance.getMouseAimController(player)?.node.at('AllNode/MouseSelect') as Node,
  )
  // Gives false for a ring whose key label is hidden, and the label's text otherwise.
  const keys = () =>
    rings
      .map((ring) => ring.get(Label, 'OpTipNode/Keyboard/Label'))
      .map((key) => key.node.activeInHierarchy && key.text)
  expect(keys()).toEqual([false, false])
  await click('LeftNode/Company/Options/two')
  await press(KeyCode.KEY_S)
  await runner.run(1)
  expect(keys()).toEqual(['Space', '.'])
  // The second ring must be more than 20 wider, so that it still shows around the first when both
  // are on one button.
  expect(rings[1].box.width).toBeGreaterThan(rings[0].box.width + 20)
})

it('lets the arrow keys reach every option', () => {
  const steps = [KeyCode.ARROW_UP, KeyCode.ARROW_DOWN, KeyCode.ARROW_LEFT, KeyCode.ARROW_RIGHT]
  // The fixed seed makes the random walk the same on each run, so an option missed once is missed
  // every time.
  const dice = new Random(1)
  const reached = new Set<Node | undefined>()
  for (let step = 0; step < 3000; step++) {
    runner.key(steps[Math.floor(dice.next() * steps.length)])
    runner.stepNow()
    reached.add(GameManager.Instance.getCurSelectable(0)?.node)
  }
  const options = Object.values(GROUPS).flatMap((group) => at(`${group}/Options`).children)
  // Compares names and not a count, so that a failure tells which options were not reached.
  expect(options.filter((option) => !reached.has(option)).map(({ name }) => name)).toEqual([])
  // The focus must not get lost at any step either.
  expect(reached.has(undefined)).toBe(false)
})

it('continues a stored run with its lent character after a reload, and remembers the choice', async () => {
  await click('LeftNode/Hero/Options/124', 'RightNode/Weapon/Options/113', 'RightNode/Difficulty/Options/3')
  await click('DownNode/StartBtn')
  await dayBegins()
  await reload()
  expect(at('LeftNode/Hero/Options/124/Chosen').active).toBe(true)
  // With a run stored, Enter leads to continuing it and not to a new one.
  await press(KeyCode.ENTER)
  await runner.waitFor(() => UIManager.Instance.isUIOpened('UIBattleChooseController'))
  expect(loadouts()).toEqual([[124, 113]])
  expect(BattleProcessManager.Instance.getCurInstanceDifficulty()).toBe(InstanceDifficulty.HARD)
  // Continuing leaves no record, whereas starting anew over a stored run adds one, as the next
  // test shows.
  expect(DataManager.Instance.getBattleRecordDatas()).toEqual([])
})

it('records a stored run as lost when a new one is started', async () => {
  await click('DownNode/StartBtn')
  await dayBegins()
  await reload()
  await click('DownNode/Stored/StartBtn')
  await dayBegins()
  expect(DataManager.Instance.getBattleRecordDatas()).toHaveLength(1)
})

// Broken JSON, valid JSON that is no object, and an object whose loadouts include null and an
// entry without a weapon. Each has to give the whole usual choice, not a mixture.
it.each(['{', '7', '{"company":"crowd","difficulty":5,"loadouts":[null,{"role":127}]}'])(
  'falls back to the usual choice when %s is stored',
  (stored) => {
    // Read before the bad value is stored, as the measure to compare with.
    const usual = lastChoice()
    Utils.localStorageSetItemNoUid('picker_choice', stored)
    expect(lastChoice()).toEqual(usual)
  },
)
