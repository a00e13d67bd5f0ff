import type { Handler } from '../core/emitter'
import { remove } from '../core/lists'
import { Change, drawTable } from '../draw/draw-table'
import type { Drawable } from '../draw/drawable'
import type { Mask } from '../draw/mask'
import type { Opacity } from '../draw/opacity'
import { isPointerEventType, PointerEvent } from '../input/pointer-event'
import type { Color, ColorLike } from '../math/color'
import { clamp } from '../math/numbers'
import { Vec2, type XY } from '../math/vec2'
import { Box } from './box'
import { type Component, type ComponentClass, type ComponentKind, enable, load, runHook } from './component'
import { refreshActivity, settle, tearDown } from './life'
import { forgetListener, noteListener } from './listeners'
import { Placed } from './placed'
import { Pose } from './pose'

const VECTOR_FIELDS: Record<string, readonly [string, string]> = {
  position: ['x', 'y'],
  worldPosition: ['worldX', 'worldY'],
  scale: ['scaleX', 'scaleY'],
}

const scratch = new Vec2()
const byPriority = (a: Node, b: Node) => a.box.priority - b.box.priority

/**
 * A place in the scene tree: y up, angles in degrees counter-clockwise. Its events never bubble by themselves. Built in
 * are "parent-changed", "size-changed", "transform-changed" (at the end of a frame) and the pointer events.
 */
export class Node extends Placed {
  readonly box: Box = new Box(this)
  readonly children: readonly Node[] = []
  readonly components: readonly Component[] = []
  /** Kept for callers that set it; the camera follows from the canvas that a node hangs under. */
  renderLayer = 0

  // Written by the engine alone.
  valid = true
  activeInHierarchy = false
  settled = false
  pose: Pose | null = null
  drawable: Drawable | null = null
  fader: Opacity | null = null
  mask: Mask | null = null

  /** Stays set on a destroyed node, so that its world place still reads. */
  private above: Node | null = null
  private detached = false
  private sealed = false
  private switchedOn = true
  private sorted: readonly Node[] | null = null
  /** Whether a child has ever had a priority. Most crowds have none, and need not be searched for any. */
  private sortsChildren = false
  private freeValues: Record<string, unknown> | null = null

  constructor(public name = '') {
    super()
  }

  get parent(): Node | null {
    return this.detached ? null : this.above
  }

  get active(): boolean {
    return this.switchedOn
  }

  set active(on: boolean) {
    if (this.sealed || on === this.switchedOn) return
    this.switchedOn = on
    refreshActivity(this, this.above?.activeInHierarchy ?? false)
  }

  /** Free properties, not cloned. */
  get values(): Record<string, unknown> {
    this.freeValues ??= {}
    return this.freeValues
  }

  /** A copy; code that runs every frame reads `x` and `y`, or passes the node itself as a point. */
  get position(): Vec2 {
    return new Vec2(this.x, this.y)
  }

  set position(point: XY) {
    this.setPosition(point.x, point.y)
  }

  get scale(): Vec2 {
    return new Vec2(this.scaleX, this.scaleY)
  }

  set scale(scale: XY) {
    this.setScale(scale.x, scale.y)
  }

  /** A copy; code that runs every frame uses `worldX` and `worldY` or `getWorldPosition`. */
  get worldPosition(): Vec2 {
    return this.getWorldPosition(new Vec2())
  }

  set worldPosition(point: XY) {
    this.setWorldPosition(point.x, point.y)
  }

  get worldX(): number {
    return this.getWorldPosition(scratch).x
  }

  set worldX(x: number) {
    this.setWorldPosition(x, this.worldY)
  }

  get worldY(): number {
    return this.getWorldPosition(scratch).y
  }

  set worldY(y: number) {
    this.setWorldPosition(this.worldX, y)
  }

  get worldScaleX(): number {
    return this.scaleX * (this.above?.worldScaleX ?? 1)
  }

  get worldScaleY(): number {
    return this.scaleY * (this.above?.worldScaleY ?? 1)
  }

