import { BattleInputType, EventKey } from '@/data/vocab'
import { Component, type Node, Opacity, type PointerEvent, Vec2, type XY } from '@/engine'
import { EventManager, GameManager } from '@/managers'
import { ownPlayer } from './press-button'

const DEAD_ZONE = 15
const TOUCHED_OPACITY = 200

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

  override onEnable(): void {
    this.node.on('touch-start', this.onTouchStart, this)
    this.node.on('touch-move', this.onTouchMove, this)
    this.node.on('touch-end', this.onTouchEnd, this)
    this.node.on('touch-cancel', this.onTouchEnd, this)
    EventManager.Instance.on(EventKey.ENTER_NEXT_DAY, this.lift, this)
    EventManager.Instance.on(EventKey.GET_ALL_TOUCHES_ID, this.liftUnlessAmong, this)
  }

  override onDisable(): void {
    this.node.offOwner(this)
    EventManager.Instance.offOwner(this)
    if (this.touchId !== null) this.lift()
  }

  override update(): void {
    if (this.touchId === null || GameManager.Instance.isBattlePause()) return
    const distance = this.thumb.length()
    if (distance > DEAD_ZONE) this.steer(this.thumb.x / distance, this.thumb.y / distance)
  }

  /** @public */
  setOutWorldPos({ x, y }: XY): void {
    this.node.setWorldPosition(x, y)
  }

  /** Hidden, it lets go of the thumb, but the hero walks on as steered last. @public */
  setActive(on: boolean): void {
    if (!on) this.letGo()
    this.node.active = on
  }

  private onTouchStart(event: PointerEvent): void {
    this.liftUnlessAmong(event.touches)
    if (this.touchId !== null) return
    this.touchId = event.id
    this.onTouchMove(event)
    this.ring.get(Opacity).opacity = TOUCHED_OPACITY
    EventManager.Instance.emit(EventKey.START_TOUCH_MOVE)
  }

  private onTouchMove(event: PointerEvent): void {
    if (event.id !== this.touchId) return
    const { ring, knob } = this
    const { x, y } = event.localIn(ring, this.thumb)
    const reach = Math.min(1, (ring.box.width - knob.box.width) / 2 / this.thumb.length())
    knob.setPosition(x * reach, y * reach)
  }

  private onTouchEnd(event: PointerEvent): void {
    if (event.id === this.touchId) this.lift()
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
