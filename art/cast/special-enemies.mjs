// Enemy families 5 to 7 (Charger, Grand, Shy), the single ones and the summoned ones.
import { blush, C, cel, E, eye, feet, fill, INK, line, part, R, rot } from '../kit.mjs'

/**
 * A palette here is a triple that goes to cel whole, in the same place as a colour name such as
 * 'white'. Calls to fill, line and tube want one colour, so they pick an entry, as in black[0].
 * The order inside the triple therefore matters, and one edit here reaches the piano, the mask of
 * the Sandwich Thief and the Sin Demon together.
 */
const black = ['#4b4064', '#2d2140', '#9a8fba']
const fur = ['#3d3154', '#241838', '#81719f']
const brass = ['#e6ad4b', '#a05f4f', '#ffe7a3']
/**
 * Shared by the goat's horns, the Heckler's head and the slices in the toaster, so a new shade
 * changes all three.
 */
const tan = ['#e3b173', '#a2655c', '#ffe3ad']
/**
 * The Late Bull passes this triple without quotes. The string 'brown' in the sledge, the barrel's
 * legs and the teddy bear is a colour name that cel looks up, so those stay as they are when this
 * triple changes.
 */
const brown = ['#94543f', '#5b2f4c', '#c98260']
/**
 * The first entry also colours the eyelids of Gear Halo, which must match the face they are drawn
 * on, or they would look like patches.
 */
const drowsy = ['#ffd685', '#c9805a', '#fff3cf']
const wood = ['#dfa062', '#96584f', '#fbd49b']
const crust = ['#f2c47f', '#b9705a', '#ffe9b8']
const ice = ['#d3eaf5', '#96acdb', '#ffffff']
const magenta = ['#ea4fa6', '#97308f', '#ff9fd0']
/**
 * Off-Duty Imp uses the triple in three ways: whole for the head and both hands, the first entry
 * for the eyelids, and the second for the thin lines under the eyes.
 */
const lavender = ['#b9a2f2', '#7258b8', '#e6d9ff']

/** White of an eye. It stays when the eyes are swapped, so that hurt eyes show on dark faces. */
const white = (x, y, a = 13, b = a, c = '#fff') => fill(E(x, y, a, b), c) + line(E(x, y, a, b), 4.5)
/**
 * The white glint is placed and sized from a and b, so it keeps its place in a pupil of any size.
 * With the defaults 6 and 8 it sits 1.8 to the left and 3.2 above the centre, with radius 2.52. It
 * is on the same side in both eyes, so mirroring one pupil would make the light come from two
 * directions. Calls belong inside the part 'eyes', because the pupils have to go when the eyes are
 * swapped.
 */
const pupil = (x, y, a = 6, b = 8) => fill(E(x, y, a, b), INK) + fill(E(x - a * 0.3, y - b * 0.4, a * 0.42), '#fff')
/** A heavy eyelid over the upper part of an eye. */
const lid = (x, y, a, b, c) =>
  fill(`M${x - a} ${y}a${a} ${b} 0 0 1 ${2 * a} 0q${-a} ${b * 0.3} ${-2 * a} 0Z`, c) +
  line(`M${x - a} ${y}q${a} ${b * 0.3} ${2 * a} 0`, 4.5)
/**
 * The same outline is painted twice, first filled and then stroked, so that the line covers the
 * edge of the fill. Anything inside the mouth, such as the strokes between teeth, has to be added
 * after this call or the fill hides it. The Pumpkin Bomb also uses it for its carved eyes.
 */
const mouth = (d, c = '#a1234f') => fill(d, c) + line(d, 4)
/**
 * The shading options are fixed and do not grow with r, so a bear's head of radius 22 gets the
 * same values as a hand of radius 9.
 */
const ball = (x, y, c, r = 9) => cel(E(x, y, r), c, { s: 4, h: 2 })
/**
 * 'hand-f' is one of the limbs that rig turns into a joint, and the pivot is the centre of the
 * ball, so the hand turns on the spot. Without r, undefined is passed on and the default 9 of ball
 * applies. A hand that should stay with the body is drawn with ball alone, as in the Heckler.
 */
const hand = (x, y, c, r) => part('hand-f', x, y, ball(x, y, c, r))
/** A thick line with an outline: rope, runner, tail. */
const tube = (d, c, w = 6) => line(d, w + 9) + line(d, w, c)
/** Two legs that gallop together. */
const pair = (id, x, c, shoe) =>
  part(
    id,
    x,
    118,
    ...[x - 10, x + 10].map(
      (leg) => cel(R(leg - 7, 112, 14, 24, 4), c, { s: 3, h: 1 }) + cel(E(leg, 137, 9, 6.5), shoe, { s: 3, h: 2 }),
    ),
  )
/** One horn from (x, y), w to the side and h up; t is the width of its root. */
const horn = (x, y, w, h, t, c = 'bone') =>
  cel(`M${x} ${y}q${w} ${-h * 0.1} ${w} ${-h}q${-w * 0.4} ${h * 0.5} ${-w - t} ${h * 0.5}Z`, c, { s: 4, h: 2 })
