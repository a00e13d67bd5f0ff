/** The phase a machine publishes to the other. Only the host sets the ASK states; the numbers travel as they are. */
export enum OnlineBattleStatusType {
  IN_MAIN = 0,
  ASK_ENTER_CHOOSE = 1,
  IN_CHOOSE = 2,
  ASK_ENTER_BATTLE = 3,
  IN_BATTLE = 4,
  ASK_ENTER_DAY_END = 5,
  IN_DAY_END = 6,
  ASK_ENTER_SHOP = 7,
  IN_SHOP = 8,
  ASK_DEAD = 9,
  IN_DEAD = 10,
  ASK_ENTER_SHOP_BLACK = 11,
  IN_SHOP_BLACK = 12,
  ASK_ENTER_INFINIT_BATTLE = 13,
  IN_INFINIT_BATTLE = 14,
  ASK_EXIT = 99,
}

/** What only a character's own machine sees, although it has effects on the other machine too. */
export enum CharaMoment {
  /** It survived a lethal hit; the value is the property that saved it. */
  RESCUE = 1,
  /** A heal went beyond the maximum. */
  OVERFLOW = 2,
  SWITCH_PLACES = 3,
  /** It set off a closing ring; the value is the rank. */
  RING = 4,
  /** It cast a skill that might have become wild magic; the value is the skill. */
  CAST = 5,
}

/** What only the host sees, or sees best, although it has effects for the guest's character too. */
export enum FieldMoment {
  /** The value is how many minions were summoned. */
  SUMMON = 1,
  /** The value is the amount. */
  HEAL = 2,
  /** The value is the type of the hit. */
  KILL = 3,
}
