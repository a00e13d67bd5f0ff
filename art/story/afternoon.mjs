// Chapter 1, the Long Afternoon.
import { cel, E, fill, INK, line, R } from '../kit.mjs'
import { WOOD } from '../places/afternoon.mjs'
import { at, bunting, checks, coat, quad } from '../places/shapes.mjs'
import { actor, EYES, faint, placed, prop, reaching, tinted } from '../scenes/actors.mjs'
import { cloud, grass, HOURS, halo, land, scatter, sky, sparkle, sun, wash, woods } from '../scenes/scenery.mjs'
import { cord, FINE, MEDIUM, snore, sweat, vane } from '../scenes/things.mjs'
import { beams } from '../ui/draw.mjs'
import { tam } from './page.mjs'

const FAIR = ['red', 'gold', 'teal', 'cream', 'purple']

/**
 * A list to be spread at the start of a scene, beneath all else. The top and height of the grass
 * add up to 460 whatever the horizon: 260 + 200 for a horizon of 220, 290 + 170 for 250.
 */
const meadow = (horizon) => [
  sky(HOURS.afternoon, horizon),
  cloud(330, 70, 0.7),
  woods(horizon, '#7fae8c', 34),
  land(horizon + 10, '#7fb87a', { swell: 6 }),
  land(horizon + 130, '#6fa877', { swell: 10, shift: 200 }),
  grass([0, horizon + 40, 890, 420 - horizon], 26, '#528c6c'),
]

/**
 * The bite is finished markup. It comes after the fork and sits at -66, just above the prongs that
 * end at -62, so it covers their tips.
 */
const fork = (bite) => cord('M0 16V-34M-10 -62V-44Q-10 -34 0 -34T10 -44V-62M0 -62V-34', '#dfe8f6', 4) + at(0, -66, bite)
/**
 * This and CHERRY are functions, so that they are drawn with the scene, after its reset, and not
 * when the module is loaded. Guests are given the function and call it themselves.
 */
const SAUSAGE = () => cel(R(-24, -10, 48, 19, 9), ['#c9603f', '#8a3a44', '#f09a6c'], FINE)
const CHERRY = () => cel(E(0, 0, 13), 'red', FINE)

/**
 * The pair holds the colour of the arm and the function for the bite. Fork and arm are in the
 * coordinates of the actor's own box and go behind the body, the arm over the fork's handle.
 */
const guest = (key, place, [colour, bite], turn) =>
  actor(key, place, {
    turn,
    eyes: EYES.shut,
    behind:
      at(156, 62, fork(bite()), 8) +
      reaching('M118 112Q152 106 155 72', [156, 66], colour, [colour, colour, '#ffffff']),
  })

function sleepingPicnic() {
  // The corners run from the upper left clockwise. The far edge is 510 wide and the near one 660,
  // which makes the cloth lie flat. Outline and checks both take these corners and so stay
  // together.
  const cloth = [
    [290, 300],
    [800, 300],
    [880, 436],
    [220, 436],
  ]
  // The order is the depth: cloth, guests, dishes, then Tam in front. A scale of -1, 1 mirrors a
  // snore, and -0.8, 0.8 mirrors and shrinks it.
  return [
    ...meadow(220),
    sun(790, 80, 40),
    tinted('#f3e6a8', 0.3, placed(vane({ rust: 120 }), 610, 186, { scale: 0.2 })),
    tinted('#c9d9a0', 0.2, prop('appleTree', [70, 270, 1.1])),
    coat(quad(cloth), 'cream', checks(cloth, 12, 5, '#f2485a')),
    guest('enemy-301', [370, 340, 165], ['#a9aecb', SAUSAGE], -9),
    guest('enemy-401', [570, 334, 160], ['#fff0cf', CHERRY], 8),
    guest('enemy-101', [745, 396, 160], ['#74e455', SAUSAGE], -4),
    cel(E(470, 396, 62, 19), 'white', FINE),
    cel('M436 392V368L500 356L506 392Z', 'pink', FINE),
    line('M440 380H502', 5, '#fff0cf'),
    cel(E(474, 354, 8), 'red', FINE),
    cel(E(596, 404, 42, 13), 'white', FINE),
    at(300, 210, snore(), 0, -1, 1),
    at(520, 170, snore(), 0, -0.8, 0.8),
    at(700, 270, snore(), 0, -0.7, 0.7),
    tam([130, 420, 190], 'walking', { eyes: EYES.staring(1, 0), mouth: 'open' }),
  ]
}

/**
 * The foot of the flame is the origin and its tip is at -146, so it's placed by what it burns on:
 * about 29 high on the torch at 0.2, about 168 on the logs at 1.15.
 */
const flame = () =>
  cel(
    'M0 0Q-62 -4 -56 -62Q-48 -50 -38 -52Q-48 -104 -6 -146Q-4 -110 20 -96Q30 -104 30 -120Q70 -76 58 -38Q50 -2 0 0Z',
    'orange',
    { s: 9 },
  ) + fill('M0 -6Q-32 -10 -26 -44Q-14 -40 -6 -84Q34 -50 28 -28Q22 -6 0 -6Z', '#ffe58a')

