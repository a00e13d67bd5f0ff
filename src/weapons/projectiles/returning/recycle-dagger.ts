import { EventKey, PropertyType as P } from '@/data/vocab'
import { EventManager } from '@/managers'
import { moveToChara } from '@/weapons/core/motion'
import { DAGGER_FRICTION, ThrownDagger } from './thrown-dagger'
import { createExplodeBullet } from '@/weapons/creators'

/** A sprint of its owner calls it back, and it cuts again on the way. */
export class BulletRecycleDaggerController extends ThrownDagger {
  private returns = false

  override onEnable(): void {
    super.onEnable()
    EventManager.Instance.on(EventKey.TRIGGER_CHARA_SPRINT, this.onSprint, this)
  }

  override onDisable(): void {
    super.onDisable()
    EventManager.Instance.off(EventKey.TRIGGER_CHARA_SPRINT, this.onSprint, this)
  }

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

  private onSprint(player: number): void {
    if (this._isDead || player !== this._fromCharaIndex || !this.lies) return
    this.takeOff()
    this.returns = true
    if (this.ownerValue(P.SKILL_106_BACK_EXPLODE) !== 0) {
      createExplodeBullet(player, this.node.worldPosition)
    }
  }
}
