import type { XY } from '@/engine'

/** A request for one enemy. Without a position it waits in the queue and is placed by the rules of the map. */
export class CreateEnemyParam {
  instanceId = 0
  monsterId = 0
  attackRate = 1
  hpRate = 1
  speedRate = 1
  lootId: readonly number[] = []
  scaleRate = 1
  createWorldPos: XY | null = null
  eventParam = 0
  startDirection: XY | null = null
  nodeName = ''
}
