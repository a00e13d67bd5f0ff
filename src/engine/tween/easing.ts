/**
 * Curves that map the elapsed share of a motion, 0 to 1, to its eased progress. The base curves
 * ease in, and `out` and `inOut` mirror them, which needs 0 at 0 and 1 at 1.
 */
export type Ease = (ratio: number) => number

const sine: Ease = (t) => 1 - Math.cos((t * Math.PI) / 2)
const quad: Ease = (t) => t * t
const cubic: Ease = (t) => t * t * t
const quint: Ease = (t) => t * t * t * t * t
const circ: Ease = (t) => 1 - Math.sqrt(1 - t * t)
/**
 * The power alone would start at 2 ** -10, not at 0.
 */
const expo: Ease = (t) => (t === 0 ? 0 : 2 ** (10 * (t - 1)))
/**
 * Dips below 0 first: about -0.088 at 0.5.
 */
const back: Ease = (t) => t * t * (2.70158 * t - 1.70158)

function out(easeIn: Ease): Ease {
  return (t) => 1 - easeIn(1 - t)
}

function inOut(easeIn: Ease): Ease {
  return (t) => (t < 0.5 ? easeIn(2 * t) / 2 : 1 - easeIn(2 - 2 * t) / 2)
}

export const easings = {
  linear: (t: number) => t,
  sineIn: sine,
  sineOut: out(sine),
  sineInOut: inOut(sine),
  quadIn: quad,
  quadOut: out(quad),
  quadInOut: inOut(quad),
  cubicIn: cubic,
  cubicOut: out(cubic),
  cubicInOut: inOut(cubic),
  quintIn: quint,
  quintOut: out(quint),
  quintInOut: inOut(quint),
  circIn: circ,
  circOut: out(circ),
  circInOut: inOut(circ),
  expoOut: out(expo),
  backIn: back,
  backOut: out(back),
} satisfies Record<string, Ease>

export type Easing = keyof typeof easings
