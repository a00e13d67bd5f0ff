// What follows damage that was taken. No row changes the damage that started it.
import {
  CharaMoment,
  CustomBlessType,
  CustomDifficultyType,
  EffectType,
  HitType,
  PropertyType as P,
  SkillName,
  SkillRange,
  SkillType,
} from '@/data/vocab'
import {
  after,
  amount,
  at,
  attackOf,
  block,
  bloodExplosion,
  burn,
  chainLightning,
  chance,
  chaosStones,
  claw,
  coins,
  delayed,
  ECHO_DELAY,
  type Effect,
  explode,
  explosion,
  fireOwned,
  fireWaves,
  flash,
  forPartner,
  freeze,
  frenzy,
  friendBalls,
  has,
  hasPartner,
  hasten,
  heal,
  healAmount,
  healHearts,
  horrify,
  hpOf,
  hurtSelf,
  isBlessed,
  isCooledDown,
  isDayOver,
  isEroded,
  knockBackAll,
  knockBackWaves,
  maxHpOf,
  mayGrow,
  miniStars,
  missileStream,
  nearPoint,
  nonZero,
  type OnEnemy,
  oncePerDay,
  onRandomEnemies,
  ownPlace,
  partnerOf,
  per,
  pick,
  poison,
  type Row,
  randomEnemyPlace,
  repeat,
  runRows,
  shadowStrike,
  sign,
  slow,
  staggered,
  startsCooldown,
  stats,
  strike,
  summonMinion,
  swiftCast,
  type Trigger,
  times,
  toNearestAndRandom,
  toNearestEnemy,
  toRandomEnemies,
  when,
  wildMagic,
  windAttack,
  wins,
  withChance,
  world,
} from '@/effects'
import { NetworkManager } from '@/managers'
import { isMirrored, isOwnOnline } from '../data/ownership'
import type { Hurt } from './damage-source'
import { runDeathEffects } from './death'
import { afterContact } from './hurt-by-contact'

/**
 * Used for the heals after a hit, for the gaps between empty melee attacks and for passing a hit
 * to the partner.
 */
const REACTION_DELAY = 0.1
// Shares of the max hp.
const BIG_HURT = 0.15
const DESPERATE_HP = 0.1
const CRAZY_HP = 0.2
/**
 * Keeps hits in quick succession from each paying coins.
 */
const COIN_COOLDOWN = 0.5
/** The damage that the day's first coins cost, and how that price grows with each payout. */
const COIN_PRICE = 10
/**
 * The price is 10 for the first payout of the day, 11 for the second and 12.1 for the third.
 */
const COIN_PRICE_GROWTH = 1.1
const PHOENIXES = 5
const NIGHT_SECONDS = 5
/**
 * Starts together with the night, not after it.
 */
const NIGHT_COOLDOWN = 10

/**
 * The amount is fixed when the row plays and only the heal waits. Later rows of the same run that
 * test for low hp therefore do not see it yet.
 */
const healSoon = delayed(REACTION_DELAY, healAmount)
/**
 * Used as a plain test it gets no share and falls back to 0.15, so 30 damage is big for a max hp
 * of 200. ifBigHurt passes the property's value instead.
 */
const isBigHurt = ({ player, damage }: Hurt, share = BIG_HURT) => damage >= share * maxHpOf(player)
const hasHpAtMost = (share: number) => (hurt: Hurt) => stats().getPercentHp(hurt.player) <= share
/**
 * A killing hit also leaves the hp under the limit. Without the first test it would set off
 * effects meant for a survivor.
 */
const survivedWith = (share: number) => (hurt: Hurt) => hpOf(hurt.player) > 0 && hasHpAtMost(share)(hurt)

/** Makes the value the share of the max hp that the damage must reach. */
function ifBigHurt(action: Row<Hurt>): Effect<Hurt> {
  return (hurt, share) => {
    // The action gets no value, since the value has served as the threshold: 0.3 with a max hp of
    // 200 asks for 60 damage.
    if (isBigHurt(hurt, share)) action(hurt)
  }
}

