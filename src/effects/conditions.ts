// What `when` tests.
import type { CustomBlessType, CustomDifficultyType, DailyChallengeType, EffectType, SkillName } from '@/data/vocab'
import { BattleProcessManager } from '@/managers'
import type { CharaTrigger, Condition, OnEnemy, Trigger } from './triggers'
import { stats } from './values'

/** True once the day's script has run out. Most tables rest from then on. */
export const isDayOver = () => BattleProcessManager.Instance.isGameProcessEnd()
export const hasPartner = () => BattleProcessManager.Instance.isMultiPlayer()

/**
 * Keeps the trigger type of the test, so `not(isFrozen)` still fits only triggers that carry an
 * enemy.
 */
export function not<T extends Trigger>(test: Condition<T>): Condition<T> {
  return (trigger) => !test(trigger)
}

/**
 * Like the other builders here, it only stores the type; the state is read each time the condition
 * is tested, so a change during the run counts at once.
 */
export function inChallenge(type: DailyChallengeType): Condition {
  return () => stats().hasChallengeId(type)
}

/**
 * Asks for the triggering player alone, unlike `isEroded`, which has one answer for everybody.
 */
export function isBlessed(type: CustomBlessType): Condition {
  return ({ player }) => stats().getCustomBlessCalValue(player, type) > 0
}

export function isEroded(type: CustomDifficultyType): Condition {
  return () => stats().getCustomDifficultyCalValue(type) > 0
}

/**
 * Level 0 counts as not owned.
 */
export function owns(skill: SkillName): Condition {
  return ({ player }) => stats().getSkillLevel(player, skill) > 0
}

export const isMoving = ({ chara }: CharaTrigger) => chara.isMoving()
export const isCrazy = ({ chara }: CharaTrigger) => chara.isCrazy()

/**
 * These read the enemy's state at the moment of the test, so what an earlier effect of the same
 * hit has changed already shows.
 */
export const isFrozen = ({ enemy }: OnEnemy) => enemy.life.freeze.on
export const isStunned = ({ enemy }: OnEnemy) => enemy.life.stun.on
export const isHorrified = ({ enemy }: OnEnemy) => enemy.life.horror.on
export const isSlowed = ({ enemy }: OnEnemy) => enemy.life.slow.on
export const isBurning = ({ enemy }: OnEnemy) => enemy.life.burn.on
export const isBleeding = ({ enemy }: OnEnemy) => enemy.life.bleed.on
export const isPoisoned = ({ enemy }: OnEnemy) => enemy.life.poison.on
export const isSigned = ({ enemy }: OnEnemy) => enemy.isSigning()
export const isKilled = ({ enemy }: OnEnemy) => enemy.isKilled()
export const isNoBoss = ({ enemy }: OnEnemy) => !enemy._isBoss

/**
 * Tests only that a controller for the effect exists on the enemy, not its strength or remaining
 * time.
 */
export function wears(type: EffectType): Condition<OnEnemy> {
  return ({ enemy }) => enemy.getEffectCtr(type) !== null
}
