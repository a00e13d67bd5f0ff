import type { TagType } from '@/data/vocab'
import { CharaDataManager } from '@/managers'

/** The tags of a player's build, the most frequent first. */
export function ownedTags(player: number): TagType[] {
  return [...CharaDataManager.Instance.getCurTags(player)]
    .filter(([, count]) => count > 0)
    .toSorted(([tagA, countA], [tagB, countB]) => countB - countA || tagA - tagB)
    .map(([tag]) => tag)
}
