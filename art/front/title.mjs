// The title: the vane before the moon, and all who should be in bed. The heroes stand before it as living figures.
import { E, fill, INK, line } from '../kit.mjs'
import { at } from '../places/shapes.mjs'
import { actor, EYES, placed, tinted } from '../scenes/actors.mjs'
import { cloud, flakes, grass, HOURS, land, moon, sky, stars, town } from '../scenes/scenery.mjs'
import { cord, snore, vane } from '../scenes/things.mjs'

const FAR_CROWD = [401, 403, 501, 302, 202, 103, 902]

export const titleNight = () => [
  sky([...HOURS.night, '#7a3d86'], 790),
  stars([0, 0, 1920, 620], 110),
  moon(1360, 450, 330),
  cloud(1010, 520, 1.5, '#8a4f96', 0.7),
  cloud(1740, 610, 1.3, '#8a4f96', 0.7),
  tinted('#43256e', 0.45, actor('boss-8806', [860, 800, 380], { aloft: true, turn: -5 })),
  town([-30, 700, 790], '#4a2a76', { size: 84, lit: 0.6 }),
  fill('M900 800Q1200 664 1360 664T1960 800Z', '#643888'),
  tinted('#7a3d86', 0.12, placed(vane({ rust: 215 }), 1360, 676, { scale: 1.06 })),
  flakes([1200, 420, 330, 220], 12),
  tinted(
    '#33205a',
    1,
    ...FAR_CROWD.map((id, i) => actor(`enemy-${id}`, [1040 + i * 138, 800, 116], { aloft: true, flip: i > 2 })),
  ),
  land(786, '#3b2a5e', { swell: 14, wave: 900 }),
  land(900, '#2c1f4c', { swell: 16, wave: 1000, shift: 400 }),
  fill(E(1330, 926, 440, 50), '#ffdf9e', 0.07),
  grass([600, 830, 1320, 130], 22, '#54407f'),
  tinted(
    '#3b2a5e',
    0.2,
    actor('enemy-401', [690, 876, 150], { eyes: EYES.shut, turn: 10 }),
    actor('enemy-101', [820, 900, 140]),
    actor('enemy-103', [1810, 880, 150], { flip: true }),
  ),
  at(650, 740, snore(), 0, -0.9, 0.9),
]

/** Holds two strings, whose ends lie 100 below its middle. */
export const newsBat = () =>
  cord('M-14 44L-52 104M14 44L52 104', '#e6bd84', 3) + actor('enemy-201', [0, 62, 160], { aloft: true })

/** The brush strokes of each sign, in a box of 100. The lettering font has only Latin letters. */
const SUBTITLES = {
  // "Where is tomorrow?", written alike in both scripts.
  chinese: [
    'M8 18H36V72H8ZM8 45H36M56 8V62Q56 82 42 94M56 8H90V86Q90 94 76 92M56 34H90M56 60H90',
    'M22 10H78V90H22ZM22 50H78',
    'M8 24H92M44 6Q34 44 6 64M24 48V94M44 60H88M65 42V90M40 90H94',
    'M28 6Q20 32 4 48M18 32V94M38 16H96M85 16V86Q85 94 68 92M40 40H64V67H40Z',
    'M48 4L52 20M6 24H94M38 24Q38 72 10 94M38 50H80Q80 92 56 92',
  ],
  // The name itself.
  japanese: [
    'M38 8Q30 34 12 48M36 22H84Q76 76 28 94',
    'M10 30H90M62 6V84Q62 94 46 92M60 32Q42 62 10 78',
    'M30 14V46Q30 76 8 90M56 10V88Q80 80 94 54',
    'M44 6V22M12 50V26H76Q74 78 32 94M78 -2l4 10M97 -2l4 10',
    'M26 48H74M50 48V86M18 88H82',
    'M82 8Q54 42 10 56M54 36V94',
    'M14 16L36 32M14 90Q70 80 90 28',
  ],
}
const SIGN_PITCH = 112

/** The line under the logo, in the logo's colours. */
export function subtitle(language) {
  const signs = SUBTITLES[language]
  const layer = (drop, width, colour) =>
    signs.map((path, i) => at((i - signs.length / 2) * SIGN_PITCH + 6, drop - 50, line(path, width, colour))).join('')
  return layer(5, 44, INK) + layer(0, 44, INK) + layer(5, 13, '#ff8a3a') + layer(0, 13, '#ffe58a')
}

/** Glyph and colour of the signs on the title's buttons. */
export const TITLE_SIGNS = {
  friends: ['three-friends', 'gold'],
  world: ['world', 'cyan'],
  back: ['return-arrow', 'bone'],
  video: ['play-button', 'red'],
  chat: ['chat-bubble', 'cyan'],
  heart: ['hearts', 'pink'],
}
