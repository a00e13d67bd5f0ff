import { EventKey, PropertyType as P } from '@/data/vocab'
import { EventManager } from '@/managers'
import { fly } from '@/weapons/core/motion'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { Orbiter } from './orbiter'

/** Circles with its point outwards. A sprint may shoot it away, with its life restored. */
export class BulletGodSwordController extends Orbiter {
  static override readonly needs: RowNeeds = { least: { RotateSpeed: 30, MoveSpeed: 5 } }

  private isShot = false

  override onEnable(): void {
    super.onEnable()
    EventManager.Instance.on(EventKey.TRIGGER_CHARA_SPRINT, this.onSprint, this)
  }

  override onDisable(): void {
    super.onDisable()
    EventManager.Instance.off(EventKey.TRIGGER_CHARA_SPRINT, this.onSprint, this)
  }

  protected override onInit(): void {
    this.isShot = false
    this._canBounceWall = true
    this.enterOrbit(this.usualRadius(), true)
    if (!this.ownerHolds(P.GOD_SWORD_CAN_BACK_POWER)) this._backPower = 0
  }

  override move(dt: number): void {
    if (this.isShot) return fly(this, dt)
    super.move(dt)
    this._moveDirection.setBearing(this.bearing)
    this.resetImgAngle()
  }

  private onSprint(player: number): void {
    if (this._isDead || this.isShot || player !== this._fromCharaIndex) return
    this.isShot = this.ownerHolds(P.SHOT_GOD_SWORD_BY_SPRINT)
    if (this.isShot) this.setLifeTime(this._totalLifeTime)
  }
}
