/** A colour or its "#RRGGBB" or "#RRGGBBAA" text. */
export type ColorLike = Color | string

interface ColorWatcher {
  onColorChange(): void
}

const byte = (value: number) => Math.min(255, Math.max(0, Math.round(value))) | 0

/** Channels are whole numbers from 0 to 255. They are kept packed, since thousands are read for every frame. */
export class Color {
  private packed = 0
  private alpha = 0
  #watcher: ColorWatcher | null = null

  constructor(r = 255, g = 255, b = 255, a = 255) {
    this.setRgb(r, g, b, a)
  }

  static from(value: ColorLike): Color {
    return new Color().set(value)
  }

  /** Red in the lowest byte: the order in which the graphics card reads it. */
  get rgb(): number {
    return this.packed
  }

  set rgb(packed: number) {
    this.store(packed, this.alpha)
  }

  get r(): number {
    return this.rgb & 255
  }

  set r(r: number) {
    this.setRgb(r, this.g, this.b)
  }

  get g(): number {
    return (this.rgb >> 8) & 255
  }

  set g(g: number) {
    this.setRgb(this.r, g, this.b)
  }

  get b(): number {
    return this.rgb >> 16
  }

  set b(b: number) {
    this.setRgb(this.r, this.g, b)
  }

  get a(): number {
    return this.alpha
  }

  set a(a: number) {
    this.store(this.packed, byte(a))
  }

  /** A text without alpha keeps the present alpha. */
  set(value: ColorLike): this {
    if (typeof value !== 'string') return this.setRgb(value.r, value.g, value.b, value.a)
    const digits = value.replace('#', '')
    const channel = (index: number) => Number.parseInt(digits.slice(index * 2, index * 2 + 2), 16) || 0
    return this.setRgb(channel(0), channel(1), channel(2), digits.length >= 8 ? channel(3) : this.a)
  }

  setRgb(r: number, g: number, b: number, a = this.a): this {
    this.store((byte(b) << 16) | (byte(g) << 8) | byte(r), byte(a))
    return this
  }

  /** The watcher hears of every change, also of a single channel. It is no part of the value: copies have none. */
  watchedBy(watcher: ColorWatcher): this {
    this.#watcher = watcher
    return this
  }

  clone(): Color {
    return new Color(this.r, this.g, this.b, this.a)
  }

  /** "#rrggbb", or "#rrggbbaa" when not opaque. */
  toHex(): string {
    const channels = this.a < 255 ? [this.r, this.g, this.b, this.a] : [this.r, this.g, this.b]
    return `#${channels.map((value) => value.toString(16).padStart(2, '0')).join('')}`
  }

  private store(packed: number, alpha: number): void {
    if (packed === this.packed && alpha === this.alpha) return
    this.packed = packed
    this.alpha = alpha
    this.#watcher?.onColorChange()
  }
}
