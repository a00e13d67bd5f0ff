// Coins, soul, the day's pot, and the experience and level that both players share.
import type { ClassSelect } from '@/data/run/open-day'
import { CustomBlessType as Bless, EventKey, PropertyType as P } from '@/data/vocab'
import { rollIfAny, times } from '@/effects'
import {
  BattleAnalysisManager,
  BattleConfigDataManager,
  BattleProcessManager,
  EventManager,
  NetworkManager,
} from '@/managers'
import { isMirrored, isOnlineGuest, isOwnOnline } from './ownership'
import type { PlayerState } from './player-state'
import { addForever, rebuildProperties } from './properties'
import type { RunState } from './run-state'

/** A host that cheats might report millions. */
const MOST_MISSED_LEVELS = 20

/**
 * Keyed by the level just reached; a level without an entry offers no class.
 */
const CLASS_CHOICES: Record<number, { isSubRole: boolean; stage: number } | undefined> = {
  6: { isSubRole: true, stage: 1 },
  8: { isSubRole: false, stage: 1 },
  10: { isSubRole: true, stage: 2 },
  12: { isSubRole: false, stage: 2 },
}

/** False when the player cannot pay. For the online peer's player it returns true and changes nothing: its own side does that. */
export function changeMoney(p: PlayerState, delta: number): boolean {
  // Compares the unrounded price, so 3 coins do not cover 3.4. The test precedes the mirror check,
  // so a peer's copy that holds too little gives false as well.
  if (delta < 0 && p.money < -delta) return false
  if (delta > 0) BattleAnalysisManager.Instance.addGainMoney(delta)
  if (!isMirrored(p.index)) p.money += Math.round(delta)
  announce(p, EventKey.MONEY_CHANGE)
  return true
}

export function changeInfluence(p: PlayerState, delta: number): boolean {
  if (delta < 0 && p.influence < -delta) return false
  if (delta > 0) {
    // The conversion comes before the influence is counted or added, so a converted gain appears
    // only as coins.
    if (rollIfAny(p.value(P.GET_INFLUENCE_CHANGE_TO_GET_MONEY))) return changeMoney(p, delta)
    BattleAnalysisManager.Instance.addGainInfluence(delta)
  }
  if (!isMirrored(p.index)) p.influence += Math.round(delta)
  announce(p, EventKey.INFLUENCE_CHANGE)
  return true
}

function announce(p: PlayerState, event: EventKey): void {
  EventManager.Instance.emit(event, p.index)
  sendIfOwn(p.index)
}

function sendIfOwn(player: number): void {
  if (isOwnOnline(player)) NetworkManager.Instance.sendBattleCharaExp()
}

export function addToPot(run: RunState, amount: number): void {
  // A guest adds 0, since its pot is taken from the host in `adoptPeerProgress`; adding here too
  // would count the coins twice.
  setPot(run, run.dayMoney + (isOnlineGuest() ? 0 : Math.round(amount)))
  sendIfOwn(0)
}

export function setPot(run: RunState, amount: number): void {
  run.dayMoney = amount
  EventManager.Instance.emit(EventKey.MONEY_CHANGE, 0)
  // The pot belongs to both players, so each one's display has to hear of the change.
  if (BattleProcessManager.Instance.isMultiPlayer()) EventManager.Instance.emit(EventKey.MONEY_CHANGE, 1)
}

export function incomeAdd(p: PlayerState): number {
  // The level term is floored before it joins the sum, so -2.5 counts as -3.
  return Math.round(
    p.value(P.DAILY_INCOME_ADD) +
      p.forever(P.INCOME_ADD_FOREVER_ON_DAY_START) +
      p.forever(P.INCOME_ADD_FOREVER_BY_OTHER_DEAD) +
      Math.floor(p.signedPer(P.INCOME_REDUCE_BY_LEVEL)),
  )
}

/**
 * The bonuses add up and do not multiply: 0.2 and 0.3 make 0.5, which `income` turns into a factor
 * of 1.5.
 */
export function incomeMulti(p: PlayerState): number {
  return (
    p.blessingGain(Bless.INCOME_MULTI) +
    p.value(P.DAILY_INCOME_MULTI) +
    p.forever(P.INCOME_MULTI_FOREVER_BY_NOT_RECOMMEND) +
    p.per(P.INCOME_MULTI_BY_LOCKED_SHOP_ITEM_NUM) +
    p.per(P.INCOME_MULTI_FOR_EACH_OLD_GOD) +
    p.signedPer(P.INCOME_MULTI_FOR_EACH_TALENT) +
    p.signedPer(P.INCOME_MULTI_FOR_EACH_ABILITY) +
    p.per(P.INCOME_MULTI_BY_DELETED_LEVEL)
  )
}

export function income(p: PlayerState): number {
  // A negative reward rate counts as 0. With a pot of 100, a flat bonus of 10, a multiplier of 0.2
  // and a boss rate of 0.5, the income is 110 * 1.7 = 187.
  const bossReward = Math.max(0, BattleProcessManager.Instance.getBossRewardRate())
  return (p.run.dayMoney + incomeAdd(p)) * (1 + incomeMulti(p) + bossReward)
}

/** Each player is paid the whole pot, with their own bonuses. */
export function payOutPot(run: RunState): void {
  // A negative income that the purse cannot cover is refused by `changeMoney` as a whole, so
  // nothing is taken. The pot must be emptied after this loop, because each income reads it.
  for (const p of playing(run)) changeMoney(p, income(p))
  setPot(run, 0)
}

