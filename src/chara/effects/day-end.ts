// What the build gains at the end of a day, by how the day went.
import { PropertyType as P } from '@/data/vocab'
import { type CharaTrigger, grow, has, maxHpOf, type Row, stats, type Trigger, when } from '@/effects'
import { BattleAnalysisManager, BattleProcessManager } from '@/managers'
import { growStabSword } from './day-start'

/**
 * Turns the day's record into lasting gains. The small conditions compare the hurt and healing
 * totals of the day, or the present hp, with fixed limits, and the dayEnd table uses them to gate
 * its rows. Since the table reads totals, it has to run before they are cleared for a new day.
 */
const wasUnhurt = ({ player }: Trigger) => BattleAnalysisManager.Instance.getDayHurt(player) <= 0
/**
 * Strictly more than the maximum: with 100 max hp, 100 hurt is not enough and 101 is.
 */
const wasHurtBeyondMaxHp = ({ player }: Trigger) => BattleAnalysisManager.Instance.getDayHurt(player) > maxHpOf(player)
const wasHealedBeyondMaxHp = ({ player }: Trigger) =>
  BattleAnalysisManager.Instance.getDayHeal(player) > maxHpOf(player)
/**
 * The percentage is a fraction, where 1 means full.
 */
const isAtFullHp = ({ player }: Trigger) => stats().getPercentHp(player) >= 1

/**
 * A mini-game day does not count as the first day, even while the day count is 1.
 */
function isFirstDay(): boolean {
  const process = BattleProcessManager.Instance
  return process.getCurDayCount() === 1 && !process.isInMiniGame()
}

/**
 * The first row scales the share of hp missing now, not the damage of the day: a lost share of
 * 0.25 at a rate of 2 adds 50.
 */
export const dayEnd: Row<CharaTrigger>[] = [
  has(P.MAX_HP_ADD_FOREVER_BY_LOST_HP, ({ player }, rate) =>
    stats().addForeverChangedValue(
      player,
      P.MAX_HP_ADD_FOREVER_BY_LOST_HP,
      100 * stats().getLostPercentHp(player) * rate,
    ),
  ),
  when(isAtFullHp, grow(P.WIND_ATTACK_COUNT_ADD_FOREVER_ON_DAY_END_BY_FULL_HP)),
  when(wasHurtBeyondMaxHp, grow(P.MAX_HP_FOREVER_ADD_BY_HURT_MAX_HP)),
  when(wasHurtBeyondMaxHp, grow(P.DEFENCE_ADD_FOREVER_BY_HURT_MAX_HP_ON_DAY_END)),
  when(wasHealedBeyondMaxHp, grow(P.MAX_HP_ADD_FOREVER_BY_HEAL_MAX_HP_ON_DAY_END)),
  when(wasUnhurt, grow(P.DAMAGE_MULTI_FOREVER_ON_DAY_END), grow(P.ATTACK_ADD_FOREVER_BY_NO_HURT_ON_DAY_END)),
  has(P.ATTACK_ADD_FOREVER_ON_DAY_END_BASE_EMOJI_COUNT, ({ player, chara }, needed) => {
    // The property holds the number to exceed, not the gain. With 10 needed, 10 emotes add
    // nothing, while 11 and 30 both add 1.
    if (chara.today.emotes > needed)
      stats().addForeverChangedValue(player, P.ATTACK_ADD_FOREVER_ON_DAY_END_BASE_EMOJI_COUNT, 1)
  }),
  when(
    wasUnhurt,
    has(P.LUCK_ADD_FOREVER_ON_DAY_END_BY_NO_HURT, ({ player }) =>
      stats().addForeverChangedValue(player, P.LUCK_ADD_FOREVER_ON_DAY_END_BY_NO_HURT, 1),
    ),
  ),
  has(P.SKILL_124_GROW_ON_DAY_START_AND_END, growStabSword),
  when(
    isFirstDay,
    has(P.DELETE_TIME_ADD_ON_FIRST_DAY_END, ({ player }, count) => stats().addDeleteTime(player, count)),
  ),
]
