// Two pages with profiles of their own. Whenever one of them is waited for, both play on, in step.
import { Game, Mouse } from './driver.mjs'

const SLICE_SECONDS = 0.1

/** The probe's frozen clock would send no heartbeat, and its fixed random numbers would give both the same key. */
function thaw(fill) {
  const start = Date.now()
  Date.now = () => start + Math.round(quorvane.engine.frame * (1000 / 60))
  crypto.getRandomValues = (numbers) => numbers.map((_, index) => fill + index)
}

class OnlineGame extends Game {
  mouse = new Mouse(this)
  partner = null

  async run(seconds) {
    await this.stepUntil('false', seconds)
  }

  async until(expression, seconds = 90) {
    if (!(await this.stepUntil(expression, seconds))) await super.until(expression, 0)
  }

  async stepUntil(expression, seconds) {
    for (let time = 0; time < seconds; time += SLICE_SECONDS) {
      const slice = Math.min(SLICE_SECONDS, seconds - time)
      const [holds] = await Promise.all([
        this.read(`probe.stepUntil(() => ${expression}, ${slice})`),
        this.partner?.read(`probe.stepUntil(() => false, ${slice})`),
      ])
      if (holds) return true
    }
    return false
  }

  press(pattern) {
    return this.mouse.press(pattern)
  }

  /** Until the screen is open and nothing covers it. */
  reach(screen) {
    return this.until(`probe.isOpen('${screen}') && !probe.isOpen('UILoadingController')`)
  }

  async reachLobby() {
    for (const button of [/LoginBtn$/, /MultiPlayBtn$/, /OnlinePlayBtn$/, /ServerBtn1$/]) await this.press(button)
    await this.reach('UIOnlineController')
    await this.until('quorvane.NetworkManager.Instance.isWsOpen()')
  }
}

/** Both stand in the lobby. */
export async function openTwo(browser, url) {
  const games = []
  for (const fill of [100, 200]) {
    const game = Object.assign(new OnlineGame(), await Game.open(browser, url))
    await game.takeOverTime()
    await game.read(thaw, fill)
    await game.reachTitle(game.mouse)
    games.push(game)
  }
  const [host, guest] = games
  host.partner = guest
  guest.partner = host
  for (const game of games) await game.reachLobby()
  return games
}
