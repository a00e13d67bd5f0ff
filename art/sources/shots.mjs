// What flies, flashes and lies about, frame by frame, and the signs of the damage numbers.
import { centred, rounded } from '../describe.mjs'
import { reset } from '../kit.mjs'
import { moment, shots } from '../shots/shots.mjs'

/** Pixels for one unit by the longer side of the box: large pictures are soft or gone in a blink. */
const SHARPNESS = [
  [600, 0.45],
  [380, 0.6],
  [200, 0.75],
  [100, 1],
  [0, 1.3],
]
/** Players' shots that need more pixels than this get a page for their family; all else is always at hand. */
const LARGEST_COMMON = 30_000
const OVERHANG = [6, 6, 6, 6]

function picturesOf([key, shot]) {
  const { box, rise = 0, frames = 1, parts = {}, costumes = {}, glyphs } = shot
  const describe = (name, draw, [width, height] = box) => {
    reset()
    return { name: `shots/${key}/${name}`, ...centred(draw(), width, height), overhang: OVERHANG }
  }
  if (glyphs) {
    const signs = Object.entries(glyphs).map(([sign, glyph]) => describe(sign, glyph.draw, glyph.box))
    return signs.map((picture) => ({ ...picture, scale: 1.5, group: 'always-shots' }))
  }

  const [, scale] = SHARPNESS.find(([side]) => Math.max(...box) >= side)
  const family = /^Bullet(?!Enemy)(\w+?)Obj/.exec(key)?.[1]
  const common = !family || box[0] * box[1] * frames * scale ** 2 <= LARGEST_COMMON
  const place = { top: -box[1] / 2 - rise, anchor: [0.5, 0.5 - rise / box[1]] }
  return [
    ...Array.from({ length: frames }, (_, index) => describe(index, () => shot.draw(moment(shot, index)))),
    ...Object.entries({ ...parts, ...costumes }).map(([name, draw]) => describe(name, draw)),
  ].map((picture) => ({ ...picture, ...place, scale, group: common ? 'always-shots' : `shots-${family}` }))
}

const rowsOf = (wanted, row) =>
  Object.fromEntries(Object.entries(shots).flatMap(([key, shot]) => (wanted(shot) ? [[key, row(shot)]] : [])))

export const pictures = () => Object.entries(shots).flatMap(picturesOf)
export const tables = () => ({
  shots: {
    // [frames, seconds a frame, 1 when it plays once]
    films: rowsOf(
      ({ frames }) => frames,
      ({ frames, frameTime, once }) => [frames, frameTime, once ? 1 : 0],
    ),
    advances: rowsOf(
      ({ glyphs }) => glyphs,
      ({ glyphs }) => Object.fromEntries(Object.entries(glyphs).map(([sign, { advance }]) => [sign, rounded(advance)])),
    ),
  },
})
