/*
 * Gives a new enemy its values, looks and skills, and shortly afterwards the effects that greet it
 * on arrival. `setUp` copies the record, applies the speed factors of every player and aims the
 * enemy, then adds its own skills and those that the run hands out. A timer leads to `arrive`,
 * where a shield, poison, slowness and solid damage may follow.
 */
import type { EnemyData } from '@/data/records'
import {
  DailyChallengeType as Challenge,
  CustomDifficultyType,
  EffectType,
  EnemyType,
  InstanceDifficulty,
  PropertyType as P,
  SkillName,
  TagType,
} from '@/data/vocab'
import { forEachPlayer, has, roll, solidHit, stats, valueOf, wins } from '@/effects'
import { BattleProcessManager, DataManager } from '@/managers'
import type { EnemyController } from './enemy-controller'

const SLOWEST_START = 0.01
const SPEED_PER_SKILL = 0.05
const FREEZE_TAGS_NEEDED = 15
const ARRIVAL_DELAY = 0.1

/** The factors by which one player's build changes the speed of a new enemy, in order. */
const speedFactors: readonly ((player: number) => number)[] = [
  (player) => 1 + valueOf(player, P.ENEMY_SPEED_MULTI),
  (player) =>
    stats().hasChallengeId(Challenge.ENEMY_SPEED_MULTI_BY_SKILL_NUM)
      ? 1 + SPEED_PER_SKILL * stats().getOwnedSkillNum(player)
      : 1,
  (player) => {
    // The share counts only from 15 freeze tags on: 0.2 then gives a factor of 0.8, and 14 tags
    // give 1.
    const share = valueOf(player, P.ENEMY_SPEED_MULTI_BY_FREEZE_TAG)
    return share > 0 && stats().getTagNum(player, TagType.FREEZE) >= FREEZE_TAGS_NEEDED ? 1 - share : 1
  },
  (player) => {
    const share = valueOf(player, P.ALL_ENEMY_SLOW_BY_MONEY_ON_DAY_START)
    return share > 0 && stats().getCountInOneDay(player, P.ALL_ENEMY_SLOW_BY_MONEY_ON_DAY_START) > 0 ? 1 - share : 1
  },
]

const SHOOTING_SKILLS: readonly number[] = [
  SkillName.ENEMY_MOVE_ATTACK,
  SkillName.ENEMY_ACC_ATTACK,
  SkillName.ENEMY_SUPER_SLOW_ATTACK,
  SkillName.ENEMY_FOLLOW_ATTACK,
  SkillName.ENEMY_BOUNCE_ATTACK,
  SkillName.ENEMY_ROTATE_ATTACK,
  SkillName.ENEMY_ALL_CAN_SHOT,
]

/** Skills that a run hands to ordinary enemies, unless they own one that is `alike`. */
const extraSkills: readonly { skill: SkillName; isGiven: () => boolean; alike?: readonly number[] }[] = [
  { skill: SkillName.ENEMY_ALL_CAN_SHOT, isGiven: canAllShoot, alike: SHOOTING_SKILLS },
  { skill: SkillName.ENEMY_CAN_EXPLODE, isGiven: () => byChallenge(Challenge.ALL_ENEMY_EXPLODE, 0.5) },
  { skill: SkillName.ENEMY_DEAD_POISON, isGiven: () => byChallenge(Challenge.ALL_ENEMY_LAVA_ON_DEAD, 0.3) },
  {
    skill: SkillName.ENEMY_DEAD_ROTATE_ATTACK,
    isGiven: () => byChallenge(Challenge.ALL_ENEMY_ROTATE_BULLET_ON_DEAD, 0.3),
  },
]

const hurtOnArrival = has(P.SOLID_DAMAGE_WHEN_ENEMY_CREATE, solidHit)

export function setUp(enemy: EnemyController, data: EnemyData): void {
  // Both start equal; `setRevise` scales them later, so these are the plain values of the record.
  enemy._maxHp = enemy._hp = data.getHp()
  enemy._attackDamage = data.getAttackDamage()
  enemy._moveSpeed = data.getMoveSpeed() * startingSpeedFactor()
  enemy._collisionPriority = data.getCollisionPriority()
  enemy._isBoss = data.getEnemyType() === EnemyType.BOSS
  enemy._isElite = enemy._isBoss || data.getEnemyType() === EnemyType.ELITE
  enemy._bulletDamagedMap.clear()
  enemy._minionDamagedMap.clear()
  enemy.figure.setPace(1)
  // The order matters: the direction needs a target, and the facing needs the direction.
  enemy.resetMoveTarget()
  enemy.updateDirection()
  enemy.checkReversed()
  if (!enemy._isBoss && DataManager.Instance.isEnemyNameOn()) enemy.wear(EffectType.NAME, 0)
  enemy.wear(EffectType.SHADOW, 0)
  addSkills(enemy, data.getSkillIds())
  // The timer belongs to the enemy's lease, not to a global clock.
  enemy.lease.battleTimer(() => arrive(enemy), ARRIVAL_DELAY)
}

function startingSpeedFactor(): number {
  let factor = 1
  for (const player of BattleProcessManager.Instance.getPlayerIndexes()) {
    // The floor is applied after each factor, so a factor below zero cannot turn the speed round,
    // nor can a second one turn it back. For example 0.8 and then 1.15, from three skills, give
    // 0.92, while a factor of -0.5 leaves 0.01.
    for (const factorOf of speedFactors) factor = Math.max(SLOWEST_START, factor * factorOf(player))
  }
  return factor
}

function canAllShoot(): boolean {
  const isHell = BattleProcessManager.Instance.getCurInstanceDifficulty() >= InstanceDifficulty.HELL
  return isHell && stats().getCustomDifficultyCalValue(CustomDifficultyType.ALL_CAN_SHOT) > 0
}

function byChallenge(challenge: Challenge, probability: number): boolean {
  // The roll is made only if the run has the challenge.
  return stats().hasChallengeId(challenge) && roll(probability)
}

function addSkills(enemy: EnemyController, owned: readonly number[]): void {
  // A boss gets none of them, but makes the same rolls.
  const given = extraSkills.filter((extra) => extra.isGiven())
  for (const id of owned) enemy.addSkill(id)
  if (enemy._isBoss) return
  for (const { skill, alike = [skill] } of given) {
    // An enemy that owns `ENEMY_ACC_ATTACK` does not get `ENEMY_ALL_CAN_SHOT`, because both are in
    // the same list. Without a list only the skill itself counts as alike.
    if (!owned.some((id) => alike.includes(id))) enemy.addSkill(skill)
  }
}

function arrive(enemy: EnemyController): void {
  if (stats().hasChallengeId(Challenge.ALL_ENEMY_SHIELD)) enemy.showEffect(EffectType.SHIELD, true)
  const players = BattleProcessManager.Instance.getPlayerIndexes()
  // `find` stops at the first player who wins, so the poison has one owner and later players are
  // not asked. The slowness below is decided in the same way.
  const poisoner = players.find((player) => wins(player, P.POSION_ON_ENEMY_CREATE))
  if (poisoner !== undefined) enemy.poisoned(poisoner)
  const slower = players.find((player) => wins(player, P.SLOW_DOWN_WHEN_ENEMY_CREATE))
  if (slower !== undefined) enemy.slowDown(slower)
  forEachPlayer(enemy, hurtOnArrival)
}
