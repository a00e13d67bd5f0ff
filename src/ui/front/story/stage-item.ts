import type { StoryType } from '@/data/vocab'
import { Component, tween } from '@/engine'
import { AudioManager } from '@/managers'
import { ENTRY_SIDES } from './pages'

const OUTSIDE = 2000
const OVERSHOOT = 20

/** One panel of a story. */
export class UIStoryStageItem extends Component {
  private readonly _totalTime = 1.5
  private homeX = 0
  /** The way it travels: 1 is to the right. */
  private heading = 1

  /** Takes the panel off the page. Stages count from 1. */
  prepare(storyType: StoryType, stage: number): void {
    this.homeX = this.node.x
    this.heading = ENTRY_SIDES[storyType][stage - 1] === 'left' ? 1 : -1
    this.node.x -= this.heading * OUTSIDE
  }

  /** The callback comes when there has been time to look at the panel. */
  play(callback: () => void): void {
    tween(this.node)
      .to(0.2, { x: this.homeX + this.heading * OVERSHOOT }, 'sineOut')
      .to(0.1, { x: this.homeX }, 'sineInOut')
      .start()
    AudioManager.Instance.playSound('ui_flip')
    this.scheduleOnce(callback, this._totalTime)
  }

  stopAllSchedule(): void {
    this.unscheduleAll()
  }
}
