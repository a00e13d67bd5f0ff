// Cuts the fonts down to what the texts need. Each is the heaviest weight of an open font.
import { readFileSync } from 'node:fs'
import subsetFont from 'subset-font'
import { charactersIn } from './font-coverage.mjs'
import { cached, digest, publish, wideCharacters } from './recipe.mjs'

const read = (path) => readFileSync(new URL(`node_modules/@fontsource/${path}`, import.meta.url))
const sourceOf = (family, subset) => read(`${family}/files/${family}-${subset}-900-normal.woff2`)
const span = (first, last) => String.fromCodePoint(...Array.from({ length: last - first + 1 }, (_, k) => first + k))

const LATIN = span(0x20, 0x17f) + span(0x2010, 0x2044) + '€™−'
/** For the arrow keys and for what has no limit. The Latin fonts lack them, and each lies in another subset of this one. */
const SIGN_SUBSETS = { '←': 94, '↑': 99, '→': 107, '↓': 95, '∞': 73 }
const HANGUL = /[\u1100-\u11ff\u3130-\u318f\uac00-\ud7af]/g

/** Asset name → family, its subset, the characters to keep and, where a family serves twice, a file name. */
function faces() {
  const wide = wideCharacters()
  const han = wide.replace(HANGUL, '')
  const signs = Object.entries(SIGN_SUBSETS).map(([sign, subset]) => [
    `Sign-${subset}`,
    ['m-plus-rounded-1c', subset, sign, `sign-${subset}`],
  ])
  return {
    'Nunito-Black': ['nunito', 'latin', LATIN],
    ...Object.fromEntries(signs),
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
  const [files, fonts, drawable] = [new Map(), {}, {}]
  for (const [name, [family, subset, characters, file = family]] of Object.entries(faces())) {
    fonts[name] = `${file}.woff2`
    files.set(fonts[name], await cut(family, subset, ` ${characters}`, 'woff2'))
    drawable[name] = charactersIn(await cut(family, subset, ` ${characters}`, 'sfnt'))
    files.set(`${family}-LICENSE.txt`, read(`${family}/LICENSE`))
  }
  publish('fonts', files)
  return { fonts, drawable }
}
