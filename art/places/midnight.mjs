// Cold Midnight: a giant's nursery left out in the frost. From map to map toys grow and colour drains; one window stays lit.
import { C, cel, E, fill, INK, line, R } from '../kit.mjs'
import {
  at,
  blob,
  cast,
  corner,
  footShade,
  mix,
  patches,
  picture,
  pool,
  rim,
  seeded,
  side,
  slabs,
  sow,
  star,
  stone,
  tile,
  times,
  tones,
  triple,
  tuft,
} from './shapes.mjs'

/**
 * Like the result of triple, these hold base, shade and light in the order cel takes them. They
 * bypass faded, so snow and ice keep the same colours however far a toy is drained.
 */
const SNOW = ['#e4ecfb', '#a3b0de', '#ffffff']
const ICE = ['#b9e3f5', '#7fa9d6', '#ffffff']
/** A colour that the cold has drained by t. */
const faded = (c, t) => triple(mix(C[c]?.[0] ?? c, '#8189b0', t))
/** Snow lying on an edge from x to x + w. */
const drift = (x, y, w, h = 14) => {
  // With y = 54 and the default h = 14, top is 40 and low is 55: the height the three upper curves
  // meet at, and the height the lobes of the underside meet at.
  const [top, low] = [y - h, y + 1]
  // Left to right along the top. The middle control point lies at y - 1.5h, but a quadratic curve
  // gets only halfway to it: for y = 54 and h = 14 the crest is at 36.5, not 33. Leave that much
  // room above an edge.
  const over = `Q${x - 4} ${top} ${x + w * 0.2} ${top}Q${x + w * 0.5} ${y - h * 1.5} ${x + w * 0.8} ${top}Q${x + w + 4} ${top} ${x + w} ${y}`
  // Back from right to left in three sagging lobes, ending at the start point so that Z closes
  // without a visible edge. The sag does not depend on h and reaches about 6.5 below y at its
  // deepest.
  const under = `Q${x + w * 0.86} ${y + 9} ${x + w * 0.72} ${low}Q${x + w * 0.5} ${y + 12} ${x + w * 0.3} ${low}Q${x + w * 0.12} ${y + 8} ${x} ${y}`
  return cel(`M${x} ${y}${over}${under}Z`, SNOW, { sw: 5, s: 5, h: 1 })
}
/**
 * Here y is the edge they hang from. Each tooth is w / n wide, while the lengths repeat every four
 * and ignore w: w = 44 and n = 4 give teeth 11 wide and 22, 34, 18 and 28 long.
 */
const icicles = (x, y, w, n = 5) =>
  times(n, (i) =>
    cel(`M${x + (i * w) / n} ${y}h${w / n}l${-w / n / 2} ${[22, 34, 18, 28][i % 4]}Z`, ICE, { sw: 4, s: 3, h: 2 }),
  )

// Grounds
const frost = (ground, seed) =>
  sow(seed, 4, 40, (random, i) => {
    const { light, dark } = tones(ground)
    // Of the 16 marks, numbers 0, 3, 6, 9, 12 and 15 are blobs, dark when even and light when odd;
    // the other ten are flakes. Only blobs draw from random, which sow also uses for positions, so
    // changing this choice moves the marks that follow.
    return i % 3
      ? line('M-12 0H12M-6 -10L6 10M6 -10L-6 10', 3, mix(ground, '#dfeaff', 0.16))
      : fill(blob(26 + random() * 10, 12, random), i % 2 ? light : dark, 0.7)
  })
/** Darkness in which the snow hangs still. */
const stillness = (ground) => {
  const low = mix(tones(ground).night, '#150f38', 0.5)
  // Painted from back to front: the dark base, nine broad spots, then 36 still flakes. The reaches
  // of 200 and 10 exceed the largest spot (130 * 1.2 = 156) and flake (under 6); a smaller reach
  // could cut marks off at the tile's seam.
  return tile(
    low,
    sow(31, 3, 200, (random) => fill(blob(130, 60, random), tones(ground).night, 0.45)),
    sow(17, 6, 10, (random) => fill(E(0, 0, 2 + random() * 4), '#dfe8ff', 0.18 + random() * 0.3)),
  )
}

