// What a player finds again after a reload.
import { expect, it, onTestFinished } from 'vitest'
import { awaitDay, finishDay, NOTICE, PROFILE, RUN, STATS, serveBuiltPage, startRun, travel } from './built-page.mjs'
import { Game, Keyboard } from './driver.mjs'

/**
 * Swaps one part of the path in the expression for a notice, so that the two kinds are read in the
 * same way.
 */
const LASTING_NOTICE = NOTICE.replace('/Notice/', '/LastingNotice/')
const ROUTE_STOP = /ChooseNode\d+\/Btn$/
const built = serveBuiltPage()

/** A change of the profile, and the time that it takes to be written. */
async function earnCoins(game, coins) {
  await game.read(`${PROFILE}.addReviveCoin(${coins})`)
  await game.run(4)
}

it("plays a new player's first hour, from an empty storage to the record of the second run", async () => {
  const game = await built.openGame()
  const hand = new Keyboard(game)
  // The loading screen must be gone as well, and a second passes before the picture is checked.
  const see = async (screen) => {
    await game.until(`probe.isOpen('${screen}') && !probe.isOpen('UILoadingController')`)
    await game.run(1)
    await game.expectPicture()
  }
  /** Skips each talk on the way. */
  const reach = async (screen) => {
    const isTalking = `probe.isOpen('UITalkController')`
    await game.until(`${isTalking} || probe.isOpen('${screen}')`)
    // A further talk may open shortly after one has closed. The loop therefore ends only when a
    // full second has gone by without one.
    while (await game.read(`probe.stepUntil(() => ${isTalking}, 1)`)) {
      await game.run(1)
      await hand.tap('skip')
      await game.until(`!${isTalking}`, 3)
      // Without this wait, a gap of more than a second between a talk and the screen would end the
      // loop too early.
      await game.until(`${isTalking} || probe.isOpen('${screen}')`)
    }
    await see(screen)
  }
  // God mode has to be off before the blow. The way out then leads through the defeat, its
  // confirmation and the unlock screen.
  const loseRun = async () => {
    await game.run(5)
    await game.read(`${STATS}.setGodMode(false)`)
    await game.read(`${STATS}.changeHp(0, -1e6)`)
    await hand.press(/UIBattleDead.*BackBtn$/)
    await hand.press(/ConfirmBtn$/)
    await see('UIUnlockController')
    await hand.press(/UIUnlock.*ContinueBtn$/)
  }

  await game.takeOverTime({ isNewPlayer: true })
  await hand.press(/Languages.*English$/)
  await game.skipStory(hand)
  for (const [lesson, control] of [
    ['Move', 'right'],
    ['Sprint', 'dash'],
    ['Attack', 'attack'],
  ]) {
    await reach(`UIGuide${lesson}Controller`)
    await hand.tap(control, 0.3)
  }
  await loseRun()

  // Gives the lost run time to be written before the reload.
  await game.run(4)
  await game.reload({ isNewPlayer: true })
  await game.reachTitle(hand)
  await see('UILoginController')
  await game.reachRunSetup(hand)
  // The loss has brought a second character, and the dice never fall on the chosen one.
  await hand.press(/\/CharaBtn$/)
  await hand.press(/Chara.*RandomBtn$/)
  await hand.press(/CloseBtn$/)
  await startRun(game, hand)
  // The dice must have landed on the second character, 102, since the first one was chosen.
  expect(await game.read(`${STATS}.getCurPlayingRoleId(0)`)).toBe(102)
  await loseRun()

  await hand.press(/CloseBtn$/)
  await hand.press(/RecordBtn$/)
  await see('UIRecordController')
  // One record for each of the two lost runs, the first of which had to outlast the reload.
  expect(await game.read(`${PROFILE}.getBattleRecordDatas().length`)).toBe(2)
  await hand.press(/DetailBtn$/)
  await game.find(/UIRecord.*SwitchPage$/)
  expect(game.errors).toEqual([])
})

it('continues a run after a reload at the route map', async () => {
  const game = await built.openGame()
  const hand = new Keyboard(game)
  // Day, money, level and items as one list, read by the same expression before and after the
  // reload.
  const progress = `[${RUN}.getCurDayCount(), ${STATS}.getCurMoney(0), ${STATS}.getLevel(), ${STATS}.getOwnedInventoryIdList(0)]`
  await game.takeOverTime()
  await startRun(game, hand)
  await finishDay(game, hand)
  // The route map must be up before the progress is read, because that is where the run will be
  // taken up again.
  await game.find(ROUTE_STOP)
  const before = await game.read(progress)

  await game.reload()
  await game.reachTitle(hand)
  await hand.press(/ConfirmBtn$/)
  await game.find(ROUTE_STOP)
  expect(await game.read(progress)).toEqual(before)
  await travel(game, hand)
  await awaitDay(game, 2)
  expect(game.errors).toEqual([])
})

it('stops saving and says so when another tab has saved, but not when one was merely opened', async () => {
  // The tabs share one context, and so one storage, which is apart from that of the other tests.
  const tabs = await built.browser.newContext({ viewport: { width: 640, height: 360 } })
  onTestFinished(() => tabs.close())
  const openTab = async () => {
    const tab = await Game.open(tabs, built.url)
    await tab.takeOverTime()
    await tab.run(4)
    return tab
  }
  // The second tab opens when the first is already running, and neither has earned anything yet.
  const [first, second] = [await openTab(), await openTab()]
  await earnCoins(first, 5)
  // The first tab can still save, although another was opened after it.
  expect(await first.read(LASTING_NOTICE)).toBeFalsy()
  // The first tab has saved since this one was opened, so this change must bring up the notice
  // instead of being written.
  await earnCoins(second, 70)
  expect(await second.read(LASTING_NOTICE)).toContain('another window')
  await second.reload()
  // The reload takes up what the first tab wrote, so the 70 coins of the second are gone.
  expect(await second.read(`${PROFILE}.getReviveCoin()`)).toBe(await first.read(`${PROFILE}.getReviveCoin()`))
})

it('warns of a full storage, and saves as soon as there is room again', async () => {
  const game = await built.openGame()
  await game.takeOverTime()
  await game.run(4)
  // Done after the page has had four seconds to write its own first data, so that the ballast
  // takes what room is left.
  await game.read(() => probe.fillStorage())
  await earnCoins(game, 12_345)
  expect(await game.read(NOTICE)).toContain('storage is full')
  // The new sum is in memory but not yet in storage, and it must be the one found after the
  // reload.
  const coins = await game.read(`${PROFILE}.getReviveCoin()`)
  await game.read(() => localStorage.removeItem('ballast'))
  // No further change is made here, so the page has to try the failed write again by itself.
  await game.run(4)
  await game.reload()
  expect(await game.read(`${PROFILE}.getReviveCoin()`)).toBe(coins)
  // The failed write must be logged exactly once, and nothing else may be.
  expect(game.errors).toEqual([expect.stringContaining('storage is full')])
})
