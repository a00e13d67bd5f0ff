// The form of every text, and the stricter rules for those that state effects: colours, wording, glossary words.
import { escapeRegExp, withoutMarkup } from './content.mjs'
import { isBetween } from './findings.mjs'

const FILE = 'texts'
/**
 * A glossary name in this colour is stored with colour undefined, the value that
 * colourOfEachLetter gives to untagged letters, so such a word may stand in a text without a tag.
 */
const PLAIN_COLOUR = '#DDFFFE'
/**
 * Either colour is accepted on a glossary word in place of its own, and also on words outside the
 * glossary.
 */
const EMPHASIS = ['#55FF5C', '#FF5555']
const FILLERS = ['1', '???']
const SUMMONS_WORD = 1801
const isKindOfSummon = (word) => isBetween(word, 1802, 1829)
/** The four totems are named one by one but explained together. */
const isTotem = (word) => isBetween(word, 1821, 1824)
/** Two old messages. */
const WITH_CURLY_APOSTROPHE = ['game_confirm_back_content_2', 'game_unfinished_battle_content']

/**
 * The keys are exact glossary names. The values go into the pattern as regular expression source,
 * so | separates the forms.
 */
const WORD_FORMS = {
  Burn: 'Burning|Burned',
  Poison: 'Poisoned',
  Bleed: 'Bleeding',
  Freeze: 'Frozen',
  Stun: 'Stunned',
  Slow: 'Slowed',
  Mark: 'Marked|Marks',
  'Blood Slash': 'Blood Slashes',
  Summons: 'Summon',
  'Little Swordsman': 'Little Swordsmen',
  'Treasure Bunny': 'Treasure Bunnies',
}

/**
 * Each pattern runs on the text without markup, so one text can earn several findings. None has
 * the g flag, because test would then carry its position over to the next text.
 */
const ONE_WORDING = [
  [/\b(distance moved|metres?|meters?|units?)\b|\d+ ?m\b/, 'distances are counted in steps (1 step = 100 units)'],
  [/bumps into you|taking DMG from a touch/, 'write “When an enemy touches you”'],
  [/When collecting/, 'write “When picking up”'],
  [/\bkill(s|ed|ing)?\b/, 'write “defeat”'],
  [/When (stunning|freezing|poisoning|burning|slowing) an/i, 'write “When causing …”'],
  [/\b(frozen|stunned|poisoned|slowed|burning) enem/, 'statuses are written large: “Frozen enemies”'],
  [/chance (?:to|of|for) (Burn|Poison|Slow|Stun|Freeze|Fear|Bleed) \d/, 'write “chance to cause …”'],
  [/For each (Skill|Talent) you own/, 'write “For each Skill”'],
  [/For each Curse,/, 'write “For each Curse tag”'],
]
/**
 * The words stand directly against {1}, because checkEffectText refuses a blank there: “by{1}”
 * matches, “by {1}” does not.
 */
const VALUE_IN_SENTENCE =
  /(up to|at most|at least|below|above|by|reaches|[eE]very|summon|create|fire|heal|cast|drop|release|call)\{1\}|\{1\}chance/
/**
 * The whole text has to be a stat name followed by its value: “Max HP{1}” matches, “Max HP{1} per
 * step” does not.
 */
const RISING_STAT = /^[A-Z][\w -]+(DMG|Rate|HP|Speed|ATK|Defense)\{1\}$/

// The glossary quotes the numbers of these rows: word, then shot or summon.
// biome-ignore format: a table
const QUOTED_SHOTS = {
  201: 6602, 202: 6644, 401: 6601, 402: 6621, 501: 6612, 502: 6620, 503: 6615, 603: 6610, 701: 6606, 702: 6607,
  703: 6613, 705: 6641, 802: 6605, 803: 6627, 804: 6629, 902: 6611, 903: 6609, 1102: 6617, 1103: 6631, 1203: 6625,
  1301: 100, 1302: 6608, 1303: 6604, 1402: 6638, 2801: 6614, 2802: 6649, 3001: 6622, 3102: 6603, 3103: 6603,
  3104: 6603, 3303: 6632, 3601: 6643, 3602: 6646, 3604: 6651,
}
// biome-ignore format: a table
const QUOTED_SUMMONS = {
  1802: 9901, 1803: 9902, 1804: 9903, 1805: 9904, 1806: 9905, 1807: 9907, 1808: 9908, 1809: 9909, 1810: 9910,
  1811: 9911, 1812: 9912, 1813: 9913, 1814: 9914, 1815: 9916, 1816: 9917, 1817: 9918, 1818: 9919, 1819: 9906,
  1820: 9920, 1825: 9924,
}
const GUARD = 9910

