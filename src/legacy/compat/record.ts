import type { SkillRow } from '@/data/config/row-types'
import { SkillData } from '@/data/records'
import { Const, CtrlEffectType, SkillRange, SkillType } from '@/data/vocab'

/** One form of one skill, from its `level` up to the next row's. Times are seconds, speeds units a second. */
export interface LegacyRow {
  id: number
  /** The id, unless given. */
  name?: number
  isEnemy?: boolean
  isEx?: boolean
  level?: number
  /** Also the number of projectiles of an enemy pattern. */
  waves?: number
  splits?: number
  duration?: number
  /** A multiple of the owner's attack. */
  damage?: number
  cooldown?: number
  damageCooldown?: number
  /** 0 is unlimited. */
  hits?: number
  life?: number
  scale?: number
  speed?: number
  /** Degrees a second. */
  rotateSpeed?: number
  status?: readonly [type: CtrlEffectType, strength: number, seconds: number]
  custom?: readonly string[]
  numUp?: number
  specialType?: number
  specialParam?: number
}

type Extras = Pick<LegacyRow, 'isEx' | 'custom' | 'numUp' | 'specialType' | 'specialParam'>

function liveRowOf(row: LegacyRow, levels: number): SkillRow {
  const each = (value: number) => Array<number>(levels).fill(value)
  const [status, strength, seconds] = row.status ?? [CtrlEffectType.NONE, 0, 0]
  return {
    SkillId: row.id,
    SkillName: row.name ?? row.id,
    SkillType: row.isEnemy ? SkillType.Enemy : SkillType.Inventory,
    SkillRange: SkillRange.NONE,
    SkillTag: [],
    SkillMaxLevel: levels,
    SkillWaveNum: each(row.waves ?? 1),
    SkillSplitNum: each(row.splits ?? 1),
    DamageRate: each(row.damage ?? 1),
    CdTime: each(row.cooldown ?? 2),
    Duration: each(row.duration ?? 0),
    ScaleRate: each(row.scale ?? 1),
    MoveSpeed: each((row.speed ?? 0) / Const.MOVE_SPEED_FACTOR),
    RotateSpeed: each(row.rotateSpeed ?? 180),
    DamageCd: each(row.damageCooldown ?? 0.5),
    LifeTime: each(row.life ?? 1),
    HitLimit: each(row.hits ?? 0),
    MpCost: 0,
    CustomParams: [],
    Price: each(0),
    CtrlEffectType: status,
    CtrlEffectValue: each(strength),
    CtrlEffectTime: each(seconds),
  }
}

/** The number with which a text begins, or 0. */
export function numberOf(text: string | undefined): number {
  return Number.parseFloat(text ?? '') || 0
}

/** One level of one skill. Its getters need no level and ignore one, so the live bases can read it too. */
export class LegacyRecord extends SkillData {
  static of(row: LegacyRow, level = row.level ?? 1): LegacyRecord {
    return new LegacyRecord(liveRowOf(row, level), level, row)
  }

  static ofLive(row: SkillRow, level: number): LegacyRecord {
    return new LegacyRecord(row, Math.min(level, row.SkillMaxLevel), { custom: row.CustomParams.map(String) })
  }

  private constructor(
    row: SkillRow,
    readonly level: number,
    private readonly extras: Extras,
  ) {
    super(row)
  }

  override isEx(): boolean {
    return this.extras.isEx ?? false
  }
  /** Both forms and all levels of a skill make one group. */
  getSkillGroupId(): number {
    return this.getSkillName()
  }
  /** A refresh jumps to this level, so it is the record's own. */
  override getSkillMaxLevel(): number {
    return this.level
  }
  getSkillNum(): number {
    return this.getWaveNum()
  }
  getNumUp(_charaId?: number): number {
    return this.extras.numUp ?? 0
  }
  getSpecialType(): number {
    return this.extras.specialType ?? 0
  }
  getSpecialParam(): number {
    return this.extras.specialParam ?? 0
  }
  getCustomText(index: number): string | undefined {
    return this.extras.custom?.[index]
  }
  override getCustomParam(index: number): number {
    return numberOf(this.getCustomText(index))
  }
  /** For a record that stands for a consumable. */
  getConsumptionName(): number {
    return this.getSkillName()
  }
  override getOnceIntervalCooldown(): number {
    return this.getWaveNum() > 0 ? super.getOnceIntervalCooldown(this.level) : 0
  }

  override getWaveNum(): number {
    return super.getWaveNum(this.level)
  }
  override getSplitNum(): number {
    return super.getSplitNum(this.level)
  }
  override getDamageRate(): number {
    return super.getDamageRate(this.level)
  }
  override getAttackCooldown(): number {
    return super.getAttackCooldown(this.level)
  }
  override getDuration(): number {
    return super.getDuration(this.level)
  }
  override getScaleRate(): number {
    return super.getScaleRate(this.level)
  }
  override getMoveSpeed(): number {
    return super.getMoveSpeed(this.level)
  }
  override getRotateSpeed(): number {
    return super.getRotateSpeed(this.level)
  }
  override getDamageCooldown(): number {
    return super.getDamageCooldown(this.level)
  }
  override getLifeTime(): number {
    return super.getLifeTime(this.level)
  }
  override getDamageCount(): number {
    return super.getDamageCount(this.level)
  }
  override getBackPower(): number {
    return super.getBackPower(this.level)
  }
  override getFreezeTime(): number {
    return super.getFreezeTime(this.level)
  }
}
