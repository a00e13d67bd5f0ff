/*
 * Builds the node prefabs of pickups, their shared shadow and their glows, all derived from the
 * table of looks. A new entry there gets its pickup prefab, and its glow if it names one, without
 * a change here.
 */
import { prefabsByKey } from '@/battle/world/resource-names'
import { type Node, node, type PrefabTable, use } from '@/engine'
import { shotNode, shotOf } from '@/pictures'
import { LootLightController, LootShadowController } from './loot-companions'
import { LootController } from './loot-controller'
import { LOOT_LOOKS, SHADOW_KEY } from './loot-looks'

function pickup(key: string): Node {
  const { width, height } = shotOf(key).reach
  const made = shotNode(key, key, { animated: true, free: true })
  made.box.setSize(width, height)
  return made.addComponent(LootController, { look: LOOT_LOOKS[key] }).node
}

const shadow = () => shotNode(SHADOW_KEY, SHADOW_KEY).addComponent(LootShadowController).node

function glow(path: string): Node {
  // The picture's key is the last part of the path: "module/loot/prefab/LootObj_RareEffect" gives
  // "LootObj_RareEffect".
  const key = path.slice(path.lastIndexOf('/') + 1)
  return node(key, { with: [use(LootLightController)] }, shotNode('Sprite', key, { animated: true }))
}

export const prefabs: PrefabTable = {
  ...prefabsByKey(Object.keys(LOOT_LOOKS), pickup),
  ...prefabsByKey([SHADOW_KEY], shadow),
  ...prefabsByKey(
    Object.values(LOOT_LOOKS).flatMap(({ light }) => light ?? []),
    glow,
  ),
}
