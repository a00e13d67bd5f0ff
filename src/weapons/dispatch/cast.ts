import { isDayOver, world } from '@/effects'
import { BattleConfigDataManager } from '@/managers'
import type { CastArgument } from './requests'
import { VOLLEYS } from './volley-table'

/** Silent when there is nobody to fire or nothing to be fired. After the day nothing flies, so no price is taken either. */
export function castSkill(player: number, skillId: number, level: number, extra: readonly CastArgument[]): void {
  const skill = BattleConfigDataManager.Instance.getSkillData(skillId)
  if (isDayOver() || world()._needStopAttack || !world().getCharaNode(player) || !skill) return
  VOLLEYS[skill.getSkillName()]?.({ player, skill, level, extra })
}
