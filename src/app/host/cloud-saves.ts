import { Utils } from '@/core/utils'
import { Const, EventKey, PackageType } from '@/data/vocab'
import { DataManager, EventManager, GameManager } from '@/managers'

export interface CloudSaveEntry {
  uuid: string
  file_id: string
  name: string
  save_size: number
  cover_size: number
  /** The slot: "0", "1" or "2". */
  summary: string
  /** The game's version at the upload. */
  extra: string
  /** The moment of the upload. This and the other times are seconds since 1970. */
  playtime: number
  created_time: number
  modified_time: number
}

export type CloudListCallback = (ok: boolean, entries: CloudSaveEntry[] | null) => void

/** What the desktop shell puts into the global scope. It answers each call by settling the promise. */
interface DesktopHost {
  getCloudSaveList(): Promise<CloudSaveEntry[]>
  uploadCloudSave(fileName: string, slot: number, version: string, time: number): Promise<unknown>
  downloadCloudSave(fileName: string, slot: number): Promise<unknown>
}

const SIMULATED_SECONDS = 3

function sampleEntry(slot: string): CloudSaveEntry {
  const names = { uuid: `sample-${slot}`, file_id: `sample-${slot}`, name: `sample-${slot}`, summary: slot }
  return { ...names, save_size: 1024, cover_size: 512, extra: '0.7.0', playtime: 0, created_time: 0, modified_time: 0 }
}

/** Only one package has cloud saves; in the others no answer ever comes. Without its shell, answers are simulated. */
function ask<T>(
  call: (host: DesktopHost) => Promise<T>,
  simulated: T,
  answer: (ok: boolean, value: T | null) => void,
): void {
  if (Const.PACKAGE_TYPE !== PackageType.TAPTAP_PC) return
  const host = (globalThis as { electronAPI?: DesktopHost }).electronAPI
  if (host) {
    call(host).then(
      (value) => answer(true, value),
      () => answer(false, null),
    )
    return
  }
  GameManager.Instance.registerTimer(() => {
    const ok = Utils.randomIntegerWithRangeNoLogic(0, 1) === 0
    answer(ok, ok ? simulated : null)
  }, SIMULATED_SECONDS)
}

export function getCloudSaveList(callback: CloudListCallback): void {
  ask((host) => host.getCloudSaveList(), ['0', '2'].map(sampleEntry), callback)
}

export function uploadCloudSave(fileName: string, slot: number, version: string, time: number): void {
  ask(
    (host) => host.uploadCloudSave(fileName, slot, version, time),
    null,
    (ok) => EventManager.Instance.emit(EventKey.CLOUD_SAVE_UPLOAD_CALLBACK, ok),
  )
}

export function downloadCloudSave(fileName: string, slot: number): void {
  ask(
    (host) => host.downloadCloudSave(fileName, slot),
    null,
    (ok) => {
      // The profile in memory must not be written over the file that the next start is to load.
      if (ok) DataManager.Instance.stopSaving()
      EventManager.Instance.emit(EventKey.CLOUD_SAVE_DOWNLOAD_CALLBACK, ok)
    },
  )
}
