/*
 * Finds the class that carries out a skill record and creates its controller for an enemy or
 * minion. Two tables map skill names to classes, one for those that fire a pattern and one for the
 * rest, and they are merged for lookup. Boss skills take a separate road through their own module,
 * though the question whether a skill is a charge covers both. The types drawn from the tables let
 * the compiler notice a skill that has been forgotten.
 */
import type { SkillController } from '@/chara/skills/skill-controller'
import type { SkillData } from '@/data/records'
import { SkillName, SkillType } from '@/data/vocab'
import type { Creature } from '../body/creature'
import { BOSS_SKILLS, BossSkillRunStraightController, createBossSkill } from '../boss/boss-skills'
import { EnemyBossController } from '../boss/enemy-boss-controller'
import * as casters from './casters'
import type { EnemySkill } from './enemy-skill'
import * as gaits from './gaits'
import * as reactions from './reactions'

/**
 * All classes in the tables must keep this constructor, since one call creates them all.
 */
type EnemySkillClass = new (owner: Creature, skillData: SkillData, level: number) => EnemySkill

/** Their pattern stands under the same name in `attacks/patterns.ts`. */
const SHOOTERS = {
  [SkillName.ENEMY_MOVE_ATTACK]: casters.EnemySkillMoveAttackController,
  [SkillName.ENEMY_ACC_ATTACK]: casters.EnemySkillMoveAttackController,
  [SkillName.ENEMY_SUPER_SLOW_ATTACK]: casters.EnemySkillMoveAttackController,
  [SkillName.ENEMY_FOLLOW_ATTACK]: casters.EnemySkillMoveAttackController,
  [SkillName.ENEMY_BOUNCE_ATTACK]: casters.EnemySkillMoveAttackController,
  [SkillName.ENEMY_ROTATE_ATTACK]: casters.EnemySkillMoveAttackController,
  [SkillName.ENEMY_ALL_CAN_SHOT]: casters.EnemySkillAllCanShotController,
  [SkillName.ENEMY_DEAD_ROTATE_ATTACK]: reactions.EnemySkillDeadAttackController,
  [SkillName.ENEMY_DEAD_POISON]: reactions.EnemySkillDeadAttackController,
  [SkillName.ENEMY_CAN_EXPLODE]: reactions.EnemySkillExplodeController,
} satisfies Partial<Record<SkillName, EnemySkillClass>>

/**
 * Works because the table is checked with "satisfies", which keeps its exact keys. With a type
 * annotation instead, this would be every skill name, and the table below would no longer demand
 * any entry.
 */
export type ShootingSkill = keyof typeof SHOOTERS

/** All whose ids begin with these digits. */
export type SkillOf<Digits extends number, Name = SkillName> = Name extends SkillName
  ? `${Name}` extends `${Digits}${number}`
    ? Name
    : never
  : never

/**
 * Must hold every name whose id begins with 99, such as 9912, unless it is a shooter. A new name
 * of that kind without a class does not compile.
 */
const OTHERS: Record<Exclude<SkillOf<99>, ShootingSkill>, EnemySkillClass> = {
  [SkillName.ENEMY_AREA_BUFF]: casters.EnemySkillSelfAreaBuffController,
  [SkillName.ENEMY_AREA_SHIELD]: casters.EnemySkillSelfAreaShieldController,
  [SkillName.ENEMY_AREA_HEAL]: casters.EnemySkillSelfAreaHealController,
  [SkillName.ENEMY_CAN_RUN]: gaits.EnemySkillCanRunController,
  [SkillName.ENEMY_CAN_AVOID]: gaits.EnemySkillCanAvoidController,
  [SkillName.ENEMY_CAN_SPEED_SLOW_FAST]: gaits.EnemySkillCanSpeedSlowFastController,
  [SkillName.ENEMY_CAN_NOT_BACK_POWER]: gaits.EnemySkillCanNotBackPowerController,
  [SkillName.ENEMY_CAN_ROTATE_MOVE]: gaits.EnemySkillCanRotateMoveController,
  [SkillName.ENEMY_CAN_ZIGZAG_MOVE]: gaits.EnemySkillCanZigzagMoveController,
  [SkillName.ENEMY_CAN_NOT_MOVE]: gaits.EnemySkillCanNotMoveController,
  [SkillName.ENEMY_CAN_ACC_MOVE]: gaits.EnemySkillCanAccMoveController,
  [SkillName.ENEMY_BE_ATTACKED_DROP_MONEY]: reactions.EnemySkillBeAttackedDropMoneyController,
  [SkillName.ENEMY_ONLY_DAMAGED_BY_HOLY]: reactions.EnemySkillOnlyDamagedByHolyController,
  [SkillName.ENEMY_DEAD_MAX_HP_MULTI_FOREVER]: reactions.EnemySkillDeadMaxHpMultiForeverController,
}

/**
 * The two tables cannot share a key, so the order of the spreads does not matter.
 */
const CLASSES: Partial<Record<SkillName, EnemySkillClass>> = { ...SHOOTERS, ...OTHERS }

/** Who charges hurts by touch alone: the record's damage rate is a factor of speed. */
const CHARGES: readonly (new (...args: never[]) => unknown)[] = [
  gaits.EnemySkillCanRunController,
  BossSkillRunStraightController,
]

/**
 * Counts subclasses of a charge too. The separate equality check is needed because a class's own
 * prototype is not an instance of that class. A name found in neither table gives false.
 */
export function isCharge(name: SkillName): boolean {
  const type = CLASSES[name] ?? BOSS_SKILLS[name]
  return CHARGES.some((charge) => type === charge || type?.prototype instanceof charge)
}

/** A skill whose name has no class gets no controller. */
export function createEnemySkill(owner: Creature, skillData: SkillData): SkillController | null {
  // A boss skill on any other creature ends here with null and is not looked up by name below.
  if (skillData.getSkillType() === SkillType.BOSS)
    return owner instanceof EnemyBossController ? createBossSkill(owner, skillData) : null
  const type = CLASSES[skillData.getSkillName()]
  return type ? new type(owner, skillData, 1) : null
}
