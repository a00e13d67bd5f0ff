// Enemies that a boss calls. The record's damage rate is their id, and they share the day's factors with the boss.
import type { SkillData } from '@/data/records'
import { world } from '@/effects'
import { Vec2, type XY } from '@/engine'
import type { Creature } from '../body/creature'
import type { Pattern } from './volley'

const SUMMON_LOOT = [3]
const SUMMON_RING = 200

function summon(skillData: SkillData, boss: Creature, placeOf: (share: number) => XY): void {
  // Any other creature summons nothing. The check comes before the boss's rates are read.
  if (!boss.isEnemy()) return
  const count = skillData.getSplitNum(1)
  // All places are settled before the first enemy is created. A count of 0 gives an empty list, so
  // nothing is summoned.
  const places = Array.from({ length: count }, (_, index) => placeOf(index / count))
  for (const createWorldPos of places) {
    world().createEnemy({
      enemyId: Math.round(skillData.getDamageRate(1)),
      attackRate: boss.getAttackRate(),
      hpRate: boss.getHpRate(),
      speedRate: boss.getSpeedRate(),
      lootId: SUMMON_LOOT,
      scaleRate: 1,
      createWorldPos,
    })
  }
}

export const summonAnywhere: Pattern = (skillData, boss) =>
  summon(skillData, boss, () => world().getRandWorldPosInMap())

/**
 * Four enemies stand 200 from the boss at bearings 0, 90, 180 and 270. The share stays below 1, so
 * the last does not land on the first.
 */
export const summonAround: Pattern = (skillData, boss) =>
  summon(skillData, boss, (share) => boss.node.worldPosition.addScaled(new Vec2().setBearing(360 * share), SUMMON_RING))
