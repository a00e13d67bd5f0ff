import { input } from '../input/input'
import type { PointerEvent } from '../input/pointer-event'
import { AFTER_POINTER } from '../input/pointer-route'
import { clamp, lerp } from '../math/numbers'
import { Vec2, type XY } from '../math/vec2'
import { Component } from '../node/component'
import type { Node } from '../node/node'
import { easings } from '../tween/easing'
import { Button } from './button'

/** A shorter drag is still a click. A finger trembles more than a mouse: on a small phone it has 10 px. */
const DRAG_THRESHOLD = { mouse: 10, finger: 28 }
/** The share of a drag that the content follows beyond its ends. */
const OVERPULL = 0.4
const SPRING_SECONDS = 0.3
/** How long the speed at release would have to last to cover the glide. */
const GLIDE_REACH = 0.22
const GLIDE_SECONDS = 0.7
const WHEEL_SECONDS = 0.18
const SHORTEST_HANDLE = 48

interface Glide {
  from: Vec2
  to: Vec2
  seconds: number
  elapsed: number
  eased: boolean
}

/**
 * Moves `content` inside its parent, the view, which usually carries a `Mask`. Code and tweens may move the content too.
 * Its node emits "scroll-began", "scrolling" and "scroll-ended", and "scroll-to-top", "-bottom", "-left" and "-right"
 * when an end is reached.
 */
export class ScrollView extends Component {
  static override prefabFields = ['content', 'horizontal', 'vertical', 'inertia', 'elastic', 'handle']

  content: Node | null = null
  horizontal = false
  vertical = true
  inertia = true
  elastic = true
  /** The grip of the bar, anchored in its middle, inside a track that is hidden while there is nothing to scroll. */
  handle: Node | null = null
  private pulled: Vec2 | null = null
  private dragging = false
  private glide: Glide | null = null
  private readonly speed = new Vec2()
  private readonly draggedThisFrame = new Vec2()
  /** `maxOffset` as it was in the frame before. */
  private readonly formerMax = new Vec2()

  get isDragging(): boolean {
    return this.dragging
  }

  get isAutoScrolling(): boolean {
    return this.glide !== null
  }

  /** From the start, read off the content's place: y runs from 0 to +max, x from 0 to −max. */
  get offset(): Vec2 {
    const { content } = this
    const view = content?.parent?.box
    if (!content || !view) return new Vec2()
    const top = content.y + content.box.bottom + content.box.height
    return new Vec2(content.x + content.box.left - view.left, top - view.bottom - view.height)
  }

  /** Both positive. */
  get maxOffset(): Vec2 {
    const box = this.content?.box
    const view = this.content?.parent?.box
    if (!box || !view) return new Vec2()
    return new Vec2(Math.max(0, box.width - view.width), Math.max(0, box.height - view.height))
  }

  /** The offset with both values positive, as `scrollTo` takes it. */
  private get scrolled(): Vec2 {
    const { offset } = this
    return offset.set(-offset.x, offset.y)
  }

  override onEnable(): void {
    // Empty handlers, so that the pointer reaches this node at all; the work is done after all its other handlers.
    this.node.on('touch-start', listen, this)
    this.node.on('mouse-wheel', listen, this)
    this.node.on(AFTER_POINTER, this.onPointer, this)
    this.handle?.on('touch-move', this.onHandleDrag, this)
    this.handle?.on('touch-start', stopEvent, this)
  }

  override onDisable(): void {
    this.node.offOwner(this)
    this.handle?.offOwner(this)
    this.pulled = null
    this.dragging = false
  }

  override update(dt: number): void {
    if (this.dragging && dt > 0) this.speed.lerp(this.draggedThisFrame.scale(1 / dt), 0.5)
    this.draggedThisFrame.set(0, 0)
    this.keepInView()
    if (this.glide) this.advance(this.glide, dt)
    if (this.handle) this.placeHandle(this.handle)
  }

  /** Takes positive values and clamps them; 0 seconds is at once. */
  scrollTo(offset: XY, seconds = 0, eased = true): void {
    const to = this.clamped(offset)
    this.glide = seconds > 0 ? { from: this.scrolled, to, seconds, elapsed: 0, eased } : null
    if (!this.glide) this.moveTo(to)
  }

  scrollToTop(seconds = 0, eased = true): void {
    this.scrollToFractionVertical(1, seconds, eased)
  }

  scrollToBottom(seconds = 0, eased = true): void {
    this.scrollToFractionVertical(0, seconds, eased)
  }

  scrollToRight(seconds = 0, eased = true): void {
    this.scrollToFractionHorizontal(1, seconds, eased)
  }

  /** 1 is the top. */
  scrollToFractionVertical(fraction: number, seconds = 0, eased = true): void {
    this.scrollTo({ x: this.scrolled.x, y: this.maxOffset.y * (1 - fraction) }, seconds, eased)
  }

  scrollToFractionHorizontal(fraction: number, seconds = 0, eased = true): void {
    this.scrollTo({ x: this.maxOffset.x * fraction, y: this.scrolled.y }, seconds, eased)
  }

  stopAutoScroll(): void {
    this.glide = null
  }

  /** Across the way it scrolls, the content may stand anywhere in the view. */
  private clamped({ x, y }: XY): Vec2 {
    const max = this.maxOffset
    return new Vec2(this.horizontal ? clamp(x, 0, max.x) : x, this.vertical ? clamp(y, 0, max.y) : y)
  }

