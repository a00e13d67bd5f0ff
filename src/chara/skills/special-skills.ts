// The three weapons and skills that remember something from one cast to the next.
import { countDown } from '@/core/count-down'
import { PropertyType as P, SkillRange } from '@/data/vocab'
import { holds, stats, world } from '@/effects'
import { BattleUIManager } from '@/managers'
import { CharaSkillCommonController } from './common-skill'

const COMBO_STEPS = 3

/** While it lasts, the player's projectiles steer toward the nearest enemy. */
export class CharaSkillAimTimeController extends CharaSkillCommonController {
  private _aimTimeTimer = 0
  private _isInAimTime = false

  override logicUpdate(dt: number): void {
    super.logicUpdate(dt)
    if (!this._isInAimTime) return
    if (this._aimTimeTimer <= 0) this.onDead()
    else this._aimTimeTimer = countDown(this._aimTimeTimer, dt)
  }

  override inAttack(): boolean {
    if (!super.inAttack()) return false
    const player = this._charaIndex
    world().setCharaAimTime(player)
    BattleUIManager.Instance.setAimTimeEffect(player, true)
    this._aimTimeTimer = this._skillData.getDuration(this._skillLevel)
    this._isInAimTime = true
    if (holds(player, P.SKILL_401_GAIN_SHIELD)) stats().gainShield(player, stats().getMaxShield(player))
    if (holds(player, P.SKILL_401_SLOW_DOWN_ALL)) world().slowToAllEnemies(player)
    return true
  }

  /** Also runs when the controller is replaced at the start of a day, since the new one would not end the effect. */
  override onDead(): void {
    if (!this._isInAimTime) return
    this._isInAimTime = false
    world().clearCharaAimTargetNode(this._charaIndex)
    BattleUIManager.Instance.setAimTimeEffect(this._charaIndex, false)
  }
}

/** Slashes and shoots in turn. */
export class CharaSkillFutureSwordController extends CharaSkillCommonController {
  private _attackCount = 0

  protected override nextCastArguments(): number[] {
    return [this._attackCount++]
  }

  /** The range of the last cast. */
  override getSkillRange(): SkillRange {
    return this._attackCount % 2 === 1 ? SkillRange.MELEE : SkillRange.RANGE
  }
}

/** A combo of three steps, with longer waits before and after the last. */
export class CharaSkillTripleBladeController extends CharaSkillCommonController {
  private _attackCount = 0

  protected override nextCastArguments(): number[] {
    return [(this._attackCount++ % COMBO_STEPS) + 1]
  }

  override afterAttack(): void {
    super.afterAttack()
    if (holds(this._charaIndex, P.SKILL_104_QUICK_3)) return
    const nextStep = (this._attackCount % COMBO_STEPS) + 1
    if (nextStep === COMBO_STEPS) this._attackTime *= this._skillData.getCustomParam(1) ?? 1
    else if (nextStep === 1) this._attackTime *= this._skillData.getCustomParam(2) ?? 1
  }
}
