/*
 * Makes a prefab for each `BattleRemain` resource key, all built alike by `mark`.
 */
import { type Node, Opacity, type PrefabTable } from '@/engine'
import { shotNode } from '@/pictures'
import { BattleRemainController } from './remains'
import { prefabsByKey, resourceKeys } from './resource-names'

/** A single node, since hundreds lie about. */
function mark(key: string): Node {
  const picture = shotNode(key, key)
  // `BattleRemainController` looks this up in `onLoad`, so the node must have it.
  picture.addComponent(Opacity)
  return picture.addComponent(BattleRemainController).node
}

export const prefabs: PrefabTable = prefabsByKey(resourceKeys('BattleRemain'), mark)
