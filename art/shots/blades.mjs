// Blows: crescents that sweep, thrusts that shoot out, blades that spin. Each is drawn around the middle of the
// blow, with the fighter below it. Large parts are half-transparent, so that enemies and their shots shine through.
import { E, fill, INK, line, R } from '../kit.mjs'
import {
  around,
  at,
  BOLT,
  bit,
  bow,
  crescent,
  grow,
  liveries,
  mote,
  polar,
  spin,
  star,
  sway,
  times,
  veil,
} from './paint.mjs'

const { wood, holy, pewter } = liveries

/** Where a sweep begins and ends at the moment t, in bearings. */
const reach = (t, span) =>
  [grow(Math.max(0, (t - 0.38) / 0.62)) * 0.72, grow(Math.min(1, 0.15 + t * 1.6))].map((s) => span * (s - 0.5))
/**
 * A sweep of a blade: r is the radius of the arc, `thick` its width, `span` its angle, y the fighter's place below.
 * `edge` is the share of the width that is bright.
 */
export function swing(c, t, { r = 130, thick = 52, span = 170, y = 70, edge = 0.4, motes = 4 } = {}) {
  const [from, to] = reach(t, span)
  const full = Math.min(1, (to - from) / (span * 0.62))
  const width = thick * full
  const whole = crescent(r, width, from, to, y)
  const air =
    fill(whole, c[0], 0.5) + fill(crescent(r, width * edge, from, to, y), c[2], 0.82) + veil(0.75, line(whole, 3.5))
  const along = (i) => polar(r - width * 0.6, from + (to - from) * (0.3 + i * 0.16), 0, y)
  return veil(
    t > 0.75 ? 0.7 : 1,
    air,
    full > 0.6 ? times(motes, (i) => mote(c, ...along(i), (14 + 4 * i) * full, to)) : '',
  )
}
/** A slim sweep with feathers of light on its inner side. */
export const plumes = (c, t) => {
  const [from, to] = reach(t, 190)
  const shown = Math.min(1, (to - from) / 90)
  const feather = (i) => {
    const length = (34 + i * 7) * shown
    const bearing = from + (to - from) * (0.2 + i * 0.18)
    const leaf = `M0 ${-length}Q${length * 0.5} ${-length * 0.1} 0 ${length}Q${-length * 0.22} 0 0 ${-length}Z`
    return at(...polar(128 - length, bearing, 0, 76), fill(leaf, c[2], 0.85) + line(leaf, 3), bearing + 28)
  }
  return (
    swing(c, t, { r: 160, thick: 30, span: 190, y: 76, edge: 0.6, motes: 0 }) +
    veil(t > 0.75 ? 0.5 : 1, times(5, feather))
  )
}
/** Several sweeps side by side: claws. */
export const rake = (c, t, n = 3) =>
  times(n, (i) => at(0, 0, swing(c, t, { r: 150 - i * 34, thick: 24, span: 110 - i * 6, y: 90, edge: 0.55, motes: 0 })))
const WAX = ['#ff9ad0', '#ffe27a', '#a6ec7c', '#7fe6e0', '#8fb6ff', '#c3a0ff']
/** Wax strokes in six colours. */
export const crayon = (t) => {
  const [from, to] = reach(t, 180)
  return times(WAX.length, (i) => {
    const r = 154 - i * 13
    const stroke = `M${polar(r, from + i * 3, 0, 76).join(' ')}A${r} ${r} 0 0 1 ${polar(r, to - i * 2, 0, 76).join(' ')}`
    return veil(0.85, line(stroke, 17)) + veil(0.9, line(stroke, 12, WAX[i]))
  })
}
/** A crescent that flies on its own. */
export const waveBlade = (c, r = 84, thick = 40) =>
  fill(bow(r, thick), c[0], 0.6) +
  fill(bow(r, thick * 0.45), c[2], 0.85) +
  veil(0.85, line(bow(r, thick), 3.5)) +
  [-32, 0, 32]
    .map((a) => mote(c, ...polar(r - thick * 0.55, a, 0, r * 0.62), a ? thick * 0.42 : thick * 0.55, a))
    .join('')

