// What happens to a subtree as it joins or leaves the running scene.
import { Change, drawTable } from '../draw/draw-table'
import { tweens } from '../tween/tween'
import { type Component, disable, enable, load, runHook } from './component'
import type { Node } from './node'

/** Components in the middle of a change. Nested changes stack theirs on top, so that none needs a list of its own. */
const pending: Component[] = []

/** Brings `activeInHierarchy` of the subtree up to date and runs the hooks that follow from it. */
export function refreshActivity(root: Node, parentIsActive: boolean): void {
  const active = parentIsActive && root.active && root.valid
  if (active === root.activeInHierarchy) return
  const from = pending.length
  mark(root, active)
  root.parent?.noteChange(Change.CHILDREN)
  const to = pending.length
  if (active) {
    for (let i = from; i < to; i++) load(pending[i])
    for (let i = from; i < to; i++) enable(pending[i])
  } else {
    for (let i = from; i < to; i++) disable(pending[i])
  }
  while (pending.length > from) pending.pop()
}

function mark(node: Node, active: boolean): void {
  node.activeInHierarchy = active
  if (active) drawTable.admit(node)
  else drawTable.dismiss(node)
  for (let i = 0; i < node.components.length; i++) pending.push(node.components[i])
  for (let i = 0; i < node.children.length; i++) if (node.children[i].active) mark(node.children[i], active)
}

/** Aligns and lays out what has never been in the running scene, hidden parts included. */
export function settle(node: Node): void {
  if (node.settled) return
  node.settled = true
  for (const component of node.components) runHook(component, 'onPlace')
  for (const child of node.children) settle(child)
  for (const component of node.components) runHook(component, 'onArrange')
}

/** Returns the nodes of the subtree, which the caller then seals. */
export function tearDown(root: Node): Node[] {
  const nodes: Node[] = []
  root.walk((node) => {
    if (node.valid) nodes.push(node)
    node.valid = false
  })
  refreshActivity(root, false)
  const components = nodes.flatMap((node) => node.components)
  for (const component of components) disable(component)
  for (const component of components) if (component.loaded) runHook(component, 'onDestroy')
  for (const component of components) {
    component.unscheduleAll()
    tweens.stopAll(component)
  }
  for (const node of nodes) {
    tweens.stopAll(node)
    tweens.stopAll(node.box)
    if (node.pose) tweens.stopAll(node.pose)
  }
  return nodes
}
