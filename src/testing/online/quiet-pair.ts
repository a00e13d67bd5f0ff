/*
 * Puts a connected pair of games on an emptied field, where a test can follow a single enemy by
 * its id. The pair has to be made first; new enemies then enter through the host's world alone.
 * Counting and felling work on one side at a time, so a test can compare the two.
 */
import { withId } from '@/battle/world/online-sync'
import { enemyParam } from '../enemy-param'
import type { Pair, Side } from './pair'
import type { InternetOptions } from './simulated-internet'
import { pairInFight } from './two-games'

export const PLACE = { x: 1500, y: 900 }

export const charas = ({ game }: Side) => game.CharaDataManager.Instance
export const world = ({ game }: Side) => game.BattleObjectManager.Instance
export const livingIds = (side: Side) =>
  world(side)
    .getAllEnemy()
    .flatMap((enemy) => (enemy.isDead() ? [] : enemy.getId()))
export const countOf = (side: Side, uid: number) => livingIds(side).filter((id) => id === uid).length

/** A field of its own, on which nobody shoots. */
export async function quietPair(options?: InternetOptions): Promise<Pair> {
  const pair = await pairInFight(options)
  for (const side of pair.sides) {
    side.game.emptyDay()
    for (const player of [0, 1]) side.game.GameManager.Instance.switchAutoAttack(player, false)
  }
  for (const enemy of world(pair.host).getAllEnemy()) enemy.startDead(false)
  await pair.run(1)
  return pair
}

/** Returns its id. */
export function create({ host }: Pair, enemyId = 101, lootId: number[] = []): number {
  // Read before the creation, which takes the next number: with the counter at 7, the new enemy is
  // 8.
  const uid = world(host).getEnemyIncreasedId() + 1
  world(host).createEnemy(enemyParam(enemyId, { hpRate: 1e6, speedRate: 0, createWorldPos: PLACE, lootId }))
  return uid
}

export function fell(side: Side, uid: number): void {
  withId(world(side).getAllEnemy(), uid)?.startDead()
}
