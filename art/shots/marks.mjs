// What sits on figures and lies about: statuses, stickers, flashes, dust, stains and pickups.
import { E, eye, fill, INK, line, R } from '../kit.mjs'
import { tongue } from './bolts.mjs'
import {
  around,
  at,
  BOLT,
  band,
  bit,
  blot,
  CROSS,
  DROP,
  dice,
  grow,
  HEART,
  liveries,
  mote,
  polar,
  SHIELD,
  smoke,
  spin,
  star,
  sway,
  times,
  veil,
} from './paint.mjs'

const { holy, steel, gold, friend, wood } = liveries
const cream = ['#fff1d6', '#d9b791', '#ffffff']

// Statuses: drawn around the middle of an ordinary figure, 96 wide.
/** Small flames on the flanks and the crown, which leave the face free. */
export const burning = (c, t) =>
  [
    [-38, 38, 0.52, 0.1],
    [38, 40, 0.44, 0.8],
    [14, -26, 0.4, 0.5],
  ]
    .map(([x, y, size, p]) => at(x, y, tongue(c, t, size, p)))
    .join('')
/** Bubbles that rise along the flanks. */
export const bubbling = (c, t) =>
  times(5, (i) => {
    const p = (t + i / 5) % 1
    return veil(
      p > 0.75 ? (1 - p) * 4 : 1,
      at([-42, 34, -34, 42, -38][i] + 4 * sway(p), 40 - p * 76, mote(c, 0, 0, 13 + (i % 3) * 4)),
    )
  })
export const dripping = (c, t) =>
  times(4, (i) => {
    const p = (t + i / 4) % 1
    return veil(
      p > 0.8 ? (1 - p) * 5 : 1,
      at(
        [-28, 26, -4, 14][i],
        -14 + p * p * 60,
        fill(DROP, c[0]) + line(DROP, 4) + fill(E(-3, 4, 2, 3), c[2]),
        0,
        0.6 + 0.3 * Math.min(1, p * 3),
      ),
    )
  })
/** Small stars that circle over a head; those behind are smaller. */
export const dizzy = (c, t) => {
  const spots = Array.from({ length: 4 }, (_, i) => polar(1, t * 90 + i * 90))
  return (
    veil(0.75, line('M-36 -50A36 11 0 1 0 36 -50A36 11 0 1 0 -36 -50', 3, c[2])) +
    spots
      .sort((a, b) => b[1] - a[1])
      .map(([x, y]) =>
        at(x * 36, -50 - y * 11, fill(star(15, 7, 5), c[2]) + line(star(15, 7, 5), 4), 0, 0.9 - y * 0.22),
      )
      .join('')
  )
}
/** A cube of ice with the figure inside. It is clear and thin, since on a boss its edges run across the face. */
export const frozen = (c) => {
  const d = 'M-44 -30L-24 -56H30L50 -34V34L34 50H-34L-50 36Z'
  return (
    fill(d, c[0], 0.08) +
    fill('M-24 -56H30L40 -45H-32Z', '#fff', 0.3) +
    line(d, 4, c[1]) +
    line(d, 1.8, c[2]) +
    line('M-42 -12L-34 -22M-42 4L-38 -1M40 14L42 -6', 4, '#fff')
  )
}
/** Cold sweat and a pale cloud: fear, for the game to bob. */
export const scared = (c) =>
  at(
    0,
    -62,
    bit('M-32 14Q-42 2 -30 -8Q-28 -24 -10 -22Q2 -34 16 -22Q34 -22 34 -6Q42 8 28 14Z', c, 4, 5, 2) +
      fill(`${E(-10, -6, 4, 6)}${E(10, -6, 4, 6)}`, INK) +
      line('M-9 7L-3 3L3 7L9 3', 3.5),
  ) + at(38, -30, fill(DROP, '#bfe8ff') + line(DROP, 4), -16, 0.8)
/** Syrup on the feet and a snail that overtakes you. */
export const sticky = (c, t) => {
  const d =
    'M-48 40Q-44 28 -26 34Q-12 26 2 34Q18 26 30 34Q48 30 48 42Q38 54 26 46L22 58Q16 62 14 48Q0 56 -14 48L-18 56Q-24 60 -26 48Q-42 54 -48 40Z'
  return (
    fill(d, c[0], 0.85) + line(d, 4) + line('M-34 38q8 -4 14 0M8 38q8 -4 14 0', 4, c[2]) + mote(c, -30 + 60 * t, 26, 20)
  )
}
/** Wind at the heels. */
export const hurried = (c, t) =>
  times(4, (i) => {
    const p = (t + i * 0.27) % 1
    const y = [-26, -2, 20, 40][i]
    return veil(
      Math.sin(Math.PI * p),
      line(`M${-20 - p * 34} ${y}h${-18 - 12 * p}`, 8),
      line(`M${-20 - p * 34} ${y}h${-18 - 12 * p}`, 4, c[2]),
    )
  }) + at(0, -60, bit('M-16 10L0 -6L16 10V-2L0 -18L-16 -2Z', c, 4, 2, 1), 90)
