// What all flying, flashing and lying things share: shapes around the middle of a picture, and the liveries.
// Things that fly point up; (0, 0) is the place of the thing in the battle.
import { cel, E, fill, INK, line } from '../kit.mjs'

/**
 * A livery dresses a drawing for one element: base, shade and light, and the small shape that trails behind.
 * Players' liveries are cool or calm: red-orange warns of the enemy, and gold is for loot and for marks on figures.
 */
export const liveries = {
  steel: ['#c9dcf2', '#7f94c4', '#ffffff'],
  pewter: ['#ddd5cb', '#877c94', '#fffaf0'],
  wood: ['#d9b59c', '#8c6060', '#fff0dc'],
  blue: ['#6fa8f5', '#3d62c2', '#c8e2ff'],
  fire: ['#ffa796', '#c9567f', '#ffefd6', 'flame'],
  ice: ['#a5ecff', '#5aa6e0', '#ffffff', 'crystal'],
  poison: ['#a5de4c', '#4a9350', '#eaffab', 'bubble'],
  thunder: ['#b3b4ff', '#6562d2', '#f4f2ff', 'spark'],
  shadow: ['#7d70a3', '#453866', '#c3b8e8', 'wisp'],
  holy: ['#fff6e0', '#9683c4', '#ffffff', 'glint'],
  bleed: ['#d1609f', '#862b69', '#ffbcd9', 'drop'],
  heal: ['#7fe3a2', '#2e9a78', '#dcffe2', 'cross'],
  blast: ['#cfa8bd', '#7d587f', '#fff0e8', 'burst'],
  chaos: ['#c768d6', '#742f98', '#f6c2ff', 'burst'],
  stun: ['#97ecd0', '#42a294', '#e9fff8', 'star'],
  slow: ['#b9b4dc', '#746ca0', '#efecff', 'snail'],
  curse: ['#5a4880', '#2f2048', '#bb9cff', 'eye'],
  magic: ['#b08cff', '#6446c2', '#ead9ff', 'glint'],
  wind: ['#b9efe2', '#64aeb0', '#ffffff', 'wisp'],
  gold: ['#ffd257', '#b88432', '#fff6c0', 'coin'],
  silver: ['#d5e0ee', '#6f7fa8', '#ffffff', 'coin'],
  pearl: ['#ffd3f0', '#a868c0', '#ffffff', 'glint'],
  friend: ['#8bdc72', '#3d9560', '#e0ffc8', 'leaf'],
  crit: ['#d2f5a0', '#62a060', '#fbffe6', 'target'],
  lush: ['#6fdcb8', '#2b8a80', '#e0fff0', 'coin'],
  guard: ['#9db4dd', '#56689f', '#e6f0ff', 'shield'],
}

/** The shade of the livery that a drawing uses most. A player's shot is outlined in it, in place of ink. */
export function ownOutline(markup) {
  const uses = ([base]) => markup.split(base).length
  return Object.values(liveries).reduce((most, livery) => (uses(livery) > uses(most) ? livery : most))[1]
}

const round = (v) => Math.round(v * 10) / 10
/** The point at a distance and a bearing (degrees clockwise from up). */
export const polar = (r, bearing, x = 0, y = 0) => {
  const a = (bearing * Math.PI) / 180
  return [round(x + r * Math.sin(a)), round(y - r * Math.cos(a))]
}
export const shape = (points) => `M${points.map((p) => p.join(' ')).join('L')}Z`
export const star = (r, inner, points, turn = 0, x = 0, y = 0) =>
  shape(Array.from({ length: points * 2 }, (_, i) => polar(i % 2 ? inner : r, turn + (i * 180) / points, x, y)))
export const times = (n, draw) => Array.from({ length: n }, (_, i) => draw(i)).join('')
/** Puts markup drawn around (0, 0) somewhere else. */
export const at = (x, y, markup, turn = 0, sx = 1, sy = sx) =>
  `<g transform="translate(${round(x)} ${round(y)}) rotate(${round(turn)}) scale(${sx.toFixed(3)} ${sy.toFixed(3)})">${markup}</g>`
