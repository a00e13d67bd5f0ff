/*
 * Fires flames with a fire hit type and sends hits on living enemies to `scorch`. There a chance
 * roll governs the burn, while extra damage to frozen enemies is tested separately.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, roll, solidDamageBy } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.FIRE_GUN]: fireGun }

const BURN_CHANCE = 0.2

/** Short, wide puffs of flame that pass through everything. */
function fireGun(cast: Cast): void {
  const { player } = cast

  fire(cast, {
    resourceName: variant(
      'BulletShortFireObj',
      [holds(player, P.SKILL_105_POISON), 'BulletShortFireObj2'],
      [holds(player, P.SKILL_105_SOLID_DAMAGE_TO_FREEZE), 'BulletShortFireObj3'],
    ),
    soundName: 'magic_cast_fire_ball',
    accuracyOffset: holds(player, P.SKILL_105_MORE_ANGLE) ? 60 : 20,
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_FIRE)
      // A longer life is the only change this upgrade makes here; damage is untouched.
      if (holds(player, P.SKILL_105_DOUBLE_LIFETIME)) bullet.multiTotalLifeTime(2)
      bullet.setHitCallback(onLiving((_, enemy) => scorch(player, enemy)))
    },
  })
}

function scorch(player: number, enemy: EnemyController): void {
  // One roll of 0.2 covers both effects: poison comes only together with a burn, never by itself.
  if (roll(BURN_CHANCE)) {
    enemy.burned(player)
    if (holds(player, P.SKILL_105_POISON)) enemy.poisoned(player)
  }
  // Stands outside the roll, so a frozen enemy is subject to it even when the burn fails.
  if (enemy.isFroze()) solidDamageBy(player, P.SKILL_105_SOLID_DAMAGE_TO_FREEZE, enemy)
}
