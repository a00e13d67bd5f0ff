/*
 * Throws a ring of shields, whose number is the count and the build's extra splits: 3 and one
 * extra make 4.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { holds } from '@/effects'
import { fireAbility, recordOf, withAdds } from '../dispatch/requests'

export function createFlyShieldBullet(player: number, count: number): void {
  // Needed because the extra splits are added later: without it, a count of 0 could still throw
  // shields.
  if (count <= 0) return
  const skill = recordOf(SkillName.FLY_SHIELD)
  fireAbility(player, skill, SpecialWordType.FLY_SHIELD, {
    resourceName: holds(player, P.CREATE_EXPLODE_BY_FLY_SHIELD_DEAD) ? 'BulletFlyShieldObj2' : 'BulletFlyShieldObj',
    soundName: 'throw_shield',
    aimType: CreateBulletAimType.Round,
    ...withAdds(player, skill, 1, count),
  })
}
