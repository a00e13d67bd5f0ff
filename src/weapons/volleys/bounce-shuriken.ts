import { holds, wins } from '@/chara/effects/kit'
import { PropertyType as P } from '@/data/vocab'
import { onLiving } from '../dispatch/hooks'
import { type Cast, fire, variant } from '../dispatch/requests'
import { BulletBounceShurikenController } from '../projectiles/flyers/bouncers'

/** Stars that glance from enemy to enemy. */
export function bounceShuriken(cast: Cast): void {
  const { player } = cast
  const poisons = wins(player, P.SKILL_112_POISON)

  fire(cast, {
    resourceName: variant(
      'BulletBounceShurikenObj',
      [poisons, 'BulletBounceShurikenObj3'],
      [holds(player, P.SKILL_112_CHAOS_DAMAGE), 'BulletBounceShurikenObj2'],
    ),
    component: BulletBounceShurikenController,
    soundName: 'throw_shuriken',
    afterInitCallback(bullet) {
      bullet.setHitCallback(
        onLiving((_, enemy) => {
          bullet.raiseDamageBy(P.SKILL_112_BOUNCE_DAMAGE_MULTI)
          if (poisons) enemy.poisoned(player)
        }),
      )
    },
  })
}
