import type * as headless from '@/headless'
import type { Player } from './player'
import { type InternetOptions, type Line, SimulatedInternet } from './simulated-internet'

const FRAME = 1 / 60

/** The exports of one copy of the game. Its managers are singletons, so two players need two copies. */
export type Game = typeof headless

export interface Side {
  game: Game
  player: Player
  line: Line
}

/** Two whole games and the room server in one process, stepped in turn. */
export class Pair {
  /** A game that is frozen or gone has no more frames. */
  readonly stopped = new Set<Side>()

  private constructor(
    readonly internet: SimulatedInternet,
    readonly host: Side,
    readonly guest: Side,
  ) {}

  /** Starts both games with new profiles and takes them to the lobby. */
  static async boot([hostGame, guestGame]: readonly Game[], options: InternetOptions = {}): Promise<Pair> {
    const internet = new SimulatedInternet(options)
    const boot = async (game: Game, seed: number): Promise<Side> => {
      const line = internet.addLine()
      const player = new game.Player(await game.bootGame({ seed, network: line }))
      await player.runner.run(0.5)
      player.enterLobby()
      return { game, player, line }
    }
    const { seed = 1 } = options
    const pair = new Pair(internet, await boot(hostGame, 2 * seed), await boot(guestGame, 2 * seed + 1))
    await pair.waitForBoth(({ player }) => player.isInLobby)
    return pair
  }

  get sides(): Side[] {
    return [this.host, this.guest]
  }

  async step(): Promise<void> {
    this.internet.advance(FRAME * 1000)
    for (const side of this.sides) if (!this.stopped.has(side)) await side.player.runner.step(FRAME)
  }

  async run(seconds: number): Promise<void> {
    for (let frame = Math.round(seconds / FRAME); frame > 0; frame--) await this.step()
  }

  async waitFor(test: () => unknown, maxSeconds = 15): Promise<void> {
    for (let waited = 0; !test(); waited += FRAME) {
      if (waited > maxSeconds) {
        const screens = this.sides.map(({ game }) => game.UIManager.Instance.getOpenedNames().join(', '))
        throw new Error(`Still waiting after ${maxSeconds} s for ${test.toString()}; open: ${screens.join(' | ')}`)
      }
      await this.step()
    }
  }

  waitForBoth(test: (side: Side) => unknown, maxSeconds?: number): Promise<void> {
    return this.waitFor(
      Object.assign(() => this.sides.every(test), { toString: () => test.toString() }),
      maxSeconds,
    )
  }

  /** From the lobby into one room. */
  async meet(): Promise<void> {
    const [host, guest] = [this.host.player, this.guest.player]
    await this.run(1)
    host.createRoom()
    await this.waitFor(() => host.roomId !== 0)
    guest.joinRoom(host.roomId)
    await this.waitForBoth(({ player }) => player.isAt('UIMainController'))
  }

  async getReady(): Promise<void> {
    for (const { player } of this.sides) player.dismissNews()
    // The other's choices must have arrived, since they take a ready mark away.
    await this.run(1)
    for (const { player } of this.sides) player.getReady()
  }

  /** From the run setup onto the route map. */
  async start(): Promise<void> {
    await this.getReady()
    await this.waitForBoth(({ player }) => player.isAt('UIBattleChooseController'), 60)
  }

  /** Lets bots play, unhurt, until something holds on both sides. */
  playUntil(test: (side: Side) => unknown, maxSeconds = 120): Promise<void> {
    const bots = this.sides.map(({ game, player }) => new game.OnlineBot(player.runner, { seed: 1, god: true }))
    const isThere = (side: Side) => test(side) || bots[this.sides.indexOf(side)].act()
    return this.waitFor(() => this.sides.map(isThere).every(Boolean), maxSeconds)
  }
}
