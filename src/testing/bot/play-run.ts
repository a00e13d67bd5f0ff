import { engine } from '@/engine'
import { BattleObjectManager, GameManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { type BattleOptions, enterBattle, startBattle } from '../battle'
import { bootGame } from '../boot'
import { type Census, census, leftovers, settle } from '../census'
import { BeginnerBot } from './beginner-bot'
import type { Bot } from './bot'
import { SeparateSteering } from './companions'
import { rounded } from './day-watch'
import { describePlace, type EndLine, type RunObserver, RunWatch } from './run-watch'
import { SkilledBot } from './skilled-bot'

const BOTS = { beginner: BeginnerBot, skilled: SkilledBot }

export interface RunOptions extends Omit<BattleOptions, 'autoPlay'> {
  seed: number
  bot?: keyof typeof BOTS
  /** The run is left at the route map after this day. Without it the run is played to its end. */
  days?: number
}

class Run {
  readonly watch: RunWatch
  private readonly bot: Bot

  constructor(
    private readonly runner: Runner,
    private readonly options: RunOptions,
    observer: RunObserver,
  ) {
    this.watch = new RunWatch(runner, observer)
    this.bot = new BOTS[options.bot ?? 'beginner'](runner, options.seed, options.days ?? Infinity)
  }

  async play(): Promise<void> {
    const before = await this.countAfterVisit()
    this.watch.begin()
    await enterBattle(this.runner, { ...this.options, autoPlay: true })
    BattleObjectManager.Instance.steering = new SeparateSteering()
    while (GameManager.Instance.isInBattle()) await this.playFrame()
    this.watch.end()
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
    this.watch.checkErrors()
    return census(this.runner)
  }

  private async playFrame(): Promise<void> {
    const { clock } = engine.platform
    const start = clock.precise()
    await this.runner.step()
    this.watch.noteFrame(clock.precise() - start)
    this.bot.act()
  }
}

/**
 * Starts the game with a new profile and lets the bot play one run, back to the menu. The run has failed when anything
 * logged an error, when it hung, or when the menu counts more nodes, timers or listeners than before.
 */
export async function playRun(options: RunOptions, observer: RunObserver = {}): Promise<EndLine> {
  const runner = await bootGame({ seed: options.seed })
  engine.isWatched = false
  const start = runner.platform.clock.precise()
  observer.onStart?.(runner)
  const run = new Run(runner, options, observer)
  const failure = await run.play().then(
    () => '',
    (error: unknown) => `${error instanceof Error ? error.message : String(error)} (at ${describePlace()})`,
  )
  return {
    ...run.watch.endLine(failure),
    realSeconds: rounded((runner.platform.clock.precise() - start) / 1000, 2),
  }
}
