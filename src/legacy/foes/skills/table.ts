/*
 * Turns an enemy's skill id into a new controller for that skill. The id leads to a record in the
 * factory's config, the record's skill name picks a class from the table, and the class is built
 * around that same record. The classes come from several sources: live controllers used as they
 * are, live controllers whose creations are sent through the older factory, and skills written for
 * the older records. The result is only built here, not started: the older skills do their first
 * work in initParam, which is left to the caller.
 */
import type { SkillController } from '@/chara/skills/skill-controller'
import { SkillName as Skill } from '@/data/vocab'
import { BossSkillRunStraightController } from '@/enemies/boss/boss-skills'
import { EnemySkillCanAvoidController, EnemySkillCanRunController } from '@/enemies/skills/gaits'
import type { LegacyRecord } from '../../compat/record'
import { LegacySkillName } from '../../compat/vocab'
import type { Factory } from '../../factory/factory'
import type { Foe } from '../enemies/traits'
import * as plain from './plain'
import * as routed from './routed'
import * as special from './special'

/** The live boss skills want a boss. Only a combo sets them off, and no other enemy plays one. */
type SkillClass = new (owner: never, record: LegacyRecord, level: number) => SkillController

/**
 * Keyed by the record's skill name, not by the skill id, so many ids can lead to one entry. The
 * keys of both enums share one space of numbers; if two had the same value, the entry written
 * later would win. The value type includes undefined, which makes a reader handle a name without
 * an entry. Names may share a class when the record carries the difference: both trap names do,
 * and EnemySkillBossRunStraightProgress reads its name again to choose between a straight and a
 * following run.
 */
