/*
 * Checks the shared `CollisionSap` through probes that write who was told of whom into the
 * module-wide `told`. `put` gives a node its group, mask and collision body; `cycle` empties
 * `told`, runs one refresh with its sweeps and returns the record. The fixed cases pin down order,
 * masks, strips and removal, and the last test compares the pass with a brute-force search.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { ObjGroup, ObjMask } from '@/data/vocab'
import { node, Random } from '@/engine'
import { CollisionObj } from './collision-obj'
import { CollisionSap } from './collision-sap'

type Kind = 'CHARA' | 'ENEMY' | 'BULLET' | 'ENEMY_BULLET' | 'LOOT' | 'MINION'

const FRAME = 1 / 60
let told: string[] = []

class Probe extends CollisionObj {
  diesOfContact = false

  override onCollision(other: CollisionObj): void {
    told.push(`${this.node.name}>${other.node.name}`)
    if (this.diesOfContact) this.clearCollsionBody()
  }
}

function put(name: string, kind: Kind, x: number, y: number, width = 20, height = width): Probe {
  const probe = node(name, { x, y, size: [width, height] }).addComponent(Probe, {
    _group: ObjGroup[kind],
    _mask: ObjMask[kind],
  })
  probe.createCollsionBody()
  return probe
}

/** From one refresh up to the next; returns who was told of whom. */
function cycle(centerX = 0): string[] {
  told = []
  // Three frames of 1/60 s cover one interval of 0.025 s: the first refreshes and sweeps strip 0,
  // the second sweeps strips 1 to 5, the third sweeps 6 and 7 and leaves the timer below zero, so
  // the next update refreshes again.
  for (let frame = 0; frame < 3; frame++) CollisionSap.Instance.update(FRAME, centerX)
  return told
}

// The instance outlives a test and `reset` leaves the timer alone; without the second call a cycle
// could begin in the middle of an interval.
beforeEach(() => {
  CollisionSap.Instance.reset()
  CollisionSap.Instance.resetCheckTimer()
})

describe('the collision pass', () => {
  it.each<[string, Kind, Kind, number, string[]]>([
    ['tells both an enemy and a projectile, the lower first', 'ENEMY', 'BULLET', 19, ['a>b', 'b>a']],
    ['tells only the pickup of a projectile', 'BULLET', 'LOOT', 5, ['b>a']],
    ['never pairs pickups', 'LOOT', 'LOOT', 5, []],
    ['does not pair circles that only touch', 'ENEMY', 'BULLET', 20, []],
  ])('%s', (_, lower, upper, gap, expected) => {
    // The upper one is put first, so the expected order must come from the sorting. With radii of
    // 10, a gap of 19 gives 361 < 400 and a report; 20 gives 400 < 400 and none.
    put('b', upper, 100, gap)
    put('a', lower, 100, 0)
    expect(cycle()).toEqual(expected)
  })

  // At x = 0 a radius of 10 reaches from -10 to 10, which falls in strips 3 and 4.
  it('reports a pair once for each strip that it shares, and a flat body never', () => {
    put('a', 'LOOT', 0, 0)
    put('b', 'BULLET', 0, 1)
    put('flat', 'LOOT', 0, 0, 20, 0)
    expect(cycle()).toEqual(['a>b', 'a>b'])
  })

  it('lets a new body wait for the next refresh', () => {
    put('a', 'LOOT', 100, 0)
    CollisionSap.Instance.update(FRAME, 0)
    put('b', 'BULLET', 100, 1)
    told = []
    CollisionSap.Instance.update(FRAME, 0)
    CollisionSap.Instance.update(FRAME, 0)
    expect(told).toEqual([])
    expect(cycle()).toEqual(['a>b'])
  })

  it('tells the victim of a projectile that dies of the hit, and nobody after that', () => {
    put('shot', 'BULLET', 100, 0).diesOfContact = true
    put('first', 'ENEMY', 85, 1)
    put('second', 'ENEMY', 115, 2)
    expect(cycle()).toEqual(['shot>first', 'first>shot'])
  })

  it('finds exactly the pairs that testing all against all finds, while bodies move, come and go', () => {
    const random = new Random(7)
    const kinds: Kind[] = ['BULLET', 'BULLET', 'BULLET', 'ENEMY', 'ENEMY_BULLET', 'MINION', 'CHARA', 'LOOT']
    let serial = 0
    const scatter = () =>
      put(
        `${serial}`,
        kinds[serial++ % kinds.length],
        random.randomInRange(-1500, 1500),
        random.randomInRange(-300, 300),
        random.randomInRange(10, 300),
      )
    const probes = Array.from({ length: 200 }, scatter)
    // One direction only, since `a` may listen for `b` without the reverse. Width alone serves as
    // diameter because `scatter` makes squares.
    const hears = (a: Probe, b: Probe) =>
      a !== b &&
      (a._mask & b._group) !== 0 &&
      Math.hypot(a.node.x - b.node.x, a.node.y - b.node.y) < (a.node.box.width + b.node.box.width) / 2

    for (let round = 0; round < 12; round++) {
      const expected = probes.flatMap((a) =>
        probes.filter((b) => hears(a, b)).map((b) => `${a.node.name}>${b.node.name}`),
      )
      // Guards against a round that passes because hardly anything touches.
      expect(expected.length).toBeGreaterThan(100)
      // Sets, because a pair that shares two strips is told twice. The moving centre also shifts
      // bodies between strips and beyond the outermost ones.
      expect(new Set(cycle(round * 170 - 900))).toEqual(new Set(expected))
      for (const { node } of probes)
        node.setPosition(node.x + random.randomInRange(-200, 200), node.y + random.randomInRange(-60, 60))
      for (const gone of probes.splice(0, 20)) gone.clearCollsionBody()
      probes.push(...Array.from({ length: 20 }, scatter))
    }
  })
})
