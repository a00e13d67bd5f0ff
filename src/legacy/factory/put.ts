// The one way in which the factory puts a node on the field. `finish` runs inside the call when the prefab has a pool,
// after a load otherwise, and never when the load fails or the battle has been released meanwhile.
import { CollisionObj } from '@/battle/world/collision-obj'
import type { Listable, LiveList } from '@/battle/world/live-list'
import { type Component, type ComponentKind, Node, Vec2, type XY } from '@/engine'
import { BattleResourceManager, GameManager, GameObjectPoolManager } from '@/managers'
import { poolKeyOf } from '../compat/pool-keys'
import type { Factory } from './factory'
import type { Layer } from './layers'

export interface Placement {
  path: string
  layer: Layer | Node
  /** A world position is copied at the request; a node's is read when the object is made. */
  at?: XY | Node | null
}

/** `key` is the key of the node's pool: it is what `initParam` takes as the resource name. */
export function putNode(
  factory: Factory,
  { path, layer, at }: Placement,
  finish: (node: Node, key: string) => void,
): void {
  const parent = layer instanceof Node ? layer : factory.layers[layer]
  if (!parent) return
  const key = poolKeyOf(path)
  const serial = factory.battleSerial
  const place = !at || at instanceof Node ? at : Vec2.from(at)
  const take = (): boolean => {
    const node = serial === factory.battleSerial && GameObjectPoolManager.Instance.getObj(key, parent)
    if (!node) return false
    if (place) node.worldPosition = place instanceof Node ? place.worldPosition : place
    finish(node, key)
    return true
  }
  if (!take()) BattleResourceManager.Instance.loadAndPoolPrefab(key, take)
}

/** Like `putNode`, for the controller on the node's root. It will report its end to the factory. */
export function put<T extends Component>(
  factory: Factory,
  placement: Placement & { type: ComponentKind<T> },
  finish: (controller: T, key: string) => void,
): void {
  putNode(factory, placement, (node, key) => {
    const controller = node.getComponent(placement.type)
    if (!controller) throw new Error(`${key} has no ${placement.type.name} on its root`)
    if (controller instanceof CollisionObj) controller.keeper = factory
    finish(controller, key)
  })
}

/** The last step for what hits or is hit. One that has ended during its set-up gets no body. */
export function track<T extends CollisionObj & Listable>(list: LiveList<T>, object: T): void {
  list.push(object)
  if (!object.needDeleted()) object.createCollsionBody()
}

/** On a battle timer: never inside the call, held by a pause and dropped with the battle. */
export function after(factory: Factory, seconds: number, work: () => void): void {
  const serial = factory.battleSerial
  GameManager.Instance.registerBattleTimer(() => serial === factory.battleSerial && work(), seconds)
}

/** `count` battle timers, `interval` seconds apart, the first without a delay. */
export function inWaves(factory: Factory, count: number, interval: number, wave: (index: number) => void): void {
  for (let index = 0; index < count; index++) after(factory, index * interval, () => wave(index))
}