// Toys
const block = (c, sign, t = 0) =>
  picture(
    200,
    210,
    cast(96, 192, 74, 20),
    cel('M30 66L52 34H148L168 66Z', [faded(c, t)[2], faded(c, t)[0], '#ffffff'], { s: 4 }),
    cel(R(28, 64, 142, 130, 10), faded(c, t), { s: 10, h: 4 }),
    cel(R(46, 82, 106, 94, 8), faded('cream', t * 0.6), { sw: 5, s: 5 }),
    cel(sign, faded(c, t), { sw: 5, s: 5 }),
    drift(44, 54, 112),
  )
/**
 * These paths use the coordinates of block's own picture, not an origin of their own. A sign has
 * to fit the front panel, which spans x 46 to 152 and y 82 to 176.
 */
const SIGN = {
  star: star(99, 132, 36),
  moon: 'M112 96Q68 92 66 130Q70 170 114 164Q88 152 88 130Q90 106 112 96Z',
  fish: 'M58 130Q80 98 116 122L138 106V154L116 138Q80 162 58 130Z',
}
/**
 * The hull comes after the mast and covers its last few units (the mast ends at 142, the hull
 * starts at 138). Colours are given by name without faded, so no drain reaches the ship.
 */
const ship = () =>
  picture(
    220,
    210,
    cast(100, 190, 82, 14),
    cel(R(98, 22, 11, 120, 5), 'brown', { sw: 5, s: 4 }),
    cel('M92 34Q40 70 30 126H92Z', 'cream', { s: 8 }),
    cel('M114 48Q160 80 172 126H114Z', 'red', { s: 8 }),
    cel('M14 138H198Q186 188 150 192H62Q26 188 14 138Z', 'teal', { s: 10, h: 4 }),
    line('M24 158Q106 170 190 158', 5, C.teal[1]),
    drift(18, 140, 70),
    cel(E(140, 164, 10), 'gold', { sw: 5, s: 3, h: 2 }),
  )
/**
 * Drawn from the bottom up, so that each ring overlaps the one below. Centres rise by 26 and
 * half-widths shrink by 10 from ring to ring; the ball closes the stack.
 */
const rings = () =>
  picture(
    180,
    210,
    cast(86, 192, 64, 18),
    cel(E(86, 180, 66, 20), faded('purple', 0.2), { s: 8 }),
    cel(E(86, 154, 56, 19), faded('teal', 0.2), { s: 8 }),
    cel(E(86, 128, 46, 18), faded('gold', 0.2), { s: 8 }),
    cel(E(86, 102, 36, 16), faded('red', 0.2), { s: 7 }),
    cel(E(86, 70, 23, 23), faded('blue', 0.2), { s: 7, h: 4 }),
    drift(66, 56, 42, 9),
  )
/**
 * The glass case is two translucent fills over the finished slipper, so they must follow it. Its
 * outline path appears twice, once for the fill and once for the line; change both together. The
 * drift comes last, to lie outside the glass.
 */
const slipper = (c, t) =>
  picture(
    220,
    180,
    cast(104, 162, 88, 8),
    cel('M22 118Q18 92 48 92Q92 96 110 70Q150 50 184 82Q208 112 196 146Q110 166 30 150Q20 138 22 118Z', faded(c, t), {
      s: 10,
      h: 4,
    }),
    cel('M34 112Q62 104 92 108Q108 114 98 126Q62 136 36 128Q26 120 34 112Z', 'dark', { sw: 5, s: 4 }),
    cel('M88 104Q104 66 124 62Q116 92 108 128Q92 126 88 104Z', SNOW, { sw: 5, s: 5 }),
    cel(E(156, 76, 19), SNOW, { s: 6 }),
    cel('M18 142Q110 164 200 138L206 156Q110 176 14 158Z', 'plum', { sw: 5, s: 4 }),
    fill('M10 166L22 64L104 34L206 52L214 158L110 176Z', '#bfeaff', 0.24),
    fill('M40 74L92 54L58 150L34 148ZM112 50L128 52L92 158L80 156Z', '#fff', 0.34),
    line('M10 166L22 64L104 34L206 52L214 158L110 176Z', 5),
    drift(96, 46, 104, 10),
  )
/**
 * The halo goes behind the crescent. The star's thread ends at y = 58, which is the star's upper
 * point (76 - 18), so moving or resizing the star means moving the thread too.
 */
