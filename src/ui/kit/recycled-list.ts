import { CustomEventName } from '@/data/vocab'
import { ListView, ListViewItem, type Node, node } from '@/engine'
import { DescriptionManager } from '@/managers'
import type { Size, Sized } from './arrange'
import { joinFocusGroup } from './screen'
import { scrollArea } from './scroll'

const GLIDE_SECONDS = 0.3
/** The share of the view that stays above a focused cell. */
const FOCUS_PLACE = 0.4

/** The root component of a cell in a `recycledList`. It comes into view when a focus lands on it or in it. */
export class ListCell<Row> extends ListViewItem<Row> {
  override onLoad(): void {
    this.node.walk((part) => part.on(CustomEventName.SELECTABLE_ENTER, this.onSelectableEnter, this))
  }

  onSelectableEnter(player: number): void {
    this.list?.scrollTo(this.listId, GLIDE_SECONDS, FOCUS_PLACE)
    DescriptionManager.Instance.hide(1 - player, null)
  }
}

export interface RecycledListOptions extends Sized {
  /** Builds a node of that size with a `ListCell`. */
  makeCell(size: Size): Node
  cellHeight: number
  /** They share the width. */
  columns?: number
  gap?: number
  /** The name of the screen. */
  focusGroup: string
  /** The colour of the bar's track. */
  bar: string
}

/** A list of any length, of which only the cells in view exist. Its `ListView` fills it. */
export function recycledList(name: string, options: RecycledListOptions): Node {
  const { cellHeight, columns = 1, gap = 16, focusGroup, size } = options
  const cellWidth = (size[0] + gap) / columns - gap
  const makeCell = () => {
    const cell = options.makeCell([cellWidth, cellHeight])
    joinFocusGroup(cell, focusGroup)
    return cell
  }
  const list = scrollArea(name, { ...options, by: 'hand' }, node('Content', { size: [size[0], 0] }))
  list.addComponent(ListView, { makeCell, columns, cellWidth, cellHeight, spacingX: gap, spacingY: gap, padding: 4 })
  return list
}
