import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'

/** Where a hit came from: an enemy's body, its shot, or neither for damage that the player's own build does. */
export interface Source {
  readonly enemy?: EnemyController | null
  readonly bullet?: EnemyBulletController | null
}
