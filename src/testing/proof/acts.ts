// The steps from which the scenes are written. Enemies have fixed hp here, so that tuning their rows changes little.
import type { CharaController } from '@/chara/controller/chara-controller'
import { EventKey, HitType, SignType } from '@/data/vocab'
import { stats, world } from '@/effects'
import { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import { BattleConfigDataManager, EventManager, GameManager } from '@/managers'
import { emptyDay, jumpToDay } from '../battle'
import { enemyParam } from '../enemy-param'
import type { Stage } from './stage'

export const WALKER = 101
export const SHOOTER = 401
export const BOSS = 8801
export const WEAK = 150
/** What a new hero defeats with a few shots. */
export const FIRST_CROWD = 36
export const TOUGH = 1e7

export const COIN_OR_HEART = 2
export const COIN = 6601
export const HEART = 7777
export const TREASURE = 6666

/**
 * A numeric enum also lists its member names as values, hence the check for numbers. Both bounds
 * are exclusive.
 */
export const DAMAGE_TYPES = Object.values(HitType).filter(
  (type): type is HitType => typeof type === 'number' && type > HitType.NONE && type < HitType.SELF_DAMAGE,
)

export const charas = (): readonly CharaController[] => world()._charaControllers
export const enemies = (): EnemyController[] =>
  world()
    .getAllEnemy()
    .filter((enemy) => !enemy.isDead())

/** Relative to the player. */
export function at(x: number, y: number, player = 0): Vec2 {
  return charas()[player].node.worldPosition.add({ x, y })
}

export function startEmptyDay(day = 1): void {
  jumpToDay(day)
  emptyDay()
}

/** Without its screens. */
export function endDay(): void {
  EventManager.Instance.emit(EventKey.END_THIS_DAY)
  stats().dealCurDayMoney()
}

export function send(enemyId: number, hp: number, place: Vec2, speedRate = 1): void {
  // Enemies are made with a multiple of their row's hp, so the wanted hp is divided by it: 150 for
  // a row of 50 gives a rate of 3. Without a row the divisor is 1.
  const hpRate = hp / (BattleConfigDataManager.Instance.getEnemyData(enemyId)?.getHp() ?? 1)
  world().createEnemy(enemyParam(enemyId, { hpRate, speedRate, lootId: [COIN], createWorldPos: place }))
}

export function surround(count: number, hp: number, radius: number): void {
  for (let i = 0; i < count; i++) {
    // The quarter step turns the ring: four walkers stand at 22.5, 112.5, 202.5 and 292.5 degrees
    // around the first player.
    const angle = (2 * Math.PI * (i + 0.25)) / count
    send(WALKER, hp, at(radius * Math.cos(angle), radius * Math.sin(angle)))
  }
}

/** Weak and tough walkers near and far, and a shooter. */
export function sendCrowd(): void {
  surround(4, TOUGH, 170)
  surround(5, WEAK, 260)
  surround(2, TOUGH, 700)
  send(SHOOTER, TOUGH, at(0, 400))
}

export function dropLoot(player = 0, kinds = [COIN, HEART, TREASURE]): void {
  // Each kind lies once near the player and once far off, so the three default kinds make six
  // pieces.
  for (const loot of kinds) for (const x of [20, 600]) world().createLoot(at(x, 0, player), loot, false)
}

export const STATUSES: readonly ((enemy: EnemyController, player?: number) => void)[] = [
  (enemy, player = 0) => enemy.burned(player),
  (enemy, player = 0) => enemy.poisoned(player),
  (enemy, player = 0) => enemy.bleeded(player),
  (enemy, player = 0) => enemy.slowDown(player),
  (enemy, player = 0) => enemy.frozen(player),
  (enemy, player = 0) => enemy.stunned(player),
  (enemy, player = 0) => enemy.horrored(player),
]

/**
 * The returned function ignores further arguments, so it can go straight to forEach. A bare entry
 * of STATUSES would take the index there for the player.
 */
export const afflictBy = (player: number) => (enemy: EnemyController) => {
  for (const status of STATUSES) status(enemy, player)
}
export const afflict = afflictBy(0)

export function putAllSigns(enemy: EnemyController): void {
  for (const sign of SignType) enemy.showSign(sign, 0)
}

export function hitWithEveryType(enemy: EnemyController, damage = 1000, player = 0): void {
  for (const type of DAMAGE_TYPES) enemy.damaged(player, damage, false, type)
}

/** One enemy for each type of damage is prepared and then killed by it. */
export async function killWithEveryType(stage: Stage, prepare: (enemy: EnemyController) => void): Promise<void> {
  // Newcomers are told apart by comparing with who was there before, so the enemies already on the
  // field are neither prepared nor killed.
  const before = new Set(enemies())
  surround(DAMAGE_TYPES.length, TOUGH, 450)
  await stage.run(0.7)
  const victims = enemies().filter((enemy) => !before.has(enemy))
  victims.forEach(prepare)
  await stage.run(0.2)
  // The frame number picks both victim and type, so each frame kills one enemy with ten times its
  // hp. Once the victims run out, the remaining frames do nothing.
  await stage.run(0.5, (frame) => victims[frame]?.damaged(0, 10 * TOUGH, false, DAMAGE_TYPES[frame]))
}

/** Sets hp without a heal or a hit. */
export function setHp(share: number): void {
  for (const chara of charas()) {
    const player = chara.getCharaIndex()
    // Rounding up keeps any positive share at 1 hp or more: half of 101 becomes 51.
    stats()
      .getCharaData(player)
      .forceSetHp(Math.ceil(share * stats().getMaxHp(player)))
  }
}

/** Heals show, and nobody dies. */
export function keepWounded(): void {
  // The band reaches from 20 to 80 percent. One character outside it, say at 85, puts all of them
  // back to half.
  const isOutside = (chara: CharaController) => Math.abs(stats().getPercentHp(chara.getCharaIndex()) - 0.5) > 0.3
  if (charas().some(isOutside)) setHp(0.5)
}

/** The first hit of each frame kills, under every status at once, but nobody leaves the field. */
export function keepEnemiesDying(frame: number): void {
  for (const enemy of enemies()) {
    // Set anew on each call, because a hit uses it up; the scene has to call this every frame.
    enemy._hp = 1
    // A kill, which is also the default, stops here and returns true. Only a removal with false
    // reaches the real method, so the field can still be cleared.
    enemy.startDead = (killed = true) => killed || EnemyController.prototype.startDead.call(enemy, false)
    if (frame % 10 === 0) afflict(enemy)
  }
}

export function holdFire(isHeld = true): void {
  // Both player numbers are switched, and the flag is inverted: holdFire(false) lets them shoot
  // again.
  for (const player of [0, 1]) GameManager.Instance.switchAutoAttack(player, !isHeld)
}

/** Returns a function that puts the enemies back where they stand now. */
export function pinEnemies(): () => void {
  // Enemies that arrive after this call are not in the list and move freely; those that have died
  // since are left alone.
  const places = enemies().map((enemy) => [enemy, enemy.node.worldPosition] as const)
  return () => {
    for (const [enemy, place] of places) if (!enemy.isDead()) enemy.node.worldPosition = place
  }
}

export function walk(x: number, y: number): void {
  for (const chara of charas()) chara.setMoveDirection({ x, y })
}

export function sprint(): void {
  for (const chara of charas()) chara.sprint()
}

export function emote(): void {
  for (const chara of charas()) chara.emoji()
}

export function refillEnergy(): void {
  for (const chara of charas()) chara.addEnergyPercentage(1)
}
