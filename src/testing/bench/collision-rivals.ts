// The game's collision pass beside two other ways of finding the same pairs on the same moving field.
import { CollisionObj } from '@/battle/world/collision-obj'
import { CollisionSap } from '@/battle/world/collision-sap'
import { ObjGroup, ObjMask } from '@/data/vocab'
import { node, Random, Vec2 } from '@/engine'

/**
 * The grid spans 32 × 96 = 3072 units a side, from -1536 to 1536. A cell must stay wider than the
 * widest body, 70, so that a body lies in at most four cells.
 */
const CELL = 96
const COLUMNS = 32
/** Longer than the pass's own period, so that two updates make one whole pass. */
const WHOLE_PERIOD = 1

type Kind = 'CHARA' | 'ENEMY' | 'BULLET'

class Probe extends CollisionObj {
  field!: CollisionField
  index = 0
  readonly velocity = new Vec2()

  override onCollision(other: CollisionObj): void {
    // Packs the ordered pair into one number, unique because each index is below the probe count:
    // with 1302 probes, 3 hearing of 5 gives 3 × 1302 + 5 = 3911. A repeated report therefore
    // changes nothing in the set.
    this.field.heard?.add(this.index * this.field.probes.length + (other as Probe).index)
  }
}

export class CollisionField {
  readonly probes: Probe[] = []
  /** While set, collects who was told of whom. */
  heard: Set<number> | null = null
  /**
   * The fixed seed gives two fields of equal reach the same bodies and courses, provided that the
   * order of the draws in the scattering stays as it is.
   */
  private readonly random = new Random(7)
  private readonly circles: Float64Array
  private readonly cells: number[][] = Array.from({ length: COLUMNS * COLUMNS }, () => [])
  private readonly place = new Vec2()

  /** The bodies roam a square of this half width around the origin. */
  constructor(private readonly reach: number) {
    CollisionSap.Instance.reset()
    this.scatter('CHARA', 2, 60, 5)
    this.scatter('ENEMY', 300, 70, 3)
    this.scatter('BULLET', 1000, 30, 25)
    this.circles = new Float64Array(this.probes.length * 3)
  }

  move(): void {
    for (const { node, velocity } of this.probes) {
      node.setPosition(node.x + velocity.x, node.y + velocity.y)
      // The sign is set from the side crossed, not flipped, so a probe still outside on the next
      // step keeps heading inwards instead of trembling at the edge.
      if (Math.abs(node.x) > this.reach) velocity.x = -Math.sign(node.x) * Math.abs(velocity.x)
      if (Math.abs(node.y) > this.reach) velocity.y = -Math.sign(node.y) * Math.abs(velocity.y)
    }
  }

  strips(): void {
    CollisionSap.Instance.resetCheckTimer()
    CollisionSap.Instance.update(0, 0)
    CollisionSap.Instance.update(WHOLE_PERIOD, 0)
  }

  bruteForce(): void {
    this.readCircles()
    // With b below a, each pair is tested once and no probe meets itself: 1302 × 1301 / 2 =
    // 846,951 tests.
    for (let a = 0; a < this.probes.length; a++) for (let b = 0; b < a; b++) if (this.touch(a, b)) this.report(a, b)
  }

  uniformGrid(): void {
    const { circles, cells } = this
    this.readCircles()
    for (const cell of cells) cell.length = 0
    for (let a = 0; a < this.probes.length; a++) {
      const radius = circles[a * 3 + 2]
      for (let row = cellOf(circles[a * 3 + 1] - radius); row <= cellOf(circles[a * 3 + 1] + radius); row++) {
        for (let column = cellOf(circles[a * 3] - radius); column <= cellOf(circles[a * 3] + radius); column++) {
          const cell = cells[row * COLUMNS + column]
          // Looking before adding itself keeps a probe from meeting itself. Two bodies that share
          // several cells are reported once for each.
          for (let i = 0; i < cell.length; i++) if (this.touch(a, cell[i])) this.report(a, cell[i])
          cell.push(a)
        }
      }
    }
  }

  private scatter(kind: Kind, count: number, width: number, speed: number): void {
    const anywhere = () => this.random.randomInRange(-this.reach, this.reach)
    for (let i = 0; i < count; i++) {
      // The index must equal the probe's place in the list, since the circles and the pair numbers
      // are both looked up by it.
      const fields = { field: this, index: this.probes.length, _group: ObjGroup[kind], _mask: ObjMask[kind] }
      const probe = node(kind, { x: anywhere(), y: anywhere(), size: [width, width] }).addComponent(Probe, fields)
      probe.velocity.setBearing(this.random.next() * 360).scale(speed)
      probe.createCollsionBody()
      this.probes.push(probe)
    }
  }

  private readCircles(): void {
    const { circles, probes, place } = this
    for (let i = 0; i < probes.length; i++) {
      probes[i].node.getWorldPosition(place)
      circles[i * 3] = place.x
      circles[i * 3 + 1] = place.y
      circles[i * 3 + 2] = probes[i].node.box.width / 2
    }
  }

  private touch(a: number, b: number): boolean {
    const { circles, probes } = this
    // One side's interest is enough to go on; the report then tells only the side whose mask asks
    // for the other.
    if (((probes[a]._mask & probes[b]._group) | (probes[b]._mask & probes[a]._group)) === 0) return false
    const dx = circles[a * 3] - circles[b * 3]
    const dy = circles[a * 3 + 1] - circles[b * 3 + 1]
    const reach = circles[a * 3 + 2] + circles[b * 3 + 2]
    return dx * dx + dy * dy < reach * reach
  }

  private report(a: number, b: number): void {
    const { probes } = this
    if (probes[a]._mask & probes[b]._group) probes[a].onCollision(probes[b])
    if (probes[b]._mask & probes[a]._group) probes[b].onCollision(probes[a])
  }
}

/**
 * Zero falls in cell 16 and -1 in cell 15. Coordinates beyond the grid are clamped, 2000 to cell
 * 31, so outlying bodies still find each other in the border cells.
 */
function cellOf(coordinate: number): number {
  return Math.max(0, Math.min(COLUMNS - 1, Math.floor(coordinate / CELL) + COLUMNS / 2))
}
