// The buffs whose value follows the player's state.
import { Logger } from '@/core/logger'
import { BattleProcessManager, CharaDataManager } from '@/managers'
import { LegacyProperty } from '../../compat/vocab'
import { BattleObjectManager999 } from '../../factory'
import { type BuffRow, CommonBuffData } from './common-buff-data'

const BASE_CRITICAL_DAMAGE = 1.5

const stats = () => CharaDataManager.Instance
const totalOf = (property: number, player: number) =>
  BattleObjectManager999.Instance.stats.getBuffProperty(property, 0, false, player)

/** The first parameter for each unit that is counted, at most the second. */
abstract class CappedBuff extends CommonBuffData {
  protected abstract count(player: number): number

  protected override valueFor(player: number): number {
    return Math.min(this.count(player) * this.getFirstParam(), this.getSecondParam())
  }
}

export class BuffPropertyUpByLevelUpData extends CappedBuff {
  protected count = () => stats().getLevel() - 1
}

export class BuffPropertyUpByHurtData extends CappedBuff {
  protected count = (player: number) => stats().getHurtTime(player)
}

export class BuffRecoverUpByLostHPData extends CappedBuff {
  protected count = (player: number) => 100 * (1 - stats().getPercentHp(player))
}

/** A share, the first parameter, of another computed stat. */
abstract class DerivedBuff extends CommonBuffData {
  protected abstract source(player: number): number

  override needExtraCal(): boolean {
    return true
  }

  protected override valueFor(player: number): number {
    return this.source(player) * this.getFirstParam()
  }
}

export class BuffDamageUpByEvasionData extends DerivedBuff {
  protected source = (player: number) => stats().getDodgeRate(player)
}

export class BuffDamageUpByBackPowerData extends DerivedBuff {
  protected source = (player: number) => totalOf(LegacyProperty.BACK_POWER_UP, player)
}

export class BuffExtraDamageByMaxHpData extends DerivedBuff {
  protected source = (player: number) => stats().getMaxHp(player)
}

/** Its parameters are the property that it reads, the share of it and a fixed addition. */
export class BuffLevelUpRecoverHPData extends DerivedBuff {
  protected source(player: number): number {
    const base = this._propertyType === LegacyProperty.CRITICAL_DAMAGE ? BASE_CRITICAL_DAMAGE : 0
    return totalOf(this.rawParam(0) ?? 0, player) + base
  }

  protected override valueFor(player: number): number {
    return this.source(player) * this.getSecondParam() + this.getThirdParam()
  }
}

/** Only for the character that the second parameter names. */
export class BuffRolePropertyData extends CommonBuffData {
  protected override valueFor(player: number): number {
    return this.rawParam(1) === stats().getCurPlayingRoleId(player) ? this.getFirstParam() : 0
  }
}

/** Holds above the share of health in the second parameter when the third is 0, otherwise below it. */
export class ExtraPropertyByHpRangeBuffData extends CommonBuffData {
  protected override valueFor(player: number): number {
    const health = stats().getPercentHp(player)
    const holds = this.rawParam(2) === 0 ? health > this.getSecondParam() : health < this.getSecondParam()
    return holds ? (this.rawParam(0) ?? 0) : 0
  }
}

/** Grows in steps with the run's kills. The special parameter is "property;percent a step;percent at most". */
export class BuffKillEnemyPropertyUpData extends CommonBuffData {
  // Whole percents, since 0.3 / 0.1 falls short of 3.
  private readonly stepPercent: number = 0
  private readonly capPercent: number = 0

  constructor(row?: BuffRow) {
    super(row)
    const special = this.getSpecialParamList()
    if (special.length === 3) [this._propertyType, this.stepPercent, this.capPercent] = special
    else Logger.error('buff击杀单位提高属性配置错误，特殊参数长度应为3个')
  }

  getNeedNumToIncrease(): number {
    return this.rawParam(0) ?? 0
  }
  /** An `EnemyType`; what is neither normal nor elite nor boss counts all kills. */
  getNeedKillType(): number {
    return this.rawParam(1) ?? 0
  }
  /** @public */
  getPropertyAdd(): number {
    return this.stepPercent / 100
  }
  /** @public */
  getPropertyAddMax(): number {
    return this.capPercent / 100
  }
  getAddTimes(): number {
    return this.stepPercent === 0 ? 0 : Math.min(this.steps(), Math.floor(this.capPercent / this.stepPercent))
  }

  protected override valueFor(): number {
    return Math.min(this.steps() * this.stepPercent, this.capPercent) / 100
  }

  private steps(): number {
    const kills = BattleProcessManager.Instance.getKilledEnemyNumByType(this.getNeedKillType())
    return this.getNeedNumToIncrease() === 0 ? 0 : Math.floor(kills / this.getNeedNumToIncrease())
  }
}
