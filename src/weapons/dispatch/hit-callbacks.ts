// Helpers for the hit callbacks of volleys.
import { HitSound, HitType } from '@/data/vocab'
import { attackShare } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { GameManager } from '@/managers'
import type { BulletController, HitCallback } from '../core/bullet-controller'

export function onLiving(hook: HitCallback): HitCallback {
  return (position, enemy) => {
    if (!enemy.isDead()) hook(position, enemy)
  }
}

export function shakeOnFirstHit(bullet: BulletController): void {
  bullet.setFirstHitCallback(() => GameManager.Instance.setCameraShake(bullet.getFromCharaIndex()))
}

/** Damage beside a projectile's own, counted under the same line of the statistics. It never crits. */
export function extraDamage(bullet: BulletController, enemy: EnemyController, amount: number, type: HitType): void {
  const detail = bullet.getDamageDetailType()
  enemy.damaged(bullet.getFromCharaIndex(), amount, true, type, HitSound.NORMAL, detail, bullet.getDamageDetailId())
}

/** Extra damage of a share of the owner's attack; none for a share of 0. */
export function extraStrike(
  bullet: BulletController,
  enemy: EnemyController,
  share: number,
  type = HitType.DAMAGE_NORMAL,
): void {
  if (share > 0) extraDamage(bullet, enemy, attackShare(bullet.getFromCharaIndex(), share), type)
}
