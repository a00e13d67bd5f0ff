// Players' areas, waves, blasts and beams: large, calm and half-transparent, without glow.
import { E, fill, INK, line, R } from '../kit.mjs'
import { foldedStar, tongue } from './bolts.mjs'
import {
  around,
  at,
  BOLT,
  band,
  bit,
  blot,
  crescent,
  dice,
  grow,
  liveries,
  mote,
  polar,
  puddle,
  smoke,
  spin,
  star,
  sway,
  times,
  veil,
} from './paint.mjs'

/**
 * Fixed palettes for parts that keep their colours whatever the caller passes. Palettes are read
 * by position; here a fourth entry only makes ripplet leave out its small stars.
 */
const { holy, steel } = liveries

/** A ring that swells out over the ground; the game grows and fades it. The livery's shape rides on it. */
export const ripplet = (c, r = 190, n = 10, inner = '') =>
  band(r, r * 0.2, c[0], 0.36) +
  band(r, r * 0.05, c[2], 0.8) +
  veil(0.6, line(E(0, 0, r), 3.5)) +
  band(r * 0.66, r * 0.03, c[2], 0.6) +
  (inner || '') +
  around(n, r * 0.9, () => mote(c, 0, 0, r * 0.17)) +
  (c[3] ? '' : around(n, r * 0.86, () => fill(star(r * 0.07, r * 0.03, 4), '#fff', 0.9)))
export const gong = (c) =>
  ripplet(c, 190, 9, fill(E(0, 0, 124), c[2], 0.1) + around(9, 0, () => fill('M0 -66L9 -148H-9Z', c[2], 0.34), 20))
/**
 * A count of 0 switches off the motes and small stars of ripplet, and the petals go in as its
 * inner drawing.
 */
export const petals = (c) =>
  ripplet(
    c,
    200,
    0,
    around(14, 150, () => veil(0.85, bit('M0 -26Q15 -8 9 14Q0 24 -9 14Q-15 -8 0 -26Z', c, 3.5, 4, 1))),
  )
const PILLOW =
  'M-70 -54Q0 -40 70 -54Q82 -56 78 -44Q64 0 78 44Q82 56 70 54Q0 40 -70 54Q-82 56 -78 44Q-64 0 -78 -44Q-82 -56 -70 -54Z'
/**
 * Each feather turns 37 degrees further than the last, on top of its place in the circle, so that
 * they seem to tumble.
 */
export const feathers = (c) =>
  ripplet(
    c,
    180,
    0,
    fill(PILLOW, c[2], 0.45) +
      veil(0.5, line(PILLOW, 3.5), line('M-50 -34Q-20 -44 8 -42', 7, '#fff')) +
      around(9, 128, (i) =>
        spin(
          i * 37,
          bit('M0 -24Q14 -12 8 12L0 24L-8 12Q-14 -12 0 -24Z', holy, 3.5, 3, 1),
          line('M0 -12V22', 2.5, holy[1]),
        ),
      ),
  )

/** A circle on the ground that belongs to somebody. */
export const dome = (c, r = 150) =>
  fill(E(0, 0, r), c[0], 0.26) +
  band(r, 12, c[2], 0.8) +
  veil(0.7, line(E(0, 0, r), 3.5)) +
  around(8, r - 6, () => bit(R(-15, -7, 30, 14, 5), c, 4, 3, 1)) +
  veil(0.7, line(`M${-r * 0.72} ${-r * 0.3}Q${-r * 0.6} ${-r * 0.62} ${-r * 0.28} ${-r * 0.74}`, 9, '#fff')) +
  veil(0.5, mote(c, 0, 0, 84))
/**
 * The arcs are placed at radius 0, so `around` only turns them about the centre. The outer arc
 * spans 46 degrees: six of them, 60 apart, leave gaps of 14, while eight or more would run into
 * each other.
 */
