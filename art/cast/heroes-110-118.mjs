// The playable characters 110 to 118.
import { C, cel, E, eye, feet, fill, glow, INK, line, part, R, rot } from '../kit.mjs'

/**
 * A colour is a list of three tones: base, darker shade, lighter light. The order matters because
 * helpers pick by index, as tube does with colour[1] and colour[0]. The kit's palette names such
 * as 'gold' can stand in where a colour goes straight to cel, but not where it is indexed, since
 * indexing a string gives a single letter. In dusk the base and the shade are the same tone on
 * purpose.
 */
const mint = ['#46ce7c', '#1f8c7c', '#b9f7b6']
const violet = ['#7560a8', '#493a80', '#a795d6']
const lavender = ['#cbb9f0', '#8f78c8', '#f3ecff']
const wool = ['#d3d1bc', '#9489a0', '#fbfae9']
const muzzle = ['#f7dcc8', '#c99aa4', '#fff3e6']
const magenta = ['#c5448c', '#842a72', '#ee86bd']
const pink = ['#ee7fb0', '#b3448f', '#ffc0d9']
const crimson = ['#be4558', '#7c2650', '#ec7f83']
const moon = ['#efe4fb', '#b8a0d6', '#ffffff']
const fur = ['#8b5149', '#5b3048', '#bf8068']
const dusk = ['#443957', '#443957', '#9583b8']
const sea = ['#397cb1', '#27508c', '#7cc2e4']
const brass = ['#e8a93c', '#a4573c', '#ffe59a']
const water = ['#8fe0f2', '#4aa6d4', '#e0fbff']
const fox = ['#ee7440', '#b23c4c', '#ffae72']
const amber = ['#c29036', '#84503e', '#f0cb74']

/** The free hand, where the weapon goes. */
const hand = (x, y, colour, r = 9) => part('hand-f', x - 8, y - 4, cel(E(x, y, r), colour, { s: 4, h: 2 }))
/** A heavy lid over an eye, down to the height y; droop lowers its left end. */
const lid = (x, y, a, top, colour, droop = 0) => {
  // The edge is kept apart so that the filled lid and its ink line share one curve. Heights grow
  // downward, so a positive droop lowers the left end and raises the right, and the other eye
  // takes the negative value. With x 65, y 73, a 11 and droop 2.5 the edge runs from 54,75.5 to
  // 76,70.5. The fill does not reach top, which is the height of the control points: with top 52
  // it peaks near 57.
  const edge = `M${x - a} ${y + droop}Q${x} ${y - 3} ${x + a} ${y - droop}`
  return fill(`${edge}C${x + a} ${top} ${x - a} ${top} ${x - a} ${y + droop}Z`, colour) + line(edge, 4.5)
}
/** A woolly outline: one puff from each point to the next, written as 'x,y x,y'. */
const puffs = (list) => {
  // The list is split at single spaces, so a double space would make a point without a y and put
  // NaN into the path. The points have to run clockwise on the screen, because the arcs below are
  // drawn with the sweep flag set and would bulge inward the other way round.
  const points = list.split(' ').map((point) => point.split(',').map(Number))
  const puff = ([x, y], i) => {
    // For the first point i - 1 is -1, and at(-1) gives the last point, so the ring of puffs
    // closes by itself. The factor 0.56 keeps the radius just above half the distance, which makes
    // a puff slightly flatter than a half circle. From 56,114 to 27,101 the distance is about 31.8
    // and the radius 17.8.
    const [px, py] = points.at(i - 1)
    const r = (Math.hypot(x - px, y - py) * 0.56).toFixed(1)
    return `A${r} ${r} 0 0 1 ${x} ${y}`
  }
  // The path starts at the last point because the first puff runs from there to the first point.
  // The point is turned into text as 'x,y', which a path accepts.
  return `M${points.at(-1)}${points.map(puff).join('')}Z`
}
/** A neck or a hose: a thick line with ink on both sides and its shade below. */
const tube = (d, colour, w = 10) =>
  line(d, w + 11) + line(d, w, colour[1]) + `<g transform="translate(-1 -1.5)">${line(d, w - 3, colour[0])}</g>`
