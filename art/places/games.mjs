// The places of the mini-games and the practice ground. They last seconds: one idea each.
import { C, cel, E, fill, INK, line, R } from '../kit.mjs'
import { blades, canopy, cracks, hedge, pebbles, WOOD } from './afternoon.mjs'
import { BRASS, flakes, IRON, ladder, nut, RUST, wheel } from './dawn.mjs'
import { bricks, leaf, paws, ripple } from './evening.mjs'
import {
  at,
  blossom,
  boards,
  bunting,
  cast,
  coat,
  corner,
  crumbs,
  FOOT,
  footShade,
  lamp,
  mix,
  patches,
  picture,
  pool,
  puddle,
  rim,
  SIDE,
  seam,
  seeded,
  side,
  slabs,
  sow,
  spots,
  star,
  stone,
  stripes,
  tile,
  times,
  tones,
  triple,
  tuft,
} from './shapes.mjs'

// Treasure Bunny
const clover = (c) => fill(E(-5, 0, 5) + E(5, 0, 5) + E(0, -7, 5), c) + line('M0 0q1 6 -2 9', 2.5, c)
/**
 * Later shapes paint over earlier ones, so the order is part of the drawing. The earth mound comes
 * last because it has to hide the tip of the root, which runs down to y 192 while the mound starts
 * near y 165.
 */
const carrot = () =>
  picture(
    170,
    210,
    cast(82, 194, 56, 18),
    cel('M70 70Q46 10 66 8Q84 30 82 66Q92 20 116 14Q122 40 96 72Z', 'green', { s: 6 }),
    cel('M34 92Q40 62 82 62Q126 62 130 92Q128 150 116 192H48Q36 150 34 92Z', 'orange', { s: 13, h: 5 }),
    line('M40 108h22M98 126h26M44 150h18', 5, C.orange[1]),
    cel('M14 196Q22 168 48 178Q82 160 112 176Q142 168 152 196Q82 208 14 196Z', 'brown', { s: 7 }),
  )
/**
 * The line sags from y 60 at both posts to y 76 in the middle, halfway to its control point at 92.
 * That is why the shirts are pinned at y 78; if the curve changes, that height has to follow it.
 */
const laundry = () => {
  const shirt = (x, c) => at(x, 78, cel('M-14 0H14L26 12L18 24L12 18V42H-12V18L-18 24L-26 12Z', c, { sw: 5, s: 4 }))
  return picture(
    220,
    170,
    cast(26, 154, 14, 14),
    cast(192, 154, 14, 10),
    cel(R(18, 44, 12, 112, 5), WOOD, { sw: 5, s: 4 }),
    cel(R(188, 44, 12, 112, 5), WOOD, { sw: 5, s: 4 }),
    line('M24 60Q108 92 194 60', 4),
    shirt(64, 'teal'),
    cel('M96 82h28l4 38h-12l-6 -20l-6 20H92Z', 'red', { sw: 5, s: 4 }),
    shirt(154, 'cream'),
  )
}
/**
 * The mound goes down first, then the door, its planks and its knob, then the ears over the top of
 * the mound. The door's foot at y 168 lies within the mound's lower edge, so the two end on the
 * same ground.
 */
const burrowDoor = () =>
  picture(
    200,
    180,
    cast(98, 164, 84, 8),
    cel('M12 166Q14 40 98 34Q184 40 188 166Q98 178 12 166Z', triple('#6f9a58'), { s: 14, h: 5 }),
    cel('M58 168V116Q62 78 98 78Q136 78 138 116V168Z', WOOD, { s: 7 }),
    line('M84 82V168M112 82V168', 4, WOOD[1]),
    cel(E(124, 128, 6), 'gold', { sw: 4, s: 2 }),
    cel('M82 62Q70 20 84 16Q96 34 96 58Q100 30 114 18Q126 26 112 62Z', 'white', { sw: 5, s: 5 }),
    line('M32 128q6 -10 14 -2M148 96q6 -10 14 -2', 5, '#3d6a55'),
  )
/**
 * Drawn about its own foot: x 0 is the middle of the post and negative y is up, so the post runs
 * from -74 to 4. Leaves sprout when i divides by three, so posts 0, 3 and 6 carry them, and so
 * does the corner, which passes 0.
 */
const wattleUnit = (i) =>
  cel(R(-7, -74, 14, 78, 5), WOOD, { sw: 5, s: 4 }) +
  (i % 3 ? '' : at(0, -74, cel('M0 0Q-16 -20 -6 -26Q2 -18 2 -8Q6 -24 16 -22Q16 -8 4 0Z', 'green', { sw: 4, s: 3 })))
/** A willow rod woven in front of and behind the posts. */
const osier = (y, up) => {
  // The comparison is strict, so up must be the number 0 or 1; with true or false the test would
  // fail for each i and all the bends would go the same way. With up 0, even stretches bow down by
  // 12 and odd ones up by 12.
  const bend = (i) => ((i & 1) === up ? 12 : -12)
  // Ten stretches of 64 run from x -40 to 600. The first has its control point at -8 and ends at
  // 24, the last ends at 9 * 64 + 24 = 600, where the V of the return path starts.
  const there = times(10, (i) => `Q${i * 64 - 8} ${y + bend(i)} ${i * 64 + 24} ${y}`)
  // The lower edge, walked from right to left. Stretch i here lies under stretch 9 - i of the
  // upper edge, which has the other parity, so the bend is subtracted to keep both edges parallel
  // and the rod 13 thick. An odd number of stretches would break this.
  const back = times(10, (i) => `Q${568 - i * 64} ${y + 13 - bend(i)} ${536 - i * 64} ${y + 13}`)
  return cel(`M-40 ${y}${there}V${y + 13}${back}Z`, triple('#a97c54'), { sw: 5, s: 4 })
}
const wattle = {
  // Nine hedges stand at x 0 to 512, both ends included. They go in the fourth argument, behind
  // the posts, and the rods in the fifth, in front of them. The middle rod gets 1 where its
  // neighbours get 0, so adjoining rods bow in opposite directions.
  rim: () =>
    rim(
      120,
      64,
      wattleUnit,
      footShade() + times(9, (i) => at(i * 64, -4, hedge('#5c8a55', 78))),
      osier(-60, 0) + osier(-40, 1) + osier(-20, 0),
    ),
  side: () => side(96, 64, (i) => at(-8, 0, hedge('#5c8a55', 80)) + at(30, 0, wattleUnit(i))),
  // The post is added after the hedge so that it stands in front. Index 0 is passed on purpose of
  // its result: it is one of the indexes that give a post with leaves.
  corner: () => corner(120, 160, hedge('#5c8a55', 112) + at(26, 4, wattleUnit(0))),
}

// Scatter Coins
const press = () =>
  picture(
    210,
    220,
    cast(100, 204, 78, 12),
    cel(R(26, 168, 148, 36, 8), IRON, { s: 9 }),
    cel(R(32, 50, 22, 126, 5), IRON, { s: 7 }),
    cel(R(146, 50, 22, 126, 5), IRON, { s: 7 }),
    cel(R(22, 40, 156, 28, 8), IRON, { s: 7 }),
    cel(R(89, 16, 22, 104, 4), BRASS, { sw: 5, s: 5 }),
    line('M90 78l20 8M90 92l20 8M90 106l20 8', 4, BRASS[1]),
    cel(R(18, 8, 164, 15, 7), BRASS, { sw: 5, s: 4 }),
    cel(E(20, 16, 13), 'red', { sw: 5, s: 4 }),
    cel(E(180, 16, 13), 'red', { sw: 5, s: 4 }),
    cel(R(68, 116, 64, 24, 6), 'steel', { s: 5 }),
    cel(R(72, 154, 56, 16, 5), 'steel', { sw: 5, s: 4 }),
  )
/**
 * The colour given fills the mouth, which is what makes the same bucket hold different things in
 * two of the places. The handle comes before the body so that its ends vanish behind the rim. It
 * is one path drawn twice, 14 wide and then 5 wide in metal, which leaves a border of 4.5 on
 * either side.
 */
const bucket = (inside) =>
  picture(
    170,
    190,
    cast(80, 172, 48, 22),
    line('M34 72Q80 -10 128 72', 14) + line('M34 72Q80 -10 128 72', 5, IRON[2]),
    cel('M28 74H134L120 168Q80 180 42 168Z', 'steel', { s: 12, h: 4 }),
    line('M33 104Q80 116 129 104M38 142Q80 154 124 142', 5, C.steel[1]),
    cel(E(81, 74, 53, 17), inside, { s: 4 }),
  )
