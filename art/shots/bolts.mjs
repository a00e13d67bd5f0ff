// What players throw and shoot: small solid things without glow. Their ink is replaced when they are baked.
import { E, fill, INK, line, R } from '../kit.mjs'
import {
  air,
  around,
  at,
  bit,
  bow,
  FLAME,
  HEART,
  liveries,
  mote,
  polar,
  rush,
  shape,
  spin,
  star,
  sway,
  times,
  veil,
} from './paint.mjs'

const { steel, wood, pewter, holy } = liveries
const gloss = (x, y, r) => fill(E(x, y, r, r * 0.7), '#fff', 0.9)
/** The pale tail of a thing that flies up; it starts at width w and height y. */
const tail = (c, w, y, l) =>
  fill(`M${-w} ${y}Q${-w * 0.7} ${y + l * 0.5} 0 ${y + l}Q${w * 0.7} ${y + l * 0.5} ${w} ${y}Z`, c[2], 0.55)

/** A long bright wake behind a small thing, which makes it seen and its way plain. */
const wake = (c, w, y, l) =>
  fill(`M${-w} ${y}L0 ${y + l}L${w} ${y}Z`, c[0], 0.7) +
  fill(`M${-w * 0.55} ${y}L0 ${y + l * 0.7}L${w * 0.55} ${y}Z`, '#fff', 0.85)

const BULLET = 'M0 -21Q11 -10 10 3Q9 12 0 13Q-9 12 -10 3Q-11 -10 0 -21Z'
/** A fiery one is a slim tongue, since it comes in streams. */
const EMBER = 'M0 -22Q9 -8 8 2Q7 10 3 14L2 8L-1 19Q-9 10 -8 1Q-8 -9 0 -22Z'
/** Pointed, so that it is never taken for a coin or for an enemy's round shot. */
export const pea = (c, fat) => {
  const isFiery = c === liveries.fire
  return at(
    0,
    0,
    wake(c, isFiery ? 6 : 9, 4, 40) +
      (isFiery ? '' : mote(c, 0, 26, 11)) +
      bit(isFiery ? EMBER : BULLET, c, 2.5, 2.5, 1.5) +
      fill('M0 -13Q4 -5 3 3Q0 7 -3 3Q-4 -5 0 -13Z', c[2]),
    0,
    fat,
  )
}
/** A cork, narrow enough to leave a gap to its neighbours in a fan. */
export const slug = (c) =>
  wake(c, 7, 6, 52) +
  bit('M-10 -16Q0 -27 10 -16L7 10H-7Z', c, 3, 3, 1.5) +
  line('M-7 -6H7', 2.5, c[1]) +
  gloss(-2, -15, 4)
export const splinter = (c) =>
  wake(c, 7, 10, 44) +
  bit('M0 -32L10 -10L4 -13L3.5 22H-3.5L-4 -13L-10 -10Z', c, 2.5, 2, 1) +
  line('M0 -22V16', 2.5, '#fff') +
  mote(c, 0, 28, 10)

/** An arrow; the bold one carries its element beside the shaft. */
export const arrow = (c, bold = false, shaft = wood) =>
  bit(R(-2.5, -24, 5, 58, 1), shaft, 3.5, 2, 0) +
  bit('M0 40L-12 44V26L0 16L12 26V44Z', c, 3.5, 3, 1) +
  bit('M0 -44L13 -17L0 -23L-13 -17Z', c, 4, 3, 1.5) +
  (bold ? mote(c, -15, 4, 17) + mote(c, 15, 8, 17) : '')
export const rib = (c) =>
  tail(c, 5, 20, 20) +
  bit(
    'M-4 28Q-12 32 -12 25Q-12 20 -4 20L-4 -16L-10 -16L0 -36L10 -16L4 -16L4 20Q12 20 12 25Q12 32 4 28Q0 31 -4 28Z',
    c,
    3.5,
    3,
    1,
  ) +
  mote(c, 0, -2, 15)
export const icicle = (c) =>
  tail(c, 8, 12, 26) +
  bit('M0 -38L11 -4L6 22L-6 22L-11 -4Z', c, 4, 4, 1.5) +
  line('M0 -30L-2 0L0 20', 2.5, c[2]) +
  mote(c, 0, 32, 13)
export const gustArrow = (c) =>
  air('M0 -40L24 -4L8 -8Q14 14 0 38Q4 12 -8 -8L-24 -4Z', c, 0.8, 3.5) +
  line('M0 -26V6', 4, '#fff') +
  veil(0.8, line('M-20 12q-6 10 2 18M20 12q6 10 -2 18', 3.5, '#fff'))
