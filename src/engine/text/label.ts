import type { Font } from '../assets/asset'
import { assets } from '../assets/assets'
import { Drawable } from '../draw/drawable'
import type { Painter } from '../draw/painter'
import { Color, type ColorLike } from '../math/color'
import { Counter } from './counter'
import {
  ALIGN_SHARE,
  layOutText,
  type TextAlign,
  type TextBlock,
  type TextLayout,
  type TextLip,
  type TextOutline,
  type TextShadow,
  type TextSpan,
  textBlock,
} from './text-block'

const NATURAL_LINE_HEIGHT = 1.25
/** How far a text that fits may shrink so that its Japanese lines begin with whole phrases. */
const SMALLEST_PHRASED = 0.86

/** 'fit': the box takes the text's size. 'fixed': the box stays. 'grow': the width stays, the height follows the lines. */
type LabelMode = 'fit' | 'fixed' | 'grow'

/** What changes the measures or the look of a label. Assign whole values: changes inside one are not noticed. */
interface LabelStyle {
  fontSize: number
  /** 0 is a quarter more than the font size. */
  lineHeight: number
  align: TextAlign
  verticalAlign: 'top' | 'center' | 'bottom'
  mode: LabelMode
  /** Whether lines break at the box's width in 'fixed' and 'grow', and at `maxWidth` in 'fit'. */
  wrap: boolean
  /** In 'fit', the width at which text wraps or shrinks; 0 is none. */
  maxWidth: number
  /** Above 0, letters shrink as far as this size until the text fits its limits. */
  minFontSize: number
  font: Font | null
  outline: TextOutline | null
  shadow: TextShadow | null
  lip: TextLip | null
  text: string
}

const DEFAULT_STYLE: LabelStyle = {
  fontSize: 28,
  lineHeight: 0,
  align: 'center',
  verticalAlign: 'center',
  mode: 'fit',
  wrap: true,
  maxWidth: 0,
  minFontSize: 0,
  font: null,
  outline: null,
  shadow: null,
  lip: null,
  text: '',
}

/** Text, with tags shown as they are. Setting an entry of its style lays it out at once, so the box is always right. */
export class Label extends Drawable implements LabelStyle {
  static override prefabFields = ['color', 'counts', ...Object.keys(DEFAULT_STYLE)]

  static {
    for (const key of Object.keys(DEFAULT_STYLE) as (keyof LabelStyle)[]) {
      Object.defineProperty(Label.prototype, key, {
        get(this: Label) {
          return this.style[key]
        },
        set(this: Label, value: never) {
          if (this.style[key] === value) return
          this.style[key] = value
          this.refresh()
        },
      })
    }
  }

  declare text: LabelStyle['text']
  declare fontSize: LabelStyle['fontSize']
  declare lineHeight: LabelStyle['lineHeight']
  declare align: LabelStyle['align']
  declare verticalAlign: LabelStyle['verticalAlign']
  declare mode: LabelStyle['mode']
  declare wrap: LabelStyle['wrap']
  declare maxWidth: LabelStyle['maxWidth']
  declare minFontSize: LabelStyle['minFontSize']
  declare font: LabelStyle['font']
  declare outline: LabelStyle['outline']
  declare shadow: LabelStyle['shadow']
  declare lip: LabelStyle['lip']

  /** For one line whose number changes all the time. It is painted from digits that are rendered once. */
  counts = false
  private readonly style = { ...DEFAULT_STYLE }
  private readonly ink = new Color()
  private layout: TextLayout = { runs: [], lineCount: 1, width: 0, cutsWord: false, cutsPhrase: false }
  private shownSize = DEFAULT_STYLE.fontSize
  private block: TextBlock | null = null
  private blockColor = 0
  private counter: Counter | null = null
  private refreshing = false
  private placed = false
  private families = assets.defaultFamilies

  /** Assigning copies the value; the channels may also be written in place. */
  get color(): Color {
    return this.ink
  }

  set color(color: ColorLike) {
    this.ink.set(color)
  }

  get lineCount(): number {
    return this.layout.lineCount
  }

  get cutsWord(): boolean {
    return this.layout.cutsWord
  }

  /** The font size after shrinking. */
  get actualFontSize(): number {
    return this.shownSize
  }

