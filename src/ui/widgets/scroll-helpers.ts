import { Logger } from '@/core/logger'
import { Component, clamp, type PointerEvent, ScrollView } from '@/engine'

/** On the track of a vertical bar: dragging along it scrolls the list, which places the handle itself. */
export class DragScrollBar extends Component {
  static override prefabFields = ['scrollView']

  scrollView: ScrollView | null = null

  override onLoad(): void {
    if (!this.scrollView) return Logger.error('DragScrollBarByTrack: 请把 ScrollView 拖到 scrollView 属性上')
    // The press is kept from the list too, which would otherwise take the same drag for a pull on its content.
    this.node.on('touch-start', this.onDrag, this)
    this.node.on('touch-move', this.onDrag, this)
  }

  private onDrag(event: PointerEvent): void {
    const { box } = this.node
    if (box.height <= 0) return
    this.scrollView?.scrollToFractionVertical(clamp((event.localIn(this.node).y - box.bottom) / box.height, 0, 1))
    event.stop()
  }
}

const REST_SECONDS = 1
const SPEED = 100
const AT_END = 0.001

/** Rolls a list from end to end and back, resting at each. After a drag it goes on from where it was left. */
export class ScrollViewAutoScroll extends Component {
  private towardsEnd = true
  private rest = REST_SECONDS
  private restSeconds = REST_SECONDS
  private speed = SPEED

  /** Rests first, and then rolls on at this speed. */
  restart(speed: number, restSeconds: number): void {
    this.speed = speed
    this.rest = this.restSeconds = restSeconds
  }

  override update(dt: number): void {
    const list = this.node.get(ScrollView)
    if (list.isDragging || list.isAutoScrolling) return
    if (this.rest > 0) this.rest -= dt
    else this.roll(list)
  }

  private roll(list: ScrollView): void {
    this.rest = this.restSeconds
    const axis = list.vertical ? 'y' : 'x'
    const length = list.maxOffset[axis]
    if (length === 0) return
    const at = Math.abs(list.offset[axis])
    if (at <= AT_END) this.towardsEnd = true
    else if (length - at <= AT_END) this.towardsEnd = false
    const goal = this.towardsEnd ? length : 0
    list.scrollTo({ x: 0, y: 0, [axis]: goal }, Math.abs(goal - at) / this.speed, false)
  }
}
