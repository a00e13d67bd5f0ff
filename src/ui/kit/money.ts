import { Formatter } from '@/app/text/formatter'
import { assets, Component, Layout, type Node, type NodeOptions, node, Sprite, type TweenHandle, use } from '@/engine'
import { TweenManager } from '@/managers'
import { pin, row, withParts } from './arrange'
import { icon, plate } from './blocks'
import { bigText, plainText, setText, setTextColor } from './text'
import { INK, TEXT, TYPE } from './theme'

const CURRENCIES = {
  coin: { owned: '#ffe07a', asked: '#fffcdf', shade: '#d9862a' },
  soul: { owned: '#d3f8ff', asked: '#d3f8ff', shade: '#5fb0e8' },
  revive_coin: { owned: '#ffc2d8', asked: '#ffe8f1', shade: '#cf4a8d' },
}

export type Currency = keyof typeof CURRENCIES

const COUNT_SECONDS = 0.3

/** A whole number with thousands separators, on the node's own label or on its child "Label". */
export class Counter extends Component {
  private shown = 0
  private counting: TweenHandle | null = null

  override onDestroy(): void {
    this.counting?.stop()
  }

  set(value: number): void {
    this.counting?.stop()
    this.write(value)
  }

  countTo(value: number, seconds = COUNT_SECONDS): void {
    this.counting?.stop()
    this.counting = TweenManager.Instance.playNumberAnim(this.shown, value, (now) => this.write(now), null, seconds)
  }

  private write(value: number): void {
    this.shown = value
    setText(this.node.child('Label') ?? this.node, Formatter.formatNumberWithSplit(value))
  }
}

/** What a player owns, on an ink plate that keeps it readable over any scene. Its `Counter` sets the amount. */
export function purse(name: string, currency: Currency, options: NodeOptions & { width?: number } = {}): Node {
  const { width = 208 } = options
  const { owned, shade } = CURRENCIES[currency]
  return node(
    name,
    withParts({ ...options, size: [width, 56] }, use(Counter)),
    plate('Plate', `${INK}d1`, 24, { with: [pin({ left: 16, right: 0, top: 4, bottom: 4 })] }),
    icon('Icon', currency, 56, { with: [pin({ left: 0 })] }),
    bigText('Label', '0', {
      y: 1,
      fontSize: 34,
      color: owned,
      shade,
      align: 'left',
      width: width - 80,
      with: [pin({ left: 66 })],
    }),
  )
}

interface PriceTerms {
  /** The full price; it is shown struck through when it differs. */
  before?: number
  /** A price out of reach is red and its coin is crossed out. */
  affordable?: boolean
  currency?: Currency
  color?: string
}

export class Price extends Component {
  static override prefabFields = ['currency']

  currency: Currency = 'coin'

  show(value: number, { before = value, affordable = true, currency = this.currency, color }: PriceTerms = {}): void {
    const { node } = this
    const { asked, shade } = CURRENCIES[currency]
    this.currency = currency
    node.get(Sprite, 'Icon').frame = assets.frame(`ui/${currency}`)
    node.at('Icon/Cross').active = !affordable
    node.at('Before').active = before !== value
    setText(node.at('Before'), Formatter.formatNumberWithSplit(before))
    setText(node.at('Label'), Formatter.formatNumberWithSplit(value))
    if (affordable) setTextColor(node.at('Label'), color ?? asked, shade)
    else setTextColor(node.at('Label'), TEXT.bad, '#921625')
    node.get(Layout).updateLayout()
  }
}

interface PriceOptions extends NodeOptions {
  fontSize?: number
  /** Where there is room, as on a button, the struck price is as large as the real one and stands apart. */
  roomy?: boolean
}

/** A coin and a number in a row; its `Price` fills it. */
export function price(name: string, currency: Currency, options: PriceOptions = {}): Node {
  const { fontSize = TYPE.button, roomy = false } = options
  const side = fontSize * 1.2
  const { asked, shade } = CURRENCIES[currency]
  const before = plainText('Before', '0', {
    active: false,
    fontSize: roomy ? fontSize : Math.max(TYPE.smallest, fontSize * 0.72),
    color: '#d9b9a8',
  })
  // Thin and slanted, since a horizontal bar would make one digit look like another.
  before.addChild(plate('Strike', TEXT.bad, 1, { angle: 20, size: [0, 3], with: [pin({ left: -5, right: -5 })] }))
  return row(
    name,
    withParts({ ...options, size: [0, side], gap: roomy ? 18 : 10 }, use(Price, { currency })),
    icon('Icon', currency, side, {}, icon('Cross', 'crossed_out', side, { active: false })),
    before,
    bigText('Label', '0', { y: 1, fontSize, color: asked, shade }),
  )
}
