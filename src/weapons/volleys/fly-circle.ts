import { CreateBulletAimType } from '@/battle/world/requests'
import { holds, valueOf, wins } from '@/chara/effects/kit'
import { HitSound, PropertyType as P } from '@/data/vocab'
import { onLiving } from '../dispatch/hooks'
import { type Cast, fire, splitsOf, variant } from '../dispatch/requests'
import { BulletFlyCircleController } from '../projectiles/orbit/fly-circle'

/** Plates that circle the character. */
export function flyCircle(cast: Cast): void {
  const { player } = cast
  const splits = splitsOf(cast)
  const damagePerPlateGivenUp = valueOf(player, P.SKILL_108_SPLIT_FORCE_1)
  const single = damagePerPlateGivenUp > 0
  const shadowy = wins(player, P.SKILL_108_CRIT_SHADOW_ATTACK)

  fire(cast, {
    resourceName: variant(
      'BulletFlyCircleObj',
      [single, 'BulletFlyCircleObj2'],
      [shadowy, 'BulletFlyCircleObj4'],
      [holds(player, P.SKILL_108_SPEED_HALF_LIFE_TIME_DOUBLE), 'BulletFlyCircleObj3'],
    ),
    component: BulletFlyCircleController,
    soundName: 'throw_fly_circle',
    hitSound: HitSound.BLADE,
    aimType: CreateBulletAimType.Round,
    splitNum: single ? 1 : splits,
    afterInitCallback(bullet) {
      if (single) bullet.multiBulletDamage(1 + splits * damagePerPlateGivenUp)
      if (shadowy) bullet.setCritCallback(onLiving((_, enemy) => enemy.triggerShadowAttack(player)))
    },
  })
}
