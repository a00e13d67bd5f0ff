import { PropertyType as P } from '@/data/vocab'
import { moveToChara } from '@/weapons/core/motion'
import { createExplodeBullet } from '@/weapons/creators'
import { DAGGER_FRICTION, ThrownDagger } from './thrown-dagger'

/** A sprint of its owner calls it back, and it cuts again on the way. */
export class BulletRecycleDaggerController extends ThrownDagger {
  private returns = false

  protected override onInit(): void {
    super.onInit()
    this.returns = false
    if (this.passesThrough()) this.multiTotalLifeTime(0.5)
  }

  override move(dt: number): void {
    if (this.returns) this.flyHome(dt)
    else if (!this.lies) {
      super.move(dt)
      this.brake(dt)
    }
  }

  private flyHome(dt: number): void {
    if (!moveToChara(this, DAGGER_FRICTION, dt)) return
    this.returns = false
    if (!this.passesThrough()) this.startDead()
  }

  /** Instead of being caught it flies on, and lies down again on the other side. */
  private passesThrough(): boolean {
    return this.ownerValue(P.SKILL_106_STILL_MOVE) !== 0
  }

  protected override onOwnerSprint(): void {
    if (!this.lies) return
    this.takeOff()
    this.returns = true
    if (this.ownerValue(P.SKILL_106_BACK_EXPLODE) !== 0) {
      createExplodeBullet(this._fromCharaIndex, this.node.worldPosition)
    }
  }
}
