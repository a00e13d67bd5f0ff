// What happens every five seconds. A dodge can run the table too.
import {
  EffectType,
  HitType,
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
  attackOf,
  attackShare,
  belowChance,
  bleed,
  block,
  bloodExplosion,
  bloodSlashes,
  type CharaTrigger,
  chance,
  chaosStones,
  claw,
  coinRing,
  coinsOf,
  curseLevelOf,
  defenceOf,
  deletedAbilitiesOf,
  evilFireWaves,
  explosion,
  fireBalls,
  fireOwned,
  fireWaves,
  flyShields,
  freeze,
  frenzy,
  friendBalls,
  gives,
  groundFire,
  has,
  hasPartner,
  heal,
  healAmount,
  healBoth,
  healHearts,
  healParty,
  healShare,
  holyArrowFan,
  holyNovas,
  holyWaves,
  horrify,
  hpOf,
  iceBalls,
  iceExplosion,
  iceWaves,
  ifAny,
  knockBack,
  knockBackAll,
  knockBackWaves,
  lostHpOf,
  luckyChance,
  magicBlast,
  mapPoint,
  maxHpOf,
  mifaBalls,
  minions,
  miniStars,
  missileStream,
  nearestEnemyPlace,
  nearPoint,
  not,
  nTimes,
  onRandomEnemies,
  owns,
  per,
  pick,
  plainHit,
  poisonLake,
  poisonSmoke,
  potentialOf,
  type Row,
  rainbowArrowRing,
  randomEnemyPlace,
  repeat,
  rounded,
  SIN_DEMON,
  shadowArrowFan,
  shadowArrowRing,
  shadowStrike,
  shield,
  sign,
  signRandomEnemies,
  slow,
  starDrop,
  stats,
  swiftCast,
  type Trigger,
  tagsOf,
  talentCountOf,
  throwCoins,
  thunderStrike,
  toNearestAndRandom,
  toRandomEnemies,
  tradeHpForShield,
  treasures,
  weighted,
  when,
  whisperOf,
  widePoint,
  wildMagic,
  windAttack,
  world,
} from '@/effects'
import { engine } from '@/engine'
import { BattleProcessManager } from '@/managers'
import { timedSummons } from './summons'

/**
 * Cap for the thunder row that counts by defence, applied in limitStrikes. The strikes all start
 * within one run of the table, so their number must not grow with defence without end.
 */
const MOST_STRIKES_BY_DEFENCE = 300
/**
 * Battle time between the heal in borrowHp and the damage that takes it back.
 */
const LOAN_SECONDS = 2
/** Of the current hp. */
const SKELETON_PRICE = 0.1
/** Of the player's max hp. */
const CRUSH_SHARE = 0.08
/**
 * The first hour that is no longer morning: hours 0 to 11 choose the holy waves row, 12 to 23 the
 * fire balls row.
 */
const NOON = 12

/**
 * A property's sum is the number of random enemies asked to take the sign: 3 asks for three, 0 or
 * below for none. The last row names no sign, so one is drawn. The list is spread into
 * everyFiveSeconds as it stands, so moving a row here shifts the random draws of the rows after
 * it.
 */
const signs: Row[] = [
  sign(P.OX_SIGN_CREATE_BY_SECOND, EffectType.OX_SIGN),
  sign(P.CREATE_ANGRY_SIGN_BY_TIME, EffectType.ANGRY_SIGN),
  sign(P.CREATE_THUNDER_SIGN_BY_TIME, EffectType.THUNDER_SIGN),
  sign(P.CRIT_MARK_BY_TIME, EffectType.CRIT_SIGN),
  sign(P.CREATE_CURSE_SIGN_BY_TIME, EffectType.CURSE_SIGN),
  sign(P.BAD_LUCK_SIGN_BY_TIME, EffectType.BAD_LUCK_SIGN),
  sign(P.TOGETHER_SIGN_BY_TIME, EffectType.TOGETHER_SIGN),
  sign(P.PREPARE_SIGN_RANDOM_BY_TIME, EffectType.PREPARE_SIGN),
  sign(P.POISON_SIGN_RANDOM_BY_TIME, EffectType.POISON_SIGN),
  sign(P.MINION_SIGN_RANDOM_BY_TIME, EffectType.MINION_SIGN),
  sign(P.EXPLODE_SIGN_RANDOM_BY_TIME, EffectType.EXPLODE_SIGN),
  sign(P.CREATE_RANDOM_SIGN_BY_TIME),
]

/**
 * The property is tested before the curse level matters: a player whose sum is 0 or below gets
 * nothing at any level. The level is asked when the row plays, not when the run of the table
 * starts.
 */