/**
 * The upper sack, with its foot at y 122, is drawn first, and the two at y 160 then cover its
 * lower part. Reversing the order would set it in front of the pile.
 */
const sacks = () => {
  // The origin is the middle of the sack's foot and y grows downwards, so the mouth is at -80. The
  // red tie is drawn after the cloth, over the neck at -62.
  const sack = (x, y, c) =>
    at(
      x,
      y,
      cel('M-16 -62Q-50 -40 -44 -4Q0 10 44 -4Q50 -40 16 -62L24 -80H-24Z', c, { s: 9, h: 3 }) +
        line('M-18 -62H18', 7, C.red[0]) +
        line(`${E(0, -28, 12)}`, 4, C.brown[1]),
    )
  return picture(
    210,
    180,
    cast(104, 164, 90, 8),
    sack(104, 122, 'bone'),
    sack(58, 160, 'cream'),
    sack(150, 160, 'cream'),
  )
}
const mintWall = {
  // The brick sheet is 124 by 106 and is shifted to -62, -102, so it fills the outline from -62 to
  // 62 with a little to spare at the foot. Odd units get a barred window and even ones stay plain.
  // The coping is a single bar from -20 to 540, laid in front so that it runs unbroken over the
  // joints.
  rim: () =>
    rim(
      150,
      128,
      (i) =>
        coat('M-62 0V-104H62V0Z', '#96805e', at(-62, -102, bricks(124, 106, '#6e5552')), { s: 8 }) +
        (i & 1
          ? cel('M-24 0V-52Q-22 -78 0 -78Q22 -78 24 -52V0Z', 'dark', { s: 5 }) + line('M-8 -4V-70M8 -4V-70', 5, IRON[0])
          : ''),
      footShade(),
      cel('M-20 -118H540V-96H-20Z', 'stone', { s: 5 }),
    ),
  side: () => side(70, 64, () => cel('M-20 0V-66H20V0Z', 'stone', { s: 7 })),
  // The cap is 74 wide on a shaft of 56, so it juts out by 9 on both sides. It comes second
  // because it has to cover the top of the shaft: the cap reaches down to -116 and the shaft
  // starts at -124.
  corner: () =>
    corner(
      100,
      190,
      cel(R(-28, -124, 56, 130, 6), 'stone', { s: 9 }) + cel(R(-37, -138, 74, 22, 6), 'stone', { s: 5 }),
    ),
}

// Bullfighting Arena
const redCloth = () =>
  picture(
    190,
    200,
    cast(40, 184, 20, 40),
    cel(R(30, 22, 13, 162, 5), WOOD, { sw: 5, s: 4 }),
    cel(R(20, 24, 150, 12, 5), WOOD, { sw: 5, s: 4 }),
    cel('M46 36H166Q158 90 172 142Q148 128 134 146Q116 130 96 148Q78 132 50 146Q56 90 46 36Z', 'red', { s: 13, h: 5 }),
    line('M78 48Q72 90 80 128M110 48Q106 90 114 130M140 48Q136 84 142 126', 5, C.red[1]),
  )
/**
 * c must be a colour name found in C, since the stave lines look up C[c][1]; a list made by triple
 * would fail here. The props list calls this through an arrow without arguments, so whatever a
 * caller passes cannot land in c and replace the default.
 */
const barrel = (c = 'brown') =>
  picture(
    150,
    180,
    cast(72, 164, 48, 22),
    cel('M30 40Q12 100 32 160Q72 174 112 160Q132 100 114 40Z', c, { s: 12, h: 4 }),
    line('M56 50Q48 100 56 164M88 50Q96 100 88 164', 4, C[c][1]),
    cel('M22 66Q72 82 122 66V82Q72 98 20 82Z', 'steel', { sw: 5, s: 3 }),
    cel('M22 124Q72 140 122 124L120 140Q72 156 25 140Z', 'steel', { sw: 5, s: 3 }),
    cel(E(72, 40, 43, 14), WOOD, { s: 4 }),
  )
/**
 * The hats share an origin near the brim, with the crown upwards, so the watchers' heads and the
 * rack can both use them. They are picked by position: 0 has the wide brim, 1 is the tall one, 2
 * is the cap with a bobble. Reordering them changes both pictures.
 */
const HATS = [
  (c) =>
    cel('M-30 -2Q0 10 30 -2Q26 -10 16 -10Q18 -34 0 -34Q-18 -34 -16 -10Q-26 -10 -30 -2Z', c, { sw: 5, s: 5 }) +
    line('M-15 -12Q0 -6 15 -12', 4, C.red[0]),
  (c) => cel('M-24 0V-8H-15V-40H15V-8H24V0Z', c, { sw: 5, s: 5 }) + line('M-14 -14H14', 5, C.gold[0]),
  (c) => cel('M-22 0Q-24 -28 0 -28Q24 -28 22 0Z', c, { sw: 5, s: 5 }) + cel(E(0, -30, 7), 'cream', { sw: 4, s: 2 }),
]
/**
 * Hat shape repeats after three and colour after four, so twelve watchers pass before a pair comes
 * back. Watcher 5 stands at x 6, y -110 and wears hat 2 in the second colour, dark. Watchers whose
 * index divides by three sit 8 lower, which breaks up the row.
 */
const watcher = (i) =>
  at(
    i % 2 ? 6 : -6,
    i % 3 ? -110 : -102,
    cel('M-20 20V-2Q0 -16 20 -2V20Z', 'skin', { sw: 5, s: 5 }) +
      fill(E(-8, 4, 3, 5) + E(8, 4, 3, 5), INK) +
      HATS[i % 3](['purple', 'dark', 'teal', 'gold'][i % 4]),
  )
/**
 * At 64 wide the panel equals the step used by the arena's rim, so neighbouring panels meet
 * without a gap. Changing one of the two numbers means changing the other.
 */
const barrier = (i) => cel(R(-32, -80, 64, 82, 3), i % 2 ? triple('#b8554f') : triple('#d9b983'), { sw: 5, s: 8, h: 3 })
const arena = {
  // A watcher is drawn before its barrier, and the dark band goes behind both, where it fills the
  // space between the heads. The wooden rail comes in front to cover the line where heads and
  // panels meet. The height of 190 leaves room for the tall hat, which reaches -110 - 40 = -150.
  rim: () =>
    rim(
      190,
      64,
      (i) => watcher(i) + barrier(i),
      footShade() + fill('M-20 -100H540V0H-20Z', '#3a2444'),
      cel('M-20 -88H540V-74H-20Z', WOOD, { sw: 5, s: 4 }),
    ),
  side: () =>
    side(72, 64, (i) => cel(R(-20, -64, 40, 66, 4), i % 2 ? triple('#b8554f') : triple('#d9b983'), { sw: 5, s: 7 })),
  // The pennant starts at x 4, inside the pole that spans -10 to 10, and is drawn first. The pole
  // then hides its straight edge, so it looks fastened and not stuck on.
  corner: () =>
    corner(
      110,
      240,
      cel('M4 -186L50 -170L4 -152Z', 'gold', { sw: 5, s: 4 }) + cel(R(-10, -190, 20, 196, 6), WOOD, { s: 6 }),
    ),
}
/**
 * The arms are one path drawn at 14 and again at 5, which gives wood with a dark border; both
 * copies must be edited together. The side hats are set 6 to 10 below the arm ends, so that they
 * hang over them. The arm at 40, 56, for example, carries the hat at 38, 62.
 */
const hatRack = () =>
  picture(
    180,
    216,
    cast(88, 200, 44, 20),
    cel(R(80, 30, 15, 170, 6), WOOD, { s: 5 }),
    cel(E(88, 200, 42, 11), WOOD, { s: 4 }),
    line('M88 74L40 56M88 74L136 56M88 124L46 108M88 124L132 108', 14) +
      line('M88 74L40 56M88 74L136 56M88 124L46 108M88 124L132 108', 5, WOOD[0]),
    at(88, 48, HATS[1]('dark')),
    at(38, 62, HATS[0]('gold')),
    at(138, 62, HATS[2]('teal')),
    at(42, 118, HATS[2]('red')),
    at(136, 118, HATS[0]('purple')),
  )