export const guarded = (c) =>
  fill(E(0, 0, 56, 58), c[0], 0.24) +
  band(56, 5, c[2], 0.7) +
  veil(0.8, line(E(0, 0, 57), 3)) +
  line('M-40 -22Q-32 -42 -12 -47', 6, '#fff') +
  at(36, 38, bit(SHIELD, c, 3.5, 3, 1.5), 0, 1)
export const healed = (c) => bit(CROSS, c, 4, 3, 1.5) + fill(E(-1, -7, 2, 3), '#fff')
/** A blow that lands: a glint on the fighter's side of the figure, and sparks that fly out of the other. */
export const smack = (t) => {
  const r = 15 + 17 * grow(t)
  const spark = (i) => fill(`M-3.5 0L0 ${-(i % 2 ? 16 : 26) * (1.1 - t)}L3.5 0L0 5Z`, '#fff')
  return (
    (t < 0.6 ? at(0, 32, fill(star(r, r * 0.3, 4, 20), '#fff') + line(star(r, r * 0.3, 4, 20), 2.5, steel[1])) : '') +
    times(5, (i) => at(...polar(26 + 16 * grow(t), (i - 2) * 26), spark(i), (i - 2) * 26))
  )
}
/** The end of an enemy: a puff, and what flew out of it. It tears at once, or a crowd's end would hide the fighter. */
export const poof = (c, t, bits) => {
  const out = grow(Math.min(1, 0.2 + t))
  const cloud = smoke(56, Math.min(0.95, 0.1 + 1.25 * t))
  return (
    veil(0.95 - 0.7 * t, cloud(3, c[1]), cloud(0, c[0]), at(-3, -4, cloud(-7, c[2]))) +
    around(6, 24 + 42 * out, (i) => at(0, 0, bits(i), t * 200 + i * 40, 1 - t * 0.45), 25)
  )
}
export const jam = (i) => fill(DROP, '#8a3a78') + line(DROP, 4) + (i % 2 ? fill(E(-2, 5, 2), '#f0b0dc') : '')
export const confetti = (i) =>
  bit(
    [R(-6, -4, 12, 8, 1), E(0, 0, 6), star(9, 4, 5)][i % 3],
    [gold, liveries.stun, liveries.magic, liveries.ice][i % 4],
    3,
    0,
    0,
  )
/** Somebody arrives: a curtain of air opens. */
export const arrive = (c, t) => {
  const w = 60 * Math.sin(Math.PI * Math.min(1, 0.2 + t * 0.8))
  const door = `M0 -74Q${w} -10 0 50Q${-w} -10 0 -74Z`
  const floor = E(0, 46, 20 + 34 * grow(t), 6 + 11 * grow(t))
  return (
    veil(1 - t * 0.6, fill(floor, c[0], 0.6), line(floor, 3.5)) +
    fill(door, c[2], 0.85) +
    veil(0.8, line(door, 3.5)) +
    times(5, (i) =>
      at(
        [-40, 38, -24, 26, 0][i],
        30 - t * [60, 70, 96, 90, 110][i],
        fill(star(11, 4, 4), '#fff') + line(star(11, 4, 4), 3),
        0,
        1.2 - t,
      ),
    )
  )
}
/** A shot that was stopped. */
export const parry = (c, t) =>
  veil(
    t > 0.7 ? 0.6 : 1,
    at(0, 0, bit(SHIELD, c, 3.5, 3, 1.5), 0, 1.2 + t * 0.6),
    around(6, 26 + t * 16, () => line(`M0 0V${-14 * (1 - t)}`, 7) + line(`M0 0V${-14 * (1 - t)}`, 3.5, '#fff')),
  )