const byCurseLevel: Row[] = [
  has(P.CREATE_FIRE_BALL_BY_CURSE_FIRE_LOCK_LEVEL, per(curseLevelOf, ifAny(fireBalls))),
  has(P.SWIFT_CAST_BY_CURSE_FIRE_LOCK_LEVEL, per(curseLevelOf, nTimes(swiftCast))),
  has(
    P.CURSE_SIGN_RANDOM_BY_TIME_FOR_EACH_CURSE_FIRE_LEVEL,
    per(curseLevelOf, signRandomEnemies(EffectType.CURSE_SIGN)),
  ),
  has(P.CREATE_CHAOS_STONE_RAIN_BY_TIME_BASE_ON_CURSE_FIRE_LEVEL, per(curseLevelOf, ifAny(chaosStones))),
  has(P.CREATE_MINI_STAR_BY_TIME_BASE_ON_CURSE_FIRE_LEVEL, per(curseLevelOf, ifAny(miniStars))),
]

/**
 * The property decides whether a row plays, the number beside it how much comes of it: 0.2 goes to
 * healShare, 20 to fireBalls, 100 to the thunder strikes. The thunder place is asked inside
 * nTimes, so the strikes need not share one point.
 */
const byLuck: Row[] = [
  luckyChance(P.HEAL_BY_LUCK, amount(0.2, healShare)),
  luckyChance(P.CREATE_CHAOS_STONE_RAIN_BY_LUCK, amount(50, chaosStones)),
  luckyChance(P.CREATE_FIRE_BALL_BY_LUCK, amount(20, fireBalls)),
  luckyChance(P.CREATE_FLY_SHIELD_BY_LUCK, amount(20, flyShields)),
  luckyChance(P.SUMMON_MINION_BY_LUCK, amount(10, minions(MinionType.NORMAL))),
  luckyChance(P.CREATE_THUNDER_BY_LUCK, amount(100, nTimes(at(mapPoint, thunderStrike)))),
  luckyChance(P.CREATE_MAGIC_BULLET_BY_LUCK, amount(100, missileStream)),
]

/**
 * Shared by the plain magic blast row and the one that counts talents. The place is given as a
 * function, not a point, so repeated blasts draw an enemy each time.
 */
const blastRandomEnemy = at(randomEnemyPlace, magicBlast)

/**
 * A row sees what the rows above it did to hp and shield. The test for an empty shield stands
 * before the row that grants one by defence; below it, a player with both could miss the first
 * shield. Likewise the heal by lost hp counts what the earlier heals left missing, and the
 * skeletons are priced from the hp that remains after the trade for a shield. The trigger must
 * carry the character too, because the empty skill row calls it directly.
 */
