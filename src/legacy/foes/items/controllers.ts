/*
 * Holds the components of the barrier, the battle flag and the phoenix wave, which their creators
 * set up with the pool key of the node. The flag has two halves with separate lifetimes: the flag
 * itself, and the ground that answers for its time left and for points on it.
 */
import { Utils } from '@/core/utils'
import { Component, type Node, Opacity, Vec2 } from '@/engine'
import { Fleeting } from '@/feedback/fleeting'
import { GameObjectPoolManager } from '@/managers'
import { BulletBackPowerBoController } from '@/weapons/projectiles/waves/shock-wave'
import type { FlagArea } from '../state'

/**
 * The ground appears areaDelay seconds after the flag, and its own lifetime is shortened by the
 * same amount.
 */
export const FLAG = { seconds: 10, radius: 300, areaDelay: 0.2 }

export class BarrierController extends Component {
  private resourceName = ''

  initParam(_uid: number, resourceName: string): void {
    this.resourceName = resourceName
  }

  /**
   * Returns the node under the key given to initParam, so that has to have run first.
   */
  dead(): void {
    GameObjectPoolManager.Instance.recycleObj(this.resourceName, this.node)
  }
}

export class BattleFlagObjController extends Fleeting {
  flagType = 0

  initParam(resourceName: string, flagType: number): void {
    this.flagType = flagType
    this.begin(resourceName, FLAG.seconds)
  }
}

/** The ground around the flag, which ends with it. It is brighter while the character stands on it. */
export class BattleFlagDownController extends BattleFlagObjController implements FlagArea {
  private checkNode: Node | null = null

  override initParam(resourceName: string, flagType: number): void {
    super.initParam(resourceName, flagType)
    // Both halves end together: the ground starts 0.2 s late and lasts 9.8 s instead of 10. This
    // has to follow the call above, which starts the full lifetime.
    this._totalLifeTime -= FLAG.areaDelay
  }

  setCheckNode(chara: Node | null): void {
    this.checkNode = chara
  }

  override onUpdate(): void {
    // Compares squares, so no root is needed. Without a node to check the ground stays dim.
    const isHeld = this.checkNode && Vec2.distanceSquared(this.checkNode, this.node) <= FLAG.radius ** 2
    this.node.get(Opacity).opacity = isHeld ? 255 : 140
  }

  getIsEnd(): boolean {
    return this._isDead
  }

  getFlagCountdown(): number {
    return Math.max(0, this._totalLifeTime - this.age)
  }

  selectRandomPos(): Vec2 {
    const offset = new Vec2().setBearing(Utils.randomWithRange(0, 360))
    // The root spreads the points evenly over the disc instead of crowding them in the middle: a
    // draw of 0.25 gives 150, and that inner circle holds a quarter of the area.
    return this.node.worldPosition.addScaled(offset, FLAG.radius * Math.sqrt(Utils.randomWithRange(0, 1)))
  }
}

/** The live shock wave, which keeps on whose behalf it was made. */
export class BulletPhoenixWaveController extends BulletBackPowerBoController {
  _parentSkillName: number | undefined
  _fromBuffId: number | undefined

  setParentSkillName(skillName: number | undefined): void {
    this._parentSkillName = skillName
  }

  setBuffId(buffId: number | undefined): void {
    this._fromBuffId = buffId
  }
}
