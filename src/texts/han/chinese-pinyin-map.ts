// Made by tools/makers/han-readings.mjs from the Unihan database; see public/LICENSE-unicode.txt.
import runs from './readings.json'

/** Code point → its Mandarin readings, divided by commas, the commonest first. */
const ChinesePinYinMap: ReadonlyMap<number, string> = new Map(
  Object.entries(runs).flatMap(([first, entries]) =>
    entries.split(' ').map((readings, step) => [Number(first) + step, readings] as const),
  ),
)

export default ChinesePinYinMap
