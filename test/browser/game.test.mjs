// The page as it is shipped: how it starts, loads, sounds and copes with what is missing.
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { gzipSync } from 'node:zlib'
import { expect, it, onTestFinished } from 'vitest'
import { PATIENCE_MILLISECONDS } from '../../tools/lib/browser.mjs'
import { pageFolder } from '../../tools/lib/build.mjs'
import { NOTICE, serveBuiltPage, startRun } from './built-page.mjs'
import { Keyboard } from './driver.mjs'

const built = serveBuiltPage()

it('starts by itself, fetches no picture twice, keeps its frames coming and draws the splash', async () => {
  const game = await built.openGame()
  // A first visit may ask for the language or go straight to the story, so either counts as
  // started.
  const isReady = () => probe.focus()?.path.includes('Languages') || probe.isOpen('UIStoryController')
  await game.page.waitForFunction(isReady, null, { polling: 100 })
  const files = await game.read(() => performance.getEntriesByType('resource').map(({ name }) => name))
  const pictures = files.filter((file) => file.endsWith('.webp'))
  // A set drops repeats, so the lists are equal only if each address occurs once.
  expect(pictures).toEqual([...new Set(pictures)])
  // Not earlier, because up to here the page's own frame loop has to bring the game along.
  await game.read(() => probe.takeOverTime())
  await game.run(0.5)
  await game.expectPicture()
  expect(await game.page.isVisible('#notice')).toBe(false)
  expect(game.errors).toEqual([])
})

it('plays music and effects that are not silent', async () => {
  const game = await built.openGame()
  await game.takeOverTime()
  await startRun(game, new Keyboard(game))
  await game.run(10)
  // The audio context starts in real time, which stepping the game does not advance, hence the
  // polling.
  await game.page.waitForFunction(() => probe.sounds().at(-1)?.state === 'running', null, { polling: 100 })
  const sounds = await game.read(() => probe.sounds())
  expect(sounds.filter((sound) => sound.loop).length).toBeGreaterThan(0)
  expect(sounds.filter((sound) => !sound.loop).length).toBeGreaterThan(10)
  expect(sounds.filter((sound) => sound.peak < 0.01)).toEqual([])
})

it('is silent while the tab is hidden, and sounds again afterwards', async () => {
  const game = await built.openGame()
  const awaitState = (state) =>
    game.page.waitForFunction((wanted) => probe.sounds().at(-1)?.state === wanted, state, { polling: 100 })
  // The property is replaced and the event sent by hand, as the tab is not really hidden.
  // `configurable` lets the second call define it again.
  const setHidden = (value) =>
    game.read((hidden) => {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, value)
  // Tells whether asking for a sound starts one, by the number of sounds that the probe knows
  // before and after.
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
  const game = await built.openGame()
  // The page's own touch interface only taps. A cancelled touch has to be sent through the
  // DevTools protocol, where `touchCancel` carries no points.
  const devTools = await game.page.context().newCDPSession(game.page)
  await game.takeOverTime()
  await devTools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 50, y: 50 }] })
  await devTools.send('Input.dispatchTouchEvent', { type: 'touchCancel', touchPoints: [] })
  await game.run(0.5)
  expect(game.errors).toEqual([])
})

it('binds a key of the browser without its work, and has the browser ask when a dash with Ctrl closes the page', async () => {
  const game = await built.openGame()
  const { keyboard } = game.page
  // After `bindFuncButton` the next key pressed is the one that gets bound, so nothing may be
  // pressed in between.
  const bindDash = async (key) => {
    await game.read('quorvane.GameManager.Instance.bindFuncButton(0, quorvane.FuncButtonType.SPRINT)')
    await keyboard.press(key)
  }
  await game.takeOverTime()
  await game.run(1)
  // Listens on the window after the game has set itself up, to see whether the key's usual work
  // has been prevented.
  await game.read(() => addEventListener('keydown', (press) => (window.isKept = press.defaultPrevented)))
  await keyboard.press('F5')
  expect(await game.read('isKept')).toBe(false)
  await bindDash('F5')
  expect(await game.read('isKept')).toBe(true)

  await bindDash('ControlLeft')
  // Stays down during the reload, since the question depends on the key being held.
  await keyboard.down('ControlLeft')
  const question = game.page.waitForEvent('dialog')
  // Put off by a timer so that `read` can return first; the dialog would otherwise hold up the
  // very call that caused it.
  await game.read(() => void setTimeout(() => location.reload()))
  await (await question).dismiss()
})

