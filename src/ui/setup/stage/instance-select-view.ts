/*
 * Lets the player pick the chapter from cells that each show a map behind a window. As with the
 * difficulties, a cell reads unlocks and selection from DataManager, and a click writes the choice
 * there. The two chapter events redraw all cells. The builder at the end creates the window with
 * its map, and the item later fills it by path, so both must agree on the names.
 */
import {
  Const,
  EventKey,
  GameEnv,
  InstanceBgHighLightColor,
  InstanceBgShadowColor,
  InstanceLabelColor,
  InstanceLabelShadowColor,
  InstanceType,
  UnlockConditionType,
} from '@/data/vocab'
import { assets, Mask, type Node, node, Opacity, use } from '@/engine'
import { DataManager } from '@/managers'
import { text } from '@/texts/text'
import { iconPath } from '@/ui/common/icons'
import { phrase, type Sized } from '@/ui/kit'
import { LoadedSprite, loadedSprite } from '@/ui/widgets/loaded-sprite'
import { mapPicture } from '../blocks'
import { cellHeight, cellWidth, selectCell, selectPanel } from '../lists/list-layout'
import { SelectItem } from '../lists/select-item'
import { SelectView } from '../lists/select-view'
import { CHAPTERS } from '../selection'
import { winCondition } from '../unlock-texts'

/**
 * A locked chapter's map is only a hint in the background, much fainter than an open one's.
 */
const MAP_OPACITY = { open: 170, locked: 40 }

class UIMainInstanceSelectItem extends SelectItem {
  /**
   * The chapter that select will store, replaced at each binding.
   */
  private _instanceType = InstanceType.MAIN

  /**
   * Everything that depends on the lock is decided here in one go: name, condition and the
   * strength of the map. The name is hidden only for the locked HIDDEN chapter, while other locked
   * ones keep theirs. The condition names a win in the chapter one before, type - 1.
   */
  setInstanceType(type: InstanceType): void {
    const isLocked = !DataManager.Instance.getUnlockedInstanceTypes().includes(type)
    // Serves as both face and lip of the cell, so the two do not stand apart in color.
    const shadow = InstanceBgShadowColor[type]
    this._instanceType = type
    this.show({
      tone: { face: shadow, lip: shadow, light: InstanceBgHighLightColor[type] },
      text: InstanceLabelColor[type],
      textShade: InstanceLabelShadowColor[type],
      picture: iconPath('instance', type),
      name: isLocked && type === InstanceType.HIDDEN ? '???' : text(`instance_name_${type}`),
      isSelected: type === DataManager.Instance.getSelectInstanceType(),
      condition: isLocked ? winCondition(UnlockConditionType.WIN_INSTANCE, type - 1) : null,
    })
    this.body.get(LoadedSprite, 'Window/Map').show(mapPicture(type))
    // Set on both branches, because the same cell is bound again after an unlock and must then
    // lose its faint look.
    this.body.get(Opacity, 'Window/Map').opacity = isLocked ? MAP_OPACITY.locked : MAP_OPACITY.open
  }

  protected select(): void {
    DataManager.Instance.setSelectInstanceType(this._instanceType)
    this.celebrate()
  }
}

/** The chapters and the boss rush; for developers the training ground too. */
export class UIMainInstanceSelectView extends SelectView<UIMainInstanceSelectItem> {
  protected readonly itemClass = UIMainInstanceSelectItem

  protected override subscribe(): void {
    for (const key of [EventKey.INSTANCE_TYPE_CHANGE, EventKey.UNLOCKED_INSTANCE_TYPE] as const)
      this.listen(key, () => this.refreshAll())
  }

  /**
   * In the test environment the training ground comes last. The spread makes a new array, since
   * CHAPTERS is shared with the records and must not grow.
   */
  protected ids(): number[] {
    return Const.GAME_ENV === GameEnv.TEST ? [...CHAPTERS, InstanceType.TRAIN] : CHAPTERS
  }

  protected bind(item: UIMainInstanceSelectItem, type: number): void {
    item.setInstanceType(type)
  }
}

export function instanceSelectView(options: Sized): Node {
  const width = cellWidth(options.size[0])
  // The mask cuts the map to the shape of the cell. The map keeps 16:9 at the full width, so a
  // width of 160 gives a height of 90, and what reaches beyond the window is not seen.
  const window = node(
    'Window',
    { y: 4, size: [width, cellHeight() - 8], with: [use(Mask, { frame: assets.frame('ui/box_22') })] },
    loadedSprite('Map', { y: 10, size: [width, (width * 9) / 16], opacity: 255 }),
  )
  const cell = selectCell(UIMainInstanceSelectItem, width, window)
  return selectPanel(UIMainInstanceSelectView, phrase('main_change_instance_type'), options, cell)
}
