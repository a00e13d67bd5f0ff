// What happens after every so many units, whether walked, dashed or pushed.
import { PropertyType as P } from '@/data/vocab'
import { holds, onRandomEnemies, repeat, type Row, stats, stun, type Trigger } from '@/effects'

interface Milestone {
  property: P
  distance: number
  row: Row<Trigger>
}

function every<E>(distance: number, kind: (property: P, effect: E) => Row<Trigger>, property: P, effect: E): Milestone {
  return { property, distance, row: kind(property, effect) }
}

const milestones: Milestone[] = [
  every(2000, repeat<Trigger>, P.SWIFT_CAST_BY_MOVE, ({ player }) => stats().triggerSwiftCast(player)),
  every(2500, onRandomEnemies<Trigger>, P.STUN_RANDOM_BY_MOVE, stun),
]

/** The way gone counts for every row, held or not, and from day to day: a new effect may fire at once. */
export class Odometer {
  private readonly covered = new Float64Array(milestones.length)

  add(distance: number): void {
    for (let i = 0; i < this.covered.length; i++) this.covered[i] += distance
  }

  fireDueRows(trigger: Trigger): void {
    for (let i = 0; i < milestones.length; i++) {
      const { property, distance, row } = milestones[i]
      if (this.covered[i] <= distance || !holds(trigger.player, property)) continue
      this.covered[i] = 0
      row(trigger)
    }
  }
}
