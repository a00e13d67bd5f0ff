// Long Afternoon: a fair that nobody may leave. Shadows lengthen from map to map, plates empty, smoke thickens.
import { C, cel, E, fill, INK, line, R } from '../kit.mjs'
import {
  at,
  blob,
  blossom,
  bunting,
  cast,
  checks,
  coat,
  corner,
  crumbs,
  footShade,
  mix,
  patches,
  picture,
  quad,
  rim,
  side,
  sow,
  star,
  stone,
  stripes,
  tile,
  times,
  tones,
  triple,
  tuft,
} from './shapes.mjs'

export const WOOD = ['#b98552', '#7a4a4c', '#e6bd84']
const FAIR = ['red', 'gold', 'teal', 'cream', 'purple']

// Grounds
/** Where the late sun falls. */
const sunlit = (ground) => patches(ground, mix(ground, '#ffd98a', 0.15))
export const blades = (ground, seed, across = 5) =>
  sow(seed, across, 20, (random, i) =>
    line(i % 2 ? 'M-9 4q3 -10 8 -3q3 -10 8 1' : 'M-7 2q3 -8 7 -2', 4, tones(ground)[random() < 0.5 ? 'dark' : 'light']),
  )
export const pebbles = (ground, seed) =>
  sow(seed, 5, 40, (random, i) => {
    const tone = tones(ground)[i % 2 ? 'dark' : 'light']
    return times(3, (k) => fill(E(k * 17 - 17, random() * 14 - 7, 6 + random() * 4, 4 + random() * 3), tone, 0.8))
  })
export const cracks = (ground, seed) =>
  sow(seed, 4, 50, (random) =>
    line(`M${-30 + random() * 10} 4l18 ${-6 - random() * 6}l14 8l20 -5m-20 5l6 12`, 3.5, tones(ground).dark),
  )
/** Tree tops seen from above, far below the light. */
export const canopy = (ground, seed = 3) => {
  const { night, deep } = tones(ground)
  const [low, high] = [mix(night, '#1c1440', 0.3), mix(night, deep, 0.35)]
  const crown = (r) =>
    E(0, 0, r * 0.8, r * 0.64) +
    times(9, (i) => E(Math.cos(i * 0.698) * r * 0.74, Math.sin(i * 0.698) * r * 0.58, r * 0.34, r * 0.3))
  return tile(
    low,
    sow(seed, 4, 110, (random) => {
      const r = 62 + random() * 22
      return (
        fill(crown(r), night) +
        at(-r * 0.14, -r * 0.16, fill(crown(r * 0.62), high, 0.5)) +
        at(-r * 0.2, -r * 0.24, fill(crown(r * 0.3), high, 0.7))
      )
    }),
  )
}

// Things of the fair
const deckchair = (a, b, far) => {
  const cloth = [
    [50, 28],
    [140, 28],
    [152, 136],
    [36, 136],
  ]
  return picture(
    220,
    200,
    cast(92, 182, 66, far),
    cel('M58 96L34 186H46L76 100Z', WOOD, { sw: 5, s: 4, h: 2 }),
    cel('M132 96L154 186H142L114 100Z', WOOD, { sw: 5, s: 4, h: 2 }),
    coat('M50 28H140L152 136Q94 176 36 136Z', a, stripes([...cloth.slice(0, 2), [156, 176], [32, 176]], 7, C[b][0])),
    line('M44 118Q94 146 146 118', 3.5, mix(C[a][1], INK, 0.3)),
    cel(R(36, 18, 118, 15, 7), WOOD, { sw: 5, s: 4, h: 2 }),
    cel(R(22, 134, 16, 52, 7), WOOD, { sw: 5, s: 4, h: 2 }),
    cel(R(150, 134, 16, 52, 7), WOOD, { sw: 5, s: 4, h: 2 }),
  )
}
const basket = (x, y) =>
  at(
    x,
    y,
    line('M-30 -24Q0 -84 30 -24', 15) +
      line('M-30 -24Q0 -84 30 -24', 6, WOOD[0]) +
      cel('M-22 -30Q-20 -52 0 -48Q18 -56 22 -30Z', 'gold', { sw: 5, s: 4, h: 2 }) +
      line('M-8 -42l4 8M6 -44l4 8', 3.5, '#b05a20') +
      coat(
        'M-40 -30H40L32 10Q0 18 -32 10Z',
        WOOD[0],
        times(5, (i) => line(`M${-30 + i * 15} -28l${4 - i * 2} 40`, 3.5, WOOD[1])) +
          line('M-40 -10Q0 0 40 -10', 3.5, WOOD[1]),
      ) +
      cel('M-44 -34Q0 -26 44 -34L42 -20Q30 -12 22 -20Q10 -8 0 -18Q-12 -8 -22 -20Q-32 -12 -42 -20Z', 'cream', {
        sw: 5,
        s: 4,
        h: 2,
      }),
  )
