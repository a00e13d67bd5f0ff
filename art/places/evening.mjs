// Lantern Evening: roofs above a town that missed its last tram. From map to map fewer lamps, more spotlights.
import { C, cel, E, fill, INK, line, R } from '../kit.mjs'
import {
  at,
  boards,
  cast,
  coat,
  corner,
  FOOT,
  footShade,
  lamp,
  mix,
  picture,
  pool,
  puddle,
  rim,
  SIDE,
  seeded,
  side,
  sow,
  star,
  stripes,
  tile,
  times,
  tones,
  triple,
  tuft,
} from './shapes.mjs'

/**
 * The middle tone serves for dark detail lines and the third for highlights, so the order of the
 * three matters to code that indexes IRON directly.
 */
const IRON = ['#4d4672', '#2f2850', '#8479ad']
const BRICK = ['#a8606a', '#6c3860', '#d58f84']

// Grounds
const scales = (ground) => {
  const { dark, deep, light } = tones(ground)
  // The number is fixed, so the tints do not depend on anything outside this function except the
  // ground colour.
  const random = seeded(12)
  // Ground fills three of the five slots, so about three scales in five keep the base colour and
  // one in five each turns light or dark. The 64 entries form an 8 by 8 table, read by row and
  // column below.
  const tints = Array.from({ length: 64 }, () => [ground, ground, ground, light, dark][Math.floor(random() * 5)])
  // Rows run from 8 up to -1, so each upper row is painted over the one below it. A scale ends at
  // row * 64 + 64 while the next row starts at row * 64 + 44: the rounded tip covers 20 units of
  // it. Painting downwards would hide the tips.
  const rows = times(10, (k) => {
    const row = 8 - k
    return times(10, (i) => {
      // Columns run from -1 to 8 and odd rows shift by half a scale, 32. The bit test also holds
      // for row -1, which must shift just as row 7 does for the pattern to repeat after 8 * 64 =
      // 512.
      const x = (i - 1) * 64 + (row & 1 ? 32 : 0)
      // The tint lookup below wraps both ways: row 8 reads row 0, row -1 reads row 7, and i = 0
      // reads column 7. A scale cut by one edge thus has the same colour as its other half at the
      // opposite edge.
      const d = `M${x} ${row * 64 - 20}h64v52q0 32 -32 32t-32 -32Z`
      return (
        fill(d, mix(ground, tints[((row + 8) % 8) * 8 + ((i + 7) % 8)], 0.7)) + line(d, 3.5, mix(ground, deep, 0.6))
      )
    })
  })
  return tile(ground, rows)
}
const diamonds = (ground) => {
  const { dark, deep, light } = tones(ground)
  // wrap4 is declared on the next line, which works because diamond is first called further down,
  // once both constants are set.
  const diamond = (x, y, c, o) => wrap4(x, y, fill('M0 -64L64 0L0 64L-64 0Z', c, o))
  // Draws the markup four times: in place, one SIDE to the left, one SIDE up, and both. Centres
  // run from 128 to 512, so shapes crossing the right or bottom edge need these copies to continue
  // at the left or top. In the grid below, i = 0, 5, 10 and 15 are light, which makes a diagonal.
  const wrap4 = (x, y, markup) => times(4, (i) => at(x + (i & 1) * -SIDE, y + (i >> 1) * -SIDE, markup))
  return tile(
    ground,
    times(16, (i) => diamond((i % 4) * 128 + 128, Math.floor(i / 4) * 128 + 128, i % 5 ? dark : light, 0.5)),
    times(4, (i) =>
      line(
        `M${i * 128 - SIDE} 0l1024 1024M${i * 128 + SIDE} 0l-1024 1024M${i * 128} 0l512 512M${i * 128} 0l-512 512`,
        3,
        mix(ground, deep, 0.45),
      ),
    ),
  )
}
/** The town far below: dark roofs, a few windows still awake. */
const town = (ground, lit) => {
  const { night } = tones(ground)
  // Three depths of the same night tone: the gaps between houses are darkest, the walls lighter,
  // and the roofs stay closest to the ground colour.
  const [low, wall, roof] = [mix(night, '#150f38', 0.62), mix(night, '#1c1440', 0.34), mix(night, ground, 0.1)]
  return tile(
    low,
    sow(21, 5, 90, (random, i) => {
      // w is half the width of a house, 34 to 48, and h its wall height, 30 to 46. Every lit-th
      // house has a window, and about half of those get a second one: lit = 4 picks houses 0, 4,
      // 8. A larger lit means a darker town. Lit houses take one extra number from random, so
      // changing lit also affects what the generator gives next.
      const [w, h] = [34 + random() * 14, 30 + random() * 16]
      const glass = (x) => fill(R(x, -h * 0.7, 9, 12, 3), '#ffc765', 0.75)
      return (
        fill(`M${-w} 0V${-h}H${w}V0Z`, wall) +
        fill(`M${-w - 7} ${-h}L${-w * 0.6} ${-h - 32}H${w * 0.6}L${w + 7} ${-h}Z`, roof) +
        (i % lit ? '' : glass(-18) + (random() < 0.5 ? glass(8) : ''))
      )
    }),
  )
}

