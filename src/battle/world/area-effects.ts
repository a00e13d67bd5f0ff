// What abilities do to many objects at once.
import { Utils } from '@/core/utils'
import { BattleConstConfig } from '@/data/config/battle-const'
import type { SkillData } from '@/data/records'
import { type EffectType, HitType, LootType, SignType } from '@/data/vocab'
import { staggered } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { type Node, Vec2, type XY } from '@/engine'
import { CharaDataManager } from '@/managers'
import type { BattleObjectManager } from './battle-object-manager'
import type { Listable, LiveList } from './live-list'

const HEART_EXPLOSION_GAP = 0.2
/** Squared. A boss that is nearer than this is the healer itself. */
const SAME_PLACE = 0.1

const scratch = new Vec2()

/** Whoever dies during the walk before its turn is skipped too. */
export function eachLiving<T extends Listable & { isDead(): boolean }>(
  list: LiveList<T>,
  action: (unit: T) => void,
): void {
  for (const unit of list.items) if (!unit.isDead()) action(unit)
}

export function damageEnemies(
  world: BattleObjectManager,
  player: number,
  damage: number,
  isHit: (enemy: EnemyController) => boolean,
): void {
  eachLiving(world._enemyObjs, (enemy) => {
    if (isHit(enemy)) enemy.damaged(player, damage, true, HitType.DAMAGE_NORMAL)
  })
}

export function pushEnemiesBack(world: BattleObjectManager, player: number, power: number): void {
  const from = world.getCharaNode(player)
  if (from) eachLiving(world._enemyObjs, (enemy) => enemy.addBackPowerForce(player, from, power))
}

function randomSign(): EffectType {
  return Utils.randomPick(SignType, 1)[0]
}

/** As many tries as there are enemies; a try on one that is dead or has the sign already is lost. */
export function signRandomEnemies(
  world: BattleObjectManager,
  player: number,
  count: number,
  signType: EffectType | null,
): void {
  if (count <= 0) return
  const sign = signType ?? randomSign()
  let signed = 0
  for (let tries = world._enemyObjs.length; tries > 0 && signed < count; tries--) {
    const enemy = world.getRandEnemyObj()
    if (!enemy || enemy.isDead() || enemy.getEffectCtr(sign)) continue
    enemy.showSign(sign, player)
    signed++
  }
}

export function signAllEnemies(world: BattleObjectManager, player: number, signType: EffectType | null): void {
  let sign = signType
  eachLiving(world._enemyObjs, (enemy) => {
    sign ??= randomSign()
    enemy.showSign(sign, player)
  })
}

/** Strictly within the radius; of several at the same distance, the first in the list. The dying count too. */
export function nearestEnemy(
  enemies: readonly EnemyController[],
  from: Node,
  radius: number,
  fits: (enemy: EnemyController, gapPow: number) => boolean,
): EnemyController | null {
  const { worldPosition: center } = from
  let found: EnemyController | null = null
  let leastPow = radius * radius
  for (const enemy of enemies) {
    const gapPow = Vec2.distanceSquared(enemy.node.getWorldPosition(scratch), center)
    if (gapPow >= leastPow || !fits(enemy, gapPow)) continue
    found = enemy
    leastPow = gapPow
  }
  return found
}

/** The nearest other boss, or else the healer. */
export function healNearestBoss(
  world: BattleObjectManager,
  healer: EnemyController | null,
  skill: SkillData | null,
): void {
  if (!healer || !skill || healer.isDead()) return
  const isOtherBoss = (enemy: EnemyController, gapPow: number) => enemy.isBoss() && gapPow > SAME_PLACE
  const patient = nearestEnemy(world._enemyObjs.items, healer.node, Infinity, isOtherBoss) ?? healer
  patient.healHpInPercentage(skill.getDamageRate(1))
}

/** The first in the list; one that stands exactly at the point is taken for the asker and left out. */
export function enemyNodeInRadius(world: BattleObjectManager, point: XY, radius: number): Node | null {
  for (const { node } of world._enemyObjs.items) {
    const gapPow = Vec2.distanceSquared(node.getWorldPosition(scratch), point)
    if (gapPow > 0 && gapPow < radius * radius) return node
  }
  return null
}

export function hurtMinions(world: BattleObjectManager, damage: number): void {
  eachLiving(world._minionObjs, (minion) => minion.damaged(Math.max(BattleConstConfig.MinDamage, damage), true))
}

/** Each minion that dies of it heals the player. */
export function sacrificeMinions(world: BattleObjectManager, player: number, rate: number, healRate: number): void {
  const chara = CharaDataManager.Instance
  eachLiving(world._minionObjs, (minion) => {
    minion.damaged(Math.max(BattleConstConfig.MinDamage, minion.getMaxHp() * rate), true)
    if (minion.getCurHp() <= 0) chara.heal(player, Math.ceil(chara.getMaxHp(player) * healRate), true)
  })
}

export function healHeartPlaces(world: BattleObjectManager): Vec2[] {
  const hearts = world._lootObjs.items.filter((loot) => loot.getLootType() === LootType.HP && !loot.needDeleted())
  return hearts.map((heart) => heart.node.worldPosition)
}

export function explodeAtHealHearts(world: BattleObjectManager, player: number, count: number): void {
  for (const place of healHeartPlaces(world))
    staggered(count, 0, HEART_EXPLOSION_GAP, () => world.shots.createExplodeBullet(player, place))
}
