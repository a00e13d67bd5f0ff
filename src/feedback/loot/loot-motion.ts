// The three ways in which a pickup moves. Pickups and characters lie on layers with one origin.
import { countDown } from '@/core/count-down'
import { easings, type Node, Vec2, type XY } from '@/engine'
import { BattleProcessManager } from '@/managers'

const BOUNCE_SECONDS = 2
const BOUNCES = 3
const KICK_DISTANCE = 100
const FLIGHT_START_SPEED = 500
const CATCH_DISTANCE = 10

const scratch = new Vec2()

/** The hops of a pickup that has just been dropped. */
export class BounceOut {
  private secondsLeft = 0
  private readonly velocity = new Vec2()
  private gravity = 0
  /** A hop ends when the fall is this fast. If that is faster than the take-off was, it lands lower than it began. */
  private floorSpeed = 0
  private floorSpeedRate = 0
  private bounces = 0

  get isRunning(): boolean {
    return this.secondsLeft > 0
  }

  start([sideways, upward, floorSpeedRate, gravity]: readonly number[]): void {
    this.secondsLeft = BOUNCE_SECONDS
    this.velocity.set(sideways, upward)
    this.gravity = gravity
    this.floorSpeedRate = floorSpeedRate
    this.floorSpeed = upward * floorSpeedRate
    this.bounces = 0
  }

  stop(): void {
    this.secondsLeft = 0
  }

  /** Returns true at the last landing; when the time runs out before that, it never does. */
  step(node: Node, dt: number): boolean {
    const { velocity } = this
    BattleProcessManager.Instance.resetPosByMapSize(node.getWorldPosition(scratch).addScaled(velocity, dt))
    node.worldPosition = scratch
    velocity.y -= this.gravity * dt
    this.secondsLeft = countDown(this.secondsLeft, dt)
    if (velocity.y >= -this.floorSpeed) return false
    if (this.bounces++ === BOUNCES) {
      this.stop()
      return true
    }
    velocity.set(velocity.x / 2, -velocity.y / 2)
    this.floorSpeed = velocity.y * this.floorSpeedRate
    return false
  }
}

/** The short way that a pickup is thrown before it flies to its taker. */
export class Kick {
  private readonly from = new Vec2()
  private readonly way = new Vec2()
  private seconds = 0
  private elapsed = 0

  get isRunning(): boolean {
    return this.elapsed < this.seconds
  }

  start(from: XY, direction: XY, seconds: number): void {
    this.from.copy(from)
    this.way.copy(direction).normalize().scale(KICK_DISTANCE)
    this.seconds = seconds
    this.elapsed = 0
  }

  stop(): void {
    this.seconds = 0
  }

  step(node: Node, dt: number): void {
    this.elapsed += dt
    node.position = scratch
      .copy(this.from)
      .addScaled(this.way, easings.cubicOut(Math.min(1, this.elapsed / this.seconds)))
  }
}

/** The ever faster way to the taker. */
export class Flight {
  hasArrived = false
  private speed = 0
  private speedGainPerFrame = 0
  private lastDistance = 0

  start(speedGainPerFrame: number): void {
    this.hasArrived = false
    this.speed = FLIGHT_START_SPEED
    this.speedGainPerFrame = speedGainPerFrame
    this.lastDistance = Infinity
  }

  /** A distance that grows counts as arrival too, or a fast coin would circle its taker for ever. */
  step(node: Node, target: Node, dt: number): void {
    node.position = scratch
      .copy(target)
      .subtract(node)
      .normalize()
      .scale(this.speed * dt)
      .add(node)
    this.speed += this.speedGainPerFrame
    const distance = Vec2.distance(node, target)
    this.hasArrived = distance <= CATCH_DISTANCE || distance > this.lastDistance
    this.lastDistance = distance
  }
}
