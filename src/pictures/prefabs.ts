// The prefabs that are nothing but a picture: rooms and held weapons.
import { roomOf } from '@/battle/process/map-bounds'
import { type Node, node, type PrefabTable, sprite } from '@/engine'
import { weapons } from './baked/figures.json'
import { mapCell, mapIds } from './map-cell'

/** A weapon's node circles its owner further out than the hand; the grip goes back by this much. */
const GRIP_BACK = 16

function heldWeapon(id: number): Node {
  return node(`CharaWeapon_${id}`, {}, sprite('Sprite', `figures/weapon-${id}`, { y: -GRIP_BACK }))
}

export const prefabs: PrefabTable = Object.fromEntries([
  ...weapons.map((id) => [`module/chara/prefab/CharaWeapon_${id}`, () => heldWeapon(id)]),
  ...mapIds().map((id) => [
    `module/battle_map/prefab/MapCell_${id}`,
    () => mapCell(id, roomOf(id).width, roomOf(id).height),
  ]),
])
