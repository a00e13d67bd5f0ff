import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { XY } from '@/engine'
import type { Fleeting } from '@/feedback/fleeting'
import type { EnemyBulletShieldController } from '../shots/markers'

/** What the older factory's enemies can do beyond the live ones. */
export interface OlderTraits {
  /** The value of the day's event that created it. */
  eventParam: number
  setStartDirection(direction: XY): void
  bindShield(shield: EnemyBulletShieldController): void
  activeTrap(isPermanent: boolean, seconds: number): void
  bindEffectStrategyCircle(effect: Fleeting): void
  bindEffectEliteCircle(effect: Fleeting): void
  bindEffectRageCircle(effect: Fleeting): void
  bindEffectRageFire(effect: Fleeting): void
}

/** An enemy of either world. */
export type Foe = EnemyController & Partial<OlderTraits>
