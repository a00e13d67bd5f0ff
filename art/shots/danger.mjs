// Everything that hurts players: red-orange with a white core, an ink ring, a light rim and a glow, whatever it pretends to be.
// The costume is only the outline; inside it is always the same warning.
import { E, fill, INK, line } from '../kit.mjs'
import {
  around,
  at,
  band,
  bit,
  blot,
  crescent,
  FLAME,
  hoop,
  polar,
  puddle,
  smoke,
  spin,
  star,
  sway,
  times,
  veil,
} from './paint.mjs'

const ember = ['#ff5a30', '#cf1f45', '#ffa15e']
const GLOW = '#ff4a26'
/** The outer glow is strong enough to calm whatever lies under a shot. */
const DEEP_GLOW = '#e0261e'
/** Only danger has it. The glow is as bright as the ground, so without the rim a shot would shrink to its core in grey. */
const RIM = { tone: '#fff0e0', width: 4 }
/** Goes under an ink line of that width. */
const lightRim = (d, ink, zoom = 1) => line(d, (ink + 2 * RIM.width) / zoom, RIM.tone)

/** The glow follows the outline: two wide strokes. */
const aura = (d, w = 20) => veil(0.42, line(d, w * 1.9, DEEP_GLOW)) + veil(0.7, line(d, w, GLOW))
/** A hostile thing with the outline d and the white core k. */
const menace = (d, k = E(0, 0, 6), { glow = 18, ink = 5, s = 4, rim = 4, rimTone = '#ffc07a' } = {}) =>
  aura(d, glow) + lightRim(d, ink) + bit(d, ember, ink, s, 1.5) + line(k, rim, rimTone) + fill(k, '#fff')

