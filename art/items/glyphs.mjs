// Paints the one-coloured glyphs of the free icon set in the look of the figures: ink line, shade at the lower right,
// rim light at the upper left. Separate parts of a glyph can have a colour of their own.
import { glyphBody } from '../glyph-set.mjs'
import { C, INK } from '../kit.mjs'

/** Colours of things as [base, shade, light]; the dark ones are lighter than on figures, or they would melt into the ink. */
const moreColours = {
  dark: ['#5f4c84', '#3b2a58', '#9c88c9'],
  navy: ['#5468c4', '#343f86', '#9db2f4'],
  rust: ['#d9733f', '#8a3550', '#ffad74'],
  bronze: ['#d9a05f', '#8f5347', '#ffd79a'],
  lilac: ['#c9a0ff', '#7f57c4', '#ecd8ff'],
  rose: ['#ff7f9f', '#b03c72', '#ffc0cf'],
  lime: ['#bfe85a', '#6ba53a', '#ecffad'],
}
export const colours = { ...C, ...moreColours }

const numbers = (text) => (text.match(/[-+]?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?/gi) ?? []).map(Number)
const arcNumbers = (text) =>
  numbers(
    text.replace(
      /([-+]?[\d.]+)[\s,]+([-+]?[\d.]+)[\s,]+([-+]?[\d.]+)[\s,]+([01])[\s,]*([01])[\s,]*/g,
      '$1 $2 $3 $4 $5 ',
    ),
  )
const length = { m: 2, l: 2, h: 1, v: 1, c: 6, s: 4, q: 4, t: 2, a: 7, z: 0 }

/** Points on an arc between two points, good enough to measure it. */
function arcPoints([x0, y0], [rx, ry, , large, sweep], [x1, y1]) {
  const half = Math.hypot(x1 - x0, y1 - y0) / 2
  if (!half || !rx || !ry) return []
  const r = Math.max((rx + ry) / 2, half)
  const off = Math.sqrt(r * r - half * half) * (large === sweep ? -1 : 1)
  const cx = (x0 + x1) / 2 - (off * (y1 - y0)) / (2 * half)
  const cy = (y0 + y1) / 2 + (off * (x1 - x0)) / (2 * half)
  const from = Math.atan2(y0 - cy, x0 - cx)
  let turn = Math.atan2(y1 - cy, x1 - cx) - from
  if (sweep && turn < 0) turn += 2 * Math.PI
  if (!sweep && turn > 0) turn -= 2 * Math.PI
  return [1, 2, 3, 4, 5, 6, 7].map((k) => [
    cx + r * Math.cos(from + (turn * k) / 8),
    cy + r * Math.sin(from + (turn * k) / 8),
  ])
}

const cubic = (t, a, b, c, d) => (1 - t) ** 3 * a + 3 * t * (1 - t) ** 2 * b + 3 * t * t * (1 - t) * c + t ** 3 * d

/** The closed outlines of a path: each as a path of its own and as a rough polygon. */
function outlines(d) {
  const found = []
  let point = [0, 0]
  let line
  const begin = () => {
    line = { d: `M${point.join(' ')}`, points: [point] }
    found.push(line)
  }
  for (const [, command, text] of d.matchAll(/([mlhvcsqtaz])([^mlhvcsqtaz]*)/gi)) {
    const kind = command.toLowerCase()
    if (kind === 'z') {
      line.d += 'Z'
      line.closed = true
      point = line.points[0]
      continue
    }
    const all = kind === 'a' ? arcNumbers(text) : numbers(text)
    for (let k = 0; k < all.length; k += length[kind]) {
      const values = all.slice(k, k + length[kind])
      const from = point
      const [ox, oy] = command === kind ? from : [0, 0]
      const moves = kind === 'm' && k === 0
      if (!moves && line.closed) begin()
      if (kind === 'h') point = [ox + values[0], from[1]]
      else if (kind === 'v') point = [from[0], oy + values[0]]
      else point = [ox + values.at(-2), oy + values.at(-1)]
      if (moves) {
        begin()
        continue
      }
      line.d += (kind === 'm' ? (command === kind ? 'l' : 'L') : command) + values.join(' ')
      if (kind === 'a') line.points.push(...arcPoints(from, values, point))
      if (kind === 'c') {
        const [x1, y1, x2, y2] = values
        for (const t of [0.25, 0.5, 0.75]) {
          line.points.push([
            cubic(t, from[0], ox + x1, ox + x2, point[0]),
            cubic(t, from[1], oy + y1, oy + y2, point[1]),
          ])
        }
      }
      line.points.push(point)
    }
  }
  return found
}

