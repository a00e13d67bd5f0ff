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
