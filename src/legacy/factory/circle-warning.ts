import { BattleComponent } from '@/battle/world/battle-component'
import { GameManager, GameObjectPoolManager } from '@/managers'
import type { LegacyRecord } from '../compat/record'

const USUAL_SECONDS = 1

/** A circle that fills, ends by itself and then runs its action once. It is in no list and has no body. */
export class EnemyBulletCircleWarningController extends BattleComponent {
  private resourceName = ''
  private seconds = USUAL_SECONDS
  private left = 0
  private size = 0
  private action: (() => void) | null = null

  initParam(_uid: number, resourceName: string, _record: LegacyRecord | null, seconds = 0): void {
    this.resourceName = resourceName
    this.left = this.seconds = seconds > 0 ? seconds : USUAL_SECONDS
    this.setCallback(null, 0)
  }

  /** `size` is the circle's width. */
  setCallback(action: (() => void) | null, size: number): void {
    this.action = action
    this.size = size
    this.node.at('PreWarning').box.setSize(size, size)
    this.fill()
  }

  override logicUpdate(dt: number): void {
    if (this.left <= 0 || GameManager.Instance.isBattlePause()) return
    this.left -= dt
    if (this.left > 0) return this.fill()
    const { action } = this
    GameObjectPoolManager.Instance.recycleObj(this.resourceName, this.node)
    action?.()
  }

  private fill(): void {
    const size = this.size * (1 - this.left / this.seconds)
    this.node.at('Warning').box.setSize(size, size)
  }
}
