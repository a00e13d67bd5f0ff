import { BattleConstConfig } from '@/data/config/battle-const'
import { AdScene, AdStep, Const } from '@/data/vocab'
import { Component, type Node, type NodeOptions, use } from '@/engine'
import {
  AdManager,
  BattleProcessManager,
  CharaDataManager,
  DescriptionManager,
  GameManager,
  ReportManager,
} from '@/managers'
import { ButtonView, button, phrase, TONE } from '@/ui/kit'
import { burst, FULL_BURST } from './feedback'
import type { Goods } from './goods'

const ADS = {
  coin: { name: 'SomeMoneyBtn', textKey: 'game_some_money', scene: AdScene.SOME_MONEY, rate: 1, tone: TONE.orange },
  soul: {
    name: 'SomeSoulBtn',
    textKey: 'game_some_soul',
    scene: AdScene.SOME_SOUL,
    rate: BattleConstConfig.MobieSomeSoulRate,
    tone: TONE.teal,
  },
}

export function offersAds(): boolean {
  return GameManager.Instance.isMobie() && !Const.BANHAO_MODE && !BattleProcessManager.Instance.isMultiPlayer()
}

/** Pays coins or soul for a watched ad, once in a visit. */
class AdButton extends Component {
  currency: Goods['currency'] = 'coin'

  private get amount(): number {
    const laterDays = BattleProcessManager.Instance.getCurDayCount() - 1
    const coins = BattleConstConfig.MobieSomeMoneyBase + BattleConstConfig.ShopRefreshBaseMoneyIncreaseByDay * laterDays
    return Math.floor(coins * ADS[this.currency].rate)
  }

  override onLoad(): void {
    this.node.get(ButtonView).setNote(`+${this.amount}`)
    this.node.on('click', this.watch, this)
    this.report(AdStep.AD_SHOW)
  }

  private watch(): void {
    DescriptionManager.Instance.hideAll()
    this.report(AdStep.AD_CLICK)
    AdManager.Instance.playRewardedAd(ADS[this.currency].scene, (rewarded) => rewarded && this.valid && this.pay())
  }

  private pay(): void {
    const { node, currency, amount } = this
    if (currency === 'coin') CharaDataManager.Instance.tryChangeMoney(0, amount)
    else CharaDataManager.Instance.tryChangeInfluence(0, amount)
    this.report(AdStep.AD_REWARD)
    burst(currency, FULL_BURST, node.parent, node)
    node.active = false
  }

  private report(step: AdStep): void {
    ReportManager.Instance.reportAdStep(ADS[this.currency].scene, step)
  }
}

export function adButton(currency: Goods['currency'], options: NodeOptions & { width: number }): Node {
  const { name, textKey, tone } = ADS[currency]
  return button(name, phrase(textKey), {
    ...options,
    tone,
    icon: 'sign_play',
    note: '',
    with: [use(AdButton, { currency })],
  })
}
