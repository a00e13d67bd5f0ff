// The skeleton of a screen and its grounds. Under "SafeArea" and "UnSafeArea" (0, 0) is the middle of the canvas.
import { UISelectable } from '@/app/focus/ui-selectable'
import {
  Blocker,
  CANVAS_HEIGHT,
  CANVAS_WIDTH,
  type Child,
  Component,
  type ComponentClass,
  type Node,
  type NodeOptions,
  node,
  SafeArea,
  use,
} from '@/engine'
import { CommonAnimBg } from '@/ui/widgets/idle-motions'
import { pin, withParts } from './arrange'
import { picture, plate } from './blocks'
import { type Side, slideIn, slideOut } from './motion'
import { MARGIN } from './theme'

const CANVAS = [CANVAS_WIDTH, CANVAS_HEIGHT] as const
/** Grounds reach this far beyond the canvas, for the camera shakes. */
export const BLEED = [CANVAS_WIDTH + 40, CANVAS_HEIGHT + 40] as const

/** Puts the selectables below a node that have no group yet into one. Needed only for what is built after its screen. */
export function joinFocusGroup(root: Node, group: string): void {
  for (const selectable of root.getComponentsInChildren(UISelectable)) {
    if (selectable.uiName === '') selectable.setUIName(group)
  }
}

/** A screen's root. Its name is the focus group of all its widgets. */
export function screen(name: string, controller: ComponentClass, ...children: Child[]): Node {
  const root = node(name, { size: CANVAS, with: [use(controller)] }, children)
  joinFocusGroup(root, name)
  return root
}

/** The canvas less the device's cut-outs: for all that is read or pressed. */
export function safeArea(...children: Child[]): Node {
  return node('SafeArea', { size: CANVAS, with: [use(SafeArea)] }, children)
}

/** The whole canvas, for grounds and scenery. */
export function unSafeArea(...children: Child[]): Node {
  return node('UnSafeArea', { size: CANVAS }, children)
}

/** Takes the pointer from everything below while it is active. */
export function blocker(options: NodeOptions = {}): Node {
  return node('Blocker', withParts({ size: BLEED, ...options }, use(Blocker)))
}

/** "BlackBg": darkens what lies below and takes the pointer from it. */
export function dimmer(color = '#150b26d1'): Node {
  return plate('BlackBg', color, 0, { size: BLEED, opacity: 255, with: [use(Blocker)] })
}

/** A flat ground with drifting diamonds and skulls, which takes the pointer from what lies below. */
export function wallpaper(base = '#2b1c50', mark = '#302058'): Node {
  const pattern = picture('Pattern', 'wallpaper', {
    size: [3060, 1800],
    color: mark,
    tiled: true,
    with: [use(CommonAnimBg)],
  })
  return plate('Wallpaper', base, 0, { size: BLEED, with: [use(Blocker)] }, node('Tilt', { angle: 8 }, pattern))
}

class EdgeGroup extends Component {
  static override prefabFields = ['side']

  side: Side = 'up'
}

const EDGES = {
  up: { name: 'UpNode', edges: { top: MARGIN.top } },
  down: { name: 'DownNode', edges: { bottom: MARGIN.top } },
  left: { name: 'LeftNode', edges: { left: MARGIN.side } },
  right: { name: 'RightNode', edges: { right: MARGIN.side } },
}

/** "UpNode", "DownNode", "LeftNode" or "RightNode": its (0, 0) is the middle of that side's margin line. */
export function edgeGroup(side: Side, ...children: Child[]): Node {
  const { name, edges } = EDGES[side]
  return node(name, { with: [pin(edges), use(EdgeGroup, { side })] }, children)
}

/** All edge groups below the node slide in, within `SLIDE_SECONDS`. */
export function enterEdges(root: Node, delay = 0): void {
  for (const group of root.getComponentsInChildren(EdgeGroup)) slideIn(group.node, group.side, delay)
}

export function leaveEdges(root: Node): void {
  for (const group of root.getComponentsInChildren(EdgeGroup)) slideOut(group.node, group.side)
}
