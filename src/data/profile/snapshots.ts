import { Logger } from '@/core/logger'
import { BattleData } from '@/data/run/battle-data'
import { BattleRecordData } from '@/data/run/battle-record-data'
import type { OpenDay } from '@/data/run/open-day'
import type { OpenStop } from '@/data/run/open-stop'
import { Const, DataStoreKey as Key } from '@/data/vocab'
import type { ProfileStore } from './profile-store'
import { sealOf } from './save-format'

function snapshotOfCurrentBattle(): BattleData {
  const snapshot = new BattleData()
  snapshot.initWithCurBattle()
  return snapshot
}

function snapshotOf(text: string): BattleData {
  const snapshot = new BattleData()
  snapshot.initWithJsonStr(text)
  return snapshot
}

/** It names its run, as an older version may go on with that and leave the rest as it was. */
function withRun(part: OpenDay | OpenStop, run: string): string {
  return JSON.stringify({ ...part, runSeal: sealOf(run) })
}

/** The stored run, to continue or to retry, and the history of finished ones. */
export class Snapshots {
  constructor(private readonly store: ProfileStore) {}

  /**
   * The backup outlives the end of the run, so that the result screen can retry from it. A snapshot that could not be
   * read again replaces neither. `openDay` is given when the day has not ended yet.
   */
  saveUnfinishedBattleData(openDay?: OpenDay): void {
    const text = this.captureText()
    if (!text) return
    this.store.set(Key.UNFINISHED_BATTLE_DATA, text)
    this.store.set(Key.BACKUP_BATTLE_DATA, text)
    this.store.set(Key.OPEN_DAY, openDay ? withRun(openDay, text) : '')
    this.store.forget(Key.OPEN_STOP)
  }

  /** Between two days. The backup stays, so that a retry still leads to the beginning of the day that has ended. */
  saveAtStop(stop: OpenStop): void {
    const text = this.captureText()
    if (!text) return
    this.store.set(Key.UNFINISHED_BATTLE_DATA, text)
    this.store.set(Key.OPEN_STOP, withRun(stop, text))
  }

  /** Where the stored run goes on, if that is before the next route map. */
  getOpenStop(): OpenStop | undefined {
    return this.readPartOfRun<OpenStop>(Key.OPEN_STOP, false)
  }

  /** What the day of the stored run still owes. Between two days there is none. */
  getOpenDay(): OpenDay | undefined {
    return this.readPartOfRun<OpenDay>(Key.OPEN_DAY, true)
  }

  /** For a retry, whose loading may fail: the backup is the unfinished run again. */
  restoreUnfinishedBattleData(): void {
    this.store.set(Key.UNFINISHED_BATTLE_DATA, this.store.getText(Key.BACKUP_BATTLE_DATA))
    this.store.forget(Key.OPEN_STOP)
  }

  /** The backup stands in for a run that cannot be entered. Without one the run is dropped, and the player is told. */
  getUnfinishedBattleData(): BattleData | undefined {
    if (!this.store.getText(Key.UNFINISHED_BATTLE_DATA)) return undefined
    const run = this.readSnapshot(Key.UNFINISHED_BATTLE_DATA) ?? this.getBackupBattleData()
    if (!run) {
      this.store.withoutSaving(() => this.deleteUnfinishedBattleData())
      this.store.tell('save_run_lost')
    }
    return run
  }
  hasUnfinishedBattleData(): boolean {
    return this.getUnfinishedBattleData() !== undefined
  }
  getBackupBattleData(): BattleData | undefined {
    return this.readSnapshot(Key.BACKUP_BATTLE_DATA)
  }
  deleteUnfinishedBattleData(): void {
    this.store.forget(Key.UNFINISHED_BATTLE_DATA)
    this.store.forget(Key.OPEN_STOP)
  }
  deleteBackupBattleData(): void {
    this.store.forget(Key.BACKUP_BATTLE_DATA)
  }
  addBattleRecordWithCurBattleData(isWin: boolean): void {
    this._setBattleRecordData(snapshotOfCurrentBattle(), isWin)
  }

  addBattleRecordWithUnfinishedBattleData(isWin: boolean): void {
    const snapshot = this.readSnapshot(Key.UNFINISHED_BATTLE_DATA) ?? this.getBackupBattleData()
    if (snapshot) this._setBattleRecordData(snapshot, isWin)
  }

  /** Oldest first. A record that cannot be read is left out; its text stays until its turn to be dropped. */
  getBattleRecordDatas(): BattleRecordData[] {
    return this.store.getList(Key.BATTLE_RECORD).flatMap((text) => {
      const record = new BattleRecordData()
      record.initWithJsonStr(text)
      return record.getBattleData() ? [record] : []
    })
  }

  _deleteNearestBattleRecordData(): void {
    this.store.set(Key.BATTLE_RECORD, this.store.getList(Key.BATTLE_RECORD).slice(0, -1).join('_'))
  }

  private _setBattleRecordData(snapshot: BattleData, isWin: boolean): void {
    const record = new BattleRecordData()
    record.initWithData(snapshot, isWin)
    const texts = [...this.store.getList(Key.BATTLE_RECORD), record.getJsonStr()]
    this.store.set(Key.BATTLE_RECORD, texts.slice(-Const.MAX_RECORD_NUM).join('_'))
  }

  private captureText(): string | undefined {
    const text = snapshotOfCurrentBattle().getJsonStr()
    const faults = snapshotOf(text).getFaults()
    if (faults.length === 0) return text
    Logger.caught('The run was not saved because of', faults.join(', '))
    this.store.tell('save_run_failed')
    return undefined
  }

  /** Nothing when it cannot be read or belongs to another snapshot than the one that is to be continued. */
  private readPartOfRun<Part>(key: Key, isStoredWithBackup: boolean): Part | undefined {
    const text = this.store.getText(key)
    if (!text) return undefined
    const backup = this.store.getText(Key.BACKUP_BATTLE_DATA)
    const isReadable = this.readSnapshot(Key.UNFINISHED_BATTLE_DATA) !== undefined
    const run = isReadable ? this.store.getText(Key.UNFINISHED_BATTLE_DATA) : backup
    try {
      const { runSeal, ...part } = JSON.parse(text) as Part & { runSeal?: string }
      // Older versions wrote no seal.
      const belongs = runSeal === undefined ? (run === backup) === isStoredWithBackup : runSeal === sealOf(run)
      return belongs ? (part as Part) : undefined
    } catch (error) {
      Logger.warn('What was stored with the run cannot be read:', key, error)
      return undefined
    }
  }

  private readSnapshot(key: Key): BattleData | undefined {
    const text = this.store.getText(key)
    if (!text) return undefined
    const snapshot = snapshotOf(text)
    return snapshot.verifyData() ? snapshot : undefined
  }
}
