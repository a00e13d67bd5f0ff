// What the route decides, apart from how it is shown.

import { CHALLENGE_MINI_GAMES, TREASURE_MINI_GAMES } from '@/battle/process/mini-games'
import { Utils } from '@/core/utils'
import { LayerChooseType } from '@/data/vocab'
import { BattleProcessManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { isRunYoung, needsTapTip } from '@/ui/common/seating'

const LARGEST_OFFSET = 100
const BOSS_RUSH_TREASURE = [6602]
const SINGLE_TIPS = 4
const COOP_TIPS = 3

export const routeLayers = () => BattleProcessManager.Instance.getRandomLayerChooseConfigData()?.LayerDatas ?? []

/** Shifts the nodes off their columns, once in a run. */
export function drawMissingOffsets(): void {
  const run = BattleProcessManager.Instance
  for (const { Layer, ChooseDatas } of routeLayers()) {
    if (run.getBattleChooseLayerRandOffsetXs(Layer)) continue
    const draw = () => (Layer === 1 ? 0 : Utils.randomIntegerWithRange(-LARGEST_OFFSET, LARGEST_OFFSET))
    run.setBattleChooseLayerRandOffsetXs(Layer, ChooseDatas.map(draw))
  }
}

/** Takes the played days out in the order of play, but never the last candidate. */
export function unplayed(candidates: readonly number[], played: readonly number[]): readonly number[] {
  return played.reduce((left, day) => (left.length > 1 ? left.filter((id) => id !== day) : left), candidates)
}

function miniGamesOf(kind: LayerChooseType): readonly number[] {
  if (kind === LayerChooseType.CHALLENGE) return CHALLENGE_MINI_GAMES
  if (kind !== LayerChooseType.TREATURE) return []
  return BattleProcessManager.Instance.isBossRush() ? BOSS_RUSH_TREASURE : TREASURE_MINI_GAMES
}

/** A kind that has no mini-game, whatever it is, leads to the next day of the calendar. */
export function startDayOf(kind: LayerChooseType): void {
  const run = BattleProcessManager.Instance
  const candidates = unplayed(miniGamesOf(kind), run.getEnteredMiniGameDayIds())
  if (candidates.length === 0) return run.enterNextDay()
  run.reseedLogicRandom()
  run.enterMiniGame(Utils.randomPick(candidates, 1)[0])
}

export function tipKey(): TextKey {
  const run = BattleProcessManager.Instance
  const days = run.getCurBattleCount()
  if (run.isMultiPlayer()) {
    return isRunYoung() && !run.isCpuPlayer() ? 'game_coop_tip' : `game_choose_coop_tip_${(days % COOP_TIPS) + 1}`
  }
  if (needsTapTip()) return 'game_double_click_tip'
  return `game_choose_single_tip_${(days % SINGLE_TIPS) + 1}`
}
