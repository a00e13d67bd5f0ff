// An encounter on the map: stages of numbered options. It acts on the first player.
// Every check returns the reason why an option is refused, or the empty text.
import { EventResultType, EventUnlockType } from '@/data/vocab'
import { CharaDataManager, GameManager } from '@/managers'
import { CHARA_ID } from '../compat/chara-stats'
import { legacyText } from './legacy-text'

interface ResultRow {
  EventResultType?: EventResultType
  /** Only the first is used; below 0 it is a cost. */
  EventResultParams?: readonly number[]
}
interface OptionRow {
  Results?: readonly ResultRow[]
  NextStageId?: number
  UnlockType?: EventUnlockType
}
interface StageRow {
  StageId: number
  Options?: readonly OptionRow[]
}
interface EventRow {
  EventId?: number
  Stages?: readonly StageRow[]
}

/**
 * A kind without `cost` is never refused. `price` is the negated parameter, so it is positive for
 * a real cost.
 */
interface ResultKind {
  apply(amount: number): void
  cost?: { isAffordable(price: number): boolean; refusal: string }
}

const PALADIN = 103

const stats = () => CharaDataManager.Instance

/**
 * Drives both the check and the effect of a result. A type that is not listed here, such as NONE,
 * is never refused and does nothing. Money and influence may be spent down to 0, but health must
 * stay above the price: with 30 health a cost of 30 is refused.
 */
const RESULTS: Partial<Record<EventResultType, ResultKind>> = {
  [EventResultType.CHANGE_MONEY]: {
    // The amount keeps its sign, so this one call serves gains and costs.
    apply: (amount) => stats().tryChangeMoney(CHARA_ID, amount),
    cost: { isAffordable: (price) => stats().getCurMoney(CHARA_ID) >= price, refusal: 'common_money_not_enough' },
  },
  [EventResultType.CHANGE_INFLUENCE]: {
    apply: (amount) => stats().tryChangeInfluence(CHARA_ID, amount),
    cost: {
      isAffordable: (price) => stats().getCurInfluence(CHARA_ID) >= price,
      refusal: 'common_influence_not_enough',
    },
  },
  [EventResultType.CHANGE_HP]: {
    // `heal` ignores what is below 0, which would make the option free.
    apply: (amount) => (amount < 0 ? stats().changeHp(CHARA_ID, amount) : stats().heal(CHARA_ID, amount)),
    cost: { isAffordable: (price) => stats().getHp(CHARA_ID) > price, refusal: 'common_hp_not_enough' },
  },
  [EventResultType.GET_INVENTORY]: { apply: (id) => stats().buyInventory(CHARA_ID, id, true) },
  [EventResultType.CHANGE_SHIELD]: { apply: (amount) => stats().gainShield(CHARA_ID, amount) },
}

/** @public */
export class EventResult {
  constructor(private readonly row: ResultRow) {}

  getResultType(): EventResultType {
    return this.row.EventResultType ?? EventResultType.NONE
  }
  /**
   * A missing parameter reads as 0, which makes the result a change by nothing.
   */
  getResultParam(index: number): number {
    return this.row.EventResultParams?.[index] ?? 0
  }
  checkFitCondition(): string {
    const cost = RESULTS[this.getResultType()]?.cost
    // A parameter of -50 asks for a price of 50. A gain of 50 becomes a price of -50, which a
    // balance of 0 or more covers, so gains need no case of their own.
    return !cost || cost.isAffordable(-this.getResultParam(0)) ? '' : legacyText(cost.refusal)
  }
  dealResult(): void {
    // Outside a battle the result is dropped without notice. The question is asked anew for each
    // result, not once for the option.
    if (GameManager.Instance.isInBattle()) RESULTS[this.getResultType()]?.apply(this.getResultParam(0))
  }
}

/** @public */
export class EventOption {
  private readonly _results: readonly EventResult[]

