import { BaseComponent } from '@/app/screens/base-component'
import { CanvasLayerEnum } from '@/data/vocab'
import { Opacity, tween } from '@/engine'
import { GameManager, TweenManager, UIManager } from '@/managers'
import { setText } from '@/ui/kit'

const LEAST_SECONDS = 1
const SECONDS_PER_WORD = 0.3
/** Chinese and Japanese put no blanks between words, which have about two signs each. */
const WORDS = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}ー]{1,2}|[\p{L}\p{N}]+/gu
const EXIT_SECONDS = 0.15
/** In a fight the top belongs to the clock and the bosses' health. */
const FIGHT_Y = -400
/** Between the offers and the tags. At the top stand the purses, which are wanted for the next purchase. */
const SHOP_Y = -432
const SHOPS = ['UIBattleShopController', 'UIBattleShopBlackController'] as const

function readingSeconds(text: string): number {
  return Math.max(LEAST_SECONDS, SECONDS_PER_WORD * (text.match(WORDS)?.length ?? 0))
}

/** A short message that goes away by itself. */
export class UITipLabelController extends BaseComponent {
  override layer = CanvasLayerEnum.TOP

  override onInit({ string, offsetY }: { string: string; offsetY: number }): void {
    const content = this.node.at('SafeArea/Content')
    // Over a notice of trouble, which stays longer.
    this.node.box.priority = 2
    setText(content.at('Label'), string)
    if (GameManager.Instance.isBattleInputLive()) content.y = FIGHT_Y
    else if (SHOPS.some((shop) => UIManager.Instance.isUIOpened(shop))) content.y = SHOP_Y
    content.y += offsetY
    TweenManager.Instance.playPopupAnim(content)
    tween(content)
      .delay(readingSeconds(string))
      .parallel(
        tween(content).to(EXIT_SECONDS, { scale: 0.5 }),
        tween(content.get(Opacity)).to(EXIT_SECONDS, { opacity: 0 }),
      )
      .call(() => this.close())
      .start()
  }
}
