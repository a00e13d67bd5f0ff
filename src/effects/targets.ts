// Whom and where an action hits. A pick that finds no enemy, or a dead one, is not rolled again.
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import { BattleProcessManager } from '@/managers'
import type { Effect, OnEnemy, Row, Trigger } from './triggers'
import { world } from './values'

export function randomEnemy(): EnemyController | null {
  return living(world().getRandEnemyObj())
}

export function nearestEnemy(player: number): EnemyController | null {
  return living(world().getNearestEnemyObj(player))
}

/** `count` picks of a random enemy, so fewer may be hit, or one of them twice. */
export function pick(count: number, action: (enemy: EnemyController) => void): void {
  for (let i = 0; i < count; i++) {
    const enemy = randomEnemy()
    if (enemy) action(enemy)
  }
}

/** Makes the value the number of picks. */
export function toRandomEnemies<T extends Trigger>(action: Row<T & OnEnemy>): Effect<T> {
  return (trigger, count) => pick(count, (enemy) => action({ ...trigger, enemy }))
}

export function toNearestEnemy<Rest extends unknown[]>(
  action: (trigger: OnEnemy, ...rest: Rest) => void,
): (trigger: Trigger, ...rest: Rest) => void {
  return (trigger, ...rest) => {
    const enemy = nearestEnemy(trigger.player)
    if (enemy) action({ ...trigger, enemy }, ...rest)
  }
}

/** The nearest enemy, then as many random ones as the value says. */
export function toNearestAndRandom(action: Row<OnEnemy>): Effect {
  const toNearest = toNearestEnemy(action)
  const toRandom = toRandomEnemies(action)
  return (trigger, count) => {
    toNearest(trigger)
    toRandom(trigger, count)
  }
}

/** Runs the row once for each player, with that player's build. */
export function forEachPlayer(enemy: EnemyController, row: Row<OnEnemy>): void {
  const players = BattleProcessManager.Instance.getPlayerNum()
  for (let player = 0; player < players; player++) row({ enemy, player })
}

export function charaPosition(player: number): Vec2 | undefined {
  return world().getCharaNode(player)?.worldPosition
}

/** Finds a world position, or none. */
type Place<T extends Trigger = Trigger> = (trigger: T) => Vec2 | undefined

export const placeOf = ({ enemy }: OnEnemy): Vec2 => enemy.node.worldPosition
export const ownPlace: Place = ({ player }) => charaPosition(player)
/** 100 to 400 units from the character. */
export const nearPoint: Place = ({ player }) => world().getRandWorldPosAroundChara(player, 100, 300)
/** 100 to 1,100 units from the character. */
export const widePoint: Place = ({ player }) => world().getRandWorldPosAroundChara(player)
export const mapPoint: Place = () => world().getRandWorldPosInMap()
export const randomEnemyPlace: Place = () => randomEnemy()?.node.worldPosition
export const nearestEnemyPlace: Place = ({ player }) => nearestEnemy(player)?.node.worldPosition
export const randomEnemyPlaceEvenIfDead: Place = () => world().getRandEnemyObj()?.node.worldPosition
export const nearestEnemyPlaceEvenIfDead: Place = ({ player }) => world().getNearestEnemyObj(player)?.node.worldPosition

/** Creates something at a place; does nothing where there is none. */
export function at<T extends Trigger, Rest extends unknown[]>(
  find: Place<T>,
  create: (player: number, place: Vec2, ...rest: Rest) => void,
): (trigger: T, ...rest: Rest) => void {
  return (trigger, ...rest) => {
    const place = find(trigger)
    if (place) create(trigger.player, place, ...rest)
  }
}

function living(enemy: EnemyController | null | undefined): EnemyController | null {
  return enemy && !enemy.isDead() ? enemy : null
}