/** The outlines, each with its core. The core flies ahead; stems, flags and tails follow. */
const outlines = {
  bead: [E(0, 0, 16), E(0, 0, 8)],
  spore: [
    'M0 -17Q9 -19 13 -11Q20 -6 16 3Q17 13 7 15Q-1 20 -8 15Q-18 12 -16 2Q-20 -6 -12 -12Q-8 -19 0 -17Z',
    E(0, 0, 8),
  ],
  crumb: ['M-12 -14L6 -17L17 -4L12 13L-4 17L-17 7Z', 'M-6 -7L6 -8L8 5L-6 7Z'],
  tomato: ['M0 13L7 22L8 13Q21 10 20 -3Q17 -18 0 -18Q-17 -18 -20 -3Q-21 10 -8 13L-7 22Z', E(0, -3, 8)],
  cherry: ['M2 9Q4 22 14 26L17 21Q9 18 8 8Q18 4 17 -5Q14 -18 0 -18Q-15 -17 -17 -5Q-16 8 2 9Z', E(0, -5, 8)],
  icing: ['M0 -25Q5 -13 13 -10Q19 -4 15 3Q21 9 14 16Q0 22 -14 16Q-21 9 -15 3Q-19 -4 -13 -10Q-4 -13 0 -25Z', E(0, 4, 7)],
  change: ['M-8 -17H8L17 -8V8L8 17H-8L-17 8V-8Z', 'M0 -8L8 0L0 8L-8 0Z'],
  ray: ['M0 -26L14 0L0 24L-14 0Z', 'M0 -12L6 0L0 10L-6 0Z'],
  drip: ['M0 -25Q17 -3 16 6Q13 18 0 18Q-13 18 -16 6Q-17 -3 0 -25Z', E(0, 4, 7)],
  ember: ['M0 -21Q15 -14 14 1Q13 12 5 15L0 28L-5 15Q-13 12 -14 1Q-15 -14 0 -21Z', E(0, -4, 7)],
  spark: [star(23, 10, 4), E(0, 0, 6)],
  ticket: ['M-13 -24H13V-6Q7 -6 7 0Q7 6 13 6V24H-13V6Q-7 6 -7 0Q-7 -6 -13 -6Z', 'M-5 -16H5V-9H-5ZM-5 9H5V16H-5Z'],
  note: [E(0, 0, 20), 'M-1 -14H4Q5 -7 12 -4V3Q7 2 4 0V7Q3 14 -4 13Q-12 11 -10 5Q-7 0 -1 2Z', { rim: 1.5 }],
  rivet: ['M-18 -4Q-18 -20 0 -21Q18 -20 18 -4H8V17Q0 24 -8 17V-4Z', E(0, -10, 6)],
  nut: [star(20, 17.5, 6), E(0, 0, 6)],
  petal: ['M0 -24Q17 -10 11 10Q6 20 0 22Q-6 20 -11 10Q-17 -10 0 -24Z', E(0, 0, 6)],
  candle: ['M-8 -8L0 -26L8 -8V22H-8Z', E(0, -8, 5)],
  flake: [star(21, 11, 6), E(0, 0, 6)],
  cog: [star(21, 15, 8), E(0, 0, 7)],
  shard: ['M0 -26L17 20L0 11L-17 20Z', 'M0 -12L6 8L0 5L-6 8Z'],
  diamond: ['M0 -21L20 0L0 21L-20 0Z', 'M0 -9L9 0L0 9L-9 0Z'],
  ring: [hoop(20, 9).replace(/Z(?=M)/, 'Z'), E(0, 0, 6)],
  blossom: [
    'M0 -8Q-5 -25 8 -22Q18 -18 8 -5Q24 -10 23 4Q19 14 5 5Q14 19 0 23Q-13 20 -5 5Q-19 14 -23 4Q-23 -10 -8 -5Q-18 -18 -8 -22Q2 -25 0 -8Z',
    E(0, 0, 7),
  ],
  bill: ['M-7 -76Q0 -84 7 -76L10 60L16 74H-16L-10 60Z', 'M-2.5 -64H2.5L3 40H-3Z'],
  sword: ['M0 -84L14 -62L10 26H26V38H9V68Q0 76 -9 68V38H-26V26H-10L-14 -62Z', 'M0 -62L4 -50L3 18H-3L-4 -50Z'],
}
/** A shot in one of the outlines above. These fly out of crowds, where only a core set in dark still catches the eye. */
export function shot(name, size = 1.12, turn = 0) {
  const [outline, core, manner] = outlines[name]
  return at(0, 0, menace(outline, core, { rimTone: '#5c0a22', ...manner }), turn, size)
}
export const halo = () =>
  veil(0.28, line(E(0, 0, 15), 38, GLOW)) +
  veil(0.5, line(E(0, 0, 15), 26, GLOW)) +
  lightRim(E(0, 0, 21), 4.5) +
  band(21, 12, ember[0]) +
  line(`${E(0, 0, 21)}${E(0, 0, 9)}`, 4.5) +
  line(E(0, 0, 15), 4, '#fff')

/** A wave of sound or a cut that flies on: the bright edge goes first. */
export const screech = () => {
  const d = 'M-88 30Q0 -66 88 30Q0 -14 -88 30Z'
  return menace(d, 'M-58 6Q0 -40 58 6Q0 -26 -58 6Z', { glow: 20, s: 6 })
}
/** Luggage that ticks, a ball with a lit fuse. */
export const luggage = (t = 0) =>
  line('M6 -26Q10 -42 24 -40', 9) +
  line('M6 -26Q10 -42 24 -40', 4, '#ffc07a') +
  menace('M-28 -18Q-30 -26 -20 -26H20Q30 -26 28 -18L31 18Q31 27 21 27H-21Q-31 27 -31 18Z', E(0, 0, 11), { s: 7 }) +
  line('M-18 -25V26M18 -25V26', 4) +
  at(26, -40, fill(star(13 + 3 * sway(t), 5, 6), '#fff') + line(star(13, 5, 6), 3, ember[0]))

const tongue = (t, phase = 0) =>
  `<g transform="skewX(${(8 * sway(t, phase)).toFixed(1)}) scale(1 ${(1 + 0.1 * sway(t, phase + 0.3)).toFixed(3)})">`
