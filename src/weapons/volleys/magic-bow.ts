/*
 * Fires magic arrows that gain life time through their crits. The lightning chain is rolled once
 * per cast, so either all arrows of the volley carry it or none do.
 */
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, holds, wins } from '@/effects'
import { createLightingChain } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.MAGIC_BOW]: magicBow }

/** Arrows that bounce off the walls and live longer with every crit. */
function magicBow(cast: Cast): void {
  const { player, skill } = cast
  const lifePerCrit = skill.getCustomParam(0) * doubledBy(player, P.SKILL_115_DOUBLE_LIFE_TIME_ADD)
  const chains = wins(player, P.SKILL_115_LIGHTNING_CHAIN)

  fire(cast, {
    resourceName: variant(
      'BulletMagicArrowObj',
      [chains, 'BulletMagicArrowObj2'],
      [holds(player, P.SKILL_115_CREATE_EXPLODE), 'BulletMagicArrowObj3'],
    ),
    soundName: 'shoot_arrow_magic',
    hitSound: HitSound.DAGGER,
    afterInitCallback(bullet) {
      // Every crit adds the same amount, with no upper limit here: at 0.5 per crit, three crits
      // add 1.5.
      bullet.setCritCallback(() => bullet.addLifeTime(lifePerCrit))
      // Without the winning roll no hit callback is set, since the arrows have nothing further to
      // do on a hit.
      if (chains) bullet.setHitCallback(onLiving((_, enemy) => createLightingChain(player, enemy.node)))
    },
  })
}
