/*
 * Plays battles in a booted game and checks how a day runs its script, ends, scales its enemies
 * and pays. The tests go through begin(), which fixes the seed, turns god on unless the options
 * say otherwise, and returns the list of requested screens, which the tests read as a record of
 * how the day ended. They drive time through the runner or by calling updateGameProcess directly,
 * so the seconds here are game seconds. The online cases take an ordinary two-player battle and
 * mock what the network and data managers answer.
 */
import { describe, expect, it, vi } from 'vitest'
import type { ScreenName } from '@/app/screens/ui-form'
import {
  DirectWinType,
  EffectType,
  EventKey,
  HIDDEN_MAP_POOL,
  HitType,
  InstanceDifficulty,
  OnlineBattleStatusType,
  PropertyType as P,
} from '@/data/vocab'
import {
  AudioManager,
  BattleAnalysisManager,
  BattleObjectManager,
  BattleProcessManager,
  BattleUIManager,
  CharaDataManager,
  DataManager,
  EventManager,
  NetworkManager,
} from '@/managers'
import { type BattleOptions, bootGame, feignProperties, jumpToDay, keepScreensShut, startBattle } from '@/testing'
import { CheckWinPhase } from './check-win-phase'
import { bossHpFactor } from './scaling'

async function begin(options: BattleOptions = {}) {
  const runner = await bootGame({ seed: 3 })
  const screens = keepScreensShut()
  await startBattle(runner, { god: true, ...options })
  const process = BattleProcessManager.Instance
  /** Skips what the script has left, and waits for the phase. */
  const skipTo = (phase: CheckWinPhase) => {
    // Both are needed: the empty list leaves nothing to send, and setting the clock to endTime
    // leaves no time to sit out.
    process.day.events = []
    process.day.time = process.day.endTime
    return runner.waitFor(() => process.getCheckWinPhase() === phase)
  }
  return { runner, screens, process, skipTo, world: BattleObjectManager.Instance, chara: CharaDataManager.Instance }
}

describe('the first day', () => {
  it('sends 72 enemies in 25 s, pays their coins, clears the field quietly and ends at the day-end screen', async () => {
    const { runner, screens, process, world, chara } = await begin({ autoPlay: true })
    const refreshes = chara.getFreeRefreshTime(0)
    const effects = vi.spyOn(world, 'createEffect')
    // Ids are gathered on each poll because enemies die along the way and the field is empty at
    // the end. The set counts an enemy once, however many polls it lives through.
    const seen = new Set<number>()
    await runner.waitFor(() => {
      for (const enemy of world.getAllEnemy()) seen.add(enemy.getId())
      return process.getCheckWinPhase() === CheckWinPhase.ALL_END
    }, 35)

    expect(runner.platform.errors).toEqual([])
    expect(seen.size).toBe(72)
    expect(process.getGameProcessTime()).toBeCloseTo(25, 1)
    const kills = process.getKilledEnemyNumByType()
    expect(kills).toBeGreaterThan(10)
    // There is one death effect per kill and no more, so the enemies still standing at the end
    // must vanish without one.
    expect(effects.mock.calls.filter(([, type]) => type === EffectType.DEAD)).toHaveLength(kills)
    expect(chara.getCurDayMoney()).toBeGreaterThan(kills * 0.8)
    // The 2 extra are the starter refreshes that giveEndRewards grants after day 1.
    expect(chara.getFreeRefreshTime(0)).toBe(refreshes + 2)
    expect([world.getEnemyNum(), world.getExpLootNum()]).toEqual([0, 0])
    expect(screens.slice(-2).map(({ name }) => name)).toEqual(['UIBattleDayTipController', 'UIBattleDayEndController'])
  })

  it('waits for the choices that are owed', async () => {
    const { runner, process, skipTo } = await begin()
    // While this answers true the phase must hold at IN_SELECT, here for a full second. Once it
    // answers false, a tenth of a second has to be enough to reach ALL_END.
    const waiting = vi.spyOn(BattleUIManager.Instance, 'hasSkillSelectWaiting').mockReturnValue(true)
    await skipTo(CheckWinPhase.IN_SELECT)
    await runner.run(1)
    expect(process.getCheckWinPhase()).toBe(CheckWinPhase.IN_SELECT)
    waiting.mockReturnValue(false)
    await runner.run(0.1)
    expect(process.getCheckWinPhase()).toBe(CheckWinPhase.ALL_END)
  })
})

