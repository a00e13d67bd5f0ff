// What flies, flashes and lies about, frame by frame, and the signs of the damage numbers.
import { centred, rounded } from '../describe.mjs'
import { INK, reset } from '../kit.mjs'
import { ownOutline } from '../shots/paint.mjs'
import { moment, shots } from '../shots/shots.mjs'

/** Pixels for one unit by the longer side of the box: large pictures are soft or gone in a blink. */
const SHARPNESS = [
  [1000, 0.33],
  [600, 0.45],
  [380, 0.6],
  [200, 0.75],
  [100, 1],
  [0, 1.3],
]
/** Players' shots that need more pixels than this get a page for their family. */
const LARGEST_COMMON = 30_000
/** The pages of all else, by subject, so that a new drawing changes a small one. The first row that fits a key holds. */
const PAGES = [
  [/^Bullet(?!Enemy)/, 'fight-shots'],
  [/^(EnemyBullet|BulletEnemy|BattleWarning)/, 'fight-danger'],
  [/./, 'fight-marks'],
]
const OVERHANG = [6, 6, 6, 6]

/** Players' shots wear no ink. All frames of a film take their outline from one sample, or it would flicker. */
const withoutInk = (markup, sample) => markup.replaceAll(INK, ownOutline(sample))

function picturesOf([key, shot]) {
  const { box, rise = 0, frames = 1, parts = {}, costumes = {}, glyphs } = shot
  const family = /^Bullet(?!Enemy)(\w+?)Obj/.exec(key)?.[1]
  const [, page] = PAGES.find(([pattern]) => pattern.test(key))
  const describe = (name, draw, [width, height] = box) => {
    reset()
    const markup = family ? withoutInk(draw(), typeof name === 'number' ? shot.draw(0.5) : draw()) : draw()
    return { name: `shots/${key}/${name}`, ...centred(markup, width, height), overhang: OVERHANG }
  }
  if (glyphs) {
    const signs = Object.entries(glyphs).map(([sign, glyph]) => describe(sign, glyph.draw, glyph.box))
    return signs.map((picture) => ({ ...picture, scale: 1.5, group: page }))
  }

  const scale = shot.sharpness ?? SHARPNESS.find(([side]) => Math.max(...box) >= side)[1]
  const common = !family || box[0] * box[1] * frames * scale ** 2 <= LARGEST_COMMON
  const place = { top: -box[1] / 2 - rise, anchor: [0.5, 0.5 - rise / box[1]] }
  return [
    ...Array.from({ length: frames }, (_, index) => describe(index, () => shot.draw(moment(shot, index)))),
    ...Object.entries({ ...parts, ...costumes }).map(([name, draw]) => describe(name, draw)),
  ].map((picture) => ({ ...picture, ...place, scale, group: common ? page : `shots-${family}` }))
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
