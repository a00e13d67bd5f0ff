// Whoever leaves play says so once; `dealDelete` then drops it from its list, and the rest keep their order.
import type { Listable, LiveList } from '@/battle/world/live-list'
import type { Factory } from './factory'

/**
 * The uid is not read: these four methods only count, so the count alone cannot tell which object
 * ended.
 */
export function deleteEnemy(factory: Factory, _uid: number): void {
  factory._needDeletedEnemyIdCount++
}

export function deleteBullet(factory: Factory, _uid: number): void {
  factory._needDeletedBulletIdCount++
}

export function deleteLoot(factory: Factory, _uid: number): void {
  factory._needDeletedLootIdCount++
}

export function deleteEnemyBullet(factory: Factory, _uid: number): void {
  factory._needDeletedEnemyBulletIdCount++
}

/**
 * However many reports came in, the list is told once: 3 pending give one `noteDeleted`, 0 give
 * none. `compact` is called either way.
 */
function compact<T extends Listable>(list: LiveList<T>, pending: number): void {
  if (pending > 0) list.noteDeleted()
  list.compact()
}

export function dealDelete(factory: Factory): void {
  compact(factory._bulletObjs, factory._needDeletedBulletIdCount)
  compact(factory._lootObjs, factory._needDeletedLootIdCount)
  compact(factory._enemyObjs, factory._needDeletedEnemyIdCount)
  compact(factory._enemyBulletObjs, factory._needDeletedEnemyBulletIdCount)
  // Zeroed once all four lists are done. Without this, the next pass would call `noteDeleted` with
  // nothing newly ended.
  factory._needDeletedBulletIdCount = factory._needDeletedLootIdCount = 0
  factory._needDeletedEnemyIdCount = factory._needDeletedEnemyBulletIdCount = 0
}
