import { isMirrored } from '@/chara/data/ownership'
import { GuideStage } from '@/data/vocab'
import { BattleProcessManager, DataManager, LanguageManager } from '@/managers'
import type { GameManager } from './game-manager'

const SHAKE_SECONDS = 0.4

export function toggleAutoAttack(game: GameManager, player: number): void {
  if (!game.isInBattle()) return
  const notTaughtYet = DataManager.Instance.getGuideStage() < GuideStage.TALK_5_DONE
  if (notTaughtYet && BattleProcessManager.Instance.isAttackGuiding()) return
  const on = !game.autoAttack[player]
  game.autoAttack[player] = on
  if (isMirrored(player)) return
  const who = game.multiController ? `P${player + 1} ` : ''
  game.showTipLabel(who + LanguageManager.Instance.getText(on ? 'battle_auto_attack_on' : 'battle_auto_attack_off'))
}

/** A new request extends a running shake. */
export function shakeCamera(game: GameManager, player: number, vibrate: boolean): void {
  const root = game.root
  if (!root || !game.cameraShakeOn || isMirrored(player)) return
  game.unregisterTimer(game.cameraShakeTimer)
  root.cameras.setShaking(true)
  game.cameraShakeTimer = game.registerTimer(() => root.cameras.setShaking(false), SHAKE_SECONDS)
  if (vibrate) root.wantsVibration = true
}

/** A cursor may show for each person at this machine; that also decides whom the devices steer. */
export function assignCursors(game: GameManager, isMulti: boolean, isCpu: boolean, isOnline: boolean): void {
  const twoPeople = isMulti && !isCpu
  const isGuest = twoPeople && isOnline && !DataManager.Instance.isOnlineHost()
  game.multiController = twoPeople && !isOnline
  game.input?.setMouseCanShow(0, !isGuest)
  game.input?.setMouseCanShow(1, isGuest || game.multiController)
}
