import { showLastingNotices, showNotice } from '@/app/game/trouble'
import { pauseUnlessOnline } from '@/app/input/ui-commands'
import { showTip } from '@/app/text/tips'
import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import { Const, EventKey, PackageType } from '@/data/vocab'
import { engine } from '@/engine'
import { AdManager, DataManager, EventManager, GameManager, LanguageManager, ReportManager } from '@/managers'
import { downloadCloudSave, getCloudSaveList, uploadCloudSave } from './cloud-saves'
import { fittingResolutions, storeLanguageOf } from './host-facts'
import { addressOf, type LinkName } from './links'

const UNKNOWN_DEVICE = 'Editor'
const HOST_PATIENCE_MS = 5000
const NO_DEVICE_ID = 'This device did not tell who it is, so the game uses a stand-in profile.'

const host = () => engine.platform.host

/** The one way to whatever hosts the game: its messages, its window, its files and its store. */
export class SDKManager {
  readonly getCloudSaveList = getCloudSaveList
  readonly uploadCloudSave = uploadCloudSave
  readonly downloadCloudSave = downloadCloudSave
  private isInited = false
  private hasDeviceId = false
  private hasDeviceInfo = false
  private deviceBrand = UNKNOWN_DEVICE
  private osType = UNKNOWN_DEVICE
  private resolutions: string[] = []

  private readonly answers = new Map<string, (text: string) => void>([
    ['getDeviceId', (id) => this.onDeviceId(id)],
    ['getDeviceInfo', (info) => this.onDeviceInfo(info)],
    ['onAdFinish', () => AdManager.Instance.onAdFinish()],
    ['onAdSkip', () => AdManager.Instance.onAdSkip()],
    ['onAdFail', (code) => AdManager.Instance.onAdFail(code)],
    ['onLoginSucc', (account) => this.onLoginSuccess(account)],
    ['onLoginFail', (error) => this.onLoginFailure(error)],
  ])

  /** When it is done the profile is loaded, also if the host has kept silent. */
  async initSDKManager(): Promise<void> {
    if (this.isInited) return
    const { clock, display } = engine.platform
    host().onVisibility((hidden) => this.onVisibility(hidden))
    host().onAnswer((name, text) => this.answers.get(name)?.(text))
    display.onFullWindow((on) => this._setFullScreenCallback(on))
    DataManager.Instance.initLanguage(storeLanguageOf(host().language()))
    for (const message of ['initSDK', 'getDeviceId', 'getDeviceInfo']) host().send(message)

    const deadline = clock.now() + HOST_PATIENCE_MS
    while (!(this.hasDeviceId && this.hasDeviceInfo) && clock.now() < deadline) await engine.nextFrame()
    if (!this.hasDeviceId) this.onDeviceId('')

    this.resolutions = fittingResolutions(display.size().width)
    if (DataManager.Instance.isFullWindow()) this.setFullWindow(true)
    else this._setResolution(DataManager.Instance.getResolution())
    this.isInited = true
  }

  // Device and window

  getDeviceBrand(): string {
    return this.deviceBrand
  }
  getOsType(): string {
    return this.osType
  }
  /** No package runs under a store client's big-picture or handheld mode. */
  isForceFullScreen(): boolean {
    return false
  }
  isDeckMode(): boolean {
    return false
  }
  canResizeWindow(): boolean {
    return engine.platform.display.resizeWindow !== undefined
  }
  getFitResolutionList(): readonly string[] {
    return this.resolutions
  }
  /** The setting changes only when the window answers. */
  setFullWindow(on: boolean): void {
    engine.platform.display.setFullWindow(on)
  }
  setNextResolution(): void {
    this.stepResolution(1)
  }
  setLastResolution(): void {
    this.stepResolution(-1)
  }
  /** @public */
  setFPS(rate: number): void {
    engine.targetFrameRate = rate
  }
  /** @public */
  setCanVibrate(on: boolean): void {
    DataManager.Instance.setDeviceVibrate(on)
  }
  /** The host chooses the length. */
  vibrate(): void {
    if (DataManager.Instance.isDeviceVibrateOn()) host().send('vibrate')
  }
  _setFullScreenCallback(on: boolean): void {
    DataManager.Instance.setFullWindow(on)
    if (!on) pauseUnlessOnline()
    EventManager.Instance.emit(EventKey.WINDOW_CHANGE)
  }
  _setResolutionCallback(width: number, height: number): void {
    DataManager.Instance.setResolution(width, height)
    EventManager.Instance.emit(EventKey.WINDOW_CHANGE)
  }

