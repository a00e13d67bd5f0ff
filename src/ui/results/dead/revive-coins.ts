// In the phone stores' packages a new try costs a revive coin, which an ad can earn.
import { showTip } from '@/app/text/tips'
import { AdScene } from '@/data/vocab'
import { isValid, type Node } from '@/engine'
import { AudioManager, DataManager, TweenManager } from '@/managers'
import { text } from '@/texts/text'
import { offersAds, reportAdOffered, usesReviveCoins, watchAd } from '@/ui/common/ads'
import { Counter, Price, setText } from '@/ui/kit'

const REVIVE_COST = 1
const SCENE = AdScene.FREE_REVIVE_COIN_IN_BATTLE_DEAD

/**
 * Where no coins are in use, a new try is free and this is true.
 */
export const canAffordRevival = () => !usesReviveCoins() || DataManager.Instance.getReviveCoin() >= REVIVE_COST

/**
 * Does not look at the balance itself; `canAffordRevival` tells beforehand whether it suffices.
 */
export function payForRevival(): void {
  if (usesReviveCoins()) DataManager.Instance.useReviveCoin(REVIVE_COST)
}

/** `buttons` is the summary page's node of that name. */
export function showReviveCoins(buttons: Node, isDeath: boolean): void {
  const [coins, price] = [buttons.at('Coins'), buttons.at('RetryBtn/Top/Content/Price')]
  // Price and coins show together, after a death in a package that uses coins.
  coins.active = price.active = isDeath && usesReviveCoins()
  if (!coins.active) return
  price.get(Price).show(REVIVE_COST, { affordable: canAffordRevival() })
  coins.get(Counter, 'Purse').set(DataManager.Instance.getReviveCoin())
  setText(coins.at('Tip'), text('revive_coin_result', '+1').replaceAll('\n', ' '))
  // The ad is offered when the coin is missing and takes the purse's place. Once one has been
  // earned, 1 >= 1 holds and the purse returns.
  const offersAd = !canAffordRevival() && offersAds()
  coins.at('AdBtn').active = offersAd
  coins.at('Purse').active = !offersAd
  if (offersAd) reportAdOffered(SCENE)
}

export function watchAdForCoin(buttons: Node): void {
  watchAd(SCENE, () => {
    // The coin is credited before the check below, so it is kept even if the screen was closed
    // during the ad.
    DataManager.Instance.addReviveCoin(1)
    showTip('revive_coin_get')
    if (!isValid(buttons)) return
    showReviveCoins(buttons, true)
    TweenManager.Instance.playFlyCostReviveCoinAnim(1, buttons, buttons.at('RetryBtn').worldPosition)
    AudioManager.Instance.playSound('ui_cost_money')
  })
}
