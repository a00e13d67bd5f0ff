/*
 * Builds a transparent clock over an optional backing; `showClock` later turns its hand and fades
 * in the whole node, backing included.
 */
import { type Node, node } from '@/engine'
import { fadeTo, picture, spin } from '@/ui/kit'

/** Unseen until `showClock`. */
export function waitingClock(name: string, backing: Node | null = null): Node {
  return node(name, { opacity: 0 }, backing, picture('Clock', 'spinner'), picture('Loading', 'spinner_hand'))
}

export function showClock(clock: Node): void {
  spin(clock.at('Loading'), -1)
  fadeTo(clock, 255)
}