const moonLamp = () =>
  picture(
    190,
    216,
    pool(96, 196, 94, 18, '#ffe6a0'),
    cast(92, 200, 40, 14),
    cel(R(84, 150, 15, 44, 5), 'navy', { sw: 5, s: 4 }),
    cel(E(92, 196, 40, 14), 'navy', { s: 5, h: 3 }),
    fill(E(88, 88, 84), '#ffe08a', 0.14),
    cel('M112 20Q36 10 26 84Q28 160 108 158Q142 154 158 126Q100 134 92 92Q88 48 130 28Q122 22 112 20Z', 'gold', {
      s: 10,
      h: 5,
    }),
    line('M50 92q8 8 17 2', 5),
    line('M62 122q10 7 20 0', 5),
    fill(E(50, 112, 9, 6), '#ff6f8d', 0.4),
    cel(star(138, 76, 18), 'cream', { sw: 5, s: 4, h: 2 }),
    line('M138 58V34', 3.5),
  )
/**
 * The beak precedes the head, which hides its root. The ice comes last and spans y 172 to 204,
 * across the body's lower edge at 192, so the duck looks frozen in.
 */
const duck = () =>
  picture(
    220,
    210,
    cast(108, 190, 84, 10),
    cel('M20 128Q6 92 24 88Q40 104 70 104H120Q190 96 196 140Q194 188 128 192H80Q28 188 20 128Z', faded('gold', 0.25), {
      s: 12,
      h: 5,
    }),
    cel('M62 130Q96 116 124 134Q116 164 84 162Q62 154 62 130Z', faded('gold', 0.25), { s: 7 }),
    cel('M196 66Q216 72 214 84Q200 94 178 90Z', faded('orange', 0.2), { sw: 5, s: 4 }),
    cel(E(146, 74, 47, 45), faded('gold', 0.25), { s: 10, h: 5 }),
    fill(E(164, 70, 7, 10), INK) + fill(E(161, 66, 3), '#fff'),
    drift(112, 42, 68, 16),
    cel('M6 190L26 172L60 182L104 170L150 182L190 172L212 190L150 204H60Z', ICE, { sw: 5, s: 5 }),
  )
/**
 * Each brush is drawn around its own origin and turned about it by at. The cup follows, hiding the
 * lower ends of the handles.
 */
const brushes = () =>
  picture(
    170,
    216,
    cast(82, 200, 46, 20),
    at(
      62,
      110,
      cel(R(-8, -62, 16, 100, 7), faded('red', 0.3), { sw: 5, s: 4 }) +
        cel(R(-16, -94, 32, 36, 7), SNOW, { sw: 5, s: 5 }),
      -12,
    ),
    at(
      104,
      116,
      cel(R(-8, -52, 16, 90, 7), faded('teal', 0.2), { sw: 5, s: 4 }) +
        cel(R(-16, -82, 32, 34, 7), SNOW, { sw: 5, s: 5 }),
      14,
    ),
    cel('M36 104H130L120 196Q82 208 46 196Z', ICE, { s: 10, h: 4 }),
    fill('M50 116h14l4 70h-12Z', '#fff', 0.6),
    cel(R(30, 96, 106, 15, 7), ICE, { sw: 5, s: 4 }),
    icicles(84, 110, 44, 4),
  )
/**
 * The bubbles need their own join(''): picture joins its arguments, but an array among them would
 * turn into text with commas between the shapes.
 */
const soap = () =>
  picture(
    200,
    160,
    cast(100, 142, 78, 8),
    cel('M18 104H184L170 142Q100 152 32 142Z', faded('blue', 0.3), { s: 7 }),
    cel('M40 68Q40 48 62 48H140Q162 48 162 68V104H40Z', faded('pink', 0.3), { s: 9, h: 4 }),
    line('M74 76h52', 6, faded('pink', 0.3)[1]),
    [
      [52, 46, 15],
      [78, 34, 19],
      [108, 42, 14],
      [146, 98, 12],
      [34, 96, 11],
    ]
      .map(([x, y, r]) => cel(E(x, y, r), ICE, { sw: 5, s: 4, h: 3 }))
      .join(''),
  )
