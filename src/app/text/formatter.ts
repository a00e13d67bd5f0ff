/*
 * Gathers the conversions from numbers, durations and dates to display texts, along with the
 * countdowns to the next day, week or interval. The methods share small helpers for padding,
 * truncating and finding local midnight, and call one another through `Formatter` itself, not
 * `this`, so they also work when passed around on their own. Whatever depends on the present
 * moment reads the game manager's time stamp, while local calendar fields come from the platform's
 * clock.
 */
import { formatDate } from '@/core/format-date'
import { fixNum } from '@/core/rounding'
import { engine } from '@/engine'
import { GameManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { inThrees, inUnits, text } from '@/texts/text'

const MINUTE = 60
const HOUR = 3600
const DAY = 86400
/**
 * Months and years are flat lengths here and follow no calendar.
 */
const MONTH = 30 * DAY
const YEAR = 365 * DAY
const KILOBYTE = 1024

/** From how many characters on an integer is shortened, by what, and to which suffix. */
const BIG_UNITS = [
  { length: 13, size: 1e12, suffix: 'T' },
  { length: 10, size: 1e9, suffix: 'B' },
  { length: 7, size: 1e6, suffix: 'M' },
  { length: 5, size: 1e3, suffix: 'K' },
]

const now = () => GameManager.Instance.getTimeStamp()
/**
 * The platform's clock works in milliseconds, hence the factor on the way in and out.
 */
const midnightBefore = (timeStamp: number) => engine.platform.clock.midnight(timeStamp * 1000) / 1000
const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0')
const clock = (...fields: number[]) => fields.map(twoDigits).join(':')
/**
 * A text is read up to its first character that is no digit, and one that doesn't start with a
 * number gives NaN, which callers must catch.
 */
const integerPart = (n: number | string) => (typeof n === 'number' ? Math.trunc(n) : Number.parseInt(n, 10))

function secondsIntoDay(timeStamp: number): number {
  const { hour, minute, second } = engine.platform.clock.local(timeStamp * 1000)
  return HOUR * hour + MINUTE * minute + second
}

/** Monday is 1, Sunday 7. */
function weekdayOf(timeStamp: number): number {
  const { year, month, day } = engine.platform.clock.local(timeStamp * 1000)
  // Zeller's congruence, in whose years January and February come last.
  const [y, m] = month < 3 ? [year - 1, month + 12] : [year, month]
  const leapDays = Math.floor(y / 4) - Math.floor(y / 100) + Math.floor(y / 400)
  // The 5 and the 1 shift the result so that Monday comes out as 1. For 1 January 2024, y is 2023
  // and m is 13: 1 + 36 + 2023 + 490 + 5 = 2555, which 7 divides evenly, so the result is 0 + 1.
  return ((day + Math.floor((13 * (m + 1)) / 5) + y + leapDays + 5) % 7) + 1
}

/** Turns numbers, durations and dates into texts. Dates are local; time stamps are in seconds unless named otherwise. */
export const Formatter = {
  fixNum,

  formatNumberWithSplit(n = 0): string {
    const whole = String(Math.trunc(n))
    // From 1e21 on, `String` writes an exponent, which can't be grouped in threes.
    return Math.abs(n) < 1e21 ? inThrees(whole) : whole
  },

  /** Whole up to a billion, and then in the units of the player's language. */
  formatHealth(n: number): string {
    return n < 1e9 ? Formatter.formatNumberWithSplit(Math.round(n)) : inUnits(n)
  },

  formatBigNumber(n: number | string = 0, digits = 2, split = true): string {
    const whole = integerPart(n)
    if (!Number.isFinite(whole)) return ''
    // A number from 1e21 on is written like "1e+21", whose five characters would pick the K;
    // Infinity picks the largest unit instead.
    const length = Math.abs(whole) < 1e21 ? String(whole).length : Infinity
    const unit = BIG_UNITS.find((big) => length >= big.length)
    // Without `split` a short number comes back just as it was given, fraction included.
    if (!unit) return split ? Formatter.formatNumberWithSplit(whole) : String(n)
    const quotient = whole / unit.size
    // A negative `digits` rounds down to at most two decimals and drops trailing zeros: 12000
    // gives "12K", where two digits give "12.00K".
    return `${digits >= 0 ? quotient.toFixed(digits) : Math.floor(100 * quotient) / 100}${unit.suffix}`
  },

  formatChineseBigNumber(n: number | string = 0): string {
    const whole = integerPart(n)
    if (!Number.isFinite(whole)) return ''
    const length = String(whole).length
    if (length >= 9) return `${whole / 1e8}${text('common_unit_one_billion')}`
    // The quotient keeps all its decimals: 123456 becomes 12.3456 and the unit.
    return length >= 5 ? `${whole / 1e4}${text('common_unit_ten_thousand')}` : String(n)
  },

  formatFileSize(bytes: number): string {
    if (bytes < KILOBYTE) return `${bytes}B`
    return bytes < KILOBYTE ** 2 ? `${(bytes / KILOBYTE).toFixed(1)}KB` : `${(bytes / KILOBYTE ** 2).toFixed(1)}MB`
  },

  /** Breaks the line at the first blank from that index on. */
  formatEnglishWords(words: string, from: number): string {
    const blank = words.indexOf(' ', from)
    return blank < 0 ? words : `${words.slice(0, blank)}\n${words.slice(blank + 1)}`
  },

  /** Unlike the texts of the language tables, these templates count from "{0}" and fill every occurrence. */
  formatText(template: string, ...args: (string | number | boolean | null | undefined)[]): string {
    // The replacement is a function so that a "$" in an argument is not read as a replacement
    // pattern. Null and undefined fill in as nothing.
    return args.reduce<string>(
      (filled, arg, index) => filled.replaceAll(`{${index}}`, () => String(arg ?? '')),
      template,
    )
  },

  shortenText(words: string, max: number, ellipsis = false): string {
    // Splitting by code points keeps a surrogate pair whole. The ellipsis comes on top of `max`.
    const characters = Array.from(words)
    return characters.length <= max ? words : characters.slice(0, max).join('') + (ellipsis ? '...' : '')
  },

  formatTimeStr(seconds: number): string {
    return seconds < HOUR ? Formatter.formatTime_second_countdown(seconds) : Formatter.formatTime_hms(seconds)
  },
  // Each field is rounded down by `twoDigits`: 3725 gives 1.03, 2.08 and 5, so "01:02:05". Hours
  // don't wrap at a day.
  formatTime_hms: (seconds: number): string => clock(seconds / HOUR, (seconds % HOUR) / MINUTE, seconds % MINUTE),
  // Takes minutes and wraps at midnight: 1500 gives "01:00".
  formatTime_hm: (minutes: number): string => clock((minutes / 60) % 24, minutes % 60),
  formatTime_min: (seconds: number): string =>
    `${Math.floor(seconds / HOUR)}时${Math.floor((seconds % HOUR) / MINUTE)}分`,
  formatTime_second: (seconds: number): string => `${Math.floor(seconds / MINUTE)}分${Math.floor(seconds % MINUTE)}秒`,
  formatTime_second_countdown: (seconds: number): string => clock(seconds / MINUTE, seconds % MINUTE),

  formatTime_day(seconds?: number | null): string {
    const time = seconds ?? 0
    // From a day on, minutes and seconds are dropped: 90000 gives "01d:01h".
    return time < DAY ? Formatter.formatTime_hms(time) : `${twoDigits(time / DAY)}d:${twoDigits((time % DAY) / HOUR)}h`
  },

  getFormatMsgTime(seconds: number): string {
    const counts: [TextKey, number][] = [
      ['common_year', seconds / YEAR],
      ['common_month', (seconds % YEAR) / MONTH],
      ['common_day', (seconds % MONTH) / DAY],
      ['common_hour', (seconds % DAY) / HOUR],
      ['common_minute', (seconds % HOUR) / MINUTE],
      ['common_second', seconds % MINUTE],
    ]
    // Units that come to nothing are left out, so 3605 shows an hour and five seconds; the
    // fallback below keeps zero from giving an empty text.
    const parts = counts.map(([key, count]) => (count >= 1 ? `${Math.floor(count)}${text(key)}` : ''))
    return parts.join('') || `0${text('common_second')}`
  },

  formatDate,
  getHourAndSMin: (milliseconds: number): string => formatDate(milliseconds, 'hh:mm'),
  /** Of a moment in milliseconds, or of a date text. */
  formatDateToTimeStamp: (date: number | string): number =>
    (typeof date === 'string' ? engine.platform.clock.parse(date) : date) / 1000,
  formatTimeStampToDate: (timeStamp: number): string => formatDate(timeStamp * 1000, 'yyyy-MM-dd'),

  // Counts to the day's last second, so it runs from 86399 at midnight down to 0.
  getTimeToRefresh: (): number => DAY - 1 - secondsIntoDay(now()),
  getTimeToNDayRefresh: (days: number): number => Formatter.getTimeToRefresh() + DAY * (days - 1),
  /** The week ends with Sunday. */
  getTimeToWeekRefresh: (): number => Formatter.getTimeToRefresh() + DAY * (7 - weekdayOf(now())),
  getCDTime: (timeStamp: number): number => Math.ceil(timeStamp - now()),

  getNextSecondByIntervalDayFromTs(start: number, days: number): number {
    const elapsed = now() - start
    // A start still ahead gives 0. Otherwise the result is never 0, since a full interval begins
    // at each boundary: with one day and 90000 seconds elapsed, 86400 - 3600 = 82800 remain.
    return elapsed < 0 ? 0 : DAY * days - (elapsed % (DAY * days))
  },

  getNextTsByIntervalDayFromTs(start: number, days: number): number {
    return now() + Formatter.getNextSecondByIntervalDayFromTs(start, days)
  },

  // Counts the midnights between the two, in either order, not full days: 23:59 to 00:01 is 1.
  getCrossDayFromTsToTs(a: number, b: number): number {
    // Rounded, because a day on which the clocks change is an hour short or long.
    return Math.round(Math.abs(midnightBefore(a) - midnightBefore(b)) / DAY)
  },
}
