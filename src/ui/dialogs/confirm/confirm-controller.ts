import { Const, PackageType } from '@/data/vocab'
import { Label, type Node, ScrollView } from '@/engine'
import { LanguageManager, TweenManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { ButtonView, colored, fadeIn, ScreenController, setText } from '@/ui/kit'

const BODY_COLOR = '#D8E1FF'
/** Tried until the text fits; what is still too long scrolls. */
const BODY_SIZES = [32, 28, 24]
const LEADING = 1.25

interface ConfirmData {
  /** Called once, before the dialog closes; never when other code closes it. */
  callback: (confirmed: boolean) => void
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

  override onInit({ callback, titleKey, confirmKey, cancelKey, content }: ConfirmData): void {
    const answer = (confirmed: boolean) => {
      if (this.answered) return
      this.answered = true
      try {
        callback(confirmed)
      } finally {
        if (this.valid) this.close()
      }
    }
    setText(this.main.at('Title/Label'), LanguageManager.Instance.getText(titleKey))
    setText(this.main.at('ScrollView/View/Content'), colored(BODY_COLOR, content))
    const confirm = this.offer('ConfirmBtn', confirmKey, () => answer(true))
    const cancel = this.offer('CancelBtn', cancelKey, () => answer(false))
    this.hotkey('R', confirm)
    this.hotkey('Esc', cancel.active ? cancel : confirm)

    fadeIn(this.node.at('UnSafeArea/BlackBg'))
    TweenManager.Instance.playPopupAnim(this.node.at('SafeArea'))
  }

  private offer(name: string, key: TextKey | null, onClick: () => void): Node {
    const button = this.main.at(`ButtonNode/${name}`)
    button.active = key !== null
    if (key) button.get(ButtonView).setText(LanguageManager.Instance.getText(key))
    this.onClick(button, onClick)
    return button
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
