/*
 * Builds page buttons that start in the resting tone; lighting one is a separate pass over the
 * whole set, and the choice itself stays with the caller.
 */
import type { Node, NodeOptions } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import { ButtonView, button, type FocusOptions } from './buttons'
import type { Words } from './text'
import { SURFACE, TONE, type Tone } from './theme'

const RESTING: Tone = { face: SURFACE.night.well, lip: SURFACE.night.wellLip, light: SURFACE.night.face }

/** A button that stands for a page; `selectTab` lights one of a set. */
export function tab(
  name: string,
  words: Words,
  options: NodeOptions & FocusOptions & { width: number; icon?: ScreenPicture },
): Node {
  return button(name, words, { fontSize: 32, ...options, tone: RESTING })
}

export function selectTab(tabs: readonly Node[], selected: Node | undefined): void {
  // Also puts the previously lit one back to rest; with undefined, none stays lit.
  for (const each of tabs) each.get(ButtonView).setTone(each === selected ? TONE.main : RESTING)
}
