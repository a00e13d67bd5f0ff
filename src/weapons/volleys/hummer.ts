/*
 * Slams the ground ahead, with damage and scale fed by other stats of the player when the upgrades
 * are held. A counter shared by the placing callbacks of one cast gives its aftershocks to a
 * single slam.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { holds, staggered, stats, valueOf } from '@/effects'
import { GameManager } from '@/managers'
import { scattered } from '../core/shared-traits'
import { createBackPowerBo } from '../creators'
import { type Cast, fire, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.HUMMER]: hummer }

const AFTERSHOCK_GAP = 0.1
const AFTERSHOCK_SCATTER = 100

/** A slam on the ground ahead. Only the first of a volley has aftershocks. */
function hummer(cast: Cast): void {
  const { player } = cast
  const heavy = holds(player, P.SKILL_120_DOUBLE_DAMAGE_AND_CD)
  // Local to the cast, so the next cast starts with a full count again.
  let aftershocks = valueOf(player, P.SKILL_120_BACK_POWER_BO)

  fire(cast, {
    resourceName: heavy ? 'BulletHummerObj2' : 'BulletHummerObj',
    createNode: 'BulletDownNode',
    soundName: 'attack_hummer',
    createForwardDistance: 144,
    splitAngle: 45,
    afterInitCallback(bullet) {
      if (heavy) bullet.multiBulletDamage(2)
      // Stacks with the doubling above: a rate of 1.5 on a heavy slam gives 2 * 1.5 = 3.
      if (holds(player, P.SKILL_120_DAMAGE_EFFECTED_BY_BACK_POWER))
        bullet.multiBulletDamage(stats().getBackPowerRate(player))
      if (holds(player, P.SKILL_120_SCALE_EFFECTED_BY_CD)) bullet.multiScale(1 + stats().calCdEffect(player))
      GameManager.Instance.setCameraShake(player)
    },
    afterPlaceCallback(place) {
      // With a count of 4, the first placing asks for 4 scattered aftershocks; the reset below
      // leaves later placings with 0.
      staggered(aftershocks, 0, AFTERSHOCK_GAP, () => createBackPowerBo(player, scattered(place, AFTERSHOCK_SCATTER)))
      aftershocks = 0
    },
  })
}
