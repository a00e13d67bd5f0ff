import {
  CANVAS_HEIGHT,
  CANVAS_WIDTH,
  type Display,
  engine,
  guarded,
  type PadReport,
  type TextEditRequest,
  type XY,
} from '@/engine'

const KEPT_WIDTHS = 20_000

/** Window pixels for one canvas unit. */
function windowScale(): number {
  return Math.min(innerWidth / CANVAS_WIDTH, innerHeight / CANVAS_HEIGHT) || 1
}

/** From window pixels to screen space, beyond the canvas too. */
export function toScreen(clientX: number, clientY: number): XY {
  const scale = windowScale()
  return {
    x: CANVAS_WIDTH / 2 + (clientX - innerWidth / 2) / scale,
    y: CANVAS_HEIGHT / 2 - (clientY - innerHeight / 2) / scale,
  }
}

/** Esc pauses the game; where the browser allows it, leaving the full window then takes a long press. */
function keepEscapeKey(): Promise<void> | undefined {
  return (navigator as { keyboard?: { lock(keys: string[]): Promise<void> } }).keyboard?.lock(['Escape'])
}

/** For browsers that keep the Esc key for the page only in this way. */
const KEEP_ESCAPE_KEY = { keyboardLock: 'browser' } as FullscreenOptions
const PRESSES = ['pointerup', 'keydown']

export class BrowserDisplay implements Display {
  private readonly ruler = new OffscreenCanvas(1, 1).getContext('2d')
  private readonly widths = new Map<string, number>()
  private readonly lessMotion = matchMedia('(prefers-reduced-motion: reduce)')
  private pointer: 'none' | 'auto' = 'auto'
  private readonly tryFullWindow = () => navigator.userActivation.isActive && this.setFullWindow(true)

  constructor(private readonly canvas: HTMLCanvasElement) {
    // The border covers the game's own cursor, so the system's stands in there.
    canvas.addEventListener('pointermove', ({ clientX, clientY }) => {
      const { x, y } = toScreen(clientX, clientY)
      const isInside = x >= 0 && x <= CANVAS_WIDTH && y >= 0 && y <= CANVAS_HEIGHT
      canvas.style.cursor = isInside ? this.pointer : 'auto'
    })
  }

  size(): { width: number; height: number } {
    return { width: Math.round(screen.width * devicePixelRatio), height: Math.round(screen.height * devicePixelRatio) }
  }

  windowSize(): { width: number; height: number } {
    return { width: innerWidth / windowScale(), height: innerHeight / windowScale() }
  }

  /** The page's style sheet hands the device's insets over as custom properties. */
  safeInsets(): { left: number; right: number; top: number; bottom: number } {
    const style = getComputedStyle(document.documentElement)
    const { width, height } = this.windowSize()
    const inset = (edge: string, letterbox: number) => {
      const pixels = Number.parseFloat(style.getPropertyValue(`--inset-${edge}`)) || 0
      return Math.max(0, pixels / windowScale() - letterbox / 2)
    }
    const [across, up] = [width - CANVAS_WIDTH, height - CANVAS_HEIGHT]
    return {
      left: inset('left', across),
      right: inset('right', across),
      top: inset('top', up),
      // A phone on its side has only the thin line of its system there, and the screens' own margin is room enough.
      bottom: 0,
    }
  }

  wantsLessMotion(): boolean {
    return this.lessMotion.matches
  }

  setPointer(style: 'none' | 'auto'): void {
    this.canvas.style.cursor = this.pointer = style
  }

  setFullWindow(on: boolean): void {
    this.stopWaiting()
    // Nobody else would answer, and the setting would stay as it is.
    if (on === Boolean(document.fullscreenElement)) return void document.dispatchEvent(new Event('fullscreenchange'))
    // The stored setting is applied at start-up. The browser allows it only just after a press.
    if (on && navigator.userActivation?.isActive === false) return this.waitForPress()
    // A refusal needs no answer: the setting changes only with the browser's own event.
    const change = on ? document.documentElement.requestFullscreen?.(KEEP_ESCAPE_KEY) : document.exitFullscreen()
    change?.then(() => (on ? keepEscapeKey() : undefined)).catch(() => {})
  }

  onFullWindow(handler: (on: boolean) => void): void {
    document.addEventListener('fullscreenchange', () => guarded(() => handler(Boolean(document.fullscreenElement))))
  }

  measureText(text: string, font: string): number {
    const key = `${font}\n${text}`
    let width = this.widths.get(key)
    if (width === undefined && this.ruler) {
      if (this.widths.size >= KEPT_WIDTHS) this.forgetMeasures()
      this.ruler.font = font
      width = this.ruler.measureText(text).width
      this.widths.set(key, width)
    }
    return width ?? 0
  }

  /** A font that arrives changes what was measured with its fall-back. */
  forgetMeasures(): void {
    this.widths.clear()
  }

  editText({ text, maxLength, isNumber, fontSize, color, area, onChange, onEnd }: TextEditRequest): () => void {
    const field = Object.assign(document.createElement('input'), { value: text, maxLength, className: 'text-field' })
    if (isNumber) field.inputMode = 'numeric'
    field.style.color = color
    const place = () => {
      const scale = windowScale()
      Object.assign(field.style, {
        left: `${innerWidth / 2 + (area.x - CANVAS_WIDTH / 2) * scale}px`,
        bottom: `${innerHeight / 2 + (area.y - CANVAS_HEIGHT / 2) * scale}px`,
        width: `${area.width * scale}px`,
        height: `${area.height * scale}px`,
        fontSize: `${fontSize * scale}px`,
      })
    }
    place()
    let ended = false
    const end = () => {
      if (ended) return
      ended = true
      field.remove()
      this.canvas.removeEventListener('touchstart', end)
      removeEventListener('resize', place)
      this.canvas.focus()
      guarded(onEnd)
    }
    field.addEventListener('input', () => guarded(() => onChange(field.value)))
    field.addEventListener('blur', end)
    // The game takes every touch for itself, so none would move the browser's focus.
    this.canvas.addEventListener('touchstart', end)
    addEventListener('resize', place)
    field.addEventListener('keydown', (event) => {
      event.stopPropagation()
      if (!event.isComposing && (event.key === 'Enter' || event.key === 'Escape')) end()
    })
    document.body.append(field)
    field.focus()
    return end
  }

  private waitForPress(): void {
    for (const press of PRESSES) addEventListener(press, this.tryFullWindow)
    engine.input.on('pad', this.onPad, this)
  }

  private stopWaiting(): void {
    for (const press of PRESSES) removeEventListener(press, this.tryFullWindow)
    engine.input.off('pad', this.onPad, this)
  }

  /** Some browsers count its buttons, too. A mouse must not change the window before its button is up. */
  private onPad({ buttons }: PadReport): void {
    if (Object.values(buttons).some((value) => value > 0)) this.tryFullWindow()
  }
}
