/*
 * Throws daggers that trail poison smoke and treat enemies differently above and below half hp.
 * The cast heals for enemies already poisoned, then gives each dagger its own smoke timer and a
 * hit callback. That callback can set off existing poison before it looks at the enemy's hp.
 */
import { countDown } from '@/core/count-down'
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { heal, holds, stats, valueOf, world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { BulletController } from '../core/bullet-controller'
import { createPoisonSmokeBullet } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.POISON_DAGGER]: poisonDagger }

/** Of the player's maximum hp. */
const SOLID_DAMAGE_SHARE = 0.1

/** Piercing daggers that leave a line of poison smoke. */
function poisonDagger(cast: Cast): void {
  const { player, skill } = cast
  const healPerPoisoned = valueOf(player, P.SKILL_207_HEAL)
  // Counted before this volley is fired, so its own poison does not add to it. At 2 hp each, 7
  // poisoned enemies heal 14.
  if (healPerPoisoned > 0) heal(player, healPerPoisoned * world().getCurPoisonedEnemyNum())
  const piercesTwice = holds(player, P.SKILL_207_DOUBLE_DAMAGE_COUNT)
  const shadowy = holds(player, P.SKILL_207_SHADOW_DAMAGE)

  fire(cast, {
    resourceName: variant(
      'BulletPoisonDaggerObj',
      [shadowy, 'BulletPoisonDaggerObj3'],
      [piercesTwice, 'BulletPoisonDaggerObj2'],
    ),
    soundName: 'magic_cast_poison',
    hitSound: HitSound.ARROW,
    afterInitCallback(bullet) {
      if (piercesTwice) bullet.multiMaxDamageCount(2)
      trailSmoke(player, bullet, skill.getCustomParam(0))
      bullet.setHitCallback(onLiving((_, enemy) => stab(player, enemy, shadowy)))
    },
  })
}

/**
 * The countdown lives in the closure, so every dagger keeps its own time and lays its first smoke
 * after one full interval. An interval of 0 would lay smoke at each update.
 */
function trailSmoke(player: number, bullet: BulletController, interval: number): void {
  let countdown = interval
  bullet.setUpdateCallback((dt) => {
    if (countdown > 0) countdown = countDown(countdown, dt)
    else {
      // Laid in the update after the countdown has run out, not in the same one. With an interval
      // of 0.1 and steps of 0.04, three updates count down and the fourth leaves smoke.
      createPoisonSmokeBullet(player, bullet.node.worldPosition)
      countdown = interval
    }
  })
}

function stab(player: number, enemy: EnemyController, shadowy: boolean): void {
  if (enemy.isPoisoned() && holds(player, P.SKILL_207_TRIGGER_POISON)) enemy.dealPoisoned()
  // Read after the poison has been dealt, so the poison can bring an enemy under the half that the
  // next check needs.
  const hpShare = enemy.getCurHpPercentage()
  if (hpShare < 0.5 && shadowy) enemy.triggerShadowAttack(player)
  // At exactly half neither branch applies. The damage follows the player's maximum hp, not the
  // enemy's: 120 gives 12.
  if (hpShare > 0.5 && holds(player, P.SKILL_207_HP_SOLID_DAMAGE)) {
    enemy.solidDamaged(player, SOLID_DAMAGE_SHARE * stats().getMaxHp(player), true)
  }
}