// Dodge Bullets
const target = () =>
  picture(
    190,
    216,
    cast(90, 200, 50, 20),
    cel('M58 130L40 200H56L80 130ZM122 130L140 200H124L100 130Z', WOOD, { sw: 5, s: 4 }),
    cel(E(90, 88, 74), 'cream', { s: 12, h: 4 }),
    cel(E(90, 88, 52), 'blue', { sw: 5, s: 7 }),
    cel(E(90, 88, 31), 'cream', { sw: 5, s: 5 }),
    cel(E(90, 88, 13), 'gold', { sw: 5, s: 3 }),
  )
/**
 * The base is drawn last, because it covers the bottom of the rod, which stops at y 184, the
 * middle of the base. The eye is a dark oval with a small white spot shifted up and to the left.
 */
const tinDuck = () =>
  picture(
    190,
    200,
    cast(90, 184, 30, 24),
    cel(R(82, 120, 15, 64, 4), IRON, { sw: 5, s: 4 }),
    cel(
      'M22 92Q18 66 34 66Q46 84 74 78H96Q84 36 118 28Q150 30 148 62L172 70Q168 84 144 82Q156 134 112 138H66Q26 136 22 92Z',
      'gold',
      { s: 12, h: 5 },
    ),
    cel('M56 98Q80 86 104 100Q98 122 74 122Q58 116 56 98Z', 'orange', { sw: 5, s: 5 }),
    fill(E(124, 54, 6, 8), INK) + fill(E(122, 51, 2.5), '#fff'),
    cel(E(90, 184, 40, 11), IRON, { s: 4 }),
  )
/**
 * Built from back to front: legs, stock, barrel, muzzle ring, cork. The cork starts at x 194, two
 * units inside the ring that ends at 196, so no gap opens between them.
 */
const corkGun = () =>
  picture(
    220,
    170,
    cast(108, 154, 74, 10),
    cel('M88 104L70 152H84L104 110ZM120 104L138 152H124L106 110Z', WOOD, { sw: 5, s: 4 }),
    cel('M10 96Q40 62 92 66L94 98Q52 100 26 128Z', WOOD, { s: 8 }),
    cel(R(84, 58, 104, 24, 6), IRON, { s: 7 }),
    cel(R(180, 54, 16, 32, 5), IRON, { sw: 5, s: 4 }),
    cel(R(194, 60, 18, 20, 6), triple('#d9a566'), { sw: 5, s: 4 }),
    cel(R(100, 44, 34, 14, 5), 'red', { sw: 5, s: 3 }),
  )
/**
 * Returns a function, so that the result can serve directly as a unit of the rim; it takes no
 * index, and its waves are therefore identical. y lifts the whole crest: with 34 the left edge
 * rises to -34 and the upper control point lies at -68. The wave is 66 wide on a step of 64, so
 * neighbours overlap by 2.
 */
const wave = (c, y) => () =>
  cel(
    `M-33 0V${-y}Q-16 ${-y - 6} -8 ${-y - 26}Q24 ${-y - 34} 28 ${-y - 10}Q14 ${-y - 18} 12 ${-y - 4}Q18 ${-y + 4} 33 ${-y}V0Z`,
    c,
    { sw: 5, s: 7, h: 3 },
  )
const gallery = {
  // The back row is shifted by half a step to -32 and raised by 22, so its crests show between the
  // front ones. Nine are needed: the last is centred on 480 and reaches 513, just past 512. The
  // extra pair of brackets after wave draws the wave at once, where the front row hands over the
  // function itself.
  rim: () =>
    rim(
      170,
      64,
      wave('blue', 34),
      footShade() + fill('M-20 -124H540V0H-20Z', '#3d3a70') + times(9, (i) => at(i * 64 - 32, -22, wave('navy', 44)())),
      cel('M-20 -138H540V-116H-20Z', 'red', { s: 5 }) +
        times(8, (i) => lamp(i * 64 + 32, -127, 8)) +
        cel('M-20 -14H540V2H-20Z', WOOD, { sw: 5, s: 4 }),
    ),
  // Lamps go on the odd panels, which are the red ones; both choices hang on the same i % 2 and
  // have to stay in step.
  side: () =>
    side(
      72,
      64,
      (i) => cel(R(-20, -66, 40, 68, 4), i % 2 ? 'red' : 'cream', { sw: 5, s: 7 }) + (i % 2 ? lamp(0, -32, 8) : ''),
    ),
  corner: () => corner(100, 200, cel(R(-23, -140, 46, 146, 6), 'red', { s: 8 }) + lamp(0, -142, 16)),
}

// Legend of Night
const tent = () =>
  picture(
    220,
    210,
    pool(112, 196, 104, 14),
    cast(108, 192, 92, 8),
    cel('M108 20L206 190Q108 204 12 190Z', triple('#c98a4e'), { s: 14, h: 5 }),
    cel('M108 40L140 196H76Z', ['#ffd070', '#ff9f4a', '#fff0b0'], { sw: 5, s: 6 }),
    cel('M108 36L82 196L54 194Z', triple('#c98a4e'), { sw: 5, s: 6 }),
    line('M100 8L112 30M118 8L104 30', 6),
    cel(R(144, 112, 24, 20, 4), 'teal', { sw: 4, s: 3 }),
  )
/**
 * The logs follow the flames and hide their flat base at y 190, and the pot follows the logs. The
 * flames reach y 134 and the pot goes down to 138, so their tips disappear under it and it seems
 * to hang in the fire.
 */
const kettle = () =>
  picture(
    190,
    216,
    pool(92, 194, 92, 20),
    cast(92, 196, 50, 10),
    line('M92 22L34 196M92 22L150 196', 14) + line('M92 22L34 196M92 22L150 196', 5, WOOD[0]),
    line('M92 24V72', 4),
    cel('M64 190Q58 160 78 154Q82 134 98 140Q100 160 116 162Q126 176 118 190Z', 'gold', { s: 5, h: 4 }),
    cel('M58 196L126 182L130 194L62 206ZM126 196L58 182L54 194L122 206Z', 'brown', { sw: 5, s: 4 }),
    cel('M56 98Q58 72 92 72Q126 72 128 98Q132 130 114 138H70Q52 130 56 98Z', IRON, { s: 9, h: 4 }),
    cel('M126 100L154 86L158 96L128 120Z', IRON, { sw: 5, s: 4 }),
    cel(E(92, 70, 12, 8), 'red', { sw: 5, s: 3 }),
  )
/**
 * The eyes come from a list of two x values and are joined with an empty string, since turning the
 * list into text directly would put a comma between them. The beak is centred on 82, halfway
 * between 60 and 104. Both highlights are moved left by 3, so that the light falls from one side.
 */
const owl = () =>
  picture(
    170,
    216,
    cast(82, 200, 50, 24),
    cel('M38 198L46 138H118L128 198Q82 210 38 198Z', 'brown', { s: 9 }),
    cel(E(82, 138, 37, 12), triple('#d9a566'), { sw: 5, s: 4 }),
    cel('M36 24Q52 40 82 36Q112 40 128 24Q136 60 130 94Q118 138 82 138Q46 138 34 94Q28 60 36 24Z', triple('#8d78b8'), {
      s: 12,
      h: 5,
    }),
    cel('M54 96Q82 82 110 96Q108 128 82 130Q56 128 54 96Z', 'cream', { sw: 5, s: 5 }),
    [60, 104]
      .map(
        (x) => cel(E(x, 68, 20), 'cream', { sw: 5, s: 4 }) + fill(E(x, 69, 9, 11), INK) + fill(E(x - 3, 64, 4), '#fff'),
      )
      .join(''),
    cel('M76 78H88L82 92Z', 'gold', { sw: 4, s: 2 }),
  )
/**
 * Height runs through four values and colour through two, so a given height keeps its colour. The
 * tiers are fractions of h while the hem stays at -12: with 150 the notches lie at -90 and -48.
 * Because the hem is fixed, the same stretch of trunk shows under a tall tree and a short one. At
 * 92 wide the trees overlap on the rim's step of 64.
 */
