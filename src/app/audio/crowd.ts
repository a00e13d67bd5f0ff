/** How long a sound counts towards the crowd, about. */
const MEMORY_SECONDS = 1
/** So many seconds of sound at full volume fit into each second beside the music. */
const ROOM = 0.6

/**
 * Hits, coins and shots: the more is to be heard, the softer is each of them. So the music keeps its place, and what
 * matters more, such as a warning, makes itself room.
 */
export class Crowd {
  /** The sounds of late: their lengths times the squares of their volumes. */
  private power = 0

  update(dt: number): void {
    this.power *= Math.exp(-dt / MEMORY_SECONDS)
  }

  /** Takes in one more sound, and answers how loud it may be if it belongs to the crowd. */
  admit(volume: number, seconds: number): number {
    this.power += volume ** 2 * seconds
    return volume * Math.min(1, Math.sqrt((ROOM * MEMORY_SECONDS) / this.power))
  }
}
