/*
 * Fires freezing arrows whose wave count also feeds a shield gained at the moment of the cast. On
 * hit, an enemy that is already frozen may let the arrow strike once more, and a living one is
 * passed to `freeze`.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { cappedByAttack, gainOf, holds, rollIfAny, stats, valueOf, wins, worthOf } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { type Cast, fire, type VolleyTable, wavesOf } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.ICE_ARROW]: iceArrow }

const SOLID_HP_SHARE = 0.01

/** Icicles, one after the other, that freeze whatever they hit. */
function iceArrow(cast: Cast): void {
  const { player } = cast
  let waves = wavesOf(cast) + worthOf(player, P.SKILL_205_DEFENCE_WAVE)
  // Doubles the bonus waves too, and must come before the shield is worked out: (2 + 3) * 2 = 10
  // waves at a gain of 0.5 give 5 shield.
  if (holds(player, P.SKILL_205_DOUBLE_WAVE_AND_CD)) waves *= 2
  const shieldGain = waves * gainOf(player, P.SKILL_205_SHIELD)
  if (shieldGain > 0) stats().gainShield(player, shieldGain)
  const pierceChance = valueOf(player, P.SKILL_205_FREEZE_DAMAGE_COUNT)

  fire(cast, {
    resourceName: pierceChance > 0 ? 'BulletIceArrowObj2' : 'BulletIceArrowObj',
    soundName: 'shoot_arrow_ice',
    waveNum: waves,
    accuracyOffset: 15,
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_FREEZE)
      bullet.setHitCallback((_, enemy) => {
        // Must stay ahead of `freeze`; in the other order an enemy frozen by this very hit could
        // count as frozen already.
        if (enemy.isFroze() && rollIfAny(pierceChance)) bullet.addExtraDamageCount(1)
        if (!enemy.isDead()) freeze(player, enemy)
      })
    },
  })
}

function freeze(player: number, enemy: EnemyController): void {
  enemy.frozen(player)
  if (wins(player, P.SKILL_205_HP_SOLID_DAMAGE)) {
    // The share is of current hp, so it shrinks as the enemy weakens: 5000 hp gives 50 before the
    // cap is applied.
    enemy.solidDamaged(player, cappedByAttack(player, SOLID_HP_SHARE * enemy.getCurHp()), true)
  }
}
