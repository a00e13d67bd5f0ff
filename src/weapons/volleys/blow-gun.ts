/*
 * Prepares the chances and the two drawn upgrades before firing, so that the picture of the darts
 * agrees with what they do. On a hit, sting handles the poison of the living, while the lake is
 * left to kills.
 */
import { EffectType, HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, roll, stats, wins, world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { createPoisonLakeBullet } from '../creators'
import { type Cast, fire, splitsOf, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.BLOW_GUN]: blowGun }

/** Darts that poison, and that make poison already at work tick at once. */
function blowGun(cast: Cast): void {
  const { player, skill } = cast
  // With no controller for the player the bonus is 0, and the normal number of darts flies.
  const dodgeBonus = world().getCharaController(player)?.useWeapon111SplitAdd() ?? 0
  const critRate = holds(player, P.SKILL_111_POISON_RATE_CRIT) ? stats().getCritRate(player) : 0
  // A parameter of 0.2 and a crit rate of 0.1 give 0.3.
  const poisonChance = skill.getCustomParam(0) + critRate
  const jinxes = wins(player, P.SKILL_111_BAD_LUCK_SIGN)
  const leavesLake = wins(player, P.SKILL_111_POISON_LAKE)

  fire(cast, {
    resourceName: variant(
      'BulletPoisonBlowGunObj',
      [leavesLake, 'BulletPoisonBlowGunObj4'],
      [jinxes, 'BulletPoisonBlowGunObj2'],
      [holds(player, P.SKILL_111_SLOW_AND_STUN), 'BulletPoisonBlowGunObj3'],
    ),
    soundName: 'shoot_blow_gun',
    hitSound: HitSound.ARROW,
    splitNum: splitsOf(cast) + dodgeBonus,
    afterInitCallback(bullet) {
      bullet.setHitCallback((position, enemy) => {
        if (!enemy.isDead()) {
          sting(player, enemy, poisonChance)
          if (jinxes) enemy.showSign(EffectType.BAD_LUCK_SIGN, player)
        }
        // The lake needs a kill, and the victim must be frozen.
        if (leavesLake && enemy.isKilled() && enemy.isFroze()) createPoisonLakeBullet(player, position)
      })
    },
  })
}

function sting(player: number, enemy: EnemyController, poisonChance: number): void {
  // Stands before the new poison, so only poison from earlier hits ticks here. Stun and slow come
  // after the roll and fail along with it.
  if (enemy.isPoisoned()) enemy.dealPoisoned()
  if (!roll(poisonChance)) return
  enemy.poisoned(player)
  if (holds(player, P.SKILL_111_SLOW_AND_STUN)) {
    enemy.stunned(player)
    enemy.slowDown(player)
  }
}
