/*
 * Tests the records screen from the stored runs to an opened build, and the summary of a build on
 * its own. `beforeEach` boots a fresh runner; `play` books runs in a battle and boots again from
 * the same storage, so the screen shows what was saved and not what is left in memory. The helpers
 * share `runner` and `area`, so a test has to open the screen before it calls `list` or `row`.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { UISelectable } from '@/app/focus/ui-selectable'
import { BattleData } from '@/data/run/battle-data'
import { type CustomDifficultyType, InstanceDifficulty, TagType } from '@/data/vocab'
import { KeyCode, ListView, type Node } from '@/engine'
import {
  BattleConfigDataManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  GameManager,
  UIManager,
} from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { type BattleOptions, startBattle } from '@/testing'
import { bootWithoutScreens, openMenu, textAt } from '@/testing/menu-fixtures'
import { bestSkills, bestTags } from './build-summary'

const NAME = 'UIRecordController'
const EROSION: CustomDifficultyType = 2

let runner: Runner
let area: Node

const profile = () => DataManager.Instance
const list = () => area.get(ListView, 'ListPage/Panel/List')

function row(index: number): Node {
  const cell = list().cellAt(index)
  // Only rows in view have a cell, so a test that asks for one further down fails here, with the
  // number of the row.
  if (!cell) throw new Error(`Row ${index} is not in view`)
  return cell.node
}

async function press(...keys: KeyCode[]): Promise<void> {
  for (const key of keys) {
    runner.key(key)
    // Long enough for the change of the top bar, which locks the input for 0.62 seconds, to end
    // before the next key.
    await runner.run(0.9)
  }
}

/** Books runs that ended on these days, and goes on with what the storage holds of them. */
async function play(options: BattleOptions, ends: [day: number, isWin: boolean][], afterwards?: () => void) {
  await startBattle(runner, options)
  for (const [day, isWin] of ends) {
    BattleProcessManager.Instance.dayCount = day
    // Lets time pass between two bookings. The list sorts by timestamp, and runs with equal ones
    // would keep the order in which they are stored.
    await runner.run(0.1)
    profile().addBattleRecordWithCurBattleData(isWin)
  }
  // Comes after the booking and before the second boot, so a test can change the profile behind
  // the back of the stored runs.
  afterwards?.()
  runner.hide()
  runner = await bootWithoutScreens({ storage: runner.platform.storage })
  area = await openMenu(runner, NAME)
}

beforeEach(async () => {
  runner = await bootWithoutScreens()
})

it('says so when there is no record, and is left by Escape', async () => {
  area = await openMenu(runner, NAME)
  expect([area.at('ListPage/Panel/Empty').active, textAt(area, 'ListPage/Count/Label')]).toEqual([true, '0/50'])
  await press(KeyCode.ESCAPE)
  await runner.waitFor(() => UIManager.Instance.getOpenedNames().length === 0)
  // A lock left behind would outlast the screen and hold up whatever opens next.
  expect(GameManager.Instance.isLockingSelectable()).toBe(false)
})

it('lists the runs of each tab, newest first', async () => {
  await play({}, [
    [15, true],
    [3, false],
    [17, false],
    [16, true],
    [15, false],
  ])
  const listed = [0, 1, 2, 3].map((tab) => {
    runner.click(area.at(`ListPage/Tabs/Tab${tab}`))
    const rows = Array.from({ length: list().count }, (_, index) => row(index))
    const days = rows.map((one) => `${textAt(one, 'Result')} ${textAt(one, 'Days').split(' ').at(-1)}`)
    return [textAt(area, 'ListPage/Count/Label'), ...days]
  })
  // Booked oldest first, the runs read backwards under "All". Days 16 and 17 are past the last day
  // and count as endless, though one was booked as a win and the other as a loss; day 15 still
  // gives one of each.
  expect(listed).toEqual([
    ['5/50', 'Lose 15', 'Endless 16', 'Endless 17', 'Lose 3', 'Win 15'],
    ['1/50', 'Win 15'],
    ['2/50', 'Lose 15', 'Lose 3'],
    ['2/50', 'Endless 16', 'Endless 17'],
  ])
})

it('lets keys walk down to the last of fifty records', async () => {
  await play(
    {},
    Array.from({ length: 50 }, () => [2, false]),
  )
  await press(KeyCode.ARROW_RIGHT, KeyCode.ARROW_RIGHT)
  for (let step = 0; step < 50; step++) {
    runner.key(KeyCode.ARROW_DOWN)
    await runner.run(0.15)
  }
  const focus = GameManager.Instance.getCurSelectable(0)?.node
  // `row` throws unless the list has scrolled to the last row, so this checks the scrolling along
  // with the focus.
  expect(
    row(49)
      .getComponentsInChildren(UISelectable)
      .some(({ node }) => node === focus),
  ).toBe(true)
})

