/*
 * Holds the per-player switches for attack and aim, and turns requests for shaking and cursors
 * into calls on the camera root and the input. Arrays are indexed by player, 0 or 1. Online, the
 * player who isn't at this machine gets no toast and no shake here.
 */
import { ownPlayer } from '@/app/focus/press-button'
import type { TimerId } from '@/app/time/timer-list'
import { GuideStage } from '@/data/vocab'
import { BattleProcessManager, DataManager, GameManager, LanguageManager, NetworkManager } from '@/managers'

const SHAKE_SECONDS = 0.4

const isPeer = (player: number) => NetworkManager.Instance.isOnline() && player !== ownPlayer()

/** What each player has switched on or off, and whom the devices at this machine steer. */
export class PlayerSwitches {
  readonly autoAttack = [true, true]
  readonly autoAim: boolean[] = []
  multiController = false
  private cameraShakeTimer: TimerId = null

  toggleAutoAttack(player: number): void {
    const game = GameManager.Instance
    if (!game.isInBattle()) return
    const notTaughtYet = DataManager.Instance.getGuideStage() < GuideStage.TALK_5_DONE
    if (notTaughtYet && BattleProcessManager.Instance.isAttackGuiding()) return
    const on = !this.autoAttack[player]
    this.autoAttack[player] = on
    // The switch is already stored for a peer as well; just the toast is left out.
    if (isPeer(player)) return
    const who = this.multiController
      ? `${LanguageManager.Instance.getText(player === 0 ? 'common_p1' : 'common_p2')} `
      : ''
    game.showTipLabel(who + LanguageManager.Instance.getText(on ? 'battle_auto_attack_on' : 'battle_auto_attack_off'))
  }

  /** A new request extends a running shake. */
  shakeCamera(player: number, vibrate: boolean): void {
    const game = GameManager.Instance
    const { root } = game
    if (!root || !DataManager.Instance.isCameraShakeOn() || isPeer(player)) return
    // Without this, requests at 0 and 0.3 s would stop at 0.4 s by the first timer; now the shake
    // lasts until 0.7 s.
    game.unregisterTimer(this.cameraShakeTimer)
    root.cameras.setShaking(true)
    this.cameraShakeTimer = game.registerTimer(() => root.cameras.setShaking(false), SHAKE_SECONDS)
    if (vibrate) root.setNeedVibrate()
  }

  /** A cursor may show for each person at this machine; that also decides whom the devices steer. */
  assignCursors(isMulti: boolean, isCpu: boolean, isOnline: boolean): void {
    // Two people at one machine get both cursors, an online host cursor 0, a guest cursor 1. Alone
    // or with a computer partner it is cursor 0.
    const { input } = GameManager.Instance
    const twoPeople = isMulti && !isCpu
    const isGuest = twoPeople && isOnline && !DataManager.Instance.isOnlineHost()
    this.multiController = twoPeople && !isOnline
    input?.setMouseCanShow(0, !isGuest)
    input?.setMouseCanShow(1, isGuest || this.multiController)
  }
}
