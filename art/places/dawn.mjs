// Almost Dawn: works around the vane. Machines get older, bigger and quieter. Then the Blanket, an island in nothing.
import { C, cel, E, fill, line, R } from '../kit.mjs'
import {
  at,
  blob,
  cast,
  corner,
  footShade,
  lamp,
  mix,
  picture,
  puddle,
  rim,
  SIDE,
  seam,
  side,
  slabs,
  sow,
  star,
  stone,
  tile,
  times,
  tones,
  triple,
} from './shapes.mjs'

export const RUST = ['#b8683f', '#71364a', '#e49c66']
export const BRASS = ['#dba747', '#925b3a', '#fbe09a']
export const IRON = ['#6f7396', '#454268', '#a7accb']
const GOLD = ['#f0b840', '#a8643a', '#fff0a8']
const PATINA = ['#5fa08f', '#376678', '#a3d8bd']

/** A toothed wheel as a path. */
const gear = (x, y, r, teeth) => {
  const corner = (i) => {
    const [far, angle] = [i % 4 < 2 ? r : r * 0.8, ((i + 0.5) / (teeth * 4)) * 2 * Math.PI]
    return `${(x + Math.cos(angle) * far).toFixed(1)} ${(y + Math.sin(angle) * far).toFixed(1)}`
  }
  return `M${Array.from({ length: teeth * 4 }, (_, i) => corner(i)).join('L')}Z`
}
export const wheel = (x, y, r, teeth, c, sw = 6) =>
  cel(gear(x, y, r, teeth), c, { sw, s: r * 0.12, h: 3 }) +
  line(E(x, y, r * 0.56), 4, c[1]) +
  cel(E(x, y, r * 0.26), 'dark', { sw: sw - 1, s: 3, h: 1 })
const rivets = (points, c) => points.map(([x, y]) => fill(E(x + 1, y + 1, 5), c[1]) + fill(E(x, y, 4), c[2])).join('')

// Grounds
const plates = (ground, across, rows) => {
  const { deep, pale } = tones(ground)
  const [w, h] = [SIDE / across, SIDE / rows]
  const bolt = (x, y) => fill(E(x, y, 4.5), deep, 0.7) + fill(E(x - 1, y - 1, 2.5), pale, 0.5)
  return (
    slabs(ground, across, { rows, joint: 5, round: 7, seed: 14 }) +
    times(across * rows, (i) =>
      [
        [16, 16],
        [w - 16, 16],
        [16, h - 16],
        [w - 16, h - 16],
      ]
        .map(([x, y]) => bolt((i % across) * w + x, Math.floor(i / across) * h + y))
        .join(''),
    )
  )
}
const rustSpots = (ground, seed) =>
  sow(seed, 3, 70, (random, i) =>
    fill(blob(26 + random() * 26, 14 + random() * 12, random), mix(ground, i % 2 ? '#a8532f' : '#43305a', 0.25), 0.5),
  )
/** Wheels that stand still in the dark, and rust that falls upwards. */
const works = (ground) => {
  const low = mix(tones(ground).night, '#1a0f30', 0.5)
  const dim = mix(low, ground, 0.2)
  return tile(
    low,
    sow(41, 3, 130, (random, i) => fill(gear(0, 0, 46 + random() * 46, 9 + (i % 4)), dim) + fill(E(0, 0, 16), low)),
    sow(12, 6, 12, (random) => fill(`M0 ${-6 - random() * 5}L4 0L0 5L-4 0Z`, '#c4684a', 0.25 + random() * 0.3)),
  )
}

// Things of the works
const sunkenGear = (c, teeth = 10) =>
  picture(
    220,
    220,
    cast(108, 200, 96, 8),
    cel(gear(108, 112, 98, teeth), c, { s: 12, h: 5 }),
    line(E(108, 112, 56), 5, c[1]),
    cel(E(108, 112, 26), 'dark', { s: 4, h: 1 }),
    times(5, (i) => fill(E(108 + Math.cos(i * 1.257) * 41, 112 + Math.sin(i * 1.257) * 41, 7), c[1])),
    cel('M8 204Q18 166 56 178Q84 156 118 176Q156 158 176 180Q206 176 212 204Q110 216 8 204Z', triple('#7a5e62'), {
      s: 8,
      h: 4,
    }),
  )
