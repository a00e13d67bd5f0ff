import { Vec2 } from '@/engine'
import { BattleProcessManager } from '@/managers'
import type { Creature } from '../body/creature'

/** A mark is wider than its blow by a character's body, so that it hurts exactly who stands inside. */
export const MARK_SLACK = 56

export interface Lane {
  width: number
  length: number
  /** Of a charge that steers: for so long the lane stays on the creature, and shortens to what is left of the way. */
  steeredSeconds?: number
}

/** Running along a wall must not count as running into it. */
const GRAZE = 0.1
const wanted = new Vec2()
const possible = new Vec2()

/** Marks a charge, which hurts by touch, as far as it comes unless the creature is slowed. */
export function chargeLane(creature: Creature, speedRate: number, seconds: number): Lane {
  const width = creature.node.box.width + MARK_SLACK
  return { width, length: creature.pace(speedRate) * seconds + width / 2 }
}

/** Whether the next step of a charge meets a wall. It has to end there, since sliding on would leave the lane. */
export function isBlocked({ node, _tempDirection, _moveSpeed }: Creature, dt: number): boolean {
  possible.copy(node.getWorldPosition(wanted).addScaled(_tempDirection, _moveSpeed * dt))
  BattleProcessManager.Instance.resetPosByMapSize(possible)
  return Vec2.distanceSquared(wanted, possible) > GRAZE ** 2
}
