/*
 * Puts loot and chests on the field and keeps the list of spots that chests have taken. Single
 * drops end in `instantiateLoot`, which holds experience and money near their caps and sets up the
 * pickup. A chest takes its spot when placed; after it breaks, the spot passes to its drops and is
 * freed when one of them is picked, or at once for a roll that gives nothing. The order of the
 * set-up calls matters, because `initParam` releases an old spot.
 */
import { Utils } from '@/core/utils'
import type { LootSingleData } from '@/data/records'
import { LootType } from '@/data/vocab'
import { times } from '@/effects'
import { Vec2, type XY } from '@/engine'
import { BattleConfigDataManager, BattleProcessManager } from '@/managers'
import { poolKeyOf } from '../../compat/pool-keys'
import { LegacyInstanceType } from '../../compat/vocab'
import type { Factory } from '../../factory/factory'
import { put, track } from '../../factory/put'
import { LegacyLoot } from './pickup'
import { LootBreakChestController, LootStrategyController } from './special'

const PREFAB = 'module/loot/prefab/LootObj_'
/**
 * Compared with `>`, so at a count of 400 one more is still made; reuse begins at 401.
 */
const EXP_CAP = 400
/** Drops lie at least `nearest` from the character, and up to one of the depths further. */
const RING = { nearest: 150, closeDepth: 100, wideDepth: 600 }

export interface LootOptions {
  /** Makes it loot from the chest that stood there. */
  chestPos?: XY
  /**
   * Drops with a `chestPos` bounce whatever this says.
   */
  popsOut?: boolean
  /** Whether experience flies to the character at once in the instances that do so. */
  autoMagnet?: boolean
}

/**
 * With a depth of 100 and a roll of 0.5 the place lies 150 + 50 = 200 from the character, before
 * it is fitted to the map. Without a character node its stored position is the centre.
 */
function rollPlace(factory: Factory, depth: number): Vec2 {
  const place = new Vec2().setBearing(Utils.randomWithRange(0, 360))
  place.scale(RING.nearest + depth * Utils.randomWithRange(0, 1))
  place.add(factory._charaNode?.worldPosition ?? factory._charaTempWorldPos)
  BattleProcessManager.Instance.resetPosByMapSize(place)
  return place
}

/**
 * New pickups are pushed to the end of the list and reused ones moved there, so the first match is
 * the oldest.
 */
function oldest(factory: Factory, type: LootType): LegacyLoot | undefined {
  return factory._lootObjs.items.find((pickup) => pickup.getLootType() === type && !pickup.needDeleted())
}

/** Above its cap, experience moves the oldest pickup in place of a new one; money pulls the oldest in. */
export function instantiateLoot(factory: Factory, at: XY, entry: LootSingleData, options: LootOptions = {}): void {
  const { popsOut = false, autoMagnet = true } = options
  const chestPos = options.chestPos && Vec2.from(options.chestPos)
  const type = entry.getLootType()
  const isExp = type === LootType.EXP
  const isMoney = type === LootType.DEMON_HEART
  // The order counts: subclasses read the loot data inside `initParam`, and `initParam` releases
  // the old chest spot, so the new spot must be recorded after it.
  const setUp = (pickup: LegacyLoot, key: string) => {
    pickup.initLootData(entry)
    pickup.initParam(factory.getLootIncreasedId(), key, chestPos !== undefined, popsOut)
    if (chestPos) pickup.setRecordPos(chestPos)
    pickup._setMoveTarget(factory._charaNode, factory._charaController)
  }

  if (isExp && factory._expLootNum > EXP_CAP) {
    // The reused pickup is already counted, so this branch leaves `_expLootNum` as it is.
    const reused = oldest(factory, type)
    if (!reused) return
    reused.node.worldPosition = at
    setUp(reused, poolKeyOf(PREFAB + type))
    // Without this the same pickup would stay first in the list and be moved again by the next
    // drop.
    factory._lootObjs.moveToEnd(reused)
    return reused.updateLootBody()
  }
  // The new money is still placed. The one pulled in leaves the count only when it has arrived, so
  // the count can stay above its maximum for a while.
  if (isMoney && factory._moneyLootNum > factory._battleShowMoneyLootNumMax) oldest(factory, type)?.magnetToChara(true)

  const layer = isExp ? '_expParentNode' : '_lootParentNode'
  put(factory, { path: PREFAB + type, layer, type: LegacyLoot, at }, (pickup, key) => {
    if (isExp) factory.addExpLoot()
    if (isMoney) factory.addMoneyLoot()
    setUp(pickup, key)
    factory._lootObjs.push(pickup)
    if (isExp || isMoney) pickup.createLootBody()
    else pickup.createCollsionBody()
    // Must follow `setUp`, which gives the receiver; without one the pull does nothing. It is
    // forced so that a bounce does not hold it back.
    if (isExp && autoMagnet && factory.run.getCurInstanceType() === LegacyInstanceType.ROTATE_BLADE)
      pickup.magnetToChara(true)
  })
}

