import type { CharaTrigger } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'

/** Where a hit came from: an enemy's body, its shot, or neither for damage that the player's own build does. */
export interface Source {
  readonly enemy?: EnemyController | null
  readonly bullet?: EnemyBulletController | null
}

export interface Hurt extends CharaTrigger, Source {
  /** After all reductions, with the part that the shield took. */
  readonly damage: number
  /** The partner took it, and this character only reacts. */
  readonly fromPartner: boolean
}
