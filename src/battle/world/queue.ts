/** First in, first out. */
export class Queue<T> {
  private readonly items: T[] = []
  private front = 0

  getSize(): number {
    return this.items.length - this.front
  }

  pushBack(item: T): void {
    this.items.push(item)
  }

  /** Only for a queue that is not empty. */
  popFront(): T {
    const item = this.items[this.front++]
    if (this.front === this.items.length) this.clear()
    return item
  }

  clear(): void {
    this.items.length = 0
    this.front = 0
  }
}
