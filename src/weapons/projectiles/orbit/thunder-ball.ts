import { BulletCommonAnimController } from '@/weapons/core/common-bullets'
import { flySteered } from '@/weapons/core/motion'

const STEERING_GAIN = 4

/** Always turns towards its owner and never slows down, so it loops around them. */
export class BulletThunderBallController extends BulletCommonAnimController {
  override move(dt: number): void {
    flySteered(this, this._charaNode, STEERING_GAIN, dt)
  }
}
