/** The functions that keys and gamepad buttons are bound to. */
export enum FuncButtonType {
  NONE = 0,
  UP = 1,
  DOWN = 2,
  LEFT = 3,
  RIGHT = 4,
  SPRINT = 5,
  EMOJI = 6,
  ATTACK = 7,
  CONFIRM = 8,
  CANCEL = 9,
  MOVE = 10,
}

export type Direction = FuncButtonType.UP | FuncButtonType.DOWN | FuncButtonType.LEFT | FuncButtonType.RIGHT
/** Each has a key. The menus confirm and cancel with fixed ones, and `MOVE` is a pad's stick for all directions. */
export type KeyFunction = Exclude<
  FuncButtonType,
  FuncButtonType.NONE | FuncButtonType.CONFIRM | FuncButtonType.CANCEL | FuncButtonType.MOVE
>
/** Done by a single press, of a key or of a pad's button. */
export type ActionFunction = Exclude<KeyFunction, Direction>

export enum AttackButtonType {
  NONE = 0,
  MAIN = 1,
  SUB = 2,
  SP1 = 3,
  SP2 = 4,
}

export enum UseButtonType {
  NONE = 0,
  USE1 = 1,
  USE2 = 2,
  USE3 = 3,
  USE4 = 4,
}

/** The movable on-screen controls; `MAX` is a bound. */
export enum TouchButtonType {
  NONE = 0,
  AUTO_ATTACK = 1,
  EMOJI = 2,
  SPRINT = 3,
  JOYSTICK = 4,
  MAX = 5,
}

/** The inputs handed to the battle logic and sent to the peer. */
export enum BattleInputType {
  Empty = 0,
  Move = 1,
  Direction = 2,
  Aim = 3,
  Mouse = 4,
  Attack = 5,
  Sprint = 6,
  Emoji = 7,
}

/** Stored in key bindings. */
export enum GamepadKeyCode {
  NONE = 0,
  LEFT_STICK = 1,
  RIGHT_STICK = 2,
  DIRECTION_BTN = 3,
  A = 4,
  B = 5,
  X = 6,
  Y = 7,
  L1 = 8,
  L2 = 9,
  R1 = 10,
  R2 = 11,
  Option = 12,
  Share = 13,
}
