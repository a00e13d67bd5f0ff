/*
 * Creates swords around the character and gives them the traits the build holds. The traits are
 * settled once per call, before the shots are fired, and the callbacks of all the swords share
 * them. Hits set off thunder, fire or gas on living enemies, kills set off a shock wave and crit
 * signs, and a sword's end can send magic blasts at the nearest enemy.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { EffectType, HitSound, HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { holds, hpOf, nearestEnemy, stats, valueOf, wins, world, worthOf } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import type { BulletController } from '../core/bullet-controller'
import { fireAbility, recordOf, variant } from '../dispatch/requests'
import { createFireBullet } from './explosions'
import { createMagicBlast } from './magic-blasts'
import { createPoisonSmokeBullet } from './poison'
import { createBackPowerBo } from './shock-waves'
import { createThunderBullet } from './thunder'

export function createGodSword(player: number, count: number): void {
  const isShadow = holds(player, P.GOD_SWORD_SHADOW)
  const hpCost = valueOf(player, P.GOD_SWORD_SELF_HURT)
  // Paid once per call, before any sword exists and whatever the count: a cost of 0.1 at 200 hp
  // takes 20.
  if (hpCost > 0) stats().unsourcedDamage(player, hpCost * hpOf(player))
  // Decided here and not at each hit, so that the picture of the swords tells what they do.
  const pushes = wins(player, P.GOD_SWORD_BACK_POWER_BO)
  const thunders = wins(player, P.GOD_SWORD_THUNDER)
  const ignites = wins(player, P.GOD_SWORD_FIRE)
  const poisons = wins(player, P.GOD_SWORD_POISON_GAS)

  // Shared by all the swords of the call. The position comes from the hit, so the follow-ups
  // appear there and not at the character.
  const onHit = (position: Vec2, enemy: EnemyController) => {
    if (!enemy.isDead()) {
      if (thunders) createThunderBullet(player, position)
      if (ignites) createFireBullet(player, position)
      if (poisons) createPoisonSmokeBullet(player, position)
    }
    // From here on only kills count. The test is isKilled and not isDead, which the living branch
    // above uses.
    if (!enemy.isKilled()) return
    if (pushes) createBackPowerBo(player, position)
    const signs = valueOf(player, P.GOD_SWORD_CRIT_MARK_ON_KILL)
    if (signs > 0) world().createSignToRandomEnemies(player, signs, EffectType.CRIT_SIGN)
  }
  fireAbility(player, recordOf(SkillName.GOD_SWORD), SpecialWordType.GOD_SWORD, {
    resourceName: variant(
      'BulletGodSwordObj',
      [thunders, 'BulletGodSwordObj2'],
      [ignites, 'BulletGodSwordObj3'],
      [poisons, 'BulletGodSwordObj4'],
      [pushes, 'BulletGodSwordObj5'],
      [isShadow, 'BulletGodSwordObj6'],
      [hpCost > 0, 'BulletGodSwordObj7'],
    ),
    createNode: 'Bullet6Node',
    soundName: 'attack_judgement_sword',
    hitSound: HitSound.BLADE,
    aimType: CreateBulletAimType.Round,
    splitNum: count + valueOf(player, P.GOD_SWORD_COUNT_ADD),
    afterInitCallback(sword) {
      sword.setHitType(isShadow ? HitType.DAMAGE_SHADOW : HitType.DAMAGE_HOLY)
      // Done as each sword is created, so its length of life and size follow the stats of that
      // moment.
      strengthen(player, sword)
      sword.setHitCallback(onHit)
      // Each sword does this at its own end, so a volley of three can send three sets of blasts.
      sword.setDeadCallback(() => blastNearestEnemy(player))
    },
  })
}

function strengthen(player: number, sword: BulletController): void {
  // The property is an addition: 0.5 makes the sword last 1.5 times as long.
  sword.multiTotalLifeTime(1 + valueOf(player, P.GOD_SWORD_DURATION_ADD))
  // Without the trait the factor is 1, which leaves the size as it is.
  const size = holds(player, P.GOD_SWORD_SIZE_BY_MOVE_SPEED) ? stats().calSpeedMultiRate(player) : 1
  sword.multiScale(size)
  if (holds(player, P.GOD_SWORD_BASE_DAMAGE_BY_SIZE))
    sword.multiBulletDamage(worthOf(player, P.GOD_SWORD_BASE_DAMAGE_BY_SIZE))
  // Independent of the trait above, so a build with both gets both factors.
  if (holds(player, P.GOD_SWORD_BASE_DAMAGE_BY_BACK_POWER)) sword.multiBulletDamage(stats().getBackPowerRate(player))
}

function blastNearestEnemy(player: number): void {
  const blasts = valueOf(player, P.GOD_SWORD_MAGIC_BLAST)
  // The enemy is looked for when the sword ends, and only if there are blasts to send. With no
  // enemy nothing happens.
  const enemy = blasts > 0 && nearestEnemy(player)
  if (enemy) createMagicBlast(player, enemy.node.worldPosition, blasts)
}
