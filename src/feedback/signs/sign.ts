// A sign is a mark that an ability puts on an enemy. Its owner is the player who placed it; whoever sets it off may be
// the other one, so every rule says whose build it reads. What sets a sign off stands in the enemy's trigger tables.
import { type EffectType, HitType, type SpecialWordType } from '@/data/vocab'
import {
  applyRows,
  attackShare,
  type Effect,
  type OnEnemy,
  placeOf,
  type Row,
  runRows,
  staggered,
  strikeAs,
} from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import { EffectController } from '../effects/effect-controller'

const SERIES_GAP = 0.2

/** `player` is the one who sets the sign off. */
export interface SetOff extends OnEnemy {
  readonly owner: number
}

export abstract class SignController extends EffectController {
  protected abstract readonly type: EffectType
  protected override readonly mirrors: boolean = false

  /** Null once the sign has ended, and on a minion. */
  protected get enemy(): EnemyController | null {
    return !this._isDead && this._ctr?.isEnemy() ? (this._ctr as EnemyController) : null
  }

  /** The sign leaves its enemy before the rows run, or its own damage would set it off again. */
  protected fire(rows: readonly Row<SetOff>[], player: number): void {
    const { enemy } = this
    if (!enemy) return
    this.remove()
    runRows(rows, { enemy, player, owner: this._charaIndex })
  }

  protected remove(): void {
    this._ctr?.showEffect(this.type, false)
    this.effectEnd()
  }
}

/** Rows that read the owner's build and act for the owner. */
export function forOwner(...rows: Row<OnEnemy>[]): Row<SetOff> {
  return ({ enemy, owner }) => applyRows(rows, { enemy, player: owner })
}

/** A share of the player's attack, which the statistics list under the sign's word. */
export function signStrike(word: SpecialWordType, share: number, type = HitType.DAMAGE_NORMAL): Row<OnEnemy> {
  return (trigger) => strikeAs(trigger, attackShare(trigger.player, share), type, word)
}

/** Makes the value a number of creations, one after the other, where the enemy stands now. */
export function seriesThere(create: (player: number, place: Vec2) => void): Effect<OnEnemy> {
  return (trigger, count) => {
    const place = placeOf(trigger)
    staggered(count, 0, SERIES_GAP, () => create(trigger.player, place.clone()))
  }
}
