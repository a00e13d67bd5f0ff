// The projectiles of bosses that do more than fly straight. Frictions are in units a second squared.
import { countDown } from '@/core/count-down'
import { Utils } from '@/core/utils'
import type { Node } from '@/engine'
import { EnemyBulletCommonAnimController, EnemyBulletController } from './enemy-bullet-controller'
import {
  EnemyBulletBounceAttackController,
  EnemyBulletFollowAttackController,
  EnemyBulletRotateAttackController,
} from './flyers'
import { createEnemyExplode } from './hazards'

/** The share of its speed that a shifting shot loses in its first second and regains in the next. */
const SHIFT_DIP = 0.8
const AXE_FRICTION = 2500
const OUTWARD_SECONDS = 2
const TURNING_FRICTION = 500
const WISP = { friction: 1500, slowest: 0.5, fastest: 1.2 }
const BOMB = { friction: 2000, slowest: 0.5, fastest: 1.5 }

export class EnemyBulletFlowerController extends EnemyBulletRotateAttackController {}

export class EnemyBulletFollowFireBallController extends EnemyBulletFollowAttackController {}

export class EnemyBulletBounceFireBallController extends EnemyBulletBounceAttackController {}

export class EnemyBulletShiftController extends EnemyBulletController {
  private firstSpeed = 0
  private age = 0

  protected override onInit(): void {
    this.firstSpeed = this._moveSpeed
    this.age = 0
  }

  override move(dt: number): void {
    super.move(dt)
    this.age += dt
    this._moveSpeed = this.firstSpeed * (1 - SHIFT_DIP * Math.max(0, 1 - Math.abs(this.age - 1)))
  }
}

/** Brakes to a halt, then sets off again the same way, ever faster. */
export class EnemyBulletSlowAccController extends EnemyBulletController {
  private isAccelerating = false

  protected override onInit(): void {
    this.isAccelerating = false
  }

  override move(dt: number): void {
    super.move(dt)
    this.isAccelerating ||= this._moveSpeed <= 0
    this._moveSpeed += (this.isAccelerating ? AXE_FRICTION : -AXE_FRICTION) * dt
  }
}

/** Flies out for a while, brakes to a halt and comes back at its first speed. */
export class EnemyBulletOutInController extends EnemyBulletController {
  private firstSpeed = 0
  private outwardLeft = 0
  private hasTurned = false

  protected override onInit(): void {
    this.firstSpeed = this._moveSpeed
    this.outwardLeft = OUTWARD_SECONDS
    this.hasTurned = false
  }

  override move(dt: number): void {
    super.move(dt)
    if (this.outwardLeft > 0) this.outwardLeft = countDown(this.outwardLeft, dt)
    else if (this.hasTurned) this._moveSpeed = Math.min(this.firstSpeed, this._moveSpeed + TURNING_FRICTION * dt)
    else if (this._moveSpeed > 0) this._moveSpeed -= TURNING_FRICTION * dt
    else {
      this.hasTurned = true
      this.turn()
    }
  }

  protected turn(): void {
    this._moveDirection.scale(-1)
  }
}

/** Turns to where its target stands as it halts. */
export class EnemyBulletGlostFireLockController extends EnemyBulletOutInController {
  private target: Node | null = null

  setTargetNode(target: Node | null): void {
    this.target = target
  }

  protected override turn(): void {
    if (this.target) this._moveDirection.copy(this.target).subtract(this.node).normalize()
  }
}

/** Slides a random way and stays there. */
export class EnemyBulletGlostFireStayController extends EnemyBulletCommonAnimController {
  protected override onInit(): void {
    this._moveSpeed *= Utils.randomWithRange(WISP.slowest, WISP.fastest)
  }

  override move(dt: number): void {
    super.move(dt)
    this._moveSpeed = Math.max(0, this._moveSpeed - WISP.friction * dt)
  }
}

/** Slides a random way and bursts there, after a warning. It just vanishes if its life ends first. */
export class EnemyBulletExplodeBallController extends EnemyBulletController {
  protected override onInit(): void {
    this._moveSpeed *= Utils.randomWithRange(BOMB.slowest, BOMB.fastest)
  }

  override move(dt: number): void {
    super.move(dt)
    if (this._moveSpeed > 0) {
      this._moveSpeed -= BOMB.friction * dt
      return
    }
    createEnemyExplode(this.getDamage(), this.node.worldPosition)
    this.startDead()
  }
}
