// The page as it is shipped, played as a player would.
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { gzipSync } from 'node:zlib'
import { afterAll, beforeAll, expect, it, onTestFinished } from 'vitest'
import { launchBrowser } from '../../tools/lib/browser.mjs'
import { buildPage, pageFolder } from '../../tools/lib/build.mjs'
import { serve } from '../../tools/lib/serve.mjs'
import { Game, Gamepad, Keyboard, Mouse } from './driver.mjs'

const RUN = 'quorvane.BattleProcessManager.Instance'
const STATS = 'quorvane.CharaDataManager.Instance'
const PROFILE = 'quorvane.DataManager.Instance'
const HERO = 'quorvane.BattleObjectManager.Instance.getCharaController(0)'
const NOTICE = `quorvane.engine.scene.find('TopCanvas/Notice/Label')?.get(quorvane.Label).text`
const LASTING_NOTICE = NOTICE.replace('/Notice/', '/LastingNotice/')
const CHOICE_CARD = /UISkillSelect.*\/Card$/
const SHOP_CARD = /UIBattleShop.*\/Offer\d\/Btn$/
const ROUTE_STOP = /ChooseNode\d+\/Btn$/

let browser, site

beforeAll(async () => {
  await buildPage()
  site = await serve(pageFolder, 0)
  browser = await launchBrowser()
})

afterAll(async () => {
  await browser?.close()
  site?.server.close()
})

async function openGame(options) {
  const game = await Game.open(browser, site.url, options)
  onTestFinished(() => game.page.close())
  return game
}

async function awaitDay(game, day) {
  await game.until(`${RUN}.getCurDayCount() === ${day} && ${RUN}.isStarted && !probe.isOpen('UILoadingController')`)
  await game.read(`${STATS}.setGodMode(true)`)
}

/** From the splash, the title or the run setup. */
async function startRun(game, hand) {
  if (await game.isOpen('UISplashController')) await game.reachTitle(hand)
  if (await game.isOpen('UILoginController')) await game.reachRunSetup(hand)
  await hand.press(/StartBtn$/)
  await game.skipStory(hand)
  await travel(game, hand)
  await awaitDay(game, 1)
}

/** From the fight through every choice, the day's end and a purchase to the route map. */
async function finishDay(game, hand) {
  await game.read(`${STATS}.executeLevelUp()`)
  do {
    await game.until(`probe.isOpen('UISkillSelectController')`)
    await hand.press(CHOICE_CARD)
    await game.until(`!probe.isOpen('UISkillSelectController')`, 5)
    await game.until(`probe.isOpen('UISkillSelectController') || probe.isOpen('UIBattleDayEndController')`)
  } while (await game.isOpen('UISkillSelectController'))

  await game.read(`${STATS}.tryChangeMoney(0, 500)`)
  await hand.press(/NormalNode\/Btn$/)
  await game.find(SHOP_CARD)
  await game.expectPicture()
  const money = await game.read(`${STATS}.getCurMoney(0)`)
  await hand.press(SHOP_CARD)
  await game.until(`${STATS}.getCurMoney(0) < ${money}`, 2)
  await hand.press(/ExitShopBtn$/)
  await game.until(`probe.isOpen('UIBattleChooseController') && !probe.isOpen('UILoadingController')`)
}

/** A challenge is no day of the calendar, so it is passed over. */
async function travel(game, hand) {
  await game.until(`probe.isOpen('UIBattleChooseController') && !probe.isOpen('UILoadingController')`)
  const stops = `quorvane.UIManager.Instance.getUIControllerByName('UIBattleChooseController').openStops`
  await game.until(`${stops}.length > 0`)
  const id = await game.read(`${stops}.find((stop) => stop.kind !== quorvane.LayerChooseType.CHALLENGE).id`)
  await hand.press(new RegExp(`/ChooseNode${id}/Btn$`))
}

/** A change of the profile, and the time that it takes to be written. */
async function earnCoins(game, coins) {
  await game.read(`${PROFILE}.addReviveCoin(${coins})`)
  await game.run(4)
}

it('starts by itself, fetches no picture twice, keeps its frames coming and draws the splash', async () => {
  const game = await openGame()
  const isReady = () => probe.focus()?.path.includes('Languages') || probe.isOpen('UIStoryController')
  await game.page.waitForFunction(isReady, null, { polling: 100, timeout: 120_000 })
  const files = await game.read(() => performance.getEntriesByType('resource').map(({ name }) => name))
  const pictures = files.filter((file) => file.endsWith('.webp'))
  expect(pictures).toEqual([...new Set(pictures)])
  await game.read(() => probe.takeOverTime())
  await game.run(0.5)
  await game.expectPicture()
  expect(await game.page.isVisible('#notice')).toBe(false)
  expect(game.errors).toEqual([])
})

