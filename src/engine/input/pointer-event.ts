import { canvasOf } from '../draw/camera'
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
    return node.toLocal(canvasOf(node)?.camera?.screenToWorld(this, out) ?? this, out)
  }
}
