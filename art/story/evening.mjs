// Chapter 2, the Lantern Evening.
import { cel, E, fill, line, R } from '../kit.mjs'
import { WOOD } from '../places/afternoon.mjs'
import { at, coat, times } from '../places/shapes.mjs'
import { actor, EYES, prop, tinted } from '../scenes/actors.mjs'
import * as scenery from '../scenes/scenery.mjs'
import { cord, FINE, lanternString, MEDIUM, sweat } from '../scenes/things.mjs'
import { tam, WHOLE } from './page.mjs'

const { beam, cloud, floor, halo, HOURS, moon, rect, scatter, sky, sparkle, stars, sun, tiles, town, wash, woods } =
  scenery

/**
 * Each drop is a sliver 2.5 wide that falls 22 and drifts 7 to the left. The scenes put the rain
 * last, so that it falls in front of the figures.
 */
const drizzle = () => scatter(WHOLE, 46, (x, y) => fill(`M${x} ${y}l-7 22h2.5l7 -22Z`, '#c9d6ff', 0.35))

const roofs = (y) => [
  sky(HOURS.evening, y),
  stars([0, 0, 890, 130], 22),
  town([-20, 910, y + 10], '#43357a', { size: 70, lit: 0.55 }),
  tiles(y, '#565a92', 56),
]

/**
 * Fifteen rungs, 46 apart, reach from 0 to -644. The rails follow and cover the ends of the rungs.
 * The origin is near the foot, so a turn leans the ladder from there.
 */
const ladder = () =>
  cord(
    times(15, (i) => `M-44 ${-i * 46}h88`),
    WOOD[2],
    8,
  ) + cord('M-44 30V-680M44 30V-680', WOOD[0], 11)

/**
 * At a scale of 0.78 and a turn of 32 the ladder's top, 680 up, lands near 681, 20: past the
 * wall's left edge at 640 and above its ledge at 112. Tam's place and turn are set to match and
 * must move with it. In the bricks every second row is shifted by 36, half the distance of 72
 * between joints.
 */
const ladderIntoBlue = () => [
  sky(['#262a6c', '#3a3f94', '#6a4fa0', '#c2607f', '#f08a6c', '#ffc06e'], 460),
  stars([0, 0, 890, 150], 34),
  sun(130, 410, 52),
  cloud(210, 290, 0.9, '#ffc9a8'),
  cloud(90, 190, 0.55, '#b58ac0', 0.6),
  moon(250, 74, 26),
  woods(440, '#8a4f70', 26),
  tinted('#8a4f70', 0.75, prop('booth', [270, 440, 0.36]), prop('parasol', [40, 436, 0.3])),
  coat(
    rect(640, 130, 300, 340),
    ['#8a5478'],
    line(
      times(
        10,
        (i) => `M640 ${160 + i * 32}h300M${670 + (i % 2) * 36} ${160 + i * 32}v32m72 -32v32m72 -32v32m72 -32v32`,
      ),
      3,
      '#6c3860',
    ),
  ),
  halo(790, 290, 100),
  cel('M750 340V270a40 40 0 0 1 80 0V340Z', 'gold', MEDIUM),
  line('M790 230V340M750 290H830', 5),
  cel(R(620, 112, 320, 30, 8), 'navy', MEDIUM),
  prop('lanternPole', [850, 116, 0.55], { flip: true }),
  actor('enemy-102', [750, 114, 92], { flip: true }),
  at(400, 470, ladder(), 32, 0.78),
  tam([478, 322, 200], 'climbing', { aloft: true, turn: 16 }),
]

const bill = () =>
  cel('M-17 -30H17V26l-8 -6l-9 6l-9 -6l-8 6Z', 'cream', FINE) +
  line('M-8 -18H8M-8 -8H8', 3, '#9a86b0') +
  line('M-6 3l12 11m0 -11l-12 11', 4, '#f2485a')
/**
 * The creditors share one foot line and one size; only the figure and x differ. The bill is placed
 * in the coordinates of the actor's box.
 */
const creditor = (key, x) => actor(key, [x, 410, 138], { holding: at(146, 60, bill(), 12) })

/**
 * The chimney must follow the baron, since it is what hides his lower part. The creditors are
 * drawn from right to left, so each one further left stands in front of the one before.
 */
const baronHides = () => [
  ...roofs(290),
  tinted('#45408f', 0.15, prop('lampStall', [500, 340, 1.05])),
  lanternString([-10, 620, 14], 40, 7),
  halo(780, 250, 190, '#ffd873', 0.06),
  actor('boss-8805', [730, 372, 310], { turn: 4 }),
  prop('chimney', [742, 476, 1.2]),
  at(856, 190, sweat(), -20),
  creditor('enemy-302', 480),
  creditor('enemy-702', 340),
  creditor('enemy-402', 210),
  tam([84, 416, 145], 'showing', { mouth: 'set' }),
  drizzle(),
]

