import type { SkillData } from '@/data/records'
import { type SkillRange, type SkillType } from '@/data/vocab'
import type { Node } from '@/engine'

/** Times one weapon or skill, a player's or an enemy's. Each subclass counts the cooldown down itself. */
export class SkillController<Owner = unknown> {
  _skillLevel = 1
  /** The full cooldown in seconds. */
  _attackCooldown = 0
  /** Seconds of cooldown left; a new controller is ready. */
  _attackTime = 0
  _fromNode: Node | null = null
  _targetNode: Node | null = null

  /** `resetSkillData` runs before the fields of a subclass are set, so an override must not rely on them. */
  constructor(
    readonly _fromController: Owner,
    public _skillData: SkillData,
    level: number,
    readonly _charaIndex = 0,
  ) {
    this.resetSkillData(_skillData, level)
  }

  logicUpdate(_dt: number): void {}

  initParam(fromNode: Node | null, targetNode: Node | null = null): void {
    this._fromNode = fromNode
    this._targetNode = targetNode
  }

  /** Works out the full cooldown again; a running one is never rescaled. */
  resetSkillData(skillData?: SkillData | null, level = 1): void {
    if (skillData) {
      this._skillData = skillData
      this._skillLevel = level
    }
    this._attackCooldown = this._calAttackCd()
  }

  protected _calAttackCd(): number {
    return this._skillData.getAttackCooldown(this._skillLevel)
  }

  attack(): boolean {
    return false
  }

  isInCd(): boolean {
    return this._attackTime > 0
  }

  /** Shortens the running cooldown by that share of the full one. */
  reduceCd(fraction: number): void {
    this._attackTime = Math.max(0, this._attackTime - this._attackCooldown * fraction)
  }

  getCdPercentage(): number {
    return this.getCd() / this._attackCooldown
  }

  getCd(): number {
    return Math.max(0, this._attackTime)
  }

  getSkillRange(): SkillRange {
    return this._skillData.getSkillRange()
  }

  getSkillType(): SkillType {
    return this._skillData.getSkillType()
  }

  getSkillLevel(): number {
    return this._skillLevel
  }

  onDead(): void {}
}
