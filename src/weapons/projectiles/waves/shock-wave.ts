/*
 * Runs a ring on a fixed clock: onInit sets the life, and after each base update showAge derives
 * both the damage window and the picture's size from the age. By default move keeps the ring with
 * its character. The subclasses change only the damage source, the hit type, the spin or the
 * following, and leave the clock alone.
 */
import { HitType } from '@/data/vocab'
import { stats } from '@/effects'
import { easings, lerp } from '@/engine'
import { BulletController } from '@/weapons/core/bullet-controller'
import { stayWithChara } from '@/weapons/core/motion'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { damageFrom } from '@/weapons/core/shared-traits'

const LIFE = 1
const HURTS_FROM = 0.15
const HURTS_UNTIL = 0.6
const FADE_OUT_TIME = 0.5
const RUSH_TIME = 0.3
const SIZE_AFTER_RUSH = 0.9

/** A ring that swells out for one second, whatever its record says. While it hurts, it does so at its full size. */
export class ShockWave extends BulletController {
  static override readonly needs: RowNeeds = {}

  protected override onInit(): void {
    this._totalLifeTime = this._lifeTime = LIFE
    this._picture.restartFade(LIFE, FADE_OUT_TIME)
    this.showAge()
  }

  /** It stays where it is from now on. */
  setNotFollow(): void {
    this._charaNode = null
  }

  override move(): void {
    stayWithChara(this)
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this.showAge()
  }

  private showAge(): void {
    const age = this._lifedTime
    // The start counts and the end does not: it hurts at age 0.15, but no longer at 0.6.
    if (age >= HURTS_FROM && age < HURTS_UNTIL) this.inflictDamage()
    else this.removeDamage()
    // Both branches meet at 0.9, so the size does not jump at age 0.3. At age 0.15 the ease gives
    // 0.75 and the size is 0.675; at 0.65 it is 0.975.
    this._picture.node.setScale(
      age < RUSH_TIME
        ? SIZE_AFTER_RUSH * easings.quadOut(age / RUSH_TIME)
        : lerp(SIZE_AFTER_RUSH, 1, easings.quadOut((age - RUSH_TIME) / (LIFE - RUSH_TIME))),
    )
  }
}

/** Its damage rests on the owner's maximum hp. */
export class BulletBackPowerBoController extends ShockWave {
  override calBulletInitDamage(): number {
    return damageFrom(this, stats().getMaxHp(this._fromCharaIndex))
  }
}

export class BulletHolyNovaController extends ShockWave {}

export class BulletMagicBoController extends ShockWave {
  protected override onInit(): void {
    super.onInit()
    this._picture.spin(-360, 0.5)
  }
}

export class BulletFireBoController extends ShockWave {
  protected override onInit(): void {
    super.onInit()
    this.setHitType(HitType.DAMAGE_FIRE)
    this._picture.spin(-90, 0.5)
  }
}

export class BulletIceBoController extends ShockWave {
  protected override onInit(): void {
    super.onInit()
    this.setHitType(HitType.DAMAGE_FREEZE)
  }
}

/** Stays where it has struck. */
export class BulletHummerController extends ShockWave {
  /**
   * Only the following is dropped. onUpdate still calls showAge, so the ring swells and hurts as
   * usual.
   */
  override move(): void {}
}

export class BulletDragonStaffController extends BulletMagicBoController {
  override move(): void {}
}
