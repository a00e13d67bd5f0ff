/*
 * Shows a list of any length with a few item nodes that change places as the content scrolls.
 * `initControl` takes hold of the scroll view, sizes the content for all entries and builds the
 * ring; it must have succeeded before the list is jumped, refreshed or cleared. From then on
 * `scrolling` events go through `OnScroll` to `refreshLayout`, which hands an item from one end of
 * the ring to the other and refills it. `update` snaps to an entry once the list has settled after
 * a drag, and scales the items. Jumps set the ring anew instead of turning it.
 */
import { KelInstantiate } from '@/app/assets/instantiate'
import { Logger } from '@/core/logger'
import { Align, Component, type Node, type Prefab, ScrollView, type Vec2, type XY } from '@/engine'
import { GameManager } from '@/managers'
import { Ring } from './ring'

export enum ScrollDirEnum {
  Vertical = 0,
  Horizon = 1,
}

interface Extent {
  width: number
  height: number
}

/** One that a later set-up leaves out stays as it was. */
interface Callbacks {
  /** Fills an item for an entry. */
  refresh?: (item: Node, entry: number) => void
  /** The list has settled on this entry. */
  attach?: (entry: number) => void
  beganScroll?: () => void
  instantiate?: (item: Node, slot: number) => void
}

export interface ScrollSetUp extends Callbacks {
  prefab: Prefab | Node | null
  count: number
  itemSize: Extent
  /** From the content's start to the middle of the first item, and from the view's edge to the focus line. */
  leadingOffset: number
  dir: ScrollDirEnum
  /** Two more items in the ring. */
  extraItems?: boolean
}

const WIDEST_ROW = 5
const SETTLE_SECONDS = 0.2
const SNAP_SECONDS = 0.3
const SHRINKING = 0.2
/** How many entries a jump keeps before its target. */
const KEPT_BEFORE = 3
/**
 * `ring` is how many items a jump lays out, and `before` is taken from the one-based index to give
 * the first entry shown. In a long carousel, index 5 shows entries 2 to 6, with entry 4 in the
 * middle.
 */
const CAROUSEL = { pitch: 440, ring: 5, before: 3 }
const COLUMN = { pitch: 200, ring: 9, before: 5, offset: 110 }
const EDGE_EVENTS = ['scroll-to-top', 'scroll-to-bottom', 'scroll-to-left', 'scroll-to-right']

/** Makes the scroll view on its node a list of any length, shown by a small ring of items, with snapping and scaling. */
export class UIScrollControll extends Component {
  private scroll_rect!: ScrollView
  private content!: Node
  private start_content_size: Extent | null = null
  private is_start = false
  private dir = ScrollDirEnum.Horizon
  private total_count = 0
  /** The pitch. */
  private distance = 0
  private _originOffest = 0
  private _itemPrefab!: Prefab | Node
  private callbacks: Callbacks = {}
  private readonly ring = new Ring()
  private readonly _freeItemList: Node[] = []
  private _itemPosList: Vec2[] = []
  /** The entry at the view's leading edge. */
  private _minIdx = 0
  private _curOffset = 0
  private _checkTimer = 0
  private _needCheck = false
  private _needAttach = false
  private _needScale = false
  private _needAdjustPos = false
  private _useFloorLayoutRefresh = true

  private get isVertical(): boolean {
    return this.dir === ScrollDirEnum.Vertical
  }

  /** Grows as the list advances. */
  private get scrolled(): number {
    const { offset } = this.scroll_rect
    return this.isVertical ? offset.y : -offset.x
  }

  override onEnable(): void {
    // A tap without a drag must not snap. This needs `isDragging` to be still set when the
    // listener runs.
    this.node.on('touch-end', () => this.is_start && this.scroll_rect.isDragging && this.armSnap(), this)
    this.node.on('touch-cancel', this.armSnap, this)
    this.node.on('scroll-began', () => this.callbacks.beganScroll?.(), this)
    for (const event of EDGE_EVENTS) this.node.on(event, this.onBounce, this)
  }

  override onDisable(): void {
    this.node.offOwner(this)
  }

