/** Writes a stat's value; `cap` is its upper limit, for the stats that have one. */
export type StatFormat = (value: number, cap: number) => string

/** Halves go away from zero. */
export const decimal = (value: number): string =>
  ((Math.sign(value) * Math.round(Math.abs(value) * 10)) / 10).toFixed(1)
export const whole = (value: number): string => `${Math.round(value)}`
export const percent = (value: number): string => `${decimal(100 * value)}%`
export const capped: StatFormat = (value, cap) => `${percent(value)} | ${percent(cap)}`

export const signed =
  (format: (value: number) => string): StatFormat =>
  (value) =>
    value < 0 ? format(value) : `+${format(value)}`

export const withEffect =
  (effect: (value: number) => number): StatFormat =>
  (value) =>
    `${decimal(value)} (${percent(effect(value))})`
