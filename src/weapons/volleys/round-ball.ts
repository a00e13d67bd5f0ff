/*
 * Fires a ring of balls that all share one kind, drawn once per cast. A kind joins a resource key
 * to a hit type, so the look and the damage cannot drift apart. Upgrades can double the number of
 * balls and how many times each may deal damage.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { Utils } from '@/core/utils'
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, holds } from '@/effects'
import { type Cast, fire, splitsOf, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.ROUND_BALL]: roundBall }

/** The plain ball, then the four elements. */
const KINDS = [
  { key: 'BulletMagicBallObj_1', hitType: HitType.DAMAGE_NORMAL },
  { key: 'BulletMagicBallObj_5', hitType: HitType.DAMAGE_FIRE },
  { key: 'BulletMagicBallObj_6', hitType: HitType.DAMAGE_POISON },
  { key: 'BulletMagicBallObj_2', hitType: HitType.DAMAGE_FREEZE },
  { key: 'BulletMagicBallObj_7', hitType: HitType.DAMAGE_THUNDER },
] as const

/** A ring of slow balls. */
function roundBall(cast: Cast): void {
  const { player } = cast
  const elemental = holds(player, P.SKILL_202_CHANGE_TO_ELEMENT_DAMAGE)
  // The draw starts at 1 to leave out the plain ball, which must therefore stay first in KINDS;
  // without the property index 0 is taken. An element added at the end joins the draw by itself.
  const { key, hitType } = KINDS[elemental ? Utils.randomIntegerWithRange(1, KINDS.length - 1) : 0]

  fire(cast, {
    resourceName: key,
    soundName: 'magic_cast_attack',
    aimType: CreateBulletAimType.Round,
    splitNum: splitsOf(cast) * doubledBy(player, P.SKILL_202_DOUBLE_SPLIT),
    afterInitCallback(bullet) {
      bullet.setHitType(hitType)
      if (holds(player, P.SKILL_202_DOUBLE_DAMAGE_COUNT)) bullet.multiMaxDamageCount(2)
    },
  })
}
