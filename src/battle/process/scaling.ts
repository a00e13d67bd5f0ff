/*
 * Works out how much stronger the enemies of a day are, as multipliers for speed, health and
 * attack and a capped share for backPowerDefence. Each multiplier is a product of separate factors
 * for difficulty, party, phone and endless days, and a factor that doesn't apply is 1. The results
 * are computed afresh from the process and the chosen options, and bossHpFactor then weakens the
 * health gain for bosses.
 */
import { BattleConstConfig as Tuning } from '@/data/config/battle-const'
import { CustomBlessType, CustomDifficultyType, InstanceDifficulty } from '@/data/vocab'
import { CharaDataManager, GameManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'

/** How much stronger than their rows the enemies of a day are. */
interface EnemyScaling {
  readonly speed: number
  readonly hp: number
  readonly attack: number
  /** 0 to 1. */
  readonly backPowerDefence: number
}

/**
 * The neutral element: multiplying by it changes nothing.
 */
export const UNSCALED: EnemyScaling = { speed: 1, hp: 1, attack: 1, backPowerDefence: 0 }

/** The share of the difficulty that acts on the first days, from day 1 on; after them all of it does. */
const RAMPS = {
  speed: [0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.7, 0.8, 0.9],
  hp: [0.5, 0.7, 0.9],
  attack: [0.5, 0.6, 0.7, 0.8, 0.9],
}
/**
 * With no entries for hp, the full difficulty acts on health from day 1.
 */
const BOSS_RUSH_RAMPS: typeof RAMPS = { speed: [0.6, 0.6, 0.7, 0.8, 0.9], hp: [], attack: [0.9, 0.9] }

/** What each difficulty from NORMAL on adds to the one below it, and the Erosion option that adds more at HELL. */
const GROWTH = {
  speed: {
    steps: [
      Tuning.DifficultyEnemySpeedMultiRate,
      Tuning.DifficultyEnemySpeedMultiRate2,
      Tuning.DifficultyEnemySpeedMultiRate3,
      Tuning.DifficultyEnemySpeedMultiRate4,
    ],
    erosion: CustomDifficultyType.ENEMY_SPEED,
  },
  hp: {
    steps: [
      Tuning.DifficultyEnemyMaxHpMultiRate,
      Tuning.DifficultyEnemyMaxHpMultiRate2,
      Tuning.DifficultyEnemyMaxHpMultiRate3,
      Tuning.DifficultyEnemyMaxHpMultiRate4,
    ],
    erosion: CustomDifficultyType.ENEMY_HP,
  },
  attack: {
    steps: [
      Tuning.DifficultyEnemyAttackMultiRate,
      Tuning.DifficultyEnemyAttackMultiRate2,
      Tuning.DifficultyEnemyAttackMultiRate3,
      Tuning.DifficultyEnemyAttackMultiRate4,
    ],
    erosion: CustomDifficultyType.ENEMY_ATTACK,
  },
}

/**
 * Taken from the ramps and also used to index GROWTH, so a new stat needs an entry in both.
 */
type Stat = keyof typeof RAMPS

function ramp(process: BattleProcessManager, stat: Stat): number {
  // Day 0 counts as day 1. A day past the end of the list finds nothing and gets the full share:
  // speed has 0.9 on day 9 and 1 from day 10 on.
  return (process.isBossRush() ? BOSS_RUSH_RAMPS : RAMPS)[stat][Math.max(1, process.dayCount) - 1] ?? 1
}

/** 0 below HELL. */
function erosion(type: CustomDifficultyType): number {
  return CharaDataManager.Instance.getCustomDifficultyCalValue(type)
}

function difficultyFactor(process: BattleProcessManager, stat: Stat): number {
  const share = ramp(process, stat)
  // The distance from EASY is the number of steps taken: none at EASY, the first at NORMAL. This
  // relies on the difficulties being numbered in a row.
  const steps = GROWTH[stat].steps.slice(0, Math.max(0, process.difficulty - InstanceDifficulty.EASY))
  // The share shrinks each step before the steps are multiplied: 0.2 and 0.5 at a share of 0.5
  // give 1.1 * 1.25 = 1.375.
  return [...steps, erosion(GROWTH[stat].erosion)].reduce((factor, step) => factor * (1 + step * share), 1)
}

function partyHpFactor(process: BattleProcessManager): number {
  const chara = CharaDataManager.Instance
  const withSubRole = (player: number) => chara.getCustomBlessCalValue(player, CustomBlessType.SUB_ROLE) > 0
  const subRoles = process.getPlayerIndexes().filter(withSubRole).length
  // Compounds for each player with a sub role and follows the health ramp, while the surcharge for
  // several players applies in full from the first day.
  const forSubRoles = (1 + Tuning.SubRoleEnemyMaxHpMultiRate * ramp(process, 'hp')) ** subRoles
  return forSubRoles * (process.isMultiPlayer() ? 1 + Tuning.MultiPlayerEnemyMaxHpMultiRate : 1)
}

function phoneFactor(process: BattleProcessManager, offline: number, online: number): number {
  return GameManager.Instance.isMobie() ? 1 + (process.isOnline() ? online : offline) : 1
}

export function scalingOfDay(process: BattleProcessManager): EnemyScaling {
  // On the last regular day this is 0, so the powers below are 1 and endless growth starts the day
  // after.
  const endlessDays = process.isInfinite() ? process.dayCount - Tuning.GameTotalDay : 0
  const resistance = erosion(CustomDifficultyType.ENEMY_BACK_POWER_DEFENCE_RATE)
  return {
    speed: difficultyFactor(process, 'speed'),
    hp:
      difficultyFactor(process, 'hp') *
      partyHpFactor(process) *
      phoneFactor(process, Tuning.MobieEnemyMaxHpMultiRate, Tuning.MobieEnemyMaxHpMultiRate_O) *
      Tuning.InfiniteEnemyHpRate ** endlessDays,
    attack:
      difficultyFactor(process, 'attack') *
      phoneFactor(process, Tuning.MobieEnemyAttackMultiRate, Tuning.MobieEnemyAttackMultiRate_O) *
      Tuning.InfiniteEnemyAttackRate ** endlessDays,
    backPowerDefence: Math.min(1, resistance + Tuning.InfiniteEnemyBackPowerDefenceRate * endlessDays),
  }
}

/** A boss gets only a part of what ordinary enemies gain. */
export function bossHpFactor(scaling: EnemyScaling): number {
  // With a health factor of 3 and a bonus rate of 0.5, a boss gets 1 + 2 * 0.5 = 2.
  return 1 + (scaling.hp - 1) * Tuning.BossHpBonusRate
}
