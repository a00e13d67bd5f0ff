const KEPT = 3

/** The newest round trips of a link, in milliseconds. */
export class RoundTrips {
  private samples: number[] = []

  add(milliseconds: number): void {
    this.samples = [...this.samples, milliseconds].slice(-KEPT)
  }

  clear(): void {
    this.samples = []
  }

  /** 0 while there is none. */
  get average(): number {
    return Math.round(this.samples.reduce((sum, sample) => sum + sample, 0) / (this.samples.length || 1))
  }
}
