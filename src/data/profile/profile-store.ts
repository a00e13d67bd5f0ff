import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import { Const, DataStoreKey, EventKey, GameEnv, SaveFileType } from '@/data/vocab'
import { engine } from '@/engine'
import { EventManager, LanguageManager, SDKManager } from '@/managers'
import { SaveFiles, saveFileName } from './save-files'

const MAIN_WRITE_INTERVAL = 3
const ALL_FILES_DAMAGED =
  'Opps! All saved files have unexpected errors. Please contact us by any of our media links for help.'

type Notice = 'save_restored' | 'save_failed' | 'save_other_window'

/** A base key with its parameters. The slot is added after them. */
export function keyOf(base: DataStoreKey, ...parameters: (number | string | boolean)[]): string {
  return [base, ...parameters].join('_')
}

export function inSlot(key: string, slot: number): string {
  return slot > 0 ? `${key}_${slot}` : key
}

/** What all parts of `DataManager` share: the profile as a map of texts, its slots, and when it is written. */
export class ProfileStore {
  private _userUid = '666'
  private _userDataIndex = 0
  private readonly _dataMap = new Map<string, string>()
  private _needSaveData = false
  private _saveDataIntervalTimer = 0
  private readonly backups = [
    { type: SaveFileType.BACK_UP_10_MIN, interval: 600, timer: 600 },
    { type: SaveFileType.BACK_UP_30_MIN, interval: 1800, timer: 1800 },
  ]
  /** Null while nothing may be written: before loading, and once the files are no longer this window's. */
  private files: SaveFiles | null = null
  /** Device settings that the storage has refused so far. */
  private readonly unsavedDeviceValues = new Map<string, string>()
  /** What the storage refused at the last try; the player is warned when the first entry comes. */
  private readonly refused = new Set<SaveFileType | string>()
  private readonly notices: Notice[] = []

  /** Loads the user's profile. The callback always comes: with nothing readable the player is told and starts anew. */
  initUserUid(uid: string, onLoaded?: () => void): void {
    this._userUid = uid
    this.files = new SaveFiles(uid)
    const { entries, outcome } = this.files.load()
    for (const [key, value] of entries) this._setDataStr(key, value)
    this._userDataIndex = Number.parseInt(this._getDataStr(DataStoreKey.USER_DATA_INDEX), 10) || 0
    Logger.log('当前存档槽位:', this._userDataIndex)
    if (outcome === 'restored') this.notices.push('save_restored')
    if (outcome === 'lost') SDKManager.Instance.showErrorView(ALL_FILES_DAMAGED)
    onLoaded?.()

    if (!this._getDataStr(DataStoreKey.REGISTER_TIMESTAMP)) {
      this._setDataStr(DataStoreKey.REGISTER_TIMESTAMP, String(Math.floor(engine.platform.clock.now() / 1000)))
    }
    this._setDataStr(DataStoreKey.SAVE_VERSION, Const.APP_VERSION)
    EventManager.Instance.emit(EventKey.BEAUTY_BORDER_CHANGE)
  }

  getUserUid(): string {
    return this._userUid
  }
  getUserDataFileName(type: SaveFileType): string {
    return saveFileName(this._userUid, type)
  }
  getCurrentUserDataIndex(): number {
    return this._userDataIndex
  }
  /** Takes effect at the next start. */
  setCurrentUserDataIndex(slot: number): void {
    this._setDataStr(DataStoreKey.USER_DATA_INDEX, String(slot))
  }
  getRegisterTimestamp(): number {
    return Number.parseInt(this._getDataStr(DataStoreKey.REGISTER_TIMESTAMP), 10) || 0
  }

  update(dt: number): void {
    if (this._needSaveData && this._saveDataIntervalTimer <= 0) this.saveChanges()
    if (this._saveDataIntervalTimer > 0) this._saveDataIntervalTimer -= dt
    for (const backup of this.backups) {
      if (backup.timer > 0) backup.timer -= dt
      else backup.timer = this._saveDataFile(backup.type) ? backup.interval : MAIN_WRITE_INTERVAL
    }
    if (this.notices.length > 0) this.tellPlayer()
  }

  /** For when the page may be closing. Also renews a backup, which a short session would otherwise never get. */
  saveNow(): void {
    if (this._needSaveData) this.saveChanges()
    if (!this._needSaveData) this._saveDataFile(SaveFileType.BACK_UP_10_MIN)
  }

  /** For when the files were replaced from outside: the profile in memory is stale until the next start. */
  stopSaving(): void {
    this.files = null
  }

  /** Only in the test environment. */
  clearUserData(): void {
    if (Const.GAME_ENV !== GameEnv.TEST) return
    this.stopSaving()
    engine.platform.storage.clear()
    SDKManager.Instance.writeFile('', this.getUserDataFileName(SaveFileType.MAIN))
  }

  private saveChanges(): void {
    for (const [key, value] of this.unsavedDeviceValues) this.setDeviceValue(key, value)
    this._needSaveData = !this._saveDataFile(SaveFileType.MAIN) || this.unsavedDeviceValues.size > 0
    this._saveDataIntervalTimer = MAIN_WRITE_INTERVAL
  }

  /** False when the write has to be tried again. */
  private _saveDataFile(type: SaveFileType): boolean {
    if (this.files?.isOvertaken()) {
      this.files.writeAside(this._dataMap)
      this.stopSaving()
      this.notices.push('save_other_window')
    }
    return !this.files || this.noteWrite(type, this.files.write(type, this._dataMap))
  }

  private noteWrite(target: SaveFileType | string, isWritten: boolean): boolean {
    if (!isWritten && this.refused.size === 0) this.notices.push('save_failed')
    if (isWritten) this.refused.delete(target)
    else this.refused.add(target)
    return isWritten
  }

  /** The profile is loaded before the texts are, so a notice waits until it can be worded. */
  private tellPlayer(): void {
    const message = LanguageManager.Instance.getText(this.notices[0])
    if (!message) return
    this.notices.shift()
    SDKManager.Instance.showErrorView(message)
  }

  /** Absent and empty are the same. */
  _getDataStr(fullKey: string): string {
    return this._dataMap.get(fullKey) ?? ''
  }

  _setDataStr(fullKey: string, value: string): void {
    this._dataMap.set(fullKey, value)
    this._needSaveData = true
  }

  // Values of the active slot

  getText(key: string): string {
    return this._getDataStr(inSlot(key, this._userDataIndex))
  }

  getInteger(key: string, fallback = 0): number {
    const value = Number.parseInt(this.getText(key), 10)
    return Number.isNaN(value) ? fallback : value
  }

  getList(key: string): string[] {
    const text = this.getText(key)
    return text ? text.split('_') : []
  }

  set(key: string, value: string | number | boolean): void {
    this._setDataStr(inSlot(key, this._userDataIndex), String(value))
  }

  add(key: string, amount: number): void {
    this.set(key, this.getInteger(key) + amount)
  }

  forget(key: string): void {
    this._dataMap.delete(inSlot(key, this._userDataIndex))
    this._needSaveData = true
  }

  // Values of the device, which are in no save file

  getDeviceValue(key: string): string {
    return this.unsavedDeviceValues.get(key) ?? Utils.localStorageGetItemNoUid(key) ?? ''
  }

  setDeviceValue(key: string, value: string): void {
    if (this.noteWrite(key, Utils.localStorageSetItemNoUid(key, value))) {
      this.unsavedDeviceValues.delete(key)
    } else {
      this.unsavedDeviceValues.set(key, value)
      this._needSaveData = true
    }
  }
}
