// The figures that pop up over the field: round strokes with an ink outline and a thick lower edge, in a livery for each kind.
import { E, fill, INK, line } from '../kit.mjs'
import { at, bit, liveries, mote, star } from './paint.mjs'

// Middle lines of the strokes, 24 high, with the advance to the next sign.
const strokes = {
  0: [E(0, 0, 6.8, 11.5), 22],
  1: ['M-5 -7.5L1.5 -12V12', 17],
  2: ['M-7 -6.5Q-6.5 -12 0 -12Q7 -12 6.5 -5.5Q6 -1 -7 12H7.5', 22],
  3: ['M-6.5 -12H6.5L0 -3.5Q7.5 -3 7.5 4.5Q7 12 -0.5 12Q-5.5 12 -7.5 8.5', 22],
  4: ['M3.5 12V-12L-8 5H8.5', 23],
  5: ['M6.5 -12H-5L-6 -2Q-2 -4.5 1 -4.5Q7.5 -4 7.5 3.5Q7.5 12 -0.5 12Q-5 12 -7.5 9', 22],
  6: ['M4.5 -12Q-7 -7 -7 4Q-7 12 0 12Q7 12 7 4.5Q7 -3 0.5 -3Q-5 -3 -7 3', 22],
  7: ['M-7.5 -12H7L-2.5 12', 21],
  8: [`${E(0, -6.3, 5.4, 5.7)}${E(0, 5.8, 7, 6.2)}`, 22],
  9: ['M-4.5 12Q7 7 7 -4Q7 -12 0 -12Q-7 -12 -7 -4.5Q-7 3 -0.5 3Q5 3 7 -3', 22],
  K: ['M-6.5 -12V12M7 -12L-5 0.5L7.5 12', 22],
  M: ['M-9.5 12V-12L0 2L9.5 -12V12', 28],
  B: ['M-6.5 -12V12H1Q7.5 12 7.5 6Q7.5 0 1 0H-6.5M1 0Q6.5 0 6.5 -6Q6.5 -12 1 -12H-6.5', 22],
  T: ['M-8 -12H8M0 -12V12', 21],
  '+': ['M-7 1H7M0 -6V8', 22],
  '-': ['M-6 1H6', 19],
}
const extra = {
  crit: (c) => fill(star(17, 9, 9), INK) + bit(star(15, 8, 9), c, 3, 2, 1) + fill(E(0, 0, 4), '#fff'),
  scissors: (c) =>
    line('M-9 -12L5 6M9 -12L-5 6', 10) +
    line('M-9 -12L5 6M9 -12L-5 6', 5, '#fff') +
    line(`${E(-8, 10, 5)}${E(8, 10, 5)}`, 9) +
    line(`${E(-8, 10, 5)}${E(8, 10, 5)}`, 4, c[0]),
}
/** The size of numbers that come again and again and say little. */
const TICK = 0.78
/** Colours as [face, lower edge], the sign in front, the size, and what that sign is drawn as. */
export const fonts = {
  101: { tones: ['#ffffff', '#b9bfdd'] },
  102: { tones: ['#ffd43f', '#e08a1f'], prefix: ',', mark: 'crit', size: 1.35 },
  103: { tones: ['#ffbfa8', '#d0607f'], prefix: '[', mark: 'fire', size: TICK },
  104: { tones: ['#f3d5e4', '#96688f'], prefix: ')', mark: 'blast' },
  105: { tones: ['#c2f25c', '#5b9c3c'], prefix: '{', mark: 'poison', size: TICK },
  106: { tones: ['#ff9fcb', '#b8488a'], prefix: '(', mark: 'bleed', size: TICK },
  107: { tones: ['#ff62b4', '#a81f78'], prefix: '_', mark: 'scissors', size: 1.5 },
  108: { tones: ['#a3ecff', '#4a98d6'], prefix: ']', mark: 'ice' },
  109: { tones: ['#c4b5ee', '#6d5ba6'], prefix: '=', mark: 'shadow' },
  110: { tones: ['#c9caff', '#6866d4'], prefix: '}', mark: 'thunder' },
  111: { tones: ['#ea9bff', '#8b3cb4'], prefix: ';', mark: 'chaos' },
  112: { tones: ['#fff6e0', '#a896d0'], prefix: "'", mark: 'holy' },
  201: { tones: ['#ff5f5f', '#a91d45'], prefix: '-', size: 1.1 },
  // A minion's hurt, which must not be taken for the player's own.
  minion: { tones: ['#c9c2d8', '#7d7396'], prefix: '-', size: TICK },
  202: { tones: ['#82ff8e', '#2c9c5c'], prefix: '+' },
  203: { tones: ['#a9d4ff', '#4a78c8'], prefix: '+' },
}
/** One sign of a font around (0, 0). */
export function glyph(font, sign) {
  const { tones, prefix, mark, size = 1 } = fonts[font]
  if (sign === prefix && mark)
    return at(0, 0, extra[mark]?.([tones[0], tones[1], '#fff']) ?? mote(liveries[mark], 0, 0, 27), 0, size)
  const [d] = strokes[sign]
  return at(
    0,
    0,
    at(0, 2, line(d, 15)) + line(d, 15) + line(d, 8, tones[1]) + at(0, -1.3, line(d, 6.4, tones[0])),
    0,
    size,
  )
}
export const advance = (font, sign) => (strokes[sign]?.[1] ?? 30) * (fonts[font].size ?? 1)
export const signs = (font) => [...new Set(`${fonts[font].prefix ?? ''}1234567890KMBT`)]
