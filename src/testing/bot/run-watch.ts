import { CheckWinPhase } from '@/battle/process/check-win-phase'
import { EventKey } from '@/data/vocab'
import { BattleProcessManager, EventManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { screenOf } from './bot'
import { type DayLine, DayWatch, FRAMES_PER_SECOND } from './day-watch'

/** Game time in which a run that does not hang moves its day's clock or its screens. */
const HANG_SECONDS = 60

export interface EndLine {
  result: 'survived' | 'won' | 'died' | 'failed'
  day: number
  /** The mini-game after that day in which the run ended. */
  miniGame?: number
  /** What failed, and where the run stood. */
  failure?: string
  /** By the wall clock. */
  realSeconds: number
}

export interface RunObserver {
  /** The game has started; the run has not. */
  onStart?(runner: Runner): void
  onDay?(line: DayLine): void
  /** Once a game second, so that a frame that never returns can be placed from outside. */
  onProgress?(place: string): void
}

export function describePlace(): string {
  const run = BattleProcessManager.Instance
  const miniGame = run.isInMiniGame() ? `, mini-game ${run.getCurMiniGameDayId()}` : ''
  const clock = `${run.getGameProcessTime().toFixed(1)} of ${run.getProcessEndTime()} s`
  const screens = UIManager.Instance.getOpenedNames().join(', ')
  return `day ${run.getCurDayCount()}${miniGame}, ${clock}, phase ${CheckWinPhase[run.getCheckWinPhase()]}, open: ${screens}`
}

/** Keeps the books of a run, and throws when the game logs an error or hangs. */
export class RunWatch {
  private result: EndLine['result'] = 'survived'
  private day = 0
  private miniGame = 0
  private dayWatch: DayWatch | null = null
  private frames = 0
  private place = ''
  private stalledSeconds = 0

  constructor(
    private readonly runner: Runner,
    private readonly observer: RunObserver,
  ) {}

  begin(): void {
    EventManager.Instance.on(EventKey.ENTER_NEXT_DAY, this.beginDay, this)
    EventManager.Instance.on(EventKey.CHARA_HURT, this.noteHit, this)
  }

  end(): void {
    EventManager.Instance.offOwner(this)
  }

  noteFrame(milliseconds: number): void {
    this.dayWatch?.noteFrame(milliseconds)
    this.noteEndings()
    this.checkErrors()
    if (++this.frames % FRAMES_PER_SECOND === 0) this.checkProgress()
  }

  endLine(failure: string): Omit<EndLine, 'realSeconds'> {
    return {
      result: failure ? 'failed' : this.result,
      day: this.day,
      ...(this.miniGame > 0 && { miniGame: this.miniGame }),
      ...(failure && { failure }),
    }
  }

  private beginDay(): void {
    const run = BattleProcessManager.Instance
    this.day = run.getCurDayCount()
    this.miniGame = run.getCurMiniGameDayId()
    this.dayWatch = run.isInMiniGame() ? null : new DayWatch()
  }

  private noteHit(player: number): void {
    this.dayWatch?.noteHit(player)
  }

  private noteEndings(): void {
    const outcome = screenOf('UIBattleDeadController')?.outcome
    if (outcome) this.result = outcome.isWin ? 'won' : 'died'
    const isPaid = screenOf('UIBattleDayEndController')?.offeredOps.length
    if (!this.dayWatch || !(outcome || isPaid)) return
    this.observer.onDay?.(this.dayWatch.line())
    this.dayWatch = null
  }

  checkErrors(): void {
    const { errors } = this.runner.platform
    if (errors.length > 0) throw new Error(errors[0])
  }

  private checkProgress(): void {
    const place = describePlace()
    this.stalledSeconds = place === this.place ? this.stalledSeconds + 1 : 0
    this.place = place
    if (this.stalledSeconds >= HANG_SECONDS) throw new Error(`Nothing has moved for ${HANG_SECONDS} s`)
    this.observer.onProgress?.(place)
  }
}
