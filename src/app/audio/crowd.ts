/** How long a sound counts towards the crowd, about. */
const MEMORY_SECONDS = 1
/** What the crowd may sound like together: so many seconds of sound at full volume within each second. */
const ROOM = 0.7

/** Hits, coins and shots: the more of them there are, the softer is each, so that together they stay behind the music. */
export class Crowd {
  /** The sounds of late: their lengths times the squares of their volumes. */
  private power = 0

  update(dt: number): void {
    this.power *= Math.exp(-dt / MEMORY_SECONDS)
  }

  /** Takes in one more sound, and answers how loud it may be. */
  admit(volume: number, seconds: number): number {
    this.power += volume ** 2 * seconds
    return volume * Math.min(1, Math.sqrt((ROOM * MEMORY_SECONDS) / this.power))
  }
}
