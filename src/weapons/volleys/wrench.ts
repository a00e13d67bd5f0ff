/*
 * Throws wrenches whose upgrades are read once per cast and fixed in the hit callback. A killing
 * hit may build minions and any other may stun, so an enemy must have been stunned, or bleeding
 * with that upgrade, when the killing hit came.
 */
import { MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, holds, roll, world } from '@/effects'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.WRENCH]: wrench }

/** Thrown wrenches that may stun, and may build a minion from a stunned enemy that they kill. */
function wrench(cast: Cast): void {
  const { player, skill } = cast
  const weight = doubledBy(player, P.SKILL_134_DAMAGE_DOUBLE)
  const stunFactor = doubledBy(player, P.SKILL_134_STUN_RATE_DOUBLE)
  const minionCount = doubledBy(player, P.SKILL_134_MINION_NUM_DOUBLE)
  const usesBleeding = holds(player, P.SKILL_134_BLEED_SUMMON)
  // Double damage halves both chances. A basic stun chance of 0.2 becomes 0.1 at weight 2, and is
  // 0.2 again if the stun upgrade doubles it too.
  const stunChance = (skill.getCustomParam(0) * stunFactor) / weight
  const summonChance = skill.getCustomParam(1) / weight

  fire(cast, {
    resourceName: variant(
      'BulletWrenchObj',
      [usesBleeding, 'BulletWrenchObj3'],
      [weight > 1, 'BulletWrenchObj2'],
      [stunFactor > 1, 'BulletWrenchObj4'],
      [minionCount > 1, 'BulletWrenchObj5'],
    ),
    createNode: 'Bullet3Node',
    soundName: 'throw_wrench',
    afterInitCallback(bullet) {
      bullet.multiBulletDamage(weight)
      bullet.setHitCallback((_, enemy) => {
        const isScrap = enemy.isKilled() && (enemy.isStunned() || (usesBleeding && enemy.isBleeded()))
        if (isScrap && roll(summonChance)) world().createMinion(player, MinionType.NORMAL, minionCount)
        if (!enemy.isDead() && roll(stunChance)) enemy.stunned(player)
      })
    },
  })
}
