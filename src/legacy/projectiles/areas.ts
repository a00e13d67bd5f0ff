// What hurts all around itself for as long as it lives.
import { lerp, type Node } from '@/engine'
import { GameManager } from '@/managers'
import { LegacyProperty, PassiveSkillName } from '../compat/vocab'
import { StandingBullet, TimedBullet } from './timed-bullet'

const RING_WIDTH = 386.907692

export class BulletGroundFireController extends StandingBullet {}

/** Its picture whirls around the node that it follows. */
export class BulletSwordController extends StandingBullet {}

/** Its two custom parameters are the slow's time and strength, in thousandths. */
export class BulletFlagSlowAreaController extends TimedBullet {
  protected override begin(): void {
    const bonus = (property: LegacyProperty) => this.world.stats.getBuffProperty(property, 0, false, this._charaIndex)
    const [seconds, rate] = [0, 1].map((index) => Math.trunc(this.getCustomParam(index)) / 1000)
    this._slowTime =
      seconds * (1 + bonus(LegacyProperty.ABNORMAL_TIME_PERCENT_UP)) + bonus(LegacyProperty.ABNORMAL_TIME_UP)
    this._slowRate = rate
  }
}

/** Covers the screen for one play of its picture, to stop enemy projectiles. */
export class BulletCaishenClapController extends TimedBullet {
  override _canBlockEnemyBullet = true

  protected override begin(): void {
    const game = GameManager.Instance
    this.live(this.film.firstDuration)
    this._picture.node.at('Spine').box.setSize(game.getCanvasWidth(), game.getCanvasHeight())
  }

  override getDamage(): number {
    return 0
  }
}

/** The character's own body, while it is a god. */
export class BulletSelfController extends StandingBullet {
  override _damageCooldown = 0.5

  protected override begin(): void {
    const god = this.world.config.getPassiveSkillData(PassiveSkillName.GOD, 1)
    if (!god) return
    this.live(god.getDuration())
    this._damageRate = god.getDamageRate()
    this.setDamage(this.calBulletInitDamage())
  }

  setSelfNode(node: Node): void {
    this.setFollowNode(node)
  }
}

/** Widens over one play of its picture, even during a pause. */
export class BulletNewBladeCircleExController extends StandingBullet {
  protected override readonly sound = 'newblade_ex_attack1'
  private widened = 0

  protected override begin(): void {
    this.live(this.film.currentDuration)
    this.widened = 0
  }

  override logicUpdate(dt: number): void {
    super.logicUpdate(dt)
    if (this._isDead) return
    this.widened = Math.min(1, this.widened + dt / this._totalLifeTime)
    this.setBoxShare(lerp(1, RING_WIDTH / this.loadedSize.x, this.widened))
  }

  override onGamePause(): void {}
}