export const field = (c, r, n = 6) =>
  fill(E(0, 0, r), c[0], 0.2) +
  veil(0.55, line(E(0, 0, r), 3)) +
  around(
    n,
    0,
    () =>
      fill(crescent(r * 0.95, r * 0.05, -26, 20), c[2], 0.7) + fill(crescent(r * 0.8, r * 0.04, -14, 16), c[2], 0.45),
  ) +
  around(n, r * 0.62, () => veil(0.7, mote(c, 0, 0, r * 0.19)))
/**
 * Each of the three rings has three arcs of 100 degrees, 120 apart, which leaves gaps of 20.
 * Turning every ring 40 degrees further than the one outside it winds the gaps into a spiral. The
 * four small things are picked by index, so their list must stay as long as the count given to
 * `around`.
 */
export const pit = (c, r = 130) =>
  fill(E(0, 0, r), c[0], 0.3) +
  veil(0.5, line(E(0, 0, r), 3)) +
  [0.97, 0.8, 0.63]
    .map((k, i) => around(3, 0, () => fill(crescent(r * k, r * 0.13, -104, -4), i % 2 ? c[2] : c[0], 0.8), i * 40))
    .join('') +
  fill(E(0, 0, r * 0.44), '#1c1030') +
  line(E(0, 0, r * 0.44), 4, c[2]) +
  around(
    4,
    r * 0.72,
    (i) =>
      [
        bit(R(-6, -4, 12, 8, 2), holy, 3, 2, 0),
        bit(E(0, 0, 5), liveries.pewter, 3, 2, 0),
        fill(star(7, 3, 4), '#fff'),
        bit(E(0, 0, 4), steel, 3, 1, 0),
      ][i],
    30,
  )
export const book = (c) =>
  fill(E(0, 0, 112), c[0], 0.25) +
  veil(0.55, line(E(0, 0, 112), 3)) +
  bit('M-78 -46Q-40 -62 0 -44Q40 -62 78 -46V44Q40 30 0 46Q-40 30 -78 44Z', c, 5, 7, 2) +
  bit('M-68 -48Q-36 -58 0 -40V36Q-36 22 -68 32Z', holy, 3.5, 5, 1) +
  bit('M68 -48Q36 -58 0 -40V36Q36 22 68 32Z', holy, 3.5, 5, 1) +
  line('M-54 -30q22 -4 40 4M-54 -12q22 -4 40 4M-54 6q22 -4 40 4M54 -30q-22 -4 -40 4M54 -12q-22 -4 -40 4', 3.5, c[1]) +
  mote(c, 34, 12, 30)
/** A pool that bubbles; players' poison is pale and flat. */
export const pool = (c, t) =>
  veil(
    0.62,
    puddle(104, 80)(3, INK),
    puddle(104, 80)(0, c[1]),
    at(-1, -4, puddle(104, 80)(-7, c[0])),
    at(-4, -8, puddle(104, 80)(-24, c[2])),
  ) +
  times(6, (i) => {
    // The six bubbles run through the same cycle a sixth apart, and the remainder makes t = 1 look
    // like t = 0, so the loop has no jump. At t = 0.5, bubble 3 is just born (0) while bubble 2
    // has burst (0.83).
    const p = (t + i / 6) % 1
    const [x, y] = polar([56, 30, 62, 20, 50, 64][i], i * 67, 0, 0)
    // Until 0.8 of its cycle a bubble grows from 5 to 13 and rises by up to 6.4; after that three
    // short strokes mark where it burst. The factor 0.75 flattens the circle of places to suit the
    // oval puddle.
    return p < 0.8
      ? veil(0.95, fill(E(x, y * 0.75 - p * 8, 5 + 10 * p), c[2], 0.75), line(E(x, y * 0.75 - p * 8, 5 + 10 * p), 3))
      : line(`M${x - 14} ${y * 0.75 - 10}l-5 -4M${x + 14} ${y * 0.75 - 10}l5 -4M${x} ${y * 0.75 - 20}v-6`, 3, c[2])
  })
