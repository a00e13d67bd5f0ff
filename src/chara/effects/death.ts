// What a death does in a battle of two; alone it ends the run.
import { PropertyType as P } from '@/data/vocab'
import {
  at,
  chaosStones,
  explosion,
  forPartner,
  grow,
  has,
  hasPartner,
  inTurn,
  nearPoint,
  nonZero,
  partnerOf,
  type Row,
  repeat,
  runRows,
  stats,
  type Trigger,
  wildMagic,
} from '@/effects'

/**
 * A death runs one table for the player who died, and some of its rows act for the partner. This
 * row is a constant because it is used twice there, once for each of the two, each time with that
 * player's own property.
 */
const countAnyDeath = nonZero(P.DAMAGE_MULTI_FOREVER_BY_ANY_DEAD, ({ player }, step) =>
  stats().addForeverChangedValue(player, P.DAMAGE_MULTI_FOREVER_BY_ANY_DEAD, step, true),
)

const afterDeath: Row[] = [
  repeat(P.DEAD_EXPLODE, at(nearPoint, explosion)),
  has(P.WILD_MAGIC_BY_DEAD, inTurn(wildMagic)),
  has(P.CREATE_CHAOS_STONE_RAIN_BY_DEAD, chaosStones),
  grow(P.ATTACK_FOREVER_ADD_BY_DEAD, true),
  grow(P.MAX_HP_FOREVER_ADD_BY_DEAD, true),
  grow(P.DEFENCE_ADD_FOREVER_BY_DEAD, true),
  countAnyDeath,
  forPartner(countAnyDeath),
  has(P.GAIN_MONEY_TO_OTHER_BY_DEAD, ({ player }, count) => stats().tryChangeMoney(partnerOf(player), count)),
  forPartner(grow(P.INCOME_ADD_FOREVER_BY_OTHER_DEAD)),
]

/**
 * The check also protects the rows, which look up the partner without asking whether there is one.
 */
export function runDeathEffects(trigger: Trigger): void {
  if (hasPartner()) runRows(afterDeath, trigger)
}
