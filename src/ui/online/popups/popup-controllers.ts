/*
 * Builds two popups of large buttons on a shared base. The base wires the way back and the opening
 * fade, and each subclass calls its `onInit` before adding its own click handlers. A press then
 * reopens the run setup, starts online play, enters the lobby of the chosen server or shows a tip.
 */
import { showTip } from '@/app/text/tips'
import { Const, GameEnv } from '@/data/vocab'
import type { Node } from '@/engine'
import { LanguageManager, TweenManager } from '@/managers'
import { ServerType } from '@/online/vocab'
import { reopenRunSetup } from '@/ui/common/covered-change'
import { fadeIn, ScreenController, setText } from '@/ui/kit'
import { enterLobby, offersServerChoice, startOnlinePlay } from '../entry'

/**
 * The server value becomes part of the node name and of the label, so each entry here needs a
 * `ServerBtn` node with that value in the layout.
 */
const SERVER_NAMES = [
  [ServerType.TEST, 'common_test'],
  [ServerType.PRO_CN, 'online_server_cn'],
  [ServerType.PRO_EN, 'online_server_en'],
] as const

/** A row of big choices over a dimmed screen. */
class ChoicePopup extends ScreenController {
  override onInit(): void {
    const back = this.node.at('UnSafeArea2/BackBtn')
    this.onClick(back, () => this.onClickBackButton())
    this.hotkey('Esc', back)
    fadeIn(this.node.at('UnSafeArea/BlackBg'))
    fadeIn(this.node.at('UnSafeArea2'))
    TweenManager.Instance.playPopupAnim(this.node.at('SafeArea'))
    this.lockInputFor(0)
  }

  onClickBackButton(): void {
    this.close()
  }

  protected choice(name: string): Node {
    return this.node.at(`SafeArea/MainNode/Layout/${name}`)
  }
}

/** The three ways of playing with a second character. */
export class UIOnlineMultiController extends ChoicePopup {
  override onInit(): void {
    super.onInit()
    this.onClick(this.choice('LocalBtn'), () => this.onClickLocal())
    this.onClick(this.choice('NpcBtn'), () => this.onClickNpc())
    this.onClick(this.choice('OnlineBtn'), () => this.onClickOnline())
  }

  onClickLocal(): void {
    reopenRunSetup({ isMulti: true, isCpu: false })
  }

  onClickNpc(): void {
    reopenRunSetup({ isMulti: true, isCpu: true })
  }

  onClickOnline(): void {
    // The popup closes first only when a server choice is offered; otherwise it stays open while
    // online play starts.
    if (offersServerChoice()) this.close()
    startOnlinePlay()
  }
}

export class UIOnlineServerController extends ChoicePopup {
  override onInit(): void {
    super.onInit()
    const texts = LanguageManager.Instance
    for (const [server, nameKey] of SERVER_NAMES) {
      const button = this.choice(`ServerBtn${server}`)
      setText(button.at('Label'), `${texts.getText('online_server')}${server} (${texts.getText(nameKey)})`)
      this.onClick(button, () => this.onClickServer(server))
    }
    // The lock picture and the check in `onClickServer` use the same condition, so change them
    // together.
    this.choice('ServerBtn0/LockNode').active = Const.GAME_ENV !== GameEnv.TEST
  }

  onClickServer(server: ServerType): void {
    if (server !== ServerType.TEST || Const.GAME_ENV === GameEnv.TEST) enterLobby(server)
    else showTip('game_dev_tip')
  }
}
