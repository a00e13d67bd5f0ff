/*
 * Leaves poison on the field in two forms, a lake and a cloud of smoke, at a position given by the
 * caller. Both deal poison damage and read the player's properties at each hit, so a change takes
 * effect while the poison is still there.
 */
import { HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { heal, holds, stats, valueOf, wins } from '@/effects'
import type { Vec2 } from '@/engine'
import { fireAbility, recordOf } from '../dispatch/requests'

/** Of the player's maximum hp. */
const SMOKE_SOLID_DAMAGE_SHARE = 0.05

export function createPoisonLakeBullet(player: number, position: Readonly<Vec2>): void {
  fireAbility(player, recordOf(SkillName.POISON_LAKE), SpecialWordType.POISON_LAKE, {
    resourceName: 'BulletPoisonObj',
    createNode: 'BulletDownNode',
    createWorldPos: position,
    afterInitCallback(lake) {
      lake.setHitType(HitType.DAMAGE_POISON)
      lake.setHitCallback((_, enemy) => {
        const extraLife = valueOf(player, P.POISON_LAKE_LIFE_TIME_ADD)
        // This comes before the check for a dead enemy, so killing hits prolong the lake too. With
        // 0.5 extra, four hits add 2 to its life.
        if (extraLife > 0) lake.addLifeTime(extraLife)
        if (enemy.isDead()) return
        if (holds(player, P.POSION_LAKE_CAN_SLOW)) enemy.slowDown(player)
        if (wins(player, P.HEAL_BY_POISON_LAKE)) heal(player, 1)
        if (wins(player, P.SHADOW_ATTACK_BY_POISON_LAKE)) enemy.triggerShadowAttack(player)
      })
    },
  })
}

export function createPoisonSmokeBullet(player: number, position: Readonly<Vec2>): void {
  fireAbility(player, recordOf(SkillName.POISON_SMOKE), SpecialWordType.POISON_GAS, {
    resourceName: 'BulletPoisonSmokeObj',
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(smoke) {
      smoke.setHitType(HitType.DAMAGE_POISON)
      smoke.setHitCallback((_, enemy) => {
        // The heal needs no living enemy, so it can also come from a killing hit, unlike the
        // lake's.
        if (wins(player, P.HEAL_BY_POISON_SMOKE)) heal(player, 1)
        if (!enemy.isDead() && wins(player, P.SOLID_DAMAGE_BY_POISON_SMOKE)) {
          // The damage rests on the hp of the player, not of the enemy: a maximum of 200 gives 10.
          enemy.solidDamaged(player, SMOKE_SOLID_DAMAGE_SHARE * stats().getMaxHp(player), true)
        }
      })
    },
  })
}
