// How numbers are written into descriptions.
import { fixNum } from '@/core/rounding'
import { LanguageType } from '@/data/vocab'
import { LanguageManager } from '@/managers'
import { inFull, text } from '@/texts/text'

const NEUTRAL = '#DDFFFE'
const GOOD = '#55FF5C'
const BAD = '#FF5555'

export type Rounding = (value: number) => number
export const exact: Rounding = (value) => value
export const tenths: Rounding = (value) => fixNum(value, 1)
export const hundredths: Rounding = (value) => fixNum(value, 2)

export interface Form {
  /**
   * 'aboveZero' leaves 0 without a sign, while 'always' writes the plus before 0 too.
   */
  plus: 'never' | 'aboveZero' | 'always'
  /**
   * 'asLine' leaves the decision to the caller's `isPercentageLine`, so one form serves flat and
   * percentage lines.
   */
  percentSign: 'never' | 'asLine' | 'always'
  /** Any amount but 0 hurts the player. */
  isPenalty?: boolean
}
export const count: Form = { plus: 'never', percentSign: 'never' }
export const countBonus: Form = { plus: 'aboveZero', percentSign: 'never' }
export const plusCount: Form = { plus: 'always', percentSign: 'never' }
export const amount: Form = { plus: 'never', percentSign: 'asLine' }
export const bonus: Form = { plus: 'aboveZero', percentSign: 'asLine' }
export const percent: Form = { plus: 'never', percentSign: 'always' }
export const percentBonus: Form = { plus: 'aboveZero', percentSign: 'always' }
export const plusPercent: Form = { plus: 'always', percentSign: 'always' }
/**
 * `isPenalty` changes the colour in `withLiveValue` and nothing in `written`.
 */
export const penalty: Form = { ...amount, isPenalty: true }
/**
 * `plus` must follow the spread, or the 'never' inherited from `amount` would win.
 */
export const plusPenalty: Form = { ...penalty, plus: 'always' }

/**
 * With `bonus` on a percentage line, 5 becomes "+5%" and 0 becomes "0%", as the plus needs a value
 * above 0.
 */
export function written(value: number, form: Form, isPercentageLine = false): string {
  const hasPlus = form.plus === 'always' || (form.plus === 'aboveZero' && value > 0)
  const hasPercent = form.percentSign === 'always' || (form.percentSign === 'asLine' && isPercentageLine)
  return `${hasPlus ? '+' : ''}${inFull(value)}${hasPercent ? '%' : ''}`
}

export function colorOfGain(gain: number): string {
  // This also catches -0, which `withLiveValue` produces for a penalty of 0.
  if (gain === 0) return NEUTRAL
  return gain > 0 ? GOOD : BAD
}

/** English texts put their placeholders right against the words, so the value brings its own blanks. */
export function inserted(value: string, color: string): string {
  const blank = LanguageManager.Instance.getLanguageType() === LanguageType.ENGLISH ? ' ' : ''
  return `<color=${color}>${blank}${value}${blank}</color>`
}

/** Appends what an effect gives right now. A value that came from dividing by 0 shows as 0. */
export function withLiveValue(description: string, live: number, form: Form, isPercentageLine = false): string {
  // Must come before the colour is chosen: NaN is neither 0 nor above it, so `colorOfGain` would
  // paint it as a loss.
  const value = Number.isFinite(live) ? live : 0
  // A penalty of 5 and one of -5 both become -5 here and turn red; the written value keeps its own
  // sign.
  const color = colorOfGain(form.isPenalty ? -Math.abs(value) : value)
  const tip = text('property_current_tip', inserted(written(value, form, isPercentageLine), color))
  // When the text lookup gives nothing, the description stays as it was, without a trailing blank.
  return tip ? `${description} ${tip}` : description
}
