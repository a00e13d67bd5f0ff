// Text broken into lines and runs, ready for a renderer. Colours are "#RRGGBB" or "#RRGGBBAA".
import { platform } from '../core/runtime'
import { Color } from '../math/color'
import { japaneseLineStarts } from './japanese'

/** The colour of every outline around letters with a lip, and of the letterbox. */
export const INK = '#2a1838'

export interface TextOutline {
  color: string
  /** How far it reaches beyond the letters. */
  width: number
}

export interface TextShadow {
  color: string
  x: number
  /** Up is positive. */
  y: number
}

/** The thick lower edge of big lettering: the letters again, `depth` lower, with the outline around both. */
export interface TextLip {
  color: string
  depth: number
}

/** A stretch of text in one style. What is null follows the label. */
export interface TextSpan {
  text: string
  color: string | null
  outline: TextOutline | null
  /** The name that a click on it reports. */
  click: string | null
}

export interface TextRun extends TextSpan {
  /** From the left edge of the block. */
  x: number
  width: number
  line: number
}

export interface TextLayout {
  runs: TextRun[]
  lineCount: number
  width: number
  /** A word was wider than a whole line, and is broken between two letters. */
  cutsWord: boolean
  /** A line of Japanese begins inside a phrase. */
  cutsPhrase: boolean
}

export interface TextLook extends TextLayout {
  font: string
  fontSize: number
  lineHeight: number
  color: string
  outline: TextOutline | null
  shadow: TextShadow | null
  lip: TextLip | null
}

/** Packed like those of a brush. */
export interface TextPaints {
  letters: number
  lip: number
}

export interface TextBlock extends TextLook {
  /** Equal keys share one picture. */
  key: string
  /** Colours that the shared picture leaves open. They, and `INK` for the outline, are filled in as it is drawn. */
  paints: TextPaints | null
}

export type TextAlign = 'left' | 'center' | 'right'

export const ALIGN_SHARE = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 }

