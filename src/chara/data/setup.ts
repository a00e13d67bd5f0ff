/*
 * Brings a run into its starting state, whether new, resumed from a save or opened as a past
 * record. Both ways in first reset what the players share and then fill one `PlayerState` after
 * another, from the save or with starting equipment. The order matters: blessings are read before
 * the players are equipped, since starting money and tickets come from them, and items are in
 * place before the properties are summed. HP comes last, from the save or, in a new battle, from
 * the finished maximum. `setUpPlayer` also works alone, to replace one player in a running battle.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import { HIDDEN_CHAPTER_ABILITY } from '@/data/config/offer-lists'
import { DailyChallengeData } from '@/data/records'
import type { BattleData } from '@/data/run/battle-data'
import type { BattleRecordData } from '@/data/run/battle-record-data'
import { CustomBlessType as Bless, CommonIconType, CustomDifficultyType, EventKey, InstanceType } from '@/data/vocab'
import { BattleConfigDataManager, BattleProcessManager, DataManager, EventManager, ReportManager } from '@/managers'
import { bindRole, boundSubRoleId, boundWeaponId, playedRoleId } from './bindings'
import { offerAbilities, offerFollowUps, offerSkills, offerTalents } from './offers'
import { isMirrored } from './ownership'
import { PlayerState } from './player-state'
import { rebuildProperties } from './properties'
import type { RunState } from './run-state'
import { maxHp } from './stats/body'

/**
 * Null or undefined stands for a new run, which gets starting values and `equip` in place of
 * `restore`.
 */
type Saved = BattleData | null | undefined

/** How often each Erosion option and each blessing is chosen. */
type Modifiers = Pick<typeof DataManager.Instance, 'getCustomDifficultyCount' | 'getCustomBlessCount'>

/**
 * Takes the modifiers as an argument so that a record can supply its own counts where a battle
 * uses the profile's.
 */
function resetRun(run: RunState, saved: Saved, modifiers: Modifiers): void {
  restoreProgress(run, saved)
  run.dayMoney = 0
  run.invulnerable = false
  readModifiers(run, modifiers)
  chooseChallenge(run, saved)
  // Covers both seats, even one that is not played, so nothing of the last battle stays in it. It
  // also keeps old day counts out: `setUpPlayer` takes over `dayCounts` from whatever state it
  // finds here.
  for (const { index } of run.players) run.players[index] = new PlayerState(index, run)
}

/** Erosion and blessings come from the profile even for a resumed run. */
export function setUpBattle(run: RunState, instanceId: number, saved: Saved): void {
  resetRun(run, saved, DataManager.Instance)
  const instanceType = BattleConfigDataManager.Instance.getInstanceData(instanceId)?.getInstanceType()
  for (let player = 0; player < BattleProcessManager.Instance.getPlayerNum(); player++) {
    setUpPlayer(run, player, saved, instanceType)
  }
  // A resumed run has already had its saved HP set in `computeStats`; filling it here would heal
  // the players on every load.
  if (!saved) fillHp(run)
}

/** Only when both are there is it known how much each can have: a partner's bond may raise it. */
function fillHp(run: RunState): void {
  for (const p of run.players) if (p.data.isPlayed) p.data.forceSetHp(maxHp(p))
}

/** A past run, to be looked at. Its characters count even where they are locked, and nothing reaches the profile. */
export function setUpRecord(run: RunState, record: BattleRecordData, saved: BattleData): void {
  // Only the chosen counts come from the record. Whether they apply, and for how many players, is
  // still asked of `BattleProcessManager`, which must therefore already describe the past run.
  resetRun(run, saved, {
    getCustomDifficultyCount: (type) => record.getCustomDifficultyMap().get(type) ?? 0,
    getCustomBlessCount: (player, type) => record.getCustomBlessMap(player).get(type) ?? 0,
  })
  for (const p of run.players.slice(0, saved.getPlayerNum())) {
    run.roleIds[p.index] = saved.getCurPlayingRoleId(p.index)
    restore(p, saved)
    computeStats(p, saved)
  }
}

/**
 * A save holds level and experience but not the experience needed, which is looked up by level. So
 * the level has to be set first.
 */
export function restoreProgress(run: RunState, saved: Saved): void {
  run.level = saved?.getCharaLevel() ?? 1
  run.exp = saved?.getCurExp() ?? 0
  run.needExp = BattleConfigDataManager.Instance.getNeededExpNum(run.level)
}

