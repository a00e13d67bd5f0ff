// What follows when the two players bump into each other, and when a shield breaks.
import { PropertyType as P } from '@/data/vocab'
import {
  at,
  attackOf,
  chance,
  coins,
  explode,
  has,
  healAmount,
  healParty,
  knockBackAll,
  onRandomEnemies,
  ownPlace,
  type Row,
  rainbowArrowRing,
  repeat,
  summonMinion,
  thunderStrike,
  widePoint,
} from '@/effects'

/**
 * Two tables tie player properties to effects, one for a bump and one for a broken shield. The
 * property's value reaches the effect as its amount, count or chance.
 */
export const afterBump: Row[] = [
  has(P.COLLISION_OTHER_HEAL, healAmount),
  repeat(P.COLLISION_OTHER_CREATE_THUNDER, at(widePoint, thunderStrike)),
  has(P.COLLISION_OTHER_CREATE_RAINBOW_ARROW, rainbowArrowRing),
  chance(P.COLLISION_OTHER_CREATE_MINION, summonMinion),
  has(P.COLLISION_OTHER_CREATE_COIN, at(ownPlace, coins)),
  chance(P.BACK_POWER_ALL_BY_OTHER_COLLISION, knockBackAll()),
]

/**
 * The heal is a share of attack but at least 1: a rate of 0.02 with an attack of 30 gives 0.6,
 * which is raised to 1.
 */
export const afterShieldBreak: Row[] = [
  onRandomEnemies(P.SHIELD_EXPLODE, explode),
  has(P.HEAL_ALL_BY_SHIELD_0_BASE_ON_ATTACK, ({ player }, rate) =>
    healParty(player, Math.max(1, rate * attackOf(player))),
  ),
]
