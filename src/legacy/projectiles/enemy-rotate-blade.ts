/*
 * Carries a blade around an enemy: setRotateCenterNode fixes the centre and the starting bearing,
 * then each move turns the bearing and places the node 200 units out. When the centre yields no
 * enemy, move ends the blade instead.
 */
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { Vec2 } from '@/engine'
import { Quarry } from './quarry'

const RADIUS = 200

const place = new Vec2()

/** Circles an enemy, and ends with it. */
export class EnemyBulletRotateBladeController extends EnemyBulletController {
  private centre: Quarry | null = null
  private bearing = 0

  setRotateCenterNode(enemy: EnemyController, count: number, index: number): void {
    this.centre = new Quarry(enemy)
    // Indexes count from 0, so of 4 blades index 1 starts at 90 degrees.
    this.bearing = (index / count) * 360
    this.picture.spin(-360, 0.4)
    this.move(0)
  }

  override move(dt: number): void {
    const enemy = this.centre?.enemy
    if (!enemy) return this.startDead()
    this.bearing += this._rotateSpeed * dt
    this.node.position = place.setBearing(this.bearing).scale(RADIUS).add(enemy.node)
  }
}