const oilCan = (c) =>
  picture(
    210,
    200,
    cast(88, 184, 56, 24),
    fill(E(176, 178, 24, 8), '#2c1c40', 0.6),
    line('M46 104Q10 96 12 130Q16 158 44 156', 16) + line('M46 104Q10 96 12 130Q16 158 44 156', 6, c[0]),
    cel('M112 96L182 40L192 50L128 122Z', c, { s: 5 }),
    cel('M40 96Q88 68 134 96L144 178Q88 192 32 178Z', c, { s: 12, h: 5 }),
    cel(R(70, 58, 34, 28, 6), c, { sw: 5, s: 5 }),
    cel(E(87, 54, 15, 9), 'red', { sw: 5, s: 3 }),
    cel(`M88 116Q112 146 88 160Q64 146 88 116Z`, 'dark', { sw: 5, s: 3, h: 2 }),
    cel('M190 58q10 16 0 22q-10 -6 0 -22Z', 'dark', { sw: 4, s: 2, h: 1 }),
  )
export const ladder = (c) =>
  picture(
    150,
    220,
    cast(70, 206, 44, 30),
    times(7, (i) => cel(R(38 + i * 1.4, 180 - i * 27, 62 - i * 2, 11, 4), c, { sw: 5, s: 3, h: 2 })),
    cel('M26 208L44 4H56L40 208Z', c, { sw: 5, s: 5 }),
    cel('M100 208L84 12H96L114 208Z', c, { sw: 5, s: 5 }),
  )
const scrap = () =>
  picture(
    220,
    190,
    cast(108, 174, 92, 6),
    wheel(56, 104, 48, 9, BRASS),
    cel('M112 44L176 66L150 150L84 126Z', IRON, { s: 8 }),
    line('M118 64l46 16M112 82l46 16', 5, IRON[1]),
    wheel(170, 128, 38, 8, RUST),
    cel('M10 176Q16 128 58 136Q84 106 116 134Q150 118 170 146Q210 146 212 176Q110 190 10 176Z', RUST, { s: 10, h: 4 }),
    line('M92 166q4 -16 12 -6t12 -6t12 -6t12 -4', 6, IRON[2]),
    rivets(
      [
        [46, 158],
        [74, 150],
        [182, 164],
      ],
      RUST,
    ),
  )
const boiler = () =>
  picture(
    210,
    220,
    fill(E(100, 200, 100, 16), '#ff9636', 0.14),
    cast(100, 204, 72, 12),
    cel(R(84, 4, 32, 56, 5), IRON, { s: 7 }),
    cel(R(76, 2, 48, 14, 5), IRON, { sw: 5, s: 4 }),
    cel('M28 96Q30 40 100 38Q170 40 172 96V196Q100 210 28 196Z', RUST, { s: 14, h: 5 }),
    cel('M24 88Q100 104 176 88V104Q100 120 24 104Z', BRASS, { sw: 5, s: 4 }),
    cel(R(62, 130, 76, 54, 14), IRON, { s: 6 }),
    fill(R(72, 140, 56, 34, 8), '#ff9636') +
      fill('M78 174Q82 150 92 160Q98 142 106 158Q116 148 122 174Z', '#ffe27a') +
      line('M86 140v34M100 140v34M114 140v34', 4.5),
    cel(E(100, 68, 17), 'cream', { sw: 5, s: 4 }),
    line('M100 68l8 -8', 4, C.red[0]),
    rivets(
      [
        [44, 122],
        [156, 122],
        [44, 184],
        [156, 184],
      ],
      RUST,
    ),
  )
