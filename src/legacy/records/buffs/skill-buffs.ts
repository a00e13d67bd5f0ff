// The buffs that belong to a skill.
import { SkillContainsType } from '../../compat/vocab'
import { BattleObjectManager999 } from '../../factory'
import { type BuffRow, CommonBuffData } from './common-buff-data'

const EVOLVED_POSITION = 5

/** Applies to the skill that evolved first. */
export class BuffFirstExDamageUpData extends CommonBuffData {
  protected readonly evolution: number = 1

  override getSkillGroupId(): number {
    const { config, stats } = BattleObjectManager999.Instance
    return config.getGroupIdBySkillName(stats.getEvoSkillNameByIndex(this.evolution))
  }

  override getSkillContainsType(): SkillContainsType {
    return SkillContainsType.ONLY_EX
  }
}

export class BuffSixthExDamageUpData extends BuffFirstExDamageUpData {
  protected override readonly evolution = 6
}

/** Its list holds the scaled parameters and then the raw ones. */
export class BuffTornadoSkillData extends CommonBuffData {
  constructor(row?: BuffRow) {
    super(row)
    this._paramList.push(...(row?.Params ?? []))
  }
}

export class BuffThunderClapSkillData extends BuffTornadoSkillData {}

export class BufStickClapSkillData extends BuffTornadoSkillData {}

/** The special parameter lists a sub-skill for each of five levels, and one for level 0, the evolved skill. */
export class BuffAttackSubSkillData extends CommonBuffData {
  private readonly _subSkillIdList = this.getSpecialParamList()

  override getSubSkillIdByLevel(level: number): number {
    return this._subSkillIdList[level === 0 ? EVOLVED_POSITION : Math.max(0, level - 1)] ?? 0
  }
}