// Traditional Chinese has the largest font, and needs the Han readings besides.
it.each([
  ['English', 'en-US', ['en']],
  ['ChineseTraditional', 'zh-TW', ['han', 'zh-Hant']],
])(
  'has loaded at most 10 MB when the first day starts, however long the player dawdles: %s',
  async (language, locale, tables) => {
    const game = await built.openGame({ locale })
    await game.takeOverTime()
    const hand = new Keyboard(game)
    await game.run(30)
    await game.reachTitle(hand, language)
    await game.run(60)
    await startRun(game, hand)
    // All entries and not just the resources, so that the page itself is counted. Entries without
    // a body size count as 0, the others with their size as transferred, before decompression.
    const files = await game.read(() =>
      performance.getEntries().map(({ name, encodedBodySize = 0 }) => ({ name, size: encodedBodySize })),
    )
    const total = files.reduce((sum, { size }) => sum + size, 0)
    // Were the sizes reported as 0, the upper limit alone would be met without meaning anything.
    expect(total).toBeGreaterThan(1e6)
    expect(total).toBeLessThanOrEqual(10e6)
    // The last eight characters before the ending are cut off as the build's hash:
    // `texts-zh-Hant-1a2b3c4d.js` gives `zh-Hant`. Other files give an empty list, which `flatMap`
    // drops.
    expect(files.flatMap(({ name }) => name.match(/texts-(.+)-[\w-]{8}\.js$/)?.[1] ?? []).sort()).toEqual(tables)
  },
)

it('has at most 600 kB of compressed code besides its rows, texts and tables', () => {
  const folder = join(pageFolder, 'assets')
  const code = readdirSync(folder).filter((file) => file.endsWith('.js') && !/^(rows|texts|tables)-/.test(file))
  // Each file is compressed by itself, as each is fetched by itself.
  const sizes = code.map((file) => gzipSync(readFileSync(join(folder, file))).length)
  // There is no starting value, so a folder without any such file throws instead of passing with a
  // sum of 0.
  expect(sizes.reduce((sum, size) => sum + size)).toBeLessThanOrEqual(600e3)
})

it.each([
  ['a picture page of the start-up', /always-figures\./],
  ['a picture page of the battle', /place-1001\./],
  ['the sounds', /\.ogg/],
])('says so and goes on without %s', async (_name, broken) => {
  const game = await built.openGame({ broken })
  await game.takeOverTime()
  // Game time does not wait for downloads that began before it was taken over.
  await expect.poll(() => game.errors.join(), { timeout: PATIENCE_MILLISECONDS }).toMatch(/could not be loaded/)
  await game.until(`${NOTICE}?.includes('could not be loaded')`, 5)
  await startRun(game, new Keyboard(game))
  await game.until('quorvane.BattleObjectManager.Instance.getAllEnemy().length > 0')
  await game.expectPicture()
  // The failed download logs errors of its own, from the game and from the browser; anything
  // beyond these two would be a consequence that the game did not cope with.
  expect(game.errors.filter((error) => !/could not be loaded|Failed to load resource/.test(error))).toEqual([])
})

// Browsers refuse to load module scripts from `file:` addresses, so the notice has to appear
// without the game's code.
it('says in its own style how to start it, when opened from a folder', async () => {
  const page = await built.browser.newPage({ viewport: { width: 640, height: 360 } })
  // Registered at once, so that the page is closed even if an expectation fails.
  onTestFinished(() => page.close())
  await page.goto(pathToFileURL(join(pageFolder, 'index.html')).href)
  await page.waitForSelector('#notice button', { state: 'visible' })
  expect(await page.textContent('#notice p')).toContain('npm start')
  // The full height of the window, which shows that the notice's styles apply here too.
  expect((await page.locator('#notice').boundingBox()).height).toBe(360)
})
