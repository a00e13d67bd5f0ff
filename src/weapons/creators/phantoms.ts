/*
 * Fires a phantom at a point and looks after its hits. A hit can finish off a weakened enemy with
 * extra damage, and it can start a lightning chain from the enemy shortly afterwards.
 */
import { HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { afterIfAlive, valueOf, wins } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import { extraDamage } from '../dispatch/hit-callbacks'
import { fireAbility, recordOf } from '../dispatch/requests'
import { createLightingChain } from './lightning-chain'

const CHAIN_DELAY = 0.1

export function createPhantom(player: number, position: Readonly<Vec2>): void {
  fireAbility(player, recordOf(SkillName.PHANTOM), SpecialWordType.PHANTOM, {
    resourceName: 'BulletPhantomObj',
    soundName: 'magic_cast_phantom',
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(phantom) {
      phantom.setHitCallback((_, enemy) => {
        // One more than the hp left, so 40 hp draws 41 damage; this goes on top of the phantom's
        // own hit.
        if (canExecute(player, enemy)) extraDamage(phantom, enemy, enemy.getCurHp() + 1, HitType.DAMAGE_NORMAL)
        if (wins(player, P.CREATE_LIGHTNING_CHAIN_BY_PHANTOM)) {
          // The chain needs the enemy's node, so it waits and then starts only if the enemy is
          // still alive.
          afterIfAlive(CHAIN_DELAY, enemy, () => createLightingChain(player, enemy.node))
        }
      })
    },
  })
}

/**
 * A value of 0 turns execution off, and bosses are exempt. The comparison is strict: at 0.15, an
 * enemy at 0.14 is executed and one at exactly 0.15 is not.
 */
function canExecute(player: number, enemy: EnemyController): boolean {
  const hpShare = valueOf(player, P.EXECUTE_ENEMY_BY_PHANTOM)
  return hpShare > 0 && !enemy.isBoss() && !enemy.isDead() && enemy.getCurHpPercentage() < hpShare
}