it.each([
  ['keyboard', Keyboard],
  ['gamepad', Gamepad],
  ['mouse', Mouse],
])('is played from the splash to the result with the %s alone', async (_name, Hand) => {
  const game = await openGame()
  const hand = new Hand(game)
  await game.takeOverTime()
  await game.reachTitle(hand)
  await game.reachRunSetup(hand)
  await hand.press(/WeaponBtn$/)
  await hand.press(/Weapon.*RandomBtn$/)
  await hand.press(/CloseBtn$/)
  await startRun(game, hand)
  expect(await game.read(`${STATS}.getOwnedSkillIdList(0)`)).not.toContain(101)

  await game.run(1)
  const startX = await game.read(`${HERO}.node.x`)
  await hand.walkRight(1)
  expect(await game.read(`${HERO}.node.x`)).toBeGreaterThan(startX + 100)
  await game.expectPicture()

  await finishDay(game, hand)
  await travel(game, hand)
  await awaitDay(game, 2)

  await hand.pause()
  await hand.press(/BackBtn$/)
  await hand.press(/CancelBtn$/)
  await game.until(`!probe.isOpen('UIConfirmController')`, 2)
  await hand.press(/ContinueBtn$/)
  await game.until('quorvane.GameManager.Instance.isBattleInputLive()', 2)

  await game.read(`${STATS}.setGodMode(false)`)
  await game.read(`${STATS}.changeHp(0, -1e6)`)
  await hand.press(/UIBattleDead.*BackBtn$/)
  await game.expectPicture()
  await hand.press(/ConfirmBtn$/)
  await game.find(/StartBtn$/)
  await hand.focus?.()
  expect(game.errors).toEqual([])
})

it("plays a new player's first hour, from an empty storage to the record of the second run", async () => {
  const game = await openGame()
  const hand = new Keyboard(game)
  const see = async (screen) => {
    await game.until(`probe.isOpen('${screen}') && !probe.isOpen('UILoadingController')`)
    await game.run(1)
    await game.expectPicture()
  }
  /** Skips each talk on the way. */
  const reach = async (screen) => {
    const isTalking = `probe.isOpen('UITalkController')`
    await game.until(`${isTalking} || probe.isOpen('${screen}')`)
    while (await game.read(`probe.stepUntil(() => ${isTalking}, 1)`)) {
      await game.run(1)
      await hand.tap('skip')
      await game.until(`!${isTalking}`, 3)
      await game.until(`${isTalking} || probe.isOpen('${screen}')`)
    }
    await see(screen)
  }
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
  expect(await game.read(`${STATS}.getCurPlayingRoleId(0)`)).toBe(102)
  await loseRun()

  await hand.press(/CloseBtn$/)
  await hand.press(/RecordBtn$/)
  await see('UIRecordController')
  expect(await game.read(`${PROFILE}.getBattleRecordDatas().length`)).toBe(2)
  await hand.press(/DetailBtn$/)
  await game.find(/UIRecord.*SwitchPage$/)
  expect(game.errors).toEqual([])
})

it('plays music and effects that are not silent', async () => {
  const game = await openGame()
  await game.takeOverTime()
  await startRun(game, new Keyboard(game))
  await game.run(10)
  await game.page.waitForFunction(() => probe.sounds().at(-1)?.state === 'running', null, { polling: 100 })
  const sounds = await game.read(() => probe.sounds())
  expect(sounds.filter((sound) => sound.loop).length).toBeGreaterThan(0)
  expect(sounds.filter((sound) => !sound.loop).length).toBeGreaterThan(10)
  expect(sounds.filter((sound) => sound.peak < 0.01)).toEqual([])
})

it('is silent while the tab is hidden, and sounds again afterwards', async () => {
  const game = await openGame()
  const awaitState = (state) =>
    game.page.waitForFunction((wanted) => probe.sounds().at(-1)?.state === wanted, state, { polling: 100 })
  const setHidden = (value) =>
    game.read((hidden) => {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, value)
  const rings = async () => {
    const before = await game.read('probe.sounds().length')
    await game.read(`quorvane.AudioManager.Instance.playSound('ui_bell_ring')`)
    await game.run(0.1)
    return (await game.read('probe.sounds().length')) > before
  }
  await game.takeOverTime()
  await startRun(game, new Keyboard(game))
  await awaitState('running')
  await setHidden(true)
  await awaitState('suspended')
  expect(await rings()).toBe(false)
  await setHidden(false)
  await awaitState('running')
  expect(await rings()).toBe(true)
})

it('logs no error when the system takes a touch away', async () => {
  const game = await openGame()
  const devTools = await game.page.context().newCDPSession(game.page)
  await game.takeOverTime()
  await devTools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 50, y: 50 }] })
  await devTools.send('Input.dispatchTouchEvent', { type: 'touchCancel', touchPoints: [] })
  await game.run(0.5)
  expect(game.errors).toEqual([])
})

