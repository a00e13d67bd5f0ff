// Cutting running cooldowns short. A fraction is a share of the skill's full cooldown.
import { Utils } from '@/core/utils'
import { HitType, PropertyType as P, SkillType } from '@/data/vocab'
import { popUp, rollIfAny, world } from '@/effects'
import { BattleConfigDataManager } from '@/managers'
import type { PlayerState } from './player-state'
import { addForever } from './properties'

const SWIFT_CAST_FRACTION = 0.1

/**
 * An id without skill data has an undefined type and never counts.
 */
export function countsAsSkill(p: PlayerState, type: SkillType | undefined): boolean {
  return type === SkillType.Special || (type === SkillType.Main && p.has(P.WEAPON_SEEM_AS_SKILL))
}

export function hasten(p: PlayerState, skillId: number, fraction: number): void {
  world().getCharaController(p.index)?.reduceSkillCd(skillId, fraction)
}

/**
 * Ignores `countsAsSkill`, so a weapon that counts as a skill is reached by this function and by
 * `hastenAllSkills` alike.
 */
export function hastenWeapons(p: PlayerState, fraction: number): void {
  for (const id of p.skills.ownedIds()) if (typeOf(id) === SkillType.Main) hasten(p, id, fraction)
}

export function hastenAllSkills(p: PlayerState, fraction: number): void {
  for (const id of skillIds(p)) hasten(p, id, fraction)
}

export function hastenRandomSkill(p: PlayerState, fraction: number): void {
  const ids = skillIds(p)
  // Each as often as any other; `pickOne` takes the two ends half as often.
  if (ids.length > 0) hasten(p, ids[Math.floor(Utils.randomWithRange(0, ids.length))], fraction)
}

export function swiftCast(p: PlayerState): void {
  // A gain of 0.5 raises the cut from 0.1 to 0.15 of the full cooldown.
  const fraction = SWIFT_CAST_FRACTION * (1 + p.gain(P.SWIFT_CAST_EFFECT_MULTI))
  // Each repeat picks anew, so a gain of 2 makes three cuts that may hit the same skill more than
  // once.
  for (let i = 0; i < 1 + p.gain(P.SWIFT_CAST_AGAIN); i++) hastenRandomSkill(p, fraction)
  // Rolled once for the whole cast, however many repeats it had. The value is the chance; success
  // adds a lasting 0.01 under the same property.
  if (rollIfAny(p.value(P.BACK_POWER_MULTI_FOREVER_BY_SWIFT_CAST))) {
    addForever(p, P.BACK_POWER_MULTI_FOREVER_BY_SWIFT_CAST, 0.01, true)
  }
  popUp(p.index, HitType.TEXT_SWIFT_CAST)
}

function skillIds(p: PlayerState): number[] {
  return p.skills.ownedIds().filter((id) => countsAsSkill(p, typeOf(id)))
}

function typeOf(skillId: number): SkillType | undefined {
  return BattleConfigDataManager.Instance.getSkillData(skillId)?.getSkillType()
}
