// Every function that is exported from here becomes a method of the factory.
import { notYet } from '@/core/not-yet'
import type { SubSkillParam } from '../compat/bullet'
import type { LegacyRecord } from '../compat/record'
import type { CreateEnemyParam } from '../factory/create-enemy-param'
import type { Factory } from '../factory/factory'

export function _realCreateEnemy(_factory: Factory, _param: CreateEnemyParam): void {
  notYet('_realCreateEnemy')
}

export function deleteBarrier(_factory: Factory): void {}

export function createPhoenixWave(
  _factory: Factory,
  _record: LegacyRecord,
  _param?: SubSkillParam,
  _charaId?: number,
): void {
  notYet('createPhoenixWave')
}
