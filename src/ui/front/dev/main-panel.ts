/*
 * Defines the developer buttons outside a battle: deleting the save, unlocking content, going
 * online and trying out ads. The unlocks form a table of their own, so that one button can press
 * them all while each keeps a button as well. The managers are looked up at each press and not
 * when the table is made.
 */
import { range } from '@/data/range'
import { AdScene, CustomBlessType, CustomDifficultyType, InstanceDifficulty, InstanceType } from '@/data/vocab'
import { BattleConfigDataManager, DataManager, GameManager, SDKManager } from '@/managers'
import { reportAdOffered, watchAd } from '@/ui/common/ads'
import { ask } from '@/ui/common/ask'
import { ButtonPanel, type PanelButtons } from './button-panel'

const profile = () => DataManager.Instance
const tables = () => BattleConfigDataManager.Instance
const tip = (text: string) => GameManager.Instance.showTipLabel(text)

/**
 * An entry added here gets its own button and also joins `_unlockAll`.
 */
const UNLOCKS: PanelButtons = {
  _unlockAllRole: { label: '解锁全角色', press: () => tables().getAllRoleIdList().forEach(profile().unlockRole) },
  _unlockAllDifficulty: {
    label: '解锁全难度',
    press: () => range(InstanceDifficulty.EASY, InstanceDifficulty.HELL).forEach(profile().unlockInstanceDifficulty),
  },
  _unlockAllSkill: {
    label: '解锁全武器/技能',
    press() {
      // Both bounds are exclusive: ids 101 to 3999 are unlocked, 100 and 4000 are not.
      for (const id of tables().getSkillDataMap().keys()) if (id > 100 && id < 4000) profile().unlockSkill(id)
    },
  },
  _unlockCustomDifficulty: { label: '解锁侵蚀功能', press: () => profile().unlockCustomDifficultyFunc() },
  _unlockAllCustom: {
    label: '解锁全侵蚀/祝福',
    press() {
      // MAX lies one past the last type and 0 is left out, so both ranges run from 1 to MAX - 1.
      range(1, CustomDifficultyType.MAX - 1).forEach(profile().unlockCustomDifficultyType)
      range(1, CustomBlessType.MAX - 1).forEach(profile().unlockCustomBlessType)
    },
  },
  _unlockAllModuleInventory: {
    label: '解锁全天赋/能力',
    press() {
      for (const id of tables().getModuleDataMap().keys()) profile().unlockModule(id)
      for (const id of tables().getInventoryDataMap().keys()) profile().unlockInventory(id)
    },
  },
  _unlockAllInstanceType: {
    label: '解锁全章节',
    press: () => range(InstanceType.MAIN, InstanceType.BOSS_RUSH).forEach(profile().unlockInstanceType),
  },
}

/**
 * Handed to `ask`, so it runs only after a yes.
 */
function deleteSave(): void {
  profile().clearUserData()
  tip('GM: 已删档！！')
}

/**
 * No entry sets `staysOpen`, so the panel closes after each press, and the next one needs it
 * opened again.
 */
export const mainButtons = (): PanelButtons => ({
  _deleteAccount: { label: '删档！', press: () => ask('game_clear_user_data', deleteSave, { isLoss: true }) },
  _unlockAll: { label: '一键全解锁！', press: () => Object.values(UNLOCKS).forEach((unlock) => unlock.press()) },
  ...UNLOCKS,
  _openOnline: {
    label: '打开联机大厅',
    // Entering is handed over as a callback, which leaves its moment to the black animation.
    press: () => GameManager.Instance.showBlackAnim(() => GameManager.Instance.enterOnline()),
  },
  _showAd: { label: '播放广告', press: () => watchAd(AdScene.TEST, () => tip('播放广告测试成功')) },
  _showAdTool: { label: '拉起广告测试工具', press: () => SDKManager.Instance.testAd() },
})

/** The developer panel outside a battle. */
export class UITestMainController extends ButtonPanel {
  protected readonly buttons = mainButtons()

  /**
   * Reports the ad as offered when the panel is set up, whether or not it is watched.
   */
  override onInit(): void {
    super.onInit()
    reportAdOffered(AdScene.TEST)
  }
}
