import { CreateBulletAimType } from '@/battle/world/requests'
import { holds } from '@/chara/effects/kit'
import { PropertyType as P } from '@/data/vocab'
import { BulletCommonNoAnimController } from '../core/common-bullets'
import { type Cast, fire, splitsOf } from '../dispatch/requests'

/** A ring of balls. The homing comes from the aim time that the skill's controller starts. */
export function aimTime(cast: Cast): void {
  fire(cast, {
    resourceName: 'BulletMagicBallObj_4',
    component: BulletCommonNoAnimController,
    soundName: 'magic_cast_attack',
    aimType: CreateBulletAimType.Round,
    splitNum: splitsOf(cast) * (holds(cast.player, P.SKILL_401_SPLIT_CD_HALF) ? 0.5 : 1),
  })
}
