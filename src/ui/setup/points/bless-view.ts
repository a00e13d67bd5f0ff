/*
 * Lets one player spend points on boons, with the counts kept in DataManager under that player's
 * index. PointView drives it: it asks here for options, counts and the tally, and stores a raised
 * count only after allowsStep has agreed. The refresh then reads everything back, so nothing is
 * cached here.
 */
import { showTip } from '@/app/text/tips'
import type { CustomBlessType } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleConfigDataManager, DataManager } from '@/managers'
import { blessPanel } from '@/ui/build/lists/layout'
import { UIBattleDeadCustomBlessScrollView } from '@/ui/build/lists/modifier-lists'
import { BLESS_COLOR } from '../palette'
import { blessPointsLeft } from '../selection'
import { PointView, pointPage, type Tally } from './point-view'

/** The boons that one player buys. Each player has all of the Erosion's points to spend. */
export class UIMainCustomBlessSelectView extends PointView<CustomBlessType> {
  protected readonly sign = '-'
  protected readonly tips = { atMost: 'custom_bless_tip_max', atZero: 'custom_bless_tip_zero' } as const

  /**
   * The player is stored before the refresh, because the counts and the points left are read for
   * this.player.
   */
  setCharaIndex(player: number): void {
    this.player = player
    this.refreshAll(true)
  }

  resetCustomBless(): void {
    DataManager.Instance.resetCustomBless(this.player)
  }

  protected options() {
    return BattleConfigDataManager.Instance.getCustomBlessDataMap()
  }

  protected countOf(type: CustomBlessType): number {
    return DataManager.Instance.getCustomBlessCount(this.player, type)
  }

  protected setCount(type: CustomBlessType, count: number): void {
    DataManager.Instance.setCustomBlessCount(this.player, type, count)
  }

  /**
   * The last points may be spent in full: with 4 left, a cost of 4 passes and a cost of 5 shows
   * the tip.
   */
  protected allowsStep(cost: number): boolean {
    const isAffordable = cost <= blessPointsLeft(this.player)
    if (!isAffordable) showTip('custom_bless_tip_not_enough')
    return isAffordable
  }

  /**
   * The level is what remains, not what was spent. With 10 Erosion and 12 points of boons it is
   * -2.
   */
  protected tally(): Tally {
    const level = blessPointsLeft(this.player)
    return { level, limit: `/${DataManager.Instance.getTotalCustomDifficultyValue()}`, isOver: level < 0 }
  }

  protected refreshChosen(playAnim: boolean): void {
    const chosen = this.node.get(UIBattleDeadCustomBlessScrollView, 'Bless0')
    chosen.needShowTitleLevel = false
    chosen.init(this.player)
    chosen.refreshAll(playAnim)
  }
}

export function blessView(): Node {
  return pointPage({
    kind: UIMainCustomBlessSelectView,
    title: 'custom_bless_title_remain',
    color: BLESS_COLOR,
    chosen: (options) => blessPanel(0, options),
  })
}
