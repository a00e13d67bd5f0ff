/*
 * Runs in two stages told apart by stayLeft: while it is above zero the projectile stands still
 * and counts it down, after that moveToChara drives it home with growing speed. Reaching the owner
 * sets the life to zero, and the end of the life may create ice waves or cast the owner's last
 * skill.
 */
import { countDown } from '@/core/count-down'
import { PropertyType as P } from '@/data/vocab'
import { wins, world } from '@/effects'
import type { Node } from '@/engine'
import { BulletCommonNoAnimController } from '@/weapons/core/common-bullets'
import { moveToChara } from '@/weapons/core/motion'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { createIceBo } from '@/weapons/creators'

const STAY_TIME = 1
/** In units per second squared. */
const ACCELERATION = 2000

/** Waits where it was left, looking at its owner, and then rushes back into them. */
export class BulletPhantomController extends BulletCommonNoAnimController {
  static override readonly needs: RowNeeds = {}

  protected override readonly facesMotion = false
  private figure!: Node
  private stayLeft = 0

  override onLoad(): void {
    super.onLoad()
    this.figure = this._picture.node.at('BulletImg')
  }

  protected override onInit(): void {
    super.onInit()
    this._moveSpeed = 0
    // A gain of 0.5 makes the wait 1 × 1.5 = 1.5 seconds.
    this.stayLeft = STAY_TIME * (1 + this.ownerGain(P.PHANTOM_STAY_TIME_MULTI))
  }

  override move(dt: number): void {
    // Only the figure is mirrored, so the scale of the projectile's own node stays untouched.
    if (this._charaNode) this.figure.scaleX = this._charaNode.x < this.node.x ? -1 : 1
    if (this.stayLeft > 0) this.stayLeft = countDown(this.stayLeft, dt)
    else if (moveToChara(this, ACCELERATION, dt)) this._lifeTime = 0
  }

  protected override onEnd(): void {
    const player = this._fromCharaIndex
    const iceWaves = this.ownerValue(P.CREATE_ICE_BO_BY_PHANTOM_DEAD)
    if (iceWaves > 0) createIceBo(player, iceWaves)
    if (wins(player, P.CAST_LAST_SKILL_BY_PHANTOM_DEAD)) world().getCharaController(player)?.castLastSkill()
  }
}
