import { BattleInputType, EventKey } from '@/data/vocab'
import {
  Blocker,
  Button,
  CANVAS_HEIGHT,
  CANVAS_WIDTH,
  Component,
  engine,
  type Node,
  Opacity,
  type PointerEvent,
  ScrollView,
  Vec2,
  type XY,
} from '@/engine'
import { EventManager, GameManager } from '@/managers'
import { ownPlayer } from './press-button'

const DEAD_ZONE = 15
const TOUCHED_OPACITY = 200
/** The direction counts from the ring's middle, so a thumb that lands far from it would steer the wrong way. */
const REACH = 260
/** As far as a ground, so that it also hears of a thumb beside the picture. */
const BEYOND_EDGE = 20
/** Whose touches are not for steering, wherever they slide, as long as they are there. */
const WIDGETS = [Button, Blocker, ScrollView]

const isWidget = (node: Node) => WIDGETS.some((kind) => node.getComponent<Component>(kind)?.running)

/** How far it takes a thumb to both sides: outwards as far as the edge, since there is nothing else to be meant. */
function reachAt(place: number, length: number): [before: number, after: number] {
  const [toStart, toEnd] = [place, length - place].map((distance) => Math.max(REACH, distance + BEYOND_EDGE))
  return toStart < toEnd ? [toStart, REACH] : [REACH, toEnd]
}

/** Steers the own character by the direction of a thumb from the ring's centre, however far away it is. */
export class JoystickController extends Component {
  private touchId: number | null = null
  private readonly thumb = new Vec2()

  private get ring(): Node {
    return this.node.at('Outer')
  }

  private get knob(): Node {
    return this.node.at('Outer/Inner')
  }

  override onLoad(): void {
    this.setOutWorldPos(this.node.worldPosition)
  }

  override onEnable(): void {
    this.node.on('touch-start', this.onTouchStart, this)
    engine.input.on('touch-gone', this.onTouchGone, this)
    EventManager.Instance.on(EventKey.ENTER_NEXT_DAY, this.lift, this)
    EventManager.Instance.on(EventKey.GET_ALL_TOUCHES_ID, this.liftUnlessAmong, this)
  }

  override onDisable(): void {
    this.node.offOwner(this)
    engine.input.offOwner(this)
    EventManager.Instance.offOwner(this)
    if (this.touchId !== null) this.lift()
  }

  override update(): void {
    const { touches } = engine.input
    for (const { last } of touches.values()) if (this.touchId === null && this.isForStick(last)) this.take(last)
    const thumb = this.touchId === null ? null : touches.get(this.touchId)
    if (!thumb) return
    this.follow(thumb.last)
    if (GameManager.Instance.isBattlePause()) return
    const distance = this.thumb.length()
    if (distance > DEAD_ZONE) this.steer(this.thumb.x / distance, this.thumb.y / distance)
  }

  setOutWorldPos({ x, y }: XY): void {
    const { box } = this.node
    const [[left, right], [down, up]] = [reachAt(x, CANVAS_WIDTH), reachAt(y, CANVAS_HEIGHT)]
    box.setSize(left + right, down + up)
    box.setAnchor(left / (left + right), down / (down + up))
    this.node.setWorldPosition(x, y)
  }

  /** Hidden, it lets go of the thumb, but the hero walks on as steered last. @public */
  setActive(on: boolean): void {
    if (!on) this.letGo()
    this.node.active = on
  }

  private onTouchStart(event: PointerEvent): void {
    this.liftUnlessAmong(event.touches)
    if (this.touchId === null) this.take(event)
  }

  private onTouchGone(id: unknown): void {
    if (id === this.touchId) this.lift()
  }

  /** For a finger that has landed elsewhere, or that the ring has let go of. */
  private isForStick(last: PointerEvent): boolean {
    const { x, y } = last.hitIn(this.node, this.thumb)
    const pressed = last.pressed ?? []
    if (!this.node.box.holds(x, y) || pressed.some(isWidget)) return false
    const isLeftOver = pressed.some((node) => !node.activeInHierarchy)
    // A finger that lay on a talk has not read the lesson after it, and must not answer that by moving.
    if (last.type === 'touch-move') return !isLeftOver || !GameManager.Instance.isBattlePause()
    return GameManager.Instance.isBattleInputLive() && (isLeftOver || pressed.includes(this.node))
  }

  private take(event: PointerEvent): void {
    this.touchId = event.id
    this.follow(event)
    this.ring.get(Opacity).opacity = TOUCHED_OPACITY
    EventManager.Instance.emit(EventKey.START_TOUCH_MOVE)
  }

  private follow(event: PointerEvent): void {
    const { ring, knob } = this
    const { x, y } = event.localIn(ring, this.thumb)
    const reach = Math.min(1, (ring.box.width - knob.box.width) / 2 / this.thumb.length())
    knob.setPosition(x * reach, y * reach)
  }

  /** Mends the loss of a touch's end. */
  private liftUnlessAmong(touches: readonly number[]): void {
    if (this.touchId !== null && !touches.includes(this.touchId)) this.lift()
  }

  private lift(): void {
    this.letGo()
    this.steer(0, 0)
  }

  private letGo(): void {
    this.touchId = null
    this.knob.setPosition(0, 0)
  }

  private steer(x: number, y: number): void {
    GameManager.Instance.dispatchBattleInput(ownPlayer(), BattleInputType.Move, x, y)
  }
}
