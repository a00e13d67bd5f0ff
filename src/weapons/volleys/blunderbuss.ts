/*
 * Draws the burning upgrades once for the whole cast, and the extra pierce for each hit on a
 * burning enemy. A shot can burn someone at the cast, and again with each crit.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { pick, wins } from '@/effects'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.BLUNDERBUSS]: blunderbuss }

/** A fan of scrap, with upgrades that feed on burning enemies. */
function blunderbuss(cast: Cast): void {
  const { player } = cast
  // The victim is a picked enemy, not necessarily the one that was hit.
  const burnSomeone = () => pick(1, (enemy) => enemy.burned(player))
  if (wins(player, P.SKILL_139_ATTACK_BURN_RANDOM)) burnSomeone()
  const critsBurn = wins(player, P.SKILL_139_CRIT_BURN_RANDOM)
  const stokes = wins(player, P.SKILL_139_TRIGGER_BURN)

  fire(cast, {
    resourceName: variant(
      'BulletBlunderbussObj',
      [critsBurn, 'BulletBlunderbussObj3'],
      [stokes, 'BulletBlunderbussObj2'],
    ),
    createNode: 'Bullet4Node',
    soundName: 'shoot_blunderbuss',
    afterInitCallback(bullet) {
      bullet.setHitCallback((_, enemy) => {
        // Stands before the check, so dead or unburned enemies raise the damage too.
        bullet.raiseDamageBy(P.SKILL_139_PIERCE_DAMAGE)
        if (enemy.isDead() || !enemy.isBurned()) return
        if (wins(player, P.SKILL_139_PIERCE)) bullet.addExtraDamageCount(1)
        if (stokes) enemy.dealBurned()
      })
      if (critsBurn) bullet.setCritCallback(burnSomeone)
    },
  })
}
