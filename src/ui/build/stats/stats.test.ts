/*
 * Checks the stat list from its written figures up to its use on real screens. The first cases
 * need only the table, with no game running. The next ones set the list beside a single button on
 * a quiet field and drive it with grants and key presses, each followed by enough game time for
 * the counts and focus changes to settle. The last ones open whole battle screens and watch both
 * players' focus.
 */
import { describe, expect, it } from 'vitest'
import { UISelectable } from '@/app/focus/ui-selectable'
import { Utils } from '@/core/utils'
import { PropertyType as P } from '@/data/vocab'
import { KeyCode, Label, ScrollView } from '@/engine'
import { GameManager, LanguageManager, UIManager } from '@/managers'
import { bootGame, bootQuietField, emptyDay, stage, startBattle } from '@/testing'
import { grant, stripBuilds } from '@/testing/chara-fixtures'
import { button } from '@/ui/kit'
import { statList } from './layout'
import { PropertyScrollView } from './property-scroll-view'
import { descriptionOf, statTable } from './stat-table'

/**
 * Two players share the field, and the list shows the stats of player 0. With `isReserved` player
 * 1 cannot focus it. A width of 520 leaves rows of 494, wide enough to write value and effect on
 * one line.
 */
async function showList(isReserved = true) {
  const runner = await bootQuietField({ players: 2 })
  stripBuilds()
  GameManager.Instance.setBattlePause(true)
  const list = statList('Stats', { x: -400, size: [520, 440] })
  const other = button('Other', 'Other', { x: 400, width: 200 })
  stage('UIStats', list, other)
  list.get(PropertyScrollView).init(0, 'UIStats', '#ffffff', null, isReserved)
  await runner.run(1)
  return { runner, list, rows: list.at('List/View/Content').children }
}

