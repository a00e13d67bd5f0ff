/** The steps from the last event of a day to its day-end screen. Compared as numbers. */
export enum CheckWinPhase {
  IN_PROCESS = 0,
  PROCESS_END = 1,
  REWARD_END = 2,
  IN_COLLECT = 3,
  COLLECT_END = 4,
  IN_SELECT = 5,
  SELECT_END = 6,
  IN_DAY_END = 7,
  ALL_END = 8,
}
