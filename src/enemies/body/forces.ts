// Knock-back and the push between overlapping bodies: extra velocities on top of a creature's own walk.
// All layers of the field share one origin, so nodes are compared by their local positions.
import { FORCE_SCALE, FRICTION, weaken } from '@/battle/world/forces'
import { Const } from '@/data/vocab'
import { type Node, Vec2 } from '@/engine'
import { GameManager } from '@/managers'
import type { Creature } from './creature'

/** The power of a touch between a minion and what it fights. */
export const TOUCH_POWER = Const.BACK_POWER_FACTOR
const OVERLAP_PUSH = (FORCE_SCALE * 0.3) / 2
const IMPULSE_PUSH = 0.1 * 0.6

const away = new Vec2()
const push = new Vec2()

export function knockAway(creature: Creature, from: Node, power: number): void {
  away.set(creature.node.x - from.x, creature.node.y - from.y).normalize()
  creature._backPowerForce.addScaled(away, power * FORCE_SCALE)
}

export function decayForces(creature: Creature, dt: number): void {
  if (creature._pushForce.isZero() && creature._backPowerForce.isZero()) return
  const share = FRICTION ** (dt * GameManager.Instance.getTargetFrameRate())
  weaken(creature._pushForce, share)
  weaken(creature._backPowerForce, share)
}

/** What an overlapping creature does to this one, harder when it walks into it. The returned vector is valid until the next call. */
export function pushFrom(creature: Creature, other: Creature): Vec2 | null {
  if (creature._collisionPriority > other._collisionPriority) return null
  const distance = push.set(creature.node.x - other.node.x, creature.node.y - other.node.y).length()
  if (distance === 0) return null
  push.scale(1 / distance)
  const overlap = (creature.node.box.width + other.node.box.width) / 2 - distance
  const strength = overlap * OVERLAP_PUSH + Math.max(0, push.dot(other._tempVelocity)) * IMPULSE_PUSH
  return strength > 0 ? push.scale(strength) : null
}
