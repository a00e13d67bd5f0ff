// Figures in layers, held weapons, portraits and the tomb.
import { figures, weapons } from '../cast/cast.mjs'
import { looksOf } from '../cast/crowd-looks.mjs'
import { asleep, rig } from '../cast/rig.mjs'
import { rounded, scaled, texture } from '../describe.mjs'
import { characters } from '../items/drawers.mjs'
import { cel, E, fill, line, R, reset } from '../kit.mjs'

/** Field units for one unit of the drawing; the first row that fits a key holds. */
const SIZES = [
  [/^boss-8817/, 1.05],
  [/^boss/, 0.88],
  [/^enemy-2/, 0.6],
  [/^enemy-[369]\d\d$/, 0.86],
  [/^enemy-1/, 0.68],
  [/^enemy/, 0.76],
  [/^minion-99(03|11|12|13|18|19)/, 0.74],
  [/^minion-99(14|15|16|17)/, 0.46],
  [/^minion/, 0.56],
  [/^chara/, 0.78],
  [/./, 1],
]
const WEAPON_SIZE = 0.52
const GRIP = [80, 120]
/** Share of the box by which horns, wings and ink may stick out. */
const ROOM = 0.16
/** Pixels for one field unit: figures turn and squash, and menus show some at three times their size. */
const SHARPNESS = { field: 1.3, large: 3.4 }
const PORTRAIT_SIDE = 560

/** Enemies end in their chapter's number, and guests may come anywhere. Few bosses and heroes meet in one fight. */
function pageOf(key) {
  const id = Number(idOf(key))
  if (/^enemy-[1-7]0\d$/.test(key)) return `cast-chapter-${id % 10}`
  if (/^(boss|chara)/.test(key)) return key
  return /^(enemy|minion)/.test(key) ? 'fight-creatures' : 'always-figures'
}

const sizeOf = (key) => SIZES.find(([pattern]) => pattern.test(key))[1]
const sideOf = (figure) => figure.size ?? 160
const feetOf = (figure) => (figure.size === 320 ? [160, 286] : [80, 140])
const idOf = (key) => key.split('-')[1]

function drawn(figure) {
  reset()
  return figure.draw()
}

/** The drawing's box with room around it, at `size`, anchored at a point of the drawing. */
function cutOut(svg, side, size, [x, y]) {
  const [room, whole] = [side * ROOM, side * (1 + 2 * ROOM)]
  return {
    svg: scaled(size, svg),
    left: -room * size,
    top: -room * size,
    width: whole * size,
    height: whole * size,
    anchor: [(x + room) / whole, 1 - (y + room) / whole],
  }
}

/** The picture for the field, and its sharper twin for the menus. */
const bothSizes = (picture, group, largeGroup) => [
  { ...picture, scale: SHARPNESS.field, group },
  ...(largeGroup ? [{ ...picture, name: `${picture.name}@large`, scale: SHARPNESS.large, group: largeGroup }] : []),
]

/** The pictures of a figure, and its row: `Rig` in src/pictures/figures.ts. */
function takeApart([key, figure], look = '') {
  const size = sizeOf(key)
  const { layers, nods } = rig(figure, { key, hurts: /^(enemy|boss)/.test(key) })
  const largeGroup = /^(enemy|boss|minion)/.test(key) ? undefined : `large-${key}`
  const pictures = []
  const describe = (layer, pivot) => {
    if (layer.svg) {
      const name = `figures/${key}/${pictures.length}${look}`
      return pictures.push({ name, ...cutOut(layer.svg, sideOf(figure), size, pivot) }) - 1
    }
    const [x, y] = [layer.pivot[0] - pivot[0], pivot[1] - layer.pivot[1]].map((value) => rounded(value * size))
    return { part: layer.part, x, y, layers: layer.layers.map((inner) => describe(inner, layer.pivot)) }
  }
  const row = {
    side: rounded(sideOf(figure) * size),
    nods,
    layers: layers.map((layer) => describe(layer, feetOf(figure))),
  }
  return { key, row, pictures: pictures.flatMap((picture) => bothSizes(picture, pageOf(key), largeGroup)) }
}

/** The game swaps the pictures of one rig, so every look must come apart in the same way. */
function otherLooks({ key, row }) {
  return looksOf(key, figures[key]).flatMap((figure, index) => {
    const look = takeApart([key, figure], `~${index + 1}`)
    if (JSON.stringify(look.row) !== JSON.stringify(row)) throw new Error(`A look of ${key} has layers of its own`)
    return look.pictures
  })
}

