import { showTip } from '@/app/text/tips'
import { DataManager, GameManager, UIManager } from '@/managers'
import type { TextKey } from '@/texts/keys'

/**
 * Takes the player out of a run, or out of the room, that cannot go on. The reason may come at any moment, also while
 * a battle loads or a screen changes, so the exit waits until no cover is up.
 */
export class WayOut {
  private goal: 'run setup' | 'lobby' | null = null
  private reason: TextKey | null = null
  /** The cover hides a tip almost at once, so the reason is given again when it has lifted. */
  private tipAfterCover: TextKey | null = null

  get isUnderWay(): boolean {
    return this.goal !== null
  }

  private get leadsToLobby(): boolean {
    return this.goal === 'lobby'
  }

  toRunSetup(reason: TextKey): void {
    this.goal ??= 'run setup'
    this.explain(reason)
  }

  toLobby(reason: TextKey): void {
    this.goal = 'lobby'
    this.explain(reason)
  }

  cancel(): void {
    this.goal = this.tipAfterCover = null
  }

  update(): void {
    if (UIManager.Instance.isUIOpened('UILoadingController')) return
    if (this.tipAfterCover) showTip(this.tipAfterCover)
    this.tipAfterCover = null
    if (!this.goal) return
    const game = GameManager.Instance
    const isThere = this.leadsToLobby ? UIManager.Instance.isUIOpened('UIOnlineController') : !game.isInBattle()
    if (isThere) this.arrive()
    else game.showBlackAnim(() => this.changeScreen())
  }

  private explain(reason: TextKey): void {
    this.reason = reason
    showTip(reason)
  }

  private changeScreen(): void {
    const game = GameManager.Instance
    const { leadsToLobby } = this
    this.tipAfterCover = this.reason
    this.arrive()
    if (game.isInBattle()) game.exitBattle(false, leadsToLobby)
    else if (leadsToLobby) game.enterOnline()
    else game.hideBlackAnim()
  }

  /** Only now, since leaving the room empties the builds of a battle that has been running until this moment. */
  private arrive(): void {
    if (this.leadsToLobby && DataManager.Instance.getOnlineRoomId() !== 0) DataManager.Instance.onlineLeaveRoom()
    this.goal = null
  }
}