export const everyFiveSeconds: Row<CharaTrigger>[] = [
  when(({ player }) => stats().getShield(player) <= 0, has(P.GAIN_SHIELD_BY_TIME_WITH_NO_SHIELD, shield)),
  has(P.BACK_POWER_BO_BY_SECOND, knockBackWaves),
  has(P.CREATE_RAINBOW_ARROW_BY_TIME, rainbowArrowRing),
  has(P.CREATE_WIND_ARROW_BY_TIME, ({ player }, count) => world().shots.createWindArrow(player, count)),
  timedSummons,
  has(P.MINION_HEAL_ALL_BY_SECOND, (_, share) => world().healAllMinions(share, true)),
  belowChance(P.BLOCK_GET_BY_SECOND, block),
  ...signs,

  has(
    P.CREATE_THUNDER_BY_SECOND_ON_DEFENCE_NUM,
    per(defenceOf, rounded(limitStrikes, nTimes(at(widePoint, thunderStrike)))),
  ),
  has(P.GET_SHIELD_BY_TIME_BASE_ON_DEFENCE, per(defenceOf, rounded(Math.floor, shield))),
  has(P.HEAL_ALL_BASE_ON_SELF_DEFENCE_BY_TIME, per(defenceOf, rounded(Math.floor, healBoth))),
  has(P.HEAL_ALL_BY_TIME_BASE_ON_ATTACK, ({ player }, rate) => healParty(player, Math.max(1, rate * attackOf(player)))),
  has(P.CREATE_FLY_SHIELD_BY_SECOND, flyShields),
  has(P.CREATE_MINI_STAR_BY_TIME, miniStars),
  has(P.CREATE_GOD_SWORD_BY_TIME, ({ player }, count) => world().shots.createGodSword(player, count)),
  has(P.HEAL_BY_POISON_ENEMY_NUM, ({ player }, each) => heal(player, each * world().getCurPoisonedEnemyNum())),
  repeat(P.POSION_SMOKE_CREATE_BY_TIME, at(nearPoint, poisonSmoke)),
  repeat(P.CREATE_POISON_LAKE_BY_TIME, at(nearPoint, poisonLake)),
  has(P.WILD_MAGIC_1_BY_TIME, wildMagic),
  chance(P.WILD_MAGIC_BY_TIME_RATE, wildMagic),
  has(P.HEAL_ALL_BASE_ON_SELF_MAX_HP_BY_TIME, per(maxHpOf, rounded(Math.ceil, healBoth))),
  repeat(P.CREATE_BLOOD_EXPLODE_BY_TIME, at(nearPoint, bloodExplosion)),
  repeat(P.EXPLODE_RANDOM_POS_BY_TIME, at(nearPoint, explosion)),
  has(P.SHADOW_ATTACK_ALL_BY_TIME, ({ player }) => world().shadowAttackToAllEnemies(player)),
  has(P.BACK_POWER_ALL_BY_TIME, knockBackAll()),
  has(P.BACK_POWER_NEAREST_AND_RANDOM_BY_TIME, toNearestAndRandom(amount(5, knockBack))),
  has(P.SLOW_NEAREST_AND_RANDOM_BY_TIME, toNearestAndRandom(slow)),
  has(P.HEAL_DAMAGED_MAX_HP_BY_TIME, per(lostHpOf, healAmount)),
  has(P.HEAL_THAN_HURT_BY_TIME, per(maxHpOf, borrowHp)),
  has(P.GET_SHIELD_BY_UNSOURCED_DAMAGE_BY_TIME, per(hpOf, tradeHpForShield)),
  has(P.SUMMON_SKELETON_BY_TIME_AND_MAX_HP, tradeHpForSkeletons),
  repeat(P.CREATE_FIRE_BY_TIME, at(nearPoint, groundFire)),
  has(P.CREATE_ICE_BALL_BY_TIME, iceBalls),
  has(P.CREATE_BLEED_ATTACK_BY_TIME, bloodSlashes),
  has(P.CREATE_ICE_EXPLODE_BY_TIME, at(nearestEnemyPlace, iceExplosion)),
  has(P.CREATE_EXPLODE_BY_HEAL_HEART_IN_AREA, ({ player }, count) =>
    world().createExplodeInAllHealHeartPos(player, count),
  ),
  chance(P.SUMMON_MINION_BY_HEAL_HEART_IN_AREA, ({ player }) => world().summonMinionInAllHealHeartPos(player, 1)),
  has(P.CREATE_HEAL_HEART_BY_TIME, healHearts),

  onRandomEnemies(P.SHADOW_DAMAGE_TO_RANDOM_ENEMY_BY_TIME, shadowStrike),
  onRandomEnemies(P.HORROR_RANDOM_BY_TIME, horrify),
  has(P.BLEED_BY_CHAOS_TAG_NUM, per(tagsOf(TagType.CHAOS), toRandomEnemies(bleed))),
  has(P.FREEZE_BY_FREEZE_TAG_NUM, per(tagsOf(TagType.FREEZE), toRandomEnemies(freeze))),
  has(P.LETHAL_ATTACK_TO_RANDOM_ENEMY_BY_TIME, ({ player }, share) => {
    // Worked out once before the draws, so both hits carry the same damage: a share of 40 at a
    // lethal rate of 2.5 gives 100 each.
    const damage = attackShare(player, share) * stats().getLethalDamageRate(player)
    // Two separate draws: one enemy may take both hits, and a draw that finds no living enemy is
    // lost.
    pick(2, (enemy) => enemy.damaged(player, damage, true, HitType.DAMAGE_LETHAL))
  }),
  has(P.CREATE_HOLY_ARROW_BY_TIME, per(tagsOf(TagType.HOLY), rounded(Math.round, holyArrowFan))),
  has(
    P.CREATE_SHADOW_ARROW_BY_TIME_ON_NEGATIVE_TAGS,
    per(tagsOf(TagType.NEGATIVE), rounded(Math.round, shadowArrowFan)),
  ),
  has(P.CREATE_SHADOW_ARROW_BY_TIME, shadowArrowRing),
  has(P.CREATE_MONEY_BULLET_FOR_EACH_OLD_GOD, per(whisperOf, ifAny(coinRing))),
  has(P.CREATE_ICE_EXPLODE_BY_DELETED_ABILITY, per(deletedAbilitiesOf, nTimes(at(mapPoint, iceExplosion)))),
  has(P.CREATE_COIN_BULLET_BY_TIME, throwCoins),
  has(P.HEAL_MONEY_BY_TIME, per(coinsOf, rounded(Math.floor, healAmount))),
  onRandomEnemies(P.SLOW_DOWN_RANDOM_ENEMY_BY_TIME, slow),
  has(P.CREATE_CHAOS_STONE_RAIN_BY_TIME, chaosStones),
  gives(P.CREATE_JUDGEMENT_SWORD_BY_TIME_BASE_ON_DEFENCE, ({ player }, count) =>
    world().shots.createJudgementSword(player, count),
  ),
  has(P.DAMAGE_TO_RANDOM_ENEMY_BASE_ON_CUR_HP_BY_TIME, toRandomEnemies(amount(CRUSH_SHARE, per(maxHpOf, plainHit)))),
  has(P.CREATE_FIRE_BO_BY_TIME, fireWaves),
  has(P.CREATE_ICE_BO_BY_TIME, iceWaves),
  has(P.CREATE_FIRE_BALL_BY_TIME, fireBalls),
  when(isMorning, has(P.HOLY_BO_BY_TIME_BASE_SYSTEM_TIME, holyWaves)),
  when(not(isMorning), has(P.FIRE_BALL_BY_TIME_BASE_SYSTEM_TIME, fireBalls)),
  ...byCurseLevel,

  gives(P.SWIFT_CAST_BY_TIME_BASE_SKILL_NUM, weighted(nTimes(swiftCast))),
  has(P.SWIFT_CAST_FOR_EACH_OLD_GOD, per(whisperOf, nTimes(swiftCast))),
  has(P.EVIL_FIRE_BO_FOR_EACH_OLD_GOD, per(whisperOf, ifAny(evilFireWaves))),
  has(P.CREATE_TREASURE_BY_TIME, treasures),
  has(P.CREATE_MIFA_BALL_BY_TIME, mifaBalls),
  has(P.CREATE_SIN_DEMON_BY_TIME, (_, count) => BattleProcessManager.Instance.addCreateEnemyEvent(SIN_DEMON, count)),
  chance(P.CRAZY_BY_TIME, frenzy),
  has(P.HOLY_NOVA_BY_TIME, amount(1, holyNovas)),
  repeat(P.WIND_ATTACK_RANDOM_BY_TIME, at(randomEnemyPlace, windAttack)),
  repeat(P.CREATE_STAR_DROP_RANDOM_BY_TIME, at(randomEnemyPlace, starDrop)),
  repeat(P.CREATE_MAGIC_BLAST_BY_TIME, blastRandomEnemy),
  has(
    P.CREATE_MAGIC_BLAST_RANDOM_BY_TIME_MULTI_FOR_EACH_TALENT,
    amount(1, per(talentCountOf, nTimes(blastRandomEnemy))),
  ),
  repeat(P.CREATE_CLAW_RANDOM_BY_TIME, at(randomEnemyPlace, claw)),
  has(P.CREATE_FIRE_BALL_BY_TIME_BASE_ON_POTENTIAL, per(potentialOf, ifAny(fireBalls))),
  repeat(P.EMPTY_SKILL_BY_TIME, ({ chara }) => chara._afterAttackEffect(SkillType.Special, SkillRange.NONE)),
  when(
    owns(SkillName.ICE_STAFF),
    has(P.SKILL_141_TIME_ATTACK, ({ player }, waves) => fireOwned(player, SkillName.ICE_STAFF, waves)),
  ),
  ...byLuck,
  when(hasPartner, has(P.CREATE_FRIEND_BALL_BY_TIME, friendBalls)),
]

