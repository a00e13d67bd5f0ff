// Two browsers play one run through the page's own room server.
import { execFile, execFileSync, spawnSync } from 'node:child_process'
import { promisify } from 'node:util'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { launchBrowser } from '../../tools/lib/browser.mjs'
import { pageFolder } from '../../tools/lib/build.mjs'
import { serve } from '../../tools/lib/serve.mjs'
import { openTwo } from './two-browsers.mjs'

const RUN = 'quorvane.BattleProcessManager.Instance'
const STATS = 'quorvane.CharaDataManager.Instance'
const PROFILE = 'quorvane.DataManager.Instance'
const NETWORK = 'quorvane.NetworkManager.Instance'
const OWN = `${PROFILE}.getOnlineSelfCharaIndex()`
/**
 * Gives both players' skills, modules and items of a level above 0 as one string, so that the
 * builds can be compared between two pages, or within one page over time.
 */
const BUILDS = `JSON.stringify([0, 1].map((player) => [${STATS}.getRawOwnedSkillIds(player), ${STATS}.getRawOwnedModuleIds(player),
  ${STATS}.getRawOwnedInventoryIds(player)].map((owned) => [...owned].filter(([, level]) => level > 0))))`

/** A browser makes no direct channel over the loopback alone. This network has one more interface, and no way out. */
const OWN_NETWORK = `ip link set lo up && ip link add near type veth peer name far && ip link set near up &&
  ip link set far up && ip address add 192.0.2.1/24 dev near && ip route add default via 192.0.2.2 &&
  ip rule add lookup local priority 9 && ip rule delete priority 0`
const isInOwnNetwork = Boolean(process.env.IN_OWN_NETWORK)
/**
 * Tries the network once while the tests are being collected. Inside such a network it is false,
 * which keeps the test that starts a second run from starting another within it.
 */
const canMakeNetwork = !isInOwnNetwork && spawnSync('unshare', ['-rn', 'sh', '-c', OWN_NETWORK]).status === 0

let browser, site

beforeAll(async () => {
  // The room server gets a fixed value in place of chance, so that a failure can be repeated.
  site = await serve(pageFolder, 0, { random: () => 0.5 })
  browser = await launchBrowser()
})

afterAll(async () => {
  await browser?.close()
  site?.stop()
})

/**
 * Acts on one game after the other. Waiting for either game steps its partner too, so acting on
 * both at once would have two callers stepping the same pages.
 */
async function each(games, act) {
  for (const game of games) await act(game)
}

/**
 * The tests of this file run concurrently, so the hook that closes the pages comes from the test's
 * own context. The host must have its room before the guest refreshes the list, and the three
 * seconds let both pages play on in between.
 */
async function meet({ onTestFinished }) {
  const games = await openTwo(browser, site.url)
  onTestFinished(() => each(games, ({ page }) => page.close()))
  const [host, guest] = games
  await host.press(/CreateRoomBtn$/)
  await host.reach('UIMainController')
  await guest.run(3)
  await guest.press(/RefreshBtn$/)
  await guest.press(/UIOnlineItem1\/JoinBtn$/)
  await guest.reach('UIMainController')
  return games
}

/** The route follows from the room's number, and only an ordinary stop is sure to be a day of the calendar. */
async function travelToDay(games, day) {
  const stops = `quorvane.UIManager.Instance.getUIControllerByName('UIBattleChooseController').openStops`
  await each(games, (game) => game.reach('UIBattleChooseController'))
  await each(games, (game) => game.until(`${stops}.length > 0`))
  // Read from the host alone and pressed on both pages, so that the two players choose the same
  // stop.
  const id = await games[0].read(`${stops}.find((stop) => stop.kind === quorvane.LayerChooseType.NORMAL).id`)
  await each(games, (game) => game.press(new RegExp(`/ChooseNode${id}/Btn$`)))
  await each(games, (game) => game.until(`${RUN}.getCurDayCount() === ${day} && ${RUN}.getGameProcessTime() > 0`))
  // Set again on each journey, because falling together turns it off.
  await each(games, (game) => game.read(`${STATS}.setGodMode(true)`))
}

async function startRun(games) {
  await each(games, (game) => game.press(/\/PrepareBtn$/))
  await travelToDay(games, 1)
}

/**
 * The host's screen decides when the day is over. Each round waits up to a second for that, then
 * takes the first card wherever a choice is open, for at most 60 rounds. Reaching that limit
 * raises no error here; the next press has to find its button.
 */
async function takeChoicesUntilDayEnd(games) {
  const [choosing, ended] = ['UISkillSelectController', 'UIBattleDayEndController'].map(
    (name) => `probe.isOpen('${name}')`,
  )
  for (let round = 0; round < 60 && !(await games[0].stepUntil(ended, 1)); round++) {
    for (const game of games) if (await game.read(choosing)) await game.press(/UISkillSelect.*\/Card$/)
    await games[0].run(1)
  }
}

/**
 * Each page strikes down its own character, after god mode is off. Both must have fallen before
 * either is waited for.
 */
async function fallTogether(games) {
  await each(games, (game) => game.read(`${STATS}.setGodMode(false), ${STATS}.changeHp(${OWN}, -1e6)`))
  await each(games, (game) =>
    game.until(`quorvane.UIManager.Instance.getUIControllerByName('UIBattleDeadController')?.isReady`),
  )
}

async function drawOnMap(game) {
  await game.press(/DrawBtn$/)
  const { mouse } = game.page
  await mouse.move(100, 150)
  await mouse.down()
  // Each move is followed by 0.1 s of game time, so that the stroke is spread over several frames
  // instead of jumping to its end.
  for (const x of [120, 140, 160]) await mouse.move(x, 160).then(() => game.run(0.1))
  await mouse.up()
  await game.press(/DrawBtn$/)
}

