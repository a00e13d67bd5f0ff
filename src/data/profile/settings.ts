import { EventKey, InstanceDifficulty, DataStoreKey as Key } from '@/data/vocab'
import { BattleObjectManager, DescriptionManager, EventManager, GameManager, HitManager, SDKManager } from '@/managers'
import { numberOr } from './device-settings'
import type { ProfileStore } from './profile-store'
import type { Selections } from './selections'

interface Setting<T> {
  get: () => T
  set: (value: T) => void
  restore: () => void
}

/** For a shop or a choice that is open under the settings. */
const redrawOffers = () => EventManager.Instance.emit(EventKey.OFFER_SETTING_CHANGE)

/** The settings of the active slot: each with its key, its default, and who must hear of a change. */
export class Settings {
  constructor(
    private readonly store: ProfileStore,
    private readonly selections: Selections,
  ) {}

  private readonly damageText = this.onOff(Key.SETTING_DAMAGE_TEXT, true, () => HitManager.Instance.resetIsDamageOn())
  setDamageText = this.damageText.set
  defaultDamageText = this.damageText.restore
  isDamageTextOn = this.damageText.get

  private readonly hurtText = this.onOff(Key.SETTING_HURT_TEXT, true, () => HitManager.Instance.resetIsHurtOn())
  setHurtText = this.hurtText.set
  defaultHurtText = this.hurtText.restore
  isHurtTextOn = this.hurtText.get

  private readonly healText = this.onOff(Key.SETTING_HEAL_TEXT, true, () => HitManager.Instance.resetIsHealOn())
  setHealText = this.healText.set
  defaultHealText = this.healText.restore
  isHealTextOn = this.healText.get

  private readonly charText = this.onOff(Key.SETTING_CHAR_TEXT, true, () => HitManager.Instance.resetIsCharOn())
  setCharText = this.charText.set
  defaultCharText = this.charText.restore
  isCharTextOn = this.charText.get

  private readonly enemyName = this.onOff(Key.SETTING_ENEMY_NAME, false)
  setEnemyName = this.enemyName.set
  defaultEnemyName = this.enemyName.restore
  isEnemyNameOn = this.enemyName.get

  private readonly minionName = this.onOff(Key.SETTING_MINION_NAME, true)
  setMinionName = this.minionName.set
  defaultMinionName = this.minionName.restore
  isMinionNameOn = this.minionName.get

  private readonly recommend = this.onOff(Key.SETTING_RECOMMEND, true, redrawOffers)
  setRecommend = this.recommend.set
  defaultRecommend = this.recommend.restore
  isRecommendOn = this.recommend.get

  private readonly dailyTip = this.onOff(Key.SETTING_DAILY_TIP, true, () =>
    EventManager.Instance.emit(EventKey.DAILY_TIP_CHANGE),
  )
  setDailyTip = this.dailyTip.set
  defaultDailyTip = this.dailyTip.restore
  isDailyTipOn = this.dailyTip.get

  private readonly talk = this.onOff(Key.SETTING_TALK, true, () => EventManager.Instance.emit(EventKey.TALK_CHANGE))
  setTalk = this.talk.set
  defaultTalk = this.talk.restore
  isTalkOn = this.talk.get

  private readonly skipAnim = this.onOff(Key.SETTING_SKIP_ANIM, false)
  setSkipAnim = this.skipAnim.set
  defaultSkipAnim = this.skipAnim.restore
  isSkipAnimOn = this.skipAnim.get

  private readonly skillDetail = this.onOff(Key.DESC_SKILL_SHOW_DETAIL, false, (on) =>
    DescriptionManager.Instance.setSkillDetailOn(on),
  )
  setSkillDetail = this.skillDetail.set
  defaultSkillDetail = this.skillDetail.restore
  isSkillDetailOn = this.skillDetail.get

  private readonly optimizeMode = this.onOff(Key.SETTING_OPTIMIZE_MODE, false, () =>
    BattleObjectManager.Instance.resetOptimizeMode(),
  )
  setOptimizeMode = this.optimizeMode.set
  defaultOptimizeMode = this.optimizeMode.restore
  isOptimizeModeOn = this.optimizeMode.get

  private readonly timePause = this.onOff(Key.SETTING_TIME_PAUSE, true)
  setTimePause = this.timePause.set
  defaultTimePause = this.timePause.restore
  isTimePauseOn = this.timePause.get

  private readonly deviceVibrate = this.onOff(Key.SETTING_DEVICE_VIBRATE, true, (on) =>
    SDKManager.Instance.setCanVibrate(on),
  )
  setDeviceVibrate = this.deviceVibrate.set
  defaultDeviceVibrate = this.deviceVibrate.restore
  isDeviceVibrateOn = this.deviceVibrate.get

  private readonly cameraShake = this.onOff(Key.SETTING_CAMERA_SHAKE, true, (on) =>
    GameManager.Instance.setCameraShakeOn(on),
  )
  setCameraShake = this.cameraShake.set
  defaultCameraShake = this.cameraShake.restore
  isCameraShakeOn = this.cameraShake.get

  private readonly sprintGod = this.onOff(Key.SETTING_SPRINT_GOD, false)
  setSprintGod = this.sprintGod.set
  defaultSprintGod = this.sprintGod.restore
  isSprintGodOn = this.sprintGod.get

  private readonly hurtGod = this.onOff(Key.SETTING_HURT_GOD, false)
  setHurtGod = this.hurtGod.set
  defaultHurtGod = this.hurtGod.restore
  isHurtGodOn = this.hurtGod.get

