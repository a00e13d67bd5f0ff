// The ten translations against the English: the same rows, the same markup, the same numbers, and none left behind.
import { createHash } from 'node:crypto'
import { writeFileSync } from 'node:fs'
import { inTexts, TABLE_FILES, withoutMarkup } from './content.mjs'
import { Findings } from './findings.mjs'
import { glossaryOf } from './markup.mjs'

const ALWAYS_LOADED_FONTS = /^(Nunito|Sign)-/
const WITH_SAFE_ROWS = ['zh-Hans', 'zh-Hant']
const WITHOUT_LATIN = [...WITH_SAFE_ROWS, 'ja', 'ko', 'ru']
const RULE =
  /^(property_type|special_word_desc|skill_special_effect|custom_\w+_desc|daily_challenge_type|property_view_desc)_/
/** A translation may write in digits what the English writes in words. */
const NUMBER_WORDS = {
  1: /./,
  2: /\b(two|twice|doubl|both|second|half|halv|every other)/i,
  3: /\b(three|third|tripl)/i,
  4: /\b(four|quarter)/i,
  5: /\b(five|fifth)/i,
  6: /\bsix/i,
  8: /\beight/i,
  10: /\bten/i,
}

/** The English that a row translates. Only the Chinese tables show safe rows, which say their base row more mildly. */
function sourceOf(texts, code, key) {
  // In zh-Hans a key ending in _safe finds the English of the key without that ending; in other
  // languages it is looked up as it stands.
  return texts[WITH_SAFE_ROWS.includes(code) ? key.replace(/_safe$/, '') : key]
}

/**
 * The key is hashed too, so two rows with the same English still have to be marked one by one.
 */
const fingerprintOf = (key, english) => createHash('sha256').update(`${key} ${english}`).digest('base64url').slice(0, 7)

/** Records that these rows of a translation say what the English says now. */
export function markTranslated(texts, { code, translatedFrom }, keys) {
  // The lock is rebuilt from the present English. A row that changed and is not among the keys
  // loses its old fingerprint, and checkLanguage goes on reporting it.
  const fingerprints = Object.keys(texts).flatMap((key) => {
    const fingerprint = fingerprintOf(key, sourceOf(texts, code, key))
    return keys.includes(key) || translatedFrom.has(fingerprint) ? `${fingerprint}\n` : []
  })
  writeFileSync(inTexts(`${code}/english.lock`), fingerprints.join(''))
}

