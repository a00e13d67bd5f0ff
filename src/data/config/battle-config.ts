/*
 * Gathers the game's tables in one object: rows from JSON, plus days, instances and offer lists
 * that code builds. All of it is made once, when the module is first imported. Skills come from
 * three sources joined in a fixed order, which counts because the data manager keeps the first row
 * of a repeated skill id. The offer lists are spread in last, so a list named like a table would
 * replace it.
 */
import abilities from '../rows/abilities.json'
import abilityShots from '../rows/ability-shots.json'
import blessings from '../rows/blessings.json'
import characters from '../rows/characters.json'
import consumables from '../rows/consumables.json'
import effects from '../rows/effects.json'
import enemies from '../rows/enemies.json'
import enemySkills from '../rows/enemy-skills.json'
import erosion from '../rows/erosion.json'
import experience from '../rows/experience.json'
import loot from '../rows/loot.json'
import minions from '../rows/minions.json'
import routes from '../rows/routes.json'
import skills from '../rows/skills.json'
import tags from '../rows/tags.json'
import talents from '../rows/talents.json'
import talks from '../rows/talks.json'
import { BattleConstConfig } from './battle-const'
import { buildDayScripts } from './day-scripts'
import { buildInstances } from './instances'
import { allGroups, offerLists } from './offer-lists'
import type * as Rows from './row-types'
import { opensItsThemes } from './themes'

/**
 * Returns its argument unchanged; its use is at compile time. `table<Rows.LootRow>(loot)` fails to
 * compile if the JSON does not fit the row type, and callers see that type, read-only, instead of
 * the one inferred from the file.
 */
const table = <Row>(rows: readonly Row[]) => rows

/** Every table of the game. Those that have a record class are read through `BattleConfigDataManager`. */
export const BattleConfig = {
  BattleConstConfig,
  InstanceConfig: table(buildInstances()),
  DayProcessConfig: table(buildDayScripts()),
  SkillConfig: table<Rows.SkillRow>([...skills.map(opensItsThemes), ...abilityShots, ...enemySkills]),
  ModuleConfig: table<Rows.ModuleRow>(talents.map(opensItsThemes)),
  InventoryConfig: table<Rows.InventoryRow>(abilities.InventoryConfig.map(opensItsThemes)),
  InventoryConfig2: table<Rows.InventoryRow>(abilities.InventoryConfig2.map(opensItsThemes)),
  ConsumptionConfig: table<Rows.ConsumptionRow>(consumables),
  RoleConfig: table<Rows.RoleRow>(characters),
  TagConfig: table<Rows.TagRow>(tags),
  CustomDifficultyConfig: table<Rows.CustomDifficultyRow>(erosion),
  CustomBlessConfig: table<Rows.CustomBlessRow>(blessings),
  ExpConfig: table<Rows.ExpRow>(experience),
  EnemyConfig: table<Rows.EnemyRow>(enemies),
  MinionConfig: table<Rows.MinionRow>(minions),
  LootConfig: table<Rows.LootRow>(loot),
  PropertyConfig: table<Rows.PropertyRow>(effects),
  RoleUnlockGroupId: allGroups,
  TalkConfig: table<Rows.TalkRow>(talks),
  RandomLayerChooseConfig: table<Rows.RouteRow>(routes.RandomLayerChooseConfig),
  BossRushLayerChooseConfig: table<Rows.RouteRow>(routes.BossRushLayerChooseConfig),
  ...offerLists,
}

/**
 * Derived from the object, so a table added above belongs to the type at once, and whoever passes
 * other tables to the data manager must supply it too.
 */
export type BattleTables = typeof BattleConfig
