import { PropertyType as P, SkillName } from '@/data/vocab'
import { gainOf, has, holds, type Row, roll, runRows, stats, wildMagic, world } from '@/effects'
import { type Cast, fire, splitsOf, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.CRISTAL_BALL]: cristalBall }

// A table, so that the guard on chains holds: the skill that is cast again may be this very weapon.
const onRecast: Row[] = [
  ({ player }) => world().getCharaController(player)?.castLastSkill(),
  has(P.SKILL_132_WILD_MAGIC, wildMagic),
]

/** A ball on a string. Each throw may cast the last skill again, the likelier the faster the character is. */
function cristalBall(cast: Cast): void {
  const { player, skill } = cast
  if (roll(skill.getCustomParam(0) + stats().getWeaponWorth(player, SkillName.CRISTAL_BALL, skill)))
    runRows(onRecast, { player })
  const extraBalls = gainOf(player, P.SKILL_132_SPLIT_ADD_DAMAGE_HALF)

  fire(cast, {
    resourceName: variant(
      'BulletCristalBallObj',
      [holds(player, P.SKILL_132_EXPLODE_STOP), 'BulletCristalBallObj4'],
      [holds(player, P.SKILL_132_WILD_MAGIC), 'BulletCristalBallObj2'],
      [extraBalls > 0, 'BulletCristalBallObj3'],
    ),
    createNode: 'Bullet3Node',
    soundName: 'magic_cast_cristal_ball',
    splitNum: splitsOf(cast) + extraBalls,
    afterInitCallback(bullet) {
      if (extraBalls > 0) bullet.multiBulletDamage(0.5)
    },
  })
}
