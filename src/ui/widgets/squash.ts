import type { Tween } from '@/engine'

/** How much wider and flatter a thing gets in each of four swings; a negative swing makes it thin and tall. */
export const SQUASH = {
  strong: [0.2, -0.15, 0.1, -0.05],
  hover: [0.1, -0.08, 0.05, -0.02],
  idle: [0.1, -0.05, 0.03, -0.015],
}

const STEP_SECONDS = 0.04

interface Squashable {
  y: number
  scaleX: number
  scaleY: number
}

/** Adds the swings to a chain, each followed by the way back to rest. Given a `dip`, the thing sinks as it flattens. */
export function playSquash<T extends Squashable>(chain: Tween<T>, swings: readonly number[], dip = 0): Tween<T> {
  const steps = chain as unknown as Tween<Squashable>
  for (const swing of swings.flatMap((one) => [one, 0])) {
    steps.to(STEP_SECONDS, { scaleX: 1 + swing, scaleY: 1 - swing, ...(dip ? { y: -dip * swing } : {}) })
  }
  return chain
}
