import type { DamageDetailType, HitSound, HitType } from '@/data/vocab'
import type { OnEnemy } from '@/effects'

/** One hit on its way through the pipeline, which works out the fields that are not read-only. */
export interface Hit extends OnEnemy {
  value: number
  type: HitType
  /** The type of the enemy's hit before this one. */
  previous: HitType
  /** The damage of a killing hit beyond the enemy's remaining hp. */
  overflow: number
  readonly showNumber: boolean
  readonly sound: HitSound
  readonly detailType: DamageDetailType
  readonly detailId: number
}
