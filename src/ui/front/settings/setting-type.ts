/** The tabs of the settings screen. */
export enum SettingType {
  BASE = 1,
  BATTLE = 2,
  CONTROL = 3,
  LANGUAGE = 4,
  NAME_MINION = 5,
  NAME_ENEMY = 6,
}
