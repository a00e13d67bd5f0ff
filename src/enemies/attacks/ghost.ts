/*
 * Steers a projectile straight at the nearest character and poses its picture to match. A target
 * is picked as each life begins; every move may pick again, then aims, lets the base class
 * advance, and finally turns the picture and eyes along the new heading. Life, hits and recycling
 * stay with the base class.
 */
import { countDown } from '@/core/count-down'
import { world } from '@/effects'
import { DEG_TO_RAD, type Node, Vec2 } from '@/engine'
import { BattleProcessManager } from '@/managers'
import { turnGaze } from '../body/figure'
import { EnemyBulletController } from './enemy-bullet-controller'

const RETARGET_INTERVAL = 1
const EYE_REACH = 5
const BOB = { height: 8, radiansPerSecond: 4 }

const scratch = new Vec2()

/** Floats after the nearest character, through walls and shots, until its life or its hits are used up. */
export class EnemyBulletGlostController extends EnemyBulletController {
  private eyes!: Node
  private _moveTarget: Node | null = null
  private _targetChangeTimer = RETARGET_INTERVAL
  private gaze = 0
  private age = 0

  override onLoad(): void {
    super.onLoad()
    this.eyes = this.picture.node.at('EnemyEyeNode')
  }

  protected override onInit(): void {
    this.chaseNearest()
  }

  override move(dt: number): void {
    // Outside multiplayer the target picked in onInit is kept for the whole life.
    if (BattleProcessManager.Instance.isMultiPlayer()) this.retarget(dt)
    this.age += dt
    // Only the picture bobs, so the path and the hit box stay level. This comes before the target
    // check, so a ghost without a target still bobs on the spot.
    this.picture.node.y = BOB.height * Math.sin(this.age * BOB.radiansPerSecond)
    if (!this._moveTarget) return
    this._moveDirection.copy(this._moveTarget).subtract(this.node).normalize()
    super.move(dt)
    const side = this._moveDirection.x < 0 ? -1 : 1
    this.picture.node.scaleX = side
    this.gaze = turnGaze(this.gaze, this._moveDirection)
    const radians = this.gaze * DEG_TO_RAD
    // The eyes sit inside the mirrored picture, so x is flipped again: at a gaze of -90, x is 5,
    // which the mirror shows as 5 to the left.
    this.eyes.setPosition(EYE_REACH * Math.sin(radians) * side, EYE_REACH * Math.cos(radians))
  }

  private retarget(dt: number): void {
    if (this._targetChangeTimer > 0) {
      this._targetChangeTimer = countDown(this._targetChangeTimer, dt)
      return
    }
    this._targetChangeTimer = RETARGET_INTERVAL
    this.chaseNearest()
  }

  private chaseNearest(): void {
    this._moveTarget = world().getNearestCharaController(this.node.getWorldPosition(scratch))?.node ?? null
  }
}
