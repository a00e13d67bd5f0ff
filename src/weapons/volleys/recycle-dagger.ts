import { CreateBulletAimType } from '@/battle/world/requests'
import { valueOf, wins } from '@/chara/effects/kit'
import { HitSound, PropertyType as P } from '@/data/vocab'
import { onLiving } from '../dispatch/hooks'
import { type Cast, fire, numberArgument, splitAdd, variant, waveAdd } from '../dispatch/requests'
import { BulletRecycleDaggerController } from '../projectiles/returning/recycle-dagger'

/** Daggers that lie where they fall until a sprint calls them back. Cast with a count, it throws that many all round. */
export function recycleDagger(cast: Cast): void {
  const { player, skill } = cast
  const count = numberArgument(cast)
  const ring = count > 0 && {
    aimType: CreateBulletAimType.Round,
    waveNum: 1 + waveAdd(player, skill),
    splitNum: count + splitAdd(player, skill),
  }
  const bleeds = wins(player, P.SKILL_106_BLEED)

  fire(cast, {
    resourceName: variant(
      'BulletRecycleDaggerObj',
      [bleeds, 'BulletRecycleDaggerObj2'],
      [valueOf(player, P.SKILL_106_BACK_EXPLODE) !== 0, 'BulletRecycleDaggerObj3'],
    ),
    component: BulletRecycleDaggerController,
    soundName: 'throw_dagger',
    hitSound: HitSound.ARROW,
    ...ring,
    afterInitCallback(bullet) {
      if (bleeds) bullet.setHitCallback(onLiving((_, enemy) => enemy.bleeded(player)))
    },
  })
}
