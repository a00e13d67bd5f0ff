// What falls onto the ground or lies on it.
import { BattleComponent } from '@/battle/world/battle-component'
import { Utils } from '@/core/utils'
import { DamageType } from '@/data/vocab'
import { EnemyBulletFireStoneController } from '@/enemies/attacks/strike-projectiles'
import { clamp, type Node, Opacity, type XY } from '@/engine'
import { AudioManager, GameObjectPoolManager } from '@/managers'
import { StandingEnemyBullet } from './base'

const FADE = 0.2
const FALL = { height: 700, seconds: 0.2, restsFrom: 0.5 }
const RING_RISES_AT = 0.1
const FIRE_LINE = { headStart: 120, endsBefore: 0.3, scatter: 0.15 }
const TRAIL_FADE = 0.5
const SCORCH = { life: 1, fade: 0.5 }
const FIREBALL_MARK_LIFE = 2

/** Lies where it is put, and fades at the end of its life. */
class GroundEffect extends StandingEnemyBullet {
  protected age = 0

  protected override onInit(): void {
    super.onInit()
    this.age = 0
    this.setLifeTime(this.recordLife, FADE)
  }

  override move(dt: number): void {
    this.age += dt
  }
}

export class EnemyBulletDeadFireController extends GroundEffect {}

export class EnemyBulletRockController extends GroundEffect {}

export class EnemyBulletNormalController extends GroundEffect {}

export class EnemyBulletGroundWaveSubController extends GroundEffect {}

export class EnemyBulletSpearDownController extends GroundEffect {}

export class EnemyBulletThunder2DownController extends GroundEffect {}

export class EnemyBulletSkyFireballDownController extends GroundEffect {
  protected override get recordLife(): number {
    return FIREBALL_MARK_LIFE
  }
}

export class EnemyBulletDropHalberdSubController extends GroundEffect {
  protected override get recordLife(): number {
    return super.recordLife - FADE
  }
}

/** One flame of a fire line; it stands upright on its spot. */
export class EnemyBulletFireStrikeSubController extends GroundEffect {
  override setMoveDirection(direction: XY): void {
    super.setMoveDirection(direction, true, true)
  }
}

export class EnemyBulletStoneFormationController extends GroundEffect {
  private ring!: Opacity

  protected override onInit(): void {
    super.onInit()
    this.ring = this.picture.node.at('BaseSprite').ensure(Opacity)
    this.move(0)
    AudioManager.Instance.playSound('enemy_skill_stone_formation')
  }

  override move(dt: number): void {
    super.move(dt)
    this.ring.opacity = 255 * clamp((this.age - RING_RISES_AT) / FADE, 0, 1)
  }
}

/** Lengthens from its start at the speed of its wave. */
export class EnemyBulletGroundWaveTrailController extends GroundEffect {
  protected override onInit(): void {
    super.onInit()
    this.setLifeTime(this.recordLife, TRAIL_FADE)
    this.move(0)
  }

  override move(dt: number): void {
    super.move(dt)
    this._sprite.box.setSize(this._sprite.box.width, this.age * this._moveSpeed)
  }
}

/** A weapon that falls from the sky and tells its creator of the impact. */
class FallingWeapon extends GroundEffect {
  private _halfCallback: (() => void) | null = null

  protected override onInit(): void {
    super.onInit()
    this.removeDamage()
    this.move(0)
    this.at(FALL.seconds, () => this.land())
  }

  setHalfCallback(callback: () => void): void {
    this._halfCallback = callback
  }

  override move(dt: number): void {
    super.move(dt)
    this.picture.node.y = FALL.height * Math.max(0, 1 - this.age / FALL.seconds)
  }

  protected land(): void {
    this._halfCallback?.()
  }
}

export class EnemyBulletDropHalberdController extends FallingWeapon {}

export class EnemyBulletDropSwordController extends FallingWeapon {
  protected override land(): void {
    this.inflictScaledDamage()
    super.land()
  }
}

export class EnemyBulletDropHammerController extends FallingWeapon {
  protected override onInit(): void {
    super.onInit()
    const idle = this.picture.node.at('IdleEffect')
    idle.active = false
    this.at(FALL.restsFrom, () => this.play(idle))
    AudioManager.Instance.playSound('thunder_attack')
  }
}

/** The root of a fire line, which goes up in smoke at its end. The flames along the line do the harm. */
export class EnemyBulletFireStrikeController extends GroundEffect {
  private fire!: Opacity

  protected override onInit(): void {
    super.onInit()
    this.removeDamage()
    // Only the fire fades, not the smoke.
    this.setLifeTime(this.recordLife, 0)
    this.fire = this._sprite.ensure(Opacity)
    this.move(0)
    const puffs = this.picture.node.at('EndSprite').children
    for (const puff of puffs) puff.active = false
    this.at(this.recordLife - FIRE_LINE.endsBefore, () => puffs.forEach((puff) => this.puff(puff)))
    AudioManager.Instance.playSound('enemy_skill_fire_strike')
  }

  override move(dt: number): void {
    super.move(dt)
    const left = this.recordLife - FIRE_LINE.endsBefore - this.age
    this.fire.opacity = 255 * clamp(1 + left / FADE, 0, 1)
  }

  override setMoveDirection(direction: XY, keepPosition = false): void {
    super.setMoveDirection(direction, true)
    if (!keepPosition) this.node.position = this.node.position.addScaled(this._moveDirection, FIRE_LINE.headStart)
  }

  private puff(picture: Node): void {
    this.at(Utils.randomWithRange(0, FIRE_LINE.scatter), () => this.play(picture, () => (picture.active = false)))
  }
}

/** The live fire stone, as a hazard of the field. */
export class EnemyBulletSkyFireballController extends EnemyBulletFireStoneController {
  readonly damageType = DamageType.ENVIRONMENT
}

/** A scorch mark. It goes by logic time, so a pause does not hold it. */
export class EnemyBulletThunderFormationDownController extends BattleComponent {
  private resourceName = ''
  private left = 0

  initParam(resourceName: string): void {
    this.resourceName = resourceName
    this.left = SCORCH.life
    this.logicUpdate(0)
  }

  override logicUpdate(dt: number): void {
    if (this.left <= 0) return
    this.left -= dt
    this.node.ensure(Opacity).opacity = 255 * clamp(this.left / SCORCH.fade, 0, 1)
    if (this.left <= 0) GameObjectPoolManager.Instance.recycleObj(this.resourceName, this.node)
  }
}
