/** Start-up milestones. */
export enum LauchStep {
  FINISH_INIT_SDK = 1,
  FINISH_INIT_CONFIG = 2,
  FINISH_INIT_RESOURCE = 3,
  FINISH_SPLASH_OPEN = 4,
  FINISH_STORY_OPEN = 5,
  FINISH_LAUCH = 6,
}

/**
 * An ad that runs normally counts up from 1 to 5. Skipping and failing stand apart at 66 and 99,
 * which leaves room for more steps without renumbering.
 */
export enum AdStep {
  AD_SHOW = 1,
  AD_CLICK = 2,
  AD_PLAY = 3,
  AD_FINISH = 4,
  AD_REWARD = 5,
  AD_SKIP = 66,
  AD_FAIL = 99,
}

export enum BattleInfoType {
  START = 1,
  RETRY = 2,
  WIN = 3,
  FAIL = 4,
}

/** The reason for a rewarded ad. */
export enum AdScene {
  TEST = 0,
  FREE_REVIVE_COIN_IN_BATTLE_DEAD = 1,
  UNLOCK_NECROMANCER = 2,
  UNLOCK_SUMMON_STAFF = 3,
  UNLOCK_FUTURE_WORRIOR = 4,
  UNLOCK_FUTURE_SWORD = 5,
  UNLOCK_MAGE = 6,
  UNLOCK_FIRE_STAFF = 7,
  UNLOCK_BIG_GUN = 8,
  WANT_ALL = 9,
  SOME_MONEY = 10,
  SOME_SOUL = 11,
  UNLOCK_SPRINT_GOD = 12,
  UNLOCK_HURT_GOD = 13,
  UNLOCK_INFINITE_REFRESH = 14,
  /**
   * Has the last number although its battle counterpart has 1: scenes are not grouped by value.
   */
  FREE_REVIVE_COIN_IN_MAIN = 15,
}