export const dart = (c) =>
  wake(c, 9, 16, 46) +
  bit('M0 -32L3.5 -6L-3.5 -6Z', steel, 3.5, 2, 0) +
  bit('M-5 -8H5L12 24L4 19L0 26L-4 19L-12 24Z', c, 4, 3, 1.5) +
  mote(c, 0, 36, 12)

const seals = {
  tick: line('M-7 0L-2 6L8 -6', 4.5, '#fff'),
  glasses: line(`${E(-6, 0, 5)}${E(6, 0, 5)}`, 3, INK) + fill(E(-6, 0, 4), '#fff', 0.8) + fill(E(6, 0, 4), '#fff', 0.8),
  heart: at(0, 1, fill(HEART, '#fff'), 0, 0.55),
  paw: fill(`${E(0, 4, 6, 5)}${E(-7, -3, 3)}${E(0, -6, 3)}${E(7, -3, 3)}`, '#fff', 0.9),
  swirl: line('M8 2Q4 10 -4 6Q-9 0 -3 -5Q4 -7 4 0', 3.5, '#fff'),
}
/** A ball with a sign on it. */
export const ball = (c, sign = 'swirl', t = 0) =>
  tail(c, 13, 2, 30) +
  mote(c, 5 * sway(t), 27, 14) +
  bit(E(0, -4, 17), c, 4, 5, 2) +
  at(0, -3, seals[sign]) +
  gloss(-7, -12, 3.5)
export const marble = (c) =>
  tail(c, 7, 0, 26) +
  bit('M0 -18Q11 -12 10 -1Q8 8 0 8Q-8 8 -10 -1Q-11 -12 0 -18Z', c, 3.5, 3, 1.5) +
  gloss(-3, -7, 2.5) +
  mote(c, 0, 20, 11)

export const bubble = (c) =>
  fill(E(0, 0, 27), c[0], 0.42) +
  veil(0.8, line(E(0, 0, 27), 3.5)) +
  line('M-19 -8Q-15 -19 -5 -20', 5, '#fff') +
  fill(E(14, 14, 4), '#fff', 0.8) +
  mote(c, 0, 2, 24)
export const slip = (c) =>
  bit('M-16 -20Q-2 -26 16 -19Q12 2 17 20Q2 26 -15 20Q-19 0 -16 -20Z', c, 4, 4, 1.5) +
  line('M-9 -9L-3 -5M9 -9L3 -5M-6 6Q0 1 6 6', 3.5) +
  line('M-8 13H8', 2.5, c[1]) +
  mote(c, 15, 20, 18)
/** A tossed coin; `edge` says how much of its face is seen. */
export const toss = (c, edge = 0.8) =>
  rush([
    [-8, 14, 14],
    [8, 14, 14],
    [0, 18, 16],
  ]) +
  at(0, -4, fill(E(0, 4, 15, 14), INK) + bit(E(0, 0, 15), c, 4, 3, 1.5) + line(E(0, 0, 8), 2.5, c[1]), 0, edge, 1) +
  (c[3] === 'coin' ? '' : mote(c, 0, -4, 15))
export const bounceStar = (c) =>
  bit('M0 -25Q5 -9 9 -9Q22 -8 25 0Q9 5 9 9Q8 22 0 25Q-5 9 -9 9Q-22 8 -25 0Q-9 -5 -9 -9Q-8 -22 0 -25Z', c, 4, 4, 1.5) +
  fill(E(0, 0, 6), INK) +
  fill(E(0, 0, 3), c[2]) +
  mote(c, 15, 15, 13)

/** A dagger; the hilt has colours of its own. */
export const dagger = (c, hilt = wood) =>
  bit('M0 -40L9 -24L7 8H-7L-9 -24Z', c, 4, 4, 1.5) +
  line('M0 -28V2', 2.5, c[2]) +
  bit(R(-13, 6, 26, 7, 3), hilt, 4, 2, 0) +
  bit(R(-4.5, 13, 9, 21, 4), hilt, 4, 3, 1) +
  mote(c, 0, -10, 13)
/** The dagger that fetches itself, with a bone for a grip. It has no face: a pack of them would pass for enemies. */
export const puppy = (c) =>
  wake(liveries.blue, 9, 22, 42) +
  bit('M-4 10H4V24Q12 21 12 29Q10 37 0 32Q-10 37 -12 29Q-12 21 -4 24Z', holy, 3, 2, 1) +
  bit('M0 -44L10 -24L8 6H-8L-10 -24Z', c, 3, 4, 1.5) +
  line('M0 -32V0', 3, c[2]) +
  bit(R(-14, 4, 28, 8, 4), liveries.blue, 3, 2, 1)
