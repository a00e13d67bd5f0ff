/*
 * Serves as the single entry point to both players' battle numbers and leaves nearly all rules to
 * its neighbours. One run state is created with the manager and shared by three parts, whose
 * operations appear on the manager itself, and by the functions of the sibling modules. A typical
 * call picks one player's state by index and passes it to the module that holds the rule, which
 * changes it and emits events. The last group of methods applies values from the online peer, so
 * there the usual costs, bonuses and limits are mostly skipped.
 */
import { type OperationsOf, offerOperations } from '@/core/parts'
import type { DailyChallengeData } from '@/data/records'
import type { BattleData } from '@/data/run/battle-data'
import type { BattleRecordData } from '@/data/run/battle-record-data'
import { type DailyChallengeType, EventKey, InstanceType, PropertyType as P } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { BattleObjectManager, BattleProcessManager, DataManager, EventManager } from '@/managers'
import * as bindings from './bindings'
import * as block from './block'
import { BuildLedger } from './build-ledger'
import type { CharaData } from './chara-data'
import * as cooldownCuts from './cooldown-cuts'
import * as economy from './economy'
import * as health from './health'
import * as hp from './hp'
import * as luckAndCrazy from './luck-and-crazy'
import { rebuildProperties } from './properties'
import { RunCounters } from './run-counters'
import { RunState } from './run-state'
import * as setup from './setup'
import { StatQueries } from './stat-queries'

type Parts = [BuildLedger, RunCounters, StatQueries]

// oxlint-disable-next-line typescript/no-unsafe-declaration-merging -- the constructor supplies these members
export interface CharaDataManager extends OperationsOf<Parts> {}

/** Every number of both players for one battle. Money is the coins, influence the soul. */
// oxlint-disable-next-line typescript/no-unsafe-declaration-merging
export class CharaDataManager {
  /**
   * The parts and the module functions all change this one object in place. Replacing it would
   * leave the parts working on the old one, so set-up refills it instead.
   */
  private readonly run = new RunState()

  constructor() {
    // The order must match the `Parts` tuple. Operations such as `getMaxHp`, which
    // `removeAllShield` calls below, come from here and are not declared in the class body.
    offerOperations<Parts>(this, [new BuildLedger(this.run), new RunCounters(this.run), new StatQueries(this.run)])
  }

  // Set-up

  initCharaInfo(instanceId: number, saved?: BattleData | null): void {
    setup.setUpBattle(this.run, instanceId, saved)
  }

  initCharaInfoFromRecord(record: BattleRecordData, saved: BattleData): void {
    setup.setUpRecord(this.run, record, saved)
  }

  resetCharaBattleData(player: number, saved?: BattleData | null): void {
    // The instance type is read at the moment of the call, so the process manager must already
    // hold the right one.
    setup.setUpPlayer(this.run, player, saved, BattleProcessManager.Instance.getCurInstanceType())
  }

  resetCommonBattleData(saved?: BattleData | null): void {
    setup.restoreProgress(this.run, saved)
  }

  /** @public */
  resetDailyChallengeData(saved?: BattleData | null): void {
    setup.chooseChallenge(this.run, saved)
  }

  /**
   * Empties the three shelves by loading an empty list into each, then binds each player to the
   * role selected in the data manager.
   */
  resetCharaManager(): void {
    for (const { index, skills, talents, abilities } of this.run.players) {
      for (const shelf of [skills, talents, abilities]) shelf.load([])
      this.setCurPlayingRoleId(index, DataManager.Instance.getSelectRoleId(index))
    }
  }

  /**
   * The role data is dropped before the reset. From then on `refreshProperties` returns at once,
   * so the base stats keep their last values until a role is initialised again.
   */
  clearCharaData(): void {
    for (const { data } of this.run.players) data.clearCharaData()
    this.resetCharaManager()
  }

  /** @public */
  recalculatePropertyValueMap(player: number): void {
    rebuildProperties(this.run.of(player))
  }

  getBattleDailyChallengeData(): DailyChallengeData | null {
    return this.run.challenge
  }

  /**
   * Without a challenge the result is an empty list, so callers can loop over it with no null
   * check.
   */
  getDailyChallengeIds(): readonly DailyChallengeType[] {
    return this.run.challenge?.getChallengeIds() ?? []
  }

  /**
   * The instance type must be the hidden one, and it is enough that one of the two players has the
   * property.
   */
  isTriggerHiddenBoss(): boolean {
    return (
      BattleProcessManager.Instance.getCurInstanceType() === InstanceType.HIDDEN &&
      this.run.players.some((state) => state.has(P.HIDDEN_BOSS))
    )
  }

