// Things that fall from the sky: harmless on the way down, then they hit all around their place.
import { HitType, PropertyType as P } from '@/data/vocab'
import { attackOf, defenceOf, stats, wins } from '@/effects'
import { clamp, type Node, Vec2 } from '@/engine'
import { BulletController } from '@/weapons/core/bullet-controller'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { chaosDamage } from '@/weapons/core/shared-traits'
import { createBackPowerBo, createFireBullet } from '@/weapons/creators'

const FALL_TIME = 0.2
const GROW_TIME = 0.1
const TIME_ON_GROUND = 0.2

/**
 * One clock drives the fall: move derives place and size from the age and the life left, and
 * switches damage on at the moment of landing. Subclasses add their effect in onLand.
 */
class Drop extends BulletController {
  static override readonly needs: RowNeeds = {}

  protected falling!: Node
  private readonly sky = new Vec2()
  private hasLanded = false

  override onLoad(): void {
    super.onLoad()
    this.falling = this._picture.node.at('DropImg')
    // The node's place at load is the top of the fall. Later move overwrites it, so it has to be
    // kept here.
    this.sky.copy(this.falling)
  }

  protected override onInit(): void {
    this.hasLanded = false
    // Without an animation this is 0.2 + 0.2 = 0.4 seconds; with one, the time after landing
    // equals its length.
    this._totalLifeTime = FALL_TIME + (this._anim?.getAnimTime() ?? TIME_ON_GROUND)
    this.setLifeTime(this._totalLifeTime)
    this.setMaxDamageCount(0)
    this.removeDamage()
    this.move()
  }

  override move(): void {
    // Runs from 1 down to 0: at 0.05 seconds it is 0.75, so three quarters of the way is left.
    const height = Math.max(0, 1 - this._lifedTime / FALL_TIME)
    this.falling.setPosition(this.sky.x * height, this.sky.y * height)
    // The smaller ratio wins: the picture grows over the first 0.1 seconds and shrinks over the
    // last 0.2.
    this.falling.setScale(clamp(Math.min(this._lifedTime / GROW_TIME, this._lifeTime / TIME_ON_GROUND), 0, 1))
    if (height > 0 || this.hasLanded) return
    // Without this mark, damage and onLand would start again in every frame on the ground.
    this.hasLanded = true
    this.inflictDamage()
    this.onLand()
  }

  protected onLand(): void {}
}

export class BulletStarDropController extends Drop {}

export class BulletJudgementSwordController extends Drop {
  protected override onInit(): void {
    super.onInit()
    this.setMustCrit(this.ownerHolds(P.JUDGEMENT_SWORD_MUST_CRIT))
  }

  override calBulletInitDamage(): number {
    const player = this._fromCharaIndex
    // Attack 100 and defence 60 count as a base of 80.
    return stats().calculateDamage(player, (attackOf(player) + defenceOf(player)) / 2)
  }

  protected override onLand(): void {
    const player = this._fromCharaIndex
    if (wins(player, P.CREATE_BACK_POWER_BO_BY_JUDGEMENT_SWORD)) createBackPowerBo(player, this.node.worldPosition)
    if (this.ownerHolds(P.CREATE_FIRE_BY_JUDGEMENT_SWORD_DEAD)) createFireBullet(player, this.node.worldPosition)
  }
}

/** On landing the stone gives way to its blast. */
export class BulletChaosStoneController extends Drop {
  static override readonly needs: RowNeeds = { params: 2 }

  protected override onInit(): void {
    super.onInit()
    this.setHitType(HitType.DAMAGE_CHAOS)
    // Starts with the stone visible and the blast hidden; onLand swaps the two.
    this.showBlast(false)
  }

  override calBulletInitDamage(): number {
    return chaosDamage(this)
  }

  protected override onLand(): void {
    this.showBlast(true)
    this._anim?.playFromStart(false)
  }

  private showBlast(shows: boolean): void {
    this.falling.active = !shows
    this._picture.node.at('BulletImg').active = shows
  }
}
