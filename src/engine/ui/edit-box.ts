/*
 * Keeps a string and shows it through one of two labels, leaving the typing to the platform's text
 * editor. A touch ending on the node opens that editor at the box's place; its changes return
 * through the `text` setter, and both labels stay blank or inactive until it reports its end. The
 * stored closing function doubles as the editing flag.
 */
import { platform } from '../core/runtime'
import { canvasOf } from '../draw/camera'
import { Component } from '../node/component'
import type { Label } from '../text/label'

/** One line of typed text. Its node emits "editing-began", "text-changed" and "editing-ended", with the box. */
export class EditBox extends Component {
  static override prefabFields = ['label', 'placeholder', 'maxLength', 'isNumber', 'text']

  label: Label | null = null
  /** Shown while there is no text. */
  placeholder: Label | null = null
  maxLength = 20
  isNumber = false
  private value = ''
  private endEditing: (() => void) | null = null

  get text(): string {
    return this.value
  }

  set text(text: string) {
    // Cuts by code points, not UTF-16 units, so a surrogate pair stays whole: with `maxLength` 2,
    // a letter, an emoji and a letter keep the first two.
    this.value = Array.from(text).slice(0, this.maxLength).join('')
    this.show()
  }

  get isEditing(): boolean {
    return this.endEditing !== null
  }

  override onEnable(): void {
    this.node.on('touch-end', this.focus, this)
    this.show()
  }

  override onDisable(): void {
    this.node.offOwner(this)
    this.blur()
  }

  /** No key reaches the game until the editing ends. */
  focus(): void {
    if (this.isEditing) return
    const { node } = this
    const corner = node.toWorld({ x: node.box.left, y: node.box.bottom })
    // Without a canvas or camera, the world corner serves as screen position.
    const { x, y } = canvasOf(node)?.camera?.worldToScreen(corner) ?? corner
    this.endEditing = platform().display.editText({
      text: this.value,
      maxLength: this.maxLength,
      isNumber: this.isNumber,
      fontSize: (this.label?.fontSize ?? node.box.height / 2) * node.worldScaleY,
      color: this.label?.color.toHex() ?? '#ffffff',
      area: { x, y, width: node.box.width * node.worldScaleX, height: node.box.height * node.worldScaleY },
      onChange: (text) => {
        this.text = text
        node.emit('text-changed', this)
      },
      onEnd: () => {
        // Cleared before `show`, which would otherwise still see `isEditing` and blank the label.
        this.endEditing = null
        this.show()
        node.emit('editing-ended', this)
      },
    })
    this.show()
    node.emit('editing-began', this)
  }

  blur(): void {
    // Does not clear the field itself; `onEnd` does.
    this.endEditing?.()
  }

  private show(): void {
    if (this.label) this.label.text = this.isEditing ? '' : this.value
    if (this.placeholder) this.placeholder.node.active = !this.isEditing && this.value === ''
  }
}
