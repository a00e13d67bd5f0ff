/*
 * Fires eruptions whose distance, and with an upgrade whose size, depends on the wave number.
 * Before firing, a cast may horrify some enemies; afterwards the placing callback may add delayed
 * thunder at the same spots. Killing hits have a chance to add to a lasting damage value kept in
 * `stats`, so a cast can strengthen later ones.
 */
import { Const, PropertyType as P, SkillName } from '@/data/vocab'
import { after, holds, pick, roll, stats, valueOf, worthOf } from '@/effects'
import { createThunderBullet } from '../creators'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.DRAGON_STAFF]: dragonStaff }

const FIRST_DISTANCE = 160
const STRIDE = 200
const GROWTH_PER_WAVE = 0.2
const THUNDER_DELAY = 0.5
/**
 * Negative, so the force draws enemies towards the bullet instead of driving them off.
 */
const PULL = -0.25 * Const.BACK_POWER_FACTOR

/** Eruptions that march along the aim. Their kills may raise the element damage for the rest of the run. */
function dragonStaff(cast: Cast): void {
  const { player, skill } = cast
  pick(valueOf(player, P.DRAGON_STAFF_HORROR), (enemy) => enemy.horrored(player))
  const thunders = holds(player, P.DRAGON_STAFF_THUNDER)
  const pulls = holds(player, P.DRAGON_STAFF_SUCK)

  fire(cast, {
    resourceName: variant(
      'BulletDragonStaffObj',
      [pulls, 'BulletDragonStaffObj2'],
      [thunders, 'BulletDragonStaffObj3'],
    ),
    createNode: 'BulletDownNode',
    soundName: 'attack_dragon',
    // Wave 2 lands at 160 + 200 * 2 = 560.
    getCreateForwardDistance: (_, wave) => FIRST_DISTANCE + STRIDE * wave,
    splitAngle: 45,
    afterInitCallback(bullet, wave) {
      // Wave 2 grows by 0.4 and is scaled to 1.4; without the upgrade the scale stays at 1.
      const growth = holds(player, P.DRAGON_STAFF_BIGGER) ? GROWTH_PER_WAVE * wave : 0
      bullet.multiScale(1 + growth)
      // Growth is added to the worth, not multiplied: a worth of 1.5 with growth 0.4 gives 1.9
      // times the damage.
      if (holds(player, P.DRAGON_STAFF_BASE_DAMAGE_BY_SIZE))
        bullet.multiBulletDamage(worthOf(player, P.DRAGON_STAFF_BASE_DAMAGE_BY_SIZE) + growth)
      // The bullet's own knockback is removed, or it would work against the pull applied on hit.
      if (pulls) bullet.multiBackPower(0)
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        if (pulls) enemy.addBackPowerForce(player, bullet.node, PULL)
        // The chance is rolled only after the kill test, so other hits use up no roll.
        if (enemy.isKilled() && roll(skill.getCustomParam(0)))
          stats().addForeverChangedValue(
            player,
            P.WEAPON_DRAGON_STAFF_ELEMENT_DAMAGE_MULTI_FOREVER,
            skill.getCustomParam(1),
            true,
          )
      })
    },
    afterPlaceCallback(place) {
      if (thunders) after(THUNDER_DELAY, () => createThunderBullet(player, place, false))
    },
  })
}
