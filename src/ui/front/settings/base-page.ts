/*
 * Lists the options for sound, window and privacy, and hands them to the shared option page. A row
 * carries its own way to read and write its value, and some a condition for being shown. The same
 * ROWS go into the layout that basePage makes and into the class that drives it, so the two must
 * not be given different lists.
 */
import { showTip } from '@/app/text/tips'
import { Const, EventKey } from '@/data/vocab'
import { DataManager, GameManager, SDKManager } from '@/managers'
import { TONE } from '@/ui/kit'
import { OptionPage, optionPage, stepperRow, tickRow } from './option-page'
import { modeRow, shareRow, switchRow } from './stored-rows'

const TRANSITION_COLOURS = [
  'setting_item_dark_trans_op1',
  'setting_item_dark_trans_op2',
  'setting_item_dark_trans_op3',
] as const

const profile = () => DataManager.Instance
const sdk = () => SDKManager.Instance
/**
 * False on phones and where the host forces the full screen, which hides both window rows.
 */
const hasWindow = () => !GameManager.Instance.isMobie() && !sdk().isForceFullScreen()

function stepWindowSize(direction: number): void {
  // A full window has no size to step through, so the click only explains why nothing happens; the
  // row shows a dash meanwhile.
  if (profile().isFullWindow()) showTip('setting_full_window_tip')
  else if (direction < 0) sdk().setLastResolution()
  else sdk().setNextResolution()
}

const ROWS = [
  shareRow('TotalVolume', TONE.green),
  shareRow('MusicVolume', TONE.purple),
  shareRow('SoundVolume', TONE.red),
  modeRow('TransMode', TRANSITION_COLOURS),
  stepperRow({
    label: 'setting_item_resolution',
    isShown: () => hasWindow() && sdk().canResizeWindow(),
    get: () => (profile().isFullWindow() ? '-' : profile().getResolution()),
    step: stepWindowSize,
  }),
  tickRow({
    label: 'setting_item_full_window',
    isShown: hasWindow,
    get: () => profile().isFullWindow(),
    // The profile is not written here: the tick goes to SDKManager, and the row reads the profile
    // again at the next refresh.
    set: (on) => sdk().setFullWindow(on),
  }),
  switchRow('BeautyBorder'),
  tickRow({
    label: 'setting_item_send_data',
    isShown: () => !GameManager.Instance.isMobie() && Const.REPORT_URL !== '',
    get: () => profile().isConfirmPrivacy(),
    set: (on) => profile().setConfirmPrivacy(on),
  }),
]

/** Sound, window and privacy. The window's rows change only when the host reports back. */
export class UISettingBasePage extends OptionPage {
  protected readonly rows = ROWS

  protected override subscribe(): void {
    this.listen(EventKey.WINDOW_CHANGE, this.refreshAll)
  }
}

export const basePage = () => optionPage('Base', UISettingBasePage, ROWS)
