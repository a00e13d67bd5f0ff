// What the records and the compendium have alike: the way back, tabs on the left, and a count of what is listed.
import type { Node, NodeOptions } from '@/engine'
import { badge, button, phrase, TEXT, TYPE, tab, type Words } from '@/ui/kit'

export const TAB = { x: -736, width: 320, top: 320, step: 108 }

/** For the upper edge group. */
export const backButton = (): Node =>
  button('Back', phrase('common_back'), { x: -776, y: -36, width: 240, height: 'small', hint: 'Esc' })

/** The focus begins on the first tab. */
export function tabButton(name: string, words: Words, index: number): Node {
  const place = { x: TAB.x, y: TAB.top - index * TAB.step, width: TAB.width }
  return tab(name, words, { ...place, focusPriority: index === 0 ? 2 : 0 })
}

export const countBadge = (options: NodeOptions): Node =>
  badge('Count', '', { ...options, fontSize: TYPE.body, color: TEXT.gold })
