import { BattleInputType, EventKey } from '@/data/vocab'
import { Vec2 } from '@/engine'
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
import { buildOf } from '../bot/day-watch'
import type { RunOptions } from '../bot/play-run'

/** Each press travels there and back, so it is repeated at a human pace. */
const FRAMES_BETWEEN_PRESSES = 12
const HELP_DISTANCE = 40

export interface OnlineBotOptions extends RunOptions {
  /** How often a lost day is tried again. */
  retries?: number
}

/** Plays one of the two characters of an online run. It also helps a fallen partner up, by the real inputs. */
export class OnlineBot {
  /** What both sides must agree on, as each day and mini-game begins. */
  readonly standings: string[] = []
  revives = 0
  private readonly bot: Bot
  private frame = 0
  private isHelping = false

  constructor(
    runner: Runner,
    private readonly options: OnlineBotOptions,
  ) {
    this.bot = new Bot(runner, 2 * options.seed + this.own, Infinity)
    EventManager.Instance.on(EventKey.ENTER_NEXT_DAY, this.noteStanding, this)
  }

  private get own(): number {
    return DataManager.Instance.getOnlineSelfCharaIndex()
  }

  act(): void {
    if (++this.frame % FRAMES_BETWEEN_PRESSES !== 0 || !GameManager.Instance.isInBattle()) return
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
    if (GameManager.Instance.isBattleInputLive()) this.helpPartner()
  }

  private leaveResult({ outcome, endings }: NonNullable<ReturnType<typeof screenOf<'UIBattleDeadController'>>>): void {
    const run = BattleProcessManager.Instance
    const { days = 0, retries = 0 } = this.options
    if (!outcome.isWin && run.getCurReviveCount() < retries) endings.retry(this.own)
    else if (outcome.isWin && !run.isBossRush() && days > run.getCurDayCount()) endings.goEndless(this.own)
    else endings.quit(this.own)
  }

  /** The host does it for both. */
  private giveUp(): void {
    if (this.own !== 0) return
    if (screenOf('UIBattlePauseController')) this.bot.act()
    else GameManager.Instance.setBattlePauseUIShow(true)
  }

  private helpPartner(): void {
    const game = GameManager.Instance
    const [self, partner] = [this.own, 1 - this.own].map((index) =>
      BattleObjectManager.Instance.getCharaController(index),
    )
    if (!self || !partner) return
    const isNeeded = partner.isDead() && !self.isDead()
    if (this.isHelping && !partner.isDead()) this.revives++
    if (this.isHelping && !isNeeded) game.dispatchBattleInput(this.own, BattleInputType.Mouse, 0, 0)
    this.isHelping = isNeeded
    if (!isNeeded) return
    game.dispatchBattleInput(this.own, BattleInputType.Mouse, partner.node.worldX, partner.node.worldY)
    if (Vec2.distanceSquared(self.node, partner.node) < HELP_DISTANCE ** 2)
      game.dispatchBattleInput(this.own, BattleInputType.Emoji)
  }

  private noteStanding(): void {
    const run = BattleProcessManager.Instance
    const [day, miniGame, level] = [
      run.getCurDayCount(),
      run.getCurMiniGameDayId(),
      CharaDataManager.Instance.getLevel(),
    ]
    this.standings.push(JSON.stringify({ day, miniGame, level, builds: [buildOf(0), buildOf(1)] }))
  }
}
