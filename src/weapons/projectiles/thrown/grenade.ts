/*
 * Throws a grenade along its base class's arc and, on landing, calls the creator that the table
 * holds for its explosion type.
 */
import { Utils } from '@/core/utils'
import type { Vec2 } from '@/engine'
import {
  createBloodExplode,
  createExplodeBullet,
  createFreezeExplodeBullet,
  createPoisonExplodeBullet,
} from '@/weapons/creators'
import { LobbedBullet } from './arc'

export enum ExplodeType {
  BLAST = 1,
  ICE = 2,
  POISON = 3,
  BLOOD = 4,
}

/**
 * The entry is called without a check in startFire, so each type needs one.
 */
const EXPLOSIONS = {
  [ExplodeType.BLAST]: createExplodeBullet,
  [ExplodeType.ICE]: createFreezeExplodeBullet,
  [ExplodeType.POISON]: createPoisonExplodeBullet,
  [ExplodeType.BLOOD]: createBloodExplode,
}

export class BulletGrenadeController extends LobbedBullet {
  private explodeType = ExplodeType.BLAST

  protected override onInit(): void {
    super.onInit()
    this.explodeType = ExplodeType.BLAST
    // Has to be set before setMoveDirection, which fixes the arc's end from it.
    this.throwDistance = Utils.randomWithRange(200, 300)
  }

  /**
   * Call it after onInit, which puts BLAST back.
   */
  setExplodeType(type: ExplodeType): void {
    this.explodeType = type
  }

  protected override startFire(place: Vec2): void {
    EXPLOSIONS[this.explodeType](this._fromCharaIndex, place)
  }
}
