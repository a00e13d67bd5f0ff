/** `Main` is a weapon, `Special` a learnt skill, `Inventory` a shot that an ability triggers. */
export enum SkillType {
  None = 0,
  Main = 1,
  Special = 2,
  Inventory = 66,
  Consumption = 77,
  BOSS = 88,
  Enemy = 99,
}

export enum SkillRange {
  NONE = 0,
  MELEE = 1,
  RANGE = 2,
}

/** @public */
export enum SkillTriggerType {
  None = 0,
  AttackRound = 1,
  AttackNum = 2,
  CoolDown = 3,
}

/** The characters that code treats apart; the others have only their ids. */
export enum RoleType {
  MAGE = 104,
  NECROMANCER = 106,
  DRAVOK = 108,
  OLD_GOD = 121,
  FUTURE_WORRIOR = 122,
}

/** The themes of items. `ALL` is the filter value, `NEGATIVE` marks curses, `MULTI_PLAYER` two-player-only items. */
export enum TagType {
  ALL = 0,
  COMMON = 1,
  BACK_POWER = 2,
  RANGER = 3,
  BULLET = 4,
  MELEE = 5,
  DEFENCE = 6,
  BOOM = 7,
  BURN = 8,
  POISON = 9,
  BLEED = 10,
  FREEZE = 11,
  STUN = 12,
  THUNDER = 13,
  DARKNESS = 14,
  SLOW = 15,
  SUFFER = 16,
  CRIT = 17,
  MINION = 18,
  DODGE = 19,
  MOVE_SPEED = 20,
  COOLDOWN = 21,
  GOD = 22,
  GROW = 23,
  RECOVER = 24,
  INCOME = 25,
  NEGATIVE = 26,
  EMOJI = 27,
  MULTI_PLAYER = 28,
  LETHAL = 29,
  SPRINT = 30,
  TINY_ARROW = 31,
  SIGN = 32,
  MULTI_CAST = 33,
  WILD = 34,
  CHAOS = 35,
  HOLY = 36,
}

/** The kind of item that an icon or an offer stands for. */
export enum CommonIconType {
  None = 0,
  Skill = 1,
  Module = 2,
  Inventory = 3,
}
