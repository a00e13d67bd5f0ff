// What follows a sprint, also one that was replaced by another action.
import { EffectType, HitType, MinionType, PropertyType as P, SkillName, TagType } from '@/data/vocab'
import {
  after,
  amount,
  at,
  attackShare,
  baseballs,
  block,
  bloodSlash,
  type CharaTrigger,
  chance,
  chaosStones,
  coins,
  defenceOf,
  delayed,
  fireOwned,
  flash,
  flyShields,
  forPartner,
  frenzy,
  friendBalls,
  has,
  hasPartner,
  hastenSkill,
  heal,
  healAmount,
  hpOf,
  hurtSelf,
  iceBalls,
  isDayOver,
  knockBackAll,
  knockBackWaves,
  magicBlast,
  mapPoint,
  maxHpOf,
  mayGrow,
  mifaBalls,
  minions,
  miniStars,
  nonZero,
  onRandomEnemies,
  ownPlace,
  owns,
  per,
  phantom,
  poisonLake,
  popUp,
  type Row,
  rainbowArrowRing,
  randomEnemyPlace,
  refillEnergy,
  repeat,
  roll,
  rounded,
  runRows,
  shadowStrike,
  shield,
  sign,
  signAllEnemies,
  slow,
  staggered,
  stats,
  stun,
  summonMinion,
  swiftCast,
  type Trigger,
  tagsOf,
  thunderStrike,
  times,
  when,
  widePoint,
  windAttack,
  withChance,
  world,
} from '@/effects'
import { runDodgeEffects } from './dodge'

/**
 * Seconds between the sprint and the emote or dodge that it passes for.
 */
const IMITATION_DELAY = 0.1
/**
 * Decides only whether the permanent drawback is added. The size of the step is the property's own
 * value.
 */
const DRAWBACK_CHANCE = 0.3
/** Of each minion's max hp. */
const MINION_SACRIFICE = 0.5
/**
 * With the two gaps below, this sets the rhythm of the thunder. Three points take 0.3 seconds to
 * note, which is less than a pass gap, so one pass is over before the next begins.
 */
const TRAIL_POINTS = 3
const TRAIL_POINT_GAP = 0.15
/**
 * Serves twice: as the wait between noting a point and its first strike, and as the time between
 * two strikes on the same point.
 */
const TRAIL_PASS_GAP = 0.5

/**
 * Each row ties a property to what a sprint then does. Rows that need more than the property stand
 * inside a condition: the ice waves need the staff to be owned, and the last group needs a
 * partner, so a player alone never reaches forPartner.
 */