/** n copies on a circle, each with its foot to the middle. */
export const around = (n, r, draw, turn = 0) =>
  times(n, (i) => at(...polar(r, turn + (i * 360) / n), draw(i), turn + (i * 360) / n))
export const veil = (opacity, ...markup) => `<g opacity="${opacity.toFixed(2)}">${markup.join('')}</g>`
export const spin = (turn, ...markup) => `<g transform="rotate(${round(turn)})">${markup.join('')}</g>`
/** A swing to and fro within one round of an animation. */
export const sway = (t, phase = 0) => Math.sin(2 * Math.PI * (t + phase))
export const grow = (t) => 1 - (1 - t) ** 2
/** The same numbers for the same seed. */
export const dice = (seed) => () => {
  seed = (seed * 16807 + 11) % 2147483647
  return (seed % 9973) / 9973
}
/** A ring of width w as a filled path. */
export const hoop = (r, w, x = 0, y = 0) => `${E(x, y, r)}${E(x, y, r - w)}`
export const band = (r, w, c, o = 1) => `<path d="${hoop(r, w)}" fill="${c}" fill-rule="evenodd" opacity="${o}"/>`

/** A crescent round (0, y) between two bearings, thickest near its head. */
export function crescent(r, thick, from, to, y = 0) {
  const steps = 22
  const outer = []
  const inner = []
  for (let i = 0; i <= steps; i++) {
    const s = i / steps
    const bearing = from + (to - from) * s
    outer.push(polar(r, bearing, 0, y))
    inner.unshift(polar(r - thick * Math.sin(Math.PI * s ** 1.7), bearing, 0, y))
  }
  return shape([...outer, ...inner])
}
/** An even crescent that bulges up, like a thing that flies on its own. */
export function bow(r, thick, half = 66, y = r * 0.62) {
  const [x, end] = polar(r, half, 0, y)
  return `M${-x} ${end}A${r} ${r} 0 0 1 ${x} ${end}Q0 ${round(2 * (y - r + thick) - end)} ${-x} ${end}Z`
}
/** A blot with n soft lobes. */
export function blot(rx, ry, seed = 1, n = 9, depth = 0.2) {
  const roll = dice(seed * 77 + 5)
  const points = Array.from({ length: n }, (_, i) => {
    const [x, y] = polar(1 + depth * (i % 2 ? -0.6 - roll() : 0.5 * roll()), ((i + 0.3 * roll()) * 360) / n)
    return [round(x * rx), round(y * ry)]
  })
  const half = (a, b) => [round((a[0] + b[0]) / 2), round((a[1] + b[1]) / 2)]
  const start = half(points[n - 1], points[0])
  return `M${start.join(' ')}${points.map((p, i) => `Q${p.join(' ')} ${half(p, points[(i + 1) % n]).join(' ')}`).join('')}Z`
}
/** A puddle of soft bays, drawn layer by layer like smoke. */
export const puddle = (rx, ry) => (extra, tone) =>
  [
    [0, 0, 0.78, 0.74],
    [-0.6, 0.26, 0.36, 0.38],
    [0.62, -0.22, 0.34, 0.36],
    [0.44, 0.46, 0.4, 0.36],
    [-0.42, -0.5, 0.38, 0.34],
    [0.2, -0.62, 0.3, 0.26],
    [-0.2, 0.62, 0.34, 0.28],
    [0.86, 0.3, 0.1, 0.1],
  ]
    .map(([x, y, a, b]) =>
      a * rx + extra > 0 && b * ry + extra > 0
        ? fill(E(round(x * rx), round(y * ry), round(a * rx + extra), round(b * ry + extra)), tone)
        : '',
    )
    .join('')
const LUMPS = [1, 0.6, 0.86, 0.48, 0.94, 0.7, 0.54, 0.9, 0.62, 0.78]
/** Smoke that bursts outwards and tears. The function returned draws one layer of it: how much wider, and its tone. */
export function smoke(r, t, turn = 0) {
  const out = grow(Math.min(1, 0.25 + t))
  const left = LUMPS.map((k, i) => [
    ...polar(r * (0.5 + 0.12 * ((i * 7) % 4)) * out, turn + i * 36 + (i % 2) * 9),
    r * 0.42 * (k - Math.max(0, t - 0.42) * 1.1),
  ])
  const lumps = [...left.filter((lump) => lump[2] > r * 0.04), ...(t < 0.45 ? [[0, 0, r * 0.6 * out]] : [])]
  return (extra, tone) =>
    lumps.map(([x, y, size]) => (size + extra > 1 ? fill(E(x, y, round(size + extra)), tone) : '')).join('')
}

