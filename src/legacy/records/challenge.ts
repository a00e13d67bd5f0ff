// Instances that come with a task and with buffs that change the run.
import type { InstanceRow } from '@/data/config/row-types'
import { InstanceData } from '@/data/records'
import { legacyText } from './legacy-text'

/**
 * The numbers matter as much as the names: they end the keys of the texts, and `descArguments`
 * treats 1 to 9, TIANGANG to RUOFA, as one range. A member put in between would shift the later
 * numbers and their texts with them.
 */
export enum ChallengeBuffType {
  INIT = 0,
  TIANGANG,
  NANMAN,
  LIANJUN,
  JINGANG,
  YISHANG,
  TIEFU,
  SHANGDU,
  WEISHE,
  RUOFA,
  JIBAN,
  ZEICHAO,
}

/** @public */
export enum ChallengeTaskType {
  INIT = 0,
  KILL_IN_TIME,
}

interface ParamColumns {
  Param1?: number | '' | null
  Param2?: number | '' | null
}
type ChallengeBuffRow = ParamColumns & { BuffType?: ChallengeBuffType }
type ChallengeTaskRow = ParamColumns & { TaskType?: ChallengeTaskType }

class TwoParams {
  protected readonly _paramList: readonly [number, number]

  constructor({ Param1, Param2 }: ParamColumns) {
    // `||` and not `??`, because a blank column may be an empty string, which `??` would keep as a
    // parameter.
    this._paramList = [Param1 || 0, Param2 || 0]
  }

  /** @public */
  getParamList(): readonly number[] {
    return this._paramList
  }
  getFirstParam(): number {
    return this._paramList[0]
  }
  getSecondParam(): number {
    return this._paramList[1]
  }
}

export class ChallengeBuffData extends TwoParams {
  private readonly _buffType: ChallengeBuffType

  constructor(row: ChallengeBuffRow) {
    super(row)
    this._buffType = row.BuffType ?? ChallengeBuffType.INIT
  }

  getBuffType(): ChallengeBuffType {
    return this._buffType
  }
  /** How many of the parameters are not 0. */
  getParamLength(): number {
    // A first parameter of 0 followed by 5 gives 1, so the count does not tell which place is
    // filled.
    return this._paramList.filter(Boolean).length
  }
  /** @public */
  getBuffName(): string {
    return legacyText(`instance_buff_name_${this._buffType}`)
  }
  getBuffDesc(): string {
    return legacyText(`instance_buff_desc_${this._buffType}`, ...this.descArguments())
  }
  /** @public */
  getBuffRichDesc(): string {
    return legacyText(`instance_buff_rich_desc_${this._buffType}`, ...this.descArguments())
  }

  /**
   * JIBAN and ZEICHAO word how many parameters are set, JIBAN one more than that: 150 alone gives
   * 2 and 1. From TIANGANG to RUOFA a parameter of 150 is worded as 15; INIT gets its values
   * unchanged.
   */
  private descArguments(): readonly number[] {
    const type = this._buffType
    if (type === ChallengeBuffType.JIBAN) return [this.getParamLength() + 1]
    if (type === ChallengeBuffType.ZEICHAO) return [this.getParamLength()]
    const isInThousandths = type >= ChallengeBuffType.TIANGANG && type <= ChallengeBuffType.RUOFA
    return isInThousandths ? this._paramList.map((value) => value / 10) : this._paramList
  }
}

/** @public */
export class ChallengeTaskData extends TwoParams {
  private readonly _taskType: ChallengeTaskType

  constructor(row: ChallengeTaskRow) {
    super(row)
    this._taskType = row.TaskType ?? ChallengeTaskType.INIT
  }

  getTaskType(): ChallengeTaskType {
    return this._taskType
  }
  getParamNum(index: number): number {
    return this._paramList[index]
  }
  /** @public */
  getTaskName(): string {
    return legacyText(`instance_task_name_${this._taskType}`)
  }
  /**
   * Unlike those of most buff types, the parameters go into the text as they stand.
   */
  getTaskDesc(): string {
    return legacyText(`instance_task_desc_${this._taskType}`, ...this._paramList)
  }
  /** @public */
  getTaskRichDesc(): string {
    return legacyText(`instance_task_rich_desc_${this._taskType}`, ...this._paramList)
  }
}

/** Of its row's tasks only the first counts. */
export class InstanceChallengeData extends InstanceData {
  private readonly _challengeTask: ChallengeTaskData | null

  constructor(row: InstanceRow & { Tasks?: readonly ChallengeTaskRow[] }) {
    super(row)
    // An absent list and an empty one both give null. Without the length check an empty list would
    // hand undefined to `TwoParams`, whose destructuring throws.
    this._challengeTask = row.Tasks?.length ? new ChallengeTaskData(row.Tasks[0]) : null
  }

  getChallengeTask(): ChallengeTaskData | null {
    return this._challengeTask
  }
  /** @public */
  getChallengeTaskType(): ChallengeTaskType {
    return this._challengeTask?.getTaskType() ?? ChallengeTaskType.INIT
  }
  /**
   * Gives 0 without a task and also for an index outside the pair, so a 0 does not prove that
   * there is a task.
   */
  getParamNum(index: number): number {
    return this._challengeTask?.getParamNum(index) ?? 0
  }
}
