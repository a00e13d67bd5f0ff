// The kit's blocks in the chapter's colours, and the sizes that the pages share.
import { type Child, Label, type Node, type NodeOptions, node, Sprite } from '@/engine'
import {
  type ButtonOptions,
  ButtonView,
  bigText,
  button,
  fadeIn,
  panel,
  paragraph,
  pin,
  type Sized,
  setTone,
  type TextOptions,
  type Words,
  well,
  withParts,
} from '@/ui/kit'
import { type Palette, type PanelKind, themed, themedText } from './palette'

/** Between the margins of the screen. */
export const ROOM = { width: 1792, height: 984 }
/** What the buttons along the upper edge leave of the height. */
export const BELOW_BAR = 868
export const PANEL_GAP = 28
/** The character and the weapon page: a list on the left, details on the right and a wide panel below them. */
export const LIST_WIDTH = 600
export const DETAILS = { width: 560, height: 600 }
export const SUMMARY = { width: ROOM.width - LIST_WIDTH - PANEL_GAP, height: ROOM.height - DETAILS.height - PANEL_GAP }

const SMALLEST_SHRUNK = 16

export function themedPanel(name: string, options: Sized & { kind?: PanelKind }, ...children: Child[]): Node {
  const { kind = 'info' } = options
  const paint = themed((made, current) => setTone(made, current[kind]))
  return panel(name, withParts(options, paint), children)
}

/** The "Title" at the top of a panel of that width. */
export function panelTitle(words: Words, width: number, kind: PanelKind = 'info'): Node {
  return bigText('Title', words, { fontSize: 40, width: width - 64, with: [pin({ top: 20 }), themedText(kind)] })
}

export function themedWell(name: string, options: Sized, ...children: Child[]): Node {
  const paint = themed((made, { info }) => {
    made.get(Sprite).tint = info.wellLip
    made.get(Sprite, 'Floor').tint = info.well
  })
  return well(name, withParts(options, paint), children)
}

export function themedButton(
  name: string,
  words: Words,
  options: ButtonOptions & { toneOf?: (palette: Palette) => Palette['back'] },
): Node {
  const { toneOf = (current: Palette) => current.info.button } = options
  const paint = themed((made, current) => made.get(ButtonView).setTone(toneOf(current)))
  return button(name, words, withParts({ fontSize: 32, ...options }, paint))
}

/** A text with colour tags that wraps, and then shrinks, into its box. */
export function boxedText(name: string, words: Words, options: Sized & TextOptions): Node {
  const [width, height] = options.size
  const made = paragraph(name, words, { ...options, width })
  const letters = made.get(Label)
  Object.assign(letters, { mode: 'fixed', lineHeight: letters.fontSize * 1.12, minFontSize: SMALLEST_SHRUNK })
  made.box.setSize(width, height)
  return made
}

export const mapPicture = (type: number) => `module/main/texture_single/map_${type}/spriteFrame`

const FADE_STAGGER = 0.05

/** Fades the nodes in, each a moment after the one before. */
export function fadeInTurn(nodes: readonly Node[]): void {
  for (const [index, each] of nodes.entries()) fadeIn(each, 0.2, index * FADE_STAGGER)
}

/** A node for the entrance of a list's cell, which must not be the one that the list places. */
export const animNode = (options: NodeOptions, ...children: Child[]): Node => node('AnimNode', options, children)
