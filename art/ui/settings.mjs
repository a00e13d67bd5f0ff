// Signs of the settings and the save slots.
import { centred, inkedLine, sign, WHITE } from './draw.mjs'

/**
 * Turns two tables into one list of pictures: glyphs in a colour go through `sign`, bare strokes
 * through `centred`.
 */
const SIGNS = {
  gamepad: ['gamepad', 'white'],
  globe: ['world', 'teal'],
  summon: ['gooey-daemon', 'green'],
  dice: ['perspective-dice-six-faces-five', 'white'],
  save: ['save', 'teal'],
  upload: ['cloud-upload', 'white'],
  download: ['cloud-download', 'white'],
}

/**
 * Drawn around the origin, as `centred` expects. `last` and `next` mirror each other in x. The
 * keys become names such as `step_minus`.
 */
const STROKES = { minus: 'M-13 0H13', plus: 'M-13 0H13M0 -13V13', last: 'M7 -14L-8 0L7 14', next: 'M-7 -14L8 0L-7 14' }

export const pictures = () => [
  ...Object.entries(SIGNS).map(([name, [glyph, colour]]) => sign(name, glyph, colour)),
  ...Object.entries(STROKES).map(([name, path]) =>
    centred(`step_${name}`, 56, 56, inkedLine(path, WHITE, 9, 4), { scale: 1.5 }),
  ),
]
