import { HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { charaPosition, heal, holds, staggered, valueOf, wins } from '@/effects'
import type { Vec2 } from '@/engine'
import { CharaDataManager } from '@/managers'
import { onLiving } from '../dispatch/hit-callbacks'
import { countsFrom, fireAbility, RING, recordOf, variant } from '../dispatch/requests'
import { createThunderBullet } from './thunder'

const THUNDER_GAP = 0.2

/** Knock-back waves around the character, or around a point where they stay. */
export function createBackPowerBo(player: number, origin?: Readonly<Vec2> | null, waves = 1): void {
  const stats = CharaDataManager.Instance
  const skill = recordOf(SkillName.BACK_POWER_BO)
  const shieldShare = valueOf(player, P.GET_SHIELD_BASE_ON_MAX_HP_BY_BACK_POWER_BO_DEAD)
  const holy = holds(player, P.BACK_POWER_BO_CHANGE_TO_HOLY_DAMAGE)
  const stuns = wins(player, P.BACK_POWER_BO_CAN_STUN)
  const strikes = valueOf(player, P.CREATE_THUNDER_BY_BACK_POWER_BO)

  fireAbility(player, skill, SpecialWordType.BACK_POWER_BO, {
    resourceName: variant(
      'BulletBackPowerBoObj',
      [stuns, 'BulletBackPowerBoObj2'],
      [holy, 'BulletBackPowerBoObj4'],
      [shieldShare > 0, 'BulletBackPowerBoObj5'],
      [strikes > 0, 'BulletBackPowerBoObj3'],
    ),
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_wave',
    ...RING,
    createWorldPos: charaPosition(player),
    ...countsFrom(origin, player, skill, waves, 1),
    afterInitCallback(wave) {
      if (origin) wave.setNotFollow()
      if (holy) wave.setHitType(HitType.DAMAGE_HOLY)
      wave.multiScale(1 + valueOf(player, P.BACK_POWER_BO_SCALE_MULTI))
      const damagePerDefence = valueOf(player, P.BACK_POWER_BO_DAMAGE_MULTI_BY_DEFENCE)
      if (damagePerDefence > 0) wave.multiBulletDamage(1 + damagePerDefence * stats.getDefence(player))
      wave.setHitCallback(
        onLiving((_, enemy) => {
          if (stuns) enemy.stunned(player)
          const position = enemy.node.worldPosition
          staggered(strikes, 0, THUNDER_GAP, () => createThunderBullet(player, position))
          if (wins(player, P.HEAL_BY_BACK_POWER_BO)) heal(player, 1)
        }),
      )
      if (shieldShare > 0)
        wave.setDeadCallback(() => stats.gainShield(player, Math.ceil(shieldShare * stats.getMaxHp(player))))
    },
  })
}
