import { Random } from '@/engine'

/** Rolls apart from the game's own, so that they never shift those. */
export class Dice {
  private readonly random: Random

  constructor(seed: number) {
    this.random = new Random(seed)
  }

  chance(probability: number): boolean {
    return this.random.next() < probability
  }

  /** A whole number; both ends can come. */
  between(least: number, most: number): number {
    return least + Math.floor(this.random.next() * (most - least + 1))
  }

  pick<T>(options: readonly T[]): T {
    return options[this.between(0, options.length - 1)]
  }

  weighted<T>(options: readonly (readonly [weight: number, option: T])[]): T {
    let rest = this.random.next() * options.reduce((sum, [weight]) => sum + weight, 0)
    return (options.find(([weight]) => (rest -= weight) < 0) ?? options[0])[1]
  }
}
