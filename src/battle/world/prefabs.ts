import { node, type PrefabTable, use } from '@/engine'
import { shotNode } from '@/pictures'
import { BattleRemainController } from './remains'
import { prefabsByKey, resourceKeys } from './resource-names'

export const prefabs: PrefabTable = prefabsByKey(resourceKeys('BattleRemain'), (key) =>
  node(key, { opacity: 255, with: [use(BattleRemainController)] }, shotNode('Sprite', key)),
)