const fir = (i) => {
  const [h, c] = [[150, 128, 162, 136][i % 4], ['#3c6a72', '#35606c'][i % 2]]
  return (
    cel(R(-8, -16, 16, 18, 3), 'brown', { sw: 5, s: 4 }) +
    cel(
      `M0 ${-h}L26 ${-h * 0.6}H16L38 ${-h * 0.32}H26L46 -12H-46L-26 ${-h * 0.32}H-38L-16 ${-h * 0.6}H-26Z`,
      triple(c),
      { s: 10, h: 4 },
    )
  )
}
const firs = {
  rim: () => rim(200, 64, fir, footShade(20)),
  side: () => side(104, 64, (i) => at(i % 2 ? 3 : -8, 0, fir(i))),
  // Tree 2 is the tallest at 162, and the scale of 1.15 brings it to about 186, which still fits
  // the picture height of 230. The shift of 4 sets its foot slightly lower.
  corner: () => corner(130, 230, at(0, 4, fir(2), 0, 1.15)),
}

// Machina City
const checkers = (ground) =>
  times(16, (i) =>
    (i + (i >> 2)) & 1 ? fill(`M${(i % 4) * 128} ${(i >> 2) * 128}h128v128h-128Z`, tones(ground).light, 0.9) : '',
  ) +
  line(
    times(5, (i) => `M0 ${i * 128}H${SIDE}M${i * 128} 0V${SIDE}`),
    4,
    mix(ground, tones(ground).deep, 0.5),
  )
/**
 * The cord and the prongs come before the body, which hides where they enter it. The cord is one
 * path drawn 20 wide and then 9 wide, leaving a dark border of 5.5 on both sides.
 */
const plug = () =>
  picture(
    200,
    200,
    cast(108, 184, 60, 12),
    line('M100 120Q100 176 50 176T12 150', 20) + line('M100 120Q100 176 50 176T12 150', 9, IRON[0]),
    cel(R(72, 14, 15, 42, 4), 'gold', { sw: 5, s: 4 }),
    cel(R(116, 14, 15, 42, 4), 'gold', { sw: 5, s: 4 }),
    cel('M48 52H156L150 106Q142 142 102 142Q62 142 54 106Z', 'cream', { s: 12, h: 4 }),
    line('M82 92q7 6 14 0M110 92q7 6 14 0M96 112q6 5 12 0', 5),
  )
/**
 * The faint halo goes behind the bulb and the wires go in front, so the light appears caught
 * inside the whisk. The two wire paths must stay identical, since the thin one is the metal core
 * of the thick one.
 */
const whiskLamp = () =>
  picture(
    150,
    220,
    pool(76, 202, 70, 14),
    cast(74, 204, 26, 24),
    cel(R(67, 96, 15, 108, 6), IRON, { s: 5 }),
    cel(E(74, 204, 24, 10), IRON, { s: 4 }),
    fill(E(74, 58, 56), '#ffcb3d', 0.16),
    lamp(74, 58, 20),
    line('M74 100Q24 76 34 36Q74 -6 114 36Q124 76 74 100ZM74 100Q54 50 74 14Q94 50 74 100', 11) +
      line('M74 100Q24 76 34 36Q74 -6 114 36Q124 76 74 100ZM74 100Q54 50 74 14Q94 50 74 100', 4, IRON[2]),
  )
/**
 * The slices are drawn first and end at y 86, below the top of the body at 62, so the body cuts
 * them off. The two dark slots are then laid over the body at y 74, under the slices, which makes
 * them seem to stick out.
 */
const toasterHouse = () =>
  picture(
    220,
    200,
    cast(108, 184, 84, 10),
    cel(R(52, 20, 46, 66, 12), triple('#d9a566'), { s: 7 }),
    cel(R(118, 30, 46, 56, 12), triple('#c98a4e'), { s: 7 }),
    cel('M18 96Q20 62 54 62H164Q198 62 200 96V180Q108 192 18 180Z', 'steel', { s: 14, h: 5 }),
    line('M46 74H102M112 74H170', 9, INK),
    [44, 88].map((x) => cel(R(x, 104, 30, 28, 6), ['#ffd970', '#ffae4a', '#fff6cf'], { sw: 5, s: 4 })).join(''),
    cel('M134 184V136Q136 116 154 116Q172 116 174 136V184Z', 'red', { sw: 5, s: 6 }),
    cel(R(196, 96, 18, 14, 5), 'red', { sw: 5, s: 3 }),
    line('M40 156H112', 5, C.steel[1]),
  )
/**
 * All the choices use i % 4, so a front belongs to one height and one colour: unit 0 is steel and
 * 104 high, unit 1 teal and 130, unit 2 cream and 92, unit 3 red and 118. Altering the order of
 * one list pairs the fronts with other bodies.
 */
const appliance = (i) => {
  const [h, c] = [[104, 130, 92, 118][i % 4], ['steel', 'teal', 'cream', 'red'][i % 4]]
  // The four fronts are built on each call and one is used. Most positions depend on h, so the
  // parts follow the height: on the cream unit the two dark rings lie at -92 * 0.52, about -48.
  const faces = [
    cel(R(-36, -h + 26, 72, 44, 8), 'dark', { sw: 5, s: 4 }) + fill(R(-28, -h + 34, 56, 28, 5), '#ffb84d', 0.7),
    cel(R(-8, -h + 22, 50, 12, 5), 'steel', { sw: 4, s: 3 }) +
      line(`M-48 ${-h * 0.58}H48`, 5) +
      cel(R(-34, -52, 20, 24, 4), ['#ffd970', '#ffae4a', '#fff6cf'], { sw: 4, s: 3 }),
    cel(E(-20, -h * 0.52, 15), 'dark', { sw: 5, s: 3 }) + cel(E(22, -h * 0.52, 15), 'dark', { sw: 5, s: 3 }),
    cel(E(0, -h * 0.5, 30), 'steel', { sw: 5, s: 5 }) + fill(E(0, -h * 0.5, 19), '#62a7d8'),
  ]
  // The body ends at y 2, slightly below the ground line, and is 112 wide on a step of 128, so 16
  // remains between neighbours. faded is a const declared further down, which works because this
  // runs after the module has loaded; calling it while the module is still loading would throw.
  return cel(R(-56, -h, 112, h + 2, 14), faded(c), { s: 12, h: 4 }) + faces[i % 4]
}
/**
 * Takes the first tone of a named colour, moves it about a third of the way to a dull violet, and
 * builds the three tones again from the result. c has to be a name in C. The result can be indexed
 * like a named colour's tones.
 */
const faded = (c) => triple(mix(C[c][0], '#7a6a86', 0.34))
const kitchen = {
  // The dark band lies behind the units and shows through the gaps between them, so the row reads
  // as standing against something and not in the open.
  rim: () => rim(170, 128, appliance, footShade() + fill('M-20 -70H540V0H-20Z', '#3a2444')),
  side: () =>
    side(76, 64, (i) => cel(R(-24, -64, 48, 66, 10), faded(['steel', 'teal', 'cream', 'red'][i % 4]), { s: 8, h: 3 })),
  corner: () =>
    corner(
      120,
      190,
      cel(R(-40, -146, 80, 152, 12), faded('steel'), { s: 10, h: 4 }) +
        line('M-38 -92H38', 5) +
        cel(R(16, -82, 11, 34, 5), 'steel', { sw: 4, s: 3 }),
    ),
}

// Bomb Time
const rocket = (c, h = 74) =>
  cel(`M-4 0V${-h * 0.5}H4V0Z`, WOOD, { sw: 4, s: 2, h: 1 }) +
  cel(`M-12 ${-h * 0.34}V${-h}H12V${-h * 0.34}Z`, c, { sw: 5, s: 5 }) +
  cel(`M-17 ${-h}L0 ${-h - 28}L17 ${-h}Z`, 'cream', { sw: 5, s: 4 }) +
  line(`M-10 ${-h * 0.64}L10 ${-h * 0.8}`, 5, C[c][2])
/**
 * The rockets come before the crate, whose front starts at y 106 and hides the ends of their
 * sticks at 112 to 118. The outer two lean away from the middle by 8. The corner posts come last,
 * to cover the ends of the plank lines.
 */