const tips = {
  spear: (c) =>
    bit(R(-4, 8, 8, 76, 3), wood, 4, 3, 0) +
    bit('M0 -50L16 -8L6 12H-6L-16 -8Z', c, 4, 5, 2) +
    line('M0 -34V2', 3, c[2]),
  needle: (c) =>
    bit('M0 -72L4.5 20H-4.5Z', c, 3.5, 2, 1) + bit('M-16 20Q0 10 16 20Q12 32 0 32Q-12 32 -16 20Z', holy, 4, 3, 1),
  stub: (c) =>
    bit('M0 -44L12 -24L9 14H-9L-12 -24Z', c, 4, 5, 2) +
    line('M0 -30V6', 3, c[2]) +
    bit(R(-16, 13, 32, 8, 4), pewter, 4, 2, 1),
  lolly: (c) =>
    bit(R(-3.5, 20, 7, 62, 3), wood, 3.5, 3, 0) +
    bit(
      'M-17 -14Q-17 -44 -4 -48Q-2 -40 4 -42Q6 -48 13 -42Q17 -34 17 -14V20Q17 26 10 26H-10Q-17 26 -17 20Z',
      c,
      4,
      6,
      2,
    ) +
    line('M-6 -26V10M6 -22V10', 4, c[1]),
}
/** A thrust: the weapon shoots forward in a cone of white air. */
export const thrust = (c, t, tip = 'stub', length = 120) => {
  const out = Math.sin(Math.PI * Math.min(1, 0.2 + t * 0.8))
  const y = length * 0.3 - out * length * 0.42
  const [top, foot] = [y - length * 0.66, length * 0.74]
  const cone = `M0 ${top}Q26 ${y} 9 ${foot}Q0 ${foot + 14} -9 ${foot}Q-26 ${y} 0 ${top}Z`
  const burst =
    t > 0.3 && t < 0.75
      ? veil(0.9, at(0, y - length * 0.5, fill(star(24, 7, 6, 15), c[2]) + line(star(24, 7, 6, 15), 3), 0, 0.9))
      : ''
  const streaks = veil(0.8, line(`M-27 ${y + 20}V${y + 64}M27 ${y + 34}V${y + 80}`, 4, c[2]))
  return (
    fill(cone, c[0], 0.5) +
    veil(0.5, line(cone, 3)) +
    streaks +
    at(0, y, tips[tip](c)) +
    burst +
    mote(c, -27, y + 4, 20) +
    mote(c, 27, y + 18, 18)
  )
}

/** Heavy things with a shape of their own come down in an arc: they turn from `from` to `to` and leave air behind. */
const heavy = (c, t, weapon, { r = 120, y = 70, from = -80, to = 60, thick = 60 } = {}) => {
  const head = from + (to - from) * grow(Math.min(1, t * 1.6))
  const trail = from + (to - from) * grow(Math.max(0, t * 1.5 - 0.45))
  const wake = crescent(r, thick, trail, head + 1, y)
  return (
    fill(wake, c[0], 0.45) +
    fill(crescent(r, thick * 0.35, trail, head + 1, y), c[2], 0.9) +
    veil(0.6, line(wake, 3.5)) +
    `<g transform="translate(0 ${y}) rotate(${head.toFixed(1)})">${weapon}</g>`
  )
}
const crack = (c, t, size, x = 0, y = 0) =>
  t > 0.35
    ? at(x, y, veil(1.5 - t, fill(star(52, 24, 9), c[2], 0.85), line(star(52, 24, 9), 4)), 0, size * (0.6 + t * 0.5))
    : ''
export const axe = (c, t) =>
  crack(c, t, 1.5, 34, -50) +
  veil(
    t > 0.8 ? 0.65 : 1,
    heavy(
      c,
      t,
      bit(R(-6, -110, 12, 108, 5), wood, 4.5, 3, 0) +
        bit('M6 -122Q52 -148 66 -108Q72 -76 56 -44Q34 -64 6 -60Z', c, 5, 9, 3) +
        bit('M-6 -122H-28V-60H-6Z', c, 5, 5, 1),
      { r: 142, thick: 84, from: -110, to: 30 },
    ),
  )
export const bat = (c, t) =>
  heavy(
    c,
    t,
    bit('M-5 -20L-12 -92Q-12 -108 0 -108Q12 -108 12 -92L5 -20Z', wood, 5, 5, 2) +
      line('M-10 -70H10M-9 -58H9', 5, holy[0]),
    {
      r: 122,
      thick: 66,
      from: -110,
      to: 90,
    },
  )
export const knocker = (c, t) =>
  heavy(
    c,
    t,
    bit(R(-5, -74, 10, 72, 4), wood, 4.5, 2, 0) +
      bit(E(0, -100, 31), c, 5, 6, 2) +
      line(E(0, -86, 18), 12) +
      line(E(0, -86, 18), 6, c[2]) +
      bit(E(0, -108, 9), c, 4, 3, 1),
    { r: 134, thick: 54, from: -64, to: 14 },
  ) +
  times(2, (i) =>
    t > 0.35 + i * 0.22
      ? veil(1.25 - t, line(E(0, -40, 26 + i * 22 + t * 16), 11), line(E(0, -40, 26 + i * 22 + t * 16), 5, c[2]))
      : '',
  ) +
  mote(c, 44, -60, 26)

