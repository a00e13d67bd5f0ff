// What an offer is worth to the skilled bot. It knows the plain stats and its own tags, but no single record.
import type { InventoryData, ModuleData, SkillData } from '@/data/records'
import { PropertyType as P, SkillRange, SkillType, TagType } from '@/data/vocab'
import { BattleConfigDataManager, CharaDataManager } from '@/managers'

/** An offer that is worth less is left on the shelf. One that is nothing special is worth 1. */
export const WORTH_BUYING = 1.6

/** What a rise of each stat is worth, and a loss costs. */
const STATS: Partial<Record<P, number>> = {
  [P.SPLIT_ADD]: 3,
  [P.WAVE_ADD]: 3,
  [P.ATTACK_ADD]: 2,
  [P.ATTACK_MULTI]: 1.5,
  [P.DAMAGE_MULTI]: 1.5,
  [P.DAMAGE_ADD]: 1.5,
  [P.DEFENCE_ADD]: 1.5,
  [P.MAX_HP_ADD]: 1.5,
  [P.MAX_HP_MULTI]: 1,
  [P.RECOVER_HP_ADD]: 1.5,
  [P.COOLDOWN_ADD]: 1,
  [P.CRIT_RATE_ADD]: 1,
  [P.REDUCE_TAKEN_DAMAGE_RATE]: 1,
  [P.SPEED_MULTI]: 0.5,
}
/** Their rules ask for a way of playing that the bot does not have. */
const SHUNNED = [TagType.NEGATIVE, TagType.EMOJI, TagType.GOD, TagType.SUFFER]
const PER_SHARED_TAG = 0.3
const MOST_FROM_A_TAG = 1.5
const WEAPON_WORTH = 10
const SKILLS_WANTED = 4

const stats = () => CharaDataManager.Instance

const ownedSkills = (player: number) =>
  stats()
    .getOwnedSkillIdList(player)
    .flatMap((id) => BattleConfigDataManager.Instance.getSkillData(id) ?? [])

export function fightsInMelee(player: number): boolean {
  const weapon = ownedSkills(player).find((skill) => skill.getSkillType() === SkillType.Main)
  return weapon?.getSkillRange() === SkillRange.MELEE
}

function worthOfTag(player: number, tag: TagType): number {
  const useless = fightsInMelee(player) ? [TagType.RANGER, TagType.BULLET] : [TagType.MELEE]
  if (SHUNNED.includes(tag) || useless.includes(tag)) return -2
  return tag === TagType.COMMON ? 0 : Math.min(MOST_FROM_A_TAG, PER_SHARED_TAG * stats().getTagNum(player, tag))
}

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0)
const worthOfTags = (player: number, tags: readonly TagType[]) => sum(tags.map((tag) => worthOfTag(player, tag)))

export function worthOfPassive(player: number, record: InventoryData | ModuleData | undefined): number {
  if (!record) return 0
  const lines = record
    .getProperties()
    .map((line) => (STATS[line.getPropertyType()] ?? 0) * Math.sign(line.getPropertyValueByLevel(1)))
  return 1 + sum(lines) + worthOfTags(player, record.getTagTypes())
}

/** The weapon first, then the few skills that it has begun. */
export function worthOfSkill(player: number, skill: SkillData | undefined): number {
  if (!skill) return 0
  if (skill.getSkillType() === SkillType.Main) return WEAPON_WORTH
  const level = stats().getSkillLevel(player, skill.getSkillId())
  if (level === 0 && ownedSkills(player).length > SKILLS_WANTED) return 1
  return 2 + level + Math.max(0, worthOfTags(player, skill.getTagTypes()))
}
