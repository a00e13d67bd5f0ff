/*
 * Fires a full ring of pieces whose number and size are tied to one factor. The three upgrades are
 * read before firing, and both the look and the hit callback use those same values, so a piece
 * acts as it appears.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, valueOf, wins } from '@/effects'
import { type Cast, fire, splitsOf, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.REFLECT_WAVE]: reflectWave }

/** A ring of mirrors that send enemy shots back. */
function reflectWave(cast: Cast): void {
  const { player } = cast
  // Multiplies the splits and divides the scale: with a factor of 2, a ring of 4 becomes 8 pieces
  // at half size. Change both uses together.
  const pieces = doubledBy(player, P.SKILL_208_HALF_SCALE_DOUBLE_NUM)
  const extraBurnTime = valueOf(player, P.SKILL_208_MORE_BURN_TIME)
  const slows = wins(player, P.SKILL_208_SLOW_DOWN)

  fire(cast, {
    resourceName: variant(
      'BulletReflectBulletObj',
      [slows, 'BulletReflectBulletObj3'],
      [extraBurnTime > 0, 'BulletReflectBulletObj2'],
    ),
    createNode: 'Bullet6Node',
    soundName: 'magic_cast_attack',
    aimType: CreateBulletAimType.Round,
    splitNum: splitsOf(cast) * pieces,
    afterInitCallback(bullet) {
      bullet.multiScale(1 / pieces)
      bullet.setHitCallback((_, enemy) => {
        if (enemy.isDead()) return
        if (slows) enemy.slowDown(player)
        // This only prolongs a burn that is already there; an enemy that is not burning gets
        // nothing.
        if (extraBurnTime > 0 && enemy.isBurned()) enemy.addBurnTime(extraBurnTime)
      })
    },
  })
}