it.skipIf(isInOwnNetwork).concurrent(
  'plays from the lobby through two days, a defeat and its retry back to the lobby',
  async (test) => {
    const games = await meet(test)
    const [host, guest] = games
    // Keeps the number of the player that the event names. The guest is player 1, which is what
    // the host waits for after the guest's press.
    await host.read(
      `quorvane.EventManager.Instance.on('ONLINE_CHAT_ACTION', (player) => (window.tickled = player), window)`,
    )
    await guest.press(/Show\/P2\/.*CharaUIObj.*\/Btn$/)
    await host.until('window.tickled === 1', 2)
    await startRun(games)

    // The guest's character as the host sees it, so the walk has to cross the connection within a
    // second of game time to count.
    const guestOnHost = 'quorvane.BattleObjectManager.Instance.getCharaNode(1).x'
    const startX = await host.read(guestOnHost)
    await guest.mouse.walkRight(1)
    await host.until(`${guestOnHost} > ${startX + 100}`, 1)
    await guest.until('quorvane.BattleObjectManager.Instance.getEnemyNum() > 0', 10)
    await guest.expectPicture()
    // Called on the host alone, while the choices that follow are taken on whichever page shows
    // them.
    await host.read(`${STATS}.executeLevelUp()`)
    await takeChoicesUntilDayEnd(games)

    await each(games, (game) => game.read(`${STATS}.tryChangeMoney(${OWN}, 500)`))
    await each(games, (game) => game.press(/NormalNode\/Btn$/))
    // Taken before the guest buys, so that the wait below ends when the purchase has changed the
    // build that the host knows.
    const beforeShop = await host.read(BUILDS)
    await guest.press(/UIBattleShop.*\/Offer\d\/Btn$/)
    await host.until(`${BUILDS} !== '${beforeShop}'`, 2)
    await each(games, (game) => game.press(/ExitShopBtn$/))
    await host.reach('UIBattleChooseController')
    await drawOnMap(guest)
    await host.until(`${PROFILE}.getDrawData(1)?.length > 0`, 2)
    await travelToDay(games, 2)
    // After a day of choices and a purchase, both pages must hold the same builds for both
    // players.
    expect(await guest.read(BUILDS)).toBe(await host.read(BUILDS))

    await fallTogether(games)
    await each(games, (game) => game.press(/RetryBtn$/))
    // The retry leads to the route map again and to day 2, not to day 3.
    await travelToDay(games, 2)
    await fallTogether(games)
    await each(games, (game) => game.press(/Buttons\/BackBtn$/))
    await each(games, (game) => game.reach('UIMainController'))
    // The unlock screen may or may not come up, so it gets a second to appear and is closed if it
    // does.
    if (await host.stepUntil(`probe.isOpen('UIUnlockController')`, 1)) await host.press(/UIUnlock.*ContinueBtn$/)
    await host.press(/CloseBtn$/)
    await each(games, (game) => game.reach('UIOnlineController'))
    // Once both players are back in the lobby, the server must have given up their room.
    expect(site.rooms.core.counts.rooms).toBe(0)
    expect(games.flatMap(({ errors }) => errors)).toEqual([])
  },
)

it.runIf(isInOwnNetwork).concurrent(
  'opens the direct channel, and goes on through the server when it is cut',
  async (test) => {
    const games = await meet(test)
    const [host, guest] = games
    await each(games, (game) => game.until(`${NETWORK}.isPeerOpen()`))
    await startRun(games)
    let relayed = 0
    const { core } = site.rooms
    const receive = core.receive.bind(core)
    // Counts the frames whose third byte is 20 on their way into the server and passes each one
    // on. The sum stands in the argument list, so it is raised before the real method runs.
    core.receive = (client, frame) => receive(client, frame, (relayed += Number(frame[2] === 20)))
    // The guest's clock must pass the host's present reading by more than 1 within three seconds,
    // which shows that the run goes on for the guest.
    const expectClockToRun = async () =>
      guest.until(`${RUN}.getGameProcessTime() > ${await host.read(`${RUN}.getGameProcessTime() + 1`)}`, 3)
    await expectClockToRun()
    expect(relayed).toBe(0)

    // Drops UDP, which carries the direct channel, while the TCP connection to the server stays
    // up. The rule works on local addresses because the network's setup moved the local table from
    // priority 0 to 9, behind this rule's 1.
    execFileSync('ip', 'rule add ipproto udp blackhole priority 1'.split(' '))
    await each(games, (game) => game.until(`!${NETWORK}.isPeerOpen()`, 8))
    await expectClockToRun()
    expect(relayed).toBeGreaterThan(0)
    expect(games.flatMap(({ errors }) => errors)).toEqual([])
  },
)

it.runIf(canMakeNetwork).concurrent('passes the test of the direct channel in a network of its own', async () => {
  const again = `node node_modules/vitest/vitest.mjs run --project=browser online.test.mjs`
  const env = { ...process.env, IN_OWN_NETWORK: '1', NO_COLOR: '1' }
  // A failed run rejects with an error that carries the same two outputs, so catching it lets the
  // expectation below print what went wrong.
  const run = await promisify(execFile)('unshare', ['-rn', 'sh', '-c', `${OWN_NETWORK} && ${again}`], { env }).catch(
    (error) => error,
  )
  // One test is expected to pass, because the other two are skipped inside the network. Colours
  // are turned off above, since their codes could split the words that are looked for.
  expect(run.stdout + run.stderr).toMatch(/Tests {2}1 passed/)
})
