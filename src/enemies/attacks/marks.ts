import type { Creature } from '../body/creature'

/** A mark is wider than its blow by a character's body, so that it hurts exactly who stands inside. */
export const MARK_SLACK = 56

export interface Lane {
  width: number
  length: number
  /** Of a charge that steers: for so long the lane stays on the creature, and shortens to what is left of the way. */
  steeredSeconds?: number
}

/** Marks a charge, which hurts by touch, as far as it comes by the creature's pace at this moment. */
export function chargeLane(creature: Creature, speedRate: number, seconds: number): Lane {
  const width = creature.node.box.width + MARK_SLACK
  return { width, length: creature.pace(speedRate) * seconds + width / 2 }
}