const afterSprint: Row<CharaTrigger>[] = [
  has(P.HEAL_FULL_OR_HURT_ALL_BY_SPRINT, per(tagsOf(TagType.NEGATIVE), gambleAllHp)),
  has(P.SELF_DAMAGE_CUR_HP_BY_SPRINT, per(hpOf, hurtSelf)),
  has(P.SPRINT_CREATE_RAINBOW_ARROW, rainbowArrowRing),
  has(P.CREATE_MINI_STAR_BY_SPRINT, miniStars),
  has(P.SPIRNT_CREATE_BACK_POWER_BO, knockBackWaves),
  has(P.CREATE_PHANTOM_BY_SPRINT, at(ownPlace, phantom)),
  repeat(P.CREATE_PHANTOM_RANDOM_BY_SPRINT, at(mapPoint, phantom)),
  has(P.SKILL_130_SPRINT_BASEBALL, baseballs),
  repeat(P.SPIRNT_CREATE_THUNDER, at(widePoint, thunderStrike)),
  has(P.CREATE_THUNDER_BY_SPRINT, strikeAlongDash),
  has(P.SPIRNT_CREATE_POISON_LAKE, at(ownPlace, poisonLake)),
  has(P.SPIRNT_CREATE_COIN, at(ownPlace, coins)),
  chance(P.SPRINT_CREATE_FLY_SHIELD, amount(1, flyShields)),
  chance(P.CRAZY_BY_SPRINT, frenzy),
  mayGrow(P.DAMAGE_MULTI_FOREVER_BY_SPRINT, 0.01),
  nonZero(
    P.DAMAGE_MULTI_FOREVER_BY_SPRINT_NAGATIVE,
    withChance(DRAWBACK_CHANCE, ({ player }, step) =>
      stats().addForeverChangedValue(player, P.DAMAGE_MULTI_FOREVER_BY_SPRINT_NAGATIVE, step, true),
    ),
  ),
  chance(P.SPRINT_CREATE_FLASH, flash),
  chance(P.SPIRNT_CREATE_BLEED_ATTACK, bloodSlash),
  has(P.SPIRNT_CREATE_ICE_BALL, iceBalls),

  sign(P.SPRINT_CREATE_ANGRY_SIGN, EffectType.ANGRY_SIGN),
  sign(P.SPRINT_CREATE_TOGETHER_SIGN, EffectType.TOGETHER_SIGN),
  sign(P.MINION_SIGN_RANDOM_BY_SPRINT, EffectType.MINION_SIGN),
  sign(P.BAD_LUCK_SIGN_RANDOM_BY_SPRINT, EffectType.BAD_LUCK_SIGN),
  chance(P.SPRINT_REDUCE_ALL_CD, ({ player }) => stats().reduceAllSkillCd(player, 1)),
  repeat(P.SWIFT_CAST_BY_SPRINT, swiftCast),
  chance(P.SPRINT_GET_BLOCK, block),
  has(P.SPRINT_GET_SHIELD, shield),
  has(P.SPRINT_HEAL, healAmount),
  has(P.HURT_ALL_MINION_AND_HEAL, ({ player }, share) =>
    world().damagedAllMinionsByMaxHpAndKillHealMaxHp(player, MINION_SACRIFICE, share),
  ),
  onRandomEnemies(P.SPRINT_STUN_RANDOM_ENEMY, stun),
  onRandomEnemies(P.SPRINT_SHADOW_DAMAGE_TO_RANDOM_ENEMY, shadowStrike),
  repeat(P.WIND_ATTACK_RANDOM_BY_SPRINT, at(randomEnemyPlace, windAttack)),
  repeat(P.CREATE_MAGIC_BLAST_BY_SPIRNT, at(randomEnemyPlace, magicBlast)),
  has(P.CREATE_CHAOS_STONE_RAIN_BY_SPRINT, chaosStones),
  chance(P.SPIRNT_BACK_POWER_ALL, knockBackAll()),
  has(P.GATHER_ALL_BY_SPRINT, knockBackAll(-0.5)),
  has(P.DAMAGE_TO_ALL_SIGN_ENEMY, ({ player }, share) =>
    world().dealDamageToAllSignedEnemies(player, attackShare(player, share)),
  ),
  has(P.GET_SHIELD_BASE_ON_DEFENCE_BY_SPRINT, per(defenceOf, rounded(Math.floor, shield))),
  chance(P.CREATE_MINION_BY_SPRINT, summonMinion),
  has(P.TAKE_UNSOURCED_DAMAGE_BY_SPRINT, hurtSelf),
  onRandomEnemies(P.SLOW_DOWN_BY_SPRINT, slow),
  chance(P.CREATE_MIFA_BALL_BY_SPRINT, amount(1, mifaBalls)),
  chance(P.CREATE_DOG_BY_SPRINT, amount(1, minions(MinionType.DOGGY))),
  chance(P.EXPLODE_SIGN_TO_ALL_BY_SPRINT, signAllEnemies(EffectType.EXPLODE_SIGN)),
  chance(P.SPRINT_BURN_ALL, ({ player }) => world().burnToAllEnemies(player)),
  has(P.SKILL_115_SPRINT_CD, hastenSkill(SkillName.MAGIC_BOW)),
  has(P.SKILL_132_SPRINT_CD, hastenSkill(SkillName.CRISTAL_BALL)),
  has(P.SKILL_106_SPRINT_ATTACK, ({ player }, daggers) => fireOwned(player, SkillName.RECYCLE_DAGGER, daggers)),
  when(
    owns(SkillName.ICE_STAFF),
    has(P.SKILL_141_SPRINT_ATTACK, ({ player }, waves) => fireOwned(player, SkillName.ICE_STAFF, waves)),
  ),

  has(P.SPRINT_SEEM_EMOJI, ({ chara }) => after(IMITATION_DELAY, () => chara.afterEmojiEffect())),
  chance(P.SPIRNT_SEEM_DODGE, delayed(IMITATION_DELAY, imitateDodge)),
  when(
    hasPartner,
    has(P.SPIRNT_CREATE_FRIEND_BALL, friendBalls),
    forPartner(chance(P.RECOVER_FULL_ENERGY_BY_OTHER_SPRINT, refillEnergy)),
  ),
]

export function runSprintEffects(trigger: CharaTrigger): void {
  // The day is checked once for the whole table. A sprint after its end sets off nothing, not even
  // the delayed imitations.
  if (!isDayOver()) runRows(afterSprint, trigger)
}

function gambleAllHp({ player }: Trigger, probability: number): void {
  // Both outcomes are measured by the max hp, not by what is left: at 30 of 100 hp a win heals 100
  // and a loss deals 100.
  if (roll(probability)) heal(player, maxHpOf(player))
  else stats().unsourcedDamage(player, maxHpOf(player))
}

/** Notes points of the dash as it passes them; then thunder runs along them, once for each pass. */
function strikeAlongDash({ player, chara }: CharaTrigger, passes: number): void {
  // The index starts at 0. With 2 passes the points are noted at 0, 0.15 and 0.3 seconds, and the
  // strikes fall at 0.5, 0.65 and 0.8, then at 1, 1.15 and 1.3.
  times(TRAIL_POINTS, (index) => {
    // Each point needs a variable of its own, since all three are still in use when the later
    // passes strike.
    const point = chara.node.worldPosition
    const reachedAfter = TRAIL_POINT_GAP * index
    // Writes into the object that the strikes below hold, so this has to happen before the first
    // of them. The pass gap sees to that.
    after(reachedAfter, () => chara.node.getWorldPosition(point))
    // The time of the point is added to the first wait, so the thunder follows the dash at its own
    // pace instead of striking all points together.
    staggered(passes, TRAIL_PASS_GAP + reachedAfter, TRAIL_PASS_GAP, () => thunderStrike(player, point))
  })
}

/**
 * Runs the whole dodge table on the sprint's own trigger, with no attack to evade. The text comes
 * first, so the player sees why dodge effects appear.
 */
function imitateDodge(trigger: CharaTrigger): void {
  popUp(trigger.player, HitType.TEXT_DODGE)
  runDodgeEffects(trigger)
}
