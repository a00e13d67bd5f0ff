/*
 * Lists the options of a fight and puts warnings before the risky ones. A guard gets the new value
 * before it is stored and decides whether change runs: warnBefore lets one value through and hands
 * the other to warn, which shows its dialogs one after another. The tick is thus stored only after
 * the last confirmation.
 */
import { AdScene, Const } from '@/data/vocab'
import { DataManager, GameManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { TONE } from '@/ui/kit'
import { assistRow } from './assists'
import { heading, OptionPage, optionPage, type TickOption } from './option-page'
import { modeRow, shareRow, switchRow } from './stored-rows'

const CAMERA_MODES = [0, 1, 2].map((mode) => `setting_item_camera_speed_mode_${mode}` as const)
/** A dialog is still open while its answer runs, and could not be opened again before it has closed. */
const BETWEEN_DIALOGS = 0.01

interface Warning {
  title: TextKey
  yes: TextKey
  no: TextKey
  /** One dialog each, and all must be confirmed. */
  contents: readonly TextKey[]
}

/**
 * Shows the first content and, once it is confirmed, calls itself with the rest; the last
 * confirmation runs onConfirmed. Three contents shrink to two and then to one. A refusal has no
 * callback, so it ends the chain with nothing changed. The list must not be empty, as its first
 * entry is shown unchecked.
 */
function warn(warning: Warning, page: OptionPage, onConfirmed: () => void): void {
  const game = GameManager.Instance
  const [content, ...contents] = warning.contents
  // The page can close between two dialogs, and the chain then stops without a change.
  const goOn = () => page.valid && warn({ ...warning, contents }, page, onConfirmed)
  game.showCommonConfirm(warning.title, warning.yes, warning.no, text(content), () =>
    contents.length > 0 ? game.registerTimer(goOn, BETWEEN_DIALOGS) : onConfirmed(),
  )
}

/**
 * With true it warns when the option is turned on, with false when it is turned off. The way back
 * is never asked about.
 */
const warnBefore =
  (riskyValue: boolean, warning: Warning): TickOption['guard'] =>
  (on, change, page) =>
    on === riskyValue ? warn(warning, page, change) : change()

const PERFORMANCE_WARNING: Warning = {
  title: 'setting_item_optimize_mode',
  yes: 'setting_optimize_mode_confirm_yes',
  no: 'setting_optimize_mode_confirm_no',
  contents: ['setting_optimize_mode_confirm_content'],
}
/**
 * Goes with the risky value false: the question comes when the merging of records is switched off.
 */
const RECORD_WARNING: Warning = {
  title: 'setting_item_weapon_record',
  yes: 'setting_weapon_record_confirm_yes',
  no: 'setting_weapon_record_confirm_no',
  contents: ['setting_weapon_record_confirm_content'],
}
const EROSION_WARNING: Warning = {
  title: 'custom_difficulty_beyond_tip_title',
  yes: 'custom_difficulty_beyond_tip_ok',
  no: 'custom_difficulty_beyond_tip_cancel',
  contents: [1, 2, 3].map((step) => `custom_difficulty_beyond_warning_content_${step}` as const),
}

/**
 * A new row that can be changed also needs a line in EFFECTS of effects.test.ts, or the test of
 * that row fails.
 */
const ROWS = [
  shareRow('BulletOpacity', TONE.blue),
  shareRow('MinionOpacity', TONE.green),
  modeRow('CameraSpeedMode', CAMERA_MODES),

  heading('setting_item_line_exp'),
  assistRow('SprintGod', AdScene.UNLOCK_SPRINT_GOD, 'common_not_recommend_with_side'),
  assistRow('HurtGod', AdScene.UNLOCK_HURT_GOD),
  assistRow('InfiniteRefresh', AdScene.UNLOCK_INFINITE_REFRESH),
  switchRow('SkillDetail'),
  switchRow('TimePause'),
  switchRow('CameraShake'),
  switchRow('DeviceVibrate'),
  switchRow('Recommend'),
  switchRow('SkipAnim'),
  switchRow('DailyTip'),
  switchRow('Talk'),

  heading('setting_item_line_opt'),
  switchRow('OptimizeMode', { note: 'game_infinite_recommend', guard: warnBefore(true, PERFORMANCE_WARNING) }),
  switchRow('DamageText'),
  switchRow('HurtText'),
  switchRow('HealText'),
  switchRow('CharText'),
  switchRow('MinionName'),
  switchRow('EnemyName'),

  heading('setting_item_line_other'),
  switchRow('WeaponRecordMerge', { guard: warnBefore(false, RECORD_WARNING) }),
  switchRow('UnlockErosionMax', {
    note: 'common_not_recommend_2_with_side',
    guard: warnBefore(true, EROSION_WARNING),
  }),
]

export class UISettingBattlePage extends OptionPage {
  protected readonly rows = ROWS

  restoreDefaults(): void {
    this.restoreRows()
    // Auto aim is kept per player and has no row here, so restoring the rows does not reach it.
    for (let player = 0; player < Const.MAX_PLAYER; player++) DataManager.Instance.defaultAutoAim(player)
  }
}

export const battlePage = () => optionPage('Battle', UISettingBattlePage, ROWS)
