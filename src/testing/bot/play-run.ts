import { CheckWinPhase } from '@/battle/process/check-win-phase'
import { EventKey, SkillType } from '@/data/vocab'
import { engine } from '@/engine'
import { BattleConfigDataManager, BattleProcessManager, EventManager, GameManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { type BattleOptions, enterBattle, startBattle } from '../battle'
import { bootGame } from '../boot'
import { type Census, census, leftovers, settle } from '../census'
import { Bot, screenOf } from './bot'
import { type DayLine, DayWatch, rounded } from './day-watch'

const FRAMES_PER_SECOND = 60
/** Game time in which a run that does not hang moves its day's clock or its screens. */
const HANG_SECONDS = 60

export interface RunOptions extends Omit<BattleOptions, 'autoPlay'> {
  seed: number
  /** The run is left at the route map after this day. Without it the run is played to its end. */
  days?: number
}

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
  onDay?(line: DayLine): void
  /** Once a game second, so that a frame that never returns can be placed from outside. */
  onProgress?(place: string): void
}

function describePlace(): string {
  const run = BattleProcessManager.Instance
  const miniGame = run.isInMiniGame() ? `, mini-game ${run.getCurMiniGameDayId()}` : ''
  const clock = `${run.getGameProcessTime().toFixed(1)} of ${run.getProcessEndTime()} s`
  const screens = UIManager.Instance.getOpenedNames().join(', ')
  return `day ${run.getCurDayCount()}${miniGame}, ${clock}, phase ${CheckWinPhase[run.getCheckWinPhase()]}, open: ${screens}`
}

/** The game would quietly put its first character or weapon in the place of one that it cannot play. */
function checkKnown({ role, weapon }: RunOptions): void {
  const config = BattleConfigDataManager.Instance
  if (role !== undefined && !config.getRoleData(role)) throw new Error(`There is no character ${role}`)
  if (weapon === undefined) return
  const record = config.getSkillData(weapon)
  if (record?.getSkillType() !== SkillType.Main || record.isHeldBack())
    throw new Error(`Weapon ${weapon} cannot be played`)
}

class Run {
  result: EndLine['result'] = 'survived'
  day = 0
  miniGame = 0
  private readonly bot: Bot
  private watch: DayWatch | null = null
  private place = ''
  private stalledSeconds = 0

  constructor(
    private readonly runner: Runner,
    private readonly options: RunOptions,
    private readonly observer: RunObserver,
  ) {
    this.bot = new Bot(runner, options.seed, options.days ?? Infinity)
  }

  async play(): Promise<void> {
    checkKnown(this.options)
    const before = await this.countAfterVisit()
    const events = EventManager.Instance
    events.on(EventKey.ENTER_NEXT_DAY, this.beginDay, this)
    events.on(EventKey.CHARA_HURT, this.noteHit, this)
    await enterBattle(this.runner, { ...this.options, autoPlay: true })
    for (let frame = 1; GameManager.Instance.isInBattle(); frame++) {
      await this.playFrame()
      if (frame % FRAMES_PER_SECOND === 0) this.checkProgress()
    }
    events.off(EventKey.ENTER_NEXT_DAY, this.beginDay, this)
    events.off(EventKey.CHARA_HURT, this.noteHit, this)
    const grown = leftovers(before, await this.count())
    if (grown.length > 0) throw new Error(`The run left something behind: ${grown.join('; ')}`)
  }

  /** A first fight and its menu make things that are meant to stay, such as the hints on two players' cursors. */
  private async countAfterVisit(): Promise<Census> {
    await startBattle(this.runner, this.options)
    await this.runner.run(1)
    GameManager.Instance.setBattlePauseUIShow(true)
    await this.runner.run(1)
    GameManager.Instance.exitBattle()
    return this.count()
  }

  private async count(): Promise<Census> {
    await settle(this.runner)
    this.checkErrors()
    return census(this.runner)
  }

  private async playFrame(): Promise<void> {
    const { clock } = engine.platform
    const start = clock.precise()
    await this.runner.step()
    this.watch?.noteFrame(clock.precise() - start)
    this.noteEndings()
    this.bot.act()
    this.checkErrors()
  }

  private beginDay(): void {
    const run = BattleProcessManager.Instance
    this.day = run.getCurDayCount()
    this.miniGame = run.getCurMiniGameDayId()
    this.watch = run.isInMiniGame() ? null : new DayWatch()
  }

  private noteHit(player: number): void {
    this.watch?.noteHit(player)
  }

  private noteEndings(): void {
    const outcome = screenOf('UIBattleDeadController')?.outcome
    if (outcome) this.result = outcome.isWin ? 'won' : 'died'
    const isPaid = screenOf('UIBattleDayEndController')?.offeredOps.length
    if (!this.watch || !(outcome || isPaid)) return
    this.observer.onDay?.(this.watch.line())
    this.watch = null
  }

  private checkErrors(): void {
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

/**
 * Starts the game with a new profile and lets the bot play one run, back to the menu. The run has failed when anything
 * logged an error, when it hung, or when the menu counts more nodes, timers or listeners than before.
 */
export async function playRun(options: RunOptions, observer: RunObserver = {}): Promise<EndLine> {
  const runner = await bootGame({ seed: options.seed })
  const start = runner.platform.clock.precise()
  const run = new Run(runner, options, observer)
  const failure = await run.play().then(
    () => '',
    (error: unknown) => `${error instanceof Error ? error.message : String(error)} (at ${describePlace()})`,
  )
  return {
    result: failure ? 'failed' : run.result,
    day: run.day,
    ...(run.miniGame > 0 && { miniGame: run.miniGame }),
    ...(failure && { failure }),
    realSeconds: rounded((runner.platform.clock.precise() - start) / 1000, 2),
  }
}
