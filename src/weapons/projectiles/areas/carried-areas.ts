// Areas that travel with the character and hurt whatever stays inside, again and again.
import { HitType, PropertyType as P } from '@/data/vocab'
import { BulletController } from '@/weapons/core/bullet-controller'
import { Metronome } from '@/weapons/core/metronome'
import { stayWithChara } from '@/weapons/core/motion'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { randomDirection, shortenRehit } from '@/weapons/core/shared-traits'
import { createHolyBo } from '@/weapons/creators'

/**
 * Puts itself back on its character with every move, so a speed or direction of its own has no
 * effect on where it lies.
 */
class CarriedArea extends BulletController {
  static override readonly needs: RowNeeds = {}

  override move(): void {
    stayWithChara(this)
  }

  /**
   * Subclasses call this from onInit. The sign of the degrees sets the sense of the turn.
   */
  protected unfold(degrees: number, seconds: number): void {
    this._picture.popIn(0.2, 0.2)
    this._picture.spin(degrees, seconds)
  }
}

export class BulletRotateBladeController extends CarriedArea {
  private readonly crescents = new Metronome(0.2)
  private throwsCrescents = false

  protected override onInit(): void {
    if (this.ownerHolds(P.SKILL_502_DAMAGE_INTERVAL)) shortenRehit(this)
    this.throwsCrescents = this.ownerHolds(P.SKILL_502_HOLY_BO)
    // Starts the beat anew for each life, so that no time left from an earlier one counts.
    this.crescents.restart()
    this.unfold(-360, 0.2)
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    // The beat runs only for owners with the upgrade, and each one throws a single crescent in a
    // random direction.
    if (this.throwsCrescents && this.crescents.tick(dt)) {
      createHolyBo(this._fromCharaIndex, this.node.worldPosition, randomDirection())
    }
  }
}

export class BulletShadowAreaController extends CarriedArea {
  override _createForwardDistance = 0

  protected override onInit(): void {
    this.setHitType(HitType.DAMAGE_SHADOW)
    if (this.ownerHolds(P.SHADOW_AREA_DAMAGE_INTERVAL_CAN_BE_EFFECTED_BY_CD)) shortenRehit(this)
    this.unfold(-360, 10)
  }
}

export class BulletSlowDownAreaController extends CarriedArea {
  override _createForwardDistance = 0

  protected override onInit(): void {
    const share = this.ownerValue(P.SLOW_DOWN_AREA_DAMAGE_INTERVAL_REDUCE)
    // Without a reduction the interval must stay as it is, so the helper is not called with a
    // share of 0.
    if (share > 0) shortenRehit(this, share)
    this.unfold(360, 10)
  }
}
