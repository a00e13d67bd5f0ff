// The members that the live enumerations lack. Their values lie clear of the live ones.
import { type EventKey, SkillName } from '@/data/vocab'

export enum LegacySkillName {
  STAND_ATTACK = 1002,
  BOSS_SELF_SHOOT = 1032,
  ENEMY_SHIELD = 1047,

  ADVANCED_NORMAL = 20001,
  BLADE,
  ADVANCED_BLADE_JUSTICE,
  ADVANCED_BLADE_EVIL,
  ADVANCED_NEWBLADE,
  DEFENDER,
  THUNDER,
  HALO,
  ADVANCED_HALO,
  ADVANCED_BOOMERANG,
  BOW,
  BURNBUCKET,
  ADVANCED_BURNBUCKET,
  AXE,
  ADVANCED_AXE,
  FREEZEPIN,
  ADVANCED_FREEZEPIN,
  HADOKEN,
  ADVANCED_SPEAR,
  ADVANCED_LIGHTING_CHAIN,
  SWORD,
  ADVANCED_SWORD,
  DROP_SWORD,
  ADVANCED_DROP_SWORD,
  STICK,
  ADVANCED_STICK,
  ADVANCED_SICKLE,
  ADVANCED_THUNDER,
  ADVANCED_TRIPLEBLADE,
}

/** What a buff raises. */
export enum LegacyProperty {
  SCALE_UP = 30001,
  LIGHTNINGCHAIN_ADD_TO_BOSS_OR_ELITE,
  SKILL_SPECIAL_PARAM_UP,
  BULLET_SPEED_UP,
  BULLET_DAMAGE_COOLDOWN,
  COOLDOWN_UP,
  SKILL_DAMAGE_UP,
  DAMAGE_UP_BY_EVASION,
  DAMAGE_ADDTION,
  DAMAGE_UP,
  ALL_DAMAGE_UP,
  ROLE_DAMAGE_UP,
  BACK_POWER_UP,
  ABNORMAL_TIME_PERCENT_UP,
  ABNORMAL_TIME_UP,
  ABNORMAL_DAMAGE_UP,
  BURN_BY_ATTACK,
  BURN_DAMAGE_UP,
  SLOW_BY_ATTACK,
  STUN_BY_ATTACK,
}

export enum BuffType {
  NONE = 0,
  LIGHTNING_CHAIN_FIND_SELF,
  ATTACK_ADD_BURN_EFFECT,
  ATTACK_ADD_FREEZE_EFFECT,
  ATTACK_ADD_SLOW_EFFECT,
}

/** The forms of a skill to which a buff applies. */
export enum SkillContainsType {
  ALL = 1,
  ONLY_NORMAL,
  ONLY_EX,
}

/** Each is also the id of a skill record. */
export const SubSkillId = {
  FIRE_TORBADO: SkillName.TORNADO,
  STICKCLAP: SkillName.STICKCLAP,
  WHIRLWIND: SkillName.WHIRLWIND,
  FENGHUANG_WAVE: SkillName.PHOENIX_REVIVE_WAVE,
} as const

export const ConsumptionName = {
  HEAL_ONCE_POINT: SkillName.HEAL_ONCE_POINT,
  HEAL_ONCE_PERCENTAGE: SkillName.HEAL_ONCE_PERCENTAGE,
  BOOMERANG: SkillName.BOOMERANG,
  YOYO: SkillName.YOYO,
} as const

export enum PassiveSkillName {
  GOD = 21001,
}

/** No instance of the game is of this type. */
export const LegacyInstanceType = { ROTATE_BLADE: 20001 } as const

/** Travels on the event bus like any event that carries nothing. */
export const REPLACE_ROTATE_BLADE = 'REPLACE_ROTATE_BLADE' as string as EventKey.BATTLE_ACTIVE_CHARA
