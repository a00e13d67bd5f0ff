import { node, type PrefabTable, use } from '@/engine'
import { shotNode } from '@/pictures'
import { BattleRemainController } from './remains'
import { resourceKeys, resourcePath } from './resource-names'

export const prefabs: PrefabTable = Object.fromEntries(
  resourceKeys('BattleRemain').map((key) => [
    resourcePath(key),
    () => node(key, { opacity: 255, with: [use(BattleRemainController)] }, shotNode('Sprite', key)),
  ]),
)