// Things on the roofs
export const bricks = (w, h, c = BRICK[1]) =>
  times(
    Math.ceil(h / 18),
    (i) =>
      line(`M0 ${i * 18}H${w}`, 3, c) +
      times(Math.ceil(w / 36) + 1, (k) => line(`M${k * 36 + (i & 1) * 18} ${i * 18}v18`, 3, c)),
  )
/**
 * Drawn with its feet at y = 0, so the caller places it by the point it sits on.
 */
const cat =
  cel('M-17 0Q-22 -32 -10 -42L-14 -62L-3 -54H5L16 -62L12 -42Q24 -30 18 0Z', 'dark', { sw: 5, s: 5 }) +
  fill(E(-4, -44, 3, 4) + E(7, -44, 3, 4), '#ffcb3d')
/**
 * Any pots value above 1 gives the wide stack with one pot and the cat, not more pots. With 2, w
 * is 130 and x is 35; with 1, w is 92 and x is 54, so both stay centred on 100.
 */
const chimney = (c, pots = 1, cap = 'stone') => {
  const [w, brick] = [pots > 1 ? 130 : 92, triple(c)]
  const x = 100 - w / 2
  // The pale puffs come first so that the pot's rim covers their lower edge. The pot's foot at 62
  // lies under the cap, which is painted last from 58 to 78 and hides the feet of pot and cat
  // alike.
  const pot = (px) =>
    fill(E(px + 4, 10, 12, 8) + E(px + 18, 4, 9, 6), '#d9c7d6', 0.35) +
    cel(`M${px - 16} 62L${px - 12} 24H${px + 12}L${px + 16} 62Z`, 'orange', { sw: 5, s: 6, h: 3 }) +
    cel(R(px - 18, 16, 36, 13, 5), 'orange', { sw: 5, s: 4, h: 2 }) +
    fill(E(px, 19, 10, 3), INK)
  return picture(
    200,
    216,
    cast(100, 202, w / 2 + 4, 22),
    coat(`M${x} 72H${x + w}V200Q100 208 ${x} 200Z`, brick[0], at(x, 76, bricks(w, 130, brick[1])), { s: 10 }),
    pots > 1 ? pot(72) + at(130, 62, cat) : pot(100),
    cel(R(x - 10, 58, w + 20, 20, 6), cap, { s: 5 }),
  )
}
/**
 * x and y mark the centre of the lamp, and its hook begins r + 12 above. The halo reads its tone
 * from C by name, so c must be a key of C; a tone array such as IRON would fail here although cel
 * accepts one. Glow goes under the body, the bright core over it.
 */
const paperLamp = (x, y, c, r = 19) =>
  line(`M${x} ${y - r - 12}v12`, 4) +
  fill(E(x, y, r * 1.9, r * 1.8), C[c][2], 0.18) +
  cel(E(x, y, r, r * 0.92), c, { sw: 5, s: 6, h: 3 }) +
  fill(E(x - 2, y + 1, r * 0.5, r * 0.54), '#fff6cf', 0.85) +
  cel(R(x - 9, y - r - 3, 18, 7, 3), 'brown', { sw: 4, s: 2, h: 1 }) +
  cel(R(x - 8, y + r - 5, 16, 6, 3), 'brown', { sw: 4, s: 2, h: 1 })