  override update(dt: number): void {
    if (!this.is_start) return
    // The timer runs down while no finger drags, and `refreshLayout` winds it up again for each
    // new leading entry of a glide. The snap thus waits until a glide takes longer than
    // SETTLE_SECONDS per entry or has stopped.
    if (this._needAttach && this._needCheck && !this.scroll_rect.isDragging) {
      this._checkTimer -= dt
      if (this._checkTimer <= 0) this.snap()
    }
    if (this._needScale) this.scaleItems()
  }

  initControl({ prefab, count, itemSize, leadingOffset, dir, extraItems = false, ...callbacks }: ScrollSetUp): void {
    Object.assign(this.callbacks, Object.fromEntries(Object.entries(callbacks).filter(([, callback]) => callback)))
    if (!this.start_content_size && !this.takeScrollView()) return Logger.error('Scroll组件错误')
    if (!prefab) return Logger.error('_temp_node == null')
    this.clear()
    this._itemPrefab = prefab
    this._originOffest = leadingOffset
    this.dir = dir
    this.distance = this.isVertical ? itemSize.height : itemSize.width
    const size = Math.min(this.resize(count, extraItems), this.isVertical ? Infinity : WIDEST_ROW)
    this.is_start = true
    // Slot and entry are the same number here, as the ring starts at entry 0. `refresh` is not
    // called, so the first filling is up to `instantiate`.
    for (let slot = 0; slot < size; slot++) {
      const item = this.getFreeItem()
      item.name = `cell_${slot}`
      this.place(item, slot)
      this.callbacks.instantiate?.(item, slot)
      this.ring.nodes.push(item)
    }
    this.scheduleOnce(() => {
      this.scroll_rect.scrollToTop()
      // The switch is read when this runs, so `setFunctionSwitch` still counts when called right
      // after the set-up.
      if (!this._needAdjustPos) return
      for (const [slot, item] of this.ring.nodes.slice(0, WIDEST_ROW).entries()) this.place(item, slot)
    })
  }

  /**
   * Starts over at the first entry with a new count. Items are kept where possible: missing ones
   * come from `getFreeItem`, surplus ones go to the spares. The pitch and direction are those of
   * the last `initControl`.
   */
  refreshScrollView(count: number, extraItems = false): void {
    const { nodes } = this.ring
    const size = this.resize(count, extraItems)
    while (nodes.length < size) nodes.push(this.getFreeItem())
    for (const spare of nodes.splice(size)) {
      spare.active = false
      this._freeItemList.push(spare)
    }
    for (const [slot, item] of nodes.entries()) {
      this.refreshItem(slot, item)
      this.callbacks.instantiate?.(item, slot)
    }
    this.scheduleOnce(() => this.scroll_rect.scrollToTop(), 0.1)
  }

  setFunctionSwitch(needAttach: boolean, needScale: boolean, needAdjustPos: boolean): void {
    this._needAttach = needAttach
    this._needScale = needScale
    this._needAdjustPos = needAdjustPos
  }

  /** @public */
  setUseFloorLayoutRefresh(flag: boolean): void {
    this._useFloorLayoutRefresh = flag
  }

  // Jumps

  scrollToIndex(index: number, time = 0, silent = false): void {
    if (index < 0) return
    this.scrollBy(index * this.distance, time)
    // Waits for the scrolling to end, then sets the ring around the target: index 10 of 20 with
    // nine items shows entries 7 to 15, and index 18 is held at 11 to 19. `attach` runs before the
    // refresh, so the items are filled with whatever it has changed.
    this.scheduleOnce(() => {
      this.ring.moveTo(index - KEPT_BEFORE, this.total_count)
      this._minIdx = this.ring.firstEntry
      this._curOffset = this.scrolled
      if (!silent) this.callbacks.attach?.(index)
      this.refreshAllLayout()
    }, time)
  }

  /** @public */
  scrollToEnd(count: number, time = 0): void {
    const seconds = time || 0.1 * count
    this.scheduleOnce(() => this.scroll_rect[this.isVertical ? 'scrollToBottom' : 'scrollToRight'](seconds))
  }

  /** For a carousel of a fixed layout: entry `index` - 1 ends up in the middle of the canvas. */
  setInstancePos(index: number): void {
    const middle = GameManager.Instance.getCanvasWidthHalf()
    this.scheduleOnce(() => {
      this.jump(index, CAROUSEL, (entry) => ({ x: middle + CAROUSEL.pitch * entry, y: 0 }))
      // Queued after the placement that `jump` has queued, so that the positions recorded are the
      // final ones.
      this.scheduleOnce(() => {
        for (const item of this.ring.nodes) item.setScale(1)
        this.recordItemPos()
      })
    }, 0.01)
  }

