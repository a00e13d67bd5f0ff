import { Component } from '../node/component'
import type { Node } from '../node/node'
import { Button } from './button'
import { ScrollView } from './scroll-view'

/** The root component of a list's cell. Cells are reused with their old state. */
export class ListViewItem<Row = unknown> extends Component {
  list: ListView | null = null
  /** The index of the record that the cell shows. */
  listId = -1

  onBindItem(_index: number, _record: Row): void {}
  onSelectItem(_index: number): void {}
}

/** Records in rows of equal cells, of which only those in view exist. It needs a vertical `ScrollView` on its node. */
export class ListView extends Component {
  static override prefabFields = ['makeCell', 'columns', 'cellWidth', 'cellHeight', 'spacingX', 'spacingY', 'padding']

  /** Builds a node with a `ListViewItem`. */
  makeCell: (() => Node) | null = null
  columns = 1
  cellWidth = 100
  cellHeight = 100
  spacingX = 0
  spacingY = 0
  /** Above the first row and below the last. */
  padding = 0
  private records: readonly unknown[] = []
  private readonly bound = new Map<number, ListViewItem>()
  private readonly spare: ListViewItem[] = []

  get count(): number {
    return this.records.length
  }

  private get scroll(): ScrollView {
    return this.node.get(ScrollView)
  }

  private get rowStep(): number {
    return this.cellHeight + this.spacingY
  }

  override update(): void {
    this.bindVisible()
  }

  setDataSource(records: readonly unknown[]): void {
    const { scroll } = this
    if (!scroll.content) return
    this.records = records
    this.unbind(() => true)
    const offset = scroll.offset
    const rows = Math.ceil(records.length / this.columns)
    scroll.content.box.height = Math.max(0, rows * this.rowStep - this.spacingY) + 2 * this.padding
    scroll.scrollTo(offset)
    this.bindVisible()
  }

  /** `place` is the share of the view's height that ends up above the cell. */
  scrollTo(index: number, seconds = 0, place = 0): void {
    const viewHeight = this.scroll.content?.parent?.box.height ?? 0
    const top = this.padding + Math.floor(index / this.columns) * this.rowStep
    this.scroll.scrollTo({ x: 0, y: top - viewHeight * place }, seconds)
    this.bindVisible()
  }

  /** Null while the record is out of view. */
  cellAt(index: number): ListViewItem | null {
    return this.bound.get(index) ?? null
  }

  private bindVisible(): void {
    const { content, offset } = this.scroll
    if (!content?.parent) return
    // A row more at each end gives the focus a neighbour to step to.
    const firstRow = Math.floor((offset.y - this.padding) / this.rowStep) - 1
    const lastRow = Math.floor((offset.y - this.padding + content.parent.box.height) / this.rowStep) + 1
    const from = Math.max(0, firstRow * this.columns)
    const to = Math.min(this.records.length, (lastRow + 1) * this.columns)
    this.unbind((index) => index < from || index >= to)
    for (let index = from; index < to; index++) if (!this.bound.has(index)) this.bind(index, content)
    for (const cell of this.spare) cell.node.active = false
  }

  private unbind(leaves: (index: number) => boolean): void {
    for (const [index, cell] of [...this.bound].reverse()) {
      if (!leaves(index)) continue
      this.bound.delete(index)
      this.spare.push(cell)
    }
  }

  private bind(index: number, content: Node): void {
    const cell = this.spare.pop() ?? this.createCell(content)
    const { box } = content
    const column = (index % this.columns) - (this.columns - 1) / 2
    const fromTop = this.padding + Math.floor(index / this.columns) * this.rowStep + this.cellHeight / 2
    cell.node.setPosition(
      box.left + box.width / 2 + column * (this.cellWidth + this.spacingX),
      box.bottom + box.height - fromTop,
    )
    cell.listId = index
    cell.node.active = true
    this.bound.set(index, cell)
    cell.onBindItem(index, this.records[index])
  }

  private createCell(content: Node): ListViewItem {
    if (!this.makeCell) throw new Error(`The list "${this.node.name}" has no cell builder`)
    const node = this.makeCell()
    const cell = node.get(ListViewItem)
    cell.list = this
    node.ensure(Button)
    node.on('click', () => cell.onSelectItem(cell.listId))
    node.setParent(content)
    return cell
  }
}
