// Every screen, by the name it is opened with. Like `managers.ts`, this file imports the classes as types only, so any
// folder may use it: the controller's `onInit` decides what `UIManager.open` accepts as that screen's `data`.
import { screenRow as row, UIPauseType } from '@/app/screens/screen-row'
import type { UIBattleBossTipController } from '@/ui/battle/banners/boss-tip-controller'
import type { UIBattleDayTipController } from '@/ui/battle/banners/day-tip-controller'
import type { UIInBattleController } from '@/ui/battle/canvas/ui-in-battle-controller'
import type {
  UIGuideAttackController,
  UIGuideMoveController,
  UIGuideSprintController,
} from '@/ui/battle/guide/prompt-controllers'
import type { UIBattleController } from '@/ui/battle/hud/ui-battle-controller'
import type { UISkillSelectController } from '@/ui/between_days/choice/skill-select-controller'
import type { UIBattleDayEndController } from '@/ui/between_days/day_end/day-end-controller'
import type { UIBattleChooseController } from '@/ui/between_days/route/route-controller'
import type { UIBattleShopBlackController, UIBattleShopController } from '@/ui/between_days/shop/shop-controller'
import type { UITipLoadingController } from '@/ui/dialogs/busy/busy-controller'
import type { UIConfirmBigController, UIConfirmController } from '@/ui/dialogs/confirm/confirm-controller'
import type { UITipLabelController } from '@/ui/dialogs/toast/toast-controller'
import type { UILoadingController } from '@/ui/dialogs/transition/transition-controller'
import type { UIBookController } from '@/ui/front/compendium/book-controller'
import type { UICreditController } from '@/ui/front/credits/credit-controller'
import type { UITestController } from '@/ui/front/dev/battle-panel'
import type { UITestMainController } from '@/ui/front/dev/main-panel'
import type { UITestPropertyController } from '@/ui/front/dev/property-picker'
import type { UIRecordController } from '@/ui/front/records/record-controller'
import type { UIChangeSaveController } from '@/ui/front/saves/change-save-controller'
import type { UICloudSaveController } from '@/ui/front/saves/cloud-save-controller'
import type { UISettingController } from '@/ui/front/settings/settings-controller'
import type { UISplashController } from '@/ui/front/splash/splash-controller'
import type { UIStoryController } from '@/ui/front/story/story-controller'
import type { UILoginController } from '@/ui/front/title/title-controller'
import type { UIUnlockRoleController } from '@/ui/front/unlock/unlock-controller'
import type { UIOnlineController } from '@/ui/online/lobby/lobby-controller'
import type { UIOnlineMultiController, UIOnlineServerController } from '@/ui/online/popups/popup-controllers'
import type { UINetLoadingController } from '@/ui/online/waiting/net-loading-controller'
import type { UIBattleDeadController } from '@/ui/results/dead/dead-controller'
import type { UIBattlePauseController } from '@/ui/results/pause/pause-controller'
import type { UIBattleStatusController } from '@/ui/results/status/status-controller'
import type { UIMainController } from '@/ui/setup/main-controller'
import type { UITalkController } from '@/ui/talk/talk-controller'

/**
 * Builds the tables of screens once, when the module loads. Each entry calls `row` with a prefab
 * path and, for some, a pause type; the type argument names the controller and is gone at run
 * time, so the compiler does not compare it with the key or the path. The tables build on each
 * other by spreading: the developer screens go into the battle screens, and those with the menu
 * screens into `SCREENS`. A spread carries over what `row` returned and does not call it again. As
 * these are constants, each table must stand below the ones it spreads, or loading throws.
 */
const { ALL, OFFLINE, InBattle } = UIPauseType

/** Whichever of these is open gives way to the next scene. */
export const MENU_SCREENS = {
  UISplashController: row<UISplashController>('module/splash/prefab/UISplash'),
  UIStoryController: row<UIStoryController>('module/story/prefab/UIStory'),
  UILoginController: row<UILoginController>('module/login/prefab/UILogin'),
  UIMainController: row<UIMainController>('module/main/prefab/UIMain'),
  UIOnlineController: row<UIOnlineController>('module/online/prefab/UIOnline'),
  UIOnlineServerController: row<UIOnlineServerController>('module/online/prefab/UIOnlineServer'),
  UIOnlineMultiController: row<UIOnlineMultiController>('module/online/prefab/UIOnlineMulti'),
  UIBookController: row<UIBookController>('module/book/prefab/UIBook'),
  UISettingController: row<UISettingController>('module/setting/prefab/UISetting'),
}

