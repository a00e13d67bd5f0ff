/*
 * Launches swords after rolling their side effects for the whole cast, so the chosen look matches
 * what they do. Ordinary hits carry the shadow attack and the bleeding, while crits carry the heal
 * through a callback of their own.
 */
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, heal, wins } from '@/effects'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, splitsOf, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.FOLLOW_SWORD]: followSword }

/** Swords that hunt on their own. */
function followSword(cast: Cast): void {
  const { player } = cast
  const shadowy = wins(player, P.SKILL_214_SHADOW_ATTACK)
  const bleeds = wins(player, P.SKILL_214_BLEED)
  const critsHeal = wins(player, P.SKILL_214_HEAL_BY_CRIT)
  // Used twice, for the number of swords and against their damage: 3 splits with 2 copies make 6
  // swords at half damage, which leaves the total unchanged.
  const copies = doubledBy(player, P.SKILL_214_DOUBLE_SPLIT_HALF_DAMAGE)

  fire(cast, {
    resourceName: variant(
      'BulletFollowSwordObj',
      [bleeds, 'BulletFollowSwordObj5'],
      [shadowy, 'BulletFollowSwordObj4'],
      [critsHeal, 'BulletFollowSwordObj3'],
      [copies > 1, 'BulletFollowSwordObj2'],
    ),
    createNode: 'Bullet2Node',
    soundName: 'attack_follow_sword',
    hitSound: HitSound.BLADE,
    splitNum: splitsOf(cast) * copies,
    afterInitCallback(bullet) {
      // Depends on a different upgrade from `copies`, so the two can combine.
      bullet.multiTotalLifeTime(doubledBy(player, P.SKILL_214_DOUBLE_LIFE_AND_CD))
      bullet.multiBulletDamage(1 / copies)
      bullet.setHitCallback((_, enemy) => {
        // Both effects below need a living enemy, so one early return covers them.
        if (enemy.isDead()) return
        if (shadowy) enemy.triggerShadowAttack(player)
        if (bleeds) enemy.bleeded(player)
      })
      if (critsHeal) bullet.setCritCallback(onLiving(() => heal(player, 1)))
    },
  })
}