const valve = () =>
  picture(
    200,
    210,
    cast(92, 194, 52, 22),
    cel('M70 196V118Q70 84 36 84H14V48H40Q110 48 112 118V196Z', IRON, { s: 10, h: 4 }),
    cel(R(58, 178, 66, 20, 6), IRON, { s: 5 }),
    cel(R(6, 40, 18, 54, 6), IRON, { sw: 5, s: 4 }),
    cel(R(112, 124, 30, 14, 4), IRON, { sw: 5, s: 4 }),
    line('M152 131m-6 -34a34 34 0 1 0 12 0M152 100V162M121 131H183', 15) +
      line(E(152, 131, 32), 15) +
      line('M152 100V162M121 131H183', 6, C.red[0]) +
      line(E(152, 131, 32), 6, C.red[0]),
    cel(E(152, 131, 9), 'gold', { sw: 4, s: 3 }),
  )
/** A tail feather of the vane, stuck in the ground like a spear. */
const vaneFeather = () =>
  picture(
    200,
    220,
    cast(92, 204, 34, 50),
    cel('M97 36L38 8V98L97 134Z', GOLD, { s: 10, h: 5 }),
    cel('M97 36L156 8V98L97 134Z', GOLD, { s: 10, h: 5 }),
    line('M50 38L84 56M50 62L84 80M50 86L84 104M144 38L110 56M144 62L110 80M144 86L110 104', 5, GOLD[1]),
    cel(R(87, 18, 20, 186, 6), GOLD, { s: 6, h: 3 }),
    cel('M60 206Q66 184 96 188Q128 182 138 206Q98 216 60 206Z', 'stone', { s: 6 }),
    fill(E(54, 22, 7, 5) + E(146, 92, 6, 8) + E(97, 150, 5, 9), PATINA[0], 0.85),
  )
const bollard = () =>
  picture(
    170,
    216,
    cast(80, 200, 54, 24),
    cel('M34 196L44 70H118L128 196Q80 208 34 196Z', PATINA, { s: 12, h: 5 }),
    cel('M26 72Q28 24 80 22Q134 24 136 72Q80 90 26 72Z', BRASS, { s: 9, h: 4 }),
    line('M40 128Q80 140 122 128M38 158Q80 170 124 158', 5, PATINA[1]),
    cel('M80 96L98 118L80 140L62 118Z', BRASS, { sw: 5, s: 4 }),
    rivets(
      [
        [50, 66],
        [80, 72],
        [110, 66],
      ],
      BRASS,
    ),
  )

// Borders. Behind each of them runs the red line on the horizon.
const horizon = (y) =>
  fill(`M-20 ${y - 26}H540V-10H-20Z`, '#c2405a', 0.16) + fill(`M-20 ${y - 10}H540V-10H-20Z`, '#e0584f', 0.3)
const beam = (y, h, c) =>
  cel(`M-20 ${y}H540v${h}H-20Z`, c, { s: 6, h: 3 }) +
  rivets(
    Array.from({ length: 9 }, (_, i) => [i * 64, y + h / 2]),
    c,
  )
const gearWall = {
  rim: () =>
    rim(
      170,
      128,
      (i) => wheel(0, -70, i % 2 ? 54 : 68, i % 2 ? 9 : 11, i % 2 ? BRASS : RUST),
      footShade() + horizon(-110) + fill('M-20 -70H540V0H-20Z', '#3a2444'),
      beam(-40, 42, IRON),
    ),
  side: () =>
    side(
      84,
      128,
      (i) => cel('M-14 4V-130H14V4Z', IRON, { sw: 5, s: 6 }) + at(0, -30, wheel(0, 0, 34, 9, i % 2 ? BRASS : RUST)),
    ),
  corner: () => corner(130, 190, cel(R(-24, -90, 48, 96, 6), IRON, { s: 8 }) + wheel(0, -88, 58, 11, BRASS)),
}
const pipe = (i) =>
  cel(R(-20, -124, 40, 126, 4), i % 3 ? IRON : RUST, { s: 9, h: 4 }) +
  cel(R(-26, -84, 52, 16, 5), i % 3 ? IRON : RUST, { sw: 5, s: 4 })
