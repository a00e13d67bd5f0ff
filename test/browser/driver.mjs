// Plays the built page through the browser's own input events. Game time passes only when the driver steps it.
import { fileURLToPath } from 'node:url'
import { expect } from 'vitest'
import { openPage, waitForGame } from '../../tools/lib/browser.mjs'

const PROBE = fileURLToPath(new URL('page-probe.mjs', import.meta.url))
/** Small, since drawing is done in software. */
const WINDOW = { width: 640, height: 360 }
/**
 * Counted in game time, since `until` hands it to the probe's stepping.
 */
const PATIENCE_SECONDS = 90
const MOST_FOCUS_STEPS = 40
/**
 * Unit steps on the screen with y growing downwards; `press` multiplies them with the distance to
 * its target.
 */
const DIRECTIONS = { up: [0, -1], down: [0, 1], left: [-1, 0], right: [1, 0] }
const KEYS = {
  up: 'KeyW',
  down: 'KeyS',
  left: 'KeyA',
  right: 'KeyD',
  confirm: 'Enter',
  pause: 'Escape',
  dash: 'Space',
  attack: 'KeyQ',
  skip: 'KeyE',
}
/**
 * Indexes of the standard gamepad layout. Dash, attack and skip have none here, so `Gamepad.hold`
 * takes only these six controls.
 */
const PAD_BUTTONS = { up: 12, down: 13, left: 14, right: 15, confirm: 0, pause: 9 }

export class Game {
  /** Requests that match `broken` fail. The page's own frame loop runs until `takeOverTime`. */
  static async open(browser, url, { broken, locale = 'en-US' } = {}) {
    // Init scripts run before the page's own scripts on every load, so the probe is there again
    // after `reload`.
    const prepare = async (page) => {
      await page.addInitScript({ path: PROBE })
      if (broken) await page.route(broken, (route) => route.abort())
    }
    return Object.assign(new Game(), await openPage(browser, url, { ...WINDOW, prepare, locale }))
  }

  /**
   * A function is sent as source text: it sees the page's globals but no variables of the test,
   * which have to come in as `argument`.
   */
  read(script, argument) {
    return this.page.evaluate(script, argument)
  }

  /** The tutorial counts as done, unless the player is new. */
  async takeOverTime({ isNewPlayer = false } = {}) {
    // Time still runs by itself here, so this polls the page instead of stepping it.
    await this.page.waitForFunction(() => probe.isOpen('UISplashController'), null, { polling: 50 })
    await this.read(() => probe.takeOverTime())
    if (!isNewPlayer) await this.read(() => quorvane.DataManager.Instance.setGuideStage(quorvane.GuideStage.ALL_DONE))
  }

  async reload(options) {
    // A new load starts with the page's own frame loop again, so time has to be taken over once
    // more.
    await this.page.reload()
    await waitForGame(this.page, this.errors)
    await this.takeOverTime(options)
  }

  run(seconds) {
    // The condition never holds, so the whole span is stepped through.
    return this.read((time) => probe.stepUntil(() => false, time), seconds)
  }

  /** Steps until an expression holds in the page. */
  async until(expression, seconds = PATIENCE_SECONDS) {
    if (await this.read(`probe.stepUntil(() => ${expression}, ${seconds})`)) return
    const screens = await this.read(() => quorvane.UIManager.Instance.getOpenedNames())
    throw new Error(`Still waiting for ${expression}\nOpen: ${screens.join(', ')}\n${this.errors.join('\n')}`)
  }

  /** Waits until a widget is there and the game takes input. */
  async find(pattern) {
    // The pattern is written into the expression as a regular expression literal: /LoginBtn$/
    // becomes `probe.widget(/LoginBtn$/)`.
    await this.until(`probe.widget(${pattern}) && !quorvane.GameManager.Instance.isLockingSelectable()`)
    await this.run(0.6)
    // Read anew after the wait, because the widget may have moved meanwhile and the hands aim at
    // its x and y.
    return this.read(`probe.widget(${pattern})`)
  }

  /** Past the splash, with its question for the language if it asks, and past the opening story. */
  async reachTitle(hand, language = 'English') {
    const choice = new RegExp(`Languages.*${language}$`)
    await this.until(`probe.widget(${choice}) || probe.isOpen('UIStoryController')`)
    if (!(await this.isOpen('UIStoryController'))) await hand.press(choice)
    await this.skipStory(hand)
    await this.until(`probe.isOpen('UILoginController') && !probe.isOpen('UILoadingController')`)
  }

  async skipStory(hand) {
    await this.until(`probe.isOpen('UIStoryController') && !probe.isOpen('UILoadingController')`)
    await hand.pressAnywhere()
    await hand.pressAnywhere()
  }

