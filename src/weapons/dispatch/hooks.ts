// Small deeds that the hooks of many volleys share.
import { valueOf } from '@/chara/effects/kit'
import { HitSound, type HitType, type PropertyType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import { BattleObjectManager, CharaDataManager, GameManager } from '@/managers'
import type { BulletController, HitCallback } from '../core/bullet-controller'

/** Extra damage that grows with an enemy's hp ends at this many times the player's attack. */
const HP_DAMAGE_CAP = 30

/** An enemy counts as dead only from its next update on: to the hit that killed it, it is both killed and living. */
export function isKilled(enemy: EnemyController): boolean {
  return enemy.getCurHp() <= 0
}

export function onLiving(hook: HitCallback): HitCallback {
  return (position, enemy) => {
    if (!enemy.isDead()) hook(position, enemy)
  }
}

export function shakeOnFirstHit(bullet: BulletController): void {
  bullet.setFirstHitCallback(() => GameManager.Instance.setCameraShake(bullet.getFromCharaIndex()))
}

export function cappedByAttack(player: number, damage: number): number {
  return Math.min(damage, HP_DAMAGE_CAP * CharaDataManager.Instance.getAttackDamage(player))
}

/** Damage beside a projectile's own, counted under the same line of the statistics. It never crits. */
export function extraDamage(bullet: BulletController, enemy: EnemyController, amount: number, type: HitType): void {
  const detail = bullet.getDamageDetailType()
  enemy.damaged(bullet.getFromCharaIndex(), amount, true, type, HitSound.NORMAL, detail, bullet.getDamageDetailId())
}

/** Deals the player's sum of the property as solid damage, if there is any. */
export function solidDamageBy(player: number, property: PropertyType, enemy: EnemyController): void {
  const amount = valueOf(player, property)
  if (amount > 0) enemy.solidDamaged(player, amount, true)
}

export function charaPosition(player: number): Readonly<Vec2> | undefined {
  return BattleObjectManager.Instance.getCharaNode(player)?.worldPosition
}
