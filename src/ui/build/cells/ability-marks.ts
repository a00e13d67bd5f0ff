/**
 * Sorts ability ids into marks by number range, and decides from the mark, or from a list of
 * exceptions, whether an ability may be deleted.
 */
export type AbilityMark = 'Treasure' | 'Character' | 'Evolution'

/** The ids lie strictly between the bounds. */
const MARKED: readonly [AbilityMark, above: number, below: number][] = [
  ['Treasure', 6600, 6700],
  ['Character', 8800, 8900],
  ['Character', 77000, 78000],
  ['Character', 990000, 999000],
  ['Evolution', 60000, 70000],
  ['Evolution', 600000, 700000],
]
const UNMARKED_KEEPERS = [121, 2513, 2523, 2531, 2622, 2809, 2813, 3017]

export function markOf(abilityId: number): AbilityMark | undefined {
  return MARKED.find(([, above, below]) => abilityId > above && abilityId < below)?.[0]
}

export function canDeleteAbility(id: number): boolean {
  const mark = markOf(id)
  // 6650 is a Treasure and may go, 77101 is a Character and may not; without a mark, just the
  // listed ids stay.
  return mark ? mark === 'Treasure' : !UNMARKED_KEEPERS.includes(id)
}
