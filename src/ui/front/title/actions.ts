// Where the title's buttons lead.
import { BattleConstConfig } from '@/data/config/battle-const'
import type { BattleData } from '@/data/run/battle-data'
import { DataManager, GameManager, SDKManager, UIManager } from '@/managers'
import { text } from '@/texts/text'
import { ask } from '@/ui/common/ask'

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

/** An online run cannot go on without its room. */
function storedRun(): BattleData | undefined {
  const run = DataManager.Instance.getUnfinishedBattleData()
  return run?.isOnline() ? undefined : run
}

/** The record is made from what is stored, so it comes before the deleting. */
function abandonStoredRun(run: BattleData): void {
  const profile = DataManager.Instance
  // Until its first endless day is over, the victory on record says all about a run.
  if (run.getCurDayCount() !== BattleConstConfig.GameTotalDay) profile.addBattleRecordWithUnfinishedBattleData(false)
  profile.deleteUnfinishedBattleData()
  profile.deleteBackupBattleData()
}

/** The next question can open only when the one that is being answered has closed. */
function afterThisQuestion(open: () => void): void {
  game().registerTimer(open, 0.01)
}

/** The words are those of the pause menu. */
function askToGiveUp(run: BattleData, giveUp: () => void, onKept: () => void): void {
  const isEndless = run.getCurDayCount() >= BattleConstConfig.GameTotalDay
  ask('game_confirm_back', giveUp, {
    content: isEndless ? 'game_confirm_back_content_2' : 'game_confirm_back_content',
    isLoss: true,
    onCancel: () => afterThisQuestion(onKept),
  })
}

/** Only the button gives the run up, after a second question. With Back or Esc it stays stored, and is offered again. */
function offerToContinue(run: BattleData, onGivenUp: () => void, onLeave: () => void): void {
  const giveUp = () => {
    abandonStoredRun(run)
    onGivenUp()
  }
  const answer = (isContinued: boolean) => {
    if (isContinued) return game().showBlackAnim(() => game().continueBattle())
    afterThisQuestion(() => askToGiveUp(run, giveUp, () => offerToContinue(run, onGivenUp, onLeave)))
  }
  const data = {
    callback: answer,
    onLeave,
    titleKey: 'game_unfinished_battle_title',
    confirmKey: 'game_unfinished_battle_continue',
    cancelKey: 'game_unfinished_battle_back',
    content: text('game_unfinished_battle_content'),
  } as const
  UIManager.Instance.open('UIConfirmController', { data, onFailed: onLeave })
}

export function offerStoredRunOrUnlocks(): void {
  const run = storedRun()
  const offerUnlocks = () => DataManager.Instance.checkAnyCanUnlocked()
  if (run) offerToContinue(run, offerUnlocks, offerUnlocks)
  else offerUnlocks()
}

/** A new run takes the place of the stored one, so that has to be given up first. */
export function beforeNewRun(start: () => void): void {
  const run = storedRun()
  if (run) offerToContinue(run, start, () => {})
  else start()
}