/** Scalloped and without rings, which belong to danger. */
export const plate = (c) =>
  around(8, 20, () => bit(E(0, 0, 10), c, 3, 2, 1)) +
  fill(E(0, 0, 22), c[0]) +
  fill(star(20, 9, 8), c[2]) +
  (c[3] ? mote(c, 0, 0, 18) : '')
export const snowball = (c) =>
  tail(c, 15, 4, 30) +
  bit(E(0, -4, 20), c, 4, 5, 2) +
  fill(`${E(-7, -8, 2.5, 3.5)}${E(5, -8, 2.5, 3.5)}`, INK) +
  line('M-4 0q3 3 6 0', 2.5) +
  gloss(-9, -14, 3.5)
/** One of four chunks of ice. */
export const chunk = (c, kind) => {
  const d = [
    'M0 -19L16 -6L10 15L-9 16L-17 -5Z',
    'M-8 -18L12 -15L18 4L2 19L-16 8Z',
    'M3 -20L17 3L6 17L-13 13L-14 -9Z',
    'M-12 -15L9 -18L17 0L7 18L-14 11Z',
  ][kind - 1]
  return tail(c, 11, 8, 22) + bit(d, c, 4, 4, 2) + line('M-8 -5L0 -1L8 -7M0 -1L-1 10', 2.5, c[2])
}
export const butterfly = (c, t) => {
  const flap = 0.62 + 0.38 * sway(t)
  const wing =
    bit('M3 -2Q8 -28 26 -22Q34 -10 22 0Q30 10 20 18Q8 20 3 4Z', c, 4, 4, 1.5) +
    fill(E(18, -11, 4), c[2]) +
    fill(E(15, 9, 3), c[1])
  return (
    at(0, 0, wing, 0, flap, 1) +
    at(0, 0, wing, 0, -flap, 1) +
    bit('M-3 -10Q0 -14 3 -10L3 12Q0 17 -3 12Z', c[3] ? c : wood, 3, 1, 0) +
    line('M-2 -12l-5 -8M2 -12l5 -8', 2.5) +
    mote(c, 0, 24, 12)
  )
}
/** One of three notes. */
export const note = (c, kind) => {
  const head = (x, y) => `${E(x, y, 8, 6.5)}`
  const stems = ['M4 12V-20L15 -12V-4L8 -9V12', 'M2 10V-20H7V-2M7 10', 'M-8 13V-17L16 -22V8'][kind - 1]
  const heads = kind === 3 ? head(-13, 14) + head(11, 9) : head(-1, 13)
  return (
    line(stems, 10) +
    line(heads, 7) +
    line(stems, 3.5, c[0]) +
    fill(heads, c[0]) +
    fill(E(kind === 3 ? -15 : -3, 11, 2.5), '#fff') +
    mote(c, 16, 20, 15)
  )
}
export const urchin = (c) =>
  around(10, 22, () => bit('M-5 3L0 -13L5 3Z', c, 3.5, 2, 0)) +
  bit(E(0, 0, 23), c, 4, 6, 2) +
  fill(`${E(-8, -3, 3, 4)}${E(8, -3, 3, 4)}`, INK) +
  line('M-6 6q6 6 12 0', 3) +
  mote(c, 0, -15, 12)
export const wrench = (c) =>
  bit('M-5 -16Q-17 -20 -16 -34L-10 -42L-8 -30H8L10 -42L16 -34Q17 -20 5 -16L6 30Q6 41 0 41Q-6 41 -6 30Z', c, 4, 4, 2) +
  fill(E(0, 32, 3), INK) +
  mote(c, 0, 4, 15)
export const baseball = () =>
  bit(E(0, 0, 14), holy, 3.5, 4, 1.5) + line('M-9 -9Q-2 0 -9 9M9 -9Q2 0 9 9', 2.5, '#7f94c4')
export const moon = (c) =>
  bit(E(0, 0, 37), c, 4, 8, 3) +
  fill(`${E(14, -16, 6)}${E(20, 8, 4)}${E(-17, 18, 5)}`, c[1], 0.4) +
  line('M-17 -4q5 5 10 0M4 -4q5 5 10 0M-4 12q4 3 8 0', 3.5) +
  mote(c, 0, -23, 18)
export const petal = (c) =>
  bit('M0 -24Q18 -12 12 8Q8 19 0 22Q-8 19 -12 8Q-18 -12 0 -24Z', c, 3.5, 4, 1.5) +
  line('M0 -6V14', 2.5, c[1]) +
  mote(c, 0, -6, 12)
