import { countDown } from '@/core/count-down'

/**
 * How long each source, by uid, must wait before it may hurt again. Only a handful wait at a time, so two plain lists
 * are faster than a map and count down without allocating.
 */
export class HitCooldowns {
  private readonly uids: number[] = []
  private readonly waits: number[] = []
  private count = 0

  isWaiting(uid: number): boolean {
    const index = this.indexOf(uid)
    return index < this.count && this.waits[index] > 0
  }

  set(uid: number, seconds: number): void {
    const index = this.indexOf(uid)
    this.uids[index] = uid
    this.waits[index] = seconds
    if (index === this.count) this.count++
  }

  /** Starts the source's wait unless it is still waiting, and tells whether it may hit now. */
  admit(uid: number, seconds: number): boolean {
    if (this.isWaiting(uid)) return false
    this.set(uid, seconds)
    return true
  }

  tick(dt: number): void {
    let kept = 0
    for (let i = 0; i < this.count; i++) {
      if (this.waits[i] <= 0) continue
      this.uids[kept] = this.uids[i]
      this.waits[kept++] = countDown(this.waits[i], dt)
    }
    this.count = kept
  }

  clear(): void {
    this.count = 0
  }

  private indexOf(uid: number): number {
    let index = 0
    while (index < this.count && this.uids[index] !== uid) index++
    return index
  }
}
