// Building blocks for saying what a field of a message may hold. The other player's game is not trusted.

type Check<T> = (value: unknown) => value is T
export type Shape = Record<string, Check<unknown>>
export type Checked<Fields extends Shape> = {
  [Name in keyof Fields]: Fields[Name] extends Check<infer T> ? T : never
}

export const flag: Check<boolean> = (value) => typeof value === 'boolean'

/**
 * Both ends are allowed. NaN fails either comparison and so is refused, and finite bounds also
 * keep out the Infinity that `JSON.parse` makes of 1e999.
 */
export const between =
  (least: number, most: number): Check<number> =>
  (value): value is number =>
    typeof value === 'number' && value >= least && value <= most

/**
 * The test runs only on a value that has passed the check, so it may rely on the type. Any truthy
 * result will do, such as a record found by its id.
 */
export const where =
  <T>(check: Check<T>, test: (value: T) => unknown): Check<T> =>
  (value): value is T =>
    check(value) && Boolean(test(value))

export const wholeBetween = (least: number, most: number) => where(between(least, most), Number.isInteger)

export const text =
  (maxLength: number): Check<string> =>
  (value): value is string =>
    typeof value === 'string' && value.length <= maxLength

export const oneOf =
  <const T>(options: readonly T[]): Check<T> =>
  (value): value is T =>
    options.includes(value as T)

/**
 * A numeric enum's object also maps numbers back to names: `{ A: 0 }` has the values 'A' and 0.
 * The filter keeps the 0, so names do not pass.
 */
export const memberOf = <T extends number>(enumeration: Record<string, T | string>): Check<T> =>
  oneOf(Object.values(enumeration).filter((member): member is T => typeof member === 'number'))

/**
 * The length is tested first, so an overlong list is refused without looking at its items.
 */
export const listOf =
  <T>(item: Check<T>, most: number, least = 0): Check<readonly T[]> =>
  (value): value is readonly T[] =>
    Array.isArray(value) && value.length >= least && value.length <= most && value.every(item)

export const orMissing =
  <T>(check: Check<T>): Check<T | undefined> =>
  (value): value is T | undefined =>
    value === undefined || check(value)

export const orNull =
  <T>(check: Check<T>): Check<T | null> =>
  (value): value is T | null =>
    value === null || check(value)

/**
 * Arrays pass too.
 */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null

/** The name of the first field that does not fit, if there is one. */
export function faultyField(shape: Shape, record: Record<string, unknown>): string | undefined {
  // An absent field reads as undefined and fails unless its check is `orMissing`. Fields that the
  // shape does not name go unnoticed, so an empty shape accepts every record.
  for (const name in shape) if (!shape[name](record[name])) return name
  return undefined
}

/** Null when the text is not the JSON of such a record. */
export function parseRecord<Fields extends Shape>(json: string, shape: Fields): Checked<Fields> | null {
  try {
    const record: unknown = JSON.parse(json)
    return isRecord(record) && !faultyField(shape, record) ? (record as Checked<Fields>) : null
  } catch {
    return null
  }
}
