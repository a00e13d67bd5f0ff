// What effects do to the players. The first group takes a player; the rest take a trigger and fit into rows as they are.
import { CustomBlessType, HitType, PropertyType as P, SKILL_ID_FACTOR } from '@/data/vocab'
import { BattleProcessManager, HitManager } from '@/managers'
import { hasPartner } from './conditions'
import { rollIfAny } from './rolls'
import { charaPosition } from './targets'
import type { Effect, Row } from './triggers'
import { holds, partnerOf, stats, world } from './values'

const FAILURE_PER_WHISPER = 0.02
const HASTE_SHARE = 0.05

/** A floating word or number at the player's character. */
export function popUp(player: number, type: HitType, value = 0): void {
  const place = charaPosition(player)
  if (place) HitManager.Instance.damageShow(place, type, value)
}

export function popUpSkillName(player: number, skillId: number, level: number): void {
  popUp(player, HitType.TEXT_SKILL_NAME, SKILL_ID_FACTOR * skillId + level)
}

/** Rolls whether the Whisper of the Old God spoils a cast, sprint or emote, and shows it. */
export function fizzles(player: number): boolean {
  if (holds(player, P.NO_OLD_GOD_EFFECT) || !rollIfAny(FAILURE_PER_WHISPER * stats().getWhisper(player))) return false
  popUp(player, HitType.TEXT_DISABLE)
  return true
}

/** With its number shown. */
export function heal(player: number, amount: number): void {
  stats().heal(player, amount, true)
}

export function healParty(player: number, amount: number): void {
  heal(player, amount)
  if (hasPartner()) heal(partnerOf(player), amount)
}

export function giveSoul(amount: number): void {
  for (const player of BattleProcessManager.Instance.getPlayerIndexes()) stats().tryChangeInfluence(player, amount)
}

/** One volley of a weapon or skill at the level that the player owns, outside its cooldown. */
export function fireOwned(player: number, skillId: number, ...extra: number[]): void {
  world().createBullet(player, skillId, stats().getSkillLevel(player, skillId), ...extra)
}

/** Returns the factor for a summon's count: a blessing doubles the first summon of each day. */
export function spendSummonBlessing(player: number): number {
  const isBlessed = stats().getCustomBlessCalValue(player, CustomBlessType.DOUBLE_MINION_ON_FIRST_SUMMON) > 0
  if (!isBlessed || stats().getCountInOneDay(player, P.BLESS_DOUBLE_MINION_ON_FIRST_SUMMON) > 0) return 1
  stats().addCountInOneDay(player, P.BLESS_DOUBLE_MINION_ON_FIRST_SUMMON)
  return 2
}

export const healAmount: Effect = ({ player }, amount) => heal(player, amount)
export const healOne: Row = ({ player }) => heal(player, 1)
export const healShare: Effect = ({ player }, share) => heal(player, share * stats().getMaxHp(player))
export const healBoth: Effect = ({ player }, amount) => healParty(player, amount)
export const shield: Effect = ({ player }, amount) => stats().gainShield(player, amount)
export const shieldOne: Row = ({ player }) => stats().gainShield(player, 1)
export const hurtSelf: Effect = ({ player }, amount) => stats().unsourcedDamage(player, amount)
export const block: Row = ({ player }) => stats().blockSet(player)
export const swiftCast: Row = ({ player }) => stats().triggerSwiftCast(player)
export const frenzy: Row = ({ player }) => stats().triggerCrazy(player)
export const refillEnergy: Row = ({ player }) => stats().addEnergyPercentage(player, 1)

/** Nothing is gained when the damage is avoided. */
export const tradeHpForShield: Effect = ({ player }, amount) => {
  if (stats().unsourcedDamage(player, amount)) stats().gainShield(player, amount)
}

// These take a share of the full cooldown off the running one.
export const hastenWeapons: Effect = ({ player }, share) => stats().reduceWeaponCd(player, share)
export const hastenRandomSkill: Effect = ({ player }, share) => stats().reduceRandomSkillCd(player, share)

export function hastenSkill(skillId: number): Effect {
  return ({ player }, share) => stats().reduceSpecificSkillCd(player, skillId, share)
}

/** By the usual small share. */
export function hasten(skillId: number): Row {
  return ({ player }) => stats().reduceSpecificSkillCd(player, skillId, HASTE_SHARE)
}