it("shows a run with its own character and Erosion, without ever touching the player's selection", async () => {
  // Erosion is 2 when the run is booked and 0 afterwards, while type 1 is raised to 3 only
  // afterwards. Run and profile thus differ in both, and a mix-up would show.
  profile().setCustomDifficultyCount(EROSION, 2, false, true)
  // The partner's character is one that this profile has never unlocked.
  vi.spyOn(BattleData.prototype, 'getCurPlayingRoleId').mockImplementation((player) => (player === 0 ? 101 : 105))
  await play({ players: 2, difficulty: InstanceDifficulty.HELL }, [[9, false]], () => {
    profile().setCustomDifficultyCount(EROSION, 0, false, true)
    profile().setCustomDifficultyCount(1, 3, false, true)
  })
  const selection = () => [
    profile().getSelectRoleId(1),
    profile().getCustomDifficultyCount(EROSION),
    profile().getCustomDifficultyCount(1),
  ]
  const stats = CharaDataManager.Instance
  expect(textAt(row(0), 'Difficulty')).toMatch(/^Difficulty: Erosion Lv\.\d+$/)

  runner.click(row(0).at('DetailBtn'))
  await runner.run(0.7)
  // While the detail is open the stats answer for the run, with character 105 and its Erosion; the
  // profile below still holds 101, 0 and 3.
  expect([
    stats.getCurPlayingRoleId(1),
    stats.getCustomDifficultyCalValue(EROSION) !== 0,
    stats.getCustomDifficultyCalValue(1),
  ]).toEqual([105, true, 0])
  expect(selection()).toEqual([101, 0, 3])
  await press(KeyCode.KEY_E, KeyCode.KEY_R)
  expect([area.at('ListPage').active, area.at('Pages/PropertyPage').active]).toEqual([false, true])

  await press(KeyCode.ESCAPE)
  const run = BattleProcessManager.Instance
  expect([
    area.at('ListPage').active,
    area.at('UpNode/SwitchPage').active,
    area.at('DownNode/SwitchChara').active,
  ]).toEqual([true, false, false])
  // With the run released, the stats name the profile's character again, 101 in place of 105.
  expect([...selection(), stats.getCurPlayingRoleId(1)]).toEqual([101, 0, 3, 101])
  expect([run.getGameRealStartPlayTime(), run.getCurBattleCount()]).toEqual([0, 0])
  vi.restoreAllMocks()
})

it('gives the counters back when it is closed inside a detail', async () => {
  await play({}, [[4, false]])
  runner.click(row(0).at('DetailBtn'))
  // Shorter than the 0.62 seconds of the input lock, so the screen is closed in the middle of the
  // change and the lock has to go with it.
  await runner.run(0.2)
  // Shows that the run was really restored; without this the 0 at the end would prove nothing.
  expect(BattleProcessManager.Instance.getCurBattleCount()).toBe(1)
  UIManager.Instance.close(NAME)
  await runner.run(0.1)
  expect([BattleProcessManager.Instance.getCurBattleCount(), GameManager.Instance.isLockingSelectable()]).toEqual([
    0,
    false,
  ])
})

it('sums up a build: an item counts once a tag, and some abilities add to the counts', () => {
  const snapshot = new BattleData()
  const tables = BattleConfigDataManager.Instance
  const owns = (abilities: [number, number][]) => vi.spyOn(snapshot, 'getOwnedInventoryIds').mockReturnValue(abilities)
  const [curse] = [...tables.getInventoryDataMap()].filter(([, one]) => one.getTagTypes().includes(TagType.NEGATIVE))
  // Whether the two bonus abilities carry the tag themselves is read from the tables, so the sum
  // below holds either way.
  const cursedBy = (id: number) => Number(tables.getInventoryData(id)?.getTagTypes().includes(TagType.NEGATIVE))
  const curses = () => new Map(bestTags(snapshot, 0)).get(TagType.NEGATIVE)

  owns([
    [curse[0], 4],
    [6612, 0],
  ])
  // Four copies of an item count once, and an ability owned 0 times brings neither itself nor its
  // bonus.
  expect(curses()).toBe(1)
  owns([
    [curse[0], 4],
    [6612, 2],
    [77119, 3],
    [123456789, 1],
  ])
  // One for the cursed ability, one for each bonus ability that has the tag, then a bonus of 2 and
  // 3 for their copies. The last id stands for an item without a record, which adds nothing.
  expect(curses()).toBe(1 + cursedBy(6612) + cursedBy(77119) + 2 + 3)
  vi.spyOn(snapshot, 'getOwnedSkillIds').mockReturnValue([
    [203, 5],
    [101, 0],
    [204, 6],
    [107, 5],
  ])
  // 204 leads with level 6, 107 and 203 tie at 5 and go by the lower id, and 101 drops out at
  // level 0.
  expect(bestSkills(snapshot, 0).map(([id]) => id)).toEqual([204, 107, 203])
})
