import { countDown } from '@/core/count-down'
import { randomEnemy } from '@/effects'
import { Vec2, type XY } from '@/engine'
import { BulletCommonAnimController, BulletCommonNoAnimController } from '@/weapons/core/common-bullets'
import { headFor } from '@/weapons/core/motion'

/** Degrees a second. */
const TURN_SPEED = 500
const LINED_UP = 15
const LONGEST_TURN = 0.1
const LONGEST_CHASE = 1.2
const ARRIVED = 10

/** The step is the golden angle, so that no two bats of a volley sway alike. Radians, and radians a second. */
const FLUTTER = { reach: 26, speed: 9, phaseStep: 2.4 }

const toTarget = new Vec2()

/** Bends towards its owner's nearest enemy all its life. */
export class BulletVampireController extends BulletCommonAnimController {
  protected override onInit(): void {
    super.onInit()
    this._needMoveCharaAim = true
    this.flutter()
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this.flutter()
  }

  /** Seeking pulls a volley onto one line, where it would look like fewer bats. Only the picture sways. */
  private flutter(): void {
    this._picture.node.x = FLUTTER.reach * Math.sin(this._lifedTime * FLUTTER.speed + this._uid * FLUTTER.phaseStep)
  }
}

/** Hunts one random enemy after the other, and gives up each that it cannot line up with or reach in time. */
export class BulletFollowSowrdController extends BulletCommonNoAnimController {
  private target: XY | null = null
  /** 1 is counter-clockwise. */
  private turnSide = 1
  private turnTimeLeft = 0
  private chaseTimeLeft = 0

  protected override onInit(): void {
    super.onInit()
    this.target = null
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    if (!this.target || Vec2.distanceSquared(this.node, this.target) < ARRIVED * ARRIVED) this.chooseTarget()
    if (this.target) this.adjustDirection(this.target, dt)
  }

  private adjustDirection(target: XY, dt: number): void {
    if (Math.abs(this.angleTo(target)) > LINED_UP) {
      if (this.turnTimeLeft <= 0) return this.chooseTarget()
      this.turnTimeLeft = countDown(this.turnTimeLeft, dt)
      this._moveDirection.rotate(this.turnSide * TURN_SPEED * dt)
    } else {
      if (this.chaseTimeLeft <= 0) return this.chooseTarget()
      this.chaseTimeLeft = countDown(this.chaseTimeLeft, dt)
      this.turnTimeLeft = LONGEST_TURN
      headFor(this, target)
    }
    this.resetImgAngle()
  }

  /** Without a living enemy to pick it keeps the target that it had. */
  private chooseTarget(): void {
    const enemy = randomEnemy()
    if (enemy) {
      this.target = enemy.node
      this.turnSide = this.angleTo(enemy.node) > 0 ? 1 : -1
    }
    this.turnTimeLeft = LONGEST_TURN
    this.chaseTimeLeft = LONGEST_CHASE
  }

  private angleTo(target: XY): number {
    return this._moveDirection.signedAngle(toTarget.copy(target).subtract(this.node))
  }
}
