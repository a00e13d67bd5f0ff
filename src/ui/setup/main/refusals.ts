// Why a button of the main page is shut. Each returns null while its reason does not hold.
import { isMirrored } from '@/chara/data/ownership'
import { DifficultyLabelColor, InstanceDifficulty, UnlockConditionType } from '@/data/vocab'
import { DataManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { colored } from '@/ui/kit'
import { hasSubRole, isHell } from '../selection'
import { winCondition } from '../unlock-texts'

export interface Refusal {
  /** Written on the button. */
  notice: string
  /** The answer to a click. */
  tip: string
  hasLock?: boolean
}

const { HELL } = InstanceDifficulty

const saying = (notice: TextKey, tip = notice): Refusal => ({ notice: text(notice), tip: text(tip) })

export const unlessOwn = (player: number) => (isMirrored(player) ? saying('unlock_type_info_online') : null)

export const whileReady = (isReady: boolean) => (isReady ? saying('online_preparing_tip') : null)

export const withoutSubRole = (player: number) =>
  hasSubRole(player) ? null : saying('main_need_bless_sub_role', 'main_need_bless_sub_role_tip')

/** Erosion and blessings are earned by a win on the highest difficulty, and exist only there. */
export function withoutErosion(): Refusal | null {
  if (!DataManager.Instance.isUnlockedCustomDifficultyFunc())
    return { notice: winCondition(UnlockConditionType.WIN_DIFFICULTY, HELL), tip: text('common_lock'), hasLock: true }
  if (isHell()) return null
  const name = text(`instance_difficulty_${HELL}`)
  return {
    notice: text('main_only_difficulty', colored(DifficultyLabelColor[HELL], name)),
    tip: text('main_only_difficulty', name),
  }
}
