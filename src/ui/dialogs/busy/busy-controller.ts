/*
 * Two timers start with the screen: the short one switches on the blocker, and that of `showAfter`
 * fades in the clock, so a brief wait blocks the pointer without a picture.
 */
import { CanvasLayerEnum, EventKey } from '@/data/vocab'
import { EventManager } from '@/managers'
import { ScreenController } from '@/ui/kit'
import { showClock } from './clock'

const BLOCK_AFTER = 0.02

/** Takes the pointer while the program waits for something. */
export class UITipLoadingController extends ScreenController {
  override layer = CanvasLayerEnum.TOP
  /** Seconds; a shorter wait shows nothing. */
  protected showAfter = 1

  override onInit(): void {
    this.after(this.showAfter, () => showClock(this.node.at('UnSafeArea/AllNode')))
    this.after(BLOCK_AFTER, () => {
      this.node.at('Blocker').active = true
      releaseButtons()
    })
  }

  override onDestroy(): void {
    releaseButtons()
  }
}

/**
 * Sent when blocking begins and again when the screen goes.
 */
function releaseButtons(): void {
  EventManager.Instance.emit(EventKey.ALL_BUTTON_TRANSITION_RECOVER)
}