/** An open mouth. */
const mouth = (d) => `<path d="${d}" fill="#7d1f44" stroke="${INK}" stroke-width="4" stroke-linejoin="round"/>`

/**
 * A figure is one string of SVG, and what comes later in it is painted over what came before. So
 * the box and its strap lie behind the body, while the red-lined band, the knot and the free hand
 * lie in front. A band is the same path drawn twice: 10 wide in ink, then 3.5 wide in colour,
 * which leaves 3.25 of ink on either side. The tails come before the knot, which hides their upper
 * ends.
 */
const dollop = () =>
  part(
    'arm-b',
    40,
    104,
    line('M9 112Q9 92 23 92Q37 92 37 112', 10),
    line('M9 112Q9 92 23 92Q37 92 37 112', 3.5, '#c9d6ea'),
    cel(R(-1, 108, 50, 33, 7), 'gold', { s: 5 }),
    line('M1 118H46', 4),
    fill('M20 136Q9 129 13 125Q17 122 20 126Q23 122 27 125Q31 129 20 136Z', '#f2485a'),
    cel(E(23, 93, 8), mint, { sw: 5, s: 3, h: 2 }),
  ) +
  part(
    'body',
    92,
    138,
    cel(
      'M38 112Q38 84 58 65Q71 52 69 36Q68 8 95 5Q122 4 122 24Q120 36 109 32Q101 31 104 42Q108 54 127 71Q147 91 147 112Q147 141 92 141Q38 141 38 112Z',
      mint,
      { s: 10, h: 4 },
    ),
    fill('M57 84Q61 71 73 63Q79 66 73 72Q65 79 63 89Q59 92 57 84Z', '#fff', 0.75),
    fill(E(60, 97, 7, 4.5) + E(124, 97, 7, 4.5), '#ffb49a', 0.7),
  ) +
  part('eyes', 92, 84, eye(75, 84, 10, 13, '#14806a'), eye(109, 84, 10, 13, '#14806a')) +
  part('face', 92, 98, mouth('M81 94Q92 98 103 94Q102 107 92 107Q82 107 81 94Z')) +
  part(
    'front',
    92,
    118,
    line('M41 106Q92 131 144 106', 10),
    line('M41 106Q92 131 144 106', 3.5, '#f2485a'),
    cel('M87 126L78 143L92 153L106 143L97 126Z', 'red', { sw: 5, s: 4, h: 2 }),
    cel('M82 113Q92 117 102 113L98 128H86Z', 'red', { sw: 5, s: 3, h: 2 }),
  ) +
  hand(146, 112, mint, 10)

/**
 * The two ink ellipses in the pages are holes, and the neck and the tail tip are painted later so
 * that they seem to rise out of them. Keep the tail, centred near x 122, over the hole at 122,99
 * if either moves. The lens discs go under the eyes and the rims over them. The bridge runs from
 * 78 to 83 because the lenses end there: 57 + 21 and 104 - 21. The ink of the rims is wide enough
 * to lie beneath it.
 */
