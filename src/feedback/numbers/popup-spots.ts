// Keeps popups apart. It only moves and hides pictures: lifetimes, counters and random rolls know nothing of it.
import type { XY } from '@/engine'
import { BattleObjectManager } from '@/managers'

export interface Popup {
  /** Only popups of one group compete for a spot. */
  readonly group: number
  readonly isWord: boolean
  readonly isDamage: boolean
  readonly value: number
  readonly width: number
  /** Seconds since it appeared. */
  readonly age: number
  /** The world position at which its picture comes to rest. */
  readonly rest: XY
  shift(by: XY): void
  hide(): void
}

/** From this many live popups on there is one a spot. Below it, all are shown. */
export const CROWD = 40
/** In a crowd, popups that rest closer than this are rivals. */
const SPOT = { number: 120, word: 260, height: 70 }
/** A popup holds its spot against smaller newcomers for this long. */
const FRESH_SECONDS = 0.3
/** What two popups need between them so as not to read as one. */
const GAP = { across: 14, line: 42 }
/** Half of what a hero covers. */
const HERO = { x: 50, y: 90 }

const shifts = (...pairs: [x: number, y: number][]): XY[] => pairs.map(([x, y]) => ({ x, y }))
/** Where a newcomer looks for room, nearest first. Numbers fan out; words stack. */
const NUMBER_SHIFTS = shifts([0, 0], [0, 44], [-72, 8], [72, 8], [-64, 52], [64, 52], [0, 88], [-130, 30], [130, 30])
const WORD_SHIFTS = shifts([0, 0], [0, 44], [0, 88], [0, 132], [0, 176])
const [UNSHIFTED] = NUMBER_SHIFTS

function areRivals(one: Popup, other: Popup): boolean {
  return (
    one.group === other.group &&
    Math.abs(one.rest.x - other.rest.x) < (one.isWord ? SPOT.word : SPOT.number) &&
    Math.abs(one.rest.y - other.rest.y) < SPOT.height
  )
}

function coversHero({ isDamage, rest, width }: Popup, shift: XY): boolean {
  if (!isDamage) return false
  for (const hero of BattleObjectManager.Instance._charaNodes) {
    const isAcross = Math.abs(rest.x + shift.x - hero.worldX) < HERO.x + width / 2
    if (isAcross && Math.abs(rest.y + shift.y - hero.worldY) < HERO.y) return true
  }
  return false
}

export class PopupSpots<T extends Popup> {
  readonly live = new Set<T>()
  private readonly shown = new Set<T>()

  add(popup: T): void {
    this.live.add(popup)
    if (this.live.size < CROWD) this.moveAside(popup)
    else if (!this.takeSpot(popup)) return popup.hide()
    this.shown.add(popup)
  }

  remove(popup: T): void {
    this.live.delete(popup)
    this.shown.delete(popup)
  }

  clear(): void {
    this.live.clear()
    this.shown.clear()
  }

  private moveAside(popup: T): void {
    for (const shift of popup.isWord ? WORD_SHIFTS : NUMBER_SHIFTS) {
      if (this.hasRoom(popup, shift)) return popup.shift(shift)
    }
  }

  private hasRoom(popup: T, shift: XY): boolean {
    for (const { rest, width } of this.shown) {
      const isAcross = Math.abs(popup.rest.x + shift.x - rest.x) < (popup.width + width) / 2 + GAP.across
      if (isAcross && Math.abs(popup.rest.y + shift.y - rest.y) < GAP.line) return false
    }
    return !coversHero(popup, shift)
  }

  /** A newcomer wins if every rival is smaller or no longer fresh, and then hides them. */
  private takeSpot(popup: T): boolean {
    if (coversHero(popup, UNSHIFTED)) return false
    for (const other of this.shown) {
      const isSmaller = !popup.isWord && other.value < popup.value
      if (areRivals(popup, other) && !isSmaller && other.age <= FRESH_SECONDS) return false
    }
    for (const other of this.shown) {
      if (!areRivals(popup, other)) continue
      other.hide()
      this.shown.delete(other)
    }
    return true
  }
}
