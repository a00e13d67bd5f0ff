/*
 * Fills and animates the first page of the result. `setData` places the figures and writes the
 * remark, the totals, the side list and the two rows of items; `playInitAnim` then drops the
 * figures and fades the rest in. That order matters, because the drop reads the scale that the
 * placing has set. The values come from the managers of the run that has just ended, and the nodes
 * are found by the names that the layout gave them.
 */
import { Component, type Node } from '@/engine'
import { BattleAnalysisManager, BattleProcessManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { stackPanels } from '@/ui/build/lists/list-panel'
import { hasModifiers } from '@/ui/build/lists/modifier-lists'
import { bestItems, type OwnedItem } from '@/ui/build/owned-items'
import { ModuleInventoryLayout } from '@/ui/build/tags/module-inventory-layout'
import { usesReviveCoins } from '@/ui/common/ads'
import { erosionLevel } from '@/ui/common/run-facts'
import { endlessMark, playTime, wholeNumber } from '@/ui/common/texts'
import { fadeIn, setText, widenValue } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { dropFigures, placeFigures } from './figures'

export const ROW_CELLS = 8
const HALF_ROW = ROW_CELLS / 2
/** The height of the right column, and what the revive coins take from its foot. */
export const LISTS_HEIGHT = 650
const COINS_HEIGHT = 190
/** Seconds from the opening of the screen. */
const INTRO = { fall: 0.2, content: 2, buttons: 2.2 }
/**
 * The content begins to fade in at 2 s and is done at 2.2 s, just when the buttons begin.
 */
const FADE_SECONDS = 0.2

/** The remark on a victory at the highest difficulty, from this Erosion level on. */
const PRAISE = [
  [40, 'battle_finish_content_prefect'],
  [20, 'battle_finish_content_good'],
] as const

/**
 * An undefined entry is a socket that stays empty.
 */
type Row = (OwnedItem | undefined)[]

function remarkKey(isWin: boolean): TextKey {
  if (!isWin) return 'battle_dead_content'
  if (!BattleProcessManager.Instance.isMaxInstanceDifficulty()) return 'battle_finish_content'
  // The first match counts, so the levels have to fall from entry to entry. Level 25 misses 40 and
  // gets the remark for 20; level 10 misses both and gets the plain one.
  return PRAISE.find(([level]) => erosionLevel() >= level)?.[1] ?? 'battle_finish_content_ok'
}

/**
 * Fills the left half up to four cells, so that the right half begins at the fifth. With two
 * skills on the left, cells 2 and 3 stay empty.
 */
const halves = (left: Row, right: Row): Row => [...Array.from({ length: HALF_ROW }, (_, cell) => left[cell]), ...right]

function buildRows(): Row[] {
  // A single player gets both rows: skills and modules above, inventory below. Two players get one
  // row each, with half as many cells for every kind.
  if (!BattleProcessManager.Instance.isMultiPlayer()) {
    return [
      halves(bestItems(0, 'skill', HALF_ROW), bestItems(0, 'module', HALF_ROW)),
      bestItems(0, 'inventory', ROW_CELLS),
    ]
  }
  return [0, 1].map((player) =>
    halves(
      [...bestItems(player, 'skill', 2), ...bestItems(player, 'module', 2)],
      bestItems(player, 'inventory', HALF_ROW),
    ),
  )
}

/** The first page of the result: the run's totals, its figures and the best of their builds. */
export class UIBattleDeadTotalPage extends Component {
  private get content(): Node {
    return this.node.at('Content')
  }

  /** Once: nothing of a run that has ended changes. */
  setData(isWin: boolean, group: string): void {
    placeFigures(this.node.at('Stage'), isWin)
    this.node.at('Confetti').active = isWin
    setText(this.content.at('Remark/Label'), text(remarkKey(isWin)).replaceAll('\n', ' '))
    this.fillTotals(isWin)
    // The column gives up room for the coins after a defeat, and just where coins are in use.
    this.fillLists(!isWin && usesReviveCoins())
    this.fillBuilds(group)
  }

  playInitAnim(): void {
    dropFigures(this.node.at('Stage'), INTRO.fall)
    fadeIn(this.node.at('Stage'), FADE_SECONDS)
    fadeIn(this.content, FADE_SECONDS, INTRO.content)
    fadeIn(this.node.at('Buttons'), FADE_SECONDS, INTRO.buttons)
  }

  private fillTotals(isWin: boolean): void {
    const analysis = BattleAnalysisManager.Instance
    // The day of the defeat does not count: who falls on day 5 has passed 4. The lower bound keeps
    // a count of 0 from turning into -1.
    const days = Math.max(0, BattleProcessManager.Instance.getCurDayCount() - (isWin ? 0 : 1))
    const totals = {
      Days: `${days}${endlessMark()}`,
      Time: playTime(),
      Coins: wholeNumber(analysis.getTotalGainMoney()),
      Soul: wholeNumber(analysis.getTotalGainInfluence()),
    }
    for (const [name, value] of Object.entries(totals)) {
      const line = this.content.at(`Totals/${name}`)
      setText(line.at('Value'), value)
      widenValue(line.at('Name'), line.at('Value'))
    }
  }

  private fillLists(showsCoins: boolean): void {
    const column = this.content.at('Side/Lists')
    column.box.height = LISTS_HEIGHT - (showsCoins ? COINS_HEIGHT : 0)
    // Moves the middle along with the height so that the upper edge stays: a height of 650 gives
    // -325, and 460 gives -230.
    column.y = -column.box.height / 2
    stackPanels(column, hasModifiers() ? [column.at('Modifiers')] : [])
  }

  private fillBuilds(group: string): void {
    const isMulti = BattleProcessManager.Instance.isMultiPlayer()
    for (const [index, items] of buildRows().entries()) {
      // Alone, the second row also belongs to player 0.
      const player = isMulti ? index : 0
      const row = this.content.at(`Build/Row${index}`)
      row.at('Tag').active = isMulti
      // Runs over the sockets, not the items, so those past the end of a short row get undefined
      // and are hidden.
      for (const [cell, socket] of row.at('Cells').children.entries())
        showItem(socket.at('CommonIconNode'), items[cell], player)

      const strip = this.content.at(`Strip${index}`)
      // Alone, row 1 has player 0 and its strip is hidden, since one strip already covers the
      // whole build.
      strip.active = index === player
      if (strip.active) strip.get(ModuleInventoryLayout).init(player, group, false, isMulti)
    }
  }
}

function showItem(icon: Node, item: OwnedItem | undefined, player: number): void {
  icon.active = item !== undefined
  if (!item) return
  const options = { level: item.level, canShowDesc: true, showRankEffects: true, needShowCharaIndex: player }
  icon.get(CommonIconNode).setIcon(item.id, item.iconType, options)
}
