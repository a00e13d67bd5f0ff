// Keeps popups apart. It only moves and hides pictures: lifetimes, counters and random rolls know nothing of it.
import { HitType } from '@/data/vocab'
import { engine, Vec2, type XY } from '@/engine'
import { BattleObjectManager } from '@/managers'

export interface Popup {
  readonly kind: HitType
  /** Only popups of one group compete for a spot. */
  readonly group: number
  readonly isWord: boolean
  readonly value: number
  readonly width: number
  /** Seconds since it appeared. */
  readonly age: number
  /** The world position at which its picture comes to rest. */
  readonly rest: XY
  shift(by: XY): void
  fadeTo(opacity: number): void
}

/** From this many live popups on there is one a spot. Below it, all are shown. */
export const CROWD = 40
/** In a crowd, popups that rest closer than this are rivals. */
const SPOT = { number: 120, word: 260, height: 70 }
/** A popup holds its spot against smaller newcomers for this long. */
const FRESH_SECONDS = 0.3
/** What two popups need between them so as not to read as one. */
const GAP = { across: 24, line: 42 }
/** Half of what a hero covers, with half a popup's height. */
const HERO = { x: 44, y: 76 }
const OVER_HERO_OPACITY = 44

/** Where a newcomer looks for room, nearest first: in its own widths across, and in lines up. */
const slots = (across: number[], lines: number[]): XY[] =>
  across.flatMap((x) => lines.map((y) => ({ x, y }))).sort((a, b) => 2 * a.x ** 2 + a.y ** 2 - 2 * b.x ** 2 - b.y ** 2)
const NUMBER_SLOTS = slots([0, -1, 1, -2, 2], [0, 1, 2, 3])
const WORD_SLOTS = slots([0], [0, 1, 2, 3, 4])
const IN_PLACE = new Vec2()
const shift = new Vec2()
/** World positions, as `locateHeroes` last found them. */
const heroes: Vec2[] = []

function areRivals(one: Popup, other: Popup): boolean {
  return (
    one.group === other.group &&
    Math.abs(one.rest.x - other.rest.x) < (one.isWord ? SPOT.word : SPOT.number) &&
    Math.abs(one.rest.y - other.rest.y) < SPOT.height
  )
}

function locateHeroes(): void {
  const nodes = BattleObjectManager.Instance._charaNodes
  for (let i = 0; i < nodes.length; i++) heroes[i] = nodes[i].getWorldPosition(heroes[i] ?? new Vec2())
  heroes.length = nodes.length
}

function coversHero({ rest, width }: Popup, by: XY): boolean {
  for (let i = 0; i < heroes.length; i++) {
    const hero = heroes[i]
    if (Math.abs(rest.x + by.x - hero.x) < HERO.x + width / 2 && Math.abs(rest.y + by.y - hero.y) < HERO.y) return true
  }
  return false
}

const giveWay = (popup: Popup) => popup.fadeTo(coversHero(popup, IN_PLACE) ? OVER_HERO_OPACITY : 255)

export class PopupSpots<T extends Popup> {
  readonly live = new Set<T>()
  private readonly shown = new Set<T>()

  add(popup: T): void {
    this.live.add(popup)
    if (!engine.isWatched) return
    if (this.live.size < CROWD) this.moveAside(popup)
    else if (this.isRepeated(popup) || !this.takeSpot(popup)) return popup.fadeTo(0)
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

  /** Once a frame: a popup that lies over a hero turns faint. */
  giveWayToHeroes(): void {
    locateHeroes()
    this.shown.forEach(giveWay)
  }

  private moveAside(popup: T): void {
    locateHeroes()
    for (const { x, y } of popup.isWord ? WORD_SLOTS : NUMBER_SLOTS) {
      shift.set(x * (popup.width + GAP.across), y * GAP.line)
      if (this.hasRoom(popup, shift)) return popup.shift(shift)
    }
  }

  private hasRoom(popup: T, by: XY): boolean {
    for (const { rest, width } of this.shown) {
      const isAcross = Math.abs(popup.rest.x + by.x - rest.x) < (popup.width + width + GAP.across) / 2
      if (isAcross && Math.abs(popup.rest.y + by.y - rest.y) < GAP.line - 1) return false
    }
    return !coversHero(popup, by)
  }

  /** In a crowd no word in letters comes again while it can still be read: some builds say theirs many times a second. */
  private isRepeated(popup: T): boolean {
    if (popup.group !== HitType.TEXT_PRAISE) return false
    for (const { kind, value } of this.shown) if (kind === popup.kind && value === popup.value) return true
    return false
  }

  /** A newcomer wins if every rival is smaller or no longer fresh, and then hides them. */
  private takeSpot(popup: T): boolean {
    for (const other of this.shown) {
      const isSmaller = !popup.isWord && other.value < popup.value
      if (areRivals(popup, other) && !isSmaller && other.age <= FRESH_SECONDS) return false
    }
    for (const other of this.shown) {
      if (!areRivals(popup, other)) continue
      other.fadeTo(0)
      this.shown.delete(other)
    }
    return true
  }
}
