/*
 * Starts poisons and deals their damage, either tick by tick or all at once. A start compares the
 * new tick with the present one, stores owner and mode in the enemy's `life`, and deals at once if
 * the build asks for it. Only an accepted poison runs its rows and is reported. In the mode that
 * deals at once, damage-over-time still runs the clock but skips the ticks.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import { CtrlEffectType, EffectType, HitType, PropertyType as P, SpecialWordType } from '@/data/vocab'
import {
  attackShare,
  belowChance,
  chance,
  freeze,
  has,
  healAmount,
  healShare,
  isFrozen,
  isKilled,
  leaveSign,
  type OnEnemy,
  placeOf,
  type Row,
  runRows,
  shieldOne,
  slow,
  stats,
  strikeAs,
  swiftCast,
  valueOf,
  when,
  wildMagic,
  world,
} from '@/effects'
import type { EnemyController } from '../actor/enemy-controller'
import { begin, lastingSeconds, STRONG_TICK } from './damage-over-time'
import { reportStart } from './online-report'

/**
 * Carries the whole damage of the tick, so that the rows after it can heal, shield or strike in
 * proportion.
 */
interface Tick extends OnEnemy {
  readonly damage: number
}

const TICKS_PER_FREEZE = 3

const onPoison: readonly Row<OnEnemy>[] = [
  has(P.SOLID_POISON_DAMAGE_BY_POISON, ({ enemy, player }, damage) =>
    enemy.solidDamaged(player, damage, true, HitType.DAMAGE_POISON),
  ),
  chance(P.GET_SHIELD_BY_TRIGGER_POISON, shieldOne),
  chance(P.HEAL_MAX_HP_BY_POISON, (t) => healShare(t, 0.03)),
  chance(P.POSION_SIGN_BY_POISON, leaveSign(EffectType.POISON_SIGN)),
  chance(P.WIND_ATTACK_BY_POISON, (t) => world().shots.createWindAttack(t.player, placeOf(t))),
  chance(P.SWIFT_CAST_BY_POISON, swiftCast),
  chance(P.SLOW_BY_POISON, slow),
]

/**
 * These rely on the tick being counted already. Before the first tick the count is 0, which would
 * also pass the test for every third one.
 */
const afterTick: readonly Row<Tick>[] = [
  belowChance(P.POISON_HEAL_HP, (t) => healAmount(t, Math.max(1, 0.1 * t.damage))),
  when(({ enemy }) => enemy.life.poison.ticks % TICKS_PER_FREEZE === 0, has(P.FREEZE_BY_TAKEN_POISON_DAMAGE, freeze)),
  when<Tick>(
    isFrozen,
    belowChance(P.FREEZE_DAMAGE_BY_POISON_TRIGGER, (t) =>
      t.enemy.damaged(t.player, t.damage, true, HitType.DAMAGE_FREEZE),
    ),
  ),
  when<Tick>(
    isKilled,
    belowChance(P.GET_SHIELD_BY_POISON_KILL, ({ player, damage }) => stats().gainShield(player, damage)),
    chance(P.WILD_MAGIC_BY_POISON_TRIGGER_DAMAGE_KILL, wildMagic),
  ),
]

/** A weaker poison than the present one is refused, but still decides who owns it and whether it is dealt at once. */
export function start(enemy: EnemyController, player: number, spread: boolean): void {
  const { life } = enemy
  const damage = attackShare(player, STRONG_TICK)
  if (damage <= 0) return
  life.poison.owner = player
  if (life.poison.on && spread) return
  const atOnce = valueOf(player, P.POISON_IMMEDIATELY_TAKE_EFFECT)
  // Must be read before `begin` overwrites the old tick. An equal poison is accepted, and once a
  // poison has ended its tick is 0, so any new one passes.
  const isStrongEnough = damage >= life.poison.tickDamage
  // Has to be set before the call to `tick` below, which reads it to choose between one tick and
  // all that remain.
  life.isPoisonDealtAtOnce = atOnce > 0
  if (isStrongEnough) begin(life.poison, damage, lastingSeconds(player, P.POISON_TIME_MULTI, spread))
  // Comes after `begin`, so an accepted poison is dealt over its new time. A refused one sets off
  // what is left of the present poison.
  if (atOnce > 0) tick(enemy, atOnce)
  if (!isStrongEnough) return
  const trigger = { enemy, player }
  runRows(onPoison, trigger)
  enemy.showEffect(EffectType.POISON, true, player)
  reportStart(trigger, CtrlEffectType.POISON, spread ? 1 : 0)
}

export function tick(enemy: EnemyController, multiplier: number): void {
  const { poison, burn, isPoisonDealtAtOnce } = enemy.life
  if (!poison.on) return
  const player = poison.owner
  // Only whole ticks count, and a rest shorter than one interval gives none. With 3 ticks left, a
  // tick of 8 and a multiplier of 2, the strike is 48.
  const ticks = isPoisonDealtAtOnce
    ? Math.floor(Math.max(0, poison.left) / BattleConstConfig.PoisonDamageIntervalTime)
    : 1
  const bonus = burn.on ? valueOf(player, P.POISON_DAMAGE_UP_WHEN_BURNED) : 0
  const trigger = { enemy, player, damage: poison.tickDamage * (1 + bonus) * ticks * multiplier }
  strikeAs(trigger, trigger.damage, HitType.DAMAGE_POISON, SpecialWordType.POISON)
  poison.ticks++
  runRows(afterTick, trigger)
}
