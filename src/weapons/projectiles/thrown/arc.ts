import { curve } from '@/core/curve'
import { Utils } from '@/core/utils'
import { Vec2 } from '@/engine'
import { GameManager } from '@/managers'
import { BulletController } from '@/weapons/core/bullet-controller'
import type { RowNeeds } from '@/weapons/core/row-needs'

/** Flies an arc in a fixed time and hurts on its way. Only the landing ends it: neither its life nor its hits count. */
export class ArcBullet extends BulletController {
  static override readonly needs: RowNeeds = {}

  override _createForwardDistance = 0
  protected readonly flightTime: number = 1
  /** How far the control point lies above the middle of the way. */
  protected readonly loft: number = 200
  private readonly begin = new Vec2()
  private readonly control = new Vec2()
  private readonly end = new Vec2()

  /** Both are world positions. */
  protected setArc(begin: Readonly<Vec2>, end: Readonly<Vec2>): void {
    this.begin.copy(begin)
    this.end.copy(end)
    this.control.set((begin.x + end.x) / 2, (begin.y + end.y) / 2 + this.loft)
  }

  override logicUpdate(dt: number): void {
    if (this._isDead || GameManager.Instance.isBattlePause()) return
    this._lifedTime += dt
    this._picture.advance(dt)
    this.move()
    if (this._lifedTime < this.flightTime) return
    this.startFire(this.end.clone())
    this.startDead()
  }

  override move(): void {
    const { begin, control, end } = this
    const t = Math.min(1, this._lifedTime / this.flightTime)
    this.node.setWorldPosition(curve(begin.x, control.x, end.x, t), curve(begin.y, control.y, end.y, t))
    this._moveDirection
      .set(
        Utils.bezierDerivative(begin.x, control.x, control.x, end.x, t),
        Utils.bezierDerivative(begin.y, control.y, control.y, end.y, t),
      )
      .normalize()
    this.resetImgAngle()
  }

  override startImageOpacityTween(): void {
    this._picture.restartFade(Infinity)
  }

  /** What it does where it lands. */
  protected startFire(_place: Vec2): void {}
}

/** Tumbles from where it is aimed to a point straight ahead. */
export class LobbedBullet extends ArcBullet {
  protected override readonly facesMotion = false
  protected throwDistance = 0

  protected override onInit(): void {
    this._picture.spin(360, 1)
  }

  override setMoveDirection(direction: Readonly<Vec2>): void {
    super.setMoveDirection(direction)
    this.startThrow()
  }

  private startThrow(): void {
    const begin = this.node.worldPosition
    this.setArc(begin, begin.clone().addScaled(this._moveDirection, this.throwDistance))
  }
}
