// The crowd is most of what a player ever fights, so each of its four figures has four more looks. Every place mixes a
// few (src/pictures/crowd-looks.ts). None is gold, and none has the hue of its chapter's grounds.
import { C, cel, E, fill, line, R } from '../kit.mjs'

const berry = ['#ff8fbf', '#c2438a', '#ffd3e4']
const cream = ['#fff3dc', '#d3a98e', '#ffffff']
const sky = ['#74c4ff', '#3a6fd0', '#d2eeff']
const grape = ['#b98aff', '#6d42c4', '#e6d2ff']
const mint = ['#7fe8b4', '#2a9c80', '#d8ffe6']

// What a slime carries on its tip.
const cherry = () =>
  line('M90 22Q92 8 104 4', 4.5) + cel(E(88, 28, 13), 'red', { sw: 5, s: 4, h: 2 }) + fill(E(83, 23, 3), '#fff')
const wafer = () =>
  `<g transform="rotate(24 104 50)">${cel(R(94, 8, 20, 50, 4), 'brown', { sw: 5, s: 4, h: 2 })}${line('M96 22H112M96 36H112', 3.5)}</g>`
const partyHat = () =>
  cel('M60 52L86 2L110 52Q86 62 60 52Z', 'pink', { sw: 5, s: 5, h: 2 }) +
  line('M74 30L96 26M68 44L102 39', 5, '#fff') +
  cel(E(86, 4, 8), 'white', { sw: 4.5, s: 3, h: 1 })
const chefHat = () =>
  cel('M62 54L60 34Q42 28 52 14Q60 6 70 12Q84 -4 100 12Q114 6 120 18Q124 32 108 34L106 54Q84 61 62 54Z', 'white', {
    sw: 5,
    s: 5,
  }) + line('M62 42Q84 48 106 42', 4)

/** `tones` are the colours of the drawing that a look replaces with its own, in order. */
const WARDROBES = {
  'enemy-101': {
    tones: ['#74e455', '#1f9a6a', '#cfff94'],
    looks: [
      [berry, cherry],
      [cream, wafer],
      [sky, partyHat],
      [grape, chefHat],
    ],
  },
  'enemy-102': {
    tones: ['#f5404f', '#a81f55', '#ff7d3c', '#ffc04e'],
    looks: [mint, cream, berry, sky].map((tones) => [[...tones, '#fffbe8']]),
  },
  'enemy-103': { tones: C.bone.slice(0, 2), looks: [berry, grape, mint, C.orange].map((tones) => [tones]) },
  'enemy-104': { tones: C.steel.slice(0, 2), looks: [mint, sky, grape, berry].map((tones) => [tones]) },
}

/** The figure in each of its other looks; most have none. */
export function looksOf(key, figure) {
  const { tones, looks = [] } = WARDROBES[key] ?? {}
  return looks.map(([own, topping]) => ({
    ...figure,
    draw: () =>
      tones
        .reduce((markup, tone, i) => markup.replaceAll(tone, own[i]), figure.draw())
        .replace('<g id="eyes"', (eyes) => (topping?.() ?? '') + eyes),
  }))
}
