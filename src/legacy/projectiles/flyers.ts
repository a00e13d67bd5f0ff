// What flies straight, or nearly so.
import { Utils } from '@/core/utils'
import { clamp, easings, lerp, type Node, Opacity, type XY } from '@/engine'
import { brake, flySteered } from '@/weapons/core/motion'
import { TimedBullet } from './timed-bullet'

const PIN = { life: 0.5, speed: 2000, height: 1000, leastAside: 300, mostAside: 600 }
const SICKLE = { friction: 1500, growth: 0.4, fadeOut: 0.1 }
const TORNADO_STEERING = 2
/** The share of its life over which a hadoken fades. */
const HADOKEN_FADE = 0.2

export class BulletAdvancedArrowController extends TimedBullet {}
export class BulletAdvancedArrowExController extends TimedBullet {}
export class BulletRoundBallController extends TimedBullet {}

export class BulletWhirlwindController extends TimedBullet {
  protected override readonly facesMotion = false
}

export class BulletFreezePinController extends TimedBullet {
  protected override readonly sound = 'freeze_pin_attack'
}

export class BulletAdvancedFreezePinController extends BulletFreezePinController {}

export class BulletCommonNoAnimController extends TimedBullet {
  protected override begin(): void {
    this._picture.popIn(0.3, 0.1)
  }
}

export class BulletPrintHelloWorldController extends TimedBullet {
  protected override begin(): void {
    this._picture.node.setScale(0.5, 0.2)
  }

  override move(dt: number): void {
    super.move(dt)
    // Growth is complete after 0.2 of lived time and is capped there. Halfway, at 0.1, the picture
    // stands at 0.75 of its width and 0.6 of its height.
    const grown = Math.min(1, this._lifedTime / 0.2)
    this._picture.node.setScale(lerp(0.5, 1, grown), lerp(0.2, 1, grown))
  }
}

export class BulletHadokenController extends TimedBullet {
  protected override readonly sound = 'hadoken_attack'

  protected override begin(): void {
    this._baseNode.get(Opacity, 'ImageNode').opacity = 30
    this._picture.restartFade(this._lifeTime, HADOKEN_FADE * this._lifeTime)
  }
}

/** Curves back around its target. */
export class BulletTornadoController extends BulletWhirlwindController {
  private target: Node | null = null

  setMoveTarget(node: Node): void {
    this.target = node
  }

  override move(dt: number): void {
    // Takes the place of the inherited flight, and the target is null until setMoveTarget has been
    // called.
    flySteered(this, this.target, TORNADO_STEERING, dt)
  }
}

/** Dives at a point from above and to the right. */
export class BulletAdvancedFreezePinExFlyController extends BulletFreezePinController {
  private _callback: (() => void) | null = null

  protected override begin(): void {
    this.live(PIN.life)
    this._moveSpeed = PIN.speed
  }

  setDownWorldPosAndCallback(target: XY, onEnd: () => void): void {
    // The same offset serves for the start and, negated, for the direction, so the line of flight
    // runs through the target. With 400 aside, the pin starts 400 to the right and 1000 above, and
    // heads along (-400, -1000).
    const aside = Utils.randomWithRange(PIN.leastAside, PIN.mostAside)
    this._callback = onEnd
    this.node.setWorldPosition(target.x + aside, target.y + PIN.height)
    this.setMoveDirection({ x: -aside, y: -PIN.height })
  }

  override dead(): void {
    super.dead()
    const callback = this._callback
    // Cleared before the call, so that a second dead, even one made from inside the callback,
    // can't run it twice.
    this._callback = null
    callback?.()
  }
}

/** Grows as it leaves, comes to a halt and whirls there. */
export class BulletFlySickleController extends BulletWhirlwindController {
  protected override readonly sound = 'bullet_fly_sickle'
  override _createForwardDistance = 60
  private fader!: Opacity

  protected override begin(): void {
    this.fader = this.node.get(Opacity, 'BaseNode')
    // Gives the sickle its starting size and opacity at once, without moving it. The fader has to
    // be fetched first, because move writes to it.
    this.move(0)
  }

  override move(dt: number): void {
    // Braking comes before the shift, so the step is taken at the speed left after this frame's
    // friction.
    brake(this, SICKLE.friction, dt)
    this.shift(this._moveDirection, this._moveSpeed * dt)
    const grown = easings.sineOut(Math.min(1, this._lifedTime / SICKLE.growth))
    // Starts at half of the scale rate and reaches the full rate after 0.4 of lived time, quickest
    // at first.
    this._baseNode.setScale(this._scaleRate * lerp(0.5, 1, grown))
    // Here _lifeTime is what remains: at 0.1 or more the sickle is opaque, and at 0.05 its opacity
    // is 127.5.
    this.fader.opacity = 255 * clamp(this._lifeTime / SICKLE.fadeOut, 0, 1)
  }
}
