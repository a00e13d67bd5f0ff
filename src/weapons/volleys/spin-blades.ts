/*
 * Fires saw blades in a ring unless the forward property is held, with an optional trade of push
 * for double damage. Kills can shorten the wait for the next cast through a helper that is built
 * once and shared by all casts.
 */
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { hasten, holds, wins } from '@/effects'
import { type Cast, fire, roundIf, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.SPIN_BLADES]: spinBlades }

const hastenBlades = hasten(SkillName.SPIN_BLADES)

/** Saw blades that fly out, stay a while and come home. */
function spinBlades(cast: Cast): void {
  const { player } = cast
  const pushBecomesDamage = holds(player, P.SKILL_501_DOUBLE_DAMAGE_NO_BACK_POWER)

  fire(cast, {
    resourceName: variant(
      'BulletSpinBladesObj',
      [pushBecomesDamage, 'BulletSpinBladesObj2'],
      [holds(player, P.SKILL_501_STAY_TIME_SPEED_MULTI), 'BulletSpinBladesObj3'],
    ),
    soundName: 'boomerang_attack',
    hitSound: HitSound.BLADE,
    aimType: roundIf(!holds(player, P.SKILL_501_FORWARDS)),
    splitAngle: 7,
    afterInitCallback(bullet) {
      // Gain and loss belong to one property and are applied to every blade of the cast.
      if (pushBecomesDamage) {
        bullet.multiBulletDamage(2)
        bullet.multiBackPower(0)
      }
      bullet.setHitCallback((_, enemy) => {
        // The kill is checked first, so the chance is rolled only for kills, once for each.
        if (enemy.isKilled() && wins(player, P.SKILL_501_KILL_CD_REDUCE)) hastenBlades({ player })
      })
    },
  })
}
