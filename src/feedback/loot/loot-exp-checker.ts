import { CollisionBody } from '@/battle/world/collision-body'
import type { CollisionObj } from '@/battle/world/collision-obj'
import { Vec2 } from '@/engine'
import { BattleObjectManager } from '@/managers'

const SWEEP_INTERVAL = 0.0416
/** At 60 frames a second three slices of this share cover a sweep. */
const SLICE_SHARE = 1 / 2.5

class PickCircle {
  readonly center = new Vec2()
  radius = 0
  /** A dead character picks nothing up. */
  isOpen = true

  constructor(readonly owner: CollisionObj) {}
}

/**
 * The contact test of coins and heal hearts, of which there are hundreds: they need to be tested only against the
 * players' pick circles, and each sweep over them is spread over several frames.
 */
export class LootExpChecker {
  private static instance: LootExpChecker | null = null

  static get Instance(): LootExpChecker {
    LootExpChecker.instance ??= new LootExpChecker()
    return LootExpChecker.instance
  }

  private readonly bodies: CollisionBody[] = []
  private readonly spare: CollisionBody[] = []
  private readonly circles: PickCircle[] = []
  private timer = 0
  /** The current sweep has come to `next` and ends before `end`. Bodies that were added since wait for the next sweep. */
  private next = 0
  private end = 0
  private sliceSize = 0

  getOneLootBody(loot: CollisionObj): CollisionBody {
    const body = this.spare.pop() ?? new CollisionBody()
    body.setCollisionData(loot)
    this.bodies.push(body)
    return body
  }

  reset(): void {
    for (const body of this.bodies) body.clear()
    this.bodies.length = this.spare.length = this.circles.length = 0
    this.timer = this.next = this.end = 0
  }

  logicUpdate(dt: number): void {
    if (this.timer > 0) {
      this.timer -= dt
      this.checkCollision(this.sliceSize)
      return
    }
    this.timer = SWEEP_INTERVAL
    this.checkCollision(this.end - this.next)
    this.startCheck()
  }

  private startCheck(): void {
    const { bodies } = this
    let kept = 0
    for (let i = 0; i < bodies.length; i++) {
      const body = bodies[i]
      if (body.needRemoved) {
        body.clear()
        this.spare.push(body)
      } else bodies[kept++] = body
    }
    bodies.length = kept
    this.next = 0
    this.end = kept
    this.sliceSize = Math.ceil(kept * SLICE_SHARE)
  }

  private checkCollision(count: number): void {
    const stop = Math.min(this.end, this.next + count)
    if (this.next < stop) this.readCircles()
    while (this.next < stop) {
      const body = this.bodies[this.next++]
      const circle = !body.needRemoved && this.circleTouching(body)
      if (circle) body.object?.onCollision(circle.owner)
    }
  }

  private readCircles(): void {
    const charas = BattleObjectManager.Instance._charaControllers
    for (let player = 0; player < charas.length; player++) {
      this.circles[player] ??= new PickCircle(charas[player].getCharaPickController())
      const circle = this.circles[player]
      circle.owner.node.getWorldPosition(circle.center)
      circle.radius = circle.owner.node.box.width / 2
      circle.isOpen = !charas[player].isDead()
    }
  }

  /** What lies in both circles goes to player 0. */
  private circleTouching(body: CollisionBody): PickCircle | null {
    if (!(body.radius > 0)) return null
    for (let player = 0; player < this.circles.length; player++) {
      const circle = this.circles[player]
      if (!circle.isOpen) continue
      const dx = circle.center.x - body.x
      const dy = circle.center.y - body.y
      if (dx * dx + dy * dy < (circle.radius + body.radius) ** 2) return circle
    }
    return null
  }
}
