import { Component, ScrollView } from '@/engine'
import { AudioManager, GameManager } from '@/managers'
import { ScreenController, squash } from '@/ui/kit'

const ROLL_SECONDS = 40

/** A picture that wobbles when it is clicked. */
export class UICreditItem extends Component {
  override onLoad(): void {
    this.node.on('click', () => {
      squash(this.node)
      AudioManager.Instance.playSound('emoji')
    })
  }
}

export class UICreditController extends ScreenController {
  override onInit(): void {
    const back = this.node.at('SafeArea/LeftNode/BackBtn')
    this.onClick(back, () => this.leave())
    this.hotkey('Esc', back)
    this.node.get(ScrollView, 'SafeArea/List').scrollToBottom(ROLL_SECONDS, false)
  }

  private leave(): void {
    GameManager.Instance.showBlackAnim(() => {
      this.close()
      GameManager.Instance.hideBlackAnim()
    })
  }
}
