import { showTip } from '@/app/text/tips'
import { Const, EventKey } from '@/data/vocab'
import { AudioManager, DataManager, GameManager, SDKManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { TONE, type Tone } from '@/ui/kit'
import { OptionPage, type OptionRow, optionPage, sliderRow, stepperRow, tickRow } from './option-page'
import { modeRow, switchRow } from './stored-rows'

const TRANSITION_COLOURS = [
  'setting_item_dark_trans_op1',
  'setting_item_dark_trans_op2',
  'setting_item_dark_trans_op3',
] as const

const profile = () => DataManager.Instance
const sdk = () => SDKManager.Instance
const hasWindow = () => !GameManager.Instance.isMobie() && !sdk().isForceFullScreen()

function volumeRow(label: TextKey, channel: 'Total' | 'Music' | 'Sound', tone: Tone): OptionRow {
  return sliderRow({
    label,
    tone,
    get: () => profile()[`get${channel}Volume`](),
    set(volume) {
      profile()[`set${channel}Volume`](volume)
      AudioManager.Instance[`set${channel}Volume`](volume)
    },
  })
}

function stepWindowSize(direction: number): void {
  if (profile().isFullWindow()) showTip('setting_full_window_tip')
  else if (direction < 0) sdk().setLastResolution()
  else sdk().setNextResolution()
}

const ROWS = [
  volumeRow('setting_item_total_volume', 'Total', TONE.green),
  volumeRow('setting_item_music_volume', 'Music', TONE.purple),
  volumeRow('setting_item_sound_volume', 'Sound', TONE.red),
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
