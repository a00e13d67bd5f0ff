import type { Creature } from '../body/creature'

/** A mark is wider than its blow by a character's body, so that it hurts exactly who stands inside. */
export const MARK_SLACK = 56

/** Of the lane that marks a charge, which hurts by touch. */
export const laneWidth = ({ node }: Creature): number => node.box.width + MARK_SLACK
