// The kit from which prefabs are built: `node('Root', { size: [80, 80], with: [use(Enemy)] }, sprite('Body', path))`.
import { assets } from '../assets/assets'
import type { SpriteFrame } from '../assets/sprite-frame'
import { Opacity } from '../draw/opacity'
import { Sprite } from '../draw/sprite'
import { Label } from '../text/label'
import { RichText } from '../text/rich-text'
import type { Component, ComponentClass } from './component'
import { type Fields, Node } from './node'

/** Something done to a node once its children stand; mostly the adding of a component. */
export type NodePart = (node: Node) => void
/**
 * Falsy entries add nothing, so a child can hang on a condition, as in `big && node('Crown')`.
 * Arrays may nest to any depth.
 */
export type Child = Node | null | false | undefined | readonly Child[]

export interface NodeOptions {
  x?: number
  y?: number
  angle?: number
  scale?: number | readonly [x: number, y: number]
  size?: readonly [width: number, height: number]
  anchor?: readonly [x: number, y: number]
  active?: boolean
  priority?: number
  /** Adds an `Opacity`, 0 to 255. */
  opacity?: number
  with?: readonly NodePart[]
}

/**
 * Adds nothing yet: the component is made when `finish` runs the part. A part used for several
 * nodes gives each its own component, all from the same `fields` object.
 */
export function use<T extends Component>(type: ComponentClass<T>, fields?: Fields<T>): NodePart {
  return (target) => target.addComponent(type, fields)
}

/**
 * Arguments are evaluated first, so the children are finished, their own parts included, before
 * this node exists.
 */
export function node(name: string, options: NodeOptions = {}, ...children: Child[]): Node {
  return finish(new Node(name), options, children)
}

/** Takes the frame's size and anchor unless the options give their own. */
export function sprite(
  name: string,
  picture: string | SpriteFrame | null,
  options: NodeOptions & { sprite?: Fields<Sprite> } = {},
  ...children: Child[]
): Node {
  const made = new Node(name)
  const frame = typeof picture === 'string' ? assets.frame(picture) : picture
  // Has to come before `finish`, where an anchor from the options replaces this one. Without a
  // frame the box keeps the anchor it was made with.
  if (frame) made.box.setAnchor(frame.anchorX, frame.anchorY)
  // `options.sprite` can override `autoSize` and `mode`, but not the frame, which is written after
  // it.
  made.addComponent(Sprite, {
    autoSize: !options.size,
    mode: frame?.slice ? 'sliced' : 'plain',
    ...options.sprite,
    frame,
  })
  return finish(made, options, children)
}

export function label(name: string, text: string, options: NodeOptions & { label?: Fields<Label> } = {}): Node {
  // The `text` argument wins over a text in `options.label`. The label goes ahead of the caller's
  // parts, so they can find it on the node.
  return node(name, { ...options, with: [use(Label, { ...options.label, text }), ...(options.with ?? [])] })
}

export function richText(name: string, text: string, options: NodeOptions & { label?: Fields<RichText> } = {}): Node {
  return node(name, { ...options, with: [use(RichText, { ...options.label, text }), ...(options.with ?? [])] })
}

function finish(target: Node, options: NodeOptions, children: readonly Child[]): Node {
  const { x = 0, y = 0, angle = 0, scale = 1, size, anchor, active = true, priority = 0, opacity } = options
  target.setPosition(x, y)
  target.angle = angle
  if (typeof scale === 'number') target.setScale(scale)
  else target.setScale(...scale)
  if (size) target.box.setSize(...size)
  if (anchor) target.box.setAnchor(...anchor)
  target.box.priority = priority
  target.active = active
  // Tested against undefined because 0 is a real opacity.
  if (opacity !== undefined) target.addComponent(Opacity, { opacity })
  adopt(target, children)
  for (const part of options.with ?? []) part(target)
  return target
}

/**
 * Flattens depth first: `[a, [null, b]]` adopts a, then b.
 */
function adopt(parent: Node, child: Child): void {
  if (child instanceof Node) child.setParent(parent)
  else if (child) for (const one of child) adopt(parent, one)
}
