/** Rounds to that many decimals, halves upward; without decimals the value stays as it is. */
export function fixNum(x: number, digits: number): number {
  if (digits <= 0) return x
  const factor = 10 ** digits
  return Math.round(x * factor) / factor
}