const isSomething = (entry: LootSingleData | null | undefined): entry is LootSingleData =>
  !!entry && entry.getLootType() !== LootType.NONE

export function createLoot(
  factory: Factory,
  ...[at, lootId, popsOut = false, autoMagnet = true]: [at: XY, lootId: number, popsOut?: boolean, autoMagnet?: boolean]
): void {
  // An id of 0 stands for no drop and is not looked up.
  const entry = lootId === 0 ? null : BattleConfigDataManager.Instance.getLootData(lootId)?.getRealLoot()
  if (isSomething(entry)) instantiateLoot(factory, at, entry, { popsOut, autoMagnet })
}

export function createSpecialLoot(factory: Factory, at: XY, entry: LootSingleData | null | undefined): void {
  if (entry) instantiateLoot(factory, at, entry)
}

/** A count of 0 is the run's own. */
export function createInitLootAroundChara(factory: Factory, count = 0, spread = 1): void {
  const { run } = factory
  // Each drop rolls a place of its own. A `spread` of 2 widens the ring from 150 to 250 into 150
  // to 350.
  times(count || run.getInitDropNum(), () =>
    createLoot(factory, rollPlace(factory, RING.closeDepth * spread), run.getInitDropID()),
  )
}

/** Only the first id is used. */
export function createDropItemArroundMap(factory: Factory, count: number, lootIds: readonly number[]): void {
  if (lootIds.length > 0) times(count, () => createLoot(factory, rollPlace(factory, RING.wideDepth), lootIds[0]))
}

/** One chest to a spot. `isLocal` says that the place is in the space of the loot layer. */
export function createChest(factory: Factory, place: XY, lootIds: readonly number[], isLocal = true): void {
  // If the layer is absent, the place is taken as a world position as it is.
  const at = (isLocal && factory.layers._lootParentNode?.toWorld(place)) || Vec2.from(place)
  if (factory._breakChestPosList.some((taken) => taken.equals(at))) return
  // Only the first id is checked. If it has no data, no chest is made and the spot stays free.
  if (!BattleConfigDataManager.Instance.getLootData(lootIds[0])) return
  const path = `${PREFAB}BreakChest_1`
  put(factory, { path, layer: '_lootParentNode', type: LootBreakChestController, at }, (chest, key) => {
    chest.initChestLootData(lootIds)
    chest.initParam(factory.getLootIncreasedId(), key)
    chest.setRecordPos(at)
    // Removal compares by value, so this must equal the spot that was recorded on the chest.
    factory._breakChestPosList.push(at)
    track(factory._lootObjs, chest)
  })
}

export function createChestAroundChara(factory: Factory, lootIds: readonly number[], spread = 1): void {
  createChest(factory, rollPlace(factory, RING.closeDepth * spread), lootIds, false)
}

/** On spots of the map's layout, in the tile in which the character stands. */
export function executeChestEvent(factory: Factory, count: number, lootIds: readonly number[]): void {
  const { _charaNode: chara, _mapLimitX: width, _mapLimitY: height } = factory
  if (!chara) return
  // Tiles are centred on multiples of the map's size: with a width of 1000, a character at 1600
  // stands in the tile around 2000.
  const origin = new Vec2(Math.round(chara.x / width) * width, Math.round(chara.y / height) * height)
  // A count of 0 still gives one chest.
  for (const index of Utils.randomPick(factory._posRandomArr, Math.max(1, count))) {
    const [x, y] = factory._mapPosList[index]
    // `add` changes its vector in place, so each chest needs its own copy of the origin.
    createChest(factory, origin.clone().add({ x, y }), lootIds)
  }
}

/**
 * A drop takes the chest's spot with it and frees it when picked. An empty roll leaves nothing to
 * do so, hence the spot is freed here.
 */
export function breakChest(factory: Factory, at: XY, entry: LootSingleData | null | undefined, chestPos: XY): void {
  if (isSomething(entry)) instantiateLoot(factory, at, entry, { chestPos, autoMagnet: false })
  else removeChestPos(factory, chestPos)
}

/**
 * A place that is not listed changes nothing. This matters because several drops of one chest hold
 * the same spot, and each gives it back.
 */
export function removeChestPos({ _breakChestPosList: spots }: Factory, place: XY): void {
  const index = spots.findIndex((spot) => spot.equals(place))
  if (index >= 0) spots.splice(index, 1)
}

export function executeStrategyEvent(factory: Factory): void {
  put(factory, { path: `${PREFAB}9`, layer: '_lootParentNode', type: LootStrategyController }, (pickup, key) => {
    // The pickup lies at the origin of its layer, wherever the character is.
    pickup.node.setPosition(0, 0)
    pickup.initParam(factory.getLootIncreasedId(), key)
    pickup._setMoveTarget(factory._charaNode, factory._charaController)
    track(factory._lootObjs, pickup)
  })
}
