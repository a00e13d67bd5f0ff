// The records and the compendium on each device. Their own tests use the keyboard and the mouse.
import { afterEach, expect, it, vi } from 'vitest'
import talents from '@/data/rows/talents.json'
import { Const, PackageType } from '@/data/vocab'
import type { Node } from '@/engine'
import { DataManager, GameManager, UIManager } from '@/managers'
import { type PadState, type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { startBattle } from '@/testing'
import { phoneFaults } from '@/testing/measure-screen'
import { bootWithoutScreens, openMenu, textAt } from '@/testing/menu-fixtures'

let runner: Runner

const DOWN = { dpad: { x: 0, y: -1 } }
const RIGHT = { dpad: { x: 1, y: 0 } }

/**
 * The second boot gets the storage of the first, so the list shows a record that was really saved
 * and loaded, not one left in memory.
 */
async function bootWithLostRun(): Promise<void> {
  runner = await bootWithoutScreens()
  await startBattle(runner)
  DataManager.Instance.addBattleRecordWithCurBattleData(false)
  runner.hide()
  runner = await bootWithoutScreens({ storage: runner.platform.storage })
}

/**
 * Each state is let go before the next, so that two equal ones in a row count as two presses. The
 * longer wait lets the screen react.
 */
async function pad(...states: PadState[]): Promise<void> {
  for (const state of states) {
    runner.pad(state)
    await runner.run(0.1)
    runner.pad({})
    await runner.run(0.8)
  }
}

async function tap(target: Node): Promise<void> {
  for (const type of ['touch-start', 'touch-end'] as const) runner.touch(type, screenMiddleOf(target))
  await runner.run(0.8)
}

/**
 * An empty list of screens isn't enough: a lock that stays behind would block the next menu.
 */
async function expectAllClosed(): Promise<void> {
  await runner.waitFor(() => UIManager.Instance.getOpenedNames().length === 0)
  expect(GameManager.Instance.isLockingSelectable()).toBe(false)
}

afterEach(() => void vi.restoreAllMocks())

it('a pad opens a record, turns its page, leaves, and changes a tab of the compendium', async () => {
  await bootWithLostRun()
  const records = await openMenu(runner, 'UIRecordController')
  await pad(RIGHT, RIGHT, { a: 1 })
  expect(records.at('Pages/SkillPage').active).toBe(true)
  await pad({ r1: 1 })
  // Turning the page hides the old one, so the focus must have found a new place.
  expect([records.at('Pages/PropertyPage').active, GameManager.Instance.getCurSelectable(0) !== null]).toEqual([
    true,
    true,
  ])
  // The first press leaves the record, the second the list.
  await pad({ b: 1 }, { b: 1 })
  await expectAllClosed()

  const book = await openMenu(runner, 'UIBookController')
  // The focus begins on the first tab, so one step down reaches the second, which lists the
  // talents.
  await pad(DOWN, { a: 1 })
  // The count ends in the total, which must be the number of rows in the data.
  expect(textAt(book, 'Count/Label')).toMatch(new RegExp(`/${talents.length}$`))
  await pad({ b: 1 })
  await expectAllClosed()
})

it('a finger does the same, on pages that a small phone can show', async () => {
  // Before the boot, so that the menus are built for a phone.
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  await bootWithLostRun()
  const records = await openMenu(runner, 'UIRecordController')
  expect(phoneFaults(records)).toEqual([])
  await tap(records.at('ListPage/Panel/List/View/Content/UIRecordItem/DetailBtn'))
  await tap(records.at('UpNode/SwitchPage'))
  expect(records.at('Pages/PropertyPage').active).toBe(true)
  // As on the pad, one step back to the list and one out of it.
  for (let times = 0; times < 2; times++) await tap(records.at('UpNode/Back'))
  await expectAllClosed()

  const book = await openMenu(runner, 'UIBookController')
  for (const [tab, list] of [
    [3, 'Classes'],
    [4, 'Skills'],
  ]) {
    await tap(book.at(`Tabs/Tab${tab}`))
    // The faults are measured again on each tab, since each shows another list.
    expect([book.at(`Panel/Lists/${list}`).active, phoneFaults(book)]).toEqual([true, []])
  }
  await tap(book.at('UpNode/Back'))
  await expectAllClosed()
})