function portraits([key, figure]) {
  const side = sideOf(figure)
  const size = PORTRAIT_SIDE / (side * (1 + 2 * ROOM))
  const picture = { ...cutOut(drawn(figure), side, size, [side / 2, side / 2]), scale: 1.3, group: `portrait-${key}` }
  const names = [texture(`talk_chara_${idOf(key)}`, 'module/talk/texture')]
  if (key.startsWith('boss')) names.push(texture(`boss_icon_${idOf(key)}`, 'module/battle_tip/texture_load'))
  return names.map((name) => ({ ...picture, name }))
}

/** The face in a round token of the character's colour. */
function roleIcon([key, figure]) {
  const [left, right, y] = figure.eyes
  const disc = E(64, 64, 58)
  const face = `<g transform="translate(64 68) scale(1.08) translate(${-(left + right) / 2 + 3} ${-y})">${drawn(figure)}</g>`
  const svg = `<clipPath id="token"><path d="${disc}"/></clipPath>${fill(disc, characters[idOf(key)].colour)}${fill(disc, '#fff', 0.3)}<g clip-path="url(#token)">${face}</g>${line(disc, 7)}`
  return { name: texture(`role_icon_${idOf(key)}`), svg, width: 128, height: 128, scale: 1.25, group: 'always-figures' }
}

function heldWeapon([key, weapon]) {
  const picture = { name: `figures/${key}`, ...cutOut(drawn(weapon), 160, WEAPON_SIZE, GRIP) }
  const shown = { name: texture(`weapon_${idOf(key)}`, 'module/chara/texture_chara'), svg: scaled(1.6, drawn(weapon)) }
  return [
    { ...picture, scale: 2.4, group: `held-weapons-${Math.floor(idOf(key) / 10)}` },
    { ...shown, width: 256, height: 256, overhang: [24, 24, 24, 24], group: 'large-weapons' },
  ]
}

function fist([key, { skin = 'skin' }]) {
  reset()
  const svg = cel(E(20, 20, 11), skin, { sw: 5, s: 4, h: 2 })
  const picture = cutOut(svg, 40, sizeOf(key), [20, 20])
  return { name: `figures/${key}/fist`, ...picture, scale: 2, group: pageOf(key) }
}

/** Nobody dies here: the beaten take a nap in a bed with a headstone for a headboard. */
function tomb([key, figure]) {
  reset()
  const [left, right, y] = figure.eyes
  const outline = 'M18 134V52Q18 -8 80 -8Q142 -8 142 52V134Z'
  const sleeper = `<g transform="translate(80 72) rotate(-8) scale(0.8) translate(${-(left + right) / 2 + 4} ${-y})">${asleep(figure)}</g>`
  const svg =
    cel(outline, 'stone', { s: 9, h: 4 }) +
    cel(R(26, 48, 108, 56, 22), 'white', { sw: 5, s: 5, h: 2 }) +
    `<clipPath id="bed"><path d="M-20 -24H180V110H-20Z"/></clipPath><g clip-path="url(#bed)">${sleeper}</g>` +
    cel(R(12, 102, 136, 40, 14), 'blue') +
    cel(R(10, 96, 140, 18, 9), 'cream', { sw: 5, s: 4, h: 2 }) +
    [[11], [4, '#fff']].map((stroke) => line('M132 24h13l-13 15h13M152 -6h18l-18 20h18', ...stroke)).join('')
  return bothSizes({ name: `figures/${key}/tomb`, ...cutOut(svg, 160, 0.78, [80, 140]) }, pageOf(key), `large-${key}`)
}

const cast = (pattern) => Object.entries(figures).filter(([key]) => pattern.test(key))
const rigs = Object.entries(figures).map((entry) => takeApart(entry))

export const pictures = () => [
  ...rigs.flatMap((figure) => figure.pictures),
  ...rigs.flatMap(otherLooks),
  ...cast(/^(chara|boss|stranger)/).flatMap(portraits),
  ...cast(/^chara/).map(roleIcon),
  ...cast(/^chara/).map(fist),
  ...Object.entries(weapons).flatMap(heldWeapon),
  ...cast(/^chara/).flatMap(tomb),
]
export const tables = () => ({
  figures: {
    rigs: Object.fromEntries(rigs.map(({ key, row }) => [key, row])),
    weapons: Object.keys(weapons).map((key) => +idOf(key)),
  },
})
