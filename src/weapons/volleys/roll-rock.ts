/*
 * Rolls boulders whose damage is partly paid for with the player's shield. The shield is spent
 * once, before anything is fired, and the resulting factor is shared by all boulders of the cast.
 * On a living enemy each hit goes to crush, which punishes slowed and frozen targets separately.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, stats, valueOf, wins } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { GameManager } from '@/managers'
import type { BulletController } from '../core/bullet-controller'
import { extraDamage, extraStrike, onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, roundIf, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.ROLL_ROCK]: rollRock }

/** Of the player's maximum hp. */
const MOST_SHIELD_SPENT = 0.2
/** Of the player's attack. */
const CRUSH_SHARE = 0.2

/** Boulders that roll over everything, and crush what is slowed. */
function rollRock(cast: Cast): void {
  const { player } = cast
  // Must stay outside afterInitCallback, or a cast with several boulders would pay the shield
  // again for each of them.
  const power = 1 + spendShield(player)

  fire(cast, {
    resourceName: 'BulletRollRockObj',
    createNode: 'Bullet2Node',
    soundName: 'magic_cast_roll_rock',
    aimType: roundIf(!holds(player, P.SKILL_211_FORWARD)),
    afterInitCallback(bullet) {
      if (holds(player, P.SKILL_211_HALF_SPEED)) bullet.multiMoveSpeed(0.5)
      bullet.multiBulletDamage(power)
      GameManager.Instance.setCameraShake(player)
      bullet.setHitCallback(onLiving((_, enemy) => crush(player, bullet, enemy)))
    },
  })
}

/** Returns the damage bonus that the shield has bought. */
function spendShield(player: number): number {
  const bonusPerPoint = valueOf(player, P.SKILL_211_COST_SHIELD)
  if (bonusPerPoint <= 0) return 0
  // With 100 maximum hp and 50 shield, the cap of 0.2 lets 20 points go; at a bonus of 0.01 a
  // point that returns 0.2, so the boulders deal 1.2 times their damage. An empty shield spends 0
  // and leaves the factor at 1.
  const spent = Math.min(stats().getShield(player), MOST_SHIELD_SPENT * stats().getMaxHp(player))
  stats().removeShield(player, spent)
  return spent * bonusPerPoint
}

function crush(player: number, bullet: BulletController, enemy: EnemyController): void {
  if (enemy.isSlowed()) extraStrike(bullet, enemy, CRUSH_SHARE)
  // The roll comes last, so it is made only for a frozen enemy that is no boss. The damage is
  // taken from the current hp plus one, for instance 31 against 30 hp.
  if (enemy.isFroze() && !enemy.isBoss() && wins(player, P.SKILL_211_KILL_FREEZE))
    extraDamage(bullet, enemy, enemy.getCurHp() + 1, HitType.DAMAGE_NORMAL)
}
