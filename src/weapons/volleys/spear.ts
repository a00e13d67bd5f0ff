import { holds, valueOf } from '@/chara/effects/kit'
import { HitSound, PropertyType as P } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { CharaDataManager } from '@/managers'
import { BulletCommonOnceAnimNotMoveController } from '../core/common-bullets'
import { isKilled, shakeOnFirstHit } from '../dispatch/hooks'
import { type Cast, fire } from '../dispatch/requests'

/** A thrust along the aim. */
export function spear(cast: Cast): void {
  const { player } = cast
  const pushBecomesDamage = holds(player, P.SKILL_204_NO_BACK_POWER_DAMAGE_MULTI)

  fire(cast, {
    resourceName: pushBecomesDamage ? 'BulletSpearObj2' : 'BulletSpearObj',
    component: BulletCommonOnceAnimNotMoveController,
    soundName: 'attack_sword',
    hitSound: HitSound.BLADE,
    afterInitCallback(bullet) {
      if (pushBecomesDamage) {
        bullet.multiBackPower(0)
        bullet.multiBulletDamage(CharaDataManager.Instance.getBackPowerRate(player))
      }
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => onHit(player, enemy))
    },
  })
}

function onHit(player: number, enemy: EnemyController): void {
  const stats = CharaDataManager.Instance
  const growth = valueOf(player, P.SKILL_204_BACK_POWER_FOREVER_MULTI)
  if (growth > 0 && isKilled(enemy)) stats.addForeverChangedValue(player, P.SKILL_204_BACK_POWER_FOREVER_MULTI, growth)
  if (enemy.isDead()) return
  if (holds(player, P.SKILL_204_STUN)) enemy.stunned(player)
  const shield = valueOf(player, P.SKILL_204_GAIN_SHIELD)
  if (shield > 0) stats.gainShield(player, shield)
}