/**
 * Takes up to three colours, since there are three hanging points; a fourth would have no
 * position. The middle lamp hangs lower, so it needs the extra line from 26 to 62, which meets its
 * hook at 92 - 19 - 12 = 61. That line is drawn even if fewer colours are given.
 */
const lanternPole = (colours) =>
  picture(
    220,
    220,
    pool(116, 192, 100, 26),
    cast(50, 204, 22, 22),
    cel('M44 204Q42 80 46 34H56Q60 80 58 204Z', IRON, { sw: 5, s: 5, h: 2 }),
    line('M50 34Q62 14 100 16T196 38', 13) + line('M50 34Q62 14 100 16T196 38', 4.5, IRON[2]),
    colours.map((c, i) => paperLamp([96, 142, 188][i], [66, 92, 72][i], c)).join(''),
    line('M142 26v36', 4),
    cel(E(51, 204, 20, 10), IRON, { sw: 5, s: 4, h: 2 }),
  )
/**
 * Painted from back to front: wall, glow, lamps, posts, counter, awning. The awning must come last
 * to cover the tops of the posts and wall. Its stripes reach down to 100, past the lowest point of
 * the scallops at 96, so no bare edge remains.
 */
const lampStall = () => {
  return picture(
    220,
    216,
    pool(110, 196, 108, 20),
    cast(110, 202, 94, 4),
    fill('M26 84H194V152H26Z', '#4a3058'),
    fill(E(110, 120, 76, 34), '#ffb84d', 0.35),
    paperLamp(58, 118, 'red', 14),
    paperLamp(96, 122, 'gold', 16),
    paperLamp(134, 116, 'teal', 13),
    paperLamp(166, 120, 'pink', 13),
    cel(R(18, 80, 13, 118, 4), 'brown', { sw: 5, s: 4, h: 2 }),
    cel(R(189, 80, 13, 118, 4), 'brown', { sw: 5, s: 4, h: 2 }),
    cel('M14 148H206V198Q110 206 14 198Z', 'plum', { s: 8, h: 3 }),
    [50, 110, 170].map((x) => cel(star(x, 176, 13), 'gold', { sw: 4, s: 3, h: 1 })).join(''),
    cel(R(8, 138, 204, 16, 6), 'brown', { sw: 5, s: 4, h: 2 }),
    coat(
      'M182 40H38L10 86Q22 104 35 88Q48 104 60 88Q72 104 85 88Q98 104 110 88Q122 104 135 88Q148 104 160 88Q172 104 185 88Q198 104 210 86Z',
      'navy',
      stripes(
        [
          [38, 40],
          [182, 40],
          [216, 100],
          [4, 100],
        ],
        9,
        C.purple[0],
        0.8,
      ),
      { s: 7 },
    ),
  )
}
/**
 * The lamps are painted before the crate, so its lip, from 76 to 93, overlaps their lower caps and
 * they seem to stand inside.
 */
const lampCrate = () =>
  picture(
    190,
    170,
    pool(92, 150, 92, 20),
    cast(90, 154, 64, 10),
    paperLamp(62, 62, 'gold', 22),
    paperLamp(116, 54, 'red', 24),
    cel('M24 84H158L150 154Q90 160 32 154Z', 'brown', { s: 8 }),
    line('M28 108H154M31 132H151', 5, C.brown[1]),
    cel(R(18, 76, 146, 17, 6), 'brown', { sw: 5, s: 4, h: 2 }),
  )
/**
 * The roof follows the walls to cover their upper edge. The curl at the door is stroked twice,
 * wide and then narrow in orange, so the wider stroke remains as an outline.
 */
const dormer = () =>
  picture(
    210,
    216,
    pool(96, 202, 94, 14),
    cast(100, 200, 70, 16),
    cel('M34 100L100 40L166 100V198Q100 206 34 198Z', 'cream', { s: 10 }),
    lamp(100, 98, 19),
    line('M100 80v36M82 98h36', 4),
    cel('M72 200V160Q72 136 100 136Q128 136 128 160V200Z', 'teal', { s: 6, h: 3 }),
    fill('M82 200V172Q82 156 100 156Q118 156 118 172V200Z', INK),
    line('M108 198Q140 208 158 192Q170 178 158 170', 17) +
      line('M108 198Q140 208 158 192Q170 178 158 170', 7, '#ff9636'),
    cel('M16 110L100 22L184 110L168 124L100 56L32 124Z', 'blue', { s: 7 }),
    line('M52 86l10 10M76 62l10 10M148 86l-10 10M124 62l-10 10', 4, C.blue[1]),
    cel(E(100, 26, 9), 'gold', { sw: 5, s: 3, h: 2 }),
  )
