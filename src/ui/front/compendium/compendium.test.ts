/*
 * Tests the compendium through its real screen in a headless run. Expected lists come from
 * bookEntries and the data tables, while the screen is driven by clicks, keys and typed text and
 * read back through its nodes. Each test opens the screen anew, so tab, tag, search and level
 * start from their defaults. List cells exist only near the view, so a test has to scroll to an
 * entry before it can look at its cell.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import abilities from '@/data/rows/abilities.json'
import skills from '@/data/rows/skills.json'
import talents from '@/data/rows/talents.json'
import { CommonIconType, RoleType, TagType } from '@/data/vocab'
import { EditBox, KeyCode, ListView, ListViewItem, type Node, Opacity } from '@/engine'
import { BattleConfigDataManager, DataManager, DescriptionManager, GameManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootWithoutScreens, openMenu, textAt } from '@/testing/menu-fixtures'
import { DescriptionItemData, DescriptionType } from '@/ui/tooltip/description-item-data'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { type BookFilter, BookType, bookEntries } from './entries'

const EVERYTHING: BookFilter = { filterTagType: TagType.ALL, searchStr: '' }

/**
 * Abilities are stored in groups, which are flattened here along with the talents and skills.
 * Characters are not counted.
 */
const TOTAL = [talents, ...Object.values(abilities), skills].flat().length

let runner: Runner
let area: Node

const tables = () => BattleConfigDataManager.Instance
const idsIn = (tab: BookType, filter: Partial<BookFilter> = {}) =>
  bookEntries(tab, { ...EVERYTHING, ...filter }, 1).map(({ itemId }) => itemId)
const count = () => textAt(area, 'Count/Label')
const click = (path: string) => runner.click(area.at(path))
/**
 * The screen leaves one list active at a time, the one for the current tab.
 */
const shownList = () => area.getComponentsInChildren(ListView).filter(({ node }) => node.active)[0]
const shown = (icons: Node) => icons.children.filter((icon) => icon.activeInHierarchy)
const isDimmed = (icon: Node) => icon.get(Opacity, 'Mask').opacity > 0

/**
 * The wait lets the list build the cells around its new position. An index of -1 from a failed
 * search ends in the error and not in a confusing match.
 */
async function cellAt(index: number): Promise<Node> {
  shownList().scrollTo(index)
  await runner.run(0.3)
  const cell = shownList().cellAt(index)
  if (!cell) throw new Error(`There is no entry ${index}`)
  return cell.node
}

beforeEach(async () => {
  runner = await bootWithoutScreens()
  area = await openMenu(runner, 'UIBookController')
})

describe('the list', () => {
  it('has all entries, the unlocked first and each kind by id, and builds only those in view', () => {
    const entries = bookEntries(BookType.ALL, EVERYTHING, 1)
    const kinds = [CommonIconType.Module, CommonIconType.Inventory, CommonIconType.Skill]
    // Folds the three sort keys into one number: locked outweighs kind, and kind outweighs id. An
    // unlocked skill 101 gets 200000101, and any locked entry comes after it.
    const place = (entry: (typeof entries)[number]) =>
      Number(!entry.isUnlocked) * 1e10 + kinds.indexOf(entry.itemType) * 1e8 + entry.itemId
    expect(entries).toEqual(entries.toSorted((a, b) => place(a) - place(b)))
    expect(count()).toBe(`${entries.filter(({ isUnlocked }) => isUnlocked).length}/${TOTAL}`)
    expect(entries[0].itemId).toBe(Math.min(...DataManager.Instance.getUnlockedModuleIds()))
    // Far fewer nodes than entries shows that cells are built for the view only.
    expect(area.at('Panel/Lists/Items/View/Content').children.length).toBeLessThan(50)
  })

  it('searches without regard to case, and finds a character by its abilities', () => {
    expect(idsIn(BookType.ALL, { searchStr: 'FIRE' })).toEqual(idsIn(BookType.ALL, { searchStr: 'fire' }))
    expect(idsIn(BookType.ALL, { searchStr: 'fire' })).not.toEqual([])
    // Searching for a piece of colour markup finds nothing, so markup does not count as text.
    expect(idsIn(BookType.ALL, { searchStr: 'color=' })).toEqual([])
    const ability = tables().getInventoryData(tables().getRoleData(101)?.getBindInventoryId() ?? 0)
    expect(idsIn(BookType.CLASS, { searchStr: ability?.getNameStr() })).toContain(101)
  })

  it('lists a weapon for the sake of an evolution only in the tab that shows these, and dims the weapon', async () => {
    // Takes the second evolution, so a match on just the first one would not pass.
    const evolutions = tables().getSkillData(101)?.getEvoInventoryIds() ?? []
    const searchStr = tables().getInventoryData(evolutions[1])?.getNameStr() ?? ''
    expect(idsIn(BookType.ALL, { searchStr })).toEqual([evolutions[1]])
    // Setting the text does not refresh by itself. The click on the tab does, and reads the box
    // then.
    area.get(EditBox, 'Search').text = searchStr
    click('Tabs/Tab4')
    const cell = await cellAt(0)
    // The weapon is the one entry found, yet it is dimmed, since the words match its evolution and
    // not itself.
    expect([count(), isDimmed(cell.at('CommonIconNode'))]).toEqual(['1/1', true])
    expect(shown(cell.at('Evolutions')).map(isDimmed)).toEqual(evolutions.map((id) => id !== evolutions[1]))
  })
})

