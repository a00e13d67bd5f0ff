export enum CanvasLayerEnum {
  Main = 0,
  BATTLE = 1,
  OPT = 2,
  POPUP = 3,
  TOP = 4,
}

/** Waiting pop-ups open lowest value first. */
export enum PopupPriority {
  MUST_FIRST = 1,
  NORMAL = 100,
  MUST_LAST = 9999,
}

/** The values are stored in the profile and select the text table. */
export enum LanguageType {
  CHINESE = 'Chinese',
  CHINESETRADITIONAL = 'ChineseTraditional',
  ENGLISH = 'English',
  JAPANESE = 'Japanese',
  KOREAN = 'Korean',
  RUSSIAN = 'Russian',
  FRENCH = 'French',
  SPANISH = 'Spanish',
  PORTUGUESE = 'Portuguese',
  GERMAN = 'German',
  ITALIAN = 'Italian',
}

export enum StoryType {
  LOGIN = 0,
  INSTANCE_1 = 1,
  INSTANCE_2 = 2,
  INSTANCE_3 = 3,
  INSTANCE_4 = 4,
  INSTANCE_5 = 5,
}

/** Events sent on a widget's own node. */
export enum CustomEventName {
  RICH_TEXT_STRING_CHANGE = 'RICH_TEXT_STRING_CHANGE',
  LABEL_TEXT_STRING_CHANGE = 'LABEL_TEXT_STRING_CHANGE',
  SELECTABLE_ENTER = 'selectable_enter',
  SELECTABLE_LEAVE = 'selectable_leave',
  SELECTABLE_CLICK = 'selectable_click',
}

/** Values that a button node carries during a simulated press. */
export enum CustomCommonParam {
  CHARA_INDEX = 'CHARA_INDEX',
}
