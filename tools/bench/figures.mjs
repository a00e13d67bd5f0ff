/**
 * Turns lists of timings into printed figures; percentile picks one sample by rank from a sorted
 * copy, and medians, ratios and table lines rest on it.
 */
export function percentile(samples, share) {
  const sorted = [...samples].sort((a, b) => a - b)
  // The cap keeps a share of 1 on the last sample; four samples at 0.5 give index 2, the upper
  // middle.
  return sorted[Math.min(sorted.length - 1, Math.floor(sorted.length * share))]
}

export const median = (samples) => percentile(samples, 0.5)

export function timed(work) {
  const start = performance.now()
  work()
  return performance.now() - start
}

export function printTimes(name, samples, more = '') {
  const figure = (value) => value.toFixed(3).padStart(8)
  console.log(
    `  ${name.padEnd(26)}median${figure(median(samples))} ms   p99${figure(percentile(samples, 0.99))} ms   ${more}`,
  )
}

export const ratio = (samples, rival) => (median(samples) / median(rival)).toFixed(2)

export const describeCrowd = (size) =>
  Object.entries(size)
    .map(([kind, count]) => `${count} ${kind}`)
    .join(', ')
