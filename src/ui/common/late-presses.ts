// Whoever hammers a button does not stop at once when a screen opens, and must not answer it unread.
import { Component, engine } from '@/engine'
import { MENU_KEYS, type ScreenController } from '@/ui/kit'

/** All that can answer a screen, but no directions: they may already look for something. */
const ANSWERS = new Set(Object.values(MENU_KEYS).map(({ event }) => event))

interface Patience {
  /** From when on there is something to answer. A press before that is a late one, and so is each that soon follows. */
  seenAt: number
  /** The earliest time for `act`. */
  openAt: number
  /** Without a press for so long, the hammering is over. */
  pause: number
  act: () => void
}

class LatePresses extends Component implements Patience {
  seenAt = 0
  openAt = 0
  pause = 0
  act = () => {}
  private time = 0
  private hammeredUntil = 0

  override onEnable(): void {
    engine.input.on('any', this.onInput, this)
  }

  override onDisable(): void {
    engine.input.offOwner(this)
  }

  override update(dt: number): void {
    this.time += dt
    if (this.time < Math.max(this.openAt, this.hammeredUntil)) return
    this.enabled = false
    this.act()
  }

  notePress(): void {
    if (this.time < Math.max(this.seenAt, this.hammeredUntil)) this.hammeredUntil = this.time + this.pause
  }

  private onInput(name: string): void {
    if (name === 'touch-start') this.notePress()
  }
}

/** Calls `act` once, at its time, but not before the player has stopped hammering. */
export function afterLatePresses(screen: ScreenController, patience: Patience): void {
  const presses = screen.node.addComponent(LatePresses, patience)
  for (const event of ANSWERS) screen.listen(event, () => presses.notePress())
}
