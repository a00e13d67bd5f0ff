// Where Japanese, which sets no blanks, may begin a new line without cutting a word.

/** Chinese has none. */
const HAS_KANA = /[\u3041-\u30ff]/
const STARTS_WITH_HIRAGANA = /^[\u3041-\u309f]/
const ENDS_WITH_HIRAGANA = /[\u3041-\u309f]$/
const STARTS_WITH_KATAKANA = /^[\u30a1-\u30ff]/
const ENDS_WITH_KATAKANA = /[\u30a1-\u30ff]$/
const ENDS_WITH_MARK = /[^\p{L}\p{N}]$/u
const OPENING_MARK = /^\p{Ps}$/u
const POLITE_PREFIX = /^[おご]$/
/** As in "repairer", "for moles", "for two" and "honoured guests". */
const SUFFIX = /^[屋者用分様]$/
/** Particles and the like, which belong to the word before them. */
const FOLLOWER = /^(?:[のをにがはでともへやな]|から|まで|より|だけ|ほど|など|には|とは|では|にも|でも|ない|ある)$/

let segmenter: Intl.Segmenter | undefined
const MOST_KNOWN = 50
/** Labels lay out their paragraphs several times while they are set up or shrink. */
const known = new Map<string, ReadonlySet<number>[]>()

/**
 * Two sets of indices into the text: the better places, where a phrase begins, and all where any word does. Nothing for
 * other languages, nor in older browsers, which know no words.
 */
export function japaneseLineStarts(text: string): ReadonlySet<number>[] {
  if (!HAS_KANA.test(text) || !('Segmenter' in Intl)) return []
  let starts = known.get(text)
  if (!starts) {
    if (known.size >= MOST_KNOWN) known.clear()
    known.set(text, (starts = findStarts(text)))
  }
  return starts
}

function findStarts(text: string): ReadonlySet<number>[] {
  segmenter ??= new Intl.Segmenter('ja', { granularity: 'word' })
  const phrases = new Set<number>()
  const words = new Set<number>()
  let before = ''
  for (const { segment, index } of segmenter.segment(text)) {
    if (startsPhrase(before, segment)) phrases.add(index)
    if (!POLITE_PREFIX.test(before)) words.add(index)
    before = segment
  }
  return [phrases, words]
}

function startsPhrase(before: string, word: string): boolean {
  if (OPENING_MARK.test(word)) return true
  if (ENDS_WITH_MARK.test(before)) return !FOLLOWER.test(word)
  if (POLITE_PREFIX.test(before) || SUFFIX.test(word)) return false
  if (STARTS_WITH_HIRAGANA.test(word) && !POLITE_PREFIX.test(word)) {
    // After anything but a particle these are an ending, or the rest of a word that the browser does not know.
    return word.length > 1 && FOLLOWER.test(before) && !FOLLOWER.test(word)
  }
  if (ENDS_WITH_HIRAGANA.test(before)) return true
  const isOneLoanword = ENDS_WITH_KATAKANA.test(before) && STARTS_WITH_KATAKANA.test(word)
  return (before.length > 1 || SUFFIX.test(before)) && word.length > 1 && !isOneLoanword
}
