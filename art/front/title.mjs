// The title: the vane before the moon, and all who should be in bed. The heroes stand before it as living figures.
import { E, fill } from '../kit.mjs'
import { at } from '../places/shapes.mjs'
import { actor, EYES, placed, tinted } from '../scenes/actors.mjs'
import { cloud, flakes, grass, HOURS, land, moon, stars, sky, town } from '../scenes/scenery.mjs'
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
