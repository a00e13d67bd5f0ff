/*
 * Turns the raw rows of the battle tables into record objects and answers lookups by id.
 * `initBattleConfig` fills the maps of skills, items, enemies and instances;
 * `initLevelProcessConfig` then takes an instance's day ids and expands each day's script into a
 * timed list. The order matters: before the first call no instance is found, so the second has no
 * days to expand. Days are prepared per instance and kept for the life of the manager, while the
 * other records are made in one go. Lookups only read these maps and build nothing.
 */
import { Logger } from '@/core/logger'
import {
  ConsumptionData,
  CustomBlessData,
  CustomDifficultyData,
  EnemyData,
  InstanceData,
  InventoryData,
  LootData,
  MinionData,
  ModuleData,
  RoleData,
  SkillData,
  TagData,
} from '@/data/records'
import {
  type CustomBlessType,
  type CustomDifficultyType,
  EnemyType,
  SkillName,
  SkillType,
  type TagType,
} from '@/data/vocab'
import { currentRun } from '../run/current-run'
import { BattleConfig, type BattleTables } from './battle-config'
import { expandScript } from './day-events'
import { RegistryConstants } from './registry-constants'
import type { DayProcessEntry, SkillRow } from './row-types'

/**
 * Any record class that can be built from its row alone fits, so the two helpers below serve all
 * tables.
 */
type Build<Row, Data> = new (row: Row) => Data

/**
 * The first row of an id wins. A later row with the same id is not even constructed, so it can
 * neither replace the record nor throw.
 */
function addFirstRows<Row, Id, Data>(
  map: Map<Id, Data>,
  rows: readonly Row[],
  id: (row: Row) => Id,
  Record: Build<Row, Data>,
) {
  for (const row of rows) if (!map.has(id(row))) map.set(id(row), new Record(row))
}

/**
 * The last row of an id wins. Each row is constructed, also one that is replaced later, and a
 * replaced id keeps the place in the map that its first row gave it.
 */
function addLastRows<Row, Data>(
  map: Map<number, Data>,
  rows: readonly Row[],
  id: (row: Row) => number,
  Record: Build<Row, Data>,
) {
  for (const row of rows) map.set(id(row), new Record(row))
}

/**
 * Splits one table in two: these rows go to `_enemySkillDataMap`, the others to `_skillDataMap`.
 * An id used on both sides therefore yields two records that do not hide each other.
 */
const isEnemySkill = (row: SkillRow) => row.SkillType === SkillType.Enemy || row.SkillType === SkillType.BOSS

/** The typed records of all tables, built once at start-up. Maps keep the order of the rows; callers only read. */
export class BattleConfigDataManager extends RegistryConstants {
  private readonly _skillDataMap = new Map<number, SkillData>()
  private readonly _enemySkillDataMap = new Map<number, SkillData>()
  private readonly _moduleDataMap = new Map<number, ModuleData>()
  private readonly _inventoryDataMap = new Map<number, InventoryData>()
  private readonly _consumptionDataMap = new Map<number, ConsumptionData>()
  private readonly _roleDataMap = new Map<number, RoleData>()
  private readonly _tagDataMap = new Map<TagType, TagData>()
  private readonly _customDifficultyDataMap = new Map<CustomDifficultyType, CustomDifficultyData>()
  private readonly _customBlessDataMap = new Map<CustomBlessType, CustomBlessData>()
  private readonly _instanceDataMap = new Map<number, InstanceData>()
  /**
   * Experience curves by `ExpTempId`, the id that an instance names. Index 0 belongs to level 1.
   */
  private readonly _expDataMap = new Map<number, readonly number[]>()
  private readonly _enemyDataMap = new Map<number, EnemyData>()
  private readonly _minionDataMap = new Map<number, MinionData>()
  private readonly _lootDataMap = new Map<number, LootData>()
  /**
   * Filled per instance by `initLevelProcessConfig`, not at start-up. A key that is present means
   * that the day has been dealt with, even if its list is empty.
   */
  private readonly _dayProcessMap = new Map<number, readonly DayProcessEntry[]>()
  private readonly _dayMapAssetIdMap = new Map<number, number>()

  /**
   * Only keeps the tables; the maps stay empty until `initBattleConfig` runs. Without an argument
   * the manager reads the game's own `BattleConfig`.
   */
  constructor(private readonly tables: BattleTables = BattleConfig) {
    super()
  }