function checkEveryText({ textFiles, texts }, findings) {
  const seen = new Set()
  // Duplicates show only in the raw lines, since an object holds each key once. Joining with a
  // line break keeps the last line of one file apart from the first of the next.
  for (const [, key] of Object.values(textFiles)
    .join('\n')
    .matchAll(/^\s*"([^"]+)"\s*:/gm)) {
    findings.at(FILE, key).unless(!seen.has(key), 'stands twice')
    seen.add(key)
  }
  const keys = Object.keys(texts)
  keys.forEach((key, index) => {
    // “a_safe” passes only when the key just before it is “a”, so the order of the rows matters.
    const isInPlace = !key.endsWith('_safe') || key === `${keys[index - 1]}_safe`
    findings.at(FILE, key).unless(isInPlace, 'a safe row stands right behind its base row')
  })
  for (const [key, text] of Object.entries(texts)) {
    const bad = findings.at(FILE, key)
    // Well-formed pairs lose their tags. The lookahead refuses a pair that holds another tag, so
    // with nesting only the inner pair goes and the outer tags stay behind for the colour check
    // below.
    const untagged = text.replace(/<color=#[0-9A-F]{6}>((?:(?!<\/?color).)*)<\/color>/g, '$1')
    bad.unless(text.trim(), 'is empty')
    bad.unless(!/[‘’…]/.test(text) || WITH_CURLY_APOSTROPHE.includes(key), "write ' and ... as they are typed")
    bad.unless(!/<\/?color/i.test(untagged), 'a colour tag is nested, not closed or written wrongly')
    // A backslash followed by n passes; a real line break, a tab or a backslash before anything
    // else does not.
    bad.unless(!/[\n\r\t]|\\(?!n)/.test(text), 'a line break is written \\\\n in the file')
    bad.unless(!/\{(?!\d\})/.test(text), 'a placeholder is a digit in curly braces')
  }
}

