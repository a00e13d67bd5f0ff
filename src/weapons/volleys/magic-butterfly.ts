/*
 * Releases butterflies whose upgrades are read once at the cast and shared by the whole volley.
 * Shadow damage and the explosion can be held together.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { holds } from '@/effects'
import { createExplodeBullet } from '../creators'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.MAGIC_BUTTERFLY]: magicButterfly }

/** Butterflies that flutter around the character. What their touch does, and its price, is in their class. */
function magicButterfly(cast: Cast): void {
  const { player } = cast
  const shadowy = holds(player, P.SKILL_2401_SHADOW_DAMAGE)
  const explodes = holds(player, P.SKILL_2401_EXPLODE)

  fire(cast, {
    resourceName: variant(
      'BulletButterflyObj',
      [shadowy, 'BulletButterflyObj3'],
      [explodes, 'BulletButterflyObj4'],
      [holds(player, P.SKILL_2401_HEAL_CHANGE_TO_HURT_BUT_DOUBLE_DAMAGE), 'BulletButterflyObj2'],
    ),
    createNode: 'Bullet2Node',
    soundName: 'magic_cast_butterfly',
    afterInitCallback(bullet) {
      // Set only with the upgrade; otherwise the bullet keeps the hit type it came with.
      if (shadowy) bullet.setHitType(HitType.DAMAGE_SHADOW)
      // The explosion is tied to the end of the butterfly, not to its hits, and takes place at the
      // position handed to the callback.
      if (explodes) bullet.setDeadCallback((end) => createExplodeBullet(player, end))
    },
  })
}
