/*
 * Fills the factory's shared state for a battle and empties it afterwards. The host hands in nodes
 * and layers, which stay until `releaseAll`, while lists, counts and the queue are also emptied by
 * each `initBattleGame`. `clearAllObj` stands between the two: it ends the objects themselves but
 * leaves them listed.
 */
import { CollisionSap } from '@/battle/world/collision-sap'
import { CharaController } from '@/chara/controller/chara-controller'
import type { Node } from '@/engine'
import { LootExpChecker } from '@/feedback/loot/loot-exp-checker'
import { BattleConfigDataManager, GameManager, ResourceManager } from '@/managers'
import { CHEST_POS_ARR, MAP_SIZE } from './chest-layouts'
import type { Factory } from './factory'
import { LAYERS } from './layers'

const MATERIALS = {
  Highlight: '_highlightMaterial',
  Normal: '_normalMaterial',
  Freeze: '_freezeMaterial',
  Burn: '_burnMaterial',
  Outline: '_outlineMaterial',
} as const
const USUAL_MONEY_CAP = 100

export function initCommonResource(factory: Factory): void {
  for (const [name, field] of Object.entries(MATERIALS)) {
    // The load ends later, so a field keeps its old value, at first null, until then and also
    // after a failure. `Highlight` loads `HighlightMaterial` into `_highlightMaterial`.
    ResourceManager.Instance.loadMaterialAssetAsync(`module/chara/material/${name}Material`, (isLoaded, material) => {
      if (isLoaded) factory[field] = material
    })
  }
}

export function initCharaNode(
  factory: Factory,
  ...[chara, hp, direction, block, label]: [chara: Node, hp: Node, direction: Node, block: Node, customLabel: Node]
): void {
  factory._charaNode = chara
  factory._charaController = chara.getComponent(CharaController)
  factory._charaController?.createCollsionBody()
  factory._hpNode = hp
  factory._directionNode = direction
  factory._blockNode = block
  factory._customLabelNode = label
  // These two calls place the nodes stored above, so they come last.
  factory.followChara()
  factory.placeDirectionNode(0)
}

export function initNightNode(factory: Factory, night: Node): void {
  factory._nightNode = night
}

/** Takes the layers in the order of `LAYERS`. */
export function initBattleCanvasNodes(factory: Factory, ...nodes: Node[]): void {
  // Pairs by position: node 0 becomes `_objNode`, node 1 `_lootParentNode`. A layer without a node
  // stays undefined, and `putNode` then returns without creating anything.
  factory.layers = Object.fromEntries(Object.keys(LAYERS).map((layer, index) => [layer, nodes[index]]))
}

export function initBattleGame(factory: Factory, camera: Node, onDone: () => void): void {
  forgetObjects(factory)
  factory._breakChestPosList = []
  factory._battleCameraNode = camera
  camera.worldPosition = factory._charaTempWorldPos
  factory._canvasWidth = GameManager.Instance.getCanvasWidth()
  factory._canvasHeight = GameManager.Instance.getCanvasHeight()
  factory._expLootNum = 0
  factory._needStopAttack = false
  // `||` also replaces a configured 0, so a cap of 0 becomes 100.
  factory._battleShowMoneyLootNumMax = BattleConfigDataManager.Instance.getBattleMoneyLootShowMax() || USUAL_MONEY_CAP
  onDone()
}

/** Maps count from 1. */
export function initBreakChestRandomList(factory: Factory, map: number): void {
  // Map 1 reads entry 0. The tables hold three maps, so 0 or 4 finds no size and this line throws.
  const [width, height] = MAP_SIZE[map - 1]
  factory._mapPosList = CHEST_POS_ARR[map - 1]
  // A new array of indices, [0, 1, 2, 3] for map 2, which can be used up without touching the
  // shared layout.
  factory._posRandomArr = [...factory._mapPosList.keys()]
  factory._mapLimitX = width
  factory._mapLimitY = height
}

/** Ends everything on the field; nothing counts as a kill. The lists keep it until the next deletion pass. */
export function clearAllObj(factory: Factory): void {
  for (const enemy of factory._enemyObjs.items) enemy.startDead(false)
  for (const bullet of factory._bulletObjs.items) bullet.startDead()
  for (const bullet of factory._enemyBulletObjs.items) bullet.startDead()
  for (const pickup of factory._lootObjs.items) pickup.readyToDead()
  factory._breakChestPosList.length = 0
  factory.deleteBarrier()
  factory._expLootNum = 0
}

/** Only forgets: the host ends the objects first. */
export function releaseAll(factory: Factory): void {
  CollisionSap.Instance.reset()
  LootExpChecker.Instance.reset()
  factory.LootChecker.reset()
  // Makes late work recognisable: a load or an `after` timer begun at serial 4 finds 5 and does
  // nothing.
  factory.battleSerial++
  forgetObjects(factory)
  factory._charaNode = factory._charaController = factory._battleCameraNode = null
  factory._hpNode = factory._directionNode = factory._blockNode = factory._nightNode = factory._customLabelNode = null
  // Every layer but the spine one is dropped, so a later `put` on a named layer that is gone
  // returns at once.
  factory.layers = { _bulletSpineNode: factory.layers._bulletSpineNode }
}

/**
 * Used at the start as well as at the release, so a battle begins empty even if no release came
 * before it.
 */
function forgetObjects(factory: Factory): void {
  for (const list of [factory._enemyObjs, factory._bulletObjs, factory._lootObjs, factory._enemyBulletObjs])
    list.clear()
  factory._needDeletedEnemyIdCount = factory._needDeletedBulletIdCount = 0
  factory._needDeletedLootIdCount = factory._needDeletedEnemyBulletIdCount = 0
  factory._createEnemyParamQueue.clear()
  // These indices point into `_enemyObjs`, which has just been cleared, so they must go with it.
  // Both arrays are readonly fields and are emptied in place.
  factory._curSceenEnemyIndexs.length = factory._highRiskEnemyIndexs.length = 0
  factory._nearestEnemyObj = null
  factory.forgetFoes()
}
