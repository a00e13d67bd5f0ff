// The columns of the configuration tables. Lists marked "per level" hold the entry of level L at position L - 1.
import type {
  BattleProcessEventType,
  CtrlEffectType,
  CustomBlessType,
  CustomDifficultyType,
  EnemyType,
  InstanceType,
  LayerChooseType,
  LootType,
  MapType,
  MinionType,
  PropertyType,
  SkillName,
  SkillRange,
  SkillType,
  SpecialWordType,
  TagType,
  UnlockConditionType,
} from '@/data/vocab'

type Ids = readonly number[]
type PerLevel = readonly number[]

export interface UnlockColumns {
  UnlockConditionType?: UnlockConditionType
  UnlockConditionValue?: number
}

export interface ItemColumns extends UnlockColumns {
  /** The groups whose talents and abilities are offered once this item is owned. */
  UnlockGroupIds?: Ids
}

export interface SkillRow extends ItemColumns {
  SkillId: number
  SkillType: SkillType
  SkillRange: SkillRange
  /** Chooses the code that runs the row. */
  SkillName: SkillName
  SkillTag: readonly TagType[]
  SkillMaxLevel: number
  SkillWaveNum: PerLevel
  SkillSplitNum: PerLevel
  /** A multiple of the owner's attack. */
  DamageRate: PerLevel
  CdTime: PerLevel
  /** The time over which the waves of one attack are spread. */
  Duration: PerLevel
  ScaleRate: PerLevel
  /** In table units. */
  MoveSpeed: PerLevel
  RotateSpeed: PerLevel
  DamageCd: PerLevel
  LifeTime: PerLevel
  /** 0 is unlimited. */
  HitLimit: PerLevel
  MpCost: number
  CustomParams: readonly number[]
  Price: PerLevel
  CtrlEffectType: CtrlEffectType
  CtrlEffectValue: PerLevel
  CtrlEffectTime: PerLevel
  SpecialWordTypes?: readonly SpecialWordType[]
  EvoInventoryIds?: Ids
}

export interface PropertyLineRow {
  PropertyType: PropertyType
  PropertyValues: PerLevel
  IsValuePercentage: boolean
}

export interface PassiveColumns extends ItemColumns {
  Properties: readonly PropertyLineRow[]
  Rare: number
}

export interface ModuleRow extends PassiveColumns {
  ModuleId: number
  ModuleType: readonly TagType[]
  MaxLevel: number
}

export interface InventoryRow extends PassiveColumns {
  InventoryId: number
  InventoryType: readonly TagType[]
  /** 0 is unlimited. */
  MaxNum: number
  Price: number
  SelectBgColorStr?: string
  SelectBgShadowColorStr?: string
  SelectLabelColorStr?: string
  SelectLabelGrayColorStr?: string
}

export interface ConsumptionRow {
  ConsumptionId: number
  ConsumptionType: number
  ConsumptionSkillId: number
  BuyNum: number
  MaxNum: number
  Price: number
}

export interface RoleRow extends UnlockColumns {
  RoleType: number
  AttackDamage: number
  /** In table units. */
  MoveSpeed: number
  MaxHp: number
  /** Pairs of ability id and count. */
  InitInventoryIdAndNums: readonly Ids[]
  RoleClassInventoryIds: readonly { Stage1: number; Stage2: Ids }[]
  BindInventoryId: number
}

export interface TagRow {
  TagType: TagType
  TagProperties: readonly (PropertyLineRow & { NeedNum: number })[]
}

export interface RunOptionColumns extends UnlockColumns {
  IsValuePercentage?: boolean
  /** The value of one step. */
  Value?: number
  CostPoint: number
  SortWeight: number
  MaxCount: number
}

export interface CustomDifficultyRow extends RunOptionColumns {
  CustomDifficultyType: CustomDifficultyType
  /** The value at 0, 1, 2 … steps, in place of `Value`. */
  Values?: readonly number[]
}

export interface CustomBlessRow extends RunOptionColumns {
  CustomBlessType: CustomBlessType
}

export interface ExpRow {
  ExpTempId: number
  ExpNeed: PerLevel
}

export interface EnemyRow {
  EnemyId: number
  AssetId: number
  EnemyType: EnemyType
  Attack: number
  Hp: number
  /** In world units a second. */
  Speed: number
  CollisionPriority: number
  /** A combo is skill ids joined by "|". With weight 0 its skills are owned but it is never picked. */
  SkillList: readonly { SkillCombo?: string; SkillWeight: number }[]
  InventorySelect?: Ids
}

export interface MinionRow {
  MinionId: number
  AssetId: number
  MinionType: MinionType
  AttackRate: number
  HpRate: number
  /** In world units a second. */
  Speed: number
  CollisionPriority: number
  SkillList: Ids
}

export interface LootEntryRow {
  LootType: LootType
  AssetId: number
  Count: number
  Weight: number
}

export interface LootRow {
  LootId: number
  LootList: readonly LootEntryRow[]
}

export interface PropertyRow {
  PropertyType: PropertyType
  SpecialWordTypes?: readonly SpecialWordType[]
  NoPlus?: boolean
}

export interface UnlockGroupRow {
  GourpId: number
  ModuleIds: Ids
  InventoryIds: Ids
}

export interface TalkLineRow {
  /** A character below 1000, else a boss. */
  TalkChara: number
  /** 1 left, 2 right. */
  TalkSide: number
  /** 1 low, 2 middle, 3 high. */
  TalkVoice: number
  TalkContentKey: string
}

export interface TalkRow {
  TalkId: number
  CanSkip: boolean
  TalkStage: readonly TalkLineRow[]
}

export interface RouteNodeRow {
  ChooseType: LayerChooseType
  /** Positions in the next layer, counted from 1. */
  NextIds: Ids
}

interface RouteLayerRow {
  Layer: number
  ChooseDatas: readonly RouteNodeRow[]
}

export interface RouteRow {
  LayerDatas: readonly RouteLayerRow[]
}

export interface InstanceRow {
  InstanceId: number
  InstanceType: InstanceType
  MapType: MapType
  ExpTempId: number
  DayIds: Ids
}

export interface DayEventRow {
  EventId: number
  EventTime: number
  EventType: BattleProcessEventType
  EventObjDropIds: Ids
  /** The enemies to pick from in place of `EventObjId`, or the skill to cast. */
  EventParams: Ids
  EventRepeatCount: number
  EventRepeatTime: number
  EventObjId: number
  EventObjCount: number
  EventObjAttackRate: number
  EventObjHpRate: number
  EventObjSpeedRate: number
  EventObjScaleRate: number
}

export interface DayRow {
  DayId: number
  MapAssetId: number
  Process: readonly DayEventRow[]
}

/** One occurrence of an event. All occurrences share its row. */
export interface DayProcessEntry {
  eventTime: number
  config: DayEventRow
}
