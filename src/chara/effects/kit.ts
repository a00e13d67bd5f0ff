// The words in which trigger tables are written. A table is a list of rows; their order is the order of play and of
// the random draws, which two online peers must share. A row draws only when it reaches its chance test.
import { Utils } from '@/core/utils'
import type { EffectType, PropertyType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { BattleObjectManager, CharaDataManager, GameManager } from '@/managers'

/** What a table is run with: at least the player whose build is asked. */
export interface Trigger {
  readonly player: number
}

export type Row<T extends Trigger> = (trigger: T) => void

/** What a row does; `value` is the player's sum of the row's property, read when the row's turn comes. */
export type Effect<T extends Trigger> = (trigger: T, value: number) => void

export function runRows<T extends Trigger>(rows: readonly Row<T>[], trigger: T): void {
  for (let i = 0; i < rows.length; i++) rows[i](trigger)
}

export function valueOf(player: number, property: PropertyType): number {
  return CharaDataManager.Instance.getPropertyValueByType(player, property)
}

/** The value, with a negative sum ignored. */
export function gainOf(player: number, property: PropertyType): number {
  return Math.max(0, valueOf(player, property))
}

export function holds(player: number, property: PropertyType): boolean {
  return valueOf(player, property) > 0
}

/** Always draws, even for a probability of 0 or 1. */
export function roll(probability: number): boolean {
  return Utils.randomWithRange(0, 1) <= probability
}

/** Draws only for a probability above 0. */
export function rollIfAny(probability: number): boolean {
  return probability > 0 && roll(probability)
}

/** Like `rollIfAny`, for the few chances that lose a draw which equals them. */
export function rollBelow(probability: number): boolean {
  return probability > 0 && Utils.randomWithRange(0, 1) < probability
}

/** One draw, none for an empty list. The first and the last come half as often as the others. */
export function pickOne<T>(list: readonly T[]): T | undefined {
  return Utils.randomPick(list, 1).at(0)
}

/** Rolls a property that is a chance; a player without it costs no draw. */
export function wins(player: number, property: PropertyType): boolean {
  return rollIfAny(valueOf(player, property))
}

/** A row for a player whose sum of the property is above 0. */
export function has<T extends Trigger>(property: PropertyType, effect: Effect<T>): Row<T> {
  return (trigger) => {
    const value = valueOf(trigger.player, property)
    if (value > 0) effect(trigger, value)
  }
}

/** Like `has`, for the properties whose negative sums count too. */
export function nonZero<T extends Trigger>(property: PropertyType, effect: Effect<T>): Row<T> {
  return (trigger) => {
    const value = valueOf(trigger.player, property)
    if (value !== 0) effect(trigger, value)
  }
}

/** A row whose property is the probability of its effect. */
export function chance<T extends Trigger>(property: PropertyType, effect: Effect<T>): Row<T> {
  return has(property, (trigger, value) => {
    if (roll(value)) effect(trigger, value)
  })
}

/** A row whose property says how often its effect happens. */
export function repeat<T extends Trigger>(property: PropertyType, effect: (trigger: T) => void): Row<T> {
  return has(property, (trigger, count) => {
    for (let i = 0; i < count; i++) effect(trigger)
  })
}

/** A row whose property says how many random enemies its effect is tried on. */
export function onRandomEnemies<T extends Trigger>(
  property: PropertyType,
  effect: (trigger: T, enemy: EnemyController) => void,
): Row<T> {
  return has(property, (trigger, count) => pick(count, (enemy) => effect(trigger, enemy)))
}

/** A row whose property says how many random enemies get the sign; without a sign, one is drawn. */
export function sign<T extends Trigger>(property: PropertyType, type?: EffectType): Row<T> {
  return has(property, ({ player }, count) =>
    BattleObjectManager.Instance.createSignToRandomEnemies(player, count, type),
  )
}

/** Rows that run only under a condition. It is tested once, before any of them reads or draws. */
export function when<T extends Trigger>(test: (trigger: T) => boolean, ...rows: Row<T>[]): Row<T> {
  return (trigger) => {
    if (test(trigger)) runRows(rows, trigger)
  }
}

/** A fraction counts as one more time. */
export function times(count: number, action: (index: number) => void): void {
  for (let i = 0; i < count; i++) action(i)
}

/** One draw; a miss or a dead enemy is not drawn again. */
export function randomEnemy(): EnemyController | null {
  return living(BattleObjectManager.Instance.getRandEnemyObj())
}

export function nearestEnemy(player: number): EnemyController | null {
  return living(BattleObjectManager.Instance.getNearestEnemyObj(player))
}

/** `count` draws of a random enemy, so fewer may be hit, or one of them twice. */
export function pick(count: number, action: (enemy: EnemyController) => void): void {
  for (let i = 0; i < count; i++) {
    const enemy = randomEnemy()
    if (enemy) action(enemy)
  }
}

/** On battle time: it stands still in a pause, is dropped with the battle and never runs inside this call. */
export function after(seconds: number, action: () => void): void {
  GameManager.Instance.registerBattleTimer(action, seconds)
}

/** `count` delayed actions, the first after `first` seconds and each further one `gap` seconds later. */
export function staggered(count: number, first: number, gap: number, action: () => void): void {
  for (let i = 0; i < count; i++) after(first + gap * i, action)
}

/** Later, if the enemy still lives. Its node is pooled and may serve another enemy by then, hence the id. */
export function afterIfAlive(seconds: number, enemy: EnemyController, action: () => void): void {
  const id = enemy.getId()
  after(seconds, () => {
    if (enemy.getId() === id && !enemy.isDead()) action()
  })
}

function living(enemy: EnemyController | null | undefined): EnemyController | null {
  return enemy && !enemy.isDead() ? enemy : null
}
