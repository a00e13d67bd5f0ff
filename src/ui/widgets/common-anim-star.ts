/*
 * Clones a template star at random spots near the box's edges, one after another. Each clone
 * grows, shrinks while rising, and destroys itself, so nothing keeps track of them.
 */
import { Utils } from '@/core/utils'
import { Component, clone, Sprite, tween, type XY } from '@/engine'

/** How far inside its edge a sparkle may appear. */
const DEPTH = 30

const between = (min: number, max: number) => Utils.randomWithRangeNoLogic(min, max)

/** Sparkles along the edges of the node's box. */
export class CommonAnimStar extends Component {
  private countdown = 0

  override update(dt: number): void {
    if (this.countdown > 0) this.countdown -= dt
    else this.sparkle()
  }

  /** For the sparkles to come. */
  setColor(color: string): void {
    this.node.get(Sprite, 'AnimNode/Star').tint = color
  }

  private sparkle(): void {
    const star = this.node.at('AnimNode').addChild(clone(this.node.at('AnimNode/Star')))
    star.position = this.placeOnEdge()
    star.setScale(0.7)
    star.active = true
    tween(star)
      .to(0.2, { scale: 1 }, 'sineOut')
      .to(0.5, { scale: 0, y: star.y + 10 }, 'sineIn')
      .call(() => star.destroy())
      .start()
    // A sparkle lives 0.7 seconds, so a short pause lets several overlap.
    this.countdown = between(0.1, 0.8)
  }

  private placeOnEdge(): XY {
    const [halfWidth, halfHeight] = [this.node.box.width / 2, this.node.box.height / 2]
    // 1 is the top, 2 the bottom, 3 the left and 4 the right. In a box 200 wide, edge 4 gives an x
    // between 70 and 100.
    const edge = Utils.randomIntegerWithRangeNoLogic(1, 4)
    const outwards = edge === 1 || edge === 4 ? 1 : -1
    return edge <= 2
      ? { x: between(-halfWidth, halfWidth), y: outwards * (halfHeight - between(0, DEPTH)) }
      : { x: outwards * (halfWidth - between(0, DEPTH)), y: between(-halfHeight, halfHeight) }
  }
}
