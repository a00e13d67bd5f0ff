// What effects put on the field, in the forms that rows take.
import { type EffectType, MinionType } from '@/data/vocab'
import type { Vec2 } from '@/engine'
import { pickOne } from './rolls'
import type { Effect, Row } from './triggers'
import { stats, world } from './values'

/** The enemy that some builds call, and that rewards whoever catches it. */
export const SIN_DEMON = 6602
/**
 * `miniSpiders` draws from these two; the first is also its fallback when the draw gives nothing.
 */
const MINI_SPIDERS = [MinionType.MINI_CHARM_SPIDER, MinionType.MINI_EARTH_SPIDER]

// At a place: these go with `at` and `laterThere`.

export const explosion = (player: number, place: Vec2) => world().shots.createExplodeBullet(player, place)
/**
 * `world()` is called when the effect runs, not when this module loads, so rows can be declared
 * before there is a field.
 */
export const iceExplosion = (player: number, place: Vec2) => world().shots.createFreezeExplodeBullet(player, place)
export const bloodExplosion = (player: number, place: Vec2) => world().shots.createBloodExplode(player, place)
export const groundFire = (player: number, place: Vec2) => world().shots.createFireBullet(player, place)
export const poisonLake = (player: number, place: Vec2) => world().shots.createPoisonLakeBullet(player, place)
export const poisonSmoke = (player: number, place: Vec2) => world().shots.createPoisonSmokeBullet(player, place)
export const thunderStrike = (player: number, place: Vec2) => world().shots.createThunderBullet(player, place)
export const windAttack = (player: number, place: Vec2) => world().shots.createWindAttack(player, place)
export const starDrop = (player: number, place: Vec2) => world().shots.createStarDrop(player, place)
/**
 * Shares its maker with `knockBackWaves`: here a place and a single wave, there `null` for the
 * place and a count.
 */
export const knockBackWave = (player: number, place: Vec2) => world().shots.createBackPowerBo(player, place, 1)
export const claw = (player: number, place: Vec2) => world().shots.createClaw(player, 0, place)
export const phantom = (player: number, place: Vec2) => world().shots.createPhantom(player, place)
export const magicBlast = (player: number, place: Vec2) => world().shots.createMagicBlast(player, place, 1)
/**
 * Takes the count as a third argument, so it needs a caller that passes a value as well as a
 * place.
 */
export const magicBlasts = (player: number, place: Vec2, n: number) => world().shots.createMagicBlast(player, place, n)
/**
 * The maker wants the count before the place, the reverse of `createMagicBlast`. It also belongs
 * to the world itself and not to its `shots`.
 */
export const coins = (player: number, place: Vec2, n: number) => world().createExtraMoney(player, n, place)

// From the character, with a count. A ring flies outward all round, a fan along the aim.

export const rainbowArrowRing: Effect = ({ player }, n) => world().shots.createRainbowArrow(player, n)
/**
 * The count arrives as the effect's value. `amount(3, rainbowArrowFan)` on a trigger of weight 2
 * makes one call with 6.
 */
export const rainbowArrowFan: Effect = ({ player }, n) => world().shots.createRainbowArrowInDirection(player, n)
export const shadowArrowRing: Effect = ({ player }, n) => world().shots.createShadowArrow(player, n)
export const shadowArrowFan: Effect = ({ player }, n) => world().shots.createShadowArrowInDirection(player, n)
export const holyArrowFan: Effect = ({ player }, n) => world().shots.createHolyArrowInDirection(player, n)
export const coinRing: Effect = ({ player }, n) => world().shots.createMoneyBullet(player, n)
export const coinFan: Effect = ({ player }, n) => world().shots.createMoneyBulletInDirection(player, n)
/**
 * The maker takes two counts, and this one and `missileStream` fill opposite ones: a value of 3
 * becomes 3 and 1 here, but 1 and 3 there. Swapping them would turn one form into the other.
 */
export const missileFan: Effect = ({ player }, n) => world().shots.createMagicBulletInDirection(player, n, 1)
export const missileStream: Effect = ({ player }, n) => world().shots.createMagicBulletInDirection(player, 1, n)
export const knockBackWaves: Effect = ({ player }, n) => world().shots.createBackPowerBo(player, null, n)
/**
 * Both `null` arguments leave the maker without a given place, so that the count can go in the
 * fourth position.
 */
