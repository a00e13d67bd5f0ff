import { gainOf, holds, rollIfAny, valueOf, wins } from '@/chara/effects/kit'
import { HitType, PropertyType as P } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { CharaDataManager } from '@/managers'
import { BulletCommonNoAnimController } from '../core/common-bullets'
import { cappedByAttack } from '../dispatch/hooks'
import { type Cast, fire, wavesOf } from '../dispatch/requests'

const SOLID_HP_SHARE = 0.01

/** Icicles, one after the other, that freeze whatever they hit. */
export function iceArrow(cast: Cast): void {
  const { player } = cast
  const stats = CharaDataManager.Instance
  let waves = wavesOf(cast) + gainOf(player, P.SKILL_205_DEFENCE_WAVE) * stats.getDefence(player)
  if (holds(player, P.SKILL_205_DOUBLE_WAVE_AND_CD)) waves *= 2
  const shieldPerWave = valueOf(player, P.SKILL_205_SHIELD)
  if (shieldPerWave > 0) stats.gainShield(player, waves * shieldPerWave)
  const pierceChance = valueOf(player, P.SKILL_205_FREEZE_DAMAGE_COUNT)

  fire(cast, {
    resourceName: pierceChance > 0 ? 'BulletIceArrowObj2' : 'BulletIceArrowObj',
    component: BulletCommonNoAnimController,
    soundName: 'shoot_arrow_ice',
    waveNum: waves,
    accuracyOffset: 15,
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_FREEZE)
      bullet.setHitCallback((_, enemy) => {
        if (enemy.isFroze() && rollIfAny(pierceChance)) bullet.addExtraDamageCount(1)
        if (!enemy.isDead()) freeze(player, enemy)
      })
    },
  })
}

function freeze(player: number, enemy: EnemyController): void {
  enemy.frozen(player)
  if (wins(player, P.SKILL_205_HP_SOLID_DAMAGE)) {
    enemy.solidDamaged(player, cappedByAttack(player, SOLID_HP_SHARE * enemy.getCurHp()), true)
  }
}
