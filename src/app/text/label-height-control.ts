import { CustomEventName } from '@/data/vocab'
import { Component, Label, type TextShadow } from '@/engine'

const SMALLEST_FONT_SIZE = 10
const NATURAL_LINE_HEIGHT = 1.25

/** Shrinks a label's letters until its text fits a number of lines. Whoever sets the text emits the change event. */
export class LabelHeightControl extends Component {
  static override prefabFields = ['maxHeightLine']

  maxHeightLine = 2
  private label!: Label
  private fullSize = 0
  private fullLineHeight = 0
  private fullShadow: TextShadow | null = null

  override onLoad(): void {
    const label = this.node.get(Label)
    label.mode = 'grow'
    this.label = label
    this.fullSize = label.fontSize
    this.fullLineHeight = label.lineHeight || NATURAL_LINE_HEIGHT * label.fontSize
    this.fullShadow = label.shadow
  }

  override onEnable(): void {
    this.node.on(CustomEventName.LABEL_TEXT_STRING_CHANGE, this.fit, this)
  }

  override onDisable(): void {
    this.node.off(CustomEventName.LABEL_TEXT_STRING_CHANGE, this.fit, this)
  }

  /** Takes effect at the next change of the text. @public */
  setMaxHeight(lines: number): void {
    this.maxHeightLine = lines
  }

  private fit(): void {
    const { label, fullShadow } = this
    const maxHeight = this.maxHeightLine * this.fullLineHeight
    label.fontSize = this.fullSize
    while (this.node.box.height > maxHeight && label.fontSize > SMALLEST_FONT_SIZE) label.fontSize--
    const share = label.fontSize / this.fullSize
    if (fullShadow) label.shadow = { ...fullShadow, x: fullShadow.x * share, y: fullShadow.y * share }
  }
}