it('binds a key of the browser without its work, and has the browser ask when a dash with Ctrl closes the page', async () => {
  const game = await openGame()
  const { keyboard } = game.page
  const bindDash = async (key) => {
    await game.read('quorvane.GameManager.Instance.bindFuncButton(0, quorvane.FuncButtonType.SPRINT)')
    await keyboard.press(key)
  }
  await game.takeOverTime()
  await game.run(1)
  await game.read(() => addEventListener('keydown', (press) => (window.isKept = press.defaultPrevented)))
  await keyboard.press('F5')
  expect(await game.read('isKept')).toBe(false)
  await bindDash('F5')
  expect(await game.read('isKept')).toBe(true)

  await bindDash('ControlLeft')
  await keyboard.down('ControlLeft')
  const question = game.page.waitForEvent('dialog')
  await game.read(() => void setTimeout(() => location.reload()))
  await (await question).dismiss()
})

it('continues a run after a reload at the route map', async () => {
  const game = await openGame()
  const hand = new Keyboard(game)
  const progress = `[${RUN}.getCurDayCount(), ${STATS}.getCurMoney(0), ${STATS}.getLevel(), ${STATS}.getOwnedInventoryIdList(0)]`
  await game.takeOverTime()
  await startRun(game, hand)
  await finishDay(game, hand)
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
  const tabs = await browser.newContext({ viewport: { width: 640, height: 360 } })
  onTestFinished(() => tabs.close())
  const openTab = async () => {
    const tab = await Game.open(tabs, site.url)
    await tab.takeOverTime()
    await tab.run(4)
    return tab
  }
  const [first, second] = [await openTab(), await openTab()]
  await earnCoins(first, 5)
  expect(await first.read(LASTING_NOTICE)).toBeFalsy()
  await earnCoins(second, 70)
  expect(await second.read(LASTING_NOTICE)).toContain('another window')
  await second.reload()
  expect(await second.read(`${PROFILE}.getReviveCoin()`)).toBe(await first.read(`${PROFILE}.getReviveCoin()`))
})

it('warns of a full storage, and saves as soon as there is room again', async () => {
  const game = await openGame()
  await game.takeOverTime()
  await game.run(4)
  await game.read(() => probe.fillStorage())
  await earnCoins(game, 12_345)
  expect(await game.read(NOTICE)).toContain('storage is full')
  const coins = await game.read(`${PROFILE}.getReviveCoin()`)
  await game.read(() => localStorage.removeItem('ballast'))
  await game.run(4)
  await game.reload()
  expect(await game.read(`${PROFILE}.getReviveCoin()`)).toBe(coins)
  expect(game.errors).toEqual([expect.stringContaining('storage is full')])
})

// Traditional Chinese has the largest font, and needs the Han readings besides.
it.each([
  ['English', 'en-US', ['en']],
  ['ChineseTraditional', 'zh-TW', ['han', 'zh-Hant']],
])(
  'has loaded at most 10 MB when the first day starts, however long the player dawdles: %s',
  async (language, locale, tables) => {
    const game = await openGame({ locale })
    await game.takeOverTime()
    const hand = new Keyboard(game)
    await game.run(30)
    await game.reachTitle(hand, language)
    await game.run(60)
    await startRun(game, hand)
    const files = await game.read(() =>
      performance.getEntries().map(({ name, encodedBodySize = 0 }) => ({ name, size: encodedBodySize })),
    )
    const total = files.reduce((sum, { size }) => sum + size, 0)
    expect(total).toBeGreaterThan(1e6)
    expect(total).toBeLessThanOrEqual(10e6)
    expect(files.flatMap(({ name }) => name.match(/texts-(.+)-[\w-]{8}\.js$/)?.[1] ?? []).sort()).toEqual(tables)
  },
)

it('has at most 600 kB of compressed code besides its rows, texts and tables', () => {
  const folder = join(pageFolder, 'assets')
  const code = readdirSync(folder).filter((file) => file.endsWith('.js') && !/^(rows|texts|tables)-/.test(file))
  const sizes = code.map((file) => gzipSync(readFileSync(join(folder, file))).length)
  expect(sizes.reduce((sum, size) => sum + size)).toBeLessThanOrEqual(600e3)
})

it.each([
  ['a picture page of the start-up', /always-figures\./],
  ['a picture page of the battle', /place-1001\./],
  ['the sounds', /\.ogg/],
])('says so and goes on without %s', async (_name, broken) => {
  const game = await openGame({ broken })
  await game.takeOverTime()
  // Game time does not wait for downloads that began before it was taken over.
  await expect.poll(() => game.errors.join(), { timeout: 40_000 }).toMatch(/could not be loaded/)
  await game.until(`${NOTICE}?.includes('could not be loaded')`, 5)
  await startRun(game, new Keyboard(game))
  await game.until('quorvane.BattleObjectManager.Instance.getAllEnemy().length > 0')
  await game.expectPicture()
  expect(game.errors.filter((error) => !/could not be loaded|Failed to load resource/.test(error))).toEqual([])
})

it('says in its own style how to start it, when opened from a folder', async () => {
  const page = await browser.newPage({ viewport: { width: 640, height: 360 } })
  onTestFinished(() => page.close())
  await page.goto(pathToFileURL(join(pageFolder, 'index.html')).href)
  await page.waitForSelector('#notice button', { state: 'visible' })
  expect(await page.textContent('#notice p')).toContain('npm start')
  expect((await page.locator('#notice').boundingBox()).height).toBe(360)
})
