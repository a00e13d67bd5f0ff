// What follows each firing of a weapon or skill, or an empty attack: one that an ability only pretends.
import { EffectType, PropertyType as P, SkillName, type SkillRange, SkillType } from '@/data/vocab'
import {
  after,
  amount,
  at,
  baseballs,
  bloodSlash,
  type CharaTrigger,
  chance,
  coinFan,
  countsForTheDay,
  delayed,
  ECHO_DELAY,
  evilFireWaves,
  fireBalls,
  fireOwned,
  friendBalls,
  has,
  hasPartner,
  holds,
  holyWave,
  inTurnPerWeight,
  isCrazy,
  isDayOver,
  magicBlast,
  mayGrow,
  missileFan,
  nearestEnemyPlaceEvenIfDead,
  perWeight,
  type Row,
  randomEnemyPlaceEvenIfDead,
  runRows,
  sign,
  stats,
  stun,
  summonMinion,
  swiftCast,
  type Trigger,
  toRandomEnemies,
  when,
  widePoint,
  wildMagic,
  world,
} from '@/effects'
import { runSkillCastEffects } from './skill-cast'

const ATTACKS_PER_STREAK = 10
const ATTACKS_PER_BIG_SLASH = 5
const BIG_SLASH_DELAY = 0.1

export interface Attack extends CharaTrigger {
  readonly type: SkillType
  readonly range: SkillRange
  /** 0 for an empty attack. */
  readonly skillId: number
}

/**
 * A count of 0 would pass as well, so the attack has to be counted before these rows run if the
 * tenth is to be the first that completes a streak.
 */
const completesStreak = ({ player }: Trigger) => stats().getAttackCount(player) % ATTACKS_PER_STREAK === 0
const fired = (weapon: SkillName) => (attack: Attack) => attack.skillId === weapon
const echo = (action: Row) => delayed(ECHO_DELAY, action)

/**
 * Runs for empty attacks too, so nothing in these rows relies on a real skillId.
 */
const afterAnyAttack: Row<Attack>[] = [
  chance(P.ATTACK_WITH_ATTACK, echo(amount(1, missileFan))),
  when(hasPartner, chance(P.CREATE_FRIEND_BALL_BY_ATTACK, echo(amount(1, friendBalls)))),
  has(
    P.CREATE_CLAW_WITH_ATTACK,
    echo(({ player }) => world().shots.createClaw(player)),
  ),
  chance(P.SWIFT_CAST_BY_ATTACK, swiftCast),
  when(
    completesStreak,
    has(P.CRIT_MUST_ON_FORTH_ATTACK, ({ player }) => stats().mustCritSet(player, 1)),
    has(P.CREATE_MAGIC_BULLET_BY_ATTACK_COUNT, missileFan),
  ),
  chance(P.CREATE_COIN_BULLET_BY_ATTACK, amount(1, coinFan)),
  mayGrow(P.MAX_HP_ADD_FOREVER_BY_ATTACK, 1, false),
  chance(P.WILD_MAGIC_1_BY_ATTACK, echo(wildMagic)),
]

/**
 * The rows are built as the module loads, yet can name countTowardBigSlash from further down
 * because function declarations are hoisted; as a const arrow function it would not be initialised
 * here.
 */
const afterWeaponAttack: Row<Attack>[] = [
  countsForTheDay(P.SPLIT_ADD_BY_WEAPON_ATTACK_NUM),
  chance(P.SKILL_209_WEAPON_ATTACK, ({ player }) => fireOwned(player, SkillName.BOOMERANG, 1)),
  chance(P.CREATE_MAGIC_BLAST_TO_NEAREST_BY_WEAPON_ATTACK, at(nearestEnemyPlaceEvenIfDead, magicBlast)),
  chance(P.CREATE_MAGIC_BLAST_RANDOM_BY_WEAPON, at(randomEnemyPlaceEvenIfDead, magicBlast)),
  chance(P.STUN_RANDOM_BY_WEAPON, amount(3, toRandomEnemies(stun))),
  chance(P.CREATE_MAGIC_BULLET_BY_WEAPON_ATTACK, amount(1, missileFan)),
  has(P.CREATE_MONEY_BULLET_BY_WEAPON, coinFan),
  chance(P.CREATE_BLEED_ATTACK_BY_WEAPON, echo(bloodSlash)),
  when(isCrazy, has(P.CREATE_BLEED_ATTACK_BY_WEAPON_WHEN_CRAZY, echo(bloodSlash))),
  chance(P.SWIFT_CAST_BY_WEAPON_ATTACK, swiftCast),
  sign(P.MINION_SIGN_RANDOM_BY_WEAPON, EffectType.MINION_SIGN),
  chance(P.OTHER_WEAPON_ATTACK_BY_WEAPON_ATTACK, ({ chara, skillId }) => chara.skills.fireRandomWeapon(1, skillId)),
  when(fired(SkillName.TRIPLE_BLADE), countTowardBigSlash),
  when<Attack>(fired(SkillName.FIRE_GUN), has(P.SKILL_105_CREATE_FIRE_BALL, amount(1, fireBalls))),
  when<Attack>(fired(SkillName.BASEBALL_BAT), has(P.SKILL_130_ATTACK_BASEBALL, baseballs)),
]

