import { isDayOver, world } from '@/effects'
import { BattleConfigDataManager } from '@/managers'
import type { CastArgument } from './requests'
import { VOLLEYS } from './volley-table'

/** Does nothing without a character or a record, nor after the day: a volley may cost hp, and nothing would fly. */
export function castSkill(player: number, skillId: number, level: number, extra: readonly CastArgument[]): void {
  const skill = BattleConfigDataManager.Instance.getSkillData(skillId)
  if (isDayOver() || world()._needStopAttack || !world().getCharaNode(player) || !skill) return
  VOLLEYS[skill.getSkillName()]?.({ player, skill, level, extra })
}
