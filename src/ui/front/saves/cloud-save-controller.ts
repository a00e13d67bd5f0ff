/*
 * Shows which slots have a copy in the cloud, and uploads or downloads one on a click. The request
 * goes out through SDKManager and its answer comes back as an event, with the screen busy in
 * between. A successful upload closes the screen. A successful download leaves it busy and ends
 * the program, so that the next start reads the downloaded file.
 */
import { CLOUD_PATIENCE_SECONDS } from '@/app/host/cloud-saves'
import { showTip } from '@/app/text/tips'
import { Const, EventKey, SaveFileType } from '@/data/vocab'
import { type CloudSaveEntry, engine } from '@/engine'
import { DataManager, GameManager, SDKManager, UIManager } from '@/managers'
import { text } from '@/texts/text'
import { setText } from '@/ui/kit'
import { SlotsScreen } from './slots-screen'

const SECONDS_TO_EXIT = 3

const mainFile = () => DataManager.Instance.getUserDataFileName(SaveFileType.MAIN)
const exit = () => SDKManager.Instance.exit()

function timeOf({ playtime }: CloudSaveEntry): string {
  // The entry counts in seconds and the clock in milliseconds. The year is split off because the
  // other parts are padded to two digits: a minute of 4 reads 04.
  const { year, ...rest } = engine.platform.clock.local(playtime * 1000)
  const [month, day, hour, minute] = [rest.month, rest.day, rest.hour, rest.minute].map((part) =>
    String(part).padStart(2, '0'),
  )
  return `${year}/${month}/${day} ${hour}:${minute}`
}

function confirm(way: 'upload' | 'download', onConfirm: () => void): void {
  const topic = `cloud_save_${way}_confirm` as const
  GameManager.Instance.showLossConfirm(
    `${topic}_title`,
    `${topic}_yes`,
    `${topic}_no`,
    text(`${topic}_content`),
    onConfirm,
  )
}

/** Three copies of the whole save file, each with all three local slots. */
export class UICloudSaveController extends SlotsScreen {
  /** Counts the answers, so that a download can tell whether it is still the one that waits. */
  private downloadsAnswered = 0

  override onInit(entries: readonly CloudSaveEntry[] = []): void {
    // A summary begins with the slot's number. If two entries name the same slot, the later one
    // wins, and one without a number lands under NaN, which no row asks for.
    const bySlot = new Map(entries.map((entry) => [Number.parseInt(entry.summary, 10), entry]))
    for (const [slot, row] of this.showSlots().entries()) {
      const entry = bySlot.get(slot)
      setText(row.at('Detail'), entry ? timeOf(entry) : text('common_empty'))
      row.at('DownloadBtn').active = entry !== undefined
      // An upload is confirmed only where it would replace a copy; into an empty slot it starts at
      // once.
      this.onClick(row.at('UploadBtn'), () => (entry ? confirm('upload', () => this.upload(slot)) : this.upload(slot)))
      this.onClick(row.at('DownloadBtn'), () => confirm('download', () => this.download(slot)))
    }
    setText(
      this.node.at('SafeArea/Tip/Label'),
      text(SDKManager.Instance.isCloudLocal() ? 'cloud_save_local' : 'cloud_save_tip'),
    )
    this.listen(EventKey.CLOUD_SAVE_UPLOAD_CALLBACK, this.onUploaded)
    this.listen(EventKey.CLOUD_SAVE_DOWNLOAD_CALLBACK, this.onDownloaded)
  }

  private upload(slot: number): void {
    this.setBusy(true)
    SDKManager.Instance.uploadCloudSave(
      mainFile(),
      slot,
      Const.APP_VERSION,
      Math.floor(engine.platform.clock.now() / 1000),
    )
  }

  private onUploaded(ok: boolean): void {
    this.setBusy(false)
    showTip(ok ? 'cloud_save_upload_succ' : 'cloud_save_upload_fail')
    // The rows still show the list from before the upload, so the screen closes with it.
    if (ok) this.close()
  }

  private download(slot: number): void {
    // Taken before the request goes out. If a first try fails and a second is waiting, the first
    // timer holds 0 but finds 1, and so stays quiet; the second timer holds 1 and can still offer
    // the exit.
    const answered = this.downloadsAnswered
    this.setBusy(true)
    this.after(CLOUD_PATIENCE_SECONDS, () => answered === this.downloadsAnswered && this.offerExit())
    SDKManager.Instance.downloadCloudSave(mainFile(), slot)
  }

  /** A silent download cannot be called failed, as the host may still write the file. */
  private offerExit(): void {
    this.setBusy(false)
    const content = text('cloud_save_download_silent')
    GameManager.Instance.showCommonConfirm('cloud_save_download_confirm_title', 'game_exit', null, content, exit)
  }

  private onDownloaded(ok: boolean, isRefused: boolean): void {
    this.downloadsAnswered++
    // A late answer may find the offer to exit still open, and takes it away before the result is
    // told.
    UIManager.Instance.close('UIConfirmController')
    this.setBusy(ok)
    const failure = isRefused ? 'cloud_save_download_refused' : 'cloud_save_download_fail'
    showTip(ok ? 'cloud_save_download_succ' : failure)
    if (ok) GameManager.Instance.registerTimer(exit, SECONDS_TO_EXIT)
  }
}
