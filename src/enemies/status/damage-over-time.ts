// What burn, bleed and poison have in common: ticks at intervals, of a value fixed when the status was caused.
import { EffectType, PropertyType as P } from '@/data/vocab'
import { doubledBy, raisedBy, stats } from '@/effects'
import type { EnemyController } from '../actor/enemy-controller'
import type { Ailment } from '../actor/enemy-life'

interface Rules {
  readonly of: (enemy: EnemyController) => Ailment
  readonly effect: EffectType
  readonly interval: (owner: number, enemy: EnemyController) => number
  readonly tick: (enemy: EnemyController) => void
}

/** The tick of a burn or a poison as a share of the attack, and the seconds that they last. */
export const STRONG_TICK = 0.8
const LASTING_SECONDS = 3
/** Frames add up to a trifle more or less than the seconds that they fill. Of what falls due together, the tick is first. */
const TICK_DUE = 0.002
const END_DUE = 0.001

export const BURN: Rules = {
  of: (enemy) => enemy.life.burn,
  effect: EffectType.BURN,
  interval: (owner, enemy) => stats().getBurnIntervalTime(owner, enemy),
  tick: (enemy) => enemy.dealBurned(),
}

export const BLEED: Rules = {
  of: (enemy) => enemy.life.bleed,
  effect: EffectType.BLEED,
  interval: (owner, enemy) => stats().getBleedIntervalTime(owner, enemy),
  tick: (enemy) => enemy.dealBleeded(),
}

export const POISON: Rules = {
  of: (enemy) => enemy.life.poison,
  effect: EffectType.POISON,
  interval: (owner, enemy) => stats().getPoisonIntervalTime(owner, enemy),
  tick: (enemy) => {
    if (!enemy.life.isPoisonDealtAtOnce) enemy.dealPoisoned()
  },
}

/** How long a burn or a poison lasts. One that spread from a neighbour gains nothing from the build. */
export function lastingSeconds(player: number, longer: P, spread: boolean): number {
  if (spread) return LASTING_SECONDS
  return LASTING_SECONDS * raisedBy(player, longer) * doubledBy(player, P.BUNR_AND_POISON_TIME_DOUBLE)
}

export function begin(ailment: Ailment, tickDamage: number, seconds: number): void {
  ailment.on = true
  ailment.tickDamage = tickDamage
  ailment.left = Math.max(ailment.left, seconds)
}

export function end(enemy: EnemyController, rules: Rules): void {
  const ailment = rules.of(enemy)
  ailment.on = false
  ailment.tickDamage = ailment.left = 0
  ailment.untilTick = rules.interval(ailment.owner, enemy)
  enemy.showEffect(rules.effect, false)
}

export function step(enemy: EnemyController, dt: number): void {
  const { life } = enemy
  if (life.burn.on) stepOne(enemy, BURN, dt)
  if (life.bleed.on) stepOne(enemy, BLEED, dt)
  if (life.poison.on) stepOne(enemy, POISON, dt)
}

function stepOne(enemy: EnemyController, rules: Rules, dt: number): void {
  const ailment = rules.of(enemy)
  if (ailment.untilTick <= TICK_DUE) {
    rules.tick(enemy)
    ailment.untilTick += rules.interval(ailment.owner, enemy)
  }
  if (ailment.left <= END_DUE) return end(enemy, rules)
  ailment.untilTick -= dt
  ailment.left -= dt
}
