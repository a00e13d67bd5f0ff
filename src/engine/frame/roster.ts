import { reportError } from '../core/runtime'

/**
 * Members in order of their latest joining, visited once a pass. One that joins during a pass waits for the next;
 * one that leaves before its turn is skipped.
 */
export class Roster<T> {
  private readonly members: (T | null)[] = []
  private readonly places = new Map<T, number>()

  constructor(private readonly visit: (member: T, dt: number) => void) {}

  get size(): number {
    return this.places.size
  }

  join(member: T): void {
    this.leave(member)
    this.places.set(member, this.members.push(member) - 1)
  }

  leave(member: T): void {
    const place = this.places.get(member)
    if (place === undefined) return
    this.members[place] = null
    this.places.delete(member)
  }

  /** One that rests keeps its place but is not visited, until it is woken or joins anew. */
  setResting(member: T, rests: boolean): void {
    const place = this.places.get(member)
    if (place !== undefined) this.members[place] = rests ? null : member
  }

  pass(dt: number): void {
    if (this.members.length > this.places.size * 1.5) this.closeGaps()
    const present = this.members.length
    for (let i = 0; i < present; i++) {
      const member = this.members[i]
      if (member === null) continue
      try {
        this.visit(member, dt)
      } catch (error) {
        reportError(error)
      }
    }
  }

  private closeGaps(): void {
    let kept = 0
    for (const [member, place] of this.places) {
      this.members[kept] = this.members[place]
      this.places.set(member, kept++)
    }
    this.members.length = kept
  }
}
