import { UISelectable } from '@/app/focus/ui-selectable'
import { CustomEventName, EventKey } from '@/data/vocab'
import { EditBox, engine, Label, type Node, type NodeOptions, node, use } from '@/engine'
import { GameManager, SDKManager } from '@/managers'
import { inset, withParts } from './arrange'
import { plate } from './blocks'
import { tappable } from './phone'
import { plainText, type Words } from './text'
import { INK, TONE } from './theme'
import { Widget } from './widget'

const PADDING = 22

/** Lets keys and pads begin and end the editing, and keeps them from steering the menu meanwhile. */
class FieldEntry extends Widget {
  private isLocking = false
  private beganInFrame = -1

  override onLoad(): void {
    this.node.on(CustomEventName.SELECTABLE_CLICK, () => this.node.get(EditBox).focus())
    this.node.on('editing-began', this.onBegan, this)
    this.node.on('editing-ended', this.onEnded, this)
  }

  protected override subscribe(): void {
    // The press that begins the editing is a confirm too.
    const end = () => engine.frame !== this.beganInFrame && this.node.get(EditBox).blur()
    this.listen(EventKey.UI_CONFIRM_INPUT, end)
    this.listen(EventKey.UI_EXIT_INPUT, end)
  }

  override onDisable(): void {
    super.onDisable()
    this.onEnded()
  }

  private onBegan(): void {
    this.beganInFrame = engine.frame
    this.isLocking = true
    this.node.at('Glow').active = true
    GameManager.Instance.setLockingSelectable(true)
    SDKManager.Instance.showVirtualKeyboard()
  }

  /** The lock outlasts the press that ended the editing, which would otherwise also close the screen. */
  private onEnded(): void {
    if (!this.isLocking) return
    this.isLocking = false
    this.node.at('Glow').active = false
    GameManager.Instance.registerTimer(() => GameManager.Instance.setLockingSelectable(false, true))
  }
}

interface TextFieldOptions extends NodeOptions {
  width: number
  placeholder: Words
  maxLength?: number
  isNumber?: boolean
}

/** One line of free text in its `EditBox`. It emits "text-changed" and "editing-ended". */
export function textField(name: string, options: TextFieldOptions): Node {
  const { width, maxLength = 16, isNumber = false } = options
  // Centred, as the native field that covers it during the editing.
  const line = { width: width - 2 * PADDING, fontSize: 32 } as const
  const text = plainText('Label', '', { ...line, color: INK })
  const placeholder = plainText('Placeholder', options.placeholder, { ...line, color: '#6f5d99' })
  const box = use(EditBox, { label: text.get(Label), placeholder: placeholder.get(Label), maxLength, isNumber })
  // Few things are as wide, and a step up or down must skip none.
  const focus = use(UISelectable, { sameAndNearLineFirstV: false })
  return node(
    name,
    withParts({ ...options, size: [width, tappable(76)] }, box, focus, use(FieldEntry)),
    plate('Glow', TONE.main.face, 30, { active: false, with: [inset(-12)] }),
    plate('Ink', INK, 24, { with: [inset(-6)] }),
    plate('Lip', TONE.paper.lip, 18, { with: [inset()] }),
    plate('Paper', TONE.paper.face, 18, { with: [inset(0, { top: 6 })] }),
    text,
    placeholder,
  )
}
