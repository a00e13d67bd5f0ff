import type { CollisionObj } from '@/battle/world/collision-obj'
import type { Listable } from '@/battle/world/live-list'
import type { LootType } from '@/data/vocab'
import type { Node, XY } from '@/engine'

export interface Pickup extends CollisionObj, Listable {
  readonly isChest: boolean
  getLootType(): LootType
  magnetToChara(isForced: boolean): void
  readyToDead(): void
}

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

/** The factory's fields for barriers and the battle flag. */
export class FoesState {
  _battleFlagController: FlagArea | null = null

  /** At the set-up and at the release of a battle. */
  forgetFoes(): void {
    this._battleFlagController = null
  }
}