describe('the stat list', () => {
  // Each case gives the stat, its value, the written text and the description's arguments. -0.25
  // must become "-0.3": plain `Math.round` would take -2.5 to -2 and write "-0.2".
  it.each([
    ['damage_multi', 0, '+0.0%', []],
    ['damage_multi', -0.05, '-5.0%', []],
    ['damage_add', -0.25, '-0.3', []],
    ['defence', 12, '12.0 (50.0%)', [50]],
    ['defence', -30, '-30.0 (-1100.0%)', [-1100]],
    ['cd', -10, '-10.0 (-33.3%)', [33]],
    ['dodge', 0.25, '25.0% | 60.0%', ['60.0']],
    ['split', 1.25, '+1.3', [1, 25]],
    ['through', 1.5, '+2', []],
  ])('writes %s of %d as %s', (name, value, written, args) => {
    const stat = statTable().find((row) => row.name === name)!
    // The 0.6 is the cap, which shows only in the dodge case.
    expect(stat.format(value, 0.6)).toBe(written)
    expect(descriptionOf(stat, value, 0.6).slice(1)).toEqual(args)
  })

  it("names and explains every stat, and counts to its own player's new numbers", async () => {
    const { runner, rows } = await showList()
    const read = (index: number) => {
      const { text, color } = rows[index].get(Label, 'AnimNode/Value')
      return [text, color.toHex().toLowerCase()]
    }
    for (const [index, stat] of statTable().entries()) {
      expect(rows[index].get(Label, 'AnimNode/Name').text).not.toBe('')
      // No brace may be left, so each place in the text has received its argument. The value -1
      // also leads 'cd' to its description for negative values.
      expect(LanguageManager.Instance.getText(...descriptionOf(stat, -1, 1))).toMatch(/^[^{]+$/)
    }
    // Goes to the other player, so this list must not move. Row 8 is 'crit_damage', which stays
    // white at 150% because that is its baseline.
    grant({ [P.DAMAGE_MULTI]: 0.5 }, { player: 1 })
    // Longer than the 0.3 seconds of a count, so the final number is read.
    await runner.run(0.4)
    expect([read(0), read(8)]).toEqual([
      ['+0.0%', '#ffffff'],
      ['150.0%', '#ffffff'],
    ])
    grant({ [P.DAMAGE_MULTI]: 0.125, [P.ATTACK_MULTI]: -0.5 })
    await runner.run(0.4)
    expect(read(0)).toEqual(['+12.5%', '#55ff5c'])
    // Half the attack lies below the role's own, hence red.
    expect(read(2)[1]).toBe('#ff5555')
  })

  it('lets the keys into its rows, scrolls with them and lets them out sideways', async () => {
    const { runner, list, rows } = await showList()
    const focus = (player = 0) => GameManager.Instance.getCurSelectable(player)?.node
    const focused = () => [0, 1].map((player) => focus(player)?.name)
    const press = async (...keys: KeyCode[]) => {
      for (const key of keys) {
        runner.key(key)
        await runner.run(0.4)
      }
    }
    // Player 1 steps right and left again but stays on the button, since the list is reserved.
    await press(KeyCode.KEY_A, KeyCode.ARROW_RIGHT, KeyCode.ARROW_LEFT)
    expect(focused()).toEqual(['Stats', 'Other'])
    await press(KeyCode.SPACE)
    expect(rows.indexOf(focus()!)).toBe(0)
    await press(...Array<KeyCode>(12).fill(KeyCode.KEY_S))
    expect(rows.indexOf(focus()!)).toBe(12)
    // Ten rows of 44 fit into 440, and three are kept ahead. Row 12 has its centre at 12.5 rows,
    // less 7, which makes 5.5.
    expect(list.get(ScrollView, 'List').offset.y).toBeCloseTo(5.5 * 44)
    await press(KeyCode.KEY_D)
    expect(focused()).toEqual(['Other', 'Other'])
    await press(KeyCode.KEY_A)
    // The rows closed when their only reader left, so the way back leads to the list as a whole.
    expect(focused()).toEqual(['Stats', 'Other'])
  })

  it('keeps one reader in its rows while the other leaves them and comes back', async () => {
    const { runner, list, rows } = await showList(false)
    const press = async (...keys: KeyCode[]) => {
      for (const key of keys) {
        runner.key(key)
        await runner.run(0.2)
      }
      const places = [list, list.parent!.at('Other'), ...rows]
      // 0 is the list, 1 the button, and 2 onwards are the rows.
      return [0, 1].map((player) => places.indexOf(GameManager.Instance.getCurSelectable(player)!.node))
    }
    await press(KeyCode.KEY_A, KeyCode.KEY_A, KeyCode.ARROW_LEFT, KeyCode.ARROW_LEFT)
    expect(await press(KeyCode.SPACE, KeyCode.PERIOD, KeyCode.ARROW_DOWN)).toEqual([2, 3])
    // Player 1 still reads, so the rows stay open and that focus does not move.
    expect(await press(KeyCode.KEY_D)).toEqual([1, 3])
    expect(await press(KeyCode.KEY_A, KeyCode.ARROW_DOWN)).toEqual([0, 4])
    expect(await press(KeyCode.SPACE, KeyCode.ARROW_RIGHT)).toEqual([2, 1])
    // Nothing lies to the left of the list.
    expect(await press(KeyCode.KEY_A)).toEqual([0, 1])
  })

  it.each(['UIBattleShopController', 'UIBattleShopBlackController', 'UIBattleStatusController'] as const)(
    'of %s leads one player into its rows, and leaves the other where they stand',
    async (screen) => {
      const runner = await bootGame({ seed: 1 })
      await startBattle(runner, { players: 2 })
      emptyDay()
      Utils.localStorageSetItem('UIBattleStatusPageIndex', '1')
      UIManager.Instance.open<typeof screen>(screen)
      const { node } = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(screen))
      await runner.run(2)
      const list = node.getComponentsInChildren(PropertyScrollView)[0].node
      const rows = list.at('List/View/Content').children
      const focus = (player: number) => GameManager.Instance.getCurSelectable(player)?.node
      const press = async (key: KeyCode) => {
        runner.key(key)
        await runner.run(0.2)
      }
      // Noted before any key is pressed, to show that player 0's steps do not move the partner.
      const partnersPlace = focus(1)
      GameManager.Instance.preferFocus(0, list.get(UISelectable))
      runner.pointer('move', { x: 960, y: 540 })
      // W on the first row finds no row above and stays there.
      for (const [key, place] of [
        [KeyCode.KEY_S, list],
        [KeyCode.SPACE, rows[0]],
        [KeyCode.KEY_W, rows[0]],
        [KeyCode.KEY_S, rows[1]],
      ] as const) {
        await press(key)
        expect([focus(0) === place, focus(1) === partnersPlace]).toEqual([true, true])
      }
      // A step of the partner must not close the rows under player 0.
      await press(KeyCode.ARROW_LEFT)
      expect(focus(0)).toBe(rows[1])
      await press(KeyCode.KEY_A)
      // Only leaving the rows is checked, not which widget receives the focus.
      expect(rows).not.toContain(focus(0))
    },
  )
})
