/*
 * Works out the stun chance and the damage factor once per cast, then hands both to the bullets
 * through their callbacks. The extra damage and the lightning chain hang on a successful stun
 * roll.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, holds, roll, stats, valueOf } from '@/effects'
import { createLightingChain } from '../creators'
import { extraStrike, shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.BASEBALL_BAT]: baseballBat }

/** A swing that may stun, and that hits harder the more the build knocks back. */
function baseballBat(cast: Cast): void {
  const { player, skill } = cast
  const stunChance = skill.getCustomParam(0) * doubledBy(player, P.SKILL_130_STUN_RATE_DOUBLE)
  // A worth of 0.5 makes the swing deal 1.5 times its damage.
  const power = 1 + stats().getWeaponWorth(player, SkillName.BASEBALL_BAT, skill)

  fire(cast, {
    resourceName: 'BulletBaseballBatObj',
    createNode: 'Bullet3Node',
    soundName: 'attack_baseball_bat',
    createForwardDistance: 84,
    afterInitCallback(bullet) {
      bullet.multiBulletDamage(power)
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        // The dead leave before the roll, and the roll is made anew for each hit, so one swing can
        // stun some enemies and miss others.
        if (enemy.isDead() || !roll(stunChance)) return
        enemy.stunned(player)
        extraStrike(bullet, enemy, valueOf(player, P.SKILL_130_STUN_DAMAGE))
        if (holds(player, P.SKILL_130_LIGHTNING_CHAIN)) createLightingChain(player, enemy.node)
      })
    },
  })
}
