// What the pictures of the screens are drawn with. Coordinates are canvas units, y down.
import { glyphBody } from '../glyph-set.mjs'
import { cel, INK, line } from '../kit.mjs'

export const WHITE = '#ffffff'

/** For the large blocks that no fight shows: it has no room for them. */
export const IN_MENUS = { group: 'always-menus', exact: true }

/** A shape whose ink line lies wholly outside it. */
export const inked = (path, colour, width = 4) =>
  `<path d="${path}" fill="${colour}" stroke="${INK}" stroke-width="${width * 2}" stroke-linejoin="round" paint-order="stroke"/>`

/** A coloured stroke inside an ink stroke. */
export const inkedLine = (path, colour, width, ink) => line(path, width + 2 * ink) + line(path, width, colour)

/** The area between two outlines. */
export const between = (outer, inner, colour) => `<path d="${outer}${inner}" fill="${colour}" fill-rule="evenodd"/>`

export const group = (transform, ...content) => `<g transform="${transform}">${content.join('')}</g>`

export const diamond = (x, y, rx, ry = rx * 1.2) => `M${x} ${y - ry}L${x + rx} ${y}L${x} ${y + ry}L${x - rx} ${y}Z`

export function star(x, y, radius, points = 5, waist = 0.45) {
  const corners = Array.from({ length: 2 * points }, (_, i) => {
    const reach = i % 2 ? radius * waist : radius
    const angle = (i * Math.PI) / points - Math.PI / 2
    return `${(x + Math.cos(angle) * reach).toFixed(2)} ${(y + Math.sin(angle) * reach).toFixed(2)}`
  })
  return `M${corners.join('L')}Z`
}

/** Sunbeams around a point. */
export function beams(x, y, reach, count = 12) {
  const step = (2 * Math.PI) / count
  const tip = (angle) => `${(x + Math.cos(angle) * reach).toFixed(2)} ${(y + Math.sin(angle) * reach).toFixed(2)}`
  return Array.from({ length: count }, (_, i) => `M${x} ${y}L${tip(i * step)}L${tip((i + 0.46) * step)}Z`).join('')
}

/** A box whose corners tell its kind: round (talents, panels), ticket (abilities), cut (weapons). */
export function box(x, y, width, height, radius, corner = 'round') {
  const r = Math.min(radius, width / 2, height / 2)
  const turn = {
    round: (dx, dy) => `a${r} ${r} 0 0 1 ${dx} ${dy}`,
    ticket: (dx, dy) => `a${r} ${r} 0 0 0 ${dx} ${dy}`,
    cut: (dx, dy) => `l${dx} ${dy}`,
  }[corner]
  const [across, down] = [width - 2 * r, height - 2 * r]
  return `M${x + r} ${y}h${across}${turn(r, r)}v${down}${turn(-r, r)}h${-across}${turn(-r, -r)}v${-down}${turn(r, -r)}Z`
}

const all = (edge) => [edge, edge, edge, edge]

/** The picture "ui/<name>" with its box's upper left corner at (0, 0). `overhang` and `slice` may be one number for all sides. */
export function picture(name, width, height, svg, { overhang = 0, slice, ...rest } = {}) {
  const sides = (value) => (Array.isArray(value) ? value : all(value))
  return { name: `ui/${name}`, width, height, svg, overhang: sides(overhang), slice: slice && sides(slice), ...rest }
}

/** A picture drawn around (0, 0). */
export const centred = (name, width, height, svg, options) =>
  picture(name, width, height, svg, { left: -width / 2, top: -height / 2, ...options })

/** The picture "ui/sign_<name>": a glyph of the free icon set without a frame, shaded like the figures. */
export function sign(name, glyph, colour = 'bone') {
  const path = /\bd="([^"]+)"/.exec(glyphBody(glyph))[1]
  // The set draws without outlines: a wide ink line goes underneath, so that thin strokes are not eaten.
  const drawing = inked(path, INK, 33) + cel(path, colour, { sw: 1, s: 22, h: 8 })
  return picture(`sign_${name}`, 72, 72, group('translate(4.5 4.5) scale(.123)', drawing), { overhang: 2 })
}
