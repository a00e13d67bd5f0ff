import { Component, clamp, type Node, node, Sprite, use } from '@/engine'
import { inset, pin, type Sized, withParts } from './arrange'
import { plate } from './blocks'
import { bigText } from './text'
import { INK, TONE, type Tone, TYPE } from './theme'

const TRAIL: Tone = { face: '#fff0c9', lip: '#e0b88f', light: '#ffffff' }
const TRACK = '#22133a'

/** The three fills of a bar as shares from 0 to 1. All can be tweened: `tween(bar).to(2, { trail: bar.value })`. */
export class Bar extends Component {
  static override prefabFields = ['value', 'trail', 'shield']

  private readonly shares = { Fill: 0, Trail: 0, Shield: 0 }

  get value(): number {
    return this.shares.Fill
  }

  set value(share: number) {
    this.fill('Fill', share)
  }

  /** The pale strip behind the fill: what was just lost. */
  get trail(): number {
    return this.shares.Trail
  }

  set trail(share: number) {
    this.fill('Trail', share)
  }

  get shield(): number {
    return this.shares.Shield
  }

  set shield(share: number) {
    this.fill('Shield', share)
  }

  override onAttach(): void {
    this.node.on('size-changed', this.refill, this)
  }

  /** Shortens the trail by a share of the bar, but never below the fill. */
  drainTrail(share: number): void {
    if (this.trail !== this.value) this.trail = Math.max(this.value, this.trail - share)
  }

  /** For a trail that shows something other than lost health. */
  setTrailTone({ face, lip, light }: Tone): void {
    this.node.get(Sprite, 'Fills/Trail').tint = lip
    this.node.get(Sprite, 'Fills/Trail/Face').tint = face
    this.node.get(Sprite, 'Fills/Trail/Gloss').tint = light
  }

  private refill(): void {
    this.node.at('Fills').box.width = this.node.box.width
    for (const name of ['Fill', 'Trail', 'Shield'] as const) this.fill(name, this.shares[name])
  }

  /** A fill is never shorter than it is high, so that a last sliver stays visible. */
  private fill(name: keyof Bar['shares'], share: number): void {
    this.shares[name] = share
    const fill = this.node.at('Fills').at(name)
    fill.active = share > 0
    fill.box.width = clamp(this.node.box.width * share, fill.box.height, this.node.box.width)
  }
}

/** A glossy strip anchored on the left. */
function barFill(name: string, tone: Tone, height: number): Node {
  const gloss = Math.max(3, height * 0.12)
  return plate(
    name,
    tone.lip,
    height / 2.4,
    { size: [height, height], anchor: [0, 0.5], with: [pin({ left: 0, bottom: 0 })] },
    plate('Face', tone.face, height / 2.8, { with: [inset(0, { bottom: height * 0.28 })] }),
    plate('Gloss', tone.light, 2, {
      size: [0, gloss],
      with: [pin({ left: height * 0.45, right: height * 0.5, top: height * 0.14 })],
    }),
  )
}

interface BarOptions extends Sized {
  tone?: Tone
  value?: number
  /** It fills from the right. */
  mirror?: boolean
}

/** A progress bar that stands by its middle, driven by its `Bar`, with an empty "Label" in its middle. */
export function bar(name: string, options: BarOptions): Node {
  const { tone = TONE.health, value = 1, mirror = false } = options
  const [, height] = options.size
  const radius = height / 2.4
  const fills = [
    barFill('Trail', TRAIL, height),
    barFill('Fill', tone, height),
    barFill('Shield', TONE.shield, height * 0.38),
  ]
  return node(
    name,
    withParts(options, use(Bar, { value, trail: 0, shield: 0 })),
    plate('Ink', INK, radius + 6, { with: [inset(-6)] }),
    plate('Track', TRACK, radius, { with: [inset()] }),
    node('Fills', { scale: [mirror ? -1 : 1, 1], size: options.size }, fills),
    bigText('Label', '', { y: 1, fontSize: clamp(height * 0.72, TYPE.smallest, 30), shade: '#b9a8e0' }),
  )
}
