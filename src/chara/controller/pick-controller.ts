/*
 * Sizes a character's pick-up box by its collect scale and tells the loot whom it touched and
 * which way that character moves. onLoad has to run before initParam, which multiplies the stored
 * size.
 */
import { CollisionObj } from '@/battle/world/collision-obj'
import { ObjGroup, ObjMask } from '@/data/vocab'
import { stats } from '@/effects'
import { Vec2 } from '@/engine'
import type { CharaController } from './chara-controller'

/** The reach within which loot comes to a character. The loot handles the collision, not this box. */
export class CharaPickController extends CollisionObj {
  override _group = ObjGroup.CHARA_PICK
  override _mask = ObjMask.CHARA_PICK
  private _originWidth = 0
  private _originHeight = 0
  private _charaController: CharaController | null = null

  override onLoad(): void {
    // Scaling starts from this size each time, so a second initParam at 1.5 turns 100 into 150
    // again, not 225.
    this._originWidth = this.node.box.width
    this._originHeight = this.node.box.height
  }

  initParam(chara: CharaController): void {
    this._charaController = chara
    const scale = stats().getCollectScale(chara.getCharaIndex())
    this.node.box.setSize(this._originWidth * scale, this._originHeight * scale)
  }

  getCurDirection(): Readonly<Vec2> {
    // Points up until a character is assigned.
    return this._charaController?.getCurMoveDirection() ?? new Vec2(0, 1)
  }

  getCharaController(): CharaController | null {
    return this._charaController
  }
}