  get worldAngle(): number {
    return this.angle + (this.above?.worldAngle ?? 0)
  }

  /** Beyond the end means last. */
  get siblingIndex(): number {
    return this.parent?.children.indexOf(this) ?? 0
  }

  set siblingIndex(index: number) {
    const parent = this.parent
    if (!parent || this.sealed) return
    const siblings = parent.children as Node[]
    remove(siblings, this)
    siblings.splice(clamp(index, 0, siblings.length), 0, this)
    parent.invalidateDrawOrder(this)
  }

  /** The children by priority, from the lowest drawn to the topmost. */
  get drawOrder(): readonly Node[] {
    this.sorted ??= this.sortsChildren ? this.children.toSorted(byPriority) : this.children
    return this.sorted
  }

  /** For a child that comes, goes or changes its place or priority. */
  invalidateDrawOrder(child: Node): void {
    this.sortsChildren ||= child.box.priority !== 0
    this.sorted = null
    this.noteChange(Change.CHILDREN)
  }

  getWorldPosition(out: Vec2): Vec2 {
    out.set(this.x, this.y)
    Node.convertToWorld(this.above, out)
    return out
  }

  setWorldPosition(x: number, y: number): void {
    scratch.set(x, y)
    this.above?.convertToLocal(scratch)
    this.setPosition(scratch.x, scratch.y)
  }

  /** From this node's own space, whose origin is its anchor. */
  toWorld(point: XY, out = new Vec2()): Vec2 {
    Node.convertToWorld(this, out.copy(point))
    return out
  }

  /** Along an axis of scale 0 every point gives 0. */
  toLocal(point: XY, out = new Vec2()): Vec2 {
    this.convertToLocal(out.copy(point))
    return out
  }

  ensurePose(): Pose {
    if (this.pose) return this.pose
    // With a pose the node takes two rows of the draw table.
    drawTable.dismiss(this)
    this.pose = new Pose()
    if (this.activeInHierarchy) drawTable.admit(this)
    this.parent?.noteChange(Change.CHILDREN)
    return this.pose
  }

  /** The node becomes the last child. Hooks that follow from the move have run when this returns. */
  setParent(parent: Node | null, keepWorld = false): void {
    if (parent === this.above || this.sealed || parent?.sealed) return
    if (keepWorld) this.keepPlaceUnder(parent)
    this.leaveParent()
    this.above = parent
    if (parent) {
      ;(parent.children as Node[]).push(this)
      parent.invalidateDrawOrder(this)
      if (parent.settled) settle(this)
    }
    this.emit('parent-changed')
    refreshActivity(this, this.above?.activeInHierarchy ?? false)
  }

  addChild<T extends Node>(child: T): T {
    child.setParent(this)
    return child
  }

  /** By a path such as "A/B/C"; finds inactive nodes too, the first match in child order. */
  child(path: string): Node | null {
    const cut = path.indexOf('/')
    const name = cut < 0 ? path : path.slice(0, cut)
    for (const child of this.children) {
      if (child.name !== name) continue
      const found = cut < 0 ? child : child.child(path.slice(cut + 1))
      if (found) return found
    }
    return null
  }

  /** As `child`, for a node that the prefab must have. */
  at(path: string): Node {
    const found = this.child(path)
    if (!found) throw new Error(`"${this.name}" has no child "${path}"`)
    return found
  }

  /** This node and all below it, depth first, parents before their children. */
  walk(visit: (node: Node) => void): void {
    visit(this)
    for (let i = 0; i < this.children.length; i++) this.children[i].walk(visit)
  }

  /** The fields are set before any hook runs. */
  addComponent<T extends Component>(type: ComponentClass<T>, fields?: Fields<T>): T {
    const component = new type()
    component.node = this
    ;(this.components as Component[]).push(component)
    component.onAttach()
    Object.assign(component, fields)
    if (this.settled) runHook(component, 'onPlace')
    load(component)
    enable(component)
    return component
  }

