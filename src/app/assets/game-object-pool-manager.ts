import { Logger } from '@/core/logger'
import type { Node, Prefab } from '@/engine'
import { ResourceManager } from '@/managers'
import { GameObjectPool } from './game-object-pool'

/** The node pools of a battle, by prefab path. Each holds one loader reference to its prefab. */
export class GameObjectPoolManager {
  private readonly pools = new Map<string, GameObjectPool>()
  private recycleParent: Node | null = null

  get poolCount(): number {
    return this.pools.size
  }

  /** The node must be inactive, so that what waits under it leaves the logic pass and the events. */
  initGameObjectPoolManager(recycleParent: Node): void {
    this.recycleParent = recycleParent
  }

  /** Takes over the caller's loader reference; a key that has a pool keeps it and gives the second reference back. */
  initObjPool(key: string, prefab: Prefab): void {
    if (this.pools.has(key)) ResourceManager.Instance.unloadAsset(key)
    else this.pools.set(key, new GameObjectPool(key, prefab, this.recycleParent))
  }

  /** Gives the key's pool a first node, so that the fight need not wait for its building. */
  buildAhead(key: string): void {
    this.pools.get(key)?.buildAhead()
  }

  getPool(key: string): GameObjectPool | null {
    return this.pools.get(key) ?? null
  }

  /** Null only while the key has no pool. */
  getObj(key: string, parent: Node | null, reparent = true): Node | null {
    return this.pools.get(key)?.getObj(parent, reparent) ?? null
  }

  recycleObj(key: string, node: Node, reparent = true): void {
    this.pools.get(key)?.recycleObj(node, reparent)
  }

  clearAll(): void {
    for (const [key, pool] of this.pools) {
      pool.destroyWaiting()
      ResourceManager.Instance.unloadAsset(key)
    }
    this.pools.clear()
  }

  printAll(): void {
    for (const [key, pool] of this.pools) Logger.log('对象池内容:', key, pool.getPoolNum())
  }
}
