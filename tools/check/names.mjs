// Names and flavour lines: every record has them, they fit their boxes, and none is used twice.
import { abilityKind } from './content.mjs'
import { isBetween } from './findings.mjs'

/**
 * Matches whole words in any case. Without the g flag, test and match in checkText both start at
 * the front and find the same word.
 */
const AVOIDED =
  /\b(gold|mana|gems?|lethal|explosions?|legendary|epic|ultimate|chosen one|ancient evil|destiny|slay(ing|er)?)\b/i
const SMALL_WORDS = /^(a|an|and|the|of|to|in|on|for|with|from|by|at|or|no|not|but|as|per|is|it)$/
/**
 * Shorter than the list above, because these words are ignored when names are compared; “no”,
 * “not” and “and” still make a difference there.
 */
const FILLER_WORDS = /^(the|a|an|of|to|in|on|for|with|from|by)$/
/** Each of the first two is carried by two records on purpose. */
const EXEMPT = ['Lightning Enchantment', 'Revival Armor', 'Gold Star', '???']

/**
 * The first two entries must stay talents and abilities, since the search for names without a
 * record takes them by position. Where words is not given, checkName allows five.
 */
const KINDS = [
  { table: 'talents', id: 'ModuleId', prefix: 'module', letters: [3, 28] },
  { table: 'abilities', id: 'InventoryId', prefix: 'inventory', letters: [3, 30] },
  { table: 'skills', id: 'SkillId', prefix: 'skill', letters: [4, 19], words: 3, further: 'special_effect' },
  { table: 'characters', id: 'RoleType', prefix: 'role', letters: [3, 16], further: 'info', isSpeech: true },
]

/** Names that differ only in order, small words or plurals count as the same. */
function essenceOf(name) {
  // “The Rings of Fire” is cut to “rings” and “fire”, then to “fire ring” below, the same as “Fire
  // Ring”. A hyphen vanishes without leaving a blank.
  const words = name
    .toLowerCase()
    .replace(/[^a-z ]/g, '')
    .split(' ')
    .filter((word) => !FILLER_WORDS.test(word))
  // The plural s goes before sorting, so that it cannot affect the order.
  return words
    .map((word) => word.replace(/s$/, ''))
    .sort((a, b) => a.localeCompare(b))
    .join(' ')
}

function checkName(bad, name, { letters, words = 5 }) {
  bad.unless(isBetween(name.length, ...letters), `“${name}” has ${name.length} characters (${letters.join(' to ')})`)
  bad.unless(name.split(' ').length <= words, `“${name}” has more than ${words} words`)
  bad.unless(!/[^A-Za-z0-9 '!?,&-]/.test(name), `“${name}”: forbidden character`)
  // The first word needs a capital even if it is a small one: “Rain of Fire” passes, “of Fire”
  // does not. Parts behind a hyphen count as words too.
  const isSmall = (word, index) => /^[a-z]/.test(word) && (index === 0 || !SMALL_WORDS.test(word))
  if (name.split(/[ -]/).some(isSmall)) bad.remark(`“${name}” is not in title case`)
}

function checkFlavour(bad, line, { isSpeech }) {
  bad.unless(isBetween(line.length, 3, isSpeech ? 130 : 110), `has ${line.length} characters`)
  bad.unless(/[.!?”]$/.test(line), 'ends with . ! or ?')
  bad.unless(!/[<>{}%"]|[^\x20-\x7e“”–—]/.test(line), 'forbidden character or markup')
  bad.unless(isSpeech || !/\d/.test(line), 'flavour lines hold no numbers')
}

export function checkNames(content, findings) {
  const { texts } = content
  // Shared by names and flavour lines of all kinds, so a talent and a skill cannot have the same
  // name either.
  const firstUse = new Map()
  const checkText = (key, kind, checkForm, identityOf) => {
    const bad = findings.at('texts', key)
    const text = texts[key]
    // Exempt texts leave before they are recorded, so they can repeat without a finding.
    if (!bad.unless(text, 'is missing') || EXEMPT.includes(text)) return
    checkForm(bad, text, kind)
    bad.unless(!AVOIDED.test(text), `we avoid “${text.match(AVOIDED)?.[0]}”`)
    const identity = identityOf(text)
    bad.unless(!firstUse.has(identity), `is nearly the same as ${firstUse.get(identity)}`)
    // The latest key replaces the earlier one, so a third use is reported against the second.
    firstUse.set(identity, key)
  }

  for (const kind of KINDS) {
    for (const { [kind.id]: id } of content[kind.table]) {
      const keyOf = (topic) => `${kind.prefix}_${topic}_${id}`
      checkText(keyOf('name'), kind, checkName, essenceOf)
      // With String as identity, only lines that are equal to the letter clash.
      checkText(keyOf('desc'), kind, checkFlavour, String)
      if (kind.further) findings.at('texts', keyOf(kind.further)).unless(texts[keyOf(kind.further)], 'is missing')
      if (abilityKind(id) === 'bond')
        findings.at('texts', keyOf('name')).unless(texts[keyOf('name')]?.startsWith('Bond'), 'bonds begin with “Bond”')
    }
  }
  // The opposite direction: a name left in the texts after its talent or ability is gone.
  for (const { table, id, prefix } of KINDS.slice(0, 2)) {
    const owned = new Set(content[table].map((row) => `${prefix}_name_${row[id]}`))
    const pattern = new RegExp(`^${prefix}_name_\\d+$`)
    for (const key of Object.keys(texts))
      if (pattern.test(key)) findings.at('texts', key).unless(owned.has(key), 'has no record')
  }
}
