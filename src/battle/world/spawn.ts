// The one way in which a pooled prefab comes onto the field. `ready` runs inside the call when the prefab's pool
// exists, after a load otherwise, and never when the prefab is broken or the battle has been left meanwhile.
// Pooled nodes come back as they were left: `ready` has to set everything that it relies on.
import { Logger } from '@/core/logger'
import { type Component, isValid, type Node, type XY } from '@/engine'
import { BattleObjectManager, BattleResourceManager, GameObjectPoolManager } from '@/managers'
import type { BattleLayer } from './layers'
import { resourcePath } from './resource-names'

/** With `reparent` false a reused node stays under the parent that it had. */
export function spawnNode(path: string, parent: Node, ready: (node: Node) => void, reparent = true): void {
  const node = GameObjectPoolManager.Instance.getObj(path, parent, reparent)
  if (node) return ready(node)
  BattleResourceManager.Instance.loadAndPoolPrefab(path, () => {
    const loaded = isValid(parent) && GameObjectPoolManager.Instance.getObj(path, parent, reparent)
    if (loaded) ready(loaded)
  })
}

/** `key` is a resource key, or the path of a prefab that has none. `ready` also gets the path, which is the pool's key. */
export function spawn<T extends Component>(
  key: string,
  layer: BattleLayer,
  type: abstract new () => T,
  ready: (controller: T, path: string) => void,
): void {
  const parent = BattleObjectManager.Instance.layers?.[layer]
  if (!parent) return
  const path = resourcePath(key)
  spawnNode(path, parent, (node) => {
    const controller = node.getComponent(type)
    if (controller) return ready(controller, path)
    Logger.caught(new Error(`${path} has no ${type.name} on its root`))
    node.destroy()
  })
}

/** Like `spawn`, and puts the node at a world position before `ready` runs. The position is read at once. */
export function spawnAt<T extends Component>(
  key: string,
  layer: BattleLayer,
  type: abstract new () => T,
  { x, y }: XY,
  ready: (controller: T, path: string) => void,
): void {
  spawn(key, layer, type, (controller, path) => {
    controller.node.setWorldPosition(x, y)
    ready(controller, path)
  })
}
