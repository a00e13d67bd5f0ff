/*
 * Fires gun shots whose size is decided once per cast. Upgrades trade waves against damage, so the
 * wave count is worked out first and then serves both the volley and the damage factor. The first
 * hit of a bullet may leave an explosion, a fire or both.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { holds, roll, valueOf } from '@/effects'
import type { Vec2 } from '@/engine'
import { createExplodeBullet, createFireBullet } from '../creators'
import { type Cast, fire, type VolleyTable, variant, wavesOf } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.LITTLE_GUN]: littleGun }

/** Quick single shots, now and then a big one. */
function littleGun(cast: Cast): void {
  const { player, skill } = cast
  // With the upgrade the roll is skipped, and every shot of the cast is big.
  const big = holds(player, P.SKILL_101_MUST_BIG) || roll(skill.getCustomParam(0))
  const sprays = holds(player, P.SKILL_101_DOUBLE_WAVE_HALF_DAMAGE_NO_BACK_POWER)
  const waves = wavesOf(cast) * (sprays ? 2 : 1)
  // Above 0 it forces a single wave, and it is also the damage added for each wave counted in
  // waves.
  const damagePerWaveGivenUp = valueOf(player, P.SKILL_101_FORCE_1_WAVE)
  const look = variant(
    'BulletBulletObj',
    [damagePerWaveGivenUp > 0, 'BulletBulletObj2'],
    [holds(player, P.SKILL_101_CREATE_FIRE_WHEN_FIRST_HIT), 'BulletBulletObj3'],
    [holds(player, P.SKILL_101_CREATE_EXPLODE_WHEN_FIRST_HIT), 'BulletBulletObj4'],
  )

  fire(cast, {
    resourceName: `${look}_${big ? 2 : 1}`,
    soundName: 'shoot_gun',
    waveNum: damagePerWaveGivenUp > 0 ? 1 : waves,
    afterInitCallback(bullet) {
      // Uses the wave count from before it was forced to 1, doubling included. At 0.2 per wave, 3
      // waves give 1 + 0.2 * 3 = 1.6, and with the doubling 6 waves give 2.2. At 0 the factor
      // stays 1.
      bullet.multiBulletDamage((big ? skill.getCustomParam(1) : 1) * (1 + damagePerWaveGivenUp * waves))
      // The two halvings are independent, so a player with both upgrades deals a quarter.
      if (holds(player, P.SKILL_101_HALF_CD_DAMAGE)) bullet.multiBulletDamage(0.5)
      if (sprays) {
        bullet.multiBulletDamage(0.5)
        bullet.multiBackPower(0)
      }
      bullet.addMaxDamageCount(valueOf(player, P.SKILL_101_DAMAGE_COUNT_ADD))
      bullet.setFirstHitCallback((position) => ignite(player, position))
    },
  })
}

/**
 * The upgrades are looked up at the moment of the hit, not at the cast, and one does not exclude
 * the other.
 */
function ignite(player: number, position: Readonly<Vec2>): void {
  if (holds(player, P.SKILL_101_CREATE_EXPLODE_WHEN_FIRST_HIT)) createExplodeBullet(player, position)
  if (holds(player, P.SKILL_101_CREATE_FIRE_WHEN_FIRST_HIT)) createFireBullet(player, position)
}
