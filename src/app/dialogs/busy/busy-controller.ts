/*
 * Shows a wait in two stages, first blocking the pointer after 0.02 seconds and then fading in the
 * spinner after 1 second, and tells buttons to recover on blocking and on destruction.
 */
import { CanvasLayerEnum, EventKey } from '@/data/vocab'
import { EventManager } from '@/managers'
import { fadeTo, ScreenController, spin } from '@/ui/kit'

const BLOCK_AFTER = 0.02
/** A shorter wait shows nothing. */
const SHOW_AFTER = 1

/** Takes the pointer while the program waits for something. */
export class UITipLoadingController extends ScreenController {
  override layer = CanvasLayerEnum.TOP

  override onInit(): void {
    const group = this.node.at('UnSafeArea/AllNode')
    spin(group.at('Loading'), -1)
    // Starts from the opacity 0 that the layout sets.
    this.after(SHOW_AFTER, () => fadeTo(group, 255))
    this.after(BLOCK_AFTER, () => {
      this.node.at('Blocker').active = true
      releaseButtons()
    })
  }

  override onDestroy(): void {
    releaseButtons()
  }
}

function releaseButtons(): void {
  EventManager.Instance.emit(EventKey.ALL_BUTTON_TRANSITION_RECOVER)
}
