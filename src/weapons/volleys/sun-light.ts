/*
 * Fires a beam of holy damage, alone or as a ring, and may create mini stars beside it. The stars
 * are made before the beam and do not depend on what it hits. In the hit callback kills may heal
 * the player, while burning is left for the enemies that survive.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, valueOf, wins, world } from '@/effects'
import { createMiniStar } from '../creators'
import { type Cast, fire, roundIf, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.SUN_LIGHT]: sunLight }

/** A lance of holy light. */
function sunLight(cast: Cast): void {
  const { player } = cast
  const stars = valueOf(player, P.SKILL_201_CREATE_MINI_STAR)
  if (stars > 0) createMiniStar(player, stars)
  const burns = holds(player, P.SKILL_201_BURN)
  // Only the look: each kill rolls for its own heal.
  const looksBright = wins(player, P.SKILL_201_KILL_HEAL)

  fire(cast, {
    resourceName: variant('BulletLaserObj', [looksBright, 'BulletLaserObj3'], [burns, 'BulletLaserObj2']),
    soundName: 'shoot_lazer',
    aimType: roundIf(holds(player, P.SKILL_201_CHANGE_ROUND)),
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_HOLY)
      bullet.setHitCallback((_, enemy) => {
        // If the player has no character controller at that moment, the heal is quietly skipped.
        if (enemy.isKilled() && wins(player, P.SKILL_201_KILL_HEAL)) world().getCharaController(player)?.recoverHp()
        if (burns && !enemy.isDead()) enemy.burned(player)
      })
    },
  })
}
