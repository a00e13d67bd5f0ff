const SWEEP_ABOVE = 64

/** Keeps one enemy or shot from hurting again before its own cooldown is over. */
export class RehitGuard {
  private now = 0
  private readonly freeAt = new Map<number, number>()

  advance(dt: number): void {
    this.now += dt
  }

  /** True when the source may hit now; its cooldown then starts. */
  admits(id: number, cooldown: number): boolean {
    if ((this.freeAt.get(id) ?? 0) > this.now) return false
    if (this.freeAt.size > SWEEP_ABOVE) {
      for (const [known, time] of this.freeAt) if (time <= this.now) this.freeAt.delete(known)
    }
    this.freeAt.set(id, this.now + cooldown)
    return true
  }
}
