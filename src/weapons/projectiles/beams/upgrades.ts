// What the build adds to a beam. The head and each of its parts get the same.
import { HitType, PropertyType as P } from '@/data/vocab'
import { rollIfAny, wins, worthOf } from '@/effects'
import type { BulletController } from '@/weapons/core/bullet-controller'
import { onLiving } from '@/weapons/dispatch/hit-callbacks'

/**
 * Bonuses are shares on top of 1, and the factors multiply: a damage bonus of 0.5 together with
 * the split gives 1.5 times 0.5, or 0.75.
 */
export function upgradeLazer(beam: BulletController): void {
  const player = beam.getFromCharaIndex()
  beam.multiTotalLifeTime(1 + worthOf(player, P.SKILL_217_LIFE_TIME_MULTI))
  beam.multiBulletDamage(1 + worthOf(player, P.SKILL_217_DAMAGE_MULTI))
  if (beam.ownerHolds(P.SKILL_217_SPLIT_ADD_ATTACK_AROUND_HALF_DAMAGE)) beam.multiBulletDamage(0.5)
  beam.multiScale(1 + worthOf(player, P.SKILL_217_SCALE_MULTI))
}

export function upgradeIceStaff(beam: BulletController): void {
  const player = beam.getFromCharaIndex()
  beam.setHitType(HitType.DAMAGE_FREEZE)
  beam.setHitCallback(
    onLiving((_, enemy) => {
      // Asked before the slowing below, so a hit that slows an enemy can't freeze it at once. The
      // chance to slow is the row's first custom parameter.
      if (enemy.isSlowed() && wins(player, P.SKILL_141_FREEZE)) enemy.frozen(player)
      if (rollIfAny(beam.getCustomParam(0))) enemy.slowDown(player)
    }),
  )
}
