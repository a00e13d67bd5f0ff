/*
 * Holds a whirling blade between two characters and lets it fire magic bullets on a beat. The
 * start looks up the partner and what both builds allow, and these answers stay fixed for the
 * blade's life. Each move then works out the place afresh from where the two stand, so the shifts
 * made on top of it never add up from frame to frame.
 */
import { PropertyType as P } from '@/data/vocab'
import { holds, partnerOf, world } from '@/effects'
import type { Node } from '@/engine'
import { BulletController } from '@/weapons/core/bullet-controller'
import { Metronome } from '@/weapons/core/metronome'
import { advance, headFor } from '@/weapons/core/motion'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { randomDirection, shortenRehit } from '@/weapons/core/shared-traits'
import { createMagicBulletInPos } from '@/weapons/creators'

/** It whirls at the height of the characters' feet. */
const LOWERED_BY = 28
/**
 * Two paired blades end up twice this, 100, apart, as each goes its own way from the same
 * midpoint.
 */
const ASIDE_WHEN_PAIRED = 50

/** Whirls halfway between the two characters. When both have one, each lies a little towards its owner. */
export class BulletMultiRotateBladeController extends BulletController {
  static override readonly needs: RowNeeds = {}

  /**
   * When paired, move points the direction at the owner. That serves only to shift the blade and
   * is not meant to tilt its picture.
   */
  protected override readonly facesMotion = false
  private readonly missileBeat = new Metronome(1)
  private missiles = 0
  private partner: Node | undefined
  private isPaired = false

  protected override onInit(): void {
    const partner = partnerOf(this._fromCharaIndex)
    this.partner = world().getCharaNode(partner)
    // Asks the partner's build, not whether a blade of the partner is there at the moment.
    this.isPaired = !!this.partner && holds(partner, P.CREATE_MULTI_ROTATE_BLADE_ON_DAY_START)
    this.missiles = this.ownerValue(P.CREATE_MAGIC_BULLET_BY_MULTI_ROTATE_BLADE)
    this.missileBeat.restart()
    this._canBlockEnemyBullet = this.ownerHolds(P.MULTI_ROTATE_BLADE_CAN_BLOCK_BULLET)
    shortenRehit(this)
    this._picture.popIn(0.2, 0.2)
    this._picture.spin(360, 0.3)
  }

  override move(): void {
    const { _charaNode: owner, partner } = this
    // Without a partner there is no midpoint, so the blade stays where it was created.
    if (!owner || !partner) return
    // With the owner at x 0 and the partner at x 600 the blade lies at 300.
    this.node.setPosition((owner.x + partner.x) / 2, (owner.y + partner.y) / 2)
    if (this.isPaired) {
      headFor(this, owner)
      advance(this, ASIDE_WHEN_PAIRED)
    }
    // Last, so that the heading towards the owner is taken from the true midpoint and not from the
    // lowered place.
    this.node.y -= LOWERED_BY
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    if (this.missiles > 0 && this.missileBeat.tick(dt)) {
      // The 1 is the bullets per shot, as in the reflecting bullet; the property's value goes into
      // the argument after it.
      createMagicBulletInPos(this._fromCharaIndex, this.node.worldPosition, randomDirection(), 1, this.missiles)
    }
  }
}
