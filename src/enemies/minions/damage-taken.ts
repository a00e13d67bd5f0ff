/*
 * Handles the damage a minion takes from touching enemies and their shots. Both touch functions
 * ask the minion's own cooldown maps, raise the damage to at least MinDamage and call
 * minion.damaged, which leads back to damaged below. That lowers the HP and runs the rows of the
 * owner's build, but does not start the death itself.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import { HitSound, HitType, MinionType, PropertyType as P } from '@/data/vocab'
import { chance, has, nearestEnemy, type Row, randomEnemy, runRows, stats, when, world } from '@/effects'
import { AudioManager, HitManager } from '@/managers'
import type { EnemyController } from '../actor/enemy-controller'
import type { EnemyBulletController } from '../attacks/enemy-bullet-controller'
import { TOUCH_POWER } from '../body/forces'
import type { MinionController } from './minion-controller'
import { isTurret, kindOf, type OnMinion, triggerOf } from './trigger'

interface Hurt extends OnMinion {
  readonly amount: number
}

/**
 * The amount is the whole floored damage, even where the minion had less HP left. Shared amounts
 * are at least 1: a share of 0.05 of 10 gives 0.5, which is raised to 1.
 */
const onHurt: readonly Row<Hurt>[] = [
  has(P.MINION_HURT_ALSO_SELF_HURT, ({ player, amount }, share) =>
    stats().unsourcedDamage(player, Math.max(1, share * amount)),
  ),
  chance(P.CREATE_MAGIC_BULLET_BY_MINION_HURT, ({ player }) =>
    world().shots.createMagicBulletInDirection(player, 1, 3),
  ),
  chance(P.SWIFT_CAST_BY_SUMMONS_HURT, ({ player, place }) => {
    HitManager.Instance.damageShow(place, HitType.TEXT_HURRY_UP)
    stats().triggerSwiftCast(player)
  }),
  chance(P.SHADOW_STRIKE_BY_MINION_HURT, ({ player }) => randomEnemy()?.triggerShadowAttack(player)),
  chance(P.STUN_NEAREST_BY_MINION_HURT, ({ player }) => nearestEnemy(player)?.stunned(player)),
  when<Hurt>(
    isTurret,
    has(P.TURRET_GAIN_SHIELD_BY_SELF_HURT, ({ player, amount }, share) =>
      stats().gainShield(player, Math.max(1, share * amount)),
    ),
  ),
]

export function touchEnemy(minion: MinionController, enemy: EnemyController): void {
  // These enemies are turned away before admit, so their touch uses up no cooldown.
  if (enemy.isFroze() || enemy.isStunned() || enemy.getDamage() === 0) return
  if (!minion._enemyDamagedMap.admit(enemy.getId(), enemy.getDamageCooldown())) return
  minion.damaged(Math.max(BattleConstConfig.MinDamage, enemy.getDamage()), true)
  if (kindOf(minion) === MinionType.BEAR)
    world().shots.createBackPowerBo(minion._fromCharaIndex, minion.node.worldPosition)
  minion.addBackPowerForce(enemy.node, TOUCH_POWER)
}

export function touchShot(minion: MinionController, shot: EnemyBulletController): void {
  if (!minion._enemyBulletDamagedMap.admit(shot.getId(), shot.getDamageCooldown())) return
  minion.damaged(Math.max(BattleConstConfig.MinDamage, shot.getDamage()), true)
  minion.addBackPowerForce(shot.node, TOUCH_POWER)
  // Told only of admitted contacts, not of each frame in which the two overlap.
  shot.onCharaHit()
}

export function damaged(minion: MinionController, damage: number, showNumber: boolean): void {
  // Further hits on a minion with no HP left set off no more rows.
  if (minion._hp <= 0) return
  const amount = Math.floor(damage)
  // With _canNotDead the HP stays, yet the sound, the number and the hurt rows still follow.
  if (!minion._canNotDead) minion._hp -= amount
  AudioManager.Instance.playSound(HitSound.NORMAL)
  // Damage below 1 floors to 0 and ends here: 0.8 makes a sound but shows no number and runs no
  // rows.
  if (amount <= 0) return
  const hurt = { ...triggerOf(minion), amount }
  if (showNumber) HitManager.Instance.damageShow(hurt.place, HitType.SELF_DAMAGE, amount, 'creature')
  minion.figure.squash()
  minion.setHighlight(true)
  runRows(onHurt, hurt)
}
