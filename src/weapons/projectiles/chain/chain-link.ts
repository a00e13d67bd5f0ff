import { type Node, Vec2 } from '@/engine'
import { BulletCommonOnceAnimController } from '@/weapons/core/common-bullets'
import type { RowNeeds } from '@/weapons/core/row-needs'

/** The picture is drawn this much longer than the gap that it spans. */
const OVERLAP = 20

/** One flash of a lightning chain. It strikes at its target only; the bolt back to the last enemy is a picture. */
export class BulletLightingChainController extends BulletCommonOnceAnimController {
  static override readonly needs: RowNeeds = {}
  protected override readonly popInScale = 1
  private bolt!: Node
  private from: Node | null = null
  private to: Node | null = null

  override onLoad(): void {
    super.onLoad()
    this.bolt = this._picture.node.at('BulletImg')
  }

  protected override onInit(): void {
    super.onInit()
    this._scaleRate = 1
    this.inflictDamage()
  }

  setTarget(from: Node, to: Node): void {
    this.from = from
    this.to = to
  }

  override setMoveDirection(): void {
    this.move()
  }

  override move(): void {
    const { from, to } = this
    if (!from || !to) return
    this.node.setPosition(to.x, to.y)
    this.bolt.scaleY = (Vec2.distance(from, to) + OVERLAP) / this.bolt.box.height
    this._moveDirection.copy(to).subtract(from).normalize()
    this.resetImgAngle()
  }
}