const plate = (x, y, food = '') =>
  at(x, y, cel(E(0, 0, 24, 13), 'white', { sw: 5, s: 3, h: 2 }) + fill(E(0, 0, 14, 7), '#c5cdea') + food)
const cake =
  cel('M-14 -4L12 -10L16 -2V4L-12 6Z', 'gold', { sw: 4, s: 3, h: 1 }) +
  cel('M-14 -8L10 -22L16 -8L-12 -2Z', 'pink', { sw: 4, s: 3, h: 1 }) +
  cel(E(4, -18, 5), 'red', { sw: 4, s: 2, h: 1 })
const picnic = () => {
  const cloth = [
    [34, 66],
    [182, 54],
    [208, 148],
    [12, 160],
  ]
  return picture(
    220,
    180,
    fill('M22 74L190 62L218 154L18 170Z', '#1b1030', 0.28),
    coat('M34 66Q110 52 182 54Q186 104 208 148Q110 146 12 160Q30 112 34 66Z', 'cream', checks(cloth, 9, 7, C.red[0]), {
      s: 4,
    }),
    basket(78, 108),
    plate(152, 88, cake),
    plate(146, 130),
    fill('M138 128l6 -3l4 4zM150 133l6 -2l-1 4z', WOOD[0]),
  )
}
const parasol = (a, b, far) => {
  const dome = 'M14 92Q24 20 104 14Q184 20 194 92Q176 106 158 94Q132 112 104 96Q76 112 50 94Q32 106 14 92Z'
  const gores = fill(
    'M50 94Q60 34 104 14Q90 50 104 96Q76 112 50 94ZM158 94Q150 34 104 14Q172 28 194 92Q176 106 158 94Z',
    C[b][0],
  )
  return picture(
    220,
    220,
    cast(104, 204, 30, far),
    fill(E(116 + far / 2, 206, 70, 11), '#1b1030', 0.16),
    cel(R(98, 84, 13, 122, 6), WOOD, { sw: 5, s: 4, h: 2 }),
    cel(E(104, 204, 25, 11), 'stone', { sw: 5, s: 4, h: 2 }),
    coat(dome, a, gores, { sw: 6, s: 9 }),
    fill('M34 70Q44 36 72 26Q52 44 46 72Z', '#fff', 0.35),
    cel(E(104, 12, 8), 'gold', { s: 3, h: 2, sw: 5 }),
  )
}
const appleTree = () => {
  const leaves = triple('#3f9a78')
  return picture(
    210,
    220,
    cast(96, 202, 44, 50),
    cel('M78 130Q84 176 66 204Q96 214 128 204Q112 176 116 130Z', 'brown', { s: 7 }),
    line('M92 160v22M104 150v16', 4, C.brown[1]),
    cel(
      'M36 138Q4 130 14 98Q2 66 36 54Q48 14 92 20Q132 4 154 42Q192 50 186 88Q200 124 164 136Q140 160 104 146Q64 162 36 138Z',
      leaves,
      { s: 12, h: 5 },
    ),
    line('M48 92q8 -12 18 -4M88 54q8 -12 18 -4M128 112q8 -12 18 -4M78 122q8 -10 16 -4', 5, leaves[1]),
    [
      [62, 66],
      [126, 64],
      [96, 96],
      [152, 92],
      [50, 118],
    ]
      .map(([x, y]) => cel(E(x, y, 11), 'red', { sw: 5, s: 4, h: 3 }))
      .join(''),
  )
}
const booth = () => {
  const roof = [
    [30, 34],
    [190, 34],
    [212, 92],
    [8, 92],
  ]
  const scallops = times(7, (i) => {
    const x = 8 + i * 29.14
    return cel(`M${x} 90h29.14v12q-14.57 20 -29.14 0Z`, i % 2 ? 'cream' : 'red', { sw: 5, s: 4, h: 1 })
  })
  const prizes =
    cel(E(70, 128, 15, 17), 'pink', { sw: 5, s: 4, h: 2 }) +
    cel(E(64, 110, 5) + E(78, 110, 5), 'pink', { sw: 4, s: 2, h: 1 }) +
    fill(E(66, 126, 2.5, 4) + E(76, 126, 2.5, 4), INK) +
    cel(star(112, 128, 19), 'gold', { sw: 5, s: 4, h: 2 }) +
    cel(R(138, 114, 26, 30, 8), 'teal', { sw: 5, s: 4, h: 2 })
  return picture(
    220,
    216,
    cast(110, 202, 96, 4),
    fill('M26 90H194V160H26Z', '#4a2a52'),
    prizes,
    cel(R(18, 84, 14, 116, 4), WOOD, { sw: 5, s: 4, h: 2 }),
    cel(R(188, 84, 14, 116, 4), WOOD, { sw: 5, s: 4, h: 2 }),
    coat(
      'M14 150H206V200Q110 208 14 200Z',
      'teal',
      stripes(
        [
          [14, 150],
          [206, 150],
          [206, 210],
          [14, 210],
        ],
        9,
        C.teal[1],
        0.5,
      ),
    ),
    cel(R(8, 140, 204, 16, 6), WOOD, { sw: 5, s: 4, h: 2 }),
    coat(quad(roof), 'red', stripes(roof, 7, C.cream[0]), { s: 8 }),
    scallops,
    cel('M110 34V8L134 15L110 22Z', 'gold', { sw: 5, s: 3, h: 2 }),
  )
}
const balloons = () => {
  const bunch = [
    [58, 66, 'teal'],
    [132, 58, 'gold'],
    [96, 40, 'red'],
    [74, 104, 'purple'],
    [120, 100, 'cream'],
  ]
  const strings = bunch.map(([x, y]) => line(`M${x} ${y + 26}Q${x} 150 96 178`, 3.5)).join('')
  const globe = ([x, y, c]) =>
    cel(`M${x} ${y + 32}l-6 9h12Z`, c, { sw: 4, s: 2, h: 1 }) +
    cel(E(x, y, 26, 31), c, { s: 8, h: 3 }) +
    fill(`M${x - 16} ${y - 4}q2 -16 14 -20q-6 10 -8 20Z`, '#fff', 0.75)
  return picture(
    190,
    216,
    cast(96, 200, 26, 50),
    strings,
    bunch.map(globe).join(''),
    cel('M76 176H116L122 200Q96 210 70 200Z', 'navy', { s: 5 }),
  )
}
const carouselHorse = () => {
  const leg = (d) => cel(d, 'white', { sw: 5, s: 4, h: 2 })
  return picture(
    210,
    220,
    cast(100, 204, 40, 44),
    cel(E(100, 202, 36, 13), 'purple', { s: 4 }),
    cel(R(94, 6, 13, 194, 6), 'gold', { sw: 5, s: 4, h: 2 }),
    leg('M60 130L38 150L44 170L58 164L56 154L80 142Z'),
    leg('M124 132L150 146L142 172L128 168L132 154L110 144Z'),
    cel('M50 94Q24 86 18 116Q14 136 30 142Q28 124 38 122Q48 120 54 108Z', 'purple', { sw: 5, s: 4 }),
    cel(
      'M46 112Q44 84 76 84L116 86Q122 50 146 40L150 26L162 40Q186 58 190 76Q186 92 168 86L156 82Q156 112 146 128Q132 148 100 146Q50 150 46 112Z',
      'white',
      {
        s: 9,
        h: 4,
      },
    ),
    cel('M148 34Q116 36 110 86Q124 88 128 76Q126 66 136 62Q134 50 146 48Z', 'purple', { sw: 5, s: 4 }),
    coat('M70 84Q94 92 118 86L122 118Q94 128 66 116Z', 'red', line('M66 108Q94 120 122 110', 6, C.gold[0]), { s: 5 }),
    fill(E(164, 60, 5, 7), INK) + fill(E(162, 57, 2), '#fff'),
    line('M178 78q5 -1 7 -5', 3.5),
  )
}
const striker = () =>
  picture(
    150,
    220,
    cast(64, 204, 40, 36),
    coat(
      'M46 44H82L88 196H40Z',
      'cream',
      fill('M0 150H200V200H0Z', C.teal[0]) +
        fill('M0 104H200V150H0Z', C.gold[0]) +
        fill('M0 60H200V104H0Z', C.red[0]) +
        line('M52 76H76M51 90H77M50 120H78M49 136H79M48 166H80M47 180H81', 4),
    ),
    cel('M34 44Q34 12 64 10Q94 12 94 44Z', 'gold', { s: 7, h: 4 }),
    cel(E(64, 47, 8), 'gold', { sw: 5, s: 3, h: 1 }),
    cel('M24 192H104L112 208Q64 216 16 208Z', 'red', { s: 5 }),
    cel('M108 204L128 150L136 153L118 208Z', WOOD, { sw: 5, s: 3, h: 1 }),
    cel('M112 140L142 152L134 172L104 160Z', 'brown', { sw: 5, s: 5 }),
  )
