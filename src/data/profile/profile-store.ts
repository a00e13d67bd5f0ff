import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import { Const, DataStoreKey, EventKey, GameEnv, SaveFileType } from '@/data/vocab'
import { engine } from '@/engine'
import { EventManager, LanguageManager, SDKManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { type LoadOutcome, SaveFiles, saveFileName } from './save-files'

const MAIN_WRITE_INTERVAL = 3
const ALL_FILES_DAMAGED =
  'Opps! All saved files have unexpected errors. Please contact us by any of our media links for help.'

type Notice = Extract<TextKey, `save_${string}`>

const LOAD_NOTICES: Partial<Record<LoadOutcome, Notice>> = {
  restored: 'save_restored',
  discarded: 'save_discarded',
  newer: 'save_newer',
}
/** These say that nothing is saved, so they stay on the screen for as long as that is so. */
const LASTING_NOTICES: readonly Notice[] = ['save_other_window', 'save_newer', 'save_failed']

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
  private isHeld = false
  /** Device settings that the storage has refused so far. */
  private readonly unsavedDeviceValues = new Map<string, string>()
  /** What the storage refused at the last try; the player is warned when the first entry comes. */
  private readonly refused = new Set<SaveFileType | string>()
  private readonly notices: Notice[] = []
  private readonly lastingNotices = new Set<Notice>()

  /** Loads the user's profile. The callback always comes: with nothing readable the player is told and starts anew. */
  initUserUid(uid: string, onLoaded?: () => void): void {
    this._userUid = uid
    EventManager.Instance.on(EventKey.LANGUAGE_CHANGE, this.showLastingNotices, this)
    this.files = new SaveFiles(uid)
    const { entries, outcome } = this.files.load()
    for (const [key, value] of entries) this._dataMap.set(key, value)
    if (outcome === 'restored') this._needSaveData = true
    if (outcome === 'newer') this.stopSaving()
    this._userDataIndex = Number.parseInt(this._getDataStr(DataStoreKey.USER_DATA_INDEX), 10) || 0
    Logger.log('当前存档槽位:', this._userDataIndex)
    const notice = LOAD_NOTICES[outcome]
    if (notice) this.tell(notice)
    if (outcome === 'lost') SDKManager.Instance.showErrorView(ALL_FILES_DAMAGED)
    onLoaded?.()

    if (!this._getDataStr(DataStoreKey.REGISTER_TIMESTAMP)) {
      this._setDataStr(DataStoreKey.REGISTER_TIMESTAMP, String(Math.floor(engine.platform.clock.now() / 1000)))
    }
    this._dataMap.set(DataStoreKey.SAVE_VERSION, Const.APP_VERSION)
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
    if (this.notices.length > 0) this.showNextNotice()
    if (this.isHeld) return
    if (this._needSaveData && this._saveDataIntervalTimer <= 0) this.saveChanges()
    if (this._saveDataIntervalTimer > 0) this._saveDataIntervalTimer -= dt
    for (const backup of this.backups) {
      if (backup.timer > 0) backup.timer -= dt
      else backup.timer = this._saveDataFile(backup.type) ? backup.interval : MAIN_WRITE_INTERVAL
    }
  }

  /**
   * For when the page may be closing. Returns whether the main file now holds the profile. Also renews a backup that
   * is missing or due, which short sessions would otherwise never get.
   */
  saveNow(): boolean {
    if (this.isHeld) return false
    if (this._needSaveData) this.saveChanges()
    if (this.refused.has(SaveFileType.MAIN)) return false
    const [{ type, interval }] = this.backups
    if (this.files && this.files.secondsSinceWrite(type) >= interval) this._saveDataFile(type)
    return this.files !== null
  }

  /** Says why a closed page would lose what is new in the profile, if so. */
  whyUnsaved(): Notice | undefined {
    const stopped = [...this.lastingNotices].find((notice) => notice !== 'save_failed')
    // While saving is held, the next start goes on from a file that came from outside.
    if (stopped && !this.isHeld) return stopped
    return this.refused.has(SaveFileType.MAIN) ? 'save_failed' : undefined
  }

  /** For while the files may be replaced from outside. */
  holdSaving(isHeld: boolean): void {
    this.isHeld = isHeld
  }

  /**
   * For what the game puts right by itself: it is written with the player's next change. A window that was merely
   * opened must not write, or the one that is being played would have to stop saving.
   */
  withoutSaving(change: () => void): void {
    const wasNeeded = this._needSaveData
    change()
    this._needSaveData = wasNeeded
  }

  /** The profile is loaded before the texts are, so a notice waits until it can be worded. */
  tell(notice: Notice): void {
    this.notices.push(notice)
    if (LASTING_NOTICES.includes(notice)) this.lastingNotices.add(notice)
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
      this.tell('save_other_window')
    }
    return !this.files || this.noteWrite(type, this.files.write(type, this._dataMap))
  }

  private noteWrite(target: SaveFileType | string, isWritten: boolean): boolean {
    if (!isWritten && this.refused.size === 0) this.tell('save_failed')
    if (isWritten) this.refused.delete(target)
    else this.refused.add(target)
    if (this.refused.size === 0 && this.lastingNotices.delete('save_failed')) this.showLastingNotices()
    return isWritten
  }

  private stopSaving(): void {
    this.files = null
  }

  private showNextNotice(): void {
    const [notice] = this.notices
    const message = LanguageManager.Instance.getText(notice)
    if (!message) return
    this.notices.shift()
    SDKManager.Instance.showErrorView(message)
    this.showLastingNotices()
  }

  private showLastingNotices(): void {
    const texts = [...this.lastingNotices].map((notice) => LanguageManager.Instance.getText(notice))
    SDKManager.Instance.showLastingNotices(texts)
  }

  /** Absent and empty are the same. */
  _getDataStr(fullKey: string): string {
    return this._dataMap.get(fullKey) ?? ''
  }

  _setDataStr(fullKey: string, value: string): void {
    if (this._dataMap.get(fullKey) === value) return
    this._dataMap.set(fullKey, value)
    this._needSaveData = true
  }

  // Values of the active slot

  getText(key: string): string {
    return this._getDataStr(inSlot(key, this._userDataIndex))
  }

  getFlag(key: string, fallback = false): boolean {
    const text = this.getText(key)
    return text ? text === 'true' : fallback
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
    if (this._dataMap.delete(inSlot(key, this._userDataIndex))) this._needSaveData = true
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
