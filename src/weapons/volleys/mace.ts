/*
 * Strikes with a mace that can mark enemies, and rewards later hits on the marked ones. Marking
 * and shielding are rolled once per cast and hold for every enemy it hits. Dead enemies give none
 * of the rewards.
 */
import { EffectType, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, holds, roll, stats, wins, worthOf } from '@/effects'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.MACE]: mace }

/** A blow whose hits on marked enemies may add defence for the rest of the day. */
function mace(cast: Cast): void {
  const { player, skill } = cast
  // Multiplies the chance of the defence bonus: a chance of 0.2 with a factor of 2 becomes 0.4.
  const zeal = doubledBy(player, P.SKILL_135_DOUBLE_RATE)
  const marks = wins(player, P.SKILL_135_OX_SIGN)
  const shields = wins(player, P.SKILL_135_SHIELD)

  fire(cast, {
    resourceName: variant(
      'BulletMaceObj',
      [marks, 'BulletMaceObj4'],
      [shields, 'BulletMaceObj3'],
      [zeal > 1, 'BulletMaceObj2'],
    ),
    createNode: marks || shields ? 'Bullet6Node' : 'Bullet5Node',
    soundName: 'attack_mace',
    createForwardDistance: 72,
    afterInitCallback(bullet) {
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        if (enemy.isDead()) return
        // The mark is checked before this hit can set one, so a freshly marked enemy pays out from
        // a later hit on.
        if (enemy.isSigning() && roll(skill.getCustomParam(0) * zeal))
          stats().addCountInOneDay(player, P.WEAPON_MACE_DEFENCE_ADD)
        if (marks) enemy.showSign(EffectType.OX_SIGN, player)
        // Granted per living enemy struck, so a blow that hits three gives 3.
        if (shields) stats().gainShield(player, 1)
        if (holds(player, P.SKILL_135_DEFENCE_DAMAGE))
          enemy.solidDamaged(player, Math.floor(worthOf(player, P.SKILL_135_DEFENCE_DAMAGE)), true)
      })
    },
  })
}
