/*
 * Works out the wait between two casts of a player's weapon or skill. The record's base is
 * multiplied by the difficulty, weapon, evolution and tag factors and raised to a floor; only then
 * do the player's cooldown stats reduce it. Nothing is kept between calls, so the result reflects
 * the moment of asking, and a controller sees a new build only when it calls `fullCooldown` again.
 */
import type { SkillData } from '@/data/records'
import { CustomDifficultyType, PropertyType as P, SkillName, SkillType, TagType } from '@/data/vocab'
import { gainOf, holds, stats, valueOf, worthOf } from '@/effects'
import { BattleProcessManager } from '@/managers'

/**
 * The floor for the base, not for the result: the stats still shorten what it lets through.
 */
const SHORTEST_BASE = 0.01
const CRAZY_WEAPON_FACTOR = 0.2
const FINAL_SECONDS = 10

/** An evolution that scales the base cooldown of its own weapon or skill. */
type Evolution = [property: P, factor: number | ((player: number, value: number) => number)]

/**
 * A factor above 1 lengthens the wait. A function is given the property's value: with a defence of
 * 10 and a value of 0.02, the one for `EXPLODE_FU` returns 1 - 10 * 0.02 = 0.8.
 */
const EVOLUTIONS: Partial<Record<SkillName, Evolution>> = {
  [SkillName.BIG_GUN]: [
    P.SKILL_103_CD_IN_LAST_10,
    (_player, cut) => (BattleProcessManager.Instance.getProcessRemainTime() <= FINAL_SECONDS ? 1 - cut : 1),
  ],
  [SkillName.LITTLE_GUN]: [P.SKILL_101_HALF_CD_DAMAGE, 0.5],
  [SkillName.HUMMER]: [P.SKILL_120_DOUBLE_DAMAGE_AND_CD, 2],
  [SkillName.MAGIC_STAFF]: [P.SKILL_122_DOUBLE_WAVE_AND_CD, 2],
  [SkillName.EXPLODE_FU]: [P.SKILL_123_CD_REDUCE_BY_DEFENCE, (player, cut) => 1 - stats().getDefence(player) * cut],
  [SkillName.RAINBOW_SWORD]: [P.SKILL_136_DOUBLE_NUM, 2],
  [SkillName.HELL_AXE]: [P.SKILL_137_DOUBLE_DAMAGE_HALF_CD, 2],
  [SkillName.MAGIC_HORN]: [P.SKILL_142_DOUBLE_SIZE_RANGE, 2],
  [SkillName.ROUND_BALL]: [P.SKILL_202_LINKED_CAST, 2],
  [SkillName.AIM_TIME]: [P.SKILL_401_SPLIT_CD_HALF, 0.5],
  [SkillName.GRENADE]: [P.SKILL_701_DOUBLE_WAVE_DOUBLE_CD, 2],
  [SkillName.ICE_ARROW]: [P.SKILL_205_DOUBLE_WAVE_AND_CD, 2],
  [SkillName.MONEY_FINGER]: [P.SKILL_2501_DOUBLE_MONEY_AND_CD, 2],
  [SkillName.FOLLOW_SWORD]: [P.SKILL_214_DOUBLE_LIFE_AND_CD, 2],
}

/** Seconds between two casts; always above 0. */
export function fullCooldown(player: number, skill: SkillData, level: number): number {
  const isWeapon = skill.getSkillType() === SkillType.Main
  // A negative difficulty value counts as 0, so difficulty can only lengthen the wait.
  const base =
    skill.getAttackCooldown(level) *
    (1 + Math.max(0, stats().getCustomDifficultyCalValue(CustomDifficultyType.SKILL_CD_ADD))) *
    (isWeapon ? weaponFactor(player) : 1) *
    evolutionFactor(player, skill) *
    favouriteTagFactor(player, skill) *
    (1 + gainOf(player, P.ALL_WEAPON_SKILL_BASE_CD_TIME_MULTI))
  const statAdd =
    (isWeapon ? weaponStatAdd(player) : 0) +
    (skill.getTagTypes().includes(TagType.THUNDER) ? gainOf(player, P.COOLDOWN_MULTI_FOR_THUNDER_TAG_SKILL) : 0)
  // The rate less 1 is the bonus: a speed rate of 1.2 passes on 0.2.
  const statMulti =
    isWeapon && holds(player, P.WEAPON_CD_CAN_BE_EFFECTED_BY_SPEED) ? stats().calSpeedMultiRate(player) - 1 : 0
  // A large defence can push an evolution's factor to 0 or below; the floor turns such a base into
  // 0.01 before the stats apply.
  return Math.max(SHORTEST_BASE, base) * (1 - stats().calCdEffect(player, statAdd, statMulti))
}

function weaponFactor(player: number): number {
  const crowding = worthOf(player, P.ALL_WEAPON_BASE_CD_TIME_MULTI_FOR_EACH_WEAPON)
  return (1 + crowding) * (stats().isCrazy(player) ? CRAZY_WEAPON_FACTOR : 1)
}

function weaponStatAdd(player: number): number {
  return (
    gainOf(player, P.WEAPON_CD_ADD) +
    worthOf(player, P.WEAPON_CD_ADD_BY_MINION_NUM) +
    worthOf(player, P.HALF_MAX_HP_EFFECT_BUT_WEAPON_CD_REDUCE) +
    (stats().isCrazy(player) ? valueOf(player, P.WEAPON_CD_REDUCE_ADD_WHEN_CRAZY) : 0)
  )
}

function evolutionFactor(player: number, skill: SkillData): number {
  const evolution = EVOLUTIONS[skill.getSkillName()]
  // Without the property the neutral factor 1 leaves the product unchanged.
  if (!evolution || !holds(player, evolution[0])) return 1
  const [property, factor] = evolution
  return typeof factor === 'number' ? factor : factor(player, valueOf(player, property))
}

function favouriteTagFactor(player: number, skill: SkillData): number {
  if (!holds(player, P.CD_REDUCE_BY_MAX_TAG) || !stats().countsAsSkill(player, skill.getSkillType())) return 1
  const most = stats().getMaxTagTypeNum(player)
  // Tags may tie for the highest count, and sharing one of them is enough.
  const isFavourite = skill.getTagTypes().some((tag) => stats().getTagNum(player, tag) === most)
  return isFavourite ? 1 - valueOf(player, P.CD_REDUCE_BY_MAX_TAG) : 1
}
