/*
 * Builds the nodes of the loot, keyed by their pool paths. Pickups get a controller on a square
 * outer node and their picture on a child named `LootImg`, the name by which `setImageSize` finds
 * it. The ingot light is a bare picture, since its pickup places and recycles it.
 */
import { type ComponentClass, type Node, node, type PrefabTable, use } from '@/engine'
import { shotOf } from '@/pictures'
import { type Look, lookNode } from '../look'
import { LegacyLoot } from './pickup'
import { LootBreakChestController, LootStrategyController } from './special'

/**
 * The side is the look's width or else the picture's reach. It also enters `touchesBody`, so a
 * larger side is collected from further away.
 */
export function pickupNode(type: ComponentClass, look: Look): Node {
  const side = look.width ?? shotOf(look.picture).reach.width
  return node('LootObj', { size: [side, side], with: [use(type)] }, lookNode('LootImg', look))
}

export const prefabs: PrefabTable = {
  'module/loot/prefab/LootObj_1': () => pickupNode(LegacyLoot, { picture: 'LootObj_1_1' }),
  'module/loot/prefab/LootObj_2': () => pickupNode(LegacyLoot, { picture: 'LootObj_2_1' }),
  'module/loot/prefab/LootObj_3': () => pickupNode(LegacyLoot, { picture: 'LootObj_3_1' }),
  'module/loot/prefab/LootObj_4': () => pickupNode(LegacyLoot, { picture: 'LootObj_4_1' }),
  'module/loot/prefab/LootObj_9': () => pickupNode(LootStrategyController, { picture: 'BulletExplodeFuObj' }),
  'module/loot/prefab/LootObj_BreakChest_1': () =>
    pickupNode(LootBreakChestController, { picture: 'LootObj_3_1', width: 120, tint: '#d8a878' }),
  'module/loot/prefab/LootObj_IngotEffect': () => lookNode('Light', { picture: 'LootObj_RareEffect' }),
}
