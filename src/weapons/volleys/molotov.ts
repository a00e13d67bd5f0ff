import { CreateBulletAimType } from '@/battle/world/create-params'
import { MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import { wins, world } from '@/effects'
import { type Cast, fire, numberArgument, placeArgument, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.MOLOTOV]: molotov }

/** Burning bottles all round. Cast with a count and a place, it is the small ones into which a bottle bursts. */
function molotov(cast: Cast): void {
  const { player } = cast
  const smallBottles = numberArgument(cast)
  const isFirstThrow = smallBottles === 0
  if (isFirstThrow && wins(player, P.SKILL_801_SUMMON_MINI_FIRE_MAN))
    world().createMinion(player, MinionType.MINI_FIRE_MAN, 1)

  fire(cast, {
    resourceName: 'BulletMolotovObj',
    soundName: 'throw_all',
    aimType: CreateBulletAimType.Round,
    ...(!isFirstThrow && { waveNum: 1, splitNum: smallBottles }),
    afterInitCallback(bullet, wave) {
      bullet.setCanSplit(isFirstThrow, placeArgument(cast, 1))
      bullet.setWaveIndex(wave)
    },
  })
}
