import { LanguageKey } from '@/app/text/language-key'
import { bigLetters } from '@/app/text/lettering'
import { type Fields, Label, label, type Node, type NodeOptions, richText, type TextAlign, use } from '@/engine'
import { LanguageManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { withParts } from './arrange'
import { readable } from './phone'
import { mix, TEXT, TYPE } from './theme'

/** A finished text, or `phrase(key)` for one that follows the language. */
export type Words = string | { key: TextKey }

export const phrase = (key: TextKey): Words => ({ key })

export interface TextOptions extends NodeOptions {
  fontSize?: number
  color?: string
  /** Also the side on which the node is anchored. */
  align?: TextAlign
  /** A line's letters shrink to stay inside; a paragraph wraps at it. */
  width?: number
}

const ANCHOR_X = { left: 0, center: 0.5, right: 1 }
const SMALLEST_SHRUNK = 18
const LEADING = 1.3

function write(make: typeof label, name: string, words: Words, options: TextOptions, style: Fields<Label>): Node {
  const { fontSize = TYPE.body, color = TEXT.bright, align = 'center' } = options
  const languageKey = typeof words === 'string' ? '' : words.key
  const text = typeof words === 'string' ? words : LanguageManager.Instance.getText(words.key)
  return make(name, text, {
    anchor: [ANCHOR_X[align], 0.5],
    ...withParts(options, use(LanguageKey, { languageKey })),
    label: { fontSize: readable(fontSize), color, align, ...style },
  })
}

const oneLine = (width = 0): Fields<Label> => ({ wrap: false, maxWidth: width, minFontSize: SMALLEST_SHRUNK })

/** One line for reading, without an outline. */
export function plainText(name: string, words: Words, options: TextOptions = {}): Node {
  return write(label, name, words, options, oneLine(options.width))
}

const PAIR_GAP = 12

/** Lets the value on the right of a line have all the room that the name on its left has not taken. */
export function widenValue(name: Node, value: Node): void {
  value.get(Label).maxWidth = value.x - name.x - name.box.width - PAIR_GAP
}

/** Outlined letters with a thick lower edge of the colour `shade`: for titles, buttons and numbers. */
export function bigText(name: string, words: Words, options: TextOptions & { shade?: string } = {}): Node {
  const { fontSize = TYPE.heading, color = TEXT.bright, shade = mix(color, '#4b3585', 0.55) } = options
  const { outline, lip } = bigLetters(fontSize, color, shade)
  return write(label, name, words, { ...options, fontSize }, { ...oneLine(options.width), outline, lip })
}

/** Wrapped text with `<color=#…>` tags, as high as its lines. It stands by its middle unless given an anchor. */
export function paragraph(name: string, words: Words, options: TextOptions & { width: number }): Node {
  const { width, fontSize = TYPE.body } = options
  const placed: TextOptions = { align: 'left', anchor: [0.5, 0.5], size: [width, 0], ...options }
  return write(richText, name, words, placed, { mode: 'grow', lineHeight: readable(fontSize) * LEADING })
}

export const colored = (color: string, text: string | number): string => `<color=${color}>${text}</color>`
export const withoutColors = (text: string): string => text.replace(/<color=[^>]*>|<\/color>/gi, '')

export { setText, setTextColor } from '@/app/text/lettering'
