/*
 * Casts lumps of ice and pays out rewards sized by their number. The shield and the coins are
 * granted straight away, before anything is fired. Each lump then carries a first-hit callback
 * that sets off one explosion where it struck.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { gainOf, holds, stats, world, worthOf } from '@/effects'
import { createCurseExplode, createFreezeExplodeBullet } from '../creators'
import { type Cast, fire, splitsOf, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.ICE_BOOM]: iceBoom }

/** Lumps of ice that burst at their first hit. */
function iceBoom(cast: Cast): void {
  const { player } = cast
  const splits = splitsOf(cast) + worthOf(player, P.SKILL_206_SPLIT_ADD_BY_CURSE_TAG)
  // The shield counts whole splits, while the coins below are rounded after multiplying. With 2.5
  // splits and a gain of 3, the shield is 3 * 2 = 6 and the coins are floor(7.5) = 7.
  const shieldGain = gainOf(player, P.SKILL_206_GET_SHIELD) * Math.floor(splits)
  if (shieldGain > 0) stats().gainShield(player, shieldGain)
  dropCoins(player, Math.floor(splits * gainOf(player, P.SKILL_206_CREATE_MONEY)))
  const cursed = holds(player, P.SKILL_206_CHANGE_TO_CURSE_EXPLODE)
  // Look and explosion hang on the same flag, read once per cast, so they agree for the whole
  // volley.
  const burst = cursed ? createCurseExplode : createFreezeExplodeBullet

  fire(cast, {
    resourceName: cursed ? 'BulletIceBoomObj2' : 'BulletIceBoomObj',
    soundName: 'shoot_arrow_ice',
    splitNum: splits,
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_FREEZE)
      bullet.setFirstHitCallback((position) => burst(player, position))
    },
  })
}

function dropCoins(player: number, count: number): void {
  // A count of 0 or less makes this false without drawing a place, and a lookup that finds no
  // place also drops nothing.
  const place = count > 0 && world().getRandWorldPosAroundChara(player, 100, 100)
  if (place) world().createExtraMoney(player, count, place)
}
