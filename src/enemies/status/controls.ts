// Freeze, stun, horror and slow. None is lengthened by a second start.
import { countDown } from '@/core/count-down'
import { BattleConstConfig as Tuning } from '@/data/config/battle-const'
import { BattleRemainType, CtrlEffectType, EffectType, PropertyType as P } from '@/data/vocab'
import { forEachPlayer, holds, type OnEnemy, type Row, raisedBy, runRows, valueOf, world } from '@/effects'
import { BattleProcessManager } from '@/managers'
import type { EnemyController } from '../actor/enemy-controller'
import type { Control } from '../actor/enemy-life'
import * as rows from './control-rows'
import { reportStart } from './online-report'

/**
 * How one status answers to the build that causes it and to a hardened enemy.
 */
interface Rules {
  /** The property that lengthens it. */
  readonly longer: P
  /** A hardened enemy suffers this share of the time, and is then immune for `immunity` times as long. */
  readonly hardened: number
  /**
   * A factor on the time suffered, not seconds: 0.5 s of freeze with a factor of 2 gives 1 s of
   * immunity.
   */
  readonly immunity: number
}

const FREEZE: Rules = {
  longer: P.FREEZE_TIME_MULTI,
  hardened: Tuning.BossFreezeMultiRate,
  immunity: Tuning.BossFreezeNextCDRate,
}
const STUN: Rules = {
  longer: P.STUN_TIME_MULTI,
  hardened: Tuning.BossStunMultiRate,
  immunity: Tuning.BossStunNextCDRate,
}
const HORROR: Rules = {
  longer: P.HORROR_TIME_MULTI,
  hardened: Tuning.BossHorrorMultiRate,
  immunity: Tuning.BosseHorrorNextCDRate,
}
/**
 * With a factor of 0 a slow leaves no immunity behind, so even a hardened enemy can be slowed
 * again at once.
 */
const SLOW: Rules = { longer: P.SLOW_DOWN_TIME_MULTI, hardened: Tuning.BossSlowMultiRate, immunity: 0 }

const PLAIN_SECONDS = 1
/**
 * Long enough to count as endless, yet still an ordinary time that is shortened, lengthened and
 * counted down like others.
 */
const FOREVER = 999
const STUN_PULSE = 0.2
const SLOW_SECONDS = 3
const SLOW_RATE = 0.3
const SLOWEST = 0.99
const SLOW_PULSE = 1
const SLOWED_UNTIL_FROZEN = 3

/**
 * In an infinite battle ordinary enemies are treated like bosses here.
 */
function isHardened(enemy: EnemyController): boolean {
  return enemy._isBoss || BattleProcessManager.Instance.isInfinite()
}

/** Switches the status on and returns how long it lasts. */
function begin({ enemy, player }: OnEnemy, status: Control, rules: Rules, base: number): number {
  const hardened = isHardened(enemy)
  const seconds = base * (hardened ? rules.hardened : 1) * raisedBy(player, rules.longer)
  status.on = true
  status.owner = player
  status.left = Math.max(status.left, seconds)
  // Set at the start already, but `tick` leaves it alone until the status is off, so the immunity
  // follows the status in full.
  status.immunity = hardened ? seconds * rules.immunity : 0
  return seconds
}

function end(enemy: EnemyController, status: Control, effect: EffectType): void {
  status.on = false
  enemy.showEffect(effect, false)
  // The flag falls first, then both holds are asked for: an enemy that thaws while stunned must
  // not start to walk.
  if (!enemy.isFroze() && !enemy.isStunned()) enemy.playMoveAnim()
}

export function freeze(enemy: EnemyController, player: number): void {
  const trigger = { enemy, player }
  const status = enemy.life.freeze
  // Has to be asked before the immunity. A hardened enemy carries its immunity while still frozen,
  // and the rows for a repeat would otherwise never run for it.
  if (status.on) return runRows(rows.onFreezeAgain, trigger)
  if (status.immunity > 0) return
  const seconds = begin(trigger, status, FREEZE, PLAIN_SECONDS)
  enemy.setFreezeEffect(true)
  enemy.playStopAnim()
  enemy.showEffect(EffectType.FREEZE, true, player)
  world().createRemainObj(BattleRemainType.FREEZE, enemy.node.worldPosition)
  runRows(rows.onFreeze, trigger)
  reportStart(trigger, CtrlEffectType.FREEZE, seconds)
}

export function thaw(enemy: EnemyController): void {
  end(enemy, enemy.life.freeze, EffectType.FREEZE)
  enemy.setFreezeEffect(false)
  // The status keeps its owner after it ends. The rows come last, so whatever they start meets an
  // enemy that is already thawed.
  runRows(rows.onThaw, { enemy, player: enemy.life.freeze.owner })
}

export function stun(enemy: EnemyController, player: number, forever: boolean): void {
  const trigger = { enemy, player }
  const status = enemy.life.stun
  // A stun has no rows for a repeat, so a second one is simply dropped.
  if (status.on || status.immunity > 0) return
  begin(trigger, status, STUN, forever ? FOREVER : PLAIN_SECONDS)
  // The first pulse comes 0.2 s into the stun, not at its start.
  status.untilPulse = STUN_PULSE
  enemy.playStopAnim()
  enemy.showEffect(EffectType.STUN, true, player)
  runRows(rows.onStun, trigger)
  reportStart(trigger, CtrlEffectType.STUN, forever ? 1 : 0)
}

