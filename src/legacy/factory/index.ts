/*
 * Assembles the factory from its state, its operations and the legacy tables, and provides the
 * class to the singleton as soon as this module is loaded.
 */
import type { PrefabTable } from '@/engine'
import { addLegacyPrefabs } from '../compat/pool-keys'
import type { LegacyRow } from '../compat/record'
import { BattleObjectManager999, type Factory } from './factory'
import * as operations from './operations'
import { FactoryState } from './state'

const tables = import.meta.glob<{ prefabs?: PrefabTable; rows?: readonly LegacyRow[] }>(
  ['../**/prefabs.ts', '../**/skill-rows.ts', '!../screens/**'],
  { eager: true },
)

class AssembledFactory extends FactoryState {
  constructor() {
    super()
    // Binds the factory as first argument: `factory.deleteLoot(7)` runs `deleteLoot(factory, 7)`.
    for (const [name, operation] of Object.entries<Function>(operations))
      Reflect.set(this, name, operation.bind(null, this))
    // A module may export prefabs, rows or both; the defaults cover what it leaves out.
    for (const { prefabs = {}, rows = [] } of Object.values(tables)) {
      addLegacyPrefabs(prefabs)
      this.config.add(...rows)
    }
  }
}

BattleObjectManager999.provide(AssembledFactory as new () => Factory)

export { EnemyBulletCircleWarningController } from './circle-warning'
export { CreateEnemyParam } from './create-enemy-param'
export { BattleObjectManager999 }
