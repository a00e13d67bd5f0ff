import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import type { CharaController } from '../controller/chara-controller'
import type { Trigger } from './kit'

/** What the character's own tables are run with. */
export interface CharaTrigger extends Trigger {
  readonly chara: CharaController
}

/** Where a hit came from: an enemy's body, its shot, or neither for damage that the player's own build does. */
export interface Source {
  readonly enemy?: EnemyController | null
  readonly bullet?: EnemyBulletController | null
}
