export enum LootSpParam {
  NONE = 0,
  /** A coin that pays money but no experience. */
  MONEY_NO_EXP = 1,
  /** The same, and it falls down the map until somebody takes it. */
  MONEY_NO_EXP_CAN_MOVE = 2,
}