export function wake(enemy: EnemyController): void {
  end(enemy, enemy.life.stun, EffectType.STUN)
  runRows(rows.onWake, { enemy, player: enemy.life.stun.owner })
}

export function horrify(enemy: EnemyController, player: number): void {
  const trigger = { enemy, player }
  const status = enemy.life.horror
  if (status.on) return runRows(rows.onHorrorAgain, trigger)
  if (status.immunity > 0) return
  const seconds = begin(trigger, status, HORROR, PLAIN_SECONDS)
  enemy.showEffect(EffectType.HORROR, true, player)
  // Needed after `begin` and again in `calm`, because the speed depends on whether the enemy is
  // horrified.
  enemy.refreshMoveSpeed()
  runRows(rows.onHorror, trigger)
  reportStart(trigger, CtrlEffectType.HORROR, seconds)
}

export function calm(enemy: EnemyController): void {
  end(enemy, enemy.life.horror, EffectType.HORROR)
  enemy.refreshMoveSpeed()
  runRows(rows.onCalm, { enemy, player: enemy.life.horror.owner })
}

export function slow(enemy: EnemyController, player: number): void {
  const trigger = { enemy, player }
  const { life } = enemy
  // A repeat changes the depth and not the time. When it doubles the rate, 0.3 becomes 0.6 and
  // then stops at 0.99.
  if (life.slow.on) return setSlowRate(enemy, life.slowRate * raisedBy(player, P.SLOW_EFFECT_MULTI_BY_REPEAT_SLOW))
  // Twice the depth for half the time: a rate of 0.6 for 1.5 s in place of 0.3 for 3 s.
  const depth = valueOf(player, P.SLOW_EFFECT_DOUBLE_BUT_TIME_HALF) === 0 ? 1 : 2
  const seconds = begin(trigger, life.slow, SLOW, SLOW_SECONDS / depth)
  life.slow.untilPulse = SLOW_PULSE
  enemy.showEffect(EffectType.SLOW, true, player)
  // Hardening counts twice for a slow, once on its time and once on its rate.
  setSlowRate(enemy, SLOW_RATE * depth * (isHardened(enemy) ? SLOW.hardened : 1))
  runRows(rows.onSlow, trigger)
  reportStart(trigger, CtrlEffectType.SLOWDOWN, seconds)
}

/**
 * Does without `end`, since a slow never stopped the walking animation, and has no rows of its
 * own.
 */
export function quicken(enemy: EnemyController): void {
  enemy.life.slow.on = false
  enemy.showEffect(EffectType.SLOW, false)
  setSlowRate(enemy, 0)
}

function setSlowRate(enemy: EnemyController, rate: number): void {
  // Kept below 1 so that a slow alone cannot bring the enemy to a standstill.
  enemy.life.slowRate = Math.min(SLOWEST, rate)
  enemy.refreshMoveSpeed()
}

export function step(enemy: EnemyController, dt: number): void {
  const { life } = enemy
  if (tick(life.freeze, dt)) thaw(enemy)
  // The frame that wakes the enemy gives no pulse, because the pulse hangs on the `else`.
  if (tick(life.stun, dt)) wake(enemy)
  else if (life.stun.on) pulse(enemy, life.stun, STUN_PULSE, rows.stunPulse, dt)
  if (tick(life.horror, dt)) calm(enemy)
  // Skipped while the slow is off, which is fine only because a slow has no immunity to count
  // down.
  if (life.slow.on) stepSlow(enemy, dt)
}

/** Counts down whichever of its two clocks runs. A status ends in the first frame that begins without time left. */
function tick(status: Control, dt: number): boolean {
  if (status.on && status.left <= 0) return true
  if (status.on) status.left = countDown(status.left, dt)
  else if (status.immunity > 0) status.immunity = countDown(status.immunity, dt)
  return false
}

/**
 * Gives at most one pulse a frame, however long the frame was.
 */
function pulse(enemy: EnemyController, status: Control, interval: number, row: Row<OnEnemy>, dt: number): void {
  status.untilPulse = countDown(status.untilPulse, dt)
  if (status.untilPulse > 0) return
  forEachPlayer(enemy, row)
  status.untilPulse += interval
}

function stepSlow(enemy: EnemyController, dt: number): void {
  const { life } = enemy
  // Looked at before the clock: a plain slow lasts about as long as the threshold, and the frame
  // that finds it reached may also be the one that ends it.
  if (life.slowedSeconds >= SLOWED_UNTIL_FROZEN && life.isReady(P.FREEZE_WHEN_SLOW_DOWN)) freezeTheSlowed(enemy)
  if (tick(life.slow, dt)) return quicken(enemy)
  // Adds up over separate slows; ending one does not reset it.
  life.slowedSeconds += dt
  pulse(enemy, life.slow, SLOW_PULSE, rows.slowPulse, dt)
}

function freezeTheSlowed(enemy: EnemyController): void {
  for (let player = 0; player < BattleProcessManager.Instance.getPlayerNum(); player++) {
    if (!holds(player, P.FREEZE_WHEN_SLOW_DOWN)) continue
    // Laid to rest before the freeze, and without end, so that the ability is spent for this
    // enemy. Every player who holds it still gets a turn in this loop.
    enemy.life.rest(P.FREEZE_WHEN_SLOW_DOWN, Infinity)
    enemy.frozen(player)
  }
}
