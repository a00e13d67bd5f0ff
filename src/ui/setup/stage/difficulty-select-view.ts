/*
 * Lets the player pick the difficulty from a panel of cells, one for each entry of DIFFICULTIES. A
 * cell draws itself from what DataManager holds about unlocks and selection, and a choice is
 * written back there rather than kept in the view. The two difficulty events then redraw the
 * cells, which moves the mark of the selection.
 */
import { EventKey, InstanceDifficulty, UnlockConditionType } from '@/data/vocab'
import type { Node } from '@/engine'
import { DataManager } from '@/managers'
import { text } from '@/texts/text'
import { difficultyIconPath } from '@/ui/common/icons'
import { phrase, type Sized } from '@/ui/kit'
import { cellWidth, selectCell, selectPanel } from '../lists/list-layout'
import { difficultyColors } from '../lists/mastery'
import { SelectItem } from '../lists/select-item'
import { SelectView } from '../lists/select-view'
import { DIFFICULTIES } from '../selection'
import { winCondition } from '../unlock-texts'

/**
 * Shared with the info view, so that both redraw on the same changes.
 */
export const DIFFICULTY_EVENTS = [EventKey.INSTANCE_DIFFICULTY_CHANGE, EventKey.UNLOCKED_INSTANCE_DIFFICULTY] as const

class UIMainDifficultySelectItem extends SelectItem {
  /**
   * Remembered from the last binding, because select gets no argument. The initial value only
   * fills the field until then.
   */
  private difficulty = InstanceDifficulty.NORMAL

  /**
   * A locked cell asks for a win on the difficulty one below, so the cell of HELL names HELL - 1.
   * An open one passes null and shows no condition.
   */
  setInstanceDifficulty(difficulty: InstanceDifficulty): void {
    const isOpen = DataManager.Instance.getUnlockedInstanceDifficultys().includes(difficulty)
    this.difficulty = difficulty
    this.show({
      ...difficultyColors(difficulty),
      picture: difficultyIconPath(difficulty),
      name: text(`instance_difficulty_${difficulty}`),
      isSelected: difficulty === DataManager.Instance.getSelectInstanceDifficulty(),
      condition: isOpen ? null : winCondition(UnlockConditionType.WIN_DIFFICULTY, difficulty - 1),
    })
  }

  /**
   * Only stores the choice. The mark is not set here, since setInstanceDifficulty derives it from
   * the stored selection.
   */
  protected select(): void {
    DataManager.Instance.setSelectInstanceDifficulty(this.difficulty)
    this.celebrate()
  }
}

export class UIMainDifficultySelectView extends SelectView<UIMainDifficultySelectItem> {
  protected readonly itemClass = UIMainDifficultySelectItem

  protected override subscribe(): void {
    for (const key of DIFFICULTY_EVENTS) this.listen(key, () => this.refreshAll())
  }

  protected ids(): number[] {
    return DIFFICULTIES
  }

  /**
   * The number is one of the entries from ids, and thus an InstanceDifficulty.
   */
  protected bind(item: UIMainDifficultySelectItem, difficulty: number): void {
    item.setInstanceDifficulty(difficulty)
  }
}

export function difficultySelectView(options: Sized): Node {
  const cell = selectCell(UIMainDifficultySelectItem, cellWidth(options.size[0]))
  return selectPanel(UIMainDifficultySelectView, phrase('main_change_instance_difficulty'), options, cell)
}
