import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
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

/** The abilities are unlocked first. */
function announce(great: number, cards: number): void {
  const tables = BattleConfigDataManager.Instance
  const roles = tables.getAllRoleIdList().slice(0, great)
  const news: [Kind, number[]][] = [
    [Kind.INVENTORY, [...tables.getInventoryDataMap().keys()].slice(0, cards)],
    [Kind.ROLE, roles],
    [Kind.SKILL, tables.getAllWeaponSkillIdList().slice(0, great - roles.length)],
  ]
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
  { news: '3 abilities', cards: 3, cells: 3, scale: 1.4, rows: 1 },
  { news: '12 abilities', cards: 12, cells: 12, scale: 1, rows: 2 },
  { news: '80 abilities', cards: 80, cells: 12, scale: 1, rows: 2, last: 'and 69 more cards' },
  { news: 'a character and 3 abilities', great: 1, cards: 3, cells: 4, scale: 1.4, rows: 1 },
  {
    news: '2 characters and 80 abilities',
    great: 2,
    cards: 80,
    cells: 3,
    scale: 1.4,
    rows: 1,
    last: 'and 80 more cards',
  },
  { news: '13 characters', great: 13, cells: 13, scale: 0.8, rows: 2 },
  { news: 'everybody and many weapons', great: 40, cells: 40, scale: 0.6, rows: 4 },
])('lays out $news, with the great news first', async ({ great = 0, cards = 0, cells, scale, rows, last }) => {
  announce(great, cards)
  const area = await popup()
  await runner.run(cells * 0.08 + 2.1)
  const holder = area.at(CELLS)
  expect([holder.children.length, holder.scaleX, new Set(holder.children.map(({ y }) => y)).size]).toEqual([
    cells,
    scale,
    rows,
  ])
  const names = namesIn(area)
  if (great > 0) expect(names[0]).toBe(BattleConfigDataManager.Instance.getRoleData(101)?.getNameStr())
  expect(names.find((name) => name.startsWith('and '))).toBe(last)
  expect(measureScreen(area).strayTexts).toEqual([])
  runner.click(area.at('DownNode/ContinueBtn'))
  expect(isOpen()).toBe(false)
})

it('keeps the names of a long list readable on a phone, where it scrolls', async () => {
  const packageType = vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  onTestFinished(() => packageType.mockRestore())
  announce(75, 0)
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
