// Blows: each plays its frames once, from a random side, and strikes all that it covers meanwhile.
import { PropertyType as P } from '@/data/vocab'
import { after, wins, world } from '@/effects'
import {
  BulletCommonOnceAnimController,
  BulletCommonOnceAnimNotMoveReverseController as FixedSwing,
} from '@/weapons/core/common-bullets'
import { stayWithChara } from '@/weapons/core/motion'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { damageFrom } from '@/weapons/core/shared-traits'
import { createClaw } from '@/weapons/creators'

const CLAW_AGAIN_DELAY = 0.2

/** Drifts on at its record's speed. */
class TravellingSwing extends BulletCommonOnceAnimController {
  protected override readonly mayBeMirrored = true
}

export class BulletGoldDaggerController extends TravellingSwing {}
export class BulletMoonDaggerController extends TravellingSwing {}
export class BulletRainbowSwordController extends TravellingSwing {}
export class BulletStabSwordController extends TravellingSwing {}

export class BulletAngelSwordController extends TravellingSwing {
  protected override readonly popInScale = 0.1
}

export class BulletBlackSwordController extends TravellingSwing {
  static override readonly needs: RowNeeds = {}

  override move(): void {
    stayWithChara(this)
  }
}

export class BulletBaseballBatController extends FixedSwing {}
export class BulletBloodBladeController extends FixedSwing {}
export class BulletHellAxeController extends FixedSwing {}
export class BulletMaceController extends FixedSwing {}
export class BulletTimeBladeController extends FixedSwing {}

/** The more enemies bleed, the harder it hits; the attack plays no part. */
export class BulletBleedAttackController extends FixedSwing {
  protected override onInit(): void {
    super.onInit()
    this._canBlockEnemyBullet = this.ownerHolds(P.BLOOD_BLADE_CAN_BLOCK_BULLET)
  }

  override calBulletInitDamage(): number {
    return damageFrom(this, world().getCurBleedEnemyNum())
  }
}

/** May strike again at the same place, for as long as its luck holds. */
export class BulletClawController extends FixedSwing {
  private againIndex = 0

  setAgainIndex(index: number): void {
    this.againIndex = index
  }

  protected override onEnd(): void {
    const player = this._fromCharaIndex
    if (!wins(player, P.CLAW_AGAIN)) return
    const nextIndex = this.againIndex + 1
    const position = this.node.worldPosition
    after(CLAW_AGAIN_DELAY, () => createClaw(player, nextIndex, position))
  }
}
