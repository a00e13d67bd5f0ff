// What follows a dodge, also after the day's end. The weight says how often the dodge counts: 1, 2 or 4.
import { DailyChallengeType, EffectType, HitType, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  advanceCurses,
  amount,
  at,
  attackShare,
  block,
  type CharaTrigger,
  chance,
  chaosStones,
  coins,
  doubledBy,
  finishOff,
  fireOwned,
  flash,
  frenzy,
  friendBalls,
  grow,
  has,
  hastenRandomSkill,
  hastenWeapons,
  healShare,
  hpOf,
  hurtSelf,
  inChallenge,
  inTurnPerWeight,
  isCooledDown,
  isNoBoss,
  knockBackAll,
  magicBlast,
  mayGrow,
  minions,
  nonZero,
  nTimes,
  type OnEnemy,
  onRandomEnemies,
  ownPlace,
  owns,
  per,
  perWeight,
  popUp,
  type Row,
  rainbowArrowRing,
  randomEnemyPlace,
  repeat,
  roll,
  runRows,
  scaled,
  signAllEnemies,
  signRandomEnemies,
  slow,
  startsCooldown,
  stats,
  strike,
  swiftCast,
  type Trigger,
  thunderStrike,
  toNearestEnemy,
  valueOf,
  when,
  widePoint,
  wildMagic,
  windAttack,
  world,
} from '@/effects'
import { GameManager } from '@/managers'
import type { Source } from './damage-source'
import { everyFiveSeconds } from './five-seconds'

/**
 * One dodge becomes one weight, which runDodgeEffects works out and puts on the trigger of every
 * table it runs. The general table comes first, then the table for a dodged enemy or the one for a
 * dodged shot. Rows use the weight through their wrappers: perWeight repeats an effect that many
 * times, while others pass the weight on in their own way. A row without such a wrapper leaves the
 * weight to its effect.
 */
const COUNTER_SHARE = 4
/**
 * The condition and the effect in the coin row must name the same key, 'dodgeMoney', or the
 * cooldown that one starts would not hold back the other.
 */
const COIN_COOLDOWN = 0.5
/**
 * Given once per repetition, so a weight of 4 brings 8.
 */
const SOUL_PER_DODGE = 2
/**
 * A fixed step: the property switches the row on, but its value does not set the progress.
 */
const CURSE_PROGRESS = 0.2
/** Of the current hp. */
const CHALLENGE_PRICE = 0.3

/** Unlike `sign`, a weight repeats the whole search for unsigned enemies. */
const signs = (property: P, type: EffectType) => has(property, perWeight(signRandomEnemies(type)))

/**
 * The row for all five-second effects runs that table with the character's own trigger, so the
 * weight repeats the whole run but is not passed into its rows, and the regular clock keeps its
 * time. The challenge row takes its price from the current hp again at each repetition: from 100
 * hp, a second payment of 0.3 would be based on the 70 left.
 */
