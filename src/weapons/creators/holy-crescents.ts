/*
 * Fires the holy crescents and gives each one its damage type and hit effects. The yes-or-no
 * properties are asked once per call, and the same answers choose the look of the volley and what
 * its hits do, so the two agree. Only the extra damage from enemy hp is looked up again at each
 * hit.
 */
import { EffectType, HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { cappedByAttack, heal, stats, valueOf, wins } from '@/effects'
import type { Vec2 } from '@/engine'
import { extraDamage, onLiving } from '../dispatch/hit-callbacks'
import { countsFrom, fireAbility, recordOf, variant } from '../dispatch/requests'

/** Crescents of light that fly along the aim, or from a point in a direction. */
export function createHolyBo(
  player: number,
  origin?: Readonly<Vec2> | null,
  direction?: Readonly<Vec2> | null,
  waves = 1,
): void {
  // These answers are shared by every crescent of the call; asking again inside the hit callback
  // could give effects that don't match the chosen resource.
  const skill = recordOf(SkillName.HOLY_BO)
  const slows = wins(player, P.SLOW_BY_HOLY_BO)
  const heals = wins(player, P.HEAL_BY_HOLY_BO)
  const marks = wins(player, P.QTE_SIGN_BY_HOLY_BO)
  const burns = wins(player, P.BURN_BY_HOLY_BO)
  const freezes = wins(player, P.FREEZE_BY_HOLY_BO)

  fireAbility(player, skill, SpecialWordType.HOLY_BO, {
    resourceName: variant(
      'BulletHolyBoObj',
      [freezes, 'BulletHolyBoObj6'],
      [heals, 'BulletHolyBoObj2'],
      [marks, 'BulletHolyBoObj3'],
      [burns, 'BulletHolyBoObj4'],
      [slows, 'BulletHolyBoObj5'],
    ),
    soundName: 'attack_blade_bo',
    createDirection: direction ?? undefined,
    ...countsFrom(origin, player, skill, waves + valueOf(player, P.HOLY_BO_WAVE_ADD), 1),
    // The holy type is set on each crescent as it is initialised, and the extra damage names the
    // same type again, since it is dealt apart from the crescent's own.
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_HOLY)
      bullet.setHitCallback(
        onLiving((_, enemy) => {
          if (slows) enemy.slowDown(player)
          const hpShare = valueOf(player, P.MAX_HP_DAMAGE_BY_HOLY_BO)
          // A share of 0 skips the extra hit altogether, rather than dealing one of no damage.
          if (hpShare > 0) {
            const damage = stats().calculateDamage(player, hpShare * enemy.getCurHp())
            extraDamage(bullet, enemy, cappedByAttack(player, damage), HitType.DAMAGE_HOLY)
          }
          if (heals) heal(player, 1)
          if (marks) enemy.showSign(EffectType.QTE_SIGN, player)
          if (burns) enemy.burned(player)
          if (freezes) enemy.frozen(player)
        }),
      )
    },
  })
}
