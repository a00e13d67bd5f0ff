import { UISelectable } from '@/app/focus/ui-selectable'
import { Const, PackageType } from '@/data/vocab'
import { Label, type Node, ScrollView } from '@/engine'
import { LanguageManager, TweenManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { ButtonView, colored, fadeIn, ScreenController, setText } from '@/ui/kit'

const BODY_COLOR = '#D8E1FF'
/** Tried until the text fits; what is still too long scrolls. */
const BODY_SIZES = [32, 28, 24]
const LEADING = 1.25
/** For so long a question whose "yes" cannot be taken back is only seen. */
const LOSS_READING_SECONDS = 0.6

interface ConfirmData {
  /** Called once, before the dialog closes; never when other code closes it. */
  callback: (confirmed: boolean) => void
  /** Offers "Back", also by Esc, for a question that can be left open. */
  onLeave?: () => void
  /** Confirming cannot be taken back, so the focus begins on Cancel, and nothing is answered at once. */
  isLoss?: boolean
  titleKey: TextKey
  /** Without a key there is no such button. */
  confirmKey: TextKey | null
  cancelKey: TextKey | null
  /** A finished text, which may carry colour tags. */
  content: string
  showCloudSave?: boolean
}

/** A yes-or-no dialog for a long text, which it shows from the top. */
export class UIConfirmBigController extends ScreenController {
  private answered = false

  protected get main(): Node {
    return this.node.at('SafeArea/MainNode')
  }

  override onInit({ callback, onLeave, isLoss, titleKey, confirmKey, cancelKey, content }: ConfirmData): void {
    setText(this.main.at('Title/Label'), LanguageManager.Instance.getText(titleKey))
    setText(this.main.at('ScrollView/View/Content'), colored(BODY_COLOR, content))
    const confirm = this.offer('ConfirmBtn', confirmKey, () => callback(true))
    const cancel = this.offer('CancelBtn', cancelKey, () => callback(false))
    const back = this.node.at('SafeArea/UpNode/BackBtn')
    back.active = onLeave !== undefined
    if (onLeave) {
      this.onClick(back, () => this.answer(onLeave))
      cancel.get(ButtonView).dropHint()
    }
    this.hotkey('R', confirm)
    this.hotkey('Esc', [back, cancel, confirm].find(({ active }) => active) ?? confirm)
    for (const player of [0, 1]) (isLoss ? cancel : confirm).get(UISelectable).setPriority(player, 1)

    fadeIn(this.node.at('UnSafeArea/BlackBg'))
    TweenManager.Instance.playPopupAnim(this.node.at('SafeArea'))
    // The unlocking puts the focus where it is to begin.
    this.lockInput()
    if (isLoss) this.restFor(LOSS_READING_SECONDS)
    this.unlockInput()
  }

  private offer(name: string, key: TextKey | null, respond: () => void): Node {
    const button = this.main.at(`ButtonNode/${name}`)
    button.active = key !== null
    if (key) button.get(ButtonView).setText(LanguageManager.Instance.getText(key))
    this.onClick(button, () => this.answer(respond))
    return button
  }

  private answer(respond: () => void): void {
    if (this.answered) return
    this.answered = true
    try {
      respond()
    } finally {
      if (this.valid) this.close()
    }
  }
}

/** The usual dialog: a short text stands in the middle. */
export class UIConfirmController extends UIConfirmBigController {
  override onInit(data: ConfirmData): void {
    super.onInit(data)
    const list = this.main.get(ScrollView, 'ScrollView')
    const body = list.node.at('View/Content')
    for (const fontSize of BODY_SIZES) {
      Object.assign(body.get(Label), { fontSize, lineHeight: fontSize * LEADING })
      if (list.maxOffset.y <= 0) break
    }
    list.enabled = list.node.at('Bar').active = list.maxOffset.y > 0
    if (!list.enabled) body.y = body.box.height / 2
    this.node.at('SafeArea/CloudSaveTip').active =
      data.showCloudSave === true && Const.PACKAGE_TYPE === PackageType.TAPTAP_PC
  }
}
