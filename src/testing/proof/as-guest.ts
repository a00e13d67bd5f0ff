// Compares a guest with a second local player: both live through the same, with and without an effect.
import { type Game, Pair } from '../online/pair'
import type { Claim } from './claims'
import type { Kit } from './kit'
import { keyOf } from './prove'
import { FPS, LIFE_SECONDS, type SecondPlayer, type Tally } from './second-player'

const LAG = 100
/** For the builds to reach both machines. */
const SETTLE_SECONDS = 0.5

const LEAST_CHANGE = 0.5
/**
 * What chance alone may change, as a share of all that happens anyway. How long something lasts also hangs on who happens
 * to be hit a moment sooner. The other facts are exact.
 */
const NOISE: readonly (readonly [facts: RegExp, share: number])[] = [
  [/damage/, 0.015],
  [/seconds/, 0.06],
]
/** Chance picks other enemies and skills on another machine, so only what is missing or far too much counts. */
const [TOO_LITTLE, TOO_MUCH] = [0.4, 2.5]
const LUCKS = [200, 100, 0, 300, 400]
/** A coin or a rounded point of hp more or less says nothing, so the player has the effect several times. */
const COPIES = 3
const FEW_POINTS = 2

/** One or two machines, with what they have shown for each kit. */
class Table {
  private readonly tallies = new Map<string, Tally>()

  constructor(
    private readonly copies: readonly SecondPlayer[],
    private readonly step: () => Promise<void>,
  ) {}

  static async shared(game: Game): Promise<Table> {
    const runner = await game.bootGame({ seed: 1 })
    game.keepScreensShut()
    game.engine.isWatched = false
    await game.startBattle(runner, { players: 2 })
    return new Table([new game.proof.SecondPlayer({ field: true, owner: true })], () => runner.step(1 / FPS))
  }

  static async online(games: readonly Game[]): Promise<Table> {
    const pair = await Pair.boot(games, { lag: LAG })
    await pair.meet()
    await pair.start()
    for (const { game } of pair.sides) {
      game.engine.isWatched = false
      game.keepScreensShut()
      game.UIManager.Instance.close('UIBattleChooseController')
      game.BattleProcessManager.Instance.setLayerChoose(1, 1)
    }
    const copies = pair.sides.map(({ game }, i) => new game.proof.SecondPlayer({ field: i === 0, owner: i === 1 }))
    return new Table(copies, () => pair.step())
  }

  /** What the effect changes, fact by fact, for somebody who has the company anyway. */
  async changes(effect: Kit, company: Kit, luck: number): Promise<Tally> {
    const key = keyOf(company) + luck
    const before = this.tallies.get(key) ?? (await this.live([company], luck))
    this.tallies.set(key, before)
    const after = await this.live([company, effect], luck)
    const change = (fact: string) => (after[fact] ?? 0) - (before[fact] ?? 0)
    return Object.fromEntries(Object.keys({ ...before, ...after }).map((fact) => [fact, change(fact)]))
  }

  /** What chance alone may change of a fact in one life. */
  noise(fact: string): number {
    const usual = Math.max(...[...this.tallies.values()].map((tally) => tally[fact] ?? 0))
    const [, share] = NOISE.find(([facts]) => facts.test(fact)) ?? [fact, 0]
    return share * usual
  }

  private async live(kits: readonly Kit[], luck: number): Promise<Tally> {
    const { copies } = this
    for (const copy of copies) copy.equip(kits, luck)
    for (let frame = 0; frame < SETTLE_SECONDS * FPS; frame++) await this.step()
    for (const copy of copies) copy.startDay()
    for (let frame = 0; frame < LIFE_SECONDS * FPS; frame++) {
      for (const copy of copies) copy.step()
      await this.step()
    }
    return Object.assign({}, ...copies.map((copy) => copy.end()))
  }
}

export class GuestTrial {
  private constructor(
    private readonly shared: Table,
    private readonly online: Table,
  ) {}

  static async open([local, ...games]: readonly Game[]): Promise<GuestTrial> {
    return new GuestTrial(await Table.shared(local), await Table.online(games))
  }

  /** One line for each difference that no luck evens out; null for an effect that this life does not meet. */
  async try({ effect: { lines = [] }, companies: [company] }: Claim): Promise<string[] | null> {
    const effect: Kit = { lines: lines.map(([property, value]) => [property, COPIES * value]) }
    const [local, asGuest]: Tally[] = [{}, {}]
    let splits: string[] = []
    for (const [i, luck] of LUCKS.entries()) {
      const noise = (fact: string) => (i + 1) * this.shared.noise(fact)
      addTo(local, await this.shared.changes(effect, company, luck))
      const met = Object.keys(local).filter((fact) => Math.abs(local[fact]) > LEAST_CHANGE + noise(fact))
      if (met.length === 0) return null
      addTo(asGuest, await this.online.changes(effect, company, luck))
      splits = met.flatMap((fact) => compare(fact, local[fact], asGuest[fact] ?? 0, noise(fact)))
      if (splits.length === 0) break
    }
    return splits
  }
}

function addTo(sum: Tally, changes: Tally): void {
  for (const fact in changes) sum[fact] = (sum[fact] ?? 0) + changes[fact]
}

function compare(fact: string, local: number, guest: number, noise: number): string[] {
  const ratio = guest / local
  const isClose = Math.abs(guest - local) <= Math.max(FEW_POINTS, noise)
  const isAlike = (ratio > TOO_LITTLE && ratio < TOO_MUCH) || isClose
  return isAlike ? [] : [`${fact}: ${signed(local)} for a second local player, ${signed(guest)} for a guest`]
}

const signed = (change: number) => `${change < 0 ? '−' : '+'}${Math.abs(change).toFixed(1)}`
