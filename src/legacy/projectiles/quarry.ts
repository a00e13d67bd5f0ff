import type { EnemyController } from '@/enemies/actor/enemy-controller'

/** An enemy that a projectile keeps after. Its pooled controller may soon be somebody else. */
export class Quarry {
  private readonly id: number

  constructor(private readonly controller: EnemyController) {
    this.id = controller.getId()
  }

  /** Null once it has died. */
  get enemy(): EnemyController | null {
    return this.controller.getId() === this.id && !this.controller.isDead() ? this.controller : null
  }
}
