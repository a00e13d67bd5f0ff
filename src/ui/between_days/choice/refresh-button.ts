import { BattleConstConfig } from '@/data/config/battle-const'
import { CustomDifficultyType } from '@/data/vocab'
import { lerp, type Node, type TweenHandle, tween, tweens } from '@/engine'
import { AudioManager, BattleProcessManager, CharaDataManager, LanguageManager, TweenManager } from '@/managers'
import { ButtonView, Price, refuse } from '@/ui/kit'
import { tipFor } from '@/ui/common/seating'

const COUNT_SECONDS = 0.3
const SPIN_SECONDS = 0.5

/** What the next refresh costs after so many in this choice, unless it is free. */
function fullPrice(refreshes: number, kindRate: number): number {
  const tuning = BattleConstConfig
  const laterDays = BattleProcessManager.Instance.getCurDayCount() - 1
  const base = tuning.SelectRefreshBaseInfluence + tuning.SelectRefreshBaseInfluenceIncreaseByDay * laterDays
  const erosion = 1 + CharaDataManager.Instance.getCustomDifficultyCalValue(CustomDifficultyType.REFRESH_COST)
  const price = base * tuning.SelectRefreshInfluenceIncreaseRateByMulti ** refreshes * erosion * kindRate
  return Math.min(Math.floor(price), tuning.MaxValue)
}

/** One player's button for new cards: what it asks, and the paying. */
export class RefreshButton {
  private refreshes = 0
  private shown: { price: number; before: number } | null = null
  private counting: TweenHandle | null = null

  constructor(
    readonly node: Node,
    private readonly player: number,
    private readonly kindRate: number,
  ) {}

  get price(): number {
    return this.isUnlimited || this.freeRefreshes > 0 ? 0 : fullPrice(this.refreshes, this.kindRate)
  }

  private get isUnlimited(): boolean {
    return BattleProcessManager.Instance.isInfiniteRefreshInCurDay()
  }

  private get freeRefreshes(): number {
    return this.isUnlimited ? 0 : CharaDataManager.Instance.getFreeRefreshTime(this.player)
  }

  /** False, with a tip, when the player has too little soul. */
  pay(): boolean {
    const { node, player, price } = this
    const stats = CharaDataManager.Instance
    if (!stats.tryChangeInfluence(player, -price)) {
      tipFor(player, 'common_influence_not_enough')
      refuse(node)
      return false
    }
    if (this.freeRefreshes > 0) stats.useFreeRefresh(player)
    this.refreshes++
    this.show()
    const sign = node.at('Top/Content/Icon')
    tweens.stopAll(sign)
    tween(sign).set({ angle: 0 }).to(SPIN_SECONDS, { angle: 360 }, 'circOut').start()
    TweenManager.Instance.playFlyCostSoulAnim(price, node.parent, node.worldPosition)
    AudioManager.Instance.playSound('ui_cost_soul')
    return true
  }

  show(): void {
    const { node, price, freeRefreshes } = this
    const tag = node.get(Price, 'Top/Content/Price')
    tag.node.active = !this.isUnlimited
    const caption = LanguageManager.Instance.getText('common_refresh')
    node.get(ButtonView).setText(freeRefreshes > 0 ? `${caption}(${freeRefreshes})` : caption)

    const to = { price, before: fullPrice(this.refreshes, this.kindRate) }
    const from = this.shown ?? to
    const affordable = price <= CharaDataManager.Instance.getCurInfluence(this.player)
    const count = (share: number) => {
      const between = (key: keyof typeof to) => Math.round(lerp(from[key], to[key], share))
      this.shown = { price: between('price'), before: between(freeRefreshes > 0 ? 'before' : 'price') }
      if (tag.valid) tag.show(this.shown.price, { before: this.shown.before, affordable })
    }
    this.counting?.stop()
    count(0)
    this.counting = TweenManager.Instance.playNumberAnim(0, 1, count, null, COUNT_SECONDS)
  }
}
