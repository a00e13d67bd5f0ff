import { type ComponentClass, Layout, ScrollView } from '@/engine'
import { DescriptionManager } from '@/managers'
import { showCopies, Widget } from '@/ui/kit'
import { enterCell, type SelectItem } from './select-item'

/**
 * A titled list with one cell for each id. Only its opening plays the entrance and goes back to the top, from where a
 * focus glides on to what is chosen.
 */
export abstract class SelectView<Item extends SelectItem> extends Widget {
  protected _items: Item[] = []
  protected abstract readonly itemClass: ComponentClass<Item>

  protected abstract ids(): number[]
  protected abstract bind(item: Item, id: number): void

  refreshAll(playAnim = false): void {
    const ids = this.ids()
    const content = this.node.at('List/View/Content')
    this._items = showCopies(content, ids.length).map((cell) => cell.get(this.itemClass))
    for (const [index, item] of this._items.entries()) {
      this.bind(item, ids[index])
      if (playAnim) enterCell(item.node, index)
      if (playAnim && item.isSelected) item.preferFocus()
    }
    content.get(Layout).updateLayout()
    if (playAnim) this.node.get(ScrollView, 'List').scrollToTop()
    DescriptionManager.Instance.hideAll()
  }
}
