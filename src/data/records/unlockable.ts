/*
 * Ties a table record to the player's progress. The constructor keeps the row's condition and
 * value; the methods hand them to the unlock-condition functions, or look the id up in the
 * profile's list. The named variant builds its texts from prefix, topic and id, and sends them
 * through one secrecy check.
 */
import { UnlockConditionType as Condition } from '@/data/vocab'
import { DataManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import type { UnlockColumns } from '../config/row-types'
import type { UnlockListKey } from '../profile/unlock-lists'
import { canUnlock, unlockProgress, unlockRequirement } from './unlock-conditions'

const UNKNOWN_TEXT = '???'

/** Conditions that are met or not, without steps on the way. */
const ALL_OR_NOTHING = [
  Condition.WIN_DIFFICULTY,
  Condition.WIN_INSTANCE,
  Condition.ANY_SPECIAL_WIN,
  Condition.HIDDEN_BOSS,
]

/** Lists show locked entries from the easiest condition to the hardest. */
const SORT_WEIGHTS: Record<Condition, number> = {
  [Condition.NONE]: 0,
  [Condition.AD]: 1000,
  [Condition.FINISH_GAME_NUM]: 2000,
  [Condition.FINISH_MULTI_GAME_NUM]: 3000,
  [Condition.WIN_GAME_NUM]: 4000,
  [Condition.WIN_INSTANCE]: 5000,
  [Condition.WIN_DIFFICULTY]: 6000,
  [Condition.WIN_CUSTOM_DIFFICULTY_VALUE]: 7000,
  [Condition.TOTAL_CUSTOM_DIFFICULTY_VALUE]: 8000,
  [Condition.ANY_SPECIAL_WIN]: 9000,
  [Condition.HIDDEN_BOSS]: 10000,
  [Condition.COMING_SOON]: 9999999,
}

/** A record that the player earns. Whether it is unlocked is the profile's knowledge, asked anew every time. */
export abstract class Unlockable {
  protected readonly condition: Condition
  protected readonly conditionValue: number

  protected constructor(
    private readonly list: UnlockListKey,
    protected readonly id: number,
    row: UnlockColumns,
  ) {
    this.condition = row.UnlockConditionType ?? Condition.NONE
    this.conditionValue = row.UnlockConditionValue ?? 0
  }

  isUnlocked(): boolean {
    return DataManager.Instance.hasUnlocked(this.list, this.id)
  }
  /**
   * Tells whether the condition is met now. That is separate from isUnlocked: nothing here enters
   * the record in the profile's list.
   */
  canUnlocked(): boolean {
    return canUnlock(this.condition, this.conditionValue)
  }
  isAdUnlock(): boolean {
    return this.condition === Condition.AD
  }
  getUnlockConditionType(): Condition {
    return this.condition
  }
  getUnlockConditionInfo(): string {
    return unlockRequirement(this.condition, this.conditionValue)
  }
  getUnlockConditionCurValue(): number {
    return unlockProgress(this.condition, this.conditionValue)
  }
  /**
   * Progress on these conditions is reported as 0 or 1, so the need must be 1 and not the row's
   * value, which may be a difficulty or an instance type.
   */
  getUnlockConditionNeedValue(): number {
    return ALL_OR_NOTHING.includes(this.condition) ? 1 : this.conditionValue
  }
  /**
   * The value orders records within one condition. It should stay below 1000, or the sum reaches
   * the weights of the next condition.
   */
  getUnlockSortWeight(): number {
    return (SORT_WEIGHTS[this.condition] ?? 0) + this.conditionValue
  }
}

/** An unlockable record with a name and texts, found under "<prefix>_name_<id>" and the like. */
export abstract class NamedUnlockable extends Unlockable {
  protected constructor(
    private readonly prefix: 'role' | 'skill' | 'module' | 'inventory',
    list: UnlockListKey,
    id: number,
    row: UnlockColumns,
  ) {
    super(list, id, row)
  }

  getNameStr(): string {
    return this.ownText('name')
  }
  getDescStr(): string {
    return this.ownText('desc')
  }

  /**
   * Tags are removed first, so their names and colours are not found. An empty search matches
   * every record.
   */
  hasSearchStr(search: string): boolean {
    const plain = (this.searchedInfo() + this.getNameStr()).replace(/<[^>]*>/g, '')
    return plain.toLowerCase().includes(search.toLowerCase())
  }

  protected abstract searchedInfo(): string

  protected ownText(topic: 'name' | 'desc' | 'info' | 'special_effect'): string {
    // The cast keeps the compiler from checking the key, so a new record needs its texts added by
    // hand.
    return this.unlessSecret(() => text(`${this.prefix}_${topic}_${this.id}` as TextKey))
  }

  /**
   * Takes a function, so the text of a secret record isn't even built.
   */
  protected unlessSecret(tell: () => string): string {
    return this.condition === Condition.COMING_SOON && !this.isUnlocked() ? UNKNOWN_TEXT : tell()
  }
}