const rocketCrate = () =>
  picture(
    200,
    210,
    cast(98, 194, 78, 12),
    at(58, 118, rocket('purple', 60), -8),
    at(98, 112, rocket('gold', 66)),
    at(140, 118, rocket('teal', 60), 8),
    cel(R(22, 106, 152, 88, 6), WOOD, { s: 10, h: 4 }),
    line('M24 134H172M24 164H172', 5, WOOD[1]),
    cel(R(16, 100, 18, 98, 4), WOOD, { sw: 5, s: 5 }),
    cel(R(162, 100, 18, 98, 4), WOOD, { sw: 5, s: 5 }),
  )
/**
 * x and y give the foot, and k scales about that point, so a smaller pumpkin still rests on the
 * same ground. The stalk is drawn first and the body covers its lower end.
 */
const pumpkin = (x, y, k = 1) =>
  at(
    x,
    y,
    cel('M-6 -72Q-10 -92 8 -94L12 -72Z', 'green', { sw: 5, s: 4 }) +
      cel('M0 -74Q-66 -86 -64 -36Q-60 4 0 0Q60 4 64 -36Q66 -86 0 -74Z', triple('#d08a4a'), { s: 11, h: 4 }) +
      line('M-22 -70Q-42 -36 -20 -4M22 -70Q42 -36 20 -4', 5, '#93533f'),
    0,
    k,
  )
/**
 * The one at the back, with its foot at y 126, is drawn first, and the front two overlap it. A new
 * pumpkin should be placed in the order of its foot, from the highest on the picture to the
 * lowest.
 */
const pumpkins = () =>
  picture(220, 190, cast(108, 172, 92, 8), pumpkin(108, 126, 0.9), pumpkin(62, 172, 0.85), pumpkin(158, 174, 0.74))
/**
 * The coils are stacked from the bottom up, each 20 higher and 2 narrower in radius, from 66 down
 * to 60, so an upper coil covers the back of the one below. The twist marks follow the front
 * curve: on the lowest coil the middle mark starts at y 130 and the marks two steps away at 125.
 */
const rope = () =>
  picture(
    180,
    150,
    cast(88, 134, 66, 12),
    times(
      4,
      (i) =>
        cel(E(88, 118 - i * 20, 66 - i * 2, 22), triple('#cfa368'), { sw: 5, s: 7 }) +
        line(
          times(7, (k) => `M${36 + k * 16} ${(130 - i * 20 - Math.abs(k - 3) * 2.5).toFixed(0)}l8 7`),
          4,
          '#8f6048',
        ),
    ),
    cel(E(88, 56, 30, 9), 'dark', { sw: 5, s: 3 }),
    line('M120 60Q160 40 166 74', 13) + line('M120 60Q160 40 166 74', 5, '#cfa368'),
  )
const furrows = (ground) =>
  times(8, (i) => {
    // Eight rows 64 apart, from 20 to 468. The next one would be at 532, which is the first row
    // again after 512, so the spacing carries on across the edge of a repeated tile.
    const y = i * 64 + 20
    // Stretches of 128 bend up and down in turn, so the wave repeats every 256, and its height at
    // x 0 equals that at x 512. The line starts at -40 and ends at 600, outside both edges, which
    // keeps its ends out of the picture.
    return line(
      `M-40 ${y}${times(5, (k) => `Q${k * 128 + 24 - 32} ${y + (k & 1 ? 8 : -8)} ${k * 128 + 88 - 0} ${y}`)}`,
      7,
      mix(ground, tones(ground).dark, 0.7),
    )
  })
const rockets = {
  // The step is 32, half that of the other narrow rims, since a rocket is at most 34 wide at its
  // cone. Even ones are taller by 10. The rail lies in front from -30 to -18, over the place where
  // the casing of a 76 high rocket ends, at about -26. The colours must be names in C, because
  // rocket reads C[c][2].
  rim: () =>
    rim(
      140,
      32,
      (i) => rocket(['red', 'teal', 'purple', 'gold'][i % 4], i % 2 ? 66 : 76),
      footShade(),
      cel('M-20 -30H540V-18H-20Z', WOOD, { sw: 5, s: 4 }),
    ),
  side: () => side(64, 32, (i) => rocket(['red', 'teal', 'purple', 'gold'][i % 4], 66)),
  // The cone adds 28 to the height of 82, and 110 * 1.6 is 176, which fits into 210.
  corner: () => corner(90, 210, at(0, 4, rocket('red', 82), 0, 1.6)),
}

// Windfall
const rake = () =>
  picture(
    160,
    220,
    cast(76, 204, 40, 30),
    cel(R(70, 66, 13, 138, 6), WOOD, { sw: 5, s: 4 }),
    times(6, (i) => line(`M76 70L${28 + i * 19.5} 22`, 11) + line(`M76 70L${28 + i * 19.5} 22`, 4, IRON[2])),
    cel('M48 48Q76 34 106 48L98 62Q76 52 56 62Z', IRON, { sw: 5, s: 4 }),
    cel('M40 204Q50 180 76 190Q104 180 114 204Q76 214 40 204Z', triple('#c9a24a'), { s: 5 }),
  )
/**
 * The mesh is a grid of straight lines that overruns the bag on all sides, so it is handed to coat
 * together with the outline instead of being drawn by itself. The hoop is drawn last, over the
 * upper edge of the bag.
 */
const net = () =>
  picture(
    190,
    216,
    cast(60, 200, 24, 44),
    cel('M52 204L112 84L124 90L66 206Z', WOOD, { sw: 5, s: 4 }),
    coat(
      'M92 60Q96 130 150 148Q186 120 174 58Z',
      '#cfe3d2',
      times(6, (i) => line(`M${80 + i * 20} 40V160M80 ${56 + i * 18}H190`, 3, '#7fa596')),
      { s: 8 },
    ),
    line(E(133, 56, 43, 19), 16) + line(E(133, 56, 43, 19), 6, BRASS[0]),
  )
const leafHeap = () => {
  // The generator is made inside the function, so a second call starts from the same seed and
  // gives the same heap. Moved outside, it would carry its state from call to call and the leaves
  // would shift.
  const random = seeded(5)
  // Five leaves fill the upper row and four the lower. Leaf 5 goes back to x 44 and lands between
  // y 114 and 124. A leaf draws two random numbers, first for its height and then for its turn;
  // adding a draw before them changes all the leaves that follow.
  return picture(
    200,
    150,
    cast(98, 134, 84, 6),
    cel('M14 136Q20 92 56 84Q76 44 108 56Q146 52 154 88Q184 98 186 136Q98 148 14 136Z', triple('#b99a48'), {
      s: 10,
      h: 4,
    }),
    times(9, (i) =>
      at(
        44 + (i % 5) * 28,
        84 + Math.floor(i / 5) * 30 + random() * 10,
        cel('M-14 6Q-10 -10 14 -8Q10 12 -14 6Z', ['gold', 'green', 'orange'][i % 3], { sw: 4, s: 3 }),
        random() * 90,
      ),
    ),
  )
}
/** One trunk as wide as the world, and as high as the picture. */
const TRUNK = 560
/**
 * Base tone, dark tone, light tone, in the order that cel gets them in its lists. The furrows and
 * knots below mix the first two, so swapping entries recolours them as well.
 */
const BARK = ['#7d5a4c', '#50344b', '#a27e63']
/**
 * One scallop of the trunk's lower edge, drawn from right to left. The path must already be at x
 * right, y -78 when it starts, and it ends at x left at the same height, ready for the next one.
 */
const toe = (i) => {
  const [left, right] = [(4 - i) * 128, (5 - i) * 128]
  // For i 0 the curve drops from 640 to the ground at 604, runs flat to 548 and climbs back to
  // 512. The flat part is 128 - 72 = 56 wide.
  return `C${right - 8} -30 ${right - 14} 0 ${right - 36} 0H${left + 36}C${left + 14} 0 ${left + 8} -30 ${left} -78`
}
/**
 * The top edge runs from -128 to 640, which is 768, or six toes of 128. The sixth ends at x -128,
 * straight under the start, so closing the path gives an upright left side. Another width needs
 * another count here and another start in toe.
 */
const roots = `M-128 ${-TRUNK}H640V-78${times(6, toe)}Z`
/**
 * The remainders of x by 3 and 5 stand in for chance, so a furrow keeps its shape between calls.
 * At 22 it swings by 16 and ends 6 to the right; at 150 it swings by -14 and ends 8 to the left.
 * The three parts add up to 480, which brings it to -80, just above where the toes begin.
 */
