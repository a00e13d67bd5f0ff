import type { Creature } from '@/enemies/body/creature'
import { Fleeting } from '../fleeting'

/** A picture that sits on an enemy or a minion and moves with it. Unless it says otherwise, it stays until it is ended. */
export class EffectController extends Fleeting {
  protected override readonly parksInPlace = true
  protected readonly mirrors: boolean = true
  protected _ctr: Creature | null = null
  /** The player on whose behalf it was made. */
  protected _charaIndex = 0
  private _scale = 1

  initParam(target: Creature, resourceName: string): void {
    this._ctr = target
    this.begin(resourceName)
    if (target.isDead()) this.effectEnd()
  }

  setScale(scale: number): void {
    this._scale = scale
    this.node.setScale(scale)
  }

  setCharaIndex(charaIndex: number): void {
    this._charaIndex = charaIndex
  }

  override onUpdate(_dt: number): void {
    if (!this._ctr) return
    const wearer = this._ctr.node
    this.node.setPosition(wearer.x, wearer.y)
    this.checkReversed()
  }

  checkReversed(): void {
    if (this.mirrors) this.node.scaleX = this._ctr?.isReversed() ? -this._scale : this._scale
  }

  /** In the effect's own space, which on a boss is shown at twice its size. */
  protected bodyWidth(): number {
    return (this._ctr?.node.box.width ?? 0) / (this._ctr?.isBoss() ? 2 : 1)
  }

  // What the wearer asks of a sign; other effects ignore it.

  onTriggerEffect(_charaIndex: number): void {}

  addProgress(_share: number): void {}

  getRemainLevel(): number {
    return 1
  }
}
