/** The chapter or mode of a run. */
export enum InstanceType {
  INIT = 0,
  MAIN = 1,
  EPISODE_2 = 2,
  EPISODE_3 = 3,
  EPISODE_4 = 4,
  HIDDEN = 5,
  BOSS_RUSH = 6,
  VIDEO = 9998,
  TRAIN = 9999,
}

/** Best results and the difficulty colours also use 6, for `HELL` with Erosion. */
export enum InstanceDifficulty {
  NONE = 0,
  EASY = 1,
  NORMAL = 2,
  HARD = 3,
  NIGHTMARE = 4,
  HELL = 5,
}

/** Collision groups; a body is in exactly one. */
export enum ObjGroup {
  NONE = 0,
  CHARA = 1,
  ENEMY = 2,
  BULLET = 4,
  ENEMY_BULLET = 8,
  LOOT = 16,
  CHARA_PICK = 32,
  MINION = 64,
}

/** Per group, the groups whose touches a body is told of. Not symmetric. */
export enum ObjMask {
  NONE = 0,
  CHARA = 27,
  ENEMY = 71,
  BULLET = 11,
  ENEMY_BULLET = 69,
  LOOT = 37,
  CHARA_PICK = 16,
  MINION = 74,
}

/** Only `BOSS` and `ELITE` change behaviour. */
export enum EnemyType {
  NORMAL = 1,
  FAST = 2,
  TANK = 3,
  RANGER = 4,
  CHARGE = 5,
  SUPER = 6,
  AVOID = 7,
  MONEY = 8,
  CHASE = 9,
  SUMMON = 66,
  BOSS = 88,
  ELITE = 99,
}

export enum EnemyRunType {
  STRAIGHT = 1,
  FOLLOW = 2,
}

/** What a skill's hit does besides damage. */
export enum CtrlEffectType {
  NONE = 0,
  BACK = 1,
  FREEZE = 2,
  SLOWDOWN = 3,
  BURN = 4,
  POISON = 5,
  BLEED = 6,
  STUN = 7,
  HORROR = 8,
}

export enum DamageType {
  NORMAL = 1,
  ENVIRONMENT = 2,
}

/** The source class of a hit in the damage statistics. */
export enum DamageDetailType {
  OTHER = 0,
  SKILL = 1,
  BULLET = 2,
  SUMMON = 3,
}

export enum HitSound {
  NORMAL = 'hit_normal',
  BLOOD = 'hit_blood',
  DAGGER = 'hit_dagger',
  ARROW = 'hit_arrow',
  BLADE = 'hit_blade',
}

/** `EXP` is the coin. */
export enum LootType {
  NONE = 0,
  EXP = 1,
  HP = 2,
  TREASURE = 3,
  DEMON_HEART = 4,
}

/** Marks left on the ground. */
export enum BattleRemainType {
  NONE = 0,
  BLOOD = 1,
  EXPLODE = 2,
  FREEZE = 3,
  FIRE = 4,
}

/** @public */
export enum FaceType {
  NONE = 0,
  STUN = 1,
  HIT = 2,
}

/** The kind of a node on the route map. */
export enum LayerChooseType {
  NORMAL = 0,
  BOSS = 1,
  END = 2,
  SHOP_MONEY = 3,
  SHOP_SKILL = 4,
  REST = 5,
  TREATURE = 6,
  EVENT = 7,
  CHALLENGE = 8,
}

/** How a run was won at once at a day's end. */
export enum DirectWinType {
  NONE = 0,
  MONEY = 1,
  KINDNESS = 2,
  LUCK = 3,
}

export enum MapType {
  INFINITE = 1,
  VERTICAL = 2,
  ROOM = 3,
}

/** What an entry of a day's script does when it comes due. */
export enum BattleProcessEventType {
  NONE = 0,
  ENEMY = 1,
  WARNING = 2,
  CAMERA = 3,
  CREATE_MONEY = 4,
  SKILL = 5,
  STRATEGY = 6,
  DAY_TIP = 7,
  CREATE_DROP_ARROUND = 13,
  CAMERA_VALUE = 14,
  CREATE_INIT_LOOT = 1006,
  VIEW_BATTLE = 1008,
  SUPER_MAGNET = 1011,
  NORMAL_MAGNET = 1013,
  DELAY = 9999,
}

/** The maps from which the days of the hidden chapter pick theirs. */
export const HIDDEN_MAP_POOL: readonly number[] = [
  1001, 1002, 1003, 2001, 2002, 2003, 3001, 3002, 3003, 4001, 4002, 4003, 6601, 6602, 6603, 6604, 6605, 6606, 6607,
  6608, 6609, 6610, 9999,
]

/** The value is also the id of the minion's row. */
export enum MinionType {
  NORMAL = 9901,
  SKELETON = 9902,
  DOGGY = 9903,
  DEAD_GOD = 9904,
  SKELETON_ARCHER = 9905,
  SKELETON_MAGE = 9906,
  INVINCIBLE_CAT = 9907,
  MAGA = 9908,
  WARRIOR = 9909,
  GUARD = 9910,
  VICE_DRAVOK = 9911,
  EARTH_SPIDER = 9912,
  CHARM_SPIDER = 9913,
  MINI_EARTH_SPIDER = 9914,
  MINI_CHARM_SPIDER = 9915,
  MINI_ICE_MAN = 9916,
  MINI_FIRE_MAN = 9917,
  BEAR = 9918,
  HELL_DOG = 9919,
  TOTEM_FIRE = 9920,
  TOTEM_POISON = 9921,
  TOTEM_FREEZE = 9922,
  TOTEM_THUNDER = 9923,
  TURRET = 9924,
}