/** A ghostly fire; some have eyes and look for you. */
export const wraith = (t, look = 'none') =>
  `${at(0, 26, `${tongue(t)}${menace(FLAME, 'M0 -30Q12 -14 10 -9Q6 -3 0 -3Q-6 -3 -10 -9Q-11 -16 0 -30Z', { glow: 20, s: 5 })}</g>`)}` +
  { none: '', open: fill(`${E(-6, 8, 3.5, 5)}${E(6, 8, 3.5, 5)}`, INK), shut: line('M-11 8q4 4 7 0M4 8q4 4 7 0', 3.5) }[
    look
  ]
const COMET = 'M-10 0Q-10.5 12 -6 20Q-4 14 -1.5 15Q1 21 0 28Q5 20 4.5 15Q7 15 7.5 19Q11 10 10 0Z'
/** A hot ball with a tail of flames behind it. */
export const meatball = (t, r = 24) => {
  const tail = aura(COMET, 7) + lightRim(COMET, 5, r / 10) + bit(COMET, ['#ff8a3a', ember[1], '#ffc46a'], 50 / r, 2, 1)
  return (
    at(
      0,
      0,
      `<g transform="skewX(${(9 * sway(t)).toFixed(1)})">${tail}</g>`,
      0,
      r / 10,
      (r / 10) * (1 + 0.08 * sway(t, 0.3)),
    ) +
    menace(blot(r, r, 3, 8, 0.1), E(0, 0, r * 0.44), { glow: 20, s: 6 }) +
    fill(`${E(-r * 0.55, -r * 0.5, 3)}${E(r * 0.6, r * 0.3, 3)}`, ember[1])
  )
}

/** An empty coat that comes looking for somebody: the coat, then its eyes, which the game turns to you. */
export const seekerBody = () =>
  line('M0 -46V-58Q14 -60 12 -70Q4 -80 -6 -70', 10) +
  line('M0 -46V-58Q14 -60 12 -70Q4 -80 -6 -70', 4.5, '#ffc07a') +
  menace(
    'M-12 -44H12L42 -32Q54 -26 58 -4L68 26L50 34L38 6L42 56L16 48L0 60L-16 48L-42 56L-38 6L-50 34L-68 26L-58 -4Q-54 -26 -42 -32Z',
    'M-5 12H5L3 40H-3Z',
    {
      glow: 24,
      ink: 6,
      s: 9,
    },
  ) +
  fill('M-20 -38H20L0 8Z', INK) +
  line('M-22 -38L0 10L22 -38', 5, ember[2])
export const seekerEyes = () => fill(`${E(-7, -24, 5, 6.5)}${E(8, -24, 5, 6.5)}`, '#fff')

const CRACKS = 'M-22 -14L-2 -4L6 -20M-2 -4L-8 20M14 12L32 4'
/** A hot stone that drops out of the sky and lies there glowing. */
export const coal = (t) =>
  veil(0.9, at(0, -8, `${tongue(t)}${bit(FLAME, ember, 4, 6, 2)}</g>`, 0, 1.9)) +
  menace(blot(52, 46, 5, 8, 0.18), '', { glow: 26, ink: 6, s: 10 }) +
  line(CRACKS, 11, '#ffc07a') +
  line(CRACKS, 5, '#fff')

const hotFlame = (t, phase, size) =>
  at(
    0,
    0,
    `${tongue(t, phase)}${bit(FLAME, ember, 6, 5, 2)}${at(0, -4, fill(FLAME, '#ffb15a'), 0, 0.64)}${at(0, -4, fill(FLAME, '#fff'), 0, 0.36)}</g>`,
    0,
    size,
  )
/** Burning ground, a poison pool, spikes: hazards that lie there. */
export const hotGround = (t) =>
  aura(E(0, 14, 66, 40), 22) +
  lightRim(E(0, 14, 66, 40), 4.5) +
  fill(E(0, 14, 66, 40), ember[1]) +
  line(E(0, 14, 66, 40), 4.5) +
  fill(E(0, 16, 50, 26), ember[0]) +
  [
    [-38, 14, 0.8, 0.1],
    [36, 12, 0.8, 0.6],
    [-14, 4, 0.95, 0.4],
    [16, 28, 0.9, 0.8],
    [-20, 36, 0.8, 0.2],
  ]
    .map(([x, y, size, phase]) => at(x, y, hotFlame(t, phase, size)))
    .join('')
