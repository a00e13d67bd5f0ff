/*
 * Copies a subtree in two passes that share one map from each original to its copy. The first
 * builds all nodes and adds bare components; the second fills in the components' fields. They
 * can't be merged, since a field may refer to a node or component that comes later in the tree and
 * has no copy yet.
 */
import { Color } from '../math/color'
import { Vec2 } from '../math/vec2'
import { Component, type ComponentClass } from './component'
import { Node } from './node'

type Copies = Map<Node | Component, Node | Component>

/**
 * An unparented copy that loads afresh. Of each component it takes the `prefabFields`; references inside the subtree
 * point to the copies. Listeners, timers and tweens are left behind.
 */
export function clone(original: Node): Node {
  const copies: Copies = new Map()
  const root = copyTree(original, copies)
  for (const [source, copy] of copies) {
    if (source instanceof Component) copyFields(source, copy as Component, copies)
  }
  return root
}

function copyTree(source: Node, copies: Copies): Node {
  const copy = new Node(source.name)
  copies.set(source, copy)
  copy.active = source.active
  copy.position = source
  copy.angle = source.angle
  copy.setScale(source.scaleX, source.scaleY)
  copy.renderLayer = source.renderLayer
  copy.box.setSize(source.box.width, source.box.height)
  copy.box.setAnchor(source.box.anchorX, source.box.anchorY)
  copy.box.priority = source.box.priority
  for (const component of source.components) {
    const twin = copy.addComponent(component.constructor as ComponentClass)
    twin.enabled = component.enabled
    copies.set(component, twin)
  }
  for (const child of source.children) copy.addChild(copyTree(child, copies))
  return copy
}

function copyFields(source: Component, copy: Component, copies: Copies): void {
  for (const field of prefabFieldsOf(source.constructor as typeof Component)) {
    Reflect.set(copy, field, copyValue(Reflect.get(source, field), copies))
  }
  // Setting a picture or a text may have fitted the box anew.
  copy.node.box.setSize(source.node.box.width, source.node.box.height)
  copy.node.box.setAnchor(source.node.box.anchorX, source.node.box.anchorY)
}

/**
 * Base class fields come first. A class without a list of its own would read its base's through
 * the prototype chain, so without the `hasOwn` test those names would appear twice.
 */
function prefabFieldsOf(type: typeof Component): string[] {
  if (type === Component) return []
  const own = Object.hasOwn(type, 'prefabFields') ? type.prefabFields : []
  return [...prefabFieldsOf(Object.getPrototypeOf(type)), ...own]
}

/**
 * A node or component outside the subtree isn't in the map and stays the same object. Colours and
 * vectors are cloned because they change in place; arrays are rebuilt entry by entry. Any other
 * object is shared by original and copy.
 */
function copyValue(value: unknown, copies: Copies): unknown {
  if (value instanceof Node || value instanceof Component) return copies.get(value) ?? value
  if (value instanceof Color || value instanceof Vec2) return value.clone()
  if (Array.isArray(value)) return value.map((entry) => copyValue(entry, copies))
  return value
}
