/*
 * Draws the poison once per cast, so all stars of a throw share both the picture and the effect.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { holds, wins } from '@/effects'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.BOUNCE_SHURIKEN]: bounceShuriken }

/** Stars that glance from enemy to enemy. */
function bounceShuriken(cast: Cast): void {
  const { player } = cast
  const poisons = wins(player, P.SKILL_112_POISON)

  fire(cast, {
    resourceName: variant(
      'BulletBounceShurikenObj',
      [poisons, 'BulletBounceShurikenObj3'],
      [holds(player, P.SKILL_112_CHAOS_DAMAGE), 'BulletBounceShurikenObj2'],
    ),
    soundName: 'throw_shuriken',
    afterInitCallback(bullet) {
      bullet.setHitCallback(
        onLiving((_, enemy) => {
          // Each living enemy hit raises the damage of this star alone; the others of the cast
          // keep their own count.
          bullet.raiseDamageBy(P.SKILL_112_BOUNCE_DAMAGE_MULTI)
          if (poisons) enemy.poisoned(player)
        }),
      )
    },
  })
}
