/*
 * Turns a DOOM_BOOK cast into chaos bullets placed either near enemies or at random around the
 * character. The upgrades are read first, because `size` and `slows` shape the look as well as the
 * behaviour of the bullets. `rainStones` is hooked to both ends of a bullet's life, its placing
 * and its death.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, holds, stats, valueOf, wins, world } from '@/effects'
import type { Vec2 } from '@/engine'
import { createChaosStone } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, nearEnemies, sizeFactor, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.DOOM_BOOK]: doomBook }

const NEAREST = 50
const RANGE = 300

/** Circles of chaos on the ground, somewhere around the character. */
function doomBook(cast: Cast): void {
  const { player, skill } = cast
  const chaos = skill.getCustomParam(0)
  const size = doubledBy(player, P.SKILL_127_DOUBEL_SCALE_LIFE_HALF_DAMAGE)
  const slows = wins(player, P.SKILL_127_SLOW)
  // A function rather than a fixed point, so that a new place is drawn whenever it is called. The
  // outer range grows with size while the inner one stays at 50.
  const anywhere = () => world().getRandWorldPosAroundChara(player, NEAREST, RANGE * sizeFactor(cast) * size)

  fire(cast, {
    resourceName: variant('BulletDoomBookObj', [slows, 'BulletDoomBookObj3'], [size > 1, 'BulletDoomBookObj2']),
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_doom_book',
    getCreateWorldPosFunc: holds(player, P.SKILL_127_POS_CHANGE) ? nearEnemies(player, 70) : anywhere,
    afterInitCallback(bullet) {
      // Dividing by size is the price of the longer life and larger scale below: a random factor
      // of 1.2 at size 2 leaves 0.6.
      bullet.multiBulletDamage(stats().randomChaos(player, 1 - chaos, 1 + chaos) / size)
      bullet.setHitType(HitType.DAMAGE_CHAOS)
      bullet.multiTotalLifeTime(size)
      bullet.multiScale(size)
      if (slows) bullet.setHitCallback(onLiving((_, enemy) => enemy.slowDown(player)))
      bullet.setDeadCallback((place) => rainStones(player, place))
    },
    afterPlaceCallback: (place) => rainStones(player, place),
  })
}

function rainStones(player: number, place: Vec2): void {
  // Looked up at the moment of the rain, not at the cast; zero makes no stones.
  const stones = valueOf(player, P.SKILL_127_CREATE_CHAOS_STONE_RAIN_BY_CREATE_AND_DEAD)
  if (stones > 0) createChaosStone(player, stones, place)
}
