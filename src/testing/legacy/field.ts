import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { type Node, Vec2, type XY } from '@/engine'
import { BattleObjectManager999 } from '@/legacy/factory'
import { GameObjectPoolManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import type { BattleOptions } from '../battle'
import { bootQuietField } from '../quiet-field'
import { LegacyHost } from './host'

/** Where the character stands. */
export const MIDDLE = new Vec2(960, 540)

/** The host, with the clock of a headless game. */
export class LegacyField extends LegacyHost {
  /** Every node that the factory has taken from a pool of its own and that has not gone back. */
  readonly outOfPool = new Map<Node, string>()
  /** The names of those prefabs, in the order in which they were taken. */
  readonly made: string[] = []

  constructor(readonly runner: Runner) {
    super()
    const pools = GameObjectPoolManager.Instance
    const [getObj, recycleObj] = [pools.getObj.bind(pools), pools.recycleObj.bind(pools)]
    pools.getObj = (key, parent, reparent) => {
      const node = getObj(key, parent, reparent)
      if (!node || !key.startsWith('legacy/')) return node
      this.outOfPool.set(node, key)
      this.made.push(key.slice(key.lastIndexOf('/') + 1))
      return node
    }
    pools.recycleObj = (key, node, reparent) => {
      if (key.startsWith('legacy/') && !this.outOfPool.delete(node)) throw new Error(`${key} was returned twice`)
      recycleObj(key, node, reparent)
    }
  }

  /** At this offset from where the character starts; the scan has seen it by the time it is returned. */
  async enemyAt(offset: XY, enemyId?: number, hpRate?: number): Promise<EnemyController> {
    const standing = this.standEnemy(MIDDLE.clone().add(offset), enemyId, hpRate)
    let enemy: EnemyController | undefined
    void standing.then((made) => (enemy = made))
    await this.runner.waitFor(() => enemy)
    await this.runner.run(0.05)
    return standing
  }
}

/** Boots the game and hands a quiet battle to a fresh factory, with the character kept alive. */
export async function bootLegacyField(options: BattleOptions = {}): Promise<LegacyField> {
  const runner = await bootQuietField({ god: true, ...options })
  BattleObjectManager999.clearInstance()
  return new LegacyField(runner)
}
