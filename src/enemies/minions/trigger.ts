import { MinionType } from '@/data/vocab'
import type { Trigger } from '@/effects'
import type { Vec2 } from '@/engine'
import type { MinionController } from './minion-controller'

/** What a minion's tables are run with. `player` is its owner, `place` its world position. */
export interface OnMinion extends Trigger {
  readonly minion: MinionController
  readonly place: Vec2
}

export function triggerOf(minion: MinionController): OnMinion {
  return { minion, player: minion._fromCharaIndex, place: minion.node.worldPosition }
}

export function kindOf(minion: MinionController): MinionType {
  return minion._minionData.getMinionType()
}

export const isTurret = ({ minion }: OnMinion) => kindOf(minion) === MinionType.TURRET

/** The same entry of a table by kind for all four totems. */
export function forTotems<T>(entry: T): Partial<Record<MinionType, T>> {
  const { TOTEM_FIRE, TOTEM_POISON, TOTEM_FREEZE, TOTEM_THUNDER } = MinionType
  return { [TOTEM_FIRE]: entry, [TOTEM_POISON]: entry, [TOTEM_FREEZE]: entry, [TOTEM_THUNDER]: entry }
}