/** A long blade that points up; things that circle, fall or hunt wear it. */
export const sword = (c, size = 1, hilt = pewter) =>
  at(
    0,
    0,
    bit('M0 -62L10 -46L7 26H-7L-10 -46Z', c, 4.5, 4, 2) +
      line('M0 -46V18', 3, c[2]) +
      bit('M-20 22Q0 32 20 22V32Q0 40 -20 32Z', hilt, 4, 2, 1) +
      bit(R(-4.5, 36, 9, 20, 4), c[3] ? c : liveries.blue, 4, 2, 1) +
      mote(c, 0, -12, 18),
    0,
    size,
  )
export const lightSword = (c) =>
  bit('M0 -60Q11 -52 10 -36V26H-10V-36Q-11 -52 0 -60Z', c, 4.5, 4, 2) +
  fill(R(-3, -46, 6, 66, 3), '#fff', 0.95) +
  bit('M-17 26H17L12 36H-12Z', liveries.guard, 4, 2, 1) +
  bit(R(-5, 36, 10, 20, 4), liveries.guard, 4, 2, 1) +
  mote(c, 0, 46, 17)

/** The blur of something that spins fast, r wide. */
const whirl = (c, r, n = 3) =>
  fill(E(0, 0, r), c[0], 0.24) +
  around(
    n,
    0,
    () =>
      fill(crescent(r * 0.97, r * 0.1, -96, -8), c[2], 0.85) + fill(crescent(r * 0.7, r * 0.08, -70, -12), c[2], 0.6),
  )
/** The air that a wide sweep stirs, as far as it hits: it shows that the blow also reaches behind its fighter. */
export const wake = (c, r) =>
  fill(E(0, 0, r), c[0], 0.09) +
  fill(crescent(r, r * 0.09, 80, 280), c[2], 0.45) +
  fill(crescent(r * 0.82, r * 0.05, 130, 240), c[2], 0.25)
/** A wheel of n hooked blades. */
export const wheel = (c, r = 40, n = 3, t = 0) =>
  spin(
    t * (360 / n),
    whirl(c, r * 1.12, n),
    around(n, 0, () =>
      bit(
        `M${-r * 0.16} ${-r * 0.1}Q${-r * 0.5} ${-r * 0.72} ${r * 0.1} ${-r}Q${r * 0.16} ${-r * 0.62} ${r * 0.34} ${-r * 0.12}Z`,
        c,
        4,
        r * 0.1,
        2,
      ),
    ),
  ) +
  bit(E(0, 0, r * 0.2), c[3] ? c : pewter, 4, 2, 1) +
  mote(c, 0, 0, r * 0.42)
/** Two slim blades on one hub. Six may lie on each other, much enlarged, so the air is all but clear. */
export const rotor = (c, r) =>
  fill(E(0, 0, r * 1.1), c[0], 0.04) +
  around(
    2,
    0,
    () =>
      fill(crescent(r * 1.1, r * 0.04, -110, -4), c[2], 0.7) +
      bit(
        `M${-r * 0.06} 0Q${-r * 0.24} ${-r * 0.74} ${r * 0.06} ${-r * 1.08}Q${-r * 0.02} ${-r * 0.6} ${r * 0.08} 0Z`,
        c,
        1.8,
        r * 0.04,
        0.8,
      ),
  ) +
  bit(E(0, 0, r * 0.12), c[3] ? c : pewter, 1.8, 1.2, 0.6) +
  mote(c, 0, 0, r * 0.24)
/** A blade held out while its fighter spins: the whole circle is air. */
export const pirouette = (c, r, blade) => {
  const held = at(0, -r * 0.42, blade, 0, r / 108)
  return (
    whirl(c, r, 2) +
    veil(0.5, line(E(0, 0, r), 3)) +
    spin(-50, veil(0.22, held)) +
    spin(-25, veil(0.42, held)) +
    held +
    around(2, r * 0.7, () => mote(c, 0, 0, 26), 100)
  )
}
export const banner = (c) =>
  bit(R(-4, -70, 8, 136, 3), wood, 4, 3, 0) +
  bit('M4 -62Q24 -72 40 -58Q54 -50 62 -58V-12Q50 -4 38 -14Q22 -26 4 -16Z', c, 4.5, 6, 2) +
  bit(E(0, -74, 7), pewter, 4, 2, 1) +
  (c[3] ? mote(c, 30, -38, 24) : fill(star(11, 5, 5, 0, 30, -38), c[2]))
