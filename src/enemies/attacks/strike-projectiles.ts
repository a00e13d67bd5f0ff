// What a boss puts on a marked spot. None of it travels, and its steps go by its age, so a pause holds them.
import { easings, lerp, type Node } from '@/engine'
import { AudioManager } from '@/managers'
import { EnemyBulletCommonNotMoveController, EnemyBulletController } from './enemy-bullet-controller'
import { shakeCameras } from './hazards'

const CLOCKWISE_TURN = -360
const POP_IN = { from: 0.2, seconds: 0.2 }
const STONE = { height: 1600, lands: 0.2, isSpent: 0.5 }
const WAVE = { life: 1, bites: 0.15, isSpent: 0.6, burstSeconds: 0.3, burstScale: 0.9, fadeSeconds: 0.5 }

/** Falls from the sky and hurts only just after it has landed. */
export class EnemyBulletFireStoneController extends EnemyBulletController {
  private groundY = 0
  private fallLeft = 0

  protected override onInit(): void {
    this.removeDamage()
    this._anim?.playFromStart(false)
    this.groundY = this.node.y
    this.fallLeft = STONE.lands
    this.move(0)
    AudioManager.Instance.playSound('attack_fire_stone')
    this.lease.battleTimer(() => this.land(), STONE.lands)
    this.lease.battleTimer(() => this.removeDamage(), STONE.isSpent)
  }

  override move(dt: number): void {
    this.fallLeft = Math.max(0, this.fallLeft - dt)
    this.node.y = this.groundY + (STONE.height * this.fallLeft) / STONE.lands
  }

  private land(): void {
    this.move(STONE.lands)
    this.inflictDamage()
    shakeCameras()
  }
}

/** The shock wave of a landing. It hurts over its whole size while its picture is still growing. */
export class EnemyBulletFlyUpToGroundController extends EnemyBulletController {
  private age = 0

  protected override onInit(): void {
    this.setLifeTime(WAVE.life, WAVE.fadeSeconds)
    this.removeDamage()
    this.age = 0
    this.move(0)
    this.lease.battleTimer(() => this.inflictDamage(), WAVE.bites)
    this.lease.battleTimer(() => this.removeDamage(), WAVE.isSpent)
  }

  override move(dt: number): void {
    this.age += dt
    const burst = easings.quadOut(Math.min(1, this.age / WAVE.burstSeconds))
    const drift = easings.quadOut(Math.max(0, this.age - WAVE.burstSeconds) / (WAVE.life - WAVE.burstSeconds))
    this.picture.node.setScale(lerp(WAVE.burstScale * burst, 1, drift))
  }
}

/** Spins on its boss. */
export class EnemyBulletFollowSwordController extends EnemyBulletController {
  private boss: Node | null = null

  protected override onInit(): void {
    this.boss = null
    this.picture.popIn(POP_IN.from, POP_IN.seconds)
    this.picture.spin(CLOCKWISE_TURN, 0.5)
    AudioManager.Instance.playSound('enemy_skill_run_rotate')
  }

  setMoveTarget(node: Node): void {
    this.boss = node
    this.move()
  }

  override move(): void {
    // A node that has gone back to its pool is let go for good, since it may soon serve another.
    if (!this.boss?.activeInHierarchy) this.boss = null
    else this.node.position = this.boss
  }
}

export class EnemyBulletMeleeSickleController extends EnemyBulletCommonNotMoveController {
  protected override onInit(): void {
    this.picture.popIn(POP_IN.from, POP_IN.seconds)
    this.picture.spin(CLOCKWISE_TURN, 0.2)
    AudioManager.Instance.playSound('enemy_skill_run_rotate')
  }
}

export class EnemyBulletSlashController extends EnemyBulletCommonNotMoveController {
  protected override onInit(): void {
    this.picture.spin(CLOCKWISE_TURN, 0.2)
    AudioManager.Instance.playSound('enemy_bullet_jade')
  }
}
