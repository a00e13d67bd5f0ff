import { platform } from '../core/runtime'

const TWO_TO_32 = 2 ** 32
const WARM_UP_DRAWS = 15

/** An sfc32 generator: the same seed gives the same sequence on every machine. Seeds count with all their 53 bits. */
export class Random {
  private readonly state: Int32Array

  constructor(seed: number = platform().seed()) {
    this.state = Int32Array.of(0x9e3779b9, seed % TWO_TO_32, Math.floor(seed / TWO_TO_32), 1)
    for (let i = 0; i < WARM_UP_DRAWS; i++) this.next()
  }

  /** From 0 up to, but not including, 1. */
  next(): number {
    const state = this.state
    const sum = (state[0] + state[1] + state[3]) | 0
    state[3]++
    state[0] = state[1] ^ (state[1] >>> 9)
    state[1] = state[2] + (state[2] << 3)
    state[2] = ((state[2] << 21) | (state[2] >>> 11)) + sum
    return (sum >>> 0) / TWO_TO_32
  }

  randomInRange(min: number, max: number): number {
    return min + (max - min) * this.next()
  }
}
