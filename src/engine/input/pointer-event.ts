import { CANVAS_HEIGHT, CANVAS_WIDTH } from '../core/runtime'
import { canvasOf } from '../draw/camera'
import { clamp } from '../math/numbers'
import { Vec2 } from '../math/vec2'
import type { Node } from '../node/node'

export const TOUCH_EVENTS = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'] as const
export const MOUSE_EVENTS = [
  'mouse-down',
  'mouse-up',
  'mouse-move',
  'mouse-wheel',
  'mouse-enter',
  'mouse-leave',
] as const

export type TouchEventType = (typeof TOUCH_EVENTS)[number]
export type MouseButton = 'left' | 'right'

/** Grounds reach further than this beyond the picture, and what is read or pressed does not. */
const BEYOND_PICTURE = 10

export function isPointerEventType(key: string): boolean {
  return key.startsWith('touch-') || key.startsWith('mouse-')
}

/** The argument of every pointer event. One that code emits bare is given a blank one. */
export class PointerEvent {
  /** False on an event that code emitted, whose place means nothing. */
  fromDevice = false
  /** The touch; 0 for the mouse. */
  id = 0
  /** The ids of all touches that are down. */
  touches: readonly number[] = []
  /** The step since this pointer's last event. */
  deltaX = 0
  deltaY = 0
  button: MouseButton = 'left'
  /** Positive when the wheel turns up; a notch is about 100. */
  wheel = 0
  /** The nodes that received this touch's start. Null on an event that code emitted. */
  pressed: readonly Node[] | null = null
  /** Set by a handler: the event goes on to the next node beneath, where this starts as false again. */
  letThrough = false
  stopped = false

  /** The place is in screen space: 1920 × 1080, y up. */
  constructor(
    public type: string = '',
    readonly x = 0,
    readonly y = 0,
  ) {}

  /** No further node hears it. */
  stop(): void {
    this.stopped = true
  }

  /** The place in a node's own space, through the camera of its canvas. */
  localIn(node: Node, out = new Vec2()): Vec2 {
    return toLocal(node, out.copy(this))
  }

  /** Where the node is hit. A press in the letterbox is one on the picture's edge, for the grounds that reach there. */
  hitIn(node: Node, out = new Vec2()): Vec2 {
    const x = clamp(this.x, -BEYOND_PICTURE, CANVAS_WIDTH + BEYOND_PICTURE)
    const y = clamp(this.y, -BEYOND_PICTURE, CANVAS_HEIGHT + BEYOND_PICTURE)
    return toLocal(node, out.set(x, y))
  }
}

function toLocal(node: Node, place: Vec2): Vec2 {
  return node.toLocal(canvasOf(node)?.camera?.screenToWorld(place, place) ?? place, place)
}
