// The minions that come with the morning and those that come every five seconds.
import { CustomBlessType, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  doubledBy,
  type Effect,
  holds,
  minions,
  miniSpiders,
  spendSummonBlessing,
  stats,
  type Trigger,
  totems,
  valueOf,
} from '@/effects'
import { BattleConfigDataManager } from '@/managers'

const SEALS_FOR_DRAVOK = 5

/**
 * The count is asked for first and handed to the effect as its second argument, so the effect is
 * not called when there is nothing to summon.
 */
type Summon = readonly [countOf: (player: number) => number, summon: Effect]

/**
 * Returns a function, so the value is read when the summons are due and not when the tables are
 * built.
 */
const by = (property: P) => (player: number) => valueOf(player, property)
/**
 * Turns a condition into a count, so that single minions are doubled like the rest: one bear at a
 * factor of 2 becomes two.
 */
const oneIf = (test: (player: number) => boolean) => (player: number) => (test(player) ? 1 : 0)
/**
 * Asked by the guard row and by plainMinions. Both must use the same answer, or the recruits would
 * come twice or not at all.
 */
const recruitsGuards = (player: number) => holds(player, P.SKILL_131_SUMMON_GUARD)

/**
 * The consts above must stay above this table, which calls them while it is built. The functions
 * further down are hoisted and may be named here.
 */
const MORNING: readonly Summon[] = [
  [(player) => (recruitsGuards(player) ? warFlagRecruits(player) : 0), minions(MinionType.GUARD)],
  [plainMinions, minions(MinionType.NORMAL)],
  [by(P.MINION_CREATE_9902_ON_DAY_START), minions(MinionType.SKELETON)],
  [dogs, minions(MinionType.DOGGY)],
  [by(P.MINION_CREATE_9904_ON_DAY_START), minions(MinionType.DEAD_GOD)],
  [by(P.MINION_CREATE_9905_ON_DAY_START), minions(MinionType.SKELETON_ARCHER)],
  [by(P.MINION_CREATE_9906_ON_DAY_START), minions(MinionType.SKELETON_MAGE)],
  [by(P.CREATE_CAT_ON_DAY_START), minions(MinionType.INVINCIBLE_CAT)],
  [oneIf((player) => holds(player, P.SUMMON_BEAR_ON_DAY_START)), minions(MinionType.BEAR)],
  [by(P.SUMMON_TOTEM_ON_DAY_START), totems],
  [by(P.SUMMON_MAGE_ON_DAY_START), minions(MinionType.MAGA)],
  [by(P.SUMMON_WARRIOR_ON_DAY_START), minions(MinionType.WARRIOR)],
  [by(P.SUMMON_GUARD_ON_DAY_START), minions(MinionType.GUARD)],
  [by(P.SUMMON_EARTH_SPIDER_ON_DAY_START), minions(MinionType.EARTH_SPIDER)],
  [by(P.SUMMON_CHARM_SPIDER_ON_DAY_START), minions(MinionType.CHARM_SPIDER)],
  [by(P.SUMMON_TURRET_ON_DAY_START), minions(MinionType.TURRET)],
  [oneIf(callsDravok), minions(MinionType.VICE_DRAVOK)],
]

const TIMED: readonly Summon[] = [
  [by(P.MINION_CREATE_9901_BY_SECOND), minions(MinionType.NORMAL)],
  [by(P.MINION_CREATE_9902_BY_SECOND), minions(MinionType.SKELETON)],
  [by(P.SUMMON_MINI_ICE_MAN_BY_TIME), minions(MinionType.MINI_ICE_MAN)],
  [by(P.SUMMON_TURRET_BY_TIME), minions(MinionType.TURRET)],
  [by(P.SUMMON_TOTEM_BY_TIME), totems],
  [by(P.SUMMON_MINI_SPIDER_BY_5_TIME), miniSpiders],
]

export function morningSummons({ player }: Trigger): void {
  summonAll(MORNING, player, doubledBy(player, P.SUMMON_DOUBLE_ON_DAY_START))
}

/**
 * The factor is 1 because the doubling property belongs to the morning. A blessing still unspent
 * doubles these as well.
 */
export function timedSummons({ player }: Trigger): void {
  summonAll(TIMED, player, 1)
}

/** The blessing that doubles the day's first summon doubles all of these, and is spent even when there are none. */
function summonAll(summons: readonly Summon[], player: number, factor: number): void {
  // Spent once, before the loop, so that every row shares the same factor. A factor of 2 with a
  // blessing worth 2 turns 3 skeletons into 12.
  const doubled = factor * spendSummonBlessing(player)
  for (const [countOf, summon] of summons) {
    const count = countOf(player)
    // Zero and negative counts are dropped before the multiplication.
    if (count > 0) summon({ player }, count * doubled)
  }
}

/**
 * One sum for one summon. The recruits are left out when they come as guards, because the first
 * row of MORNING has them then.
 */
function plainMinions(player: number): number {
  return (
    valueOf(player, P.MINION_CREATE_9901_ON_DAY_START) +
    stats().getCustomBlessCalValue(player, CustomBlessType.MINION_ON_DAY_START) +
    (recruitsGuards(player) ? 0 : warFlagRecruits(player))
  )
}

function warFlagRecruits(player: number): number {
  const flag = BattleConfigDataManager.Instance.getSkillData(SkillName.WAR_FLAG)
  if (!flag || stats().getSkillLevel(player, SkillName.WAR_FLAG) <= 0) return 0
  const recruits = stats().getWeaponWorth(player, SkillName.WAR_FLAG, flag)
  // Doubled before rounding down: a worth of 3.5 gives 7 recruits, where rounding first would give
  // 6. A negative worth gives none.
  return Math.max(0, Math.floor(recruits * doubledBy(player, P.SKILL_131_SUMMON_DEFENCE_HALF)))
}

/**
 * The growth counts by itself, so a player with no base value still gets the dogs gained so far.
 */
function dogs(player: number): number {
  const grown = stats().getForeverChangedValue(player, P.SUMMON_DOG_NUM_FOREVER_ADD_ON_DAY_START)
  return valueOf(player, P.MINION_CREATE_9903_ON_DAY_START) + grown
}

/** He comes for all the seals, or without any for a player whose build calls him so. */
function callsDravok(player: number): boolean {
  const seals = valueOf(player, P.SUMMON_VICE_DRAVOK_ON_DAY_START)
  // One to four seals bring nobody, even for a build that calls him without any. Both conditions
  // together still make one Dravok, since the row counts 1 at most.
  return seals >= SEALS_FOR_DRAVOK || (seals <= 0 && holds(player, P.SUMMON_VICE_DRAVOK_WITH_NO_SEAL))
}
