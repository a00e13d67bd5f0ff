/*
 * Fires a ring of blades placed at the character. The upgrades are read once per cast, since each
 * of them decides both which blade is shown and how the blade is changed after it is set up.
 * Lightning chains are rolled for the whole cast and not for single hits.
 */
import { HitSound, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { charaPosition, holds, wins } from '@/effects'
import { createLightingChain } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, RING, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.ROTATE_BLADE]: rotateBlade }

/** A whirl of blades that travels with the character. */
function rotateBlade(cast: Cast): void {
  const { player } = cast
  const chains = wins(player, P.SKILL_502_CREATE_LIGHTNING_CHAIN)
  const fiery = holds(player, P.SKILL_502_CHANGE_TO_BURN_DAMAGE)
  const pushBecomesSize = holds(player, P.SKILL_502_NO_BACK_POWER_DOUBLE_SCALE)

  fire(cast, {
    resourceName: variant(
      'BulletRotateBladeObj',
      [chains, 'BulletRotateBladeObj3'],
      [fiery, 'BulletRotateBladeObj4'],
      [holds(player, P.SKILL_502_HOLY_BO), 'BulletRotateBladeObj5'],
      [pushBecomesSize, 'BulletRotateBladeObj2'],
    ),
    createNode: 'Bullet6Node',
    soundName: 'attack_round',
    hitSound: HitSound.BLADE,
    ...RING,
    createWorldPos: charaPosition(player),
    afterInitCallback(bullet) {
      // Trades push for size: the back power is multiplied by zero and the scale by two.
      if (pushBecomesSize) {
        bullet.multiBackPower(0)
        bullet.multiScale(2)
      }
      // Without the property the hit type is left as the bullet came.
      if (fiery) bullet.setHitType(HitType.DAMAGE_FIRE)
      // Once the cast has won its roll, each hit on a living enemy starts a chain from that
      // enemy's node.
      if (chains) bullet.setHitCallback(onLiving((_, enemy) => createLightingChain(player, enemy.node)))
    },
  })
}
