/*
 * Tests formatting, text lookup, label components, unlock conditions and the word filter on a bare
 * shell that is set up anew for each test. Where a rule depends on the language, getLanguageType
 * is mocked and the table stays as it is. Tests that need real texts start initLanguageManager
 * without awaiting it: when the table is already there, it is shown before the first await.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { CustomEventName, EventKey, InstanceType, LanguageType, UnlockConditionType as Unlock } from '@/data/vocab'
import { engine, Label, label, use } from '@/engine'
import { DataManager, EventManager, GameManager, LanguageManager, SDKManager } from '@/managers'
import { bareShell } from '@/testing/bare-shell'
import { DirtyWordFilter } from './dirty-word-filter'
import { Formatter } from './formatter'
import { LabelHeightControl } from './label-height-control'
import { LanguageKey } from './language-key'

beforeEach(() => void bareShell())

describe('the formatter', () => {
  // The edges matter here: -0.125 goes to -0.12, zero places leave 2.5 as it is, -0.4 loses its
  // sign, and 99999 rounds up to 100.00K. An argument "$&" must come out as typed, although a
  // plain replace would read it as a pattern.
  it.each([
    [() => Formatter.fixNum(-0.125, 2), -0.12],
    [() => Formatter.fixNum(2.5, 0), 2.5],
    [() => Formatter.formatNumberWithSplit(1234567), '1,234,567'],
    [() => Formatter.formatNumberWithSplit(-123456.9), '-123,456'],
    [() => Formatter.formatNumberWithSplit(-0.4), '0'],
    [() => Formatter.formatBigNumber(9999), '9,999'],
    [() => Formatter.formatBigNumber(99999), '100.00K'],
    [() => Formatter.formatBigNumber(1234567), '1.23M'],
    [() => Formatter.formatBigNumber(12345, 0, false), '12K'],
    [() => Formatter.formatBigNumber(1234, 0, false), '1234'],
    [() => Formatter.formatBigNumber('many'), ''],
    [() => Formatter.formatTimeStr(3599), '59:59'],
    [() => Formatter.formatTimeStr(3725), '01:02:05'],
    [() => Formatter.formatTimeStr(360000), '100:00:00'],
    [() => Formatter.formatTime_day(90000), '01d:01h'],
    [() => Formatter.formatEnglishWords('Rapid Fire Gun', 8), 'Rapid Fire\nGun'],
    [() => Formatter.formatText('{0}{1}{0}', '$&', null), '$&$&'],
    [() => Formatter.shortenText('abc', 3, true), 'abc'],
  ])('%s gives %j', (format, expected) => {
    expect(format()).toBe(expected)
  })

  // French groups are parted by a non-breaking space, which keeps a number on one line.
  it.each([
    [LanguageType.GERMAN, '-1.234.567'],
    [LanguageType.FRENCH, '-1\u00a0234\u00a0567'],
  ])('sets thousands apart as %s does, where a comma would begin the decimals', (language, expected) => {
    vi.spyOn(LanguageManager.Instance, 'getLanguageType').mockReturnValue(language)
    expect(Formatter.formatNumberWithSplit(-1234567)).toBe(expected)
  })

  // Health is cut, not rounded: 12.99 billion reads 12.9B, and in Japanese, which counts in
  // hundreds of millions, 129 instead of 130.
  it.each([
    [LanguageType.ENGLISH, 999_999_999.4, '999,999,999'],
    [LanguageType.ENGLISH, 12.99e9, '12.9B'],
    [LanguageType.ENGLISH, 4.56e26, '456Sp'],
    [LanguageType.GERMAN, 12.99e9, '12,9\u00a0Mrd'],
    [LanguageType.JAPANESE, 12.99e9, '129億'],
    [LanguageType.JAPANESE, 1e12, '1.0兆'],
  ])('writes the health of a boss in %s: %d', (language, health, expected) => {
    vi.spyOn(LanguageManager.Instance, 'getLanguageType').mockReturnValue(language)
    expect(Formatter.formatHealth(health)).toBe(expected)
  })

  it('writes and counts local dates', () => {
    const tuesday = { year: 2026, month: 3, day: 3, hour: 14, minute: 5, second: 9, millisecond: 42 }
    // The clock gives this same moment for whatever time is asked, so the 0 passed to formatDate
    // has no influence.
    vi.spyOn(engine.platform.clock, 'local').mockReturnValue(tuesday)
    expect(Formatter.formatDate(0, 'yyyyMMMdd hh:mm:ss S')).toBe('20260303 14:05:09 42')
    expect(Formatter.formatDate(0, 'yy-M-d q')).toBe('26-3-3 1')
    // From 14:05:09.042 it is 9 h 54 min 50.958 s to midnight, and five whole days more to Monday.
    // The part of a second is dropped.
    expect(Formatter.getTimeToWeekRefresh()).toBe(5 * 86400 + 9 * 3600 + 54 * 60 + 50)
  })
})

describe('text lookup', () => {
  it('fills only the first place of each argument, literally', () => {
    const texts = LanguageManager.Instance
    // Before the start there is no table, so even a known key gives the empty text.
    expect(texts.getText('common_level', 1)).toBe('')
    void texts.initLanguageManager()
    expect(texts.getText('common_level')).toBe('Lv.{1}')
    // The first argument brings in two "{2}". The second argument, null, fills the first of them
    // with nothing, which leaves two spaces, and the other stays. The typed backslash and n become
    // a line break at the end.
    expect(texts.getText('common_level', '$& {2} {2}\\n', null)).toBe('Lv.$&  {2}\n')
    // Each object inherits a "constructor", so the lookup must ask for the table's own keys.
    expect(texts.getText('constructor' as never)).toBe('')
  })

  // The last number decides, and a closing colour tag may follow it. In 11 and 0.1 a digit or a
  // point stands before the final 1, so these take the second form.
  it.each([
    ['1', 'Coin'],
    ['<color=#55FF5C> 1 </color>', 'Coin'],
    ['<color=#55FF5C> 1\u00a0->\u00a02 </color>', 'Coins'],
    ['11', 'Coins'],
    ['0.1', 'Coins'],
  ])('bends a word by the value %s', (value, word) => {
    void LanguageManager.Instance.initLanguageManager()
    expect(LanguageManager.Instance.getText('property_type_1263', value)).toBe(`When dashing, drop${value}${word}`)
  })

  it('redraws a keyed label when the language changes, also while it is hidden', () => {
    const caption = label('Caption', '', { with: [use(LanguageKey, { languageKey: 'copy_succ' })] })
    // The node is hidden after it was added, because the component finds its label at the first
    // enable and ignores changes until then.
    engine.scene.addChild(caption).active = false
    LanguageManager.Instance.resetLanguageConfig()
    // The reset changes the table but tells nobody; the label is redrawn by this event.
    EventManager.Instance.emit(EventKey.LANGUAGE_CHANGE)
    expect(caption.get(Label).text).toBe('Copy Completed')
  })

  it('shrinks a label to its lines, gives up at a smallest size and grows back', () => {
    const title = label('Title', 'x', {
      size: [200, 50],
      label: { fontSize: 40, mode: 'grow' },
      with: [use(LabelHeightControl)],
    })
    // The size is read directly after the event, so the fitting must be done before emit returns.
    const sizeFor = (text: string) => {
      title.get(Label).text = text
      title.emit(CustomEventName.LABEL_TEXT_STRING_CHANGE)
      return title.get(Label).fontSize
    }
    engine.scene.addChild(title)
    expect(['ninechars ninechars ninechars', 'x\n'.repeat(20), 'short'].map(sizeFor)).toEqual([26, 10, 40])
  })
})

describe('unlock conditions', () => {
  // Wins are reported as a count, 3 of 4, but a difficulty as 1 or 0: the passed 4 meets 3 and
  // misses 5.
  it.each([
    [null, 0, true, 0],
    [Unlock.WIN_GAME_NUM, 3, true, 3],
    [Unlock.WIN_GAME_NUM, 4, false, 3],
    [Unlock.WIN_DIFFICULTY, 3, true, 1],
    [Unlock.WIN_DIFFICULTY, 5, false, 0],
    [Unlock.HIDDEN_BOSS, 0, false, 0],
    [Unlock.AD, 0, false, 0],
  ])('kind %s with value %d: reached %s, progress %d', (kind, value, reached, progress) => {
    DataManager.standIn({
      getWinGameNum: () => 3,
      getCurPassedMaxInstanceDifficulty: () => 4,
      isHiddenBossDone: () => false,
    })
    expect(GameManager.Instance.canUnlockWithConditionAndValue(kind, value)).toBe(reached)
    expect(GameManager.Instance.getUnlockConditionCurValue(kind, value)).toBe(progress)
  })

  it.each([
    [true, 'Watch Ad to Unlock'],
    [false, 'Select before a run, then wait 5 s'],
  ])('speak of an ad only where one will play (%s)', (hasProvider, requirement) => {
    void LanguageManager.Instance.initLanguageManager()
    vi.spyOn(SDKManager.Instance, 'hasAdProvider').mockReturnValue(hasProvider)
    expect(GameManager.Instance.getUnlockConditionInfo(Unlock.AD, 0)).toBe(requirement)
  })

  it('keep the hidden chapter nameless', () => {
    void LanguageManager.Instance.initLanguageManager()
    const requirement = GameManager.Instance.getUnlockConditionInfo(Unlock.WIN_INSTANCE, InstanceType.HIDDEN)
    expect(requirement).toBe('Unlock after clearing <color=#F6E9FF> ??? </color>')
    // The table is still the English one, so the missing blanks come from the check of the
    // language alone.
    vi.spyOn(LanguageManager.Instance, 'getLanguageType').mockReturnValue(LanguageType.RUSSIAN)
    const inQuotes = GameManager.Instance.getUnlockConditionInfo(Unlock.WIN_INSTANCE, InstanceType.HIDDEN)
    expect(inQuotes, 'only English needs the blanks').toContain('<color=#F6E9FF>???</color>')
  })
})

// Overlapping hits are masked together: "ab" and "bcd" cover the first four letters of "abcde".
// Case counts, and an emoji becomes one star although it takes two code units.
it.each([
  ['abcde', '****e'],
  ['ab AB ab', '** AB **'],
  ['xbcdx', '****x'],
  ['a😈b', 'a**'],
])('the word filter turns %s into %s', (text, masked) => {
  expect(new DirtyWordFilter(['ab', 'bcd', 'xbcd', '😈b']).dirtyWordFilter(text)).toBe(masked)
})