  // Who plays what

  getOtherCharaIndex(player: number): number {
    // Only the indexes 0 and 1 are expected; whatever is not 0 yields 0.
    return player === 0 ? 1 : 0
  }

  setCurPlayingRoleId(player: number, roleId: number, force = false): void {
    bindings.bindRole(this.run, player, roleId, force)
  }

  getCurPlayingRoleId(player: number): number {
    return bindings.playedRoleId(this.run, player)
  }

  /**
   * A weapon is bound to a player and role together, and so is a sub role. Neither call receives
   * the run state, unlike the binding of the role itself.
   */
  setCurBindWeaponId(player: number, roleId: number, weaponId: number, force = false): void {
    bindings.bindWeapon(player, roleId, weaponId, force)
  }

  getCurBindingWeaponId(player: number, roleId: number): number {
    return bindings.boundWeaponId(player, roleId)
  }

  setCurBindSubRoleId(player: number, roleId: number, subRoleId: number, force = false): void {
    bindings.bindSubRole(player, roleId, subRoleId, force)
  }

  getCurBindingSubRoleId(player: number, roleId: number): number {
    return bindings.boundSubRoleId(player, roleId)
  }

  // Coins, soul and experience

  getCurMoney(player: number): number {
    return this.run.of(player).money
  }

  /**
   * The result must be checked before goods are handed over. With 30 coins, a delta of -50 returns
   * false and leaves the 30 untouched.
   */
  tryChangeMoney(player: number, delta: number): boolean {
    return economy.changeMoney(this.run.of(player), delta)
  }

  getCurInfluence(player: number): number {
    return this.run.of(player).influence
  }

  /**
   * True does not prove that the influence rose, because the build may turn a gain into coins.
   */
  tryChangeInfluence(player: number, delta: number): boolean {
    return economy.changeInfluence(this.run.of(player), delta)
  }

  /**
   * Picked coins go into the day's pot that both players share, and reach the purses only through
   * `dealCurDayMoney`.
   */
  pickMoney(amount: number): void {
    economy.addToPot(this.run, amount)
  }

  getCurDayMoney(): number {
    return this.run.dayMoney
  }

  /**
   * Discards the pot without paying anyone.
   */
  resetCurDayMoney(): void {
    economy.setPot(this.run, 0)
  }

  getCalCurDayIncomeAdd(player: number): number {
    return economy.incomeAdd(this.run.of(player))
  }

  getCalCurDayIncomeMulti(player: number): number {
    return economy.incomeMulti(this.run.of(player))
  }

  getCalCurDayIncome(player: number): number {
    return economy.income(this.run.of(player))
  }

  /**
   * Meant for once a day: paying empties the pot, but the flat income bonus does not depend on the
   * pot and would be paid again.
   */
  dealCurDayMoney(): void {
    economy.payOutPot(this.run)
  }

  getLevel(): number {
    return this.run.level
  }

  getCurExp(): number {
    // The experience is kept with its fraction and only shown whole: 12.7 reads as 12, while the
    // 0.7 still counts toward the next level.
    return Math.floor(this.run.exp)
  }

  expUp(gain: number): void {
    economy.gainExp(this.run, gain)
  }

  /**
   * Does nothing on an online guest, whose level follows the host.
   */
  executeLevelUp(): void {
    economy.completeLevel(this.run)
  }

  /** Grants the choice of a level-up without the level. */
  fakeLevelUp(): void {
    // A gain of 0 goes out with the level-up flag set, so listeners react while level, experience
    // and threshold stay as they are.
    economy.announceExp(this.run, 0, true)
  }

  // Hp and shield

  getCharaData(player: number): CharaData {
    return this.run.of(player).data
  }

  heal(player: number, amount: number, showNumber = false): void {
    health.heal(this.run.of(player), amount, showNumber)
  }

  /**
   * Takes a signed amount and skips the heal bonuses and heal effects that `heal` applies. With
   * `share` false, a gain is not passed on to the partner.
   */
  changeHp(player: number, delta: number, showNumber = false, share = true): void {
    health.changeHp(this.run.of(player), delta, showNumber, share)
  }

  unsourcedDamage(player: number, amount: number): boolean {
    return health.hurtSelf(this.run.of(player), amount)
  }

  gainShield(player: number, amount: number): void {
    health.gainShield(this.run.of(player), amount)
  }

  removeShield(player: number, amount: number): void {
    // Goes to `changeShield` directly, because `gainShield` ignores amounts that are not positive.
    health.changeShield(this.run.of(player), -amount)
  }

