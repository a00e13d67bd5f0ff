export interface Listable {
  /** Kept by the list alone. */
  isListed: boolean
  needDeleted(): boolean | number
}

/**
 * The objects of one kind in order of creation. Those that leave play stay in it, flagged, until the next `compact`,
 * so a walk over `items` never loses its place.
 */
export class LiveList<T extends Listable> {
  private readonly entries: T[] = []
  private hasDeleted = false

  get items(): readonly T[] {
    return this.entries
  }

  get length(): number {
    return this.entries.length
  }

  count(test: (item: T) => boolean): number {
    let count = 0
    for (let i = 0; i < this.entries.length; i++) if (test(this.entries[i])) count++
    return count
  }

  /** An object that comes back from its pool before the list has dropped it keeps its old place. */
  push(item: T): void {
    if (item.isListed) return
    item.isListed = true
    this.entries.push(item)
  }

  moveToEnd(item: T): void {
    this.entries.push(...this.entries.splice(this.entries.indexOf(item), 1))
  }

  noteDeleted(): void {
    this.hasDeleted = true
  }

  compact(): void {
    if (!this.hasDeleted) return
    this.hasDeleted = false
    const entries = this.entries
    let kept = 0
    for (let i = 0; i < entries.length; i++) {
      const item = entries[i]
      if (item.needDeleted()) item.isListed = false
      else entries[kept++] = item
    }
    entries.length = kept
  }

  clear(): void {
    for (const item of this.entries) item.isListed = false
    this.entries.length = 0
    this.hasDeleted = false
  }
}