  constructor(private readonly row: OptionRow) {
    this._results = (row.Results ?? []).map((result) => new EventResult(result))
  }

  getResults(): readonly EventResult[] {
    return this._results
  }
  getNextStageId(): number {
    // 0 stands for a row that names no next stage. `EventData` throws when it is asked for a stage
    // that it does not hold, so look at this value before using it as an id.
    return this.row.NextStageId ?? 0
  }
  checkUnlocked(): string {
    const { UnlockType } = this.row
    // ROLE_PARADAN is the one unlock type that is tested; an option with another type, or with
    // none, counts as unlocked.
    const isLocked = UnlockType === EventUnlockType.ROLE_PARADAN && stats().getCurPlayingRoleId(CHARA_ID) !== PALADIN
    return isLocked ? legacyText(`event_unlock_${UnlockType}`) : ''
  }
  checkFitCondition(): string {
    // The lock comes first, then the first refusal in the order of the results. This leans on the
    // empty text being falsy. Each result is compared with the player's state as it is now, before
    // any of them is applied.
    return this.checkUnlocked() || (this._results.map((result) => result.checkFitCondition()).find(Boolean) ?? '')
  }
  /** Without asking `checkFitCondition`. */
  dealOption(): void {
    // The results take effect in the row's order, so a later one meets the state that the earlier
    // ones left.
    for (const result of this._results) result.dealResult()
  }
}

/** Options are numbered from 1. @public */
export class EventStage {
  private readonly _options: readonly EventOption[]

  constructor(row: StageRow) {
    this._options = (row.Options ?? []).map((option) => new EventOption(option))
  }

  getOptionNum(): number {
    return this._options.length
  }
  getResults(option: number): readonly EventResult[] {
    // Option 1 is at index 0. A number below 1 or above `getOptionNum` finds no option, and the
    // call on it throws; the same holds for the methods below.
    return this._options[option - 1].getResults()
  }
  getNextStageId(option: number): number {
    return this._options[option - 1].getNextStageId()
  }
  checkFitCondition(option: number): string {
    return this._options[option - 1].checkFitCondition()
  }
  dealOption(option: number): void {
    this._options[option - 1].dealOption()
  }
}

export class EventData {
  private readonly _eventId: number
  private readonly _eventStages: ReadonlyMap<number, EventStage>

  constructor({ EventId = 0, Stages = [] }: EventRow) {
    this._eventId = EventId
    // When two stages share an id, the later one in the list replaces the earlier.
    this._eventStages = new Map(Stages.map((stage) => [stage.StageId, new EventStage(stage)]))
  }

  /** @public */
  getEventId(): number {
    return this._eventId
  }
  /** @public */
  getTitleStr(): string {
    return legacyText(`event_title_${this._eventId}`)
  }
  getInfoStr(stageId: number): string {
    return legacyText(`event_info_${this._eventId}_${stageId}`)
  }
  /** @public */
  getOptionStr(stageId: number, option: number): string {
    return legacyText(`event_option_${this._eventId}_${stageId}_${option}`)
  }
  getOptionNum(stageId: number): number {
    return this.stage(stageId).getOptionNum()
  }
  getResults(stageId: number, option: number): readonly EventResult[] {
    return this.stage(stageId).getResults(option)
  }
  getNextStageId(stageId: number, option: number): number {
    return this.stage(stageId).getNextStageId(option)
  }
  checkFitCondition(stageId: number, option: number): string {
    return this.stage(stageId).checkFitCondition(option)
  }
  dealOption(stageId: number, option: number): void {
    this.stage(stageId).dealOption(option)
  }

  /**
   * The stage lookups of this class go through here, so an unknown id fails with the event and
   * stage named instead of as a call on undefined.
   */
  private stage(id: number): EventStage {
    const stage = this._eventStages.get(id)
    if (!stage) throw new Error(`Event ${this._eventId} has no stage ${id}`)
    return stage
  }
}
