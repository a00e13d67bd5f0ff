import type { CollisionObj } from '@/battle/world/collision-obj'
import { IdCounters } from '@/battle/world/id-counters'
import type { Listable } from '@/battle/world/live-list'
import type { Node, Vec2, XY } from '@/engine'
import { LegacyRun } from './run'

export interface EnemyShot extends CollisionObj, Listable {
  startDead(): void
}

/** The ground around the battle flag. */
export interface FlagArea {
  readonly node: Node
  getIsEnd(): boolean
  getFlagCountdown(): number
  selectRandomPos(): XY
}

/** The factory's fields for barriers, the battle flag and the full-screen thunder. */
export class FoesState extends IdCounters {
  run = new LegacyRun()
  _battleFlagController: FlagArea | null = null
  _barrierControllers: { dead(): void }[] = []
  _chooseSafeAreaList: Vec2[] = []

  /** At the set-up and at the release of a battle. */
  forgetFoes(): void {
    this.run = new LegacyRun()
    this._battleFlagController = null
    this._barrierControllers = []
    this._chooseSafeAreaList = []
  }
}
