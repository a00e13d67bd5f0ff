// What happens on a clock. The clocks stand while the character is dead and after the day's end.
import { DailyChallengeType, EffectType, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  amount,
  attackOf,
  attackShare,
  byChance,
  type CharaTrigger,
  chainLightning,
  chance,
  chaosStones,
  gives,
  has,
  healAmount,
  healBoth,
  holyWaves,
  hpOf,
  hurtSelf,
  ifAny,
  inChallenge,
  isCrazy,
  isDayOver,
  isMoving,
  maxHpOf,
  minions,
  miniSpiders,
  not,
  onRandomEnemies,
  per,
  type Row,
  runRows,
  shield,
  sign,
  skillCountOf,
  slow,
  solidHit,
  type Trigger,
  toNearestEnemy,
  toRandomEnemies,
  valueOf,
  when,
  whisperOf,
  world,
} from '@/effects'
import { createEnemyAreaHeal } from '@/enemies/auras/pulses'
import { BattleConfigDataManager, BattleProcessManager } from '@/managers'
import { Countdown } from '../controller/countdown'
import { fiveSeconds } from '../data/stats/formulas'
import { dayStart } from './day-start'
import { everyFiveSeconds } from './five-seconds'

/** Of the current hp, each second. */
const CRAZY_DRAIN = 0.2
/**
 * Damage of one solid hit. It stays fixed, while the whispers, counted in pairs, decide how many
 * hits there are.
 */
const WHISPER_DAMAGE = 666
/**
 * Compared with >= against the game process time, so a frame that lands past this moment still
 * counts.
 */
const SECOND_MORNING_AT = 20

/**
 * Rows take the whole CharaTrigger because some of them need the character itself, for its
 * movement or its node. Hp is read when a row runs, so the order matters: the drains at the top
 * lower the hp that the healing row further down works with.
 */
const everySecond: Row<CharaTrigger>[] = [
  when(isCrazy, amount(CRAZY_DRAIN, per(hpOf, hurtSelf))),
  has(P.SUMMON_MINI_SPIDER_BY_1_TIME, miniSpiders),
  has(P.SELF_DAMAGE_CUR_HP_BY_TIME, per(hpOf, hurtSelf)),
  // By the current hp, whatever its name says.
  has(P.HEAL_MAX_HP_BY_TIME, per(hpOf, healAmount)),
  has(P.CREATE_LIGHTING_CHAIN_BY_TIME, toNearestEnemy(chainLightning)),
  sign(P.QTE_SIGN_RANDOM_BY_TIME, EffectType.QTE_SIGN),
  has(
    P.WILD_MAGIC_6_FOR_EACH_OLD_GOD,
    per(
      whisperOf,
      byChance(({ player }) => world().shots.createWildMagic(player, 6)),
    ),
  ),
  has(P.CREATE_CHAOS_STONE_RAIN_BY_TIME_FOR_EACH_SKILL, per(skillCountOf, ifAny(chaosStones))),
  when(
    isMoving,
    has(P.DAMAGE_ALL_SLOW_ENEMY_BY_MOVE, ({ player }, share) =>
      world().dealDamageToAllSlowEnemies(player, attackShare(player, share)),
    ),
  ),
  when(not(isMoving), has(P.HEAL_ALL_WHEN_STOP, per(attackOf, healBoth)), onRandomEnemies(P.SLOW_RANDOM_BY_STOP, slow)),
  has(P.HP_CAN_OVERFLOW_MAX_HP, per(surplusHpOf, ifAny(hurtSelf))),
  has(P.SOLID_DAMAGE_TO_RANDOM_ENEMY_BY_TIME, per(whisperPairsOf, toRandomEnemies(amount(WHISPER_DAMAGE, solidHit)))),
  gives(P.HOLY_BO_BY_TIME_BASE_ON_MULTI_CAST, ifAny(holyWaves)),
  when(inChallenge(DailyChallengeType.ENEMY_HEAL_WAVE), healEnemiesAround),
]

/**
 * These rows need only a player, yet a Clock accepts them, since a CharaTrigger also serves where
 * a plain Trigger is asked for.
 */
const every25Seconds: Row[] = [
  has(P.MINION_CREATE_9903_BY_SECOND, minions(MinionType.DOGGY)),
  has(P.MINION_CREATE_9904_BY_SECOND, minions(MinionType.DEAD_GOD)),
  has(P.SUMMON_MINI_FIRE_MAN_BY_TIME, minions(MinionType.MINI_FIRE_MAN)),
  has(P.SUMMON_EARTH_SPIDER_BY_TIME, minions(MinionType.EARTH_SPIDER)),
  has(P.SUMMON_CHARM_SPIDER_BY_TIME, minions(MinionType.CHARM_SPIDER)),
]

