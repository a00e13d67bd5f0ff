// Enemy projectiles that do more than fly straight.
import { countDown } from '@/core/count-down'
import { type Node, Vec2, type XY } from '@/engine'
import { reflectAtScreenEdge } from '@/weapons/core/motion'
import { EnemyBulletController } from './enemy-bullet-controller'

const CRAWL = 0.2
/** How strongly a homing shot is pulled toward its target, per second. */
const STEERING = 1.3

const scratch = new Vec2()

/** Crawls for a while, then gathers its full speed. Its record's parameters are the seconds of each. */
export class EnemyBulletAccAttackController extends EnemyBulletController {
  private topSpeed = 0
  private acceleration = 0
  private wait = 0

  protected override onInit(): void {
    this.topSpeed = this._moveSpeed
    this._moveSpeed *= CRAWL
    this.wait = this._skillData?.getCustomParam(0) ?? 0
    this.acceleration = (this.topSpeed - this._moveSpeed) / (this._skillData?.getCustomParam(1) ?? 1)
  }

  override move(dt: number): void {
    if (this.wait > 0) this.wait = countDown(this.wait, dt)
    else this._moveSpeed = Math.min(this.topSpeed, this._moveSpeed + this.acceleration * dt)
    super.move(dt)
  }
}

/** Stands still until it has a target. */
export class EnemyBulletFollowAttackController extends EnemyBulletController {
  private target: Node | null = null

  protected override onInit(): void {
    this.target = null
  }

  setMoveTarget(target: Node | null): void {
    this.target = target
  }

  override move(dt: number): void {
    if (!this.target) return
    super.move(dt)
    this._moveDirection.addScaled(scratch.copy(this.target).subtract(this.node).normalize(), STEERING * dt).normalize()
    this.faceMotion()
  }
}

export class EnemyBulletBounceAttackController extends EnemyBulletController {
  override move(dt: number): void {
    super.move(dt)
    if (reflectAtScreenEdge(this)) this.faceMotion()
  }
}

/** Spirals outwards from a centre, clockwise unless reversed. */
export class EnemyBulletRotateAttackController extends EnemyBulletController {
  /** In the layer's space. */
  private readonly center = new Vec2()
  private bearing = 0
  private sense = 1

  setTargetWorldPos(center: XY, bearing: number, isReversed: boolean): void {
    this.node.parent?.toLocal(center, this.center)
    this.bearing = bearing
    this.sense = isReversed ? -1 : 1
  }

  override move(dt: number): void {
    const radius = Vec2.distance(this.node, this.center)
    this.bearing += this.sense * this._rotateSpeed * dt
    scratch
      .setBearing(this.bearing)
      .scale(radius)
      .addScaled(this._moveDirection, this._moveSpeed * dt)
    this._moveDirection.copy(scratch).normalize()
    this.node.position = scratch.add(this.center)
    this._baseNode.angle = 180 - this._moveDirection.bearing()
  }
}