/** A ring of n petals or teeth around (x, y). One is given as a path whose points are "turn radius", with turns from -1 to 1. */
const wheel = (x, y, n, tooth) => {
  // Array.from passes undefined and the index, so k is the number of the tooth, starting at 0. The
  // pattern rewrites pairs of numbers and leaves the command letters alone. A pair needs exactly
  // one space between turn and radius, and only the turn may be negative.
  const turned = (_, k) =>
    tooth.replace(/(-?[\d.]+) ([\d.]+)/g, (_, turn, r) => {
      // One tooth owns 1/n of the circle and its turns are halved, so -1 and 1 are the borders of
      // its slot. Turn 1 of one tooth is the same direction as turn -1 of the next, which is how
      // petals join without a gap. With n = 8, turn -0.4 of tooth 0 gives -0.2 / 8 of a circle, or
      // -9 degrees. Turns slightly beyond 1, such as 1.1 on a control point, reach into the
      // neighbour's slot and make the petal bulge.
      const angle = ((k + turn / 2) / n) * 2 * Math.PI
      // Angle 0 points straight up and angles grow clockwise, because y grows downwards; hence the
      // sine for x and the subtracted cosine for y. For the gear around (80, 74), the point "-0.4
      // 72" of tooth 0 lies at -9 degrees and becomes "68.7 2.9".
      return `${(x + r * Math.sin(angle)).toFixed(1)} ${(y - r * Math.cos(angle)).toFixed(1)}`
    })
  // The teeth are joined into one closed path. slice(1) drops the command letter of the first
  // tooth and M takes its place, since a path has to begin with a move. A tooth must therefore
  // start with a single L directly followed by its first pair; the L of each later tooth draws the
  // edge across from the one before.
  return `M${Array.from({ length: n }, turned).join('').slice(1)}Z`
}
/** The full sack that a Shy one drags along, drawn together at the hand; what looks out of it, and its print. */
const sack = (c, content, print) => {
  // The outline is fixed, so whoever calls sack has to place content and print in these
  // coordinates. It starts and ends at (74, 120), close to the hand at (72, 116). The upper rim is
  // highest at about y 37, so content has to rise above that to be seen.
  const d = 'M74 120Q32 122 14 90Q4 54 36 40Q74 28 90 58Q98 82 74 120Z'
  // The order makes the sack look full. The content comes first, so the front of the sack hides
  // its lower part; the print lies on the cloth; and the outline is drawn again at the end, over
  // any print that touches the edge.
  return content + cel(d, c, { s: 9, h: 4 }) + print + line(d, 6)
}

/**
 * Each figure has a name, a ground colour, the place of its eyes and a draw function that returns
 * its markup. The eyes are [x of one, x of the other, shared y], and rig spreads them into the
 * sleeping and hurt eyes, so they have to be changed by hand whenever the drawn eyes move. Every
 * draw needs a part named 'eyes', or rig throws. Later strings are painted over earlier ones, so
 * the order inside draw decides what covers what.
 */
