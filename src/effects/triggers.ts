import type { CharaController } from '@/chara/controller/chara-controller'
import type { EnemyController } from '@/enemies/actor/enemy-controller'

/** What a table is run with: at least the player whose build is read. */
export interface Trigger {
  readonly player: number
  /** How many times the event counts, for the rows that heed it. Default: once. */
  readonly weight?: number
}

export interface CharaTrigger extends Trigger {
  readonly chara: CharaController
}

export interface OnEnemy extends Trigger {
  readonly enemy: EnemyController
}

/** A row of a table, and any action that needs nothing but the trigger. */
export type Row<T extends Trigger = Trigger> = (trigger: T) => void

/** An action with a number: a count, an amount or a share. `has` passes the player's value of the row's property. */
export type Effect<T extends Trigger = Trigger> = (trigger: T, value: number) => void

export type Condition<T extends Trigger = Trigger> = (trigger: T) => boolean
