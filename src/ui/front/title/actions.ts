// Where the title's buttons lead.
import { EventKey } from '@/data/vocab'
import { DataManager, GameManager, SDKManager, UIManager } from '@/managers'
import { text } from '@/texts/text'
import { LATE_PRESS_SECONDS } from '@/ui/kit'

const game = () => GameManager.Instance

export function setUpRun(company: 'alone' | 'friend' | 'computer'): void {
  game().showBlackAnim(() => game().enterMain(false, company !== 'alone', company === 'computer'))
}

export function askToExit(): void {
  const exit = () => SDKManager.Instance.exit()
  const content = text('game_exit_content')
  game().showCommonConfirm(
    'game_exit_title',
    'game_exit_continue',
    'game_exit_back',
    content,
    exit,
    null,
    null,
    false,
    true,
  )
}

export function showAgeRating(): void {
  const content = text('game_age_tip_content')
  game().showCommonConfirmBig('game_age_tip_title', 'game_age_tip_continue', 'game_age_tip_back', content)
}

/** The record is made from the backup, so it comes before the deleting. */
function abandonStoredRun(): void {
  const profile = DataManager.Instance
  profile.addBattleRecordWithUnfinishedBattleData(false)
  profile.deleteUnfinishedBattleData()
  profile.deleteBackupBattleData()
  profile.checkAnyCanUnlocked()
}

/** The question is seen as the cover lifts, and can be answered a moment later. */
function shutOutLatePresses(): void {
  const question = UIManager.Instance.getUIControllerByName('UIConfirmController')
  if (!question || !UIManager.Instance.isUIOpened('UILoadingController')) return
  question.lockInput()
  question.listen(EventKey.LOADING_HIDING, () => question.after(LATE_PRESS_SECONDS, () => question.unlockInput()))
}

/** An online run cannot go on without its room; it stays stored. */
export function offerStoredRunOrUnlocks(): void {
  const run = DataManager.Instance.getUnfinishedBattleData()
  if (!run || run.isOnline()) return DataManager.Instance.checkAnyCanUnlocked()
  game().showCommonConfirm(
    'game_unfinished_battle_title',
    'game_unfinished_battle_continue',
    'game_unfinished_battle_back',
    text('game_unfinished_battle_content'),
    () => game().showBlackAnim(() => game().continueBattle()),
    abandonStoredRun,
  )
  shutOutLatePresses()
}
