/*
 * Turns loot ids into pickups on the field. `createLoot` draws one outcome where this machine
 * decides creations, and passes a fully rolled `LootDrop` to `instantiateLoot` for each piece.
 * That function takes a uid, checks the limit for the kind, then adds the pickup, recycles an old
 * coin or refuses, and tells the guest. Extra money, treasures and healing hearts take the same
 * path through `createLoot`.
 */
import { Utils } from '@/core/utils'
import { LootSingleData } from '@/data/records'
import { DailyChallengeType, LootType, MinionType, PropertyType as P } from '@/data/vocab'
import { roll, times, valueOf, wins, winsByLuck } from '@/effects'
import type { XY } from '@/engine'
import { LootController } from '@/feedback/loot/loot-controller'
import { LootSpParam } from '@/feedback/loot/loot-sp-param'
import { BattleConfigDataManager, BattleProcessManager, CharaDataManager, NetworkManager } from '@/managers'
import { decidesCreations, hasGuest } from './authority'
import type { BattleObjectManager } from './battle-object-manager'
import { resourcePath } from './resource-names'
import { spawnAt } from './spawn'

const EXTRA_COIN_LOOT_ID = 1
const TREASURE_LOOT_ID = 6666
const HEAL_HEART_LOOT_ID = 7777
const COIN_FAIL_CHANCE = 0.2
const COIN_VOLLEY_SIZE = 3
const MAX_COINS = 400
const MAX_HEARTS = 100
const MAX_TREASURES = 50
/** Sideways speed, upward speed, bounce ratio, gravity, falling speed. */
const POP_OUT_RANGES = [
  [-250, 250],
  [1000, 1500],
  [0.75, 1.25],
  [4000, 8000],
  [300, 600],
] as const

/**
 * One pickup with its random numbers already drawn, so the same values serve here and in the
 * message to the guest.
 */
export interface LootDrop {
  readonly worldPos: XY
  readonly entry: LootSingleData
  readonly popOut: boolean
  /**
   * Five numbers in the order of `POP_OUT_RANGES`.
   */
  readonly popOutParams: readonly number[]
  readonly spParam: LootSpParam
}

const turnsHeartDemonic = (player: number) => winsByLuck(player, P.DEMON_HEART)

function drawOutcome(lootId: number): LootSingleData | null {
  const entry = BattleConfigDataManager.Instance.getLootData(lootId)?.getRealLoot()
  if (!entry || entry.getLootType() === LootType.NONE) return null
  if (entry.getLootType() === LootType.EXP) {
    // Rolled once for the whole draw: a failure loses all of the entry's coins, not single ones.
    const isLost =
      CharaDataManager.Instance.hasChallengeId(DailyChallengeType.CREATE_COIN_FAIL) && roll(COIN_FAIL_CHANCE)
    return isLost ? null : entry
  }
  // Players are asked in turn until one wins, so each further player is another chance for the
  // heart to turn.
  if (entry.getLootType() === LootType.HP && BattleProcessManager.Instance.getPlayerIndexes().some(turnsHeartDemonic)) {
    // Count and weight carry over, but the new type changes the prefab key and the kind of body
    // that `addLoot` creates.
    return new LootSingleData({
      LootType: LootType.DEMON_HEART,
      AssetId: 1,
      Count: entry.getCount(),
      Weight: entry.getWeight(),
    })
  }
  return entry
}

export function createLoot(
  world: BattleObjectManager,
  worldPos: XY,
  lootId: number,
  popOut: boolean,
  spParam: LootSpParam,
): void {
  // The order matters: id 0 and a machine that does not decide creations stop here before anything
  // is rolled.
  const entry = lootId !== 0 && decidesCreations() && drawOutcome(lootId)
  if (!entry) return
  // The outcome is drawn once and repeated: a count of 3 gives three equal pickups, each with its
  // own pop-out numbers.
  for (let i = 0; i < entry.getCount(); i++) {
    const popOutParams = POP_OUT_RANGES.map(([min, max]) => Utils.randomWithRange(min, max))
    instantiateLoot(world, { worldPos, entry, popOut, popOutParams, spParam })
  }
}

function setUp(loot: LootController, uid: number, path: string, drop: LootDrop): void {
  loot.initLootData(drop.entry)
  loot.initParam(uid, path, drop.popOut, drop.popOutParams)
  loot.setSpParam(drop.spParam)
}