/**
 * The three dark windows leave the place at (138, 116) free. The lit one fills it, 2 larger on
 * each side, and its halo and crossbars share its centre (152, 130).
 */
const dollhouse = () =>
  picture(
    220,
    220,
    pool(118, 206, 100, 12, '#ffe08a'),
    cast(108, 204, 82, 12),
    cel('M34 92H182V202H34Z', faded('purple', 0.55), { s: 12 }),
    cel('M12 98L108 16L206 98L190 112H28Z', faded('navy', 0.2), { s: 10 }),
    cel(R(144, 20, 20, 44, 4), faded('red', 0.6), { sw: 5, s: 5 }),
    [
      [52, 116],
      [52, 158],
      [138, 158],
    ]
      .map(([x, y]) => cel(R(x, y, 28, 28, 5), 'dark', { sw: 5, s: 3, h: 0 }))
      .join(''),
    fill(E(152, 130, 34), '#ffcb3d', 0.25) +
      cel(R(136, 114, 32, 32, 5), ['#ffe27a', '#ffae4a', '#fff6cf'], { sw: 5, s: 4 }) +
      line('M152 116v28M138 130h28', 4),
    cel('M94 202V158Q108 142 122 158V202Z', faded('brown', 0.3), { sw: 5, s: 5 }),
    drift(18, 98, 64, 12),
    drift(132, 98, 70, 12),
    drift(84, 40, 48, 15),
  )
/**
 * The stem is one path stroked twice, 15 wide and then 6 wide in green, which leaves a border of
 * 4.5 on both sides. Seven petals at steps of 0.9 radians make 6.3, almost exactly a full turn, so
 * the ring closes evenly.
 */
const sleepingFlower = () =>
  picture(
    180,
    220,
    cast(80, 204, 26, 34),
    line('M82 112Q70 160 80 202', 15) + line('M82 112Q70 160 80 202', 6, faded('green', 0.5)[0]),
    cel('M78 180Q36 182 26 148Q64 142 78 180ZM82 170Q114 164 126 134Q90 132 82 170Z', faded('green', 0.5), {
      sw: 5,
      s: 5,
    }),
    times(7, (i) =>
      cel(E(86 + Math.cos(i * 0.9 + 0.4) * 36, 88 + Math.sin(i * 0.9 + 0.4) * 34, 20, 19), faded('pink', 0.45), {
        sw: 5,
        s: 5,
      }),
    ),
    cel(E(86, 88, 32, 30), faded('cream', 0.15), { s: 7 }),
    line('M66 88q7 7 14 0M92 88q7 7 14 0M82 102q5 4 9 0', 4.5),
    cel('M54 72Q58 26 104 16Q148 18 152 58Q134 40 120 46Q122 60 120 74Q86 56 54 72Z', faded('blue', 0.3), { s: 7 }),
    cel(E(152, 62, 11), SNOW, { sw: 5, s: 4 }),
  )
/**
 * Handle and spout come before the body, which covers the places where they join it.
 */
const can = () =>
  picture(
    220,
    190,
    cast(100, 172, 62, 20),
    line('M150 74Q206 64 196 116Q188 146 150 148', 17) +
      line('M150 74Q206 64 196 116Q188 146 150 148', 7, faded('teal', 0.5)[0]),
    cel('M66 106L26 62L12 72L60 140Z', faded('teal', 0.5), { s: 6 }),
    cel('M2 62L30 42L38 56L12 80Z', faded('teal', 0.5), { sw: 5, s: 4 }),
    cel('M56 66H152L160 168Q104 180 50 168Z', faded('teal', 0.5), { s: 11, h: 4 }),
    line('M54 144Q104 154 158 144', 5, faded('teal', 0.5)[1]),
    drift(54, 66, 100, 15),
  )

