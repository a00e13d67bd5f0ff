/*
 * Fires moons whose hits may call down a holy strike. The cast picks the look and decides whether
 * this volley is a full circle. Burning, thunder and healing all depend on smite winning its roll,
 * so none of them happens on an ordinary hit.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { callThunder, gainOf, heal, holds, rollIfAny, stats, valueOf } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { BulletController } from '../core/bullet-controller'
import { extraStrike, onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, isNthCast, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.MOON_STAFF]: moonStaff }

/**
 * Replaces the usual numbers of the volley rather than adding to them: one wave of 8, whatever the
 * build says.
 */
const FULL_MOON = { waveNum: 1, splitNum: 8, aimType: CreateBulletAimType.Round }
/** Of the player's attack. */
const HOLY_SHARE = 2.22
/**
 * Built once when the module loads and shared by all casts, with player and enemy passed at each
 * call.
 */
const thunderSoon = callThunder(0.2)

/** Spinning moons. The cooldown reduction is their chance of a holy strike. */
function moonStaff(cast: Cast): void {
  const { player } = cast
  // At 0 the cast is not checked against a period at all, and the volley keeps its normal pattern.
  const period = valueOf(player, P.SKILL_121_AROUND)

  fire(cast, {
    resourceName: variant(
      'BulletMoonObj',
      [holds(player, P.SKILL_121_CREATE_THUNDER), 'BulletMoonObj2'],
      [holds(player, P.SKILL_121_BURN), 'BulletMoonObj3'],
      [holds(player, P.SKILL_121_HEAL), 'BulletMoonObj4'],
    ),
    createNode: 'Bullet2Node',
    soundName: 'magic_cast_moon',
    ...(period > 0 && isNthCast(player, P.SKILL_121_AROUND, period) && FULL_MOON),
    afterInitCallback(bullet) {
      bullet.setHitCallback(onLiving((_, enemy) => smite(cast, bullet, enemy)))
    },
  })
}

function smite({ player, skill }: Cast, bullet: BulletController, enemy: EnemyController): void {
  // The worth is read at each hit, so a change after the cast still affects moons in flight. A
  // failed roll ends everything below.
  if (!rollIfAny(stats().getWeaponWorth(player, SkillName.MOON_STAFF, skill))) return
  extraStrike(bullet, enemy, HOLY_SHARE, HitType.DAMAGE_HOLY)
  if (holds(player, P.SKILL_121_BURN)) enemy.burned(player)
  if (holds(player, P.SKILL_121_CREATE_THUNDER)) thunderSoon({ player, enemy })
  // Runs without a check for the upgrade; the amount rests on what gainOf returns.
  heal(player, gainOf(player, P.SKILL_121_HEAL))
}
