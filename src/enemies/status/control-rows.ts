// What the build of the player behind a freeze, stun, horror or slow adds at its start, at a repeat and at its end.
import { EffectType, HitType, PropertyType as P } from '@/data/vocab'
import {
  burnAgain,
  callThunder,
  chance,
  freeze,
  has,
  healToldByHost,
  horrify,
  hurtSelf,
  isBurning,
  isPoisoned,
  later,
  laterThere,
  leaveSign,
  type OnEnemy,
  placeOf,
  type Row,
  shadowStrike,
  slow,
  solidHit,
  stats,
  strike,
  strikeCapped,
  stun,
  swiftCast,
  when,
  world,
} from '@/effects'

/**
 * Rows run in the order listed. Each gets the enemy and the player who set it off; a `has` row
 * also gets the property's value.
 */
type Rows = readonly Row<OnEnemy>[]

const { DAMAGE_CHAOS, DAMAGE_FREEZE } = HitType
/**
 * Seconds by which some effects of a freeze trail behind it.
 */
const SOON = 0.2

const frostStrike = (t: OnEnemy, count: number) => strike(t, count, DAMAGE_FREEZE)
/**
 * Takes no value from its row: the property only switches the strike on, and its size is drawn
 * between 0.5 and 1.5.
 */
const chaosStrike = (t: OnEnemy) => strike(t, stats().randomChaos(t.player, 0.5, 1.5), DAMAGE_CHAOS)

/**
 * Run once per freeze, when the status is already on and its time is set.
 */
export const onFreeze: Rows = [
  has(P.FREEZE_EXTRA_DAMAGE, frostStrike),
  has(P.FREEZE_DAMAGE_BY_FREEZE_BASE_ON_MAX_HP, ({ enemy, player }, share) =>
    enemy.damaged(player, stats().calculateDamage(player, share * stats().getMaxHp(player)), true, DAMAGE_FREEZE),
  ),
  chance(P.SWIFT_CAST_BY_FREEZE, swiftCast),
  has(P.UNSOURCED_DAMAGE_BY_FREEZE, hurtSelf),
  has(P.FREEZE_DAMAGE_MAX_HP_BY_FREEZE, (t) => strikeCapped(t, 0.1 * t.enemy._maxHp, DAMAGE_FREEZE)),
  has(P.CREATE_THUNDER_BY_FREEZE, callThunder(1)),
  chance(
    P.CHAOS_STONE_RAIN_BY_FREEZE,
    laterThere(SOON, (player, place) => world().shots.createChaosStone(player, 1, place)),
  ),
  chance(P.SHADOW_ATTACK_BY_FREEZE, later(SOON, shadowStrike)),
  chance(P.CURSE_SIGN_BY_FREEZE, later(SOON, leaveSign(EffectType.CURSE_SIGN))),
  chance(
    P.MIFA_BALL_BY_FREEZE,
    laterThere(SOON, (player) => world().shots.createMifaBall(player, 1)),
  ),
  when(isBurning, chance(P.BURN_TRIGGER_BY_FREEZE, burnAgain)),
  chance(P.HOLY_ARROW_BY_FREEZE, ({ player }) => world().shots.createHolyArrowInDirection(player, 1)),
  chance(P.CREATE_TREASURE_BY_FREEZE, (t) => world().createTreasure(t.player, 1, placeOf(t))),
]

/**
 * Run in place of the rows above when a frozen enemy is frozen again. The shares here are of the
 * player's maximum health and of the enemy's current health.
 */
export const onFreezeAgain: Rows = [
  has(P.HEAL_MAX_HP_BY_REPEAT_FREEZE, (t, share) => healToldByHost(t, share * stats().getMaxHp(t.player))),
  has(P.FREEZE_HP_RATE_DAMAGE_BY_REPEAT_FREEZE, (t, share) => strikeCapped(t, share * t.enemy._hp, DAMAGE_FREEZE)),
]

/**
 * Run when the freeze is already off, for the player who owned it.
 */
export const onThaw: Rows = [
  has(P.EXTRA_FREEZE_DAMAGE_BY_UNFREEZE, frostStrike),
  chance(P.HORROR_BY_FREEZE_END, horrify),
]

export const onStun: Rows = [
  when(
    isPoisoned,
    has(P.POISON_TIME_ADD_BY_STUN, ({ enemy }, seconds) => {
      // Adds to the poison's clock directly, because `begin` would only keep the longer of two
      // times: 1.2 s left and a value of 2 make 3.2 s.
      enemy.life.poison.left += seconds
    }),
  ),
  has(P.DAMAGE_ENEMY_MAX_HP_BY_STUN, (t, share) => strikeCapped(t, share * t.enemy._maxHp)),
  has(P.STUN_TRIGGER_SOLID_DAMAGE_ONCE, solidHit),
  has(P.DAMAGE_BY_STUN, strike),
  chance(P.QTE_SIGN_BY_STUN, leaveSign(EffectType.QTE_SIGN)),
  chance(P.CREATE_CURSE_EXPLODE_BY_STUN, (t) => world().shots.createCurseExplode(t.player, placeOf(t))),
]

/**
 * A freeze can follow a stun at once, since each status has its own clock and its own immunity.
 */
export const onWake: Rows = [has(P.STUN_TRIGGER_SLOW, slow), chance(P.FREEZE_BY_STUN_END, freeze)]

/**
 * The damage asked for is 5 to 15 percent of the enemy's maximum health, so 50 to 150 of 1000,
 * before the cap.
 */
export const onHorror: Rows = [
  has(P.CHAOS_DAMAGE_MAX_HP_BY_HORROR, (t) =>
    strikeCapped(t, t.enemy._maxHp * stats().randomChaos(t.player, 0.05, 0.15), DAMAGE_CHAOS),
  ),
  has(P.SHADOW_ATTACK_BY_HORROR, shadowStrike),
]

export const onHorrorAgain: Rows = [has(P.CHAOS_DAMAGE_BY_REPEAT_HORROR, chaosStrike)]

/**
 * Run for the owner of the horror that has just ended, after the enemy's speed was refreshed.
 */
export const onCalm: Rows = [has(P.CHAOS_DAMAGE_BY_HORROR_END, chaosStrike), chance(P.SUTN_BY_HORROR_END, stun)]

/**
 * Run only by the first slow. Slowing an enemy again deepens the slow without coming here.
 */
export const onSlow: Rows = [
  has(P.SHADOW_ATTACK_BY_SLOW, shadowStrike),
  has(P.DAMAGE_BY_SLOW, strike),
  chance(P.EXPLODE_SIGN_BY_SIGN, leaveSign(EffectType.EXPLODE_SIGN)),
]

/** These two run for every player, whoever caused the status. */
export const stunPulse = has(P.SOLID_DAMAGE_WHEN_STUN, solidHit)
/**
 * Kept apart from the lists because the pulses in controls hand single rows to `forEachPlayer`.
 */
export const slowPulse = has(P.SOLID_DAMAGE_WHEN_SLOW_DOWN, solidHit)
