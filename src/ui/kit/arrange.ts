// Placing things: against a parent's edges, around a content, in rows and columns.
import {
  Align,
  type Child,
  Component,
  clone,
  type Fields,
  Layout,
  type Node,
  type NodeOptions,
  type NodePart,
  node,
  use,
} from '@/engine'

export type Size = readonly [width: number, height: number]
/** The options of a block that must be told its size. */
export type Sized = NodeOptions & { size: Size }
type Edges = Partial<Record<'left' | 'right' | 'top' | 'bottom', number>>

/** Keeps its distances whenever the parent's box changes. */
class Follow extends Align {
  override onPlace(): void {
    super.onPlace()
    this.node.parent?.on('size-changed', this.align, this)
  }
}

/** Gives the parent this node's size and a padding, so that a block grows with what it holds. */
class Hug extends Component {
  static override prefabFields = ['padX', 'padY', 'minWidth']

  /** On each side; null leaves the axis alone. */
  padX: number | null = null
  padY: number | null = null
  minWidth = 0

  override onAttach(): void {
    this.node.on('size-changed', this.fit, this)
    this.node.on('parent-changed', this.fit, this)
  }

  private fit(): void {
    const { box, parent } = this.node
    if (parent && this.padX !== null) parent.box.width = Math.max(this.minWidth, box.width + 2 * this.padX)
    if (parent && this.padY !== null) parent.box.height = box.height + 2 * this.padY
  }
}

/** Distances to the parent's edges, kept when it changes its size; two opposite edges stretch the node. */
export const pin = (edges: Edges): NodePart => use(Follow, edges)

/** Covers the parent, `by` further in on every side unless an edge has a distance of its own. */
export const inset = (by = 0, edges: Edges = {}): NodePart =>
  pin({ left: by, right: by, top: by, bottom: by, ...edges })

export const hug = (padding: Fields<Hug>): NodePart => use(Hug, padding)

/** The options with further parts, which come before their own. */
export function withParts<T extends NodeOptions>(options: T, ...parts: NodePart[]): T {
  return { ...options, with: [...parts, ...(options.with ?? [])] }
}

type Lined = NodeOptions & { gap?: number }

function lined(name: string, options: NodeOptions, layout: Fields<Layout>, children: Child[]): Node {
  const made = node(name, withParts(options, use(Layout, layout)), children)
  made.get(Layout).updateLayout()
  return made
}

/** Left to right, as wide as its active children; they keep their y. Its anchor says which way it grows. */
export function row(name: string, { gap = 16, ...options }: Lined, ...children: Child[]): Node {
  return lined(name, options, { type: 'horizontal', spacingX: gap }, children)
}

/** Top to bottom, as high as its active children; they keep their x. */
export function column(name: string, { gap = 16, ...options }: Lined, ...children: Child[]): Node {
  return lined(name, options, { type: 'vertical', spacingY: gap }, children)
}

export function grid(
  name: string,
  { gap = 16, columns, ...options }: Lined & { columns: number },
  ...children: Child[]
): Node {
  return lined(name, options, { type: 'grid', columns, spacingX: gap, spacingY: gap }, children)
}

/** Shows `count` children of a node, cloning its first child for those that are missing, and returns them. */
export function showCopies(parent: Node, count: number): Node[] {
  while (parent.children.length < count) parent.addChild(clone(parent.children[0]))
  for (const [index, child] of parent.children.entries()) child.active = index < count
  return parent.children.slice(0, count)
}
