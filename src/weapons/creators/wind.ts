/*
 * Turns requests for wind attacks into ability shots through `fireAbility`, which puts them under
 * their own lines of the statistics. The arrow is a plain volley. The attack fires a projectile
 * whose first hit schedules timed strikes on the enemy it met, with no further projectiles. The
 * number of strikes and their side effects are settled at the cast, their damage when that first
 * hit lands.
 */
import { HitSound, HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { afterIfAlive, gainOf, stats, strikeAs, valueOf, wins } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import { fireAbility, recordOf, variant, withAdds } from '../dispatch/requests'

const FLURRY_HITS = 3
const COOLDOWN_PER_EXTRA_HIT = 2
const FLURRY_TIME = 0.363

export function createWindArrow(player: number, count: number): void {
  const skill = recordOf(SkillName.WIND_ARROW)
  fireAbility(player, skill, SpecialWordType.WIND_ARROW, {
    resourceName: 'BulletWindArrowObj',
    createNode: 'Bullet2Node',
    soundName: 'shoot_bow',
    hitSound: HitSound.DAGGER,
    ...withAdds(player, skill, 1, count),
  })
}

/** A strike that goes on as a flurry on the first enemy it hits, wherever that is by then. */
export function createWindAttack(player: number, position: Readonly<Vec2>): void {
  const hits = flurryHits(player)
  const growth = gainOf(player, P.WIND_ATTACK_MORE_AND_MORE_DAMAGE)
  // Asked once per attack, so the look of the projectile and all its follow-up strikes agree. If
  // both hold, the bleeding look is shown, as its rule comes first, but both effects apply.
  const shadows = wins(player, P.SHADOW_ATTACK_BY_WIND_ATTACK)
  const bleeds = wins(player, P.BLEED_BY_WIND_ATTACK)
  const followUp = (enemy: EnemyController, damage: number) => {
    strikeAs({ player, enemy }, damage, HitType.DAMAGE_NORMAL, SpecialWordType.WIND_ATTACK)
    if (shadows) enemy.triggerShadowAttack(player)
    if (bleeds) enemy.bleeded(player)
  }

  fireAbility(player, recordOf(SkillName.WIND_ATTACK), SpecialWordType.WIND_ATTACK, {
    resourceName: variant('BulletWindAttackObj', [bleeds, 'BulletWindAttackObj2'], [shadows, 'BulletWindAttackObj3']),
    createNode: 'Bullet4Node',
    soundName: 'attack_wind_attack',
    hitSound: HitSound.BLADE,
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(gust) {
      gust.setFirstHitCallback((_, enemy) => {
        // Starts at 1 because the projectile's own hit is the first of `hits`. With a growth of
        // 0.1 the follow-ups deal 1.1, 1.2 and so on times its damage.
        for (let hit = 1; hit < hits; hit++) {
          // Read now: the flurry outlasts the projectile, whose node may serve another by then.
          const damage = gust.getDamage() * (1 + growth * hit)
          // More hits crowd the same time instead of lengthening it: 3 hits leave follow-ups at
          // 0.121 and 0.242 s.
          afterIfAlive((hit * FLURRY_TIME) / hits, enemy, () => followUp(enemy, damage))
        }
      })
    },
  })
}

function flurryHits(player: number): number {
  return (
    FLURRY_HITS +
    Math.floor(stats().getCd(player) / COOLDOWN_PER_EXTRA_HIT) +
    stats().getForeverChangedValue(player, P.WIND_ATTACK_COUNT_ADD_FOREVER_ON_DAY_END_BY_FULL_HP) +
    valueOf(player, P.WIND_ATTACK_COUNT_ADD)
  )
}
