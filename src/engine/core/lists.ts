/** Takes the first occurrence out in place and tells whether there was one. */
export function remove<T>(list: T[], value: T): boolean {
  const index = list.indexOf(value)
  if (index < 0) return false
  for (let i = index + 1; i < list.length; i++) list[i - 1] = list[i]
  list.pop()
  return true
}

/** Keeps, in place and in order, the entries that pass the test. */
export function retain<T>(list: T[], keep: (value: T) => boolean): void {
  let kept = 0
  for (let i = 0; i < list.length; i++) if (keep(list[i])) list[kept++] = list[i]
  list.length = kept
}
