// Only one package has cloud saves; in the others no answer ever comes.

import { within } from '@/app/time/within'
import { Logger } from '@/core/logger'
import { replaceSaveFile } from '@/data/profile/save-files'
import { Const, EventKey, PackageType } from '@/data/vocab'
import { type CloudSaveEntry, engine } from '@/engine'
import { DataManager, EventManager } from '@/managers'

/**
 * Bounds the list and the upload, each on its own.
 */
export const CLOUD_PATIENCE_SECONDS = 30

type CloudListCallback = (ok: boolean, entries: CloudSaveEntry[] | null) => void

const hasCloud = () => Const.PACKAGE_TYPE === PackageType.TAPTAP_PC
const cloud = () => engine.platform.host.cloud

/**
 * Calling inside the promise turns an exception thrown at once into a rejection, so both kinds of
 * failure arrive as `answer(false, null)`. The two handlers stand in one `then`: if `answer`
 * itself throws after a success, it is logged and not called a second time with a failure.
 */
function whenAnswered<T>(call: () => Promise<T>, answer: (ok: boolean, value: T | null) => void): void {
  new Promise<T>((resolve) => resolve(call()))
    .then(
      (value) => answer(true, value),
      (error: unknown) => {
        Logger.warn('A cloud call failed:', error)
        answer(false, null)
      },
    )
    .catch(Logger.caught)
}

export function getCloudSaveList(callback: CloudListCallback): void {
  if (hasCloud()) whenAnswered(() => within(CLOUD_PATIENCE_SECONDS, cloud().getCloudSaveList()), callback)
}

export function uploadCloudSave(fileName: string, slot: number, version: string, time: number): void {
  if (!hasCloud()) return
  // Saving belongs to the guarded call, so a profile that cannot be written is announced like a
  // failed upload, and no outdated file is sent.
  const upload = () => {
    if (!DataManager.Instance.saveNow()) throw new Error('The save file is not up to date')
    return within(CLOUD_PATIENCE_SECONDS, cloud().uploadCloudSave(fileName, slot, version, time))
  }
  whenAnswered(upload, (ok) => EventManager.Instance.emit(EventKey.CLOUD_SAVE_UPLOAD_CALLBACK, ok))
}

/** It has no time limit, as the host may write the file at any later moment. Until it fails, nothing is saved. */
export function downloadCloudSave(fileName: string, slot: number): void {
  if (!hasCloud()) return
  // Has to come before the hold, which stops all writing.
  DataManager.Instance.saveNow()
  DataManager.Instance.holdSaving(true)
  whenAnswered(
    () => replaceSaveFile(fileName, () => cloud().downloadCloudSave(fileName, slot)),
    (hasAnswered, isSound) => {
      // Three outcomes: true is a success and keeps the hold, false is a file that arrived
      // unsound, null a failed call. The last argument of the event tells the latter two apart.
      const ok = hasAnswered && isSound === true
      if (!ok) DataManager.Instance.holdSaving(false)
      EventManager.Instance.emit(EventKey.CLOUD_SAVE_DOWNLOAD_CALLBACK, ok, isSound === false)
    },
  )
}
