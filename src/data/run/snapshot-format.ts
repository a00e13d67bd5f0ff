/** A map as JSON: its entries in order of insertion. */
export type Pairs<Value = number> = [number, Value][]
/** The type of a source is wrapped in an array of its own. */
export type DamageDetails = [[number], Pairs][]

type Check<T> = (value: unknown) => value is T

const isText: Check<string> = (value) => typeof value === 'string'
const isFlag: Check<boolean> = (value) => typeof value === 'boolean'
const isNumber = (value: unknown): value is number => Number.isFinite(value)

function listOf<T>(isItem: Check<T>): Check<T[]> {
  return (value): value is T[] => Array.isArray(value) && value.every(isItem)
}

function pairOf<A, B>(isFirst: Check<A>, isSecond: Check<B>): Check<[A, B]> {
  return (value): value is [A, B] =>
    Array.isArray(value) && value.length === 2 && isFirst(value[0]) && isSecond(value[1])
}

const isNumbers = listOf(isNumber)
const isWrappedNumber = (value: unknown): value is [number] => isNumbers(value) && value.length === 1
export const isPairs: Check<Pairs> = listOf(pairOf(isNumber, isNumber))
const isDamageDetails: Check<DamageDetails> = listOf(pairOf(isWrappedNumber, isPairs))

interface Field<T> {
  initial: T
  isValid: Check<T>
  perPlayer: boolean
}

const shared = <T>(isValid: Check<T>, initial: NoInfer<T>): Field<T> => ({ initial, isValid, perPlayer: false })
const perPlayer = <T>(isValid: Check<T>): Field<T[]> => ({ initial: [], isValid: listOf(isValid), perPlayer: true })

/** The keys of a snapshot in the order of writing. None may hold "_": run records are joined with it. */
const FIELDS = {
  AppVersion: shared(isText, ''),
  InstanceId: shared(isNumber, 0),
  PlayerNum: shared((value): value is number => value === 1 || value === 2, 1),
  IsCpuPlayer: shared(isFlag, false),
  IsOnline: shared(isFlag, false),
  InstanceDifficulty: shared(isNumber, 0),
  CurBattleCount: shared(isNumber, 0),
  CurReviveCount: shared(isNumber, 0),
  CurDayCount: shared(isNumber, 1),
  CurChooseLayer: shared(isNumber, 0),
  CurChooseId: shared(isNumber, 0),
  ChoosedIdMap: shared(isPairs, []),
  BattleChooseLayerRandOffsetXsMap: shared(listOf(pairOf(isNumber, isNumbers)), []),
  CreatedBossEnemyIdList: shared(isNumbers, []),
  ChooseConfigRandomIndex: shared(isNumber, 0),
  EnteredMiniGameDayIds: shared(isNumbers, []),
  GameRealStartPlayTime: shared(isNumber, 0),
  DailyChallengeIds: shared(isNumbers, []),
  CharaLevel: shared(isNumber, 1),
  CurExp: shared(isNumber, 0),
  CurMoney: perPlayer(isNumber),
  CurInfluence: perPlayer(isNumber),
  CurPlayingRoleIds: perPlayer(isNumber),
  OwnedSkillIds: perPlayer(isPairs),
  OwnedModuleIds: perPlayer(isPairs),
  OwnedInventoryIds: perPlayer(isPairs),
  /** Hit points, whatever the key says. */
  CurHpPercentages: perPlayer(isNumber),
  LockedSkillIds: perPlayer(isPairs),
  LockedInventoryIds: perPlayer(isPairs),
  LockedModuleIds: perPlayer(isPairs),
  DeletedInventoryIds: perPlayer(isPairs),
  CritCounts: perPlayer(isNumber),
  UndamagedKillCount: perPlayer(isNumber),
  FreeRefreshTime: perPlayer(isNumber),
  DeleteTime: perPlayer(isNumber),
  AddTagWeightTime: perPlayer(isNumber),
  ReduceTagWeightTime: perPlayer(isNumber),
  AddWeightTags: perPlayer(isPairs),
  ReduceWeightTags: perPlayer(isPairs),
  ForeverChangedValues: perPlayer(isPairs),
  DamageMap: perPlayer(isPairs),
  DamageDetailMap: perPlayer(isDamageDetails),
  DayDamage: perPlayer(isNumber),
  DayHurt: perPlayer(isNumber),
  DayHeal: perPlayer(isNumber),
  DayMove: perPlayer(isNumber),
  TotalGainMoney: shared(isNumber, 0),
  TotalGainInfluence: shared(isNumber, 0),
}

export type SnapshotFields = { [Key in keyof typeof FIELDS]: (typeof FIELDS)[Key]['initial'] }

export function initialFields(): SnapshotFields {
  const entries = Object.entries(FIELDS).map(([key, field]) => [key, structuredClone(field.initial)])
  return Object.fromEntries(entries) as SnapshotFields
}

/**
 * Reads a snapshot that came from storage or from the other player. A key that is missing or of the wrong shape keeps
 * its initial value and is named in `faulty`. Throws when the text is no JSON object.
 */
export function parseFields(text: string): { fields: SnapshotFields; faulty: string[] } {
  const stored = JSON.parse(text) as Record<string, unknown>
  const fields = initialFields()
  const faulty: string[] = []
  for (const [key, field] of Object.entries(FIELDS)) {
    const value = stored[key]
    const isComplete = !field.perPlayer || (Array.isArray(value) && value.length === fields.PlayerNum)
    if (isComplete && field.isValid(value)) Object.assign(fields, { [key]: value })
    else faulty.push(key)
  }
  return { fields, faulty }
}
