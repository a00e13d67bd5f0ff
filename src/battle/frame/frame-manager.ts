import { Logger } from '@/core/logger'
import { resetChainBudget } from '@/effects'
import { engine } from '@/engine'
import { GameManager } from '@/managers'

interface LogicUpdater {
  logicUpdate(dt: number): void
}

/**
 * Turns rendered frames into logic frames while a battle runs. It goes on in a pause, so each updater must check for
 * one. An updater that joins or leaves during a pass changes only the next pass.
 */
export class FrameManager {
  /** Each updater's index in `turns`, in order of latest registration. */
  private readonly places = new Map<LogicUpdater, number>()
  /** Null where an updater rests or has left. */
  private readonly turns: (LogicUpdater | null)[] = []
  /** The places given up since the last pass began. */
  private readonly vacated: number[] = []
  /**
   * What this frame adds to the search for hits and to the waits between them, in seconds. Both are rounded to whole
   * frames of the target rate, and every fifth frame of a 75 Hz display adds nothing. Otherwise a weapon would hit a
   * fifth more often there.
   */
  hitTime = 0
  private owedHitFrames = 0

  get registeredCount(): number {
    return this.places.size
  }

  registerLogicUpdate(updater: LogicUpdater): void {
    this.unregisterLogicUpdate(updater)
    this.places.set(updater, this.turns.push(updater) - 1)
  }

  unregisterLogicUpdate(updater: LogicUpdater): void {
    const place = this.places.get(updater)
    if (place === undefined) return
    this.places.delete(updater)
    this.vacated.push(place)
  }

  /** One that rests keeps its place in the order but is not called. This holds at once, also during a pass. */
  setResting(updater: LogicUpdater, rests: boolean): void {
    const place = this.places.get(updater)
    if (place !== undefined) this.turns[place] = rests ? null : updater
  }

  update(dt: number): void {
    this.clearVacated()
    if (!GameManager.Instance.isInBattle()) return
    resetChainBudget()
    this.measureHitTime(dt)
    const { turns } = this
    const present = turns.length
    for (let i = 0; i < present; i++) {
      try {
        turns[i]?.logicUpdate(dt)
      } catch (error) {
        Logger.caught(error)
      }
    }
  }

  private measureHitTime(dt: number): void {
    const { targetFrameRate, timeScale } = engine
    this.owedHitFrames += (dt / timeScale) * targetFrameRate
    // One, until a whole frame is missing or left over. With rounding, uneven frames could bring 0 and 2 by turns.
    const frames = 1 + Math.trunc(this.owedHitFrames - 1)
    this.owedHitFrames -= frames
    this.hitTime = (frames / targetFrameRate) * timeScale
  }

  private clearVacated(): void {
    const { places, turns, vacated } = this
    for (let i = 0; i < vacated.length; i++) turns[vacated[i]] = null
    vacated.length = 0
    if (turns.length <= places.size * 1.5) return
    let kept = 0
    for (const [updater, place] of places) {
      turns[kept] = turns[place]
      places.set(updater, kept++)
    }
    turns.length = kept
  }
}
