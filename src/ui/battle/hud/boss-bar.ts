/*
 * Shows the name and health of one boss during the fight. `BossFightView` drives it in a fixed
 * order: `hold` on arrival, `unroll` when the fight starts, `release` at its end, with `setHp`
 * whenever the health changes. In between, `advance` drains the trail frame by frame.
 */
import { Formatter } from '@/app/text/formatter'
import { EventKey } from '@/data/vocab'
import { type Node, node, Opacity, tween, tweens, use } from '@/engine'
import { text } from '@/texts/text'
import { Bar, bar, bigText, fadeIn, INK, icon, pin, plate, setText, slab, TONE } from '@/ui/kit'
import { BattleWidget } from '../battle-widget'
import { BusyText } from '../busy-text'
import { jolt } from '../jolt'

const WIDTH = 600
const HEIGHT = 48
/**
 * The bar grows from 45 to its full 600 in 2 seconds. The letters wait 0.7 seconds and are fully
 * visible at 0.9.
 */
const GROWTH = { fromWidth: 45, seconds: 2, lettersAfter: 0.7 }
const TRAIL_SHARE_PER_SECOND = 0.03

/** One of the two places for a boss. It is held from the boss's arrival and shown from the start of the fight. */
export class BossBar extends BattleWidget {
  /** 0 while the place is free. */
  assetId = 0
  private hp = 0
  private maxHp = 0
  private bar!: Bar
  private numbers!: BusyText

  override onAttach(): void {
    this.bar = this.node.get(Bar, 'Bar')
    this.numbers = BusyText.on(
      this.node.at('Details/BossHpLabel'),
      () => `${Formatter.formatHealth(this.hp)} / ${Formatter.formatHealth(this.maxHp)}`,
    )
  }

  protected override subscribe(): void {
    this.listen(EventKey.LANGUAGE_CHANGE, this.showName)
  }

  hold(assetId: number, maxHp: number): void {
    // Set first, because `showName` builds its text key from it. The node stays inactive until
    // `unroll`.
    this.assetId = assetId
    this.showName()
    this.setHp(maxHp, maxHp)
    this.numbers.write()
  }

  release(): void {
    // Frees the place for the next boss. `BossFightView` also reads a 0 in the first bar as a
    // fight that is already over.
    this.assetId = 0
    this.node.active = false
  }

  setHp(hp: number, maxHp: number): void {
    this.hp = Math.max(0, hp)
    this.maxHp = Math.max(0, maxHp)
    // Health below 0 was raised to 0 above, and a maximum of 0 gives an empty bar instead of a
    // division by zero.
    this.bar.value = this.maxHp > 0 ? this.hp / this.maxHp : 0
    this.numbers.invalidate()
    // Skipped while hidden, so the first filling in `hold` causes no jolt.
    if (this.node.active) jolt(this.node)
  }

  unroll(): void {
    const { box } = this.bar.node
    const details = this.node.get(Opacity, 'Details')
    this.node.active = true
    // Starts level with the health, so no trail is left from before the fight.
    this.bar.trail = this.bar.value
    box.width = GROWTH.fromWidth
    details.opacity = 0
    fadeIn(this.node)
    tweens.stopAll(box)
    tween(box).to(GROWTH.seconds, { width: WIDTH }, 'circOut').start()
    tween(details).delay(GROWTH.lettersAfter).to(0.2, { opacity: 255 }).start()
  }

  protected override advance(dt: number): void {
    this.bar.drainTrail(TRAIL_SHARE_PER_SECOND * dt)
  }

  private showName(): void {
    setText(this.node.at('Details/BossNameLabel'), text(`boss_name_${this.assetId}`))
  }
}

function emblem(): Node {
  return slab(
    'BossIcon',
    { size: [64, 64], tone: TONE.purple, radius: 16, depth: 7, line: 5, shadow: false, with: [pin({ left: -56 })] },
    icon('Skull', 'boss_skull', 54, { y: 3 }),
  )
}

export function bossBar(name: string): Node {
  const strip = bar('Bar', { size: [WIDTH, HEIGHT], tone: TONE.boss })
  strip.addChild(emblem())
  // At -150, 0 and 150, which marks the quarters of the bar.
  const notches = [-1, 0, 1].map((i) => plate('Notch', `${INK}80`, 2, { x: (i * WIDTH) / 4, size: [4, HEIGHT - 4] }))
  // Each label gets 272 of the 600, so a long name keeps clear of the numbers.
  const letters = { y: 1, fontSize: 28, width: WIDTH / 2 - 28 }
  return node(
    name,
    { x: 28, size: [WIDTH, HEIGHT], active: false, with: [use(BossBar)] },
    strip,
    node(
      'Details',
      { opacity: 0 },
      notches,
      bigText('BossNameLabel', '', { ...letters, x: 26 - WIDTH / 2, align: 'left' }),
      bigText('BossHpLabel', '', { ...letters, x: WIDTH / 2 - 18, align: 'right' }),
    ),
  )
}
