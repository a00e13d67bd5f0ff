/*
 * Slashes forward and may follow up with crescents whose kind depends on the hour. Night or day is
 * fixed at the cast and handed through to throwCrescents, so the blade's look and its crescents
 * match even if the hour turns during the delay. Speed feeds both the crescent chance and, with
 * another property, the damage.
 */
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { after, doubledBy, holds, roll, stats, wins } from '@/effects'
import { engine } from '@/engine'
import { createEvilFireBo, createHolyBo } from '../creators'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.TIME_BLADE]: timeBlade }

const NIGHTFALL_HOUR = 22
const CRESCENT_DELAY = 0.1
const HOLY_DAMAGE_GROWTH = 0.01

/** A slash that may throw a crescent: a holy one by day, evil fire late at night, by the player's real clock. */
function timeBlade(cast: Cast): void {
  const { player, skill } = cast
  const { clock } = engine.platform
  // Only hours 22 and 23 count as late; from midnight on it is day again.
  const isLate = clock.local(clock.now()).hour >= NIGHTFALL_HOUR
  // The comparison flips the result when the property is held: 23 o'clock then counts as day and
  // 10 o'clock as night.
  const isNight = isLate !== holds(player, P.SKILL_129_SWITCH_TIME)
  // Only the part above the normal rate of 1 is added: a rate of 1.3 gives 0.3, which with a base
  // of 0.2 makes 0.5.
  const speedBonus = holds(player, P.SKILL_129_RATE_SPEED_BONUS) ? stats().calSpeedMultiRate(player) - 1 : 0
  const crescentChance = (skill.getCustomParam(0) + speedBonus) * doubledBy(player, P.SKILL_129_DOUBLE_RATE)

  fire(cast, {
    resourceName: isNight ? 'BulletTimeBladeObj2' : 'BulletTimeBladeObj',
    createNode: 'Bullet3Node',
    soundName: 'attack_sword',
    hitSound: HitSound.BLADE,
    createForwardDistance: 124,
    afterInitCallback(bullet) {
      // Rolled in the set-up of each bullet, so a cast that fires several can throw crescents more
      // than once.
      if (roll(crescentChance)) after(CRESCENT_DELAY, () => throwCrescents(player, isNight))
      // Here the full rate is the factor, without taking off 1: a rate of 1.3 means 1.3 times the
      // damage.
      if (holds(player, P.SKILL_129_BASE_DAMAGE_SPEED_BONUS))
        bullet.multiBulletDamage(stats().calSpeedMultiRate(player))
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        if (enemy.isKilled() && wins(player, P.SKILL_129_HOLY_DAMAGE_MULTI_FOREVER))
          stats().addForeverChangedValue(player, P.SKILL_129_HOLY_DAMAGE_MULTI_FOREVER, HOLY_DAMAGE_GROWTH)
      })
    },
  })
}

function throwCrescents(player: number, isNight: boolean): void {
  const waves = doubledBy(player, P.SKILL_129_MORE_BO)
  if (isNight) createEvilFireBo(player, waves)
  else createHolyBo(player, null, null, waves)
}
