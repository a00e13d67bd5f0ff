/*
 * Maps the path of each role's figure to a function that builds a new one on each call.
 */
import { range } from '@/data/range'
import type { PrefabTable } from '@/engine'
import { charaFigure } from './figures'

export const prefabs: PrefabTable = Object.fromEntries(
  range(101, 127).map((roleId) => [`module/chara/prefab/CharaUIObj_${roleId}`, () => charaFigure(roleId)]),
)
