/*
 * Decides once per cast whether the cuts draw blood, then lets each hit act on that. Kills of
 * bleeding enemies can raise the bleed damage for good, and drawing blood can spread to all
 * enemies or heal.
 */
import { HitSound, HitType, PropertyType as P, RoleType, SkillName } from '@/data/vocab'
import { heal, holds, roll, stats, wins, world, worthOf } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.BLOOD_BLADE]: bloodBlade }

const BLEED_DAMAGE_GROWTH = 0.01

/** Short cuts close to the body that may draw blood. */
function bloodBlade(cast: Cast): void {
  const { player, skill } = cast
  // A parameter of 0.1 and a worth of 0.15 give a chance of 0.25, for all cuts of the cast
  // together.
  const bleeds = roll(skill.getCustomParam(0) + worthOf(player, P.SKILL_110_MAX_HP_BLEED_RATE))

  fire(cast, {
    resourceName: 'BulletBloodBladeObj',
    soundName: 'attack_blade_blood',
    hitSound: HitSound.BLADE,
    createForwardDistance: 44,
    afterInitCallback(bullet) {
      if (
        holds(player, P.SKILL_110_IF_NOT_DRAVOK_BLEED_DAMAGE) &&
        stats().getCurPlayingRoleId(player) !== RoleType.DRAVOK
      ) {
        bullet.setHitType(HitType.DAMAGE_BLEED)
      }
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        // The enemy must already bleed when it dies. Ten successes add up to 0.1.
        if (enemy.isKilled() && enemy.isBleeded() && wins(player, P.SKILL_110_KILL_FOREVER_BLEED_DAMAGE)) {
          stats().addForeverChangedValue(player, P.SKILL_110_KILL_FOREVER_BLEED_DAMAGE, BLEED_DAMAGE_GROWTH)
        }
        if (bleeds && !enemy.isDead()) drawBlood(player, enemy)
      })
    },
  })
}

function drawBlood(player: number, enemy: EnemyController): void {
  if (wins(player, P.SKILL_110_BLEED_ALL)) world().bleedToAllEnemies(player)
  else enemy.bleeded(player)
  // Heals 1 for each call, even when the bleeding has gone to all enemies.
  if (wins(player, P.SKILL_110_BLEED_HEAL)) heal(player, 1)
}
