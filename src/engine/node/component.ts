import { reportError } from '../core/runtime'
import { Roster } from '../frame/roster'
import { scheduler, type Task } from '../frame/scheduler'
import type { Node } from './node'

export type ComponentClass<T extends Component = Component> = new () => T
/** A class to look for, which may be an abstract base. */
export type ComponentKind<T extends Component = Component> = abstract new () => T

const waitingToStart = new Set<Component>()
const updating = new Roster<Component>((component, dt) => {
  if (component.started) component.update(dt)
})

/** Behaviour on a node. The constructor only sets defaults; `node` is there from `onAttach` on. */
export class Component {
  /** The fields that `clone` copies, added to those of the base classes. All others load afresh. */
  static prefabFields: readonly string[] = []

  node!: Node
  /** Between `onEnable` and `onDisable`. */
  running = false
  loaded = false
  started = false
  tasks: Set<Task> | null = null
  private switchedOn = true

  get enabled(): boolean {
    return this.switchedOn
  }

  set enabled(on: boolean) {
    this.switchedOn = on
    if (on) {
      load(this)
      enable(this)
    } else disable(this)
  }

  get valid(): boolean {
    return this.node.valid
  }

  /** Inside `addComponent`, whether the node is active or not. */
  onAttach(): void {}
  /** Once, when the node first joins the running scene, before any `onLoad`; parents first. For alignment. */
  onPlace(): void {}
  /** Right after `onPlace`; children first. For layouts. */
  onArrange(): void {}
  /** Once, the first time the node is active in the hierarchy, even while `enabled` is false. */
  onLoad(): void {}
  onEnable(): void {}
  /** Once, before the first `update`. */
  start(): void {}
  update(_dt: number): void {}
  onDisable(): void {}
  /** Only if `onLoad` has run. */
  onDestroy(): void {}

  getComponent<T extends Component>(kind: ComponentKind<T>): T | null {
    return this.node.getComponent(kind)
  }

  /** Never in the frame of the call; 0 is the next frame. A paused battle holds it. */
  scheduleOnce(callback: () => void, seconds = 0): void {
    if (this.valid) scheduler.add(this, callback, seconds, null)
  }

  /** @public */
  schedule(callback: () => void, interval: number): void {
    if (this.valid) scheduler.add(this, callback, interval, interval)
  }

  unschedule(callback: () => void): void {
    scheduler.cancel(this, callback)
  }

  unscheduleAll(): void {
    scheduler.cancel(this)
  }
}

type Hook = 'onPlace' | 'onArrange' | 'onLoad' | 'onEnable' | 'start' | 'onDisable' | 'onDestroy'

export function runHook(component: Component, hook: Hook): void {
  try {
    component[hook]()
  } catch (error) {
    reportError(error)
  }
}

// Any hook may change anything, so each of these steps tests afresh whether it is still due.

export function load(component: Component): void {
  if (component.loaded || !component.node.activeInHierarchy) return
  component.loaded = true
  runHook(component, 'onLoad')
}

export function enable(component: Component): void {
  if (component.running || !component.loaded || !component.enabled || !component.node.activeInHierarchy) return
  component.running = true
  if (component.start === Component.prototype.start && component.update === Component.prototype.update) {
    component.started = true
  }
  if (!component.started) waitingToStart.add(component)
  if (component.update !== Component.prototype.update) updating.join(component)
  runHook(component, 'onEnable')
}

export function disable(component: Component): void {
  if (!component.running || (component.enabled && component.node.activeInHierarchy)) return
  component.running = false
  if (!component.started) waitingToStart.delete(component)
  updating.leave(component)
  runHook(component, 'onDisable')
}

export function startAndUpdateComponents(dt: number): void {
  for (const component of waitingToStart) {
    waitingToStart.delete(component)
    component.started = true
    runHook(component, 'start')
  }
  updating.pass(dt)
}