const folio = () =>
  feet('red', 60, 100) +
  part(
    'body',
    80,
    132,
    cel('M80 106Q58 87 9 95L1 126Q56 121 80 134Q104 121 159 126L151 95Q102 87 80 106Z', violet, { s: 5 }),
    cel(
      'M80 101Q60 82 23 88L15 117Q58 109 80 125Q102 109 124 110Q127 118 133 112Q138 119 142 112L146 114L137 88Q100 82 80 101Z',
      'cream',
      { sw: 5, s: 5 },
    ),
    line('M80 104V125', 4),
    line('M29 97Q38 95 50 97M26 105Q38 103 53 105', 3, '#c39a92'),
    fill(E(80, 103, 24, 8) + E(122, 99, 12, 5), INK),
  ) +
  part(
    'head',
    80,
    104,
    cel('M62 60Q56 84 61 102Q80 113 99 102Q104 84 98 60Z', lavender),
    line('M61 87Q80 96 99 87M61 98Q80 107 99 98', 3.5, lavender[1]),
    cel(E(80, 45, 39, 38), lavender, { s: 8 }),
    fill(E(57, 45, 21) + E(104, 45, 21), '#fbf8ff'),
    part('eyes', 80, 46, eye(62, 46, 10, 14, violet[0]), eye(99, 46, 10, 14, violet[0])),
    part('face', 80, 70, line('M76 70Q81 74 86 70', 3.5)),
    line(E(57, 45, 21) + E(104, 45, 21), 10),
    line(`${E(57, 45, 21)}${E(104, 45, 21)}M78 45H83`, 4, '#ffcb3d'),
    cel('M85 70L104 66L107 77L100 76L99 82L88 83Z', 'cream', { sw: 3.5, s: 2, h: 0 }),
    line('M91 73L100 71M92 78L95 77', 2, '#c39a92'),
  ) +
  part('front', 80, 128, cel('M75 128V148L80 143L85 148V128Z', 'red', { sw: 4, s: 2, h: 1 })) +
  // The tip of his tail, through a hole of its own.
  part(
    'hand-f',
    122,
    100,
    cel('M112 100Q110 80 124 70Q137 63 140 71Q131 82 132 100Q122 105 112 100Z', lavender, { s: 4, h: 2 }),
    line('M113 91Q122 95 131 91', 3, lavender[1]),
  )

/** One of the four pins, with its hoof at the height y. */
const pin = (x, y) =>
  cel(R(x - 4, 96, 8, y - 96, 3), muzzle, { sw: 5, s: 3, h: 1 }) +
  cel(R(x - 6, y - 8, 12, 9, 4), 'plum', { sw: 4, s: 2, h: 1 })
/**
 * The pins start at the height 96, well inside the wool, and come before the body so that the wool
 * hides their tops. The outer pair ends at 141 and the inner pair at 137, which sets the inner
 * ones further back. Within the eyes the order is shadow below, eye, then lid, as the lid has to
 * cover the top of the eye. The two lids have opposite droops, 2.5 and -2.5, so both sink toward
 * the outer side.
 */
const seven = () =>
  part('leg-b', 112, 104, pin(102, 137), pin(123, 141)) +
  part('leg-f', 52, 104, pin(62, 137), pin(41, 141)) +
  part(
    'body',
    80,
    112,
    cel(puffs('27,101 10,78 14,49 36,26 66,14 100,16 130,32 148,60 144,89 123,108 92,115 56,114'), wool, {
      s: 9,
      h: 4,
    }),
  ) +
  part(
    'head',
    84,
    84,
    cel('M56 72Q32 62 22 77Q30 94 58 90Z', muzzle, { s: 4 }),
    cel('M112 72Q136 62 146 77Q138 94 110 90Z', muzzle, { s: 4 }),
    cel(R(9, 79, 23, 25, 4), 'gold', { sw: 5, s: 3, h: 1 }),
    line('M15.5 87H25.5L19.5 98', 4),
    cel('M44 72Q44 38 84 38Q124 38 124 72Q124 89 110 99Q98 107 84 107Q70 107 58 99Q44 89 44 72Z', muzzle, { s: 7 }),
    part(
      'eyes',
      84,
      76,
      fill('M53 86Q65 99 76 86ZM92 86Q103 99 115 86Z', muzzle[1], 0.7),
      eye(65, 76, 10, 13, '#5f86b8'),
      eye(103, 76, 10, 13, '#5f86b8'),
      lid(65, 73, 11, 52, '#dfb4b2', 2.5),
      lid(103, 73, 11, 52, '#dfb4b2', -2.5),
    ),
    part('face', 84, 98, line('M78 98H90', 3.5)),
    fill('M78 86Q84 83 90 86L84 92Z', INK),
    part(
      'top',
      84,
      42,
      line('M18 36Q84 52 143 39', 10),
      line('M18 36Q84 52 143 39', 3.5, '#97cbff'),
      cel(
        'M48 43Q47 27 64 27Q77 27 84 33Q91 27 104 27Q121 27 120 43Q119 58 104 57Q92 57 84 50Q76 57 64 57Q49 58 48 43Z',
        'blue',
        { sw: 5, s: 4, h: 2 },
      ),
      line('M57 41Q64 48 71 41M97 41Q104 48 111 41', 3.5, '#fff'),
    ),
  ) +
  hand(147, 108, wool)

