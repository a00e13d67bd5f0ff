// The builds that the scenes are played with.
import { PropertyType as P, SkillName, TagType } from '@/data/vocab'
import { stats } from '@/effects'
import { engine } from '@/engine'
import { BattleConfigDataManager, GameManager } from '@/managers'
import { joined, type Line, makeUpAbility } from './kit'
import type { Scene, Stage } from './stage'

type Build = Pick<Scene, 'kit' | 'prepare'>

const ALL_TAGS = Object.values(TagType).filter((tag): tag is TagType => typeof tag === 'number' && tag > TagType.ALL)
const OF_EACH_TAG = 6
const SKILLS = [SkillName.TRIPLE_BLADE, SkillName.SPEAR, SkillName.ICE_ARROW]

/** Damage is rounded down, so a high attack lets small bonuses show. */
const STRENGTH: Line[] = [
  [P.ATTACK_ADD, 190],
  [P.MAX_HP_ADD, 400],
]

const STATS: Line[] = [
  [P.DAMAGE_MULTI, 0.5],
  [P.DAMAGE_ADD, 20],
  [P.DEFENCE_ADD, 12],
  [P.RECOVER_HP_ADD, 10],
  [P.COOLDOWN_ADD, 20],
  [P.SPEED_MULTI, 0.4],
  [P.BACK_POWER_MULTI, 0.5],
  [P.SCALE_MULTI, 0.2],
  [P.CRIT_RATE_ADD, 0.5],
  [P.LETHAL_RATE_ADD, 0.1],
  [P.DODGE_ADD, 0.2],
  [P.DAILY_INCOME_ADD, 50],
  [P.GET_MONEY_IMMEDIATELY, 1000],
  [P.LUCK_ADD, 5],
  [P.POTENTIAL_ADD, 3],
  [P.CURSE_FIRE_ADD, 1],
  [P.MULTI_CAST_RATE_ADD, 0.3],
  [P.LINKED_CAST_RATE_ADD, 0.3],
]

/** Each has another value, so that it shows when one kind of damage turns into another. */
const KINDS_OF_DAMAGE: Line[] = [
  P.MELEE_BULLET_DAMAGE_MULTI,
  P.RANGE_BULLET_DAMAGE_MULTI,
  P.BURN_DAMAGE_MULTI,
  P.POISON_DAMAGE_MULTI,
  P.BLEED_DAMAGE_MULTI,
  P.FREEZE_DAMAGE_MULTI,
  P.THUNDER_DAMAGE_MULTI,
  P.HOLY_DAMAGE_MULTI,
  P.DARKNESS_DAMAGE_MULTI,
].map((property, i) => [property, 0.2 + 0.05 * i])

/** One plain row of each table, and one user of each count, for the effects that only repeat or raise others. */
const ONE_OF_EACH: Line[] = [
  [P.EMOJI_GET_SHIELD, 1],
  [P.SPRINT_HEAL, 1],
  [P.DAMAGE_NEAREST_BY_DODGE, 1],
  [P.CREATE_MONEY_BULLET_BY_WEAPON, 1],
  [P.CREATE_MAGIC_BULLET_BY_MELEE_ATTACK, 1],
  [P.GET_SHIELD_BASE_ON_SKILL_LEVEL_BY_SKILL, 1],
  [P.CREATE_RAINBOW_ARROW_BY_TIME, 1],
  [P.HEAL_BY_MOVE, 1],
  [P.HEAL_HP_WHEN_DAMAGED, 1],
  [P.DEAD_EXPLODE, 1],
  [P.BACK_POWER_TO_WALL_DAMAGE_RATE, 1],
  [P.ATTACK_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START, 1],
  [P.LETHAL_RATE_ADD_BY_LUCK, 0.002],
  [P.LETHAL_ADD_BY_NEGATIVE_TAGS, 0.002],
  [P.CRIT_ADD_BY_SKILL_NUM, 0.01],
]

function setHour(hour: number): void {
  const { clock } = engine.platform
  const real = clock.local.bind(clock)
  clock.local = (time) => ({ ...real(time), hour })
}

/** Nothing that could hide an effect by doing the same. */
export const PLAIN: Build = {
  kit: { skills: SKILLS, lines: STRENGTH },
  prepare() {
    setHour(15)
    GameManager.Instance.isUsingGamepad = (player) => player === 0
  },
}

function season(player: number): void {
  const tagged = Array.from({ length: OF_EACH_TAG }, () => makeUpAbility([], ALL_TAGS))
  const [talent] = BattleConfigDataManager.Instance.getModuleDataMap().keys()
  for (const id of tagged) stats().buyInventory(player, id, true)
  stats().addDeletedInventoryId(player, tagged[0])
  stats().upgradeModule(player, talent, true)
}

function favourPartner(): void {
  stats().buyInventory(1, makeUpAbility([[P.MAX_HP_ADD, 100]]), true)
  stats().buySkill(1, SkillName.BOOMERANG, true)
}

/** Some of everything that other effects grow with. */
export const SEASONED: Build = {
  kit: { skills: SKILLS, lines: [...STRENGTH, ...STATS, ...KINDS_OF_DAMAGE, ...ONE_OF_EACH] },
  prepare({ players }: Stage) {
    setHour(9)
    GameManager.Instance.isUsingMouse = () => true
    players.forEach(season)
    if (players.length > 1) favourPartner()
  },
}

/** The Whisper spoils casts, sprints and emotes by chance: with lucky dice it would spoil them all. */
export const WHISPERING: Build = { ...SEASONED, kit: joined(SEASONED.kit, { lines: [[P.OLD_GOD_ADD, 4]] }) }
