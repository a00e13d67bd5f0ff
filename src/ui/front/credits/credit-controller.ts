/*
 * Rolls the credits to the bottom as soon as the screen is set up, and lets the back button or Esc
 * leave it. Pictures in the roll answer a click on their own.
 */
import { Component, ScrollView } from '@/engine'
import { AudioManager } from '@/managers'
import { closeCovered } from '@/ui/common/covered-change'
import { ScreenController, squash } from '@/ui/kit'

/**
 * The test samples in quarters of this time, so both change together.
 */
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
    this.onClick(back, () => closeCovered(this))
    this.hotkey('Esc', back)
    this.node.get(ScrollView, 'SafeArea/List').scrollToBottom(ROLL_SECONDS, false)
  }
}
