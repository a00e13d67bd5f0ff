import { Utils } from '@/core/utils'
import { CreateBulletAimType } from '@/battle/world/requests'
import { HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import type { Vec2 } from '@/engine'
import { BulletCommonNoAnimController } from '../core/common-bullets'
import { onLiving, solidDamageBy } from '../dispatch/hooks'
import { countsFrom, fireAbility, recordOf } from '../dispatch/requests'

const ICE_BALL_SHAPES = 4

export function createIceBalls(player: number, count: number, origin?: Readonly<Vec2> | null): void {
  const skill = recordOf(SkillName.ICE_BALL_COMMON)
  fireAbility(player, skill, SpecialWordType.ICE_BALL, {
    getResourceNameFunc: () => `BulletIceBallObj_${Utils.randomIntegerWithRange(1, ICE_BALL_SHAPES)}`,
    component: BulletCommonNoAnimController,
    soundName: 'shoot_arrow_ice',
    aimType: CreateBulletAimType.Round,
    ...countsFrom(origin, player, skill, 1, count),
    afterInitCallback(ball) {
      ball.setHitType(HitType.DAMAGE_FREEZE)
      ball.setHitCallback(onLiving((_, enemy) => solidDamageBy(player, P.SOLID_DAMAGE_BY_ICE_BALL, enemy)))
    },
  })
}