export const seer = (c) =>
  fill(E(0, 0, 29), c[0], 0.75) +
  fill('M-24 12Q-12 2 0 10T25 8Q18 28 0 29Q-18 28 -24 12Z', c[1], 0.6) +
  line(E(0, 0, 29), 4) +
  gloss(-11, -13, 7) +
  (c[3] ? mote(c, 4, 2, 24) : fill(star(11, 4, 4, 0, 4, 2), '#fff'))
export const yoyo = (c, t) =>
  spin(
    t * 45,
    around(8, 24, () => bit('M-7 4L0 -9L7 4Z', steel, 3, 2, 0)),
  ) +
  bit(E(0, 0, 24), c, 4, 5, 2) +
  line(E(0, 0, 13), 3, c[1]) +
  (c[3] ? mote(c, 0, 0, 17) : bit(E(0, 0, 6), holy, 3, 1, 0))
export const boomerang = (c, t) =>
  spin(
    t * 360,
    bit('M-6 -33Q4 -38 9 -28L13 4L33 20Q38 30 28 33Q8 30 -8 16Q-18 -6 -6 -33Z', c, 4, 4, 2) +
      line('M-7 -17L8 -19M17 25L25 13', 4, c[2]) +
      mote(c, 0, 5, 14),
  )
export const lid = (c) =>
  bit(E(0, 0, 27), c, 4, 5, 2) +
  line(E(0, 0, 19), 3, c[1]) +
  (c[3] ? mote(c, 0, 0, 22) : bit(E(0, 0, 7), pewter, 3, 2, 1))
/** A paper star, folded along its middle lines. */
export const foldedStar = (c, r) =>
  bit(star(r, r * 0.48, 5), c, 4, 0, 0) +
  times(5, (i) => fill(shape([[0, 0], polar(r - 3, i * 72), polar(r * 0.46, i * 72 + 36)]), c[1], 0.6))
export const starlet = (c, t) => at(0, 1, foldedStar(c, 25), 10 * sway(t), 1 + 0.06 * sway(t)) + mote(c, 17, 17, 15)

/** Fire that licks; players' fire is rosy and does not glow. */
export const tongue = (c, t, size = 1, phase = 0) =>
  `<g transform="skewX(${(7 * sway(t, phase)).toFixed(1)}) scale(${size} ${(size * (1 + 0.1 * sway(t, phase + 0.3))).toFixed(3)})">` +
  `${bit(FLAME, c, 5 / size ** 0.5, 5, 2)}${at(0, -2, fill(FLAME, c[2]), 0, 0.5, 0.5 + 0.07 * sway(t, phase))}</g>`
export const fireball = (c, t) =>
  at(0, -18, spin(180, tongue(c, t, 1))) + fill(`${E(-5, -22, 2.5, 4)}${E(5, -22, 2.5, 4)}`, INK)
export const puff = (c, t) =>
  veil(
    0.92,
    at(-9, 24, tongue(c, t, 0.66, 0.2), -12),
    at(9, 24, tongue(c, t, 0.7, 0.6), 12),
    at(0, 26, tongue(c, t, 0.95)),
  )
export const grudge = (c, t) => at(0, 28, tongue(c, t, 1)) + line('M-9 8L-3 12M9 8L3 12M-4 21Q0 17 4 21', 3.5, c[2])

export const potato = (c) =>
  bit('M-14 -16Q4 -26 18 -10Q27 10 10 20Q-12 27 -21 8Q-23 -8 -14 -16Z', c, 4, 6, 2) +
  fill(`${E(-8, -4, 2.5)}${E(9, -8, 2)}${E(3, 11, 2.5)}`, c[1]) +
  veil(0.9, line('M-8 -26q-5 -6 0 -11M6 -28q5 -6 0 -11', 3.5, '#fff')) +
  mote(c, 1, 1, 17)
export const sauce = () =>
  bit('M-5 -32H5V-17Q14 -12 14 -2V24Q14 32 6 32H-6Q-14 32 -14 24V-2Q-14 -12 -5 -17Z', liveries.fire, 4, 5, 2) +
  bit(R(-7, -37, 14, 8, 3), liveries.friend, 3.5, 2, 0) +
  fill(R(-10, 2, 20, 18, 3), '#fff6d8') +
  at(0, 18, fill(FLAME, liveries.fire[1]), 0, 0.25)
export const boulder = (c, t) =>
  spin(
    t * 360,
    bit('M-20 -66Q24 -74 52 -46Q76 -14 62 24Q46 66 2 70Q-44 68 -62 30Q-76 -22 -50 -48Q-36 -62 -20 -66Z', c, 5, 0, 0),
    line('M-40 -22L-18 -8L-24 16M20 -44L30 -20L52 -14M6 30L26 26L36 42', 5, c[1]),
    fill(E(-26, -40, 14, 8), c[2], 0.8),
    fill(E(24, 4, 9, 6), c[1]),
  )