const smoke = (x, y, c = '#d9c7d6') =>
  fill(E(x, y, 13, 10) + E(x + 14, y - 18, 18, 14) + E(x - 2, y - 38, 15, 12), c, 0.4) +
  fill(E(x + 10, y - 54, 9, 7), c, 0.28)
const grill = () =>
  picture(
    220,
    220,
    cast(88, 204, 50, 76),
    line('M62 136L40 200M114 136L136 200M88 140V192', 13) +
      line('M62 136L40 200M114 136L136 200M88 140V192', 4, C.steel[1]),
    cel('M28 104H148Q144 154 88 156Q32 154 28 104Z', 'red', { s: 10, h: 4 }),
    fill(E(88, 104, 54, 16), '#ff9636'),
    fill(E(80, 104, 30, 9), '#ffcb3d'),
    line('M40 98V108M56 93V114M72 90V118M88 89V119M104 90V118M120 93V114M136 98V108', 4),
    line(E(88, 104, 59, 18), 6),
    cel('M46 98Q60 86 78 92Q82 102 72 104Q56 104 46 98Z', 'brown', { sw: 5, s: 3, h: 2 }),
    cel(E(110, 102, 17, 9), 'brown', { sw: 5, s: 3, h: 2 }),
    smoke(80, 72),
    smoke(116, 66),
  )
