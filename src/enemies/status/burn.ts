/*
 * Starts burns on an enemy and deals their ticks. A start settles the damage of one tick, stores
 * it with its owner in the enemy's `life`, then runs the rows for a fresh burn and reports it.
 * Each tick reads those values back, adds what the owner's build gives for the enemy's present
 * state, strikes, and runs the rows that follow a tick. The clock that calls for ticks and ends
 * the burn is in damage-over-time.
 */
import { CtrlEffectType, EffectType, HitType, PropertyType as P, SpecialWordType } from '@/data/vocab'
import {
  attackShare,
  callThunder,
  chance,
  gainOf,
  has,
  holds,
  isFrozen,
  isKilled,
  isSlowed,
  leaveSign,
  mayGrow,
  type OnEnemy,
  placeOf,
  type Row,
  runRows,
  shieldOne,
  slow,
  stats,
  strike,
  strikeAs,
  valueOf,
  when,
  wins,
  world,
} from '@/effects'
import type { EnemyController } from '../actor/enemy-controller'
import { begin, lastingSeconds, STRONG_TICK } from './damage-over-time'
import { reportStart } from './online-report'

/** Some builds reward this burn tick, counted over the enemy's whole life. */
const REWARDED_TICK = 3

const onBurn: readonly Row<OnEnemy>[] = [
  chance(P.GET_SHIELD_BY_TRIGGER_BURN, shieldOne),
  chance(P.SLOW_BY_BURN, slow),
  chance(P.OX_SIGN_BY_BURN, leaveSign(EffectType.OX_SIGN)),
  chance(P.MAGIC_BLAST_BY_BURN, (t) => world().shots.createMagicBlast(t.player, placeOf(t), 1)),
  when(
    isFrozen,
    chance(P.FREEZE_DAMAGE_BY_BURN, (t) => strike(t, 0.5, HitType.DAMAGE_FREEZE)),
  ),
]

/**
 * Run after the strikes of a tick, so that the rows for a kill can see their outcome.
 */
const afterTick: readonly Row<OnEnemy>[] = [
  chance(P.CREATE_THUNDER_BY_BURN, callThunder(0.2)),
  when(
    isKilled,
    has(P.BURN_DAMAGE_MULTI_ACC_BY_BURN_KILL, ({ player }) => stats().addBurnDamageMultiNum(player)),
    has(P.CREATE_FIRE_BO_BY_BURN_TRIGGER_KILL, ({ player }) => world().shots.createFireBo(player, 1)),
    has(P.GET_SHIELD_BY_BURN_TRIGGER_KILL, shieldOne),
    when(isSlowed, mayGrow(P.BURN_DAMAGE_FOREVER_MULTI_BY_BURN_KILL_WHEN_SLOW, 0.01)),
  ),
]

/** A new burn replaces the old tick even with a weaker one, unless the build lets burns pile up. */
export function start(enemy: EnemyController, player: number, spread: boolean): void {
  const { burn } = enemy.life
  let damage = attackShare(player, STRONG_TICK)
  if (damage <= 0) return
  // Written before a spread burn is turned away, so even that one hands the running burn, and the
  // build behind its ticks, to the new player.
  burn.owner = player
  if (burn.on && spread) return
  const pileUp = valueOf(player, P.BURN_CAN_BE_ACCUMULATED)
  // Needs the old tick, so it must stay ahead of `begin`. An old tick of 8 and a value of 0.5 give
  // 12, whatever the newcomer's own attack.
  if (burn.on && pileUp > 0) damage = burn.tickDamage * (1 + pileUp)
  // Makes the first tick due at the next step instead of after a whole interval.
  if (!burn.on && wins(player, P.EXTRA_BURN_DAMAGE_ON_BURN_START)) burn.untilTick = 0
  if (enemy.isSlowed()) damage *= 1 + valueOf(player, P.BURN_DAMAGE_MULTI_BY_SLOW)
  begin(burn, damage, lastingSeconds(player, P.BURN_TIME_MULTI, spread))
  enemy.showEffect(EffectType.BURN, true, player)
  const trigger = { enemy, player }
  runRows(onBurn, trigger)
  reportStart(trigger, CtrlEffectType.BURN, spread ? 1 : 0)
}

export function tick(enemy: EnemyController): void {
  const { burn } = enemy.life
  if (!burn.on) return
  const player = burn.owner
  const trigger = { enemy, player }
  // The bonuses are summed before the doubling: a tick of 8 with bonuses of 0.5 and 0.25 makes 14,
  // or 28 when doubled.
  const damage = burn.tickDamage * (1 + tickBonus(enemy, player)) * (wins(player, P.BURN_TRIGGER_DAMAGE_DOULE) ? 2 : 1)
  strikeAs(trigger, damage, HitType.DAMAGE_FIRE, SpecialWordType.BURN)
  // The third tick strikes a second time with the same damage. The count goes on over later burns,
  // so this happens once per enemy.
  if (++burn.ticks === REWARDED_TICK && holds(player, P.EXTRA_BURN_DAMAGE_FOR_THIRD_BURN))
    strikeAs(trigger, damage, HitType.DAMAGE_FIRE, SpecialWordType.BURN)
  runRows(afterTick, trigger)
}

function tickBonus({ life }: EnemyController, player: number): number {
  let bonus = 0
  if (life.poison.on) bonus += valueOf(player, P.BURN_DAMAGE_UP_WHEN_POISONED)
  // `tick` raises the counter only after asking for the bonus, so a count of 2 means that the
  // third tick is being dealt.
  if (life.burn.ticks === REWARDED_TICK - 1) bonus += gainOf(player, P.BURN_DAMAGE_MULTI_FOR_THIRD_BURN)
  if (life.stun.on) bonus += valueOf(player, P.BURN_TRIGGER_DAMAGE_MULTI_WHEN_STUN)
  return bonus
}
