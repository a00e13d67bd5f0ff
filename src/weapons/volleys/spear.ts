/*
 * Thrusts a spear whose push can be traded for damage. The trade is made while the bullet is set
 * up, and everything that depends on the enemy happens in onHit, which first handles lasting
 * growth from kills and then the effects on survivors.
 */
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, stats, valueOf } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.SPEAR]: spear }

/** A thrust along the aim. */
function spear(cast: Cast): void {
  const { player } = cast
  const pushBecomesDamage = holds(player, P.SKILL_204_NO_BACK_POWER_DAMAGE_MULTI)

  fire(cast, {
    resourceName: pushBecomesDamage ? 'BulletSpearObj2' : 'BulletSpearObj',
    soundName: 'attack_sword',
    hitSound: HitSound.BLADE,
    afterInitCallback(bullet) {
      if (pushBecomesDamage) {
        // The push is removed from the bullet, but the player's back power rate still counts: a
        // rate of 1.5 becomes 1.5 times the damage.
        bullet.multiBackPower(0)
        bullet.multiBulletDamage(stats().getBackPowerRate(player))
      }
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => onHit(player, enemy))
    },
  })
}

function onHit(player: number, enemy: EnemyController): void {
  const growth = valueOf(player, P.SKILL_204_BACK_POWER_FOREVER_MULTI)
  // Has to come before the early return below, which would cut off a killed enemy that also counts
  // as dead. The property supplies the amount and is also the key under which the lasting change
  // is added.
  if (growth > 0 && enemy.isKilled())
    stats().addForeverChangedValue(player, P.SKILL_204_BACK_POWER_FOREVER_MULTI, growth)
  if (enemy.isDead()) return
  if (holds(player, P.SKILL_204_STUN)) enemy.stunned(player)
  // Granted for each hit on an enemy still alive, not once per thrust.
  const shield = valueOf(player, P.SKILL_204_GAIN_SHIELD)
  if (shield > 0) stats().gainShield(player, shield)
}
