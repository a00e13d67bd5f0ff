/*
 * Drops a star at a given world position and attaches what its hits can do. The request goes
 * through fireAbility, and the callback is set once the star is initialised. Stun, heal and slow
 * are rolled separately, so a hit may bring all three or none.
 */
import { PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { healParty, roll, wins } from '@/effects'
import type { Vec2 } from '@/engine'
import { onLiving } from '../dispatch/hit-callbacks'
import { fireAbility, recordOf } from '../dispatch/requests'

const STUN_CHANCE = 0.3

export function createStarDrop(player: number, position: Readonly<Vec2>): void {
  fireAbility(player, recordOf(SkillName.STAR_DROP), SpecialWordType.STAR_DROP, {
    resourceName: 'BulletStarDropObj',
    soundName: 'magic_cast_star_drop',
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(star) {
      star.setHitCallback(
        onLiving((_, enemy) => {
          if (roll(STUN_CHANCE)) enemy.stunned(player)
          // Rolled per hit, so a star that strikes several enemies can heal the party more than
          // once.
          if (wins(player, P.HEAL_ALL_BY_STAR_DROP)) healParty(player, 1)
          if (wins(player, P.SLOW_BY_STAR_DROP)) enemy.slowDown(player)
        }),
      )
    },
  })
}