/**
 * Takes the place where other rows pass Math.floor, but it only caps: 412 becomes 300, while 120
 * stays 120.
 */
function limitStrikes(count: number): number {
  return Math.min(count, MOST_STRIKES_BY_DEFENCE)
}

/** By the device's own clock. */
function isMorning(): boolean {
  const { clock } = engine.platform
  // The comparison is strict, so 11:59 is still morning and 12:00 is not.
  return clock.local(clock.now()).hour < NOON
}

/**
 * The same amount is given and taken, fixed when the row plays: 30 hp healed now are 30 hp of
 * damage later, even if the max hp has changed meanwhile.
 */
function borrowHp({ player }: Trigger, hp: number): void {
  heal(player, hp)
  // Each call sets its own timer, so overlapping loans are repaid separately. A loan still open
  // when the battle ends is dropped with its timer.
  after(LOAN_SECONDS, () => stats().unsourcedDamage(player, hp))
}

/** They come even when the damage is avoided. */
function tradeHpForSkeletons({ player }: Trigger, perMaxHp: number): void {
  // Taken from the hp of this moment, so 200 hp cost 20 and the price shrinks as the hp does.
  stats().unsourcedDamage(player, SKELETON_PRICE * hpOf(player))
  // Depends on the max hp, not on the hp just paid. Rounding up gives at least 1 for a positive
  // share: 0.002 of 100 is 0.2 and becomes 1, 0.002 of 900 is 1.8 and becomes 2.
  world().createMinion(player, MinionType.SKELETON, Math.ceil(perMaxHp * maxHpOf(player)))
}
