// The host alone creates enemies, minions and loot, and the guest's copies follow these messages.
import type { LootDrop } from '@/battle/world/create-loot'
import type { CreateEnemyParam, CreateMinionParam } from '@/battle/world/create-params'
import { resourcePath } from '@/battle/world/resource-names'
import { LootSingleData } from '@/data/records'
import type { CtrlEffectType, EffectType } from '@/data/vocab'
import type { XY } from '@/engine'
import { BattleObjectManager } from '@/managers'
import type { Receivers } from '../messages/kinds'
import { post } from '../messages/post'
import { CustomMsgType as Kind } from '../vocab'
import { placeFields, rounded, roundedHp } from './numbers'

/** The world limits only ordinary enemies. No day comes near this many; a host that cheats might. */
const MOST_ENEMIES = 400

const world = () => BattleObjectManager.Instance
/**
 * A key that resourcePath hands back unchanged counts as one without a prefab.
 */
const hasPrefab = (key: string) => resourcePath(key) !== key

/**
 * The uid comes from the caller and travels along, since every later message about this enemy
 * names it by that number alone. An enemy without an event parameter is sent with 0, so the guest
 * receives a number in either case.
 */
export function sendCreateEnemy(enemy: CreateEnemyParam, place: XY, uid: number): void {
  post(Kind.BATTLE_ENMEY_CREATE, {
    eid: enemy.enemyId,
    atkr: rounded(enemy.attackRate),
    hpr: rounded(enemy.hpRate),
    spr: rounded(enemy.speedRate),
    lid: enemy.lootId,
    scr: rounded(enemy.scaleRate),
    ...placeFields(place),
    ep: enemy.eventParam ?? 0,
    uid,
  })
}

/**
 * An hp of 0 reports a death. MissedEnemies sends it again in that form, with the place where the
 * enemy fell, when the guest asks about one that is gone.
 */
export function sendEnemyInfo(uid: number, hp: number, place: XY): void {
  post(Kind.BATTLE_ENEMY_INFO, { uid, hp: roundedHp(hp), ...placeFields(place) })
}

/**
 * Only the first of the three parameters carries anything: p2 and p3 go out as 0, and the receiver
 * below does not read them.
 */
export function sendEnemyTriggerCtrlEffect(uid: number, player: number, type: CtrlEffectType, detail: number): void {
  post(Kind.BATTLE_ENEMY_TRIGGER_CTRL_EFFECT, { uid, ci: player, cet: type, p1: detail, p2: 0, p3: 0 })
}

export function sendEnemyTriggerSignEffect(uid: number, player: number, sign: EffectType): void {
  post(Kind.BATTLE_ENEMY_TRIGGER_SIGN_EFFECT, { uid, ci: player, set: sign })
}

export function sendEnemyBossSkill(uid: number, comboList: readonly number[]): void {
  post(Kind.BATTLE_ENEMY_BOSS_SKILL, { uid, cl: comboList })
}

export function sendCreateMinion({ charaIndex, minionId, canRevive }: CreateMinionParam, place: XY, uid: number): void {
  post(Kind.BATTLE_MINION_CREATE, { ci: charaIndex, mid: minionId, cr: canRevive, ...placeFields(place), uid })
}

export function sendMinionInfo(uid: number, hp: number, place: XY): void {
  post(Kind.BATTLE_MINION_INFO, { uid, hp: roundedHp(hp), ...placeFields(place) })
}

/**
 * The entry is an object with methods, so its four values are sent one by one, and the receiver
 * builds a new LootSingleData from them. A value added to the entry has to be added at both ends.
 */
export function sendCreateLoot({ worldPos, entry, popOut, popOutParams, spParam }: LootDrop): void {
  post(Kind.BATTLE_LOOT_CREATE, {
    ...placeFields(worldPos),
    lt: entry.getLootType(),
    aid: entry.getAssetId(),
    ct: entry.getCount(),
    wt: entry.getWeight(),
    npoa: popOut,
    ir: popOutParams,
    sp: spParam,
  })
}

export const fieldReceivers = {
  [Kind.BATTLE_ENMEY_CREATE]({ eid, atkr, hpr, spr, lid, scr, wpx, wpy, ep, uid }) {
    // The check comes before the creation: with 399 enemies here one more is still made, with 400
    // the message is dropped without an answer.
    if (world().getEnemyNum() >= MOST_ENEMIES) return
    const rates = { attackRate: atkr, hpRate: hpr, speedRate: spr, scaleRate: scr }
    // The short names are turned back into the parameters that the host's own creation started
    // from, with the place put together from wpx and wpy.
    const enemy = { enemyId: eid, ...rates, lootId: lid, createWorldPos: { x: wpx, y: wpy }, eventParam: ep }
    // The host's uid is passed on instead of a new one, or the reports that follow would find no
    // enemy here.
    world().realCreateEnemy(enemy, uid)
  },
  [Kind.BATTLE_ENEMY_INFO]: ({ uid, hp, wpx, wpy }) => world().syncOnlineEnemyInfo(uid, hp, wpx, wpy),
  [Kind.BATTLE_ENEMY_TRIGGER_CTRL_EFFECT]: ({ uid, ci, cet, p1 }) =>
    world().syncOnlineEnemyTriggerCtrlEffect(uid, ci, cet, p1),
  [Kind.BATTLE_ENEMY_TRIGGER_SIGN_EFFECT]: ({ uid, ci, set }) => world().syncOnlineEnemyTriggerSignEffect(uid, ci, set),
  [Kind.BATTLE_ENEMY_BOSS_SKILL]: ({ uid, cl }) => world().syncOnlineEnemyBossSkill(uid, cl),
  [Kind.BATTLE_MINION_CREATE]: ({ ci, mid, cr, wpx, wpy, uid }) =>
    world().realCreateMinion({ charaIndex: ci, minionId: mid, canRevive: cr, createWorldPos: { x: wpx, y: wpy } }, uid),
  [Kind.BATTLE_MINION_INFO]: ({ uid, hp, wpx, wpy }) => world().syncOnlineMinionInfo(uid, hp, wpx, wpy),
  [Kind.BATTLE_LOOT_CREATE]({ wpx, wpy, lt, aid, ct, wt, npoa, ir, sp }) {
    // Type and asset together name the prefab: an lt of 2 and an aid of 5 ask for LootObj_2_5. If
    // there is none, the drop is left out before anything is built for it.
    if (!hasPrefab(`LootObj_${lt}_${aid}`)) return
    const entry = new LootSingleData({ LootType: lt, AssetId: aid, Count: ct, Weight: wt })
    world().instantiateLoot({ x: wpx, y: wpy }, entry, npoa, ir, sp)
  },
} satisfies Partial<Receivers>
