// The skills of consumables. They fire nothing: the record's damage rate is the heal.
import { SkillName } from '@/data/vocab'
import { heal, stats } from '@/effects'
import type { Cast, VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = {
  [SkillName.HEAL_ONCE_PERCENTAGE]: healOncePercentage,
  [SkillName.HEAL_ONCE_POINT]: healOncePoint,
}

function healOncePoint({ player, skill, level }: Cast): void {
  heal(player, skill.getDamageRate(level))
}

function healOncePercentage({ player, skill, level }: Cast): void {
  heal(player, stats().getMaxHp(player) * skill.getDamageRate(level))
}
