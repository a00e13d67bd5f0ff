import { rounded } from '../bot/day-watch'
import type { EndLine, RunObserver } from '../bot/run-watch'
import type { OnlineBot, OnlineBotOptions } from './online-bot'
import { type Game, Pair } from './pair'
import type { Character } from './player'
import type { InternetOptions } from './simulated-internet'

export interface OnlineRunOptions extends OnlineBotOptions, Omit<InternetOptions, 'seed'> {
  /** The guest's character; without it both play the same. */
  partner?: Character
}

interface OnlineEndLine extends EndLine {
  /** Fallen players who were back on their feet within the day. */
  revives: number
}

function checkAgreement([host, guest]: OnlineBot[]): void {
  const latest = Math.min(host.standings.length, guest.standings.length) - 1
  if (host.standings[latest] !== guest.standings[latest])
    throw new Error(`The two sides disagree:\n  host  ${host.standings[latest]}\n  guest ${guest.standings[latest]}`)
}

function chooseRun({ host, guest }: Pair, options: OnlineRunOptions): void {
  const { instance = 1001, difficulty = host.game.InstanceDifficulty.NORMAL, partner = options } = options
  host.game.checkKnown(options)
  host.game.DataManager.Instance.setSelectInstanceType(Math.floor(instance / 1000))
  host.game.DataManager.Instance.setSelectInstanceDifficulty(difficulty)
  host.player.choose(options)
  guest.player.choose(partner)
}

/**
 * Two bots meet in the lobby and play one run, back to the run setup. It has failed when either game logged an error
 * or hung, or when they began a day with different builds or levels. The figures are the host's.
 */
export async function playOnlineRun(
  games: readonly Game[],
  options: OnlineRunOptions,
  observer: RunObserver = {},
): Promise<OnlineEndLine> {
  const pair = await Pair.boot(games, options)
  for (const { game } of pair.sides) game.engine.isWatched = false
  const { clock } = pair.host.player.runner.platform
  const start = clock.precise()
  const watches = pair.sides.map(({ game, player }, i) => new game.RunWatch(player.runner, i === 0 ? observer : {}))
  const bots: OnlineBot[] = []

  const play = async () => {
    await pair.meet()
    chooseRun(pair, options)
    await pair.start()
    bots.push(...pair.sides.map(({ game, player }) => new game.OnlineBot(player.runner, options)))
    for (const watch of watches) watch.begin()
    while (pair.sides.some(({ game }) => game.GameManager.Instance.isInBattle())) {
      const frameStart = clock.precise()
      await pair.step()
      const frameTime = (clock.precise() - frameStart) / watches.length
      for (const watch of watches) watch.noteFrame(frameTime)
      for (const bot of bots) bot.act()
      checkAgreement(bots)
    }
    await pair.waitForBoth(({ player }) => player.isAt('UIMainController') && player.roomId !== 0)
    for (const watch of watches) watch.checkErrors()
  }
  const places = () => pair.sides.map(({ game }) => game.describePlace()).join('; guest at ')
  const failure = await play().then(
    () => '',
    (error: unknown) => `${error instanceof Error ? error.message : String(error)} (host at ${places()})`,
  )
  const revives = bots.reduce((sum, bot) => sum + bot.revives, 0)
  return { ...watches[0].endLine(failure), revives, realSeconds: rounded((clock.precise() - start) / 1000, 2) }
}
