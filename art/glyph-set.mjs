// The one-coloured glyphs of game-icons.net (CC BY 3.0), each on a square of 512 units.
import { createRequire } from 'node:module'

// The set is installed with the makers, not with the game.
const { icons } = createRequire(new URL('../tools/makers/', import.meta.url))('@iconify-json/game-icons/icons.json')

/** The glyph's markup, filled with `currentColor`. */
export function glyphBody(name) {
  if (!icons[name]) throw new Error(`There is no glyph named ${name}`)
  return icons[name].body
}
