/*
 * Throws daggers in one of two shapes, chosen by the number the cast carries. Without a positive
 * count the request goes out with no aim, wave or split settings of its own; with one it becomes a
 * full ring. Bleeding is settled once per cast, so the look and the hits of all its daggers agree.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { valueOf, wins } from '@/effects'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, numberArgument, splitAdd, type VolleyTable, variant, waveAdd } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.RECYCLE_DAGGER]: recycleDagger }

/** Daggers that lie where they fall until a sprint calls them back. Cast with a count, it throws that many all round. */
function recycleDagger(cast: Cast): void {
  const { player, skill } = cast
  const count = numberArgument(cast)
  // When the count is not above zero this is false, and spreading false into the request adds
  // nothing. A count of 5 with a split bonus of 2 gives 7 daggers in each wave.
  const ring = count > 0 && {
    aimType: CreateBulletAimType.Round,
    waveNum: 1 + waveAdd(player, skill),
    splitNum: count + splitAdd(player, skill),
  }
  const bleeds = wins(player, P.SKILL_106_BLEED)

  fire(cast, {
    resourceName: variant(
      'BulletRecycleDaggerObj',
      [bleeds, 'BulletRecycleDaggerObj2'],
      [valueOf(player, P.SKILL_106_BACK_EXPLODE) !== 0, 'BulletRecycleDaggerObj3'],
    ),
    soundName: 'throw_dagger',
    hitSound: HitSound.ARROW,
    ...ring,
    afterInitCallback(bullet) {
      // The roll was already made for the cast, so every hit on a living enemy bleeds without
      // another chance.
      if (bleeds) bullet.setHitCallback(onLiving((_, enemy) => enemy.bleeded(player)))
    },
  })
}
