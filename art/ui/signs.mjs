// Signs for buttons and rows that several screens share.
import { sign } from './draw.mjs'

/**
 * Ties the name of each shared sign to a glyph and a colour, and passes the rows to `sign`. Name
 * and glyph may differ, as with `settings` and `cog`, so a glyph can be exchanged here without
 * renaming the picture.
 */
const SIGNS = {
  settings: ['cog', 'steel'],
  book: ['white-book', 'teal'],
  trophy: ['trophy', 'gold'],
  exit: ['exit-door', 'bone'],
  pause: ['pause-button', 'bone'],
  play: ['play-button', 'bone'],
  refresh: ['cycle', 'bone'],
  swords: ['crossed-swords', 'steel'],
  crown: ['crown', 'gold'],
  skull: ['horned-skull', 'bone'],
  chest: ['chest', 'gold'],
  coins: ['two-coins', 'gold'],
  health: ['heart-plus', 'red'],
  sun: ['sun', 'gold'],
  stopwatch: ['stopwatch', 'white'],
  unlock: ['padlock-open', 'gold'],
  pen: ['pencil', 'gold'],
  trash: ['trash-can', 'steel'],
  thumb_up: ['thumb-up', 'green'],
  thumb_down: ['thumb-down', 'red'],
}

export const pictures = () => Object.entries(SIGNS).map(([name, [glyph, colour]]) => sign(name, glyph, colour))