/** A new level: a burst of rays, then stars and a ring rise round the figure. */
export const levelUp = (c, t) =>
  veil(
    Math.max(0, 1 - t * 1.8),
    around(12, 46 + 40 * grow(t), (i) => bit(`M-5 0L0 ${i % 2 ? -14 : -24}L5 0L0 8Z`, c, 3, 0, 0)),
  ) +
  at(
    0,
    48 - 90 * t,
    veil(
      Math.min(1, (1 - t) * 2),
      line('M-54 0A54 16 0 1 0 54 0A54 16 0 1 0 -54 0', 13),
      line('M-54 0A54 16 0 1 0 54 0A54 16 0 1 0 -54 0', 7, c[0]),
    ),
  ) +
  times(6, (i) => {
    const p = Math.max(0, Math.min(1, t * 1.5 - i * 0.08))
    return p > 0 && p < 1
      ? at(
          [-50, 46, -26, 28, -4, 58][i],
          50 - p * 130,
          fill(star(15, 7, 5), c[2]) + line(star(15, 7, 5), 4),
          p * 90,
          1.1 - p * 0.4,
        )
      : ''
  }) +
  at(
    0,
    -58 - 12 * Math.sin(Math.PI * t),
    veil(Math.min(1, t * 5, (1 - t) * 4), bit('M0 -24L24 2H11V20H-11V2H-24Z', c, 5, 5, 2)),
  )
export const reviveRing = (c) =>
  band(62, 9, c[0], 0.85) +
  veil(0.7, line(`${E(0, 0, 62)}${E(0, 0, 53)}`, 3.5)) +
  around(8, 58, () => mote(c, 0, 0, 18))
export const featherWing = (c) =>
  bit('M0 16Q2 -38 62 -44Q60 -30 52 -24Q58 -18 44 -8Q46 2 30 6Q26 16 12 18Q4 22 0 16Z', c, 4.5, 6, 2) +
  line('M14 2Q26 -18 46 -28M18 10Q30 0 38 -8', 3, c[1])
export const revive = (c, t) => {
  const open = Math.min(1, t * 3)
  return veil(
    Math.min(1, (1 - t) * 4),
    at(0, 40, reviveRing(c), 0, 1, 0.3),
    at(14, 0, featherWing(c), -20 + 24 * open + 6 * sway(t * 2), open),
    at(-14, 0, featherWing(c), 20 - 24 * open - 6 * sway(t * 2), -open, open),
    at(
      0,
      -64 - 8 * sway(t),
      line('M-22 0A22 8 0 1 0 22 0A22 8 0 1 0 -22 0', 11) +
        line('M-22 0A22 8 0 1 0 22 0A22 8 0 1 0 -22 0', 5.5, gold[0]),
    ),
  )
}
export const dust = (t, size = 1) =>
  veil(
    (1 - t) * 0.75,
    ...[
      [-12, 0, 9],
      [4, -4, 12],
      [17, 2, 7],
    ].map(([x, y, r], i) =>
      fill(E((x - t * 10) * size, (y - t * (8 + i * 5)) * size, r * size * (0.7 + t * 0.6)), '#efe6f2'),
    ),
  )

// Stickers: a mark that a player's ability put on an enemy. White rim, one picture, a peeling corner.
const sheet = (tone) =>
  fill('M-27 -6Q-26 -28 0 -28Q28 -27 28 0Q27 14 14 26Q6 29 -2 28Q-28 26 -27 -6Z', '#fff') +
  fill(E(0, 0, 22), tone) +
  fill('M14 26Q13 14 26 13Q22 21 14 26Z', '#d6d2e6') +
  line('M-27 -6Q-26 -28 0 -28Q28 -27 28 0Q27 14 14 26Q6 29 -2 28Q-28 26 -27 -6ZM14 26Q13 14 26 13', 4)
