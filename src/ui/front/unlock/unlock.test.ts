import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { range } from '@/data/range'
import { Const, UnlockResultType as Kind, PackageType } from '@/data/vocab'
import { KeyCode, type Node } from '@/engine'
import { BattleConfigDataManager, DataManager, GameManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { measureScreen, phoneFaults } from '@/testing/measure-screen'
import { bootWithoutScreens, textAt } from '@/testing/menu-fixtures'

const NAME = 'UIUnlockController'
const CELLS = 'List/View/Content/Cells'

let runner: Runner

const isOpen = () => UIManager.Instance.isUIOpened(NAME)
const namesIn = (area: Node) => area.at(CELLS).children.map((cell) => textAt(cell, 'Name'))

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
  expect(namesIn(area)).toEqual([
    ...[102, 103].map((id) => tables.getRoleData(id)?.getNameStr()),
    'Sleepless',
    tables.getSkillData(121)?.getNameStr(),
  ])
  runner.key(KeyCode.SPACE)
  await runner.run(0.9)
  expect(isOpen()).toBe(true)
  runner.key(KeyCode.SPACE)
  await runner.run(0.5)
  expect([isOpen(), profile.getUnlockWaitingMap().size]).toEqual([false, 0])
  expect(GameManager.Instance.isLockingSelectable()).toBe(false)
})

it.each([
  { waiting: 6, cells: 6, scale: 1, rows: 1 },
  { waiting: 13, cells: 13, scale: 0.8, rows: 2 },
  { waiting: 40, cells: 40, scale: 0.6, rows: 4 },
  { waiting: 74, cells: 74, scale: 0.4, rows: 5 },
  { waiting: 80, cells: 75, scale: 0.4, rows: 5, last: '... +6' },
])('lays out $waiting new abilities', async ({ waiting, cells, scale, rows, last }) => {
  const ids = [...BattleConfigDataManager.Instance.getInventoryDataMap().keys()]
  for (const index of range(1, waiting)) DataManager.Instance.setUnlockWaitingMap(Kind.INVENTORY, ids[index])
  const area = await popup()
  await runner.run(cells * 0.08 + 2.1)
  const holder = area.at(CELLS)
  expect([holder.children.length, holder.scaleX, new Set(holder.children.map(({ y }) => y)).size]).toEqual([
    cells,
    scale,
    rows,
  ])
  expect(namesIn(area).find((name) => name.startsWith('...'))).toBe(last)
  expect(measureScreen(area).strayTexts).toEqual([])
  runner.click(area.at('DownNode/ContinueBtn'))
  expect(isOpen()).toBe(false)
})

it('keeps the names of a long list readable on a phone, where it scrolls', async () => {
  const packageType = vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  onTestFinished(() => packageType.mockRestore())
  const ids = [...BattleConfigDataManager.Instance.getInventoryDataMap().keys()]
  for (const id of ids.slice(0, 80)) DataManager.Instance.setUnlockWaitingMap(Kind.INVENTORY, id)
  const area = await popup()
  await runner.run(9)
  expect(phoneFaults(area)).toEqual([])
  const [first] = area.at(CELLS).children
  const { worldY } = first
  const lastInSight = area.at(CELLS).children[20]
  const lowerEdge = (node: Node) => node.worldY - (node.box.height / 2) * node.worldScaleY
  expect(lowerEdge(lastInSight), 'its name is whole').toBeGreaterThanOrEqual(Math.floor(lowerEdge(area.at('List'))))
  runner.touch('touch-start', { x: 960, y: 300 })
  for (const y of [400, 600, 800]) runner.touch('touch-move', { x: 960, y })
  expect(first.worldY).toBeGreaterThan(worldY + 300)
})

it('closes at once when there is nothing to tell', async () => {
  UIManager.Instance.open(NAME)
  await runner.run(0.3)
  expect([isOpen(), GameManager.Instance.isLockingSelectable()]).toEqual([false, false])
})