/**
 * Wrapped apart from its row because the row must first compare the hp with its own limit; a hit
 * that fails there does not use up the day's call.
 */
const callPhoenixes = oncePerDay(({ player }) => times(PHOENIXES, () => fireOwned(player, SkillName.PHOENIX)))

/**
 * Runs for damage of any origin, so no row here may count on an enemy or a bullet. The full
 * recovery stands before the frenzy and phoenix rows, which then judge the hp it has left. The
 * partner rows share one test at the end, so a player without a partner costs them no draw.
 */
const afterAnyDamage: Row<Hurt>[] = [
  chance(P.BACK_POWER_BO_ON_HIT, amount(1, knockBackWaves)),
  has(P.BLOCK_GET_BY_DAMAGED, ifBigHurt(block)),
  has(P.HURT_MUCH_SEEM_AS_DEAD, ifBigHurt(runDeathEffects)),
  when<Hurt>(isBigHurt, has(P.CREATE_HEAL_HEART_BY_BIG_HURT, healHearts)),
  chance(P.RECOVER_HP_ON_DAMAGED, (hurt) => healSoon(hurt, 0.3 * hurt.damage)),
  chance(P.HEAL_MAX_HP_WHEN_DAMAGED, amount(0.02, per(maxHpOf, healSoon))),
  has(P.HEAL_HP_WHEN_DAMAGED, withChance(0.2, healSoon)),
  chance(P.SWIFT_CAST_ON_DAMAGED, swiftCast),
  nonZero(P.DAMAGE_RANDOM_ENEMY_WHEN_DAMAGED, ({ player }, share) =>
    pick(1, (enemy) => strike({ player, enemy }, share)),
  ),
  when(
    isCooledDown('hurtMoney'),
    has(P.CREATE_COIN_BY_DAMAGED, withChance(0.1, startsCooldown('hurtMoney', COIN_COOLDOWN, at(ownPlace, coins)))),
  ),
  chance(P.CREATE_MINI_STAR_BY_HURT, amount(1, miniStars)),
  mayGrow(P.CHAOS_DAMAGE_MULTI_FOREVER_BY_HURT, 0.05),
  chance(P.CREATE_CHAOS_STONE_RAIN_BY_HURT, amount(5, chaosStones)),
  onRandomEnemies(P.FREEZE_RANDOM_ENEMY_BY_HURT, freeze),
  onRandomEnemies(P.BURN_RAND_ENEMY_BY_DAMAGED, burn),
  onRandomEnemies(P.EXPLODE_BY_HURT, explode),
  has(P.TURRET_EXPLODE_BY_HURT, ({ player }, count) => world().shots.createExplodeAroundTurrets(player, count)),
  chance(P.HEAL_ALL_MINION_BY_HURT, ({ player }) => world().healAllMinions(3 * attackOf(player), false)),
  has(P.HORROR_NEAREST_AND_RANDOM_BY_HURT, toNearestAndRandom(horrify)),
  chance(P.CHAOS_DAMAGE_RANDOM_BY_HURT, amount(5, toRandomEnemies(chaosStrike))),
  chance(
    P.SHADOW_DAMAGE_NEAREST_BY_HURT,
    toNearestEnemy((target) => strike(target, 0.5, HitType.DAMAGE_SHADOW)),
  ),
  nonZero(P.DAMAGE_MULTI_ACC_BY_KILL_ENEMY, ({ player }) => stats().resetUndamagedKillCount(player)),
  chance(P.CREATE_MINION_BY_DAMAGED, summonMinion),
  onRandomEnemies(P.SLOW_DOWN_BY_DAMAGED, slow),
  sign(P.CURSE_SIGN_RANDOM_BY_HURT, EffectType.CURSE_SIGN),
  onRandomEnemies(P.SHADOW_ATTACK_RANDOM_BY_HURT, shadowStrike),
  when(isBlessed(CustomBlessType.RECOVER_ALL_WHEN_HP_LOW), when(survivedWith(DESPERATE_HP), oncePerDay(recoverFully))),
  when<Hurt>(survivedWith(CRAZY_HP), has(P.CRAZY_BY_LOW_HP, oncePerDay(frenzy))),
  has(P.CREATE_MONEY_BY_COST_HP, payForDamage),
  has(P.SKILL_109_ATTACK_WHEN_HURT, ({ player }) =>
    after(ECHO_DELAY, () => fireOwned(player, SkillName.HOLY_SHIELD, 1)),
  ),
  has(P.SKILL_802_LOW_HP_TRIGGER, (hurt, limit) => {
    // Strict, unlike hasHpAtMost: a limit of 0.3 is met at 29 percent but not at exactly 30.
    if (stats().getPercentHp(hurt.player) < limit) callPhoenixes(hurt)
  }),
  chance(P.SKILL_802_HURT_CD_REDUCE, hasten(SkillName.PHOENIX)),
  chance(P.TRIGGER_ALL_POISON_BY_HURT, () => world().triggerPoisonDamageToAllPoisonEnemies()),

  when<Hurt>(
    hasPartner,
    chance(P.CREATE_FRIEND_BALL_ON_DAMAGED, amount(1, friendBalls)),
    when<Hurt>(hasHpAtMost(DESPERATE_HP), nonZero(P.SWITCH_POS_BY_BIG_DAMAGED, oncePerDay(switchPlaces))),
    forPartner(has(P.HEAL_BY_OTHER_HURT, healSoon)),
  ),
]