/**
 * The head comes before the body here, unlike in most figures, because the neck starts at 68,88
 * inside the body and the body must cover that end. The other end of the neck disappears under the
 * white ruff, and the skull then covers the top of the ruff. The beak is painted after the skull,
 * and its ink tip follows the same outer curve, so the two shapes have to be changed together.
 */
const fluvio = () =>
  part('leg-b', 56, 96, cel('M52 94L26 110L53 122L56 115L42 109L64 100Z', pink, { sw: 5, s: 2, h: 1 })) +
  part('leg-f', 68, 96, cel('M64 94H72V133Q88 134 91 142H55Q56 135 64 133Z', pink, { sw: 5, s: 2, h: 1 })) +
  part('back', 40, 80, cel('M48 68Q28 46 4 49Q14 58 6 65Q17 68 12 78Q30 84 50 90Z', magenta)) +
  part(
    'head',
    80,
    88,
    tube('M68 88C100 100 138 94 122 75C112 64 86 70 90 44', pink),
    cel(puffs('56,52 62,43 76,39 94,38 112,39 126,43 132,52 122,60 108,64 92,65 78,64 65,60'), 'white', { s: 4 }),
    line('M70 48L74 57M85 48L87 60M101 48L100 60M116 48L112 57', 3, '#9aa6cf'),
    cel(E(92, 22, 30, 25), pink, { s: 7 }),
    part('eyes', 92, 21, eye(76, 21, 8, 10, '#3a6ac8'), eye(107, 21, 8, 10, '#3a6ac8')),
    part('face', 92, 8, line('M72 8.5Q76 5 83 4.5M101 4.5Q107 5 111 8.5', 3.5)),
    cel('M87 35Q104 30 124 33Q147 38 147 51Q146 60 139 65Q133 60 130 53Q125 47 108 48Q92 47 87 35Z', 'cream', {
      sw: 5,
      s: 4,
    }),
    fill('M146 45Q149 58 139 65Q132 59 130 52Q139 53 146 45Z', INK),
    line('M94 41Q110 38 124 42', 3, '#e0b88f'),
  ) +
  part(
    'body',
    62,
    96,
    cel('M28 79Q30 62 56 62Q86 62 90 80Q86 101 60 101Q34 99 28 79Z', magenta),
    line('M46 80Q60 91 76 80', 4, magenta[1]),
  ) +
  part(
    'hand-f',
    98,
    112,
    cel('M86 106Q96 102 102 108Q104 116 98 122Q86 118 86 106Z', magenta, { sw: 5, s: 3, h: 1 }),
    cel(E(110, 116, 10), 'white', { s: 4, h: 2 }),
  )

/** A slipper in the shape of a bat. */
const slipper = (x) =>
  cel(
    `M${x - 13} 135L${x - 13} 121L${x - 4} 127H${x + 4}L${x + 13} 121L${x + 13} 135Q${x + 12} 143 ${x} 143Q${x - 12} 143 ${x - 13} 135Z`,
    'purple',
    {
      sw: 5,
      s: 4,
      h: 1,
    },
  ) + fill(E(x - 5, 134, 2.2) + E(x + 5, 134, 2.2), '#fff3b0')
/**
 * The back of the cape takes a list of its own, with the darker crimson as both base and light, so
 * that it stays duller than the collar in front. Its corners at 16,8 and 144,8 are also the
 * corners of that collar, which is painted after the head to wrap round the chin. The crown comes
 * before the hair, which hides its base. The clasp is a crescent: a long arc of radius 14 out and
 * a short arc of radius 12 back between the same two points.
 */
