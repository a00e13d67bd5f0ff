// Waves whose picture stays where it was cast while the hit box sweeps ahead.
import type { SkillData } from '@/data/records'
import type { LegacyRecord } from '../compat/record'
import { StandingBullet, TimedBullet } from './timed-bullet'

/** In seconds and units a second. */
interface Sweep {
  /**
   * Takes the place of the record's speed.
   */
  speed: number
  /** The hit box grows in place for this long. */
  growth?: number
  /**
   * Seconds of travel, counted after the growth; without it the wave travels until its life ends.
   */
  flight?: number
  /**
   * An age, so the growth counts towards it. The projectile itself lives on afterwards.
   */
  closesAt?: number
}

/**
 * Runs in up to two phases: the box first grows on the spot, if the sweep has a growth, and then
 * travels. `begin` resets both for each life, so a subclass that overrides it has to call it.
 */
abstract class Wave extends TimedBullet {
  protected abstract readonly sweep: Sweep
  protected _isPhase1 = false
  private flown = 0

  protected override begin(): void {
    const { speed, growth, closesAt } = this.sweep
    this._moveSpeed = speed
    this._isPhase1 = growth !== undefined
    this.flown = 0
    if (this._isPhase1) this.removeDamage()
    if (closesAt) this.at(closesAt, () => this.removeDamage())
  }

  override move(dt: number): void {
    const { growth = 0, flight = Infinity } = this.sweep
    if (this._isPhase1) {
      // The flag is renewed before the box is sized, so the frame that passes the growth time
      // still sets the full size, and travel starts in the next one. With a growth of 0.5 s the
      // box is at half size at 0.25 s.
      this._isPhase1 = this._lifedTime <= growth
      this.setBoxShare(Math.min(1, this._lifedTime / growth))
    } else if (this.flown <= flight) {
      // The limit is tested before the time is added, so the last step is a whole one and may
      // overshoot slightly.
      this.flown += dt
      this.shift(this._moveDirection, this._moveSpeed * dt)
      const back = -this._moveSpeed * this.flown
      // Moves the picture back by the whole distance flown, which cancels the node's own travel:
      // after 0.5 s at 1800 the node is 900 ahead and the picture 900 behind it. This holds only
      // while the direction stays the same during the flight.
      this._baseNode.setPosition(this._moveDirection.x * back, this._moveDirection.y * back)
    }
  }
}

/** While it grows, its damage rate is the record's special parameter, in thousandths. */
export class BulletBladeExController extends Wave {
  protected override readonly sound = 'blade_ex_attack'
  protected readonly sweep = { speed: 1800, growth: 0.5, closesAt: 1 }

  override getDamage(): number {
    if (!this._isPhase1) return super.getDamage()
    const { stats } = this.world
    // A special parameter of 1500 gives 1.5 times the attack damage, before the multiplier and the
    // rounding down. Without a record the rate is 0.
    const rate = (this.record?.getSpecialParam() ?? 0) / 1000
    return Math.floor(rate * stats.getAttackDamage(this._charaIndex) * stats.getDamageMultiRate())
  }
}

/** While it grows, it hits like the skill that its record's special parameter names. */
export class BulletSpearExController extends Wave {
  protected override readonly sound = 'spear_ex_attack'
  /**
   * Grows for 0.15 s, travels about 375 units in the next 0.15 s, then stands still until it
   * closes at 0.8 s.
   */
  protected readonly sweep = { speed: 2500, growth: 0.15, flight: 0.15, closesAt: 0.8 }
  private _firstSubSkillData: LegacyRecord | undefined

  /**
   * Undefined once the growth is over, which sends all three getters below back to the spear's own
   * record.
   */
  private get opening(): LegacyRecord | undefined {
    return this._isPhase1 ? this._firstSubSkillData : undefined
  }

  protected override begin(): void {
    super.begin()
    const id = this.record?.getSpecialParam() ?? 0
    // Looked up anew for each life, so a reused spear keeps nothing of its last record. An id of 0
    // means that there is no opening skill.
    this._firstSubSkillData = id > 0 ? this.world.config.getSkillData(id) : undefined
  }

  override getDamage(): number {
    return this.opening ? this.getBulletDamageByRate(this.opening.getDamageRate()) : super.getDamage()
  }

  override getBackPower(): number {
    return this.opening ? this.getBulletBackPowerBySkillData(this.opening.getBackPower()) : super.getBackPower()
  }

  override getFreezeTime(): number {
    // A freeze time of 0 from the opening skill stands, since `??` passes over only null and
    // undefined.
    return this.opening?.getFreezeTime() ?? super.getFreezeTime()
  }
}

export class BulletHadokenExController extends Wave {
  protected override readonly sound = 'blade_attack'
  protected readonly sweep = { speed: 2000, closesAt: 1 }
}

/** Only a picture: the damage flies beside it. */
export class BulletNewBladeExController extends StandingBullet {
  protected override readonly sound = 'newblade_ex_attack1'

  protected override begin(): void {
    this.removeDamage()
    // Lives exactly as long as its clip, whatever the record says.
    this.live(this.getSpineLength())
  }

  getSpineLength(): number {
    return this.film.firstDuration
  }
}

export class BulletNewBladeExDamageController extends Wave {
  protected readonly sweep = { speed: 2500 }

  override initParam(uid: number, resourceName: string, record: SkillData | null, seconds = 0): void {
    super.initParam(uid, resourceName, record)
    // Comes after the base call so that the record's life does not overwrite it. The caller has to
    // pass the seconds, as the default of 0 leaves no time to fly.
    this.live(seconds)
  }

  override move(dt: number): void {
    super.move(dt)
    // Bearings run clockwise from straight up and node angles the other way, hence the minus:
    // flying right is bearing 90 and angle -90.
    this.node.angle = -this._moveDirection.bearing()
  }
}