const spansOf = (text) => [...text.matchAll(/<color=(#\w{6})>([^<]*)<\/color>/g)]
const coloursOf = (text) =>
  spansOf(text)
    .map(([, colour]) => colour)
    .join(' ')
/**
 * Sorted, because another language may need another word order. Repeats still count: {0} twice
 * does not equal {0} once.
 */
const placeholdersOf = (text) => (text.match(/\{\d*\}/g) ?? []).sort().join(' ')
/**
 * The digit in a placeholder would pass for a number, and the n of a written-out \n for a letter
 * of the next word.
 */
const proseOf = (text) => withoutMarkup(text).replace(/\{\d\}|\\n/g, ' ')
const latinWordsOf = (text) => proseOf(text).match(/[A-Za-z]{2,}/g) ?? []

function numbersOf(text) {
  // Thousands are joined first, so that 1,500 and 1.500 both become 1500; a comma that is left is
  // a decimal sign, and 2,5 becomes 2.5.
  const joined = proseOf(text).replace(/(?<=\d)[,.\u00a0](?=\d{3}\b)/g, '')
  return (joined.match(/\d+([.,]\d+)?/g) ?? []).map((number) => number.replace(',', '.'))
}

function checkNumbers(bad, english, text, { decimalSign }) {
  const [wanted, found] = [numbersOf(english), numbersOf(text)]
  for (const number of wanted) bad.unless(found.includes(number), `the number ${number} is missing`)
  // An English “twice” allows a 2 here. A number without an entry in the table, such as 2.5, has
  // to stand in the English as digits.
  for (const number of found)
    bad.unless(wanted.includes(number) || NUMBER_WORDS[number]?.test(english), `the English has no ${number}`)
  // Where decimals take a comma, 2.5 and also 1.500 are reported. Elsewhere 2,5 is reported, but
  // 1,500 passes as thousands.
  const otherSign = decimalSign === ',' ? /\d\.\d/ : /\d,\d{1,2}\b/
  bad.unless(!otherSign.test(proseOf(text)), `decimals take a “${decimalSign}”`)
}

function checkNoEnglishLeft(bad, english, text, { code, glossary }) {
  // In the languages listed, each Latin word of two letters or more is suspect. In the others such
  // words may be their own, so only a text equal to the English is looked at.
  const suspects = WITHOUT_LATIN.includes(code) || text === english ? latinWordsOf(text) : []
  const left = suspects.filter((word) => !glossary.sameAsEnglish.includes(word))
  bad.unless(left.length === 0, `left in English: ${left.join(' ')}`)
}

/** A glossary word is known by its name in the table or, where that bends, by one of its stems in glossary.json. */
function checkGlossaryWords(bad, english, text, language) {
  // Spans are paired by position, which holds because checkRow calls this only once the colours
  // agree in their order.
  const translated = spansOf(text)
  spansOf(english).forEach(([, colour, written], index) => {
    const word = language.words.find((entry) => entry.colour === colour && written.match(entry.pattern))
    if (!word || !translated[index]) return
    // The Chinese tables may name a word in two ways, and either is accepted; a name that the
    // table lacks adds nothing.
    const endings = WITH_SAFE_ROWS.includes(language.code) ? ['', '_safe'] : ['']
    const names = endings.flatMap((ending) => language.table[`special_word_name_${word.id}${ending}`] ?? [])
    const stems = [...names.map(withoutMarkup), ...(language.glossary.stems[word.name] ?? [])]
    const shown = translated[index][2].trim()
    // The stem may stand anywhere in the span and in any case, which leaves room for endings and
    // added words.
    const isKnown = stems.some((stem) => shown.toLowerCase().includes(stem.toLowerCase()))
    bad.unless(isKnown, `“${shown}” is not the glossary's word for ${word.name} (${stems.join(', ')})`)
  })
}

/** `language` is one of the content's `translations`, after `withGlossary`. */
function checkRow(bad, { key, english, text }, language) {
  bad.unless(text.trim(), 'is empty')
  bad.unless(!/[<>]/.test(text.replace(/<color=#\w{6}>[^<]*<\/color>/g, '')), 'a colour tag is written wrongly')
  bad.unless(placeholdersOf(text) === placeholdersOf(english), `needs the placeholders “${placeholdersOf(english)}”`)
  const hasItsSpans = bad.unless(
    coloursOf(text) === coloursOf(english),
    `needs the colour spans “${coloursOf(english)}”`,
  )
  // The rows that define the names are skipped, as they would be compared with themselves.
  if (hasItsSpans && !key.startsWith('special_word_name_')) checkGlossaryWords(bad, english, text, language)
  if (RULE.test(key)) checkNumbers(bad, english, text, language)
  checkNoEnglishLeft(bad, english, text, language)
}

function withGlossary(translation, content) {
  const table = Object.assign({}, ...Object.values(translation.files))
  // What glossaryOf reports goes to a Findings object that is thrown away, so it is not repeated
  // for every translation.
  return { ...translation, table, words: glossaryOf(content, new Findings()) }
}

function checkKeys(bad, english, translated) {
  const keys = Object.keys(translated)
  for (const key of keys) bad(key).unless(key in english, 'has no English row in this file')
  // Only keys found on both sides are compared, so a missing or extra row does not shift the rest.
  // With a, b, c in English and a, c, b here, c is reported, and only that first one.
  const expected = Object.keys(english).filter((key) => key in translated)
  const misplaced = keys.filter((key) => key in english).find((key, index) => key !== expected[index])
  if (misplaced) bad(misplaced)('is out of order')
}

function checkLanguage(content, findings, language, drawable) {
  const { code, files, table, translatedFrom } = language
  const fonts = Object.keys(drawable).filter((font) => language.fonts.includes(font) || ALWAYS_LOADED_FONTS.test(font))
  const letters = new Set(fonts.map((font) => drawable[font]).join(''))
  const at = (key) => findings.at(`texts/${code}`, key)
  for (const file of TABLE_FILES) checkKeys(at, JSON.parse(content.textFiles[file]), files[file])
  for (const key of Object.keys(content.texts)) {
    // A row gets as far as checkRow only when it exists and its fingerprint is in the lock;
    // comparing it with changed English would bring misleading findings.
    const [english, text] = [sourceOf(content.texts, code, key), table[key]]
    if (text === undefined) at(key)('is missing')
    else if (!translatedFrom.has(fingerprintOf(key, english)))
      at(key)(`the English has changed: translate it, then npm run check -- --translated ${key}`)
    else {
      checkRow(at(key), { key, english, text }, language)
      // The loop and the set both go by code points, so a character outside the basic plane counts
      // as one letter.
      for (const letter of text) if (!letters.has(letter)) at(key)(`no font has “${letter}”`)
    }
  }
}

export function checkTranslations(content, findings, { drawable }) {
  for (const translation of content.translations)
    checkLanguage(content, findings, withGlossary(translation, content), drawable)
}
