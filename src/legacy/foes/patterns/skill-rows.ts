// One row for each of the enemies' skills. A life must reach the last timed step of its class, and no follow-up may
// lead back to its own skill.
import { SkillName as Skill } from '@/data/vocab'
import type { LegacyRow } from '../../compat/record'
import { LegacySkillName } from '../../compat/vocab'

/**
 * The id is left out because the key of the table gives it, so the two cannot disagree.
 */
type Values = Omit<LegacyRow, 'id'>

/**
 * The follow-up that several strikes start where they land. Its own row has no custom values, so
 * the chain ends there. It is text because custom holds strings.
 */
const GROUND_FIRE = String(Skill.ENEMY_DEAD_POISON)
/**
 * What three of the four summoning skills pass as their first custom value; the round one passes
 * '301' instead.
 */
const SUMMONED = '101'

/**
 * Defaults for flying attacks, which more can override because it is spread last: the axe of
 * BOSS_FLY_AXE keeps the life of 4 but gets 0 hits and a duration of 1.2. A volley that is spread
 * over time has to bring its own duration, since none is set here.
 */
const shots = (waves: number, speed: number, more?: Values): Values => ({ waves, speed, life: 4, hits: 1, ...more })
/**
 * Allows half a second for each wave: strikes(3, 2) lasts 1.5 s and starts at 0, 0.5 and 1. The
 * life is that of one strike and not of the whole series, and must outlast its follow-up:
 * BOSS_FIRE_STORE starts its ground fire 1.35 s after the strike, which a life of 2 covers.
 */
const strikes = (waves: number, life: number, more?: Values): Values => ({ waves, life, duration: waves / 2, ...more })

/**
 * Keyed by id across both enums, so a second row with the same id would silently replace the
 * first. Custom values are read by place, with parts split by a bar, and an empty part, as in
 * '6||420', keeps the later ones in position. A value may serve twice: in BOSS_DOUBLE_WAVE the '8'
 * is both the fan's step in degrees and the size of each ring, and '3|200' asks for three rings
 * 200 ms apart.
 */
