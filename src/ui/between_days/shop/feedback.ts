import { actingPlayer } from '@/app/focus/press-button'
import type { Node } from '@/engine'
import { AudioManager, TweenManager } from '@/managers'
import { mayActFor, tipFor } from '@/ui/common/seating'
import type { Goods } from './goods'

export const FULL_BURST = 20

export function tipTooPoor(player: number, currency: Goods['currency']): void {
  tipFor(player, currency === 'coin' ? 'common_money_not_enough' : 'common_influence_not_enough')
}

/** Coins or souls burst out of a widget, in front of its screen. */
export function burst(currency: Goods['currency'], count: number, screen: Node | null, from: Node): void {
  if (currency === 'coin') TweenManager.Instance.playFlyCostMoneyAnim(count, screen, from.worldPosition)
  else TweenManager.Instance.playFlyCostSoulAnim(count, screen, from.worldPosition)
  AudioManager.Instance.playSound(currency === 'coin' ? 'ui_cost_money' : 'ui_cost_soul')
}

/** Lets a button act only for the player whose side it is on. */
export function onOwnClick(button: Node, owner: number, act: () => void): void {
  button.on('click', () => mayActFor(actingPlayer(button), owner) && act())
}
