// What a locked thing says of its condition.
import type { Unlockable } from '@/data/records/unlockable'
import type { UnlockConditionType } from '@/data/vocab'
import { GameManager } from '@/managers'
import { colored } from '@/ui/kit'

const MISSING_COLOR = '#FF5555'

/**
 * For 3 of 10 this gives " (3/10)" with only the 3 colored. The leading space lets it follow a
 * sentence directly.
 */
const progress = (current: number, needed: number) => ` (${colored(MISSING_COLOR, current)}/${needed})`

/**
 * A needed value of 0 marks a condition that cannot be counted, and then no progress is added.
 */
export function conditionOf(record: Unlockable): string {
  const needed = record.getUnlockConditionNeedValue()
  return record.getUnlockConditionInfo() + (needed === 0 ? '' : progress(record.getUnlockConditionCurValue(), needed))
}

/** For what one win unlocks. */
export function winCondition(kind: UnlockConditionType, value: number): string {
  // The progress is fixed at 0 of 1: callers ask only while the thing is locked, so the one win is
  // still to come.
  return GameManager.Instance.getUnlockConditionInfo(kind, value) + progress(0, 1)
}
