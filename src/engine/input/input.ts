import { Emitter } from '../core/emitter'
import { type PadReport, restingPad } from '../core/platform'
import { Vec2, type XY } from '../math/vec2'
import type { Node } from '../node/node'
import type { KeyCode } from './key-code'
import { type MouseButton, PointerEvent, type TouchEventType } from './pointer-event'
import { deliver, isUnderPointer, type Receiver, route } from './pointer-route'

/**
 * "key-down", "key-held" (auto-repeat) and "key-up" carry a `KeyCode`; "pad" (each frame for each pad), "pad-connected"
 * and "pad-disconnected" a `PadReport`. "focus-lost" tells that the window has lost the focus. "any" hears every input before all others, with its name and argument.
 * "touch-gone" carries the id of each touch that leaves `touches`.
 */
type InputEventName =
  | 'key-down'
  | 'key-held'
  | 'key-up'
  | 'pad'
  | 'pad-connected'
  | 'pad-disconnected'
  | 'focus-lost'
  | 'touch-gone'
  | 'any'

/** For a button that has only just begun to count. */
const PRESSED = 0.5
const FACE_BUTTONS = ['a', 'b', 'x', 'y'] as const

interface Touch {
  /** Its start or its last move. */
  last: PointerEvent
  /**
   * With the world scale that the hit node had at the start: buttons shrink while they are pressed. Null for a finger
   * that was down when the window lost the focus: it presses nothing any more, and no event tells of it.
   */
  receivers: (Receiver & { scaleX: number; scaleY: number })[] | null
  isFinger: boolean
}

/** Keys and pads as global events, pointers as node events. The platform feeds it at once, between frames. */
class Input extends Emitter<InputEventName> {
  /** For the phone packages: there are no mouse events, and a mouse acts as a finger. Otherwise the first finger acts as the mouse. */
  touchOnly = false
  /** Whether the last pointer event came from a finger, also where that acts as the mouse. */
  isFinger = false
  /** Where the mouse was last seen, in screen space. */
  readonly mouse = new Vec2()
  /** What is printed on the keys, where the platform knows it. A code names a place on the keyboard, not a letter. */
  readonly keyLabels = new Map<KeyCode, string>()
  /** In the order in which they were pressed. */
  private readonly heldKeys = new Set<KeyCode>()
  /** The fingers that are down and the mouse's left button, by id. */
  readonly touches = new Map<number, Touch>()
  private readonly mouseHolders = new Map<MouseButton, Receiver[]>()
  private readonly hovered = new Set<Node>()
  private readonly pads = new Set<number>()

  feedKey(code: KeyCode, down: boolean): void {
    const wasHeld = this.heldKeys.has(code)
    if (down) this.heldKeys.add(code)
    else this.heldKeys.delete(code)
    if (down) this.announce(wasHeld ? 'key-held' : 'key-down', code)
    else if (wasHeld) this.announce('key-up', code)
  }

  isKeyHeld(code: KeyCode): boolean {
    return this.heldKeys.has(code)
  }

  feedMouseMove(place: XY): void {
    this.isFinger = false
    if (!this.touchOnly) this.hover(place)
    this.moveTouch(0, place)
  }

  feedMouseButton(place: XY, button: MouseButton, down: boolean): void {
    this.isFinger = false
    if (!this.touchOnly) this.pressMouse(place, button, down)
    if (button !== 'left') return
    if (down) this.startTouch(0, place)
    else this.endTouch(0, place, false)
  }

  feedWheel(place: XY, wheel: number): void {
    if (!this.touchOnly) route(this.pointerEvent('mouse-wheel', place, { wheel }))
  }

  /** Ids count the fingers that are down, from 0. */
  feedTouch(type: TouchEventType, id: number, place: XY): void {
    this.isFinger = true
    if (!this.touchOnly && id === 0) {
      this.hover(place)
      if (type !== 'touch-move') this.pressMouse(place, 'left', type === 'touch-start')
    }
    if (type === 'touch-start') this.startTouch(id, place)
    else if (type === 'touch-move') this.moveTouch(id, place)
    else this.endTouch(id, place, type === 'touch-cancel')
  }

  /**
   * A pad that is gone reports once more, at rest, so that nothing stays held. A device without a known layout may be
   * pedals, and is ignored until one of its face buttons is pressed.
   */
  feedPads(devices: readonly PadReport[]): void {
    if (devices.length === 0 && this.pads.size === 0) return
    const reports = devices.filter(
      ({ id, isStandard, buttons }) =>
        isStandard || this.pads.has(id) || FACE_BUTTONS.some((name) => buttons[name] > PRESSED),
    )
    for (const id of this.pads) {
      if (reports.some((report) => report.id === id)) continue
      this.pads.delete(id)
      this.announce('pad', restingPad(id))
      this.announce('pad-disconnected', { ...restingPad(id), connected: false })
    }
    for (const report of reports) {
      if (!this.pads.has(report.id)) this.announce('pad-connected', report)
      this.pads.add(report.id)
      this.announce('pad', report)
    }
  }

  /** The window will hear of no release. */
  loseFocus(): void {
    this.releaseAll()
    this.announce('focus-lost', null)
  }

