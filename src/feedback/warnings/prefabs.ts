/*
 * Builds the node trees of the battle warnings, wrapping the pictures in BaseNode and ImageNode
 * and giving each picture its own Opacity, so that an outline and its filling can fade apart.
 */
import { prefabsByKey } from '@/battle/world/resource-names'
import { type ComponentClass, type Node, node, Opacity, type PrefabTable, use } from '@/engine'
import { shotNode } from '@/pictures'
import { BattleWarningBossController, BattleWarningCircleController, BattleWarningLineController } from './warnings'

function part(name: string, key: string, picture?: string): Node {
  return shotNode(name, key, { part: picture }).addComponent(Opacity).node
}

const outlined = (key: string) => [part('PreWarning', key, 'outline'), part('Warning', key, 'filling')]

function markers(type: ComponentClass, keys: readonly string[], parts: (key: string) => Node[]): PrefabTable {
  return prefabsByKey(keys, (key) =>
    node(key, { with: [use(type)] }, node('BaseNode', {}, node('ImageNode', {}, parts(key)))),
  )
}

/**
 * The boss warning has one picture and no outline, while both line keys share a controller and
 * differ in their pictures.
 */
export const prefabs: PrefabTable = {
  ...markers(BattleWarningBossController, ['BattleWarningBossController'], (key) => [part('Warning', key)]),
  ...markers(BattleWarningCircleController, ['BattleWarningCircleController'], outlined),
  ...markers(BattleWarningLineController, ['BattleWarningLineController', 'BattleWarningLineBigController'], outlined),
}