const neverwink = () =>
  part(
    'body',
    80,
    126,
    cel('M48 114Q10 76 16 8Q40 18 54 40H106Q120 18 144 8Q150 76 112 114Z', [crimson[1], '#561a44', crimson[1]], {
      s: 6,
    }),
    cel('M54 98Q80 88 106 98L120 128Q80 138 40 128Z', crimson),
    cel('M80 100L68 132Q80 134 92 132Z', 'dark', { sw: 4, s: 3, h: 1 }),
  ) +
  part('leg-b', 94, 128, slipper(97)) +
  part('leg-f', 66, 128, slipper(63)) +
  part(
    'head',
    80,
    92,
    cel(E(80, 62, 40, 35), moon, { s: 7 }),
    part(
      'eyes',
      80,
      70,
      fill('M53 80Q64 95 75 80ZM86 80Q97 95 108 80Z', '#a98ccb'),
      eye(64, 70, 10, 13, '#e23b52'),
      eye(97, 70, 10, 13, '#e23b52'),
      lid(64, 67, 11, 46, '#c9b3e2', 2.5),
      lid(97, 67, 11, 46, '#c9b3e2', -2.5),
    ),
    part('face', 80, 88, line('M74 87Q81 91 89 86', 3.5), fill('M82 89L85 96L88 87Z', '#fff')),
    part(
      'top',
      80,
      40,
      rot(10, 82, 20, cel('M66 24L59 4L73 11L82 -3L91 11L105 4L98 24Z', 'gold', { sw: 5, s: 4, h: 2 })),
      cel('M40 80Q26 18 80 17Q134 18 120 80Q120 56 106 48Q90 44 80 58Q70 44 54 48Q40 56 40 80Z', 'dark', { h: 4 }),
      fill('M77 46Q84 26 101 23Q112 28 116 38Q96 32 80 53Z', '#cdbbe8'),
    ),
  ) +
  part(
    'front',
    80,
    108,
    cel(
      'M16 8Q8 84 50 112Q66 118 80 113V103Q52 98 40 72Q28 44 16 8ZM144 8Q152 84 110 112Q94 118 80 113V103Q108 98 120 72Q132 44 144 8Z',
      crimson,
      { s: 5 },
    ),
    cel('M87 97A14 14 0 1 0 95 116A12 12 0 0 1 87 97Z', 'gold', { sw: 5, s: 3, h: 2 }),
  ) +
  hand(126, 120, moon)

/** A digging hand with four claws, turned by an angle. */
const paw = (x, y, angle) =>
  rot(
    angle,
    x,
    y,
    ...[-38, 0, 38].map((a) =>
      rot(
        a,
        x,
        y,
        cel(`M${x - 8} ${y - 10}Q${x - 8} ${y - 26} ${x} ${y - 32}Q${x + 8} ${y - 26} ${x + 8} ${y - 10}Z`, 'bone', {
          sw: 5,
          s: 4,
          h: 1,
        }),
      ),
    ),
    cel(E(x, y, 22, 19), 'pink', { s: 6 }),
    line(`M${x - 8} ${y + 2}Q${x} ${y - 4} ${x + 8} ${y + 2}`, 3.5, '#cf4a8d'),
  )
/**
 * The three sticks are 15 wide and start at 10, 25 and 40, so they touch without a gap. They turn
 * together with the band and the fuse, but the glow stands outside that rotation: a change of the
 * angle means moving the glow to the end of the fuse by hand. The paws at 26 and 134 mirror each
 * other about 80 and lean by opposite angles. In a paw the claws are drawn first so that the palm
 * covers their roots.
 */
