// Rings whose hit box and picture grow in timed phases while the picture fades.
import { type Easing, easings, lerp, type Sprite } from '@/engine'
import { StandingBullet } from './timed-bullet'

type Phase = readonly [seconds: number, size: number, easing: Extract<Easing, string>]

interface Growth {
  /** Sizes are multiples of the picture as loaded. */
  phases: readonly Phase[]
  /** The age at which the picture begins to fade; it is gone when the growth ends. */
  fadesAt: number
  color?: string
  /** The hit box leaves out this much of the picture's glow. */
  inset?: number
  /** The size at which the hit box starts. */
  firstBox?: number
  /** A ring that starts late lives as its record says; the others end with their growth. */
  startsAt?: number
  /** Whether the picture grows with the owner's size bonus too; the hit box always does. */
  scalesPicture?: boolean
}

function sizeAt(phases: readonly Phase[], first: number, age: number): number {
  let size = first
  for (const [seconds, next, easing] of phases) {
    if (age < seconds) return lerp(size, next, easings[easing](age / seconds))
    age -= seconds
    size = next
  }
  return size
}

abstract class GrowingRing extends StandingBullet {
  protected abstract readonly growth: Growth
  private ring!: Sprite
  private width = 0
  private factor = 1

  override onLoad(): void {
    super.onLoad()
    this.ring = this.spriteAt('Sprite')
    this.width = this.ring.node.box.width
  }

  protected override begin(): void {
    const { phases, fadesAt, color = '#ffffff', startsAt = 0 } = this.growth
    const end = phases.reduce((sum, [seconds]) => sum + seconds, startsAt)
    if (startsAt === 0) this.live(end)
    this.factor = this.record ? this.world.stats.scaleFactorOf(this.record, this._charaIndex) : 1
    this.ring.tint = color
    this.fade(this.ring, fadesAt, end - fadesAt)
    this.grow()
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this.grow()
  }

  private grow(): void {
    const { phases, inset = 0, firstBox = 0, startsAt = 0, scalesPicture } = this.growth
    const age = Math.max(0, this._lifedTime - startsAt)
    const box = (this.width - inset) * this.factor * sizeAt(phases, firstBox, age)
    const picture = this.width * (scalesPicture ? this.factor : 1) * sizeAt(phases, 0, age)
    this.node.box.setSize(box, box)
    this.ring.node.box.setSize(picture, picture)
  }
}

export class BulletThunderClapController extends GrowingRing {
  override _canBlockEnemyBullet = true
  protected readonly growth: Growth = {
    phases: [
      [0.4, 3, 'quadOut'],
      [0.9, 3.5, 'quadOut'],
    ],
    fadesAt: 0.6,
    color: '#FFDA19',
    inset: 70,
  }
}

export class BulletFireRingController extends GrowingRing {
  override _canBlockEnemyBullet = true
  protected readonly growth: Growth = { phases: [[1.3, 3.5, 'quadOut']], fadesAt: 0.6 }
}

export class BulletStickClapController extends GrowingRing {
  protected readonly growth: Growth = {
    phases: [
      [0.1, 3, 'quadOut'],
      [0.2, 3.5, 'quadOut'],
    ],
    fadesAt: 0.1,
    color: '#D2FF57',
    firstBox: 0.5,
    scalesPicture: true,
  }
}

export class BulletFlagFireBallWaveController extends GrowingRing {
  protected readonly growth: Growth = {
    phases: [
      [0.2, 4, 'linear'],
      [0.45, 4.5, 'quadOut'],
    ],
    fadesAt: 0.4,
    inset: 56,
  }
}

export class BulletAdvancedSkyFireBallController extends GrowingRing {
  protected override readonly sound = 'sky_ball_fall'
  protected readonly growth: Growth = {
    phases: [
      [0.1, 2.2, 'linear'],
      [0.35, 3, 'linear'],
    ],
    startsAt: 0.3,
    fadesAt: 0.45,
    inset: 70,
  }
}
