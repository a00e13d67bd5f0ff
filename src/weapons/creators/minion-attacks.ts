// What minions fire, on behalf of their owner.
import { CreateBulletAimType } from '@/battle/world/create-params'
import { Utils } from '@/core/utils'
import type { SkillData } from '@/data/records'
import { DamageDetailType, EffectType, HitSound, HitType, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import { gainOf, holds, rollIfAny, stats, valueOf, wins } from '@/effects'
import type { MinionController } from '@/enemies/minions/minion-controller'
import type { Vec2 } from '@/engine'
import type { BulletController } from '../core/bullet-controller'
import { onLiving } from '../dispatch/hit-callbacks'
import { fire, recordOf, type Shape, variant } from '../dispatch/requests'
import type { ShotKey } from '../shot-keys'
import { createLightingChain } from './lightning-chain'

/**
 * How far in front of the minion a swing appears, so that it doesn't start at the minion's centre.
 */
const SWING_REACH = 72
const BOW_REACH = 60

/** The statistics list a minion's shots under its kind. */
function fireForMinion<Key extends ShotKey>(
  player: number,
  kind: MinionType,
  skill: SkillData,
  shape: Shape<Key>,
): void {
  // The shape is spread last, so an attack can override the single wave and split given here.
  // Level 1 and the empty extras are fixed for every minion shot.
  fire(
    { player, skill, level: 1, extra: [] },
    { waveNum: 1, splitNum: 1, damageDetailType: DamageDetailType.SUMMON, damageDetailId: kind, ...shape },
  )
}

/**
 * Moves a copy, leaving the minion's own position alone. From (100, 50) along (1, 0) with a reach
 * of 72 the shot starts at (172, 50); the reach is a true distance only if the direction has
 * length 1.
 */
function ahead(from: Readonly<Vec2>, direction: Readonly<Vec2>, reach: number) {
  return { createWorldPos: from.clone().addScaled(direction, reach), createDirection: direction }
}

/** The minion's damage, put through its owner's formula, replaces the row's. */
function arm(shot: BulletController, damage: number): void {
  // The owner is read from the shot itself, so callers pass only the raw damage of the minion.
  shot.setDamage(stats().calculateDamage(shot.getFromCharaIndex(), damage))
}

export function createDeadGodAttack(
  player: number,
  from: Readonly<Vec2>,
  direction: Readonly<Vec2>,
  damage: number,
): void {
  // The record is a placeholder; the damage that counts is the one `arm` sets when the swing is
  // initialised.
  fireForMinion(player, MinionType.DEAD_GOD, recordOf(SkillName.PLACEHOLDER), {
    resourceName: 'BulletDeadGodAttackObj',
    soundName: 'attack_claw',
    hitSound: HitSound.BLADE,
    ...ahead(from, direction, SWING_REACH),
    afterInitCallback: (swing) => arm(swing, damage),
  })
}

export function createWarriorSwordAttack(
  player: number,
  from: Readonly<Vec2>,
  direction: Readonly<Vec2>,
  damage: number,
): void {
  // The wave count in this shape replaces the default of 1, so a won property makes the warrior
  // strike in two waves for the same call. It is asked again for each attack.
  fireForMinion(player, MinionType.WARRIOR, recordOf(SkillName.WARRIOR_SWORD_ATTACK), {
    resourceName: 'BulletWarriorSwordAttackObj',
    soundName: 'attack_claw',
    hitSound: HitSound.BLADE,
    waveNum: wins(player, P.MORE_ATTACK_BY_WARRIOR) ? 2 : 1,
    ...ahead(from, direction, SWING_REACH),
    afterInitCallback: (sword) => arm(sword, damage),
  })
}

export function createSkeletonArrowAttack(
  player: number,
  from: Readonly<Vec2>,
  direction: Readonly<Vec2>,
  damage: number,
): void {
  // Decided before firing, because the look, the damage type and the burning must all agree.
  const burns = holds(player, P.SKELETON_ARCHER_SHOOT_FIRE_ARROW)
  fireForMinion(player, MinionType.SKELETON_ARCHER, recordOf(SkillName.MAGIC_BULLET), {
    resourceName: burns ? 'BulletSkeletonArrowObj2' : 'BulletSkeletonArrowObj',
    soundName: 'shoot_arrow',
    hitSound: HitSound.ARROW,
    ...ahead(from, direction, BOW_REACH),
    afterInitCallback(arrow) {
      arm(arrow, damage)
      // A plain arrow stops here and keeps the hit type it came with, with no hit callback of its
      // own.
      if (!burns) return
      arrow.setHitType(HitType.DAMAGE_FIRE)
      arrow.setHitCallback(onLiving((_, enemy) => enemy.burned(player)))
    },
  })
}

/** Spirals out of the minion, each wave the other way round. Should it die meanwhile, out of where it stood. */
export function createBossRotate(player: number, minion: MinionController, damage: number): void {
  const skill = recordOf(SkillName.BOSS_ROTATE)
  // Either 0 or 1, so that the first wave doesn't turn the same way in every cast.
  const firstSense = Utils.randomIntegerWithRange(0, 1)
  // Taken at the start of the cast, since later waves have to learn whether the minion is still
  // alive before they use its node.
  const isAlive = minion.watchLife()
  const origin = minion.node.worldPosition
  fireForMinion(player, MinionType.VICE_DRAVOK, skill, {
    resourceName: 'BulletBossRotateObj',
    createNode: 'Bullet2Node',
    soundName: 'magic_cast_boss_rotate',
    aimType: CreateBulletAimType.Round,
    waveNum: skill.getWaveNum(1),
    splitNum: skill.getSplitNum(1),
    afterInitCallback(shot, wave) {
      // The parity of the wave number flips the sense: with a first sense of 1, waves 0, 1 and 2
      // get false, true and false; with 0 they get true, false and true.
      shot.setTargetWorldPos(isAlive() ? minion.node.worldPosition : origin, (wave + firstSense) % 2 === 0)
      arm(shot, damage)
    },
  })
}

/**
 * Unlike the other minion attacks this takes no damage and never calls `arm`, so the damage from
 * the skill's row stands.
 */
export function createTurretBulletInPos(player: number, from: Readonly<Vec2>, direction: Readonly<Vec2>): void {
  // The two chances are read once: being above 0 decides look and damage type, while the roll
  // itself is made at each hit.
  const burnChance = valueOf(player, P.TURRET_BURN)
  const chainChance = valueOf(player, P.TURRET_THUNDER)
  const signs = wins(player, P.TURRET_MINION_SIGN)
  const stuns = wins(player, P.TURRET_STUN)
  const piercesPoisoned = wins(player, P.TURRET_PIERCE_POISON)

  fireForMinion(player, MinionType.TURRET, recordOf(SkillName.TURRET_BULLET), {
    resourceName: variant(
      'BulletBulletObj_1',
      [piercesPoisoned, 'BulletBulletObj8_1'],
      [stuns, 'BulletBulletObj7_1'],
      [signs, 'BulletBulletObj9_1'],
      [burnChance > 0, 'BulletBulletObj3_1'],
      [chainChance > 0, 'BulletBulletObj6_1'],
    ),
    soundName: 'shoot_gun',
    splitNum: 1 + valueOf(player, P.TURRET_SPLIT_ADD),
    createWorldPos: from,
    createDirection: direction,
    afterInitCallback(shot) {
      // A shot has one damage type, and fire goes before thunder. A turret with both chances fires
      // fire shots, yet its hits can still start a lightning chain.
      if (burnChance > 0) shot.setHitType(HitType.DAMAGE_FIRE)
      else if (chainChance > 0) shot.setHitType(HitType.DAMAGE_THUNDER)
      shot.addMaxDamageCount(gainOf(player, P.TURRET_PIERCE_ADD))
      shot.setHitCallback(
        onLiving((_, enemy) => {
          // Each poisoned enemy hit adds one to the shot's damage count, so passing through
          // poisoned enemies need not use up its pierce.
          if (piercesPoisoned && enemy.isPoisoned()) shot.addExtraDamageCount(1)
          if (signs) enemy.showSign(EffectType.MINION_SIGN, player)
          if (stuns) enemy.stunned(player)
          // Rolled separately for each hit, so a shot that pierces two enemies may burn one and
          // not the other.
          if (rollIfAny(burnChance)) enemy.burned(player)
          if (rollIfAny(chainChance)) createLightingChain(player, enemy.node)
        }),
      )
    },
  })
}
