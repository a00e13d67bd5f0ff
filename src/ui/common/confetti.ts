/*
 * Throws a fixed set of paper snippets up from one point and lets them sink, over and over. The
 * snippets are created once, hidden, and each burst tosses the same ones again.
 */
import { range } from '@/data/range'
import { Component, type Node, type NodeOptions, node, tween, tweens, use } from '@/engine'
import { AudioManager } from '@/managers'
import { picture, TONE, withParts } from '@/ui/kit'

const FIRST_BURST_SECONDS = 3
const BURST_SECONDS = 5
const SNIPPETS = 72
const COLORS = [TONE.gold, TONE.green, TONE.blue, TONE.pink, TONE.teal].map(({ face }) => face)
const FLOOR = -760

/** Shares from 0 to 1 that look random, without using up the battle's random rolls. */
const scatter = (index: number, step: number) => (index * step) % 1

function toss(snippet: Node, index: number): void {
  // Child 0 gets -0.5, 0 and 0: it peaks at x -600, y 40, then sinks for 3 seconds to x -750, y
  // -760.
  const [across, up, weight] = [scatter(index, 0.618) - 0.5, scatter(index, 0.755), scatter(index, 0.57)]
  const peak = { x: across * 1200, y: 40 + up * 460 }
  // A toss lasts just under 5 seconds at most, but burst can also be called before that is over.
  tweens.stopAll(snippet)
  snippet.active = true
  tween(snippet)
    .set({ x: 0, y: 0, angle: 0 })
    .to(0.6, { ...peak, angle: across * 600 }, 'circOut')
    .to(3 + 1.4 * weight, { x: peak.x * 1.25, y: FLOOR, angle: across * 600 + (weight - 0.5) * 1800 }, 'sineIn')
    .start()
}

/** Bursts again and again while it is enabled. */
export class Confetti extends Component {
  private countdown = FIRST_BURST_SECONDS

  override onEnable(): void {
    this.countdown = FIRST_BURST_SECONDS
  }

  override update(dt: number): void {
    this.countdown -= dt
    if (this.countdown > 0) return
    // Set afresh, not added to, so a long frame causes one burst and no catching up.
    this.countdown = BURST_SECONDS
    this.burst()
  }

  burst(): void {
    this.node.children.forEach(toss)
    AudioManager.Instance.playSound('ui_ribbon')
  }
}

export function confetti(options: NodeOptions): Node {
  const snippet = (index: number) =>
    picture('Snippet', `snippet_${index % 3 === 0 ? 1 : 0}`, { active: false, color: COLORS[index % COLORS.length] })
  return node('Confetti', withParts(options, use(Confetti)), range(1, SNIPPETS).map(snippet))
}