/**
 * The line sags from 50 to 63 at its middle. The pegs, from 54 to 69, cross it at each of their
 * places without following the curve, and are painted last to lie over the cloth.
 */
const washing = () => {
  const sock = (x, c) => cel(`M${x} 62h24v38l22 12q6 16 -10 18l-34 -10Z`, c, { sw: 5, s: 5 })
  return picture(
    220,
    216,
    cast(24, 204, 14, 20),
    cast(194, 204, 14, 10),
    cel(R(18, 36, 12, 168, 5), 'brown', { sw: 5, s: 4, h: 2 }),
    cel(R(190, 36, 12, 168, 5), 'brown', { sw: 5, s: 4, h: 2 }),
    line('M24 50Q110 76 196 50', 4),
    cel('M44 60Q72 70 100 66L104 138Q92 130 84 140Q76 150 66 138Q56 130 40 138Z', 'cream', { s: 8 }),
    cel(star(72, 102, 15), 'purple', { sw: 4, s: 3, h: 1 }),
    sock(120, 'red'),
    sock(154, 'teal'),
    [48, 96, 128, 164].map((x) => cel(R(x, 54, 8, 15, 3), 'gold', { sw: 3.5, s: 2, h: 1 })).join(''),
  )
}
/**
 * The beam and its pool are painted first, so the tripod and housing stand in front of the light.
 */
const spotlight = () =>
  picture(
    210,
    216,
    fill('M134 58L208 196Q190 214 124 214Q58 214 40 200L98 120Z', '#ffe9a8', 0.13),
    pool(124, 200, 84, 14, '#ffe9a8'),
    line('M78 110L48 202M78 110L78 204M78 110L112 200', 14) +
      line('M78 110L48 202M78 110L78 204M78 110L112 200', 5, IRON[2]),
    cel('M28 50Q20 80 44 98L96 116L128 58L78 28Q44 22 28 50Z', IRON, { s: 10, h: 4 }),
    cel('M128 52Q146 66 132 96T98 122Q88 108 102 80T128 52Z', ['#ffe27a', '#ff9f3a', '#ffffff'], { s: 6, h: 4 }),
    line('M48 50l18 -12M40 66l24 -16', 5, IRON[1]),
    cel(E(72, 92, 10), 'gold', { sw: 5, s: 3, h: 2 }),
  )
const seat = () =>
  picture(
    180,
    210,
    cast(88, 196, 58, 18),
    cel('M34 104Q26 20 88 18Q150 20 142 104L138 140H38Z', 'gold', { s: 9 }),
    cel('M48 104Q42 36 88 34Q134 36 128 104V136H48Z', 'red', { s: 9, h: 4 }),
    [
      [74, 66],
      [102, 66],
      [88, 90],
    ]
      .map(([x, y]) => fill(E(x, y, 4.5), C.red[1]))
      .join(''),
    cel('M36 132Q88 118 140 132V166H36Z', 'red', { s: 7, h: 4 }),
    cel('M34 164H142L136 196H124L120 180H56L52 196H40Z', 'gold', { sw: 5, s: 5, h: 2 }),
    cel(R(18, 112, 26, 56, 12), 'gold', { s: 6 }),
    cel(R(132, 112, 26, 56, 12), 'gold', { s: 6 }),
  )
/**
 * Eyes and mouth are one dark path laid on the face, not holes, so whatever lies behind the
 * picture does not show through them.
 */
