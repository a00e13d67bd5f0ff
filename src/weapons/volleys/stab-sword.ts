/*
 * Thrusts a sword whose kills can raise a lasting stat. The chance and the size of that growth are
 * worked out at the cast and held by the hit callback, so dodge gained while the sword is in
 * flight counts only for the next cast.
 */
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, roll, stats, worthOf } from '@/effects'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, sizeFactor, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.STAB_SWORD]: stabSword }

/** A thrust whose kills may raise the lethal rate for the rest of the run; dodging makes that likelier. */
function stabSword(cast: Cast): void {
  const { player, skill } = cast
  // Turns the rate into percent, because the second custom parameter is a chance per percent of
  // dodge.
  const dodgePercent = () => 100 * stats().getDodgeRate(player)
  // With parameters of 0.05 and 0.005, a dodge rate of 0.2 gives 0.05 + 20 * 0.005 = 0.15, or 0.3
  // when doubled.
  const growthChance =
    (skill.getCustomParam(0) + dodgePercent() * skill.getCustomParam(1)) * doubledBy(player, P.SKILL_124_DOUBLE_RATE)
  const growth = skill.getCustomParam(2) * doubledBy(player, P.SKILL_124_DOUBLE_GROW)

  fire(cast, {
    resourceName: 'BulletStabSwordObj',
    createNode: 'Bullet3Node',
    soundName: 'attack_sword',
    hitSound: HitSound.BLADE,
    createForwardDistance: 48,
    afterInitCallback(bullet) {
      bullet.multiMoveSpeed(sizeFactor(cast))
      bullet.multiBulletDamage(1 + worthOf(player, P.SKILL_124_DAMAGE_MULTI_BY_DODGE))
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        // Each kill rolls separately, so one thrust through several enemies can grow more than
        // once.
        if (enemy.isKilled() && roll(growthChance))
          stats().addForeverChangedValue(player, P.WEAPON_STAB_SWORD_LETHAL_ADD_FOREVER, growth, true)
      })
    },
  })
}
