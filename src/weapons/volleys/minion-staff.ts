/*
 * Fires bolts that may summon a minion at their first hit. The chance grows with a failure count
 * kept in the world: the cast reads it, and each bolt's roll raises or clears it.
 */
import { MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import { gainOf, heal, holds, roll, valueOf, world } from '@/effects'
import { type Cast, fire, splitsOf, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.MINION_STAFF]: minionStaff }

/** Bolts whose first hit may summon. Every failure, of either player, raises the chance of the next volley. */
function minionStaff(cast: Cast): void {
  const { player, skill } = cast
  const heavy = holds(player, P.SKILL_107_SUMMON_HALF_DAMAGE_DOUBLE)
  // With a parameter of 0.05 and 4 failures the chance is 0.2. Right after a summon the count is
  // 0, and so is the chance. Holding both upgrades leaves it unchanged, as 2 * 0.5 = 1.
  let summonChance = skill.getCustomParam(0) * world()._minionStaffFailSummonCount
  if (holds(player, P.SKILL_107_SUMMON_RATE_DOUBLE)) summonChance *= 2
  if (heavy) summonChance *= 0.5

  fire(cast, {
    resourceName: heavy ? 'BulletMagicBallObj_8' : 'BulletMagicBallObj_3',
    soundName: 'magic_cast_attack',
    splitNum: valueOf(player, P.SKILL_107_SPLIT_ADD) + splitsOf(cast),
    afterInitCallback(bullet) {
      if (heavy) bullet.multiBulletDamage(2)
      // The chance was fixed at the cast, so failures within a volley do not help its remaining
      // bolts.
      bullet.setFirstHitCallback(() => trySummon(player, summonChance))
    },
  })
}

function trySummon(player: number, chance: number): void {
  // Counted per bolt: three failing bolts add 3, while a bolt that hits nothing adds none.
  if (!roll(chance)) {
    world()._minionStaffFailSummonCount++
    return
  }
  world().createMinion(player, MinionType.NORMAL, 1 + gainOf(player, P.SKILL_107_SUMMON_NUM_ADD))
  world()._minionStaffFailSummonCount = 0
  heal(player, valueOf(player, P.SKILL_107_SUMMON_HEAL))
}
