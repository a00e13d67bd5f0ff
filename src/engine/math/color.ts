/** A colour or its "#RRGGBB" or "#RRGGBBAA" text. */
export type ColorLike = Color | string

/** Channels run from 0 to 255 and may be fractional while a tween moves them. */
export class Color {
  constructor(
    public r = 255,
    public g = 255,
    public b = 255,
    public a = 255,
  ) {}

  static from(value: ColorLike): Color {
    return new Color().set(value)
  }

  /** A text without alpha keeps the present alpha. */
  set(value: ColorLike): this {
    if (typeof value !== 'string') return this.setRgb(value.r, value.g, value.b, value.a)
    const digits = value.replace('#', '')
    const channel = (index: number) => Number.parseInt(digits.slice(index * 2, index * 2 + 2), 16) || 0
    return this.setRgb(channel(0), channel(1), channel(2), digits.length >= 8 ? channel(3) : this.a)
  }

  setRgb(r: number, g: number, b: number, a = this.a): this {
    this.r = r
    this.g = g
    this.b = b
    this.a = a
    return this
  }

  clone(): Color {
    return new Color(this.r, this.g, this.b, this.a)
  }

  /** Red in the lowest byte, without alpha: the order in which the graphics card reads it. */
  packRgb(): number {
    return (this.b << 16) | (this.g << 8) | this.r
  }

  /** "#rrggbb", or "#rrggbbaa" when not opaque. */
  toHex(): string {
    const channels = this.a < 255 ? [this.r, this.g, this.b, this.a] : [this.r, this.g, this.b]
    return `#${channels.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`
  }
}
