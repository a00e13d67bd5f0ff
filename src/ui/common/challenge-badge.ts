/*
 * Builds a calendar button whose tooltip tells the daily challenge. The badge looks the challenge
 * up each time it is asked, but its visibility changes only when refresh is called.
 */
import type { DailyChallengeData } from '@/data/records'
import { type Node, type NodeOptions, use } from '@/engine'
import { CharaDataManager } from '@/managers'
import { iconButton, withParts } from '@/ui/kit'
import { DescriptionItemData, DescriptionType } from '@/ui/tooltip/description-item-data'
import { TooltipTarget } from '@/ui/tooltip/tooltip-target'

export function challengeTooltip(challenge: DailyChallengeData): DescriptionItemData {
  // The kind doubles as the item id, so customStr alone tells one challenge from another.
  const kind = DescriptionType.DailyChallenge
  const customStr = `${challenge.getTodayStr()}_${challenge.getChallengeStr()}`
  return new DescriptionItemData({ itemId: kind, descriptionType: kind, customStr })
}

/** Tells the rules of the run's daily challenge. */
export class ChallengeBadge extends TooltipTarget {
  /** It shows only in a run that has one. */
  refresh(): void {
    // Asks the tooltip's own source, so the badge is hidden exactly when there is nothing to tell.
    this.node.active = this.describe() !== null
  }

  protected describe(): DescriptionItemData | null {
    const challenge = CharaDataManager.Instance.getBattleDailyChallengeData()
    return challenge ? challengeTooltip(challenge) : null
  }
}

export function challengeBadge(options: NodeOptions): Node {
  return iconButton('DailyChallenge', 'sign_calendar', withParts(options, use(ChallengeBadge)))
}