const WIDE = '\\u2E80-\\u9FFF\\uF900-\\uFAFF\\uFF00-\\uFFEF'
/** A line feed, blanks, one Han or kana character, or a word. */
const PIECES = new RegExp(`\\n| +|[${WIDE}]|[^\\n ${WIDE}]+`, 'gu')
const ENDS_INSIDE_WORD = new RegExp(`[^\\n ${WIDE}]$`, 'u')
const STARTS_INSIDE_WORD = new RegExp(`^[^\\n ${WIDE}]`, 'u')
/** Where a word that is too long may break: after a hyphen or a no-break space. */
const IN_LONG_WORD = /(?<=\p{L}-)(?=\p{L})|(?<=\u00a0)/u
const BETWEEN_CHARACTERS = /(?:)/u
const IS_SPACE = /^[\n ]*$/
const IS_ONE_CHARACTER = new RegExp(`^[\\d${WIDE}][^\\p{L}\\p{N}]*$`, 'u')
const NEVER_ENDS_A_LINE = /[（「『《〈【〔“‘(]$/u
const NEVER_STARTS_A_LINE =
  /^[、。，．・！？：；％）」』》〉】〕”’…—～ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ),.'!?:;%]/u

/** A paragraph with more fills its width. */
const MOST_TITLE_LINES = 3
const PIXELS_OF_UNEVENNESS = 4

interface Piece {
  text: string
  span: TextSpan
}

/** One paragraph. */
interface BrokenText {
  /** What must not be broken. */
  words: Piece[][]
  lines: Piece[][]
  cutsWord: boolean
  cutsPhrase: boolean
}

/** Words in big letters pop up in many colours, and all of these share one picture. */
export function textBlock(look: TextLook): TextBlock {
  const { color, outline, shadow, lip, runs } = look
  const isPlain = !shadow && (!outline || outline.color === INK) && !runs.some((run) => run.color || run.outline)
  const paints = lip && isPlain ? { letters: Color.from(color).rgb, lip: Color.from(lip.color).rgb } : null
  const neutral = paints && { color: '', lip: lip?.depth }
  return { ...look, paints, key: JSON.stringify({ ...look, ...neutral, paints: null, key: '' }) }
}

export function layOutText(
  spans: readonly TextSpan[],
  font: string,
  fontSize: number,
  maxWidth: number,
  align: TextAlign,
): TextLayout {
  const { display } = platform()
  const measure = (text: string) => display.measureText(text, font, fontSize)
  const paragraphs = paragraphsOf(spans).map((words) => {
    const broken = breakLines(words, maxWidth, measure)
    if (broken.lines.length === 1 || broken.cutsWord) return broken
    if (broken.lines.length > MOST_TITLE_LINES) return fillLastLine(broken, maxWidth, measure)
    const phrased = breakBetweenJapaneseWords(broken, maxWidth, measure)
    return align === 'center' ? evenOut(phrased, measure) : fillLastLine(phrased, maxWidth, measure)
  })
  const lines = paragraphs.flatMap((broken) => broken.lines).map((pieces, line) => runsOf(pieces, line, measure))
  const widths = lines.map((runs) => runs.reduce((sum, run) => sum + run.width, 0))
  const width = Math.max(0, ...widths)
  for (const runs of lines) for (const run of runs) run.x += (width - widths[run.line]) * ALIGN_SHARE[align]
  const cutsWord = paragraphs.some((broken) => broken.cutsWord)
  const cutsPhrase = paragraphs.some((broken) => broken.cutsPhrase)
  return { runs: lines.flat(), lineCount: lines.length, width, cutsWord, cutsPhrase }
}

function staysTogether(before: string, after: string): boolean {
  if (IS_SPACE.test(before) || IS_SPACE.test(after)) return false
  if (NEVER_ENDS_A_LINE.test(before) || NEVER_STARTS_A_LINE.test(after)) return true
  return ENDS_INSIDE_WORD.test(before) && STARTS_INSIDE_WORD.test(after)
}

/** The words of each paragraph. One that changes its colour halfway is still one word. */
function paragraphsOf(spans: readonly TextSpan[]): Piece[][][] {
  let words: Piece[][] = []
  const paragraphs = [words]
  let previous = ''
  for (const span of spans) {
    for (const text of span.text.match(PIECES) ?? []) {
      if (text === '\n') paragraphs.push((words = []))
      else if (staysTogether(previous, text)) words[words.length - 1].push({ text, span })
      else words.push([{ text, span }])
      previous = text
    }
  }
  return paragraphs
}

const textOf = (words: Piece[][]) => words.flatMap((pieces) => pieces.map((piece) => piece.text)).join('')

const widthOf = (pieces: readonly Piece[], measure: (text: string) => number) =>
  pieces.reduce((sum, piece) => sum + measure(piece.text), 0)

/** Only where that takes no more lines. */
function breakBetweenJapaneseWords(
  broken: BrokenText,
  maxWidth: number,
  measure: (text: string) => number,
): BrokenText {
  const [phrases, ...lesser] = japaneseLineStarts(textOf(broken.words))
  if (!phrases) return broken
  const breakAt = (starts: ReadonlySet<number>) => {
    const attempt = breakLines(joinedUntil(starts, broken.words), maxWidth, measure)
    return !attempt.cutsWord && attempt.lines.length === broken.lines.length ? attempt : undefined
  }
  return breakAt(phrases) ?? { ...(lesser.map(breakAt).find(Boolean) ?? broken), cutsPhrase: true }
}

function joinedUntil(starts: ReadonlySet<number>, words: Piece[][]): Piece[][] {
  const joined: Piece[][] = []
  let index = 0
  let previous = ' '
  for (const pieces of words) {
    const { text } = pieces[0]
    if (starts.has(index) || IS_SPACE.test(previous) || IS_SPACE.test(text)) joined.push([...pieces])
    else joined[joined.length - 1].push(...pieces)
    previous = text
    for (const piece of pieces) index += piece.text.length
  }
  return joined
}

/** A last character that would stand alone takes along the one before it, or all of its Japanese word. */
function fillLastLine(broken: BrokenText, maxWidth: number, measure: (text: string) => number): BrokenText {
  const { words, lines } = broken
  const last = words[words.length - 1]
  if (lines[lines.length - 1].length > last.length || !IS_ONE_CHARACTER.test(textOf([last]))) return broken
  const [, wordStarts] = japaneseLineStarts(textOf(words))
  const startOfWord = words.findLastIndex(
    (_, index) => index < words.length - 1 && wordStarts?.has(textOf(words.slice(0, index)).length),
  )
  for (const start of [startOfWord, words.length - 2]) {
    if (start < 0) continue
    const attempt = breakLines([...words.slice(0, start), words.slice(start).flat()], maxWidth, measure)
    if (!attempt.cutsWord && attempt.lines.length === lines.length) return { ...attempt, cutsPhrase: broken.cutsPhrase }
  }
  return broken
}

/** As many lines, but as narrow as can be: below a full line, a single word or character looks lost. */
function evenOut(broken: BrokenText, measure: (text: string) => number): BrokenText {
  const { words } = broken
  const widest = (parts: Piece[][]) => Math.max(...parts.map((pieces) => widthOf(pieces, measure)))
  let best = broken
  let tooNarrow = widest(words)
  let wideEnough = widest(broken.lines)
  while (wideEnough - tooNarrow > PIXELS_OF_UNEVENNESS) {
    const width = (tooNarrow + wideEnough) / 2
    const attempt = breakLines(words, width, measure)
    if (attempt.lines.length > broken.lines.length) {
      tooNarrow = width
    } else {
      best = { ...attempt, cutsPhrase: broken.cutsPhrase }
      wideEnough = width
    }
  }
  return best
}

function breakLines(words: Piece[][], maxWidth: number, measure: (text: string) => number): BrokenText {
  const lines: Piece[][] = [[]]
  let used = 0
  let cutsWord = false
  const place = (word: Piece[]) => {
    const width = maxWidth === Infinity ? 0 : widthOf(word, measure)
    if (width > maxWidth) {
      const halves = splitWord(word, IN_LONG_WORD)
      const parts = halves.length > word.length ? halves : splitWord(word, BETWEEN_CHARACTERS)
      if (parts.length > 1) {
        cutsWord ||= parts !== halves
        for (const part of parts) place([part])
        return
      }
    }
    if (used > 0 && used + width > maxWidth && !isBlank(word[0])) {
      const full = lines[lines.length - 1]
      while (full.length > 0 && isBlank(full[full.length - 1])) full.pop()
      lines.push([])
      used = 0
    }
    lines[lines.length - 1].push(...word)
    used += width
  }
  for (const word of words) place(word)
  return { words, lines, cutsWord, cutsPhrase: false }
}

function splitWord(word: readonly Piece[], where: RegExp): Piece[] {
  return word.flatMap(({ text, span }) => text.split(where).map((part) => ({ text: part, span })))
}

function isBlank(piece: Piece): boolean {
  return piece.text.startsWith(' ')
}

function runsOf(pieces: readonly Piece[], line: number, measure: (text: string) => number): TextRun[] {
  const runs: TextRun[] = []
  pieces.forEach(({ text, span }, index) => {
    if (pieces[index - 1]?.span === span) runs[runs.length - 1].text += text
    else runs.push({ ...span, text, x: 0, width: 0, line })
  })
  let x = 0
  for (const run of runs) {
    run.x = x
    run.width = measure(run.text)
    x += run.width
  }
  return runs
}
