/*
 * Turns a skill record into an attack through two tables keyed by skill name. `createEnemyBullet`
 * is the way in: it looks the name up in both, then runs a barrage with the record and the damage,
 * or a pattern with the attacker as well. A name in neither table does nothing.
 */
import type { SkillData } from '@/data/records'
import { SkillName } from '@/data/vocab'
import { isDayOver, world } from '@/effects'
import type { Creature } from '../body/creature'
import type { ShootingSkill, SkillOf } from '../skills/enemy-skills'
import * as barrages from './barrages'
import { BOSS_VOLLEYS } from './boss-volleys'
import { createEnemyDeadPoison, createEnemyExplode } from './hazards'
import * as plain from './plain-volleys'
import { BOSS_STRIKES } from './strikes'
import { summonAnywhere, summonAround } from './summons'
import type { Pattern } from './volley'

type Barrage = (skillData: SkillData, damage: number) => void

const BARRAGES = {
  [SkillName.BOSS_BULLET_NET]: barrages.net,
  [SkillName.BOSS_BULLET_DROP]: barrages.drop,
  [SkillName.BOSS_ARROW_DROP]: barrages.arrowDrop,
  [SkillName.BOSS_GLOST]: barrages.ghosts,
  // Takes no damage: it only sets the night for the record's life time.
  [SkillName.BOSS_BLACK_MAP]: (skillData: SkillData) => world().setNight(skillData.getLifeTime(1)),
} satisfies Partial<Record<SkillName, Barrage>>

/** Runs hurt by touch, and the others have a record that only other skills use. */
type Shotless =
  | SkillName.BOSS_RUN_STRAIGHT
  | SkillName.BOSS_RUN_FOLLOW
  | SkillName.BOSS_SHIFT_ROUND
  | SkillName.BOSS_SPLIT_MULTI
  | SkillName.BOSS_GROUND_FIRE

/**
 * A full `Record`, so a skill that belongs to the key type but has no entry here fails to compile.
 * One that launches nothing has to be named in `Shotless` instead.
 */
const PATTERNS: Record<ShootingSkill | Exclude<SkillOf<88>, Shotless | keyof typeof BARRAGES>, Pattern> = {
  [SkillName.ENEMY_MOVE_ATTACK]: plain.createEnemyMoveAttack,
  [SkillName.ENEMY_SUPER_SLOW_ATTACK]: plain.createEnemyMoveAttack,
  [SkillName.ENEMY_ALL_CAN_SHOT]: plain.createEnemyMoveAttack,
  [SkillName.ENEMY_ACC_ATTACK]: plain.createEnemyAccAttack,
  [SkillName.ENEMY_FOLLOW_ATTACK]: plain.createEnemyFollowAttack,
  [SkillName.ENEMY_BOUNCE_ATTACK]: plain.createEnemyBounceAttack,
  [SkillName.ENEMY_ROTATE_ATTACK]: plain.createEnemyRotateAttack,
  [SkillName.ENEMY_DEAD_ROTATE_ATTACK]: plain.createEnemyRotateAttack,
  [SkillName.ENEMY_DEAD_POISON]: createEnemyDeadPoison,
  // Only an enemy is passed on for the circle to follow. For another creature the warning gets
  // null and just the position of this moment.
  [SkillName.ENEMY_CAN_EXPLODE]: (_, attacker, damage) =>
    createEnemyExplode(damage, attacker.node.worldPosition, attacker.isEnemy() ? attacker : null),
  [SkillName.BOSS_4_DIRECTION_SWORD]: barrages.swords,
  [SkillName.BOSS_SUMMON_RAND]: summonAnywhere,
  [SkillName.BOSS_SUMMON_ROUND]: summonAround,
  ...BOSS_VOLLEYS,
  ...BOSS_STRIKES,
}

/** Only the call minds the end of the day: waves that are already on their way still come, unless another begins. */
export function createEnemyBullet(damage: number, attacker: Creature | null, skillData: SkillData): void {
  if (isDayOver()) return
  const name = skillData.getSkillName()
  // Typed as partial, so a name without an entry reads as undefined and can be tested below.
  const { [name]: barrage }: Partial<Record<SkillName, Barrage>> = BARRAGES
  const { [name]: pattern }: Partial<Record<SkillName, Pattern>> = PATTERNS
  // A barrage needs no attacker and runs even when it is null. A pattern is skipped then, since it
  // reads the attacker's position.
  if (barrage) barrage(skillData, damage)
  else if (pattern && attacker) pattern(skillData, attacker, damage)
}
