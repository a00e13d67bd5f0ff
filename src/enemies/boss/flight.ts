import { easings, lerp, type Node, Opacity } from '@/engine'

const SKY_HEIGHT = 2000
const TRAVEL_SECONDS = 0.5
const FADE_SECONDS = 0.1

/** Lifts a boss's picture out of sight and brings it back. It goes by logic frames, so a pause holds it. */
export class Flight {
  private readonly fader: Opacity
  private isUp = false
  private age = Infinity

  constructor(private readonly picture: Node) {
    this.fader = picture.getComponent(Opacity) ?? picture.addComponent(Opacity)
  }

  reset(): void {
    this.isUp = false
    this.age = Infinity
    this.show()
  }

  start(up: boolean): void {
    this.isUp = up
    this.age = 0
  }

  advance(dt: number): void {
    if (this.age >= TRAVEL_SECONDS) return
    this.age += dt
    this.show()
  }

  private show(): void {
    const travelled = Math.min(1, this.age / TRAVEL_SECONDS)
    const faded = easings.quadOut(Math.min(1, this.age / FADE_SECONDS))
    this.picture.y = SKY_HEIGHT * (this.isUp ? easings.quadOut(travelled) : 1 - easings.quadIn(travelled))
    this.fader.opacity = this.isUp ? lerp(255, 0, faded) : lerp(0, 255, faded)
  }
}