  /** A bad row ends its loader, not start-up. `npm run check` finds such rows before a player does. */
  async initBattleConfig(): Promise<void> {
    const { tables } = this
    // Functions, not results, so that each table is loaded inside its own `try` below. The skill
    // loader stays at the head of the list.
    const loaders = [
      () => this._initSkillConfig(),
      () => addLastRows(this._instanceDataMap, tables.InstanceConfig, (row) => row.InstanceId, InstanceData),
      () => tables.ExpConfig.forEach((row) => this._expDataMap.set(row.ExpTempId, [...row.ExpNeed])),
      () => addLastRows(this._enemyDataMap, tables.EnemyConfig, (row) => row.EnemyId, EnemyData),
      () => addLastRows(this._minionDataMap, tables.MinionConfig, (row) => row.MinionId, MinionData),
      () => addLastRows(this._lootDataMap, tables.LootConfig, (row) => row.LootId, LootData),
    ]
    // Records added before a failing row remain, and the next loader still runs. The skill loader
    // counts as one: if a module row throws, the items, roles and tags after it are not loaded,
    // but instances and enemies are.
    for (const load of loaders) {
      try {
        load()
      } catch (error) {
        Logger.caught(error)
      }
    }
  }

  /** Skills come first: a consumable looks its skill up while it is built. */
  private _initSkillConfig(): void {
    const { tables } = this
    const playerSkills = tables.SkillConfig.filter((row) => !isEnemySkill(row))
    // The first row wins, so for an id in both tables the row of `InventoryConfig` is used.
    const abilities = [...tables.InventoryConfig, ...tables.InventoryConfig2]
    addFirstRows(this._skillDataMap, playerSkills, (row) => row.SkillId, SkillData)
    addFirstRows(this._enemySkillDataMap, tables.SkillConfig.filter(isEnemySkill), (row) => row.SkillId, SkillData)
    addFirstRows(this._moduleDataMap, tables.ModuleConfig, (row) => row.ModuleId, ModuleData)
    addFirstRows(this._inventoryDataMap, abilities, (row) => row.InventoryId, InventoryData)
    addFirstRows(this._consumptionDataMap, tables.ConsumptionConfig, (row) => row.ConsumptionId, ConsumptionData)
    addFirstRows(this._roleDataMap, tables.RoleConfig, (row) => row.RoleType, RoleData)
    addFirstRows(this._tagDataMap, tables.TagConfig, (row) => row.TagType, TagData)
    addFirstRows(
      this._customDifficultyDataMap,
      tables.CustomDifficultyConfig,
      (row) => row.CustomDifficultyType,
      CustomDifficultyData,
    )
    addFirstRows(this._customBlessDataMap, tables.CustomBlessConfig, (row) => row.CustomBlessType, CustomBlessData)
  }

  /**
   * Like the other lookups by id, gives undefined for an unknown id. The id of an enemy skill is
   * unknown here; ask `getEnemySkillData` for it.
   */
  getSkillData(skillId: number) {
    return this._skillDataMap.get(skillId)
  }
  getEnemySkillData(skillId: number) {
    return this._enemySkillDataMap.get(skillId)
  }
  getModuleData(moduleId: number) {
    return this._moduleDataMap.get(moduleId)
  }
  getInventoryData(inventoryId: number) {
    return this._inventoryDataMap.get(inventoryId)
  }
  getConsumptionData(consumptionId: number) {
    return this._consumptionDataMap.get(consumptionId)
  }
  getRoleData(roleType: number) {
    return this._roleDataMap.get(roleType)
  }
  getTagData(tagType: TagType) {
    return this._tagDataMap.get(tagType)
  }
  getCustomDifficultyData(type: CustomDifficultyType) {
    return this._customDifficultyDataMap.get(type)
  }
  getCustomBlessData(type: CustomBlessType) {
    return this._customBlessDataMap.get(type)
  }
  getInstanceData(instanceId: number) {
    return this._instanceDataMap.get(instanceId)
  }
  getEnemyData(enemyId: number) {
    return this._enemyDataMap.get(enemyId)
  }
  getMinionData(minionId: number) {
    return this._minionDataMap.get(minionId)
  }
  getLootData(lootId: number) {
    return this._lootDataMap.get(lootId)
  }

