import { PropertyType as P, RoleType, SkillName } from '@/data/vocab'
import type { Kit } from './kit'

const withLine = (property: P, value: number): Kit => ({ lines: [[property, value]] })
const withSkill = (skill: SkillName): Kit => ({ skills: [skill] })

/** For the effects that wait for something which neither the scenes nor their own record bring. Both plays get it. */
export const NEEDS: Partial<Record<P, Kit>> = {
  [P.SUMMON_MINI_FIRE_MAN_BY_BURN_SKILL]: withSkill(SkillName.MOLOTOV),
  [P.COOLDOWN_MULTI_FOR_THUNDER_TAG_SKILL]: withSkill(SkillName.THUNDER_TORNADO),
  [P.DAMAGE_MULTI_IF_THUNDER_DAMAGE_CRIT]: withSkill(SkillName.THUNDER_TORNADO),
  [P.DAMAGE_MULTI_FOR_SHADOW_TAG_SKILL]: withSkill(SkillName.SHADOW_SLASH),
  [P.SKILL_110_IF_DRAVOK_MAX_HP_BOUNCE_DOUBLE]: { role: RoleType.DRAVOK },
  [P.SKILL_SEEM_WILD_MAGIC]: withLine(P.WILD_MAGIC_LEVEL_ADD, 1),
  [P.ENEMY_SPEED_MULTI_BY_FREEZE_TAG]: withLine(P.TAG_COUNT_ALL_ADD, 20),
  [P.DODGE_RATE_MAX_ADD]: withLine(P.DODGE_ADD, 1),
  [P.CRIT_OVERFLOW_CHANGE_TO_CRIT_DAMAGE_ADD]: withLine(P.CRIT_RATE_ADD, 1),
  // A lucky roll would make the hit fatal instead of critical.
  [P.AUTO_EMOJI_WHEN_CRIT]: withLine(P.LETHAL_RATE_ADD, -1),
  // Few of the crits, and few of the links, fall on the right moment.
  [P.CRIT_REFRESH_WEAPON_CD]: withLine(P.CRIT_RATE_ADD, 1),
  // Few strikes fall on somebody whom they kill.
  [P.SWIFT_CAST_BY_THUNDER_KILL]: withLine(P.CREATE_THUNDER_BY_MINION_ATTACK, 1),
  [P.SWIFT_CAST_BY_LIGHTING_CHAIN_KILL_WHEN_FREEZE]: withLine(P.LIGHTING_CHAIN_BOUNCE_ADD, 8),
  [P.SKILL_801_FAR]: withLine(P.WAVE_ADD, 1),
  // The way is long, and the chain needs a crowd at its end.
  [P.CREATE_LIGHTING_CHAIN_RANDOM_BY_MOVE]: withLine(P.SPEED_MULTI, 3),
  [P.NEGATIVE_VALUE_HALF]: withLine(P.SPEED_MULTI, -0.2),
  // One death brings a fifth of a Coin. So every scratch counts as one.
  [P.INCOME_ADD_FOREVER_BY_OTHER_DEAD]: withLine(P.HURT_MUCH_SEEM_AS_DEAD, 0.01),
  // These are collected, and pay only when they are complete.
  [P.SUMMON_VICE_DRAVOK_ON_DAY_START]: withLine(P.SUMMON_VICE_DRAVOK_ON_DAY_START, 4),
  [P.WIN_BASE_ON_KINDNESS_ON_DAY_END]: withLine(P.KINDNESS_ADD, 6),
  [P.KINDNESS_ADD]: {
    lines: [
      [P.WIN_BASE_ON_KINDNESS_ON_DAY_END, 1],
      [P.KINDNESS_ADD, 5],
    ],
  },
}

/** The same for blessings, Erosion options and daily rules, by the names of their claims. */
export const OPTION_NEEDS: Record<string, Kit> = {
  // A morning without Summons spends it.
  'blessing:DOUBLE_MINION_ON_FIRST_SUMMON': withLine(P.MINION_CREATE_9902_ON_DAY_START, 1),
}
