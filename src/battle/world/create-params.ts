import type { XY } from '@/engine'
import type { EffectController } from '@/feedback/effects/effect-controller'
import type { BattleLayer } from './layers'

export interface CreateEnemyParam {
  readonly enemyId: number
  readonly attackRate: number
  readonly hpRate: number
  readonly speedRate: number
  /** The loot tables that it drops from. */
  readonly lootId: readonly number[]
  readonly scaleRate: number
  /** Without one it comes at a random place around a player. */
  readonly createWorldPos?: XY | null
  /** Only passed on to the other player. */
  readonly eventParam?: number
}

export interface CreateMinionParam {
  readonly charaIndex: number
  readonly minionId: number
  readonly canRevive: boolean
  /** Without one it comes at a random place around `center`, or around its owner. */
  readonly createWorldPos?: XY | null
  readonly center?: XY | null
}

export type EffectTarget = Parameters<EffectController['initParam']>[0] & object

export interface CreateEffectParam {
  readonly ctr: EffectTarget
  readonly charaIndex: number
  readonly resourceKey: string
  readonly layer: BattleLayer
  readonly createWorldPos: XY
  /** 0 leaves the node as it is. */
  readonly createAngle: number
  readonly scale: number
  readonly afterInitCallback?: (effect: EffectController) => void
}

/** How the projectiles of a volley are turned from the aim. */
export enum CreateBulletAimType {
  /** A fan around the aim. */
  Direction = 1,
  /** A ring that starts at the aim. */
  Round = 2,
  /** A ring that turns from wave to wave. */
  Rotate = 3,
}
