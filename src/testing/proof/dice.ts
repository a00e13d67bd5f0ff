// With the real generator, one more roll shifts all later ones: a row that rolls and then does nothing would change
// the battle and pass. These dice have no memory. What they show depends only on the frame and on the range.
import { Random } from '@/engine'

const WINS_ANY_CHANCE = 0.0001

/** What a roll from 0 to 1 shows in a frame. */
export type Dice = (frame: number) => number

function scatter(seed: number): number {
  const mixed = Math.imul(seed + 1, 0x9e3779b1)
  return (Math.imul(mixed ^ (mixed >>> 15), 0x85ebca6b) >>> 0) / 2 ** 32
}

export const lucky: Dice = () => WINS_ANY_CHANCE
/** Wins every chance in one frame of four and is fair in the others. */
export const mixed: Dice = (frame) => (scatter(-frame) < 0.25 ? WINS_ANY_CHANCE : scatter(frame))

/** Replaces every generator of the game until the returned function is called. */
export function loadDice(dice: Dice, frame: () => number): () => void {
  const real = Object.getOwnPropertyDescriptors(Random.prototype)
  Random.prototype.randomInRange = (min, max) =>
    min === 0 && max === 1 ? dice(frame()) : min + (max - min) * scatter(frame() * 31 + Math.round(max))
  return () => Object.defineProperties(Random.prototype, real)
}