const emptyTable = () => {
  const top = [
    [30, 56],
    [186, 56],
    [206, 112],
    [10, 112],
  ]
  return picture(
    220,
    190,
    cast(100, 172, 84, 20),
    cel(R(22, 104, 16, 70, 5), WOOD, { sw: 5, s: 4 }),
    cel(R(178, 104, 16, 70, 5), WOOD, { sw: 5, s: 4 }),
    coat(
      'M30 56H186L206 112V134Q190 146 174 134Q156 148 140 134Q124 148 108 134Q90 148 74 134Q58 148 42 134Q24 146 10 134V112Z',
      'cream',
      checks(top, 11, 5, C.purple[0]) + fill('M0 112H220V116H0Z', C.cream[1]),
    ),
    plate(64, 84, line('M-6 -1l10 3', 4, C.brown[0])),
    plate(150, 90),
    plate(112, 72),
    cel('M98 104Q94 86 106 82V72H114V82Q126 86 122 104Q110 110 98 104Z', 'green', { sw: 5, s: 4, h: 3 }),
  )
}
const logs = () => {
  const log = (x, y) =>
    cel(E(x, y, 24, 23), triple('#d9a566'), { s: 5, h: 3 }) +
    line(`${E(x, y, 13, 12)}M${x - 4} ${y}a4 4 0 1 0 8 0`, 3.5, '#a5683f')
  return picture(
    210,
    170,
    cast(90, 152, 76, 36),
    log(40, 126),
    log(90, 128),
    log(140, 126),
    log(64, 86),
    log(114, 86),
    log(90, 46),
    line('M152 60L176 128', 15) + line('M152 60L176 128', 6, WOOD[0]),
    cel('M140 52Q160 32 176 48L166 74Q154 66 144 72Z', 'steel', { sw: 5, s: 5 }),
  )
}

