// The prefabs that are nothing but a picture: rooms and held weapons.
import { roomOf } from '@/data/config/rooms'
import { type Node, node, type PrefabTable, sprite } from '@/engine'
import { weapons } from './baked/figures.json'
import { GRIP_BACK } from './figures'
import { mapCell, mapIds } from './map-cell'

/**
 * The picture is a child shifted by minus GRIP_BACK, so the node's own origin stays where it is.
 */
function heldWeapon(id: number): Node {
  return node(`CharaWeapon_${id}`, {}, sprite('Sprite', `figures/weapon-${id}`, { y: -GRIP_BACK }))
}

/**
 * Ids are read once, as this module loads; a node is built, and a room's size looked up, only when
 * its function is called.
 */
export const prefabs: PrefabTable = Object.fromEntries([
  ...weapons.map((id) => [`module/chara/prefab/CharaWeapon_${id}`, () => heldWeapon(id)]),
  ...mapIds().map((id) => [
    `module/battle_map/prefab/MapCell_${id}`,
    () => mapCell(id, roomOf(id).width, roomOf(id).height),
  ]),
])