  /** A shield above the max hp keeps its excess. */
  removeAllShield(player: number): void {
    this.removeShield(player, this.getMaxHp(player))
  }

  revive(player: number, hpFraction: number): void {
    health.revive(this.run.of(player), hpFraction)
  }

  setInvulnerable(flag: boolean, seconds?: number | null): void {
    health.setInvulnerable(this.run, flag, seconds)
  }

  /** @public */
  getIsInvulnerable(): boolean {
    return this.run.invulnerable
  }

  setGodMode(flag: boolean): void {
    this.run.godMode = flag
  }

  getGodMode(): boolean {
    return this.run.godMode
  }

  /**
   * Only an event is sent; no flag or time is kept in the run state, unlike for invulnerability.
   */
  setPowerful(seconds = 5): void {
    EventManager.Instance.emit(EventKey.CHARA_RESET_POWERFUL_TIME, seconds)
  }

  // Charges, cooldowns, luck and the crazy state

  getHasBlock(player: number): boolean {
    return this.run.of(player).data.getHasBlock()
  }

  blockSet(player: number): void {
    block.gainBlock(this.run.of(player))
  }

  blockTrigger(player: number, enemy?: EnemyController | null): void {
    block.blockHit(this.run.of(player), enemy)
  }

  /**
   * Spends a charge straight on the data, without the block module that `blockTrigger` goes
   * through. At 0 charges the count stays at 0, yet the event is still emitted.
   */
  blockUse(player: number): void {
    this.run.of(player).data.blockUse()
  }

  isMustCrit(player: number): boolean {
    return this.run.of(player).data.isMustCrit()
  }

  /**
   * Adds to the charges already held: 2 and then 3 make 5.
   */
  mustCritSet(player: number, count: number): void {
    this.run.of(player).data.mustCritSet(count)
  }

  /**
   * Call it only while `isMustCrit` is true, as the count has no lower bound.
   */
  mustCritUse(player: number): void {
    this.run.of(player).data.mustCritUse()
  }

  /**
   * Has no effect while the player has no controller on the field.
   */
  addEnergyPercentage(player: number, fraction: number): void {
    BattleObjectManager.Instance.getCharaController(player)?.addEnergyPercentage(fraction)
  }

  reduceWeaponCd(player: number, fraction: number): void {
    cooldownCuts.hastenWeapons(this.run.of(player), fraction)
  }

  reduceRandomSkillCd(player: number, fraction: number): void {
    cooldownCuts.hastenRandomSkill(this.run.of(player), fraction)
  }

  reduceAllSkillCd(player: number, fraction: number): void {
    cooldownCuts.hastenAllSkills(this.run.of(player), fraction)
  }

  reduceSpecificSkillCd(player: number, skillId: number, fraction: number): void {
    cooldownCuts.hasten(this.run.of(player), skillId, fraction)
  }

  triggerSwiftCast(player: number): void {
    cooldownCuts.swiftCast(this.run.of(player))
  }

  triggerLuck(player: number): void {
    luckAndCrazy.rewardLuck(this.run.of(player))
  }

  triggerCrazy(player: number): void {
    luckAndCrazy.goCrazy(player)
  }

  // What the online peer sends

  syncOnlineCharaExp(
    player: number,
    level: number,
    exp: number,
    dayMoney: number,
    money: number,
    influence: number,
  ): void {
    economy.adoptPeerProgress(this.run.of(player), level, exp, dayMoney, money, influence)
  }

  syncOnlineLevel(level: number): void {
    economy.catchUpLevels(this.run, level)
  }

  /**
   * Overwrites both values with no limit applied and announces them. The dead flag is left alone,
   * even for an hp of 0.
   */
  forceSetOnlineCharaStatus(player: number, hp: number, shield: number): void {
    this.run.of(player).data.forceSetStatus(hp, shield)
  }

  syncOnlineRescue(player: number, property: P): void {
    hp.repeatRescue(this.run.of(player), property)
  }

  syncOnlineOverflow(player: number): void {
    hp.spillOver(this.run.of(player))
  }

  syncOnlineCharaBlock(player: number, hasBlock: boolean): void {
    block.adoptPeerBlock(this.run.of(player), hasBlock)
  }

  syncOnlineCharaCrazy(player: number): void {
    luckAndCrazy.adoptPeerCrazy(player)
  }

  syncOnlineCharaCurseSkills(player: number, skillIds: readonly number[]): void {
    BattleObjectManager.Instance.getCharaController(player)?.realSetSkillCurse(skillIds)
  }
}
