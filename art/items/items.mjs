// The picture of every weapon, skill, talent and ability.
//   picture('skill' | 'talent' | 'item', id)              the picture, cut to the shape of its frame
//   frame(kind, rank), shine(kind, rank), stencil(kind)   the frame, the light on it and the mask for the picture
//   sign(tag)                                             the sign of a tag, without ground
// Pictures stand on 96 units.

import { figures } from '../cast/weapons.mjs'
import { E, fill, INK, reset } from '../kit.mjs'
import { characters, evolutionMark, tags, treasures } from './drawers.mjs'
import { light, mask, outline, windowOf } from './frames.mjs'
import { colours, glyph, resetGlyphs } from './glyphs.mjs'
import { ids } from './ids.mjs'
import { paintOf } from './paints.mjs'
import { skills } from './skills.mjs'

const words = (text) => text.trim().split(/\s+/)

/** Talents and abilities up to this id belong to the tag that their hundreds name. */
const LAST_TAGGED = 3699
const ordinary = { talent: ids.talent, item: ids.item.filter((id) => id <= LAST_TAGGED) }

/** Chosen by hand; everything else takes the next thing of its tag's drawer. A second word is a small mark in the corner. */
const chosen = {
  talent: { 101: 'biceps', 108: 'domino-tiles', 309: 'arcing-bolt', 312: 'winged-arrow power-lightning' },
  item: {
    601: 'turtle-shell',
    605: 'breastplate hearts',
    1840: 'megaphone',
    2201: 'envelope sun',
    6612: 'magic-hat',
    6627: 'chest-armor hearts',
    9901: 'cardboard-box',
    9902: 'present',
    9903: 'help',
  },
}

/** For each tag the things in the order of their owners: first the talents, then the abilities. */
const dealt = { talent: {}, item: {} }
for (const [tag, { things }] of Object.entries(tags)) {
  const owners = ['talent', 'item'].flatMap((kind) =>
    ordinary[kind].filter((id) => Math.floor(id / 100) === +tag).map((id) => ({ kind, id })),
  )
  const drawer = words(things)
  // Whoever has a chosen thing swaps with the one who would have got it.
  owners.forEach(({ kind, id }, place) => {
    const [wish] = words(chosen[kind][id] ?? '')
    const other = drawer.indexOf(wish)
    if (other >= 0) [drawer[place], drawer[other]] = [drawer[other], drawer[place]]
  })
  owners.forEach(({ kind, id }, place) => {
    dealt[kind][id] = drawer[place % drawer.length]
  })
}

const mixed = (colour, other, share) =>
  `#${[1, 3, 5]
    .map((k) =>
      Math.round(parseInt(colour.slice(k, k + 2), 16) * (1 - share) + parseInt(other.slice(k, k + 2), 16) * share)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`
const shadesOf = (colour) => [mixed(colour, '#ffffff', 0.12), mixed(colour, '#1d0f35', 0.5)]

/** An evolution's ground takes the colour of what is added, unless that is white or grey. */
function groundLike(thing) {
  const [main, shade] = colours[paintOf(thing).split('+')[0]]
  const channels = [1, 3, 5].map((k) => parseInt(main.slice(k, k + 2), 16))
  return Math.max(...channels) - Math.min(...channels) > 70
    ? [mixed(main, shade, 0.2), mixed(shade, '#1d0f35', 0.35)]
    : undefined
}

/** Large quiet figures behind the things of special abilities. */
const rays = (count) =>
  Array.from({ length: count }, (_, k) => {
    const point = (turn) => `${(48 + 90 * Math.sin(turn)).toFixed(1)} ${(46 - 90 * Math.cos(turn)).toFixed(1)}`
    return `M48 46L${point((k * 2 * Math.PI) / count)}L${point(((k + 0.5) * 2 * Math.PI) / count)}Z`
  }).join('')
const backdrops = {
  own: rays(8),
  class: 'M0 62L48 24L96 62V84L48 46L0 84ZM0 102L48 64L96 102V124L48 86L0 124Z',
  bond: 'M48 86Q4 58 10 32Q18 10 38 18Q46 22 48 30Q50 22 58 18Q78 10 86 32Q92 58 48 86Z',
  treasure: rays(12),
  curse: 'M20 0L34 24L26 40L40 58L30 96H36L47 58L34 40L42 24L30 0ZM96 50L74 56L62 48L60 52L74 62L96 57Z',
}

