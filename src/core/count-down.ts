/** Shorter than any wait that means something, and longer than what sums of frames are off by. */
const CRUMB = 0.001

/**
 * What is left of a wait after `dt` more seconds; below 0 it tells how late the frame is. Frames of a 60th of a second
 * add up to a trifle less than the wait that they fill, which must not cost another frame: such a rest is 0.
 */
export function countDown(left: number, dt: number): number {
  const rest = left - dt
  return rest < CRUMB && rest > -CRUMB ? 0 : rest
}
