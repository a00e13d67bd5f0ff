import { CreateBulletAimType } from '@/battle/world/requests'
import { holds, wins } from '@/chara/effects/kit'
import { PropertyType as P } from '@/data/vocab'
import { BattleObjectManager } from '@/managers'
import { onLiving } from '../dispatch/hooks'
import { type Cast, fire, numberArgument, variant } from '../dispatch/requests'
import { BulletBoomerangController } from '../projectiles/returning/boomerang'

/** The extra argument with which effects throw exactly one. */
const SINGLE_THROW = 1

/** Boomerangs all round that come back past the thrower. */
export function boomerang(cast: Cast): void {
  const { player } = cast
  const ignites = wins(player, P.SKILL_209_CREATE_FIRE)

  fire(cast, {
    resourceName: variant(
      'BulletBoomerangObj',
      [ignites, 'BulletBoomerangObj3'],
      [holds(player, P.SKILL_209_EXPLODE), 'BulletBoomerangObj2'],
    ),
    component: BulletBoomerangController,
    soundName: 'throw_boomerang',
    aimType: CreateBulletAimType.Round,
    ...(numberArgument(cast) === SINGLE_THROW && { waveNum: 1, splitNum: 1 }),
    afterInitCallback(bullet) {
      bullet.setHitCallback(
        onLiving((position) => {
          bullet.raiseDamageBy(P.SKILL_209_ACC_DAMAGE)
          if (ignites) BattleObjectManager.Instance.createFireBullet(player, position)
        }),
      )
    },
  })
}
