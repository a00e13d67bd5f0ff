import { BaseComponent } from '@/app/screens/base-component'
import type { ScreenName } from '@/app/screens/ui-form'
import { CanvasLayerEnum } from '@/data/vocab'
import { Opacity, tween } from '@/engine'
import { GameManager, TweenManager, UIManager } from '@/managers'
import { sharesScreen } from '@/ui/common/seating'
import { setText } from '@/ui/kit'

const LEAST_SECONDS = 1
const SECONDS_PER_WORD = 0.3
/** Chinese and Japanese put no blanks between words, which have about two signs each. */
const WORDS = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}ー]{1,2}|[\p{L}\p{N}]+/gu
const EXIT_SECONDS = 0.15
const USUAL_Y = 368
/** In a fight the top belongs to the clock and the bosses' health. */
const FIGHT_Y = -400
/** Over the tags that the players own, alone and for two. At the top are the purses, which are wanted for the next purchase. */
const SHOP_Y = [-432, -360]
const CHOICE_Y = [-490, -440]
/** Over the title. Below it the coins are counted. */
const DAY_END_Y = 490

function readingSeconds(text: string): number {
  return Math.max(LEAST_SECONDS, SECONDS_PER_WORD * (text.match(WORDS)?.length ?? 0))
}

const isOpen = (name: ScreenName) => UIManager.Instance.isUIOpened(name)

/** Where a message hides nothing that is needed next. */
function heightNow(): number {
  if (GameManager.Instance.isBattleInputLive()) return FIGHT_Y
  const choice = UIManager.Instance.getUIControllerByName('UISkillSelectController')
  if (choice) return CHOICE_Y[choice.onlyPlayer === undefined ? 1 : 0]
  if (isOpen('UIBattleShopController') || isOpen('UIBattleShopBlackController')) return SHOP_Y[sharesScreen() ? 1 : 0]
  return isOpen('UIBattleDayEndController') ? DAY_END_Y : USUAL_Y
}

/** A short message that goes away by itself. */
export class UITipLabelController extends BaseComponent {
  override layer = CanvasLayerEnum.TOP
  private offsetY = 0

  override onInit({ string, offsetY }: { string: string; offsetY: number }): void {
    const content = this.node.at('SafeArea/Content')
    // Over a notice of trouble, which stays longer.
    this.node.box.priority = 2
    setText(content.at('Label'), string)
    this.offsetY = offsetY
    this.update()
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

  /** The screens below may change while it is read. */
  override update(): void {
    this.node.at('SafeArea/Content').y = heightNow() + this.offsetY
  }
}
