// How paying looks and sounds, in the shops and in the ability choice.
import type { Node } from '@/engine'
import { AudioManager, TweenManager } from '@/managers'
import { tipFor } from '@/ui/common/seating'
import { refuse } from '@/ui/kit'

export type Tender = 'coin' | 'soul'

export const FULL_BURST = 20

export function refuseTooPoor(widget: Node, player: number, tender: Tender): void {
  refuse(widget)
  tipFor(player, tender === 'coin' ? 'common_money_not_enough' : 'common_influence_not_enough')
}

/** Coins or souls burst out of a widget, in front of its screen. */
export function burst(tender: Tender, count: number, screen: Node | null, from: Node): void {
  if (tender === 'coin') TweenManager.Instance.playFlyCostMoneyAnim(count, screen, from.worldPosition)
  else TweenManager.Instance.playFlyCostSoulAnim(count, screen, from.worldPosition)
  AudioManager.Instance.playSound(tender === 'coin' ? 'ui_cost_money' : 'ui_cost_soul')
}
