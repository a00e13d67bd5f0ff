import { InstanceType, MapType } from '@/data/vocab'
import { range } from '../range'
import type { InstanceRow } from './row-types'

const HIDDEN_BOSS_DAY = 6666

function instance(InstanceId: number, type: InstanceType, ExpTempId: number, DayIds: number[]): InstanceRow {
  return { InstanceId, InstanceType: type, MapType: MapType.ROOM, ExpTempId, DayIds }
}

/** Day d of a run is position d - 1. Mini-games are entered by id; they are listed so that they are prepared too. */
export function buildInstances(): InstanceRow[] {
  const miniGames = range(6601, 6610)
  return [
    instance(1001, InstanceType.MAIN, 1, [...range(101, 115), ...miniGames]),
    instance(2001, InstanceType.EPISODE_2, 1, [...range(201, 215), ...miniGames]),
    instance(3001, InstanceType.EPISODE_3, 1, [...range(301, 315), ...miniGames]),
    instance(4001, InstanceType.EPISODE_4, 1, [...range(401, 415), ...miniGames]),
    instance(5001, InstanceType.HIDDEN, 1, [...range(501, 515), ...miniGames, HIDDEN_BOSS_DAY]),
    instance(6001, InstanceType.BOSS_RUSH, 2, [...range(601, 607), ...miniGames, HIDDEN_BOSS_DAY]),
    instance(9999, InstanceType.TRAIN, 9999, [9999]),
  ]
}
