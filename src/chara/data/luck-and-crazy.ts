// Luck and the crazy state; their clocks run in the character.
import { PropertyType as P } from '@/data/vocab'
import { world } from '@/effects'
import { NetworkManager } from '@/managers'
import { changeMoney } from './economy'
import { isMirrored, isOwnOnline } from './ownership'
import type { PlayerState } from './player-state'

const LUCKY_COINS_COOLDOWN = 3

/**
 * Pays nothing while the character's cooldown still runs or when no character is on the field. The
 * cooldown restarts only after a payment.
 */
export function rewardLuck(p: PlayerState): void {
  const chara = world().getCharaController(p.index)
  if (!p.has(P.GAIN_MONEY_IMMEDIATELY_BY_LUCK_TRIGGER) || !chara || chara.getLuckyTriggerMoneyCd() > 0) return
  changeMoney(p, p.value(P.GAIN_MONEY_IMMEDIATELY_BY_LUCK_TRIGGER))
  chara.setLuckyTriggerMoneyCd(LUCKY_COINS_COOLDOWN)
}

/**
 * A mirrored player is left alone, because the peer decides its state and reports it; for the own
 * player this side sends that report.
 */
export function goCrazy(player: number): void {
  const chara = world().getCharaController(player)
  if (!chara || isMirrored(player)) return
  chara.triggerCrazy()
  if (isOwnOnline(player)) NetworkManager.Instance.sendBattleCharaCrazy()
}

/**
 * Accepts the state for a mirrored player alone and sends nothing back, so the message can't
 * bounce between the two sides.
 */
export function adoptPeerCrazy(player: number): void {
  if (isMirrored(player)) world().getCharaController(player)?.triggerCrazy()
}