describe('later days', () => {
  it('wins on day 15 and can go on without end', async () => {
    const { runner, screens, process } = await begin()
    jumpToDay(15)
    process.bossStartProcess(1)
    process.bossDeadProcess()
    let frames = 0
    // The increment is at least 1, so the && goes on to the screen check while the polls are
    // counted. At 60 polls a second, 0.9 within 0.05 allows 52 to 56 polls between the boss's
    // death and the result screen.
    await runner.waitFor(() => ++frames && screens.at(-1)?.name === 'UIBattleDeadController')
    expect(screens.at(-1)).toMatchObject({ data: { isWin: true } })
    expect(frames / 60).toBeCloseTo(0.9, 1)

    process.setInfiniteManual()
    await runner.run(0.5)
    expect(screens.at(-1)?.name).toBe('UIBattleDayEndController')
    // Every pass enters a new day, so the order of the calls matters. Days 16 to 18 reuse the
    // script of day 14, and day 19, four days past day 15, takes that of day 15.
    const dayIds = [16, 17, 18, 19].map(() => {
      process.enterNextDay()
      return process.getCurDayId()
    })
    expect(dayIds).toEqual([114, 114, 114, 115])
  })

  // A loss needs every player dead. In the fourth row player 0 survives, so day 15 is won. Day 18
  // lies in the endless part, where a death still counts as a loss.
  it.each([
    { day: 3, players: 1, fallen: [0], isWin: false },
    { day: 15, players: 1, fallen: [0], isWin: false },
    { day: 15, players: 2, fallen: [0, 1], isWin: false },
    { day: 15, players: 2, fallen: [1], isWin: true },
    { day: 18, players: 1, fallen: [0], isWin: false },
  ])('day $day for $players with $fallen dead in its last moment is won: $isWin', async (run) => {
    const { runner, screens, process, chara } = await begin({ players: run.players })
    jumpToDay(run.day)
    await runner.run(0.1)
    for (const player of run.fallen) chara.getCharaData(player).forceSetHp(0)
    process.day.events = []
    const endings: ScreenName[] = ['UIBattleDeadController', 'UIBattleDayEndController']
    // find() returns the earliest of the two screens, so a day-end screen shown ahead of the
    // result would fail the test.
    const ending = await runner.waitFor(() => screens.find(({ name }) => endings.includes(name)))
    expect(ending).toMatchObject({ name: 'UIBattleDeadController', data: { isWin: run.isWin } })
  })

  // By endlessBossRank, day 19 is 4 days past day 15, which makes boss number 1, a middle one. Day
  // 27 is 12 days past, number 3, a final one.
  it.each([
    [19, [8801, 8802, 8803]],
    [27, [8804]],
  ])('brings a boss of its rank on endless day %d', async (day, candidates) => {
    const { runner, process } = await begin()
    jumpToDay(day)
    // The first entry is undefined until a boss has been created, which keeps waitFor polling; the
    // id that ends the wait is the value it returns.
    expect(candidates).toContain(await runner.waitFor(() => process.getCreatedBossEnemyIdList()[0], 20))
  })

  it('lowers the reward while a boss lives, and ends the day soon after its death', async () => {
    const { runner, process } = await begin()
    jumpToDay(7)
    const spoils = vi.fn()
    EventManager.Instance.on(EventKey.INVENTORY_SELECT, spoils, null)
    process.bossStartProcess(2)
    // Calling the process directly lets the bosses age 20 seconds without running the rest of the
    // game for that long.
    for (let second = 0; second < 20; second++) process.updateGameProcess(1)
    process.bossDeadProcess()
    // Two bosses were announced, so the first death leaves one alive and must not pay yet.
    expect(spoils).not.toHaveBeenCalled()
    process.bossDeadProcess()
    expect(spoils).toHaveBeenCalledOnce()
    await runner.run(1)
    expect(process.getBossRewardRate()).toBeCloseTo(2)
    expect(process.isGameProcessEnd()).toBe(true)
  })

  it.each([
    [InstanceDifficulty.EASY, 1, 1, { speed: 1, hp: 1, attack: 1, boss: 1 }],
    [InstanceDifficulty.NORMAL, 1, 1, { speed: 1.08, hp: 1.45, attack: 1.25, boss: 1.18 }],
    [InstanceDifficulty.HELL, 10, 1, { speed: 1.8634, hp: 4.1743, attack: 1.9965, boss: 2.26972 }],
    [InstanceDifficulty.EASY, 20, 2, { speed: 1, hp: 2.2 * 3.71293, attack: 2.28776, boss: 3.86738 }],
  ])('scales the enemies of difficulty %d on day %d for %d player(s)', async (difficulty, day, players, expected) => {
    const { process } = await begin({ difficulty, players })
    jumpToDay(day)
    const { speed, hp, attack } = process.scaling
    // Each expected number becomes a matcher with a tolerance of 0.00005, so a single toEqual can
    // compare the four values and a failure shows them side by side. The boss factor is computed
    // from the scaling and is not read from it as a field.
    const rounded = Object.entries(expected).map(([key, value]) => [key, expect.closeTo(value, 4)])
    expect({ speed, hp, attack, boss: bossHpFactor(process.scaling) }).toEqual(Object.fromEntries(rounded))
  })

  it.each([
    [7, []],
    [12, [[5, 1.5]]],
  ])('answers players who kill twice as fast as planned on day %d', async (day, extraGroups) => {
    const { process, world } = await begin({ difficulty: InstanceDifficulty.EASY })
    jumpToDay(day)
    const firstEnemy = { enemyId: 101, attackRate: 1, hpRate: 1, speedRate: 1, scaleRate: 1 }
    // The plan is replaced by round numbers: 10 kills a second against 5 planned, and 3000 damage
    // a second against 1000 hit points. Day 12 must answer with one group of 5 at hpRate 1.5, day
    // 7 with nothing.
    Object.assign(process.day, { plannedCountPerSecond: 5, plannedHpPerSecond: 1000, firstEnemy })
    vi.spyOn(BattleAnalysisManager.Instance, 'getKps').mockReturnValue(10)
    vi.spyOn(BattleAnalysisManager.Instance, 'getDps').mockReturnValue(3000)
    const groups = vi.spyOn(world, 'createEnemyGroup')
    process.updateGameProcess(0.01)
    // The second update comes 0.01 s after the first and must not send another group.
    process.updateGameProcess(0.01)
    expect(groups.mock.calls.map(([count, { hpRate }]) => [count, hpRate])).toEqual(extraGroups)
  })

  it('gives an enemy that is added to a day without any a real number of hit points', async () => {
    const { runner, process, world } = await begin()
    process.enterMiniGame(6602)
    // The mini-game leaves dayId on the ordinary day, so extraEnemyEvent still finds an hpRate
    // there for the added enemy.
    process.addCreateEnemyEvent(801, 1)
    const enemy = await runner.waitFor(() => world.getAllEnemy()[0])
    // NaN is not greater than 0, so this also fails when the hit points come out as no number at
    // all.
    expect(enemy.getMaxHp()).toBeGreaterThan(0)
  })

  it('leaves the coins of a money shower unpaid at its end', async () => {
    const { runner, process, world, chara, skipTo } = await begin()
    process.enterMiniGame(6609)
    await runner.run(1.2)
    expect(world.getExpLootNum()).toBe(45)
    await skipTo(CheckWinPhase.ALL_END)
    // The 45 coins were still lying on the field when the end was forced, and none of them may
    // reach the day's money.
    expect(chara.getCurDayMoney()).toBe(0)
    // A mini-game does not raise dayCount, so this is still day 1.
    expect(process.getCurDayCount()).toBe(1)
  })

  it.each([
    [1001, 7, ['bgm_boss_1', 'bgm_battle']],
    [3001, 7, ['bgm_boss_3', 'bgm_battle_3']],
    [6001, 2, ['bgm_boss_3', 'bgm_battle_6']],
    [1001, 15, ['bgm_boss_1']],
  ])('plays the songs of instance %d around the boss of day %d', async (instance, day, songs) => {
    const { process } = await begin({ instance })
    process.dayCount = day
    // The spy comes after begin(), so the music that entering the first day starts is not in the
    // list. On day 15 the boss song is the only one: no battle song follows the death.
    const play = vi.spyOn(AudioManager.Instance, 'playMusic')
    process.bossStartProcess(1)
    process.bossDeadProcess()
    expect(play.mock.calls.map(([song]) => song)).toEqual(songs)
  })

  it('draws the maps of the hidden chapter from its pool', async () => {
    const { runner, process } = await begin({ instance: 5001 })
    const maps = new Set<number>()
    for (let day = 0; day < 8; day++) {
      // Without an online room the map draw is seeded from the clock right before it happens, so
      // days entered at the same instant would draw the same map. The step lets time pass between
      // them.
      await runner.step()
      process.enterNextDay()
      maps.add(process.getCurMapAssetId())
    }
    expect(maps.size).toBeGreaterThan(3)
    expect(HIDDEN_MAP_POOL).toEqual(expect.arrayContaining([...maps]))
  })
})

