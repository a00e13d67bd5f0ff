import { lerp, type Node, Opacity, Sprite, type SpriteFrame } from '@/engine'

const FADE_TIME = 0.1

/**
 * The fade, pop-in and spin of a projectile's picture. They advance with the projectile instead of on tweens: a shot
 * allocates nothing for them, a parked one costs nothing, and a pause holds them by itself.
 */
export class BulletPicture {
  private readonly fader: Opacity | null
  private ownFrame: SpriteFrame | null = null
  private fadeAge = 0
  private fadeFrom = 255
  private fadeEnd = 0
  /** Most frames lie between the fades, and need not touch the picture. */
  private isOpaque = false
  private fadeOutTime = FADE_TIME
  private size = 1
  private popLeft = 0
  private popTime = 0
  private popFrom = 1
  private side = 1
  private spinSpeed = 0
  private spinLeft = 0

  constructor(readonly node: Node) {
    this.fader = node.getComponent(Opacity)
  }

  /** 0 to 255. */
  get opacity(): number {
    return this.fader?.opacity ?? 255
  }

  /** In from the present opacity, and out so as to be gone after `life` seconds. */
  restartFade(life: number, fadeOutTime = FADE_TIME): void {
    this.fadeAge = 0
    this.isOpaque = false
    this.fadeFrom = this.opacity
    this.fadeOutTime = fadeOutTime
    this.fadeEnd = Math.max(life, FADE_TIME + fadeOutTime)
  }

  /** For a still picture that two weapons share: shows another until `undress`. */
  wear(costume: SpriteFrame): void {
    const sprite = this.node.get(Sprite)
    this.ownFrame ??= sprite.frame
    sprite.frame = costume
  }

  undress(): void {
    if (this.ownFrame) this.node.get(Sprite).frame = this.ownFrame
    this.ownFrame = null
  }

  /** For a projectile of a single node, whose scale is also that of the picture. */
  resize(size: number): void {
    this.size = size
    this.applyPop()
  }

  popIn(fromScale: number, seconds: number, mirrored = false): void {
    this.popLeft = this.popTime = seconds
    this.popFrom = fromScale
    this.side = mirrored ? -1 : 1
    this.applyPop()
  }

  /** Turns on and on, counter-clockwise for a positive angle. */
  spin(degrees: number, seconds: number): void {
    this.spinSpeed = degrees / seconds
    this.spinLeft = Infinity
  }

  /** Turns once, from upright. */
  turn(degrees: number, seconds: number): void {
    this.spin(degrees, seconds)
    this.spinLeft = seconds
    this.node.angle = 0
  }

  advance(dt: number): void {
    this.fade(dt)
    if (this.popLeft > 0) {
      this.popLeft = Math.max(0, this.popLeft - dt)
      this.applyPop()
    }
    if (this.spinLeft > 0) {
      this.node.angle = (this.node.angle + this.spinSpeed * Math.min(dt, this.spinLeft)) % 360
      this.spinLeft -= dt
    }
  }

  private applyPop(): void {
    const scale = this.size * (this.popLeft > 0 ? lerp(1, this.popFrom, this.popLeft / this.popTime) : 1)
    this.node.setScale(scale * this.side, scale)
  }

  private fade(dt: number): void {
    if (!this.fader) return
    this.fadeAge += dt
    const left = this.fadeEnd - this.fadeAge
    if (this.fadeAge < FADE_TIME) this.fader.opacity = lerp(this.fadeFrom, 255, this.fadeAge / FADE_TIME)
    else if (left < this.fadeOutTime) this.fader.opacity = Math.max(0, (255 * left) / this.fadeOutTime)
    else if (!this.isOpaque) {
      this.fader.opacity = 255
      this.isOpaque = true
    }
  }
}