const area = (points) =>
  Math.abs(
    points.reduce((sum, [x, y], k) => {
      const [nx, ny] = points[(k + 1) % points.length]
      return sum + x * ny - nx * y
    }, 0),
  ) / 2
const inside = ([x, y], points) =>
  points.reduce((odd, [ax, ay], k) => {
    const [bx, by] = points[(k + 1) % points.length]
    return ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax ? !odd : odd
  }, false)

const measured = new Map()
/** A glyph's path, its holes, its box and its separate parts, the largest first; holes stay with the part around them. */
function shapeOf(name) {
  if (measured.has(name)) return measured.get(name)
  const [, d] = /\bd="([^"]+)"/.exec(glyphBody(name))
  const lines = outlines(d)
    .map((line) => ({ ...line, area: area(line.points) }))
    .sort((a, b) => b.area - a.area)
  const parts = []
  let holes = ''
  lines.forEach((line, k) => {
    const around = lines.slice(0, k).filter((other) => {
      const probes = line.points.filter((_, index) => index % Math.ceil(line.points.length / 7) === 0)
      return probes.filter((point) => inside(point, other.points)).length > probes.length / 2
    })
    const home = around.length % 2 ? around.at(-1).part : undefined
    if (home) holes += line.d
    line.part = home ?? { d: '', area: line.area }
    line.part.d += line.d
    if (!home) parts.push(line.part)
  })
  const xs = lines.flatMap((line) => line.points.map(([x]) => x))
  const ys = lines.flatMap((line) => line.points.map(([, y]) => y))
  const [left, right, top, bottom] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)]
  const shape = {
    d,
    parts,
    holes,
    width: right - left,
    height: bottom - top,
    x: (left + right) / 2,
    y: (top + bottom) / 2,
  }
  measured.set(name, shape)
  return shape
}

let counter = 0
export const resetGlyphs = () => {
  counter = 0
}

/** One part in base colour, shade and light; all measures in units of the glyph. */
function shaded(d, [base, shade, light], unit) {
  const id = `g${++counter}`
  const copy = (x, y, colour) =>
    `<use href="#${id}" transform="translate(${x.toFixed(1)} ${y.toFixed(1)})" fill="${colour}"/>`
  return (
    `<defs><path id="${id}" d="${d}"/></defs><clipPath id="${id}c"><use href="#${id}"/></clipPath>${copy(0, 0, shade)}` +
    `<g clip-path="url(#${id}c)"><g transform="translate(${(-1.5 * unit).toFixed(1)} ${(-2 * unit).toFixed(1)})" clip-path="url(#${id}c)">` +
    `${copy(0, 0, light)}${copy(2.1 * unit, 2.8 * unit, base)}</g></g>`
  )
}

/**
 * A glyph, fitted around (x, y) into a square of the given size.
 * colour: 'red', 'red+green' or 'red+green+gold': the largest part, the smaller parts, the inside of wide holes. ink: width of the line around it, 0 for none.
 */
export function glyph(name, colour = 'cream', { x = 48, y = 46, size = 56, ink = 3.6, shadow = 3 } = {}) {
  const shape = shapeOf(name)
  // Bulky things are drawn a little smaller, so that all weigh the same.
  const scale = Math.min(
    size / Math.max(shape.width, shape.height),
    (size * 0.92) / Math.sqrt(shape.width * shape.height),
  )
  const [main, accent = main, inner] = colour.split('+').map((part) => colours[part])
  const unit = 1 / scale
  const outline = (fill, more = '') =>
    `<path d="${shape.d}" fill="${fill}" stroke="${fill}" stroke-width="${(2 * ink * unit).toFixed(1)}" stroke-linejoin="round"${more}/>`
  const painted =
    accent === main
      ? shaded(shape.d, main, unit)
      : shape.parts.map((part, k) => shaded(part.d, k ? accent : main, unit)).join('')
  return (
    `<g transform="translate(${x} ${y}) scale(${scale.toFixed(4)}) translate(${(-shape.x).toFixed(1)} ${(-shape.y).toFixed(1)})">` +
    (shadow ? outline('#150a24', ` opacity=".35" transform="translate(0 ${(shadow * unit).toFixed(1)})"`) : '') +
    outline(INK) +
    (inner
      ? `<path d="${shape.holes}" fill="${inner[0]}" stroke="${INK}" stroke-width="${(4.4 * unit).toFixed(1)}"/>`
      : '') +
    `${painted}</g>`
  )
}
