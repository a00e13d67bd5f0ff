// A beam is a head that stays with the character and draws the whole ray, and a row of unseen hit circles along it.
import { PropertyType as P } from '@/data/vocab'
import { clamp, lerp, type Node } from '@/engine'
import { BulletController } from '@/weapons/core/bullet-controller'
import { advance, stayWithChara } from '@/weapons/core/motion'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { shortenRehit } from '@/weapons/core/shared-traits'
import { createIceStaffSub, createLazerSub } from '@/weapons/creators'

/**
 * Share of the full width at which a beam begins to open.
 */
const NARROWEST = 0.3
const WIDENING_TIME = 0.1

/** One hit circle of a beam. It bears its head's id, so that enemies take the whole beam for one projectile. */
class BeamPart extends BulletController {
  static override readonly needs: RowNeeds = {}

  /**
   * Null while the part belongs to no beam, which makes lineUp do nothing.
   */
  head: Beam | null = null
  private index = 0

  /**
   * The id and the cooldown are copied once, so the head must have its final cooldown before it
   * creates its parts.
   */
  protected bindTo(head: Beam, index: number): void {
    this.head = head
    this.index = index
    this._uid = head.getId()
    this._damageCooldown = head.getDamageCooldown()
    head.parts.push(this)
  }

  /** Called by the head: a reused part may come before it in the frame, and would lag behind. */
  lineUp(): void {
    if (!this.head) return
    // Goes back to the head first and takes over its direction, because advance then steps from
    // there: part 3 of a beam with a spacing of 120 ends up 360 ahead.
    this.node.setPosition(this.head.node.x, this.head.node.y)
    this._moveDirection.copy(this.head._moveDirection)
    advance(this, this.index * this.head.spacing)
  }

  override setMoveDirection(): void {
    this.lineUp()
  }

  /**
   * Left empty because the head moves its parts, after it has moved itself.
   */
  override move(): void {}

  protected override onEnd(): void {
    this.head = null
  }
}

export abstract class Beam extends BulletController {
  static override readonly needs: RowNeeds = {}

  /**
   * May still list parts that have ended or joined another beam since, so each use checks that the
   * part's head is this one.
   */
  readonly parts: BeamPart[] = []
  abstract readonly spacing: number
  protected abstract readonly partCount: number
  private ray!: Node

  protected abstract createPart(index: number): void

  override onLoad(): void {
    super.onLoad()
    this.ray = this._picture.node.at('RayImg')
  }

  protected override onInit(): void {
    this.showRay()
    // Counting starts at 1, since index 0 would lie on the head itself.
    for (let index = 1; index <= this.partCount; index++) this.createPart(index)
  }

  override move(_dt: number): void {
    stayWithChara(this)
    for (const part of this.parts) if (part.head === this) part.lineUp()
    this.showRay()
  }

  protected override onEnd(): void {
    // Only parts still bound to this beam die with it; a reused one now serving another head must
    // live on.
    for (const part of this.parts) if (part.head === this) part.startDead()
    this.parts.length = 0
  }

  /** Size makes a beam wider, but no longer. */
  private showRay(): void {
    // Reaches half a spacing past the last part: 20 parts at 120 give 2460. Dividing by the scale
    // cancels the growth that the node's own scale adds.
    const length = ((this.partCount + 0.5) * this.spacing) / this._scaleRate
    // The ray is centred on its node, so half its length brings its near end to the head.
    this.ray.y = length / 2
    this.ray.scaleY = length / this.ray.box.height
    // The smaller of the two times sets the width: at 0.05 the beam is half open and lerp gives
    // 0.65.
    const opened = clamp(Math.min(this._lifedTime, this._lifeTime) / WIDENING_TIME, 0, 1)
    this._picture.node.scaleX = lerp(NARROWEST, 1, opened)
  }
}

export class BulletLazerController extends Beam {
  static override readonly needs: RowNeeds = { least: { RotateSpeed: 30 } }

  readonly spacing = 120
  protected readonly partCount = 20
  private turns = false

  protected override onInit(): void {
    // Has to come before super.onInit, which creates the parts that copy this cooldown.
    if (this.ownerHolds(P.SKILL_217_CD_EFFECT_DAMAGE_INTERVAL)) shortenRehit(this)
    this.turns = this.ownerHolds(P.SKILL_217_CAN_ROTATE)
    super.onInit()
  }

  protected createPart(index: number): void {
    createLazerSub(this._fromCharaIndex, this, index, this._skillLevel)
  }

  override move(dt: number): void {
    if (this.turns) {
      // Turned before super.move, so that the parts line up with the new direction in the same
      // frame.
      this._moveDirection.rotate(this._rotateSpeed * dt)
      this.resetImgAngle()
    }
    super.move(dt)
  }
}

export class BulletIceStaffController extends Beam {
  static override readonly needs: RowNeeds = { params: 1 }

  readonly spacing = 60
  protected readonly partCount = 40

  protected createPart(index: number): void {
    createIceStaffSub(this._fromCharaIndex, this, index, this._skillLevel)
  }
}

export class BulletLazerSubController extends BeamPart {
  bindLazerBulletCtr(head: Beam, index: number): void {
    this.bindTo(head, index)
  }
}

export class BulletIceStaffSubController extends BeamPart {
  bindIceStaffBulletCtr(head: Beam, index: number): void {
    this.bindTo(head, index)
  }
}
