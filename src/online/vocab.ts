export { OnlineBattleStatusType } from '@/data/vocab'

export enum ChatType {
  TEXT = 1,
  EMOJI = 2,
  ACTION = 3,
}

export enum ServerType {
  TEST = 0,
  PRO_CN = 1,
  PRO_EN = 2,
}

/** Of the socket and of the direct channel. */
export enum LinkState {
  /**
   * The values are those of `WebSocket.readyState`; its 2, for closing, has no member here.
   */
  CONNECTING = 0,
  OPEN = 1,
  CLOSED = 3,
}

/** The screen on which a shared button was pressed. */
export enum OnlineAskType {
  /**
   * Travels as `askType` in `BATTLE_ASK_TO`. The receivers keep a record with a handler for each
   * member, so a new one does not compile until it has its own.
   */
  ASK_DAY_END_OP = 1,
  ASK_SHOP_OP = 2,
  /**
   * Sends a layer and an id where the other three send an `opType`.
   */
  ASK_CHOOSE_OP = 3,
  ASK_DEAD_OP = 4,
}

/** The kinds of message between the two players. */
export enum CustomMsgType {
  Empty = 0,
  RoleInfo = 1,
  InstanceInfo = 2,
  UserName = 3,
  BlessInfo = 4,
  BattleData = 6,
  P2P_OFFER = 101,
  P2P_ANSWER = 102,
  P2P_ICE_CANDIDATE = 103,
  P2P_HEART_ASK = 104,
  P2P_HEART_ANSWER = 105,
  READY_GAME = 1001,
  ASK_START_GAME = 1002,
  EXIT_GAME = 1003,
  CHAT = 1004,
  DRAW = 1005,
  MSG_LIST = 2000,
  BATTLE_INPUT = 2001,
  BATTLE_CHARA_INFO = 2002,
  BATTLE_CHARA_EXP = 2003,
  BATTLE_CHARA_REVIVE = 2004,
  BATTLE_CHARA_BLOCK = 2005,
  BATTLE_ENMEY_CREATE = 2006,
  BATTLE_ENEMY_INFO = 2007,
  BATTLE_ENEMY_TRIGGER_CTRL_EFFECT = 2008,
  BATTLE_ENEMY_TRIGGER_SIGN_EFFECT = 2009,
  BATTLE_ENEMY_BOSS_SKILL = 2010,
  BATTLE_MINION_CREATE = 2011,
  BATTLE_MINION_INFO = 2012,
  BATTLE_LOOT_CREATE = 2013,
  BATTLE_ASK_TO = 2014,
  BATTLE_PROCESS_TIME = 2015,
  BATTLE_REQUIRE_PROCESS_TIME = 2016,
  BATTLE_CHARA_CRAZY = 2017,
  BATTLE_CHARA_WILD_MAGIC = 2018,
  BATTLE_CHARA_CURSE_SKILLS = 2019,
  /**
   * Here `ci` is the sender's own player, while the field moment below carries whichever player
   * its caller names. Otherwise the two have the same fields.
   */
  BATTLE_CHARA_MOMENT = 2020,
  BATTLE_FIELD_MOMENT = 2021,
  BATTLE_STATUS = 2999,
}

export const MAX_NICKNAME_LENGTH = 16
