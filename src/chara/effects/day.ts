// What the build does once a day: at its start, and at its end by how it went.
import { CustomBlessType, MinionType, PropertyType as P } from '@/data/vocab'
import { BattleAnalysisManager, BattleProcessManager } from '@/managers'
import { stats, world } from './acts'
import { has, holds, type Row, runRows, type Trigger, when } from './kit'

interface Muster extends Trigger {
  /** What every count of the morning's summons is multiplied with. */
  readonly factor: number
}

const summon = (property: P, type: MinionType): Row<Muster> =>
  has(property, ({ player, factor }, count) => world().createMinion(player, type, count * factor))

/** Adds the property's value to the run-long value of the same key. */
const grow = (property: P, rebuild = false): Row<Trigger> =>
  has(property, ({ player }, amount) => stats().addForeverChangedValue(player, property, amount, rebuild))

const morningSummons: Row<Muster>[] = [
  summon(P.MINION_CREATE_9903_ON_DAY_START, MinionType.DOGGY),
  summon(P.MINION_CREATE_9904_ON_DAY_START, MinionType.DEAD_GOD),
]

export const dayStart: Row<Trigger>[] = [
  ({ player }) => {
    const factor = (holds(player, P.SUMMON_DOUBLE_ON_DAY_START) ? 2 : 1) * spendSummonBlessing(player)
    runRows(morningSummons, { player, factor })
  },
  has(P.SHIELD_ADD_ON_DAY_START, ({ player }, amount) => stats().gainShield(player, amount)),
  grow(P.DAMAGE_MULTI_FOREVER_ON_DAY_START),
  has(P.FREE_REFRESH_TIME_ADD_ON_DAY_START, ({ player }, count) => stats().addFreeRefresh(player, count)),
  grow(P.ATTACK_ADD_FOREVER_ON_DAY_START, true),
]

export const dayEnd: Row<Trigger>[] = [
  when(wasUnhurt, grow(P.DAMAGE_MULTI_FOREVER_ON_DAY_END)),
  when(
    isFirstDay,
    has(P.DELETE_TIME_ADD_ON_FIRST_DAY_END, ({ player }, count) => stats().addDeleteTime(player, count)),
  ),
]

/** The blessing doubles the day's first summons; spending it here keeps the summoning itself from doubling again. */
function spendSummonBlessing(player: number): number {
  const isBlessed = stats().getCustomBlessCalValue(player, CustomBlessType.DOUBLE_MINION_ON_FIRST_SUMMON) > 0
  if (!isBlessed || stats().getCountInOneDay(player, P.BLESS_DOUBLE_MINION_ON_FIRST_SUMMON) > 0) return 1
  stats().addCountInOneDay(player, P.BLESS_DOUBLE_MINION_ON_FIRST_SUMMON)
  return 2
}

function wasUnhurt({ player }: Trigger): boolean {
  return BattleAnalysisManager.Instance.getDayHurt(player) <= 0
}

function isFirstDay(): boolean {
  const process = BattleProcessManager.Instance
  return process.getCurDayCount() === 1 && !process.isInMiniGame()
}
