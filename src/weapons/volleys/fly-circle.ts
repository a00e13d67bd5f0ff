/*
 * Fires plates around the character, either as many as the split count allows or a single strong
 * one. The split count is read in both cases, since the single plate turns it into damage.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, valueOf, wins } from '@/effects'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, splitsOf, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.FLY_CIRCLE]: flyCircle }

/** Plates that circle the character. */
function flyCircle(cast: Cast): void {
  const { player } = cast
  const splits = splitsOf(cast)
  // Any value above zero also switches to the single plate.
  const damagePerPlateGivenUp = valueOf(player, P.SKILL_108_SPLIT_FORCE_1)
  const single = damagePerPlateGivenUp > 0
  // Rolled once per cast; when it succeeds, every crit on a living enemy triggers the shadow
  // attack.
  const shadowy = wins(player, P.SKILL_108_CRIT_SHADOW_ATTACK)

  fire(cast, {
    resourceName: variant(
      'BulletFlyCircleObj',
      [single, 'BulletFlyCircleObj2'],
      [shadowy, 'BulletFlyCircleObj4'],
      [holds(player, P.SKILL_108_SPEED_HALF_LIFE_TIME_DOUBLE), 'BulletFlyCircleObj3'],
    ),
    soundName: 'throw_fly_circle',
    hitSound: HitSound.BLADE,
    aimType: CreateBulletAimType.Round,
    splitNum: single ? 1 : splits,
    afterInitCallback(bullet) {
      // The count includes the plate that remains: 4 splits at 0.5 give 1 + 4 * 0.5 = 3 times the
      // damage.
      if (single) bullet.multiBulletDamage(1 + splits * damagePerPlateGivenUp)
      if (shadowy) bullet.setCritCallback(onLiving((_, enemy) => enemy.triggerShadowAttack(player)))
    },
  })
}