/**
 * Runs when an enemy or a bullet is known. A bullet may come without its enemy, so rows that use
 * the enemy must allow for none.
 */
const afterEnemyDamage: Row<Hurt>[] = [
  repeat(P.EXPLODE_BY_DAMAGED, at(nearPoint, explosion)),
  has(P.CREATE_FLASH_BY_DAMAGED, (hurt, perDay) => {
    // The value is the number of flashes a day: with 2, the third hit finds a count of 2 and stops
    // here.
    if (stats().getCountInOneDay(hurt.player, P.CREATE_FLASH_BY_DAMAGED) >= perDay) return
    stats().addCountInOneDay(hurt.player, P.CREATE_FLASH_BY_DAMAGED)
    flash(hurt)
  }),
  repeat(P.CREATE_BLOOD_EXPLODE_BY_DAMAGED, at(randomEnemyPlace, bloodExplosion)),
  chance(P.WILD_MAGIC_1_BY_DAMAGED, wildMagic),
  chance(P.CRAZY_BY_HURT, frenzy),
  chance(P.HURT_AGAIN_BY_ENEMY, (hurt) => hurtSelf(hurt, hurt.damage)),
  has(P.BACK_POWER_ALL_BY_ENEMY_HURT, knockBackAll()),
  has(P.WIND_ATTACK_RANDOM_BY_HURT, ({ player, enemy }, count) => {
    // The attacker is struck in addition to the random enemies and may be drawn again, so a count
    // of 2 makes up to three attacks.
    if (enemy) windAttack(player, enemy.node.worldPosition)
    pick(count, (other) => windAttack(player, other.node.worldPosition))
  }),
  repeat(P.CREATE_CLAW_BY_ENEMY_HURT, at(randomEnemyPlace, claw)),
  onRandomEnemies(P.POSION_BY_BE_DAMAGED, poison),
  chance(P.SWIFT_CAST_ON_ENEMY_DAMAGED, swiftCast),
  has(P.TAKE_UNSOURCED_DAMAGE_BY_DAMAGED_FROM_ENEMY, amount(1, hurtSelf)),
  has(P.REVENGE_SIGN_BY_HURT, ({ player, enemy }) => enemy?.showEffect(EffectType.REVENGE_SIGN, true, player)),
  has(P.CREATE_FIRE_BO_BY_DAMAGED, fireWaves),
  onRandomEnemies(P.CREATE_LIGHTING_CHAIN_BY_DAMAGED, chainLightning),
  has(P.EMPTY_MELEE_ATTACK_BY_DAMAGED_FROM_ENEMY, ({ chara }, count) =>
    staggered(count, 0, REACTION_DELAY, () => chara._afterAttackEffect(SkillType.None, SkillRange.MELEE)),
  ),
  when(isEroded(CustomDifficultyType.HURT_DARK), darken),
  (hurt) => {
    // A hit that came from the partner is not passed on, or two partners with this effect would
    // send it back and forth. The chance is the partner's own property and is tested last, so no
    // draw is made without a partner.
    if (!hurt.fromPartner && hasPartner() && wins(partnerOf(hurt.player), P.OTHER_HURT_SEEM_AS_SELF_HURT))
      shareWithPartner(hurt)
  },
]

