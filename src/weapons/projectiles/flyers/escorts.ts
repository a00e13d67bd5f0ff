// Projectiles that stay with the players or shield them.

import type { CharaController } from '@/chara/controller/chara-controller'
import { countDown } from '@/core/count-down'
import { PropertyType as P } from '@/data/vocab'
import { heal, roll, stats, world } from '@/effects'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { Vec2 } from '@/engine'
import { BattleProcessManager } from '@/managers'
import { BulletCommonAnimController, BulletCommonNoAnimController } from '@/weapons/core/common-bullets'
import { Metronome } from '@/weapons/core/metronome'
import { flySteered, reflect } from '@/weapons/core/motion'
import { randomDirection } from '@/weapons/core/shared-traits'
import { createMagicBulletInPos } from '@/weapons/creators'
import { SpinningBullet } from './spinners'

const FRIEND_BALL_STEERING_GAIN = 5
const BUTTERFLY_TOUCH_WAIT = 0.5
const BUTTERFLY_TOUCH_CHANCE = 0.5

/** Shuttles between the two players. A lone player's ball comes back once and then flies on. */
export class BulletFriendBallController extends BulletCommonNoAnimController {
  /**
   * Index of the player that the ball is flying to now, not of its owner.
   */
  private targetPlayer = 0

  protected override onInit(): void {
    super.onInit()
    this.multiTotalLifeTime(1 + this.ownerGain(P.FRIEND_BALL_LIFE_TIME))
    const together = BattleProcessManager.Instance.isMultiPlayer()
    this.targetPlayer = together ? stats().getOtherCharaIndex(this._fromCharaIndex) : 0
  }

  override move(dt: number): void {
    // The node is looked up on each move, so the ball follows a walking player. An index without a
    // character gives null instead of a node.
    flySteered(this, world().getCharaNode(this.targetPlayer) ?? null, FRIEND_BALL_STEERING_GAIN, dt)
  }

  override onCharaHit(chara: CharaController): void {
    // Only a touch of the current target turns the ball round. In a game of two it starts out
    // towards the partner, so brushing against its thrower on the way changes nothing.
    if (chara.getCharaIndex() === this.targetPlayer) {
      this.targetPlayer = stats().getOtherCharaIndex(this.targetPlayer)
    }
  }
}

/** Flutters around its owner and may heal whichever player it touches. */
export class BulletButterflyController extends BulletCommonAnimController {
  private touchWait = 0

  protected override onInit(): void {
    super.onInit()
    // Doubles only the damage that the butterfly does as a bullet. The amounts dealt in onCharaHit
    // are separate and stay at 1 or 2.
    if (this.ownerHolds(P.SKILL_2401_HEAL_CHANGE_TO_HURT_BUT_DOUBLE_DAMAGE)) this.multiBulletDamage(2)
    this._needMoveAroundSelf = true
    // The wait also runs from birth, so a butterfly that appears on top of a player does nothing
    // for the first half second.
    this.touchWait = BUTTERFLY_TOUCH_WAIT
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this.touchWait = countDown(this.touchWait, dt)
  }

  override onCharaHit(chara: CharaController): void {
    if (this.touchWait > 0) return
    // Restarted before the roll, so a lost roll costs the full wait too. Otherwise lasting contact
    // would roll again at each call and soon win, whatever the chance.
    this.touchWait = BUTTERFLY_TOUCH_WAIT
    if (!roll(BUTTERFLY_TOUCH_CHANCE)) return
    // One amount serves the heal, the hurt that may replace it, and the blow to all enemies.
    // Doubling the heal therefore doubles the other two.
    const amount = this.ownerHolds(P.SKILL_2401_DOUBLE_HEAL) ? 2 : 1
    if (this.ownerHolds(P.SKILL_2401_HEAL_CHANGE_TO_HURT_BUT_DOUBLE_DAMAGE)) {
      stats().unsourcedDamage(chara.getCharaIndex(), amount)
    } else heal(chara.getCharaIndex(), amount)
    // Comes after either branch, so enemies are hurt whether the player was healed or harmed, but
    // only when the roll was won.
    if (this.ownerHolds(P.SKILL_2401_DAMAGE_ALL)) {
      world().dealDamageToAllEnemies(this._fromCharaIndex, amount)
    }
  }
}

/** Sends the enemy shots that it blocks back as magic bullets, and is not used up by that. */
export class BulletReflectBulletController extends SpinningBullet {
  override _canBlockEnemyBullet = true
  /**
   * Read by the spin that the base class starts: one turn in half a second, counter-clockwise
   * because it is negative.
   */
  protected override readonly turnTime = -0.5
  private readonly sparks = new Metronome(0.5)
  private sparkles = false
  private bulletsPerShot = 1

  protected override onInit(): void {
    super.onInit()
    this.sparkles = this.ownerHolds(P.SKILL_208_MAGIC_BULLET)
    // Holds for both ways of shooting. With the property a blocked shot sends back two bullets,
    // and each spark is two bullets as well.
    this.bulletsPerShot = this.ownerHolds(P.SKILL_208_DOUBLE_MAGIC_BULLET_NUM) ? 2 : 1
    this.sparks.restart()
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    // Sparks leave in random directions and need the property, unlike the bullets sent back for
    // blocked shots. The flag comes first, so the beat does not run without it.
    if (this.sparkles && this.sparks.tick(dt)) this.shoot(this.node.worldPosition, randomDirection())
  }

  override onBlockedEnemyBullet(shot: EnemyBulletController): void {
    // The new bullet starts where the enemy shot was caught, not at the centre of this one, and
    // its direction is worked out from both places and the shot's own course.
    this.shoot(shot.node.worldPosition, reflect(Vec2.from(shot.getMoveDirection()), this.node, shot.node))
  }

  private shoot(from: Vec2, direction: Vec2): void {
    createMagicBulletInPos(this._fromCharaIndex, from, direction, this.bulletsPerShot, 1)
  }
}
