// What all places are drawn with: tones of a ground, seamless tiles, rows for borders and a few things that recur.
import { C, cel, E, fill, line, R } from '../kit.mjs'

/** Side of a ground tile and length of a piece of border. */
export const SIDE = 512
/** A border stands this far inside its picture: so much of it (shadow, foot) lies on the field. */
export const FOOT = 24

export const picture = (w, h, ...body) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">${body.join('')}</svg>`
export const at = (x, y, markup, turn = 0, sx = 1, sy = sx) =>
  `<g transform="translate(${x} ${y})${turn ? ` rotate(${turn})` : ''}${sx === 1 && sy === 1 ? '' : ` scale(${sx} ${sy})`}">${markup}</g>`
/** Draws something n times, from left to right or from back to front. */
export const times = (n, draw) => Array.from({ length: n }, (_, i) => draw(i)).join('')

/** Random numbers from 0 to 1, the same for the same seed. */
export function seeded(seed) {
  let state = seed * 7919 + 17
  return () => {
    state = (state * 48271) % 2147483647
    return state / 2147483647
  }
}

const channels = (c) => [1, 3, 5].map((i) => Number.parseInt(c.slice(i, i + 2), 16))
/** The colour a, moved towards b by t. */
export const mix = (a, b, t) => {
  const to = channels(b)
  return `#${channels(a)
    .map((v, i) =>
      Math.round(v + (to[i] - v) * t)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`
}
/** The quiet tones of a ground, from night to light. */
export const tones = (ground) => ({
  base: ground,
  night: mix(ground, '#1c1440', 0.42),
  deep: mix(ground, '#1c1440', 0.26),
  dark: mix(ground, '#1c1440', 0.13),
  light: mix(ground, '#ffe9c4', 0.09),
  pale: mix(ground, '#ffe9c4', 0.24),
})
/** A colour with its shade and light, for cel(). */
export const triple = (c) => [c, mix(c, '#3a1668', 0.4), mix(c, '#ffffff', 0.45)]

let uid = 0
/** Shows only what lies inside the path. */
export const inside = (d, ...body) => {
  const id = `in${++uid}`
  return `<clipPath id="${id}"><path d="${d}"/></clipPath><g clip-path="url(#${id})">${body.join('')}</g>`
}
/** A closed path with a pattern on it, shaded and outlined like everything else. */
export const coat = (d, c, pattern, { sw = 5, s = 6 } = {}) => {
  const id = `sh${++uid}`
  const shade = `<mask id="${id}"><path d="${d}" fill="#fff"/><path d="${d}" transform="translate(${-s * 0.8} ${-s})" fill="#000"/></mask>`
  return `${fill(d, (C[c] ?? [c])[0])}${inside(d, pattern)}${shade}<g mask="url(#${id})">${fill(d, '#4a1d70', 0.42)}</g>${line(d, sw)}`
}
/** A soft, closed, irregular spot around the origin. */
export function blob(rx, ry, random, corners = 8) {
  const points = Array.from({ length: corners }, (_, i) => {
    const [angle, far] = [(i / corners) * 2 * Math.PI, 0.8 + random() * 0.4]
    return [Math.cos(angle) * rx * far, Math.sin(angle) * ry * far]
  })
  const middle = ([a, b], [c, d]) => `${((a + c) / 2).toFixed(1)} ${((b + d) / 2).toFixed(1)}`
  const next = (i) => points[(i + 1) % corners]
  return `M${middle(points[corners - 1], points[0])}${points.map((p, i) => `Q${p.map((v) => v.toFixed(1)).join(' ')} ${middle(p, next(i))}`).join('')}Z`
}
export const star = (x, y, r, points = 5, inner = 0.5) => {
  const corner = (i) => {
    const [angle, far] = [(i / points) * Math.PI - Math.PI / 2, i % 2 ? r * inner : r]
    return `${(x + Math.cos(angle) * far).toFixed(1)} ${(y + Math.sin(angle) * far).toFixed(1)}`
  }
  return `M${Array.from({ length: 2 * points }, (_, i) => corner(i)).join('L')}Z`
}

