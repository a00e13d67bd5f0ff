/*
 * Turns the weapon's worth and the usual wave count into a long run of stabs, and what exceeds the
 * wave cap into damage. The upgrade that doubles the waves divides the damage in return, and a
 * lasting bonus from `stats` is added for each bullet.
 */
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, stats, wins, world } from '@/effects'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, sizeFactor, type VolleyTable, variant, wavesOf } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.GOLD_DAGGER]: goldDagger }

const MOST_WAVES = 100
const DAMAGE_PER_WAVE_BEYOND = 0.05

/** A flurry of stabs that grows with the purse; each stab asks for more coins from day to day. */
function goldDagger(cast: Cast): void {
  const { player, skill } = cast
  const flurry = doubledBy(player, P.SKILL_126_DOUBLE_WAVE_HALF_DAMAGE)
  // The doubling covers the sum: a worth of 50 and 10 waves give 120.
  const waves = (stats().getWeaponWorth(player, SkillName.GOLD_DAGGER, skill) + wavesOf(cast)) * flurry
  // Of those 120 waves 100 are fired, and the 20 beyond give 1 + 0.05 * 20 = 2.
  const overflow = 1 + DAMAGE_PER_WAVE_BEYOND * Math.max(0, waves - MOST_WAVES)
  const bleeds = wins(player, P.SKILL_126_BLEED)

  fire(cast, {
    resourceName: variant(
      'BulletGoldDaggerObj',
      [bleeds, 'BulletGoldDaggerObj3'],
      [flurry > 1, 'BulletGoldDaggerObj2'],
    ),
    createNode: 'Bullet6Node',
    soundName: 'attack_dagger',
    hitSound: HitSound.BLADE,
    waveNum: Math.min(waves, MOST_WAVES),
    createForwardDistance: 44,
    accuracyOffset: 15,
    afterInitCallback(bullet) {
      const growth = stats().getForeverChangedValue(player, P.SKILL_126_DAMAGE_MULTI_FOREVER_BY_REFRESH_SHOP)
      // Size upgrades make these stabs faster; no scale is set here.
      bullet.multiMoveSpeed(sizeFactor(cast))
      // With growth 0.1, overflow 2 and flurry 2 the factor is 1.1 * 2 / 2 = 1.1.
      bullet.multiBulletDamage(((1 + growth) * overflow) / flurry)
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((position, enemy) => {
        if (bleeds && !enemy.isDead()) enemy.bleeded(player)
        // Rolled per kill, while bleeding was decided for the whole cast.
        if (enemy.isKilled() && wins(player, P.SKILL_126_CREATE_MONEY_BY_KILL))
          world().createExtraMoney(player, 1, position)
      })
    },
  })
}
