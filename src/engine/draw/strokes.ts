import { type SpriteFrame, WHITE_FRAME } from '../assets/sprite-frame'
import { Roster } from '../frame/roster'
import { Color, type ColorLike } from '../math/color'
import { Vec2, type XY } from '../math/vec2'
import { Drawable } from './drawable'
import type { Painter } from './painter'
import { PARKED_BEYOND } from './scene-walk'

const MAX_TRAIL_POINTS = 32
const CAP_SIDES = 6
/** How much steeper a dead trail narrows towards its head than towards its tail. */
const HEAD_TAPER = 2

const quad = new Float64Array(16)
const [here, tail, head, tailSide, headSide] = Array.from({ length: 5 }, () => new Vec2())

function setCorner(index: number, point: XY, side: XY, sign: number, u: number, v: number): void {
  quad[index * 4] = point.x + side.x * sign
  quad[index * 4 + 1] = point.y + side.y * sign
  quad[index * 4 + 2] = u
  quad[index * 4 + 3] = v
}

/** A band from `tail` to `head`, reaching as far to each side as `tailSide` and `headSide` say. */
function paintBand(painter: Painter, frame: SpriteFrame, tailShare: number, headShare: number): void {
  const tailV = frame.vBottom + (frame.vTop - frame.vBottom) * tailShare
  const headV = frame.vBottom + (frame.vTop - frame.vBottom) * headShare
  setCorner(0, tail, tailSide, 1, frame.uLeft, tailV)
  setCorner(1, tail, tailSide, -1, frame.uRight, tailV)
  setCorner(2, head, headSide, -1, frame.uRight, headV)
  setCorner(3, head, headSide, 1, frame.uLeft, headV)
  painter.corners(frame.page, quad)
}

function pointSideways(out: Vec2, length: number): Vec2 {
  return out
    .set(tail.y - head.y, head.x - tail.x)
    .normalize()
    .scale(length)
}

abstract class Stroked extends Drawable {
  private readonly ink = new Color()

  get color(): Color {
    return this.ink
  }

  set color(color: ColorLike) {
    this.ink.set(color)
  }
}

const streaks = new Roster<MotionStreak>((streak, dt) => streak.advance(dt))

/** A trail behind a moving node that thins with age. Its frame does the fading, which is smooth where segments are not. */
export class MotionStreak extends Stroked {
  static override prefabFields = ['fadeTime', 'minSeg', 'stroke', 'color', 'frame']

  fadeTime = 0.3
  /** The least distance between two points of the trail. */
  minSeg = 4
  /** The width at the head. */
  stroke = 24
  /** Laid along the trail, its top at the head. */
  frame: SpriteFrame = WHITE_FRAME
  /** World x, world y and age of each point, the oldest first. */
  private readonly points = new Float64Array(MAX_TRAIL_POINTS * 3)
  private count = 0
  private isDead = false

  get segmentCount(): number {
    return Math.max(0, this.count - 1)
  }

  override onEnable(): void {
    this.reset()
    streaks.join(this)
  }

  override onDisable(): void {
    streaks.leave(this)
  }

  /** The next point starts a new trail, so that a jump is never drawn. */
  reset(): void {
    this.count = 0
  }

  /** A dead streak takes no new points; what it has fades. */
  dead(flag: boolean): void {
    this.isDead = flag
  }

  advance(dt: number): void {
    const { x, y } = this.node.getWorldPosition(here)
    if (Math.abs(x) > PARKED_BEYOND) return this.reset()
    const { points } = this
    let faded = this.count === MAX_TRAIL_POINTS ? 1 : 0
    for (let i = 0; i < this.count; i++) {
      points[i * 3 + 2] += dt
      if (points[i * 3 + 2] >= this.fadeTime) faded = i + 1
    }
    points.copyWithin(0, faded * 3, this.count * 3)
    this.count -= faded
    const at = this.count * 3
    const tooNear = at > 0 && (points[at - 3] - x) ** 2 + (points[at - 2] - y) ** 2 < this.minSeg ** 2
    if (this.isDead || tooNear) return
    points[at] = x
    points[at + 1] = y
    points[at + 2] = 0
    this.count++
  }

  override paint(painter: Painter): void {
    const { points, node } = this
    const { brush } = painter
    brush.alpha *= this.color.a / 255
    brush.tint = this.color.rgb
    for (let i = 1; i < this.count; i++) {
      const tailLife = this.lifeAt(i - 1)
      const headLife = this.lifeAt(i)
      node.toLocal(tail.set(points[i * 3 - 3], points[i * 3 - 2]), tail)
      node.toLocal(head.set(points[i * 3], points[i * 3 + 1]), head)
      if (i === 1) pointSideways(tailSide, (this.stroke / 2) * tailLife)
      else tailSide.copy(headSide)
      pointSideways(headSide, (this.stroke / 2) * headLife)
      paintBand(painter, this.frame, tailLife, headLife)
    }
  }

  /**
   * From 1 at a new point to 0. The oldest point has none left, so that even a young trail ends in a tip. A dead trail
   * has one at its head too, since what it followed moves on and no longer covers its blunt end.
   */
  private lifeAt(index: number): number {
    const { points, fadeTime, segmentCount } = this
    const fromTip = this.isDead ? Math.min(index, HEAD_TAPER * (segmentCount - index)) : index
    return Math.min(1 - points[index * 3 + 2] / fadeTime, fromTip / segmentCount)
  }
}

export function tickStreaks(dt: number): void {
  streaks.pass(dt)
}

interface Line {
  from: XY
  to: XY
  width: number
  color: Color
}

/** Lines in the node's own space, with round ends. They stay until `clear`. */
export class VectorPad extends Stroked {
  static override prefabFields = ['lineWidth', 'color']

  lineWidth = 4
  private pen: XY = { x: 0, y: 0 }
  private path: [from: XY, to: XY][] = []
  private lines: Line[] = []

  clear(): void {
    this.path = []
    this.lines = []
  }

  moveTo(x: number, y: number): void {
    this.pen = { x, y }
  }

  lineTo(x: number, y: number): void {
    const from = this.pen
    this.moveTo(x, y)
    this.path.push([from, this.pen])
  }

  /** Draws the lines since the last stroke in the present width and colour. */
  stroke(): void {
    const color = this.color.clone()
    for (const [from, to] of this.path.splice(0)) this.lines.push({ from, to, width: this.lineWidth, color })
  }

  override paint(painter: Painter): void {
    const { brush } = painter
    const alpha = brush.alpha
    for (const { from, to, width, color } of this.lines) {
      brush.tint = color.rgb
      brush.alpha = (alpha * color.a) / 255
      tail.copy(from)
      head.copy(to)
      headSide.copy(pointSideways(tailSide, width / 2))
      paintBand(painter, WHITE_FRAME, 0, 1)
      paintCap(painter, from, width / 2)
      paintCap(painter, to, width / 2)
    }
  }
}

/** A disc made of bands turned about one middle. */
function paintCap(painter: Painter, middle: XY, radius: number): void {
  for (let side = 0; side < CAP_SIDES; side++) {
    here.setBearing((180 * side) / CAP_SIDES)
    tail.copy(middle).addScaled(here, -radius)
    head.copy(middle).addScaled(here, radius)
    headSide.copy(pointSideways(tailSide, radius * Math.tan(Math.PI / 2 / CAP_SIDES)))
    paintBand(painter, WHITE_FRAME, 0, 1)
  }
}
