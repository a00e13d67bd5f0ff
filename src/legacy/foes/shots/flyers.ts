// The enemies' shots that fly.
import { EnemyBulletFollowAttackController } from '@/enemies/attacks/flyers'
import { MotionStreak, type Node, type Vec2, type XY } from '@/engine'
import { AudioManager } from '@/managers'
import { bounceInView } from '../../compat/bearings'
import { numberOf } from '../../compat/record'
import { LegacyEnemyBullet, StandingEnemyBullet } from './base'

const BLADE_WAVE_FADE = 0.067
const SPLIT_SECONDS = 1
/** Units a second squared. */
const AXE_FRICTION = 700
const CATCH_DISTANCE = 25
/** Of the speed of the aimed fan. */
const RING_SPEED_SHARE = 0.7

export class EnemyBulletArrowController extends LegacyEnemyBullet {}
export class EnemyBulletFeatherController extends LegacyEnemyBullet {}
export class EnemyBulletFuController extends LegacyEnemyBullet {}
export class EnemyBulletSwordController extends LegacyEnemyBullet {}
export class EnemyBulletAnimationController extends LegacyEnemyBullet {}
export class EnemyBulletSimpleAnimationController extends LegacyEnemyBullet {}
export class EnemyBulletFireBallController extends LegacyEnemyBullet {}
export class EnemyBulletRollRockController extends LegacyEnemyBullet {}
export class EnemyBulletSplitFireController extends LegacyEnemyBullet {}
export class EnemyBulletSplitThunderController extends LegacyEnemyBullet {}
export class EnemyBulletGroundWaveController extends LegacyEnemyBullet {}
export class EnemyBulletBossWaveController extends LegacyEnemyBullet {}
export class EnemyBulletTornadoController extends EnemyBulletFollowAttackController {}

export class EnemyBulletBladeAttackController extends LegacyEnemyBullet {
  protected override onInit(): void {
    super.onInit()
    this.setLifeTime(this.recordLife, BLADE_WAVE_FADE)
  }
}

/** One of a ring. The third part of its record's first parameter, if there is one, is its speed. */
export class RingShot extends LegacyEnemyBullet {
  setCustomParam(parts: readonly string[]): void {
    this._moveSpeed = numberOf(parts[2]) || this._moveSpeed
  }
}

export class EnemyBulletSplitSubController extends RingShot {}
export class EnemyBulletDropSwordWaveController extends RingShot {}
export class EnemyBulletDropHammerBallController extends RingShot {}

export class EnemyBulletDoubleWaveController extends RingShot {
  override setCustomParam(parts: readonly string[], isInRing = false): void {
    if (isInRing) this._moveSpeed *= RING_SPEED_SHARE
    super.setCustomParam(parts)
  }
}

/** Once it has a callback it lives one second, and then splits. One that has ended early does not. */
export class EnemyBulletSplitMultiController extends LegacyEnemyBullet {
  private _callback: ((place: Vec2) => void) | null = null
  private untilSplit = 0

  protected override onInit(): void {
    super.onInit()
    this._callback = null
  }

  override setMoveDirection(direction: XY): void {
    super.setMoveDirection(direction, true)
  }

  setCallback(callback: (place: Vec2) => void): void {
    this._callback = callback
    this.untilSplit = SPLIT_SECONDS
    this.setLifeTime(SPLIT_SECONDS)
  }

  override move(dt: number): void {
    super.move(dt)
    this.untilSplit -= dt
    if (this.untilSplit <= 0) this._callback?.(this.node.worldPosition)
  }
}

/** Stands for a second, and bursts. */
export class EnemyBulletSplitController extends StandingEnemyBullet {
  setCallback(burst: () => void): void {
    this.at(SPLIT_SECONDS, () => {
      this.startDead()
      burst()
    })
  }
}

/** Bounces off the edges of the view; in a corner, off one edge in each step. */
export class EnemyBulletBounceController extends LegacyEnemyBullet {
  private _cameraNode: Node | null = null

  setCameraNode(camera: Node | null): void {
    this._cameraNode = camera
  }

  override move(dt: number): void {
    if (this._cameraNode && bounceInView(this.node, this._moveDirection, this._cameraNode)) this.faceMotion()
    super.move(dt)
  }
}

/** A boss that hurls itself. It tells where it ended, whatever ended it. */
export class EnemyBulletSelfShootController extends EnemyBulletBounceController {
  private _finishCallback: ((place: Vec2) => void) | null = null

  protected override onInit(): void {
    super.onInit()
    this._finishCallback = null
    this.picture.node.get(MotionStreak, 'Streak').reset()
  }

  setFinishCallback(callback: (place: Vec2) => void, camera: Node | null): void {
    this._finishCallback = callback
    this.setCameraNode(camera)
  }

  override dead(): void {
    this._finishCallback?.(this.node.worldPosition)
    this._finishCallback = null
    super.dead()
  }
}

/** Turns the direction to the target, and tells whether the shot is there or has nothing to return to. */
function headHome(shot: LegacyEnemyBullet, target: Node | null, dt: number): boolean {
  if (!target?.activeInHierarchy) return true
  const distance = shot._moveDirection.copy(target).subtract(shot.node).length()
  shot._moveDirection.normalize()
  return distance < Math.max(CATCH_DISTANCE, shot._moveSpeed * dt)
}

/** Bounces for the first half of its life, then flies back to its boss. */
export class EnemyBulletBounceBackController extends EnemyBulletBounceController {
  private _moveTargetNode: Node | null = null
  private isReturning = false

  protected override onInit(): void {
    super.onInit()
    this.isReturning = false
    this.at(this.recordLife / 2, () => {
      this.isReturning = true
      this.setCameraNode(null)
    })
  }

  setMoveTarget(target: Node): void {
    this._moveTargetNode = target
  }

  override move(dt: number): void {
    if (this.isReturning && headHome(this, this._moveTargetNode, dt)) this.startDead()
    else super.move(dt)
  }
}

/** Brakes to a halt, then flies back to its boss, ever faster. */
export class EnemyBulletFlyAxeController extends LegacyEnemyBullet {
  private _isMoveToChara = false
  private _moveTargetNode: Node | null = null
  private _halfCallback: ((place: Vec2) => void) | null = null

  protected override onInit(): void {
    super.onInit()
    this._isMoveToChara = false
    this.picture.spin(-360, 0.4)
    AudioManager.Instance.playSound('enemy_skill_fly_axe')
  }

  setMoveTarget(target: Node): void {
    this._moveTargetNode = target
  }

  setHalfCallback(callback: (place: Vec2) => void): void {
    this._halfCallback = callback
  }

  override move(dt: number): void {
    if (this._isMoveToChara) return this.moveToChara(dt)
    super.move(dt)
    this._moveSpeed -= AXE_FRICTION * dt
    if (this._moveSpeed >= 0) return
    this._moveSpeed = 0
    this._isMoveToChara = true
    this._halfCallback?.(this.node.worldPosition)
  }

  private moveToChara(dt: number): void {
    if (headHome(this, this._moveTargetNode, dt)) return this.startDead()
    super.move(dt)
    this._moveSpeed += AXE_FRICTION * dt
  }
}
