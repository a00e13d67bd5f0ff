// How the screens between two days hand over to each other, and the last of them to the next day.
import type { DataOf, PlainScreenName } from '@/app/screens/ui-form'
import { BattleProcessManager, DataManager, GameManager, UIManager } from '@/managers'
import type { ScreenController } from '@/ui/kit'

const COVER_RETRY_SECONDS = 0.1

const uncover = () => GameManager.Instance.hideBlackAnim()

/** Covers the screen and closes it; `next` owes the uncovering. A cover that is still lifting is waited for. */
export function leaveUnderCover(screen: ScreenController, next: () => void): void {
  if (UIManager.Instance.isUIOpened('UILoadingController')) {
    return screen.after(COVER_RETRY_SECONDS, () => leaveUnderCover(screen, next))
  }
  GameManager.Instance.showBlackAnim(() => {
    // The battle may have been left meanwhile.
    if (!screen.valid) return uncover()
    screen.close()
    next()
  })
}

export function openUnderCover<Name extends PlainScreenName>(
  name: Name,
  onFailed: () => void,
  data?: DataOf<Name>,
): void {
  UIManager.Instance.open<PlainScreenName>(name, { data, onOpened: uncover, onFailed })
}

export function startNextDay(): void {
  BattleProcessManager.Instance.enterNextDay()
  uncover()
}

/** To the route map, which saves the run. An endless run has none: it is saved here and goes straight on. */
export function goOnward(): void {
  if (!BattleProcessManager.Instance.isInfinite()) {
    return openUnderCover('UIBattleChooseController', startNextDay, { IsOpenFromStart: false })
  }
  DataManager.Instance.saveUnfinishedBattleData()
  startNextDay()
}
