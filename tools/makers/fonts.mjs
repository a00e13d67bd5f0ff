// Cuts the fonts down to what the texts need. Each is the heaviest weight of an open font.
import { readFileSync } from 'node:fs'
import subsetFont from 'subset-font'
import { cached, digest, publish, wideCharacters } from './recipe.mjs'

const read = (path) => readFileSync(new URL(`node_modules/@fontsource/${path}`, import.meta.url))
const sourceOf = (family, subset) => read(`${family}/files/${family}-${subset}-900-normal.woff2`)
const span = (first, last) => String.fromCodePoint(...Array.from({ length: last - first + 1 }, (_, k) => first + k))

const LATIN = span(0x20, 0x17f) + span(0x2010, 0x2044) + span(0x2190, 0x2193) + '€™−∞'
const HANGUL = /[\u1100-\u11ff\u3130-\u318f\uac00-\ud7af]/g

/** Asset name → family, its subset and the characters to keep. What a font lacks, the game takes from the first. */
function faces() {
  const wide = wideCharacters()
  const han = wide.replace(HANGUL, '')
  return {
    'Nunito-Black': ['nunito', 'latin', LATIN],
    'RobotoCondensed-Black': ['roboto-condensed', 'latin', LATIN],
    'ResourceHanRoundedCN-Heavy': ['noto-sans-sc', 'chinese-simplified', han],
    'ResourceHanRoundedJP-Heavy': ['m-plus-rounded-1c', 'japanese', han],
    'ResourceHanRoundedKR-Heavy': ['noto-sans-kr', 'korean', wide.match(HANGUL)?.join('') ?? ''],
  }
}

function cut(family, subset, characters, targetFormat) {
  const source = sourceOf(family, subset)
  const key = `font-${digest(source, characters, targetFormat)}`
  return cached(key, () => subsetFont(source, characters, { targetFormat }))
}

/** The font of letters inside pictures. */
export const letteringFont = () => cut('nunito', 'latin', LATIN, 'sfnt')

export async function bake() {
  const [files, fonts] = [new Map(), {}]
  for (const [name, [family, subset, characters]] of Object.entries(faces())) {
    fonts[name] = `${family}.woff2`
    files.set(fonts[name], await cut(family, subset, ` ${characters}`, 'woff2'))
    files.set(`${family}-LICENSE.txt`, read(`${family}/LICENSE`))
  }
  publish('fonts', files)
  return { fonts }
}