// Borders
const PAINT = ['#f4dfb4', '#c08f78', '#fff6dc']
const picket = cel('M-12 0V-58L0 -74L12 -58V0Z', PAINT, { sw: 5, s: 5, h: 2 })
export const hedge = (c, h = 96) =>
  cel(
    `M-44 0Q-54 ${-h * 0.6} -24 ${-h * 0.8}Q0 ${-h * 1.12} 24 ${-h * 0.8}Q54 ${-h * 0.6} 44 0Q0 12 -44 0Z`,
    triple(c),
    { s: 9, h: 4 },
  ) + line(`M-20 ${-h * 0.64}q7 -11 15 -3M8 ${-h * 0.78}q7 -10 14 -2`, 4.5, triple(c)[1])
const rail = (y) => cel(`M-20 ${y}H540v11H-20Z`, WOOD, { sw: 5, s: 4, h: 2 })
const gatepost = cel(R(-13, -92, 26, 96, 5), PAINT, { s: 6 }) + cel(E(0, -98, 15), 'gold', { sw: 5, s: 5 })
const fence = {
  rim: () =>
    rim(
      150,
      32,
      () => picket,
      footShade() + times(9, (i) => at(i * 64, -6, hedge('#3f8478', i % 2 ? 110 : 94))) + rail(-46) + rail(-22),
      bunting(0, 256, -60, 13, FAIR) + bunting(256, 512, -60, 13, FAIR),
    ),
  side: () =>
    side(104, 64, (i) => at(-14, 0, hedge('#3f8478', i % 2 ? 104 : 92)) + at(22, -22, picket) + at(22, 10, picket)),
  corner: () => corner(120, 170, at(-12, 0, hedge('#3f8478', 122)) + at(22, 6, gatepost)),
}
const canvas = (a, b) => (i) =>
  cel('M-33 0V-104H33V0Z', i % 2 ? a : b, { sw: 0.1, s: 0.1, h: 0 }) +
  line('M-32 0V-104M32 0V-104', 3.5, mix(C[a][1], INK, 0.2))
const lappet = (a, b) => (i) => cel('M-32 -118H32V-96Q0 -66 -32 -96Z', i % 2 ? b : a, { sw: 5, s: 6, h: 2 })
const mast =
  cel(R(-8, -150, 16, 154, 6), WOOD, { sw: 5, s: 5, h: 2 }) + cel(E(0, -152, 10), 'gold', { sw: 5, s: 4, h: 2 })
const tent = {
  rim: () =>
    rim(
      190,
      64,
      (i) => canvas('red', 'cream')(i) + lappet('teal', 'cream')(i),
      footShade(),
      line('M-20 0H540', 6) + line('M-20 -118H540', 6) + times(3, (i) => at(i * 256, 2, mast)),
    ),
  side: () =>
    side(
      76,
      64,
      (i) => cel('M-24 0V-74Q0 -96 24 -74V0Z', i % 2 ? 'red' : 'cream', { s: 8, h: 3 }) + (i % 4 ? '' : at(0, 0, mast)),
    ),
  corner: () => corner(110, 240, at(0, 4, cel('M4 -146L46 -132L4 -116Z', 'teal', { sw: 5, s: 4 }) + mast)),
}
const post = (i) => {
  const h = [92, 104, 84, 98, 108, 88, 100, 94][i % 8]
  return (
    cel(`M-21 0V${-h}H21V0Z`, triple('#8a5a4c'), { s: 8, h: 3 }) +
    line(`M-6 ${-h + 30}v26M6 ${-h + 50}v18`, 4, '#5c3548') +
    cel(E(0, -h, 21, 11), triple('#d9a566'), { sw: 5, s: 3, h: 2 }) +
    line(E(0, -h, 9, 4), 3, '#a5683f')
  )
}
const palisade = {
  rim: () => rim(160, 32, post, footShade()),
  side: () => side(64, 32, post),
  corner: () => corner(90, 190, at(0, 4, post(4), 0, 1.4, 1.3)),
}