describe('online', () => {
  async function beginOnline(isHost: boolean) {
    const battle = await begin({ players: 2 })
    // The battle has already started offline at this point; only what runs from here on sees it as
    // online.
    battle.process.setup = { ...battle.process.setup, isOnline: true }
    vi.spyOn(NetworkManager.Instance, 'isOnline').mockReturnValue(true)
    vi.spyOn(DataManager.Instance, 'isOnlineHost').mockReturnValue(isHost)
    return battle
  }

  it("lets a guest follow only the host's time of the same day, and create nothing of its own", async () => {
    const { runner, process, world } = await beginOnline(false)
    const time = process.getGameProcessTime()
    // The current day is 101, so a time sent for 102 has to be ignored. The same call with 101 is
    // accepted below.
    process.syncOnlineProcessTime(9, 102, 0, 1)
    await runner.run(0.5)
    expect(process.getGameProcessTime()).toBe(time)
    process.syncOnlineProcessTime(9, 101, 0, 1)
    await runner.run(0.5)
    // The time is still exactly 9 after half a second of running, so the guest's clock does not
    // advance by itself.
    expect([process.getGameProcessTime(), world.getEnemyNum()]).toEqual([9, 0])
  })

  it('holds the host before the day end until the guest is there, and takes its direct win', async () => {
    const { runner, screens, process, skipTo } = await beginOnline(true)
    await skipTo(CheckWinPhase.SELECT_END)
    // Half a second with no answer from the guest: the host has to keep asking and stay in
    // SELECT_END.
    await runner.run(0.5)
    expect(NetworkManager.Instance.getCurBattleStatus()).toBe(OnlineBattleStatusType.ASK_ENTER_DAY_END)
    expect(process.getCheckWinPhase()).toBe(CheckWinPhase.SELECT_END)
    process.onOnlineOtherBattleStatusReceive(OnlineBattleStatusType.IN_DAY_END, [DirectWinType.LUCK])
    // One step after the guest's message the day-end screen must be open, carrying the win type
    // that the guest sent.
    await runner.step()
    expect(screens.at(-1)).toEqual({ name: 'UIBattleDayEndController', data: { directWinType: DirectWinType.LUCK } })
  })

  it.each([false, true])(
    'pays for two bosses once, the first of which falls unseen; the second: %s',
    async (isSeen) => {
      const { process } = await begin({ instance: 6001 })
      const spoils = vi.fn()
      EventManager.Instance.on(EventKey.INVENTORY_SELECT, spoils, null)
      // This death arrives before any bossStartProcess. Whether or not the announcement of two
      // bosses follows, the first death must not pay, the second pays once, and the count of
      // living bosses ends at 0, not below.
      process.bossDeadProcess()
      if (isSeen) process.bossStartProcess(2)
      expect(spoils).not.toHaveBeenCalled()
      process.bossDeadProcess()
      expect(spoils).toHaveBeenCalledOnce()
      expect([process.day.liveBossCount, process.getBossRewardRate()]).toEqual([0, 0.3])
    },
  )

  it("shares the host's victory with a guest who falls before the news of it", async () => {
    const { runner, screens, process, chara } = await beginOnline(false)
    jumpToDay(15)
    // Both players fall 0.3 s before the host's message comes. The check below reads the first
    // result screen, so a defeat shown in the meantime would fail the test.
    for (const player of [0, 1]) chara.getCharaData(player).forceSetHp(0)
    process.day.events = []
    await runner.run(0.3)
    process.onOnlineOtherBattleStatusReceive(OnlineBattleStatusType.IN_DEAD, [1])
    await runner.run(2)
    const results = screens.filter(({ name }) => name === 'UIBattleDeadController')
    expect(results[0]).toMatchObject({ data: { isWin: true } })
  })
})

