import { BattleConstConfig } from '@/data/config/battle-const'
import type { BattleData } from '@/data/run/battle-data'
import type { BattleRecordData } from '@/data/run/battle-record-data'
import { BattleConfigDataManager, DataManager } from '@/managers'

/** In the order of the tabs, after "All". */
export const RESULTS = ['win', 'lose', 'endless'] as const
export type Result = (typeof RESULTS)[number]

export interface PastRun {
  record: BattleRecordData
  snapshot: BattleData
  result: Result
}

function resultOf(record: BattleRecordData, snapshot: BattleData): Result {
  if (snapshot.getCurDayCount() > BattleConstConfig.GameTotalDay) return 'endless'
  return record.isWin() ? 'win' : 'lose'
}

/** The stored runs, newest first. One that is too damaged to name its chapter is left out. */
export function pastRuns(): PastRun[] {
  return DataManager.Instance.getBattleRecordDatas()
    .toSorted((a, b) => b.getRecordTimestamp() - a.getRecordTimestamp())
    .flatMap((record) => {
      const snapshot = record.getBattleData()
      const isReadable = snapshot && BattleConfigDataManager.Instance.getInstanceData(snapshot.getInstanceId())
      return isReadable ? { record, snapshot, result: resultOf(record, snapshot) } : []
    })
}