export const venom = (t) => {
  const layer = puddle(104, 78)
  return (
    veil(0.28, layer(20, GLOW)) +
    veil(0.5, layer(10, GLOW)) +
    layer(5 + RIM.width, RIM.tone) +
    layer(5, INK) +
    layer(0, '#8f2448') +
    at(-2, -5, layer(-7, ember[0])) +
    at(-5, -9, layer(-22, '#ff7a45')) +
    times(6, (i) => {
      const p = (t + i / 6) % 1
      const [x, y] = polar([54, 26, 60, 16, 48, 64][i], i * 67 + 10)
      const [top, r] = [y * 0.72 - p * 8, 6 + 10 * p]
      return fill(E(x, top, r), ember[2]) + line(E(x, top, r), 3.5) + fill(E(x, top, r * 0.5), '#fff')
    })
  )
}
export const thorns = (t) => {
  const up = Math.sin(Math.PI * Math.min(1, 0.25 + t * 0.75))
  const thorn = (x, y, h) =>
    at(
      x,
      y,
      menace('M-15 0L-3 -70Q0 -76 3 -70L15 0Q0 8 -15 0Z', 'M-4 -12L0 -46L4 -12Z', { glow: 12, s: 6 }),
      x * 0.16,
      1,
      Math.max(0.12, h * up),
    )
  return (
    aura(E(0, 20, 66, 34), 18) +
    lightRim(E(0, 20, 66, 34), 4) +
    fill(E(0, 20, 66, 34), '#5a1c3c') +
    line(E(0, 20, 66, 34), 4) +
    thorn(-30, 14, 0.8) +
    thorn(30, 14, 0.85) +
    thorn(0, 8, 1.2) +
    thorn(-18, 36, 0.9) +
    thorn(22, 38, 0.9)
  )
}
/** An enemy's explosion: white in the middle, clouds with an ink rim. */
export const blast = (t, r = 200) => {
  const clouds = smoke(r, t, t * 14)
  const core = r * (0.72 - t * 0.5)
  const flare = (k, turn) => star(core * 1.2 * k, core * 0.8 * k, 12, t * 30 + turn)
  const layers = [
    veil(0.25, clouds(26, GLOW)),
    clouds(6 + RIM.width, RIM.tone),
    clouds(6, INK),
    clouds(0, ember[1]),
    at(-5, -7, clouds(-8, ember[0])),
    at(-9, -13, clouds(-r * 0.13, '#ffb15a')),
  ]
  return (
    veil(t > 0.75 ? 0.75 : 1, ...layers) +
    (t < 0.7 ? fill(flare(1, 0), '#ffb15a') + line(flare(1, 0), 5) + fill(flare(0.78, 8), '#fff') : '')
  )
}

/** Blades that turn round a boss: r reaches the edge of the warned circle. */
export const reaper = (r, n = 2, t = 0) =>
  fill(E(0, 0, r), GLOW, 0.16) +
  spin(
    t * (360 / n),
    around(
      n,
      0,
      () =>
        veil(0.3, fill(crescent(r * 0.98, r * 0.5, -112, 4), GLOW)) +
        menace(crescent(r * 0.96, r * 0.26, -84, 4), crescent(r * 0.92, r * 0.09, -60, 0), {
          glow: r * 0.05,
          ink: r * 0.016 + 3,
          s: r * 0.03,
        }),
    ),
  )
export const whirlSword = (r) =>
  fill(E(0, 0, r), GLOW, 0.16) +
  around(
    2,
    0,
    () => fill(crescent(r * 0.97, r * 0.16, -120, 0), GLOW, 0.55) + fill(crescent(r * 0.6, r * 0.1, -90, 0), GLOW, 0.4),
  ) +
  around(2, r * 0.5, () => at(0, 0, menace(...outlines.sword, { glow: 16, s: 6 }), 0, r / 178))
