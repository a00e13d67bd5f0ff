// Framed pictures for the stops of the route and the rows of the day's tally.
import { texture } from '../describe.mjs'
import { glyph, resetGlyphs } from '../items/glyphs.mjs'
import { fill, INK } from '../kit.mjs'
import { box, IN_MENUS, inked, picture, WHITE } from './draw.mjs'

/**
 * Stacks SVG parts into framed tiles: a rim, a sunken ground, a highlight and a glyph. A recipe of
 * four words goes through `tile`, which looks up the first two here and in RIMS and hands the
 * others to `glyph`. Stops of the route are named by their position in STOPS, rows of the tally by
 * their key.
 */
const GROUNDS = {
  steel: ['#8391bd', '#5a6694'],
  blood: ['#e0587a', '#a52c58'],
  fire: ['#f7784a', '#c2414a'],
  gold: ['#f5bd4e', '#cf8429'],
  life: ['#5fc67f', '#2f9070'],
  soul: ['#9a6ee3', '#6541b0'],
  ice: ['#5ab0ee', '#3a6fc8'],
  night: ['#6b5a9e', '#45367a'],
}
const RIMS = {
  white: ['#e8ecfa', '#a9a6c9'],
  blue: ['#62c7ff', '#3a86c8'],
  purple: ['#d58bff', '#9655c8'],
  gold: ['#ffc93d', '#cf8a1f'],
}

/** By kind of stop: ground, rim, glyph and the glyph's colour. */
const STOPS = [
  'steel white crossed-swords bone',
  'blood purple horned-skull bone',
  'fire gold crown gold',
  'gold blue two-coins gold',
  'soul blue spell-book lilac',
  'life white campfire orange',
  'soul gold chest gold',
  'night blue perspective-dice-six-faces-random cyan',
  'ice purple stopwatch white',
]
const TALLY = {
  income: 'night white two-coins gold',
  damage: 'night white crossed-swords steel',
  hurt: 'night white broken-heart red',
  heal: 'night white heart-plus green',
  move: 'night white walking-boot bronze',
}

function tile(recipe) {
  resetGlyphs()
  // Words are told apart by their place, so glyph names need hyphens instead of spaces. A ground
  // or rim that is in neither table makes the next line throw.
  const [ground, rim, thing, colour] = recipe.split(' ')
  const [[upper, lower], [face, lip]] = [GROUNDS[ground], RIMS[rim]]
  // The parts are in painting order. The lip is 84 high and the face 78, which leaves 6 units of
  // lip at the bottom.
  return [
    inked(box(6, 6, 84, 84, 20), lip),
    fill(box(6, 6, 84, 78, 20), face),
    `<path d="${box(13, 13, 70, 65, 14)}" fill="${lower}" stroke="${INK}" stroke-width="3.5"/>`,
    fill('M15 27Q15 15 27 15H69Q81 15 81 27V48Q48 60 15 48Z', upper),
    fill('M15 27Q15 15 27 15H69Q81 15 81 27V30Q48 40 15 30Z', WHITE, 0.16),
    glyph(thing, colour, { y: 45, size: 52, ink: 3.2, shadow: 2.5 }),
  ].join('')
}

/**
 * The index in STOPS goes into the texture's name, so a row inserted in the middle renames those
 * after it. `name` follows the spread because it must replace the empty one.
 */
export const pictures = () => [
  ...STOPS.map((recipe, kind) => ({
    ...picture('', 96, 96, tile(recipe), { scale: 1.75, ...IN_MENUS }),
    name: texture(`battle_choose_icon_${kind}`, 'module/battle_choose/texture'),
  })),
  ...Object.entries(TALLY).map(([name, recipe]) => picture(`tally_${name}`, 96, 96, tile(recipe))),
]
