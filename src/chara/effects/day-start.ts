// What the build does when a day begins, after hp and shield have been set for it.
import { CHALLENGE_MINI_GAMES, TREASURE_MINI_GAMES } from '@/battle/process/mini-games'
import { CustomBlessType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  abilityCountOf,
  applyRows,
  block,
  type Condition,
  coinsOf,
  countsForTheDay,
  doubledBy,
  type Effect,
  gives,
  grow,
  has,
  hpOf,
  isBlessed,
  lostHpOf,
  luckyChance,
  maxHpOf,
  miniStars,
  per,
  potentialOf,
  type Row,
  raisedBy,
  rounded,
  shield,
  stats,
  type Trigger,
  thunderBalls,
  tradeHpForShield,
  when,
  world,
} from '@/effects'
import { BattleConfigDataManager, BattleProcessManager } from '@/managers'
import { winLottery } from './lottery'
import { morningSummons } from './summons'

/**
 * Holds the morning as one ordered table, whose rows read the player's properties and pass them to
 * effects, and the helpers for interest, mini-game checks and sword growth. Money rows come before
 * those that turn coins into base hp or slow enemies, so these see the coins of the same morning.
 * The growth by potential has a table of its own, which the last row runs with a weight worked out
 * on the spot. Clocks.ts can run the whole table again later in the day, so rows must bear a
 * second run.
 */
const INTEREST_RATE = 0.1
/**
 * Caps only the interest from the blessing. The property row passes its own value as the cap
 * instead.
 */
const MOST_BLESSED_INTEREST = 100
const COINS_TO_SLOW_ENEMIES = 500

/**
 * Shared by the row for every morning and the row for challenge days, so on a challenge day a
 * player with both properties gets both counts.
 */
const freeRefreshes: Effect = ({ player }, count) => stats().addFreeRefresh(player, count)
const deletions: Effect = ({ player }, count) => stats().addDeleteTime(player, count)

/**
 * Separate from dayStart because these rows need the weight that its last row computes.
 */
const growthByPotential = [
  grow(P.ATTACK_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START),
  grow(P.MAX_HP_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START),
  grow(P.RECOVER_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START),
  grow(P.SPEED_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START),
  grow(P.DEFENCE_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START),
  grow(P.COOLDOWN_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START),
  grow(P.CRIT_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START),
  grow(P.DODGE_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START),
  grow(P.DAMAGE_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START),
  grow(P.DAMAGE_TAKEN_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START),
]

/**
 * Order matters among the shield rows: the one for lost hp comes after the one that trades hp
 * away, so hp given up there can count as lost. Further down, base hp is set from coins, rounded
 * down but at least 1: a rate of 0.5 with 301 coins gives 150, and no coins give 1.
 */
