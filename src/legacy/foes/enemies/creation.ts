/*
 * Brings enemies, the door and the map's decorations into the battle. A request is checked against
 * the enemy's record and the cap, gets a place inside the map and a prefab, and goes to `put`,
 * whose callback sets the enemy up and enters it in `_enemyObjs`. Most bosses are announced by a
 * warning first and made when that calls back. Groups only file requests, which come back here one
 * by one through the factory's queue.
 */
import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import { EnemyType, MapType } from '@/data/vocab'
import { times } from '@/effects'
import { EnemyController } from '@/enemies/actor/enemy-controller'
import { Vec2 } from '@/engine'
import { BattleConfigDataManager, BattleProcessManager } from '@/managers'
import { LegacyInstanceType } from '../../compat/vocab'
import type { CreateEnemyParam } from '../../factory/create-enemy-param'
import type { Factory } from '../../factory/factory'
import type { Layer } from '../../factory/layers'
import { put, putNode, track } from '../../factory/put'
import { SHOTS } from '../shots/kinds'
import { EnemyDoorController } from './controllers'
import type { Foe } from './traits'

/** By asset id: prefabs that take the place of the usual one, and the enemies that lie on the lower layer. */
const ElitEnemyPrefabPathDict: Partial<Record<number, string>> = {}
const EnemyDownInstantiateList: readonly number[] = []

const PREFAB = 'module/chara/prefab/EnemyObj'
const SPREAD = 800
/** The least distance from the character; up to `DEPTH` more is rolled. */
const DISTANCES = {
  [MapType.VERTICAL]: { warned: 600, other: SPREAD },
  [MapType.ROOM]: { warned: 200, other: 1200 },
  [MapType.INFINITE]: { warned: 200, other: SPREAD },
}
const DEPTH = 200
/**
 * Three quarter turns reach the other three sides; a fourth would lead back to the first.
 */
const MOST_TURNS = 3
const DOOR_RISE = 170
const DECORATION_RISE = 10
/** Of the map's width. */
const TOWER_OFFSET = 0.3

/**
 * Picks a random place around the character. On an infinite map a roll of 0.5 puts an ordinary
 * enemy 800 + 100 = 900 away, in any direction. On a vertical map it stands above or below, up to
 * 800 to either side.
 */
function rollSpawnPlace(centre: Vec2, isWarned: boolean): Vec2 {
  const process = BattleProcessManager.Instance
  const mapType = process.getCurMapType()
  const rollDistance = () => DEPTH * Utils.randomWithRange(0, 1) + DISTANCES[mapType][isWarned ? 'warned' : 'other']
  if (mapType === MapType.VERTICAL) {
    const x = Utils.randomWithRange(-1, 1) * SPREAD
    const place = centre.add({ x, y: rollDistance() * (Utils.randomIntegerWithRange(0, 1) === 1 ? 1 : -1) })
    // Moves to the other side of the character: an `x` of 500 becomes -300, so the place stays
    // within 800 sideways.
    if (process.isOutMap(place)) place.x += x < 0 ? SPREAD : -SPREAD
    return place
  }
  const offset = new Vec2().setBearing(Utils.randomWithRange(0, 360)).scale(rollDistance())
  // Only rooms are tested. An offset that fits is left alone in the remaining rounds, and the
  // place after the third turn is not tested again, so the caller still has to fit the result to
  // the map.
  for (let turns = 0; mapType === MapType.ROOM && turns < MOST_TURNS; turns++) {
    if (process.isOutMap(centre.clone().add(offset))) offset.rotate(-90)
  }
  return centre.add(offset)
}

/**
 * An unknown monster id is logged and makes nothing.
 */