  async reachRunSetup(hand) {
    await hand.press(/LoginBtn$/)
    await hand.press(/SinglePlayBtn$/)
    await this.until(`probe.isOpen('UIMainController') && !probe.isOpen('UILoadingController')`)
  }

  isOpen(screen) {
    return this.read((name) => probe.isOpen(name), screen)
  }

  async expectPicture() {
    expect(await this.read(() => probe.countColours())).toBeGreaterThan(50)
  }
}

/** Reaches every widget by steps of the focus, which has to be in sight before and after each of them. */
class FocusHand {
  constructor(game) {
    this.game = game
  }

  async focus() {
    // Gives the focus one second of game time to come into sight, and throws if it does not.
    await this.game.until('probe.focus()', 1)
    return this.game.read(() => probe.focus())
  }

  /**
   * Walks greedily: from each focus it takes the untried direction that leads most towards the
   * target. With the target 200 to the right and 20 below, right gains 200, down 20, up -20 and
   * left -200, so right comes first and down is next if the focus stays where it was.
   */
  async press(pattern) {
    const target = await this.game.find(pattern)
    // Holds pairs of place and direction. No pair is tried twice, so the search cannot go round in
    // circles, and a widget that sends the focus back is left another way.
    const tried = new Set()
    for (let focus = await this.focus(); focus.path !== target.path; focus = await this.focus()) {
      const gain = (way) => DIRECTIONS[way][0] * (target.x - focus.x) + DIRECTIONS[way][1] * (target.y - focus.y)
      const untried = Object.keys(DIRECTIONS).filter((way) => !tried.has(focus.path + way))
      const [way] = untried.sort((a, b) => gain(b) - gain(a))
      if (!way || tried.size > MOST_FOCUS_STEPS) throw new Error(`No way from ${focus.path} to ${target.path}`)
      tried.add(focus.path + way)
      await this.tap(way)
    }
    await this.tap('confirm')
  }

  pressAnywhere() {
    return this.tap('confirm')
  }

  pause() {
    return this.tap('pause')
  }

  /**
   * Game time has to pass both while the control is down and after its release; otherwise the game
   * would get no frame in which to notice either, and two taps in a row could look like one.
   */
  async tap(control, seconds = 0.05) {
    await this.hold(control, true)
    await this.game.run(seconds)
    await this.hold(control, false)
    await this.game.run(0.05)
  }
}

export class Keyboard extends FocusHand {
  hold(control, isDown) {
    return this.game.page.keyboard[isDown ? 'down' : 'up'](KEYS[control])
  }

  walkRight(seconds) {
    return this.tap('right', seconds)
  }
}

export class Gamepad extends FocusHand {
  /**
   * `evaluate` passes a single argument, hence the pair. The pad is marked as connected here, so
   * the first press also plugs it in.
   */
  hold(control, isDown) {
    return this.game.read(
      ([index, value]) => {
        probe.pad.connected = true
        probe.pad.buttons[index].value = value
      },
      [PAD_BUTTONS[control], Number(isDown)],
    )
  }

  /**
   * Pushes the first axis fully to the right. It does not connect the pad itself, but relies on an
   * earlier press having done so.
   */
  async walkRight(seconds) {
    await this.game.read(() => (probe.pad.axes[0] = 1))
    await this.game.run(seconds)
    await this.game.read(() => (probe.pad.axes[0] = 0))
  }
}

/**
 * Offers the same calls as the other hands but goes straight to a widget's place, so it has no
 * `focus` method and callers must allow for that.
 */
export class Mouse {
  constructor(game) {
    this.game = game
  }

  async press(pattern) {
    await this.holdAt(await this.game.find(pattern), 0.05)
  }

  pressAnywhere() {
    return this.holdAt({ x: WINDOW.width / 2, y: WINDOW.height / 2 }, 0.05)
  }

  rightClick() {
    return this.holdAt({ x: WINDOW.width * 0.8, y: WINDOW.height / 2 }, 0.05, 'right')
  }

  pause() {
    return this.press(/PauseBtn$/)
  }

  /**
   * Holds the left button at (512, 180), to the right of the middle, for as long as the walk
   * lasts.
   */
  walkRight(seconds) {
    return this.holdAt({ x: WINDOW.width * 0.8, y: WINDOW.height / 2 }, seconds)
  }

  async holdAt({ x, y }, seconds, button = 'left') {
    const { mouse } = this.game.page
    // The pointer has to arrive first, so that the button goes down on the target; the game then
    // runs before the release.
    await mouse.move(x, y)
    await mouse.down({ button })
    await this.game.run(seconds)
    await mouse.up({ button })
  }
}
