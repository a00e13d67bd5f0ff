// The passes that the host runs in every frame, and the queue of enemies that one of them serves.
import { CollisionSap } from '@/battle/world/collision-sap'
import { Vec2 } from '@/engine'
import { LootExpChecker } from '@/feedback/loot/loot-exp-checker'
import { BattleProcessManager, GameManager } from '@/managers'
import { CHARA_ID } from '../compat/chara-stats'
import { getCanBeAimed } from '../compat/traps'
import { CreateEnemyParam } from './create-enemy-param'
import type { Factory } from './factory'

/**
 * With 10 requests waiting, four calls take 3, 3, 3 and 1.
 */
const QUEUED_PER_CALL = 3
/** Of the aim cursor's offset. */
const CAMERA_LEAD = 0.25
/** Of the way that is left, in each call. */
const CAMERA_STEP = 0.01

/**
 * Both vectors are shared scratch space that the next call overwrites, so nothing may hold on to
 * them.
 */
const place = new Vec2()
const cameraTarget = new Vec2()

/**
 * A request with a place is carried out at once, any other waits in the queue. Fields that the
 * request leaves out keep the defaults of `CreateEnemyParam`.
 */
export function createEnemy(factory: Factory, request: Partial<CreateEnemyParam>): void {
  const param = Object.assign(new CreateEnemyParam(), request)
  if (param.createWorldPos) factory._realCreateEnemy(param)
  else factory._createEnemyParamQueue.pushBack(param)
}

/**
 * A request leaves the queue before it is tried, so one that `_realCreateEnemy` turns down is not
 * put back.
 */
export function _updateCreateEnemey(factory: Factory): void {
  const queue = factory._createEnemyParamQueue
  for (let i = 0; i < QUEUED_PER_CALL && queue.getSize() > 0; i++) factory._realCreateEnemy(queue.popFront())
}

/**
 * The queue comes after the collision pass, so an enemy made from it can take part in the next
 * call at the earliest.
 */
export function updateCollision(factory: Factory, dt: number): void {
  CollisionSap.Instance.update(dt, factory._charaTempWorldPos.x)
  _updateCreateEnemey(factory)
}

export function updateLootCheker(factory: Factory, dt: number): void {
  LootExpChecker.Instance.logicUpdate(dt)
  factory.LootChecker.logicUpdate(dt)
}

/** The nearest enemy need not be on screen. */
export function updateEnemys(factory: Factory, recordHighRisk = false): void {
  const enemies = factory._enemyObjs.items
  let nearest = Infinity
  factory._curSceenEnemyIndexs.length = 0
  factory._nearestEnemyObj = null
  // Without `recordHighRisk` the list of the last recording stays as it is.
  if (recordHighRisk) factory._highRiskEnemyIndexs.length = 0
  for (let i = 0; i < enemies.length; i++) {
    const enemy = enemies[i]
    if (enemy.checkInScreen()) {
      // This list holds positions in `items`, good only until that array changes, while the
      // high-risk list holds the enemies themselves.
      factory._curSceenEnemyIndexs.push(i)
      if (recordHighRisk && enemy.isBossOrElite()) factory._highRiskEnemyIndexs.push(enemy)
    }
    enemy.setIsHittingChara(false)
    const distance = Vec2.distanceSquared(enemy.node.getWorldPosition(place), factory._charaTempWorldPos)
    // On a tie the earlier enemy stays, and aiming is checked only for one that is nearer than the
    // best so far.
    if (distance >= nearest || !getCanBeAimed(enemy)) continue
    nearest = distance
    factory._nearestEnemyObj = enemy
  }
}

/** The highest gets priority 0, and whatever stands lower is drawn over it. */
export function checkObjLayers({ _charaNode: chara, _enemyObjs: { items: enemies } }: Factory): void {
  if (!chara) return
  let top = chara.worldY
  for (let i = 0; i < enemies.length; i++) top = Math.max(top, enemies[i].node.worldY)
  // With the character at 100 and enemies at 160 and 40, `top` is 160 and the priorities are 60, 0
  // and 120.
  chara.box.priority = top - chara.worldY
  for (let i = 0; i < enemies.length; i++) enemies[i].node.box.priority = top - enemies[i].node.worldY
}

export function updateCamera({ _battleCameraNode: camera, _charaTempWorldPos: chara }: Factory): void {
  if (!camera) return
  cameraTarget.copy(chara).addScaled(GameManager.Instance.getMouseAimLocalPos(CHARA_ID), CAMERA_LEAD)
  // The target is fitted to the map before the camera moves. From 100 units away the camera then
  // goes 1 unit, and 0.99 in the next call.
  BattleProcessManager.Instance.resetCameraWorldPosByMapSize(cameraTarget)
  camera.worldPosition = camera.getWorldPosition(place).lerp(cameraTarget, CAMERA_STEP)
}
