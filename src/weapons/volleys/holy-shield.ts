import { PropertyType as P, SkillName } from '@/data/vocab'
import { callThunder, charaPosition, holds, wins } from '@/effects'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, numberArgument, RING, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.HOLY_SHIELD]: holyShield }

/** The extra argument of the cast that answers a hit taken; it pays no attack costs. */
const RETALIATION = 1
const thunderSoon = callThunder(0.2)

/** A shock wave around the character that heals or shields as it ends. */
function holyShield(cast: Cast): void {
  const { player } = cast
  const thunders = wins(player, P.SKILL_109_CREATE_THUNDER)

  fire(cast, {
    resourceName: variant(
      'BulletHolyShieldObj',
      [thunders, 'BulletHolyShieldObj_2'],
      [holds(player, P.SKILL_109_NO_BACK_POWER_BUT_DOUBLE_DAMAGE), 'BulletHolyShieldObj_3'],
    ),
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_wave',
    ...RING,
    createWorldPos: charaPosition(player),
    canTriggerAttackEffect: numberArgument(cast) !== RETALIATION,
    afterInitCallback(bullet) {
      if (thunders) bullet.setHitCallback(onLiving((_, enemy) => thunderSoon({ player, enemy })))
    },
  })
}
