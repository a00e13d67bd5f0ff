import { CanvasLayerEnum, EventKey } from '@/data/vocab'
import { EventManager } from '@/managers'
import { showClock } from '@/ui/dialogs/busy/clock'
import { ScreenController } from '@/ui/kit'

const BLOCK_AFTER = 0.02
/** A shorter wait shows nothing. */
const SHOW_AFTER = 3

/** Takes the input while a request waits for the room server. The session opens and closes it. */
export class UINetLoadingController extends ScreenController {
  override layer = CanvasLayerEnum.TOP

  override onInit(): void {
    this.after(SHOW_AFTER, () => showClock(this.node.at('UnSafeArea/AllNode')))
    this.after(BLOCK_AFTER, () => {
      this.node.at('UnSafeArea2/Blocker').active = true
      EventManager.Instance.emit(EventKey.ALL_BUTTON_TRANSITION_RECOVER)
    })
  }
}
