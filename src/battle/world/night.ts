import { DARK_MINI_GAMES } from '@/battle/process/mini-games'
import { countDown } from '@/core/count-down'
import { EventKey } from '@/data/vocab'
import { AudioManager, BattleProcessManager, EventManager } from '@/managers'

/** A night that falls for some seconds in the middle of a day. */
export class TimedNight {
  /** Until being hurt can bring the next one. */
  hurtCooldown = 0
  private secondsLeft = 0

  start(seconds: number): void {
    const isRunning = this.secondsLeft > 0
    this.secondsLeft = Math.max(this.secondsLeft, seconds)
    if (isRunning || seconds <= 0) return
    AudioManager.Instance.playSound('magic_cast_finger')
    EventManager.Instance.emit(EventKey.SET_BATTTLE_NIGHT, true)
  }

  update(dt: number): void {
    if (this.hurtCooldown > 0) this.hurtCooldown = countDown(this.hurtCooldown, dt)
    if (this.secondsLeft <= 0) return
    this.secondsLeft = countDown(this.secondsLeft, dt)
    if (this.secondsLeft > 0 || DARK_MINI_GAMES.includes(BattleProcessManager.Instance.getCurMiniGameDayId())) return
    EventManager.Instance.emit(EventKey.SET_BATTTLE_NIGHT, false)
  }
}