// Borders
const toyWall = (drain) => (i) => {
  // A row of pitch 64 passes i from 0 to 7, so each colour occurs once per 512 and the sequence
  // runs on into the next piece.
  const c = ['red', 'gold', 'teal', 'purple', 'cream', 'blue', 'orange', 'green'][i % 8]
  const h = i % 3 === 1 ? 84 : 70
  // A unit stands on (0, 0) and grows towards negative y, so -h / 2 centres a sign on its block:
  // -35 for a low one, -42 for a tall one.
  const signs = [
    star(0, -h / 2, 15),
    E(0, -h / 2, 13),
    `M0 ${-h / 2 - 15}L15 ${-h / 2 + 11}H-15Z`,
    `M-12 ${-h / 2 - 12}h24v24h-24Z`,
  ]
  return (
    cel(R(-32, -h, 64, h, 7), faded(c, drain), { s: 8, h: 3 }) +
    cel(signs[i % 4], faded('cream', drain * 0.7), { sw: 4, s: 3, h: 1 }) +
    drift(-30, -h + 2, 60, 12)
  )
}
const blocks = {
  // The height of 130 leaves room for the snow: the foot is at 130 - 24 = 106, and a tall block
  // with its drift rises about 97 above that.
  rim: () => rim(130, 64, toyWall(0.42), footShade()),
  side: () => side(76, 64, toyWall(0.42)),
  // Index 1 picks a tall gold block. The turn of 0 is spelled out only to reach the scale, which
  // at applies to both directions.
  corner: () => corner(110, 160, at(0, 4, toyWall(0.42)(1), 0, 1.35)),
}
const bubbles = [
  [-22, -90, 15],
  [20, -92, 17],
  [0, -104, 20],
]
  .map(([x, y, r]) => cel(E(x, y, r), ICE, { sw: 5, s: 5, h: 3 }))
  .join('')
const tub = {
  // A pitch of 256 gives two clusters of bubbles per piece. The wall is the front layer and hides
  // their lower parts; it runs from -20 to 540 so that its end outlines fall outside the picture
  // and pieces join. The drifts at -72 and 440 lie 512 apart: one drift, cut by the edge.
  rim: () =>
    rim(
      160,
      256,
      () => bubbles,
      footShade(20),
      cel('M-20 -60H540V0H-20Z', ['#dfe9f6', '#9fb0d6', '#ffffff'], { s: 14, h: 1 }) +
        cel('M-20 -84H540V-54H-20Z', SNOW, { s: 7, h: 5 }) +
        times(4, (i) => icicles(i * 128 + 8, -54, 52, 4)) +
        times(5, (i) => drift(i * 128 - 72, -80, 76, 15)),
    ),
  side: () =>
    side(70, 64, (i) => (i % 2 ? drift(-24, -20, 46, 14) : ''), cel('M13 -20H57V540H13Z', SNOW, { s: 14, h: 3 })),
  corner: () =>
    corner(130, 170, cel('M-46 2Q-54 -92 0 -92Q54 -92 46 2Q0 14 -46 2Z', SNOW, { s: 12, h: 5 }) + at(0, 8, bubbles)),
}
/**
 * Only even bars carry a bead, so i / 2 is a whole number whenever it picks a colour: bars 0, 2, 4
 * and 6 get pink, teal, gold and purple.
 */
const bar = (i) =>
  cel(R(-10, -128, 20, 130, 8), faded('cream', 0.4), { sw: 5, s: 6 }) +
  (i % 2 ? '' : cel(E(0, -84, 15, 13), faded(['pink', 'teal', 'gold', 'purple'][(i / 2) % 4], 0.5), { sw: 5, s: 5 }))
const cot = {
  // The two rails are drawn in front and cover both ends of the bars, which reach from -128 to 2.
  // The drifts end at 496, so none crosses the seam.
  rim: () =>
    rim(
      190,
      64,
      bar,
      footShade(),
      cel('M-20 -146H540V-122H-20Z', faded('cream', 0.4), { s: 6 }) +
        cel('M-20 -22H540V0H-20Z', faded('cream', 0.4), { s: 6 }) +
        times(4, (i) => drift(i * 128 + 20, -142, 92, 15)),
    ),
  // Posts are 80 tall at a pitch of 64, so each overlaps the one above by 16 and the column shows
  // no gaps.
  side: () =>
    side(
      66,
      64,
      (i) => cel(R(-15, -76, 30, 80, 6), faded('cream', 0.4), { sw: 5, s: 6 }) + (i % 2 ? drift(-18, -66, 36, 11) : ''),
    ),
  corner: () =>
    corner(
      90,
      230,
      cel(R(-17, -160, 34, 166, 8), faded('cream', 0.4), { s: 8 }) +
        cel(E(0, -172, 23), faded('pink', 0.5), { s: 7, h: 4 }) +
        drift(-18, -184, 36, 10),
    ),
}

