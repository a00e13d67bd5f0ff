/*
 * Keeps a short text of the directions a character walked and matches it against the special moves
 * its player knows. Steering feeds note, and an emote calls perform, which looks for a fitting
 * move, empties the record and charges what the emote has not already paid. Changes of the text go
 * through one setter, so that listeners hear of each.
 */
import { EventKey, PropertyType as P } from '@/data/vocab'
import { valueOf, world } from '@/effects'
import type { XY } from '@/engine'
import { EventManager } from '@/managers'
import type { CharaController } from './chara-controller'
import { coverCost } from './energy'

const LONGEST_RECORD = 5

interface SpecialMove {
  property: P
  inputs: string[]
  /** Includes the emote that ends the input. */
  cost: number
  create(player: number): void
}

/** The first that fits is made. */
const SPECIAL_MOVES: SpecialMove[] = [
  {
    property: P.CAN_ULTRA_SHORYUKEN,
    inputs: ['↓←↓→', '↓→↓←'],
    cost: 100,
    create: (player) => world().shots.createUltraShoryuken(player),
  },
  {
    property: P.CAN_ULTRA_HADOUKEN,
    inputs: ['↓→↓→', '↓←↓←'],
    cost: 100,
    create: (player) => world().shots.createUltraHadouken(player),
  },
  {
    property: P.CAN_SHORYUKEN,
    inputs: ['→↓→', '←↓←'],
    cost: 35,
    create: (player) => world().shots.createShoryuken(player),
  },
  {
    property: P.CAN_HADOUKEN,
    inputs: ['↓→', '↓←'],
    cost: 30,
    create: (player) => world().shots.createHadouken(player),
  },
]

/** The last directions walked, which an emote turns into a special move for a player who knows one. */
export class InputRecord {
  private arrows = ''

  constructor(private readonly chara: CharaController) {}

  get text(): string {
    // The dots appear once the record is full, even if no arrow has been dropped yet.
    return this.arrows.length >= LONGEST_RECORD ? `...${this.arrows}` : this.arrows
  }

  note(direction: XY): void {
    const arrow = arrowOf(direction)
    // A held direction is noted once, and nothing is noted for a player who knows no special move.
    // A sixth arrow pushes out the oldest.
    if (!this.arrows.endsWith(arrow) && SPECIAL_MOVES.some(this.knows))
      this.set((this.arrows + arrow).slice(-LONGEST_RECORD))
  }

  perform(energyPaid: number): void {
    const { chara } = this
    // An input counts anywhere in the record, not just at its end. The order of the table matters:
    // "→↓→" also contains "↓→", so the dearer move has to come first.
    const move = SPECIAL_MOVES.find(
      (move) => this.knows(move) && move.inputs.some((input) => this.arrows.includes(input)),
    )
    // Cleared before the checks below, so an emote uses up the record even when no move comes of
    // it.
    this.clear()
    if (!move) return
    // An emote that cost 5 leaves 25 to pay for a move of 30.
    const cost = Math.max(0, move.cost - energyPaid)
    if (chara._energy >= cost) chara._energy -= cost
    else if (!coverCost(chara, cost)) return
    move.create(chara._charaIndex)
  }

  clear(): void {
    this.set('')
  }

  /**
   * An arrow function, so that it keeps its object when it is handed to some() as a bare callback.
   */
  private readonly knows = (move: SpecialMove) => valueOf(this.chara._charaIndex, move.property) !== 0

  private set(arrows: string): void {
    this.arrows = arrows
    EventManager.Instance.emit(EventKey.CHARA_INPUT_RECORD_UPDATE, this.chara._charaIndex)
  }
}

/** An exact diagonal counts as vertical. */
function arrowOf({ x, y }: XY): string {
  if (Math.abs(x) > Math.abs(y)) return x > 0 ? '→' : '←'
  return y > 0 ? '↑' : '↓'
}