/**
 * Kept out of everySecond because its second must be one of unbroken standing, which needs a clock
 * of its own.
 */
const everySecondOfStanding: Row[] = [has(P.SHIELD_ADD_WHEN_NOT_MOVE, shield)]

/**
 * The chance decides only whether the morning repeats. On success the whole dayStart table runs
 * again with the same trigger, so its lasting growth is gained a second time that day.
 */
const onceAtTwentySeconds: Row[] = [chance(P.TRIGGER_DAY_START_EFFECT, (trigger) => runRows(dayStart, trigger))]

/**
 * Negative while hp is below the maximum, so the row that uses it passes the product through ifAny
 * before any hp is taken. With 130 hp of 100 the surplus is 30.
 */
function surplusHpOf(player: number): number {
  return hpOf(player) - maxHpOf(player)
}

/**
 * An odd whisper does not count: 5 whispers make 2 pairs, and a single one makes 0.
 */
function whisperPairsOf(player: number): number {
  return Math.floor(whisperOf(player) / 2)
}

/**
 * The healing area starts at the character's node, so enemies near the player gain from it.
 * Without data for the skill nothing is created.
 */
function healEnemiesAround({ chara }: CharaTrigger): void {
  const skill = BattleConfigDataManager.Instance.getEnemySkillData(SkillName.ENEMY_AREA_HEAL)
  if (skill) createEnemyAreaHeal(chara.node, skill)
}

/** Runs a table again and again. The period is read again for each round. */
class Clock extends Countdown {
  /**
   * The period is a function because the player is unknown when the clock is built, and because
   * the five-second period depends on a property that can change during the battle.
   */
  constructor(
    private readonly rows: readonly Row<CharaTrigger>[],
    private readonly period: (player: number) => number,
  ) {
    super(1)
  }

  restart({ player }: Trigger): void {
    this.left = this.period(player)
  }

  /**
   * Runs the table at most once per call, however long dt is; a long frame is not made up for with
   * extra rounds.
   */
  advance(dt: number, trigger: CharaTrigger): void {
    if (!this.tick(dt)) return
    runRows(this.rows, trigger)
    // Restarting comes after the rows, so a row that changes the period already affects the next
    // round. The full period is set again, and time beyond the due moment is not carried over.
    this.restart(trigger)
  }
}

/**
 * Owns the timing of one character. startDay has to be called each morning to give the daily
 * clocks their full periods and to arm the twenty-second row again; advance is then called with
 * the time passed.
 */
export class CharaClocks {
  private readonly daily = [
    new Clock(everySecond, () => 1),
    new Clock(everyFiveSeconds, (player) => fiveSeconds(valueOf(player, P.TIMER_CHANGE_5))),
    new Clock(every25Seconds, () => 25),
  ]
  /** Only moving restarts it, a new day does not. */
  private readonly standing = new Clock(everySecondOfStanding, () => 1)
  /**
   * Keeps the twenty-second row to one run a day, because the time test stays true for the rest of
   * the day.
   */
  private passedTwentySeconds = false

  startDay(trigger: CharaTrigger): void {
    for (const clock of this.daily) clock.restart(trigger)
    this.passedTwentySeconds = false
  }

  advance(dt: number, trigger: CharaTrigger): void {
    // Returning here leaves the remaining times untouched, so clocks go on where they stopped. If
    // the twenty-second mark passes while the character is dead, its row runs on the first advance
    // after the revival.
    if (trigger.chara.isDead() || isDayOver()) return
    for (let i = 0; i < this.daily.length; i++) this.daily[i].advance(dt, trigger)
    // Any movement sets the standing clock back to a full second, so 0.9 seconds of standing
    // followed by a step count for nothing.
    if (trigger.chara.isMoving()) this.standing.restart(trigger)
    else this.standing.advance(dt, trigger)
    if (!this.passedTwentySeconds && BattleProcessManager.Instance.getGameProcessTime() >= SECOND_MORNING_AT) {
      // Set before the row runs and whatever its chance yields, so a failed roll is not repeated
      // on the next frame.
      this.passedTwentySeconds = true
      runRows(onceAtTwentySeconds, trigger)
    }
  }
}
