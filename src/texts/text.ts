import { LanguageManager } from '@/managers'
import { LANGUAGES } from './index'
import type { TextKey } from './keys'

/** The text of a key in the player's language. */
export const text = (key: TextKey, ...args: (string | number)[]) => LanguageManager.Instance.getText(key, ...args)

const language = () => LANGUAGES[LanguageManager.Instance.getLanguageType()]

/** A number with the decimal sign of the player's language. */
export const inWriting = (value: number | string) => String(value).replaceAll('.', language().decimalSign)

/** A number with its thousands set apart, too. */
export function inFull(value: number): string {
  const [whole, decimals] = String(value).split('.')
  return inThrees(whole) + (decimals ? language().decimalSign + decimals : '')
}

/** A number from a billion on in the largest unit that it reaches, with one decimal if it is short. */
export function inUnits(value: number): string {
  const [power, unit] = Object.entries(language().units).findLast(([power]) => value >= 10 ** Number(power)) ?? [0, '']
  const share = value / 10 ** Number(power)
  return inWriting(share < 100 ? (Math.floor(10 * share) / 10).toFixed(1) : Math.floor(share)) + unit
}

/** The digits of a whole number in threes, as the player's language sets them apart. */
export const inThrees = (digits: string) => digits.replace(/\B(?=(\d{3})+$)/g, language().thousandsSign)
