// What follows the cast of a skill, or of a weapon that counts as one. The weight says how often the cast counts.
import {
  DailyChallengeType,
  EffectType,
  MinionType,
  PropertyType as P,
  SkillName,
  SkillRange,
  SkillType,
  TagType,
} from '@/data/vocab'
import {
  after,
  amount,
  at,
  byChance,
  chainLightning,
  chance,
  chaosStones,
  ECHO_DELAY,
  type Effect,
  fireBalls,
  fireWaves,
  has,
  hasPartner,
  hastenWeapons,
  healParty,
  holds,
  holyArrowFan,
  holyNovas,
  iceExplosion,
  inChallenge,
  inTurnPerWeight,
  knockBack,
  knockBackWave,
  magicBlasts,
  mapPoint,
  mifaBalls,
  minions,
  missileStream,
  nearestEnemyPlaceEvenIfDead,
  nTimes,
  onRandomEnemies,
  partnerOf,
  per,
  perWeight,
  popUpSkillName,
  potentialOf,
  type Row,
  randomEnemyPlace,
  repeat,
  rollIfAny,
  runRows,
  scaled,
  shadowStrike,
  sign,
  signAllEnemies,
  skillCountOf,
  slow,
  starDrop,
  stats,
  stun,
  throwCoins,
  thunderStrike,
  toNearestEnemy,
  toRandomEnemies,
  totems,
  treasures,
  valueOf,
  when,
  whisperOf,
  wildMagic,
  windAttack,
  world,
} from '@/effects'
import { BattleConfigDataManager } from '@/managers'
import type { Attack } from './attack'

/**
 * An id of 0 or less stands for a cast without a skill and is never looked up. Callers must expect
 * null, also for an id that has no data.
 */
const recordOf = ({ skillId }: Attack) => (skillId > 0 ? BattleConfigDataManager.Instance.getSkillData(skillId) : null)
/**
 * A cast without a record has no tags, so the tag rows at the end of the table pass it over
 * instead of failing.
 */
const castHasTag = (tag: TagType) => (cast: Attack) => recordOf(cast)?.getTagTypes().includes(tag) ?? false
/**
 * Runs what follows a weapon attack without firing a weapon. It goes in as Main, and the row that
 * uses it asks for Special, so these attacks cannot start that row again.
 */
const emptyWeaponAttack = ({ chara }: Attack) => chara._afterAttackEffect(SkillType.Main, SkillRange.NONE)

/** Makes the value the number of casts from one action to the next. */
function everyNthCast(action: Row): Effect<Attack> {
  // The property's value arrives as the period and is read anew at each cast, so a change during
  // the day shifts the rhythm at once.
  return (cast, period) => {
    // The count already includes the present cast. With a period of 3 the action comes on casts 3,
    // 6 and 9, and not on the first.
    if (cast.chara.today.skillCasts % period === 0) action(cast)
  }
}

/**
 * Each row ties a property to what a cast then does. The weight travels inside the cast, so a row
 * that should heed it must read it there or be built from a helper that does. The three rows that
 * use everyNthCast ignore it: they look at the day's count, which rises by one however much the
 * cast weighs.
 */