// Frozen small things
const flake = (c) =>
  picture(36, 36, at(18, 18, line('M0 -13V13M-11 -7L11 7M-11 7L11 -7', 3.5, c) + fill(E(0, 0, 4), c)))
/**
 * The generator is made afresh with seed 8 on each call, so the puddles of different rooms share
 * one outline and differ only in colour.
 */
const icePuddle = (c, shine) =>
  picture(
    130,
    72,
    at(65, 36, fill(blob(54, 25, seeded(8)), c, 0.75) + line('M-30 -6L-8 2L4 -10M-8 2L2 14L26 10', 3, shine)),
  )
const heap = (c) => picture(70, 34, fill('M4 28Q6 12 22 14Q34 0 46 12Q64 12 66 28Q36 36 4 28Z', c, 0.8))
const reed = (c, tip) =>
  picture(
    40,
    50,
    line('M14 46Q12 28 16 14M22 46Q24 30 30 20M10 46Q6 36 4 30', 4, c) + line('M16 16V6M30 22L32 12', 7, tip),
  )
/**
 * The darker ellipse, 2 lower, gives the button its thickness. The colour must be written as
 * #rrggbb, since mix reads its hex digits by position.
 */
const button = (c) =>
  picture(
    30,
    26,
    fill(E(15, 14, 13, 10), mix(c, '#1c1440', 0.3)) +
      fill(E(15, 12, 13, 10), c) +
      fill(E(11, 12, 2) + E(19, 12, 2), mix(c, '#1c1440', 0.5)),
  )
const petals = (c) => picture(50, 34, fill('M6 18Q10 6 20 14Q20 24 6 18ZM28 26Q30 14 42 18Q42 30 28 26Z', c))
const foam = (c) =>
  picture(
    64,
    40,
    fill(E(20, 24, 13, 10) + E(38, 20, 15, 12) + E(52, 28, 8, 6), c, 0.4) +
      fill(E(34, 16, 4, 3) + E(17, 21, 3, 2), '#fff', 0.5),
  )

/**
 * Entries are functions, so nothing is drawn until one is called. The order of props matters
 * beyond this table: prop() in the scenes finds them by room and position, for example dollhouse
 * as [3003, 0], so add new ones at the end.
 */
export const midnight = {
  3001: {
    name: 'Toy Marsh',
    ground: '#66795a',
    patches: patches('#66795a'),
    tile: () => tile('#66795a', frost('#66795a', 4)),
    decals: [
      () => icePuddle('#6d8c86', '#9db8b0'),
      () => reed('#4e614f', '#7a6a58'),
      () => tuft('#4f624f'),
      () => tuft('#8fa583'),
      () => flake('#9fb3a6'),
      () => heap('#9fb2a8'),
      () => button('#9a7f84'),
    ],
    props: [ship, () => block('red', SIGN.star, 0.15), () => slipper('blue', 0.2), rings],
    beyond: () => stillness('#66795a'),
    ...blocks,
  },
  3002: {
    name: 'Frozen Bath',
    ground: '#587a89',
    // The slabs repaint the whole tile, so the frost has to come after them or it would vanish.
    tile: () => tile('#587a89', slabs('#587a89', 4, { seed: 9 }), frost('#587a89', 12)),
    decals: [
      () => icePuddle('#6b96a6', '#a3c6d2'),
      () => flake('#9dbfcc'),
      () => foam('#b9d6e2'),
      () => heap('#a5c0cf'),
      () => stone('#66798f'),
    ],
    props: [duck, brushes, () => block('blue', SIGN.fish, 0.4), soap],
    beyond: () => stillness('#587a89'),
    ...tub,
  },
  3003: {
    name: 'Sleepless Garden',
    ground: '#565478',
    patches: patches('#565478'),
    tile: () => tile('#565478', frost('#565478', 7)),
    decals: [
      () => tuft('#413f63'),
      () => tuft('#78789e'),
      () => flake('#8f90b8'),
      () => heap('#9597be'),
      () => petals('#8a6f95'),
      () => icePuddle('#62648f', '#9092ba'),
    ],
    props: [dollhouse, sleepingFlower, moonLamp, can],
    beyond: () => stillness('#565478'),
    ...cot,
  },
}
