/*
 * Gathers the state of a running battle from three managers into one plain object of fields for a
 * snapshot. The process supplies the progress of the run, the character manager what the players
 * own and have changed, and the analysis manager the damage and income figures. It only reads, so
 * the battle can go on afterwards.
 */
import type { SnapshotFields } from '@/data/run/snapshot-format'
import { Const } from '@/data/vocab'
import { BattleAnalysisManager, BattleProcessManager, CharaDataManager } from '@/managers'

/** Copies the running battle. The order of the keys is the order in which they are written. */
export function captureBattle(): SnapshotFields {
  const process = BattleProcessManager.Instance
  const chara = CharaDataManager.Instance
  const analysis = BattleAnalysisManager.Instance
  // Fixes the order of the per-player lists: position 0 in each belongs to the first index
  // returned here. Whoever reads them back has to go through the players in the same order.
  const players = process.getPlayerIndexes()
  // Spreading turns maps into arrays of key and value pairs, because a Map would be written to
  // JSON as an empty object. It also detaches the lists from the live ones, so later purchases
  // don't change the snapshot. The copies are one level deep: arrays held as values inside a map
  // are still shared. DamageDetailMap has a map within a map, so both levels are spread, and its
  // outer key is wrapped in an array of its own; a reader has to unwrap it.
  return {
    AppVersion: Const.APP_VERSION,
    InstanceId: process.getInstanceId(),
    PlayerNum: process.getPlayerNum(),
    IsCpuPlayer: process.isCpuPlayer(),
    IsOnline: process.isOnline(),
    InstanceDifficulty: process.getCurInstanceDifficulty(),
    CurBattleCount: process.getCurBattleCount(),
    CurReviveCount: process.getCurReviveCount(),
    CurDayCount: process.getCurDayCount(),
    CurChooseLayer: process.getCurChooseLayer(),
    CurChooseId: process.getCurChooseId(),
    ChoosedIdMap: [...process.getChoosedIdMap()],
    BattleChooseLayerRandOffsetXsMap: [...process.getBattleChooseLayerRandOffsetXsMap()],
    CreatedBossEnemyIdList: [...process.getCreatedBossEnemyIdList()],
    ChooseConfigRandomIndex: process.getChooseConfigRandomIndex(),
    EnteredMiniGameDayIds: [...process.getEnteredMiniGameDayIds()],
    GameRealStartPlayTime: process.getGameRealStartPlayTime(),
    DailyChallengeIds: [...chara.getDailyChallengeIds()],
    CharaLevel: chara.getLevel(),
    CurExp: chara.getCurExp(),
    CurMoney: players.map((i) => chara.getCurMoney(i)),
    CurInfluence: players.map((i) => chara.getCurInfluence(i)),
    CurPlayingRoleIds: players.map((i) => chara.getCurPlayingRoleId(i)),
    OwnedSkillIds: players.map((i) => [...chara.getRawOwnedSkillIds(i)]),
    OwnedModuleIds: players.map((i) => [...chara.getRawOwnedModuleIds(i)]),
    OwnedInventoryIds: players.map((i) => [...chara.getRawOwnedInventoryIds(i)]),
    CurHpPercentages: players.map((i) => chara.getHp(i)),
    LockedSkillIds: players.map((i) => [...chara.getRawLockedSkillIds(i)]),
    LockedInventoryIds: players.map((i) => [...chara.getRawLockedInventoryIds(i)]),
    LockedModuleIds: players.map((i) => [...chara.getRawLockedModuleIds(i)]),
    DeletedInventoryIds: players.map((i) => [...chara.getRawDeletedInventoryIds(i)]),
    CritCounts: players.map((i) => chara.getCritCount(i)),
    UndamagedKillCount: players.map((i) => chara.getUndamagedKillCount(i)),
    FreeRefreshTime: players.map((i) => chara.getFreeRefreshTime(i)),
    DeleteTime: players.map((i) => chara.getDeleteTime(i)),
    AddTagWeightTime: players.map((i) => chara.getAddTagWeightTime(i)),
    ReduceTagWeightTime: players.map((i) => chara.getReduceTagWeightTime(i)),
    AddWeightTags: players.map((i) => [...chara.getRawAddWeightTags(i)]),
    ReduceWeightTags: players.map((i) => [...chara.getRawReduceWeightTags(i)]),
    ForeverChangedValues: players.map((i) => [...chara.getRawForeverChangedValues(i)]),
    DamageMap: players.map((i) => [...analysis.getRawDamageMap(i)]),
    DamageDetailMap: players.map((i) =>
      [...analysis.getRawDamageDetailMap(i)].map(([type, sources]) => [[type], [...sources]]),
    ),
    DayDamage: players.map((i) => analysis.getDayDamage(i)),
    DayHurt: players.map((i) => analysis.getDayHurt(i)),
    DayHeal: players.map((i) => analysis.getDayHeal(i)),
    DayMove: players.map((i) => analysis.getDayMove(i)),
    TotalGainMoney: analysis.getTotalGainMoney(),
    TotalGainInfluence: analysis.getTotalGainInfluence(),
  }
}
