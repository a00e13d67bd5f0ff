// What a build gains from refreshing and from buying. The order of the rows is the order of the random rolls.
import { DailyChallengeType, PropertyType as P } from '@/data/vocab'
import { chance, has, luckyChance, type Row, roll, runRows, stats, type Trigger, when } from '@/effects'
import { BattleConfigDataManager, BattleProcessManager } from '@/managers'
import { runAfterPick } from '../recommendation-effects'

/**
 * The player that every row acts on comes with Trigger. rewardsLocks opens just the health row;
 * the other rows run without looking at it.
 */
interface Refresh extends Trigger {
  readonly rewardsLocks: boolean
}

interface Purchase extends Trigger {
  readonly id: number
  readonly paid: number
  readonly isRecommended: boolean
}

const SKILL_126_DAMAGE_STEP = 0.01
/**
 * Multiplied by the number of locks before the roll.
 */
const HEALTH_CHANCE_PER_LOCK = 0.05
const REMOVALS_BY_PURCHASE = 3

/**
 * Builds a row effect that adds its value to what the player has gathered for good. The rows below
 * pass the same property that sets them off, so trigger and running total share one key.
 */
function keepForever(property: P) {
  return ({ player }: Trigger, value: number) => stats().addForeverChangedValue(player, property, value, true)
}

const afterRefresh: Row<Refresh>[] = [
  chance(P.FREE_REFRESH_TIME_ADD_BY_REFRESH_SHOP, ({ player }) => stats().addFreeRefresh(player, 1)),
  ({ player }) => {
    if (stats().hasChallengeId(DailyChallengeType.SHOP_REFRESH_REMOVE_ABILITY_COUNT_ADD))
      stats().addDeleteTime(player, 1)
  },
  has(P.DAMAGE_MULTI_FOREVER_BY_REFRESH_SHOP, keepForever(P.DAMAGE_MULTI_FOREVER_BY_REFRESH_SHOP)),
  chance(P.SKILL_126_DAMAGE_MULTI_FOREVER_BY_REFRESH_SHOP, (refresh) =>
    keepForever(P.SKILL_126_DAMAGE_MULTI_FOREVER_BY_REFRESH_SHOP)(refresh, SKILL_126_DAMAGE_STEP),
  ),
  when(
    ({ rewardsLocks }) => rewardsLocks,
    has(P.MAX_HP_MULTI_FOREVER_BY_REFRESH, (refresh, value) => {
      // Locked skills and locked abilities count together: 2 skills and 1 ability give a chance of
      // 0.15. Without a lock the roll is made at 0.
      const locks =
        stats().getRawLockedSkillIds(refresh.player).size + stats().getRawLockedInventoryIds(refresh.player).size
      if (roll(HEALTH_CHANCE_PER_LOCK * locks)) keepForever(P.MAX_HP_MULTI_FOREVER_BY_REFRESH)(refresh, value)
    }),
  ),
]

/** The lines of an ability that act only when it is bought, not when it is given. */
const ON_BEING_BOUGHT: Partial<Record<P, (player: number, value: number) => void>> = {
  // Adds the purse to itself, so 40 coins become 80. The value of the property plays no part.
  [P.GAIN_MONEY_IMMEDIATELY]: (player) => stats().tryChangeMoney(player, stats().getCurMoney(player)),
  // The balance is read once, before either change, because the second one empties the purse. At a
  // rate of 0.5, 100 coins give 50 influence and leave 0 coins.
  [P.MONEY_TO_INFLUENCE]: (player, rate) => {
    const coins = stats().getCurMoney(player)
    stats().tryChangeInfluence(player, coins * rate)
    stats().tryChangeMoney(player, -coins)
  },
  [P.DELETE_TIME_ADD_BY_BUY]: (player) => stats().addDeleteTime(player, REMOVALS_BY_PURCHASE),
  [P.BOSS_BGM]: () => BattleProcessManager.Instance.playCurProcessMusic(),
}

/**
 * The bought ability's own lines come first, so the refund in the last row is neither doubled nor
 * turned into influence with the rest of the purse.
 */
const afterAbilityPurchase: Row<Purchase>[] = [
  ({ player, id }) => {
    // An id without data yields an empty list. Values are read at level 1, whatever level the
    // player already owns.
    for (const line of BattleConfigDataManager.Instance.getInventoryData(id)?.getProperties() ?? [])
      ON_BEING_BOUGHT[line.getPropertyType()]?.(player, line.getPropertyValueByLevel(1))
  },
  has(P.GET_INFLUENCE_BY_BUY_INVENTORY, ({ player }, soul) => stats().tryChangeInfluence(player, soul)),
  chance(P.GET_FREE_REFRESH_BY_BUY_INVENTORY, ({ player }) => {
    stats().addFreeRefresh(player, 1)
    stats().addDeleteTime(player, 1)
  }),
  runAfterPick,
  luckyChance(P.RETURN_HALF_MONEY_BY_LUCK, ({ player, paid }) => stats().tryChangeMoney(player, Math.floor(paid / 2))),
]

export function rewardRefresh(player: number, rewardsLocks: boolean): void {
  runRows(afterRefresh, { player, rewardsLocks })
}

/**
 * A skill sets off the pick effects alone. An ability reaches the same runAfterPick as one of its
 * rows.
 */
export function rewardPurchase(purchase: Purchase, isSkill: boolean): void {
  if (isSkill) runAfterPick(purchase)
  else runRows(afterAbilityPurchase, purchase)
}