// Ground tiles. What crosses an edge is drawn again on the other side.
/** Repeats a mark at (x, y) wherever the tile's neighbours would show it. */
function wrap(x, y, reach, markup) {
  let out = ''
  for (const dx of [-SIDE, 0, SIDE]) {
    for (const dy of [-SIDE, 0, SIDE]) {
      const [px, py] = [x + dx, y + dy]
      if (px > -reach && px < SIDE + reach && py > -reach && py < SIDE + reach)
        out += at(px.toFixed(1), py.toFixed(1), markup)
    }
  }
  return out
}
/** Spreads across x across marks evenly but not regularly. */
export function sow(seed, across, reach, draw) {
  const random = seeded(seed)
  const step = SIDE / across
  return times(across * across, (i) => {
    const x = ((i % across) + 0.1 + random() * 0.8) * step
    const y = (Math.floor(i / across) + 0.1 + random() * 0.8) * step
    return wrap(x, y, reach, draw(random, i))
  })
}
export const tile = (ground, ...body) => picture(SIDE, SIDE, fill(`M0 0H${SIDE}V${SIDE}H0Z`, ground), ...body)
/** Soft spots in the two tones next to the ground's own. */
export const spots = (ground, seed, { across = 3, size = 70 } = {}) => {
  const { dark, light } = tones(ground)
  return sow(seed, across, size * 2.4, (random, i) =>
    fill(
      blob(size * (0.7 + random() * 0.9), size * (0.35 + random() * 0.4), random),
      (i + ((i / across) | 0)) % 2 ? dark : light,
      0.6,
    ),
  )
}
const PATCH_SIZES = [
  [250, 110],
  [190, 80],
  [150, 84],
  [120, 48],
]
/** Broad spots for the game to scatter over a whole room: in the tile they would give its repeat away. */
export const patches = (ground, light = tones(ground).light) =>
  [light, tones(ground).dark].flatMap((tone, shade) =>
    PATCH_SIZES.map(([rx, ry], i) => () => {
      const random = seeded(31 * i + 7 * shade + 3)
      const islet = at(rx * 0.86, ry * 0.84, fill(blob(rx * 0.26, ry * 0.24, random), tone))
      const spot = `<g opacity=".55">${fill(blob(rx, ry, random, 11), tone)}${islet}</g>`
      return picture(rx * 2.4, ry * 2.4, at(rx * 1.2, ry * 1.2, spot))
    }),
  )
/** Boards from left to right, each row with its own joints. */
export const boards = (ground, rows = 8, seed = 5) => {
  const { dark, deep, light } = tones(ground)
  const random = seeded(seed)
  const h = SIDE / rows
  return times(rows, (i) => {
    const joint = (i * 197 + 60) % SIDE
    const tint = fill(`M0 ${i * h}H${SIDE}v${h}H0Z`, i % 3 === 1 ? light : dark, i % 3 === 0 ? 0 : 0.4)
    const grain = times(3, () => {
      const x = Math.round(random() * 400)
      return line(`M${x} ${(i * h + 12 + random() * (h - 24)).toFixed(1)}h${Math.round(40 + random() * 70)}`, 3, dark)
    })
    const nails = fill(E(joint - 12, i * h + h / 2, 3) + E((joint + 12) % SIDE, i * h + h / 2, 3), deep, 0.8)
    return `${tint}${grain}${fill(`M0 ${i * h}H${SIDE}v3.5H0Z`, deep, 0.7)}${fill(`M${joint} ${i * h}h3.5v${h}h-3.5Z`, deep, 0.7)}${nails}`
  })
}
/** Square slabs with joints; some are a little darker or lighter. */
export const slabs = (ground, across = 4, { joint = 4, seed = 3, round = 10, share = 0.3, rows = across } = {}) => {
  const { dark, deep, light } = tones(ground)
  const random = seeded(seed)
  const [w, h] = [SIDE / across, SIDE / rows]
  const slab = (i) =>
    R((i % across) * w + joint / 2, Math.floor(i / across) * h + joint / 2, w - joint, h - joint, round)
  const shade = () => [ground, ground, light, dark][random() < share * 2 ? 2 + Math.floor(random() * 2) : 0]
  return (
    fill(`M0 0H${SIDE}V${SIDE}H0Z`, mix(ground, deep, 0.75)) +
    times(across * rows, (i) => fill(slab(i), mix(ground, shade(), 0.55)))
  )
}

/** A seam of thread; dash: lengths of stitch and gap. */
export const seam = (d, c, dash = '10 9', opacity = 0.3) =>
  `<path d="${d}" fill="none" stroke="${c}" stroke-width="3" stroke-dasharray="${dash}" opacity="${opacity}"/>`

// Borders. A unit stands on (0, 0); placed in a row it makes the rim, one before the other the side.
/** The picture of a rim: units every pitch, back drawn behind and front before them. */
export const rim = (height, pitch, unit, back = '', front = '') => {
  const count = SIDE / pitch
  const row = times(count + 4, (i) => at((i - 2) * pitch + pitch / 2, height - FOOT, unit((i - 2 + count) % count)))
  return picture(SIDE, height, back && at(0, height - FOOT, back), row, front && at(0, height - FOOT, front))
}
/** The picture of a left side; width is that of one unit. */
export const side = (width, pitch, unit, back = '') => {
  const count = SIDE / pitch
  return picture(
    width,
    SIDE,
    back,
    times(count * 2 + 1, (i) => at(width / 2, (i - 0.5) * pitch, unit(i % count))),
  )
}
/** The picture of the post that covers the place where rim and side meet. */
export const corner = (w, h, markup) => picture(w, h, at(w / 2, h - FOOT, markup))
/** The flat shadow of a border on the field. */
export const footShade = (depth = 16) => fill(`M0 -8H${SIDE}V${depth}H0Z`, '#1b1030', 0.22)