/** Low and dim: it lies about by the dozen, and must not look like a hazard. */
export const campfire = (c, t) =>
  fill(E(0, 8, 48, 26), c[1], 0.3) +
  veil(
    0.62,
    at(-26, 14, tongue(c, t, 0.46, 0.3), -6),
    at(26, 14, tongue(c, t, 0.44, 0.65), 6),
    at(0, 24, tongue(c, t, 0.66)),
  )
export const spear = (c) =>
  fill(E(0, 44, 24, 8), INK, 0.25) +
  bit('M-9 42V-30Q-12 -46 0 -60Q12 -46 9 -30V42Q0 48 -9 42Z', c, 4.5, 5, 2) +
  bit('M-9 -6L-16 -16L-9 -24ZM9 10L16 0L9 -8ZM0 -28L-7 -40L0 -48L7 -40Z', c, 3.5, 2, 0) +
  mote(c, 0, 20, 15)

/** A blast that does its owner no harm. */
export const boom = (c, t, r = 110) => {
  // One set of clouds is drawn at three sizes: 4 larger in ink as the outline, then the plain
  // size, then smaller for the bright inside.
  const clouds = smoke(r, t)
  const burst = star(r * (0.5 + t), r * (0.34 + t * 0.3), 11, 10)
  // The flash lasts for the first 42% of the blast, during which the star's outer radius grows
  // from 0.5 r to 0.92 r.
  const flash = t < 0.42 ? fill(burst, c[2], 0.8) + veil(0.8, line(burst, 3.5)) : ''
  // Motes wait until t = 0.2 and stop moving outwards at t = 0.7, where the input of `grow` is
  // capped at 1. Their size shrinks to 0.06 r at the end and never reaches zero.
  return (
    veil(t > 0.7 ? 0.55 : 0.72, clouds(4, INK), clouds(0, c[0]), at(-r * 0.03, -r * 0.05, clouds(-r * 0.1, c[2]))) +
    flash +
    (t > 0.2 ? around(7, r * grow(Math.min(1, 0.3 + t)), () => mote(c, 0, 0, r * 0.2 * (1.3 - t)), 20) : '')
  )
}
export const fog = (c, t) => {
  // Every layer works out the same seven places from t, so outline, body and highlight stay
  // aligned. `extra` only changes the radii, and must stay above -22 or the smallest circle would
  // vanish.
  const cloud = (extra, tone, o) =>
    [
      [0, 0, 46],
      [-46, 8, 32],
      [44, -6, 34],
      [-20, -38, 30],
      [26, 36, 30],
      [-28, 40, 24],
      [30, -42, 22],
    ]
      .map(([x, y, r], i) => fill(E(x * (0.8 + t * 0.3), y * (0.8 + t * 0.3) + 4 * sway(t, i / 7), r + extra), tone, o))
      .join('')
  // The smallest of the three terms wins: the fog fades in until t = 1/6 and out from t = 0.75. At
  // t = 0.9 its opacity is 0.6 * 0.4 = 0.24. The motes have no fade-in and are there from the
  // start.
  return (
    veil(
      0.6 * Math.min(1, t * 6, (1 - t) * 4),
      cloud(3, c[1], 1),
      cloud(0, c[0], 1),
      at(-5, -7, cloud(-12, c[2], 0.55)),
    ) + veil(Math.min(1, (1 - t) * 4), mote(c, -24, 10, 22), mote(c, 20, -16, 17), mote(c, 18, 26, 13))
  )
}