const pipes = {
  rim: () =>
    rim(
      180,
      64,
      pipe,
      footShade() + horizon(-128) + fill('M-20 -124H540V0H-20Z', '#2c1a38'),
      cel('M-20 -50H540V-14H-20Z', BRASS, { s: 8, h: 4 }) +
        times(
          4,
          (i) =>
            cel(R(i * 128 + 20, -56, 18, 48, 5), BRASS, { sw: 5, s: 4 }) +
            (i & 1 ? lamp(i * 128 + 93, -96, 12, '#ff9636') : ''),
        ),
    ),
  side: () =>
    side(
      70,
      128,
      () => cel('M-20 4V-130H20V4Z', BRASS, { s: 8, h: 4 }) + cel(R(-27, -60, 54, 20, 6), BRASS, { sw: 5, s: 4 }),
    ),
  corner: () =>
    corner(
      110,
      200,
      cel(R(-28, -140, 56, 146, 10), BRASS, { s: 10, h: 4 }) +
        cel(R(-37, -152, 74, 24, 8), BRASS, { s: 6 }) +
        cel(R(-37, -50, 74, 22, 8), BRASS, { s: 6 }),
    ),
}
const footing = (i) =>
  cel(R(-62, -96, 124, 98, 8), i % 2 ? BRASS : ['#c08d4c', '#7c4d42', '#ecc887'], { s: 13, h: 5 }) +
  fill(`M-50 -84q14 30 2 46q-10 -10 -8 -40ZM${20 + (i % 3) * 8} -86q10 20 4 34q-10 -8 -10 -32Z`, PATINA[0], 0.75) +
  rivets(
    [
      [-44, -18],
      [44, -18],
      [-44, -78],
      [44, -78],
    ],
    BRASS,
  )
const plinth = {
  rim: () =>
    rim(
      180,
      128,
      footing,
      footShade() + horizon(-134),
      cel('M-20 -126H540V-94H-20Z', BRASS, { s: 8, h: 4 }) +
        times(8, (i) => cel(`M${i * 64 + 20} -94h24l-12 18Z`, BRASS, { sw: 4, s: 3 })),
    ),
  side: () =>
    side(
      84,
      128,
      (i) =>
        cel(R(-28, -128, 56, 130, 8), i % 2 ? BRASS : ['#c08d4c', '#7c4d42', '#ecc887'], { s: 10, h: 4 }) +
        rivets(
          [
            [0, -20],
            [0, -104],
          ],
          BRASS,
        ),
    ),
  corner: () =>
    corner(
      120,
      210,
      cel(R(-42, -140, 84, 146, 8), BRASS, { s: 12, h: 5 }) +
        cel('M-50 -138L0 -178L50 -138Z', GOLD, { s: 8, h: 4 }) +
        rivets(
          [
            [-28, -18],
            [28, -18],
            [-28, -118],
            [28, -118],
          ],
          BRASS,
        ),
    ),
}

// Crumbs of the works
export const flakes = (a, b) =>
  picture(
    54,
    40,
    fill('M8 26L18 16L24 26L14 34ZM34 14L44 8L48 18L38 22Z', a, 0.85) + fill('M28 32L36 28L40 36Z', b, 0.8),
  )
export const nut = (c) =>
  picture(
    34,
    28,
    fill('M10 4H24L32 14L24 24H10L2 14Z', mix(c, '#1c1440', 0.3)) +
      fill('M10 2H24L32 12L24 22H10L2 12Z', c) +
      fill(E(17, 12, 6, 5), mix(c, '#1c1440', 0.5)),
  )
const screw = (c) =>
  picture(
    50,
    24,
    at(25, 12, fill('M-20 -7H-12V7H-20Z', c) + fill('M-12 -4H12L20 0L12 4H-12Z', mix(c, '#1c1440', 0.2)), 20),
  )
const spring = (c) => picture(60, 28, line('M6 20q4 -18 10 -4t10 -2t10 -2t10 -2t8 -2', 4, c))