describe('counting', () => {
  it('fires a kill trigger on the kill after its period', async () => {
    const { process, world } = await begin()
    // The 2 is the count handed to createMinion, not the period, which is 100 kills whatever the
    // value.
    feignProperties(0, { [P.MINION_CREATE_9901_BY_KILL]: 2 })
    const summon = vi.spyOn(world, 'createMinion')
    const firedAt: number[] = []
    for (let kill = 1; kill <= 210; kill++) {
      process.addKilledEnemyNum(1)
      // A kill is noted when the number of createMinion calls has grown. The countdown starts at
      // 100 and reaches 0 on kill 100; kill 101 finds it there, fires and sets it to 99, so the
      // next shot is kill 201.
      if (summon.mock.calls.length > firedAt.length) firedAt.push(kill)
    }
    expect(firedAt).toEqual([101, 201])
  })

  it('shows damage as damage per second only after its second, and none of a mini-game', async () => {
    const { runner, process, world } = await begin()
    const analysis = BattleAnalysisManager.Instance
    // With attacks stopped, the 500 added by hand should be the only damage measured.
    world.setNeedStopAttack(true)
    analysis.addDamage(0, 500, HitType.DAMAGE_NORMAL)
    const readings: number[] = []
    // The readings fall at 0.9, 1.1 and 2.1 s: the first second is not over yet, then it shows its
    // 500, then a second without damage shows 0.
    for (const seconds of [0.9, 0.2, 1]) {
      await runner.run(seconds)
      readings.push(analysis.getDps())
    }
    expect(readings).toEqual([0, 500, 0])
    process.enterMiniGame(6603)
    analysis.addDamage(0, 500, HitType.DAMAGE_NORMAL)
    // This is still the 500 dealt during the day; the second 500, dealt in the mini-game, must not
    // be added.
    expect(analysis.getAllAccDamage(0)).toBe(500)
  })
})
