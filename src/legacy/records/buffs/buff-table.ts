/*
 * Turns buff rows into the objects that work out their values. The row's type picks the class, and
 * a type without an entry falls back to the plain bonus, so a new type needs an entry only if it
 * calculates differently. A lookup by id searches the strategies alone and then goes through the
 * same builder as rows handed in directly. Nothing is cached, so every call gives a new object.
 */
import { LegacyProperty, BuffType as Type } from '../../compat/vocab'
import { type BuffRow, CommonBuffData } from './common-buff-data'
import * as equip from './equip-buffs'
import * as skill from './skill-buffs'
import * as stat from './stat-buffs'

/** All other types are plain bonuses. `EquipMainBuffData` is built by its equipment. */
const CLASSES: Partial<Record<Type, new (row: BuffRow) => CommonBuffData>> = {
  [Type.PROPERTY_UP_BY_LEVEL_UP]: stat.BuffPropertyUpByLevelUpData,
  [Type.PROPERTY_UP_BY_HURT]: stat.BuffPropertyUpByHurtData,
  [Type.RECOVER_UP_BY_LOST_HP]: stat.BuffRecoverUpByLostHPData,
  [Type.LEVEL_UP_RECOVER_HP]: stat.BuffLevelUpRecoverHPData,
  [Type.DAMAGE_UP_BY_EVASION]: stat.BuffDamageUpByEvasionData,
  [Type.DAMAGE_UP_BY_BACK_POWER]: stat.BuffDamageUpByBackPowerData,
  [Type.EXTRA_DAMAGE_BY_MAX_HP]: stat.BuffExtraDamageByMaxHpData,
  [Type.ROLE_PROPERTY]: stat.BuffRolePropertyData,
  [Type.EXTRA_PROPERTY_BY_HP_RANGE]: stat.ExtraPropertyByHpRangeBuffData,
  [Type.KILL_ENEMY_PROPERTY_UP]: stat.BuffKillEnemyPropertyUpData,
  [Type.FIRST_EX_DAMAGE_UP]: skill.BuffFirstExDamageUpData,
  [Type.SIXTH_EX_DAMAGE_UP]: skill.BuffSixthExDamageUpData,
  [Type.TORNADO_SKILL]: skill.BuffTornadoSkillData,
  [Type.THUNDER_CLAP_SKILL]: skill.BuffThunderClapSkillData,
  [Type.STICK_CLAP_SKILL]: skill.BufStickClapSkillData,
  [Type.ATTACK_SUB_SKILL]: skill.BuffAttackSubSkillData,
  [Type.EQUIP_INIT_SKILL]: equip.EquipInitSkillBuffData,
  [Type.BATTLE_FLAG]: equip.BattleFlagBuffData,
  [Type.BATTLE_BUFF_SHIFT]: equip.BattleBuffShiftData,
}

/** The strategies. */
const ROWS: readonly BuffRow[] = [
  { SkillBuffID: 1, SkillBuffType: Type.PROPERTY_UP, ImpactProperty: LegacyProperty.DAMAGE_UP, Params: [70] },
  { SkillBuffID: 2, SkillBuffType: Type.AD_REVIVE_TIME_UP, Params: [1000] },
  { SkillBuffID: 3, SkillBuffType: Type.CHEST_BOX_UP, Params: [2000] },
]

export function buildBuff(row: BuffRow): CommonBuffData {
  // The outer brackets choose the class before `new` applies to it. A row without a type counts as
  // `NONE`.
  return new (CLASSES[row.SkillBuffType ?? Type.NONE] ?? CommonBuffData)(row)
}

export function getBuffDataById(id: number): CommonBuffData | undefined {
  // Id 1 is found with 70 in its parameters, which the built buff holds as 0.07. An unknown id
  // gives undefined, not an empty buff.
  const row = ROWS.find(({ SkillBuffID }) => SkillBuffID === id)
  return row && buildBuff(row)
}
