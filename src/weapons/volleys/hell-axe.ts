import { PropertyType as P, SkillName } from '@/data/vocab'
import { holds, stats, valueOf } from '@/effects'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.HELL_AXE]: hellAxe }

/** Each doubles the damage; their prices are paid in the cooldown, the speed and the damage taken. */
const PACTS = [
  P.SKILL_137_DOUBLE_DAMAGE_HALF_CD,
  P.SKILL_137_DOUBLE_DAMAGE_HALF_SPEED,
  P.SKILL_137_DOUBLE_DAMAGE_AND_HURT,
]

/** One slow, heavy chop. */
function hellAxe(cast: Cast): void {
  const { player } = cast
  const power = 2 ** PACTS.filter((pact) => holds(player, pact)).length
  const hpPrice = valueOf(player, P.SKILL_137_DOUBLE_LETHAL_RATE)
  if (hpPrice > 0) stats().unsourcedDamage(player, hpPrice * stats().getHp(player))

  fire(cast, {
    resourceName: 'BulletHellAxeObj',
    createNode: 'Bullet4Node',
    soundName: 'attack_axe_heavy',
    createForwardDistance: 64,
    afterInitCallback(bullet) {
      bullet.multiBulletDamage(power)
      shakeOnFirstHit(bullet)
    },
  })
}
