// What the build does once a day: at its start, and at its end by how it went.
import { MinionType, PropertyType as P } from '@/data/vocab'
import {
  type CharaTrigger,
  gainOf,
  grow,
  has,
  holds,
  type Row,
  runRows,
  spendSummonBlessing,
  stats,
  type Trigger,
  when,
  world,
} from '@/effects'
import { BattleAnalysisManager, BattleProcessManager } from '@/managers'

/**
 * Two tables, dayStart and dayEnd, turn properties into gains around a day. The first row of the
 * morning works out one factor and hands it to a small summoning table through this extended
 * trigger, and the last row does the same with a weight for the growth by potential. The evening
 * table is gated by conditions that read the day's hurt and healing totals, so it has to run while
 * those still describe the day that ended.
 */
interface Muster extends Trigger {
  /** What every count of the morning's summons is multiplied with. */
  readonly factor: number
}

/**
 * Makes a row whose property is the number of minions. A count of 2 with a factor of 2 creates 4.
 */
const summon = (property: P, type: MinionType): Row<Muster> =>
  has(property, ({ player, factor }, count) => world().createMinion(player, type, count * factor))

/**
 * These rows cannot stand in dayStart directly, since a plain Trigger has no factor.
 */
const morningSummons: Row<Muster>[] = [
  summon(P.MINION_CREATE_9903_ON_DAY_START, MinionType.DOGGY),
  summon(P.MINION_CREATE_9904_ON_DAY_START, MinionType.DEAD_GOD),
]

/**
 * Built once when the module loads. Only the last row of dayStart runs it, because the rows depend
 * on the weight given there.
 */
const growthByPotential = [
  P.ATTACK_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.MAX_HP_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.RECOVER_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.SPEED_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.DEFENCE_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.COOLDOWN_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.CRIT_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.DODGE_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.DAMAGE_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.DAMAGE_TAKEN_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START,
].map((property) => grow(property))

/**
 * The blessing is spent once, before any summoning row runs, so both kinds of minion get the same
 * factor. This happens even if the player holds neither summoning property. The doubling property
 * multiplies on top: a blessing factor of 2 becomes 4.
 */
export const dayStart: Row<Trigger>[] = [
  ({ player }) =>
    runRows(morningSummons, {
      player,
      factor: spendSummonBlessing(player) * (holds(player, P.SUMMON_DOUBLE_ON_DAY_START) ? 2 : 1),
    }),
  has(P.SHIELD_ADD_ON_DAY_START, ({ player }, amount) => stats().gainShield(player, amount)),
  grow(P.DEFENCE_ADD_ON_DAY_START),
  grow(P.RECOVER_ADD_FOREVER_ON_DAY_START, true),
  grow(P.INCOME_ADD_FOREVER_ON_DAY_START),
  grow(P.DAMAGE_MULTI_FOREVER_ON_DAY_START),
  grow(P.SPEED_MULTI_FOREVER_ON_DAY_START),
  has(P.CURSE_FIRE_ADD, ({ player }, count) => world().shots.createCurseFire(player, count)),
  has(P.FREE_REFRESH_TIME_ADD_ON_DAY_START, ({ player }, count) => stats().addFreeRefresh(player, count)),
  has(P.BASE_HP_CHANGE_TO_MONEY_NUM_ON_DAY_START, ({ player }, rate) =>
    stats().setBaseHpChangedValue(player, Math.max(1, Math.floor(rate * stats().getCurMoney(player)))),
  ),
  grow(P.ATTACK_ADD_FOREVER_ON_DAY_START, true),
  ({ player }) => {
    // Adding 1 keeps the growth alive at a potential of 0. A potential of 2 with a gain of 0.5
    // gives 3 * 1.5 = 4.5.
    const weight = (stats().getPotential(player) + 1) * (1 + gainOf(player, P.POTENTIAL_TRIGGER_EFFECT_MULTI))
    runRows(growthByPotential, { player, weight })
  },
]

/**
 * The first row scales the share of hp missing at this moment: a lost share of 0.25 at a rate of 2
 * adds 50. The luck row ignores the size of its property and adds 1.
 */
export const dayEnd: Row<CharaTrigger>[] = [
  has(P.MAX_HP_ADD_FOREVER_BY_LOST_HP, ({ player }, rate) =>
    stats().addForeverChangedValue(
      player,
      P.MAX_HP_ADD_FOREVER_BY_LOST_HP,
      100 * stats().getLostPercentHp(player) * rate,
    ),
  ),
  when(wasHurtBeyondMaxHp, grow(P.MAX_HP_FOREVER_ADD_BY_HURT_MAX_HP)),
  when(wasHurtBeyondMaxHp, grow(P.DEFENCE_ADD_FOREVER_BY_HURT_MAX_HP_ON_DAY_END)),
  when(wasHealedBeyondMaxHp, grow(P.MAX_HP_ADD_FOREVER_BY_HEAL_MAX_HP_ON_DAY_END)),
  when(wasUnhurt, grow(P.DAMAGE_MULTI_FOREVER_ON_DAY_END), grow(P.ATTACK_ADD_FOREVER_BY_NO_HURT_ON_DAY_END)),
  has(P.ATTACK_ADD_FOREVER_ON_DAY_END_BASE_EMOJI_COUNT, ({ player, chara }, needed) => {
    // Needs more emotes than the property says, and adds 1 however far the number is passed: with
    // 10 needed, 10 emotes give nothing and 25 give 1.
    if (chara.today.emotes > needed)
      stats().addForeverChangedValue(player, P.ATTACK_ADD_FOREVER_ON_DAY_END_BASE_EMOJI_COUNT, 1)
  }),
  when(
    wasUnhurt,
    has(P.LUCK_ADD_FOREVER_ON_DAY_END_BY_NO_HURT, ({ player }) =>
      stats().addForeverChangedValue(player, P.LUCK_ADD_FOREVER_ON_DAY_END_BY_NO_HURT, 1),
    ),
  ),
  when(
    isFirstDay,
    has(P.DELETE_TIME_ADD_ON_FIRST_DAY_END, ({ player }, count) => stats().addDeleteTime(player, count)),
  ),
]

/**
 * The four conditions below the table must stay function declarations. The table refers to them
 * while the module loads, which works because declarations are hoisted; a const down here would
 * throw.
 */
function wasUnhurt({ player }: Trigger): boolean {
  return BattleAnalysisManager.Instance.getDayHurt(player) <= 0
}

/**
 * Strictly more: hurt equal to the max hp does not count.
 */
function wasHurtBeyondMaxHp({ player }: Trigger): boolean {
  return BattleAnalysisManager.Instance.getDayHurt(player) > stats().getMaxHp(player)
}

/**
 * Healing is summed over the day, so it can exceed the maximum although hp at one moment does not.
 */
function wasHealedBeyondMaxHp({ player }: Trigger): boolean {
  return BattleAnalysisManager.Instance.getDayHeal(player) > stats().getMaxHp(player)
}

/**
 * Mini-game days are excluded even at a day count of 1.
 */
function isFirstDay(): boolean {
  const process = BattleProcessManager.Instance
  return process.getCurDayCount() === 1 && !process.isInMiniGame()
}
