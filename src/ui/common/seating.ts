// Who sits in front of a screen, and who may act on whose side of it.
import { actingPlayer, ownPlayer, playsByTouch } from '@/app/focus/press-button'
import { CustomCommonParam } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleProcessManager, GameManager, LanguageManager, NetworkManager } from '@/managers'
import type { TextKey } from '@/texts/keys'

/** A run's first days tell how the screens are worked. */
const DAYS_OF_INSTRUCTION = 2

/** Two people at this machine, or one with the computer partner. */
export function sharesScreen(): boolean {
  return BattleProcessManager.Instance.isMultiPlayer() && !NetworkManager.Instance.isOnline()
}

/** Two people, at this machine or online. A computer partner has no say. */
export function needsBothPlayers(): boolean {
  return GameManager.Instance.isMultiController() || NetworkManager.Instance.isOnline()
}

/** Those whose side this machine shows: online only the own player. */
export function playersHere(): readonly number[] {
  return sharesScreen() ? [0, 1] : [ownPlayer()]
}

export const isHere = (player: number): boolean => playersHere().includes(player)

/** A toast, unless it is meant for the player at the other machine. */
export function tipFor(player: number, key: TextKey, prefix = ''): void {
  if (isHere(player)) GameManager.Instance.showTipLabel(prefix + LanguageManager.Instance.getText(key))
}

/** A human may act for the computer partner, but not for another human, and is told so. */
export function mayActFor(presser: number, owner: number): boolean {
  if (!needsBothPlayers() || presser === owner) return true
  tipFor(presser, 'game_cannot_ctr_other')
  return false
}

/** Lets a button act only for the player whose side it is on. */
export function onOwnClick(button: Node, owner: number, act: () => void): void {
  button.on('click', () => mayActFor(actingPlayer(button), owner) && act())
}

/** Whether a click decides. A finger's first tap is for the tooltip, and only a double tap does. */
export function isDeliberate(button: Node): boolean {
  // Keys and pads name their player, and their focus has shown the tooltip.
  const isByFocus = button.values[CustomCommonParam.CHARA_INDEX] !== undefined
  return isByFocus || !playsByTouch() || GameManager.Instance.isDoubleClick(button)
}

export const isRunYoung = (): boolean => BattleProcessManager.Instance.getCurBattleCount() < DAYS_OF_INSTRUCTION

export const needsTapTip = (): boolean => GameManager.Instance.isMobie() && isRunYoung()
