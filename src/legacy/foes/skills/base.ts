/*
 * Runs the attacks of enemies whose patterns come from the older records. The skills here get an
 * enemy and its record, start in initParam, and end in a createEnemyBullet call on the shared
 * factory. CooldownSkill repeats its attack on a timer; EnemySkillCommonController keeps that for
 * ordinary enemies, but lets a boss's combo call attack and reports back with finishSkill.
 * Controllers built on live skill data take fireThroughFactory instead.
 */
import { SkillController } from '@/chara/skills/skill-controller'
import type { SkillData } from '@/data/records'
import type { Creature } from '@/enemies/body/creature'
import { EnemyBossController } from '@/enemies/boss/enemy-boss-controller'
import type { Node } from '@/engine'
import type { LegacyRecord } from '../../compat/record'
import { BattleObjectManager999, type Factory } from '../../factory/factory'
import { after } from '../../factory/put'
import type { Foe } from '../enemies/traits'
import type { Extra } from '../patterns/cast'

const WIND_UP = 0.5
const SKILL_SECONDS = 1

/** For the live controllers: fires their record's pattern through the older factory. */
export function fireThroughFactory(owner: Creature, skillData: SkillData): void {
  const factory = BattleObjectManager999.Instance
  const record = factory.config.getEnemySkillData(skillData.getSkillId())
  if (owner.isEnemy()) factory.createEnemyBullet(owner.getDamage(), owner, record)
}

export class OlderSkill extends SkillController<Foe> {
  constructor(
    enemy: Foe,
    protected readonly record: LegacyRecord,
  ) {
    super(enemy, record, 1)
  }

  /**
   * Start-up work goes in begin, not in a constructor, because a subclass's own fields are set
   * only after this class's constructor returns.
   */
  override initParam(fromNode: Node | null, targetNode: Node | null = null): void {
    super.initParam(fromNode, targetNode)
    this.begin(this._fromController)
  }

  protected begin(_enemy: Foe): void {}

  protected get factory(): Factory {
    return BattleObjectManager999.Instance
  }

  protected fire(...extra: Extra[]): void {
    const enemy = this._fromController
    this.factory.createEnemyBullet(enemy.getDamage(), enemy, this.record, ...extra)
  }
}

/** Acts at its first tick, and then after each cooldown. */
export class CooldownSkill extends OlderSkill {
  override logicUpdate(dt: number): void {
    if (!this.isCounting()) return
    if (this._attackTime > 0) {
      // The tick that uses up the wait does not attack; the next one does. With a cooldown of 1
      // and ticks of 0.25, four ticks count down and the fifth attacks. While isCounting is false,
      // the wait stands still.
      this._attackTime -= dt
      return
    }
    this.attack()
    this._attackTime = this._attackCooldown
  }

  override attack(): boolean {
    this.fire()
    return true
  }

  protected isCounting(): boolean {
    return this._fromController.isInScreen()
  }
}

/** A step of a boss's combo; on any other enemy it acts on its cooldown. */
export class EnemySkillCommonController extends CooldownSkill {
  override attack(): boolean {
    const boss = this._fromController
    if (!(boss instanceof EnemyBossController)) {
      this.act()
      return true
    }
    boss.playSkillAnim()
    this.play(boss)
    return true
  }

  protected act(): void {
    this.fire()
  }

  /** The attack comes even if the boss has died in its wind-up. */
  protected play(boss: EnemyBossController): void {
    // The attack comes at 0.5 s and finishSkill at 1 s. An override of this method must arrange
    // its own finishSkill call.
    after(this.factory, WIND_UP, () => this.act())
    boss.lease.battleTimer(() => boss.finishSkill(), SKILL_SECONDS)
  }

  protected override isCounting(): boolean {
    // Keeps a boss's ticks from attacking on top of its combo.
    return !this._fromController.isBoss() && super.isCounting()
  }
}
