// Plays a scene and keeps what the players meet in it, or compares that with an earlier play.
import { EventKey, InstanceDifficulty, type PropertyType } from '@/data/vocab'
import { stats } from '@/effects'
import { BattleProcessManager, DataManager, EventManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { enterBattle, keepScreensShut } from '../battle'
import { bootGame } from '../boot'
import { type Dice, loadDice } from './dice'
import { chooseRunOptions, type Kit, makeUpAbility, removeOwnEffects } from './kit'
import { fingerprint, type Seen, seeField } from './sight'

const FPS = 30
const FRAMES_PER_LOOK = 3
const SKILL_LEVEL = 3
const PROPERTY_READERS = ['value', 'has', 'gain', 'factor', 'per', 'worth', 'signedPer', 'ifHeld'] as const

export interface Scene {
  name: string
  players: 1 | 2
  dice: Dice
  /** What the players have in any case. */
  kit: Kit
  /** What else they have or are, beyond the kit. */
  prepare?(stage: Stage): void
  beforeFrame?(frame: number): void
  /** The character keeps its own ability, and tags pay their bonuses. */
  isFirstRun?: boolean
  /** Shows what an ability does at the moment of its purchase, for which no property is read. */
  buysAbility?: boolean
  /** Begins by starting a day. */
  script(stage: Stage): Promise<void>
}

export interface Recording {
  looks: number[]
  /** A property that nobody asks for cannot change the scene. */
  read: Set<PropertyType>
}

class Differs extends Error {}

export class Stage {
  frame = 0
  /** The made-up ability that carries the kit's lines. */
  abilityId = 0
  readonly recording: Recording = { looks: [], read: new Set() }
  private choicesOffered = 0
  private runner!: Runner

  constructor(
    private readonly scene: Scene,
    private readonly kit: Kit,
    private readonly expected?: Recording,
  ) {}

  get players(): readonly number[] {
    return BattleProcessManager.Instance.getPlayerIndexes()
  }

  /** `eachFrame` is given the frame's number within this stretch. */
  async run(seconds: number, eachFrame?: (frame: number) => void): Promise<void> {
    for (let frame = 0; frame < Math.round(seconds * FPS); frame++) {
      this.scene.beforeFrame?.(this.frame)
      eachFrame?.(frame)
      await this.runner.step(1 / FPS)
      if (++this.frame % FRAMES_PER_LOOK === 0) this.see([this.choicesOffered, ...seeField()])
    }
  }

  /** For what a script shows the players outside the field, such as prices. */
  see(seen: readonly Seen[]): void {
    const [error] = this.runner.platform.errors
    if (error) throw new Error(error)
    const { looks } = this.recording
    looks.push(fingerprint(seen))
    if (this.expected && this.expected.looks[looks.length - 1] !== looks.at(-1)) throw new Differs()
  }

  async play(): Promise<void> {
    const restoreDice = loadDice(this.scene.dice, () => this.frame)
    try {
      await this.setUp()
      await this.scene.script(this)
    } finally {
      restoreDice()
    }
  }

  private async setUp(): Promise<void> {
    const { scene, kit } = this
    this.runner = await bootGame({ seed: 1 })
    keepScreensShut()
    DataManager.Instance.hasUnlocked = () => true
    chooseRunOptions(kit)
    await enterBattle(this.runner, {
      players: scene.players,
      role: kit.role,
      weapon: kit.weapon,
      difficulty: InstanceDifficulty.HELL,
    })
    // A screen that fails to open would end the run; these are never answered.
    UIManager.Instance.open = () => {}
    if (!scene.isFirstRun) removeOwnEffects()
    EventManager.Instance.on(EventKey.EXP_UP, (_gain, _exp, _needed, _level, hasChoice) => {
      if (hasChoice) this.choicesOffered++
    })
    if (!this.expected) this.noteReads()
    const own = makeUpAbility(scene.kit.lines ?? [])
    this.abilityId = makeUpAbility(kit.lines ?? [])
    for (const player of this.players) {
      for (const id of [...(scene.kit.skills ?? []), ...(kit.skills ?? [])])
        stats().buySkill(player, id, true, SKILL_LEVEL)
      for (const id of [own, this.abilityId]) stats().buyInventory(player, id, true)
    }
    scene.prepare?.(this)
  }

  private noteReads(): void {
    for (const state of stats()['run'].players)
      for (const name of PROPERTY_READERS) {
        const real = state[name].bind(state) as (property: PropertyType, other: unknown) => unknown
        Reflect.set(state, name, (property: PropertyType, other: unknown) => {
          this.recording.read.add(property)
          return real(property, other)
        })
      }
  }
}

export async function record(scene: Scene, kit: Kit): Promise<Recording> {
  const stage = new Stage(scene, kit)
  await stage.play()
  return stage.recording
}

/** Stops at the first difference. */
export async function differs(scene: Scene, kit: Kit, expected: Recording): Promise<boolean> {
  try {
    await new Stage(scene, kit, expected).play()
    return false
  } catch (error) {
    if (error instanceof Differs) return true
    throw error
  }
}