/** Erosion and blessings count at the highest difficulty only. */
function readModifiers(run: RunState, chosen: Modifiers): void {
  const config = BattleConfigDataManager.Instance
  run.erosion.clear()
  run.blessings = []
  // Both collections are emptied before this return, so on a lower difficulty each option counts
  // as 0 and none is left from the battle before.
  if (!BattleProcessManager.Instance.isMaxInstanceDifficulty()) return
  for (let type: CustomDifficultyType = 1; type < CustomDifficultyType.MAX; type++) {
    // Stores the effect, not the count: an option chosen three times is kept as what its config
    // returns for 3. Types run from 1 up to, but without, `MAX`.
    run.erosion.set(type, config.getCustomDifficultyData(type)?.getValue(chosen.getCustomDifficultyCount(type)) ?? 0)
  }
  for (let player = 0; player < BattleProcessManager.Instance.getPlayerNum(); player++) {
    const values = new Map<Bless, number>()
    for (let type: Bless = 1; type < Bless.MAX; type++) {
      values.set(type, config.getCustomBlessData(type)?.getValue(chosen.getCustomBlessCount(player, type)) ?? 0)
    }
    // Pushed in player order, so the position in the list is the player's index.
    run.blessings.push(values)
  }
}

/**
 * A challenge needs a single player at the highest difficulty. A new run takes the current one if
 * it is switched on. A resumed run gets the challenge whose ids it saved, even if the profile has
 * another by now, and none if it saved no ids.
 */
export function chooseChallenge(run: RunState, saved: Saved): void {
  const process = BattleProcessManager.Instance
  run.challenge = null
  if (process.isMultiPlayer() || !process.isMaxInstanceDifficulty()) return
  if (!saved) {
    if (DataManager.Instance.isDailyChallengeOn()) run.challenge = DataManager.Instance.getDailyChallengeData()
  } else if (saved.getDailyChallengeIds().length > 0) {
    run.challenge = new DailyChallengeData()
    run.challenge.initDataWithIds(saved.getDailyChallengeIds())
  }
}

/** Also runs in the midst of an online day, when the peer's build arrives: so the day's counters are kept. */
export function setUpPlayer(run: RunState, player: number, saved: Saved, instanceType?: InstanceType): void {
  const p = new PlayerState(player, run)
  // The same map is passed on, not a copy, and this has to happen before the old state is replaced
  // on the next line.
  p.dayCounts = run.players[player].dayCounts
  run.players[player] = p
  if (saved) {
    bindRole(run, player, saved.getCurPlayingRoleId(player), false)
    restore(p, saved)
  } else equip(p, instanceType)
  computeStats(p, saved)
  // Sent only when the state is complete, so that listeners read the new amounts.
  EventManager.Instance.emit(EventKey.MONEY_CHANGE, player)
  EventManager.Instance.emit(EventKey.INFLUENCE_CHANGE, player)
}

/**
 * Expects the items on their shelves, since the sum is made from them. Saved HP is set last, over
 * whatever the initialisation leaves. Without a save, filling HP is left to `setUpBattle`.
 */
function computeStats(p: PlayerState, saved: Saved): void {
  rebuildProperties(p)
  p.data.initCharaData(playedRoleId(p.run, p.index))
  if (saved) p.data.forceSetHp(saved.getCurHps(p.index))
}

/**
 * Only copies values; `computeStats` must follow before any stat is right. Each `new Map` gives
 * the run a map of its own, so that play does not write into the one it was made from.
 */
function restore(p: PlayerState, saved: BattleData): void {
  const i = p.index
  p.money = saved.getCurMoney(i)
  p.influence = saved.getCurInfluence(i)
  p.skills.load(saved.getOwnedSkillIds(i))
  p.skills.locks = new Map(saved.getLockedSkillIds(i))
  p.talents.load(saved.getOwnedModuleIds(i))
  p.talents.locks = new Map(saved.getLockedModuleIds(i))
  p.abilities.load(saved.getOwnedInventoryIds(i))
  p.abilities.locks = new Map(saved.getLockedInventoryIds(i))
  p.deletedAbilities = new Map(saved.getDeletedInventoryIds(i))
  p.foreverValues = new Map(saved.getForeverChangedValues(i))
  p.critCount = saved.getCritCount(i)
  p.undamagedKillCount = saved.getUndamagedKillCount(i)
  p.freeRefreshes = saved.getFreeRefreshTime(i)
  p.deletions = saved.getDeleteTime(i)
  p.addWeightTickets = saved.getAddTagWeightTime(i)
  p.reduceWeightTickets = saved.getReduceTagWeightTime(i)
  p.addWeightTags = new Map(saved.getAddWeightTags(i))
  p.reduceWeightTags = new Map(saved.getReduceWeightTags(i))
}