/** A propeller between two friends, a grip at each end. */
export const tandem = (c, r = 90) =>
  whirl(c, r, 2) +
  around(2, 0, () => bit(`M-9 0L-15 ${-r * 0.5}L0 ${-r * 0.94}L15 ${-r * 0.5}L9 0Z`, c, 4.5, 6, 2)) +
  bit(E(0, 0, 20), holy, 4.5, 4, 2) +
  at(0, 1, fill('M0 13Q-15 3 -14 -6Q-12 -14 -5 -13Q-1 -12 0 -8Q1 -12 5 -13Q12 -14 14 -6Q15 3 0 13Z', c[1]), 0, 0.8)

/** The outline of a fighter who has already left. */
export const afterimage = (c) => {
  const parts = [
    'M-10 -38Q0 -58 20 -44L8 -34Z',
    'M-17 8H17L25 40H-25Z',
    E(-11, 42, 10, 6),
    E(11, 42, 10, 6),
    E(0, -12, 33, 29),
  ]
  return (
    veil(
      0.8,
      ...parts.map((d) => line(d, 7)),
      ...parts.map((d) => fill(d, c[0])),
      fill(E(-6, -18, 24, 19), c[2], 0.5),
    ) + fill(`${E(-11, -8, 5, 8)}${E(13, -8, 5, 8)}`, '#fff')
  )
}
/** A sulky head that pops up, groans and sinks. */
export const sulk = (c, t) => {
  const up = Math.sin(Math.PI * Math.min(1, 0.1 + t * 0.95))
  return (
    fill(E(0, 54, 44, 12), c[1], 0.5) +
    at(
      0,
      56,
      at(
        0,
        -52,
        bit('M-46 50Q-54 -10 -34 -34Q-28 -52 -16 -40Q0 -50 16 -40Q28 -52 34 -34Q54 -10 46 50Z', c, 5, 8, 3) +
          line('M-28 -12L-8 -4M28 -12L8 -4', 6) +
          fill(`${E(-16, 6, 7, 8)}${E(16, 6, 7, 8)}`, c[2]) +
          line('M-16 32Q0 20 16 32', 5.5),
      ),
      0,
      0.75 + 0.25 * up,
      Math.max(0.08, up),
    )
  )
}
/** A quick cut through the air and the sparks it leaves. */
export const flashCut = (c, t) => {
  const w = 24 * Math.sin(Math.PI * Math.min(1, 0.15 + t))
  const d = `M-16 ${96 - t * 60}Q${-w - 10} 0 6 -100Q${w} -10 -16 ${96 - t * 60}Z`
  return (
    fill(d, c[0], 0.75) +
    line(d, 4) +
    line(`M-8 60Q${-w * 0.3} 0 4 -80`, 4, c[2]) +
    times(3, (i) => at([-34, 30, 26][i], [10, -30, 36][i], fill(BOLT, c[2]) + line(BOLT, 3.5), i * 40, 1 - t * 0.5))
  )
}
/** Someone's bite from the ground: a head on a leash. */
export const dragonBite = (c) => {
  const head =
    bit(R(-17, 14, 34, 11, 5), pewter, 4, 2, 1) +
    bit('M-19 -18L-26 -44L-9 -32Q0 -35 9 -32L26 -44L19 -18Q30 0 22 12Q0 24 -22 12Q-30 0 -19 -18Z', c, 4.5, 5, 2) +
    fill('M-17 0Q0 -7 17 0Q16 13 0 14Q-16 13 -17 0Z', INK) +
    fill('M-13 0L-8 8L-4 -2ZM13 0L8 8L4 -2ZM-6 13L-2 6L2 13Z', '#fff') +
    fill(`${E(-9, -14, 4, 5)}${E(9, -14, 4, 5)}`, INK)
  return fill(E(0, 0, 98), c[0], 0.26) + veil(0.5, line(E(0, 0, 98), 3)) + around(3, 50, () => head) + mote(c, 0, 0, 30)
}
export const scythe = (c, t) => swing(c, t, { r: 168, thick: 78, span: 210, y: 66, edge: 0.24, motes: 3 })
export const ripple = (c, t) =>
  swing(c, t, { r: 96, thick: 44, span: 150, y: 50, edge: 0.4 + 0.05 * sway(t), motes: 3 })
