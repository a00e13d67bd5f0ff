// Straight flyers that differ only in how their picture turns.
import { BulletCommonNoAnimController } from '@/weapons/core/common-bullets'

export class SpinningBullet extends BulletCommonNoAnimController {
  /** Of one whole turn, clockwise; negative for the other way round. */
  protected readonly turnTime: number = 0.5

  protected override onInit(): void {
    super.onInit()
    this._picture.spin(-360, this.turnTime)
  }
}

export class BulletMoonController extends SpinningBullet {}

export class BulletWrenchController extends SpinningBullet {}

export class BulletBaseballBallController extends SpinningBullet {
  protected override readonly turnTime = 0.3
}

export class BulletSpikeBallController extends SpinningBullet {
  protected override readonly turnTime = 0.3
}

export class BulletMagicHornController extends BulletCommonNoAnimController {
  protected override readonly mayBeMirrored = true
}

export class BulletFutureSwordRController extends BulletCommonNoAnimController {
  protected override readonly mayBeMirrored = true
}