const thud = () =>
  part(
    'back',
    44,
    80,
    rot(
      -20,
      44,
      80,
      cel(R(10, 42, 15, 52, 4), 'red', { s: 4 }),
      cel(R(25, 34, 15, 60, 4), 'red', { s: 4 }),
      cel(R(40, 40, 15, 54, 4), 'red', { s: 4 }),
      cel(R(7, 62, 50, 9, 3), 'cream', { sw: 4, s: 3, h: 1 }),
      line('M32 33Q33 20 44 18', 4, '#fff0cf'),
    ),
    glow(26, 18, 6, 6, '#ffb02e'),
  ) +
  feet('dark', 64, 96) +
  part('arm-b', 46, 108, paw(26, 115, -14)) +
  part(
    'body',
    80,
    130,
    cel('M48 84Q34 130 54 135Q80 142 106 135Q126 130 112 84Z', fur),
    cel('M45 116Q80 126 115 116L116 125Q80 136 44 125Z', 'navy', { sw: 4, s: 3, h: 1 }),
    cel(R(72, 117, 16, 14, 4), 'gold', { sw: 4, s: 3, h: 1 }),
  ) +
  part(
    'head',
    80,
    96,
    cel('M36 66Q36 34 80 34Q124 34 124 66Q124 92 106 101Q94 107 80 107Q66 107 54 101Q36 92 36 66Z', fur, { s: 8 }),
    fill(E(55, 71, 13, 14) + E(107, 71, 13, 14), '#b87a66'),
    part('eyes', 81, 68, eye(55, 70, 8, 10, '#7a3b2a'), eye(107, 70, 8, 10, '#7a3b2a')),
    part(
      'face',
      81,
      92,
      mouth('M62 88Q81 97 100 88Q98 103 81 103Q64 103 62 88Z'),
      cel(R(75, 91, 12, 9, 2), 'white', { sw: 3, s: 2, h: 0 }),
    ),
    cel(E(81, 79, 17, 13), 'pink', { s: 5 }),
    fill(E(76, 74, 5, 3), '#fff', 0.8),
    part(
      'top',
      80,
      50,
      cel('M36 52Q36 10 80 8Q124 10 124 52Z', 'gold', { s: 7 }),
      cel('M27 53Q80 34 133 53Q136 63 126 63Q80 46 34 63Q24 63 27 53Z', 'gold', { s: 4, h: 2 }),
      cel(E(84, 27, 14), 'steel', { sw: 5, s: 4 }),
      fill(E(84, 27, 8), '#fffbd0'),
    ),
  ) +
  part('hand-f', 114, 108, paw(134, 115, 14))

/** A shadow has no shade of its own. */
const flat = { s: 0, h: 5 }
/**
 * The whole figure has to read as one dark shape. The front arm is 15 wide in ink with 5 of colour
 * inside, and the small ellipse at 101,76 goes between those two strokes to wipe out the ink where
 * the arm meets the body. The eyes are white ellipses whose lower part is covered in the body
 * colour, with an arch that reaches up to 65. The mouth takes the light tone, dusk[2], since ink
 * would hardly show. The face and hat belong to the body, as there is no head part.
 */
const umbo = () =>
  part(
    'arm-b',
    60,
    76,
    line('M62 72Q32 78 28 102', 15),
    line('M62 72Q32 78 28 102', 5, dusk[0]),
    line('M28 104L21 113', 3.5, '#f2485a'),
    cel('M8 113L22 109L32 117L36 135L12 141Z', 'cream', { sw: 4, s: 3, h: 1 }),
    line('M17 121Q19 116 24 118Q28 122 23 126M24 132V132.1', 3.5),
    cel(E(28, 102, 9), dusk, flat),
  ) +
  part(
    'body',
    80,
    138,
    cel(
      'M54 60Q52 22 81 22Q110 22 108 60L99 102Q102 130 154 141Q120 147 84 144Q46 147 12 142Q60 130 63 102Z',
      dusk,
      flat,
    ),
    fill(E(70, 59, 9.5, 14) + E(94, 59, 9.5, 14), '#fff'),
    part('eyes', 82, 59, fill('M60 69Q70 61 80 69V75H60ZM84 69Q94 61 104 69V75H84Z', dusk[0])),
    part('face', 82, 80, line('M76 80Q82 85 88 80', 3.5, dusk[2])),
    part(
      'top',
      80,
      30,
      rot(
        -6,
        80,
        34,
        cel('M52 32Q50 -2 81 -2Q112 -2 110 32Z', dusk, flat),
        line('M55 25H107', 6, '#7a689e'),
        cel('M40 30Q81 38 122 30Q128 40 114 42H48Q34 40 40 30Z', dusk, flat),
      ),
    ),
  ) +
  part(
    'hand-f',
    104,
    78,
    line('M104 75Q124 84 126 104', 15),
    fill(E(101, 76, 8), dusk[0]),
    line('M100 74Q124 84 126 104', 5, dusk[0]),
    cel(E(126, 108, 9), dusk, flat),
  )

