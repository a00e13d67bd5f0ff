import { Const } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { type Node, Vec2 } from '@/engine'
import type { BattleObjectManager } from './battle-object-manager'

/** A boss at twice the distance counts as equally near. */
const BOSS_NEARNESS = 4

/** Of several at the same distance, the first that is offered stays. */
class Nearest<T> {
  target: T | undefined = undefined
  distancePow = Infinity

  reset(): void {
    this.target = undefined
    this.distancePow = Infinity
  }

  offer(target: T, distancePow: number): void {
    if (distancePow >= this.distancePow) return
    this.target = target
    this.distancePow = distancePow
  }
}

/**
 * Who is near whom. It is taken about 30 times a second, so a result may name something that has died since. The
 * layers share one origin, so nodes are compared as they stand.
 */
export class Scan {
  readonly enemyOf = Array.from({ length: Const.MAX_PLAYER }, () => new Nearest<EnemyController>())
  readonly enemyBulletOf = Array.from({ length: Const.MAX_PLAYER }, () => new Nearest<EnemyBulletController>())
  /** By minion id. */
  readonly enemyOfMinion = new Map<number, EnemyController>()
  readonly onScreen: EnemyController[] = []
  bleedingCount = 0
  frozenCount = 0
  private readonly nearestToMinion = new Nearest<EnemyController>()

  clear(): void {
    for (let player = 0; player < Const.MAX_PLAYER; player++) {
      this.enemyOf[player].reset()
      this.enemyBulletOf[player].reset()
    }
    this.nearestToMinion.reset()
    if (this.enemyOfMinion.size > 0) this.enemyOfMinion.clear()
    this.onScreen.length = this.bleedingCount = this.frozenCount = 0
  }

  update(world: BattleObjectManager): void {
    const enemies = world._enemyObjs.items
    this.clear()
    this.countStates(enemies)
    for (let player = 0; player < world._charaNodes.length; player++) {
      this.scanAround(world._charaNodes[player], player, enemies, world._enemyBulletObjs.items)
    }
    for (const minion of world._minionObjs.items) {
      if (!minion.isDead()) this.scanForMinion(minion.getId(), minion.node, enemies)
    }
  }

  private countStates(enemies: readonly EnemyController[]): void {
    for (let i = 0; i < enemies.length; i++) {
      const enemy = enemies[i]
      if (enemy.checkInScreen()) this.onScreen.push(enemy)
      enemy.setIsHittingChara(false)
      if (enemy.isBleeded()) this.bleedingCount++
      if (enemy.isFroze()) this.frozenCount++
    }
  }

  private scanAround(
    chara: Node,
    player: number,
    enemies: readonly EnemyController[],
    bullets: readonly EnemyBulletController[],
  ): void {
    for (let i = 0; i < enemies.length; i++) {
      const enemy = enemies[i]
      this.enemyOf[player].offer(enemy, Vec2.distanceSquared(enemy.node, chara) / (enemy.isBoss() ? BOSS_NEARNESS : 1))
    }
    for (let i = 0; i < bullets.length; i++)
      this.enemyBulletOf[player].offer(bullets[i], Vec2.distanceSquared(bullets[i].node, chara))
  }

  private scanForMinion(id: number, minion: Node, enemies: readonly EnemyController[]): void {
    const nearest = this.nearestToMinion
    nearest.reset()
    for (let i = 0; i < enemies.length; i++) nearest.offer(enemies[i], Vec2.distanceSquared(enemies[i].node, minion))
    if (nearest.target) this.enemyOfMinion.set(id, nearest.target)
  }
}

/** What stands lower on the screen is drawn over what stands higher. */
export function orderByHeight(units: readonly { node: Node }[]): void {
  for (let i = 0; i < units.length; i++) units[i].node.box.priority = -units[i].node.y
}
