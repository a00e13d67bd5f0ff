/*
 * Builds the button that offers coins or soul for watching an ad. `adButton` takes its looks from
 * `ADS`, and the component reads the same entry for the ad's scene and the rate. The amount is
 * noted on the button at load and paid from the callback of `watchAd`, after which the button
 * hides.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import { AdScene } from '@/data/vocab'
import { Component, type Node, type NodeOptions, use } from '@/engine'
import { BattleProcessManager, CharaDataManager, DescriptionManager } from '@/managers'
import { reportAdOffered, watchAd } from '@/ui/common/ads'
import { ButtonView, button, phrase, TONE } from '@/ui/kit'
import { burst, FULL_BURST, type Tender } from '../payment-feedback'

const ADS = {
  coin: { name: 'SomeMoneyBtn', textKey: 'game_some_money', scene: AdScene.SOME_MONEY, rate: 1, tone: TONE.orange },
  soul: {
    name: 'SomeSoulBtn',
    textKey: 'game_some_soul',
    scene: AdScene.SOME_SOUL,
    rate: BattleConstConfig.MobieSomeSoulRate,
    tone: TONE.teal,
  },
} as const

/** Pays coins or soul for a watched ad, once in a visit. */
export class AdButton extends Component {
  currency: Tender = 'coin'
  /** The mystery shop pays without a show. */
  isQuiet = false

  private get amount(): number {
    // Day 1 pays the base alone; day 3 adds two daily increases. Soul is the same sum times its
    // rate, rounded down after the multiplication.
    const laterDays = BattleProcessManager.Instance.getCurDayCount() - 1
    const coins = BattleConstConfig.MobieSomeMoneyBase + BattleConstConfig.ShopRefreshBaseMoneyIncreaseByDay * laterDays
    return Math.floor(coins * ADS[this.currency].rate)
  }

  override onLoad(): void {
    this.node.get(ButtonView).setNote(`+${this.amount}`)
    this.node.on('click', this.watch, this)
    reportAdOffered(ADS[this.currency].scene)
  }

  private watch(): void {
    DescriptionManager.Instance.hideAll()
    // The shop may be gone when the ad ends; the callback then does nothing, as the node it would
    // use no longer exists.
    watchAd(ADS[this.currency].scene, () => this.valid && this.pay())
  }

  private pay(): void {
    const { node, currency, amount } = this
    if (currency === 'coin') CharaDataManager.Instance.tryChangeMoney(0, amount)
    else CharaDataManager.Instance.tryChangeInfluence(0, amount)
    if (!this.isQuiet) burst(currency, FULL_BURST, node.parent, node)
    // Hiding the button is what limits it to one payment.
    node.active = false
  }
}

export function adButton(currency: Tender, isQuiet: boolean, options: NodeOptions & { width: number }): Node {
  const { name, textKey, tone } = ADS[currency]
  // The note starts empty and is filled in `onLoad`, where the amount is worked out.
  return button(name, phrase(textKey), {
    ...options,
    tone,
    icon: 'sign_play',
    note: '',
    with: [use(AdButton, { currency, isQuiet })],
  })
}