  /** Content that gets shorter would otherwise leave the view empty. */
  private keepInView(): void {
    const { formerMax, maxOffset: max, glide } = this
    const hasShrunk = max.x < formerMax.x || max.y < formerMax.y
    formerMax.copy(max)
    if (!hasShrunk || this.dragging) return
    if (glide) for (const place of [glide.from, glide.to]) place.copy(this.clamped(place))
    else this.moveTo(this.clamped(this.scrolled))
  }

  private moveTo(to: XY): void {
    const { content, scrolled: from, maxOffset: max } = this
    if (!content) return
    if (this.horizontal) content.x -= to.x - from.x
    if (this.vertical) content.y += to.y - from.y
    this.node.emit('scrolling', this)
    if (this.vertical && to.y <= 0 && from.y > 0) this.node.emit('scroll-to-top', this)
    if (this.vertical && to.y >= max.y && from.y < max.y) this.node.emit('scroll-to-bottom', this)
    if (this.horizontal && to.x <= 0 && from.x > 0) this.node.emit('scroll-to-left', this)
    if (this.horizontal && to.x >= max.x && from.x < max.x) this.node.emit('scroll-to-right', this)
  }

  private advance(glide: Glide, dt: number): void {
    glide.elapsed += dt
    const ratio = Math.min(1, glide.elapsed / glide.seconds)
    if (ratio === 1) this.glide = null
    this.moveTo(glide.from.clone().lerp(glide.to, glide.eased ? easings.quintOut(ratio) : ratio))
    if (ratio === 1) this.node.emit('scroll-ended', this)
  }

  private onPointer(event: PointerEvent): void {
    if (event.type === 'touch-start') this.pulled = new Vec2()
    else if (event.type === 'touch-move') this.onDrag(event)
    else if (event.type === 'touch-end' || event.type === 'touch-cancel') this.onRelease()
    else if (event.type === 'mouse-wheel') this.onWheel(event.wheel)
    else return
    if (!event.letThrough) event.stop()
  }

  private onWheel(wheel: number): void {
    const from = this.glide?.eased ? this.glide.to : this.scrolled
    this.scrollTo(this.vertical ? { x: from.x, y: from.y - wheel } : { x: from.x - wheel, y: from.y }, WHEEL_SECONDS)
  }

  private onDrag(event: PointerEvent): void {
    // A slider inside may have taken the finger.
    if (!this.pulled || event.stopped) return
    const { node, maxOffset: max } = this
    const step = new Vec2(
      this.horizontal && max.x > 0 ? -event.deltaX / node.worldScaleX : 0,
      this.vertical && max.y > 0 ? event.deltaY / node.worldScaleY : 0,
    )
    if (!this.dragging) {
      if (this.pulled.add(step).length() <= DRAG_THRESHOLD[input.isFinger ? 'finger' : 'mouse']) return
      step.copy(this.pulled)
      this.beginDrag(event)
    }
    this.draggedThisFrame.add(step)
    const from = this.scrolled
    const free = from.clone().add(step)
    const inside = this.clamped(free)
    if (!this.elastic) this.moveTo(inside)
    else this.moveTo(inside.equals(free) ? free : from.addScaled(step, OVERPULL))
  }

  private beginDrag(event: PointerEvent): void {
    this.dragging = true
    this.glide = null
    this.speed.set(0, 0)
    for (const node of event.pressed ?? []) if (node.getComponent(Button)) node.emit('touch-cancel')
    this.node.emit('scroll-began', this)
  }

  private onRelease(): void {
    this.pulled = null
    if (!this.dragging) return
    this.dragging = false
    const from = this.scrolled
    if (!this.clamped(from).equals(from)) this.scrollTo(from, SPRING_SECONDS)
    else if (this.inertia && !this.speed.isZero()) this.scrollTo(from.addScaled(this.speed, GLIDE_REACH), GLIDE_SECONDS)
    else this.node.emit('scroll-ended', this)
  }

  private onHandleDrag(event: PointerEvent): void {
    const { handle, maxOffset: max, scrolled } = this
    const track = handle?.parent
    if (!handle || !track) return
    if (this.vertical)
      scrolled.y -= (event.deltaY / track.worldScaleY) * (max.y / (track.box.height - handle.box.height))
    else scrolled.x += (event.deltaX / track.worldScaleX) * (max.x / (track.box.width - handle.box.width))
    this.scrollTo(scrolled)
  }

  private placeHandle(handle: Node): void {
    const track = handle.parent
    const view = this.content?.parent?.box
    if (!track || !view) return
    const [axis, side] = this.vertical ? (['y', 'height'] as const) : (['x', 'width'] as const)
    const max = this.maxOffset[axis]
    track.active = max > 0
    if (max === 0) return
    const length = track.box[side]
    const grip = Math.max(SHORTEST_HANDLE, (length * view[side]) / (view[side] + max))
    const along = lerp(grip / 2, length - grip / 2, clamp(this.scrolled[axis] / max, 0, 1))
    handle.box[side] = grip
    handle[axis] = this.vertical ? track.box.bottom + length - along : track.box.left + along
  }
}

function listen(): void {}

function stopEvent(event: PointerEvent): void {
  event.stop()
}
