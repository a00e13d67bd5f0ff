/*
 * Fires a ball of thunder damage that grows stronger as it hits. Two upgrades are decided for the
 * cast as a whole, because they also choose the look: lightning chains on hits and called thunder
 * on critical hits. The callbacks then act on those results without rolling again.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { callThunder, holds, raisedBy, roll, stats, wins } from '@/effects'
import { createLightingChain } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.THUNDER_STAFF]: thunderStaff }

const thunderSoon = callThunder(0.2)

/** Slow ball lightning that passes through the crowd. */
function thunderStaff(cast: Cast): void {
  const { player } = cast
  const critsThunder = wins(player, P.SKILL_125_CREATE_THUNDER_BY_CRIT)
  // The roll is made only if the property is held, and its chance is the dodge rate itself: at
  // 0.25, one cast in four on average.
  const chains = holds(player, P.SKILL_125_CREATE_LIGHTING_CHAIN_BY_DODGE_RATE) && roll(stats().getDodgeRate(player))

  fire(cast, {
    resourceName: variant(
      'BulletThunderStaffObj',
      [chains, 'BulletThunderStaffObj2'],
      [critsThunder, 'BulletThunderStaffObj3'],
      [holds(player, P.SKILL_125_BACK_POWER_MULTI), 'BulletThunderStaffObj4'],
    ),
    createNode: 'Bullet2Node',
    soundName: 'magic_cast_lighting_ball',
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_THUNDER)
      bullet.multiScale(raisedBy(player, P.SKILL_125_SCALE_MULTI))
      bullet.multiBackPower(raisedBy(player, P.SKILL_125_BACK_POWER_MULTI))
      bullet.setHitCallback((_, enemy) => {
        // Runs for every reported hit, also when the enemy has died, so kills strengthen the ball
        // too.
        bullet.raiseDamageBy(P.SKILL_125_DAMAGE_ACC)
        if (chains && !enemy.isDead()) createLightingChain(player, enemy.node)
      })
      // Left unset when the cast lost its roll; otherwise each critical hit on a living enemy
      // calls thunder.
      if (critsThunder) bullet.setCritCallback(onLiving((_, enemy) => thunderSoon({ player, enemy })))
    },
  })
}
