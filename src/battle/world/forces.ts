// What the pushes on characters and on creatures have in common.
import type { Vec2 } from '@/engine'

/** Units a second of one point of power. */
export const FORCE_SCALE = 10
/** The share of a force that is left after a frame of the target rate. */
export const FRICTION = 0.9

/** Keeps a share of the force, and ends what has become too small to see. */
export function weaken(force: Vec2, kept: number): void {
  force.x = Math.abs(force.x) < 1 ? 0 : force.x * kept
  force.y = Math.abs(force.y) < 1 ? 0 : force.y * kept
}
