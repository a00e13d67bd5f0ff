// What happens on a clock. The clocks stand while the character is dead and after the day's end.
import { PropertyType as P } from '@/data/vocab'
import { chance, type CharaTrigger, has, isDayOver, type Row, runRows, stats, valueOf, when, world } from '@/effects'
import { BattleProcessManager } from '@/managers'
import { Countdown } from '../controller/countdown'
import { dayStart } from './day'
import { everyFiveSeconds } from './five-seconds'

const CRAZY_DRAIN = 0.2
const SECOND_MORNING_AT = 20

const everySecond: Row<CharaTrigger>[] = [
  when(
    ({ chara }) => chara.isCrazy(),
    ({ player }) => stats().unsourcedDamage(player, CRAZY_DRAIN * stats().getHp(player)),
  ),
  has(P.HP_CAN_OVERFLOW_MAX_HP, ({ player }, drain) => {
    const surplus = stats().getHp(player) - stats().getMaxHp(player)
    if (surplus > 0) stats().unsourcedDamage(player, drain * surplus)
  }),
  has(P.HOLY_BO_BY_TIME_BASE_ON_MULTI_CAST, ({ player }, castsPerWave) => {
    const waves = Math.floor(stats().getCountInOneDay(player, P.HOLY_BO_BY_TIME_BASE_ON_MULTI_CAST) / castsPerWave)
    if (waves > 0) world().shots.createHolyBo(player, null, null, waves)
  }),
]

const onceAtTwentySeconds: Row<CharaTrigger>[] = [
  chance(P.TRIGGER_DAY_START_EFFECT, (trigger) => runRows(dayStart, trigger)),
]

/** The clocks of one day. */
export class DayClocks {
  private readonly oneSecond = new Countdown(1)
  private readonly fiveSeconds: Countdown
  private passedTwentySeconds = false

  constructor(private readonly trigger: CharaTrigger) {
    this.fiveSeconds = new Countdown(this.fiveSecondPeriod())
  }

  advance(dt: number): void {
    const { trigger } = this
    if (trigger.chara.isDead() || isDayOver()) return
    if (this.oneSecond.isDue(dt)) {
      runRows(everySecond, trigger)
      this.oneSecond.left = 1
    }
    if (this.fiveSeconds.isDue(dt)) {
      runRows(everyFiveSeconds, trigger)
      this.fiveSeconds.left = this.fiveSecondPeriod()
    }
    if (!this.passedTwentySeconds && BattleProcessManager.Instance.getGameProcessTime() >= SECOND_MORNING_AT) {
      this.passedTwentySeconds = true
      runRows(onceAtTwentySeconds, trigger)
    }
  }

  private fiveSecondPeriod(): number {
    return 5 * (1 - valueOf(this.trigger.player, P.TIMER_CHANGE_5))
  }
}
