/*
 * Answers tuning numbers through small accessors and keeps two lists of locked skill ids. Most
 * accessors read `BattleConstConfig` when called, while a few answer constants of their own or
 * count on from a given id or level. Adding and deleting a lock both go through `lockListOf`, so
 * an id is looked for in the same list in which it was filed.
 */
import { remove } from '@/engine'
import { BattleConstConfig } from './battle-const'

const START_INSTANCE_ID = 0
const TRAIN_BATTLE_TIME = 9999
const TOP_SKILL_LEVEL = 5
/**
 * The border between the two lock lists: 99 still counts as active, 100 is the first passive id.
 */
const FIRST_PASSIVE_SKILL_ID = 100

/** The part of the registry that needs no records: tuning numbers by accessor, and the two lock lists. @public */
export class RegistryConstants {
  readonly _activeSkillLockList: number[] = []
  readonly _passiveSkillLockList: number[] = []

  getMainInstanceCount = () => BattleConstConfig.OpenMainInstanceCount
  getMaxExistEnemyNum = () => BattleConstConfig.MaxExistEnemyNum
  getRoleCollectScale = () => BattleConstConfig.CharaCollectScale
  getEliteFreezeEffectMinTime = () => BattleConstConfig.EliteFreezeEffectMinTime
  getEliteFreezeIncreasedTimeResistence = () => BattleConstConfig.EliteFreezeIncreasedTimeResistence
  getEliteFreezeDecreasedTimeResistence = () => BattleConstConfig.EliteFreezeDecreasedTimeResistence
  getEliteFreezeMaxTimeResistence = () => BattleConstConfig.EliteFreezeMaxTimeResistence
  getEliteSlowEffectResistence = () => BattleConstConfig.EliteSlowEffectResistence
  getEliteSlowTimeResistence = () => BattleConstConfig.EliteSlowTimeResistence
  getBossSlowEffectResistence = () => BattleConstConfig.BossSlowEffectResistence
  getBossSlowTimeResistence = () => BattleConstConfig.BossSlowTimeResistence
  getEliteStunEffectMinTime = () => BattleConstConfig.EliteStunEffectMinTime
  getEliteStunIncreasedTimeResistence = () => BattleConstConfig.EliteStunIncreasedTimeResistence
  getEliteStunDecreasedTimeResistence = () => BattleConstConfig.EliteStunDecreasedTimeResistence
  getEliteStunMaxTimeResistence = () => BattleConstConfig.EliteStunMaxTimeResistence
  getFreezeSlowEffect = () => BattleConstConfig.FreezeSlowEffect
  getDefaultInvulnerableTime = () => BattleConstConfig.DefaultInvulnerableTime
  getReviveInvulnerableTime = () => BattleConstConfig.ReviveInvulnerableTime
  getSupplyCreateRate = () => BattleConstConfig.SupplyCreateRate
  getBattleMoneyLootShowMax = () => BattleConstConfig.MoneyLootShowMax
  getTrainBattleTime = () => TRAIN_BATTLE_TIME
  getStartInstanceId = () => START_INSTANCE_ID
  /**
   * Counted from 1: with a start of 0, instance 0 has index 1 and instance 3 has index 4.
   */
  getMainInstanceIndex = (instanceId: number) => instanceId - START_INSTANCE_ID + 1
  /** Always 0: weapons evolve through abilities, never into another skill. */
  getEvolutionSkillIDBySkillId = (_skillId: number) => 0

  /** 0 after the top level. */
  getNextLevelByLevel(level: number): number {
    // Level 4 gives 5, and 5 or more gives 0. `Math.max` lifts a negative level to 0 first, so -2
    // gives 1 and not -1.
    return level >= TOP_SKILL_LEVEL ? 0 : Math.max(level, 0) + 1
  }

  addLockSkillForIntanceId(id: number): void {
    // Id 0 is ignored. Nothing checks for an id already listed, so adding one twice leaves two
    // entries.
    if (id !== 0) this.lockListOf(id).push(id)
  }

  deleteLockSkillForInstanceId(id: number): void {
    remove(this.lockListOf(id), id)
  }

  private lockListOf(id: number): number[] {
    // The id alone decides the list. Both callers depend on this, so moving the border while locks
    // are held would leave old entries in the wrong list.
    return id < FIRST_PASSIVE_SKILL_ID ? this._activeSkillLockList : this._passiveSkillLockList
  }
}
