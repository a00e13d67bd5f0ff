/*
 * Runs a sign that counts touches with a row of lamps and strikes once the row is full. The count
 * lives in _triggerNum and is changed through light, which also switches the lamps, so the two
 * cannot drift apart. Being given an owner puts the count back to zero, which readies a pooled
 * sign for its next enemy.
 */
import { EffectType, PropertyType as P, SpecialWordType as Word } from '@/data/vocab'
import { chance, explosion, has, type Row, swiftCast, thunderStrike, valueOf, wins } from '@/effects'
import type { Node } from '@/engine'
import { forOwner, type SetOff, seriesThere, signStrike } from './sign'
import { StickerController } from './sticker'

/** The numbers in the names of the lamps' nodes. */
export const LAMPS = [1, 2, 3, 4, 5]
const ATTACKS = 2

/**
 * The strike and the two series read the build of the player who sets the sign off; just the last
 * row reads the owner's.
 */
const ROWS: readonly Row<SetOff>[] = [
  (t) => signStrike(Word.PREPARE_SIGN, ATTACKS * (1 + valueOf(t.player, P.PREPARE_SIGN_NEED_DAMAGE_MULTI)))(t),
  has(P.CREATE_EXPLODE_BY_PREPARE_SIGN, seriesThere(explosion)),
  has(P.CREATE_THUNDER_BY_PREPARE_SIGN_TRIGGER, seriesThere(thunderStrike)),
  forOwner(chance(P.SWIFT_CAST_BY_PREPARE_SIGN_TRIGGER, swiftCast)),
]

/** Each hit lights a lamp, and the hit after the last lamp fires it. */
export class EffectPrepareSignController extends StickerController {
  protected override readonly type = EffectType.PREPARE_SIGN
  /**
   * As long as a whole row, so no other sticker shares its line.
   */
  protected override readonly places = 4
  private _triggerNodes: Node[] = []
  private _unTriggerNodes: Node[] = []
  private _triggerNum = 0

  override onLoad(): void {
    this._triggerNodes = LAMPS.map((n) => this.node.at(`Node/Trigger${n}`))
    this._unTriggerNodes = LAMPS.map((n) => this.node.at(`Node/UnTrigger${n}`))
  }

  override setCharaIndex(owner: number): void {
    super.setCharaIndex(owner)
    this.light(0)
  }

  override onTriggerEffect(player: number): void {
    if (!this.enemy) return
    if (this._triggerNum === LAMPS.length) return this.fire(ROWS, player)
    const lit = this._triggerNum + 1
    // The bonus lamp is rolled only while there is room for it. Winning each roll lights 2, 4,
    // then 5, and the fourth touch fires; a count of 6 would slip past the equality test above.
    this.light(lit < LAMPS.length && wins(this._charaIndex, P.PREPARE_SIGN_COUNT_MORE) ? lit + 1 : lit)
  }

  private light(count: number): void {
    this._triggerNum = count
    for (let i = 0; i < LAMPS.length; i++) {
      this._triggerNodes[i].active = i < count
      this._unTriggerNodes[i].active = i >= count
    }
  }
}
