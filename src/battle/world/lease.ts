import { GameManager } from '@/managers'

/**
 * One use of a pooled object. Work that was put off under a lease is dropped once the lease has ended, even when the
 * object is back in play by then as somebody else.
 */
export class Lease {
  /** Changes with every `end`: keep it beside a reference to find out later whether that is still the same one. */
  serial = 0

  end(): void {
    this.serial++
  }

  guard<Args extends unknown[]>(work: (...args: Args) => void): (...args: Args) => void {
    const serial = this.serial
    return (...args) => {
      if (this.serial === serial) work(...args)
    }
  }

  /** Stands still in a pause and is dropped when the next day begins. */
  battleTimer(work: () => void, seconds = 0): void {
    GameManager.Instance.registerBattleTimer(this.guard(work), seconds)
  }

  /** Runs on in a pause and into the next day. */
  logicTimer(work: () => void, seconds = 0): void {
    GameManager.Instance.registerLogicTimer(this.guard(work), seconds)
  }
}
