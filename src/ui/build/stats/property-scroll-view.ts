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
  /** A row has just been asked for the way aside. The event that follows does not tell whose step it was. */
  private isLeaving = false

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
        this.isLeaving = x !== 0
        return this.isLeaving ? undefined : (rows[index - y] ?? row)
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

  private onStep(): void {
    const isInRow = (player: number) => {
      const focus = GameManager.Instance.getCurSelectable(player)?.node
      return this.rows.some(({ node }) => node === focus)
    }
    if (this.isLeaving || !(isInRow(0) || isInRow(1))) this.itemSelectableLeave()
    this.isLeaving = false
  }

  /** Each focus returns to where it stood, but that of the player who enters goes to the first row. */
  private setRowMode(on: boolean, entering?: number): void {
    this.inRowMode = on
    GameManager.Instance.setLockingSelectable(true)
    // Not switched off, as the partner may stand here, too.
    this.node.get(UISelectable).isAside = on
    for (const row of this.rows) row.setSelectableEnable(on)
    if (entering !== undefined) GameManager.Instance.preferFocus(entering, this.rows[0].node.get(UISelectable))
    GameManager.Instance.setLockingSelectable(false, true)
  }
}