export const figures = {
  'enemy-501': {
    name: 'Lawn Goat',
    ground: '#5c8389',
    eyes: [82, 118, 92],
    // Both horns come before the skull, which hides their roots. The forelock comes after the part
    // 'eyes', so rig gives it a layer in front of them and it still overlaps the eyes when they
    // are swapped. In the face, the flower follows its stem and covers the end of it.
    draw: () =>
      part('back', 28, 58, cel('M36 60Q10 56 8 28Q30 30 46 48Z', 'white', { s: 4 })) +
      pair('leg-b', 36, 'white', 'dark') +
      pair('leg-f', 88, 'white', 'dark') +
      part(
        'body',
        70,
        126,
        cel('M12 106Q4 82 20 60Q36 38 66 44Q96 52 104 84L106 116Q64 130 26 120Q14 116 12 106Z', 'white', { s: 8 }),
      ) +
      part(
        'head',
        84,
        96,
        cel('M88 120Q90 142 110 150Q110 134 120 120Z', 'white', { s: 4 }),
        cel('M66 80Q40 68 30 84Q38 106 66 102Z', 'white', { s: 4 }),
        fill('M58 86Q46 80 40 86Q46 96 58 96Z', '#ffc9c0'),
        cel('M110 66Q114 36 138 28Q150 26 158 32Q142 42 138 54Q134 64 136 76Z', tan, { s: 4 }),
        cel('M80 68Q80 26 114 16Q134 12 146 20Q122 30 116 42Q110 54 112 70Z', tan, { s: 4 }),
        cel('M58 92Q58 58 100 58Q144 58 144 94Q144 126 102 128Q60 126 58 92Z', 'white', { s: 7 }),
        fill('M74 116Q78 106 102 106Q126 106 130 116Q118 125 102 125Q86 125 74 116Z', '#ffc9c0'),
        white(82, 92, 12, 13, '#ffd95c'),
        white(118, 92, 12, 13, '#ffd95c'),
        part(
          'eyes',
          100,
          92,
          fill(R(74, 90, 16, 8, 4) + R(110, 90, 16, 8, 4), INK),
          fill(E(78, 86, 3.5) + E(114, 86, 3.5), '#fff'),
        ),
        cel('M70 70Q78 52 92 60Q102 46 114 60Q128 54 132 70Q118 68 112 78Q100 70 90 80Q84 70 70 70Z', 'white', {
          sw: 5,
          s: 3,
        }),
        part(
          'face',
          104,
          114,
          line('M92 113Q102 120 114 113', 4),
          tube('M114 113Q126 122 140 116', C.green[0], 3),
          cel(wheel(144, 114, 6, 'L-1 8C-1.1 20 1.1 20 1 8'), 'white', { sw: 4, s: 2, h: 0 }),
          fill(E(144, 114, 5), C.gold[0]),
        ),
      ),
  },
  'enemy-502': {
    name: 'Moving Piano',
    ground: '#7a7558',
    eyes: [58, 94, 68],
    // Eyes and face lie directly in 'body', so rig makes the body the joint called 'head' and
    // returns nods as false. The castors are inside the leg parts and swing with them. The
    // keyboard is bowed, so the strokes for its keys have fitted heights: the outer ones start at
    // y 96 and the middle one at y 99. They are 16 apart, and the short thick strokes skip x 66
    // and 130.
    draw: () =>
      part('leg-b', 122, 116, cel(R(115, 112, 14, 18, 3), black, { s: 3 }), ball(122, 136, 'gold', 8)) +
      part('leg-f', 40, 116, cel(R(33, 112, 14, 18, 3), black, { s: 3 }), ball(40, 136, 'gold', 8)) +
      part(
        'body',
        80,
        126,
        cel('M18 92L22 18Q26 4 42 8Q70 16 86 34Q100 48 126 52Q150 58 150 92Z', black, { s: 7, h: 4 }),
        rot(
          14,
          44,
          30,
          cel(R(33, 19, 22, 22, 3), 'cream', { sw: 4, s: 2, h: 0 }),
          line('M44 24V35M39 31L44 36L49 31', 3, C.red[0]),
        ),
        white(58, 68, 14, 15),
        white(94, 68, 14, 15),
        part('eyes', 76, 68, pupil(62, 71), pupil(98, 71)),
        part('face', 76, 54, line('M40 50L70 58M112 51L84 57', 6)),
        cel('M8 84Q82 102 156 84L154 116Q82 134 10 116Z', black, { s: 5, h: 3 }),
        cel('M18 92Q82 106 146 92L145 111Q82 126 19 111Z', 'white', { sw: 4, s: 4, h: 1 }),
        line('M34 96V114M50 98V116M66 99V117M82 99V118M98 99V117M114 98V116M130 96V114', 3),
        line('M34 98V104M50 100V106M82 101V107M98 101V107M114 100V106', 8),
      ),
  },
  'enemy-503': {
    name: 'Rocket Sledge',
    ground: '#587a89',
    eyes: [64, 98, 74],
    // Only the rocket is in the tilted group. Eyes and face are outside it, with the tilt already
    // in their numbers: one eye is at y 75 and the other at y 77, while the eyes field has the
    // single height 74. The board is drawn after the posts and runners and before the face, so it
    // covers the tops of the posts.
    draw: () =>
      part(
        'back',
        26,
        74,
        tube('M30 78Q10 78 12 54', C.cream[0], 3),
        fill(E(13, 42, 15), '#ffb02e', 0.35),
        fill('M13 26L17 36L28 38L20 45L22 56L13 50L4 56L6 45L-2 38L9 36Z', '#ffe95c'),
      ) +
      part(
        'body',
        80,
        130,
        line('M40 118V138M106 118V138', 8),
        tube('M14 140H120Q150 140 150 118Q148 104 134 110', C.steel[0], 5),
        rot(
          7,
          80,
          84,
          cel('M74 48L50 6Q32 22 36 52Z', 'gold', { s: 5 }),
          cel('M32 44Q72 36 108 46Q144 54 158 82Q144 108 108 114Q70 120 32 114Q18 80 32 44Z', 'red', { s: 9, h: 4 }),
          cel('M118 49Q146 58 158 82Q146 104 118 111Q130 80 118 49Z', 'steel', { s: 5 }),
          line('M134 73L146 87M147 73L133 87', 5, C.skin[0]),
        ),
        cel(R(16, 112, 116, 12, 5), 'brown', { s: 4, h: 2 }),
        part('eyes', 80, 74, eye(64, 75, 10, 13, '#ffb347'), eye(98, 77, 10, 13, '#ffb347')),
        part(
          'face',
          80,
          90,
          line('M48 56L71 63M116 62L93 66', 5.5),
          mouth('M70 96Q82 91 96 98L94 107Q82 104 70 105Z', '#fff'),
          line('M78 95V104M87 96V105', 3),
        ),
      ),
  },
  'enemy-504': {
    name: 'Rolling Barrel',
    ground: '#7d5359',
    eyes: [58, 94, 80],
    // The two end caps repeat the barrel's own side curve, such as "16 118Q2 80 16 42", to lie
    // flush with its edge, so a new barrel shape means changing both. The green drop comes first
    // and stays behind the barrel. As on the sledge, the eyes are outside the tilted group and
    // differ by 2 in height to follow it.
    draw: () =>
      pair('leg-b', 44, 'brown', 'dark') +
      pair('leg-f', 98, 'brown', 'dark') +
      part(
        'body',
        80,
        126,
        cel(
          'M140 96Q150 108 150 117Q150 125 141 125Q132 125 132 117Q132 108 140 96Z',
          ['#d6ff6b', '#7cc04d', '#f6ffd0'],
          { sw: 5, s: 2, h: 1 },
        ),
        rot(
          8,
          80,
          82,
          cel('M16 42Q68 14 120 42Q134 80 120 118Q68 142 16 118Q2 80 16 42Z', 'green', { s: 10, h: 4 }),
          line('M10 63Q68 44 126 63M10 98Q68 117 126 98', 3.5, C.green[1]),
          cel('M16 42L31 35Q18 80 31 125L16 118Q2 80 16 42Z', 'steel', { sw: 5, s: 3, h: 2 }),
          cel('M105 35L120 42Q134 80 120 118L105 125Q119 80 105 35Z', 'steel', { sw: 5, s: 3, h: 2 }),
          cel('M126 72H142Q155 74 155 93H140Q140 86 126 86Z', 'gold', { sw: 5, s: 3, h: 2 }),
          line('M140 70V62M132 60H148', 7),
        ),
        part('eyes', 76, 80, eye(58, 79, 10, 13, '#1c7a5c'), eye(94, 81, 10, 13, '#1c7a5c')),
        part('face', 76, 98, line('M44 62Q52 55 63 61M107 67Q98 60 88 63', 4.5), line('M68 103Q76 95 86 104', 4)),
      ),
  },
  'enemy-601': {
    name: 'Sunflower Wheel',
    ground: '#5c8389',
    eyes: [63, 97, 70],
    // The petals are the part 'back' with the same pivot as the head, (80, 74), so they can turn
    // around the face while it keeps still. asleep leaves out whatever 'back' paints, so the
    // sleeping figure has no petals. Each petal starts and ends at radius 42, just outside the 41
    // given for the disc, and has its tip at radius 73.
    draw: () =>
      part('back', 80, 74, cel(wheel(80, 74, 11, 'L-1 42C-1.1 62 -0.6 68 0 73C0.6 68 1.1 62 1 42'), 'gold', { s: 8 })) +
      part(
        'head',
        80,
        74,
        cel(E(80, 74, 41), ['#c47a45', '#7f4450', '#eba968'], { s: 8, h: 4 }),
        part('eyes', 80, 70, eye(63, 70, 9, 12, '#ffcb3d'), eye(97, 70, 9, 12, '#ffcb3d')),
        part(
          'face',
          80,
          84,
          blush(51, 86, 8),
          blush(109, 86, 8),
          line('M71 81L89 78', 8, '#fff'),
          mouth('M68 92Q80 96 92 92Q90 106 80 106Q70 106 68 92Z'),
        ),
      ),
  },
  'enemy-602': {
    name: 'Chandelier',
    ground: '#5b5d87',
    eyes: [62, 98, 68],
    // The ring is drawn as two half ellipses with the same ends, (14, 94) and (146, 94). The rear
    // half comes before the head and the front half after it, so the ring seems to go around the
    // lamp. Moving one half means moving the other.
    draw: () => {
      // The flame runs from y - 56 to y - 25 and the wax begins at y - 26, drawn second so that it
      // covers the flame's lower tip. For (14, 90) the flame goes from 34 to 65, and the wax
      // stands on the end of the ring at y 94.
      const candle = (x, y) =>
        cel(`M${x} ${y - 56}q17 19 0 31q-17 -12 0 -31Z`, 'orange', { sw: 5, s: 3, h: 2 }) +
        cel(R(x - 8, y - 26, 16, 30, 4), 'cream', { sw: 5, s: 3 })
      // The point (x, y) is the upper tip, and the drop hangs 24 below it and is 16 wide. At x 40
      // the front half of the ring passes y 109.9, which is why the drops start at y 110; another
      // x needs another y.
      const drop = (x, y) => cel(`M${x} ${y}l8 13l-8 11l-8 -11Z`, 'cyan', { sw: 4, s: 2, h: 1 })
      // The eyelids and lashes are inside 'eyes', so they disappear with the eyes when a hurt or
      // sleeping pair replaces them. 'front' is not one of the limbs, so rig does not make it a
      // joint: its paint becomes a layer of the whole figure, in front of the head.
      return (
        part(
          'back',
          80,
          90,
          tube('M80 14V36', C.gold[0], 6),
          // the piece of ceiling that came along
          cel('M46 16L44 5L57 8L68 0L80 7L93 0L102 8L116 4L114 16Q80 23 46 16Z', 'bone', { s: 4 }),
          tube('M14 94A66 14 0 0 1 146 94', C.gold[0], 4),
        ) +
        part(
          'head',
          80,
          100,
          cel('M60 100H100L80 142Z', 'cyan', { s: 5 }),
          cel('M58 36H102L122 54V80L102 105H58L38 80V54Z', 'white', { s: 8, h: 0 }),
          fill('M60 39H100L92 47H68ZM41 56L51 60V75L41 79Z', C.cyan[0]),
          part(
            'eyes',
            80,
            68,
            eye(62, 70, 10, 13, '#5fb0e8'),
            eye(98, 70, 10, 13, '#5fb0e8'),
            lid(62, 66, 12, 14, '#fff'),
            lid(98, 66, 12, 14, '#fff'),
            line('M50 66L44 61M110 66L116 61', 4),
          ),
          part(
            'face',
            80,
            88,
            blush(52, 87),
            blush(108, 87),
            mouth('M74 89Q77 85 80 87Q83 85 86 89Q80 96 74 89Z', C.red[0]),
          ),
        ) +
        part(
          'front',
          80,
          96,
          drop(40, 110),
          drop(120, 110),
          tube('M14 94A66 20 0 0 0 146 94', C.gold[0], 5),
          candle(14, 90),
          candle(146, 90),
        )
      )
    },
  },
  'enemy-603': {
    name: 'Snow Globe',
    ground: '#565478',
    eyes: [60, 100, 48],
    // The head turns about (80, 104), where the globe meets its base. The trees and the house come
    // before the snow, which buries their lower edges. The scarf comes after the head in 'front',
    // so it covers the seam and does not move with the globe. The eyebrows belong to 'face'
    // although they are above the eyes, so they are swapped with the mouth.
    draw: () =>
      part('body', 80, 136, cel('M48 104H112Q122 120 126 138H34Q38 120 48 104Z', 'gold', { s: 6 })) +
      part(
        'head',
        80,
        104,
        cel(E(80, 56, 54), ice, { s: 10, h: 5 }),
        fill('M50 62L60 82H40Z', C.teal[1]),
        fill('M99 72H119V88H99Z', C.purple[1]),
        fill('M95 74L109 60L123 74Z', C.red[0]),
        fill(R(105, 76, 8, 8, 1), '#ffe95c'),
        fill('M34 80Q56 74 80 84Q104 76 126 80Q114 106 80 107Q46 106 34 80Z', '#fff'),
        fill('M38 40Q44 20 62 13Q67 17 59 23Q49 30 46 43Q41 47 38 40Z', '#fff', 0.9),
        fill(E(82, 16, 4) + E(114, 26, 4.5) + E(80, 40, 3.5) + E(122, 52, 3.5) + E(36, 60, 3.5), '#fff'),
        part('eyes', 80, 48, eye(60, 48, 10, 14, '#3b6fd6'), eye(100, 48, 10, 14, '#3b6fd6')),
        part('face', 80, 68, line('M48 29L62 25M112 29L98 25', 4.5), line('M68 69Q72 63 76 68T84 68T92 68', 4)),
      ) +
      part(
        'front',
        80,
        104,
        cel('M108 110L128 104L138 132L116 138Z', 'red', { s: 4 }),
        cel('M24 92Q80 116 136 92Q148 100 138 112Q80 134 22 112Q12 100 24 92Z', 'red', { s: 5 }),
        line('M43 105L40 113M67 111L66 119M94 111L95 119M118 105L121 112', 7, C.cream[0]),
      ),
  },
  'enemy-604': {
    name: 'Gear Halo',
    ground: '#62464c',
    eyes: [62, 98, 74],
    // Gear and head share the pivot (80, 74), so the gear can turn behind the face. A tooth is
    // 25.2 degrees wide at radius 60 and 18 at radius 72, out of a slot of 45, which leaves a gap
    // of 19.8 degrees that the next L bridges with a straight edge. The eyelids are in 'eyes' and
    // vanish with them.
    draw: () =>
      part(
        'back',
        80,
        74,
        fill(E(80, 74, 54), '#fff2b8'),
        cel(wheel(80, 74, 8, 'L-0.56 60L-0.4 72L0.4 72L0.56 60') + E(80, 74, 50), brass, { s: 7 }),
      ) +
      part(
        'head',
        80,
        74,
        cel(E(80, 74, 41), drowsy, { s: 8, h: 4 }),
        part(
          'eyes',
          80,
          74,
          eye(62, 74, 10, 13, '#8a4a5a'),
          eye(98, 74, 10, 13, '#8a4a5a'),
          lid(62, 75, 12, 15, drowsy[0]),
          lid(98, 75, 12, 15, drowsy[0]),
        ),
        part(
          'face',
          80,
          92,
          blush(51, 92),
          blush(109, 92),
          mouth(E(80, 97, 9, 8)),
          fill('M73 101Q80 94 87 101Q80 107 73 101Z', '#ff86a0'),
        ),
      ),
  },
  'enemy-701': {
    name: 'Sandwich Thief',
    ground: '#7d6f5c',
    eyes: [84, 116, 86],
    draw: () => {
      // Built from the bottom up, so that each filling covers the upper edge of what lies under
      // it. It is the content of the sack, which hides most of the lower slice, so changes there
      // hardly show.
      const sandwich = rot(
        -10,
        50,
        30,
        cel(R(18, 34, 62, 16, 6), crust, { sw: 5, s: 3, h: 2 }),
        cel(R(15, 27, 68, 11, 5), 'pink', { sw: 5, s: 3, h: 2 }),
        cel('M13 18H85V27Q77 33 69 27Q61 33 53 27Q45 33 37 27Q29 33 21 27Q15 29 13 25Z', 'green', {
          sw: 5,
          s: 2,
          h: 0,
        }),
        cel(R(18, 4, 62, 17, 7), crust, { sw: 5, s: 4, h: 3 }),
      )
      // The sack is in 'body' and moves with it; the hand is a joint of its own and comes last,
      // over the place where the sack is drawn together. The torso follows the sack and covers its
      // near side. The dark mask is painted before the whites of the eyes, which would otherwise
      // disappear under it.
      return (
        feet('dark', 76, 108) +
        part(
          'body',
          92,
          130,
          tube('M80 128Q36 148 22 126', C.cream[0], 12),
          line('M58 137L54 134M38 139L40 133', 7),
          sack(
            'red',
            sandwich,
            fill(
              'M11 66Q12 54 22 47Q22 88 70 118Q26 108 11 66ZM38 39Q46 36 56 36Q46 84 72 116Q30 84 38 39Z',
              C.cream[0],
            ),
          ),
          cel('M76 100H116L122 130Q96 140 70 130Z', 'cream'),
        ) +
        part(
          'head',
          98,
          104,
          cel('M66 78L62 46Q82 44 94 62Z', 'cream', { s: 4 }),
          cel('M134 78L138 46Q118 44 106 62Z', 'cream', { s: 4 }),
          cel('M64 84Q66 54 100 54Q134 54 136 84Q142 92 148 100Q130 114 100 114Q70 114 52 100Q58 92 64 84Z', 'cream', {
            s: 6,
          }),
          fill('M62 88Q78 64 100 82Q122 64 138 88Q134 108 116 103Q106 99 100 92Q94 99 84 103Q66 108 62 88Z', black[0]),
          white(84, 86, 10, 11),
          white(116, 86, 10, 11),
          part('eyes', 100, 86, pupil(80, 87, 5.5, 7), pupil(112, 87, 5.5, 7)),
          part('face', 100, 100, fill(E(100, 98, 6, 4.5), INK), line('M93 107Q100 103 107 107', 3.5)),
        ) +
        hand(72, 116, 'cream')
      )
    },
  },
  'enemy-702': {
    name: 'Heckler',
    ground: '#715a84',
    eyes: [82, 116, 72],
    // Here the sack is in 'back', so rig lets it swing about (72, 116), next to the hand, and
    // asleep leaves it out. The body comes after the head and covers the chin. In the face, the
    // beak follows the open mouth and overlaps its upper edge.
    draw: () =>
      feet('gold', 82, 114) +
      part(
        'back',
        72,
        116,
        sack(
          'cream',
          ball(26, 42, 'red', 16) +
            ball(74, 38, 'red', 16) +
            ball(50, 28, 'red', 18) +
            line('M50 12L54 20L62 16M20 30L25 35', 5, C.green[1]),
          '',
        ),
      ) +
      part(
        'head',
        98,
        104,
        cel(
          'M60 78Q56 48 62 30Q78 34 86 42Q98 39 112 42Q120 34 136 30Q142 48 138 78Q132 112 98 112Q66 112 60 78Z',
          tan,
          { s: 7 },
        ),
        white(82, 72, 16, 17, '#fff4da'),
        white(116, 72, 16, 17, '#fff4da'),
        part('eyes', 98, 72, pupil(76, 73, 7, 9), pupil(110, 73, 7, 9)),
        part(
          'face',
          99,
          90,
          mouth('M88 89H110Q108 107 99 107Q90 107 88 89Z'),
          cel('M84 91Q90 77 99 77Q108 77 114 91Q106 87 99 94Q92 87 84 91Z', 'orange', { sw: 4.5, s: 3 }),
        ),
      ) +
      part(
        'body',
        98,
        130,
        cel('M54 84Q68 88 78 102Q98 116 120 102Q130 88 144 84Q150 106 140 129Q98 142 58 129Q48 106 54 84Z', 'green', {
          s: 7,
        }),
        line('M78 102L98 126L120 102', 4),
        ball(72, 116, 'green'),
      ),
  },
  'enemy-703': {
    name: 'Blanket Thief',
    ground: '#66795a',
    eyes: [84, 116, 86],
    // The bear's ears come before its head, which covers their inner halves. On horns, w and t
    // have the same sign, negative on the left and positive on the right. The left one starts at
    // (80, 72), has its tip at (64, 36) and ends its root at (94, 54); opposite signs would put
    // the root on the side of the tip. The head is drawn over both roots.
    draw: () =>
      feet(magenta, 76, 108) +
      part(
        'body',
        92,
        130,
        sack(
          'blue',
          ball(30, 24, 'brown', 9) +
            ball(64, 20, 'brown', 9) +
            ball(48, 36, 'brown', 22) +
            line('M34 30Q38 34 42 31M54 30Q58 33 62 28', 3.5),
          fill(
            'M34 58l5 10l11 1l-8 8l2 11l-10 -6l-10 6l2 -11l-8 -8l11 -1ZM50 92l3 6l7 1l-5 4l1 7l-6 -3l-6 3l1 -7l-5 -4l7 -1Z',
            C.gold[0],
          ),
        ),
        cel('M76 100H114L120 130Q94 140 70 130Z', magenta),
      ) +
      part(
        'head',
        98,
        104,
        horn(80, 72, -16, 36, -14),
        horn(122, 72, 18, 36, 14),
        cel(E(100, 84, 37, 31), magenta, { s: 7 }),
        part('eyes', 100, 86, eye(84, 84, 9, 12, '#ffcb3d'), eye(116, 84, 9, 12, '#ffcb3d')),
        part(
          'face',
          100,
          100,
          line('M74 68L90 72M126 68L110 72', 4.5),
          mouth('M88 101H112V110H88Z', '#fff'),
          line('M96 101V110M104 101V110', 3),
        ),
      ) +
      hand(72, 116, magenta),
  },
  'enemy-704': {
    name: 'Off-Duty Imp',
    ground: '#7e6558',
    eyes: [84, 116, 82],
    draw: () => {
      // A tooth of a single point gives a polygon, here a hexagon with one corner straight up. For
      // (48, 22) the first two corners are (48, 4) and (63.6, 13). The hole is added to the same
      // path, so it moves with the nut.
      const nut = (x, y) => cel(wheel(x, y, 6, 'L0 18') + E(x, y, 6), 'steel', { sw: 5, s: 4 })
      // One hand is a plain ball in 'body' and stays at the sack. The other is the joint 'hand-f'
      // and carries the mug, so both turn together about (126, 116). The handle is drawn before
      // the mug, which hides its ends, and the ball after it, so that the hand grips from the
      // front.
      return (
        feet('dark', 76, 108) +
        part(
          'body',
          92,
          130,
          sack(
            'navy',
            nut(28, 36) + nut(68, 32) + nut(48, 22),
            rot(-12, 38, 80, cel(R(26, 66, 26, 26, 3), 'gold', { sw: 4, s: 3, h: 0 }), line('M32 74H46M32 81H41', 3.5)),
          ),
          cel('M76 100H114L120 130Q94 140 70 130Z', 'white'),
          cel('M90 108H100L104 128L96 134L88 128Z', 'red', { sw: 4, s: 3, h: 1 }),
          ball(72, 116, lavender),
        ) +
        part(
          'head',
          98,
          104,
          horn(78, 72, -28, 18, -14),
          horn(122, 72, 28, 18, 14),
          cel(E(100, 80, 37, 31), lavender, { s: 7 }),
          part(
            'eyes',
            100,
            82,
            eye(84, 82, 9, 12),
            eye(116, 82, 9, 12),
            lid(84, 82, 11, 14, lavender[0]),
            lid(116, 82, 11, 14, lavender[0]),
          ),
          part(
            'face',
            100,
            100,
            line('M77 98Q84 101 90 97M110 97Q116 101 123 98', 3, lavender[1]),
            line('M95 102H107', 4),
          ),
        ) +
        part(
          'hand-f',
          126,
          116,
          line('M140 106Q156 104 152 116Q148 122 140 120', 5),
          cel(R(116, 98, 26, 28, 5), 'teal', { s: 4 }),
          ball(118, 118, lavender, 8),
        )
      )
    },
  },
  'enemy-901': {
    name: 'Late Bull',
    ground: '#7d7058',
    eyes: [60, 100, 76],
    // Muzzle, nostrils and nose ring are plain paint of the head; only the eyebrows are in 'face',
    // so only they and the pupils give way to the hurt face. 'top' is not one of the limbs, so the
    // bow stays fixed to the head. Each pair of legs is one joint: x 118 puts them at 108 and 128.
    draw: () =>
      part('back', 26, 90, tube('M30 96Q2 88 10 62', brown[0], 4), ball(11, 56, 'dark', 8)) +
      pair('leg-b', 118, brown, 'dark') +
      pair('leg-f', 42, brown, 'dark') +
      part(
        'body',
        80,
        126,
        cel('M18 106Q16 62 60 54H104Q144 62 142 106Q138 126 80 126Q22 126 18 106Z', brown, { s: 9 }),
        fill('M25 96l7 2l-2 7l-7 -2ZM128 90l7 -2l2 7l-7 2Z', C.teal[0]),
        fill('M32 110l7 -2l2 7l-7 2ZM122 106l7 2l-2 7l-7 -2Z', C.gold[0]),
      ) +
      part(
        'head',
        80,
        104,
        horn(52, 62, -38, 50, -16),
        horn(108, 62, 38, 50, 16),
        cel('M42 64Q18 56 12 70Q20 84 44 82ZM118 64Q142 56 148 70Q140 84 116 82Z', brown, { s: 4 }),
        cel('M36 76Q34 38 80 38Q126 38 124 76Q122 114 80 118Q38 114 36 76Z', brown, { s: 8 }),
        white(60, 76, 12, 13),
        white(100, 76, 12, 13),
        cel(E(80, 106, 32, 19), 'skin', { s: 5 }),
        fill(E(68, 102, 4, 5) + E(92, 102, 4, 5), INK),
        tube('M72 114Q72 127 80 127Q88 127 88 114', C.gold[0], 3),
        part('eyes', 80, 76, pupil(63, 78, 7, 9), pupil(103, 78, 7, 9)),
        part('face', 80, 60, line('M46 62L64 55M114 62L96 55', 5)),
        part(
          'top',
          80,
          38,
          cel('M80 36L48 18Q42 34 48 52ZM80 36L112 18Q118 34 112 52Z', 'pink', { s: 4 }),
          ball(80, 36, 'pink', 9),
        ),
      ),
  },
  'enemy-902': {
    name: 'Blinker',
    ground: '#527a7a',
    eyes: [54, 106, 84],
    // The whole creature is the part 'head', with its pivot low down at (80, 134), so it leans
    // from its base. It has no 'face'; rig then adds an empty one and takes the paint of 'eyes' as
    // the whole face. The pupils are 4 further in than the whites, 58 against 54 and 102 against
    // 106, which makes it squint.
    draw: () =>
      feet('plum', 62, 98) +
      part(
        'head',
        80,
        134,
        cel('M38 64Q16 40 14 8Q46 12 66 40Z', fur, { s: 5 }),
        cel('M122 64Q144 40 146 8Q114 12 94 40Z', fur, { s: 5 }),
        fill('M40 52Q27 36 25 18Q42 22 54 38ZM120 52Q133 36 135 18Q118 22 106 38Z', C.purple[1]),
        cel(
          'M66 34Q72 20 90 14Q87 25 94 34Q128 42 134 72Q142 79 154 78Q149 93 138 97Q140 107 147 113Q134 120 122 116' +
            'Q104 134 80 134Q56 134 38 116Q26 120 13 113Q20 107 22 97Q11 93 6 78Q18 79 26 72Q32 42 66 34Z',
          fur,
          { s: 9, h: 4 },
        ),
        white(54, 84, 21, 23, '#fff3a8'),
        white(106, 84, 21, 23, '#fff3a8'),
        part(
          'eyes',
          80,
          84,
          pupil(58, 86, 12, 16),
          pupil(102, 86, 12, 16),
          fill('M62 87q8 9 0 13q-8 -4 0 -13ZM106 87q8 9 0 13q-8 -4 0 -13Z', C.orange[0]),
        ),
      ),
  },
  'enemy-903': {
    name: 'Berserk Toaster',
    ground: '#775560',
    eyes: [54, 104, 78],
    draw: () => {
      // The slice stands on y 56 and reaches from x - 18 to x + 18 there. For 52 and 108 that is
      // 34 to 70 and 90 to 126, exactly the two slots drawn on the body, so the slots have to move
      // along with the slices.
      const toast = (x) =>
        cel(`M${x - 18} 56V30Q${x - 28} 12 ${x - 10} 8H${x + 10}Q${x + 28} 12 ${x + 18} 30V56Z`, tan, { s: 5, h: 3 })
      // The slices come before the body, whose top edge at y 44 hides their last 12 units, so they
      // seem to stick in the slots. 'top' is not one of the limbs and gets no joint. The body
      // holds the eyes and becomes the joint 'head'. Eyes and pupils differ in size from left to
      // right on purpose of the drawing, so neither side can be copied to the other.
      return (
        part(
          'back',
          24,
          120,
          tube('M30 118Q-2 124 8 98', C.stone[0], 3),
          cel(R(0, 82, 17, 18, 5), 'dark', { s: 3 }),
          line('M4 82V74M13 82V74', 5),
        ) +
        feet('dark', 48, 112) +
        part('top', 80, 50, toast(52), toast(108)) +
        part(
          'body',
          80,
          134,
          cel(R(138, 66, 16, 10, 4), 'red', { s: 3 }),
          cel('M20 64Q20 44 42 44H118Q140 44 140 64L144 118Q144 132 130 132H30Q16 132 16 118Z', 'steel', {
            s: 10,
            h: 4,
          }),
          line('M34 50H70M90 50H126', 10),
          line('M34 50H70M90 50H126', 5, '#ff9a3d'),
          white(54, 78, 15),
          white(104, 78, 13),
          part('eyes', 80, 78, pupil(57, 80, 5, 6), pupil(102, 80, 4, 5)),
          part(
            'face',
            80,
            100,
            line('M36 62L64 70M122 64L94 71', 6),
            mouth('M44 102H116V120H44Z', '#5b1238'),
            line('M50 111l6 -4l8 8l8 -8l8 8l8 -8l8 8l8 -8l6 4', 4, '#ffb04a'),
          ),
        )
      )
    },
  },
  'enemy-904': {
    name: 'Pumpkin Bomb',
    ground: '#7d6052',
    eyes: [60, 100, 78],
    // The carved eyes are drawn entirely inside 'eyes', with no whites beneath, so swapped eyes
    // appear directly on the pumpkin's skin. The fuse comes first in the head, and the stem drawn
    // later covers its lower end at (82, 24). The vines and hands in 'front' belong to the whole
    // figure and stay put when the head moves.
    draw: () =>
      feet('dark') +
      part('body', 80, 130, cel('M62 106H98L102 132Q80 138 58 132Z', 'green')) +
      part(
        'head',
        80,
        112,
        part(
          'top',
          80,
          34,
          tube('M82 24Q92 2 110 12', C.cream[0], 3),
          fill(E(116, 16, 16), '#ffb02e', 0.35),
          fill('M116 0L121 11L132 12L124 19L127 31L116 25L105 31L108 19L100 12L111 11Z', '#ffe95c'),
        ),
        cel('M80 36Q108 22 128 48Q144 76 126 102Q112 118 80 114Q48 118 34 102Q16 76 32 48Q52 22 80 36Z', 'orange', {
          s: 9,
          h: 4,
        }),
        line('M62 40Q46 72 62 108M98 40Q114 72 98 108', 4, C.orange[1]),
        cel('M70 40Q72 28 66 20Q80 14 88 22Q90 30 90 40Q80 44 70 40Z', 'green', { s: 4, h: 2 }),
        part(
          'eyes',
          80,
          74,
          mouth('M46 60L70 72Q68 86 58 86Q46 82 46 60ZM114 60L90 72Q92 86 102 86Q114 82 114 60Z', '#ffe95c'),
        ),
        part(
          'face',
          80,
          98,
          mouth('M52 95L62 98L70 93L80 100L90 93L98 98L108 95Q100 110 80 110Q60 110 52 95Z', '#ffe95c'),
        ),
      ) +
      part(
        'front',
        80,
        122,
        tube('M62 124Q22 122 24 88M98 124Q138 122 136 88', C.green[0], 6),
        ball(30, 78, 'green', 10),
        ball(130, 78, 'green', 10),
      ),
  },
  'enemy-801': {
    name: 'Treasure Bunny',
    ground: '#6f7d58',
    eyes: [70, 104, 59],
    // The tail is the first thing in 'body', so the belly covers its right side and only the part
    // left of about x 41 shows. The paws are in 'front', after the head, so they lie over its
    // lower edge but do not move with it.
    draw: () =>
      feet('gold', 58, 104, 137, 15) +
      part(
        'body',
        80,
        130,
        ball(34, 112, 'cream', 13),
        cel(E(80, 98, 42, 40), 'gold', { s: 8, h: 4 }),
        fill(E(80, 102, 29), '#ffe27a'),
        line(E(80, 102, 29), 4, C.gold[1]),
        fill('M80 88L93 104L80 120L67 104Z', C.gold[1]),
      ) +
      part(
        'head',
        84,
        84,
        cel('M62 46Q28 36 22 10Q52 4 82 34Z', 'gold', { s: 5 }),
        fill('M58 38Q40 30 34 17Q52 18 68 33Z', '#ffb3a0'),
        cel('M86 38Q76 12 96 1Q116 12 112 42Z', 'gold', { s: 5 }),
        fill('M92 32Q87 18 96 10Q106 18 104 32Z', '#ffb3a0'),
        cel(E(86, 60, 40, 29), 'gold', { s: 7, h: 4 }),
        part('eyes', 87, 60, eye(70, 59, 10, 13, '#8a4a2a'), eye(104, 59, 10, 13, '#8a4a2a')),
        part(
          'face',
          87,
          76,
          line('M57 44L69 39M117 44L105 39', 4),
          blush(58, 75),
          blush(115, 75),
          mouth('M79 73Q87 69 95 73V83H79Z', '#fff'),
          line('M87 74V83', 3),
        ),
      ) +
      part('front', 80, 104, ball(48, 100, 'gold', 9), ball(114, 100, 'gold', 9)),
  },
  'enemy-6601': {
    name: 'Paid Extra',
    ground: '#5c8389',
    eyes: [66, 94, 46],
    // Two pairs of eyes are visible, but only the upper pair is the part 'eyes'. Those on the
    // green float are plain paint in 'front' and never change. The float is a white shape with a
    // green one about 6 units smaller on each side, so both paths have to be edited together to
    // keep the rim even. There is no 'face', so rig adds an empty one.
    draw: () =>
      part('body', 80, 130, cel('M54 70H106L110 142H88L80 116L72 142H50Z', wood, { s: 6 })) +
      part(
        'head',
        80,
        90,
        cel(E(80, 42, 34, 36), wood, { s: 8, h: 4 }),
        line(E(80, 17, 15, 5), 3.5, wood[1]),
        part(
          'eyes',
          80,
          46,
          eye(66, 46, 8, 11, '#8a4a2a'),
          eye(94, 46, 8, 11, '#8a4a2a'),
          lid(66, 44, 10, 12, wood[0]),
          lid(94, 44, 10, 12, wood[0]),
        ),
      ) +
      part(
        'front',
        80,
        94,
        rot(
          -4,
          80,
          94,
          cel(
            'M14 92Q12 74 20 66Q20 46 38 46Q56 46 56 64Q80 68 104 64Q104 46 122 46Q140 46 140 66Q148 74 146 92Q140 126 80 126Q20 126 14 92Z',
            'white',
            {
              s: 3,
            },
          ),
          fill(
            'M20 92Q18 76 26 70Q26 52 38 52Q50 52 50 70Q80 74 110 70Q110 52 122 52Q134 52 134 70Q142 76 140 92Q134 120 80 120Q26 120 20 92Z',
            '#8fd86a',
          ),
          fill(E(38, 66, 8) + E(122, 66, 8), '#fff'),
          fill(E(38, 67, 4) + E(122, 67, 4), INK),
          line('M44 92Q80 116 116 92', 5),
          fill(E(36, 94, 7, 5) + E(124, 94, 7, 5), C.pink[0]),
        ),
        ball(16, 104, wood, 9),
        ball(146, 96, wood, 9),
      ),
  },
  'enemy-6602': {
    name: 'Sin Demon',
    ground: '#7a7558',
    eyes: [66, 96, 92],
    // 'arm-f' holds both arms, the sign and both fists, so they move as one about (80, 110).
    // Inside it the order is arms, sign, writing, fists: the fists at (42, 56) and (120, 52) have
    // to cover the lower edge of the sign to seem to hold it. There is no part 'face' here either.
    draw: () =>
      feet(black, 70, 92, 137, 9) +
      part(
        'body',
        80,
        132,
        tube('M68 130Q38 140 34 118', black[0], 3),
        cel('M34 108L44 122L25 121Z', black, { sw: 4, s: 2 }),
        cel('M66 108H94L98 132Q80 138 62 132Z', black),
      ) +
      part(
        'head',
        80,
        112,
        horn(62, 74, -10, 16, -10, 'red'),
        horn(98, 74, 10, 16, 10, 'red'),
        cel(E(80, 92, 32, 27), black, { s: 6 }),
        white(66, 92, 11, 13),
        white(96, 92, 11, 13),
        part('eyes', 81, 92, pupil(67, 94, 8, 10), pupil(95, 94, 8, 10)),
      ) +
      part(
        'arm-f',
        80,
        110,
        tube('M62 118Q34 100 42 58M98 118Q126 100 118 58', black[0], 5),
        cel('M34 10L122 4L128 52L38 58Z', 'cream', { s: 5, h: 2 }),
        line('M48 21L108 17M49 30L92 27', 4, C.stone[0]),
        line('M52 46q6 -16 9 -4t9 -2t8 -1t9 -3', 3),
        ball(108, 36, 'red', 9),
        ball(42, 56, black, 7),
        ball(120, 52, black, 7),
      ),
  },
  'enemy-6603': {
    name: 'Tray Imp',
    ground: '#7f5d60',
    eyes: [52, 84, 82],
    // The eyes are two closed arcs without whites, so nothing of them remains when they are
    // swapped. 'arm-f' turns about (94, 114), near the start of the raised arm at (94, 116), and
    // takes the dome, the tray and the bow tie along. The tray follows the dome and covers its
    // lower edge, and the hand comes last, over the end of the arm.
    draw: () =>
      feet('dark', 56, 84) +
      part(
        'body',
        70,
        130,
        tube('M54 128Q18 136 16 112', C.red[0], 3),
        cel('M16 98L28 114L5 113Z', 'red', { sw: 5, s: 2 }),
        cel('M52 98H88L94 130Q70 140 44 130Z', 'dark'),
        cel('M60 98H80L76 134H64Z', 'white', { sw: 4, s: 3, h: 1 }),
      ) +
      part(
        'head',
        70,
        104,
        horn(46, 66, -16, 32, -14),
        horn(88, 66, 12, 28, 14),
        cel(E(68, 78, 38, 31), 'red', { s: 7 }),
        part('eyes', 68, 82, line('M40 83Q51 71 62 83M75 83Q86 71 97 83', 5)),
        part('face', 68, 94, line('M58 94Q68 101 79 92', 4), fill('M71 96L74 104L78 94Z', '#fff')),
      ) +
      part(
        'arm-f',
        94,
        114,
        cel('M70 110L54 102V120ZM70 110L86 102V120Z', 'gold', { sw: 5, s: 3 }),
        tube('M94 116Q130 112 130 58', C.dark[0], 7),
        cel('M108 32Q110 8 131 8Q152 8 154 32Z', 'steel', { s: 5 }),
        ball(131, 6, 'gold', 5),
        cel(R(100, 30, 62, 10, 5), 'steel', { s: 3 }),
        ball(131, 50, 'red', 9),
      ),
  },
}