  /** For a column of a fixed layout: entry `index` - 1 ends up at the top. */
  setChallengeInstancePos(index: number): void {
    this.jump(index, COLUMN, (entry) => ({ x: 0, y: -COLUMN.offset - COLUMN.pitch * entry }))
  }

  // Items

  /** The spares go too, since they lie under the content. */
  clear(): void {
    this.content.destroyChildren()
    this.ring.nodes.length = this._freeItemList.length = 0
  }

  getFreeItem(): Node {
    const item = this._freeItemList.pop() ?? this.content.addChild(KelInstantiate(this._itemPrefab))
    item.active = true
    item.box.setAnchor(0.5, 0.5)
    return item
  }

  refreshAllLayout(): void {
    for (const [item, entry] of this.ring.shown()) this.refreshItem(entry, item)
  }

  /**
   * Entries outside the list are passed over silently, so callers need not check the ends; only a
   * missing item is logged.
   */
  refreshItem(entry: number, item: Node | null): void {
    if (entry < 0 || entry >= this.total_count) return
    if (!item) return Logger.error('node == null')
    this.place(item, entry)
    this.onRefresh(item, entry)
  }

  onRefresh(item: Node, entry: number): void {
    this.callbacks.refresh?.(item, entry)
  }

  recordItemPos(): void {
    this._itemPosList = this.ring.nodes.map((item) => item.position)
  }

  /** @public */
  setItemPos(): void {
    this.scheduleOnce(() => {
      for (const [slot, item] of this.ring.nodes.entries()) item.position = this._itemPosList[slot] ?? item.position
    })
  }

  /** @public */
  getCurShowItem(): Node | undefined {
    return this.ring.nodes[Math.round(this.scrolled / this.distance) % this.ring.size]
  }
  /** @public */
  getNodeByIndex(slot: number): Node | undefined {
    return this.ring.nodes[slot]
  }
  getAllNode(): readonly Node[] {
    return this.ring.nodes
  }
  /** @public */
  isScrolling(): boolean {
    return this.is_start && (this.scroll_rect.isDragging || this.scroll_rect.isAutoScrolling)
  }

  printAll(): void {
    for (const item of this.ring.nodes) Logger.warn('打印 列表item位置 ', item.position)
    for (const position of this._itemPosList) Logger.warn('打印 存储的item位置 ', position)
  }

  OnScroll(): void {
    this._curOffset = this.scrolled
    this.refreshLayout(this._curOffset)
  }

  /**
   * Succeeds once: the recorded size tells `initControl` not to come back, which also keeps the
   * `scrolling` listener single. The node's size is measured here and not again. After a failure
   * nothing is stored, and the next set-up tries anew.
   */
  private takeScrollView(): boolean {
    const scroll = this.getComponent(ScrollView)
    const view = scroll?.content?.parent
    if (!scroll?.content || !view) return false
    this.scroll_rect = scroll
    this.content = scroll.content
    scroll.stopAutoScroll()
    view.box.setAnchor(0.5, 0.5)
    Object.assign(view.ensure(Align), { left: 0, right: 0, top: 0, bottom: 0 }).align()
    this.start_content_size = { width: this.node.box.width, height: this.node.box.height }
    // Owned by the scroll view, so that it goes on while this component is disabled.
    this.node.on('scrolling', () => this.is_start && this.OnScroll(), scroll)
    return true
  }

  /** Fits the content to the entries and starts again at the first. Returns how many items that takes. */
  private resize(count: number, extraItems: boolean): number {
    const { content, distance, isVertical } = this
    const { width, height } = this.start_content_size ?? this.node.box
    const length = count * distance
    this.total_count = count
    this._minIdx = 0
    this.ring.moveTo(0, count)
    content.box.setAnchor(isVertical ? 0.5 : 0, isVertical ? 1 : 0.5)
    content.box.setSize(
      isVertical ? width : length + this._originOffest,
      isVertical ? length + this._originOffest : height,
    )
    content.setPosition(isVertical ? 0 : length / 2, isVertical ? -length / 2 : 0)
    // With a height of 1000 and a pitch of 200, five entries fit and nine items are made; four
    // fitting entries also give nine. The number stays odd, so that half of the ring in
    // `refreshLayout` is whole, unless the list itself is shorter.
    const inView = Math.round((isVertical ? height : width) / distance)
    return Math.min(count, inView + (inView % 2 === 0 ? 5 : 4) + (extraItems ? 2 : 0))
  }