/** At most one level for each call; the surplus waits for the next. */
export function gainExp(run: RunState, gain: number): void {
  run.exp += gain
  // Decided before `levelUp` replaces the threshold, and announced after it. With 8 of 10 and a
  // gain of 5, listeners hear the new level with 3 left over.
  const levelledUp = run.exp >= run.needExp
  if (levelledUp) levelUp(run)
  announceExp(run, gain, levelledUp)
}

export function announceExp(run: RunState, gain: number, levelledUp: boolean): void {
  EventManager.Instance.emit(EventKey.EXP_UP, gain, Math.floor(run.exp), run.needExp, run.level, levelledUp)
}

export function completeLevel(run: RunState): void {
  if (isOnlineGuest()) return
  // Only the missing part is reported as gain: at 4 of 10 that is 6. A surplus above the threshold
  // survives the level.
  const gain = Math.max(0, run.needExp - run.exp)
  run.exp = Math.max(run.exp, run.needExp)
  levelUp(run)
  announceExp(run, gain, true)
  sendIfOwn(0)
}

function levelUp(run: RunState): void {
  run.level++
  // The old threshold must be paid before the next line replaces it, and the level must already be
  // raised when the new one is looked up.
  run.exp -= run.needExp
  run.needExp = BattleConfigDataManager.Instance.getNeededExpNum(run.level)
  offerClass(run)
  for (const p of playing(run)) {
    // Adds the property's current value to the lasting bonus once for each level gained.
    if (p.has(P.DAMAGE_MULTI_BASE_ON_LEVEL))
      addForever(p, P.DAMAGE_MULTI_BASE_ON_LEVEL, p.value(P.DAMAGE_MULTI_BASE_ON_LEVEL))
  }
}

function offerClass(run: RunState): void {
  const choice = CLASS_CHOICES[run.level]
  if (!choice) return
  const { isSubRole, stage } = choice
  // A main class is offered to everyone. A sub role needs the blessing, and the peer's player is
  // left to choose on its own side.
  const chooses = (p: PlayerState) => !isSubRole || (p.blessing(Bless.SUB_ROLE) > 0 && !isMirrored(p.index))
  if (!run.players.some(chooses)) return
  // A 0 marks a player who has no choice: at level 10, with only the first player blessed, the
  // list is [2, 0].
  const select: ClassSelect = { isSubRole, classLevel: run.players.map((p) => (chooses(p) ? stage : 0)) }
  EventManager.Instance.emit(EventKey.CLASS_SELECT, select)
}

/** A host's messages may be lost with the direct channel, but each level must bring the guest its choice. */
export function catchUpLevels(run: RunState, level: number): void {
  const missed = Math.min(level - run.level, MOST_MISSED_LEVELS)
  // Each round gains just what is missing, so it brings one level and leaves the experience at 0.
  times(missed, () => gainExp(run, run.needExp - run.exp))
  if (missed > 0) BattleProcessManager.Instance.recheckSelectSkillPhase()
}

/** Takes over what the peer decides: its own purse and, when it is the host, the shared progress. */
export function adoptPeerProgress(
  sender: PlayerState,
  level: number,
  exp: number,
  dayMoney: number,
  money: number,
  influence: number,
): void {
  const { run } = sender
  if (!isMirrored(sender.index)) return
  if (isOnlineGuest()) {
    // Stops one level short, so that the next gain can bring the last level together with the
    // host's experience. A guest at level 3 with 4 of 10, told level 4 and 2, gains 2 - 4 + 10 =
    // 8, which makes 12: one level up and 2 left.
    catchUpLevels(run, level - 1)
    gainExp(run, exp - run.exp + (level > run.level ? run.needExp : 0))
    BattleProcessManager.Instance.recheckSelectSkillPhase()
    if (dayMoney !== run.dayMoney) setPot(run, dayMoney)
  }
  // The purse is written directly, not through `changeMoney`, so nothing is counted as a gain or
  // sent back to the peer.
  if (money !== sender.money) {
    sender.money = money
    EventManager.Instance.emit(EventKey.MONEY_CHANGE, sender.index)
  }
  if (influence !== sender.influence) {
    sender.influence = influence
    EventManager.Instance.emit(EventKey.INFLUENCE_CHANGE, sender.index)
  }
}

export function changeFreeRefreshes(p: PlayerState, step: number): void {
  p.freeRefreshes += step
  EventManager.Instance.emit(EventKey.FREE_REFRESH_TIME_CHANGE, p.index)
  // Comes last, so that the rebuild sees the new count.
  rebuildProperties(p)
}

export function changeDeletions(p: PlayerState, step: number): void {
  p.deletions += step
  EventManager.Instance.emit(EventKey.DELETE_TIME_CHANGE, p.index)
  rebuildProperties(p)
}

/**
 * Does not check that a deletion is left; the caller has to. The rewards are granted before the
 * deletion is spent.
 */
export function useDeletion(p: PlayerState): void {
  if (p.has(P.GAIN_MONEY_IMMEDIATELY_BY_DELETE_ABILITY))
    changeMoney(p, p.value(P.GAIN_MONEY_IMMEDIATELY_BY_DELETE_ABILITY))
  if (p.has(P.FREE_REFRESH_TIME_BY_DELETED_ABILITY))
    changeFreeRefreshes(p, p.value(P.FREE_REFRESH_TIME_BY_DELETED_ABILITY))
  changeDeletions(p, -1)
}

function playing(run: RunState): PlayerState[] {
  // Cuts the list to the number of players in this battle, so that an unplayed index gets neither
  // pay nor level bonuses.
  return run.players.slice(0, BattleProcessManager.Instance.getPlayerNum())
}
