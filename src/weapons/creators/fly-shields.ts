import { CreateBulletAimType } from '@/battle/world/requests'
import { holds } from '@/chara/effects/kit'
import { PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { fireAbility, recordOf, withAdds } from '../dispatch/requests'
import { BulletFlyShieldController } from '../projectiles/orbit/fly-shield'

export function createFlyShields(player: number, count: number): void {
  if (count <= 0) return
  const skill = recordOf(SkillName.FLY_SHIELD)
  fireAbility(player, skill, SpecialWordType.FLY_SHIELD, {
    resourceName: holds(player, P.CREATE_EXPLODE_BY_FLY_SHIELD_DEAD) ? 'BulletFlyShieldObj2' : 'BulletFlyShieldObj',
    component: BulletFlyShieldController,
    soundName: 'throw_shield',
    aimType: CreateBulletAimType.Round,
    ...withAdds(player, skill, 1, count),
  })
}
