import { BattleConstConfig } from '@/data/config/battle-const'
import { lerp, type Node, type TweenHandle } from '@/engine'
import { CharaDataManager, TweenManager } from '@/managers'
import { Price } from '@/ui/kit'
import { showRefreshCaption, turnOnce } from '../offer-tools'
import { burst, refuseTooPoor } from '../payment-feedback'
import { type Prices, refreshPrices } from '../refresh-price'

const COUNT_SECONDS = 0.3

/** One player's button for new cards: what it asks, and the paying. */
export class RefreshButton {
  private shown: Prices | null = null
  private counting: TweenHandle | null = null

  constructor(
    readonly node: Node,
    private readonly player: number,
    private readonly kindRate: number,
    public refreshes: number,
  ) {}

  get price(): number {
    return this.prices?.real ?? 0
  }

  private get prices(): Prices | null {
    return refreshPrices(this.player, this.refreshes, {
      firstDay: BattleConstConfig.SelectRefreshBaseInfluence,
      perLaterDay: BattleConstConfig.SelectRefreshBaseInfluenceIncreaseByDay,
      growth: BattleConstConfig.SelectRefreshInfluenceIncreaseRateByMulti,
      rate: this.kindRate,
    })
  }

  /** False, with a tip, when the player has too little soul. */
  pay(): boolean {
    const { node, player, price, prices } = this
    const stats = CharaDataManager.Instance
    if (!stats.tryChangeInfluence(player, -price)) {
      refuseTooPoor(node, player, 'soul')
      return false
    }
    if (prices && stats.getFreeRefreshTime(player) > 0) stats.useFreeRefresh(player)
    this.refreshes++
    this.show()
    turnOnce(node.at('Top/Content/Icon'))
    // Not into a row, which would make room for the souls and move another button under the pointer.
    burst('soul', price, node.parent?.parent ?? null, node)
    return true
  }

  show(): void {
    const { node, player, prices: to } = this
    const tag = node.get(Price, 'Top/Content/Price')
    tag.node.active = to !== null
    showRefreshCaption(node, player)
    if (!to) return
    const from = this.shown ?? to
    const affordable = to.real <= CharaDataManager.Instance.getCurInfluence(player)
    const count = (share: number) => {
      const between = (key: keyof Prices) => Math.round(lerp(from[key], to[key], share))
      // A full price that is about to go is not struck through on the way.
      this.shown = { real: between('real'), full: between(to.real === to.full ? 'real' : 'full') }
      if (tag.valid) tag.show(this.shown.real, { before: this.shown.full, affordable })
    }
    this.counting?.stop()
    count(0)
    this.counting = TweenManager.Instance.playNumberAnim(0, 1, count, null, COUNT_SECONDS)
  }
}
