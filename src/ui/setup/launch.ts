// From the picker into a run. What it offers need not be earned yet, so it is lent first.
import type { BattleData } from '@/data/run/battle-data'
import { InstanceType } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager, DataManager, GameManager, UIManager } from '@/managers'
import { type Choice, playingLoadouts, WEAPONS } from './choice'

const MAIN_CHAPTER = 1001

/** An online run cannot go on without its room. */
export function storedRun(): BattleData | null {
  const run = DataManager.Instance.getUnfinishedBattleData()
  return run && !run.isOnline() ? run : null
}

export function startRun(choice: Choice): void {
  const profile = DataManager.Instance
  const loadouts = playingLoadouts(choice)
  if (storedRun()) abandonStoredRun()
  profile.lendDifficulty(choice.difficulty)
  profile.setSelectInstanceType(InstanceType.MAIN)
  profile.setSelectInstanceDifficulty(choice.difficulty)
  loadouts.forEach(({ role, weapon }, player) => {
    profile.lendUnlocks(role, weapon)
    CharaDataManager.Instance.setCurPlayingRoleId(player, role)
    CharaDataManager.Instance.setCurBindWeaponId(player, role, weapon)
  })
  GameManager.Instance.enterBattle(MAIN_CHAPTER, loadouts.length, choice.company === 'partner', false)
  takeFirstStop()
}

/**
 * Every route begins with a single stop, so nobody is asked: the party sets out as soon as it can be seen to. The map
 * comes while the cover is up, or not at all.
 */
function takeFirstStop(): void {
  const run = BattleProcessManager.Instance
  const screens = UIManager.Instance
  const map = screens.getUIControllerByName('UIBattleChooseController')
  const isCovered = screens.isUIOpened('UILoadingController')
  const isStillToCome = map ? run.getCurChooseLayer() === 0 : isCovered
  if (!isStillToCome) return
  map?.endIntro()
  const stop = map?.openStops.at(0)
  if (map && stop && !isCovered) for (const player of run.getPlayerIndexes()) map.choose(stop.id, player)
  else GameManager.Instance.registerTimer(takeFirstStop)
}

export function continueRun(run: BattleData): void {
  for (let player = 0; player < run.getPlayerNum(); player++) {
    const levels = new Map(run.getOwnedSkillIds(player))
    const weapon = WEAPONS.find((id) => levels.get(id)) ?? WEAPONS[0]
    DataManager.Instance.lendUnlocks(run.getCurPlayingRoleId(player), weapon)
  }
  GameManager.Instance.continueBattle()
}

/** It counts as lost. */
function abandonStoredRun(): void {
  const profile = DataManager.Instance
  profile.addBattleRecordWithUnfinishedBattleData(false)
  profile.deleteUnfinishedBattleData()
  profile.deleteBackupBattleData()
}
