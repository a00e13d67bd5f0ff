import { after, holds, wins } from '@/chara/effects/kit'
import { HitSound, PropertyType as P } from '@/data/vocab'
import { BattleObjectManager } from '@/managers'
import { BulletCommonOnceAnimNotMoveController } from '../core/common-bullets'
import { onLiving, shakeOnFirstHit } from '../dispatch/hooks'
import { type Cast, fire, numberArgument } from '../dispatch/requests'

const FINISHER = 3

/** Slash, slash, heavy slash. The skill controller passes the step; other casts begin the combo. */
export function tripleBlade(cast: Cast): void {
  const { player, skill } = cast
  const given = numberArgument(cast) || 1
  const finishes = given === FINISHER || wins(player, P.SKILL_104_ALL_3)
  const burns = holds(player, P.SKILL_104_BURN)

  fire(cast, {
    resourceName: `${burns ? 'BulletTripleBladeObj2' : 'BulletTripleBladeObj'}_${finishes ? FINISHER : given}`,
    component: BulletCommonOnceAnimNotMoveController,
    soundName: 'attack_blade_heavy',
    hitSound: HitSound.BLADE,
    createForwardDistance: finishes ? 136 : 124,
    afterInitCallback(bullet) {
      if (finishes) {
        bullet.multiBulletDamage(skill.getCustomParam(0))
        if (holds(player, P.SKILL_104_HOLY_BO)) after(0.1, () => BattleObjectManager.Instance.createHolyBo(player))
      }
      shakeOnFirstHit(bullet)
      if (burns) bullet.setHitCallback(onLiving((_, enemy) => enemy.burned(player)))
    },
  })
}
