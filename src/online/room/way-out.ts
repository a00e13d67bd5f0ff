import { DataManager, GameManager, UIManager } from '@/managers'

/**
 * Takes the player out of a run, or out of the room, that cannot go on. The reason may come at any moment, also while
 * a battle loads or a screen changes, so the exit waits until no cover is up.
 */
export class WayOut {
  private goal: 'run setup' | 'lobby' | null = null

  get isUnderWay(): boolean {
    return this.goal !== null
  }

  private get leadsToLobby(): boolean {
    return this.goal === 'lobby'
  }

  toRunSetup(): void {
    this.goal ??= 'run setup'
  }

  toLobby(): void {
    this.goal = 'lobby'
  }

  cancel(): void {
    this.goal = null
  }

  update(): void {
    if (!this.goal || UIManager.Instance.isUIOpened('UILoadingController')) return
    const game = GameManager.Instance
    const isThere = this.leadsToLobby ? UIManager.Instance.isUIOpened('UIOnlineController') : !game.isInBattle()
    if (isThere) this.arrive()
    else game.showBlackAnim(() => this.changeScreen())
  }

  private changeScreen(): void {
    const game = GameManager.Instance
    const { leadsToLobby } = this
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
