import { EventKey, InstanceDifficulty, DataStoreKey as Key } from '@/data/vocab'
import { engine } from '@/engine'
import { DataManager, EventManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import type { ProfileStore } from './profile-store'

export interface Setting<Value> {
  key: Key
  /** The name of its row on the settings screen. */
  label: TextKey
  /** What it is until the player chooses. */
  initial: Value | (() => Value)
  /** Tells what must be redrawn at once. All others read the setting when they need it. */
  event?: EventKey
  /** Whether the page's reset leaves it alone. */
  isKept?: boolean
  /** Whether it belongs to the device, and so to all slots. */
  isOfDevice?: boolean
}

/** A new one needs a line here, its row on a page of `ui/front/settings`, and somebody who reads `is<Name>On`. */
// biome-ignore format: one setting a line
export const SWITCHES = {
  DamageText: { key: Key.SETTING_DAMAGE_TEXT, label: 'setting_item_damage_text', initial: true },
  HurtText: { key: Key.SETTING_HURT_TEXT, label: 'setting_item_hurt_text', initial: true },
  HealText: { key: Key.SETTING_HEAL_TEXT, label: 'setting_item_heal_text', initial: true },
  CharText: { key: Key.SETTING_CHAR_TEXT, label: 'setting_item_char_text', initial: true },
  EnemyName: { key: Key.SETTING_ENEMY_NAME, label: 'setting_item_enemy_name', initial: false },
  MinionName: { key: Key.SETTING_MINION_NAME, label: 'setting_item_minion_name', initial: true },
  Recommend: { key: Key.SETTING_RECOMMEND, label: 'setting_item_recommend', initial: true, event: EventKey.OFFER_SETTING_CHANGE },
  DailyTip: { key: Key.SETTING_DAILY_TIP, label: 'setting_item_daily_tip', initial: true, event: EventKey.DAILY_TIP_CHANGE },
  Talk: { key: Key.SETTING_TALK, label: 'setting_item_battle_talk', initial: true, event: EventKey.TALK_CHANGE },
  SkipAnim: { key: Key.SETTING_SKIP_ANIM, label: 'setting_item_skip_anim', initial: false },
  SkillDetail: { key: Key.DESC_SKILL_SHOW_DETAIL, label: 'setting_item_skill_detail', initial: false },
  OptimizeMode: { key: Key.SETTING_OPTIMIZE_MODE, label: 'setting_item_optimize_mode', initial: false },
  TimePause: { key: Key.SETTING_TIME_PAUSE, label: 'setting_item_time_pause', initial: true },
  DeviceVibrate: { key: Key.SETTING_DEVICE_VIBRATE, label: 'setting_item_device_vibrate', initial: true },
  CameraShake: { key: Key.SETTING_CAMERA_SHAKE, label: 'setting_item_camera_shake', initial: () => !engine.platform.display.wantsLessMotion() },
  SprintGod: { key: Key.SETTING_SPRINT_GOD, label: 'setting_item_sprint_god', initial: false },
  HurtGod: { key: Key.SETTING_HURT_GOD, label: 'setting_item_hurt_god', initial: false },
  InfiniteRefresh: { key: Key.INFINITE_REFRESH, label: 'setting_item_infinite_refresh', initial: false, event: EventKey.OFFER_SETTING_CHANGE },
  BeautyBorder: { key: Key.SETTING_BEAUTY_BORDER, label: 'setting_item_black_border', initial: true, event: EventKey.BEAUTY_BORDER_CHANGE },
  WeaponRecordMerge: { key: Key.SETTING_WEAPON_RECORD_MERGE, label: 'setting_item_weapon_record', initial: true, isKept: true },
  UnlockErosionMax: { key: Key.SETTING_UNLOCK_EROSION_MAX, label: 'custom_difficulty_beyond', initial: false, isKept: true },
} satisfies Record<string, Setting<boolean>>

/** Read with `get<Name>`: shares from 0 to 1, or the number of a mode. */
// biome-ignore format: one setting a line
export const LEVELS = {
  TotalVolume: { key: Key.SETTING_TOTAL_VOLUME, label: 'setting_item_total_volume', initial: 0.5, event: EventKey.VOLUME_CHANGE, isOfDevice: true },
  MusicVolume: { key: Key.SETTING_MUSIC_VOLUME, label: 'setting_item_music_volume', initial: 0.5, event: EventKey.VOLUME_CHANGE, isOfDevice: true },
  SoundVolume: { key: Key.SETTING_SOUND_VOLUME, label: 'setting_item_sound_volume', initial: 0.5, event: EventKey.VOLUME_CHANGE, isOfDevice: true },
  BulletOpacity: { key: Key.SETTING_BULLET_OPACITY, label: 'setting_item_bullet_opacity', initial: 1, event: EventKey.CHANGE_BULLET_OPACITY },
  MinionOpacity: { key: Key.SETTING_MINION_OPACITY, label: 'setting_item_minion_opacity', initial: 1, event: EventKey.CHANGE_MINION_OPACITY },
  CameraSpeedMode: { key: Key.SETTING_CAMERA_SPEED, label: 'setting_item_camera_speed', initial: cameraSpeedOfDifficulty },
  MouseTypeMode: { key: Key.SETTING_MOUSE_TYPE, label: 'setting_item_control_mouse_type', initial: 0 },
  TransMode: { key: Key.SETTING_TRANS_MODE, label: 'setting_item_dark_trans', initial: 0 },
} satisfies Record<string, Setting<number>>

export type SwitchName = keyof typeof SWITCHES
export type LevelName = keyof typeof LEVELS

type Accessors = { [Name in SwitchName as `is${Name}On`]: () => boolean } & {
  [Name in SwitchName as `set${Name}`]: (on: boolean) => void
} & { [Name in LevelName as `get${Name}`]: () => number } & {
  [Name in LevelName as `set${Name}`]: (level: number) => void
} & { [Name in SwitchName | LevelName as `default${Name}`]: () => void }

function cameraSpeedOfDifficulty(): number {
  return DataManager.Instance.getSelectInstanceDifficulty() >= InstanceDifficulty.NIGHTMARE ? 1 : 0
}

const initialOf = <Value extends boolean | number>({ initial }: Setting<Value>): Value =>
  typeof initial === 'function' ? initial() : initial

/** For each setting the three operations that the profile offers, such as `isTalkOn`, `setTalk` and `defaultTalk`. */
function accessorsOf(store: ProfileStore): Accessors {
  const accessors: Record<string, unknown> = {}
  for (const [name, setting] of Object.entries<Setting<boolean>>(SWITCHES)) {
    accessors[`is${name}On`] = () => store.getFlag(setting.key, initialOf(setting))
  }
  for (const [name, setting] of Object.entries<Setting<number>>(LEVELS)) {
    accessors[`get${name}`] = () => {
      const text = setting.isOfDevice ? store.getDeviceValue(setting.key) : store.getText(setting.key)
      const level = Number.parseFloat(text)
      return Number.isFinite(level) ? level : initialOf(setting)
    }
  }
  for (const [name, setting] of Object.entries<Setting<boolean | number>>({ ...SWITCHES, ...LEVELS })) {
    const { key, event, isOfDevice } = setting
    const announce = () => event && EventManager.Instance.emit(event)
    accessors[`set${name}`] = (value: boolean | number) => {
      if (isOfDevice) store.setDeviceValue(key, String(value))
      else store.set(key, value)
      announce()
    }
    accessors[`default${name}`] = () => {
      if (isOfDevice) store.setDeviceValue(key, '')
      else store.forget(key)
      announce()
    }
  }
  return accessors as Accessors
}

// oxlint-disable-next-line typescript/no-unsafe-declaration-merging -- the constructor supplies these members
export interface Settings extends Accessors {}

/** What the player chooses on the settings screen. */
// oxlint-disable-next-line typescript/no-unsafe-declaration-merging
export class Settings {
  constructor(private readonly store: ProfileStore) {
    Object.assign(this, accessorsOf(store))
  }

  // Whether an ad has unlocked the setting. `ui/front/settings/assists.ts` puts these names together.
  /** @public */
  canSetSprintGod = () => this.store.getFlag(Key.CAN_SET_SPRINT_GOD)
  /** @public */
  canSetHurtGod = () => this.store.getFlag(Key.CAN_SET_HURT_GOD)
  /** @public */
  canSetInfiniteRefresh = () => this.store.getFlag(Key.CAN_SET_INFINITE_REFRESH)
  /** @public */
  setCanSetSprintGod = (on: boolean) => this.store.set(Key.CAN_SET_SPRINT_GOD, on)
  /** @public */
  setCanSetHurtGod = (on: boolean) => this.store.set(Key.CAN_SET_HURT_GOD, on)
  /** @public */
  setCanSetInfiniteRefresh = (on: boolean) => this.store.set(Key.CAN_SET_INFINITE_REFRESH, on)

  isUseCustomMinionName = () => this.store.getFlag(Key.USE_CUSTOM_MINION_NAME, true)
  /** @public */
  isUseCustomEnemyName = () => this.store.getFlag(Key.USE_CUSTOM_ENEMY_NAME)
  setUseCustomMinionName = (on: boolean) => this.store.set(Key.USE_CUSTOM_MINION_NAME, on)
  /** @public */
  setUseCustomEnemyName = (on: boolean) => this.store.set(Key.USE_CUSTOM_ENEMY_NAME, on)

  /** Names are joined by "_", so none may hold one. */
  setCustomMinionNames = (names: readonly string[]) => this.store.set(Key.CUSTOM_MINION_NAME, names.join('_'))
  setCustomEnemyNames = (names: readonly string[]) => this.store.set(Key.CUSTOM_ENEMY_NAME, names.join('_'))
  getCustomMinionNames = () => this.store.getList(Key.CUSTOM_MINION_NAME)
  getCustomEnemyNames = () => this.store.getList(Key.CUSTOM_ENEMY_NAME)
}
