import { canvasOf } from '../draw/camera'
import { Vec2 } from '../math/vec2'
import { mouseListeners, touchListeners } from '../node/listeners'
import type { Node } from '../node/node'
import { MOUSE_EVENTS, type PointerEvent, TOUCH_EVENTS } from './pointer-event'

/** A node that got an event, and the node below it, or itself, whose box was hit. */
export interface Receiver {
  node: Node
  hit: Node
}

/** Emitted on a node after all its handlers of a routed event have run, with that event. */
export const AFTER_POINTER = 'after-pointer'

const scratch = new Vec2()

/** Whether the point lies in the node's box and in all masks above it. */
export function isUnderPointer(node: Node, event: PointerEvent): boolean {
  if (!node.activeInHierarchy || canvasOf(node)?.letterbox || !holds(node, event)) return false
  for (let above = node.parent; above; above = above.parent) {
    if (above.mask?.running && !holds(above, event)) return false
  }
  return true
}

function holds(node: Node, event: PointerEvent): boolean {
  const { x, y } = event.hitIn(node, scratch)
  return node.worldScaleX !== 0 && node.worldScaleY !== 0 && node.box.holds(x, y)
}

/** The listening nodes under the pointer, the topmost first. */
export function nodesUnder(event: PointerEvent): Node[] {
  const isTouch = event.type.startsWith('touch-')
  const kinds: readonly string[] = isTouch ? TOUCH_EVENTS : MOUSE_EVENTS
  return [...(isTouch ? touchListeners : mouseListeners)]
    .filter((node) => node.activeInHierarchy && kinds.some((kind) => node.listenerCount(kind) > 0))
    .filter((node) => isUnderPointer(node, event))
    .map((node) => ({ node, path: drawPath(node) }))
    .sort((a, b) => comparePaths(b.path, a.path))
    .map(({ node }) => node)
}

function drawPath(node: Node): number[] {
  return node.parent ? [...drawPath(node.parent), node.parent.drawOrder.indexOf(node)] : []
}

function comparePaths(a: readonly number[], b: readonly number[]): number {
  const fork = a.findIndex((index, depth) => index !== b[depth])
  return fork < 0 || fork >= b.length ? a.length - b.length : a[fork] - b[fork]
}

/**
 * Gives the event to the topmost node under the pointer and then to its ancestors; to what lies beneath only when one
 * of them lets it through. `before` is told of each node just before it hears the event.
 */
export function route(event: PointerEvent, before?: (node: Node) => void): Receiver[] {
  const receivers: Receiver[] = []
  for (const hit of nodesUnder(event)) {
    if (!hit.activeInHierarchy || receivers.some(({ node }) => node === hit)) continue
    let goesOn = false
    for (let node: Node | null = hit; node; node = node.parent) {
      if (receivers.some((receiver) => receiver.node === node)) continue
      receivers.push({ node, hit })
      before?.(node)
      deliver(node, event)
      if (event.stopped) return receivers
      goesOn ||= event.letThrough
    }
    if (!goesOn) break
  }
  return receivers
}

export function deliver(node: Node, event: PointerEvent): void {
  event.letThrough = false
  node.emit(event.type, event)
  node.emit(AFTER_POINTER, event)
}
