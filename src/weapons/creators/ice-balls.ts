/*
 * Fires ice balls all round, as one wave whose number of splits comes from the caller. Each ball
 * deals freezing damage and, on a living enemy, passes the player's solid damage property to the
 * shared helper.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { solidDamageBy } from '@/effects'
import type { Vec2 } from '@/engine'
import { onLiving } from '../dispatch/hit-callbacks'
import { countsFrom, fireAbility, pickVariant, recordOf } from '../dispatch/requests'

export function createIceBall(player: number, count: number, origin?: Readonly<Vec2> | null): void {
  const skill = recordOf(SkillName.ICE_BALL_COMMON)
  fireAbility(player, skill, SpecialWordType.ICE_BALL, {
    // The look is a function rather than a fixed name, so one of the four variants is picked
    // whenever the function is called, not once for the whole cast.
    getResourceNameFunc: () => `BulletIceBallObj_${pickVariant([1, 2, 3, 4])}` as const,
    soundName: 'shoot_arrow_ice',
    aimType: CreateBulletAimType.Round,
    ...countsFrom(origin, player, skill, 1, count),
    afterInitCallback(ball) {
      ball.setHitType(HitType.DAMAGE_FREEZE)
      ball.setHitCallback(onLiving((_, enemy) => solidDamageBy(player, P.SOLID_DAMAGE_BY_ICE_BALL, enemy)))
    },
  })
}