export const moonCut = (r) =>
  fill(E(0, 0, r), GLOW, 0.12) +
  around(3, 0, () =>
    menace(crescent(r * 0.95, r * 0.34, -74, 10), crescent(r * 0.9, r * 0.12, -54, 4), {
      glow: r * 0.05,
      ink: r * 0.014 + 3,
      s: r * 0.03,
    }),
  )
/** The ring that a landing boss sends over the ground. */
export const quake = (r) => {
  const edge = `${star(r * 0.98, r * 0.89, 32)}${E(0, 0, r * 0.7)}`
  const crack = `M0 ${r * 0.1}L${r * 0.03} 0L${-r * 0.03} ${-r * 0.08}L0 ${-r * 0.16}`
  return (
    fill(E(0, 0, r), GLOW, 0.2) +
    lightRim(edge, r * 0.012 + 3) +
    `<path d="${edge}" fill="${ember[1]}" fill-rule="evenodd"/>` +
    line(edge, r * 0.012 + 3) +
    band(r * 0.87, r * 0.13, ember[0]) +
    band(r * 0.83, r * 0.04, '#fff', 0.95) +
    around(9, r * 0.5, () => line(crack, r * 0.014 + 8) + line(crack, r * 0.014 + 1, ember[0]))
  )
}

/** Darker than any ground or shot, so that a warned place shows in grey too. */
const SHADE = '#40041c'
/** The game shows outlines half transparent, so they are as loud as can be: light on dark, for every background. */
const barrierTape = (d, stripe) =>
  line(d, 22, '#14061c') +
  line(d, 11, '#ff2a1a') +
  `<path d="${d}" fill="none" stroke="#fff" stroke-width="11" stroke-dasharray="${(stripe * 1.4).toFixed(2)} ${(stripe * 0.6).toFixed(2)}"/>`
const hatched = (d) =>
  `<pattern id="hatch" width="36" height="36" patternUnits="userSpaceOnUse" patternTransform="rotate(45)">${fill('M0 0H14V36H0Z', SHADE)}</pattern>` +
  fill(d, '#ff3a28', 0.42) +
  fill(d, 'url(#hatch)', 0.36)
/** Warnings are flat and thin, so that they never look like the blow itself: an outline at once and a filling that grows. */
export const circleOutline = (r) =>
  fill(E(0, 0, r), SHADE, 0.6) + barrierTape(E(0, 0, r - 11), (2 * Math.PI * (r - 11)) / 36)
export const circleFilling = (r) => hatched(E(0, 0, r)) + band(r, 6, RIM.tone, 0.9)
/** A lane that starts at (0, 0), h long, and points up. */
const lane = (w, h) => `M${-w} 0V${w - h}L0 ${-h}L${w} ${w - h}V0Z`
export const lineOutline = (w, h) => fill(lane(w, h), SHADE, 0.6) + barrierTape(lane(w - 11, h - 11), 26)
export const lineFilling = (w, h) =>
  hatched(lane(w, h)) + line(`M${3 - w} ${w - h}L0 ${4 - h}L${w - 3} ${w - h}`, 6, RIM.tone)
export const bossMark = (r) =>
  fill(E(0, 0, r), GLOW, 0.3) +
  fill(E(0, 0, r * 0.86), '#5a1c3c', 0.75) +
  lightRim(E(0, 0, r * 0.86), 6) +
  line(E(0, 0, r * 0.86), 6) +
  `<path d="${E(0, 0, r * 0.74)}" fill="none" stroke="#ff7a4a" stroke-width="7" stroke-dasharray="24 15"/>` +
  at(
    0,
    0,
    menace('M-17 -56Q0 -68 17 -56L10 12Q0 20 -10 12Z', 'M-5 -44H5L3 2H-3Z', { glow: 12 }) +
      at(0, 42, menace(E(0, 0, 14), E(0, 0, 6), { glow: 12 })),
    0,
    r / 105,
  )
