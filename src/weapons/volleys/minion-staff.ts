import { heal } from '@/chara/effects/acts'
import { gainOf, holds, roll, valueOf } from '@/chara/effects/kit'
import { MinionType, PropertyType as P } from '@/data/vocab'
import { BattleObjectManager } from '@/managers'
import { BulletCommonNoAnimController } from '../core/common-bullets'
import { type Cast, fire, splitsOf } from '../dispatch/requests'

/** Bolts whose first hit may summon. Every failure, of either player, raises the chance of the next volley. */
export function minionStaff(cast: Cast): void {
  const { player, skill } = cast
  const heavy = holds(player, P.SKILL_107_SUMMON_HALF_DAMAGE_DOUBLE)
  let summonChance = skill.getCustomParam(0) * BattleObjectManager.Instance._minionStaffFailSummonCount
  if (holds(player, P.SKILL_107_SUMMON_RATE_DOUBLE)) summonChance *= 2
  if (heavy) summonChance *= 0.5

  fire(cast, {
    resourceName: heavy ? 'BulletMagicBallObj_8' : 'BulletMagicBallObj_3',
    component: BulletCommonNoAnimController,
    soundName: 'magic_cast_attack',
    splitNum: valueOf(player, P.SKILL_107_SPLIT_ADD) + splitsOf(cast),
    afterInitCallback(bullet) {
      if (heavy) bullet.multiBulletDamage(2)
      bullet.setFirstHitCallback(() => trySummon(player, summonChance))
    },
  })
}

function trySummon(player: number, chance: number): void {
  const world = BattleObjectManager.Instance
  if (!roll(chance)) {
    world._minionStaffFailSummonCount++
    return
  }
  world.createMinion(player, MinionType.NORMAL, 1 + gainOf(player, P.SKILL_107_SUMMON_NUM_ADD))
  world._minionStaffFailSummonCount = 0
  heal(player, valueOf(player, P.SKILL_107_SUMMON_HEAL))
}