const furrow = (x) =>
  line(`M${x} ${-TRUNK}q${x % 3 ? 16 : -14} 90 0 180t0 170t${x % 5 ? 6 : -8} 130`, 8, mix(BARK[0], BARK[1], 0.55))
const knot = (x, y) => fill(E(x, y, 30, 22), mix(BARK[0], BARK[1], 0.55)) + fill(E(x, y, 18, 12), BARK[1])
/**
 * A finished string and not a function: it is built once on loading, and the rim's units reuse it
 * unchanged.
 */
const moss = cel('M-30 4Q-28 -20 -8 -16Q6 -34 22 -12Q36 -8 32 4Z', triple('#5f9a72'), { sw: 5, s: 5 })
const trunk = {
  // The trunk is a single shape behind the units and not a row of them, so the unit has nothing to
  // add but moss. The dark band is painted before the roots and shows in the arches between the
  // toes. Furrows and knots follow the bark, as it would cover them otherwise.
  rim: () =>
    rim(
      TRUNK + FOOT,
      128,
      () => at(64, 2, moss),
      footShade(20) +
        fill('M-20 -110H540V0H-20Z', '#2c1c40') +
        cel(roots, BARK, { s: 16, h: 1 }) +
        times(8, (i) => furrow(i * 64 + 22)) +
        knot(150, -210) +
        knot(400, -330),
    ),
  // The hedges alternate between two greens, and the odd ones also get two small gold dots. The
  // dots follow the hedge in the string so that they stay visible on it.
  side: () =>
    side(
      104,
      64,
      (i) =>
        at(0, 0, hedge(i % 2 ? '#4f8f6c' : '#5c9a6c', 92)) +
        (i % 2 ? fill(E(-14, -50, 6, 5) + E(14, -36, 6, 5), C.gold[0]) : ''),
    ),
  corner: () => corner(170, 190, hedge('#4f8f6c', 140) + at(0, 6, hedge('#5c9a6c', 92))),
}

// Gold Rush at Night
const cart = () =>
  picture(
    220,
    190,
    cast(108, 172, 84, 12),
    cel('M34 74Q58 34 92 48Q112 26 144 46Q178 44 186 74Z', 'stone', { s: 8 }),
    cel(star(88, 58, 11, 4, 0.5), 'gold', { sw: 4, s: 2 }),
    cel('M14 72H206L182 142H38Z', IRON, { s: 12, h: 4 }),
    line('M26 94H196', 5, IRON[1]),
    cel(R(8, 62, 204, 16, 6), RUST, { sw: 5, s: 4 }),
    wheel(66, 152, 24, 12, RUST, 5),
    wheel(154, 152, 24, 12, RUST, 5),
  )
/**
 * The blade is drawn down to about y 192 and the heap comes after it, so the spade looks stuck in
 * the earth. With the order reversed it would lie on top.
 */
const spade = () =>
  picture(
    170,
    216,
    cast(80, 200, 60, 14),
    cel(R(72, 30, 14, 130, 6), WOOD, { sw: 5, s: 4 }),
    cel(R(52, 14, 54, 17, 8), 'red', { sw: 5, s: 4 }),
    cel('M50 130H108V178Q80 206 50 178Z', 'steel', { s: 8 }),
    cel('M10 202Q20 166 54 176Q84 160 112 178Q144 172 150 202Q80 214 10 202Z', triple('#8a7060'), { s: 8 }),
  )
/**
 * The halo comes before the lamp, as it would tint the metal otherwise. The upright bar is drawn
 * last, in front of the glowing glass, and splits it into two panes.
 */
const mineLamp = () =>
  picture(
    170,
    220,
    pool(96, 202, 74, 15),
    cast(44, 204, 20, 26),
    cel(R(36, 24, 15, 180, 5), WOOD, { s: 5 }),
    cel('M30 34L112 30V42L30 48Z', WOOD, { sw: 5, s: 4 }),
    line('M104 42V62', 5),
    fill(E(104, 92, 58), '#ffcb3d', 0.16),
    cel(R(82, 62, 44, 13, 5), IRON, { sw: 5, s: 3 }),
    cel(R(86, 74, 36, 42, 8), ['#ffd75a', '#ff9f3a', '#fff6cf'], { s: 6, h: 4 }),
    cel(R(80, 114, 48, 13, 5), IRON, { sw: 5, s: 3 }),
    line('M104 76V114', 4),
  )
/**
 * Four heights and three colours give twelve rocks before one repeats. The outline scales with the
 * height: rock 2 is 122 high, with its shoulders at about -85 and -61. A rock is 92 wide on a step
 * of 64, so neighbours overlap by 28 and leave no hole in the wall.
 */
const rock = (i) => {
  const h = [108, 88, 122, 96][i % 4]
  const c = triple(['#8a7a70', '#7a6a68', '#80706a'][i % 3])
  return (
    cel(`M-46 2L-40 ${-h * 0.7}L-14 ${-h}L24 ${-h * 0.92}L42 ${-h * 0.5}L46 2Z`, c, { s: 12, h: 5 }) +
    line(`M-16 ${-h * 0.66}l14 12l-6 18`, 5, c[1])
  )
}
const prop = cel(R(-11, -128, 22, 132, 4), WOOD, { s: 6 })
const mine = {
  // The props stand at 0, 256 and 512, both ends included, so that a repeated strip meets in the
  // middle of a prop. The beam is drawn after them and reaches down to -122, which hides their
  // tops at -128.
  rim: () =>
    rim(
      170,
      64,
      rock,
      footShade(20),
      times(3, (i) => at(i * 256, 0, prop)) + cel('M-20 -142H540V-122H-20Z', WOOD, { s: 5 }),
    ),
  side: () => side(96, 64, rock),
  corner: () => corner(130, 200, rock(2) + at(8, 2, prop)),
}

// Treasure Relay
const hurdle = () =>
  picture(
    210,
    180,
    cast(104, 164, 84, 12),
    cel('M20 160L30 152V50H44V152L58 160V168H20Z', 'steel', { sw: 5, s: 4 }),
    cel('M150 160L164 152V50H178V152L190 160V168H150Z', 'steel', { sw: 5, s: 4 }),
    coat(
      R(14, 40, 182, 36, 7),
      'white',
      stripes(
        [
          [14, 40],
          [196, 40],
          [176, 78],
          [-6, 78],
        ],
        9,
        C.red[0],
      ),
      { s: 6 },
    ),
  )
/**
 * The straw is drawn after the water's surface and starts at y 60, the middle of that oval, so it
 * seems to stand in the drink. The blue band on the front follows the taper of the cup.
 */
const waterCup = () =>
  picture(
    170,
    190,
    cast(80, 174, 46, 22),
    cel('M30 60H134L118 170Q80 182 46 170Z', 'cream', { s: 12, h: 4 }),
    cel('M36 98L128 98L124 130H41Z', 'blue', { sw: 5, s: 5 }),
    cel(E(82, 60, 53, 17), 'cyan', { s: 5 }),
    line('M96 60L118 10L134 14', 13) + line('M96 60L118 10L134 14', 5, C.red[0]),
  )
/**
 * The middle step is drawn after the outer two and overlaps them by 6 on either side, so it stands
 * in front. All three end at y 174: 110 + 64, 124 + 50 and 76 + 98. When a step's height changes,
 * its top has to move by the same amount.
 */
const podium = () =>
  picture(
    220,
    190,
    cast(108, 172, 96, 6),
    cel(R(12, 110, 68, 64, 5), 'teal', { s: 8 }),
    cel(R(140, 124, 68, 50, 5), 'teal', { s: 8 }),
    cel(R(74, 76, 72, 98, 5), 'teal', { s: 9, h: 4 }),
    cel(star(110, 122, 20), 'gold', { sw: 5, s: 4 }),
    at(
      110,
      60,
      cel(R(-42, -9, 84, 18, 8), 'red', { s: 5 }) + cel(R(-14, -9, 28, 18, 2), 'cream', { sw: 4, s: 4 }),
      -14,
    ),
  )
/**
 * Takes no ground colour, unlike the other ground patterns here: the lines are a fixed pale tone
 * at 0.3 opacity and let the ground show through. The four rows, from 60 to 444, keep a distance
 * of 128 across the edge of the tile too.
 */
