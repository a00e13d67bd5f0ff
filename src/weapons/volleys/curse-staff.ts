/*
 * Answers a CURSE_STAFF cast through the exported table. A cast may first slow a few enemies, then
 * asks `fire` for shadow bullets created near enemies. Hits on living enemies go to `bite`, which
 * tests the enemy's state and calls `strikeAgain` for the follow-ups.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, pick, stats, valueOf, wins, worthOf } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { createShadowArrowInDirection } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, nearEnemies, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.CURSE_STAFF]: curseStaff }

const SLOWED_ENEMIES = 3

/** Skulls that rise right on the enemies, and strike again at those that are frozen. */
function curseStaff(cast: Cast): void {
  const { player } = cast
  if (wins(player, P.SKILL_118_SLOW)) pick(SLOWED_ENEMIES, (enemy) => enemy.slowDown(player))

  fire(cast, {
    resourceName: 'BulletCurseHeadObj',
    soundName: 'magic_cast_curse',
    lockDirection: true,
    getCreateWorldPosFunc: nearEnemies(player, 40),
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_SHADOW)
      // The worth is added to 1, so a worth of 0.3 gives 1.3 times the damage and a worth of 0
      // changes nothing.
      bullet.multiBulletDamage(1 + worthOf(player, P.SKILL_118_DAMAGE_BY_CURSE_TAG))
      bullet.setHitCallback(onLiving((_, enemy) => bite(player, enemy)))
    },
  })
}

function bite(player: number, enemy: EnemyController): void {
  // The two tests are independent: an enemy both frozen and poisoned is struck twice if the player
  // holds the poison upgrade.
  if (enemy.isFroze()) strikeAgain(player, enemy)
  if (holds(player, P.SKILL_118_POISON_SHADOW_ATTACK) && enemy.isPoisoned()) strikeAgain(player, enemy)
  const maxHpShare = valueOf(player, P.SKILL_118_MAX_HP_DAMAGE_TO_SIGN)
  // The share is taken from the player's maximum hp, not the enemy's: 0.1 of 200 hp deals 20.
  if (maxHpShare > 0 && enemy.isSigning()) enemy.solidDamaged(player, maxHpShare * stats().getMaxHp(player), true)
}

function strikeAgain(player: number, enemy: EnemyController): void {
  // The arrow replaces the strike and is not told which enemy was hit.
  if (holds(player, P.SKILL_118_SHADOW_ARROW)) createShadowArrowInDirection(player, 1, 1)
  else enemy.triggerShadowAttack(player)
}
