/*
 * Plays on top of `Bot`: it moves the human players through `Footwork` and answers the card and
 * shop screens by appraised worth. Where nothing reaches `WORTH_BUYING` it refreshes if the purse
 * allows. Failing that, it takes the best card there is, or leaves the shop's offers alone.
 */
import { BattleConfigDataManager, BattleProcessManager, CharaDataManager } from '@/managers'
import type { Seat } from '@/ui/between_days/choice/seat'
import type { UISkillSelectController } from '@/ui/between_days/choice/skill-select-controller'
import { bestIndex } from '@/ui/between_days/offer-weight'
import type { BattleShopItem } from '@/ui/between_days/shop/offer-card'
import type { ShopController } from '@/ui/between_days/shop/shop-controller'
import { WORTH_BUYING, worthOfPassive, worthOfSkill } from './appraisal'
import { Bot, humans } from './bot'
import { Footwork } from './footwork'

/** It refreshes only while its purse holds this many times the price. */
const PURSE_FOR_REFRESH = { coins: 4, soul: 6 }
/** Refreshes may be free without limit. */
const MOST_REFRESHES = 8

const tables = () => BattleConfigDataManager.Instance

function worthOfCard(player: number, { offer }: BattleShopItem): number {
  if (!offer) return 0
  return offer.kind === 'skill'
    ? worthOfSkill(player, tables().getSkillData(offer.id))
    : worthOfPassive(player, tables().getInventoryData(offer.id))
}

/** A player who knows the game: it dodges and dashes by hand, refreshes poor offers and builds on its tags. */
export class SkilledBot extends Bot {
  /**
   * Indexed by player. Each keeps its own frame count and last seen places, so two characters
   * cannot share one.
   */
  private readonly footwork = [new Footwork(0), new Footwork(1)]
  /**
   * One refresh for each seat at most. Held weakly, so the set keeps no seat alive.
   */
  private readonly refreshedSeats = new WeakSet<Seat>()

  override act(): void {
    super.act()
    // Repeated every frame, before the footwork sends its own moves.
    BattleProcessManager.Instance.setAutoPlayer(false)
    for (const player of humans()) this.footwork[player].act()
  }

  protected override pickCard(screen: UISkillSelectController, seat: Seat): void {
    const { player, offers, refreshButton } = seat
    const worths = offers.map(({ moduleId, inventoryId }) =>
      worthOfPassive(player, moduleId ? tables().getModuleData(moduleId) : tables().getInventoryData(inventoryId)),
    )
    const soul = CharaDataManager.Instance.getCurInfluence(player)
    // At a price of 5 this asks for 6 * 5 = 30 soul.
    const mayRefresh =
      refreshButton && !this.refreshedSeats.has(seat) && soul >= PURSE_FOR_REFRESH.soul * refreshButton.price
    if (!mayRefresh || Math.max(...worths) >= WORTH_BUYING) return screen.onClickSelect(player, bestIndex(worths))
    this.refreshedSeats.add(seat)
    screen.refresh(player)
  }

  /**
   * Does one thing a call, a purchase or a refresh, and returns whether it did either.
   */
  protected override spend(screen: ShopController, player: number): boolean {
    const wanted = screen.cardsOf(player).filter((card) => card.canBuy && worthOfCard(player, card) >= WORTH_BUYING)
    const coins = CharaDataManager.Instance.getCurMoney(player)
    const mayRefresh =
      screen.getCurRefreshTime(player) < MOST_REFRESHES &&
      coins >= PURSE_FOR_REFRESH.coins * screen.refreshPrice(player)
    // The index counts within `wanted`, so the worths must come from that same filtered list.
    if (wanted.length > 0) wanted[bestIndex(wanted.map((card) => worthOfCard(player, card)))].buy()
    else if (mayRefresh) screen.refresh(player)
    return wanted.length > 0 || mayRefresh
  }
}
