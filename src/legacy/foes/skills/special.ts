// The skills that do more than fire their pattern.
import { EnemyRunType, SkillName } from '@/data/vocab'
import type { EnemyBossController } from '@/enemies/boss/enemy-boss-controller'
import { numberOf } from '../../compat/record'
import type { Foe } from '../enemies/traits'
import { CooldownSkill, EnemySkillCommonController, OlderSkill } from './base'

const SUMMON_STAND_SECONDS = 1
const RUN_UP = 1
const RUN_LINE_LENGTH = 900
/** The factor of its boss's speed. */
const BLADE_RUN_SPEED = 8

export class EnemySkillStandAttackController extends CooldownSkill {
  protected override begin(enemy: Foe): void {
    enemy.setMoveable(false)
  }
}

export class EnemySkillStandCenterAimedAttackController extends EnemySkillStandAttackController {
  protected override isCounting(): boolean {
    return true
  }
}

export class EnemySkillStandRotateAttackController extends EnemySkillStandCenterAimedAttackController {
  private angle = 0

  override logicUpdate(dt: number): void {
    super.logicUpdate(dt)
    this.angle += this.record.getRotateSpeed() * dt
  }

  override attack(): boolean {
    this.fire(this.angle)
    return true
  }
}

/** Stands still while it summons. A boss does that in its combo. */
export class EnemySkillSummonRoundController extends EnemySkillCommonController {
  protected override act(): void {
    const enemy = this._fromController
    enemy.setMoveable(false)
    this.fire()
    enemy.lease.battleTimer(() => enemy.setMoveable(true), SUMMON_STAND_SECONDS)
  }
}

/** A duration below 0 makes the trap permanent. */
export class EnemySkillTrapAttack extends CooldownSkill {
  private readonly isPermanent = this.record.getDuration() < 0

  protected override begin(): void {
    if (this.isPermanent) this.attack()
    else this._attackCooldown += this.record.getDuration()
  }

  override attack(): boolean {
    this._fromController.activeTrap?.(this.isPermanent, this.record.getDuration())
    return true
  }

  protected override isCounting(): boolean {
    return !this.isPermanent
  }
}

/** Its parameter lists "seconds-count": the first time that its boss has not reached gives the number that follow. */
export class EnemySkillDeadCreateMoreBossController extends OlderSkill {
  private secondsAlive = 0

  protected override begin(boss: Foe): void {
    const entries = (this.record.getCustomText(0) ?? '').split('|').map((item) => item.split('-').map(numberOf))
    boss.setDeadCallback((killed) => {
      if (!killed) return
      const [, count = 0] = entries.find(([time]) => this.secondsAlive > 0 && time > this.secondsAlive) ?? []
      this.factory.addBossMeleeCreateBossEvent(count, boss)
    })
  }

  override logicUpdate(dt: number): void {
    this.secondsAlive += dt
  }
}

/** The record's damage rate is the number of hits that the shield stops. */
export class EnemySkillShieldController extends OlderSkill {
  protected override begin(enemy: Foe): void {
    this.factory.createEnemyBullet(this.record.getDamageRate(), enemy, this.record)
  }
}

export class EnemySkillDeadFireController extends OlderSkill {
  override onDead(): void {
    this.fire(this._fromController.node.worldPosition)
  }
}

/** Walks on in its start direction. */
export class EnemySkillForceDirectionController extends OlderSkill {
  protected override begin(enemy: Foe): void {
    enemy.setNeedUpdateDirection(false)
  }
}

export class EnemySkillBossHealController extends EnemySkillCommonController {
  protected override act(): void {
    this.factory.healAnyBoss(this._fromController, this.record)
  }
}

/** Shows its line, then runs for the record's duration. The damage rate is the factor of its speed. */
export class EnemySkillBossRunStraightProgress extends EnemySkillCommonController {
  protected override play(boss: EnemyBossController): void {
    const follows = this.record.getSkillName() === SkillName.BOSS_RUN_FOLLOW_PROGRESS
    this.fire(RUN_LINE_LENGTH)
    this.runAfter(RUN_UP, boss, this.record.getDamageRate(), follows ? EnemyRunType.FOLLOW : EnemyRunType.STRAIGHT)
  }

  protected runAfter(seconds: number, boss: EnemyBossController, speed: number, type = EnemyRunType.STRAIGHT): void {
    // The line of a straight run does not turn, so the run must keep to this aim.
    boss.updateDirection()
    boss.setNeedUpdateDirection(type === EnemyRunType.FOLLOW)
    boss.lease.battleTimer(() => {
      boss.playSprintAnim()
      boss.startRun(speed, this.record.getDuration(), type, () => {
        boss.setNeedUpdateDirection(true)
        boss.finishSkill()
      })
    }, seconds)
  }
}

export class EnemySkillRunRotateBladeController extends EnemySkillBossRunStraightProgress {
  protected override play(boss: EnemyBossController): void {
    const warning = numberOf(this.record.getCustomText(0)?.split('|')[1]) / 1000
    this.fire()
    this.runAfter(warning || RUN_UP, boss, BLADE_RUN_SPEED)
  }
}

/** Marks the character's spot, and lands there after the record's duration. */
export class EnemySkillBossJumpInScreen extends EnemySkillCommonController {
  protected override play(boss: EnemyBossController): void {
    const spot = (this._targetNode ?? boss.node).worldPosition
    this.fire(spot)
    boss.lease.battleTimer(() => {
      boss.node.worldPosition = spot
      boss.figure.squash()
      boss.finishSkill()
    }, this.record.getDuration())
  }
}
