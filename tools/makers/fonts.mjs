// Cuts the fonts down to what the texts need. Each is the heaviest weight of an open font.
import { readFileSync } from 'node:fs'
import subsetFont from 'subset-font'
import { charactersIn } from './font-coverage.mjs'
import { cached, digest, lettersInUse, publish, versioned } from './recipe.mjs'

const read = (path) => readFileSync(new URL(`node_modules/@fontsource/${path}`, import.meta.url))
const sourceOf = (family, subset) => read(`${family}/files/${family}-${subset}-900-normal.woff2`)
const span = (first, last) => String.fromCodePoint(...Array.from({ length: last - first + 1 }, (_, k) => first + k))

const LATIN = span(0x20, 0x17f) + span(0x2010, 0x2044) + '€™−'
/** For the arrow keys and for what has no limit. The Latin fonts lack them, and each lies in another subset of this one. */
const SIGN_SUBSETS = { '←': 94, '↑': 99, '→': 107, '↓': 95, '∞': 73 }
const CYRILLIC = span(0x400, 0x45f) + '№'
const wideOnly = (letters) => letters.replace(/[^\u2e80-\uffef]/g, '')

/** Asset name → family, its subset, the characters to keep and, where a family serves twice, a file name. */
function faces() {
  const letters = lettersInUse()
  const signs = Object.entries(SIGN_SUBSETS).map(([sign, subset]) => [
    `Sign-${subset}`,
    ['m-plus-rounded-1c', subset, sign, `sign-${subset}`],
  ])
  // The wide faces carry no Latin letters or digits: those are Nunito's, as in English.
  return {
    'Nunito-Black': ['nunito', 'latin', LATIN],
    ...Object.fromEntries(signs),
    'Sign-Cyrillic': ['nunito', 'cyrillic', letters.everywhere, 'sign-cyrillic'],
    'Sign-Han': ['noto-sans-sc', 'chinese-simplified', wideOnly(letters.everywhere), 'sign-han'],
    'Sign-Hangul': ['noto-sans-kr', 'korean', letters.everywhere.replace(/[^\uac00-\ud7af]/g, ''), 'sign-hangul'],
    'RobotoCondensed-Black': ['roboto-condensed', 'latin', LATIN],
    'RobotoCondensed-Cyrillic': ['roboto-condensed', 'cyrillic', CYRILLIC, 'roboto-condensed-cyrillic'],
    'ResourceHanRoundedCN-Heavy': ['noto-sans-sc', 'chinese-simplified', letters['zh-Hans']],
    'ResourceHanRoundedTC-Heavy': ['noto-sans-tc', 'chinese-traditional', letters['zh-Hant']],
    'Marks-TC-118': ['noto-sans-tc', 118, '！？（）', 'marks-tc-118'],
    'Marks-TC-119': ['noto-sans-tc', 119, '，：', 'marks-tc-119'],
    'Marks-TC-115': ['noto-sans-tc', 115, '；～', 'marks-tc-115'],
    'ResourceHanRoundedJP-Heavy': ['m-plus-rounded-1c', 'japanese', letters.ja],
    'ResourceHanRoundedKR-Heavy': ['noto-sans-kr', 'korean', letters.ko],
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
    const font = await cut(family, subset, ` ${characters}`, 'woff2')
    fonts[name] = versioned(`${file}.woff2`, font)
    files.set(fonts[name], font)
    drawable[name] = charactersIn(await cut(family, subset, ` ${characters}`, 'sfnt'))
    files.set(`${family}-LICENSE.txt`, read(`${family}/LICENSE`))
  }
  publish('fonts', files)
  return { fonts, drawable }
}
