/*
 * Throws charms whose hits set off an explosion where they land. The cast settles the stun roll
 * and the look, the bullet callbacks apply them, and `goOff` chooses the explosion and its
 * possible echo.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { after, gainOf, holds, wins } from '@/effects'
import type { Vec2 } from '@/engine'
import { createCurseExplode, createExplodeBullet } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.EXPLODE_FU]: explodeFu }

const ECHO_WAIT = 0.2

/** Paper charms that explode on every hit. */
function explodeFu(cast: Cast): void {
  const { player } = cast
  // Rolled once, so the stunning look and the stun itself agree for the whole cast.
  const stuns = wins(player, P.SKILL_123_STUN)

  fire(cast, {
    resourceName: variant(
      'BulletExplodeFuObj',
      [stuns, 'BulletExplodeFuObj4'],
      [holds(player, P.SKILL_123_CURSE_EXPLODE), 'BulletExplodeFuObj2'],
      [holds(player, P.SKILL_123_DAMAGE_COUNT_ADD), 'BulletExplodeFuObj3'],
    ),
    createNode: 'Bullet2Node',
    soundName: 'throw_fu',
    afterInitCallback(bullet) {
      bullet.addMaxDamageCount(gainOf(player, P.SKILL_123_DAMAGE_COUNT_ADD))
      if (stuns) bullet.setFirstHitCallback(onLiving((_, enemy) => enemy.stunned(player)))
      // Not wrapped in `onLiving`, unlike the stun, so a hit that kills still explodes.
      bullet.setHitCallback((position) => goOff(player, position))
    },
  })
}

function goOff(player: number, position: Vec2): void {
  // The choice is kept for the echo, which repeats the same kind of blast at the same position
  // even if the enemy has moved.
  const blast = holds(player, P.SKILL_123_CURSE_EXPLODE) ? createCurseExplode : createExplodeBullet
  blast(player, position)
  if (holds(player, P.SKILL_123_EXTRA_EXPLODE)) after(ECHO_WAIT, () => blast(player, position))
}
