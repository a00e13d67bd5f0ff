/** A budget that refills at a steady rate and holds at most `burst`. */
interface Rate {
  perSecond: number
  burst: number
  /** What it begins with, if not full. */
  atFirst?: number
}

/** All of them lie well above what two players in a crowded fight need. */
export const DEFAULT_LIMITS = {
  sockets: 10_000,
  socketsPerAddress: 64,
  roomsPerAddress: 32,
  /** New sockets of one address. Each brings new budgets, so one who is dropped must not come straight back. */
  arrivals: { perSecond: 2, burst: 128 },
  /** Of one socket. */
  frames: { perSecond: 600, burst: 6000, atFirst: 600 },
  bytes: { perSecond: 1_000_000, burst: 5_000_000, atFirst: 1_000_000 },
  roomLists: { perSecond: 2, burst: 20 },
  /** Room numbers that one address may get wrong. Its number is all that guards a private room. */
  misses: { perSecond: 0.1, burst: 20 },
  /** How often players of one address may join a room. Each guest who comes and goes makes work for the host's page. */
  joins: { perSecond: 0.5, burst: 32 },
  /**
   * What may wait for a player who doesn't read, or whose socket is gone for the moment: 25 seconds of a full field, with
   * what each of its frames takes beyond its bytes.
   */
  unreadBytes: 2_800_000,
  /** How long a seat is kept for a player without a socket. */
  graceSeconds: 10,
}

export type Limits = typeof DEFAULT_LIMITS

export class Budget {
  private left: number

  constructor(
    private readonly rate: Rate,
    private countedAt: number,
  ) {
    this.left = rate.atFirst ?? rate.burst
  }

  /** Returns false, and takes nothing, when there is not enough. */
  spend(amount: number, now: number): boolean {
    if (this.leftAt(now) < amount) return false
    this.left -= amount
    return true
  }

  isFullAt(now: number): boolean {
    return this.leftAt(now) >= this.rate.burst
  }

  leftAt(now: number): number {
    this.left = Math.min(this.rate.burst, this.left + (Math.max(0, now - this.countedAt) / 1000) * this.rate.perSecond)
    this.countedAt = now
    return this.left
  }
}
