import { Layout, type Node, ScrollView } from '@/engine'
import { setText, showCopies, Widget } from '@/ui/kit'
import { enterList } from '../list-entrance'

const PANEL_GAP = 36

/** A panel with a heading over a scrolling column, whose rows are copies of its first. */
export abstract class ListPanel<Entry> extends Widget {
  protected player = 0

  protected abstract heading(): string
  protected abstract entries(): Entry[]
  /** `body` is the row's "AnimNode". */
  protected abstract fillRow(body: Node, entry: Entry): void

  init(player: number): void {
    this.player = player
  }

  refreshAll(playAnim = false): void {
    const entries = this.entries()
    const content = this.node.at('List/View/Content')
    setText(this.node.at('Heading'), this.heading())
    for (const [index, row] of showCopies(content, entries.length).entries()) {
      this.fillRow(row.at('AnimNode'), entries[index])
      if (playAnim) enterList(row, index)
    }
    content.get(Layout).updateLayout()
    const list = this.node.get(ScrollView, 'List')
    if (playAnim) list.scrollToTop()
    this.node.at('Empty').active = entries.length === 0
  }
}

/** Shows these of a column's panels, one below the other in equal shares of its height, and hides the rest. */
export function stackPanels(column: Node, shown: readonly Node[]): void {
  const { height } = column.box
  const each = (height - PANEL_GAP * (shown.length - 1)) / shown.length
  for (const panel of column.children) panel.active = shown.includes(panel)
  for (const [index, panel] of shown.entries()) {
    panel.box.height = each
    panel.y = (height - each) / 2 - index * (each + PANEL_GAP)
    panel.get<ListPanel<unknown>>(ListPanel).refreshAll(true)
  }
}
