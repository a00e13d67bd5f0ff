// What the profile keeps of a run that has ended.
import { AchievementName as Achievement, BattleInfoType, DirectWinType, GuideStage, InstanceType } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager, DataManager, ReportManager } from '@/managers'
import { erosionLevel, someoneStoodStill } from '@/ui/common/run-facts'

export interface Outcome {
  isWin: boolean
  directWinType: DirectWinType
}

/**
 * An instance type without an entry here earns no chapter achievement, and `achievementsOf` then
 * leaves the chapter out.
 */
const CHAPTERS: Partial<Record<InstanceType, Achievement>> = {
  [InstanceType.MAIN]: Achievement.PASS_CHAPTER_1,
  [InstanceType.EPISODE_2]: Achievement.PASS_CHAPTER_2,
  [InstanceType.EPISODE_3]: Achievement.PASS_CHAPTER_3,
  [InstanceType.EPISODE_4]: Achievement.PASS_CHAPTER_4,
  [InstanceType.HIDDEN]: Achievement.PASS_CHAPTER_5,
  [InstanceType.BOSS_RUSH]: Achievement.PASS_CHAPTER_6,
}

const isDirectWin = ({ directWinType }: Outcome) => directWinType !== DirectWinType.NONE

export function isHiddenBossWin(outcome: Outcome): boolean {
  // The trigger alone is not enough: a lost run or a direct win gives false even when the hidden
  // boss was triggered.
  return outcome.isWin && !isDirectWin(outcome) && CharaDataManager.Instance.isTriggerHiddenBoss()
}

/**
 * Asked only after a victory, and granted in this order. The steps add up: an Erosion of 50 earns
 * both 20 and 50.
 */
const VICTORY_ACHIEVEMENTS: [Achievement, (outcome: Outcome) => boolean][] = [
  [Achievement.PASS_DIFFICULTY_5, () => BattleProcessManager.Instance.isMaxInstanceDifficulty()],
  [Achievement.PASS_CUSTOM_DIFFICULTY_20, () => erosionLevel() >= 20],
  [Achievement.PASS_CUSTOM_DIFFICULTY_50, () => erosionLevel() >= 50],
  [Achievement.PASS_CUSTOM_DIFFICULTY_70, () => erosionLevel() >= 70],
  [Achievement.KILL_HIDDEN_BOSS, isHiddenBossWin],
  [Achievement.ANY_SPECIAL_WIN, isDirectWin],
  [Achievement.KILL_BOSS_BY_NO_MOVE, (outcome) => !isDirectWin(outcome) && someoneStoodStill()],
  [Achievement.DAILY_CHALLENGE_DONE, () => CharaDataManager.Instance.getBattleDailyChallengeData() !== null],
]

function achievementsOf(outcome: Outcome): Achievement[] {
  // A defeat earns this one alone, whatever else happened in the run.
  if (!outcome.isWin) return [Achievement.FIRST_DEAD]
  const chapter = CHAPTERS[BattleProcessManager.Instance.getCurInstanceType()]
  const earned = VICTORY_ACHIEVEMENTS.filter(([, isEarned]) => isEarned(outcome)).map(([name]) => name)
  return chapter ? [chapter, ...earned] : earned
}

/** Enters the run in the profile's books; practice is kept out of them. */
function book(operation: 'winGame' | 'loseGame' | 'retryGame'): void {
  const run = BattleProcessManager.Instance
  if (run.isPractice()) return
  // One role for each player index, so a run for two books both characters.
  const roles = run.getPlayerIndexes().map((player) => CharaDataManager.Instance.getCurPlayingRoleId(player))
  DataManager.Instance[operation](roles, run.getCurInstanceType(), run.getCurInstanceDifficulty())
}

export function recordEnd(outcome: Outcome): void {
  const profile = DataManager.Instance
  ReportManager.Instance.reportBattleInfo(outcome.isWin ? BattleInfoType.WIN : BattleInfoType.FAIL)
  // A run that has ended can no longer be continued; a revive has to store it again.
  profile.deleteUnfinishedBattleData()
  profile.setGuideStage(GuideStage.ALL_DONE)
  book(outcome.isWin ? 'winGame' : 'loseGame')
  // `book` checks for practice only on its own behalf, so the flags below need the same check.
  if (outcome.isWin && !BattleProcessManager.Instance.isPractice()) {
    // A hidden boss win is by definition not a direct one, so at most one flag is set.
    if (isHiddenBossWin(outcome)) profile.setHiddenBossDone()
    else if (isDirectWin(outcome)) profile.setAnySpecialWinDone()
  }
  // Stands outside the practice check, so a death in practice still earns `FIRST_DEAD`.
  for (const name of achievementsOf(outcome)) profile.setAchievementDone(name)
}

/** A death that is retried does not count. */
export const takeBackLoss = () => book('retryGame')
