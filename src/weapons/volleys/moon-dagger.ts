/*
 * Pays hp for a stab whose additional damage depends on the player's hp. One closure describes the
 * stab, and the cast calls it once forward and, with the upgrade, once more backward. Each hit on
 * a living enemy goes through cut, which reads the hp of that moment.
 */
import { HitSound, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, heal, holds, stats, valueOf, wins, world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import type { BulletController } from '../core/bullet-controller'
import { extraDamage, shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, sizeFactor, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.MOON_DAGGER]: moonDagger }

const HP_PRICE = 1

/** Stabs that cost hp. They add holy damage for the hp that is left and shadow damage for the hp that is lost. */
function moonDagger(cast: Cast): void {
  const { player } = cast
  // Paid before firing, so the point just lost already counts as lost hp when the stab lands.
  stats().unsourcedDamage(player, HP_PRICE)
  const bothWays = holds(player, P.MOON_DAGGER_BACK)
  const healPerKill = valueOf(player, P.MOON_DAGGER_HEAL)
  const cripples = wins(player, P.MOON_DAGGER_BLEED_SLOW)

  const stab = (createDirection?: Vec2) =>
    fire(cast, {
      resourceName: variant(
        'BulletMoonDaggerObj',
        [cripples, 'BulletMoonDaggerObj3'],
        [healPerKill > 0, 'BulletMoonDaggerObj2'],
      ),
      createNode: 'Bullet6Node',
      soundName: 'attack_magic_dagger',
      hitSound: HitSound.BLADE,
      createForwardDistance: 44,
      accuracyOffset: 10,
      createDirection,
      afterInitCallback(bullet) {
        bullet.multiMoveSpeed(sizeFactor(cast) * doubledBy(player, P.MOON_DAGGER_DOUBLE_RANGE))
        // Applies to both stabs, the forward one included.
        if (bothWays) bullet.multiBulletDamage(0.5)
        shakeOnFirstHit(bullet)
        bullet.setHitCallback((_, enemy) => {
          if (!enemy.isDead()) cut(bullet, enemy, cripples)
          // Checked after cut, so that a kill by its additional damage can heal too.
          if (healPerKill > 0 && enemy.isKilled()) heal(player, healPerKill)
        })
      },
    })

  stab()
  // The scaling is done on a clone, which leaves the vector returned by the controller alone.
  // Without a controller the direction is undefined, as in the first stab.
  if (bothWays) stab(world().getCharaController(player)?.getCurAimDirection().clone().scale(-1))
}

function cut(bullet: BulletController, enemy: EnemyController, cripples: boolean): void {
  const player = bullet.getFromCharaIndex()
  // With 80 hp, a share of 0.1 and a doubling factor of 2, calculateDamage receives 16.
  const damageOf = (hp: number, share: number) =>
    stats().calculateDamage(player, hp * share * doubledBy(player, P.MOON_DAGGER_DOUBLE))
  // The two strikes shift against each other: at 80 of 100 hp this one takes its share of 80 and
  // the next its share of 20.
  extraDamage(bullet, enemy, damageOf(stats().getHp(player), bullet.getCustomParam(0)), HitType.DAMAGE_HOLY)
  extraDamage(bullet, enemy, damageOf(stats().getLostHp(player), bullet.getCustomParam(1)), HitType.DAMAGE_SHADOW)
  if (!cripples) return
  enemy.bleeded(player)
  enemy.slowDown(player)
}