const plasterMask = () =>
  picture(
    210,
    200,
    cast(100, 184, 66, 16),
    cel('M24 168H176L188 186Q100 196 12 186Z', 'plum', { s: 5 }),
    cel('M30 28Q100 50 170 28Q188 120 144 158Q100 188 56 158Q12 120 30 28Z', 'bone', { s: 13, h: 5 }),
    `<path d="M50 78Q68 58 88 80Q70 92 50 78ZM112 80Q132 58 150 78Q130 92 112 80ZM58 112Q100 130 142 112Q136 156 100 158Q64 156 58 112Z" fill="${INK}"/>`,
    fill('M76 142Q100 132 124 142Q114 152 100 152T76 142Z', C.red[1]),
    line('M46 62Q66 44 88 58M112 58Q134 44 154 62', 6),
    fill(E(44, 104, 10, 7) + E(156, 104, 10, 7), '#ff6f8d', 0.45),
    cel('M30 28Q10 44 16 84L30 70ZM170 28Q190 44 184 84L170 70Z', 'red', { sw: 5, s: 4, h: 2 }),
  )

// Borders
const coping = (c) => cel(R(-33, -74, 66, 20, 5), c, { sw: 5, s: 6, h: 3 })
/**
 * The block is exactly 64 wide, the step of the rim, and its outline is almost nil, so neighbours
 * join into one wall. The coping is 66 wide and overlaps its neighbour slightly. c goes through
 * triple for the brick lines, so it must be a colour that triple accepts.
 */
const wallBlock = (c) =>
  coat('M-32 -60H32V0H-32Z', c, at(-32, -56, bricks(64, 60, triple(c)[1])), { sw: 0.1, s: 0.1 }) + coping('stone')
const wallLamp =
  cel(R(-17, -104, 34, 108, 5), 'stone', { s: 7 }) +
  cel(R(-23, -112, 46, 16, 5), 'stone', { s: 5 }) +
  lamp(0, -132, 19) +
  line('M-14 -150Q0 -166 14 -150M0 -160v-6', 5)
/**
 * Hangs five bulbs on a sagging wire. The control point is midway and 38 lower, so at fraction t
 * the wire is at -118 + 76 * t * (1 - t). The bulb centre is 10 further down, equal to its upright
 * radius, so its top touches the wire: in the middle, wire -99 and bulb -89. Change the sag and
 * the 76 together.
 */
const string = (x1, x2) =>
  line(`M${x1} -118Q${(x1 + x2) / 2} -80 ${x2} -118`, 4) +
  times(5, (i) =>
    at(
      x1 + ((i + 1) * (x2 - x1)) / 6,
      -118 + 76 * ((i + 1) / 6) * (1 - (i + 1) / 6) + 10,
      fill(E(0, 0, 16), '#ffcb3d', 0.18) +
        cel(E(0, 0, 9, 10), ['gold', 'red', 'gold', 'teal', 'gold'][i], { sw: 4, s: 3, h: 2 }),
    ),
  )
/**
 * Lamps stand at 0, 256 and 512, where the wires end, and are painted over those ends. The
 * straight line runs past both 0 and 512 to leave no gap at the ends.
 */
const parapet = {
  rim: () =>
    rim(
      210,
      64,
      () => wallBlock('#9a6a5e'),
      footShade(),
      line('M-20 0H540', 5) + string(0, 256) + string(256, 512) + times(3, (i) => at(i * 256, 0, wallLamp)),
    ),
  // Posts 3 and 7 carry a lamp: four steps of 64 give the same 256 spacing as along the rim.
  side: () => side(92, 64, (i) => cel('M-20 0V-76H20V0Z', 'stone', { s: 7 }) + (i === 3 || i === 7 ? wallLamp : '')),
  corner: () => corner(110, 230, at(0, 4, wallLamp, 0, 1.15)),
}
/**
 * Every third tile, from i = 0, is the lighter blue. At 66 wide on a step of 64, neighbours
 * overlap.
 */
const ridgeTile = (i) =>
  cel('M-33 0V-26Q-32 -62 0 -62Q32 -62 33 -26V0Z', triple(i % 3 ? '#4f6fb4' : '#5f86c9'), { s: 9, h: 4 }) +
  line('M-16 -8V-26Q-15 -44 0 -46', 4, '#8fb2e6')
/**
 * The foot starts at -56, below the tile's crown at -62, so spike and tile overlap instead of
 * leaving a gap.
 */
const spike =
  cel('M-5 -56V-96L0 -112L5 -96V-56Z', IRON, { sw: 5, s: 3, h: 2 }) + cel(E(0, -88, 8), 'gold', { sw: 4, s: 3, h: 2 })
