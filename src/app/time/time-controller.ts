import { Component } from '@/engine'
import { FrameManager, GameManager } from '@/managers'
import { type TimerCallback, type TimerId, TimerList } from './timer-list'

/** Keeps the three timer lists, which share one id counter, and the game's clock. All run on scaled time. */
export class TimeController extends Component {
  /** Runs in menus, battles and pauses. */
  readonly render = new TimerList('计时器回调报错')
  /** Runs in a battle, paused or not. */
  readonly logic = new TimerList('逻辑计时器回调报错')
  /** Runs in a battle and stands still in a pause. */
  readonly battle = new TimerList('逻辑计时器回调报错')
  /** Seconds; starts at 0 until the room server sets it to its own time. */
  timeStamp = 0
  private lastId = 0

  override onEnable(): void {
    FrameManager.Instance.registerLogicUpdate(this)
  }

  override onDisable(): void {
    FrameManager.Instance.unregisterLogicUpdate(this)
  }

  override update(dt: number): void {
    this.render.tick(dt)
    this.timeStamp += dt
  }

  logicUpdate(dt: number): void {
    this.logic.tick(dt)
    if (!GameManager.Instance.isBattlePause()) this.battle.tick(dt)
  }

  register(list: 'render' | 'logic' | 'battle', delay: number, callback: TimerCallback | null | undefined): TimerId {
    if (!callback) return null
    this[list].add(++this.lastId, delay, callback)
    return this.lastId
  }

  clearLogic(): void {
    this.logic.clear()
    this.clearBattle()
  }

  clearBattle(): void {
    this.battle.clear()
  }
}