/**
 * Tam's front arm is replaced by one with a torch. The stick ends at 160, 66 and the flame starts
 * beside it at 161, 68; the hand is drawn last so that it closes over the stick.
 */
const cakeOnGuard = () => [
  wash('#ffc98f'),
  fill(beams(560, 220, 900, 16), '#ffe6b0'),
  land(360, '#7fb87a', { swell: 8 }),
  grass([0, 390, 890, 60], 14, '#528c6c'),
  bunting(-10, 420, 14, 34, FAIR, 28),
  tinted('#ffc98f', 0.25, prop('balloons', [830, 380, 1.1])),
  halo(560, 70, 90, '#ffffff', 0.2),
  actor('boss-8801', [560, 412, 420], { flip: true, turn: 4 }),
  at(700, 150, line('M0 0l26 -22M14 26l34 -8M-24 -16l8 -32', 7, '#d35377')),
  tam([140, 420, 190], 'standing', {
    turn: -9,
    eyes: EYES.staring(1, -0.6),
    mouth: 'worried',
    parts: {
      'arm-f':
        cord('M146 98L160 66', '#e6bd84', 4) + at(161, 68, flame(), 10, 0.2) + reaching('M108 110L140 104', [144, 102]),
    },
  }),
  at(84, 262, sweat(), 20),
]

/**
 * The origin is the head of the note, so a turn tilts the stem around it.
 */
const note = () => fill(E(0, 0, 11, 8), INK) + line('M9 -2V-38q6 14 18 12', 5)
/** The mayor's eyes stand in his own, larger box. */
const sideways = (x) =>
  cel(E(x, 42, 17, 17), ['#fffbe8', '#fffbe8', '#ffffff'], { sw: 3.5 }) +
  fill(E(x + 9, 36, 7, 8), '#ff9636') +
  fill(E(x + 10, 35, 4, 5), INK)

/**
 * The eyes are replaced by a pair 95 apart, each with the iris 9 to the right and 6 above its
 * middle. Both call the same function, so they can't look in different directions.
 */
const mayorLooksAway = () => [
  ...meadow(250),
  tinted('#c9d9a0', 0.3, prop('booth', [110, 280, 0.9]), prop('horse', [330, 280, 0.7])),
  bunting(-10, 900, 4, 30, FAIR, 26),
  actor('boss-8802', [640, 424, 380], { turn: 5, parts: { eyes: sideways(47) + sideways(142) } }),
  at(850, 130, note(), 14),
  at(818, 84, note(), -8, 0.75),
  at(476, 130, sweat(), 24, 1.3),
  tam([210, 426, 240], 'showing', { turn: 4 }),
]

/**
 * Centred on the origin, so that two logs with turns of -12 and 14 cross. The cut face is at the
 * right end.
 */
const log = () =>
  cel(R(-52, -15, 104, 30, 12), WOOD, MEDIUM) +
  cel(E(44, 0, 11, 15), 'cream', FINE) +
  line('M-32 -3h34M-14 6h30', 3, WOOD[1])

/**
 * The shadow is the same actor, drawn first through a matrix that lays it on the ground: a point
 * 360 above its foot lands near -19, 400, far to the left and towards the viewer. If the dragon's
 * pose changes, both calls must change. The logs follow the flame and cover its foot.
 */
const dragonsShadow = () => [
  sky(HOURS.sunset, 330),
  halo(770, 210, 260, '#ffd873', 0.14),
  cloud(810, 40, 1.1, '#5f3a68', 0.6),
  cloud(640, 10, 0.9, '#5f3a68', 0.45),
  woods(330, '#7a4468', 30),
  cel('M-40 350Q260 350 440 296T930 270V480H-40Z', ['#c98a62', '#a8684f', '#ffc07a'], { sw: 4, s: 4, h: 8 }),
  tinted('#7a4468', 0.4, prop('table', [90, 340, 0.6]), prop('grill', [350, 312, 0.55])),
  faint(
    0.5,
    `<g transform="matrix(.3 .36 1.72 -.3 600 292)">${tinted('#2a1240', 1, actor('boss-8804', [0, 0, 360], { aloft: true }))}</g>`,
  ),
  at(790, 286, flame(), 0, 1.15),
  at(770, 284, log(), -12),
  at(816, 286, log(), 14),
  actor('boss-8804', [580, 300, 290], { aloft: true, turn: 3 }),
  line('M706 110q26 -50 62 -46', 4, '#fff0cf'),
  at(810, 72, log(), 32, 0.8),
  scatter([720, 60, 160, 120], 8, (x, y, roll) => sparkle(x, y, 5 + roll * 7, '#ffe58a')),
  tinted('#3a1f58', 0.25, tam([190, 416, 160], 'clutching', { eyes: EYES.staring(0.8, -0.8), mouth: 'worried' })),
]

/**
 * The order numbers the panels, and stories.mjs calls each function after a reset. Moving one
 * changes the names of those around it.
 */
export const afternoon = [sleepingPicnic, cakeOnGuard, mayorLooksAway, dragonsShadow]