/** Sound you can see: bows that widen on their way. */
export const shout = (c, n = 3) =>
  times(n, (i) => {
    const r = 34 + i * 22
    return at(
      0,
      34 - i * 34,
      fill(bow(r, 17, 70, r * 0.7), i % 2 ? c[2] : c[0], 0.85) + veil(0.85, line(bow(r, 17, 70, r * 0.7), 3.5)),
    )
  }) +
  mote(c, -34, 36, 20) +
  mote(c, 34, 36, 20)
/** A jagged speech balloon with an exclamation mark; its tail points back at the mouth. */
export const yell = (c) =>
  bit('M-16 26L0 62L16 26Z', c, 4, 3, 1) +
  at(0, -6, bit(star(56, 38, 9), c, 4, 5, 2), 0, 1.2, 1) +
  fill('M-9 -34H9L4 4H-4Z', c[1]) +
  fill(E(0, 16, 6.5), c[1]) +
  mote(c, -40, 42, 20) +
  mote(c, 40, 42, 20)
/** A prize rosette with fluttering ribbons. */
export const rosette = (c, t = 0, crowned = false) =>
  bit(`M-12 12L${-20 + 3 * sway(t)} 42L-8 36L-2 44L2 14Z`, c, 4, 3, 1) +
  bit(`M12 12L${20 + 3 * sway(t)} 42L8 36L2 44L-2 14Z`, c, 4, 3, 1) +
  around(10, 19, () => bit(E(0, 0, 8), c, 3.5, 2, 1)) +
  bit(E(0, -2, 18), holy, 4, 4, 1.5) +
  at(0, -2, fill(crowned ? star(13, 6, 5) : star(10, 4.5, 5), c[1]))
/** A glove that springs up out of a box. */
export const jack = (c, t, side = 1) => {
  const up = Math.sin(Math.PI * Math.min(1, 0.15 + t * 0.85)) * 46
  const coil = `M-9 44${times(4, (i) => `Q18 ${(40 - i * (up / 4 + 3) - 2).toFixed(1)} -9 ${(34 - i * (up / 4 + 3)).toFixed(1)}`)}`
  return at(
    0,
    0,
    veil(0.9, line(coil, 8), line(coil, 3.5, steel[0])) +
      at(
        0,
        14 - up,
        bit('M-18 16Q-24 -6 -12 -18Q2 -26 16 -16Q24 -2 17 16Z', c, 4, 6, 2) +
          bit('M-18 2Q-30 0 -26 -12Q-18 -18 -12 -8Z', c, 4, 2, 1) +
          bit(R(-17, 14, 34, 10, 4), holy, 4, 2, 0),
      ),
    0,
    side,
    1,
  )
}
/** A borrowed drop of blood on small wings. */
export const sip = (c, t) => {
  const wing = (side) =>
    at(9 * side, 2, bit('M0 4Q4 -16 20 -14Q18 -6 22 0Q14 0 14 8Q8 4 0 4Z', c, 3.5, 2, 0), 0, side, 0.8 + 0.3 * sway(t))
  return (
    wake(c, 13, 10, 50) +
    wing(1) +
    wing(-1) +
    at(0, 0, bit('M0 -24Q15 -6 15 6Q14 20 0 20Q-14 20 -15 6Q-15 -6 0 -24Z', c, 4, 5, 2)) +
    fill(`${E(-5, 3, 2.5, 3.5)}${E(5, 3, 2.5, 3.5)}`, INK) +
    line('M-4 11H4', 2.5) +
    mote(c, 0, 29, 12)
  )
}
/** Returned mail: an orb with a stamp that sends shots back. */
export const stampOrb = (c) =>
  fill(E(0, 0, 31), c[0], 0.55) +
  line(E(0, 0, 31), 3.5) +
  bit(R(-19, -13, 38, 26, 4), holy, 4, 3, 1) +
  line('M-17 -10L0 3L17 -10', 3.5) +
  line('M16 22Q0 32 -16 22M-16 22l10 -2M-16 22l3 9', 4, c[2]) +
  mote(c, 20, -18, 18)
export const briefcase = (c) =>
  bit(R(-30, -18, 60, 42, 7), c, 4, 6, 2) +
  line('M-11 -20V-28H11V-20', 5) +
  line('M-28 2H28', 3.5) +
  bit(R(-6, -3, 12, 10, 2), liveries.silver, 3, 2, 0)