/**
 * The hose has a width of 7, so tube draws 18 of ink, 7 of shade and 4 of base tone. Inside the
 * helmet the order goes from back to front: shell, water, sand, fins, fish, and the glare last so
 * that it lies on the glass. The whites are outside the eyes part and the pupils inside it. The
 * pupils at 80 and 102 sit a little inward from the whites at 77 and 104, which makes him squint
 * slightly.
 */
const glub = () =>
  part(
    'back',
    50,
    30,
    tube('M60 18Q22 -6 10 40Q4 70 14 96', C.red, 7),
    cel('M7 93L20 89L34 108L6 117Z', brass, { sw: 5, s: 3 }),
  ) +
  part('leg-b', 98, 124, cel('M86 116H112V126Q127 128 127 141H86Z', 'stone', { s: 5 }), line('M88 127H108', 4)) +
  part(
    'leg-f',
    62,
    124,
    cel('M48 116H74V126Q78 128 78 141H35Q35 128 48 126Z', 'stone', { s: 5 }),
    line('M50 127H72', 4),
  ) +
  part('body', 80, 122, cel('M46 90H114L120 120Q80 132 40 120Z', sea)) +
  part(
    'head',
    80,
    92,
    cel('M40 84H120Q128 91 120 99Q80 107 40 99Q32 91 40 84Z', brass, { s: 5 }),
    fill(E(52, 93, 3) + E(71, 96, 3) + E(91, 96, 3) + E(109, 93, 3), INK),
    cel(E(80, 46, 48, 45), brass, { s: 9, h: 4 }),
    cel(E(82, 47, 38, 35), water, { s: 6 }),
    fill('M51 68Q66 74 82 71Q98 74 113 68Q102 81 82 81Q62 81 51 68Z', '#ffe2a3'),
    cel('M74 56L54 42Q59 54 55 66Q66 66 76 62Z', 'gold', { sw: 4, s: 3, h: 1 }),
    cel('M78 40Q82 21 102 27Q103 33 106 42Z', 'gold', { sw: 4, s: 3, h: 1 }),
    cel(E(90, 54, 23, 20), 'orange', { sw: 5, s: 5 }),
    fill(E(77, 49, 10.5, 12) + E(104, 49, 10.5, 12), '#fff'),
    line(E(77, 49, 10.5, 12) + E(104, 49, 10.5, 12), 4),
    part('eyes', 90, 50, fill(E(80, 50, 6, 8) + E(102, 50, 6, 8), INK), fill(E(78, 46, 2.6) + E(100, 46, 2.6), '#fff')),
    part('face', 91, 67, cel(E(91, 67, 7.5, 6), 'gold', { sw: 4, s: 2, h: 0 }), fill(E(91, 67, 3.5, 2.6), INK)),
    fill('M50 38Q53 24 64 18Q68 20 61 27Q55 33 54 41Q51 43 50 38Z', '#fff', 0.85),
  ) +
  hand(128, 110, sea, 10)

/**
 * Kept as a constant because ducat draws it twice, once as a filled shape and once as a bare
 * outline. Both must follow the same curve, or the second line would show beside the first.
 */
const foxHead =
  'M46 58Q48 30 88 28Q128 30 130 58Q136 72 146 78Q130 87 118 88Q104 100 88 100Q72 100 58 88Q46 87 30 78Q40 72 46 58Z'
/**
 * The cream of the muzzle is painted over the head and comes close to its edge, so the outline is
 * drawn once more on top. The ears go before the head, which covers their roots. The eyeglass
 * works in two steps: a pale disc under the eye, then the rim over it, 9 of ink and 4 of yellow.
 * Its cord is drawn before the rim, which hides the upper end. The left eye alone has a lid, and
 * the droop of 1 barely tilts it.
 */
