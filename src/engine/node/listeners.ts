// The few nodes that the engine must tell of something, so that it never searches the thousands that don't care.
import type { Node } from './node'

export const touchListeners = new Set<Node>()
export const mouseListeners = new Set<Node>()
const transformListeners = new Map<Node, string>()

const transformOf = (node: Node) => `${node.x} ${node.y} ${node.angle} ${node.scaleX} ${node.scaleY}`

export function noteListener(node: Node, key: string): void {
  if (key.startsWith('touch-')) touchListeners.add(node)
  else if (key.startsWith('mouse-')) mouseListeners.add(node)
  else if (key === 'transform-changed') transformListeners.set(node, transformOf(node))
}

export function forgetListener(node: Node): void {
  touchListeners.delete(node)
  mouseListeners.delete(node)
  transformListeners.delete(node)
}

/** So few listen that a change is found by comparing once a frame, which costs all other nodes nothing. */
export function announceTransformChanges(): void {
  if (transformListeners.size === 0) return
  for (const [node, last] of transformListeners) {
    const present = transformOf(node)
    if (present === last) continue
    transformListeners.set(node, present)
    node.emit('transform-changed')
  }
}