describe('the controls', () => {
  it.each(['Tabs/Tab1', 'Tags/List/View/Content/Tag2'])(
    '%s narrows the list, and a second click widens it again',
    (path) => {
      const all = count()
      click(path)
      expect(count()).not.toBe(all)
      click(path)
      expect(count()).toBe(all)
    },
  )

  it('searches when the editing ends', async () => {
    const box = area.get(EditBox, 'Search')
    click('Search')
    box.text = 'no such words'
    // The typed text has no effect yet: the total is still that of the whole list until the box
    // loses the focus.
    expect(count()).toMatch(new RegExp(`/${TOTAL}$`))
    box.blur()
    await runner.run(0.1)
    // The last value makes sure that the search does not leave the selection locked.
    expect([count(), area.at('Panel/Empty').active, GameManager.Instance.isLockingSelectable()]).toEqual([
      '0/0',
      true,
      false,
    ])
  })

  it('lets keys go from the tabs deep into the list, where the entry explains itself, and on to the tags', async () => {
    // The pause after each key lets the focus move and the list scroll before the next one.
    const walk = async (key: KeyCode, steps: number) => {
      for (let step = 0; step < steps; step++) {
        runner.key(key)
        await runner.run(0.15)
      }
      await runner.run(0.4)
      return GameManager.Instance.getCurSelectable(0)?.node
    }
    await walk(KeyCode.ARROW_RIGHT, 1)
    const focus = await walk(KeyCode.ARROW_DOWN, 20)
    const index = focus?.get(ListViewItem).listId ?? 0
    // Rows hold six entries, so an index from 120 to 125 is in row 20, counted from 0.
    expect(Math.floor(index / 6)).toBe(20)
    const itemId = idsIn(BookType.ALL)[index]
    expect(
      DescriptionManager.Instance.isShowingData(
        0,
        new DescriptionItemData({ itemId, descriptionType: DescriptionType.Inventory }),
      ),
    ).toBe(true)
    // Six steps are enough to leave a row of six from any column.
    expect((await walk(KeyCode.ARROW_RIGHT, 6))?.name).toMatch(/^Tag\d+$/)
  })
})

describe('the cells', () => {
  // The level is the lower of the chosen one and the maximum, so a maximum of 1 stays at 1. A
  // maximum of 0 means no limit and follows the choice up to 5.
  it.each([
    { case: 'that can be had once', has: (max: number) => max === 1, level: 1 },
    { case: 'without a limit', has: (max: number) => max === 0, level: 5 },
  ])('preview an ability $case at level $level', async ({ has, level }) => {
    click('Tabs/Tab2')
    // Four steps lead from 1 to 5; the other two check that the level stops there.
    for (let step = 0; step < 6; step++) click('Level/Next')
    // An ability that is not found counts as -1, which fits neither case.
    const cell = await cellAt(
      idsIn(BookType.INVENTORY).findIndex((id) => has(tables().getInventoryData(id)?.getMaxNum() ?? -1)),
    )
    const show = vi.spyOn(DescriptionManager.Instance, 'show')
    // Selects the icon directly, and the level is then read from the data passed to the last call
    // of show.
    cell.get(CommonIconNode, 'CommonIconNode').onSelectItem(0)
    expect([textAt(area, 'Level/Label'), show.mock.lastCall?.[1].level]).toEqual(['Lv.5', level])
  })

  it('mark a treasure, and not the next ability that the cell shows', async () => {
    click('Tabs/Tab2')
    const ids = idsIn(BookType.INVENTORY)
    expect(shown((await cellAt(ids.indexOf(6648))).at('Marks')).map(({ name }) => name)).toEqual(['Treasure'])
    // Going back to the first entry makes the list reuse its cells, and none may bring the old
    // mark along.
    expect(shown((await cellAt(0)).at('Marks'))).toEqual([])
  })

  it('show a class tree, and for the locked Old God a pool under no name', async () => {
    click('Tabs/Tab3')
    const ids = idsIn(BookType.CLASS)
    // Counts the icons that can be seen, since hidden ones stay in the cell.
    const icons = (cell: Node) =>
      cell.getComponentsInChildren(CommonIconNode).filter(({ node }) => node.activeInHierarchy).length
    const oldGod = await cellAt(ids.indexOf(RoleType.OLD_GOD))
    // The two abilities of its own and a pool of five; the tree is hidden and adds none.
    expect([textAt(oldGod, 'Name'), icons(oldGod), oldGod.at('LockPanel').active]).toEqual(['???', 2 + 5, true])
    const first = await cellAt(ids.indexOf(101))
    // The two abilities of its own, three first classes, and three further ones for each of these.
    expect([icons(first), first.at('LockPanel').active]).toEqual([2 + 3 + 9, false])
  })
})
