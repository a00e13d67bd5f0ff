// Strikes that hurt only inside a window of time.
import type { SoundName } from '@/app/audio/sound-table'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { XY } from '@/engine'
import { AudioManager } from '@/managers'
import { StandingEnemyBullet } from './base'

/** Seconds after the set-up. Until it `shows`, the prefab's warning stands in its place. */
interface Timing {
  shows?: number
  /** Plays when it shows. */
  sound?: SoundName
  opens: number
  /**
   * Without it, or with 0, no closing is scheduled and the strike goes on hurting after it opens.
   */
  closes?: number
  /** Most windows keep the prefab's size, however large the record draws the picture. */
  isScaled?: boolean
}

const DRAGON_SPEED = 3000
const SLASH = { reach: 200, turnRight: 75, turnLeft: 120 }
const SPIN = { degrees: -360, seconds: 0.4 }
const RUN_BLADE_FADE = 0.15

/**
 * Runs a strike by the clock: set-up hides the picture, shows the warning if the prefab has one,
 * and schedules the rest from `timing`. Thunder warns for 1 second, shows at 1, hurts from 1.2 and
 * stops at 1.7. A subclass usually adds only its times; one that overrides `onInit` must call this
 * one first.
 */
abstract class TimedStrike extends StandingEnemyBullet {
  protected abstract readonly timing: Timing

  protected override onInit(): void {
    super.onInit()
    const { shows = 0, sound, opens, closes, isScaled } = this.timing
    const warning = this.picture.node.child('Warning')
    // The window has to start shut and the picture hidden, since both may be left open from an
    // earlier use of the same node.
    this.removeDamage()
    this._sprite.active = false
    if (warning) warning.active = true
    this.at(shows, () => {
      if (warning) warning.active = false
      this.play(this._sprite)
      AudioManager.Instance.playSound(sound)
    })
    this.at(opens, () => (isScaled ? this.inflictScaledDamage() : this.inflictDamage()))
    if (closes) this.at(closes, () => this.removeDamage())
  }
}

export class EnemyBulletThunderController extends TimedStrike {
  protected readonly timing: Timing = { shows: 1, opens: 1.2, closes: 1.7 }
}

export class EnemyBulletHummerController extends TimedStrike {
  protected readonly timing: Timing = { shows: 1, sound: 'enemy_bullet_hummer', opens: 1.3, closes: 1.6 }
}

export class EnemyBulletSmashGroundController extends TimedStrike {
  protected readonly timing: Timing = { shows: 1.5, opens: 1.5 }
}

export class EnemyBulletJadeController extends TimedStrike {
  protected readonly timing: Timing = { sound: 'enemy_bullet_jade', opens: 0.1, closes: 0.6 }
}

export class EnemyBulletSpearController extends TimedStrike {
  protected readonly timing: Timing = { opens: 0.2, closes: 0.4 }
}

export class EnemyBulletThunder2Controller extends TimedStrike {
  protected readonly timing: Timing = { opens: 0.05, closes: 1 }
}

export class EnemyBulletThunderFormationController extends TimedStrike {
  protected readonly timing: Timing = { sound: 'lighting_chain_attack', opens: 0.05, closes: 0.5 }
}

/** Rides on its enemy until it bursts, or until the enemy dies. */
export class EnemyBulletExplodeController extends TimedStrike {
  protected readonly timing: Timing = { shows: 1, sound: 'boom_fire', opens: 1, closes: 1.26, isScaled: true }
  private isEnemyAlive = () => false

  setTarget(enemy: EnemyController): void {
    this.isEnemyAlive = enemy.watchLife()
    this.setFollowNode(enemy.node)
  }

  /**
   * The sprite turns active when the burst shows, and from then on the strike stays where it is.
   * The enemy's life is asked through the watcher taken in `setTarget`, so a dead enemy's node is
   * no longer followed.
   */
  override move(dt: number): void {
    if (!this._sprite.active && this.isEnemyAlive()) super.move(dt)
  }
}

/** A slash beside its boss. */
export class EnemyBulletBladeController extends TimedStrike {
  protected readonly timing: Timing = { shows: 0.3, opens: 0.35, closes: 0.6, isScaled: true }

  /**
   * Needs the node to stand at the boss already, because it moves it 200 ahead from where it is.
   * Facing left mirrors the picture, so the angle counts the other way: an angle of 30 gives 75 +
   * 30 = 105 to the right and 120 - 30 = 90 to the left.
   */
  setBladeDirection(direction: XY, facesRight: boolean): void {
    const angle = -this._moveDirection.copy(direction).normalize().bearing()
    this._sprite.scaleX = facesRight ? 1 : -1
    this._baseNode.angle = facesRight ? angle + SLASH.turnRight : SLASH.turnLeft - angle
    this.node.position = this.node.position.addScaled(this._moveDirection, SLASH.reach)
  }

  /** Takes the place of the record's scale, and leaves the window shut until the slash shows. */
  override setScale(rate: number): void {
    this._scaleRate = rate
    this._baseNode.setScale(rate)
  }
}

export class EnemyBulletBigRotateController extends TimedStrike {
  protected readonly timing: Timing = { shows: 1, opens: 1 }

  protected override onInit(): void {
    super.onInit()
    this.picture.spin(SPIN.degrees, SPIN.seconds)
  }
}

/** Spins on a charging boss, and hurts for all its life. */
export class EnemyBulletRunRotateController extends StandingEnemyBullet {
  protected override onInit(): void {
    super.onInit()
    // The fade is added to the record's life and not taken out of it: 2 seconds become 2.15, the
    // last 0.15 for fading.
    this.setLifeTime(this.recordLife + RUN_BLADE_FADE, RUN_BLADE_FADE)
    this.picture.spin(SPIN.degrees, SPIN.seconds)
    this.showSprite(false)
  }

  showSprite(isShown: boolean): void {
    this._sprite.active = isShown
  }

  /**
   * A call with the rate alone also turns the picture back to the right, so a boss that faces left
   * must pass false each time.
   */
  override setScale(rate: number, facesRight = true): void {
    super.setScale(rate)
    this.picture.node.scaleX = facesRight ? 1 : -1
  }
}

/** Its hit circle sweeps forward while its picture stays where it was cast. */
export class EnemyBulletDragonController extends TimedStrike {
  protected readonly timing: Timing = { opens: 0.6 }
  private _startMove = false

  protected override onInit(): void {
    super.onInit()
    this._startMove = false
    // `move` pushes this node backwards, so a new use has to bring it back to the middle.
    this._baseNode.setPosition(0, 0)
    // The sweep starts at the same 0.6 seconds at which the damage opens.
    this.at(this.timing.opens, () => (this._startMove = true))
  }

  override setMoveDirection(direction: XY): void {
    super.setMoveDirection(direction, true)
  }

  /**
   * Moves the root, which has the hit circle, and takes the same step back on `BaseNode`, which
   * holds the picture. With dt 0.02 and direction (1, 0) the root goes 3000 * 0.02 = 60 to the
   * right and the picture 60 to the left within it. Both steps must stay equal, or the picture
   * would drift.
   */
  override move(dt: number): void {
    if (!this._startMove) return
    const x = this._moveDirection.x * DRAGON_SPEED * dt
    const y = this._moveDirection.y * DRAGON_SPEED * dt
    this.node.setPosition(this.node.x + x, this.node.y + y)
    this._baseNode.setPosition(this._baseNode.x - x, this._baseNode.y - y)
  }
}
