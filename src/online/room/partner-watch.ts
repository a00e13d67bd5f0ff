import { GameManager, UIManager } from '@/managers'
import { OnlineBattleStatusType as Status } from '../vocab'

/** A partner reports its status every second. One whose page is frozen may keep its socket all the same. */
const SILENCE_SECONDS = 28
/** From then on the player is told what the standing fight waits for. */
const NOTICEABLE_SECONDS = 3
/** Longer than the two ever are apart when they take a step together. */
const APART_SECONDS = 6

/**
 * - "silent": nothing comes from the partner any more.
 * - "gave up": the partner is back at the run setup, and its word of that was lost.
 * - "lost": the partner saw both players down just as this one got up, and waits at the result.
 */
export type Parting = 'silent' | 'gave up' | 'lost'

/** In a run every step waits for the partner, so it must be noticed when the two have parted without a word. */
export class PartnerWatch {
  /** The last that was heard. */
  status = Status.IN_MAIN
  /** Until then the partner is still loading the battle. */
  private wasInRun = false
  private silentFor = 0
  private apartFor = 0

  get isSilent(): boolean {
    return this.silentFor >= NOTICEABLE_SECONDS
  }

  hear(status: Status): void {
    this.status = status
    this.wasInRun ||= status !== Status.IN_MAIN
    this.silentFor = 0
  }

  /** Returns a parting once, when it is certain. */
  update(dt: number): Parting | null {
    if (!GameManager.Instance.isInBattle()) return this.startOver(null)
    const suspected = this.suspect()
    this.silentFor += dt
    this.apartFor = suspected ? this.apartFor + dt : 0
    if (this.silentFor >= SILENCE_SECONDS) return this.startOver('silent')
    return this.apartFor >= APART_SECONDS ? this.startOver(suspected) : null
  }

  private suspect(): Parting | null {
    if (this.status === Status.IN_MAIN) return this.wasInRun ? 'gave up' : null
    return this.status === Status.IN_DEAD && !UIManager.Instance.isUIOpened('UIBattleDeadController') ? 'lost' : null
  }

  private startOver(parting: Parting | null): Parting | null {
    this.wasInRun = false
    this.silentFor = this.apartFor = 0
    return parting
  }
}