  private place(item: Node, entry: number): void {
    // An offset of 110 and a pitch of 200 put entry 2 at 510: to the right in a row, downwards and
    // so negative in a column.
    const along = this._originOffest + this.distance * entry
    item.setPosition(this.isVertical ? 0 : along, this.isVertical ? -along : 0)
  }

  /**
   * The distance counts from the start of the list, not from the present position.
   */
  private scrollBy(distance: number, seconds = 0): void {
    this.scroll_rect.scrollTo(this.isVertical ? { x: 0, y: distance } : { x: distance, y: 0 }, seconds)
  }

  /** Moves at most one item, however far the list has gone. The view's height bounds a row too. */
  private refreshLayout(offset: number): void {
    const { ring, total_count, distance } = this
    // Beyond either end, as in a bounce, the ring is left alone. With 20 entries of 200 in a view
    // of 1000, offsets from 3000 on are ignored.
    if (offset < 0 || offset + (this.start_content_size?.height ?? 0) >= total_count * distance) return
    const former = this._minIdx
    const leading = (this._useFloorLayoutRefresh ? Math.floor : Math.round)(offset / distance)
    if (leading === former) return
    const halfRing = (ring.size - 1) / 2
    // With nine items the half is 4, so the first turn comes as entry 4 leads: the item of entry 0
    // is given entry 9.
    if (leading > former && leading >= halfRing && ring.lastEntry < total_count - 1) {
      // Arguments are evaluated from left to right, so the new entry's number is read before
      // `advance` changes `lastEntry`.
      this.refreshItem(ring.lastEntry + 1, ring.advance())
    } else if (leading < former && total_count - leading - 1 > halfRing && ring.firstEntry > 0) {
      this.refreshItem(ring.firstEntry - 1, ring.retreat())
    }
    if (this.scroll_rect.isAutoScrolling) this._checkTimer = SETTLE_SECONDS
    this._minIdx = leading
  }

  /** The scrolling comes first, or its layout pass would turn the ring that has just been set. */
  private jump(index: number, layout: typeof CAROUSEL, placeOf: (entry: number) => XY): void {
    this.scrollBy(layout.pitch * (index - 1))
    this._curOffset = this.scrolled
    this._minIdx = Math.floor(this._curOffset / layout.pitch)
    this.ring.moveTo(index - layout.before, this.total_count, layout.ring)
    const shown = this.ring.shown(layout.ring)
    for (const [item, entry] of shown) this.onRefresh(item, entry)
    this.scheduleOnce(() => {
      for (const [item, entry] of shown) item.position = placeOf(entry)
    })
  }

  private armSnap(): void {
    this._needCheck = true
    this._checkTimer = SETTLE_SECONDS
  }

  private snap(): void {
    this._needCheck = false
    const entry = this._minIdx
    // At a pitch of 200 with entry 3 leading, 710 snaps on to entry 4 at 800, while exactly 700
    // goes back to 600.
    const isPastHalf = this.scrolled - entry * this.distance > this.distance / 2
    if (isPastHalf) this.callbacks.attach?.(entry + 1)
    this.scrollBy((isPastHalf ? entry + 1 : entry) * this.distance, SNAP_SECONDS)
    if (!isPastHalf) this.callbacks.attach?.(entry)
  }

  private onBounce(): void {
    if (!this.is_start || this.scroll_rect.isDragging || (this._needAttach && this._needCheck)) return
    this.scroll_rect.stopAutoScroll()
  }

  private scaleItems(): void {
    const focus = this._curOffset + this._originOffest
    // An item at the focus line has scale 1, half a pitch away 0.9, and from a full pitch on 0.8.
    for (const item of this.ring.nodes) {
      const away = Math.abs((this.isVertical ? -item.y : item.x) - focus)
      item.setScale(1 - SHRINKING * Math.min(1, away / this.distance))
    }
  }
}