export const afternoon = {
  1001: {
    name: 'Picnic Meadow',
    ground: '#5c8389',
    patches: sunlit('#5c8389'),
    tile: () => tile('#5c8389', blades('#5c8389', 8)),
    decals: [
      () => tuft('#45666f'),
      () => tuft('#45666f'),
      () => tuft('#85b3a4'),
      () => blossom('#fff6e2', '#ffcb3d'),
      () => stone('#62748a'),
      () => crumbs('#d8c08c', 4),
      () =>
        picture(
          40,
          34,
          line('M20 32Q18 22 20 14', 3.5, '#45666f') +
            fill(E(20, 11, 10, 9), '#dfe9da', 0.75) +
            fill(E(20, 11, 4), '#85b3a4'),
        ),
    ],
    props: [appleTree, picnic, () => parasol('red', 'cream', 24), () => deckchair('teal', 'cream', 30)],
    beyond: () => canopy('#5c8389'),
    ...fence,
  },
  1002: {
    name: 'Fairground Lane',
    ground: '#7d6f5c',
    patches: sunlit('#7d6f5c'),
    tile: () => tile('#7d6f5c', pebbles('#7d6f5c', 4)),
    decals: [
      () => tuft('#635a55'),
      () => stone('#7f7a80'),
      () => crumbs('#efe0b6', 9, 5),
      () =>
        picture(
          64,
          44,
          times(6, (i) =>
            at(
              10 + ((i * 19) % 46),
              8 + ((i * 11) % 29),
              fill('M-4 -2h8v4h-8Z', ['#ad757a', '#b99c65', '#6f9a90', '#9583a8'][i % 4]),
              i * 47,
            ),
          ),
        ),
      () =>
        picture(
          44,
          30,
          at(
            22,
            15,
            fill('M-17 -8H17V-3a3 3 0 0 0 0 6V8H-17V3a3 3 0 0 0 0 -6Z', '#a98f70') +
              line('M-7 -3H7M-7 3H4', 2.5, '#7d6558'),
            -14,
          ),
        ),
      () => picture(60, 34, line('M6 24q10 -18 18 -4t18 -4t12 -8', 4, '#8f7d8f')),
    ],
    props: [booth, carouselHorse, striker, balloons],
    beyond: () => canopy('#7d6f5c', 5),
    ...tent,
  },
  1003: {
    name: 'Barbecue Hill',
    ground: '#7f5d60',
    patches: sunlit('#7f5d60'),
    tile: () => tile('#7f5d60', cracks('#7f5d60', 6)),
    decals: [
      () => tuft('#62475a'),
      () => tuft('#a08272'),
      () => stone('#7d6d80'),
      () => crumbs('#4e3a4c', 7, 7),
      () =>
        picture(
          100,
          56,
          at(
            50,
            28,
            fill(
              blob(40, 18, () => 0.5),
              '#9a8088',
              0.45,
            ) +
              fill(
                blob(24, 10, () => 0.4),
                '#b39aa0',
                0.4,
              ),
          ),
        ),
      () =>
        picture(
          50,
          26,
          at(
            25,
            13,
            fill(`${R(-14, -3, 28, 6, 3)}${E(-15, -4, 5)}${E(-15, 4, 5)}${E(15, -4, 5)}${E(15, 4, 5)}`, '#cdb59c'),
            -18,
          ),
        ),
    ],
    props: [() => deckchair('purple', 'cream', 58), emptyTable, grill, logs],
    beyond: () => canopy('#7f5d60', 7),
    ...palisade,
  },
}
