// Blows beside the character, and blades that are placed like them.
import { clamp, Opacity, Vec2, type XY } from '@/engine'
import { AnimEventTransmitter } from './anim-event-transmitter'
import { StandingBullet, TimedBullet } from './timed-bullet'

const FAN = { distance: 80, rise: 40, fadeIn: 0.1, fadeOut: 0.05 }
/** In seconds; the stick has struck by then. */
const STICK_LANDS = 0.25

const scratch = new Vec2()

abstract class TwoSidedBlade extends TimedBullet {
  protected abstract readonly distance: number

  /** Even waves go in front of the character and odd ones behind it. */
  setBladeDirection(direction: XY, wave: number): void {
    const angle = -this._moveDirection.copy(direction).normalize().bearing()
    const isBehind = wave % 2 === 1
    this._baseNode.angle = isBehind ? 180 - angle : angle
    this.shift(this._moveDirection, isBehind ? -this.distance : this.distance)
  }
}

/** The events of its clip open and close its hit box. */
export class BulletBladeController extends TwoSidedBlade {
  protected override readonly sound = 'blade_attack'
  protected override readonly flies = false
  protected readonly distance = 180

  override onLoad(): void {
    super.onLoad()
    this.film.getComponent(AnimEventTransmitter)?.setAnimEventWithParam((text) => {
      if (text === 'collisionOn') this.inflictDamage()
      if (text === 'collisionOff') this.removeDamage()
    })
  }

  protected override begin(): void {
    this.removeDamage()
  }
}

export class BulletAdvancedNewBladeBulletController extends TwoSidedBlade {
  protected readonly distance = 210

  protected override begin(): void {
    const sprite = this.spriteAt('BulletImg')
    this.fade(sprite, Math.max(0, this._lifeTime - 0.1), 0.1)
    sprite.tint.a = 127.5
  }
}

/** One blade of two fans, to the right and mirrored to the left. */
export class BulletTripleBladeController extends TimedBullet {
  private fader!: Opacity

  override onLoad(): void {
    super.onLoad()
    this.fader = this._baseNode.get(Opacity, 'ImageNode')
  }

  protected override begin(): void {
    this.fader.opacity = 0
  }

  setDirection(perSide: number, index: number, spread: number): void {
    const side = index < perSide ? 1 : -1
    const belowLevel = perSide > 1 ? spread / 2 - ((index % perSide) * spread) / (perSide - 1) : 0
    const bearing = side * (90 + belowLevel)
    this._picture.node.setScale(side, 1)
    this._baseNode.angle = -bearing
    this.node.y += FAN.rise
    this.shift(this._moveDirection.setBearing(bearing), FAN.distance + belowLevel / 2)
  }

  override move(dt: number): void {
    this.shift(this._moveDirection, this._moveSpeed * dt)
    const share = this._lifeTime < FAN.fadeOut ? this._lifeTime / FAN.fadeOut : this._lifedTime / FAN.fadeIn
    this.fader.opacity = 255 * clamp(share, 0, 1)
  }
}

export class BulletSpearController extends StandingBullet {
  protected override begin(): void {
    this.at(0.2, () => this.removeDamage())
  }

  override setMoveDirection(direction: XY): void {
    this.setCreateForwardDistance((this.loadedSize.x * this._scaleRate) / 2.5)
    super.setMoveDirection(direction)
    this._picture.node.setScale(direction.x >= 0 ? -1 : 1, 1)
  }

  /** Every wave thrusts the same way. */
  setDirection(direction: XY, _wave: number): void {
    this.setMoveDirection(direction)
  }
}

/** Ends with its picture. */
export class BulletSickleController extends StandingBullet {
  protected override readonly sound = 'bullet_sickle'

  protected override begin(): void {
    this.at(this.film.currentDuration, () => this.startDead())
  }

  setDirection(direction: XY, isFacing: boolean, isFar = false): void {
    this._baseNode.angle = 60 - scratch.copy(direction).normalize().bearing()
    this.shift(scratch, (this.loadedSize.x * this._scaleRate) / (isFar ? 2 : 5))
    this._picture.node.at('Sprite').setScale(isFacing ? 1 : -1, 1)
  }
}

/** Only the picture of a swing: its sub-hits do the damage. */
export class BulletStickController extends StandingBullet {
  /** Called once, when the swing lands. */
  setClapCallback(clap: () => void): void {
    this.at(STICK_LANDS, clap)
  }
}

export class BulletStickSubController extends StandingBullet {
  override _createForwardDistance = 0
  protected override readonly window = [0.1, 0.3] as const
}