/** Covers the tram's own, which would be mirrored. */
const routeSign = () => cel(R(-27, -22, 54, 44, 8), 'gold', MEDIUM) + line(`${E(0, -5, 8)}M8 -5Q9 14 -5 13`, 5)

/**
 * The sign is mirrored once by its scale of -1, 1 and once more by the flip of the whole figure,
 * so it reads the right way round. The beams widen from 26 at the lamps to 300 at the left edge,
 * and Tam's shadow runs left, away from them.
 */
const tramStares = () => [
  ...roofs(300),
  wash('#1c1440', 0.35),
  line('M-10 60Q450 70 900 20', 4),
  cord('M900 392L-20 398M900 428L-20 440', '#a7accb', 6),
  actor('boss-8807', [680, 424, 450], { flip: true, holding: at(214, 96, routeSign(), 0, -1, 1) }),
  [545, 665]
    .map((x) => fill(`M${x} 286L-20 170V470L${x} 312Z`, '#ffe58a', 0.17) + halo(x, 300, 64, '#ffe58a', 0.14))
    .join(''),
  fill('M170 410L-20 388V440L170 424Z', '#1b1030', 0.4),
  tam([190, 416, 190], 'clutching', { turn: -7, eyes: EYES.staring(0.6, -0.2), mouth: 'open' }),
  drizzle(),
]

const VELVET = ['#b8305a', '#7a1c4c', '#e2607a']
/**
 * A fold is 74 wide at the top and 76 at the hem, while the scene sets them 72 apart, so
 * neighbours overlap. Sway moves the middle of both sides and leaves the ends in place.
 */
const fold = (x, sway) =>
  cel(`M${x} -20h74Q${x + 74 + sway} 230 ${x + 76} 372q-38 22 -78 0Q${x + sway} 230 ${x} -20Z`, VELVET, {
    sw: 4,
    s: 18,
    h: 7,
  })
/**
 * Five separate strokes, each from knuckle to tip, kept as one path because the glove draws it
 * twice.
 */
const FINGERS = 'M-84 -64L-132 -96M-76 -74L-108 -126M-64 -78L-78 -136M-52 -72L-46 -120M-80 -40L-120 -36'
const FOREARM = 'M30 36Q-30 20 -62 -46'
/**
 * The outline comes from drawing twice: strokes of 27 and 48, then gold ones of 17 and 38 on top,
 * which leaves 5 on either side. All wide strokes must come before the gold, or lines would cut
 * across where fingers, palm and arm join.
 */
const glove = () =>
  line(FINGERS, 27) +
  line(FOREARM, 48) +
  cel(E(-68, -56, 33, 32), 'gold', { sw: 8, s: 0, h: 0 }) +
  line(FINGERS, 17, '#ffcb3d') +
  line(FOREARM, 38, '#ffcb3d') +
  line('M24 48Q-40 30 -68 -26', 8, '#e08a1f') +
  line('M-76 -60l10 16M-62 -66l7 18', 3.5, '#e08a1f') +
  cel(E(-71, -104, 11), 'pink', FINE) +
  times(5, (i) => cel(E(-66 + i * 10, -4 - i * 6, 7), 'white', { sw: 3, s: 2, h: 0 }))

/**
 * The glove is drawn between the two halves of the curtain, over the left folds and under the
 * right ones, so it seems to reach out of the gap. The last left fold ends at 562 and the last
 * right one starts at 614, which fits the strip of light on the floor from 560 to 612.
 */
const gloveInTheCurtain = () => [
  wash('#ffe9d0'),
  floor(366, '#6a4a78', 580),
  fill('M560 366H612L700 460H380Z', '#ffe58a', 0.55),
  times(8, (i) => fold(-18 + i * 72, -i * 6)),
  halo(560, 200, 180, '#ffe58a', 0.1),
  at(610, 236, glove(), -8, 1.1),
  times(4, (i) => fold(830 - i * 72, i * 5)),
  times(9, (i) => cel(`M${i * 104 - 16} -10h104v34q-52 48 -104 0Z`, 'gold', { sw: 5, s: 9 })),
  sparkle(420, 110, 18),
  sparkle(650, 270, 12),
  beam([60, -40], [250, 412], 110),
  tam([250, 414, 140], 'showing', { eyes: EYES.staring(0.8, -0.8), mouth: 'open' }),
  times(7, (i) => halo(60 + i * 130, 446, 36) + cel(E(60 + i * 130, 448, 22, 17), 'gold', FINE)),
]

/**
 * The first is story_2_1; the number follows from the place in this list.
 */
export const evening = [ladderIntoBlue, baronHides, tramStares, gloveInTheCurtain]
