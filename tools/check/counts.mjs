// What a number counts has two forms, "1 Coin" and "2 Coins", which a text writes as {1} [Coin|Coins].
import { withoutMarkup } from './content.mjs'

const AFTER_VALUE = /\{1\}\s?(\p{L}+)/u
/** For each language with plurals, the words that may follow a 1 as they are. */
const UNBENDING = {
  en: 'Erosion HP Shield for if more permanently',
  ru: 'ОЗ больше в ед за навсегда раз с',
  fr: 'PV de définitivement fois pour s si',
  es: 'PV de más para permanente s si',
  pt: 'PV de para permanente s',
  de: 'Buntpfeilchen Eiswichtel LP Lichtpfeilchen Riesenwelpen Schattenpfeilchen Schergen Schild Schnellzauber Sternchen Unheilsbolzen für geschafft mehr',
  it: 'PV in per s',
}

/** The texts of effects whose value is 1 with some talent, or with the first copy of some ability. */
function textsThatShowOne({ talents, abilities }) {
  const lines = [...talents, ...abilities].flatMap((row) => row.Properties)
  const ones = lines.filter((line) => !line.IsValuePercentage && line.PropertyValues.includes(1))
  return new Set(ones.map((line) => `property_type_${line.PropertyType}`))
}

export function checkCounts(content, findings) {
  const showOne = textsThatShowOne(content)
  const translated = content.translations.map(({ code, files }) => [code, Object.assign({}, ...Object.values(files))])
  for (const [code, table] of [['en', content.texts], ...translated]) {
    const unbending = UNBENDING[code]?.split(' ')
    for (const [key, text] of unbending ? Object.entries(table) : []) {
      const [, word] = withoutMarkup(text).match(AFTER_VALUE) ?? []
      if (!word || text.includes('|') || (key.startsWith('property_type_') && !showOne.has(key))) continue
      findings.at(`texts/${code}`, key).unless(unbending.includes(word), `“1 ${word}”: write [one|many] if it can bend`)
    }
  }
}
