// Skills that change how an enemy moves.
import { countDown } from '@/core/count-down'
import { Const } from '@/data/vocab'
import { world } from '@/effects'
import { chargeLane } from '../attacks/marks'
import type { Creature } from '../body/creature'
import { EnemySkill } from './enemy-skill'

const FLEE_CHECK = 0.5
const CHARGE_CHECK = 1
const CREEP = 0.2

/** Goes through phases, each begun when the last has run out. Its first parameter is its range, in steps of 60. */
abstract class Phased extends EnemySkill {
  protected left = 0

  /** Begins the next phase and returns its seconds. */
  protected abstract next(owner: Creature): number

  override logicUpdate(dt: number): void {
    if (this.left > 0) this.left = countDown(this.left, dt)
    else this.left = this.next(this._fromController)
  }

  protected isTargetNear(): boolean {
    return this._fromController.getToTargetDistancePow() < (this.param(0) * Const.BACK_POWER_FACTOR) ** 2
  }
}

/** Backs away from a target that comes near, at its record's damage rate times its speed. */
export class EnemySkillCanAvoidController extends Phased {
  protected override next(owner: Creature): number {
    const flees = this.isTargetNear()
    owner.setMoveSpeedRate(flees ? this._skillData.getDamageRate(1) : 1)
    owner.setAvoid(flees)
    return FLEE_CHECK + (flees ? this._skillData.getDuration(1) : 0)
  }
}

/** Near its target it slows down and shows its lane, then dashes along it without steering. */
export class EnemySkillCanRunController extends Phased {
  private phase: 'chasing' | 'preparing' | 'running' = 'chasing'

  override logicUpdate(dt: number): void {
    super.logicUpdate(dt)
    const { figure } = this._fromController
    if (this.phase === 'preparing') figure.swell(1 - this.left / this._skillData.getDuration(1))
    else if (this.phase === 'running') figure.swell(1)
  }

  protected override next(owner: Creature): number {
    if (this.phase === 'preparing') return this.run(owner)
    if (this.phase === 'running') return this.stop(owner)
    return this.isTargetNear() ? this.prepare(owner) : CHARGE_CHECK
  }

  private prepare(owner: Creature): number {
    const record = this._skillData
    const seconds = record.getDuration(1)
    this.phase = 'preparing'
    owner.setMoveSpeedRate(CREEP)
    const lane = chargeLane(owner, record.getDamageRate(1), record.getLifeTime(1))
    if (owner.isEnemy()) world().createLineWarning(seconds, owner, lane)
    return seconds
  }

  private run(owner: Creature): number {
    this.phase = 'running'
    steer(owner, false)
    owner.setMoveSpeedRate(this._skillData.getDamageRate(1))
    return this._skillData.getLifeTime(1)
  }

  private stop(owner: Creature): number {
    this.phase = 'chasing'
    steer(owner, true)
    owner.setMoveSpeedRate(1)
    return CHARGE_CHECK
  }
}

function steer(owner: Creature, on: boolean): void {
  owner.setNeedUpdateDirection(on)
  owner.setNeedCheckReverse(on)
}

/** Aims once in a while and keeps its heading in between. Its parameter is the interval. */
export class EnemySkillCanZigzagMoveController extends Phased {
  protected override begin(owner: Creature): void {
    this.left = this.next(owner) / 2
  }

  protected override next(owner: Creature): number {
    owner.setNeedUpdateDirection(true)
    owner.updateDirection()
    owner.setNeedUpdateDirection(false)
    return this.param(0)
  }
}

/** Its parameters are the gain a second and the top, both as factors of its speed. */
export class EnemySkillCanAccMoveController extends EnemySkill {
  private _curSpeedRate = CREEP

  override logicUpdate(dt: number): void {
    this._curSpeedRate = Math.min(this.param(1), this._curSpeedRate + this.param(0) * dt)
    this._fromController.setMoveSpeedRate(this._curSpeedRate)
  }
}

/** Slows to a halt and picks up speed again, by its parameter a second. */
export class EnemySkillCanSpeedSlowFastController extends EnemySkill {
  private swing = 0

  override logicUpdate(dt: number): void {
    this.swing = (this.swing + this.param(0) * dt) % 2
    this._fromController.setMoveSpeedRate(Math.abs(1 - this.swing))
  }
}

export class EnemySkillCanRotateMoveController extends EnemySkill {
  protected override begin(owner: Creature): void {
    if (owner.isEnemy()) owner.setRotateMove(true)
  }
}

export class EnemySkillCanNotMoveController extends EnemySkill {
  protected override begin(owner: Creature): void {
    owner.setMoveable(false)
  }
}

export class EnemySkillCanNotBackPowerController extends EnemySkill {
  protected override begin(owner: Creature): void {
    if (owner.isEnemy()) owner.setCanApplyBackPowerForce(false)
  }
}