const ridge = {
  rim: () =>
    rim(
      170,
      64,
      ridgeTile,
      footShade() +
        times(9, (i) => at(i * 64, 0, spike)) +
        line('M-20 -72H540', 10) +
        line('M-20 -72H540', 3.5, IRON[2]),
      cel('M-20 -14H540V6H-20Z', ['#c78a5a', '#7d4a55', '#f0bf8a'], { sw: 5, s: 5, h: 3 }) +
        times(4, (i) => cel(R(i * 128 + 54, -18, 20, 28, 5), ['#c78a5a', '#7d4a55', '#f0bf8a'], { sw: 5, s: 4, h: 2 })),
    ),
  side: () => side(80, 64, ridgeTile),
  corner: () =>
    corner(
      110,
      190,
      cel(R(-32, -84, 64, 88, 8), triple('#4f6fb4'), { s: 9, h: 4 }) +
        cel(R(-40, -96, 80, 20, 6), 'stone', { s: 5 }) +
        cel('M-20 -96L0 -144L20 -96Z', 'gold', { s: 6 }) +
        cel(E(0, -146, 9), 'gold', { sw: 5, s: 3 }),
    ),
}
/** The curtain hangs from a height that no picture reaches. */
const CURTAIN = 900
/**
 * Even and odd folds take different reds so that neighbours stay distinct. The hem curves between
 * -70 and -57, which leaves a gap above the floor; the dark band in curtain.rim spans that height.
 */
const fold = (i) => {
  const c = i % 2 ? ['#c23a5c', '#7c2152', '#e8617a'] : ['#b03358', '#701e4e', '#d8546f']
  return (
    cel(`M-34 ${-CURTAIN}H34Q26 -300 36 -70Q0 -44 -36 -70Q-26 -300 -34 ${-CURTAIN}Z`, c, { sw: 5, s: 14, h: 6 }) +
    line(`M-8 -120Q-14 -400 -6 ${-CURTAIN}`, 5, c[1])
  )
}
/**
 * Tassels start at -64, -60, -56, -56, -60, -64, following the curve of the gold band, and are all
 * 16 long.
 */
const fringe =
  cel('M-36 -96Q0 -70 36 -96V-66Q0 -40 -36 -66Z', 'gold', { sw: 5, s: 5, h: 3 }) +
  times(6, (i) => line(`M${i * 11 - 28} ${-66 + 12 - Math.abs(i - 2.5) * 4}v16`, 5, i % 2 ? C.gold[1] : C.gold[0]))
const footlight =
  fill(E(0, -34, 44, 36), '#ffe27a', 0.2) +
  cel('M-24 0Q-30 -40 0 -42Q30 -40 24 0Z', 'gold', { sw: 5, s: 6, h: 3 }) +
  line('M0 -6V-34M-10 -6L-16 -30M10 -6L16 -30', 4, C.gold[1])
/**
 * Six bends of 128 swing right and left by turns, so one full wave is 256 and two fit into 512.
 * The path starts at -64 and ends at 704, beyond both ends of the strip beneath it.
 */
const ropeWave = `M40 -64${times(6, (i) => `q${i & 1 ? -14 : 14} 64 0 128`)}`
const velvetRope =
  cel('M14 -20H66V540H14Z', triple('#8a6aa0'), { s: 8 }) + line(ropeWave, 17) + line(ropeWave, 8, C.red[0])
const curtain = {
  rim: () =>
    rim(
      CURTAIN + FOOT,
      64,
      (i) => fold(i) + fringe,
      footShade() + fill('M-20 -90H540V0H-20Z', '#2c1a44'),
      cel('M-20 -12H540V4H-20Z', 'brown', { sw: 5, s: 4, h: 2 }) + times(4, (i) => at(i * 128 + 64, -8, footlight)),
    ),
  // Gold posts stand at i = 0, 4 and so on; the other steps stay empty and show just the rope.
  side: () =>
    side(
      80,
      64,
      (i) =>
        i & 3 ? '' : cel(R(-10, -66, 20, 72, 6), 'gold', { sw: 5, s: 5 }) + cel(E(0, -74, 16), 'gold', { sw: 5, s: 5 }),
      velvetRope,
    ),
  corner: () =>
    corner(
      80,
      CURTAIN + FOOT,
      cel(R(-17, -CURTAIN, 34, CURTAIN + 4, 4), 'gold', { s: 9, h: 4 }) + cel(R(-26, -22, 52, 28, 6), 'gold', { s: 6 }),
    ),
}