const VALUES: Readonly<Record<number, Values>> = {
  [Skill.ENEMY_MOVE_ATTACK]: shots(1, 360, { cooldown: 3 }),
  [Skill.MOVE_FIRE_BALL_ATTACK]: shots(1, 420, { cooldown: 3 }),
  [Skill.MOVE_SECTOR_ATTACK]: shots(3, 340, { cooldown: 4, custom: ['20'] }),
  [Skill.MOVE_CIRCLE_ATTACK]: shots(6, 300, { cooldown: 4 }),
  [Skill.BLADE_ATTACK]: shots(1, 600, { life: 1 }),
  [Skill.ENEMY_DEAD_ROTATE_ATTACK]: shots(1, 320),
  [LegacySkillName.STAND_ATTACK]: shots(1, 360),
  [Skill.STAND_CENTER_AIMED_ATTACK]: shots(3, 380, { duration: 0.9 }),
  [Skill.STAND_ROTATE_ATTACK]: shots(3, 300, { cooldown: 0.8, rotateSpeed: 60 }),
  [Skill.EXPLODE]: { life: 1.5, damage: 2 },
  [Skill.ENEMY_DEAD_POISON]: { life: 3, damage: 0.5 },
  /** Its damage rate is the number of hits that it stops. */
  [LegacySkillName.ENEMY_SHIELD]: { damage: 3 },
  [Skill.ROTATE_BLADE]: { waves: 3, life: 4, cooldown: 6, custom: ['1'] },
  [Skill.FORCE_DIRECTION]: {},
  [Skill.TRAP_ATTACK_WOODMAN]: { duration: -1 },
  [Skill.TRAP_ATTACK_LURKER]: { duration: 3, cooldown: 5 },
  [Skill.WORLD_BOSS_DEAD_CREATE_BOSS]: { custom: ['30-3|60-2|90-1'] },
  [Skill.BOSS_HEAL]: { damage: 0.05, cooldown: 8 },

  [Skill.BOSS_BULLET_ANGLE]: shots(5, 480),
  [Skill.BOSS_FETHER]: shots(7, 520),
  [Skill.BOSS_ARROW]: shots(3, 760),
  [Skill.BOSS_SHIFT_FRONT]: shots(5, 520),
  [Skill.BOSS_FOLLOW_FIRE_BALL]: shots(3, 340),
  [Skill.BOSS_BULLET_ROUND]: shots(8, 380),
  [Skill.BOSS_SWORD]: shots(8, 520),
  [Skill.BOSS_SHIFT_ROUND]: shots(8, 480),
  [Skill.BOSS_BOUNCE]: shots(4, 560, { life: 5 }),
  [Skill.BOSS_BOUNCE_BACK]: shots(4, 620, { life: 5 }),
  [Skill.BOSS_BULLET_FLOWER]: shots(2, 260, { duration: 1, rotateSpeed: 30, custom: ['6'] }),
  [Skill.BOSS_DOUBLE_WAVE]: shots(5, 460, { custom: ['8', '3|200'] }),
  [Skill.BOSS_TONADO]: shots(3, 280, { duration: 1.5 }),
  [LegacySkillName.BOSS_SELF_SHOOT]: shots(1, 1100, { life: 3, hits: 0 }),
  [Skill.BOSS_BO_SINGLE]: shots(1, 800),
  [Skill.BOSS_BO_FAN]: shots(1, 700),
  [Skill.BOSS_BO_RING]: shots(1, 600),
  [Skill.BOSS_BO_CROSS]: shots(4, 600),
  [Skill.BOSS_BO_SPIRAL]: shots(1, 500),
  [Skill.BOSS_FLY_AXE]: shots(3, 1000, { duration: 1.2, hits: 0 }),
  [Skill.BOSS_BOOMERANG]: shots(2, 1100, { duration: 1, hits: 0 }),
  [Skill.BOSS_SPLIT_BOOMERANG]: shots(2, 900, { duration: 1.2, hits: 0, custom: ['6||420'] }),
  [Skill.BOSS_SPLIT_FIRE]: shots(8, 420),
  [Skill.BOSS_SPLIT_THUNDER]: shots(6, 560),
  [Skill.BOSS_SPLIT_MULTI]: shots(3, 380, { life: 3, custom: ['5'] }),
  [Skill.BOSS_ROLL_ROCK]: shots(3, 800, { duration: 3, life: 5, hits: 0 }),

  [Skill.BOSS_NORMAL_ATTACK]: { life: 0.75 },
  [Skill.BOSS_BLADE_STORM]: { life: 1.5 },
  [Skill.BOSS_SMASH_GROUND_ATTACK]: { life: 2 },
  [Skill.BOSS_STAND_DANCE]: {},
  [Skill.BOSS_FLY_UP_TO_GROUND]: {},
  [Skill.BOSS_INSCREEN_JUMP]: { duration: 1 },
  [Skill.BOSS_FLY_DRAGON]: { life: 1.2 },
  [Skill.BOSS_FIRE_STRIKE]: { life: 1.2, custom: ['1000'] },
  [Skill.BOSS_GROUNG_WAVE]: { waves: 4, speed: 700, life: 1.2, specialType: 30, custom: ['1000'] },
  [Skill.BOSS_FIRE_STORE]: strikes(3, 2, { custom: [GROUND_FIRE] }),
  [Skill.BOSS_FLY_HUMMER]: strikes(3, 1.8),
  [Skill.BOSS_ROCK_GROW]: strikes(6, 1),
  [Skill.BOSS_THUNDER2]: strikes(2, 1.1, { custom: [GROUND_FIRE] }),
  [Skill.BOSS_JADE]: strikes(3, 0.75),
  [Skill.BOSS_SPEAR]: strikes(3, 0.7, { custom: [GROUND_FIRE] }),
  [Skill.BOSS_SKY_FIRE_BALL]: strikes(4, 0.6, { custom: [GROUND_FIRE] }),
  [Skill.BOSS_FULLSCREEN_THUNDER]: strikes(1, 0.6),
  [Skill.BOSS_THUNDER_FORMATION]: strikes(1, 0.6, { custom: ['300', '800'] }),
  [Skill.BOSS_STONE_FORMATION]: strikes(3, 1.2, { custom: ['800'] }),
  [Skill.BOSS_DROP_HALBERD]: strikes(3, 1, { custom: ['800'] }),
  [Skill.BOSS_DROP_SWORD_WAVE]: strikes(2, 1.6, { speed: 520, specialType: 1, custom: ['6|1000', '2|300'] }),
  [Skill.BOSS_DROP_HAMMER]: strikes(2, 1.2, { speed: 600, custom: ['8|1000'] }),

  // The damage rate of a run is the factor of its boss's speed.
  [Skill.BOSS_RUN_STRAIGHT]: { damage: 8, duration: 1 },
  [Skill.BOSS_RUN_STRAIGHT_PROGRESS]: { damage: 8, duration: 1 },
  [Skill.BOSS_RUN_FOLLOW_PROGRESS]: { damage: 3, duration: 2 },
  [Skill.BOSS_RUN_FOLLOW]: { damage: 3, duration: 2, life: 3 },
  [Skill.BOSS_RUN_ROTATE_BLADE]: { duration: 1, life: 1, custom: ['800|1000|1'] },

  [Skill.BOSS_SUMMON_RAND]: { waves: 3, cooldown: 8, custom: [SUMMONED] },
  [Skill.BOSS_SUMMON_CORNER]: { cooldown: 8, custom: [SUMMONED] },
  [Skill.BOSS_SUMMON_CENTER]: { cooldown: 8, custom: [SUMMONED] },
  [Skill.BOSS_SUMMON_ROUND]: { waves: 4, cooldown: 8, custom: ['301'] },
}

/**
 * Turns the keys, which are text by now, back into numbers. Whole-number keys come out in rising
 * order, so the rows are sorted by id and not in the order written above. The values are spread
 * last, so what a row leaves out stays absent from the record.
 */
export const rows: readonly LegacyRow[] = Object.entries(VALUES).map(([id, values]) => ({
  id: Number(id),
  isEnemy: true,
  ...values,
}))
