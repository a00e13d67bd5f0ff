/*
 * Plays whole seeded runs with the bot and checks how they end, what the day lines say and which
 * screens came up. Every case goes through `play`, which hands `playRun` an observer, gathers its
 * reports and drops the wall-clock figures so that whole results can be compared. A case may pass
 * `meddle` to upset day 1 from within. A failed run comes back as an end line with a text, not as
 * a rejected promise.
 */
import { describe, expect, it, vi } from 'vitest'
import { EventKey, InstanceDifficulty } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager, EventManager, GameManager, UIManager } from '@/managers'
import { allowErrors } from '@/testing/logged-errors'
import { Stock } from '@/ui/between_days/shop/stock'
import type { DayLine } from './day-watch'
import { playRun, type RunOptions } from './play-run'

/** The lines without their wall-clock figures, and the screens that were seen. `meddle` runs once, on day 1. */
async function play(options: RunOptions, meddle?: () => void) {
  const days: Omit<DayLine, 'frameMedianMs' | 'frameP99Ms'>[] = []
  const screens = new Set<string>()
  const { realSeconds: _, ...end } = await playRun(options, {
    onDay: ({ frameMedianMs: _median, frameP99Ms: _p99, ...line }) => days.push(line),
    onProgress() {
      // Sampled once every 60 frames, so a screen that opens and closes between two reports is not
      // in the set.
      for (const name of UIManager.Instance.getOpenedNames()) screens.add(name)
      if (!BattleProcessManager.Instance.isStarted) return
      meddle?.()
      meddle = undefined
    },
  })
  return { days, end, screens: [...screens] }
}

describe('the bot', () => {
  it.each([
    ['alone', { seed: 3, role: 101, weapon: 101 }],
    ['with the computer partner', { seed: 4, cpu: true }],
  ])('plays six days %s through every screen and leaves nothing behind', async (_party, party: RunOptions) => {
    const { days, end, screens } = await play({ ...party, days: 6, god: true })
    expect(end).toEqual({ result: 'survived', day: 6 })
    expect(days.map(({ day }) => day)).toEqual([1, 2, 3, 4, 5, 6])
    expect(days[0]).toMatchObject({ seconds: 25, spawned: 72 })
    expect(days[0].level).toBeGreaterThan(1)
    expect(screens).toEqual(
      expect.arrayContaining(['UISkillSelectController', 'UIBattleShopController', 'UIBattleChooseController']),
    )
    // A partner's line exists only in a run for two, so the lone party is checked on its own
    // build.
    for (const { build } of party.cpu ? [days[5], days[5].partner!] : [days[5]]) {
      expect(Object.keys(build.talents)).not.toEqual([])
      expect(Object.keys(build.abilities).length).toBeGreaterThan(4)
    }
  })

  it('is hit far less when it is skilled, and refreshes its offers', async () => {
    const hard = { seed: 2, days: 4, difficulty: InstanceDifficulty.HARD }
    const hitsOf = ({ days }: Awaited<ReturnType<typeof play>>) => days.reduce((sum, { hits }) => sum + hits, 0)
    // The spy still calls the real method, and its count runs on across both runs, so the beginner
    // has to play first.
    const refreshes = vi.spyOn(Stock.prototype, 'refresh')
    const beginner = await play(hard)
    expect(refreshes).not.toHaveBeenCalled()
    const skilled = await play({ ...hard, bot: 'skilled' })
    // A run cut short would also collect fewer hits, so the comparison below needs all four days.
    expect(skilled.end).toEqual({ result: 'survived', day: 4 })
    expect(refreshes).toHaveBeenCalled()
    expect(hitsOf(skilled)).toBeLessThan(hitsOf(beginner) / 2)
  })

  it.each(['beginner', 'skilled'] as const)('helps a fallen partner up when it is a %s', async (bot) => {
    // Players count from 0: this fells the second one, whose figures are `partner` in the day's
    // line.
    const { days, end } = await play({ seed: 5, players: 2, days: 1, bot }, () =>
      CharaDataManager.Instance.changeHp(1, -1e6),
    )
    expect(end).toEqual({ result: 'survived', day: 1 })
    expect(days[0].partner!.hp).toBeGreaterThan(0)
  })

  it('plays a seed alike whatever was played before, and another seed differently', async () => {
    const first = await play({ seed: 7, days: 2 })
    const other = await play({ seed: 8, days: 2 })
    // Played after seed 8 in the same process, so anything carried over from that run would show
    // as a difference.
    expect(await play({ seed: 7, days: 2 })).toEqual(first)
    expect(other.days).not.toEqual(first.days)
  })

  it('leaves by the result page when it dies', async () => {
    // `playRun` enters the battle with auto play on, so it can only be switched off once the day
    // is running.
    const { days, end } = await play({ seed: 1 }, () => {
      BattleProcessManager.Instance.setAutoPlayer(false)
      GameManager.Instance.switchAutoAttack(0, false)
    })
    expect(end).toEqual({ result: 'died', day: 1 })
    // The lengths must match too: the day's books are closed exactly once, by the outcome on the
    // death screen.
    expect(days).toMatchObject([{ day: 1, hp: 0 }])
    expect(days[0].hits).toBeGreaterThan(2)
  })

  // A pause freezes the described place until the hang check throws. The `s` flag lets the pattern
  // cross line breaks in a logged error. The extra listener is found only by the count back at the
  // menu.
  it.each([
    ['hangs', () => GameManager.Instance.setBattlePause(true), /Nothing has moved.*day 1, .* phase IN_PROCESS/],
    ['throws', () => GameManager.Instance.registerBattleTimer(() => JSON.parse('{'), 1), /SyntaxError.*day 1/s],
    ['leaks', () => EventManager.Instance.on(EventKey.NEW_WEEK, () => {}), /left something behind: listeners/],
  ])('reports a run that %s', async (_fault, meddle, failure) => {
    allowErrors(/SyntaxError/)
    const { end } = await play({ seed: 1, days: 1 }, meddle)
    // The leak is also reported for day 1, since the watch keeps the last day that began.
    expect(end).toEqual({ result: 'failed', day: 1, failure: expect.stringMatching(failure) })
  })
})
