import { CreateBulletAimType } from '@/battle/world/requests'
import { valueOf, wins } from '@/chara/effects/kit'
import { PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import type { Vec2 } from '@/engine'
import { CharaDataManager } from '@/managers'
import { BulletCommonNoAnimController } from '../core/common-bullets'
import type { CreateBulletParam } from '../core/create-bullet-param'
import { countsFrom, fireAbility, recordOf } from '../dispatch/requests'

type Aim = Pick<CreateBulletParam, 'aimType' | 'accuracyOffset' | 'createDirection'>

export const MAGIC_FAN: Aim = { accuracyOffset: 10 }
export const MAGIC_RING: Aim = { accuracyOffset: 10, aimType: CreateBulletAimType.Round }

export function createMagicBullets(
  player: number,
  splits: number,
  waves: number,
  aim: Aim,
  origin?: Readonly<Vec2> | null,
): void {
  const skill = recordOf(SkillName.MAGIC_BULLET)
  const factor = 1 + valueOf(player, P.MAGIC_BULLET_NUM_MULTI)
  // Only the larger count grows, so that the bonus is not applied twice.
  const wide = splits > waves
  const swift = wins(player, P.SWIFT_CAST_BY_MAGIC_BULLET)

  fireAbility(player, skill, SpecialWordType.MAGIC_BULLET, {
    resourceName: swift ? 'BulletMagicBulletObj2' : 'BulletMagicBulletObj',
    component: BulletCommonNoAnimController,
    soundName: 'magic_cast_missile',
    ...aim,
    ...countsFrom(origin, player, skill, wide ? waves : waves * factor, wide ? splits * factor : splits),
    afterInitCallback(bullet) {
      if (swift) bullet.setHitCallback(() => CharaDataManager.Instance.triggerSwiftCast(player))
    },
  })
}
