// The skills of consumables. They fire nothing: the record's damage rate is the heal.
import { heal } from '@/chara/effects/acts'
import { CharaDataManager } from '@/managers'
import type { Cast } from '../dispatch/requests'

export function healOncePoint({ player, skill, level }: Cast): void {
  heal(player, skill.getDamageRate(level))
}

export function healOncePercentage({ player, skill, level }: Cast): void {
  heal(player, CharaDataManager.Instance.getMaxHp(player) * skill.getDamageRate(level))
}
