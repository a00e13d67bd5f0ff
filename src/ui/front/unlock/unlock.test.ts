/*
 * Runs the unlock screen in the headless runner, from news in the profile to the closing of the
 * popup. Most tests put entries on the waiting list, let `popup` wait for the screen to come by
 * itself, and then advance the time by hand. The waits follow the controller's timing: 0.08
 * seconds per cell, then 1.7 until Continue begins its fade of 0.2. Whoever changes those
 * constants has to adjust the waits here.
 */
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest'
import { Const, UnlockResultType as Kind, PackageType } from '@/data/vocab'
import { KeyCode, type Node, ScrollView, type XY } from '@/engine'
import { BattleConfigDataManager, DataManager, GameManager, UIManager } from '@/managers'
import { type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { measureScreen, phoneFaults } from '@/testing/measure-screen'
import { bootWithoutScreens, textAt } from '@/testing/menu-fixtures'

const NAME = 'UIUnlockController'
const CONTENT = 'List/View/Content'

let runner: Runner

const isOpen = () => UIManager.Instance.isUIOpened(NAME)
/**
 * The content holds a single scaled node with the cells inside it, hence the step down one more
 * level.
 */
const cellsIn = (area: Node) => area.at(CONTENT).children.flatMap(({ children }) => children)
const namesIn = (area: Node) => cellsIn(area).map((cell) => textAt(cell, 'Name'))

/** The abilities are unlocked first. */
function announce(great: number, cards: number): void {
  const tables = BattleConfigDataManager.Instance
  const roles = tables.getAllRoleIdList().slice(0, great)
  const news: [Kind, number[]][] = [
    [Kind.INVENTORY, [...tables.getInventoryDataMap().keys()].slice(0, cards)],
    [Kind.ROLE, roles],
    [Kind.SKILL, tables.getAllWeaponSkillIdList().slice(0, great - roles.length)],
  ]
  // Fills the waiting list without unlocking anything, so a test can choose exactly how many cells
  // come. Weapons make up the number when there are fewer characters than `great`.
  for (const [kind, ids] of news) for (const id of ids) DataManager.Instance.setUnlockWaitingMap(kind, id)
}

async function popup(): Promise<Node> {
  return (await runner.waitFor(() => UIManager.Instance.getUIControllerByName(NAME))).node.at('SafeArea')
}

beforeEach(async () => {
  runner = await bootWithoutScreens()
})

it('comes by itself, names every kind in the order of unlocking, and can be left only once it has finished', async () => {
  const [profile, tables] = [DataManager.Instance, BattleConfigDataManager.Instance]
  profile.unlockRole(102)
  profile.unlockInstanceDifficulty(5)
  profile.unlockSkill(121)
  profile.unlockRole(103)
  const area = await popup()
  await runner.run(1.5)
  // News is grouped by kind, and the kinds keep the order of their first entry. So 103 stands
  // beside 102, though it was unlocked last.
  expect(namesIn(area)).toEqual([
    ...[102, 103].map((id) => tables.getRoleData(id)?.getNameStr()),
    'Sleepless',
    tables.getSkillData(121)?.getNameStr(),
  ])
  // Four cells make Continue usable at 0.32 + 1.7 + 0.2 = 2.22 seconds. This press at 1.5 must be
  // ignored, and must not be remembered when the popup is ready at 2.4.
  runner.key(KeyCode.SPACE)
  await runner.run(0.9)
  expect(isOpen()).toBe(true)
  runner.key(KeyCode.SPACE)
  await runner.run(0.5)
  expect([isOpen(), profile.getUnlockWaitingMap().size]).toEqual([false, 0])
  expect(GameManager.Instance.isLockingSelectable()).toBe(false)
})

// 13, 22 and 41 are the first counts past the limits of 12, 21 and 40. Of 80, the first 74 get
// cells of their own and the 75th stands for the other 6.
it.each([
  { count: 6, rows: [6], scale: 1 },
  { count: 7, rows: [6, 1], scale: 1 },
  { count: 13, rows: [7, 6], scale: 0.8 },
  { count: 22, rows: [10, 10, 2], scale: 0.6 },
  { count: 41, rows: [15, 15, 11], scale: 0.4 },
  { count: 80, rows: [15, 15, 15, 15, 15], scale: 0.4, last: '... +6' },
])('shows $count things at once, in the order of unlocking', async ({ count, rows, scale, last }) => {
  announce(1, count - 1)
  const area = await popup()
  await runner.run(Math.min(75, count) * 0.08 + 2.1)
  // Cells of one row share a height, so counting equal heights gives the length of each row from
  // the top down.
  const heights = cellsIn(area).map(({ worldY }) => Math.round(worldY))
  expect([...new Set(heights)].map((row) => heights.filter((y) => y === row).length)).toEqual(rows)
  expect(area.at(CONTENT).children.map(({ scaleX }) => scaleX)).toEqual([scale])
  expect(area.get(ScrollView, 'List').maxOffset.y).toBe(0)
  const names = namesIn(area)
  const character = BattleConfigDataManager.Instance.getRoleData(101)?.getNameStr()
  // The character is announced after the abilities, so it comes last, or falls among those that
  // are only counted.
  expect(names.indexOf(character ?? '')).toBe(last ? -1 : count - 1)
  expect(names.find((name) => name.startsWith('...'))).toBe(last)
  expect(measureScreen(area).strayTexts).toEqual([])
  runner.click(area.at('DownNode/ContinueBtn'))
  expect(isOpen()).toBe(false)
})

describe('a long list on a phone', () => {
  beforeEach(() => {
    // Makes the game take itself for a phone build, where more than 21 cells keep the arrangement
    // of seven columns and scroll.
    const packageType = vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
    onTestFinished(() => packageType.mockRestore())
  })

  it('shows each cell as it comes, goes back to the start, and then obeys keys', async () => {
    announce(2, 47)
    const area = await popup()
    const bottomOf = (node: Node) => node.worldY - (node.box.height / 2) * node.worldScaleY
    // The last of 49 cells comes at 3.84 seconds and its scrolling ends at 4.14. This looks at
    // 4.22, before the return to the top begins at 4.42.
    await runner.run(49 * 0.08 + 0.3)
    const cells = cellsIn(area)
    expect(cells.length).toBe(49)
    expect(bottomOf(cells[48])).toBeGreaterThanOrEqual(bottomOf(area.at('List')) - 1)
    // Now at 6.22 seconds: the return has ended at 5.42, and input is free since 5.82.
    await runner.run(2)
    const { worldY } = cells[0]
    expect(worldY).toBeLessThan(area.at('List').worldY + 390)
    runner.key(KeyCode.ARROW_DOWN)
    await runner.run(0.4)
    expect(cells[0].worldY).toBeGreaterThan(worldY + 50)
  })

  it('keeps its names readable, and a finger scrolls it', async () => {
    announce(2, 73)
    const area = await popup()
    // 75 cells need 6 + 1.9 seconds until input is free, and a finger could not scroll before
    // that.
    await runner.run(9)
    expect(phoneFaults(area)).toEqual([])
    const [first] = cellsIn(area)
    const { worldY } = first
    runner.touch('touch-start', { x: 960, y: 300 })
    for (const y of [400, 600, 800]) runner.touch('touch-move', { x: 960, y })
    expect(first.worldY).toBeGreaterThan(worldY + 300)
  })
})

// The controller closes before it locks the input, so there must be no lock left behind either.
it('closes at once when there is nothing to tell', async () => {
  UIManager.Instance.open(NAME)
  await runner.run(0.3)
  expect([isOpen(), GameManager.Instance.isLockingSelectable()]).toEqual([false, false])
})

describe('over the run setup', () => {
  async function open(isMulti: boolean): Promise<Node> {
    announce(1, 0)
    GameManager.Instance.enterMain(false, isMulti, false)
    const area = await popup()
    await runner.run(3)
    return area
  }

  it('gives both players the start button', async () => {
    await open(true)
    runner.key(KeyCode.SPACE)
    // Longer than the one second for which the run setup rests after Continue.
    await runner.run(1.2)
    const focused = [0, 1].map((player) => GameManager.Instance.getCurSelectable(player)?.node.name)
    expect([isOpen(), ...focused]).toEqual([false, 'StartBtn', 'StartBtn'])
  })

  it.each([
    ['click', (place: XY) => (['down', 'up'] as const).forEach((action) => runner.pointer(action, place))],
    ['tap', (place: XY) => (['touch-start', 'touch-end'] as const).forEach((type) => runner.touch(type, place))],
    ['press of Space', () => runner.key(KeyCode.SPACE)],
  ])('begins no run when a %s is repeated within a second, but with the next', async (_, press) => {
    // Measured while the popup is open, since the button is gone after the first press and the
    // later ones must hit the same spot.
    const place = screenMiddleOf((await open(false)).at('DownNode/ContinueBtn'))
    // The first press closes the popup. The others follow 0.25, 0.5 and 0.75 seconds later, all
    // within the rest of one second.
    for (let presses = 0; presses < 4; presses++) {
      press(place)
      await runner.run(0.25)
      expect(isOpen()).toBe(false)
    }
    // Brings the time since closing to 1.3 seconds, so the rest is over and the next press begins
    // the run.
    await runner.run(0.3)
    const hasStarted = () => UIManager.Instance.isUIOpened('UILoadingController')
    expect(hasStarted()).toBe(false)
    press(place)
    await runner.run(0.2)
    expect(hasStarted()).toBe(true)
  })
})
