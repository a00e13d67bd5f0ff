/*
 * Moves two kinds of bow shot, both built on TimedBullet. The first rebounds inside the camera's
 * view and puts off its real end until it has faded. The second steers: each move checks its
 * target, turns or heads towards it, flies, and then measures the distance that the next move will
 * judge. Its target is an enemy wrapped in a Quarry, the character, or nothing for a while. The
 * creator must register the camera or the character, since without them there is no rebound and no
 * way home.
 */
import type { EventManager } from '@/app/event-manager'
import type { CharaController } from '@/chara/controller/chara-controller'
import { EventKey } from '@/data/vocab'
import { type Node, Opacity, Vec2 } from '@/engine'
import { GameManager } from '@/managers'
import { headFor } from '@/weapons/core/motion'
import { bounceInView } from '../compat/bearings'
import { LegacyProperty } from '../compat/vocab'
import { Quarry } from './quarry'
import { refreshValues } from './refresh'
import { TimedBullet } from './timed-bullet'

const FADE_OUT = 0.1
/** In degrees, units and seconds. */
const HOMING = { turnRate: 1000, aligned: 15, reached: 10, longestTurn: 0.1, longestRun: 1.2, homeAfter: 1 }
const NOT_REACHED = 100

const toTarget = new Vec2()

/** Rebounds from the edges of the view. After its end it flies on while it fades. */
export class BulletBowController extends TimedBullet {
  protected override readonly sound = 'bow_attack'
  private _cameraNode: Node | null = null
  private fader!: Opacity
  private fadeLeft = 0

  protected override begin(): void {
    this.fader = this.node.get(Opacity, 'BaseNode')
    this.fader.opacity = 255
  }

  registerCharaController(camera: Node | null): void {
    this._cameraNode = camera
  }

  override logicUpdate(dt: number): void {
    if (this.fadeLeft <= 0) return super.logicUpdate(dt)
    // A fading shot skips the inherited update, so it must check for the pause itself. It also
    // moves without rebounding.
    if (GameManager.Instance.isBattlePause()) return
    super.move(dt)
    this.fadeLeft -= dt
    // With ticks of 0.05 s the opacity goes from 255 to 127.5, then to 0, and only then does the
    // inherited end run.
    this.fader.opacity = (255 * Math.max(0, this.fadeLeft)) / FADE_OUT
    if (this.fadeLeft <= 0) super.dead()
  }

  override move(dt: number): void {
    this._checkBowReflect()
    super.move(dt)
  }

  override dead(): void {
    this.fadeLeft = FADE_OUT
  }

  _checkBowReflect(): void {
    if (this._cameraNode && bounceInView(this.node, this._moveDirection, this._cameraNode)) this.resetImgAngle()
  }
}

/** Goes from enemy to enemy, and home when there is none, until its hits are used up. */
export class BulletBowExController extends TimedBullet {
  protected override readonly sound = 'bow_attack'
  private _chara: CharaController | null = null
  private target: Quarry | CharaController | null = null
  private _adjustDirectionTimer = 0
  private _straightGoTimer = 0
  // These three carry over from the node's last use.
  private _distance = NOT_REACHED
  private _noTargetCheckTimer = 0
  private _rightTurn = true

  protected override subscribe(events: EventManager): void {
    events.on(EventKey.PROPERTY_REFRESH, this.onPassiveSkillUpgrade, this)
  }

  protected override begin(): void {
    this.live(Infinity)
    this.setTargetPos(null)
  }

  registerCharaController(chara: CharaController | null): void {
    this._chara = chara
  }

  /** The side to which it turns is chosen here, once for each target. */
  setTargetPos(target: Quarry | CharaController | null): void {
    this.target = target
    this._adjustDirectionTimer = HOMING.longestTurn
    this._straightGoTimer = HOMING.longestRun
    const node = this.targetNode()
    if (node) this._rightTurn = this.angleTo(node) > 0
  }

  onPassiveSkillUpgrade(player: number): void {
    const { record } = this
    if (player !== this._charaIndex || !record || this._isDead) return
    const { stats } = this.world
    // Starts from the record's speed each time, so refreshes do not pile up: a base of 500 with a
    // bonus of 0.2 gives 600, and a later bonus of 0.3 gives 650.
    this._moveSpeed = record.getMoveSpeed() * (1 + stats.bonusFor(record, LegacyProperty.BULLET_SPEED_UP, player))
    refreshValues(this, record, stats)
  }

  override move(dt: number): void {
    if (this._distance < HOMING.reached || (this.target && !this.targetNode())) this._resetSelectTarget()
    this._adjustDirection(dt)
    super.move(dt)
    const node = this.targetNode()
    if (node) this._distance = Vec2.distance(this.node, node)
    else if (this._noTargetCheckTimer <= 0) this.setTargetPos(this._chara)
    // Without a target the wait runs down from 1 s before it turns home. Choosing home sets a
    // target, which refills the wait.
    this._noTargetCheckTimer = this.target ? HOMING.homeAfter : this._noTargetCheckTimer - dt
  }

  private _adjustDirection(dt: number): void {
    const node = this.targetNode()
    if (!node) return
    const isAligned = Math.abs(this.angleTo(node)) <= HOMING.aligned
    // Both limits stop it from circling a target for ever. Turning may last 0.1 s, about 100
    // degrees, before another target is picked.
    if ((isAligned ? this._straightGoTimer : this._adjustDirectionTimer) <= 0) return this._resetSelectTarget()
    if (isAligned) {
      this._straightGoTimer -= dt
      this._adjustDirectionTimer = HOMING.longestTurn
      headFor(this, node)
    } else {
      this._adjustDirectionTimer -= dt
      // At 0.02 s a tick turns it 20 degrees. A target at 90 degrees is 10 degrees off after four
      // ticks, within the 15 that count as aligned.
      this._moveDirection.rotate((this._rightTurn ? 1 : -1) * HOMING.turnRate * dt)
    }
    this.resetImgAngle()
  }

  private _resetSelectTarget(): void {
    const enemy = this.world.selectCurScreenEnemy()
    this.setTargetPos(enemy && new Quarry(enemy))
    // An old distance below 10 would make the next move drop the character as soon as it was
    // chosen.
    if (!enemy) this._distance = NOT_REACHED
  }

  private targetNode(): Node | undefined {
    return (this.target instanceof Quarry ? this.target.enemy : this.target)?.node
  }

  /** In degrees, counter-clockwise. */
  private angleTo(node: Node): number {
    return this._moveDirection.signedAngle(toTarget.copy(node).subtract(this.node))
  }
}
