import { DifficultyLabelColor, InstanceLabelColor, InstanceType, UnlockConditionType } from '@/data/vocab'
import { DataManager, SDKManager } from '@/managers'
import { text } from '@/texts/text'
import { inserted } from './wording'

export type UnlockKind = UnlockConditionType | null | undefined

interface Goal {
  /** How far the player has come, on the scale of the condition's value. */
  standing: () => number
  /** Whether the standing is worth showing as progress; the other goals are merely reached or not. */
  counted?: boolean
  /** What the requirement text says in place of the bare value. */
  describe?: (value: number) => string
}

const EROSION_COLOR = '#D2C5FF'

const profile = () => DataManager.Instance
const erosionLevel = (value: number) => inserted(text('common_level', value), EROSION_COLOR)
/** A yes-or-no condition as a number: above any value that a row may ask for when it is met, else below. */
const yesOrNo = (done: boolean) => (done ? Infinity : -Infinity)

function instanceName(type: InstanceType): string {
  const secret = type === InstanceType.HIDDEN && !profile().getUnlockedInstanceTypes().includes(type)
  return inserted(secret ? '???' : text(`instance_name_${type}`), InstanceLabelColor[type])
}

/** A kind without a row (an ad, "coming soon") is never reached by playing. */
const GOALS: Partial<Record<UnlockConditionType, Goal>> = {
  [UnlockConditionType.WIN_GAME_NUM]: { standing: () => profile().getWinGameNum(), counted: true },
  [UnlockConditionType.FINISH_GAME_NUM]: { standing: () => profile().getFinishGameNum(), counted: true },
  [UnlockConditionType.FINISH_MULTI_GAME_NUM]: { standing: () => profile().getFinishMultiGameNum(), counted: true },
  [UnlockConditionType.WIN_DIFFICULTY]: {
    standing: () => profile().getCurPassedMaxInstanceDifficulty(),
    describe: (value) => inserted(text(`instance_difficulty_${value}`), DifficultyLabelColor[value]),
  },
  [UnlockConditionType.WIN_CUSTOM_DIFFICULTY_VALUE]: {
    standing: () => profile().getCurPassedMaxCustomDifficultyValue(),
    counted: true,
    describe: erosionLevel,
  },
  [UnlockConditionType.TOTAL_CUSTOM_DIFFICULTY_VALUE]: {
    standing: () => profile().getTotalPassedMaxCustomDifficultyValue(),
    counted: true,
    describe: erosionLevel,
  },
  [UnlockConditionType.ANY_SPECIAL_WIN]: { standing: () => yesOrNo(profile().isAnySpecialWinDone()) },
  [UnlockConditionType.WIN_INSTANCE]: {
    standing: () => profile().getCurPassedMaxInstanceType(),
    describe: instanceName,
  },
  [UnlockConditionType.HIDDEN_BOSS]: { standing: () => yesOrNo(profile().isHiddenBossDone()) },
}

export function canUnlock(kind: UnlockKind, value: number): boolean {
  if (!kind) return true
  const goal = GOALS[kind]
  return goal !== undefined && goal.standing() >= value
}

export function unlockProgress(kind: UnlockKind, value: number): number {
  const goal = kind ? GOALS[kind] : undefined
  if (!goal) return 0
  return goal.counted ? goal.standing() : Number(goal.standing() >= value)
}

export function unlockRequirement(kind: UnlockKind, value: number): string {
  if (kind === UnlockConditionType.AD && !SDKManager.Instance.hasAdProvider()) return text('ad_wait_unlock')
  const goal = kind ? GOALS[kind] : undefined
  const hasText = goal || kind === UnlockConditionType.AD || kind === UnlockConditionType.COMING_SOON
  return text(`unlock_type_info_${kind && hasText ? kind : UnlockConditionType.NONE}`, goal?.describe?.(value) ?? value)
}