const ducat = () =>
  part(
    'back',
    54,
    124,
    cel('M66 130Q40 146 14 136Q-8 116 18 86H38Q64 106 66 130Z', fox, { s: 7 }),
    cel('M18 84Q4 68 8 55Q17 61 21 51Q30 59 38 51Q50 66 38 84Z', 'cream', { s: 3 }),
    cel(R(11, 80, 34, 10, 5), 'gold', { sw: 5, s: 3, h: 1 }),
    cel(E(28, 113, 12), 'gold', { sw: 4, s: 3, h: 2 }),
    fill('M28 106L33 113L28 120L23 113Z', '#b0622a'),
  ) +
  feet('dark', 74, 102) +
  part(
    'body',
    88,
    126,
    cel('M66 92Q88 86 110 92L117 130Q88 140 59 130Z', amber),
    cel('M76 92L88 116L100 92Z', 'white', { sw: 4, s: 3, h: 1 }),
    line('M88 118V134', 4),
    cel('M94 110H107L108 128Q109 136 118 140L110 148Q98 143 96 131Z', 'white', { sw: 4, s: 3, h: 0 }),
    line('M98 117H103M99 123H104M101 130L104 129', 2.5, '#8f93b3'),
  ) +
  part(
    'head',
    88,
    92,
    cel('M52 52Q46 18 54 0Q76 8 86 36Z', fox),
    cel('M124 52Q130 18 122 0Q100 8 90 36Z', fox),
    fill('M61 36Q57 20 60 13Q70 19 75 32ZM115 36Q119 20 116 13Q106 19 101 32Z', '#7a2c4c'),
    cel(foxHead, fox, { s: 7 }),
    fill(
      'M34 79Q52 72 64 84Q76 74 88 82Q100 74 112 84Q124 72 142 79Q128 86 117 87Q104 99 88 99Q72 99 59 87Q48 86 34 79Z',
      '#fff4da',
    ),
    line(foxHead, 6),
    line('M118 78Q124 96 107 106', 3, '#ffcb3d'),
    fill(E(106, 64, 17), '#fffaf0'),
    part(
      'eyes',
      88,
      64,
      eye(71, 65, 9, 12, '#2f8f6a'),
      eye(106, 65, 9, 12, '#2f8f6a'),
      lid(71, 61, 10, 44, '#d65a3f', 1),
      line('M61 62L54 60', 4),
    ),
    part('face', 88, 90, line('M78 91Q90 98 100 89', 3.5), line('M95 41Q106 34 116 41', 4.5)),
    fill('M82 79Q89 76 96 79Q95 86 89 86Q83 86 82 79Z', INK),
    line(E(106, 64, 17), 9),
    line(E(106, 64, 17), 4, '#ffcb3d'),
  ) +
  hand(126, 113, 'dark')

/**
 * Here draw holds the function itself, so no picture is built until someone calls it. The list
 * eyes gives the x of the left eye, the x of the right eye and one height for both. It is written
 * by hand from the drawing and has to follow when the eyes move. It need not match to the unit:
 * Fluvio's eyes are drawn at 21 and listed at 20, and Glub's entry follows the whites, not the
 * pupils. Glub's entry also names a skin, the colour of his body and hand.
 */
export const figures = {
  'chara-110': { name: 'Dollop', ground: '#7f5d60', eyes: [75, 109, 84], draw: dollop },
  'chara-111': { name: 'Folio', ground: '#7a7558', eyes: [62, 99, 46], draw: folio },
  'chara-112': { name: 'Seven', ground: '#565478', eyes: [65, 103, 76], draw: seven },
  'chara-113': { name: 'Fluvio', ground: '#5c8389', eyes: [76, 107, 20], draw: fluvio },
  'chara-114': { name: 'Neverwink', ground: '#5b5d87', eyes: [64, 97, 70], draw: neverwink },
  'chara-115': { name: 'Thud', ground: '#66795a', eyes: [55, 107, 70], draw: thud },
  'chara-116': { name: 'Umbo', ground: '#7e6558', eyes: [70, 94, 59], draw: umbo },
  'chara-117': { name: 'Glub', ground: '#7d6f5c', eyes: [77, 104, 49], skin: sea, draw: glub },
  'chara-118': { name: 'Ducat', ground: '#587a89', eyes: [71, 106, 65], draw: ducat },
}
