import { Logger } from '@/core/logger'
import { type AdScene, AdStep } from '@/data/vocab'
import { engine } from '@/engine'
import { AudioManager, GameManager, NetworkManager, ReportManager, SDKManager } from '@/managers'
import { text } from '@/texts/text'

const SHORTEST_AD_MS = 5000
/** Timers may fire a little early by the wall clock, which would count as cheating. */
const SIMULATED_AD_MS = SHORTEST_AD_MS + 50
const HOST_PATIENCE_MS = 90_000
/** The game's own failure code, for an ad that ended too soon. */
const TOO_SHORT = '777'

interface RunningAd {
  scene: AdScene
  onResult: (rewarded: boolean) => void
  startedAt: number
  cancelTimer: () => void
}

/** Runs one rewarded ad at a time: the host's where it has a provider, a plain wait elsewhere. */
export class AdManager {
  private isReady = false
  private ad: RunningAd | null = null

  initAdManager(): void {
    SDKManager.Instance.initAd()
    this.isReady = true
  }

  /** Ignored, without an answer, before `initAdManager`, during another ad and in an online game. */
  playRewardedAd(scene: AdScene, onResult: (rewarded: boolean) => void): void {
    if (!this.isReady || this.ad || NetworkManager.Instance.isOnline()) return
    const { clock } = engine.platform
    const byHost = SDKManager.Instance.hasAdProvider()
    const cancelTimer = byHost
      ? clock.after(HOST_PATIENCE_MS, () => this.onAdFail())
      : clock.after(SIMULATED_AD_MS, () => this.onAdFinish())
    this.ad = { scene, onResult, startedAt: clock.now(), cancelTimer }
    GameManager.Instance.setTipLoading(true)
    ReportManager.Instance.reportAdStep(scene, AdStep.AD_PLAY)
    AudioManager.Instance.stopMusic()
    if (byHost) SDKManager.Instance.showAd()
    else Logger.log('模拟看广告')
  }

  onAdFinish(): void {
    if (!this.ad) return
    if (engine.platform.clock.now() - this.ad.startedAt < SHORTEST_AD_MS) return this.onAdFail(TOO_SHORT)
    Logger.log('正常播放结束，下放奖励')
    ReportManager.Instance.reportAdStep(this.ad.scene, AdStep.AD_FINISH)
    this.end(this.ad, true)
  }

  onAdSkip(): void {
    if (!this.ad) return
    Logger.log('播放中途退出，不发奖励')
    ReportManager.Instance.reportAdStep(this.ad.scene, AdStep.AD_SKIP)
    this.end(this.ad, false)
  }

  onAdFail(code = ''): void {
    Logger.error(code ? `广告出错, 广告错误码：${code}` : '广告出错, 无错误码')
    ReportManager.Instance.reportAdStep(this.ad?.scene ?? null, AdStep.AD_FAIL, code)
    if (!this.ad) {
      const tip = text(`err_ad_tip_${code}`)
      if (tip) GameManager.Instance.showTipLabel(tip)
      return
    }
    Logger.error('广告播放失败')
    GameManager.Instance.showTipLabel(code === TOO_SHORT ? text('ad_cheat') : `${text('ad_fail')} ${code}`)
    this.end(this.ad, false)
  }

  /** The caller hears last, so that its callback may start the next ad, or fail, without leaving the screen blocked. */
  private end(ad: RunningAd, rewarded: boolean): void {
    ad.cancelTimer()
    this.ad = null
    GameManager.Instance.setTipLoading(false)
    AudioManager.Instance.continueMusic()
    ad.onResult(rewarded)
  }
}