export const dayStart: Row[] = [
  has(P.BLOCK_GET_ON_DAY_START, block),
  when(isBlessed(CustomBlessType.BLOCK_GET_ON_DAY_START), block),
  grow(P.SUMMON_DOG_NUM_FOREVER_ADD_ON_DAY_START),
  morningSummons,

  has(P.SHIELD_ADD_ON_DAY_START, shield),
  has(P.SHIELD_ADD_BY_MAX_HP_ON_DAY_START, per(maxHpOf, rounded(Math.ceil, shield))),
  has(P.GET_SHIELD_BY_UNSOURCED_DAMAGE_ON_DAY_START, per(hpOf, tradeHpForShield)),
  has(P.GET_SHIELD_BY_DAMAGED_HP_ON_DAY_START, per(lostHpOf, shield)),
  gives(P.GET_SHIELD_BY_POISON_DAMAGE_ON_DAY_START, shield),
  has(P.GET_SHIELD_ON_DAY_START_FOR_EACH_ABILITY, per(abilityCountOf, shield)),

  grow(P.DEFENCE_ADD_ON_DAY_START),
  grow(P.RECOVER_ADD_FOREVER_ON_DAY_START, true),
  grow(P.INCOME_ADD_FOREVER_ON_DAY_START),
  grow(P.DAMAGE_MULTI_FOREVER_ON_DAY_START),
  grow(P.SPEED_MULTI_FOREVER_ON_DAY_START),
  has(P.SKILL_124_GROW_ON_DAY_START_AND_END, growStabSword),

  has(P.CREATE_SLOW_RING_ON_DAY_START, ({ player }) => world().shots.createSlowDownArea(player)),
  has(P.CURSE_FIRE_ADD, ({ player }, count) => world().shots.createCurseFire(player, count)),
  has(P.CREATE_SHADOW_AREA_ON_DAY_START, ({ player }) => world().shots.createShadowArea(player)),
  has(P.CREATE_MULTI_ROTATE_BLADE_ON_DAY_START, ({ player }) => world().shots.createMultiRotateBlade(player)),
  has(P.CREATE_THUNDER_BALL_ON_DAY_START, thunderBalls),
  has(P.CREATE_MINI_STAR_ON_DAY_START, miniStars),

  has(P.GET_MONEY_BY_CUR_MONEY_ON_DAY_START, ({ player }, most) => payInterest(player, INTEREST_RATE, most)),
  when(isBlessed(CustomBlessType.GET_MONEY_BY_CUR_MONEY_ON_DAY_START), ({ player }) => {
    // Here the blessing supplies the rate and the cap is fixed. A rate of 0.2 on 800 coins would
    // be 160 and pays 100.
    const rate = stats().getCustomBlessCalValue(player, CustomBlessType.GET_MONEY_BY_CUR_MONEY_ON_DAY_START)
    payInterest(player, rate, MOST_BLESSED_INTEREST)
  }),
  has(P.FREE_REFRESH_TIME_ADD_ON_DAY_START, freeRefreshes),
  when(inMiniGame(CHALLENGE_MINI_GAMES), has(P.FREE_REFRESH_TIME_ADD_ON_DAY_START_IF_CHALLENEGE, freeRefreshes)),
  has(P.DELETE_TIME_ADD_ON_DAY_START, deletions),
  when(inMiniGame(TREASURE_MINI_GAMES), has(P.DELETE_TIME_ADD_ON_DAY_START_IF_TREATURE, deletions)),
  luckyChance(P.CREATE_MONEY_ON_DAY_START, winLottery),

  has(P.BASE_HP_CHANGE_TO_MONEY_NUM_ON_DAY_START, ({ player }, rate) =>
    stats().setBaseHpChangedValue(player, Math.max(1, Math.floor(rate * coinsOf(player)))),
  ),
  grow(P.ATTACK_ADD_FOREVER_ON_DAY_START, true),
  when(
    ({ player }) => coinsOf(player) >= COINS_TO_SLOW_ENEMIES,
    countsForTheDay(P.ALL_ENEMY_SLOW_BY_MONEY_ON_DAY_START),
  ),
  ({ player }) => {
    // The added 1 lets the growth rows count once even at a potential of 0. A potential of 3 gives
    // 4, before the multiplier.
    const weight = (potentialOf(player) + 1) * raisedBy(player, P.POTENTIAL_TRIGGER_EFFECT_MULTI)
    // The new trigger carries just the player and this weight, so a weight on the incoming trigger
    // does not multiply into the growth.
    applyRows(growthByPotential, { player, weight })
  },
]

/**
 * Both the dayStart table here and the dayEnd table in day-end.ts list this under the same
 * property, so a full day grows the sword twice.
 */
export function growStabSword({ player }: Trigger): void {
  // Missing skill data or a missing parameter becomes a step of 0, which adds nothing instead of
  // spoiling the stored value with NaN.
  const step = BattleConfigDataManager.Instance.getSkillData(SkillName.STAB_SWORD)?.getCustomParam(2) ?? 0
  // Either 1 or 2: a step of 3 grows the sword by 3, or by 6 with the doubling property.
  const factor = doubledBy(player, P.SKILL_124_DOUBLE_GROW)
  stats().addForeverChangedValue(player, P.WEAPON_STAB_SWORD_LETHAL_ADD_FOREVER, step * factor, true)
}

/**
 * The product is capped but not rounded here. At a rate of 0.1, 450 coins earn 45, or 30 if that
 * is the cap.
 */
function payInterest(player: number, rate: number, most: number): void {
  stats().tryChangeMoney(player, Math.min(most, rate * coinsOf(player)))
}

/**
 * Builds a condition while the table is being set up, when no battle need exist yet. The manager
 * is therefore looked up inside the returned function, on each check, rather than captured once.
 */
function inMiniGame(ids: readonly number[]): Condition {
  const process = () => BattleProcessManager.Instance
  // The day id is compared only during a mini-game, so an id that matches on a normal day does not
  // open the row.
  return () => process().isInMiniGame() && ids.includes(process().getCurMiniGameDayId())
}
