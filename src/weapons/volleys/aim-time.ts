import { CreateBulletAimType } from '@/battle/world/create-params'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { holds } from '@/effects'
import { type Cast, fire, splitsOf, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.AIM_TIME]: aimTime }

/** A ring of balls. The homing comes from the aim time that the skill's controller starts. */
function aimTime(cast: Cast): void {
  fire(cast, {
    resourceName: 'BulletMagicBallObj_4',
    soundName: 'magic_cast_attack',
    aimType: CreateBulletAimType.Round,
    splitNum: splitsOf(cast) * (holds(cast.player, P.SKILL_401_SPLIT_CD_HALF) ? 0.5 : 1),
  })
}
