import { UISelectable } from '@/app/focus/ui-selectable'
import { CustomEventName, EventKey } from '@/data/vocab'
import { type Node, ScrollView } from '@/engine'
import { DescriptionManager, GameManager } from '@/managers'
import { setText, Widget } from '@/ui/kit'
import { PropertyListItem } from './property-list-item'

export const TITLE_HEIGHT = 52
const SCROLL_SECONDS = 0.3
/** So many rows stay in view below the focused one. */
const ROWS_AHEAD = 3

/** A player's stats. Keys and pads meet it as one widget: confirming goes into its rows, a step sideways out again. */
export class PropertyScrollView extends Widget {
  private player = 0
  private baseColor = '#D8E1FF'
  private rows: PropertyListItem[] = []
  private inRowMode = false
  /** How many read the rows as one of them stepped aside. The event that follows does not tell whose step it was. */
  private readersBefore = 0

  private get list(): Node {
    return this.node.at('List')
  }

  override onLoad(): void {
    this.node.on(CustomEventName.SELECTABLE_CLICK, (player: number) => this.setRowMode(true, player))
    const rows = this.list.at('View/Content').children.map((row) => row.get(UISelectable))
    for (const [index, row] of rows.entries()) {
      row.node.on(CustomEventName.SELECTABLE_ENTER, (player: number) => this.itemScrollToIndex(player, index))
      row.isAside = true
      row.leadsTo = ({ x, y }) => {
        if (x === 0) return rows[index - y] ?? row
        this.readersBefore = this.countReaders()
        // The whole list lies nearest to each of its rows.
        this.node.get(UISelectable).isAside = true
      }
    }
  }

  protected override subscribe(): void {
    this.listen(EventKey.PROPERTY_REFRESH, this.onStatsChange)
    this.listen(EventKey.UI_DIRECTION_INPUT, this.onStep)
  }

  init(
    player: number,
    group: string,
    baseColor = this.baseColor,
    title?: string | null,
    singlePlayerFocus = false,
  ): void {
    this.player = player
    this.baseColor = baseColor
    const focus = this.node.get(UISelectable)
    if (focus.uiName === '') focus.setUIName(group)
    // A player who could enter the list but none of its rows would be left without a focus.
    focus.reserveFor(singlePlayerFocus ? player : null)
    if (title) this.showTitle(title)
    this.itemSelectableLeave()
    this.rows = this.node.getComponentsInChildren(PropertyListItem)
    const selectableUIName = `${group}_PropertyScrollView`
    for (const [index, row] of this.rows.entries()) {
      row.initData({ charaIndex: player, selectableUIName, onlySingleCharaCanSelect: singlePlayerFocus })
      row.refreshByIndex(index, baseColor, true)
    }
  }

  itemScrollToIndex(player: number, index: number): void {
    const { node: row } = this.rows[index]
    const rowsInView = Math.floor(this.list.box.height / row.box.height)
    const y = -row.y - row.box.height * Math.max(1, rowsInView - ROWS_AHEAD)
    this.list.get(ScrollView).scrollTo({ x: 0, y }, SCROLL_SECONDS)
    DescriptionManager.Instance.hide(1 - player, null)
  }

  itemSelectableLeave(): void {
    if (this.inRowMode) this.setRowMode(false)
  }

  private showTitle(title: string): void {
    const { list } = this
    setText(this.node.at('Title'), title)
    list.box.height = this.node.box.height - TITLE_HEIGHT
    list.at('View').box.height = list.box.height
    list.y = -TITLE_HEIGHT / 2
    list.get(ScrollView).scrollToTop()
  }

  private onStatsChange(player: number): void {
    if (player !== this.player) return
    for (const [index, row] of this.rows.entries()) row.refreshByIndex(index, this.baseColor)
  }

  private countReaders(): number {
    const places = [0, 1].map((player) => GameManager.Instance.getCurSelectable(player)?.node)
    return places.filter((place) => this.rows.some(({ node }) => node === place)).length
  }

  /** The last reader closes the rows. One who finds nothing aside returns to the list. */
  private onStep(): void {
    this.node.get(UISelectable).isAside = false
    const readers = this.countReaders()
    if (readers === 0 || readers === this.readersBefore) this.itemSelectableLeave()
    this.readersBefore = 0
  }

  /** Each focus returns to where it stood, but that of the player who enters goes to the first row. */
  private setRowMode(on: boolean, entering?: number): void {
    this.inRowMode = on
    GameManager.Instance.setLockingSelectable(true)
    for (const row of this.rows) row.setSelectableEnable(on)
    if (entering !== undefined) GameManager.Instance.preferFocus(entering, this.rows[0].node.get(UISelectable))
    GameManager.Instance.setLockingSelectable(false, true)
  }
}
