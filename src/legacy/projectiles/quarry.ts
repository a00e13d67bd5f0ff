import type { EnemyController } from '@/enemies/actor/enemy-controller'

/** An enemy that a projectile keeps after. Its pooled controller may soon be somebody else. */
export class Quarry {
  private readonly isAlive: () => boolean

  constructor(private readonly controller: EnemyController) {
    this.isAlive = controller.watchLife()
  }

  /** Null once it has died. */
  get enemy(): EnemyController | null {
    return this.isAlive() ? this.controller : null
  }
}
