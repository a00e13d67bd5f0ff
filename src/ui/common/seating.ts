// Who sits in front of a screen, and who may act on whose side of it.
import { ownPlayer } from '@/app/focus/press-button'
import { BattleProcessManager, GameManager, LanguageManager, NetworkManager } from '@/managers'
import { needsBothPlayers } from './agreement'

/** Two people at this machine, or one with the computer partner. */
export function sharesScreen(): boolean {
  return BattleProcessManager.Instance.isMultiPlayer() && !NetworkManager.Instance.isOnline()
}

export const playerPrefix = (player: number): string => `P${player + 1} `

/** A toast, unless it is meant for the player at the other machine. */
export function tipFor(player: number, key: string, prefix = ''): void {
  if (NetworkManager.Instance.isOnline() && player !== ownPlayer()) return
  GameManager.Instance.showTipLabel(prefix + LanguageManager.Instance.getText(key))
}

/** A human may act for the computer partner, but not for another human, and is told so. */
export function mayActFor(presser: number, owner: number): boolean {
  if (!needsBothPlayers() || presser === owner) return true
  tipFor(presser, 'game_cannot_ctr_other')
  return false
}
