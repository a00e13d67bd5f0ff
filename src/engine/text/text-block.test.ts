/*
 * Checks line breaking, the sharing of letter pictures and the shrinking of names, with headless
 * character widths that can be counted by hand. The line tests go through `linesOf`, which joins
 * the laid-out runs back into one string per line. The others compare keys from `textBlock` or the
 * font size a `Label` settles on.
 */
import { expect, it, vi } from 'vitest'
import { Label, label } from '@/engine'
import { createEngine } from '@/platform/headless/runner'
import { INK, layOutText, type TextAlign, type TextLook, textBlock } from './text-block'

/** Headless, a wide character is as wide as the font is high, any other half of that. A bar changes the colour. */
function linesOf(text: string, wideCharacters: number, align: TextAlign = 'left'): string[] {
  createEngine()
  const spans = text.split('|').map((part) => ({ text: part, color: null, outline: null, click: null }))
  // At font size 10 a width of 3 is 30 pixels, room for three Han characters or six Latin letters.
  // `layOutText` measures through `platform()`, hence the engine first.
  const { runs, lineCount } = layOutText(spans, '', 10, wideCharacters * 10, align)
  const lines = Array.from({ length: lineCount }, () => '')
  for (const run of runs) lines[run.line] += run.text
  return lines
}

// In '一二三|，四' the comma is bound to 三 across the colour change, so both move down together and
// leave 一二 above.
it.each([
  ['between any two Han characters', '一二三四五', 3, ['一二三', '四五']],
  ['never before a closing mark', '阅读《隐私》。好', 5, ['阅读《隐', '私》。好']],
  ['nor when that mark has another colour', '一二三|，四', 3, ['一二', '三，四']],
  ['never after an opening mark', '一二「三」', 3, ['一二', '「三」']],
  ['never before a small kana or a long vowel', 'あダッシュー', 4, ['あダッ', 'シュー']],
  ['between Japanese words', 'なおし屋レンチ', 6, ['なおし屋', 'レンチ']],
  ['and does so in each paragraph', '一\n二\n三\nなおし屋レンチ', 6, ['一', '二', '三', 'なおし屋', 'レンチ']],
  ['never before the last character', '一二三四五六七八九十', 3, ['一二三', '四五六', '七八', '九十']],
  ['nor inside the last word of Japanese', '一二三四五六七八九ダメージ', 4, ['一二三四', '五六七八', '九', 'ダメージ']],
  ['nor before a last digit', 'いつも力+3（現在：0）', 8, ['いつも力+3', '（現在：0）']],
  ['never before an apostrophe', "小明's", 2, ['小', "明's"]],
  ['Korean at its blanks only', '적을 처치하면', 5, ['적을', '처치하면']],
  ['after its hyphen a word that is too long', 'Thick-Skinned', 5, ['Thick-', 'Skinned']],
  ['not at a French no-break space', 'ah bon\u00a0?', 3, ['ah', 'bon\u00a0?']],
  [
    'at no-break spaces where nothing else would help',
    'DMG +50%\u00a0->\u00a0+100%',
    5,
    ['DMG +50%\u00a0', '->\u00a0+100%'],
  ],
])('breaks lines %s', (_, text, width, lines) => {
  expect(linesOf(text, width)).toEqual(lines)
})

it('shares one picture among all colours of letters with a lip, as long as their outline is of ink', () => {
  createEngine()
  const span = { text: 'Bravo!', color: null, outline: null, click: null }
  const look = (color: string, lip: string | null, ink = INK): TextLook => ({
    ...layOutText([span], '', 10, Infinity, 'left'),
    ...{ font: '', fontSize: 10, lineHeight: 12, color, shadow: null },
    outline: { color: ink, width: 2 },
    lip: lip === null ? null : { color: lip, depth: 1 },
  })
  const pictures = (...looks: TextLook[]) => new Set(looks.map((each) => textBlock(each).key)).size
  // With a lip and an ink outline, the key keeps an empty colour and just the lip's depth, so both
  // looks agree.
  expect(pictures(look('#ffadad', '#914252'), look('#b4ffad', '#68964a'))).toBe(1)
  expect(pictures(look('#ffadad', null), look('#b4ffad', null))).toBe(2)
  expect(pictures(look('#ffadad', '#914252', '#ffffff'), look('#b4ffad', '#68964a', '#ffffff'))).toBe(2)
  // Red sits in the lowest byte, so #010203 packs to 0x030201.
  expect(textBlock(look('#010203', '#040506')).paints).toEqual({ letters: 0x030201, lip: 0x060504 })
})

// At 110 pixels 'Running Shoes for the' would fit and strand 'Staff'. Centring narrows the lines
// as long as there are still two, here to 65 pixels each.
it.each([
  ['不为所动的水煮蛋', 7, ['不为所动', '的水煮蛋']],
  ['Running Shoes for the Staff', 11, ['Running Shoes', 'for the Staff']],
  ['Thick-Skinned Dog', 7, ['Thick-Skinned', 'Dog']],
  ['腹立ちま|ぎれの中華鍋', 8, ['腹立ちまぎれの', '中華鍋']],
  ['おひとり様一個', 5, ['おひとり様', '一個']],
  ['大物のお客に熱い豆', 8, ['大物のお客に', '熱い豆']],
  ['熱いフライパンをなめた', 7, ['熱いフライパン', 'をなめた']],
  ['長いフライパンソング', 6, ['長いフライ', 'パンソング']],
])('centres %s in lines of about one length', (text, width, lines) => {
  expect(linesOf(text, width, 'center')).toEqual(lines)
})

// The eight characters up to の fit a box of 210 pixels at size 26, as 8 * 26 = 208. A box of 180
// would need size 22, so the name stays at 30.
it.each([
  ['by up to a seventh, to break between words', 'ポケットぎらいの小石', 7, 26],
  ['not at all where that is too little', 'ポケットぎらいの小石', 6, 30],
  ['as far as it must to fit', 'ポケットぎらいの小石', 4, 24],
])('shrinks a Japanese name %s', (_, text, wideCharacters, fontSize) => {
  createEngine()
  const name = label('Name', text, {
    size: [wideCharacters * 30, 80],
    label: { mode: 'fixed', fontSize: 30, minFontSize: 18 },
  })
  expect(name.get(Label).actualFontSize).toBe(fontSize)
})

it('breaks Japanese anywhere in a browser that knows no words', () => {
  vi.stubGlobal('Intl', {})
  // Without words to go by, the ten characters are merely evened out, five to a line.
  expect(linesOf('腹立ちまぎれの中華鍋', 8, 'center')).toEqual(['腹立ちまぎ', 'れの中華鍋'])
  vi.unstubAllGlobals()
})