const afterShot: Row[] = [has(P.BOUNCE_BACK_BULLET_BY_DAMAGED, missileStream)]

/**
 * Entry point after damage. The general table runs first, then the one for enemies and bullets,
 * then either the contact or the shot table; a known enemy wins over a bullet. Once the day is
 * over nothing reacts.
 */
export function runHurtEffects(hurt: Hurt): void {
  if (isDayOver()) return
  const { enemy, bullet } = hurt
  runRows(afterAnyDamage, hurt)
  if (enemy || bullet) runRows(afterEnemyDamage, hurt)
  // The copy carries an enemy that is known to exist, which the rows of the contact table require.
  if (enemy) runRows(afterContact, { ...hurt, enemy })
  else if (bullet) runRows(afterShot, hurt)
}

function chaosStrike(target: OnEnemy): void {
  // The strength is drawn for each target, so the five strikes of one hurt can differ.
  strike(target, stats().randomChaos(target.player, 0.3, 0.7), HitType.DAMAGE_CHAOS)
}

function recoverFully({ player }: Trigger): void {
  // The whole max hp is at least as much as can be missing, so the hp left need not be read.
  heal(player, maxHpOf(player))
  world().createCharaReviveEffect(player)
}

/** The copy of a partner's character does not know yet how much hp the hit has left. */
function switchPlaces({ player }: Trigger): void {
  if (isMirrored(player)) return
  world().switchPlayersPos()
  // Only the side that owns the character reports the switch, after making it locally.
  if (isOwnOnline(player)) NetworkManager.Instance.sendBattleCharaMoment(CharaMoment.SWITCH_PLACES)
}

function payForDamage({ player, chara, damage }: Hurt, count: number): void {
  // Damage is saved up over several hits: at a price of 10, hits of 6 and 5 pay on the second.
  chara.today.damageTowardCoins += damage
  const payouts = stats().getCountInOneDay(player, P.CREATE_MONEY_BY_COST_HP)
  if (chara.today.damageTowardCoins < COIN_PRICE * COIN_PRICE_GROWTH ** payouts) return
  // The surplus is dropped, so one hit of 100 pays once and the next payout starts from 0.
  chara.today.damageTowardCoins = 0
  // Must follow the price test above, which reads the number of earlier payouts.
  stats().addCountInOneDay(player, P.CREATE_MONEY_BY_COST_HP)
  coins(player, chara.node.worldPosition, count)
}

function darken(): void {
  // The cooldown belongs to the world and not to a player, so a hit on either partner is held back
  // by it.
  if (world().getHurtNightCd() > 0) return
  world().setNight(NIGHT_SECONDS)
  world().setHurtNightCd(NIGHT_COOLDOWN)
}

/** The partner reacts also when the attacker has died meanwhile, but not when its node already serves another enemy. */
function shareWithPartner({ player, damage, enemy, bullet }: Hurt): void {
  // Read now, because inside the timer it would always match the enemy's current serial.
  const serial = enemy?.lease.serial
  after(REACTION_DELAY, () => {
    // Looked up when the timer fires, since the partner may have died or gone in the meantime.
    const partner = world().getCharaController(partnerOf(player))
    const isStranger = enemy && !enemy.isDead() && enemy.lease.serial !== serial
    if (partner && !partner.isDead() && !isStranger) partner.dealDamagedEffect(damage, enemy, bullet, true)
  })
}
