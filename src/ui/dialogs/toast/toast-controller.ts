import { BaseComponent } from '@/app/screens/base-component'
import { CanvasLayerEnum } from '@/data/vocab'
import { Opacity, tween } from '@/engine'
import { TweenManager } from '@/managers'
import { setText } from '@/ui/kit'

const SECONDS_SHOWN = 1
const EXIT_SECONDS = 0.15

/** A short message that goes away by itself. */
export class UITipLabelController extends BaseComponent {
  override layer = CanvasLayerEnum.TOP

  override onInit({ string, offsetY }: { string: string; offsetY: number }): void {
    const content = this.node.at('SafeArea/Content')
    setText(content.at('Label'), string)
    content.y += offsetY
    TweenManager.Instance.playPopupAnim(content)
    tween(content)
      .delay(SECONDS_SHOWN)
      .parallel(
        tween(content).to(EXIT_SECONDS, { scale: 0.5 }),
        tween(content.get(Opacity)).to(EXIT_SECONDS, { opacity: 0 }),
      )
      .call(() => this.close())
      .start()
  }
}
