/*
 * Takes one headless page of the game through an episode: to its start, through a monkey's play
 * and then home with a sane player. The caller opens the tab and calls step() for every frame;
 * prepare() and letSanePlayerIn() merely set work going, which advances with those steps while
 * `isBusy` is true. Choices are drawn from a single Dice, so an added or moved draw changes
 * everything after it. Failed work and errors logged by the game meet in the platform's error
 * list, from which step() throws. close() has to follow at the end, since open() overrides a
 * shared constant.
 */
import { Const, PackageType, packageTypeOf } from '@/data/vocab'
import { GameManager, NetworkManager, UIManager } from '@/managers'
import { MemoryStorage } from '@/platform/headless/memory-storage'
import { Runner } from '@/platform/headless/runner'
import { bootGame } from '../boot'
import { describePlace } from '../bot/run-watch'
import type { Line } from '../online/simulated-internet'
import { Dice } from './dice'
import { surprise } from './fate'
import { type Controls, Monkey } from './monkey'
import { SanePlayer } from './sane-player'
import { STARTS, type StartName, type Visit } from './starts'

const FRAMES_BETWEEN_SURPRISES = 45
const FRAMES_BETWEEN_DRAWINGS = 30
/**
 * One in 18,000 per frame, which at 60 frames per second means a reload about every five minutes.
 */
const RELOAD_CHANCE = 1 / (300 * 60)
const SLOWEST_FILE_MILLISECONDS = 1500

interface TabOptions {
  seed: number
  start: StartName
  network: Line
  isHost: boolean
  note: Visit['note']
}

/** Waits for frames that somebody else steps, so that several players can act at once. */
class Follower extends Runner {
  override step(dt = 1 / 60): Promise<void> {
    // Steps nothing itself. A frame of 16.67 ms gives a timer of 15.67 ms; the spare millisecond
    // keeps rounding from delaying it to the frame after next.
    return new Promise((done) => this.platform.clock.after(dt * 1000 - 1, done))
  }
}

/** One page with the game, through all its reloads. It is made inside that game's copy of the code. */
export class Tab {
  /** Frames for which each screen was open while the monkey played. */
  readonly screenFrames = new Map<string, number>()
  /**
   * True from the start of work until it succeeds. After a failure it stays true, and step()
   * throws the error.
   */
  isBusy = false
  private runner!: Runner
  private sanePlayer: SanePlayer | null = null
  private readonly dice: Dice
  /**
   * Handed to every boot, so it outlives the reloads, unlike the runner and its platform.
   */
  private readonly storage = new MemoryStorage()
  private readonly realPackage = Object.getOwnPropertyDescriptor(Const, 'PACKAGE_TYPE') ?? {}
  private monkey: Monkey | null = null
  /** What begins anew after a reload. */
  private task: (() => void) | null = null
  private isHidden = false
  private frame = 0

  constructor(private readonly options: TabOptions) {
    this.dice = new Dice(options.seed)
  }

  async open(): Promise<void> {
    const { packages } = STARTS[this.options.start]
    // Without a list of its own, a start gets Windows in two cases out of three and Android in
    // one.
    const type = packageTypeOf(this.dice.pick(packages ?? ['windows', 'windows', 'android']))
    // Set before the game boots, so that the boot already sees it. It must be configurable, or
    // close() could not put the real one back.
    Object.defineProperty(Const, 'PACKAGE_TYPE', { get: () => type, configurable: true })
    await this.load()
  }

  close(): void {
    Object.defineProperty(Const, 'PACKAGE_TYPE', this.realPackage)
  }

  /** Goes to where the episode begins. */
  prepare(): void {
    const { start, isHost, note } = this.options
    this.carryOut(STARTS[start].go({ runner: new Follower(this.runner.platform), dice: this.dice, isHost, note }))
  }

