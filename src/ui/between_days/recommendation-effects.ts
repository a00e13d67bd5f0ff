// What a build gains or loses for good by following the recommendation, in the shops and in the ability choice alike.
import { PropertyType as P } from '@/data/vocab'
import { valueOf } from '@/effects'
import { CharaDataManager } from '@/managers'

/** The border of a card that `isPunished`. */
export const WARNING_EDGE = '#FF3333'

const AFTER_PICK = [
  { type: P.ATTACK_MULTI_FOREVER_BY_RECOMMEND, whenRecommended: true },
  { type: P.MAX_HP_ADD_FOREVER_BY_NOT_RECOMMEND, whenRecommended: false },
  { type: P.INCOME_MULTI_FOREVER_BY_NOT_RECOMMEND, whenRecommended: false },
  { type: P.DAMAGE_MULTI_FOREVER_BY_RECOMMEND, whenRecommended: true },
]

/** The recommendation counts whether or not its mark is shown. */
export function runAfterPick({ player, isRecommended }: { player: number; isRecommended: boolean }): void {
  for (const { type, whenRecommended } of AFTER_PICK) {
    const value = valueOf(player, type)
    if (value !== 0 && whenRecommended === isRecommended)
      CharaDataManager.Instance.addForeverChangedValue(player, type, value, true)
  }
}

/** Whether taking this card would do the player lasting harm. */
export function isPunished(player: number, isRecommended: boolean): boolean {
  return (
    valueOf(player, isRecommended ? P.DAMAGE_MULTI_FOREVER_BY_RECOMMEND : P.MAX_HP_ADD_FOREVER_BY_NOT_RECOMMEND) < 0
  )
}
