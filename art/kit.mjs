// Drawing kit: a figure is a set of closed paths, each drawn by cel() with its shade at the lower right,
// a rim light at the upper left and the ink line on top. Everything returns SVG markup.
export const INK = '#2a1838'
/** Colours as [base, shade, light]; shades lean towards purple. */
export const C = {
  skin: ['#ffd8b5', '#ee9f86', '#fff1de'],
  pale: ['#f3ecff', '#b9a6dd', '#ffffff'],
  bone: ['#fff4da', '#d6b48c', '#ffffff'],
  red: ['#f2485a', '#b1234f', '#ff8f7c'],
  orange: ['#ff9636', '#d9552b', '#ffc765'],
  gold: ['#ffcb3d', '#e08a1f', '#fff0a0'],
  green: ['#5fd068', '#258f6b', '#b4f28a'],
  teal: ['#35c9bf', '#1a7f97', '#98f5dc'],
  blue: ['#4a8df6', '#2d50b8', '#97cbff'],
  navy: ['#3f4a8c', '#282a5c', '#6f84c9'],
  purple: ['#9a5bef', '#5c32ac', '#cf9dff'],
  plum: ['#5a3a78', '#372052', '#8a62ab'],
  pink: ['#ff86b3', '#cf4a8d', '#ffc2d8'],
  steel: ['#c9d6ea', '#7f8fb8', '#ffffff'],
  stone: ['#8f93b3', '#595b82', '#c3c7dd'],
  brown: ['#9c6243', '#633750', '#cf9468'],
  cream: ['#fff0cf', '#e0b88f', '#ffffff'],
  cyan: ['#a5eeff', '#5fb0e8', '#ffffff'],
  dark: ['#43305a', '#2c1c40', '#6d5489'],
  white: ['#ffffff', '#c5cdea', '#ffffff'],
}
// Clip paths need ids that are unique within one picture.
let uid = 0
export const reset = () => {
  uid = 0
}
/** Path of an ellipse around (x, y) with radii a and b. */
export const E = (x, y, a, b = a) => `M${x - a} ${y}a${a} ${b} 0 1 0 ${2 * a} 0a${a} ${b} 0 1 0 ${-2 * a} 0Z`
/** Path of a rectangle with rounded corners. */
export const R = (x, y, w, h, r) =>
  `M${x + r} ${y}h${w - 2 * r}q${r} 0 ${r} ${r}v${h - 2 * r}q0 ${r} ${-r} ${r}h${2 * r - w}q${-r} 0 ${-r} ${-r}v${2 * r - h}q0 ${-r} ${r} ${-r}Z`
/** A closed path in full finish. sw: ink width, s: depth of the shade, h: width of the rim light; c: a colour's name or a triple. */
export function cel(d, c, { sw = 6, s = 6, h = 3, ink = INK } = {}) {
  const id = 'k' + ++uid,
    [b, k, l] = C[c] ?? c
  return `<clipPath id="${id}"><path d="${d}"/></clipPath><path d="${d}" fill="${k}"/><g clip-path="url(#${id})"><g transform="translate(${-s * 0.8} ${-s})" clip-path="url(#${id})"><path d="${d}" fill="${l}"/><path d="${d}" transform="translate(${s * 0.8 + h * 0.8} ${s + h})" fill="${b}"/></g></g><path d="${d}" fill="none" stroke="${ink}" stroke-width="${sw}" stroke-linejoin="round" stroke-linecap="round"/>`
}
/** An open ink stroke. */
export const line = (d, w = 4, c = INK) =>
  `<path d="${d}" fill="none" stroke="${c}" stroke-width="${w}" stroke-linecap="round" stroke-linejoin="round"/>`
/** A limb, cord or stalk: a coloured line with an ink edge. */
export const cord = (d, c, w = 5, ink = 8) => line(d, w + ink) + line(d, w, c)
/** A flat shape without outline. */
export const fill = (d, c, o = 1) => `<path d="${d}" fill="${c}" opacity="${o}"/>`
/** A group that animations move around its pivot (px, py). */
export const part = (id, px, py, ...k) => `<g id="${id}" data-pivot="${px} ${py}">${k.join('')}</g>`
export const rot = (a, x, y, ...k) => `<g transform="rotate(${a} ${x} ${y})">${k.join('')}</g>`
/** An eye with iris and two glints. */
export const eye = (x, y, a = 7, b = 10, iris = '#7d4bd6') =>
  fill(E(x, y, a, b), INK) +
  fill(E(x, y + b * 0.38, a * 0.68, b * 0.46), iris) +
  fill(E(x - a * 0.22, y - b * 0.38, a * 0.46, b * 0.34), '#fff') +
  fill(E(x + a * 0.34, y + b * 0.42, a * 0.22, b * 0.16), '#fff')
/** A glowing eye or lamp. */
export const glow = (x, y, a, b, c) =>
  fill(E(x, y, a * 1.7, b * 1.6), c, 0.25) +
  fill(E(x, y, a, b), c) +
  fill(E(x, y - b * 0.2, a * 0.5, b * 0.45), '#fff', 0.9)
export const blush = (x, y, r = 6) => fill(E(x, y, r, r * 0.6), '#ff6f8d', 0.45)
export const feet = (c, x1 = 66, x2 = 94, y = 136, r = 11) =>
  part('leg-b', x2, y - 10, cel(E(x2, y, r, r * 0.72), c, { s: 4, h: 2 })) +
  part('leg-f', x1, y - 10, cel(E(x1, y, r, r * 0.72), c, { s: 4, h: 2 }))
export const eyesAsleep = (x1, x2, y) => line(`M${x1 - 8} ${y}q8 9 16 0M${x2 - 8} ${y}q8 9 16 0`, 5)
// The face of whoever is hit; x1, x2: centres of the eyes.
export const faceHurt = (x1, x2, y) =>
  line(
    `M${x1 - 7} ${y - 7}L${x1 + 6} ${y}L${x1 - 7} ${y + 7}M${x2 + 7} ${y - 7}L${x2 - 6} ${y}L${x2 + 7} ${y + 7}`,
    5,
  ) + fill(E((x1 + x2) / 2, y + 17, 6, 5), INK)
