// What the skilled bot sees of a fight: circles, and how they have moved since its last look.
import type { CollisionObj } from '@/battle/world/collision-obj'
import { Vec2, type XY } from '@/engine'
import { BattleWarningCircleController } from '@/feedback/warnings/warnings'
import { BattleObjectManager } from '@/managers'

export interface Danger {
  readonly place: Vec2
  readonly velocity: Vec2
  readonly radius: number
  /** An ordinary enemy counts 1. */
  readonly weight: number
}

const WEIGHTS = { enemy: 1, boss: 2, shot: 1.2, warning: 2 }
const SIGHT = 700
const WARNING_OUTLINE = 'BaseNode/ImageNode/PreWarning'

export class Dangers {
  private lastPlaces = new Map<string, Vec2>()

  /** What was not there `seconds` ago is taken to stand still, so a shot from close by comes as a surprise. */
  look(from: XY, seconds: number): Danger[] {
    const world = BattleObjectManager.Instance
    const dangers: Danger[] = []
    const places = new Map<string, Vec2>()
    const see = (key: string, place: Vec2, radius: number, weight: number) => {
      if (radius === 0 || Vec2.distance(place, from) > SIGHT + radius) return
      const last = this.lastPlaces.get(key) ?? place
      const way = place.clone().subtract(last)
      places.set(key, place)
      dangers.push({ place, velocity: way.scale(1 / seconds), radius, weight })
    }
    const seeBody = (key: string, { node }: CollisionObj, weight: number) =>
      see(key, node.worldPosition, node.box.width / 2, weight)

    for (const enemy of world.getAllEnemy()) {
      if (!enemy.isDead()) seeBody(`enemy ${enemy.getId()}`, enemy, enemy.isBoss() ? WEIGHTS.boss : WEIGHTS.enemy)
    }
    for (const shot of world._enemyBulletObjs.items) {
      if (!shot.isDead() && shot.getDamage() > 0) seeBody(`shot ${shot.getId()}`, shot, WEIGHTS.shot)
    }
    for (const node of world.layers?.WarningNode.children ?? []) {
      if (node.getComponent(BattleWarningCircleController)?.isDead() !== false) continue
      const radius = node.at(WARNING_OUTLINE).box.width / 2
      dangers.push({ place: node.worldPosition, velocity: new Vec2(), radius, weight: WEIGHTS.warning })
    }
    this.lastPlaces = places
    return dangers
  }
}