const lanes = () => times(4, (i) => fill(`M0 ${i * 128 + 60}H${SIDE}v7H0Z`, '#dff0e0', 0.3))
/**
 * Emblems alternate by two and colours by four, so the star falls on red and blue boards and the
 * arrow on cream and gold ones. The board is 126 wide on a step of 128, which leaves a narrow
 * joint.
 */
const boardsAround = (i) =>
  cel(R(-63, -66, 126, 68, 5), faded(['red', 'cream', 'blue', 'gold'][i % 4]), { s: 9, h: 3 }) +
  cel([star(0, -33, 18), 'M-26 -44H6V-54L28 -33L6 -12V-22H-26Z'][i % 2], 'white', { sw: 4, s: 3 })
const stadium = {
  // The bunting hangs in two spans, 0 to 256 and 256 to 512, and the posts at 0, 256 and 512 are
  // drawn after it to cover its ends. Moving a post means moving the end of a span.
  rim: () =>
    rim(
      150,
      128,
      boardsAround,
      footShade(),
      bunting(0, 256, -104, 8, ['red', 'gold', 'cream'], 16) +
        bunting(256, 512, -104, 8, ['red', 'gold', 'cream'], 16) +
        times(3, (i) => at(i * 256, 0, cel(R(-6, -116, 12, 120, 5), 'steel', { sw: 5, s: 4 }))),
    ),
  side: () =>
    side(68, 64, (i) => cel(R(-18, -64, 36, 66, 4), faded(['red', 'cream', 'blue', 'gold'][i % 4]), { s: 7 })),
  corner: () =>
    corner(
      110,
      210,
      cel('M4 -160L50 -142L4 -124Z', 'red', { sw: 5, s: 4 }) + cel(R(-9, -164, 18, 170, 6), 'steel', { s: 6 }),
    ),
}

// Practice ground
const STRAW = ['#e0b95f', '#a06a45', '#f8e2a0']
/**
 * The horns come before the head, which covers their roots, and the sleeves come before the bar of
 * straw across the shoulders. The face is drawn last. The tufts on top use the dark straw tone so
 * that they stand out from the head.
 */
const strawDemon = () =>
  picture(
    210,
    220,
    cast(100, 204, 36, 40),
    cel(R(92, 150, 16, 54, 5), WOOD, { sw: 5, s: 4 }),
    cel('M40 108Q10 130 12 176L36 164L46 182L64 150ZM160 108Q190 130 188 176L164 164L154 182L136 150Z', 'purple', {
      sw: 5,
      s: 7,
    }),
    cel('M14 120L18 104H182L186 120Z', STRAW, { sw: 5, s: 5 }),
    cel('M62 104H138L146 168L126 160L114 174L100 162L84 174L74 160L54 168Z', STRAW, { s: 9, h: 4 }),
    cel('M66 104L100 122L134 104L128 128L100 118L72 128Z', 'red', { sw: 5, s: 4 }),
    cel('M48 48Q18 44 20 8Q38 30 68 28ZM152 48Q182 44 180 8Q162 30 132 28Z', 'bone', { s: 6 }),
    cel(E(100, 66, 50, 42), STRAW, { s: 10, h: 4 }),
    line('M70 60l14 12m0 -12l-14 12M116 60l14 12m0 -12l-14 12M82 88Q100 96 118 86', 5),
    line('M88 26l-6 -14M100 24V8M112 26l6 -14', 5, STRAW[1]),
  )
const vault = () =>
  picture(
    210,
    180,
    cast(102, 164, 80, 12),
    cel('M40 64H164L188 164H16Z', WOOD, { s: 10 }),
    line('M34 96H170M26 130H178', 5),
    cel('M30 66Q28 32 58 32H146Q176 32 174 66Q102 78 30 66Z', 'cream', { s: 9, h: 4 }),
    cel(R(84, 108, 36, 12, 6), 'dark', { sw: 4, s: 2 }),
  )
const balls = () =>
  picture(
    190,
    170,
    cast(92, 154, 72, 12),
    cel(E(62, 108, 46), 'red', { s: 11, h: 5 }),
    line('M22 92Q62 112 104 90', 5, C.red[1]),
    cel(E(138, 124, 31), 'teal', { s: 8, h: 4 }),
    cel(E(106, 52, 25), 'gold', { s: 7, h: 4 }),
  )
const wallBars = {
  // The five bars lie behind the uprights, at y -128, -102, -76, -50 and -24. They and the top
  // rail run from -20 to 540 in one piece, so no joint shows where one unit meets the next.
  rim: () =>
    rim(
      180,
      128,
      () => cel(R(-9, -146, 18, 150, 4), WOOD, { s: 6 }),
      footShade() +
        fill('M-20 -140H540V0H-20Z', '#4a4470') +
        times(5, (i) => cel(`M-20 ${-128 + i * 26}H540v10H-20Z`, triple('#d9a566'), { sw: 5, s: 3 })),
      cel('M-20 -154H540V-138H-20Z', WOOD, { s: 4 }),
    ),
  side: () =>
    side(
      72,
      64,
      () => cel(R(-20, -62, 40, 64, 8), faded('blue'), { s: 8, h: 3 }) + line('M-10 -18H10', 4, faded('blue')[1]),
    ),
  corner: () => corner(90, 200, cel(R(-17, -156, 34, 162, 6), WOOD, { s: 8 })),
}
/**
 * Two slabs a side give cells of 256. The stitched frame is 220 wide and set in by 18, so 18 is
 * left on the far side as well. i % 2 picks the column and i >> 1 the row: mat 3 starts at 274,
 * 274.
 */
const mats = (ground) =>
  slabs(ground, 2, { joint: 6, round: 20, seed: 2 }) +
  times(4, (i) => seam(R((i % 2) * 256 + 18, (i >> 1) * 256 + 18, 220, 220, 14), tones(ground).pale))
/**
 * w and h give the size of the picture and do not scale the drawing, so d has to fit inside them
 * with room for half the line's width of 6. The cross and the ring pass their own sizes; the arrow
 * fits the default.
 */
const chalk = (d, w = 90, h = 60) => picture(w, h, line(d, 6, '#7f8ab0'))

/**
 * The tones are the ground colour mixed with earth, light and dark, so the hole suits whatever
 * ground it is given; c must be a colour that mix accepts, not a name. The layers go from the heap
 * to the lit edge to the dark opening. The outer two crumbs lie at y 43 and the inner two at 51,
 * along the front.
 */
const hole = (c) =>
  picture(
    110,
    60,
    fill('M6 46Q10 30 26 24Q32 6 55 6Q80 6 86 24Q100 30 104 46Q84 56 55 55Q24 56 6 46Z', mix(c, '#8a5f40', 0.7)),
    fill('M24 28Q32 8 55 8Q78 8 86 28Q70 16 55 16Q40 16 24 28Z', mix(c, '#d0a070', 0.65)),
    fill('M36 45Q35 21 55 21Q75 21 74 45Q55 50 36 45Z', mix(c, '#2a1a30', 0.8)),
    ...[20, 36, 72, 90].map((x, i) => fill(E(x, i % 3 ? 51 : 43, 7, 4), mix(c, '#d0a070', 0.55))),
    line('M84 22l2 -12M90 25l8 -10M22 25l-6 -10', 3, mix(c, '#c4dc90', 0.5)),
  )
const twig = (c) => picture(60, 30, line('M6 22L50 8M26 16L34 24M36 12L32 4', 4, c))
/**
 * A print is two mirrored halves about its point: the left spans x - 6 to x and the right x + 2 to
 * x + 8, which leaves a split of 2 between them.
 */
const prints = (c) =>
  picture(
    70,
    40,
    [
      [14, 12],
      [30, 26],
      [50, 10],
    ]
      .map(([x, y]) => fill(`M${x - 6} ${y}q0 -8 6 -8v14q-6 0 -6 -6ZM${x + 8} ${y}q0 -8 -6 -8v14q6 0 6 -6Z`, c))
      .join(''),
  )
const straw = (c) => picture(60, 34, line('M6 24L34 10M20 28L52 18M30 6L46 12', 4, c))
/**
 * Drawn around 0, 0 and then moved to the middle of the 34 by 26 picture, so that the turn of -24
 * happens about the cork's own centre. The lighter oval is the cut end.
 */
const cork = (c) =>
  picture(34, 26, at(17, 13, fill(R(-11, -6, 22, 12, 4), c) + fill(E(10, 0, 3, 6), mix(c, '#ffffff', 0.25)), -24))

