import { Logger } from '@/core/logger'
import { resetChainBudget } from '@/effects'
import { GameManager } from '@/managers'

export interface LogicUpdater {
  logicUpdate(dt: number): void
}

/** Turns rendered frames into logic frames while a battle runs. It ignores the pause: each registrant minds that. */
export class FrameManager {
  /** In order of latest registration. */
  private readonly registered = new Set<LogicUpdater>()
  /** A pass walks this copy, so whoever joins or leaves during it changes only the next one. */
  private readonly pass: LogicUpdater[] = []
  private passIsStale = false

  get registeredCount(): number {
    return this.registered.size
  }

  registerLogicUpdate(updater: LogicUpdater): void {
    this.registered.delete(updater)
    this.registered.add(updater)
    this.passIsStale = true
  }

  unregisterLogicUpdate(updater: LogicUpdater): void {
    if (this.registered.delete(updater)) this.passIsStale = true
  }

  update(dt: number): void {
    if (!GameManager.Instance.isInBattle()) return
    resetChainBudget()
    if (this.passIsStale) this.refillPass()
    const pass = this.pass
    for (let i = 0; i < pass.length; i++) {
      try {
        pass[i].logicUpdate(dt)
      } catch (error) {
        Logger.caught(error)
      }
    }
  }

  private refillPass(): void {
    let count = 0
    for (const updater of this.registered) this.pass[count++] = updater
    this.pass.length = count
    this.passIsStale = false
  }
}
