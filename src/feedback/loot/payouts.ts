/*
 * Gives the taker of a pickup its worth, with one function for each paying loot type, looked up in
 * `PAYOUTS`. A coin, heart or treasure first changes the player's numbers, then sounds, and then
 * runs its rows of follow-up effects, so those effects see the state after payment. The rows are
 * skipped once the day's time is up; a demon heart has none.
 */
import { COIN_CHAIN_MINI_GAME } from '@/battle/process/mini-games'
import { decidesCreations } from '@/battle/world/authority'
import { BattleConstConfig } from '@/data/config/battle-const'
import { LootType, PropertyType as P } from '@/data/vocab'
import { heal, holds, runRows, stats, valueOf, world, worthOf } from '@/effects'
import { AudioManager, BattleProcessManager, BattleUIManager } from '@/managers'
import { LootSpParam } from './loot-sp-param'
import { onCoin, onHealHeart, onTreasure } from './pickup-triggers'

interface Collected {
  readonly player: number
  readonly assetId: number
  readonly spParam: LootSpParam
  /** Paid out to make room, without anybody having picked it. */
  readonly isForced: boolean
}

const SMALL_COIN = 1
/**
 * Keyed by asset id. A coin with an id that is not listed is worth 0.
 */
const COIN_VALUES: Partial<Record<number, number>> = {
  1: BattleConstConfig.LootExpSmallValue,
  2: BattleConstConfig.LootExpMiddleValue,
  3: BattleConstConfig.LootExpBigValue,
  4: BattleConstConfig.LootExpSuperValue,
}
const TREASURE_MONEY = 5
const DEMON_HEART_DAMAGE = 666
const DEMON_HEART_PRICE = 0.5

function playPickSound(): void {
  AudioManager.Instance.playSound('get_exp')
}

/** What flies in after the day's end still pays, but sets nothing off. */
function isDayRunning(): boolean {
  return BattleProcessManager.Instance.getProcessRemainTime() > 0
}

function payCoin(coin: Collected): void {
  const process = BattleProcessManager.Instance
  const value = COIN_VALUES[coin.assetId] ?? 0
  // Only the side that decides creations books experience and money; the sound and the rows below
  // do not depend on it.
  if (decidesCreations()) {
    if (coin.spParam === LootSpParam.NONE) stats().expUp(value)
    stats().pickMoney(value)
  }
  playPickSound()
  // A coin paid out to make room has given its money by now, but nobody picked it, so it triggers
  // nothing.
  if (coin.isForced || !isDayRunning()) return
  runRows(onCoin, coin)
  if (coin.assetId !== SMALL_COIN && process.getCurMiniGameDayId() === COIN_CHAIN_MINI_GAME)
    process.dealEventCreateMoney(1)
}

function payHealHeart(heart: Collected): void {
  const { player } = heart
  // The property is a bonus on top of the base: with a base of 10 and a bonus of 0.5 the heart is
  // worth 15.
  const amount = BattleConstConfig.LootHPRecoverValue * (1 + valueOf(player, P.HEAL_HEART_HEAL_NUM_MULTI))
  const growth = valueOf(player, P.HEAL_HEART_CHANGE_TO_UNSOURCED_DAMAGE_MAX_HP_ADD_FOREVER)
  // With this property the heart hurts for the amount it would have healed, and the property's
  // lasting value is raised by its current value.
  if (growth > 0) {
    stats().unsourcedDamage(player, amount)
    stats().addForeverChangedValue(player, P.HEAL_HEART_CHANGE_TO_UNSOURCED_DAMAGE_MAX_HP_ADD_FOREVER, growth, true)
  } else heal(player, amount)
  // A separate heal, rounded down, which also comes when the heart itself did damage.
  if (holds(player, P.HEAL_DEFENCE_BY_HEAL_HEART))
    heal(player, Math.floor(worthOf(player, P.HEAL_DEFENCE_BY_HEAL_HEART)))
  playPickSound()
  if (isDayRunning()) runRows(onHealHeart, heart)
}

function payTreasure({ player, isForced }: Collected): void {
  stats().tryChangeMoney(player, TREASURE_MONEY + valueOf(player, P.TREASURE_MONEY_ADD))
  playPickSound()
  // The purse is read after the payment: with 95 before and a plain treasure of 5, the rows work
  // with 100.
  if (!isForced && isDayRunning()) runRows(onTreasure, { player, money: stats().getCurMoney(player) })
}

function payDemonHeart({ player }: Collected): void {
  // Half of the current health, not of the maximum: 40 becomes a loss of 20.
  stats().unsourcedDamage(player, stats().getHp(player) * DEMON_HEART_PRICE)
  world().dealDamageToAllEnemies(player, stats().calculateDamage(player, DEMON_HEART_DAMAGE))
  BattleUIManager.Instance.playExplodeBlackAnim()
}

/**
 * Types without an entry, such as `NONE`, pay nothing, so whoever looks one up must expect
 * undefined.
 */
export const PAYOUTS: Partial<Record<LootType, (collected: Collected) => void>> = {
  [LootType.EXP]: payCoin,
  [LootType.HP]: payHealHeart,
  [LootType.TREASURE]: payTreasure,
  [LootType.DEMON_HEART]: payDemonHeart,
}