  releaseAll(): void {
    for (const code of this.heldKeys) this.feedKey(code, false)
    for (const button of this.mouseHolders.keys()) this.pressMouse(this.mouse, button, false)
    for (const [id, touch] of this.touches) {
      // A finger is still seen, and may go on steering.
      if (touch.isFinger) this.releaseTouch(touch, touch.last, true)
      else this.endTouch(id, touch.last, true)
    }
  }

  reset(): void {
    this.offAll()
    this.touchOnly = this.isFinger = false
    for (const held of [this.heldKeys, this.touches, this.mouseHolders, this.hovered, this.pads]) held.clear()
  }

  private announce(name: InputEventName, argument: unknown): void {
    this.emit('any', name, argument)
    this.emit(name, argument)
  }

  private newPointerEvent(type: string, place: XY, fields: Partial<PointerEvent>): PointerEvent {
    const event = Object.assign(new PointerEvent(type, place.x, place.y), { touches: [...this.touches.keys()] }, fields)
    event.fromDevice = true
    return event
  }

  private pointerEvent(type: string, place: XY, fields: Partial<PointerEvent> = {}): PointerEvent {
    const event = this.newPointerEvent(type, place, fields)
    this.emit('any', type, event)
    return event
  }

  private hover(place: XY): void {
    const event = this.pointerEvent('mouse-move', place, {
      deltaX: place.x - this.mouse.x,
      deltaY: place.y - this.mouse.y,
    })
    this.mouse.copy(place)
    const tell = (node: Node, type: string) => node.emit(type, new PointerEvent(type, place.x, place.y))
    const leaveAllBut = (stays: (node: Node) => boolean) => {
      for (const node of this.hovered) if (!stays(node) && this.hovered.delete(node)) tell(node, 'mouse-leave')
    }
    // Leaving comes first where it is known, so that what the next node shows on entering is not taken back.
    leaveAllBut((node) => isUnderPointer(node, event))
    const receivers = route(event, (node) => {
      if (this.hovered.has(node) || !isUnderPointer(node, event)) return
      this.hovered.add(node)
      tell(node, 'mouse-enter')
    })
    leaveAllBut((node) => receivers.some((receiver) => receiver.node === node))
  }

  private pressMouse(place: XY, button: MouseButton, down: boolean): void {
    this.mouse.copy(place)
    if (down) {
      this.mouseHolders.set(button, route(this.pointerEvent('mouse-down', place, { button })))
      return
    }
    const holders = this.mouseHolders.get(button)
    if (!holders) return
    this.mouseHolders.delete(button)
    const event = this.pointerEvent('mouse-up', place, { button })
    for (const { node } of holders) deliver(node, event)
  }

  private startTouch(id: number, place: XY): void {
    this.endTouch(id, place, true)
    const pressed: Node[] = []
    const touches = [...this.touches.keys(), id]
    const last = this.newPointerEvent('touch-start', place, { id, touches, pressed })
    const touch: Touch = { last, receivers: [], isFinger: this.isFinger }
    this.touches.set(id, touch)
    this.emit('any', last.type, last)
    const scales = new Map<Node, { scaleX: number; scaleY: number }>()
    const receivers = route(last, (node) => {
      pressed.push(node)
      scales.set(node, { scaleX: node.worldScaleX, scaleY: node.worldScaleY })
    })
    // A handler may have cost the window its focus.
    touch.receivers &&= receivers.map((receiver) => ({
      scaleX: 1,
      scaleY: 1,
      ...scales.get(receiver.hit),
      ...receiver,
    }))
  }

  private moveTouch(id: number, place: XY): void {
    const touch = this.touches.get(id)
    if (!touch) return
    const { last, receivers } = touch
    const fields = { id, pressed: last.pressed, deltaX: place.x - last.x, deltaY: place.y - last.y }
    touch.last = this.newPointerEvent('touch-move', place, fields)
    if (!receivers) return
    this.emit('any', 'touch-move', touch.last)
    for (const { node } of receivers) deliver(node, touch.last)
  }

  private endTouch(id: number, place: XY, lost: boolean): void {
    const touch = this.touches.get(id)
    if (!touch) return
    this.touches.delete(id)
    this.emit('touch-gone', id)
    this.releaseTouch(touch, place, lost)
  }

  private releaseTouch(touch: Touch, place: XY, lost: boolean): void {
    const { last, receivers } = touch
    if (!receivers) return
    touch.receivers = null
    const { id, pressed } = last
    const event = this.pointerEvent(lost ? 'touch-cancel' : 'touch-end', place, { id, pressed })
    const inside = receivers.map(({ hit, scaleX, scaleY }) => {
      const { x, y } = event.hitIn(hit)
      return (
        !lost && hit.activeInHierarchy && hit.box.holds((x * hit.worldScaleX) / scaleX, (y * hit.worldScaleY) / scaleY)
      )
    })
    receivers.forEach(({ node }, index) => {
      event.type = inside[index] ? 'touch-end' : 'touch-cancel'
      deliver(node, event)
    })
  }
}

export const input = new Input()
