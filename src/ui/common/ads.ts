// The rewarded ads of the phone packages, with the steps that are reported of each.
import { type AdScene, AdStep, Const, PackageType } from '@/data/vocab'
import { AdManager, BattleProcessManager, GameManager, ReportManager } from '@/managers'

export function offersAds(): boolean {
  return GameManager.Instance.isMobie() && !Const.BANHAO_MODE && !BattleProcessManager.Instance.isMultiPlayer()
}

/** In the phone stores' packages a new try costs a coin. The others neither take coins nor give any. */
export function usesReviveCoins(): boolean {
  return GameManager.Instance.isMobie() && Const.PACKAGE_TYPE !== PackageType.ANDROID
}

export function reportAdOffered(scene: AdScene): void {
  ReportManager.Instance.reportAdStep(scene, AdStep.AD_SHOW)
}

/** The screen that asked may be gone by the time of the `reward`. */
export function watchAd(scene: AdScene, reward: () => void): void {
  ReportManager.Instance.reportAdStep(scene, AdStep.AD_CLICK)
  AdManager.Instance.playRewardedAd(scene, (isEarned) => {
    if (!isEarned) return
    reward()
    ReportManager.Instance.reportAdStep(scene, AdStep.AD_REWARD)
  })
}
