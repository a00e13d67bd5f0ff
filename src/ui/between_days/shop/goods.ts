// The three kinds of things that the shops sell. Everything else in a shop treats them alike.
import { BattleConstConfig } from '@/data/config/battle-const'
import type { InventoryData, SkillData } from '@/data/records'
import { CommonIconType, CustomDifficultyType, PropertyType, TagType } from '@/data/vocab'
import { holds, stats } from '@/effects'
import { BattleConfigDataManager } from '@/managers'
import { abilityWeight, offerWeight } from '../offer-weight'
import type { Tender } from '../payment-feedback'
import type { Prices } from '../refresh-price'

/**
 * Each kind is a key of GOODS, which supplies its rules. An ability and a treasure share the same
 * records, so their ids mean the same things; a skill id belongs to a separate table.
 */
export type GoodsKind = 'ability' | 'skill' | 'treasure'

export interface ShopOffer {
  readonly kind: GoodsKind
  readonly id: number
}

/**
 * The player's stats hold the locks, not the deal, so they can outlast a visit. Deal.buy relies on
 * the day: it sets a lock with the day of the offer's price just before it pays.
 */
interface Locks {
  /** In the order of their locking. */
  ids(player: number): number[]
  /** 0 for an item that is not locked. */
  day(player: number, id: number): number
  /** Day 0 is today. A lock that is there keeps its day. */
  add(player: number, id: number, day: number): void
  remove(player: number, id: number): void
}

export interface Goods {
  /**
   * Decides the balance that is checked, the tip shown to a player who is too poor and the coins
   * or souls that burst out.
   */
  readonly currency: Tender
  readonly icon: CommonIconType
  /** Cards in its row. */
  readonly slots: number
  /** Null for goods that cannot be kept for a later day. */
  readonly locks: Locks | null
  readonly removable: boolean
  record(id: number): InventoryData | SkillData | undefined
  /** The copies or the level. */
  owned(player: number, id: number): number
  /**
   * Takes the level because a skill changes its rarity with each level; abilities ignore it.
   */
  rarity(id: number, level: number): number
  candidates(player: number): number[]
  /**
   * May be lower than the slots. The layout builds a card for every slot, so a card without an
   * offer must be able to stand empty.
   */
  offerCount(): number
  weight(player: number, id: number): number
  recommendPoint(player: number, id: number): number
  /** Of the next copy or level, on the day of its locking; day 0 is today. */
  prices(player: number, id: number, day: number): Prices
  /**
   * False when the purchase did not go through; Deal.buy then takes back its receipt and restores
   * the lock.
   */
  buy(player: number, id: number): boolean
}

const SLOTS = 4
const FEW_SLOTS = 3
const CURSE_WEIGHT_RATE = 1.5

const ability = (id: number) => BattleConfigDataManager.Instance.getInventoryData(id)
const skill = (id: number) => BattleConfigDataManager.Instance.getSkillData(id)

/**
 * A function, since the custom difficulty has to be read when offers are drawn and not when this
 * module loads.
 */
const usualOfferCount = () =>
  stats().getCustomDifficultyCalValue(CustomDifficultyType.SHOP_ITEM_REDUCE) > 0 ? FEW_SLOTS : SLOTS

/**
 * Leaves out what this player had removed from the shops. Skills skip this filter, as they are not
 * removable.
 */
function withoutRemoved(player: number, ids: number[]): number[] {
  return ids.filter((id) => !stats().getRawDeletedInventoryIds(player).has(id))
}

/**
 * Needs both the player's property and the negative tag on the ability; an unknown id counts as no
 * curse.
 */
function isCourtedCurse(player: number, id: number): boolean {
  return (
    holds(player, PropertyType.MORE_CURSE_RATE_IN_NORMAL_SHOP) &&
    !!ability(id)?.getTagTypes().includes(TagType.NEGATIVE)
  )
}

