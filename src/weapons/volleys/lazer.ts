/*
 * Fires beams that start further from the character as the level rises, at 80 + 20 * level, which
 * is 140 at level 3.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { valueOf } from '@/effects'
import { type Cast, fire, roundIf, splitsOf, type VolleyTable } from '../dispatch/requests'
import { upgradeLazer } from '../projectiles/beams/upgrades'

export const volleys: VolleyTable = { [SkillName.LAZER]: lazer }

/** A beam across the whole field. */
function lazer(cast: Cast): void {
  // Used twice: it is added to the splits, and any value above 0 also requests the round aim. With
  // 3 splits and 2 extra beams, 5 are fired.
  const extraBeams = valueOf(cast.player, P.SKILL_217_SPLIT_ADD_ATTACK_AROUND_HALF_DAMAGE)

  fire(cast, {
    resourceName: 'BulletLazerObj',
    createNode: 'Bullet3Node',
    soundName: 'magic_cast_lazer',
    splitNum: splitsOf(cast) + extraBeams,
    aimType: roundIf(extraBeams > 0),
    createForwardDistance: 80 + 20 * cast.level,
    afterInitCallback: upgradeLazer,
  })
}
