import { CreateBulletAimType } from '@/battle/world/create-params'
import { SkillName, SpecialWordType } from '@/data/vocab'
import { fireAbility, recordOf } from '../dispatch/requests'

/** The build's extra waves and splits do not count: each flame costs a skill for the day. */
export function createCurseFire(player: number, count: number): void {
  fireAbility(player, recordOf(SkillName.CURSE_FIRE), SpecialWordType.CURSE_FIRE, {
    resourceName: 'BulletCurseFireObj',
    soundName: 'magic_cast_curse',
    aimType: CreateBulletAimType.Round,
    splitNum: count,
  })
}