  get textWidth(): number {
    return this.layout.width
  }

  get textHeight(): number {
    return this.layout.lineCount * this.lineStep
  }

  protected get runs(): TextLayout['runs'] {
    return this.layout.runs
  }

  protected get lineStep(): number {
    const { lineHeight, fontSize } = this.style
    return (lineHeight > 0 ? lineHeight / fontSize : NATURAL_LINE_HEIGHT) * this.shownSize
  }

  protected get textLeft(): number {
    const { box } = this.node
    return box.left + (box.width - this.textWidth) * ALIGN_SHARE[this.style.align]
  }

  protected get textTop(): number {
    const { box } = this.node
    return box.bottom + box.height - (box.height - this.textHeight) * ALIGN_SHARE[this.style.verticalAlign]
  }

  override onAttach(): void {
    super.onAttach()
    this.node.on('size-changed', this.onResize, this)
  }

  override onPlace(): void {
    this.placed = true
    if (this.style.text === '') this.refresh()
  }

  override paint(painter: Painter): void {
    if (this.layout.runs.length === 0) return
    const block = this.currentBlock()
    painter.brush.alpha *= this.ink.a / 255
    if (this.counter) this.counter.paint(painter, this.textLeft, this.textTop)
    else painter.text(block, this.textLeft, this.textTop)
  }

  /** Renders what it will paint ahead of time, while a frame may be late. */
  prepare(painter: Painter): void {
    const block = this.currentBlock()
    if (this.counter) this.counter.prepare(painter)
    else if (block.runs.length > 0) painter.prepareText(block)
  }

  protected spans(): TextSpan[] {
    return [{ text: this.style.text, color: null, outline: null, click: null }]
  }

  private currentBlock(): TextBlock {
    if (this.families !== assets.defaultFamilies) this.refresh()
    if (!this.block || this.blockColor !== this.ink.rgb) {
      this.block = this.makeBlock()
      if (this.counts) this.counter ??= new Counter()
      this.counter?.follow(this.block)
    }
    return this.block
  }

  private refresh(): void {
    const { mode, wrap, maxWidth, fontSize, minFontSize, align, text } = this.style
    // A builder sets the style piece by piece and the text last; until then the box must keep the size it was given.
    if (text === '' && !this.placed && this.layout.runs.length === 0) return
    const { box } = this.node
    const widthLimit = (mode === 'fit' ? maxWidth : box.width) || Infinity
    const heightLimit = mode === 'fixed' ? box.height : Infinity
    const spans = this.spans()
    this.families = assets.defaultFamilies
    const layOut = (size: number) => {
      this.shownSize = size
      this.layout = layOutText(spans, this.cssFont(), size, wrap ? widthLimit : Infinity, align)
      const fits = this.textWidth <= widthLimit && (this.lineCount === 1 || this.textHeight <= heightLimit)
      return fits && !this.layout.cutsWord
    }
    let size = fontSize
    while (!layOut(size) && minFontSize > 0 && size > minFontSize) size--
    if (this.layout.cutsPhrase && minFontSize > 0) {
      const smallest = Math.max(minFontSize, size * SMALLEST_PHRASED)
      for (let smaller = size - 1; smaller >= smallest && this.layout.cutsPhrase; smaller--) layOut(smaller)
      if (this.layout.cutsPhrase) layOut(size)
    }
    this.block = null
    this.refreshing = true
    if (mode !== 'fixed') box.setSize(mode === 'fit' ? this.textWidth : box.width, this.textHeight)
    this.refreshing = false
  }

  private onResize(): void {
    if (!this.refreshing && this.style.mode !== 'fit') this.refresh()
  }

  private cssFont(): string {
    const families = [this.style.font?.family, ...this.families].filter(Boolean).map((family) => `"${family}"`)
    return `${this.shownSize}px ${[...families, 'system-ui', 'sans-serif'].join(', ')}`
  }

  private makeBlock(): TextBlock {
    const { outline, shadow, lip } = this.style
    this.blockColor = this.ink.rgb
    const color = this.ink.toHex().slice(0, 7)
    const look = { ...this.layout, font: this.cssFont(), fontSize: this.shownSize, lineHeight: this.lineStep }
    return textBlock({ ...look, color, outline, shadow, lip })
  }
}
