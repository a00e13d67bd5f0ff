import type { Node } from '@/engine'

/** Item nodes that show a run of entries. The slot after the last one's is the first one's. */
export class Ring {
  /** By slot. */
  readonly nodes: Node[] = []
  firstSlot = 0
  firstEntry = 0

  get size(): number {
    return this.nodes.length
  }

  get lastEntry(): number {
    return this.firstEntry + this.size - 1
  }

  /** Lets the run begin at that entry, or as near to it as the list's ends allow. */
  moveTo(entry: number, entryCount: number, size = this.size): void {
    const isInside = entry > 0 && entry + size < entryCount
    this.firstEntry = Math.max(0, Math.min(entry, entryCount - size))
    this.firstSlot = isInside ? entry % size : 0
  }

  /** Returns the first node, which now stands for the last entry. */
  advance(): Node {
    const node = this.nodes[this.firstSlot]
    this.firstSlot = (this.firstSlot + 1) % this.size
    this.firstEntry++
    return node
  }

  /** Returns the last node, which now stands for the first entry. */
  retreat(): Node {
    this.firstSlot = (this.firstSlot + this.size - 1) % this.size
    this.firstEntry--
    return this.nodes[this.firstSlot]
  }

  /** In the order of the entries, over the first `size` slots. */
  shown(size = this.size): [node: Node, entry: number][] {
    const used = this.nodes.slice(0, size)
    return used.map((_, step) => [used[(this.firstSlot + step) % used.length], this.firstEntry + step])
  }
}
