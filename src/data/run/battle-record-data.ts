/*
 * Keeps a finished run together with its custom options, its time and its result, and turns all of
 * that into a text and back. A record is filled in one of two ways: from a snapshot and the
 * current profile when a run ends, or from a stored text. In the second case the text itself is
 * kept and returned unchanged on writing, so the parsed values serve the getters only.
 */
import { formatDate } from '@/core/format-date'
import { Logger } from '@/core/logger'
import { Const, CustomBlessType, CustomDifficultyType } from '@/data/vocab'
import { engine } from '@/engine'
import { BattleConfigDataManager, DataManager } from '@/managers'
import { BattleData } from './battle-data'
import { isPairs } from './snapshot-format'

/** The options from 1 to below `end` that are chosen at least once. */
function chosenCounts(end: number, countOf: (type: number) => number): Map<number, number> {
  // Type 0 is not asked for. With `end` at 4 the types are 1, 2 and 3; counts of 0, 2 and 1 leave
  // 2 => 2 and 3 => 1.
  const counts = Array.from({ length: end - 1 }, (_, i) => [i + 1, countOf(i + 1)] as const)
  return new Map(counts.filter(([, count]) => count > 0))
}

function toMap(stored: unknown): Map<number, number> {
  // One malformed pair empties the whole map. If a key occurs twice, the later entry wins.
  return new Map(isPairs(stored) ? stored : [])
}

/** One finished run in the history. */
export class BattleRecordData {
  private battleData: BattleData | null = null
  private difficultyCounts = new Map<CustomDifficultyType, number>()
  /**
   * Indexed by player.
   */
  private blessCounts: Map<CustomBlessType, number>[] = []
  private timestamp = 0
  private localTimeStr = ''
  private won = false
  /** A record that was read is written back as it came, so that even a damaged one is never lost. */
  private storedText: string | null = null

  initWithData(snapshot: BattleData, isWin: boolean): void {
    const profile = DataManager.Instance
    // Kept by reference, so later changes to the snapshot show up in the record.
    this.battleData = snapshot
    // The options are read from the profile at this moment, so they must still be those of the
    // run.
    this.difficultyCounts = chosenCounts(CustomDifficultyType.MAX, (type) => profile.getCustomDifficultyCount(type))
    this.blessCounts = Array.from({ length: snapshot.getPlayerNum() }, (_, player) =>
      chosenCounts(CustomBlessType.MAX, (type) => profile.getCustomBlessCount(player, type)),
    )
    this.timestamp = engine.platform.clock.now()
    this.localTimeStr = formatDate(this.timestamp, 'yyyy/MM/dd hh:mm:ss')
    this.won = isWin
    // Otherwise `getJsonStr` would return a text read earlier instead of the new data.
    this.storedText = null
  }

  /** The snapshot is not verified, so records of older versions stay readable. A damaged record has none. */
  initWithJsonStr(text: string): void {
    // Set before parsing, so that a text that fails below is still written back.
    this.storedText = text
    try {
      const stored = JSON.parse(text) as Record<string, unknown>
      if (typeof stored.BattleDataStr !== 'string') throw new Error('The record holds no battle')
      this.battleData = new BattleData()
      // Handles its own parse errors, so a broken battle text leaves a snapshot with initial
      // values here, not null.
      this.battleData.initWithJsonStr(stored.BattleDataStr)
      this.difficultyCounts = toMap(stored.CustomDifficultyMap)
      this.blessCounts = Array.isArray(stored.CustomBlessMap)
        ? stored.CustomBlessMap.slice(0, Const.MAX_PLAYER).map(toMap)
        : []
      // A missing or unreadable time turns into NaN, and then into 0.
      this.timestamp = Number(stored.RecordTimestamp) || 0
      this.localTimeStr = typeof stored.RecordLocalTimeStr === 'string' ? stored.RecordLocalTimeStr : ''
      // Anything but a real true, even 1 or "true", reads as a lost run.
      this.won = stored.IsWin === true
    } catch (error) {
      Logger.error('战斗记录初始化Json字符串异常: ', error)
    }
  }

  getJsonStr(): string {
    // Maps are spread into pairs because `JSON.stringify` would write a Map as {}.
    return (
      this.storedText ??
      JSON.stringify({
        BattleDataStr: this.battleData?.getJsonStr(),
        CustomDifficultyMap: [...this.difficultyCounts],
        CustomBlessMap: this.blessCounts.map((counts) => [...counts]),
        RecordTimestamp: this.timestamp,
        RecordLocalTimeStr: this.localTimeStr,
        IsWin: this.won,
      })
    )
  }

  getBattleData(): BattleData | null {
    return this.battleData
  }
  getCustomDifficultyMap(): ReadonlyMap<CustomDifficultyType, number> {
    return this.difficultyCounts
  }
  getCustomBlessMap(charaIndex: number): ReadonlyMap<CustomBlessType, number> {
    return this.blessCounts[charaIndex] ?? new Map()
  }
  getRecordTimestamp(): number {
    return this.timestamp
  }
  getRecordLocalTimeStr(): string {
    return this.localTimeStr
  }
  isWin(): boolean {
    return this.won
  }

  /**
   * Two picks at 3 points and one at 5 make 11. A type that has no data adds 0.
   */
  getTotalCustomDifficultyValue(): number {
    let total = 0
    for (const [type, count] of this.difficultyCounts) {
      total += count * (BattleConfigDataManager.Instance.getCustomDifficultyData(type)?.getCostPoint() ?? 0)
    }
    return total
  }
}
