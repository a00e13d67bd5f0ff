import { engine } from '@/engine'

/**
 * Writes a moment, given in milliseconds since 1970, as local time. The pattern's letters are y, M, d, h, m, s, q
 * (quarter) and S (milliseconds); only the first run of each is replaced, and a run of several is padded.
 */
export function formatDate(milliseconds: number, pattern: string): string {
  const { year, month, day, hour, minute, second, millisecond } = engine.platform.clock.local(milliseconds)
  const fields = { M: month, d: day, h: hour, m: minute, s: second, q: Math.ceil(month / 3) }
  let text = pattern.replace(/y+/, (run) => String(year).slice(-run.length))
  for (const [letter, value] of Object.entries(fields)) {
    text = text.replace(new RegExp(`${letter}+`), (run) => String(value).padStart(Math.min(run.length, 2), '0'))
  }
  return text.replace('S', String(millisecond))
}
