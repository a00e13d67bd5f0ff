// Many short runs in one game, as in a long evening's play, to see what they leave behind.
import { SkillType } from '@/data/vocab'
import { stats } from '@/effects'
import { BattleConfigDataManager, BattleProcessManager, GameManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { CHAPTERS, enterBattle } from '../battle'
import { Bot } from '../bot/bot'
import { describePlace } from '../bot/run-watch'
import { census, settle } from '../census'

const DAYS = 2
const DAY_SECONDS = 8
const FPS = 20
/**
 * At 20 frames a second this allows 12,000 steps before a run counts as stuck.
 */
const LONGEST_RUN_SECONDS = 600
const COINS = 200

/** Each has another chapter, character and weapon. Every third is for two players, and every other ends in death. */
export async function playShortRun(runner: Runner, index: number): Promise<void> {
  const config = BattleConfigDataManager.Instance
  // Wraps round the list: run 5 gets the first of five chapters, the third player count, which is
  // 2, and death on the last day.
  const inTurn = <T>(options: readonly T[]) => options[index % options.length]
  const weapons = [...config.getSkillDataMap().values()].filter((skill) => skill.getSkillType() === SkillType.Main)
  await enterBattle(runner, {
    instance: inTurn(CHAPTERS),
    role: inTurn(config.getAllRoleIdList()),
    weapon: inTurn(weapons).getSkillId(),
    players: inTurn([1, 1, 2]),
    unlocked: true,
    autoPlay: true,
  })
  stats().tryChangeMoney(0, COINS)
  // The run's index seeds the bot, so repeating an index repeats its choices. A run that survives
  // is ended by the bot, which quits from the route map once the last day is reached.
  const bot = new Bot(runner, index, DAYS)
  for (let frame = 0; GameManager.Instance.isInBattle(); frame++) {
    if (frame > LONGEST_RUN_SECONDS * FPS) throw new Error(`Run ${index} does not end: ${describePlace()}`)
    shortenDay(inTurn([false, true]))
    await runner.step(1 / FPS)
    bot.act()
  }
  await settle(runner)
  if (runner.platform.errors.length > 0) throw new Error(runner.platform.errors[0])
}

/**
 * Does nothing until the day has run for its minimum time. After that it moves the clock to the
 * day's end, except on the last day of a run meant to die, where every player loses exactly the
 * health they have left.
 */
function shortenDay(diesOnLastDay: boolean): void {
  const run = BattleProcessManager.Instance
  if (!run.isStarted || run.day.time < DAY_SECONDS || run.isGameProcessEnd()) return
  if (diesOnLastDay && run.getCurDayCount() === DAYS) {
    for (const player of run.getPlayerIndexes()) stats().changeHp(player, -stats().getHp(player))
  } else run.day.time = run.day.endTime
}

/** At the menu, after a run. */
export function countKept(runner: Runner) {
  // Timer counts missing from the census become 0, as one undefined would turn the whole sum into
  // NaN.
  const { nodes, listeners, renderTimers = 0, logicTimers = 0, battleTimers = 0, scheduled, tweens } = census(runner)
  return { nodes, timers: renderTimers + logicTimers + battleTimers + scheduled + tweens, listeners }
}