  // Application

  exit(): void {
    const profile = DataManager.Instance
    profile.saveNow()
    const texts = LanguageManager.Instance
    const message = texts.getText(profile.whyUnsaved() ?? 'game_exit_done')
    host().quit({ message, restartLabel: texts.getText('game_exit_again') })
  }
  hasLink(link: LinkName): boolean {
    return addressOf(link) !== ''
  }
  openLink(link: LinkName): void {
    if (this.hasLink(link)) this.openUrl(addressOf(link))
  }
  openUrl(url: string): void {
    host().openUrl(url)
  }
  async copyToClipboard(text: string): Promise<void> {
    const copied = await host().copyText(text)
    showTip(copied ? 'copy_succ' : 'copy_fail')
  }
  showVirtualKeyboard(): void {
    Logger.log('[sdk] showVirtualKeyboard')
  }
  readonly showLastingNotices = showLastingNotices
  showErrorView(message: string): void {
    engine.platform.log('error', `SDK: ${message}`)
    showNotice(message)
  }
  finishAchievement(id: string | number): void {
    Logger.log('[sdk] finishAchievement', id)
  }
  /** No host filters words. */
  dirtyWordFilter(text: string, callback: (filtered: string) => void): void {
    callback(text)
  }

  // Files

  /** Returns whether the storage took the text. */
  writeFile(content: string, name: string): boolean {
    return Utils.localStorageSetItemNoUid(name, content)
  }
  /** A file that was never written is read without a text. */
  readFile(name: string, callback: (ok: boolean, content: string | null) => void): void {
    callback(true, Utils.localStorageGetItemNoUid(name))
  }

  // Stores, login and ads

  /** @public */
  openSteamStorePage(): void {
    if (Const.PACKAGE_TYPE === PackageType.HYKB || Const.PACKAGE_TYPE === PackageType.TAPTAP)
      host().send('openStorePage')
    else this.openLink('store')
  }
  openPrivacy(): void {
    this.openLink('privacy')
  }
  login(): void {
    if (Const.PACKAGE_TYPE === PackageType.TAPTAP) host().send('login')
  }
  /** Without a provider a rewarded ad is a plain wait, and must not be called an ad. */
  hasAdProvider(): boolean {
    return GameManager.Instance.isMobie() && host().hasAds
  }
  /** True when the cloud copies never leave this device. */
  isCloudLocal(): boolean {
    return host().cloud.isLocal ?? false
  }
  initAd(): void {
    host().send('initAd')
  }
  showAd(): void {
    host().send('showAd')
  }
  testAd(): void {
    host().send('testAd')
  }

  /** The id names the save files, so it must not hold a path; only the first answer counts. */
  private onDeviceId(answer: string): void {
    if (this.hasDeviceId) return
    this.hasDeviceId = true
    const id = answer.replace(/[/\\]/g, '')
    if (!id) this.showErrorView(NO_DEVICE_ID)
    DataManager.Instance.initUserUid(id || DataManager.Instance.getUserUid())
  }

  private onDeviceInfo(info: string): void {
    const [brand, osType = ''] = info.split('(-)')
    this.deviceBrand = brand
    this.osType = osType
    this.hasDeviceInfo = true
  }

  private onVisibility(hidden: boolean): void {
    EventManager.Instance.emit(EventKey.ENTER_BACKGROUND, hidden)
    if (!hidden) return
    // A hidden page may be closed without another frame.
    DataManager.Instance.saveNow()
    ReportManager.Instance.reportExitGame()
  }

  /** A host without a store says "local", and the player must not take that for an account. */
  private onLoginSuccess(account: string): void {
    if (account === 'local') showTip('login_local')
    EventManager.Instance.emit(EventKey.LOGIN_SUCCESS)
  }

  private onLoginFailure(error: string): void {
    Logger.error(`[sdk] 登陆异常：${error}`)
    showTip('login_fail')
  }

  private stepResolution(step: number): void {
    const list = this.resolutions
    const index = Math.max(0, list.indexOf(DataManager.Instance.getResolution()))
    this._setResolution(list[(index + step + list.length) % list.length])
  }

  /** The setting changes only when the window answers. */
  private _setResolution(resolution: string): void {
    const [width, height] = resolution.split('x').map(Number)
    engine.platform.display.resizeWindow?.(width, height, () => this._setResolutionCallback(width, height))
  }
}