const ABILITIES: Goods = {
  currency: 'coin',
  icon: CommonIconType.Inventory,
  slots: SLOTS,
  locks: {
    ids: (player) => stats().getLockedInventoryIds(player),
    day: (player, id) => stats().getLockedInventoryDay(player, id),
    add: (player, id, day) => stats().addLockedInventoryId(player, id, day),
    remove: (player, id) => stats().removeLockedInventoryId(player, id),
  },
  removable: true,
  record: ability,
  owned: (player, id) => stats().getInventoryNum(player, id),
  rarity: (id) => ability(id)?.getRare() ?? 1,
  candidates: (player) => withoutRemoved(player, stats().getCanBuyInventoryIdList(player)),
  offerCount: usualOfferCount,
  // With the property, a curse that would weigh 10 weighs 15.
  weight: (player, id) => abilityWeight(player, id) * (isCourtedCurse(player, id) ? CURSE_WEIGHT_RATE : 1),
  recommendPoint: (player, id) => stats().getInventoryRecommendPoint(player, id),
  // An id without a record costs 0. The day goes into both prices, so that the two stay comparable
  // for a locked offer.
  prices: (player, id, day) => ({
    full: ability(id)?.getRawPrice(player, day) ?? 0,
    real: ability(id)?.getPrice(player, day) ?? 0,
  }),
  buy: (player, id) => stats().buyInventory(player, id),
}

/** Weapons too. */
const SKILLS: Goods = {
  currency: 'soul',
  icon: CommonIconType.Skill,
  slots: SLOTS,
  locks: {
    ids: (player) => stats().getLockedSkillIds(player),
    day: (player, id) => stats().getLockedSkillDay(player, id),
    add: (player, id, day) => stats().addLockedSkillId(player, id, day),
    remove: (player, id) => stats().removeLockedSkillId(player, id),
  },
  removable: false,
  record: skill,
  owned: (player, id) => stats().getSkillLevel(player, id),
  // The level doubles as the rarity: a skill owned at level 2 is offered at level 3 and shown with
  // rarity 3.
  rarity: (_id, level) => level,
  candidates: (player) => stats().getCanBuySkillIdList(player),
  offerCount: usualOfferCount,
  weight: (player, id) =>
    offerWeight(player, CommonIconType.Skill, skill(id)?.getTagTypes() ?? [], stats().getSkillLevel(player, id)),
  recommendPoint: (player, id) => stats().getSkillRecommendPoint(player, id),
  // Prices the level after the owned one. Once a purchase has raised that level, this yields the
  // price of yet another, which is why a sold deal reads its receipt instead.
  prices(player, id, day) {
    const level = stats().getSkillLevel(player, id) + 1
    return { full: skill(id)?.getRawPrice(player, level, day) ?? 0, real: skill(id)?.getPrice(player, level, day) ?? 0 }
  },
  buy: (player, id) => stats().buySkill(player, id),
}

/** The abilities of the Mystery Shop, which care little for the build. */
const TREASURES: Goods = {
  ...ABILITIES,
  slots: FEW_SLOTS,
  locks: null,
  removable: false,
  // Draws on its own pool, but an ability removed in the other shop stays away here too.
  candidates: (player) => withoutRemoved(player, stats().getCanBuyInventoryIdListInBlack(player)),
  offerCount: () => FEW_SLOTS,
  // Calls abilityWeight directly, so the extra rate for curses does not apply here.
  weight: (player, id) => abilityWeight(player, id, BattleConstConfig.ShopBlackWeightRate),
}

export const GOODS: Record<GoodsKind, Goods> = { ability: ABILITIES, skill: SKILLS, treasure: TREASURES }

/**
 * What a shop shows as souls is kept in the stats as influence.
 */
export function balanceOf(player: number, currency: Tender): number {
  return currency === 'coin' ? stats().getCurMoney(player) : stats().getCurInfluence(player)
}