/** On a field full of coins the oldest of the same kind is paid out and becomes the new one. */
function reuseCoin(world: BattleObjectManager, uid: number, path: string, drop: LootDrop): void {
  // New pickups are pushed at the end and reused ones move there, so the first match is the
  // oldest.
  const oldest = world._lootObjs.items.find((loot) => loot.getResourceName() === path && !loot.needDeleted())
  if (!oldest) return
  world._lootObjs.moveToEnd(oldest)
  // Must run before `setUp`, while the coin still holds its old data; afterwards it would pay out
  // the new drop instead.
  oldest.executeLoot(true)
  oldest.node.worldPosition = drop.worldPos
  setUp(oldest, uid, path, drop)
  oldest.updateLootBody()
}

function addLoot(world: BattleObjectManager, uid: number, key: string, drop: LootDrop): void {
  const type = drop.entry.getLootType()
  spawnAt(key, type === LootType.EXP ? 'ExpNode' : 'LootNode', LootController, drop.worldPos, (loot, path) => {
    // Whatever is neither coin nor treasure counts as a heart, demon hearts included, in step with
    // `isFieldFull`.
    if (type === LootType.EXP) world.addExpLoot()
    else if (type === LootType.TREASURE) world.addTreasureLoot()
    else world.addHeartLoot()
    setUp(loot, uid, path, drop)
    world._lootObjs.push(loot)
    if (type === LootType.EXP || type === LootType.HP) loot.createLootBody()
    else loot.createCollsionBody()
  })
}

/**
 * The comparison is strict, so at 400 coins one more is still added, and from 401 on the field
 * counts as full.
 */
function isFieldFull(world: BattleObjectManager, type: LootType): boolean {
  if (type === LootType.EXP) return world.getExpLootNum() > MAX_COINS
  return type === LootType.TREASURE ? world.getTreasureLootNum() > MAX_TREASURES : world.getHeartLootNum() > MAX_HEARTS
}

/** The guest is told of every pickup, also of one that is refused here, and applies its own limits. */
export function instantiateLoot(world: BattleObjectManager, drop: LootDrop): void {
  if (!world.hasWorld || BattleProcessManager.Instance.isGameProcessEnd()) return
  const { entry } = drop
  const type = entry.getLootType()
  const key = `LootObj_${type}_${entry.getAssetId()}`
  // Taken before the limit is checked, so a refused pickup uses up a number too.
  const uid = world.getLootIncreasedId()
  // On a full field only coins are recycled; a treasure or heart is dropped here.
  if (!isFieldFull(world, type)) addLoot(world, uid, key, drop)
  else if (type === LootType.EXP) reuseCoin(world, uid, resourcePath(key), drop)
  if (hasGuest()) NetworkManager.Instance.sendCreateLoot(drop)
}

export function createExtraMoney(world: BattleObjectManager, player: number, askedCount: number, worldPos: XY): void {
  // A negative bonus counts as 0 and cannot reduce the asked count: 2 asked with a bonus of 3
  // gives 5, with -3 it stays 2.
  const count = askedCount + Math.max(0, valueOf(player, P.EXTRA_MONEY_CREATE))
  // A win turns the whole amount into minions and also skips the coin volley below.
  if (wins(player, P.EXTRA_MONEY_CHANGE_TO_MINION)) return world.createMinion(player, MinionType.NORMAL, count)
  times(count, () => createLoot(world, worldPos, EXTRA_COIN_LOOT_ID, true, LootSpParam.MONEY_NO_EXP))
  if (wins(player, P.CREATE_MONEY_BULLET_BY_CREATE_EXTRA_MONEY))
    world.shots.createMoneyBulletInDirection(player, COIN_VOLLEY_SIZE)
}

export function createTreasure(world: BattleObjectManager, player: number, count: number, worldPos: XY | null): void {
  times(count, () => {
    // Without a given place each treasure rolls its own around the player, and one that finds none
    // is left out.
    const place = worldPos ?? world.getRandWorldPosAroundChara(player)
    if (place) createLoot(world, place, TREASURE_LOOT_ID, true, LootSpParam.NONE)
  })
  // Once for each call, however many treasures were asked for.
  if (wins(player, P.SWIFT_CAST_BY_CREATE_TREASURE)) CharaDataManager.Instance.triggerSwiftCast(player)
}

export function createHealHearts(world: BattleObjectManager, count: number): void {
  times(count, () =>
    createLoot(world, world.getRandWorldPosInMap(), HEAL_HEART_LOOT_ID, true, LootSpParam.MONEY_NO_EXP),
  )
}
