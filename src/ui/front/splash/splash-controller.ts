/*
 * Leads the player from the start of the game to the opening story, with all fades played on the
 * opacity of the one Content node. A store login takes the place of the logo; otherwise the logo
 * comes first and a language question may follow. A question ends the running chain, and the
 * answer goes on through leaveQuestion, which starts a new one. Both ways meet in finish.
 */
import { Logger } from '@/core/logger'
import { CanvasLayerEnum, Const, EventKey, type LanguageType, LauchStep, PackageType } from '@/data/vocab'
import { type Node, Opacity, type Tween, tween, tweens } from '@/engine'
import { DataManager, GameManager, ReportManager, SDKManager } from '@/managers'
import { offeredLanguages } from '@/texts'
import { ScreenController } from '@/ui/kit'
import { fetchWayIn } from '../fetch-ahead'
import { switchLanguage } from '../switch-language'
import { playOpeningStory } from './opening-story'

type Card = 'Logo' | 'Languages' | 'Controls' | 'Login'
type Chain = Tween<Opacity>

const FADE_SECONDS = 0.3
const LOGO_SECONDS = 1.5
const CONTROLS_SECONDS = 2
const PAUSE_AFTER_LOGO = 0.2
const PAUSE_AFTER_LANGUAGE = 0.5

const fadeIn = (chain: Chain) => chain.to(FADE_SECONDS, { opacity: 255 }, 'circOut')
const fadeOut = (chain: Chain) => chain.to(FADE_SECONDS, { opacity: 0 }, 'circOut')
/**
 * The logo takes 0.3 + 1.5 + 0.3 = 2.1 seconds, the controls notice 0.3 + 2 + 0.3 = 2.6.
 */
const showFor = (seconds: number, chain: Chain) => fadeOut(fadeIn(chain).delay(seconds))

const isPhone = () => GameManager.Instance.isMobie()
const needsStoreLogin = () => Const.PACKAGE_TYPE === PackageType.TAPTAP && !Const.BANHAO_MODE

/**
 * Among phone packages just the ANDROID one may ask. A stored language, or fewer than two to
 * choose from, also skips the question.
 */
function needsLanguage(): boolean {
  const mayAsk = !isPhone() || Const.PACKAGE_TYPE === PackageType.ANDROID
  return mayAsk && DataManager.Instance.isNoLanguageType() && offeredLanguages().length > 1
}

/** The first screen of every start. It shows one card at a time, and then opens the story. */
export class UISplashController extends ScreenController {
  override layer = CanvasLayerEnum.Main
  /** A key's click lands late and a host may answer twice: only the first answer counts. */
  private isAnswered = false

  private get content(): Node {
    return this.node.at('SafeArea/Content')
  }

  override onInit(): void {
    ReportManager.Instance.reportLaunchStep(LauchStep.FINISH_SPLASH_OPEN)
    fetchWayIn(!DataManager.Instance.needsTutorial())
    if (needsStoreLogin()) return this.askForLogin()

    this.showCard('Logo')
    const logo = showFor(LOGO_SECONDS, this.newChain())
    // The cards are swapped while Content is at opacity 0, between the two fades, so the change is
    // not seen.
    if (needsLanguage()) fadeIn(logo.delay(PAUSE_AFTER_LOGO).call(() => this.askForLanguage())).start()
    else this.finish(logo, PAUSE_AFTER_LOGO)
  }

  /**
   * All cards share one fader, so a running tween is stopped before a new one writes to it. An
   * answer given during a fade-in therefore fades out from the opacity reached so far.
   */
  private newChain(): Chain {
    const fader = this.content.get(Opacity)
    tweens.stopAll(fader)
    return tween(fader)
  }

  private showCard(name: Card | null): void {
    // Without the lock, the first button to appear would take the focus from the one that is meant to have it.
    this.lockInput()
    // With null no name matches, and all cards are hidden.
    for (const card of this.content.children) card.active = card.name === name
    this.unlockInput()
  }

  /** What follows the last card that has faded: the controls notice where there are controls, and the story. */
  private finish(chain: Chain, pause: number): void {
    // The result of showFor is not needed, because its steps are added to the chain itself and the
    // story call lands behind them. A phone skips the pause along with the notice.
    if (!isPhone())
      showFor(
        CONTROLS_SECONDS,
        chain.delay(pause).call(() => this.showCard('Controls')),
      )
    // The splash stays until the story reports that it has opened, so there is no gap between
    // them.
    chain.call(() => playOpeningStory(() => this.close())).start()
  }

  private askForLanguage(): void {
    for (const language of offeredLanguages())
      this.onClick(this.content.at(`Languages/List/${language}`), () => this._dealLanguageChange(language))
    this.showCard('Languages')
  }

  private askForLogin(): void {
    this.node.get(Opacity, 'UnSafeArea/Bg').opacity = 0
    this.onClick(this.content.at('Login/LoginBtn'), () => this._onClickLoginBtn())
    this.listen(EventKey.LOGIN_SUCCESS, this._dealLoginSucc)
    this.showCard('Login')
    fadeIn(this.newChain()).start()
  }

  private _onClickLoginBtn(): void {
    // The answer comes back as LOGIN_SUCCESS. After a failure the card simply stays, and the
    // button can be pressed again.
    SDKManager.Instance.login()
  }

  private _dealLanguageChange(languageType: LanguageType): void {
    if (this.isAnswered) return
    this.leaveQuestion()
    switchLanguage(languageType)
  }

  private _dealLoginSucc(): void {
    if (this.isAnswered) return
    Logger.log('登陆成功！')
    this.leaveQuestion()
  }

  private leaveQuestion(): void {
    this.isAnswered = true
    this.lockInput()
    // The unlock hangs on this chain. Another newChain before it has run would stop it and leave
    // the input locked, which is why isAnswered is checked before coming here.
    const faded = fadeOut(this.newChain()).call(() => {
      this.showCard(null)
      this.unlockInput()
    })
    this.finish(faded, PAUSE_AFTER_LANGUAGE)
  }
}
