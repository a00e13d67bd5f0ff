/*
 * Sweeps forward with shadow or bleeding damage, after taking an optional share of the player's
 * hp. Paying comes first, so anything read from the player while the bullets are set up already
 * sees the lowered hp. Hits are settled in reap, which sets off existing bleeding and gives back a
 * little hp.
 */
import { HitSound, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, heal, holds, stats, valueOf, worthOf } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, wavesOf } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.SHADOW_SICKLE]: shadowSickle }

/** A wide sweep that makes open wounds bleed at once. */
function shadowSickle(cast: Cast): void {
  const { player } = cast
  const hpPrice = valueOf(player, P.SKILL_119_UNSOURCE_DAMAGE_AND_HEAL)
  // The price is a share of the current hp, rounded down: 37 hp at 0.1 costs 3, and 5 hp costs
  // nothing.
  if (hpPrice > 0) stats().unsourcedDamage(player, Math.floor(stats().getHp(player) * hpPrice))
  // More waves are paid for in damage: a factor of 2 turns 3 waves into 6, each at half strength.
  const sweeps = doubledBy(player, P.SKILL_119_HALF_DAMAGE_DOUBLE_WAVE)
  const bloody = holds(player, P.SKILL_119_CHANGE_TO_BLEED_DAMAGE)

  fire(cast, {
    resourceName: bloody ? 'BulletShadowSickleObj_2' : 'BulletShadowSickleObj',
    soundName: 'attack_sickle',
    hitSound: HitSound.BLADE,
    waveNum: wavesOf(cast) * sweeps,
    createForwardDistance: 136,
    afterInitCallback(bullet) {
      bullet.setHitType(bloody ? HitType.DAMAGE_BLEED : HitType.DAMAGE_SHADOW)
      bullet.multiBulletDamage(1 / sweeps)
      bullet.multiScale(1 + worthOf(player, P.SKILL_119_SCALE_BY_LOW_HP))
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => reap(player, enemy))
    },
  })
}

function reap(player: number, enemy: EnemyController): void {
  // Only bleeding that is already on a living enemy is set off; reap itself adds none.
  if (!enemy.isDead() && enemy.isBleeded()) {
    enemy.dealBleeded()
    if (holds(player, P.SKILL_119_MORE_TRIGGER_BLEED)) enemy.dealBleeded()
  }
  // Stands outside the living check, so a killing hit heals as well. It is the same property that
  // charges the hp price at the cast.
  if (holds(player, P.SKILL_119_UNSOURCE_DAMAGE_AND_HEAL)) heal(player, 1)
}
