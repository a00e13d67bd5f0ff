import { Utils } from '@/core/utils'
import type { Unlockable } from '@/data/records/unlockable'
import { Const, EventKey, UnlockConditionType } from '@/data/vocab'
import type { EarnedItem } from './earned-item'
import { SelectView } from './select-view'

/** One player's list of characters or of weapons. */
export abstract class EarnedView<Item extends EarnedItem<Unlockable>> extends SelectView<Item> {
  protected _charaIndex = 0
  /** The events after which the cells are bound again. */
  protected abstract readonly events: readonly EventKey[]

  protected abstract candidates(): readonly number[]
  protected abstract recordOf(id: number): Unlockable | undefined

  protected override subscribe(): void {
    // Online, the host may change the chapter, and with it the cells' colours.
    for (const key of [...this.events, EventKey.INSTANCE_TYPE_CHANGE]) this.listen(key, () => this.refreshAll())
  }

  randomSelect(): void {
    const choosable = this._items.filter((item) => item.isChoosable)
    Utils.randomPick(choosable, 1).at(0)?.onClickBtn()
  }

  /** The unlocked by id, then the locked from the easiest to the hardest. */
  protected ids(): number[] {
    const entries = this.candidates().flatMap((id) => {
      const record = this.recordOf(id)
      const isHidden = Const.BANHAO_MODE && record?.getUnlockConditionType() === UnlockConditionType.COMING_SOON
      return record && !isHidden ? [{ id, weight: record.isUnlocked() ? -1 : record.getUnlockSortWeight() }] : []
    })
    return entries.toSorted((a, b) => a.weight - b.weight || a.id - b.id).map(({ id }) => id)
  }
}