/** Longest name first, so that "Ice Blast" is not taken for "Blast". */
export function glossaryOf({ texts }, findings) {
  const words = []
  for (const [key, text] of Object.entries(texts)) {
    // Keys of other rows give NaN here and are skipped.
    const id = Number(key.match(/^special_word_name_(\d+)$/)?.[1])
    if (!id) continue
    const bad = findings.at(FILE, key)
    // A text of another form leaves both undefined; it is reported and kept out of the glossary,
    // so later checks do not look for that word.
    const [, colour, name] = text.match(/^<color=(#[0-9A-F]{6})>([^<]+)<\/color>$/) ?? []
    bad.unless(isTotem(id) || `special_word_desc_${id}` in texts, 'has no definition')
    if (!bad.unless(name, 'one coloured name, nothing else')) continue
    // Burn becomes “Burns?|Burning|Burned”. Only the name is escaped, as the further forms are
    // already pattern source.
    const forms = [`${escapeRegExp(name)}s?`, WORD_FORMS[name]].filter(Boolean).join('|')
    // The lookarounds keep a name from matching inside a longer or hyphenated word. matchAll needs
    // the g flag and works on a copy, so one pattern can serve text after text.
    words.push({
      id,
      name,
      colour: colour === PLAIN_COLOUR ? undefined : colour,
      pattern: new RegExp(`(?<![A-Za-z'-])(?:${forms})(?![A-Za-z'-])`, 'g'),
    })
  }
  return words.sort((a, b) => b.name.length - a.name.length)
}

/**
 * “Hit ” followed by a coloured “x” gives undefined four times, then the colour once.
 * checkRuleText looks up positions of the text without markup in this array, so both must drop
 * exactly the same characters.
 */
function colourOfEachLetter(text) {
  const runs = text.matchAll(/<color=([^>]*)>([^<]*)<\/color>|([^<]+)/g)
  return [...runs].flatMap(([, colour, coloured, plain]) => Array((coloured ?? plain).length).fill(colour))
}

/** Returns the glossary words that the text uses. */
function checkRuleText(bad, text, glossary) {
  const plain = withoutMarkup(text)
  const colours = colourOfEachLetter(text)
  // Untagged letters add undefined to the set, which passes only because a glossary word in the
  // plain colour has undefined as well.
  for (const colour of new Set(colours)) {
    bad.unless(
      EMPHASIS.includes(colour) || glossary.some((word) => word.colour === colour),
      `colour ${colour} does not exist here`,
    )
  }
  const forbidden = plain.match(/[^\x20-\x7e–“”]|[<>]/)
  bad.unless(!forbidden, `forbidden character ${forbidden?.[0]}`)
  bad.unless(!/ <color=|<\/color> /.test(text), 'blanks stand inside the colour tag')

  const used = new Set()
  // First and last position of each word found. A “Blood Slash” at 5 takes 5 to 15, so a shorter
  // name that starts at 11 is skipped; this relies on glossaryOf putting longer names first.
  const taken = []
  for (const word of glossary) {
    for (const { 0: found, index } of plain.matchAll(word.pattern)) {
      if (taken.some(([first, last]) => isBetween(index, first, last))) continue
      taken.push([index, index + found.length - 1])
      used.add(word.id)
      // The colour of the first letter decides for the whole word.
      bad.unless(
        [word.colour, ...EMPHASIS].includes(colours[index]),
        `“${found}” takes the colour ${word.colour ?? 'of the text'}`,
      )
    }
  }
  return [...used]
}

function checkEffectText(findings, effect, text, glossary) {
  const bad = findings.at(FILE, `property_type_${effect.PropertyType}`)
  if (!bad.unless(text, 'is missing') || FILLERS.includes(text)) return
  const words = checkRuleText(bad, text, glossary)
  const plain = withoutMarkup(text)
  // Joining them catches a wrong digit and a repeat alike: two values give “{1}{1}”, which is not
  // in the list.
  const placeholders = (plain.match(/\{\d*\}/g) ?? []).join('')
  bad.unless(['', '{1}'].includes(placeholders), 'only one placeholder, {1}')
  // An effect without a kind, or one marked noValue, may leave {1} out.
  if (effect.kind === 'switch') bad.unless(!placeholders, 'a switch has no value to show: no {1}')
  else bad.unless(placeholders || effect.noValue || !effect.kind, 'the value is missing: {1}')
  bad.unless(!/[-+×\s]\{1\}|\{1\}([\s%]|s\b)/.test(text), 'no blank, sign, % or unit beside {1}; it brings its own')
  bad.unless(!/[.\s]$/.test(text), 'no full stop or blank at the end')
  bad.unless(/^([A-Z0-9]|\{1\})/.test(plain), 'begin with a capital letter')
  bad.unless(plain.length <= 130, `too long (${plain.length} characters)`)
  // 110 characters earn only this remark; 131 earn the finding above as well.
  if (plain.length > 105) bad.remark(`${plain.length} characters`)
  for (const [pattern, advice] of ONE_WORDING) bad.unless(!pattern.test(plain), advice)

  // What follows is reported at the effect's row, not at its text. There, Summons needs no entry
  // of its own if the text also names a particular kind of summon.
  const badRow = findings.at('effects.json', effect.PropertyType)
  const isExplained = (word) =>
    effect.SpecialWordTypes?.includes(word) || (word === SUMMONS_WORD && words.some(isKindOfSummon))
  // “by{1}” demands NoPlus and “Max HP{1}” forbids it; a text that fits neither pattern is free to
  // choose.
  badRow.unless(effect.NoPlus || !VALUE_IN_SENTENCE.test(plain), 'a value inside a sentence takes NoPlus')
  badRow.unless(!effect.NoPlus || !RISING_STAT.test(plain), 'a rising stat shows its plus sign')
  for (const word of words) badRow.unless(isExplained(word), `SpecialWordTypes lacks ${word}`)
}

function checkQuotedNumbers({ texts, shots, minions }, findings) {
  // Rounds to one decimal: 0.125 becomes “12.5%” and 1.2 becomes “120%”.
  const percent = (share) => `${Math.round(share * 1000) / 10}%`
  const expectQuote = (word, quote) => {
    const key = `special_word_desc_${word}`
    findings.at(FILE, key).unless(withoutMarkup(texts[key]).includes(quote), `the table says ${quote}`)
  }
  // A shot that is not in the table gives “NaN%”, which no proper definition contains, so it is
  // reported instead of stopping the run.
  for (const [word, id] of Object.entries(QUOTED_SHOTS))
    expectQuote(word, percent(shots.find((shot) => shot.SkillId === id)?.DamageRate[0]))
  for (const [word, id] of Object.entries(QUOTED_SUMMONS)) {
    const { AttackRate, HpRate } = minions.find((minion) => minion.MinionId === id) ?? {}
    expectQuote(
      word,
      `(${percent(AttackRate)} of your ${id === GUARD ? 'Defense' : 'ATK'}, ${percent(HpRate)} of your Max HP)`,
    )
  }
}

export function checkMarkup(content, findings) {
  checkEveryText(content, findings)
  // Built once, before the effect and rule texts, because both are searched for its words.
  const glossary = glossaryOf(content, findings)
  for (const [type, effect] of content.effects)
    checkEffectText(findings, effect, content.texts[`property_type_${type}`], glossary)
  for (const [key, text] of Object.entries(content.texts)) {
    // Here only the form and the colours count; the list of words that checkRuleText returns is
    // not needed.
    if (/^special_word_desc_\d+$|^skill_special_effect_/.test(key))
      checkRuleText(findings.at(FILE, key), text, glossary)
  }
  checkQuotedNumbers(content, findings)
}
