import { AdScene, Const } from '@/data/vocab'
import { DataManager, GameManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { TONE } from '@/ui/kit'
import { assistRow } from './assists'
import {
  heading,
  OptionPage,
  optionPage,
  sliderRow,
  stepMode,
  stepperRow,
  type TickOption,
  tickRow,
} from './option-page'

const CAMERA_MODES = 3
/** A dialog is still open while its answer runs, and could not be opened again before it has closed. */
const BETWEEN_DIALOGS = 0.01

const profile = () => DataManager.Instance

type Accessors = keyof ReturnType<typeof profile>
type NameIn<Key, Start extends string, End extends string = ''> = Key extends `${Start}${infer Name}${End}`
  ? Name
  : never
/** The settings that the profile reads with `is…On` and writes with `set…`. */
type SwitchName = Exclude<NameIn<Accessors, 'is', 'On'> & NameIn<Accessors, 'set'>, 'AutoAim'>

function stored(label: TextKey, name: SwitchName, more: Partial<TickOption> = {}): TickOption {
  return { label, get: () => profile()[`is${name}On`](), set: (on) => profile()[`set${name}`](on), ...more }
}

interface Warning {
  title: TextKey
  yes: TextKey
  no: TextKey
  /** One dialog each, and all must be confirmed. */
  contents: readonly TextKey[]
}

function warn(warning: Warning, page: OptionPage, onConfirmed: () => void): void {
  const game = GameManager.Instance
  const [content, ...contents] = warning.contents
  const goOn = () => page.valid && warn({ ...warning, contents }, page, onConfirmed)
  game.showCommonConfirm(warning.title, warning.yes, warning.no, text(content), () =>
    contents.length > 0 ? game.registerTimer(goOn, BETWEEN_DIALOGS) : onConfirmed(),
  )
}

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

const ROWS = [
  sliderRow({
    label: 'setting_item_bullet_opacity',
    tone: TONE.blue,
    get: () => profile().getBulletOpacity(),
    set: (opacity) => profile().setBulletOpacity(opacity),
  }),
  sliderRow({
    label: 'setting_item_minion_opacity',
    tone: TONE.green,
    get: () => profile().getMinionOpacity(),
    set: (opacity) => profile().setMinionOpacity(opacity),
  }),
  stepperRow({
    label: 'setting_item_camera_speed',
    get: () => text(`setting_item_camera_speed_mode_${profile().getCameraSpeedMode()}`),
    step: (direction) =>
      profile().setCameraSpeedMode(stepMode(profile().getCameraSpeedMode(), direction, CAMERA_MODES)),
  }),

  heading('setting_item_line_exp'),
  assistRow(
    stored('setting_item_sprint_god', 'SprintGod', { note: 'common_not_recommend_with_side' }),
    'SprintGod',
    AdScene.UNLOCK_SPRINT_GOD,
  ),
  assistRow(stored('setting_item_hurt_god', 'HurtGod'), 'HurtGod', AdScene.UNLOCK_HURT_GOD),
  assistRow(
    stored('setting_item_infinite_refresh', 'InfiniteRefresh'),
    'InfiniteRefresh',
    AdScene.UNLOCK_INFINITE_REFRESH,
  ),
  tickRow(stored('setting_item_skill_detail', 'SkillDetail')),
  tickRow(stored('setting_item_time_pause', 'TimePause')),
  tickRow(stored('setting_item_camera_shake', 'CameraShake')),
  tickRow(stored('setting_item_device_vibrate', 'DeviceVibrate')),
  tickRow(stored('setting_item_recommend', 'Recommend')),
  tickRow(stored('setting_item_skip_anim', 'SkipAnim')),
  tickRow(stored('setting_item_daily_tip', 'DailyTip')),
  tickRow(stored('setting_item_battle_talk', 'Talk')),

  heading('setting_item_line_opt'),
  tickRow(
    stored('setting_item_optimize_mode', 'OptimizeMode', {
      note: 'game_infinite_recommend',
      guard: warnBefore(true, PERFORMANCE_WARNING),
    }),
  ),
  tickRow(stored('setting_item_damage_text', 'DamageText')),
  tickRow(stored('setting_item_hurt_text', 'HurtText')),
  tickRow(stored('setting_item_heal_text', 'HealText')),
  tickRow(stored('setting_item_char_text', 'CharText')),
  tickRow(stored('setting_item_minion_name', 'MinionName')),
  tickRow(stored('setting_item_enemy_name', 'EnemyName')),

  heading('setting_item_line_other'),
  tickRow(stored('setting_item_weapon_record', 'WeaponRecordMerge', { guard: warnBefore(false, RECORD_WARNING) })),
  tickRow(
    stored('custom_difficulty_beyond', 'UnlockErosionMax', {
      note: 'common_not_recommend_2_with_side',
      guard: warnBefore(true, EROSION_WARNING),
    }),
  ),
]

export class UISettingBattlePage extends OptionPage {
  protected readonly rows = ROWS

  /** The last two rows and what ads have unlocked stay as they are. */
  restoreDefaults(): void {
    const settings = profile()
    settings.defaultTimePause()
    settings.defaultDamageText()
    settings.defaultHurtText()
    settings.defaultHealText()
    settings.defaultCharText()
    settings.defaultEnemyName()
    settings.defaultMinionName()
    settings.defaultBulletOpacity()
    settings.defaultMinionOpacity()
    settings.defaultCameraSpeedMode()
    for (let player = 0; player < Const.MAX_PLAYER; player++) settings.defaultAutoAim(player)
    settings.defaultRecommend()
    settings.defaultDailyTip()
    settings.defaultTalk()
    settings.defaultSkipAnim()
    settings.defaultDeviceVibrate()
    settings.defaultCameraShake()
    settings.defaultSkillDetail()
    settings.defaultSprintGod()
    settings.defaultHurtGod()
    settings.defaultInfiniteRefresh()
    settings.defaultOptimizeMode()
  }
}

export const battlePage = () => optionPage('Battle', UISettingBattlePage, ROWS)
