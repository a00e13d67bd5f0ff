// Delays run on battle time: they stand still in a pause, are dropped with the battle and never run inside the call.
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import { GameManager } from '@/managers'
import { extendChain, inSameChain } from './chains'
import { placeOf } from './targets'
import type { Effect, OnEnemy, Row, Trigger } from './triggers'

/** The pause between a cast and the extra cast that it causes. */
export const ECHO_DELAY = 0.2

/** A count that grows with a stat can reach millions, and every waiting timer costs time in every frame. */
const MOST_WAITING_IN_A_ROW = 1000

export function after(seconds: number, action: () => void): void {
  GameManager.Instance.registerBattleTimer(inSameChain(action), seconds)
}

/** `count` delayed actions, the first after `first` seconds and each further one `gap` seconds later. */
export function staggered(count: number, first: number, gap: number, action: () => void): void {
  const now = Math.min(count, MOST_WAITING_IN_A_ROW)
  for (let i = 0; i < now; i++) after(first + gap * i, action)
  if (count > now) after(first + gap * (now - 1), () => staggered(count - now, gap, gap, action))
}

/** Delayed work on an enemy. It goes through the enemy's lease, since the node is pooled and may serve another by then. */
export function afterIfAlive(seconds: number, enemy: EnemyController, action: () => void): void {
  if (!enemy.isDead())
    after(
      seconds,
      enemy.lease.guard(() => extendChain(action, null, null)),
    )
}

export function delayed<T extends Trigger, Rest extends unknown[]>(
  seconds: number,
  action: (trigger: T, ...rest: Rest) => void,
): (trigger: T, ...rest: Rest) => void {
  return (trigger, ...rest) => after(seconds, () => action(trigger, ...rest))
}

/** Makes the value the number of repetitions, an echo apart. */
export function inTurn<T extends Trigger>(action: Row<T>): Effect<T> {
  return (trigger, count) => staggered(count, 0, ECHO_DELAY, () => action(trigger))
}

/** Like `perWeight`, with the calls an echo apart. */
export function inTurnPerWeight<T extends Trigger, Rest extends unknown[]>(
  action: (trigger: T, ...rest: Rest) => void,
  first = 0,
): (trigger: T, ...rest: Rest) => void {
  return (trigger, ...rest) =>
    staggered(trigger.weight ?? 1, first, ECHO_DELAY, () => action({ ...trigger, weight: 1 }, ...rest))
}

/** Like `delayed`, for an action on the trigger's enemy: it is dropped when the enemy dies. */
export function later<T extends OnEnemy>(seconds: number, action: Row<T>): Row<T> {
  return (trigger) => afterIfAlive(seconds, trigger.enemy, () => action(trigger))
}

/** At the place where the enemy stands now. */
export function laterThere(seconds: number, create: (player: number, place: Vec2) => void): Row<OnEnemy> {
  return (trigger) => {
    const place = placeOf(trigger)
    after(seconds, () => create(trigger.player, place))
  }
}
