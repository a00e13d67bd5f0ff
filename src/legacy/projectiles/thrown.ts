// What is thrown in an arc, or out and back.
import { SkillName } from '@/data/vocab'
import { type Node, Vec2, type XY } from '@/engine'
import { brake, moveToChara } from '@/weapons/core/motion'
import { TimedBullet } from './timed-bullet'

/** In units per second squared. */
const GRAVITY = 2000
/** The fire comes with the sound that the cast plays 1.2 s after it. */
const BUCKET = { flight: 1.2, height: 320 }

const scratch = new Vec2()

export class BulletAxeController extends TimedBullet {
  protected override readonly sound = 'axe_attack'
  private readonly velocity = new Vec2()

  override setMoveDirection(direction: XY): void {
    super.setMoveDirection(direction)
    this.velocity.copy(this._moveDirection).scale(this._moveSpeed)
    this.node.setScale(this.velocity.x > 0 ? 1 : -1, 1)
  }

  override move(dt: number): void {
    this.shift(this.velocity, dt)
    this.velocity.y -= GRAVITY * dt
  }
}

export class BulletAxeExController extends BulletAxeController {
  setAxeDirection(count: number, index: number): void {
    this.setMoveDirection(scratch.setBearing((index * 360) / count))
  }
}

/** Spirals outward from a point. */
export class BulletAdvancedAxeExController extends TimedBullet {
  protected override readonly sound = 'axe_attack'
  private readonly centre = new Vec2()
  private firstBearing = 0
  private turn = 1

  setTargetWorldPos(centre: XY, bearing: number, isCounterClockwise: boolean): void {
    this.centre.copy(centre)
    this.firstBearing = bearing
    this.turn = isCounterClockwise ? -1 : 1
  }

  override move(): void {
    const age = this._lifedTime
    scratch.setBearing(this.firstBearing + this.turn * this._rotateSpeed * age)
    this.node.worldPosition = scratch.scale(this._createForwardDistance + this._moveSpeed * age).add(this.centre)
  }
}

/** Harmless in the air; where it lands it leaves a fire with its own record. */
export class BulletBurnBucketController extends TimedBullet {
  protected override readonly facesMotion = false

  throwBucket(count: number, index: number, fireLayer?: Node): void {
    this.removeDamage()
    this.live(Infinity)
    this.setMoveDirection(scratch.setBearing((index * 360) / count))
    this.at(BUCKET.flight, () => {
      const param = { pos: this.node.worldPosition, parentSkillName: this.record?.getSkillName() ?? SkillName.NONE }
      if (this.record) this.world.createGroundFire(this.record, { ...param, layer: fireLayer }, this._charaIndex)
      this.startDead()
    })
  }

  override move(dt: number): void {
    this.shift(this._moveDirection, this._moveSpeed * dt)
    const flown = this._lifedTime / BUCKET.flight
    this._baseNode.y = 4 * BUCKET.height * flown * (1 - flown)
  }
}

export class BulletBurnBucketExController extends BulletBurnBucketController {}
export class BulletAdvancedBurnBucketController extends BulletBurnBucketController {}
export class BulletAdvancedBurnBucketExController extends BulletBurnBucketController {}

/** Flies out until its speed is spent, and ends when it is back with its target: the character, unless told otherwise. */
export class BulletBoomerangController extends TimedBullet {
  protected override readonly facesMotion = false
  /** In units per second squared: out and back alike. */
  protected readonly friction: number = 2200
  /** Seconds at the far end. */
  protected readonly stay: number = 0
  private turnsAt = Infinity

  protected override begin(): void {
    this.turnsAt = Infinity
  }

  setMoveTarget(node: Node): void {
    this._charaNode = node
  }

  override move(dt: number): void {
    if (this.turnsAt === Infinity) {
      this.shift(this._moveDirection, this._moveSpeed * dt)
      if (brake(this, this.friction, dt)) this.turnsAt = this._lifedTime + this.stay
    } else if (this._lifedTime > this.turnsAt && moveToChara(this, this.friction, dt)) this._lifeTime = 0
  }
}

export class BulletYoyoController extends BulletBoomerangController {
  protected override readonly friction = 3600
}

export class BulletSpinBladesController extends BulletBoomerangController {
  protected override readonly stay = 1

  setBoomerangDirection(count: number, index: number): void {
    this.setMoveDirection(scratch.setBearing((index * 360) / count))
  }
}
