/*
 * Drives pictures laid over a creature: looping status signs, animations that play once, a rising
 * heal sign and a bobbing cloud. The start is set in `initParam`, and what moves is worked out
 * from `age` on each update, so a pause holds it in place.
 */
import { Utils } from '@/core/utils'
import type { Creature } from '@/enemies/body/creature'
import { easings, type Node, Opacity } from '@/engine'
import { FOOT_DROP } from '@/pictures'
import { EffectController } from './effect-controller'

/** The body width for which overlays are drawn. */
const PLAIN_BODY = 70

const HEAL = { seconds: 0.5, fade: 0.2, x: -3.788, y: 43.536, spreadX: 30, spreadY: 15, rise: 30 }
const BOB = { seconds: 0.4, reach: 5 }

/** A looping picture for as long as a status lasts. It shrinks with a small body but never grows, or it would bury a boss. */
export class EffectCommonAnimController extends EffectController {
  override initParam(target: Creature, resourceName: string): void {
    super.initParam(target, resourceName)
    const [picture] = this.node.children
    // A body 35 wide gives 0.5, and one of 140 stays at 1.
    picture.setScale(Math.min(1, this.bodyWidth() / PLAIN_BODY))
    // Puts the point FOOT_DROP below the picture's middle level with the same point of the scaled
    // body.
    picture.y = FOOT_DROP * (picture.scaleY - target.node.scaleY)
  }
}

/** Plays once, also on the dead. */
export class EffectCommonAnimOnceController extends EffectController {
  /**
   * The base's `initParam` would end the effect at once on a dead wearer, so the wearer is set
   * here directly.
   */
  override initParam(target: Creature, resourceName: string): void {
    this._ctr = target
    this.beginOnce(resourceName)
  }
}

export class EffectHealController extends EffectController {
  private cross!: Node
  private fader!: Opacity
  private startY = 0

  override onLoad(): void {
    this.cross = this.node.at('Sprite')
    this.fader = this.cross.get(Opacity)
  }

  override initParam(target: Creature, resourceName: string): void {
    super.initParam(target, resourceName)
    // Has to follow the base call, which sets the lifetime to Infinity.
    this._totalLifeTime = HEAL.seconds
    this.cross.x = HEAL.x + Utils.randomWithRangeNoLogic(-HEAL.spreadX, HEAL.spreadX)
    this.startY = HEAL.y + Utils.randomWithRangeNoLogic(-HEAL.spreadY, HEAL.spreadY)
    this.fader.opacity = 0
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    // The last step can carry the age past the end, which would make the opacity below negative.
    const age = Math.min(this.age, HEAL.seconds)
    this.cross.y = this.startY + HEAL.rise * easings.sineOut(age / HEAL.seconds)
    // Half visible at 0.1 s, full from 0.2 s to 0.3 s, half again at 0.4 s.
    this.fader.opacity = 255 * Math.min(1, age / HEAL.fade, (HEAL.seconds - age) / HEAL.fade)
  }
}

export class EffectHorrorController extends EffectCommonAnimController {
  private cloud!: Node

  override onLoad(): void {
    this.cloud = this.node.at('AnimNode/Sprite')
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this.cloud.y = BOB.reach * Math.sin((2 * Math.PI * this.age) / BOB.seconds)
  }
}