export function _realCreateEnemy(factory: Factory, param: CreateEnemyParam): void {
  const config = BattleConfigDataManager.Instance
  const data = config.getEnemyData(param.monsterId)
  if (!data) return Logger.error('创建敌人enemyData为空, monsterId', param.monsterId)
  const isBoss = data.getEnemyType() === EnemyType.BOSS
  const isOrdinary = !isBoss && data.getEnemyType() !== EnemyType.ELITE
  // Bosses and elites pass the cap. With a maximum of 50, ordinary enemies are refused from 51 on.
  // Only tracked enemies count, not those still being made.
  if (isOrdinary && factory._enemyObjs.length > config.getMaxExistEnemyNum()) return

  // Decides both the warning and the distance: a warned boss stands nearer, at 200 instead of 1200
  // in a room.
  const isWarned = isBoss && factory.run.getCurInstanceType() !== LegacyInstanceType.ROTATE_BLADE
  const centre = factory._charaNode?.worldPosition ?? new Vec2()
  const at = param.createWorldPos ? Vec2.from(param.createWorldPos) : rollSpawnPlace(centre, isWarned)
  // Changes `at` itself, and so also holds for a place that the caller chose.
  BattleProcessManager.Instance.resetPosByMapSize(at)
  const assetId = data.getAssetId()
  // Each boss figure has a prefab of its own, while the others share one and are dressed in
  // `initParam`.
  const path = ElitEnemyPrefabPathDict[assetId] || (isBoss ? `${PREFAB}_${assetId}` : PREFAB)

  const place = (layer: Layer) =>
    put(factory, { path, layer, type: EnemyController, at }, (enemy: Foe, key) => {
      if (param.nodeName) enemy.node.name = param.nodeName
      enemy.eventParam = param.eventParam
      enemy.initParam(factory.getEnemyIncreasedId(), key, data, param.lootId, param.scaleRate)
      enemy.setRevise(param.attackRate, param.hpRate, param.speedRate)
      if (param.startDirection) enemy.setStartDirection?.(param.startDirection)
      enemy.finishSetAllRevise()
      // Comes last, so that the passes over `_enemyObjs` meet an enemy only once its factors are
      // set.
      track(factory._enemyObjs, enemy)
    })

  if (isWarned) {
    // The warning and the boss use the same `at`, so the boss appears where it was announced.
    put(factory, { ...SHOTS.bossWarning, at }, (warning, key) => {
      warning.initParam(factory.getEnemyBulletIncreasedId(), key, null, 0)
      warning.setCallback(() => place('_objBossNode'))
    })
  } else if (EnemyDownInstantiateList.includes(assetId)) place('_objDownNode')
  else place(isBoss ? '_objBossNode' : '_objNode')
}

/** They wait in the queue, and each gets a place of its own. */
export function createEnemyGroup(factory: Factory, count: number, request: Partial<CreateEnemyParam>): void {
  // The overrides must follow the spread, or a place in the request would put the whole group on
  // one spot.
  times(count, () => factory.createEnemy({ ...request, createWorldPos: null, startDirection: null, nodeName: '' }))
}

/** Queues more of the boss's kind, with the factors with which it was made. */
export function addBossMeleeCreateBossEvent(factory: Factory, count: number, boss: Foe): void {
  // Loot and event parameter are not handed on and keep their defaults.
  factory.createEnemyGroup(count, {
    monsterId: boss.getEnemyData().getMonsterId(),
    attackRate: boss.getAttackRate(),
    hpRate: boss.getHpRate(),
    speedRate: boss.getSpeedRate(),
    scaleRate: boss.getScaleRate(),
  })
}

/**
 * On a canvas of 720 by 1280, an offset of (0, 170) gives (360, 810).
 */
function fromMiddle(factory: Factory, x: number, y: number): Vec2 {
  return new Vec2(factory._canvasWidth / 2 + x, factory._canvasHeight / 2 + y)
}

export function createDoorEnemy(factory: Factory, hp: number, maxHp: number, offsetY: number): void {
  const at = fromMiddle(factory, 0, offsetY + DOOR_RISE)
  put(factory, { path: `${PREFAB}_Door`, layer: '_doorNode', type: EnemyDoorController, at }, (door, key) => {
    door.initParam(factory.getEnemyIncreasedId(), key)
    // Has to follow `initParam`, which starts the door from a record with only 1 hit point.
    door.setHpAndMaxHp(hp, maxHp)
    track(factory._enemyObjs, door)
  })
}

/** Nothing removes a decoration before the battle ends. */
function decorate(factory: Factory, name: string, x: number, y: number): void {
  const at = fromMiddle(factory, x, y)
  putNode(factory, { path: `module/battle_map/prefab/${name}`, layer: '_decNode', at }, () => {})
}

/**
 * For a map 2000 high this is 1010, just past the upper edge.
 */
const aboveMap = () => BattleProcessManager.Instance.getMapHeight() / 2 + DECORATION_RISE

export function createWorldBossDec(factory: Factory): void {
  decorate(factory, 'WorldBossDec', 0, aboveMap())
}

export function createXiaoyaoBossDec(factory: Factory): void {
  decorate(factory, 'XiaoyaoBossDec', 0, aboveMap())
}

/** Side 1 is the left. */
export function createYellowTowerDec(factory: Factory, side: number): void {
  // On a map 1000 wide the tower stands 300 from the middle, on the right for any side but 1.
  const offset = TOWER_OFFSET * BattleProcessManager.Instance.getMapWidth()
  decorate(factory, 'YellowTowerDec', side === 1 ? -offset : offset, 0)
}