export const SKILL_CLASSES: Readonly<Record<number, SkillClass | undefined>> = {
  [Skill.ENEMY_MOVE_ATTACK]: routed.MoveAttack,
  [LegacySkillName.STAND_ATTACK]: special.EnemySkillStandAttackController,
  [Skill.EXPLODE]: routed.Explode,
  [Skill.BOSS_NORMAL_ATTACK]: plain.EnemySkillBossNormalAttackController,
  [Skill.BOSS_BLADE_STORM]: plain.EnemySkillBossBladeStormController,
  [Skill.BOSS_SUMMON_RAND]: plain.EnemySkillSummonRandController,
  [Skill.BOSS_FIRE_STORE]: plain.EnemySkillBossFireStoreController,
  [Skill.BOSS_BULLET_ANGLE]: plain.BossSkillFireBallController,
  [Skill.BOSS_BULLET_ROUND]: plain.BossSkillFuSkillController,
  [Skill.BOSS_BULLET_FLOWER]: plain.BossSkillFlowSkillController,
  [Skill.BOSS_SMASH_GROUND_ATTACK]: plain.EnemySkillBossSmashGroundController,
  [Skill.BOSS_FLY_HUMMER]: plain.EnemySkillBossFlyHummerController,
  [Skill.BOSS_FLY_DRAGON]: plain.EnemySkillBossFlyDragonController,
  [Skill.BOSS_RUN_STRAIGHT]: BossSkillRunStraightController,
  [Skill.BOSS_FLY_AXE]: plain.EnemySkillBoomerangController,
  [Skill.BOSS_RUN_FOLLOW]: routed.RunFollow,
  [Skill.BOSS_ROCK_GROW]: plain.EnemySkillBossRockGrowController,
  [Skill.BOSS_FLY_UP_TO_GROUND]: routed.FlyUpToGround,
  [Skill.BOSS_BO_SINGLE]: plain.EnemySkillWaveBossAController,
  [Skill.BOSS_STAND_DANCE]: plain.EnemySkillBossStandDanceController,
  [Skill.BOSS_BO_FAN]: plain.EnemySkillWaveBossBController,
  [Skill.BOSS_BO_RING]: plain.EnemySkillWaveBossCController,
  [Skill.BOSS_THUNDER2]: plain.EnemySkillBossThunder2Controller,
  [Skill.BOSS_FOLLOW_FIRE_BALL]: routed.BossCommon,
  [Skill.BOSS_TONADO]: plain.EnemySkillBossTonadoController,
  [Skill.BOSS_FETHER]: plain.EnemySkillBossFetherController,
  [Skill.BOSS_BO_CROSS]: plain.EnemySkillWaveBossDController,
  [Skill.BOSS_JADE]: plain.EnemySkillBossJadeController,
  [Skill.BOSS_BO_SPIRAL]: plain.EnemySkillWaveBossEController,
  [Skill.BOSS_SWORD]: plain.EnemySkillBossSwordController,
  [Skill.BOSS_ARROW]: plain.EnemySkillBossArrowController,
  [LegacySkillName.BOSS_SELF_SHOOT]: plain.EnemySkillBossSelfShootController,
  [Skill.BOSS_BOOMERANG]: plain.EnemySkillBoomerangController,
  [Skill.BOSS_SKY_FIRE_BALL]: plain.EnemySkillSkyFireBallController,
  [Skill.BOSS_BOUNCE]: plain.EnemySkillBounceController,
  [Skill.BOSS_BOUNCE_BACK]: plain.EnemySkillBounceBackController,
  [Skill.BOSS_SHIFT_FRONT]: plain.EnemySkillShiftFrontController,
  [Skill.BOSS_SHIFT_ROUND]: plain.EnemySkillShiftRoundController,
  [Skill.BOSS_SPLIT_FIRE]: plain.EnemySkillSplitFireController,
  [Skill.BOSS_SPLIT_THUNDER]: plain.EnemySkillSplitThunderController,
  [Skill.BOSS_SPLIT_MULTI]: plain.EnemySkillSplitMultiController,
  [Skill.BOSS_SPEAR]: plain.EnemySkillSpearController,
  [Skill.BOSS_SUMMON_CORNER]: plain.EnemySkillSummonCornerController,
  [Skill.BOSS_SUMMON_CENTER]: plain.EnemySkillSummonCenterController,
  [Skill.STAND_CENTER_AIMED_ATTACK]: special.EnemySkillStandCenterAimedAttackController,
  [Skill.STAND_ROTATE_ATTACK]: special.EnemySkillStandRotateAttackController,
  [LegacySkillName.ENEMY_SHIELD]: special.EnemySkillShieldController,
  [Skill.ENEMY_DEAD_POISON]: special.EnemySkillDeadFireController,
  [Skill.ENEMY_CAN_RUN]: EnemySkillCanRunController,
  [Skill.ENEMY_CAN_AVOID]: EnemySkillCanAvoidController,
  [Skill.BOSS_ROLL_ROCK]: plain.EnemySkillRollRockController,
  [Skill.MOVE_FIRE_BALL_ATTACK]: routed.MoveAttack,
  [Skill.ENEMY_BE_ATTACKED_DROP_MONEY]: routed.DropMoney,
  [Skill.WORLD_BOSS_DEAD_CREATE_BOSS]: special.EnemySkillDeadCreateMoreBossController,
  [Skill.FORCE_DIRECTION]: special.EnemySkillForceDirectionController,
  [Skill.ENEMY_AREA_BUFF]: routed.AreaBuff,
  [Skill.TRAP_ATTACK_WOODMAN]: special.EnemySkillTrapAttack,
  [Skill.TRAP_ATTACK_LURKER]: special.EnemySkillTrapAttack,
  [Skill.ROTATE_BLADE]: plain.EnemySkillRotateBladeController,
  [Skill.BOSS_HEAL]: special.EnemySkillBossHealController,
  [Skill.BOSS_RUN_STRAIGHT_PROGRESS]: special.EnemySkillBossRunStraightProgress,
  [Skill.BOSS_RUN_FOLLOW_PROGRESS]: special.EnemySkillBossRunStraightProgress,
  [Skill.BOSS_INSCREEN_JUMP]: special.EnemySkillBossJumpInScreen,
  [Skill.BOSS_THUNDER_FORMATION]: plain.EnemySkillThunderFormationController,
  [Skill.BOSS_SPLIT_BOOMERANG]: plain.EnemySkillSplitBoomerangController,
  [Skill.BOSS_DOUBLE_WAVE]: plain.EnemySkillDoubleWaveController,
  [Skill.BOSS_DROP_SWORD_WAVE]: plain.EnemySkillDropSwordController,
  [Skill.BOSS_RUN_ROTATE_BLADE]: special.EnemySkillRunRotateBladeController,
  [Skill.BOSS_FIRE_STRIKE]: plain.EnemySkillFireStrikeController,
  [Skill.BOSS_DROP_HALBERD]: plain.EnemySkillDropHalberdController,
  [Skill.BOSS_GROUNG_WAVE]: plain.EnemySkillGroundWaveController,
  [Skill.BOSS_STONE_FORMATION]: plain.EnemySkillStoneFormationController,
  [Skill.BOSS_DROP_HAMMER]: plain.EnemySkillDropHammerController,
  [Skill.BOSS_FULLSCREEN_THUNDER]: plain.EnemySkillFullScreenController,
  [Skill.MOVE_SECTOR_ATTACK]: routed.MoveAttack,
  [Skill.MOVE_CIRCLE_ATTACK]: routed.MoveAttack,
  [Skill.ENEMY_DEAD_ROTATE_ATTACK]: routed.DeadAttack,
  [Skill.BLADE_ATTACK]: routed.MoveAttack,
  [Skill.BOSS_SUMMON_ROUND]: special.EnemySkillSummonRoundController,
}

/**
 * Gives null both when the config has no record for the id and when the record's name has no
 * class, so a caller must expect an enemy to lack a controller for an id that it lists. The level
 * is 1 in each case. The cast to never is needed because the classes ask for different kinds of
 * owner; it also means that the compiler does not check whether this enemy suits the class. For
 * example, a record named MOVE_CIRCLE_ATTACK gives a routed.MoveAttack, which later finds its
 * pattern through that record's id.
 */
export function createEnemySkillController(factory: Factory, enemy: Foe, skillId: number): SkillController | null {
  const record = factory.config.getEnemySkillData(skillId)
  const type = record && SKILL_CLASSES[record.getSkillName()]
  return type ? new type(enemy as never, record, 1) : null
}
