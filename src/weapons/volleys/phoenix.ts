import { CreateBulletAimType } from '@/battle/world/create-params'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, holds, rollIfAny, world, worthOf } from '@/effects'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, numberArgument, type VolleyTable, wavesOf } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.PHOENIX]: phoenix }

/** It starts off the screen and flies in over the character. */
const RUN_UP = -2000
const REBIRTH_LOSS = 0.1

/** Firebirds that cross the field. Cast with the rebirth chance of its parent, it is one that rises again. */
function phoenix(cast: Cast): void {
  const { player, skill, level } = cast
  const flock = doubledBy(player, P.SKILL_802_DOUBLE_WAVE_HALF_DAMAGE)
  const isReborn = cast.extra.length > 0
  const rebirthChance = isReborn
    ? numberArgument(cast) - REBIRTH_LOSS
    : 0.01 * worthOf(player, P.SKILL_802_RECREATE_BY_DEFENCE)

  fire(cast, {
    resourceName: 'BulletPhoenixObj',
    createNode: 'Bullet2Node',
    soundName: 'magic_cast_phoenix',
    aimType: CreateBulletAimType.Round,
    createForwardDistance: RUN_UP,
    ...(isReborn ? { waveNum: 1, splitNum: 1 } : { waveNum: wavesOf(cast) * flock }),
    afterInitCallback(bullet) {
      bullet.multiBulletDamage(1 / flock)
      bullet.setHitCallback(onLiving((_, enemy) => enemy.burned(player)))
      bullet.setDeadCallback(() => {
        if (holds(player, P.SKILL_802_RECREATE_BY_DEFENCE) && rollIfAny(rebirthChance))
          world().createBullet(player, skill.getSkillId(), level, rebirthChance)
      })
    },
  })
}