// The Blanket
const quilt = (ground) => {
  const { dark, deep, light, pale } = tones(ground)
  const patch = (i) =>
    [ground, light, ground, dark, mix(ground, '#4f6a8c', 0.22), ground, mix(ground, '#8c4f78', 0.22)][
      (i * 5 + Math.floor(i / 4) * 2) % 7
    ]
  const seams = times(5, (i) => `M0 ${i * 128}H${SIDE}M${i * 128} 0V${SIDE}`)
  const stitches = seam(
    times(4, (i) => `M0 ${i * 128 + 10}H${SIDE}M${i * 128 + 10} 0V${SIDE}`),
    pale,
    '12 10.2609',
  )
  return tile(
    ground,
    times(16, (i) => fill(`M${(i % 4) * 128} ${Math.floor(i / 4) * 128}h128v128h-128Z`, patch(i), 0.8)),
    line(seams, 4, mix(ground, deep, 0.6)),
    stitches,
  )
}
const nothing = () =>
  tile(
    '#1d1236',
    sow(3, 4, 12, (random, i) =>
      fill(i % 4 ? E(0, 0, 1.5 + random() * 2) : star(0, 0, 9, 4, 0.3), '#cdb8ff', 0.2 + random() * 0.3),
    ),
  )
const sheetedClock = () =>
  picture(
    200,
    220,
    cast(98, 204, 70, 16),
    cel(
      'M44 58Q46 14 98 12Q152 14 154 58Q158 130 178 200Q160 188 146 204Q128 188 110 206Q94 190 76 206Q60 190 44 204Q34 190 20 200Q42 130 44 58Z',
      'pale',
      {
        s: 13,
        h: 5,
      },
    ),
    line('M70 100Q62 150 66 186M126 100Q136 150 134 184M98 116V188', 5, C.pale[1]),
    fill(E(98, 62, 36), C.pale[1], 0.45) +
      line('M98 62V40M98 62L112 70', 6, '#9a86c4') +
      times(4, (i) => fill(E(98 + Math.cos(i * 1.571) * 28, 62 + Math.sin(i * 1.571) * 28, 3), '#9a86c4')),
  )
const present = () =>
  picture(
    190,
    190,
    cast(92, 174, 70, 16),
    cel(R(26, 78, 132, 98, 8), 'teal', { s: 11, h: 4 }),
    cel(R(80, 78, 24, 98, 2), 'gold', { sw: 5, s: 5 }),
    cel(R(16, 56, 152, 34, 8), 'teal', { s: 6, h: 3 }),
    cel(R(80, 56, 24, 34, 2), 'gold', { sw: 5, s: 4 }),
    cel('M92 54Q52 60 44 34Q52 8 92 54ZM92 54Q132 60 140 34Q132 8 92 54Z', 'gold', { s: 6 }),
    cel(E(92, 50, 12), 'gold', { sw: 5, s: 4 }),
    cel('M120 92L146 104L138 124L112 112Z', 'cream', { sw: 4, s: 3 }),
  )
const oneStep = () =>
  picture(
    210,
    200,
    cast(72, 184, 60, 8),
    [
      [84, 74, 70],
      [128, 48, 52],
      [170, 24, 44],
    ]
      .map(([x, y, h]) => cel(R(x, y, 11, h, 5), 'cream', { sw: 5, s: 4 }))
      .join(''),
    cel('M14 146L34 124H136L122 146Z', 'purple', { sw: 5, s: 4 }),
    cel('M14 146H122V186H14Z', 'plum', { s: 9 }),
    cel('M122 146L136 124V166L122 186Z', 'dark', { sw: 5, s: 4 }),
    cel('M46 146L62 124H100L88 146V186H46Z', 'red', { sw: 5, s: 6 }),
    cel(R(22, 78, 16, 92, 6), 'gold', { sw: 5, s: 5 }),
    cel('M28 96L198 4L204 16L34 112Z', 'gold', { s: 5, h: 3 }),
    cel(E(30, 76, 15), 'gold', { s: 5 }),
  )
const hem = (i) =>
  cel(
    'M-34 -6V-40Q0 -62 34 -40V-6Q0 16 -34 -6Z',
    i % 2 ? ['#7a62a0', '#4a3478', '#a68fcb'] : ['#6c5592', '#422d6e', '#967ebd'],
    { s: 8, h: 4 },
  ) + line('M-20 -30Q0 -42 20 -30', 3.5, '#b8a3da')
