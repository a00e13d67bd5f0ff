import { clamp } from '@/engine'
import { DataManager } from '@/managers'

/** The player's setting for minions, their names and their shadows, from 0 to 255. */
export function minionOpacity(): number {
  return 255 * clamp(DataManager.Instance.getMinionOpacity(), 0, 1)
}