  letMonkeyIn(): void {
    // Runs again after a reload, because the monkey and the slowed loader both belong to the
    // platform that is gone. Whether files are slow is then drawn anew.
    this.begin(() => {
      if (this.dice.chance(0.4)) this.slowDownFiles()
      this.monkey = new Monkey(this.controls(), this.dice)
    })
  }

  letSanePlayerIn(): void {
    // With the monkey gone, step() also stops the surprises and the random reloads. A game that
    // quits is still reloaded, and the way home then starts over.
    this.monkey?.stop()
    this.monkey = null
    this.begin(() => {
      this.sanePlayer = new SanePlayer(new Follower(this.runner.platform), this.dice)
      this.carryOut(this.sanePlayer.goHome())
    })
  }

  /** A hidden page gets no frames, unless it is online. Throws what the game has logged as an error. */
  async step(): Promise<void> {
    const { runner } = this
    const { host, clock, errors } = runner.platform
    this.frame++
    if (this.monkey) this.playMonkey(this.monkey)
    // A hidden page lets a whole second pass at once, so timers run on without a frame.
    if (this.isHidden && !NetworkManager.Instance.isOnline()) clock.advance(1000)
    else await runner.step()
    if (this.frame % FRAMES_BETWEEN_DRAWINGS === 0) runner.drawList()
    // Has to come before the reload, which replaces the platform together with its list of errors.
    if (errors.length > 0) throw new Error(errors[0])
    if (host.hasQuit || (this.monkey && this.dice.chance(RELOAD_CHANCE))) await this.reload()
  }

  describe(): string {
    const game = GameManager.Instance
    const place = game.isInBattle() ? describePlace() : `open: ${UIManager.Instance.getOpenedNames().join(', ')}`
    const holds = [game.isLockingSelectable() && 'locked', game.isBattleInputPause() && 'paused']
    const player = this.sanePlayer && `${this.sanePlayer.device}: ${this.sanePlayer.complaint || 'no complaint'}`
    return [PackageType[Const.PACKAGE_TYPE], place, ...holds, player].filter(Boolean).join('; ')
  }

  private playMonkey(monkey: Monkey): void {
    monkey.act()
    if (this.frame % FRAMES_BETWEEN_SURPRISES === 0) surprise(this.dice)
    for (const name of UIManager.Instance.getOpenedNames())
      this.screenFrames.set(name, (this.screenFrames.get(name) ?? 0) + 1)
  }

  private async load(): Promise<void> {
    const { network } = this.options
    const seed = this.dice.between(1, 1e6)
    this.isHidden = false
    this.runner = await bootGame({ seed, network, storage: this.storage, isNewPlayer: true })
  }

  private async reload(): Promise<void> {
    // The line is the one thing that both pages share, so the old page's socket must be cut before
    // the new one boots.
    this.options.network.dropSocket()
    await this.load()
    this.task?.()
  }

  private begin(task: () => void): void {
    this.task = task
    task()
  }

  private carryOut(work: Promise<unknown>): void {
    this.isBusy = true
    work.then(
      () => (this.isBusy = false),
      (error: unknown) => this.runner.platform.errors.push(error instanceof Error ? `${error.stack}` : String(error)),
    )
  }

  private slowDownFiles(): void {
    const { files, clock } = this.runner.platform
    // Called below without its object, so the wrapped function must not rely on `this`. The random
    // delays also let files arrive out of order: one asked for first with 1200 ms comes after a
    // second with 100 ms.
    const { loadImage } = files
    files.loadImage = (file, done) =>
      void clock.after(this.dice.between(0, SLOWEST_FILE_MILLISECONDS), () => loadImage(file, done))
  }

  private controls(): Controls {
    const { runner } = this
    // A separate Runner on the same platform, whose own `hide` covers the inherited one, so that
    // step() learns of the hiding too. It holds on to the present runner and is useless after a
    // reload.
    return Object.assign(new Runner(runner.platform), {
      field: () => runner.platform.editing,
      hide: (isHidden = true) => {
        this.isHidden = isHidden
        runner.hide(isHidden)
      },
    })
  }
}
