import type { BaseComponent } from './base-component'

/** When an open screen holds the battle paused. */
export enum UIPauseType {
  NONE = 0,
  ALL = 1,
  OFFLINE = 2,
  ONLINE = 3,
  InBattle = 4,
}

interface ScreenRow<Controller> {
  readonly path: string
  readonly pause: UIPauseType
  /** Never set: it carries the controller's type. */
  readonly controller?: Controller
}

export function screenRow<Controller = BaseComponent>(path: string, pause = UIPauseType.NONE): ScreenRow<Controller> {
  return { path, pause }
}
