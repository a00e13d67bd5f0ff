import { MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, gainOf, heal, staggered, stats, times, valueOf, wins, world } from '@/effects'
import { createWildMagic } from '../creators'
import type { Cast, VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.MAGIC_STAFF]: magicStaff }

const SUMMONED_MINIONS = 2

/** Fires nothing of its own: every wave and split is one wild magic. The build adds to neither count. */
function magicStaff({ player, skill, level }: Cast): void {
  const wildLevel = 1 + valueOf(player, P.SKILL_122_WILD_MAGIC_LEVEL_ADD)
  heal(player, gainOf(player, P.SKILL_122_HEAL) * stats().getMaxHp(player))
  if (wins(player, P.SKILL_122_SUMMON_MINION)) world().createMinion(player, MinionType.NORMAL, SUMMONED_MINIONS)

  const waves = skill.getWaveNum(level) * doubledBy(player, P.SKILL_122_DOUBLE_WAVE_AND_CD)
  staggered(waves, 0, skill.getDuration(level) / waves, () =>
    times(skill.getSplitNum(level), () => createWildMagic(player, wildLevel)),
  )
}