// Small flat things.
export const tuft = (c, w = 5) => picture(34, 24, line('M5 20q2 -12 8 -4q1 -14 7 -1q5 -9 9 5', w, c))
export const stone = (c) =>
  picture(38, 28, fill(E(19, 15, 17, 11), mix(c, '#1c1440', 0.3)) + fill(E(17, 12, 14, 8), mix(c, '#dfe4ff', 0.22)))
export const crumbs = (c, seed = 4, n = 6) => {
  const random = seeded(seed)
  return picture(
    56,
    40,
    times(n, () => fill(at8(random), c)),
  )
}
const at8 = (random) =>
  E(
    Math.round(8 + random() * 40),
    Math.round(8 + random() * 24),
    2 + Math.round(random() * 4),
    2 + Math.round(random() * 2),
  )
export const puddle = (c, shine, seed = 2) => {
  const random = seeded(seed)
  return picture(
    130,
    70,
    at(
      65,
      35,
      fill(blob(54, 25, random), c, 0.8) +
        fill('M-34 -4Q-24 -16 -4 -16Q-20 -10 -26 0Z', shine, 0.6) +
        fill(E(26, 8, 7, 3), shine, 0.5),
    ),
  )
}
export const blossom = (petal, heart, n = 4, r = 5) =>
  picture(
    28,
    28,
    times(n, (i) =>
      fill(E(14 + Math.cos((i / n) * 6.283) * r * 1.2, 14 + Math.sin((i / n) * 6.283) * r * 1.2, r), petal),
    ) + fill(E(14, 14, r * 0.8), heart),
  )

// Standing things.
/** The long shadow a thing throws to the lower right: half its foot's width, and how far it reaches. */
export const cast = (x, y, half, far = 0) =>
  fill(
    `M${x - half} ${y}q0 -12 ${half} -12h${far}q${half} 2 ${half} 12t${-half} 12h${-far}q${-half} 0 ${-half} -12Z`,
    '#1b1030',
    0.3,
  )
/** A pool of lamplight on the ground. */
export const pool = (x, y, rx, ry, c = '#ffc765') =>
  fill(E(x, y, rx, ry), c, 0.14) + fill(E(x, y, rx * 0.66, ry * 0.66), c, 0.16)
/** A lit window or lamp glass with its halo. */
export const lamp = (x, y, r, c = '#ffcb3d') =>
  fill(E(x, y, r * 2.1), c, 0.16) +
  fill(E(x, y, r * 1.5), c, 0.2) +
  cel(E(x, y, r), [c, mix(c, '#d9552b', 0.55), '#fff6cf'], { sw: 5, s: 4, h: 3 })
/** Pennants on a sagging line from (x1, y) to (x2, y). */
export const bunting = (x1, x2, y, sag, colours, size = 18) => {
  const n = Math.round((x2 - x1) / (size * 1.5))
  const hang = (t) => y + sag * 4 * t * (1 - t)
  const flag = (i) => {
    const t = (i + 0.5) / n
    const [x, top] = [x1 + (x2 - x1) * t, hang(t)]
    return cel(`M${x - size / 2} ${top}h${size}l${-size / 2} ${size * 1.2}Z`, colours[i % colours.length], {
      sw: 4,
      s: 3,
      h: 1,
    })
  }
  return times(n, flag) + line(`M${x1} ${y}Q${(x1 + x2) / 2} ${y + sag * 2} ${x2} ${y}`, 4)
}

const between = ([a, b], [c, d], t) => `${(a + (c - a) * t).toFixed(1)} ${(b + (d - b) * t).toFixed(1)}`
/** Every second of n stripes on a four-cornered cloth (upper left, upper right, lower right, lower left), from its upper to its lower edge. */
export const stripes = ([a, b, c, d], n, colour, o = 1) =>
  times(Math.floor(n / 2), (i) => {
    const [t, u] = [(2 * i + 1) / n, (2 * i + 2) / n]
    return fill(`M${between(a, b, t)}L${between(a, b, u)}L${between(d, c, u)}L${between(d, c, t)}Z`, colour, o)
  })
/** Stripes both ways. */
export const checks = ([a, b, c, d], n, m, colour) =>
  stripes([a, b, c, d], n, colour, 0.6) + stripes([b, c, d, a], m, colour, 0.6)
export const quad = (corners) => `M${corners.map((p) => p.join(' ')).join('L')}Z`