/**
 * Keyed by number. Patches are made while the module loads, whereas tiles, decals, props and
 * borders are functions and cost nothing until called. The ground colour is written out again
 * wherever an entry needs it, so a new colour has to replace all its copies. The spread at the end
 * adds rim, side and corner, and would override keys of the same name above it.
 */
export const games = {
  6601: {
    name: 'Treasure Bunny',
    ground: '#6f7d58',
    patches: patches('#6f7d58'),
    // The first draw picks the darker or lighter tone and the second the turn: 0.75 gives 0.75 *
    // 60 - 30 = 15. Both tones derive from the ground colour, so the clover stays quiet against
    // it.
    tile: () =>
      tile(
        '#6f7d58',
        sow(6, 6, 20, (random) =>
          at(0, 0, clover(tones('#6f7d58')[random() < 0.5 ? 'dark' : 'light']), random() * 60 - 30),
        ),
      ),
    decals: [
      () => hole('#6f7d58'),
      () => picture(30, 30, at(15, 15, clover('#56694c'))),
      () => picture(30, 30, at(15, 15, clover('#93a374'))),
      () => tuft('#56664c'),
      () => blossom('#e3d9cf', '#c9a05f'),
      () => paws('#5d6a4d'),
    ],
    props: [burrowDoor, laundry, carrot],
    beyond: () => canopy('#6f7d58', 9),
    ...wattle,
  },
  6602: {
    name: 'Scatter Coins',
    ground: '#7d7656',
    tile: () => tile('#7d7656', slabs('#7d7656', 4, { rows: 8, round: 6, seed: 6 })),
    decals: [
      () => puddle('#66715f', '#b3b896', 4),
      () => ripple('#95906f'),
      () => flakes('#968a66', '#645c4c'),
      () => stone('#7a7670'),
      () => nut('#8d8672'),
    ],
    props: [press, () => bucket('cyan'), sacks],
    // The surroundings get their own dark colour here, as in the other places that use tile for
    // them; those that use canopy pass their ground colour instead.
    beyond: () => tile('#2d2746', boards('#2d2746', 8, 3)),
    ...mintWall,
  },
  6603: {
    name: 'Bullfighting Arena',
    ground: '#7d7058',
    patches: patches('#7d7058'),
    // The arcs are 68 wide, and their control point is raised by 10 to 16, which lifts the middle
    // of the curve by half that.
    tile: () =>
      tile(
        '#7d7058',
        sow(9, 4, 60, (random) =>
          line(`M-34 0Q0 ${-10 - random() * 6} 34 0`, 4, tones('#7d7058')[random() < 0.5 ? 'dark' : 'light']),
        ),
      ),
    decals: [
      () => prints('#64584e'),
      () => straw('#a5916a'),
      () => stone('#7c7270'),
      () => crumbs('#94866a', 3),
      () => picture(46, 30, fill('M6 18Q10 6 20 14Q20 24 6 18ZM28 24Q30 12 42 16Q42 28 28 24Z', '#9a5a58')),
    ],
    props: [redCloth, hatRack, () => barrel()],
    beyond: () => tile('#372a46', spots('#372a46', 5)),
    ...arena,
  },
  6604: {
    name: 'Dodge Bullets',
    ground: '#5f6685',
    // The wavy lines go over the boards. Ten half waves of 64 run from x -64 to 576, beyond both
    // edges, and a full wave is 128, which divides 512, so the pattern meets itself at the seam.
    tile: () =>
      tile(
        '#5f6685',
        boards('#5f6685', 8, 9),
        times(4, (i) =>
          line(
            `M-64 ${i * 128 + 30}${times(10, (k) => `q32 ${k & 1 ? 16 : -16} 64 0`)}`,
            6,
            mix('#5f6685', '#9fc0e0', 0.16),
          ),
        ),
      ),
    decals: [
      () => cork('#93808a'),
      () => flakes('#8288a8', '#4c5274'),
      () => straw('#7f86a6'),
      () => picture(46, 40, fill(star(23, 22, 15), '#7a81a2')),
      () => cork('#7a7488'),
    ],
    props: [target, tinDuck, corkGun],
    beyond: () => tile('#2a2650', spots('#2a2650', 5)),
    ...gallery,
  },
  6605: {
    name: 'Legend of Night',
    ground: '#527a7a',
    patches: patches('#527a7a'),
    tile: () => tile('#527a7a', blades('#527a7a', 3)),
    decals: [
      () => tuft('#3d5f66'),
      () => tuft('#76a096'),
      () => twig('#4a5a5e'),
      () => stone('#5d7280'),
      () => leaf('#7a7a5c'),
      () => blossom('#b9cdd2', '#8aa6a0'),
    ],
    props: [tent, owl, kettle],
    beyond: () => canopy('#527a7a', 6),
    ...firs,
  },
  6606: {
    name: 'Machina City',
    ground: '#775560',
    tile: () => tile('#775560', checkers('#775560')),
    decals: [
      () => crumbs('#b8936f', 4),
      () => crumbs('#a07c68', 8, 4),
      () => nut('#8d7a84'),
      () => puddle('#6a4a5c', '#a88494', 5),
      () => flakes('#a5805f', '#8a6458'),
    ],
    props: [toasterHouse, plug, whiskLamp],
    beyond: () => tile('#32203c', slabs('#32203c', 4, { seed: 3 })),
    ...kitchen,
  },
  6607: {
    name: 'Bomb Time',
    ground: '#7d6052',
    patches: patches('#7d6052'),
    tile: () => tile('#7d6052', furrows('#7d6052')),
    decals: [
      () => straw('#a58662'),
      () => leaf('#6d7a55'),
      () => crumbs('#4f3c44', 3, 8),
      () => stone('#7a6a6c'),
      () => tuft('#65704e'),
    ],
    props: [rocketCrate, pumpkins, rope, () => bucket('gold')],
    beyond: () => canopy('#7d6052', 4),
    ...rockets,
  },
  6608: {
    name: 'Windfall',
    ground: '#557f68',
    patches: patches('#557f68'),
    tile: () => tile('#557f68', blades('#557f68', 5)),
    decals: [
      () => leaf('#a3995a'),
      () => leaf('#8a9a5c'),
      () => tuft('#42665a'),
      () => tuft('#7ba586'),
      () => twig('#56604f'),
      () => stone('#647a74'),
    ],
    props: [rake, leafHeap, net, () => ladder(WOOD)],
    beyond: () => canopy('#557f68', 8),
    ...trunk,
  },
  6609: {
    name: 'Gold Rush at Night',
    ground: '#6d6152',
    patches: patches('#6d6152'),
    // The cracks are passed after the pebbles so that they run over them.
    tile: () => tile('#6d6152', pebbles('#6d6152', 6), cracks('#6d6152', 9)),
    decals: [
      () => stone('#75706e'),
      () => stone('#655c5a'),
      () => crumbs('#8a7c68', 4, 7),
      () => twig('#564b46'),
      () => flakes('#8f7f64', '#544a48'),
    ],
    props: [cart, spade, mineLamp],
    beyond: () => tile('#2a2236', spots('#2a2236', 6)),
    ...mine,
  },
  6610: {
    name: 'Treasure Relay',
    ground: '#527d74',
    patches: patches('#527d74'),
    tile: () => tile('#527d74', lanes()),
    decals: [
      () => prints('#426861'),
      () => puddle('#4a7a80', '#9ac4c0', 5),
      () => tuft('#42685f'),
      () => straw('#7ea498'),
      () => crumbs('#8fb0a0', 6, 4),
    ],
    props: [podium, hurdle, waterCup],
    beyond: () => canopy('#527d74', 11),
    ...stadium,
  },
  9999: {
    name: 'Practice ground',
    ground: '#586389',
    tile: () => tile('#586389', mats('#586389')),
    decals: [
      () => chalk('M12 10L40 42M40 10L12 42', 54, 54),
      () => chalk('M10 40Q50 0 84 34M84 34L70 32M84 34L82 18'),
      () => chalk(E(36, 24, 28, 16), 74, 50),
      () => crumbs('#98a3c6', 4, 7),
      () => flakes('#8f8a78', '#6f6c74'),
    ],
    props: [strawDemon, vault, balls],
    beyond: () => tile('#29264a', boards('#29264a', 8, 4)),
    ...wallBars,
  },
}
