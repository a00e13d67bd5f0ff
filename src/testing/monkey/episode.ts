import { namesOf } from '@/app/screens/ui-form'
import { DEVELOPER_SCREENS, SCREENS } from '@/screens'
import type { Game } from '../online/pair'
import { type Line, SimulatedInternet } from '../online/simulated-internet'
import { Dice } from './dice'
import { STARTS, type StartName } from './starts'
import type { Tab } from './tab'

const FPS = 60
const BREAK_CHANCE = 1 / (30 * FPS)
const LONGEST_BREAK_SECONDS = 15
const WAY_THERE_SECONDS = 900
/** Longer than a day's end, a shop and the wait for a lost partner together. */
const WAY_HOME_SECONDS = 180

export const START_NAMES = Object.keys(STARTS) as StartName[]
/** All that players can meet. The treasure screen is a row without a controller. */
export const PLAYERS_SCREENS = namesOf(SCREENS).filter(
  (name) => !(name in DEVELOPER_SCREENS) && name !== 'UIBattleTreasureController',
)

interface EpisodeOptions {
  seed: number
  /** Otherwise the seeds take the starts in turn. */
  start?: StartName
  /** Of random input. */
  seconds: number
  /** For a test that plants a dead end. */
  beforeWayHome?: () => void
}

interface EpisodeLine {
  seed: number
  start: StartName
  /** Of random input, up to a failure. */
  seconds: number
  /** How long each screen was open meanwhile, on either machine. */
  screenSeconds: Record<string, number>
  failure?: string
}

class Episode {
  monkeyFrames = 0
  readonly tabs: Tab[]
  private readonly dice: Dice
  private readonly internet: SimulatedInternet
  private readonly lines: Line[]

  constructor(
    games: readonly Game[],
    private readonly options: EpisodeOptions & { start: StartName },
  ) {
    const { seed, start } = options
    const dice = (this.dice = new Dice(seed))
    const note = { roomId: 0 }
    this.internet = new SimulatedInternet({ seed, lag: dice.between(20, 300), direct: dice.chance(0.5) })
    const players = games.slice(0, STARTS[start].isOnline ? 2 : 1)
    this.lines = players.map(() => this.internet.addLine())
    this.tabs = players.map(
      ({ Tab }, i) => new Tab({ seed: 2 * seed + i, start, network: this.lines[i], isHost: i === 0, note }),
    )
  }

  async play(): Promise<void> {
    const { tabs, options } = this
    for (const tab of tabs) await tab.open()
    for (const tab of tabs) tab.prepare()
    await this.finishWithin(WAY_THERE_SECONDS, 'The start was not reached')
    for (const tab of tabs) tab.letMonkeyIn()
    while (this.monkeyFrames < options.seconds * FPS) {
      if (this.dice.chance(BREAK_CHANCE)) this.breakConnection()
      await this.step()
      this.monkeyFrames++
    }
    options.beforeWayHome?.()
    for (const tab of tabs) tab.letSanePlayerIn()
    await this.finishWithin(WAY_HOME_SECONDS, 'Dead end')
  }

  /** It may last into the way home. */
  private breakConnection(): void {
    const { dice, internet } = this
    const line = dice.pick(this.lines)
    const inAWhile = (mend: () => void) => internet.after(dice.between(1, LONGEST_BREAK_SECONDS) * 1000, mend)
    const pullCable = () => {
      line.isCut = true
      inAWhile(() => (line.isCut = false))
    }
    const restartServer = () => {
      internet.stopServer()
      inAWhile(() => internet.server ?? internet.startServer())
    }
    dice.pick([pullCable, () => line.closeSocket(), restartServer])()
  }

  private async finishWithin(seconds: number, failure: string): Promise<void> {
    for (let frame = 0; this.tabs.some(({ isBusy }) => isBusy); frame++) {
      if (frame > seconds * FPS) throw new Error(failure)
      await this.step()
    }
  }

  private async step(): Promise<void> {
    this.internet.advance(1000 / FPS)
    for (const tab of this.tabs) await tab.step()
  }
}

/**
 * Starts the game afresh, goes to one of the starts and lets a monkey loose; then a sane player has to find the way
 * home. The episode has failed when anything throws or logs an error, or at a dead end. The same seed plays the same.
 */
export async function playEpisode(games: readonly Game[], options: EpisodeOptions): Promise<EpisodeLine> {
  const { seed, start = START_NAMES[seed % START_NAMES.length] } = options
  const episode = new Episode(games, { ...options, start })
  const { tabs } = episode
  const failure = await episode.play().then(
    () => undefined,
    (error: unknown) =>
      [error instanceof Error ? error.message : String(error), ...tabs.map((tab) => `  ${tab.describe()}`)].join('\n'),
  )
  const screenSeconds: Record<string, number> = {}
  for (const tab of tabs) {
    tab.close()
    for (const [name, frames] of tab.screenFrames) screenSeconds[name] = (screenSeconds[name] ?? 0) + frames / FPS
  }
  return { seed, start, seconds: episode.monkeyFrames / FPS, screenSeconds, failure }
}
