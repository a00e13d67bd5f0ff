/*
 * Ends an enemy's life and pays out for a kill. `startDead` takes the enemy from its keeper and
 * out of play, then calls the enemy's `dead`; the function `dead` here settles boss matters, pays
 * and closes the life. The `killed` flag parts a kill from a mere removal, which earns no soul,
 * loot or death rows. Even a kill earns these only if the day's roster does not already list the
 * enemy as paid.
 */
import { HIDDEN_BOSS } from '@/data/config/day-events'
import { EffectType, EventKey, PropertyType as P } from '@/data/vocab'
import {
  block,
  chance,
  dropCoin,
  explode,
  forEachPlayer,
  giveSoul,
  healOne,
  isFrozen,
  isPoisoned,
  lightFire,
  type OnEnemy,
  placeOf,
  type Row,
  runRows,
  SIN_DEMON,
  shieldOne,
  spillPoison,
  staggered,
  summonMinion,
  wears,
  when,
  world,
} from '@/effects'
import { AudioManager, BattleProcessManager, BattleUIManager, EventManager, GameManager } from '@/managers'
import { REMOVED_HP } from '../body/host-link'
import type { EnemyController } from './enemy-controller'

/**
 * With a gap of 0.01 the last of the 100 sparks comes 0.99 seconds after the first.
 */
const BOSS_SOUL_SPARKS = 100
const BOSS_SOUL_GAP = 0.01

/**
 * Entries must run from the latest day down to 0, because `bossSoul` takes the first one whose day
 * has been reached.
 */
type SoulByDay = readonly (readonly [fromDay: number, soul: number])[]
const BOSS_SOUL: SoulByDay = [
  [14, 1000],
  [10, 600],
  [0, 250],
]
const BOSS_RUSH_SOUL: SoulByDay = [
  [6, 40],
  [4, 30],
  [0, 20],
]

/** Run for every player, whoever made the kill. */
const onDeath: readonly Row<OnEnemy>[] = [
  chance(P.CRIT_SIGN_CREATE_ON_ENEMY_DEAD, ({ player }) =>
    world().createSignToRandomEnemies(player, 1, EffectType.CRIT_SIGN),
  ),
  chance(P.BLOCK_GET_BY_ENEMY_DEAD, block),
  chance(P.SHIELD_ADD_BY_ENEMY_DEAD, shieldOne),
  chance(P.EXPLODE_BY_ENEMY_DEAD, explode),
  chance(P.CREATE_FIRE_BY_ENEMY_DEAD, lightFire),
  when(isPoisoned, chance(P.POSION_LAKE_CREATE_ON_POISON_ENEMY_DEAD, spillPoison)),
  when(
    isFrozen,
    chance(P.CREATE_ICE_BALL_WHEN_ENEMY_DEAD_IN_FREEZE, (t) => world().shots.createIceBall(t.player, 5, placeOf(t))),
  ),
  chance(P.CREATE_COIN_WHEN_ENEMY_DEAD, dropCoin),
  chance(P.HEAL_WHEN_ENEMY_DEAD, healOne),
  when(
    wears(EffectType.CURSE_SIGN),
    chance(P.CREATE_CURSE_SIGN_BY_CURSE_SIGN_ENEMY_DEAD, ({ player }) =>
      world().createSignToRandomEnemies(player, 1, EffectType.CURSE_SIGN),
    ),
    chance(P.CREATE_CURSE_EXPLODE_BY_CURSE_SIGN_ENEMY_DEAD, (t) =>
      world().shots.createCurseExplode(t.player, placeOf(t)),
    ),
  ),
  when(({ enemy }) => enemy._assetId === SIN_DEMON, chance(P.SUMMON_MINION_BY_SIN_DEMON_DEAD, summonMinion)),
]

export function startDead(enemy: EnemyController, killed: boolean): void {
  if (enemy._isDead) return
  enemy.getKeeper().deleteEnemy(enemy._uid)
  // Overwrites whatever hp was left, so that the number itself tells a removal from a kill;
  // `takeReportedHp` relies on that difference.
  enemy._hp = killed ? 0 : REMOVED_HP
  enemy.leavePlay()
  enemy.dead(killed)
}

export function dead(enemy: EnemyController, killed: boolean): void {
  if (enemy._isBoss) {
    announceBossHp(enemy)
    BattleProcessManager.Instance.bossDeadProcess()
    if (killed && enemy.getEnemyData().getMonsterId() === HIDDEN_BOSS) AudioManager.Instance.playSolo('last_note')
  }
  if (killed) payKill(enemy)
  // Comes after the payment, which still reads the enemy's loot, place and last attacker.
  enemy.endLife(killed, enemy.life.lastAttacker)
}

export function takeReportedHp(enemy: EnemyController, hp: number): void {
  if (enemy._isDead) return
  // The copy has missed a hit, which takes at least a point; less comes from rounding.
  if (enemy._hp - hp >= 1) enemy.life.hits++
  enemy._hp = hp
  // `REMOVED_HP` ends the enemy unpaid; another value of 0 or less counts as a kill.
  if (hp <= 0) enemy.startDead(hp !== REMOVED_HP)
}

export function announceBossHp(boss: EnemyController): void {
  EventManager.Instance.emit(EventKey.BOSS_HP_CHANGE, boss._hp, boss._maxHp, boss._assetId)
}

function payKill(enemy: EnemyController): void {
  world().createEffect(0, EffectType.DEAD, enemy)
  AudioManager.Instance.playSound('enemy_down')
  const process = BattleProcessManager.Instance
  // Read before `onKill` tells the roster of this death, so the answer is the one from before it.
  const isPaid = process.day.roster.isPaid(enemy._uid)
  if (!enemy.online.isCopy) process.addKilledEnemyNum(1, enemy._isElite)
  process.day.roster.onKill(enemy)
  if (!isPaid) reward(enemy)
  for (const skill of enemy.skills) skill.onDead()
}

function reward(enemy: EnemyController): void {
  if (enemy._lootIds.length > 0) handInSoul(enemy)
  if (enemy._isBoss) GameManager.Instance.setTimeStop()
  for (const lootId of enemy._lootIds) world().createLoot(enemy.node.worldPosition, lootId, true)
  forEachPlayer(enemy, (trigger) => runRows(onDeath, trigger))
}

function handInSoul(enemy: EnemyController): void {
  const place = enemy.node.worldPosition
  const player = enemy.life.lastAttacker
  const showSpark = () => BattleUIManager.Instance.createSoulEffect(player, place, enemy._isBoss)
  // The whole amount is given at once; only the sparks of a boss are spread out.
  giveSoul(enemy._isBoss ? bossSoul() : 1)
  if (enemy._isBoss) staggered(BOSS_SOUL_SPARKS, 0, BOSS_SOUL_GAP, showSpark)
  else showSpark()
}

function bossSoul(): number {
  const process = BattleProcessManager.Instance
  const day = process.getCurDayCount()
  // On day 12 the entry for 14 fails and the one for 10 gives 600, or 40 in a boss rush, where 6
  // is already reached.
  return (process.isBossRush() ? BOSS_RUSH_SOUL : BOSS_SOUL).find(([fromDay]) => day >= fromDay)?.[1] ?? 0
}