const afterDodge: Row<CharaTrigger>[] = [
  has(
    P.DODGE_DAMAGE_ALL_ENEMY,
    perWeight(({ player }, share) => world().dealDamageToAllEnemies(player, attackShare(player, share))),
  ),
  has(P.DAMAGE_NEAREST_BY_DODGE, toNearestEnemy(perWeight(amount(COUNTER_SHARE, strike)))),
  when(
    isCooledDown('dodgeMoney'),
    scaled(P.DODGE_CREATE_COIN, startsCooldown('dodgeMoney', COIN_COOLDOWN, at(ownPlace, coins))),
  ),
  grow(P.DODGE_ADD_SPEED_MULTI_FOREVER, true),
  mayGrow(P.ATTACK_MULTI_FOREVER_BY_DODGE, 0.01),
  scaled(P.DODGE_CREATE_MINION, minions(MinionType.NORMAL)),
  chance(P.GET_BLOCK_BY_DODGE, perWeight(block)),
  chance(P.CRAZY_BY_DODGE, perWeight(frenzy)),
  chance(P.BACK_POWER_ALL_BY_DODGE, perWeight(knockBackAll())),
  repeat(P.WIND_ATTACK_RANDOM_BY_DODGE, at(randomEnemyPlace, windAttack)),
  repeat(P.CREATE_MAGIC_BLAST_BY_DODGE, at(randomEnemyPlace, magicBlast)),
  onRandomEnemies(P.DODGE_SLOW, slow),
  has(P.DODGE_HEAL_MAX_HP, perWeight(healShare)),
  signs(P.DODGE_CREATE_OX_SIGN, EffectType.OX_SIGN),
  signs(P.QTE_SIGN_RANDOM_BY_DODGE, EffectType.QTE_SIGN),
  signs(P.ANGRY_SIGN_RANDOM_BY_DODGE, EffectType.ANGRY_SIGN),
  signs(P.CRIT_SIGN_RANDOM_BY_DODGE, EffectType.CRIT_SIGN),
  signs(P.THUNDER_SIGN_RANDOM_BY_DODGE, EffectType.THUNDER_SIGN),
  repeat(P.SWIFT_CAST_BY_DODGE, swiftCast),
  has(P.WILD_MAGIC_BY_DODGE, perWeight(wildMagic)),
  has(P.DODGE_REDUCE_WEAPON_CD, perWeight(hastenWeapons)),
  has(P.WEAPON_AND_RANDOM_SKILL_CD_REDUCE_BY_DODGE, perWeight(hastenWeaponsAndSkill)),
  has(P.DODGE_CREATE_THUNDER, inTurnPerWeight(nTimes(at(widePoint, thunderStrike)))),
  has(P.DODGE_CREATE_RAINBOW_ARROW, inTurnPerWeight(rainbowArrowRing)),
  nonZero(
    P.DODGE_CREATE_TEXT,
    inTurnPerWeight(({ player }) => popUp(player, HitType.TEXT_PRAISE)),
  ),
  nonZero(P.DODGE_SLOW_GAME_TIME, () => GameManager.Instance.setTimeStop()),
  scaled(P.SPRINT_POWER_MULTI_BY_DODGE, ({ chara }, bonus) => {
    // Assigned and not added, so a second dodge before the next sprint replaces the bonus instead
    // of stacking it.
    chara.today.nextSprintBonus = bonus
  }),
  chance(P.CREATE_FLASH_BY_DADGE, inTurnPerWeight(flash)),
  chance(
    P.GET_INFLUENCE_BY_DODGE,
    perWeight(({ player }) => stats().tryChangeInfluence(player, SOUL_PER_DODGE)),
  ),
  has(P.CURSE_SIGN_PROCESS_ADD_BY_DODGE, amount(CURSE_PROGRESS, advanceCurses)),
  scaled(P.SKILL_111_DODGE_NEXT_SPLIT_ADD, ({ chara }, splits) => {
    // Also replaces the earlier value. It sits on the character itself and not in its record of
    // today.
    chara._weapon111SplitAdd = splits
  }),
  when<CharaTrigger>(({ chara }) => chara.isSprinting(), grow(P.SPRINT_DODGE_ATTACK_ADD_FOREVER, true)),
  has(P.DODGE_RANDOM_SIGN_TO_ALL_ENEMY, perWeight(signAllEnemies())),
  has(
    P.BLEED_TRIGGER_ALL_BY_DODGE,
    perWeight(() => world().triggerBleedDamageToAllBleedEnemies()),
  ),
  scaled(P.CREATE_FRIEND_BALL_BY_DODGE, friendBalls),
  scaled(P.CREATE_CHAOS_STONE_RAIN_BY_DODGE, chaosStones),
  has(
    P.TRIGGER_ALL_5S_EFFECT_BY_DODGE,
    perWeight(({ chara }) => runRows(everyFiveSeconds, chara.trigger)),
  ),
  when(
    owns(SkillName.MAGIC_HORN),
    inTurnPerWeight(({ player }) => fireOwned(player, SkillName.MAGIC_HORN)),
  ),
  when(inChallenge(DailyChallengeType.DODGE_AND_BLOCK_HURT), perWeight(amount(CHALLENGE_PRICE, per(hpOf, hurtSelf)))),
  has(P.EXTRA_DODGE_RATE_ADD_FOREVER_WHEN_NOT_DODGE, ({ player }) => stats().resetUnDodgeCount(player)),
]

/**
 * These rows act on the very enemy that was dodged, so they need one in the trigger. The kill is
 * barred for bosses before its chance is considered.
 */
const afterDodgedEnemy: Row<OnEnemy>[] = [
  has(
    P.DODGE_ENEMY_SEEM_AS_ON_WALL,
    perWeight(({ enemy }) => enemy.onWallCollision()),
  ),
  when(isNoBoss, chance(P.IMM_KILL_BY_DODGE, finishOff)),
]

/**
 * Needs only a player: the dodged shot decides that the table runs, but is not passed on to it.
 */
const afterDodgedShot: Row[] = [
  has(
    P.CREATE_MAGIC_BULLET_BY_DODGE,
    inTurnPerWeight(({ player }) => world().shots.createMagicBullet(player, 5, 5)),
  ),
]

/**
 * Works out a fresh weight and ignores one that may already be on the incoming trigger. Each table
 * receives a new trigger with just the fields it needs.
 */
export function runDodgeEffects({ player, chara, enemy, bullet }: CharaTrigger & Source): void {
  // This roll is made with or without the property.
  const isLucky = roll(valueOf(player, P.DODGE_TRIGGER_MORE))
  // The two factors multiply: 1 without either, 2 with the lucky roll or the doubling property, 4
  // with both.
  const weight = (isLucky ? 2 : 1) * doubledBy(player, P.DODGE_RATE_HALF_BUT_EFFECT_DOUBLE)
  runRows(afterDodge, { player, chara, weight })
  // An enemy takes precedence: if both it and a shot are given, only the enemy's rows follow. With
  // neither, the general table is all that runs.
  if (enemy) runRows(afterDodgedEnemy, { player, enemy, weight })
  else if (bullet) runRows(afterDodgedShot, { player, weight })
}

/**
 * The same share goes to the weapons and to a random skill; it is not divided between them.
 */
function hastenWeaponsAndSkill(trigger: Trigger, share: number): void {
  hastenWeapons(trigger, share)
  hastenRandomSkill(trigger, share)
}
