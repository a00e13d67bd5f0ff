import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import type { EnemyData } from '@/data/records'
import { EnemyType } from '@/data/vocab'
import { EnemyController } from '@/enemies/actor/enemy-controller'
import { Vec2 } from '@/engine'
import {
  BattleConfigDataManager,
  BattleProcessManager,
  BattleResourceManager,
  BattleUIManager,
  NetworkManager,
} from '@/managers'
import { decidesCreations, hasGuest } from './authority'
import type { BattleObjectManager } from './battle-object-manager'
import type { CreateEnemyParam } from './create-params'
import { bossWarning, summonFlash } from './markers'
import { insideMap, PLACE_TURNS, pointInRing, type Ring } from './placement'
import { enemyKey } from './resource-names'
import { spawnAt } from './spawn'

const QUEUED_PER_FRAME = 3
const ENEMY_RING: Ring = { inner: 800, spread: 700 }
const BOSS_RING: Ring = { inner: 300, spread: 200 }
const PLACE_ROLLS = 3
const BOSS_WARNING_SECONDS = 1

export function requestEnemy(world: BattleObjectManager, request: CreateEnemyParam): void {
  if (!world.hasWorld || !decidesCreations()) return
  if (request.createWorldPos) createEnemy(world, request, null)
  else world._createEnemyParamQueue.pushBack(request)
}

/** A large group comes over several frames instead of in one. */
export function createQueuedEnemies(world: BattleObjectManager): void {
  const queue = world._createEnemyParamQueue
  for (let i = 0; i < QUEUED_PER_FRAME && queue.getSize() > 0; i++) createEnemy(world, queue.popFront(), null)
}

/** Rolled again while it is near any player. A boss's whole ring is, so it always takes its third place. */
function rollPlace(world: BattleObjectManager, player: number, ring: Ring): Vec2 {
  const isNear = (place: Vec2) =>
    world._charaNodes.some((node) => Vec2.distanceSquared(node.worldPosition, place) < ENEMY_RING.inner ** 2)
  const roll = () => pointInRing(world._charaNodes[player].worldPosition, ring, PLACE_TURNS)
  let place = roll()
  for (let rolls = 1; rolls < PLACE_ROLLS && isNear(place); rolls++) place = roll()
  return insideMap(place)
}

function placeEnemy(
  world: BattleObjectManager,
  request: CreateEnemyParam,
  data: EnemyData,
  uid: number,
  place: Vec2,
): void {
  const isBoss = data.getEnemyType() === EnemyType.BOSS
  const key = enemyKey(request.enemyId, data.getEnemyType())
  spawnAt(key, isBoss ? 'ObjBossNode' : 'ObjNode', EnemyController, place, (enemy, path) => {
    enemy.initParam(uid, path, data, request.lootId, request.scaleRate)
    enemy.setRevise(request.attackRate, request.hpRate, request.speedRate)
    enemy.finishSetAllRevise()
    // A boss gets its body, and can be hurt, when the HUD has introduced it.
    if (isBoss) BattleUIManager.Instance.registerEnemyBossCtr(enemy)
    else enemy.createCollsionBody()
    world._enemyObjs.push(enemy)
  })
}

/** `givenUid` is the host's id when a guest repeats a creation. */
export function createEnemy(world: BattleObjectManager, request: CreateEnemyParam, givenUid: number | null): void {
  const process = BattleProcessManager.Instance
  const config = BattleConfigDataManager.Instance
  const { roster } = process.day
  if (!world.hasWorld || process.isGameProcessEnd()) return
  if (givenUid !== null && !roster.isWanted(givenUid)) return
  const data = config.getEnemyData(request.enemyId)
  if (!data) return Logger.error('创建敌人enemyData为空, monsterId', request.enemyId)
  const isBoss = data.getEnemyType() === EnemyType.BOSS
  const isOrdinary = !isBoss && data.getEnemyType() !== EnemyType.ELITE
  const isRefused = isOrdinary && world._enemyObjs.length > config.getMaxExistEnemyNum()
  if (isRefused && givenUid === null) return

  // Rolled even for a given place: two online peers must make the same number of rolls.
  const player = Utils.randomIntegerWithRange(0, process.getPlayerNum() - 1)
  const place = request.createWorldPos
    ? insideMap(request.createWorldPos)
    : rollPlace(world, player, isBoss ? BOSS_RING : ENEMY_RING)
  const uid = givenUid ?? world.getEnemyIncreasedId()
  const comeIntoPlay = () => placeEnemy(world, request, data, uid, place)
  const appear = givenUid === null ? comeIntoPlay : roster.expect(uid, isRefused, comeIntoPlay)
  if (isRefused) return
  // Nobody can attack once the day is over, and the day end waits for an empty field.
  const onFlash = () => process.isGameProcessEnd() || appear()
  if (isBoss) {
    BattleResourceManager.Instance.fetchBossPictures(data.getAssetId())
    bossWarning(BOSS_WARNING_SECONDS, place, onFlash)
  } else summonFlash(place, onFlash)
  if (hasGuest()) NetworkManager.Instance.sendCreateEnemy(request, place, uid)
}