function equip(p: PlayerState, instanceType?: InstanceType): void {
  const bossRush = instanceType === InstanceType.BOSS_RUSH
  // One blessing feeds both currencies, and a boss rush adds its fixed amounts on top. Below the
  // highest difficulty no blessings are read, so the blessing part falls away.
  p.money = p.blessing(Bless.MONEY_SOUL) + (bossRush ? BattleConstConfig.BossInitMoney : 0)
  p.influence = p.blessing(Bless.MONEY_SOUL) + (bossRush ? BattleConstConfig.BossInitSoul : 0)
  p.freeRefreshes = p.blessing(Bless.FREE_REFRESH_TIME)
  p.deletions = p.blessing(Bless.DELETE_TIME)
  p.addWeightTickets = p.blessing(Bless.ADD_TAG_WEIGHT_TIME)
  p.reduceWeightTickets = p.blessing(Bless.REDUCE_TAG_WEIGHT_TIME)

  stockShelves(p)
  grantStartingAbilities(p)
  if (instanceType === InstanceType.HIDDEN) p.abilities.offer(HIDDEN_CHAPTER_ABILITY)
  const config = BattleConfigDataManager.Instance
  // Runs after the weapon and the starting abilities are given, because follow-ups are offered for
  // owned items only.
  for (const id of p.skills.ownedIds()) offerFollowUps(p, config.getSkillData(id))
  for (const id of p.abilities.ownedIds()) offerFollowUps(p, config.getInventoryData(id))
}

function stockShelves(p: PlayerState): void {
  const roleId = playedRoleId(p.run, p.index)
  const role = BattleConfigDataManager.Instance.getRoleData(roleId)
  // Without role data the shelves stay empty and no weapon is given.
  if (!role) return
  offerSkills(p, role.getCanLearnSkillIdList())
  offerTalents(p, role.getCanLearnModuleIdList())
  offerAbilities(p, role.getCanBuyInventoryIdList())
  const weaponId = boundWeaponId(p.index, roleId)
  // An online partner may bring a weapon that is locked in this profile.
  if (!p.skills.levels.has(weaponId) && !isMirrored(p.index)) return
  p.skills.setLevel(weaponId, 1)
  ReportManager.Instance.reportBattleGet(CommonIconType.Skill, weaponId, 1, roleId)
}

/** The abilities of the player's own characters, and the bonds of the partner's. */
function grantStartingAbilities(p: PlayerState): void {
  const config = BattleConfigDataManager.Instance
  const grant = (id: number, count: number) => {
    // Also turns away an id that has no config entry, as when a role has no data.
    if (!config.getInventoryData(id)?.isUnlocked()) return
    p.abilities.setLevel(id, count)
    ReportManager.Instance.reportBattleGet(CommonIconType.Inventory, id, count, playedRoleId(p.run, p.index))
  }
  for (const roleId of roleIdsOf(p)) {
    for (const [id, count] of config.getRoleData(roleId)?.getInitInventoryIdAndNums() ?? []) grant(id, count)
  }
  if (!BattleProcessManager.Instance.isMultiPlayer()) return
  // Uses the partner's role and blessings but not the partner's items, so the first player can be
  // equipped before the second.
  for (const roleId of roleIdsOf(p.partner)) grant(config.getRoleData(roleId)?.getBindInventoryId() ?? 0, 1)
}

/**
 * The second character counts only while its blessing is active; otherwise the list holds the
 * played role alone.
 */
function roleIdsOf(p: PlayerState): number[] {
  const roleId = playedRoleId(p.run, p.index)
  return p.blessing(Bless.SUB_ROLE) > 0 ? [roleId, boundSubRoleId(p.index, roleId)] : [roleId]
}