/** A strike from the sky on the middle of the picture. */
export const strike = (c, t) => {
  // The seed changes five times per unit of t, so the bolt holds its shape for a moment and then
  // jumps, instead of flickering with every frame.
  const roll = dice(Math.floor(t * 5) + 3)
  // The path starts at the point that is struck and climbs in six steps of 44, up to y = -264.
  const zig = [[0, 0], ...Array.from({ length: 6 }, (_, i) => [(roll() - 0.5) * 56, -(i + 1) * 44])]
  const width = t < 0.7 ? 15 : 7
  const d = `M${zig.map((p) => p.map((v) => v.toFixed(0)).join(' ')).join('L')}`
  const floor =
    fill(E(0, 0, 40 + t * 34, 14 + t * 12), c[0], 0.5) + veil(0.7, line(E(0, 0, 40 + t * 34, 14 + t * 12), 3.5))
  return veil(
    t > 0.75 ? 0.6 : 1,
    floor,
    line(d, width + 7),
    line(d, width, c[0]),
    line(d, width * 0.45, '#fff'),
    at(0, 0, fill(star(30, 11, 7, t * 60), c[2]) + line(star(30, 11, 7, t * 60), 3.5)),
    mote(c, 40, -30, 30),
    mote(c, -38, -16, 24),
  )
}
/** A link of lightning: it hangs from the enemy it strikes and is stretched back to the one before. */
export const link = (c, t, length = 220) => {
  const roll = dice(Math.floor(t * 4) + 9)
  // The last point is forced back to x = 0 and lands exactly on `length`, so the link ends
  // straight below its start, however the points between them stray. Without this, a stretched
  // link would miss its target.
  const d = `M0 0${times(7, (i) => `L${i === 6 ? 0 : Math.round((roll() - 0.5) * 40)} ${Math.round(((i + 1) * length) / 7)}`)}`
  return line(d, 12) + line(d, 6.5, c[0]) + line(d, 2.5, '#fff') + mote(c, 0, length / 2, 24)
}
/** A ray of borrowed morning light that passes once. */
export const ray = (c, t) => {
  // The sine opens and closes the ray in one pass: half its width is about 13.6 at t = 0, 30 near
  // t = 0.41 and practically 0 at t = 1.
  const w = 30 * Math.sin(Math.PI * Math.min(1, 0.15 + t * 0.85))
  return (
    fill(R(-w, -190, w * 2, 380, w), c[0], 0.5) +
    fill(R(-w * 0.45, -180, w * 0.9, 360, w * 0.45), c[2], 0.95) +
    veil(0.6, line(R(-w, -190, w * 2, 380, w), 3.5)) +
    mote(c, 0, -120, 26) +
    mote(c, 0, 90, 26)
  )
}
/** The mouth of a beam and one length of it; lengths fit end to end. */
export const muzzle = (c, t, w = 56) =>
  fill(E(0, 0, w + 6 * sway(t)), c[0], 0.6) +
  veil(0.8, line(E(0, 0, w + 6 * sway(t)), 4)) +
  band(w * 0.86, w * 0.1, c[2], 0.7) +
  fill(E(0, 0, w * (0.56 - 0.05 * sway(t))), '#fff', 0.95)
/**
 * Only the long sides get a line. Strokes across the ends would show as bars wherever two lengths
 * meet.
 */
export const beam = (c, w = 44, l = 60) =>
  fill(`M${-w} ${-l / 2}H${w}V${l / 2}H${-w}Z`, c[0], 0.62) +
  fill(`M${-w * 0.5} ${-l / 2}H${w * 0.5}V${l / 2}H${-w * 0.5}Z`, c[2], 0.95) +
  line(`M${-w} ${-l / 2}V${l / 2}M${w} ${-l / 2}V${l / 2}`, 4)

/**
 * Four bolts stand 90 degrees apart and turn by 90 per cycle, so the end of the cycle matches its
 * beginning.
 */
export const storm = (c, t) =>
  fill(E(0, 0, 42), c[0], 0.45) +
  veil(0.8, line(E(0, 0, 42), 3.5)) +
  spin(
    t * 90,
    around(4, 24, () => at(0, 0, fill(BOLT, c[2]) + line(BOLT, 3.5), 30, 1.2)),
  ) +
  fill(E(0, 0, 15), '#fff', 0.95) +
  line(E(0, 0, 15), 3.5) +
  mote(c, 34, 34, 20)