const skillGrounds = {
  fire: ['#ff8a4a', '#a52a4a'],
  ice: ['#6fd3ff', '#2b4fb5'],
  life: ['#7be08a', '#1f7a68'],
  soul: ['#b98bff', '#4b2a96'],
  steel: ['#a9b7d8', '#46507e'],
  gold: ['#ffd766', '#b8641c'],
  blood: ['#ff7f8f', '#8c1d4c'],
  night: ['#7c6ab5', '#2a1c48'],
}
/** Warm things stand on cool grounds and the other way round. */
const skillThemes = {
  fire: '201 217 701 1001',
  ice: '109 116 117 134 138 139 142 206 218 802',
  life: '101 102 103 108 113 127 133 208 209 211 601 2401',
  soul: '107 120 122 126 128 137 143 204 214 501 1401 1801',
  steel: '114 123 130 136',
  gold: '104 115 131 132 145 202 207 210 213 216 401 502 801',
  blood: '105 106 110 111 118 124 135 144 212 219 2501',
  night: '112 119 121 125 129 140 141 203 205 215',
}
const themeOf = (id) =>
  skillGrounds[Object.keys(skillThemes).find((theme) => words(skillThemes[theme]).includes(`${id}`)) ?? 'steel']

/** What an id shows: kind of item, things, ground colours and backdrop. */
function entry(kind, id) {
  if (kind === 'skill' && !figures[`weapon-${id}`] && !skills[id])
    throw new Error(`${id} of skills.json has no drawing in cast/weapons.mjs or items/skills.mjs`)
  if (kind === 'skill') return { skill: id, ground: themeOf(id) }
  const [tag, running] = [Math.floor(id / 100), id % 100]
  const own = { things: words(chosen[kind][id] ?? dealt[kind][id] ?? '') }
  if (kind === 'talent' || dealt.item[id] || tag === 99) {
    return { ...own, ground: tags[tag]?.ground ?? tags[1].ground, backdrop: tag === 26 ? 'curse' : undefined }
  }
  if (tag === 66)
    return {
      things: words(chosen.item[id] ?? words(treasures)[running - 1]),
      ground: ['#c98a3c', '#4f2352'],
      backdrop: 'treasure',
    }
  if (tag === 88 || tag === 771) {
    const { colour, own: first, bond } = characters[100 + running]
    return { things: [tag === 88 ? first : bond], ground: shadesOf(colour), backdrop: tag === 88 ? 'own' : 'bond' }
  }
  const digits = `${id}`
  if (digits.startsWith('99')) {
    const { colour, classes } = characters[100 + +digits.slice(2, 4)]
    const [stage, step] = [+digits[4], +digits[5]]
    return {
      things: [classes.length === 1 ? words(classes[0])[step - 1] : words(classes[stage - 1])[step]],
      ground: shadesOf(colour),
      backdrop: 'class',
    }
  }
  const skill = +digits.slice(1, -1)
  const addition = evolutionMark(skill, digits.at(-1))
  return { skill, things: [addition], ground: groundLike(addition) ?? themeOf(skill) }
}

const lightness = (colour) =>
  [1, 3, 5].reduce((sum, k, index) => sum + parseInt(colour.slice(k, k + 2), 16) * [0.3, 0.59, 0.11][index], 0) / 255
const distance = (a, b) =>
  Math.hypot(...[1, 3, 5].map((k) => parseInt(a.slice(k, k + 2), 16) - parseInt(b.slice(k, k + 2), 16)))

/** The ground moves away from the colour of the thing on it: deeper behind light things, paler behind dark ones. */
function groundBehind(thing, [top, bottom]) {
  const [main] = colours[paintOf(thing).split('+')[0]]
  const middle = mixed(top, bottom, 0.4)
  const near = Math.max(0, 1 - distance(main, middle) / 190)
  return lightness(main) > lightness(middle)
    ? [mixed(top, bottom, 0.1 + 0.6 * near), mixed(bottom, '#1d0f35', 0.45 * near)]
    : [mixed(top, '#ffffff', 0.08 + 0.4 * near), mixed(bottom, top, 0.15 + 0.6 * near)]
}

