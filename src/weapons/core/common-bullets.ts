// The projectiles that need no code of their own: their prefabs differ only in picture and size.
import { Utils } from '@/core/utils'
import { BulletController } from './bullet-controller'
import type { RowNeeds } from './row-needs'

const POP_IN_SCALE = 0.3
const POP_IN_TIME = 0.1

/** One roll, so that blows come from either side. */
export function rollMirrored(): boolean {
  return Utils.randomIntegerWithRange(0, 1) === 0
}

/** Flies straight; its picture pops in. */
export class BulletCommonNoAnimController extends BulletController {
  protected readonly mayBeMirrored: boolean = false
  protected readonly popInScale: number = POP_IN_SCALE

  protected override onInit(): void {
    this._picture.popIn(this.popInScale, POP_IN_TIME, this.mayBeMirrored && rollMirrored())
  }
}

/** The same with frames that loop, and go on from where the node's last life left them. */
export class BulletCommonAnimController extends BulletCommonNoAnimController {}

/** Lives for one play of its frames and hits without limit, whatever its record says. The fade follows the record. */
export class BulletCommonOnceAnimController extends BulletCommonNoAnimController {
  protected override onInit(): void {
    this._totalLifeTime = this._lifeTime = this._anim?.getAnimTime() ?? 0
    this.setMaxDamageCount(0)
    this._anim?.playFromStart(false)
    super.onInit()
  }
}

export class BulletCommonOnceAnimNotMoveController extends BulletCommonOnceAnimController {
  static override readonly needs: RowNeeds = {}
  override move(): void {}
}

export class BulletCommonOnceAnimNotMoveReverseController extends BulletCommonOnceAnimNotMoveController {
  protected override readonly mayBeMirrored = true
}