const afterSkillCast: Row<Attack>[] = [
  maybeLink,
  chance(P.GET_SHIELD_BASE_ON_SKILL_LEVEL_BY_SKILL, ({ player, skillId, weight = 1 }) =>
    stats().gainShield(player, stats().getSkillLevel(player, skillId) * weight),
  ),
  chance(P.CREATE_MINION_BY_SKILL, amount(1, minions(MinionType.NORMAL))),
  chance(P.WILD_MAGIC_1_BY_SKILL, perWeight(wildMagic)),
  has(P.SLOW_NEAREST_BY_SKILL, toNearestEnemy(perWeight(slow))),
  onRandomEnemies(P.SLOW_RANDOM_BY_SKILL, slow),
  chance(P.CREATE_TREASURE_BY_SKILL, amount(1, treasures)),
  chance(P.CREATE_MAGIC_BULLET_TOWARDS_BY_SKILL, amount(10, missileStream)),
  chance(P.CREATE_HOLY_ARROW_BY_SKILL, amount(10, holyArrowFan)),
  scaled(P.CREATE_CHAOS_STONE_RAIN_BY_SKILL, chaosStones),
  onRandomEnemies(P.STUN_BY_SKILL, stun),
  onRandomEnemies(P.SHADOW_ATTACK_RANDOM_BY_SKILL, shadowStrike),
  chance(P.CREATE_LIGHTING_CHAIN_RANDOM_BY_SKILL, amount(3, toRandomEnemies(chainLightning))),
  onRandomEnemies(P.BACK_POWER_RANDOM_BY_SKILL, knockBack),
  scaled(P.CREATE_THUNDER_BY_SKILL_BASE_ON_POTENTIAL, per(potentialOf, nTimes(at(mapPoint, thunderStrike)))),
  has(P.CURSE_SIGN_ALL_BY_SKILL_FOR_EACH_OLD_GOD, per(whisperOf, byChance(signAllEnemies(EffectType.CURSE_SIGN)))),
  chance(P.CREATE_FIRE_BO_BY_SKILL, amount(1, fireWaves)),
  chance(P.CREATE_HOLY_NOVA_BY_SKILL, amount(1, holyNovas)),
  sign(P.CREATE_CURSE_SIGN_BY_SKILL, EffectType.CURSE_SIGN),
  sign(P.PREPARE_SIGN_RANDOM_BY_SKILL, EffectType.PREPARE_SIGN),
  sign(P.CRIT_SIGN_RANDOM_BY_SKILL, EffectType.CRIT_SIGN),
  sign(P.POISON_SIGN_RANDOM_BY_SKILL, EffectType.POISON_SIGN),
  sign(P.MINION_SIGN_RANDOM_BY_SKILL, EffectType.MINION_SIGN),
  // On casts, whatever its name says.
  sign(P.BAD_LUCK_SIGN_RANDOM_BY_TIME, EffectType.BAD_LUCK_SIGN),
  chance(P.CREATE_MIFA_BALL_BY_SKILL, amount(1, mifaBalls)),
  chance(P.SUMMON_TOTEM_BY_SKILL, amount(1, totems)),
  repeat(P.CREATE_ICE_EXPLODE_BY_SKILL, at(randomEnemyPlace, iceExplosion)),
  chance(P.CREATE_BACK_POWER_BO_RANDOM_BY_SKILL, amount(3, nTimes(at(mapPoint, knockBackWave)))),
  has(P.CREATE_MONEY_BULLET_BY_SKILL, throwCoins),
  repeat(P.WIND_ATTACK_RANDOM_BY_SKILL, at(randomEnemyPlace, windAttack)),
  repeat(P.CREATE_STAR_DROP_RANDOM_BY_SKILL, at(randomEnemyPlace, starDrop)),
  chance(P.CREATE_MAGIC_BLAST_BY_SKILL, amount(3, at(nearestEnemyPlaceEvenIfDead, magicBlasts))),
  chance(P.WEAPON_ATTACK_BY_SKILL, ({ chara, weight = 1 }) => chara.skills.fireRandomWeapon(weight)),
  when(({ type }) => type === SkillType.Special, repeat(P.EMPTY_WEAPON_BY_SKILL, emptyWeaponAttack)),
  when(inChallenge(DailyChallengeType.SKILL_CAST_REDUCE_WEAPON_CD), perWeight(amount(1, hastenWeapons))),
  has(P.HEAL_BY_SKILL_BASE_SKILL_NUM, ({ player }) => healParty(player, skillCountOf(player))),
  has(
    P.SLOW_ALL_BY_SKILL_CAST_COUNT,
    everyNthCast(({ player }) => world().slowToAllEnemies(player)),
  ),
  has(
    P.BLEED_ALL_BY_SKILL_CAST_COUNT,
    everyNthCast(({ player }) => world().bleedToAllEnemies(player)),
  ),
  has(
    P.STUN_ALL_BY_SKILL_CAST_COUNT,
    everyNthCast(({ player }) => world().stunToAllEnemies(player)),
  ),

  when((cast) => !!recordOf(cast), has(P.SPEEK_SKILL_NAME, inTurnPerWeight(shoutSkillName))),
  when<Attack>(
    castHasTag(TagType.FREEZE),
    scaled(P.SUMMON_MINI_ICE_MAN_BY_FREEZE_SKILL, minions(MinionType.MINI_ICE_MAN)),
  ),
  when<Attack>(
    castHasTag(TagType.BURN),
    chance(P.SUMMON_MINI_FIRE_MAN_BY_BURN_SKILL, amount(1, minions(MinionType.MINI_FIRE_MAN))),
  ),
  when(
    ({ player }) => hasPartner() && skillCountOf(player) < skillCountOf(partnerOf(player)),
    scaled(P.CREATE_FIRE_BALL_BY_SKILL_IF_SKILL_NUM_LESS_THAN_OTHER, fireBalls),
  ),
]

export function runSkillCastEffects(cast: Attack): void {
  // Counted before the rows run, because everyNthCast reads this number. Counted afterwards, a
  // period of 3 would act on the first cast, while the count was still 0.
  cast.chara.today.skillCasts++
  // The rows get a copy, so the caller's cast keeps its own weight, and a weight that came with it
  // is replaced. A value of 1 makes the weight 2: a sign row worth 3 then asks for 6 signs.
  runRows(afterSkillCast, { ...cast, weight: 1 + valueOf(cast.player, P.SKILL_TRIGGER_EFFECT_TRIGGER_MORE) })
}

/**
 * Rolls once for a cast and leaves the weight unread, so a cast that counts double does not get a
 * second chance to link.
 */
function maybeLink({ player, chara, skillId }: Attack): void {
  // Both conditions are needed. The property does nothing for other skills, which keep the rate
  // from the player's stats.
  const alwaysLinks = skillId === SkillName.ROUND_BALL && holds(player, P.SKILL_202_LINKED_CAST)
  // The roll is made at once, but the linked cast waits for ECHO_DELAY.
  if (rollIfAny(alwaysLinks ? 1 : stats().getLinkedCastRate(player)))
    after(ECHO_DELAY, () => chara.triggerLinkedCast(skillId))
}

/**
 * The row lets only casts with a skill record through, so the id here belongs to a known skill.
 * The level is the one held when the name is shown.
 */
function shoutSkillName({ player, skillId }: Attack): void {
  popUpSkillName(player, skillId, stats().getSkillLevel(player, skillId))
}
