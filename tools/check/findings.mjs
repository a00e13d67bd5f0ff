/** Collects what is wrong, by file. The same finding is kept once. */
export class Findings {
  errors = new Set()
  /** What is allowed but worth a look. */
  remarks = new Set()

  /** A reporter for one place: `bad(what)` notes an error, `bad.unless(holds, what)` tests first. */
  at(file, place) {
    const line = (what) => `${file}  ${place}: ${what}`
    const bad = (what) => void this.errors.add(line(what))
    bad.unless = (holds, what) => holds || bad(what)
    bad.remark = (what) => void this.remarks.add(line(what))
    return bad
  }
}

export const range = (first, last) => Array.from({ length: last - first + 1 }, (_, i) => first + i)
export const isBetween = (value, low, high) => value >= low && value <= high
export const sum = (numbers) => numbers.reduce((total, number) => total + number, 0)

/** Names the ids that a list lacks and those it should not hold. */
export function expectIds(bad, found, wanted) {
  const missing = wanted.filter((id) => !found.includes(id))
  const surplus = found.filter((id) => !wanted.includes(id))
  bad.unless(missing.length === 0, `missing ${missing.join(', ')}`)
  bad.unless(surplus.length === 0, `nothing asks for ${surplus.join(', ')}`)
}