export const holyWaves: Effect = ({ player }, n) => world().shots.createHolyBo(player, null, null, n)
export const fireWaves: Effect = ({ player }, n) => world().shots.createFireBo(player, n)
export const evilFireWaves: Effect = ({ player }, n) => world().shots.createEvilFireBo(player, n)
export const iceWaves: Effect = ({ player }, n) => world().shots.createIceBo(player, n)
export const holyNovas: Effect = ({ player }, n) => world().shots.createHolyNova(player, n)
export const bloodSlashes: Effect = ({ player }, n) => world().shots.createBleedAttack(player, n)
export const fireBalls: Effect = ({ player }, n) => world().shots.createFireBall(player, n)
export const iceBalls: Effect = ({ player }, n) => world().shots.createIceBall(player, n)
export const thunderBalls: Effect = ({ player }, n) => world().shots.createThunderBall(player, n)
export const friendBalls: Effect = ({ player }, n) => world().shots.createFriendBall(player, n)
export const mifaBalls: Effect = ({ player }, n) => world().shots.createMifaBall(player, n)
export const baseballs: Effect = ({ player }, n) => world().shots.createBaseballBall(player, n)
export const flyShields: Effect = ({ player }, n) => world().shots.createFlyShieldBullet(player, n)
export const miniStars: Effect = ({ player }, n) => world().shots.createMiniStar(player, n)
export const chaosStones: Effect = ({ player }, n) => world().shots.createChaosStone(player, n)
/**
 * Treasures, hearts and totems are made by the world itself, not by its `shots`, but take the
 * count in the same way.
 */
export const treasures: Effect = ({ player }, n) => world().createTreasure(player, n)
export const healHearts: Effect = ({ player }, n) => world().createHealHeart(player, n)
export const totems: Effect = ({ player }, n) => world().createTotem(player, n)

/**
 * This row and the next two pass no count and leave it to the maker's default. As rows they ignore
 * the trigger's weight unless wrapped, for instance in `perWeight`.
 */
export const holyWave: Row = ({ player }) => world().shots.createHolyBo(player)
/**
 * `nTimes(bloodSlash)` makes a separate call for each repetition, while `bloodSlashes` makes one
 * call with the whole count.
 */
export const bloodSlash: Row = ({ player }) => world().shots.createBleedAttack(player)
export const flash: Row = ({ player }) => world().shots.createFlash(player)
/** At level 1. */
export const wildMagic: Row = ({ player }) => world().shots.createWildMagic(player, 1)
export const summonMinion: Row = ({ player }) => world().createMinion(player, MinionType.NORMAL, 1)

/**
 * Hands the count on as it is. A value that may be a fraction or 0 can be wrapped in `rounded` or
 * `ifAny` first.
 */
export function minions(type: MinionType): Effect {
  return ({ player }, count) => world().createMinion(player, type, count)
}

/** One roll decides the kind for all of them. */
export const miniSpiders: Effect = ({ player }, count) =>
  world().createMinion(player, pickOne(MINI_SPIDERS) ?? MINI_SPIDERS[0], count)

/** Waves of coins by a share of the coins held, times the weight; none is spent. */
export const throwCoins: Effect = ({ player, weight = 1 }, share) => {
  // Rounded before the weight is applied: a share of 0.1 of 25 coins is 2.5, so 3 waves, and 6 at
  // weight 2. With 4 coins it is 0.4, which rounds to 0, and nothing is thrown.
  const waves = Math.round(share * stats().getCurMoney(player))
  // The weight is already multiplied in here. Wrapping this effect in `amount` or `weighted` would
  // count it twice: with 100 coins, a share of 0.1 and weight 2, that gives 40 waves and not 20.
  if (waves > 0) world().shots.createMoneyBullet(player, waves * weight)
}

/** Without a sign, one is rolled. */
export function signRandomEnemies(type?: EffectType): Effect {
  // The sign is fixed when the row is declared, while the number of enemies comes with each call.
  return ({ player }, count) => world().createSignToRandomEnemies(player, count, type)
}

/**
 * A row and not an effect, since it reaches every enemy and has no use for a count. Called without
 * a type, it passes `undefined` on and leaves the choice of sign to the world.
 */
export function signAllEnemies(type?: EffectType): Row {
  return ({ player }) => world().signToAllEnemies(player, type)
}