export const twister = (c, t) => {
  const lean = (y) => 8 * sway(t, y / 140)
  const funnel = 'M-64 -62Q0 -82 64 -62Q62 -34 36 -12Q26 16 12 48Q2 62 -8 48Q-16 16 -36 -12Q-62 -34 -64 -62Z'
  // The three lists give start, bend and width for each height and must stay equally long. The
  // band at -48 runs from -54 to 54 before `lean` shifts it; only the bands sway, while the funnel
  // stands still.
  const bands = [-48, -26, -4, 18, 38].map(
    (y, i) =>
      `M${[-54, -40, -26, -17, -9][i] + lean(y)} ${y}q${[54, 40, 26, 17, 9][i]} 13 ${[108, 80, 52, 34, 18][i]} -2`,
  )
  return (
    fill(E(0, 58, 30, 9), INK, 0.22) +
    fill(funnel, c[0], 0.72) +
    line(funnel, 4) +
    line(bands.join(''), 6, c[2]) +
    fill(E(0, -64, 46, 8), c[1], 0.75) +
    line('M-22 -34L-8 -28M22 -34L8 -28', 4.5) +
    fill(`${E(-13, -20, 4, 5)}${E(13, -20, 4, 5)}`, INK) +
    mote(c, 50, 16, 26) +
    mote(c, -48, 4, 22)
  )
}
/** A bird of fire that does not stop. */
export const firebird = (c, t) => {
  // A `side` of -1 mirrors the wing, and the changing height scale makes it beat.
  const wing = (side) =>
    at(
      0,
      0,
      bit('M8 10Q30 -40 96 -44Q84 -30 92 -14Q72 -10 74 8Q54 6 52 26Q30 22 10 36Z', c, 5, 8, 3) +
        fill('M20 8Q40 -20 78 -30Q54 0 24 20Z', c[2], 0.9),
      0,
      side,
      0.86 + 0.2 * sway(t),
    )
  // The body is painted over the wing roots, and the flame is turned by 180 degrees to trail
  // behind. Eyes and beak stay outside the veil to remain fully opaque.
  return (
    veil(
      0.92,
      at(0, 44, spin(180, tongue(c, t, 1.3))),
      wing(1),
      wing(-1),
      bit('M0 -76L12 -54Q24 -30 16 24Q8 50 0 54Q-8 50 -16 24Q-24 -30 -12 -54Z', c, 5, 7, 3),
    ) +
    fill(`${E(-7, -42, 3, 5)}${E(7, -42, 3, 5)}`, INK) +
    bit('M-4 -62H4L0 -74Z', holy, 3, 1, 0)
  )
}
/** Stones and stars that fall: the falling thing, then what it leaves. */
export const meteor = (c, t) =>
  veil(0.9, at(-12, -26, tongue(c, t, 0.9, 0.3)), at(12, -24, tongue(c, t, 0.9, 0.7)), at(0, -30, tongue(c, t, 1.3))) +
  bit(blot(34, 32, 8, 7), c, 5, 7, 2) +
  fill(`${E(-8, -2, 4)}${E(10, 8, 5)}`, c[1])
export const fallingStar = (c) => fill('M-16 -16L0 -110L16 -16Z', c[2], 0.55) + foldedStar(c, 34)

/** A friendly touch among enemies: three rings that run out one after another. */
export const pulse = (c, n = 1) =>
  band(180 - n * 8, 10, c[0], 0.75) +
  veil(0.4, line(`${E(0, 0, 180 - n * 8)}${E(0, 0, 170 - n * 8)}`, 2.5)) +
  around(4 + n * 2, 160 - n * 8, () => mote(c, 0, 0, 22), n * 20)
