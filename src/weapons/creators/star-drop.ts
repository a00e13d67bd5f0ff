import { healParty } from '@/chara/effects/acts'
import { roll, wins } from '@/chara/effects/kit'
import { PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import type { Vec2 } from '@/engine'
import { onLiving } from '../dispatch/hooks'
import { fireAbility, recordOf } from '../dispatch/requests'
import { BulletStarDropController } from '../projectiles/thrown/star-drop'

const STUN_CHANCE = 0.3

export function dropStar(player: number, position: Readonly<Vec2>): void {
  fireAbility(player, recordOf(SkillName.STAR_DROP), SpecialWordType.STAR_DROP, {
    resourceName: 'BulletStarDropObj',
    component: BulletStarDropController,
    soundName: 'magic_cast_star_drop',
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(star) {
      star.setHitCallback(
        onLiving((_, enemy) => {
          if (roll(STUN_CHANCE)) enemy.stunned(player)
          if (wins(player, P.HEAL_ALL_BY_STAR_DROP)) healParty(player, 1)
          if (wins(player, P.SLOW_BY_STAR_DROP)) enemy.slowDown(player)
        }),
      )
    },
  })
}