  /** Finds subclasses too, the first added first. */
  getComponent<T extends Component>(kind: ComponentKind<T>): T | null {
    for (let i = 0; i < this.components.length; i++) {
      const component = this.components[i]
      if (component instanceof kind) return component
    }
    return null
  }

  getComponents<T extends Component>(kind: ComponentKind<T>): T[] {
    return this.components.filter((component) => component instanceof kind) as T[]
  }

  /** Of this node and all below it, inactive ones included. */
  getComponentsInChildren<T extends Component>(kind: ComponentKind<T>): T[] {
    const found: T[] = []
    this.walk((node) => found.push(...node.getComponents(kind)))
    return found
  }

  /** A component that the prefab must have, here or at a path below. */
  get<T extends Component>(kind: ComponentKind<T>, path?: string): T {
    const holder = path ? this.at(path) : this
    const component = holder.getComponent(kind)
    if (!component) throw new Error(`"${holder.name}" has no ${kind.name}`)
    return component
  }

  /** The component, added first if the node has none. */
  ensure<T extends Component>(type: ComponentClass<T>): T {
    return this.getComponent(type) ?? this.addComponent(type)
  }

  /** Complete when it returns. Afterwards reads return the last values and other calls do nothing. */
  destroy(): void {
    if (!this.valid) return
    for (const node of tearDown(this)) {
      node.sealed = true
      node.offAll()
      forgetListener(node)
    }
    this.leaveParent()
    this.detached = true
  }

  destroyChildren(): void {
    for (const child of this.children.slice()) child.destroy()
  }

  /** Code may press a widget by emitting pointer events; handlers then get a blank event to write to. */
  override emit(key: string, a?: unknown, b?: unknown, c?: unknown, d?: unknown, e?: unknown): void {
    if (this.listenerCount(key) === 0) return
    super.emit(key, a === undefined && isPointerEventType(key) ? new PointerEvent(key) : a, b, c, d, e)
  }

  vectorFields(key: string): readonly [string, string] | undefined {
    return VECTOR_FIELDS[key]
  }

  protected override subscribe(key: string, handler: Handler, owner: unknown, once: boolean): void {
    if (this.sealed) return
    super.subscribe(key, handler, owner, once)
    noteListener(this, key)
  }

  // In plain numbers: the vector operations meet points of too many classes to be fast.

  /** Takes a point from a node's space to the world's. */
  private static convertToWorld(from: Node | null, point: Vec2): void {
    let { x, y } = point
    for (let node = from; node; node = node.above) {
      x *= node.scaleX
      y *= node.scaleY
      if (node.angle !== 0) ({ x, y } = point.set(x, y).rotate(node.angle))
      x += node.x
      y += node.y
    }
    point.x = x
    point.y = y
  }

  /** Takes a point from the world's space to this node's. */
  private convertToLocal(point: Vec2): void {
    this.above?.convertToLocal(point)
    point.x -= this.x
    point.y -= this.y
    if (this.angle !== 0) point.rotate(-this.angle)
    if (this.scaleX === 1 && this.scaleY === 1) return
    point.x = this.scaleX === 0 ? 0 : point.x / this.scaleX
    point.y = this.scaleY === 0 ? 0 : point.y / this.scaleY
  }

  private leaveParent(): void {
    if (!this.above) return
    remove(this.above.children as Node[], this)
    this.above.invalidateDrawOrder(this)
  }

  private keepPlaceUnder(parent: Node | null): void {
    const place = this.worldPosition
    this.position = parent ? parent.toLocal(place) : place
    this.angle = this.worldAngle - (parent?.worldAngle ?? 0)
    this.setScale(this.worldScaleX / (parent?.worldScaleX || 1), this.worldScaleY / (parent?.worldScaleY || 1))
  }
}

/** What may be given for a component's fields: colours also as text. */
export type Fields<T> = { [Key in keyof T]?: T[Key] extends Color ? ColorLike : T[Key] }

export function isValid<T extends Node | Component>(thing: T | null | undefined): thing is T {
  return thing?.valid === true
}
