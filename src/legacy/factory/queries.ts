// Questions about the enemies and passes over the whole field. Those who died since the last deletion pass take part.
import { nearestEnemy } from '@/battle/world/area-effects'
import { Utils } from '@/core/utils'
import { LootType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { type Node, Vec2, type XY } from '@/engine'
import { CHARA_ID } from '../compat/chara-stats'
import type { LegacyRecord } from '../compat/record'
import { isTrap } from '../compat/traps'
import type { Factory } from './factory'

/** A boss that is nearer to the healer than this, squared, is the healer. */
const SAME_PLACE = 0.1

const place = new Vec2()

function distanceSquared({ node }: EnemyController, point: XY): number {
  return Vec2.distanceSquared(node.getWorldPosition(place), point)
}

/** The first and the last come up half as often as the others. An empty list takes no roll. */
function rollEntry<T>(list: readonly T[]): T | undefined {
  return list.length > 0 ? list[Math.round(Utils.randomWithRange(0, 1) * (list.length - 1))] : undefined
}

export function selectCurScreenEnemy(factory: Factory): EnemyController | null {
  return factory._enemyObjs.items[rollEntry(factory._curSceenEnemyIndexs) ?? -1] ?? null
}

export function selectCurScreenEnemyPos(factory: Factory): Vec2 | null {
  return selectCurScreenEnemy(factory)?.node.worldPosition ?? null
}

export function selectHighRiskEnemyPos(factory: Factory): Vec2 | null {
  const enemy = rollEntry(factory._highRiskEnemyIndexs)
  return enemy && !enemy.isDead() ? enemy.node.worldPosition : selectCurScreenEnemyPos(factory)
}

/** The nearest other boss, or else the caster. */
export function healAnyBoss(factory: Factory, caster: EnemyController | null, record: LegacyRecord | null): void {
  if (!caster || !record || caster.isDead()) return
  const isOtherBoss = (enemy: EnemyController, gapPow: number) => enemy.isBoss() && gapPow > SAME_PLACE
  const patient = nearestEnemy(factory._enemyObjs.items, caster.node, Infinity, isOtherBoss) ?? caster
  patient.healHpInPercentage(record.getDamageRate())
}

/** The first in the list, not a random one. Whoever shares a coordinate with the point is passed over. */
export function getRandEnemyObjNodeInRadius(
  factory: Factory,
  point: XY,
  radius: number,
  orElse: Node | null = null,
): Node | null {
  const isInReach = ({ worldPosition: at }: Node) =>
    at.x !== point.x && at.y !== point.y && Vec2.distanceSquared(at, point) < radius * radius
  const enemy = factory._enemyObjs.items.find((candidate) => !isTrap(candidate) && isInReach(candidate.node))
  if (enemy || !orElse) return enemy?.node ?? null
  orElse.getWorldPosition(factory._charaTempWorldPos)
  return isInReach(orElse) ? orElse : null
}

export function getNearestNoLightingChainedEnemyControllerInRadius(
  factory: Factory,
  radius: number,
  centre: Node,
): EnemyController | null {
  const isFree = (enemy: EnemyController) => !isTrap(enemy) && !enemy.isLightingChained()
  return nearestEnemy(factory._enemyObjs.items, centre, radius, isFree)
}

export function getNearestNoLightingChainedEliteEnemyControllerInRadius(
  factory: Factory,
  radius: number,
  limit: number,
  centre: Node,
): EnemyController | null {
  const isFree = (enemy: EnemyController) =>
    enemy.isBossOrElite() && !isTrap(enemy) && enemy.getLightningChainedNum() <= limit + 1
  return nearestEnemy(factory._enemyObjs.items, centre, radius, isFree)
}

/** Bosses, then elites, then the rest; within each the toughest first, and of equals the nearest. */
export function findDaggerAimEnenmyList(factory: Factory, count: number): EnemyController[] {
  const rank = (enemy: EnemyController) => Number(enemy.isBoss()) + Number(enemy.isBossOrElite())
  const hp = (enemy: EnemyController) => enemy.getEnemyData().getHp()
  const gap = (enemy: EnemyController) => distanceSquared(enemy, factory._charaTempWorldPos)
  return factory._enemyObjs.items
    .toSorted((a, b) => rank(b) - rank(a) || hp(b) - hp(a) || gap(a) - gap(b))
    .slice(0, Math.max(0, count))
}

/** Reaches a whole canvas far in each direction. */
export function dealBomb(factory: Factory, damage: number): void {
  const { x, y } = factory._charaTempWorldPos
  for (const enemy of factory._enemyObjs.items) {
    const { worldX, worldY } = enemy.node
    if (Math.abs(worldX - x) <= factory._canvasWidth && Math.abs(worldY - y) <= factory._canvasHeight)
      enemy.onBombHit(CHARA_ID, damage)
  }
}

export function dealBombWhenBossShow(factory: Factory, damage: number): void {
  for (const enemy of factory._enemyObjs.items) enemy.onBombHit(CHARA_ID, damage)
}

export function dealMagnet(factory: Factory): void {
  for (const pickup of factory._lootObjs.items) pickup.magnetToChara(false)
}

export function dealForceMagnet(factory: Factory): void {
  for (const pickup of factory._lootObjs.items) {
    if (!pickup.isChest && pickup.getLootType() !== LootType.EXP) pickup.magnetToChara(true)
  }
}
