import { ownPlayer } from '@/app/focus/press-button'
import { sharesScreen } from '@/ui/common/seating'

/** The players who shop on this machine: online only the own one. */
export function customers(): readonly number[] {
  return sharesScreen() ? [0, 1] : [ownPlayer()]
}
