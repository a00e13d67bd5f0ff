import { CollisionBody } from './collision-body'
import type { CollisionObj } from './collision-obj'
import { CollisionStrip } from './collision-strip'

const STRIP_COUNT = 8
const STRIP_WIDTH = 240
const REFRESH_INTERVAL = 0.025
const SWEEP_INTERVAL = REFRESH_INTERVAL / STRIP_COUNT

/** The outermost strips also take whatever lies beyond them. */
function stripAt(offsetX: number): number {
  return Math.max(0, Math.min(STRIP_COUNT - 1, Math.floor(offsetX / STRIP_WIDTH) + STRIP_COUNT / 2))
}

/**
 * Finds the bodies that touch. A refresh reads their places and sorts them into strips around player 0; the sweeps of
 * the strips are then spread over the frames until the next. So places are a moment old, a new body waits for the next
 * refresh, and a pair that shares two strips is reported twice: handlers keep cooldowns of their own.
 */
export class CollisionSap {
  private static instance: CollisionSap | null = null

  static get Instance(): CollisionSap {
    CollisionSap.instance ??= new CollisionSap()
    return CollisionSap.instance
  }

  private readonly strips = Array.from({ length: STRIP_COUNT }, (_, index) => new CollisionStrip(index))
  private readonly _usingBodys: CollisionBody[] = []
  private readonly _poolBodys: CollisionBody[] = []
  private _collisionCheckTimer = 0
  private nextStrip = STRIP_COUNT

  getOneCollisionBody(object: CollisionObj): CollisionBody {
    const body = this._poolBodys.pop() ?? new CollisionBody()
    body.setCollisionData(object)
    this._usingBodys.push(body)
    return body
  }

  update(dt: number, centerX: number): void {
    if (this._collisionCheckTimer <= 0) {
      this._collisionCheckTimer = REFRESH_INTERVAL
      this.refresh(centerX)
      this.nextStrip = 0
    } else {
      this._collisionCheckTimer -= dt
    }
    const sinceRefresh = REFRESH_INTERVAL - this._collisionCheckTimer
    while (this.nextStrip < STRIP_COUNT && this.nextStrip * SWEEP_INTERVAL <= sinceRefresh)
      this.strips[this.nextStrip++].sweep()
  }

  resetCheckTimer(): void {
    this._collisionCheckTimer = 0
  }

  reset(): void {
    for (const strip of this.strips) strip.clear()
    for (const body of this._usingBodys) body.clear()
    this._usingBodys.length = 0
    this._poolBodys.length = 0
  }

  private refresh(centerX: number): void {
    const bodies = this._usingBodys
    let kept = 0
    for (let i = 0; i < bodies.length; i++) {
      const body = bodies[i]
      if (body.needRemoved) {
        body.clear()
        this._poolBodys.push(body)
      } else {
        body.updateBound()
        this.enterStrips(body, centerX)
        bodies[kept++] = body
      }
    }
    bodies.length = kept
    for (let i = 0; i < STRIP_COUNT; i++) this.strips[i].refresh()
  }

  /** A body without extent touches nothing and is in no strip. */
  private enterStrips(body: CollisionBody, centerX: number): void {
    const before = body.strips
    body.strips = 0
    if (!(body.radius > 0)) return
    const last = stripAt(body.x + body.radius - centerX)
    for (let index = stripAt(body.x - body.radius - centerX); index <= last; index++) {
      body.strips |= 1 << index
      if ((before & (1 << index)) === 0) this.strips[index].add(body)
    }
  }
}
