import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { BulletCommonOnceAnimNotMoveController } from '@/weapons/core/common-bullets'

/** Half the width of the drawn lance as a share of half its length. */
const SLENDERNESS = 0.11

/** Reaches from its fighter to its point. Its hit circle is as wide as it is long; of that it hits what lies on it. */
export class BulletSpearController extends BulletCommonOnceAnimNotMoveController {
  protected override onInit(): void {
    super.onInit()
    this._createForwardDistance = this.node.box.width / 2
  }

  /** The lance has the outline of a long leaf. */
  override covers({ node: enemy }: EnemyController): boolean {
    const { x: dirX, y: dirY } = this._moveDirection
    const half = this.node.box.width / 2
    const dx = enemy.x - this.node.x
    const dy = enemy.y - this.node.y
    const along = Math.abs(dx * dirX + dy * dirY)
    const width = SLENDERNESS * Math.sqrt(Math.max(0, half * half - along * along))
    const aside = Math.max(0, Math.abs(dx * dirY - dy * dirX) - width)
    const beyond = Math.max(0, along - half)
    return aside * aside + beyond * beyond < (enemy.box.width / 2) ** 2
  }
}
