/*
 * Plays one side of an online run when act() is called once per frame. On the frames that count,
 * it answers the result screen, gives up after the last wanted day or hands over to the ordinary
 * Bot, and then lets the rescuer see to the partner. Apart from that, an event listener writes
 * down the state of the run as each day begins, for comparison with the other side.
 */
import { EventKey } from '@/data/vocab'
import {
  BattleObjectManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  EventManager,
  GameManager,
} from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { Bot, screenOf } from '../bot/bot'
import { FRAMES_BETWEEN_PRESSES, Rescuer, SeparateSteering } from '../bot/companions'
import { buildOf } from '../bot/day-watch'
import type { RunOptions } from '../bot/play-run'

export interface OnlineBotOptions extends RunOptions {
  /** How often a lost day is tried again. */
  retries?: number
}

/** Plays one of the two characters of an online run. It also helps a fallen partner up, by the real inputs. */
export class OnlineBot {
  /** What both sides must agree on, as each day and mini-game begins. */
  readonly standings: string[] = []
  private readonly rescuer = new Rescuer()
  private readonly bot: Bot
  private frame = 0

  constructor(
    runner: Runner,
    private readonly options: OnlineBotOptions,
  ) {
    // Seed 3 gives 6 for character 0 and 7 for character 1, so the two never play alike, nor like
    // a pair with another seed. The index is read here, so it must be settled before the bot is
    // made.
    this.bot = new Bot(runner, 2 * options.seed + this.own, Infinity)
    EventManager.Instance.on(EventKey.ENTER_NEXT_DAY, this.noteStanding, this)
  }

  get revives(): number {
    return this.rescuer.revives
  }

  private get own(): number {
    return DataManager.Instance.getOnlineSelfCharaIndex()
  }

  act(): void {
    // The frame is counted even outside battle, since the increment comes first.
    if (++this.frame % FRAMES_BETWEEN_PRESSES !== 0 || !GameManager.Instance.isInBattle()) return
    const world = BattleObjectManager.Instance
    // Replaced only when it is of another kind, so that steering already in use keeps its state.
    if (!(world.steering instanceof SeparateSteering)) world.steering = new SeparateSteering()
    const run = BattleProcessManager.Instance
    const { days = Infinity, god = false } = this.options
    CharaDataManager.Instance.setGodMode(god)
    run.setAutoPlayer(true)
    const result = screenOf('UIBattleDeadController')
    const isBetweenDays =
      screenOf('UIBattleChooseController') ?? (run.isInfinite() && screenOf('UIBattleShopController'))
    if (result?.isReady && result.isOnTop) this.leaveResult(result)
    else if (isBetweenDays && run.getCurDayCount() >= days) this.giveUp()
    else this.bot.act()
    if (GameManager.Instance.isBattleInputLive()) this.rescuer.act(this.own)
  }

  private leaveResult({ outcome, endings }: NonNullable<ReturnType<typeof screenOf<'UIBattleDeadController'>>>): void {
    const run = BattleProcessManager.Instance
    // Without `days` the run is left at a win, whereas in act() the missing value means no limit.
    const { days = 0, retries = 0 } = this.options
    // With one retry, a defeat at revive count 0 is tried again and one at count 1 ends the run.
    if (!outcome.isWin && run.getCurReviveCount() < retries) endings.retry(this.own)
    else if (outcome.isWin && !run.isBossRush() && days > run.getCurDayCount()) endings.goEndless(this.own)
    else endings.quit(this.own)
  }

  /** The host does it for both. */
  private giveUp(): void {
    // The first turn opens the pause screen; on later turns the bot finds its way out from there.
    if (this.own !== 0) return
    if (screenOf('UIBattlePauseController')) this.bot.act()
    else GameManager.Instance.setBattlePauseUIShow(true)
  }

  private noteStanding(): void {
    const run = BattleProcessManager.Instance
    const [day, miniGame, level] = [
      run.getCurDayCount(),
      run.getCurMiniGameDayId(),
      CharaDataManager.Instance.getLevel(),
    ]
    // Both builds are listed in the order of the characters, not own first, so that the two sides
    // produce the same text.
    this.standings.push(JSON.stringify({ day, miniGame, level, builds: [buildOf(0), buildOf(1)] }))
  }
}