/** A tongue of fire with its foot at (0, 0), 57 high. */
export const FLAME =
  'M0 -57Q2 -44 12 -38Q24 -28 21 -16Q16 0 0 0Q-16 0 -21 -16Q-22 -28 -13 -35Q-12 -28 -7 -27Q-10 -44 0 -57Z'
export const DROP = 'M0 -12Q9 0 9 6Q8 14 0 14Q-8 14 -9 6Q-9 0 0 -12Z'
export const BOLT = 'M3 -15L-10 3H-2L-6 15L10 -4H2Z'
export const HEART = 'M0 13Q-15 3 -14 -6Q-12 -14 -5 -13Q-1 -12 0 -8Q1 -12 5 -13Q12 -14 14 -6Q15 3 0 13Z'
export const SHIELD = 'M0 -14Q7 -9 13 -10Q14 8 0 15Q-14 8 -13 -10Q-7 -9 0 -14Z'
export const CROSS = 'M-4 -13H4V-4H13V4H4V13H-4V4H-13V-4H-4Z'

const cut = (d) => (c) => fill(d, c[2]) + line(d, 3.5)
/** The small shapes of the liveries, about 28 units high. */
const motes = {
  flame: (c) => at(0, 13, fill(FLAME, c[2]) + line(FLAME, 7), 0, 0.48),
  crystal: (c) => fill(star(15, 5, 6), c[2]) + line(star(15, 5, 6), 3),
  bubble: (c) => fill(E(0, 0, 11), c[0]) + line(E(0, 0, 11), 3.5) + fill(E(-4, -4, 3), '#fff'),
  spark: cut(BOLT),
  wisp: cut('M-12 6Q-12 -10 2 -11Q12 -10 11 -1Q10 5 4 3Q6 -3 0 -3Q-5 -1 -4 7Q-8 14 -12 6Z'),
  glint: cut(star(16, 5, 4)),
  drop: cut(DROP),
  cross: cut(CROSS),
  burst: cut(star(15, 9, 8)),
  star: cut(star(15, 7, 5)),
  snail: (c) =>
    fill(E(0, 0, 12), c[2]) + line(E(0, 0, 12), 3.5) + line('M7 3Q5 8 -1 7Q-7 5 -6 -1Q-4 -7 2 -5Q5 -3 3 1', 3),
  eye: (c) => cut('M-15 0Q0 -15 15 0Q0 15 -15 0Z')(c) + fill(E(0, 0, 5), INK),
  coin: (c) => fill(E(0, 0, 12), c[0]) + line(E(0, 0, 12), 3.5) + fill(star(7, 5, 4), c[1]),
  target: (c) => fill(E(0, 0, 13), '#fff') + line(E(0, 0, 13), 3.5) + line(E(0, 0, 6), 3.5, c[1]),
  leaf: cut('M-10 12Q-14 -8 12 -13Q13 10 -10 12Z'),
  shield: cut(SHIELD),
}
/** The small shape of a livery at (x, y), `size` units high; nothing for a plain livery. */
export const mote = (c, x, y, size = 14, turn = 0) => (c[3] ? at(x, y, motes[c[3]](c), turn, size / 28) : '')
/** A small solid part in the manner of the figures. */
export const bit = (d, c, sw = 4, s = 3, h = 1.5) => cel(d, c, { sw, s, h })
/** A large part of a player's thing: half-transparent, the ink thin. */
export const air = (d, c, o = 0.5, ink = 3) => fill(d, c[0], o) + veil(0.6, line(d, ink))
/** White speed lines behind a thing that flies up. */
export const rush = (spots) => veil(0.7, ...spots.map(([x, y, l]) => line(`M${x} ${y}v${l}`, 3.5, '#fff')))
