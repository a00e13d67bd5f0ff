import { LiveList } from '@/battle/world/live-list'
import { Queue } from '@/battle/world/queue'
import type { CharaController } from '@/chara/controller/chara-controller'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { type Asset, type Node, Vec2 } from '@/engine'
import { LootExpChecker } from '@/feedback/loot/loot-exp-checker'
import type { BulletController } from '@/weapons/core/bullet-controller'
import { LegacyCharaStats } from '../compat/chara-stats'
import { RecordBook } from '../compat/record-book'
import type { LegacyLoot } from '../foes/loot/pickup'
import { type EnemyShot, FoesState } from '../foes/state'
import type { CreateEnemyParam } from './create-enemy-param'
import type { Layer } from './layers'

/** The factory's fields, and the operations that only read or count them. Between battles its lists are empty. */
export class FactoryState extends FoesState {
  readonly stats = new LegacyCharaStats()
  readonly config = new RecordBook(this.stats)
  /** Money has a checker of its own; experience shares the live one. */
  readonly LootChecker = new LootExpChecker()
  /** Rises with every release, so that a prefab which arrives late is not put into the next battle. */
  battleSerial = 0

  layers: Partial<Record<Layer, Node>> = {}
  _charaNode: Node | null = null
  _charaController: CharaController | null = null
  /** Where the character stood when it was last moved. */
  readonly _charaTempWorldPos = new Vec2()
  _hpNode: Node | null = null
  _directionNode: Node | null = null
  _blockNode: Node | null = null
  _nightNode: Node | null = null
  _customLabelNode: Node | null = null
  _battleCameraNode: Node | null = null
  _canvasWidth = 0
  _canvasHeight = 0
  _needStopAttack = false

  readonly _enemyObjs = new LiveList<EnemyController>()
  readonly _bulletObjs = new LiveList<BulletController>()
  readonly _lootObjs = new LiveList<LegacyLoot>()
  readonly _enemyBulletObjs = new LiveList<EnemyShot>()
  _needDeletedEnemyIdCount = 0
  _needDeletedBulletIdCount = 0
  _needDeletedLootIdCount = 0
  _needDeletedEnemyBulletIdCount = 0
  readonly _createEnemyParamQueue = new Queue<CreateEnemyParam>()

  /** Places in `_enemyObjs`, good only until that list changes. */
  readonly _curSceenEnemyIndexs: number[] = []
  /** The bosses and elites on screen at the last scan that was asked to record them. */
  readonly _highRiskEnemyIndexs: EnemyController[] = []
  _nearestEnemyObj: EnemyController | null = null

  _breakChestPosList: Vec2[] = []
  _mapPosList: readonly (readonly [x: number, y: number])[] = []
  _posRandomArr: number[] = []
  _mapLimitX = 0
  _mapLimitY = 0
  _expLootNum = 0
  _moneyLootNum = 0
  _battleShowMoneyLootNumMax = 0

  _highlightMaterial: Asset | null = null
  _normalMaterial: Asset | null = null
  _freezeMaterial: Asset | null = null
  _burnMaterial: Asset | null = null
  _outlineMaterial: Asset | null = null

  addExpLoot(): void {
    this._expLootNum++
  }
  /** Coins that are still flying when the field is cleared report afterwards. */
  reduceExpLoot(): void {
    this._expLootNum = Math.max(0, this._expLootNum - 1)
  }
  getExpLootNum(): number {
    return this._expLootNum
  }
  addMoneyLoot(): void {
    this._moneyLootNum++
  }
  reduceMoneyLoot(): void {
    this._moneyLootNum--
  }
  getMoneyLootNum(): number {
    return this._moneyLootNum
  }

  getEnemyNum(): number {
    return this._enemyObjs.length
  }
  getCurScreenEnemyNum(): number {
    return this._curSceenEnemyIndexs.length
  }
  getNearestEnemyObj(): EnemyController | null {
    return this._nearestEnemyObj
  }
  getCharaNode(): Node | null {
    return this._charaNode
  }
  getCharaController(): CharaController | null {
    return this._charaController
  }
  /** @public */
  getBattleCameraNode(): Node | null {
    return this._battleCameraNode
  }
  getObjNode(): Node | null {
    return this.layers._objNode ?? null
  }
  /** @public */
  getHighlightMaterial(): Asset | null {
    return this._highlightMaterial
  }
  /** @public */
  getNormalMaterial(): Asset | null {
    return this._normalMaterial
  }
  /** @public */
  getFreezeMaterial(): Asset | null {
    return this._freezeMaterial
  }
  /** @public */
  getBurnMaterial(): Asset | null {
    return this._burnMaterial
  }
  /** @public */
  getOutlineMaterial(): Asset | null {
    return this._outlineMaterial
  }
  setNeedStopAttack(stop: boolean): void {
    this._needStopAttack = stop
  }
}
