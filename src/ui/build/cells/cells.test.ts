/*
 * Checks which ability ids get a mark and may be deleted, and then that two clicks on a cell
 * delete its item under the right conditions only. The second part grants an item, binds a real
 * cell to it and counts what is left.
 */
import { describe, expect, it, vi } from 'vitest'
import { CharaDataManager, GameManager } from '@/managers'
import { bootQuietField, stage } from '@/testing'
import { grant } from '@/testing/chara-fixtures'
import { canDeleteAbility, markOf } from './ability-marks'
import { BuildCell } from './build-cells'
import { buildCell } from './layout'

describe('a build cell', () => {
  it.each([
    [6650, 'Treasure', true],
    [6600, undefined, true],
    [77101, 'Character', false],
    [610011, 'Evolution', false],
    [2513, undefined, false],
  ])('marks ability %i as %s; deletable: %s', (id, mark, deletable) => {
    expect([markOf(id), canDeleteAbility(id)]).toEqual([mark, deletable])
  })

  // After the options come the focus group, the owner of the item, the pause between the clicks
  // and the expected count: 0 means deleted.
  it.each([
    ['a double click', {}, 'UIBattleStatus', 0, 0.1, 0],
    ['two slow clicks', {}, 'UIBattleStatus', 0, 0.35, 1],
    ['a double click on another screen', {}, 'UIBattleDead', 0, 0.1, 1],
    ["a double click on the other human's", { players: 2 }, 'UIBattleStatus', 1, 0.1, 1],
    ["a double click on the computer partner's", { cpu: true }, 'UIBattleStatus', 1, 0.1, 0],
  ])('after %s', async (_, options, selectableUIName, player, pause, left) => {
    const runner = await bootQuietField(options)
    // Answers the question with yes at once, by calling the function passed as fifth argument.
    vi.spyOn(GameManager.Instance, 'showLossConfirm').mockImplementation((_title, _yes, _no, _text, confirm) =>
      confirm?.(),
    )
    const itemId = grant({}, { player })
    const cell = buildCell('Cell', 'inventory')
    stage(selectableUIName, cell)
    cell.get(BuildCell).onBindItem(0, { itemId, charaIndex: player, selectableUIName })
    await runner.run(2)
    runner.click(cell)
    await runner.run(pause)
    runner.click(cell)
    expect(CharaDataManager.Instance.getInventoryNum(player, itemId)).toBe(left)
  })
})
