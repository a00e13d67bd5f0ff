/*
 * Turns an enemy's state into its picture: where it looks, whether its face is hurt, and which
 * tint it flashes in.
 */
import { countDown } from '@/core/count-down'
import { HitType } from '@/data/vocab'
import type { Color } from '@/engine'
import { TINTS } from '../body/figure'
import type { EnemyController } from './enemy-controller'
import { isFleeing } from './movement'

const HIT_TINTS: Partial<Record<HitType, Color>> = {
  [HitType.DAMAGE_FIRE]: TINTS.fire,
  [HitType.DAMAGE_POISON]: TINTS.poison,
}

export function updateFace(enemy: EnemyController): void {
  const { life, figure } = enemy
  if (!life.stun.on && !life.freeze.on) figure.look(enemy._tempDirection, isFleeing(enemy))
  // A stun always shows the hurt face; otherwise it lasts until `calmFaceAt`, and a freeze hides
  // it. Bosses are left out.
  if (!enemy._isBoss) figure.showHurtFace(life.stun.on || (!life.freeze.on && life.age < life.calmFaceAt))
}

export function setHighlight(enemy: EnemyController, on: boolean, hitType: HitType): void {
  // A running warning outranks the damage type, so even a fire hit then flashes in the warning
  // tint.
  if (on) enemy.figure.flash(enemy.life.warningLeft > 0 ? TINTS.warning : (HIT_TINTS[hitType] ?? TINTS.hit))
  else enemy.figure.endFlash()
}

export function blinkWarning(enemy: EnemyController, dt: number): void {
  if (enemy.life.warningLeft <= 0) return
  enemy.setHighlight(true)
  enemy.life.warningLeft = countDown(enemy.life.warningLeft, dt)
}