// Wet roofs
export const ripple = (c) => picture(60, 34, line(E(30, 17, 25, 12), 3, c) + line(E(30, 17, 12, 6), 3, c))
export const paws = (c) =>
  picture(
    84,
    44,
    [
      [14, 30],
      [40, 16],
      [68, 28],
    ]
      .map(([x, y]) => fill(E(x, y, 6, 5) + E(x - 7, y - 7, 2.5) + E(x, y - 10, 2.5) + E(x + 7, y - 7, 2.5), c))
      .join(''),
  )
export const leaf = (c) =>
  picture(40, 28, fill('M4 20Q10 2 36 6Q30 26 4 20Z', c) + line('M6 20Q18 14 30 9', 2.5, mix(c, '#1c1440', 0.3)))
const paper = (c, ink) =>
  picture(48, 38, at(24, 19, fill('M-18 -10L14 -12L18 10L-14 12Z', c) + line('M-9 -4L9 -5M-8 2L8 1', 2.5, ink), -10))
/**
 * The two faint ovals add up: about 0.13 opacity in the middle, 0.06 towards the edge.
 */
const glint = (c) => picture(150, 60, fill(E(75, 30, 72, 27), c, 0.06) + fill(E(75, 30, 46, 17), c, 0.07))

/**
 * Each map holds functions, so nothing is drawn until one is called; props that need arguments are
 * wrapped for that reason. The spread at the end supplies rim, side and corner and would replace
 * earlier keys of those names. The ground colour is written out again in tile and beyond, so
 * change all three together.
 */
export const evening = {
  2001: {
    name: 'Lamp Market',
    ground: '#7a7558',
    tile: () => tile('#7a7558', boards('#7a7558', 8, 5)),
    decals: [
      () => puddle('#666a63', '#c9b98a', 3),
      () => ripple('#8d8a70'),
      () => leaf('#a07a4c'),
      () => paper('#989074', '#6f6750'),
      () => glint('#ffc765'),
      () => paws('#625e50'),
    ],
    props: [lampStall, () => lanternPole(['gold', 'red', 'teal']), lampCrate, () => chimney('#a8606a')],
    beyond: () => town('#7a7558', 2),
    ...parapet,
  },
  2002: {
    name: 'Blue Tiles',
    ground: '#5b5d87',
    tile: () => scales('#5b5d87'),
    decals: [
      () => puddle('#4d5580', '#9aa9d6', 5),
      () => ripple('#7d82ac'),
      () => leaf('#8a7a6c'),
      () => paws('#484a72'),
      () => tuft('#5f7f86'),
      () =>
        picture(
          54,
          30,
          fill('M4 22Q18 2 50 6Q42 22 22 24Z', '#a9aed0', 0.8) + line('M4 24Q22 18 40 10', 2.5, '#6d7099'),
        ),
    ],
    props: [dormer, () => chimney('#8f6a8c', 2), washing, () => lanternPole(['gold', 'cream', 'gold'])],
    beyond: () => town('#5b5d87', 4),
    ...ridge,
  },
  2003: {
    name: 'Theatre Roof',
    ground: '#715a84',
    tile: () => diamonds('#715a84'),
    decals: [
      () => puddle('#5f4f7c', '#b59fcf', 7),
      () => ripple('#8f78a4'),
      () => paper('#95839f', '#6d5880'),
      () => glint('#fff0c0'),
      () => picture(46, 34, fill('M6 18Q8 6 18 12Q20 22 6 18ZM26 28Q26 16 38 18Q42 28 26 28Z', '#b05a80')),
      () => picture(50, 36, fill(star(14, 14, 8) + star(36, 24, 6), '#b8a06e')),
    ],
    props: [plasterMask, spotlight, seat, () => chimney('#7d5a94', 1, 'gold')],
    // The highest lit value of the three maps: one house in seven has a window, against one in two
    // at the Lamp Market.
    beyond: () => town('#715a84', 7),
    ...curtain,
  },
}