/** Only a test build has these. */
export const DEVELOPER_SCREENS = {
  UITestController: row<UITestController>('module/test_ui/prefab/UITest', OFFLINE),
  UITestMainController: row<UITestMainController>('module/test_ui/prefab/UITestMain', OFFLINE),
  UITestPropertyController: row<UITestPropertyController>('module/test_ui/prefab/UITestProperty', OFFLINE),
}

/** These end with the battle, in this order. */
export const BATTLE_SCREENS = {
  ...DEVELOPER_SCREENS,
  UISkillSelectController: row<UISkillSelectController>('module/skill_select/prefab/UISkillSelect', OFFLINE),
  UIBattleController: row<UIBattleController>('module/battle_ui/prefabs/UIBattle'),
  UIBattleBossTipController: row<UIBattleBossTipController>('module/battle_tip/prefab/UIBattleBossTip', ALL),
  UIBattleChooseController: row<UIBattleChooseController>('module/battle_choose/prefab/UIBattleChoose', ALL),
  UIBattleDayEndController: row<UIBattleDayEndController>('module/battle_day_end/prefab/UIBattleDayEnd', ALL),
  UIBattleDayTipController: row<UIBattleDayTipController>('module/battle_tip/prefab/UIBattleDayTip'),
  UIBattleDeadController: row<UIBattleDeadController>('module/battle_dead/prefab/UIBattleDead', ALL),
  UIBattlePauseController: row<UIBattlePauseController>('module/battle_pause/prefab/UIBattlePause', OFFLINE),
  UIBattleStatusController: row<UIBattleStatusController>('module/battle_status/prefab/UIBattleStatus', OFFLINE),
  UIBattleShopController: row<UIBattleShopController>('module/battle_shop/prefab/UIBattleShop', ALL),
  UIBattleShopBlackController: row<UIBattleShopBlackController>('module/battle_shop/prefab/UIBattleShopBlack', ALL),
  UIBattleTreasureController: row('module/battle_treasure/prefab/UIBattleTreasure', ALL),
  UIInBattleController: row<UIInBattleController>('module/battle_in_ui/prefab/UIInBattle'),
  UITalkController: row<UITalkController>('module/talk/prefab/UITalk', ALL),
  UIGuideAttackController: row<UIGuideAttackController>('module/guide/prefab/UIGuideAttack', ALL),
  UIGuideMoveController: row<UIGuideMoveController>('module/guide/prefab/UIGuideMove', ALL),
  UIGuideSprintController: row<UIGuideSprintController>('module/guide/prefab/UIGuideSprint', ALL),
}

/**
 * The groups and, after them, the screens that belong to neither, so a loop over `MENU_SCREENS` or
 * `BATTLE_SCREENS` does not reach the confirm, save or loading screens. `UITestController`, for
 * example, arrives here through `DEVELOPER_SCREENS` and then `BATTLE_SCREENS`, still with
 * `OFFLINE`. Keys must differ between the groups and this list: a later entry with the same key
 * would replace the earlier one here, while the group kept its own. The key is the screen's name
 * even where the class is called otherwise, as with `UIUnlockController`, whose type is
 * `UIUnlockRoleController`. Spreading keeps the order of the keys, so the battle screens stand
 * here in the order of their own table.
 */
export const SCREENS = {
  ...MENU_SCREENS,
  ...BATTLE_SCREENS,
  UIConfirmController: row<UIConfirmController>('module/confirm/prefab/UIConfirm', InBattle),
  UIConfirmBigController: row<UIConfirmBigController>('module/confirm/prefab/UIConfirmBig'),
  UIChangeSaveController: row<UIChangeSaveController>('module/change_save/prefab/UIChangeSave'),
  UICloudSaveController: row<UICloudSaveController>('module/cloud_save/prefab/UICloudSave'),
  UICreditController: row<UICreditController>('module/credit/prefab/UICredit'),
  UIRecordController: row<UIRecordController>('module/record/prefab/UIRecord'),
  UIUnlockController: row<UIUnlockRoleController>('module/unlock/prefab/UIUnlock'),
  UILoadingController: row<UILoadingController>('module/loading/prefab/UILoading'),
  UINetLoadingController: row<UINetLoadingController>('module/loading/prefab/UINetLoading'),
  UITipLoadingController: row<UITipLoadingController>('module/loading/prefab/UITipLoading'),
  UITipLabelController: row<UITipLabelController>('module/loading/prefab/UITipLabel'),
}
