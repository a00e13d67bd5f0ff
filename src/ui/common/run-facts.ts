// What several screens ask about the running battle.
import { BattleObjectManager, BattleProcessManager, DataManager } from '@/managers'
import { playersHere } from './seating'

/** The Erosion that counts: none below the highest difficulty. */
export function erosionLevel(): number {
  return BattleProcessManager.Instance.isMaxInstanceDifficulty()
    ? DataManager.Instance.getTotalCustomDifficultyValue()
    : 0
}

/** A player at this machine has neither moved nor sprinted nor emoted all day. */
export function someoneStoodStill(): boolean {
  return playersHere().some(
    (player) => BattleObjectManager.Instance.getCharaController(player)?.isAnyOperateInDay() === false,
  )
}