  private readonly infiniteRefresh = this.onOff(Key.INFINITE_REFRESH, false, redrawOffers)
  setInfiniteRefresh = this.infiniteRefresh.set
  defaultInfiniteRefresh = this.infiniteRefresh.restore
  isInfiniteRefreshOn = this.infiniteRefresh.get

  private readonly sprintGodAllowed = this.onOff(Key.CAN_SET_SPRINT_GOD, false)
  setCanSetSprintGod = this.sprintGodAllowed.set
  canSetSprintGod = this.sprintGodAllowed.get

  private readonly hurtGodAllowed = this.onOff(Key.CAN_SET_HURT_GOD, false)
  setCanSetHurtGod = this.hurtGodAllowed.set
  canSetHurtGod = this.hurtGodAllowed.get

  private readonly infiniteRefreshAllowed = this.onOff(Key.CAN_SET_INFINITE_REFRESH, false)
  setCanSetInfiniteRefresh = this.infiniteRefreshAllowed.set
  canSetInfiniteRefresh = this.infiniteRefreshAllowed.get

  private readonly unlockErosionMax = this.onOff(Key.SETTING_UNLOCK_EROSION_MAX, false)
  setUnlockErosionMax = this.unlockErosionMax.set
  isUnlockErosionMaxOn = this.unlockErosionMax.get

  private readonly beautyBorder = this.onOff(Key.SETTING_BEAUTY_BORDER, true, () =>
    EventManager.Instance.emit(EventKey.BEAUTY_BORDER_CHANGE),
  )
  setBeautyBorder = this.beautyBorder.set
  isBeautyBorderOn = this.beautyBorder.get

  private readonly weaponRecordMerge = this.onOff(Key.SETTING_WEAPON_RECORD_MERGE, true)
  setWeaponRecordMerge = this.weaponRecordMerge.set
  isWeaponRecordMergeOn = this.weaponRecordMerge.get

  private readonly useCustomMinionName = this.onOff(Key.USE_CUSTOM_MINION_NAME, true)
  setUseCustomMinionName = this.useCustomMinionName.set
  isUseCustomMinionName = this.useCustomMinionName.get

  private readonly useCustomEnemyName = this.onOff(Key.USE_CUSTOM_ENEMY_NAME, false)
  setUseCustomEnemyName = this.useCustomEnemyName.set
  isUseCustomEnemyName = this.useCustomEnemyName.get

  private readonly bulletOpacity = this.numeric(
    Key.SETTING_BULLET_OPACITY,
    () => 1,
    () => EventManager.Instance.emit(EventKey.CHANGE_BULLET_OPACITY),
  )
  setBulletOpacity = this.bulletOpacity.set
  defaultBulletOpacity = this.bulletOpacity.restore
  getBulletOpacity = this.bulletOpacity.get

  private readonly minionOpacity = this.numeric(
    Key.SETTING_MINION_OPACITY,
    () => 1,
    () => EventManager.Instance.emit(EventKey.CHANGE_MINION_OPACITY),
  )
  setMinionOpacity = this.minionOpacity.set
  defaultMinionOpacity = this.minionOpacity.restore
  getMinionOpacity = this.minionOpacity.get

  private readonly cameraSpeedMode = this.numeric(
    Key.SETTING_CAMERA_SPEED,
    () => (this.selections.getSelectInstanceDifficulty() >= InstanceDifficulty.NIGHTMARE ? 1 : 0),
    () => BattleObjectManager.Instance.resetCameraSpeedMode(),
  )
  setCameraSpeedMode = this.cameraSpeedMode.set
  defaultCameraSpeedMode = this.cameraSpeedMode.restore
  getCameraSpeedMode = this.cameraSpeedMode.get

  private readonly mouseTypeMode = this.numeric(
    Key.SETTING_MOUSE_TYPE,
    () => 0,
    (mode) => GameManager.Instance.setMouseMoveType(mode),
  )
  setMouseTypeMode = this.mouseTypeMode.set
  defaultMouseTypeMode = this.mouseTypeMode.restore
  getMouseTypeMode = this.mouseTypeMode.get

  private readonly transMode = this.numeric(Key.SETTING_TRANS_MODE, () => 0)
  setTransMode = this.transMode.set
  getTransMode = this.transMode.get

  /** Names are joined by "_", so none may hold one. */
  setCustomMinionNames = (names: readonly string[]) => this.store.set(Key.CUSTOM_MINION_NAME, names.join('_'))
  setCustomEnemyNames = (names: readonly string[]) => this.store.set(Key.CUSTOM_ENEMY_NAME, names.join('_'))
  getCustomMinionNames = () => this.store.getList(Key.CUSTOM_MINION_NAME)
  getCustomEnemyNames = () => this.store.getList(Key.CUSTOM_ENEMY_NAME)

  private onOff(key: Key, isOnByDefault: boolean, apply?: (on: boolean) => void): Setting<boolean> {
    return this.setting(key, (text) => (text ? text === 'true' : isOnByDefault), apply)
  }

  private numeric(key: Key, fallback: () => number, apply?: (value: number) => void): Setting<number> {
    return this.setting(key, (text) => numberOr(text, fallback()), apply)
  }

  private setting<T extends boolean | number>(
    key: Key,
    parse: (text: string) => T,
    apply?: (value: T) => void,
  ): Setting<T> {
    const get = () => parse(this.store.getText(key))
    return {
      get,
      set: (value) => {
        this.store.set(key, value)
        apply?.(value)
      },
      restore: () => {
        this.store.forget(key)
        apply?.(get())
      },
    }
  }
}
