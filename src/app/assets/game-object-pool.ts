import type { Node, Prefab } from '@/engine'
import { KelInstantiate } from './instantiate'

/** Where a node waits that keeps its parent. The engine draws nothing this far out. */
const FAR = 100000

/** The spare nodes of one prefab, the last returned first. Nothing is reset: nodes come back as they were left. */
export class GameObjectPool {
  private readonly waiting: Node[] = []

  constructor(
    private readonly key: string,
    private readonly prefab: Prefab,
    private readonly recycleParent: Node | null,
  ) {}

  /** @public */
  getKey(): string {
    return this.key
  }

  getPoolNum(): number {
    return this.waiting.length
  }

  /** Without a parent, so that the first user places it as a new one. */
  buildAhead(): void {
    this.waiting.push(KelInstantiate(this.prefab))
  }

  /** Without `reparent` a reused node stays under its old parent, far away, for the caller to place. */
  getObj(parent: Node | null, reparent = true): Node {
    let node = this.waiting.pop()
    // A parked node dies with its parent.
    while (node && !node.valid) node = this.waiting.pop()
    node ??= KelInstantiate(this.prefab)
    if (parent && (reparent || !node.parent)) node.setParent(parent)
    return node
  }

  /** Each node must be returned exactly once. Without `reparent` it stays enabled, which is the cheaper way. */
  recycleObj(node: Node, reparent = true): void {
    if (reparent) node.setParent(this.recycleParent)
    else node.setPosition(FAR, FAR)
    this.waiting.push(node)
  }

  destroyWaiting(): void {
    for (const node of this.waiting.splice(0)) node.destroy()
  }
}