/** Grey until it is filled: the game shows the lively picture over the pale one from below. */
export const pale = ['#b9b6cc', '#8b88a6', '#dedcea']
const icons = {
  bullseye: (c) =>
    fill(E(0, 0, 15), '#fff') + line(E(0, 0, 15), 3.5) + line(E(0, 0, 8), 4, c[1]) + fill(E(0, 0, 3.5), INK),
  boot: (c) => bit('M-9 -16H4V0Q16 2 16 12H-11Z', wood, 3.5, 3, 1) + line('M-9 -9H4', 3, c[2]),
  flask: (c) =>
    bit('M-4 -17H4V-6L14 11Q14 16 9 16H-9Q-14 16 -14 11L-4 -6Z', c, 3.5, 3, 1) +
    fill(`${E(-3, 8, 3)}${E(5, 5, 2.5)}`, '#fff'),
  mugs: (c) =>
    bit(R(-17, -9, 14, 19, 3), c, 3.5, 3, 1) +
    bit(R(3, -9, 14, 19, 3), holy, 3.5, 3, 1) +
    line('M-3 -4Q0 -1 3 -4M-3 4Q0 1 3 4', 3.5),
  horn: (c) => bit('M-16 -4L10 -15V13L-16 4Z', c, 3.5, 3, 1) + line('M15 -7q5 6 0 13', 3.5) + line('M-8 6v8', 5),
  bolt: (c) => at(0, 0, bit(BOLT, c, 3.5, 2, 1), 0, 1.15),
  doll: (c) =>
    bit('M0 -17Q9 -16 8 -7L15 0L8 4V15H-8V4L-15 0L-8 -7Q-9 -16 0 -17Z', c, 3.5, 3, 1) +
    line('M-5 -10l3 3m0 -3l-3 3M2 -10l3 3m0 -3l-3 3M-3 5h6', 2.5, '#fff'),
  bell: (c) => bit('M0 -16Q12 -14 11 2L15 10H-15L-11 2Q-12 -14 0 -16Z', c, 3.5, 3, 1) + fill(E(0, 13, 4), INK),
  mirror: (c) => bit(E(0, -4, 13, 12), c, 3.5, 3, 1) + line('M2 -16L-2 -6L5 -2L0 8M0 8V17', 3.5),
  bomb: (c) =>
    bit(E(-1, 3, 13), c, 3.5, 4, 1.5) + line('M7 -7Q10 -15 16 -13', 3.5) + fill(star(6, 2.5, 5, 0, 15, -13), '#fff'),
  plaster: (c) =>
    spin(45, bit(R(-17, -6, 34, 12, 6), c, 3.5, 2, 1)) +
    spin(-45, bit(R(-17, -6, 34, 12, 6), c, 3.5, 2, 1), fill(R(-5, -4, 10, 8, 2), '#fff', 0.7)),
}
export const sticker = (c, icon) => sheet(c === pale ? c[1] : c[0]) + icons[icon](c === pale ? c : [c[2], c[0], '#fff'])
export const lamp = (c, lit) =>
  lit ? bit(star(11, 6, 5), c, 3.5, 2, 1) : fill(E(0, 0, 6), '#6d6a88') + line(E(0, 0, 6), 3.5)
/** The game shrinks the ring; it meets the goal at half its size. */
export const timingRing = () => line(E(0, 0, 86), 13) + line(E(0, 0, 86), 8, '#fff')
export const timingGoal = (c) =>
  veil(0.8, line(E(0, 0, 43), 7), line(E(0, 0, 43), 3, c[2])) +
  around(4, 52, () => bit('M-6 -5H6L0 6Z', c, 3, 0, 0), 45)

// Stains on the ground: no ink, low contrast.
export const splat = (tone, seed) => {
  const roll = dice(seed * 31)
  return (
    fill(blot(30 + seed * 2, 17 + seed, seed + 2, 9, 0.4), tone, 0.5) +
    times(5, () => fill(E((roll() - 0.5) * 100, (roll() - 0.5) * 50, 3 + roll() * 5, 2 + roll() * 3), tone, 0.5))
  )
}
export const crumbs = (seed) => {
  const roll = dice(seed * 57)
  return times(5, (i) =>
    at(
      (roll() - 0.5) * 84,
      (roll() - 0.5) * 44,
      fill(
        [R(-5, -3, 10, 6, 1), E(0, 0, 4, 3), star(7, 3, 5)][i % 3],
        ['#e9dcc6', '#b9c6e0', '#d8b6cf', '#cfd9a8'][(i + seed) % 4],
        0.45,
      ),
      roll() * 180,
    ),
  )
}
/** Lays a round drawing on the ground. */
const flat = (markup) => at(0, 0, markup, 0, 1, 0.6)
export const scorch = (seed) =>
  fill(blot(52, 30, seed + 11, 11, 0.4), '#1d1430', 0.28) +
  fill(blot(30, 17, seed + 3, 9, 0.3), '#1d1430', 0.32) +
  flat(around(7, 42, (i) => fill(`M-3 0L0 ${-10 - ((i * seed) % 4) * 4}L3 0Z`, '#1d1430', 0.26), seed * 17))
export const frost = (seed) =>
  fill(blot(46, 27, seed + 21, 10, 0.3), '#d9f4ff', 0.34) +
  at(
    0,
    0,
    around(6, 0, () => line('M0 0V-24M0 -12l-6 -6M0 -12l6 -6', 2.5, '#f2fcff')),
    seed * 13,
    1,
    0.58,
  )
