/*
 * Throws in a ring, or a single one when an effect asks for it through the extra argument. Whether
 * the throw leaves fire is drawn once, so picture and hits agree.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { holds, wins } from '@/effects'
import { createFireBullet } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, numberArgument, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.BOOMERANG]: boomerang }

/** The extra argument with which effects throw exactly one. */
const SINGLE_THROW = 1

/** Boomerangs all round that come back past the thrower. */
function boomerang(cast: Cast): void {
  const { player } = cast
  const ignites = wins(player, P.SKILL_209_CREATE_FIRE)

  // For other arguments the last spread yields false and adds no fields, so the usual counts stay.
  fire(cast, {
    resourceName: variant(
      'BulletBoomerangObj',
      [ignites, 'BulletBoomerangObj3'],
      [holds(player, P.SKILL_209_EXPLODE), 'BulletBoomerangObj2'],
    ),
    soundName: 'throw_boomerang',
    aimType: CreateBulletAimType.Round,
    ...(numberArgument(cast) === SINGLE_THROW && { waveNum: 1, splitNum: 1 }),
    afterInitCallback(bullet) {
      bullet.setHitCallback(
        onLiving((position) => {
          // Damage grows only with hits that leave the enemy alive.
          bullet.raiseDamageBy(P.SKILL_209_ACC_DAMAGE)
          if (ignites) createFireBullet(player, position)
        }),
      )
    },
  })
}
