// Areas that lie where they were put and hurt whatever stays inside, again and again.

import type { CharaController } from '@/chara/controller/chara-controller'
import { countDown } from '@/core/count-down'
import { PropertyType as P } from '@/data/vocab'
import { heal, stats } from '@/effects'
import { BulletCommonNoAnimController } from '@/weapons/core/common-bullets'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { damageFromDefence, shortenRehit } from '@/weapons/core/shared-traits'

const HEAL_WAIT = 1

/**
 * Overrides the straight flight of its parent with an empty move, so the area stays where it was
 * created.
 */
class GroundArea extends BulletCommonNoAnimController {
  static override readonly needs: RowNeeds = {}

  override move(): void {}
}

/**
 * Also drops the direction it is given, so aiming leaves the lake as it lies.
 */
export class BulletPoisonLakeController extends GroundArea {
  override setMoveDirection(): void {}
}

/** Its hits push nobody away. */
export class BulletBlackHoleController extends GroundArea {
  protected override onInit(): void {
    super.onInit()
    // Set after the parent's onInit, so that nothing done there can overwrite the zero.
    this._backPower = 0
    this._picture.spin(-360, 10)
  }
}

export class BulletDoomBookController extends BulletBlackHoleController {
  protected override onInit(): void {
    super.onInit()
    if (this.ownerHolds(P.SKILL_127_DAMAGE_INTERVAL_BY_CD)) shortenRehit(this)
  }
}

/** May heal each player inside once a second, but not in its first second. */
export class BulletBigShieldController extends GroundArea {
  /**
   * Share of the player's maximum health given back per heal; at 0 the shield doesn't heal.
   */
  private healShare = 0
  /** By player. */
  private readonly healWait = [0, 0]

  protected override onInit(): void {
    super.onInit()
    this.healShare = this.ownerValue(P.SKILL_601_HEAL_IN_AREA)
    // Refilled for each life, which is what holds back the first heal for a second.
    this.healWait.fill(HEAL_WAIT)
  }

  override calBulletInitDamage(): number {
    return damageFromDefence(this)
  }

  override onUpdate(dt: number): void {
    for (let player = 0; player < this.healWait.length; player++)
      this.healWait[player] = countDown(this.healWait[player], dt)
  }

  override onCharaHit(chara: CharaController): void {
    const player = chara.getCharaIndex()
    if (this.healShare <= 0 || this.healWait[player] > 0) return
    // A heal is worth at least 1: a share of 0.005 of 120 health would be 0.6 and is raised to 1.
    heal(player, Math.max(1, this.healShare * stats().getMaxHp(player)))
    this.healWait[player] = HEAL_WAIT
  }
}
