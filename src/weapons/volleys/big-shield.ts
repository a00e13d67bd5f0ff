/*
 * Reads the upgrades once per cast and uses them twice: to choose the picture and to equip each
 * circle with its stun, its damage and what it leaves behind.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, stats, times, valueOf } from '@/effects'
import { randomDirection } from '../core/shared-traits'
import { createHolyBo } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.BIG_SHIELD]: bigShield }

/** A warded circle on the ground whose damage rests on defence. */
function bigShield(cast: Cast): void {
  const { player } = cast
  // Done here and not in the bullet's callback, so it happens once per cast however many circles
  // there are.
  if (holds(player, P.SKILL_601_GET_BLOCK)) stats().blockSet(player)
  const stuns = holds(player, P.SKILL_601_STUN)
  const crescents = valueOf(player, P.SKILL_601_HOLY_DAMAGE_AND_DEAD_HOLY_BO)

  fire(cast, {
    resourceName: variant(
      'BulletBigShieldObj',
      [holds(player, P.SKILL_601_HEAL_IN_AREA), 'BulletBigShieldObj4'],
      [stuns, 'BulletBigShieldObj3'],
      [crescents > 0, 'BulletBigShieldObj2'],
    ),
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_defender_create',
    lockDirection: true,
    // A single circle lies right on the spot; several are moved 100 out.
    getCreateForwardDistance: (splitCount) => (splitCount === 1 ? 0 : 100),
    afterInitCallback(bullet) {
      // A dodge rate of 0.3 gives 1.3 times the damage.
      if (holds(player, P.SKILL_601_DAMAGE_MULTI_DODGE)) bullet.multiBulletDamage(1 + stats().getDodgeRate(player))
      if (crescents > 0) {
        bullet.setHitType(HitType.DAMAGE_HOLY)
        // With a value of 3, three crescents start where the circle ended, each in a direction of
        // its own.
        bullet.setDeadCallback((place) => times(crescents, () => createHolyBo(player, place, randomDirection())))
      }
      if (stuns) bullet.setHitCallback(onLiving((_, enemy) => enemy.stunned(player)))
    },
  })
}
