import { UITipLoadingController } from '@/ui/dialogs/busy/busy-controller'

/** Takes the pointer while a request waits for the room server. The session opens and closes it. */
export class UINetLoadingController extends UITipLoadingController {
  protected override showAfter = 3
}
