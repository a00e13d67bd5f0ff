import { ownPlayer } from '@/app/focus/press-button'
import type { ControllerOf, ScreenName } from '@/app/screens/ui-form'
import { KeyCode, Random } from '@/engine'
import { BattleProcessManager, GameManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import type { Seat } from '@/ui/between_days/choice/seat'
import type { UISkillSelectController } from '@/ui/between_days/choice/skill-select-controller'
import type { UIBattleDayEndController } from '@/ui/between_days/day_end/day-end-controller'
import { DayEndOp } from '@/ui/between_days/day_end/exit-buttons'
import type { UIBattleChooseController } from '@/ui/between_days/route/route-controller'
import type { BattleShopItem } from '@/ui/between_days/shop/offer-card'
import type { ShopController } from '@/ui/between_days/shop/shop-controller'
import type { UIBattleDeadController } from '@/ui/results/dead/dead-controller'

const SHOP_WAYS = [DayEndOp.NORMAL, DayEndOp.BLACK_MARKET]

export const screenOf = <Name extends ScreenName>(name: Name) => UIManager.Instance.getUIControllerByName(name)

/** Those at this machine. */
export function humans(): readonly number[] {
  const run = BattleProcessManager.Instance
  return run.isCpuPlayer() || run.isOnline() ? [ownPlayer()] : run.getPlayerIndexes()
}

/**
 * Answers the screens of a run through their own operations, as a beginner does: it takes what is recommended and never
 * refreshes. In a fight the game's automatic steering plays.
 */
export class Bot {
  /** Its own, so that what it decides never shifts the rolls of the game. */
  private readonly random: Random
  private hasQuit = false

  constructor(
    private readonly runner: Runner,
    seed: number,
    private readonly lastDay: number,
  ) {
    this.random = new Random(seed)
  }

  /** At most one decision, on the screen that lies on top. */
  act(): void {
    const name = UIManager.Instance.getOpenedNames().findLast((opened) => opened in this.answers)
    if (name) this.answer(name)
  }

  private answer<Name extends ScreenName>(name: Name): void {
    const screen = screenOf(name)
    if (screen) this.answers[name]?.(screen)
  }

  private readonly answers: { [Name in ScreenName]?: (screen: ControllerOf<Name>) => void } = {
    UISkillSelectController: (screen) => this.takeCard(screen),
    UIBattleDayEndController: (screen) => this.endDay(screen),
    UIBattleShopController: (screen) => this.shop(screen),
    UIBattleShopBlackController: (screen) => this.shop(screen),
    UIBattleChooseController: (screen) => this.travel(screen),
    UIBattlePauseController: (screen) => this.quit(() => screen.onClickBackButton()),
    UIBattleDeadController: (screen) => this.leaveResult(screen),
    UITalkController: (screen) => screen.skip(),
    UIConfirmController: () => this.runner.key(KeyCode.KEY_R),
  }

  /** The computer partner picks for itself, unless the choice is its alone. */
  private takeCard(screen: UISkillSelectController): void {
    const isMine = (player: number) => screen.seats.length === 1 || humans().includes(player)
    const seat = screen.seats.find(({ player }) => isMine(player) && !screen.isAnySelected(player))
    if (seat && screen.isReady) this.pickCard(screen, seat)
  }

  protected pickCard(screen: UISkillSelectController, seat: Seat): void {
    screen.onClickSelect(seat.player, seat.recommendedIndex)
  }

  /** Never skips a shop and never takes an early win. */
  private endDay(screen: UIBattleDayEndController): void {
    const ways = SHOP_WAYS.filter((way) => screen.offeredOps.includes(way))
    if (ways.length === 0) return screen.playButtonAnim()
    const way = this.oneOf(ways)
    for (const player of humans()) screen.choose(way, player)
  }

  private shop(screen: ShopController): void {
    if (!screen.isReady) return
    if (BattleProcessManager.Instance.getPlayerIndexes().some((player) => this.spend(screen, player))) return
    for (const player of humans()) screen.leave(player)
  }

  /** Returns false when the player is done with this shop. */
  protected spend(screen: ShopController, player: number): boolean {
    const affordable = screen.cardsOf(player).filter((card) => card.canBuy)
    if (affordable.length > 0) this.bestOf(affordable).buy()
    return affordable.length > 0
  }

  private bestOf(cards: BattleShopItem[]): BattleShopItem {
    const highest = Math.max(...cards.map((card) => card.price))
    return cards.find((card) => card.isRecommended) ?? this.oneOf(cards.filter((card) => card.price === highest))
  }

  private travel(screen: UIBattleChooseController): void {
    screen.endIntro()
    const stop = screen.openStops.at(0)
    if (!stop) return
    if (BattleProcessManager.Instance.getCurDayCount() >= this.lastDay) GameManager.Instance.setBattlePauseUIShow(true)
    else for (const player of humans()) screen.choose(stop.id, player)
  }

  private leaveResult(screen: UIBattleDeadController): void {
    if (screen.isReady) this.quit(() => humans().forEach((player) => screen.endings.quit(player)))
  }

  /** Once: the screen stays for a moment after its question has been answered. */
  private quit(ask: () => void): void {
    if (this.hasQuit) return
    this.hasQuit = true
    ask()
  }

  private oneOf<T>(options: readonly T[]): T {
    return options[Math.floor(this.random.next() * options.length)]
  }
}