// Slim weapons lie across the picture, the others stand with the grip behind the lower edge.
const slim = new Set([104, 106, 110, 111, 112, 113, 114, 117, 119, 122, 124, 128, 129, 130, 134, 135, 136, 143, 144])
/** How far a weapon hangs to the right of its grip. */
const aside = { 111: 14, 119: 20, 131: 28, 136: 12 }
function weapon(id, turn) {
  const thicker = (_, width) => `stroke-width="${(width * 1.35).toFixed(1)}"`
  const drawn = figures[`weapon-${id}`].draw().replace(/stroke-width="([\d.]+)"/g, thicker)
  const middle = -80 - (aside[id] ?? 0)
  return slim.has(id)
    ? `<g transform="translate(${turn > 0 ? 46 : 50} 48) rotate(${turn}) scale(.5) translate(${middle} -72)">${drawn}</g>`
    : `<g transform="translate(48 46) scale(.46) translate(${middle} -73)">${drawn}</g>`
}
const skillDrawing = (id) =>
  figures[`weapon-${id}`]
    ? weapon(id, 38)
    : `<g transform="translate(48 46) scale(.95) translate(-48 -46)">${skills[id]()}</g>`

// With a mark in the upper right corner, whatever points there points to the left instead.
const pointsRight = new Set([204, 205, 207, 214])
const besideMark = (id) => {
  const drawing = figures[`weapon-${id}`] ? weapon(id, -38) : skills[id]()
  return `<g transform="translate(-3 17) scale(.82)">${pointsRight.has(id) ? `<g transform="translate(96 0) scale(-1 1)">${drawing}</g>` : drawing}</g>`
}

const mark = (thing, x, y) => {
  const dark = lightness(colours[paintOf(thing).split('+')[0]][0]) < 0.62
  const disc = E(x, y, 20)
  const sign = glyph(thing, paintOf(thing), { x, y, size: 29, ink: 2, shadow: 0 })
  return `<path d="${disc}" fill="${dark ? '#fff4da' : '#5b3d86'}" stroke="${INK}" stroke-width="4"/>${sign}`
}

/** A picture filling the square. */
function paint({ skill, things = [], ground, backdrop }, size = 56) {
  reset()
  resetGlyphs()
  const [top, bottom] = skill ? ground : groundBehind(things[0], ground)
  const stops = `<stop offset=".1" stop-color="${top}"/><stop offset=".9" stop-color="${bottom}"/>`
  const pattern =
    backdrop === 'curse'
      ? fill(backdrops.curse, '#ff4e4e', 0.3)
      : backdrop
        ? fill(backdrops[backdrop], '#ffffff', 0.14)
        : ''
  const back =
    `<linearGradient id="ground" x1="0" y1="0" x2="0" y2="1">${stops}</linearGradient>` +
    `<rect width="96" height="96" fill="url(#ground)"/>${pattern}`
  if (skill && things.length) return back + besideMark(skill) + mark(things[0], 66, 31)
  if (skill) return back + skillDrawing(skill)
  const main = glyph(things[0], paintOf(things[0]), { y: 47, size })
  return back + main + (things[1] ? mark(things[1], 66, 31) : '')
}

const svg = (content) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96">${content}</svg>`

const content = (kind, id) => paint(entry(kind, id), kind === 'talent' ? 53 : 56)

export const picture = (kind, id) =>
  svg(
    `<clipPath id="window"><path d="${windowOf(kind)}"/></clipPath><g clip-path="url(#window)">${content(kind, id)}</g>`,
  )
export const frame = (kind, rank) => svg(outline(kind, rank))
export const shine = (kind, rank) => svg(light(kind, rank))
export const stencil = (kind) => svg(mask(kind))

export function sign(tag) {
  resetGlyphs()
  return svg(glyph(tags[tag].sign, paintOf(tags[tag].sign), { y: 48, size: 84, shadow: 0 }))
}