export const cinder = (seed) =>
  fill(blot(40, 23, seed + 31, 9, 0.35), '#1d1430', 0.3) +
  times(5, (i) =>
    fill(E(...polar(14 + i * 3, i * 73 + seed * 29).map((v, k) => v * (k ? 0.55 : 1)), 4, 2.5), '#e0a0a0', 0.5),
  )

// Pickups: small, cut like gems, with one glint.
const gem = 'M0 -1L1 0L0 1L-1 0Z'.replace(/1/g, '7')
/** A coin turns once; dearer ones are larger and have a stone in the middle. */
export const coin = (size, t) => {
  const r = [0, 14, 18, 22, 28][size]
  const face = Math.cos(2 * Math.PI * t)
  const w = 0.62 + 0.38 * Math.abs(face)
  const stone = [0, gold, gold, liveries.stun, liveries.magic][size]
  const cutD = size > 2 ? 'M-6 -9H6L11 -2L0 12L-11 -2Z' : gem
  return (
    at(
      0,
      0,
      fill(E(0, 2, r + 2, r + 2), INK) +
        bit(size > 3 ? star(r + 3, r - 1, 10) : E(0, 0, r), gold, size > 2 ? 4 : 3.2, size + 1, 1.5) +
        (size > 1 ? line(E(0, 0, r * 0.72), 2, gold[1]) : '') +
        at(
          0,
          0,
          fill(cutD, size > 2 ? stone[0] : '#b86a1e') +
            (size > 2 ? line(cutD, 3) + fill('M-5 -8H1L-2 -2H-9Z', '#fff', 0.85) : ''),
          0,
          (r / 20) * (size > 2 ? 1 : 1.05),
        ),
      0,
      w,
      1,
    ) + (t > 0.6 && t < 0.8 ? fill(star(r * 0.55, r * 0.18, 4, 0, -r * 0.5, -r * 0.5), '#fff') : '')
  )
}
const pinkHeart = ['#ff7fb0', '#c63f86', '#ffd0e2']
export const heart = (t) =>
  at(
    0,
    0,
    bit(HEART, pinkHeart, 3.5, 3, 1.5) + fill(E(-6, -6, 3, 2.5), '#fff') + line('M1 -8L4 1L-1 5', 2, pinkHeart[1]),
    0,
    1 + 0.07 * sway(t),
  )
export const chest = (t) =>
  bit(R(-32, -4, 64, 30, 5), wood, 4.5, 6, 2) +
  bit('M-34 -2Q-34 -28 0 -28Q34 -28 34 -2Z', wood, 4.5, 5, 2) +
  bit(R(-34, -6, 68, 9, 3), gold, 4, 2, 1) +
  bit('M0 -11L9 -1L0 13L-9 -1Z', liveries.stun, 3.5, 3, 1.5) +
  (t < 0.3 ? fill(star(13, 4, 4, 0, 22, -22), '#fff') : '')
export const demonHeart = (t) => {
  const c = ['#7a4fb0', '#3d2370', '#c39bff']
  return at(
    0,
    0,
    bit('M-12 -12Q-22 -16 -19 -28Q-10 -24 -5 -15ZM12 -12Q22 -16 19 -28Q10 -24 5 -15Z', cream, 3.5, 2, 1) +
      at(0, 2, bit(HEART, c, 2.6, 3, 1.2), 0, 1.55) +
      eye(-8, -4, 3, 4.5, '#ff8fd0') +
      eye(8, -4, 3, 4.5, '#ff8fd0') +
      line('M-6 8L-2 11L2 8L6 11', 3),
    0,
    1 + 0.05 * sway(t),
  )
}
export const beams = (c, n, t) =>
  spin(
    t * (360 / n),
    around(n, 0, () => fill('M0 -14L-11 -62L11 -62Z', c[0], 0.6)),
  ) +
  fill(E(0, 0, 34), c[2], 0.5) +
  around(3, 44, () => fill(star(8, 3, 4), '#fff', 0.9), t * 120)
/** White where the game gives the colour. */
export const shade = (w, h, tone = '#ffffff', o = 1) => fill(E(0, 0, w / 2, h / 2), tone, o)

// Words as pictures.
export const dodgeSign = () =>
  at(
    0,
    0,
    bit('M-18 22Q-14 -16 20 -26Q24 6 -8 16Z', friend, 4.5, 5, 2) +
      line('M-24 30L10 -12', 4) +
      veil(0.9, line('M-36 -6h14M-40 8h12', 5, '#fff')),
  )
export const blockSign = () => at(0, 0, bit(SHIELD, steel, 2.6, 4, 1.5) + fill(star(6, 2.6, 5), INK), 0, 1.9)
