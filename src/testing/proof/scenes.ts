import { PropertyType as P, SkillName, TagType } from '@/data/vocab'
import { lucky, mixed } from './dice'
import type { Kit } from './kit'
import * as scripts from './scripts'
import { shopping } from './shopping'
import type { Scene } from './stage'

const ALL_TAGS = Object.values(TagType).filter((tag): tag is TagType => typeof tag === 'number' && tag > TagType.ALL)

/** Damage is rounded down, so a high attack lets small bonuses show. */
const PLAIN: Kit = {
  skills: [SkillName.TRIPLE_BLADE, SkillName.SPEAR, SkillName.ICE_ARROW],
  lines: [
    [P.ATTACK_ADD, 190],
    [P.MAX_HP_ADD, 400],
  ],
}

/** Some of everything that other effects grow with. */
const SEASONED: Kit = {
  skills: PLAIN.skills,
  lines: [
    ...(PLAIN.lines ?? []),
    [P.DAMAGE_MULTI, 0.5],
    [P.DAMAGE_ADD, 20],
    [P.DEFENCE_ADD, 12],
    [P.RECOVER_HP_ADD, 10],
    [P.COOLDOWN_ADD, 20],
    [P.SPEED_MULTI, 0.4],
    [P.BACK_POWER_MULTI, 0.5],
    [P.CRIT_RATE_ADD, 0.5],
    [P.LETHAL_RATE_ADD, 0.1],
    [P.DODGE_ADD, 0.2],
    [P.DAILY_INCOME_ADD, 50],
    [P.GET_MONEY_IMMEDIATELY, 1000],
    [P.LUCK_ADD, 5],
    [P.POTENTIAL_ADD, 3],
    [P.KINDNESS_ADD, 3],
    [P.OLD_GOD_ADD, 4],
    [P.CURSE_FIRE_ADD, 1],
    [P.MULTI_CAST_RATE_ADD, 0.3],
    [P.LINKED_CAST_RATE_ADD, 0.3],
  ],
}

const plain = { players: 2, dice: lucky, kit: PLAIN } as const
const seasoned = { players: 2, dice: mixed, kit: SEASONED, tags: Array<TagType[]>(6).fill(ALL_TAGS) } as const

/** In the order in which they are tried. */
export const SCENES: readonly Scene[] = [
  { ...seasoned, name: 'brawl', script: scripts.brawl },
  { ...plain, name: 'plain brawl', script: scripts.brawl },
  { ...seasoned, name: 'statuses', script: scripts.statuses },
  { ...plain, name: 'plain statuses', script: scripts.statuses },
  { ...seasoned, name: 'signs', script: scripts.signs },
  { ...seasoned, name: 'summons', script: scripts.summons },
  { ...seasoned, name: 'creations', script: scripts.creations },
  { ...seasoned, name: 'lucky brawl alone', script: scripts.brawl, dice: lucky, players: 1 },
  { ...seasoned, name: 'shopping', script: shopping, players: 1, buysAbility: true },
  { ...seasoned, name: 'boss and death', script: scripts.bossAndDeath },
  { ...seasoned, name: 'real days', script: scripts.realDays, players: 1 },
  { ...seasoned, name: 'long day', script: scripts.longDay },
  { ...plain, name: 'plain signs', script: scripts.signs },
  { ...plain, name: 'plain summons', script: scripts.summons },
  { ...plain, name: 'plain creations', script: scripts.creations },
  { ...plain, name: 'plain brawl alone', script: scripts.brawl, dice: mixed, players: 1 },
]
