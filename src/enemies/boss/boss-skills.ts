// The steps of a boss's skills. What has begun is carried through, even if the boss dies meanwhile.
import { SkillController } from '@/chara/skills/skill-controller'
import type { SkillData } from '@/data/records'
import { EnemyRunType, SkillName as Skill } from '@/data/vocab'
import { world } from '@/effects'
import { AudioManager } from '@/managers'
import { chargeLane, type Lane } from '../attacks/marks'
import type { EnemyBossController } from './enemy-boss-controller'

const WIND_UP = 0.5
const RUN_UP = 1
/** It points a volley that spreads, so it needn't be exact. */
const VOLLEY_LANE: Lane = { width: 172, length: 916 }
const FLIGHT = { overTarget: 0.5, falls: 1, isHeard: 1.3, isOver: 2 }

abstract class BossSkill extends SkillController<EnemyBossController> {
  protected abstract begin(boss: EnemyBossController): void

  override attack(): boolean {
    this._fromController.playSkillAnim()
    this.begin(this._fromController)
    return true
  }

  protected at(seconds: number, step: () => void): void {
    this._fromController.addStep(step, seconds)
  }

  /** During a pause a dead boss goes back to its pool, and then there is no place to fire from. */
  protected fire(boss: EnemyBossController): void {
    if (boss.node.activeInHierarchy) world().createEnemyBullet(boss.getDamage(), boss, this._skillData)
  }
}

/** Winds up, fires the record's pattern and stands until `seconds` are over. */
export class BossSkillCommonController extends BossSkill {
  protected readonly seconds: number = 1

  protected override begin(boss: EnemyBossController): void {
    this.at(WIND_UP, () => {
      boss.figure.squash()
      this.fire(boss)
    })
    this.at(this.seconds, () => boss.finishSkill())
  }
}

class BossSkillSlashController extends BossSkillCommonController {}

class BossSkillFollowSwordController extends BossSkillCommonController {
  protected override readonly seconds = 1.5
}

class BossSkillMoonAttackController extends BossSkillCommonController {
  protected override readonly seconds = 2
}

class BossSkillShiftController extends BossSkillCommonController {
  protected override readonly seconds = 3
}

class BossSkillMeleeSickleController extends BossSkillCommonController {
  protected override readonly seconds = 3.5
}

class BossSkillBulletGunController extends BossSkillCommonController {
  protected override readonly seconds = 5.5
}

class BossSkillSpearController extends BossSkillCommonController {
  protected override begin(boss: EnemyBossController): void {
    world().createLineBigWarning(WIND_UP, boss, VOLLEY_LANE)
    super.begin(boss)
  }
}

class BossSkill3BoController extends BossSkillSpearController {}

/** Hurts by touch alone. The record's damage rate is the factor of its speed. */
export class BossSkillRunStraightController extends BossSkill {
  protected readonly runType: EnemyRunType = EnemyRunType.STRAIGHT

  protected override begin(boss: EnemyBossController): void {
    const speedRate = this._skillData.getDamageRate(1)
    const seconds = this._skillData.getDuration(1)
    world().createLineBigWarning(RUN_UP, boss, this.lane(boss, speedRate, seconds))
    boss.readyRun(this.runType)
    this.at(RUN_UP, () => {
      AudioManager.Instance.playSound('enemy_skill_run')
      boss.playSprintAnim()
      boss.startRun(speedRate, seconds, this.runType, () => boss.finishSkill())
    })
  }

  protected lane(boss: EnemyBossController, speedRate: number, seconds: number): Lane {
    return chargeLane(boss, speedRate, seconds)
  }
}

export class EnemySkillRunFollowController extends BossSkillRunStraightController {
  protected override readonly runType = EnemyRunType.FOLLOW

  protected override lane(boss: EnemyBossController, speedRate: number, seconds: number): Lane {
    return { ...super.lane(boss, speedRate, seconds), steeredSeconds: seconds }
  }
}

/** Leaps out of reach and comes down where its target stood. */
export class EnemySkillFlyUpToGroundController extends BossSkill {
  protected override begin(boss: EnemyBossController): void {
    AudioManager.Instance.playSound('enemy_skill_fly_up')
    boss.setContentSize(0)
    boss.playFlyToSkyAnim(true)
    this.at(FLIGHT.overTarget, () => {
      boss.setPosToTarget()
      this.fire(boss)
    })
    this.at(FLIGHT.falls, () => boss.playFlyToSkyAnim(false))
    this.at(FLIGHT.isHeard, () => AudioManager.Instance.playSound('enemy_skill_fly_down'))
    this.at(FLIGHT.isOver, () => {
      boss.setContentSize(null, 1)
      boss.finishSkill()
    })
  }
}

type BossSkillClass = new (boss: EnemyBossController, skillData: SkillData, level: number) => BossSkill

/** Every other boss skill is a common one. Burning ground has a record, but is only ever left by a fire stone. */
export const BOSS_SKILLS: Partial<Record<Skill, BossSkillClass | null>> = {
  [Skill.BOSS_RUN_STRAIGHT]: BossSkillRunStraightController,
  [Skill.BOSS_RUN_FOLLOW]: EnemySkillRunFollowController,
  [Skill.BOSS_FLY_UP_TO_GROUND]: EnemySkillFlyUpToGroundController,
  [Skill.BOSS_SHIFT_FRONT]: BossSkillShiftController,
  [Skill.BOSS_MELEE_SICKLE]: BossSkillMeleeSickleController,
  [Skill.BOSS_SPEAR]: BossSkillSpearController,
  [Skill.BOSS_FOLLOW_SWORD]: BossSkillFollowSwordController,
  [Skill.BOSS_SLASH]: BossSkillSlashController,
  [Skill.BOSS_BULLET_GUN_FOLLOW]: BossSkillBulletGunController,
  [Skill.BOSS_BULLET_GUN_ROTATE]: BossSkillBulletGunController,
  [Skill.BOSS_MOON_ATTACK]: BossSkillMoonAttackController,
  [Skill.BOSS_3_BO]: BossSkill3BoController,
  [Skill.BOSS_GROUND_FIRE]: null,
}

export function createBossSkill(boss: EnemyBossController, skillData: SkillData): SkillController | null {
  const { [skillData.getSkillName()]: type = BossSkillCommonController } = BOSS_SKILLS
  return type && new type(boss, skillData, 1)
}
