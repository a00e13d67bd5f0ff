import type { PointerEvent } from '../input/pointer-event'
import { Label } from './label'
import type { TextSpan } from './text-block'

const TAG = /<(\/?)(color|outline|on)\b([^<>]*)>|<br\s*\/?>/gi
const NEEDS_NO_BLANK = /^[ ,.)]/

/** A run of text with its rectangle in the node's own space. */
interface RichTextSegment {
  text: string
  click: string | null
  /** Null for the label's own. */
  color: string | null
  left: number
  bottom: number
  width: number
  height: number
}

/**
 * A label that understands nested `<color=#RRGGBB>`, `<outline color=#RRGGBB width=2>` and `<on click="name">`.
 * With `clickable` set, a click on such a stretch emits "text-click" with its name.
 */
export class RichText extends Label {
  static override prefabFields = ['clickable']

  clickable = false

  get segments(): RichTextSegment[] {
    const { textLeft, textTop, lineStep } = this
    return this.runs.map(({ text, click, color, x, width, line }) => {
      return {
        text,
        click,
        color,
        left: textLeft + x,
        bottom: textTop - (line + 1) * lineStep,
        width,
        height: lineStep,
      }
    })
  }

  override onLoad(): void {
    if (this.clickable) this.node.on('touch-end', this.onTouchEnd, this)
  }

  protected override spans(): TextSpan[] {
    return parseMarkup(this.text)
  }

  private onTouchEnd(event: PointerEvent): void {
    const { x, y } = event.localIn(this.node)
    const hit = this.segments.find(
      (s) => x >= s.left && x <= s.left + s.width && y >= s.bottom && y <= s.bottom + s.height,
    )
    if (hit?.click) this.node.emit('text-click', hit.click)
  }
}

function parseMarkup(markup: string): TextSpan[] {
  const spans: TextSpan[] = []
  const open: Omit<TextSpan, 'text'>[] = [{ color: null, outline: null, click: null }]
  const write = (text: string) => text && spans.push({ ...open[open.length - 1], text })
  let at = 0
  for (const tag of markup.matchAll(TAG)) {
    const [whole, closing, name, attributes] = tag
    write(markup.slice(at, tag.index))
    at = tag.index + whole.length
    if (!name) write('\n')
    else if (!closing) open.push({ ...open[open.length - 1], ...styleOfTag(name.toLowerCase(), attributes) })
    else if (open.length > 1) open.pop()
  }
  write(markup.slice(at))
  return withoutSpareBlanks(spans)
}

/** A span's closing blank goes where the next begins with one of its own, or with punctuation. */
function withoutSpareBlanks(spans: TextSpan[]): TextSpan[] {
  return spans
    .map((span, i) =>
      NEEDS_NO_BLANK.test(spans[i + 1]?.text ?? '') ? { ...span, text: span.text.replace(/ $/, '') } : span,
    )
    .filter(({ text }) => text)
}

function styleOfTag(name: string, attributes: string): Partial<TextSpan> {
  const color = /#[0-9a-f]{6,8}/i.exec(attributes)?.[0]
  if (name === 'color') return color ? { color } : {}
  if (name === 'on') return { click: /click=["']?([^"'\s]+)/.exec(attributes)?.[1] ?? null }
  return { outline: { color: color ?? '#ffffff', width: Number(/width=([\d.]+)/.exec(attributes)?.[1] ?? 1) } }
}
