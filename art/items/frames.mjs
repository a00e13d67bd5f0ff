// The frames of item icons on 96 units, in three shapes and seven ranks. A rank is told by its colour and by its trimming:
// bright corners from rank 3 on, a stone from 4, three stones from 6; the highest shimmers like an opal.
import { fill, INK, R } from '../kit.mjs'

const polygon = (inset, cut) => {
  const [a, b] = [4 + inset, 92 - inset]
  // The corners move inwards with the inset so that the rim keeps its width.
  const c = cut - inset * 0.586
  return `M${a + c} ${a}H${b - c}L${b} ${a + c}V${b - c}L${b - c} ${b}H${a + c}L${a} ${b - c}V${a + c}Z`
}

/** Each shape as an outline that can be moved inwards. */
const outlines = {
  item: (inset) => R(4 + inset, 4 + inset, 88 - 2 * inset, 88 - 2 * inset, 24 - inset * 0.9),
  skill: (inset) => R(4 + inset, 4 + inset, 88 - 2 * inset, 88 - 2 * inset, Math.max(9 - inset * 0.5, 3)),
  talent: (inset) => polygon(inset, 26),
}

/** Rim colours by rank: [base, shade, light]. */
const rankColours = {
  1: ['#e6e3f0', '#9d95bb', '#ffffff'],
  2: ['#7be07a', '#2f9468', '#d6ffb8'],
  3: ['#5fc8ff', '#2f72cf', '#c8f2ff'],
  4: ['#cf8dff', '#7a43c8', '#f1d6ff'],
  5: ['#ffc93d', '#d67a1e', '#fff5ae'],
  6: ['#ff6a84', '#b3285c', '#ffc6c8'],
  7: ['#c9b8ff', '#6f5fd0', '#ffffff'],
}
/** The stones set into the rim from rank 4 on. */
const gems = {
  4: ['#ffffff', '#b7a6e6', '#ffffff'],
  5: ['#ff5a6e', '#a8234f', '#ffb3b0'],
  6: ['#ffd34a', '#d67a1e', '#fff5ae'],
  7: ['#55e0e6', '#2b7fc4', '#e2ffff'],
}
const opal = ['#ff9fe0', '#c9b8ff', '#8feaff', '#c9b8ff']

const clipped = (id, path, content) =>
  `<clipPath id="${id}"><path d="${path}" clip-rule="evenodd"/></clipPath><g clip-path="url(#${id})">${content}</g>`
const ring = (shape, outer, inner) => `${outlines[shape](outer)}${outlines[shape](inner)}`
const evenodd = (path, colour, opacity = 1) =>
  `<path d="${path}" fill="${colour}" fill-rule="evenodd" opacity="${opacity}"/>`
const gem = (x, y, r, [base, shade, light]) =>
  `<path d="M${x} ${y - r}L${x + r} ${y}L${x} ${y + r}L${x - r} ${y}Z" fill="${base}" stroke="${INK}" stroke-width="3" stroke-linejoin="round"/>` +
  fill(`M${x} ${y + r - 1.5}L${x + r - 1.5} ${y}H${x}Z`, shade) +
  fill(`M${x} ${y - r + 1.5}L${x - r + 1.5} ${y}H${x}Z`, light)

/** Triangles over the four corners of the rim. */
const corners = (size) =>
  `M0 0H${size}L0 ${size}ZM96 0V${size}L${96 - size} 0ZM0 96V${96 - size}L${size} 96ZM96 96H${96 - size}L96 ${96 - size}Z`

/** The frame around the picture; its middle is clear. */
export function outline(shape, rank) {
  const [base, shade, light] = rankColours[rank]
  const rim = ring(shape, 2.5, 8.5)
  const facets = opal.map(
    (colour, k) =>
      `<path d="M48 48L${[-60, 48, 156, 48][k]} ${[-60, -60, 48, 156][k]}L${[48, 156, 48, -60][k]} ${[-60, 48, 156, 48][k]}Z" fill="${colour}"/>`,
  )
  const trimming =
    (rank === 7 ? facets.join('') : '') +
    (rank >= 3 ? fill(corners({ item: 34, skill: 27, talent: 41 }[shape]), light, rank >= 5 ? 0.95 : 0.6) : '') +
    fill('M0 82H96V96H0Z', shade, 0.75)
  const crest = rank >= 4 ? gem(48, 10, 8.5, gems[rank]) : ''
  const sides = rank >= 6 ? gem(9.5, 48, 7, gems[rank]) + gem(86.5, 48, 7, gems[rank]) : ''
  return (
    evenodd(ring(shape, 0, 11), INK) +
    evenodd(rim, base) +
    clipped(`rim-${shape}-${rank}`, rim, trimming) +
    crest +
    sides
  )
}

/** The shine on the frame: lies above everything. */
export function light(shape, rank) {
  const tint = rankColours[rank][2]
  const shine = `<path d="${outlines[shape](5)}" fill="none" stroke="${tint}" stroke-width="2.600" stroke-linecap="round"/>`
  const glass = fill('M0 0H96V27Q48 42 0 30Z', '#ffffff', 0.13)
  const visible = 'M0 0H37L0 37ZM0 46L46 0H37L0 37ZM66 0H71V16H66Z'
  return (
    clipped(`shine-${shape}-${rank}`, visible, shine) + clipped(`glass-${shape}-${rank}`, outlines[shape](11), glass)
  )
}

/** White where the picture shows. */
export const mask = (shape) => fill(outlines[shape](9.5), '#ffffff')
/** A picture ends under the rim of its frame. */
export const windowOf = (shape) => outlines[shape](5)