/** A chance is rolled once; the weight says how often its effect then happens. */
const afterMeleeAttack: Row[] = [
  chance(P.MELEE_ATTACK_HOLY_BO, inTurnPerWeight(holyWave, ECHO_DELAY)),
  chance(P.CREATE_BLEED_ATTACK_BY_MELEE_ATTACK, inTurnPerWeight(bloodSlash, ECHO_DELAY)),
  chance(P.CREATE_EVIL_FIRE_BO_BY_MELEE_ATTACK, inTurnPerWeight(amount(1, evilFireWaves), ECHO_DELAY)),
  has(P.CREATE_MAGIC_BULLET_BY_MELEE_ATTACK, inTurnPerWeight(missileFan, ECHO_DELAY)),
  chance(
    P.CREATE_MAGIC_BO_BY_MELEE_ATTACK,
    inTurnPerWeight(({ player }) => world().shots.createMagicBo(player), ECHO_DELAY),
  ),
  chance(P.SWIFT_CAST_BY_MELEE_ATTACK, perWeight(swiftCast)),
  chance(P.CREATE_MINION_BY_MELEE_ATTACK, perWeight(summonMinion)),
  chance(P.WILD_MAGIC_1_BY_MELEE_ATTACK, perWeight(wildMagic)),
]

const aimBlindly = has(
  P.CAN_NOT_SEE,
  at(widePoint, (player, point) => world().aimCharaForce(player, point)),
)

/**
 * The groups are not exclusive. A weapon attack that counts as a skill and is melee goes through
 * the general, weapon, skill-cast and melee effects, in that order. The check for the end of the
 * day comes first, so afterwards not even counters move.
 */
export function runAttackEffects(attack: Attack): void {
  if (isDayOver()) return
  const { player, type, range } = attack
  runRows(afterAnyAttack, attack)
  if (type === SkillType.Main) runRows(afterWeaponAttack, attack)
  if (stats().countsAsSkill(player, type)) runSkillCastEffects(attack)
  // The melee rows get a fresh trigger with only the player and the weight, so a row that needs
  // the skill or the character cannot simply be added there.
  if (stats().isMeleeSkill(player, range)) runRows(afterMeleeAttack, { player, weight: meleeWeight(attack) })
  aimBlindly(attack)
}

/**
 * The extras add up instead of multiplying: a spear with both effects weighs 3, not 4, and an
 * attack without either weighs 1.
 */
function meleeWeight({ player, skillId }: Attack): number {
  const doubled = holds(player, P.DOUBLE_MELEE_ATTACK_TRIGGER)
  const spearedAgain = skillId === SkillName.SPEAR && holds(player, P.SKILL_204_MORE_MELEE_ATTACK_EFFECT)
  return 1 + (doubled ? 1 : 0) + (spearedAgain ? 1 : 0)
}

/** Counts without the evolution too. */
function countTowardBigSlash({ player, chara }: Attack): void {
  // Increments before comparing, so the fifth attack gets through. The count lives on the
  // character and runs on across calls: after three attacks without the evolution, the second one
  // with it brings the slash.
  if (++chara._bladeAttackCount < ATTACKS_PER_BIG_SLASH) return
  // Reset before the evolution is checked, so a full count is used up even when no slash follows.
  // Left standing, it would let every later attack through.
  chara._bladeAttackCount = 0
  if (holds(player, P.SKILL_104_BIG_SLASH)) after(BIG_SLASH_DELAY, () => world().shots.createBigBlade(player))
}
