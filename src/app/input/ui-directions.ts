/*
 * Turns held directions into focus steps, keeping one held direction for each player. A press
 * steps at once and starts the hold, and `update` adds the repeats until a release clears it.
 * Every step goes out as an event, but the focus itself moves only while the navigator is not
 * locking its selectable.
 */
import type { FocusNavigator } from '@/app/focus/focus-navigator'
import { Const, type Direction, EventKey, FuncButtonType as Func } from '@/data/vocab'
import { Vec2, type XY } from '@/engine'
import { EventManager, GameManager } from '@/managers'

const FIRST_REPEAT = 0.6
const NEXT_REPEAT = 0.07

const STEPS: Record<Direction, XY> = {
  [Func.UP]: { x: 0, y: 1 },
  [Func.DOWN]: { x: 0, y: -1 },
  [Func.LEFT]: { x: -1, y: 0 },
  [Func.RIGHT]: { x: 1, y: 0 },
}

export function isDirection(func: Func): func is Direction {
  return func in STEPS
}

/** An exact diagonal counts as vertical. */
export function dominantDirection({ x, y }: XY): Direction {
  if (Math.abs(x) > Math.abs(y)) return x > 0 ? Func.RIGHT : Func.LEFT
  return y > 0 ? Func.UP : Func.DOWN
}

/** Direction steps on the screens: one at the press, and more while the direction stays held. */
export class UIDirections {
  private readonly holds = Array.from({ length: Const.MAX_PLAYER }, () => ({
    direction: null as Direction | null,
    repeatIn: 0,
  }))

  constructor(private readonly focus: FocusNavigator) {}

  press(player: number, direction: Direction): void {
    this.hold(player, direction)
    this.step(player, direction)
  }

  hold(player: number, direction: Direction): void {
    const hold = this.holds[player]
    // Repeating the direction already held must not restart its countdown; a different one
    // replaces it and waits the long first delay again.
    if (hold.direction === direction) return
    hold.direction = direction
    hold.repeatIn = FIRST_REPEAT
  }

  /** Without a direction, whichever is held. */
  release(player: number, direction?: Direction): void {
    const hold = this.holds[player]
    if (direction === undefined || hold.direction === direction) hold.direction = null
  }

  releaseAll(): void {
    for (const hold of this.holds) hold.direction = null
  }

  update(dt: number): void {
    for (let player = 0; player < this.holds.length; player++) {
      const hold = this.holds[player]
      // While battle input is live the countdown stands still, and a direction still held
      // afterwards goes on from where it stopped.
      if (hold.direction === null || GameManager.Instance.isBattleInputLive()) continue
      // The step waits for the update after the countdown runs out. With a `dt` of 1/60, 0.07
      // lasts five updates and the sixth steps.
      if (hold.repeatIn > 0) {
        hold.repeatIn -= dt
      } else {
        hold.repeatIn = NEXT_REPEAT
        this.step(player, hold.direction)
      }
    }
  }

  private step(player: number, direction: Direction): void {
    const step = STEPS[direction]
    if (!this.focus.isLockingSelectable()) this.focus.step(player, step.x, step.y)
    EventManager.Instance.emit(EventKey.UI_DIRECTION_INPUT, Vec2.from(step))
  }
}