  /**
   * The live map, not a copy. `ReadonlyMap` guards it at compile time only, so a cast and a write
   * would change what every caller sees.
   */
  getSkillDataMap(): ReadonlyMap<number, SkillData> {
    return this._skillDataMap
  }
  getModuleDataMap(): ReadonlyMap<number, ModuleData> {
    return this._moduleDataMap
  }
  getInventoryDataMap(): ReadonlyMap<number, InventoryData> {
    return this._inventoryDataMap
  }
  getTagDataMap(): ReadonlyMap<TagType, TagData> {
    return this._tagDataMap
  }
  getCustomDifficultyDataMap(): ReadonlyMap<CustomDifficultyType, CustomDifficultyData> {
    return this._customDifficultyDataMap
  }
  getCustomBlessDataMap(): ReadonlyMap<CustomBlessType, CustomBlessData> {
    return this._customBlessDataMap
  }

  /**
   * A new array on each call, in row order, which the caller may sort or cut.
   */
  getAllRoleIdList(): number[] {
    return [...this._roleDataMap.keys()]
  }
  getAllMinionIdList(): number[] {
    return [...this._minionDataMap.keys()]
  }
  getAllWeaponSkillIdList(): number[] {
    // Both bounds are exclusive: an id equal to `MAX_WEAPON_ID` is left out. Enemy skills cannot
    // appear, as they are in the other map.
    return [...this._skillDataMap.keys()].filter((id) => id > 0 && id < SkillName.MAX_WEAPON_ID)
  }

  /** The experience that leaves `level` in the current battle; past its curve, the curve's last entry. */
  getNeededExpNum(level: number): number {
    const instance = this.getInstanceData(currentRun().getInstanceId())
    const curve = instance && this._expDataMap.get(instance.getExpTempId())
    // With a curve of 5, 8, 12, level 2 reads index 1 and gives 8, and level 9 finds nothing and
    // gives 12. Because of `||`, an entry of 0 also falls through to the last one. No instance, no
    // curve or an empty curve gives 0.
    return curve?.[level - 1] || curve?.at(-1) || 0
  }

  /** 0 for an id without a record. */
  getEnemyType(enemyId: number): EnemyType | 0 {
    return this.getEnemyData(enemyId)?.getEnemyType() ?? 0
  }
  isEnemyBoss(enemyId: number): boolean {
    return this.getEnemyType(enemyId) === EnemyType.BOSS
  }
  isNormalEnemy(enemyId: number): boolean {
    // An id without a record has type 0 and must be ruled out by name, or it would pass as a
    // normal enemy.
    const type = this.getEnemyType(enemyId)
    return type !== 0 && type !== EnemyType.BOSS && type !== EnemyType.ELITE
  }

  /** Expands the days of an instance. A day that several instances share is expanded once. */
  async initLevelProcessConfig(instanceId = 0): Promise<void> {
    // False for the default 0 and undefined for an unknown id; either way no day is expanded and
    // only the log line at the end is written.
    const instance = instanceId > 0 && this.getInstanceData(instanceId)
    if (instance) {
      Logger.warn(`初始化关卡配置${instanceId}`)
      for (const dayId of instance.getDayIds()) if (!this._dayProcessMap.has(dayId)) this._initDayProcessConfig(dayId)
    }
    Logger.warn(`即将加载的关卡配置：${instanceId > 0 ? instanceId : ''}`)
  }

  private _initDayProcessConfig(dayId: number): void {
    // Takes the last row of the id, the same rule as `addLastRows`. A day without a row still gets
    // an empty list, so it is not searched for again, but no map asset.
    const row = this.tables.DayProcessConfig.findLast((day) => day.DayId === dayId)
    if (row) this._dayMapAssetIdMap.set(dayId, row.MapAssetId)
    this._dayProcessMap.set(dayId, expandScript(row?.Process ?? []))
  }

  /** The list is shared: copy it before taking entries out. */
  getDayProcessList(dayId: number) {
    // Undefined until an instance with this day has been initialised; an empty list if the day has
    // no row.
    return this._dayProcessMap.get(dayId)
  }
  getDayMapAssetId(dayId: number): number {
    // 0 both for a day not yet prepared and for one without a row.
    return this._dayMapAssetIdMap.get(dayId) ?? 0
  }
  /** @public */
  getDayMapAssetIdMap(): ReadonlyMap<number, number> {
    return this._dayMapAssetIdMap
  }
}
