import type { CollisionBody } from './collision-body'

/** `x`, `y`, `radius` and the lower edge of a body lie side by side. */
const STRIDE = 4
const Y = 1
const RADIUS = 2
const LOWER = 3

/**
 * The bodies that touch one vertical band of the field, lowest first. The order is kept from one refresh to the next,
 * when it is nearly right already; the sweep reads only the typed copies made at the refresh.
 */
export class CollisionStrip {
  private readonly bodies: CollisionBody[] = []
  private circles = new Float64Array(0)
  private groups = new Int32Array(0)
  private masks = new Int32Array(0)
  /** Per place, the next place with another group or mask. Most neighbours are projectiles that ignore each other. */
  private runEnds = new Int32Array(0)
  private readonly bit: number

  constructor(index: number) {
    this.bit = 1 << index
  }

  add(body: CollisionBody): void {
    this.bodies.push(body)
  }

  clear(): void {
    this.bodies.length = 0
  }

  /** Drops the bodies whose `strips` no longer name this one, sorts the rest and copies their bounds. */
  refresh(): void {
    const bodies = this.bodies
    let count = 0
    for (let i = 0; i < bodies.length; i++) {
      const body = bodies[i]
      if ((body.strips & this.bit) === 0) continue
      let place = count++
      for (; place > 0 && bodies[place - 1].lower > body.lower; place--) bodies[place] = bodies[place - 1]
      bodies[place] = body
    }
    bodies.length = count
    this.copyBounds()
  }

  sweep(): void {
    const { bodies, circles, groups, masks, runEnds } = this
    for (let a = 0; a < bodies.length; a++) {
      const x = circles[a * STRIDE]
      const y = circles[a * STRIDE + Y]
      const radius = circles[a * STRIDE + RADIUS]
      const upper = y + radius
      const group = groups[a]
      const mask = masks[a]
      let b = a + 1
      while (b < bodies.length && circles[b * STRIDE + LOWER] < upper) {
        if (((mask & groups[b]) | (masks[b] & group)) === 0) {
          b = runEnds[b]
          continue
        }
        const dx = circles[b * STRIDE] - x
        const dy = circles[b * STRIDE + Y] - y
        const reach = circles[b * STRIDE + RADIUS] + radius
        if (dx * dx + dy * dy < reach * reach) report(bodies[a], bodies[b])
        b++
      }
    }
  }

  private copyBounds(): void {
    const bodies = this.bodies
    if (bodies.length > this.groups.length) this.reserve(bodies.length * 2)
    const { circles, groups, masks, runEnds } = this
    for (let i = bodies.length - 1; i >= 0; i--) {
      const body = bodies[i]
      circles[i * STRIDE] = body.x
      circles[i * STRIDE + Y] = body.y
      circles[i * STRIDE + RADIUS] = body.radius
      circles[i * STRIDE + LOWER] = body.lower
      groups[i] = body.group
      masks[i] = body.mask
      const continuesRun = i + 1 < bodies.length && groups[i + 1] === groups[i] && masks[i + 1] === masks[i]
      runEnds[i] = continuesRun ? runEnds[i + 1] : i + 1
    }
  }

  private reserve(capacity: number): void {
    this.circles = new Float64Array(capacity * STRIDE)
    this.groups = new Int32Array(capacity)
    this.masks = new Int32Array(capacity)
    this.runEnds = new Int32Array(capacity)
  }
}

/** The second is told even when the first has just died of the contact: either side may hold the consequences. */
function report(a: CollisionBody, b: CollisionBody): void {
  const first = a.object
  const second = b.object
  if (a.needRemoved || b.needRemoved || !first || !second) return
  if (a.mask & b.group) first.onCollision(second)
  if (b.mask & a.group) second.onCollision(first)
}