const blanketHem = {
  rim: () =>
    rim(
      110,
      64,
      hem,
      fill('M-20 -84H540V-30H-20Z', '#ff7a8a', 0.16) +
        fill('M-20 -72H540V-30H-20Z', '#ff9a7a', 0.4) +
        fill('M-20 -62H540V-30H-20Z', '#ffd79a'),
    ),
  side: () =>
    side(
      84,
      64,
      (i) => hem(i),
      fill('M-4 0H40V512H-4Z', '#ff7a8a', 0.16) +
        fill('M2 0H40V512H2Z', '#ff9a7a', 0.4) +
        fill('M8 0H40V512H8Z', '#ffd79a'),
    ),
  corner: () =>
    corner(
      120,
      130,
      fill(E(0, -34, 44), '#ffd79a') +
        cel(E(0, -34, 36), ['#8a72b0', '#4a3478', '#b8a3da'], { s: 9, h: 4 }) +
        cel(E(0, -36, 13), 'gold', { sw: 5, s: 4 }),
    ),
}
const thread = (c) => picture(70, 34, line('M6 24Q20 2 32 18T62 12', 3.5, c))
const lint = (c) => picture(40, 28, fill(E(14, 16, 9, 7) + E(26, 13, 8, 6), c, 0.5))
const starPatch = (c, thin) => picture(56, 54, fill(star(28, 28, 22), c) + seam(star(28, 28, 16), thin, '5 4', 0.9))

export const dawn = {
  4001: {
    name: 'Scrap Terraces',
    ground: '#7e6558',
    tile: () => tile('#7e6558', plates('#7e6558', 4, 4), rustSpots('#7e6558', 5)),
    decals: [
      () => flakes('#a5613f', '#5e4450'),
      () => nut('#8d8790'),
      () => screw('#93858a'),
      () => spring('#5f4a50'),
      () => puddle('#6a5354', '#937c80', 3),
      () => stone('#7d7480'),
    ],
    props: [scrap, () => sunkenGear(BRASS), () => ladder(RUST), () => oilCan(PATINA)],
    beyond: () => works('#7e6558'),
    ...gearWall,
  },
  4002: {
    name: 'Boiler Halls',
    ground: '#62464c',
    tile: () => tile('#62464c', plates('#62464c', 2, 4), rustSpots('#62464c', 8)),
    decals: [
      () => flakes('#8f4f3d', '#4a3040'),
      () => nut('#7d6f7c'),
      () => puddle('#533a45', '#7c5f6a', 6),
      () => screw('#7f6c74'),
      () => stone('#4f4050'),
    ],
    props: [boiler, valve, () => oilCan(BRASS), () => sunkenGear(RUST, 12)],
    beyond: () => works('#62464c'),
    ...pipes,
  },
  4003: {
    name: 'Foot of the Vane',
    ground: '#7d5359',
    tile: () => tile('#7d5359', slabs('#7d5359', 2, { joint: 5, round: 16, seed: 4 }), rustSpots('#7d5359', 11)),
    decals: [
      () => flakes('#a85a42', '#5c3a4a'),
      () => flakes('#b98a4e', '#8a4a44'),
      () => stone('#7a6070'),
      () => puddle('#6f4a53', '#976d74', 4),
      () => nut('#9a7b62'),
    ],
    props: [vaneFeather, bollard, () => sunkenGear(PATINA, 14), () => ladder(BRASS)],
    beyond: () => works('#7d5359'),
    ...plinth,
  },
  5001: {
    name: 'Blanket',
    ground: '#5f4c78',
    tile: () => quilt('#5f4c78'),
    decals: [
      () => thread('#8d78a8'),
      () => lint('#9c88b8'),
      () => starPatch('#6d5a8a', '#9c88b8'),
      () => thread('#4b3a63'),
      () => lint('#7a6796'),
    ],
    props: [sheetedClock, present, oneStep],
    beyond: nothing,
    ...blanketHem,
  },
}
