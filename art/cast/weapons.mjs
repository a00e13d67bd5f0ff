// The 45 weapons as held in the hand: pointing up, the grip at (80, 120). Guns and heads in profile aim upwards,
// so that a quarter turn clockwise brings them level: their underside, trigger and handle lie to the right.
import { blush, C, cel, E, eye, fill, INK, line, part, R, rot } from '../kit.mjs'

/**
 * The palettes here are lists of three tones. rod shows the order of the first two: the base
 * colour, then its shade. A list can stand where a palette name such as 'steel' would go.
 */
const bronze = ['#d9894c', '#93503f', '#ffc88c']
/**
 * A single colour, not a list of tones, so it suits fill but not rod, which would take the string
 * apart into its first two characters.
 */
const rust = '#c4633c'
/**
 * coal serves in two ways: whole as the palette of a shape, and as coal[0] where motley or fill
 * needs one flat colour.
 */
const coal = ['#4a3a66', '#2c1c40', '#8d76b4']
const glass = ['#b8f0ff', '#6fb4ea', '#ffffff']
const verdigris = ['#4fb99a', '#2c6f7d', '#a5ecc8']
const paper = ['#fff6e0', '#d9bba0', '#ffffff']
const oak = ['#8a5a44', '#56304a', '#bd8762']

/** The whole weapon; it turns around the grip. */
const held = (...k) => part('body', 80, 120, ...k)
/**
 * The options are spread last, so a call overrides just the keys it names: { s: 3 } keeps sw 5 and
 * h 2.5. Without options the spread of undefined adds nothing.
 */
const shape = (d, c, o) => cel(d, c, { sw: 5, s: 5, h: 2.5, ...o })
/**
 * The same as shape with finer defaults, for small parts laid over bigger ones.
 */
const bit = (d, c, o) => cel(d, c, { sw: 4, s: 3, h: 1.5, ...o })
/**
 * The length is 153 - top, so the foot stays at y 153 whatever the top: pole('dark', 20) is 133
 * long. Half of w is taken from 80 to keep it centred, so the default 13 starts at x 73.5.
 */
const pole = (c, top, w = 13) => shape(R(80 - w / 2, top, w, 153 - top, 5), c, { s: 4, h: 2 })
/**
 * Like pole, but the foot stays at y 148. grip('skin', 104, 14) starts at x 73 and is 44 long.
 */
const grip = (c, top = 98, w = 17) => shape(R(80 - w / 2, top, w, 148 - top, 6), c, { s: 4, h: 2 })

/** A shape in several colours: the marks end at its edge, shade and rim light lie over them. */
const motley = (d, colour, marks, { sw = 5, s = 5, h = 2.5 } = {}) => {
  // The id is a rolling hash of the path text, so the same path gets the same id on every draw and
  // different paths very rarely share one. Starting from 7, a leading M (code 77) gives 7 * 31 +
  // 77 = 294. The remainder keeps the sum in exact integer range, and the letter in front is
  // needed because an XML id may not begin with a digit. The id ignores s and h, so two shapes
  // with the same path in one document should also share those.
  const id = `m${[...d].reduce((sum, sign) => (sum * 31 + sign.charCodeAt(0)) % 1e9, 7)}`
  // The mask shows the white shape and hides what a shifted black copy covers, which leaves a
  // sliver along one side. With s 5 the copy moves by (-4, -5), so the shade stays at the lower
  // right; with h 2.5 it moves by (2, 2.5), so the light stays at the upper left. A shift of 0
  // leaves no sliver.
  const crescent = (name, dx, dy, tint, opacity) =>
    `<mask id="${id}${name}"><path d="${d}" fill="#fff"/><path d="${d}" transform="translate(${dx} ${dy})"/></mask>` +
    `<g mask="url(#${id}${name})">${fill(d, tint, opacity)}</g>`
  // The order matters: flat colour, clipped marks, shade, light, and the outline last, so that it
  // hides the cut edge of the marks. The marks go into the template as they are, so several have
  // to be joined into one string first; an array would put commas into the markup.
  return (
    `<clipPath id="${id}"><path d="${d}"/></clipPath>${fill(d, colour)}<g clip-path="url(#${id})">${marks}</g>` +
    crescent('s', -s * 0.8, -s, '#4b1f78', 0.38) +
    crescent('h', h * 0.8, h, '#ffffff', 0.6) +
    line(d, sw)
  )
}
/** A bent tube or rope of even width. */
const rod = (d, c, w = 9) => {
  // A name is looked up in C; a list of tones isn't found there and is used as it is. Only the
  // first two tones are needed, and a third is ignored.
  const [base, shade] = C[c] ?? c
  // Three strokes along one path: with w 9 they are 18, 9 and 6.5 wide, which leaves an edge of
  // 4.5 on either side. The narrowest one is nudged up and left, so the shade shows at the lower
  // right. w has to stay above 2.5 or the base stroke vanishes; the smallest used here is 4.
  return line(d, w + 9) + line(d, w, shade) + `<g transform="translate(-1 -1.2)">${line(d, w - 2.5, base)}</g>`
}
/**
 * The scaling applies first, then the shift, so x becomes 160 - x and the axis is x 80: a tip at
 * 34 lands at 126. Shade and light inside the markup are flipped as well.
 */
const mirror = (...k) => `<g transform="translate(160 0) scale(-1 1)">${k.join('')}</g>`
/**
 * The pale stroke of 4 lies on one of 9, which leaves a border of 2.5 on either side.
 */
const string = (d) => line(d, 9) + line(d, 4, '#fff4da')
/**
 * The turn is in radians, clockwise from straight up; the cosine is subtracted because y grows
 * downwards. Around (80, 21) with r 18, turn 0 gives "80.0 3.0" and a quarter turn "98.0 21.0".
 * The result is text for a path, not a pair of numbers to calculate with.
 */
const around = (x, y, r, turn) => `${(x + r * Math.sin(turn)).toFixed(1)} ${(y - r * Math.cos(turn)).toFixed(1)}`
/**
 * inner is a fraction of r, not a length: the default 0.5 puts the notches halfway out, and values
 * nearer 1 make the rays shorter.
 */
const star = (x, y, r, points = 5, inner = 0.5) => {
  // Tips and notches alternate, so there are twice as many corners as points, evenly spaced.
  // star(80, 21, 18) has ten corners 36 degrees apart, even ones at 18 and odd ones at 9; corner 0
  // is a tip pointing straight up.
  const corners = Array.from({ length: points * 2 }, (_, k) =>
    around(x, y, k % 2 ? r * inner : r, (k * Math.PI) / points),
  )
  return `M${corners.join('L')}Z`
}
/** A round shape with an edge of n bulges: blossom, mane, cloud. */
const scallop = (x, y, r, n) => {
  // Half the distance between neighbouring corners is r * sin(pi / n), the smallest radius that
  // can span them; 2 percent more keeps the arcs just under a semicircle. For r 7 and n 5 that is
  // about 4.2.
  const bulge = r * Math.sin(Math.PI / n) * 1.02
  // Each arc ends at the next corner, hence k + 1; the last one comes back to the start. The
  // corners run clockwise and the sweep flag is 1, so the arcs bulge outwards, and the outline
  // reaches beyond r: with r 40 and n 9 to about 49.
  const corners = Array.from(
    { length: n },
    (_, k) => `A${bulge} ${bulge} 0 0 1 ${around(x, y, r, ((k + 1) * 2 * Math.PI) / n)}`,
  )
  return `M${around(x, y, r, 0)}${corners.join('')}Z`
}
/**
 * (x, y) is neither the tip nor the middle: the tip lies 1.9 r above it and the bottom 1.2 r
 * below. drop(80, 66, 33) runs from about y 3.3 to 105.6.
 */
const drop = (x, y, r) =>
  `M${x} ${y - r * 1.9}Q${x + r * 1.1} ${y - r * 0.5} ${x + r} ${y + r * 0.2}` +
  `A${r} ${r} 0 0 1 ${x - r} ${y + r * 0.2}Q${x - r * 1.1} ${y - r * 0.5} ${x} ${y - r * 1.9}Z`
/**
 * x1 and x2 are the middles of the lids, each 16 wide, so x 60 draws from 52 to 68. The control
 * point lies 7 below, and the curve sags by half of that, 3.5.
 */
const asleep = (x1, x2, y, w = 4) => line(`M${x1 - 8} ${y}q8 7 16 0M${x2 - 8} ${y}q8 7 16 0`, w)
/**
 * Strip and pad are both offset by half their size, so (x, y) is the middle of both and the turn
 * leaves them in place.
 */
const plaster = (x, y, turn) =>
  rot(turn, x, y, bit(R(x - 14, y - 6, 28, 12, 6), 'skin', { sw: 3.5 }), fill(R(x - 4.5, y - 4, 9, 8, 2), '#ee9f86'))
/** A price tag that hangs from (x, y); marks are drawn around (x, y + 26). */
const tag = (x, y, turn, c, ...marks) =>
  part(
    'front',
    x,
    y,
    rot(
      turn,
      x,
      y,
      line(`M${x} ${y}v12`, 3.5),
      bit(`M${x} ${y + 8}L${x + 13} ${y + 18}V${y + 42}H${x - 13}V${y + 18}Z`, c),
      fill(E(x, y + 16, 2.5), INK),
      ...marks,
    ),
  )
/**
 * r is half the diagonal. The glint sits in the upper left facet, from 0.6 r above the middle down
 * to 1 above it; with r 6 that is 3.6 down to 1. An r below about 1.7 would turn it upside down.
 */
const gem = (x, y, r, c) =>
  bit(`M${x - r} ${y}L${x} ${y - r}L${x + r} ${y}L${x} ${y + r}Z`, c) +
  fill(`M${x - r * 0.5} ${y - 1}L${x} ${y - r * 0.6}V${y - 1}Z`, '#fff', 0.8)

/**
 * Each draw builds its markup when called and returns it from held. Parts are painted in argument
 * order, later ones on top, so the order of the lines decides what is hidden; many parts run on
 * under the next one to avoid gaps. Faces and paired marks are often set out around x 80, so the x
 * values of a pair add up to 160.
 */
export const figures = {
  'weapon-101': {
    name: 'Tiny Gun',
    weapon: true,
    ground: '#5c8389',
    // The trigger guard ends at x 74, on the right edge of the barrel, which is painted later and
    // covers the ends. The gold bead shows just its upper part, since barrel and red band follow
    // it.
    draw: () =>
      held(
        rod(E(124, 138, 9), 'steel', 4),
        line('M74 98Q104 102 102 80Q98 66 74 70M76 84H88', 5),
        shape(E(56, 36, 13), 'gold'),
        shape('M38 48H74V112H38Z', 'steel'),
        shape(R(32, 38, 48, 17, 7), 'red'),
        shape('M48 93L106 104Q120 108 118 124Q116 140 102 138L50 129Q35 126 35 110Q36 92 48 93Z', 'red'),
        fill(star(56, 75, 9), '#ffcb3d'),
      ),
  },
  'weapon-102': {
    name: 'Toothpick Bow',
    weapon: true,
    ground: '#7f5d60',
    // The three sticks share one pivot at (80, 150), so they fan out from a single point.
    draw: () => {
      // top is the tip and end the foot, both given before turning. The point takes up the first
      // 24 units, so end has to lie well below top + 24.
      const pick = (turn, top, end) =>
        rot(turn, 80, 150, shape(`M74 ${end}V${top + 24}L80 ${top}L86 ${top + 24}V${end}Z`, 'cream', { s: 3, h: 1 }))
      // The slanted sticks stop at 110, 40 from the pivot. Turned by 28 that puts their feet near
      // y 115, where the bow painted later covers them; the middle one runs on to 152, close to
      // the string. The olive follows the middle stick so that it looks speared.
      return held(
        string('M12 144L80 153L148 144'),
        pick(-28, 28, 110),
        pick(28, 28, 110),
        pick(0, 4, 152),
        shape(E(80, 54, 18, 20), 'green'),
        fill(E(82, 43, 7, 4.5), '#f2485a'),
        fill(E(71, 56, 3.5, 6), '#fff', 0.7),
        shape('M6 146Q10 104 60 100L80 106L100 99Q150 104 154 146Q128 122 98 122L80 128L62 122Q32 122 6 146Z', 'brown'),
        bit('M118 104Q116 80 144 78Q144 102 118 104Z', 'green'),
      )
    },
  },
  'weapon-103': {
    name: 'Less Tiny Gun',
    weapon: true,
    ground: '#5c8389',
    // The beads come before the red cap, whose top is at y 18, so only their upper halves stand
    // out above it. The scale marks start at x 52, clear of the barrel's edge at 47.
    draw: () =>
      held(
        line('M68 104Q98 104 96 86Q92 76 70 80M74 91H83', 5),
        shape(E(38, 17, 10), 'gold') + shape(E(78, 17, 10), 'gold') + shape(E(58, 14, 11), 'gold'),
        shape(R(47, 22, 22, 92, 3), 'steel'),
        line('M52 44h7M52 51h4M52 58h4M52 84h7M52 91h4', 3, '#7f8fb8'),
        shape('M34 18H82Q90 18 88 26Q86 34 76 36H40Q30 34 28 26Q26 18 34 18Z', 'red', { s: 4 }),
        shape(R(41, 64, 34, 13, 5), 'red', { s: 3 }),
        shape('M48 112H68L78 148Q78 156 70 156H44Q36 156 38 148Z', 'red'),
        shape('M52 104L102 110Q113 112 112 124Q111 135 100 134L54 129Q44 127 44 116Q44 104 52 104Z', 'red', { s: 4 }),
        fill(star(58, 117, 8), '#ffcb3d'),
      ),
  },
  'weapon-104': {
    name: 'Waltz Blade',
    weapon: true,
    ground: '#565478',
    // The skirt is painted after blade and handle because it hides both ends: the blade stops at y
    // 88 and the handle starts at 104. The gems grow towards the tip, with r 6, 9 and 14.
    draw: () =>
      held(
        grip('skin', 104, 14),
        shape('M70 142Q80 134 90 142Q108 144 110 155H70Z', 'red', { s: 3 }),
        shape('M80 4Q106 20 108 44L102 88H58L52 44Q54 20 80 4Z', 'steel'),
        gem(80, 78, 6, 'pink') + gem(80, 60, 9, 'pink') + gem(80, 34, 14, 'pink'),
        shape(
          'M62 82Q80 88 98 82Q108 100 138 106Q132 122 116 116Q104 126 92 117Q80 128 68 117Q56 126 44 116Q28 122 22 106Q52 100 62 82Z',
          'purple',
        ),
        line('M70 92Q66 104 58 112M90 92Q94 104 102 112M80 94V112', 3.5, '#5c32ac'),
      ),
  },
  'weapon-105': {
    name: 'Dragon Sneeze',
    weapon: true,
    ground: '#565478',
    // The flame and its bright core come before the head and show through the gap between the
    // jaws. The flame's foot and the corner of the mouth are the same point, (94, 80), so they
    // have to move together. Horns and crest are also painted early, to tuck their roots under the
    // head.
    draw: () =>
      held(
        shape('M62 98H100Q92 114 100 128Q108 142 102 154H60Q54 142 62 128Q70 114 62 98Z', 'brown'),
        line('M64 130H98', 3.5),
        shape('M94 80Q72 46 84 18Q92 24 100 4Q120 22 116 46Q112 66 94 80Z', 'gold', { s: 4 }),
        fill('M94 70Q82 46 96 30Q108 46 102 60Z', '#fff6d0'),
        shape('M40 86Q12 88 4 112Q32 120 62 106Z', 'bone', { s: 4 }),
        shape('M36 46L16 48L28 62L12 72L34 82Z', 'orange', { s: 3 }),
        shape(
          'M62 106Q28 102 28 74Q26 54 42 40Q40 16 58 12Q78 10 80 30Q82 56 94 80Q104 62 110 44Q120 34 130 46Q134 88 100 106Z',
          'green',
          { s: 7 },
        ),
        fill(E(58, 25, 3.5, 5), INK),
        line('M44 70L55 55L67 68', 5),
        fill('M80 40L90 46L83 53ZM85 57L94 61L90 69Z', '#fff'),
        fill(E(58, 86, 9, 6), '#b4f28a'),
      ),
  },
  'weapon-106': {
    name: 'Homesick Dagger',
    weapon: true,
    ground: '#7d6f5c',
    // The roof goes on after blade and wall to cover where they overlap: the wall starts at y 72
    // and the roof ends at 90, where the door begins. The lines on the door cross at (80, 100),
    // the middle of its 24 by 20 panel.
    draw: () =>
      held(
        grip('blue', 104),
        shape(E(80, 147, 12, 9), 'blue', { s: 3 }),
        shape('M58 70L60 32L80 4L100 32L102 70Z', 'steel'),
        line('M80 20V50', 3.5, '#8fa0c8'),
        shape(R(44, 72, 72, 42, 4), 'cream'),
        bit(drop(122, 102, 8), 'cyan'),
        shape('M80 38L132 80Q134 90 124 90H36Q26 90 28 80Z', 'blue'),
        bit(R(68, 90, 24, 20, 3), 'gold', { s: 0 }),
        line('M80 91V109M69 100H91', 3),
      ),
  },
  'weapon-107': {
    name: 'Recruiting Staff',
    weapon: true,
    ground: '#715a84',
    // The sheet hides most of the pole, which still runs unbroken from y 20 to 153. Eyes and mouth
    // are painted onto the green face, not cut out of it. The seal comes last, to lie on the
    // paper.
    draw: () =>
      held(
        pole('dark', 20),
        shape(E(80, 18, 14), 'green'),
        shape('M34 32Q80 24 126 32L122 94Q126 108 112 110Q104 100 92 102L36 106Q42 70 34 32Z', 'cream'),
        fill('M64 52Q64 38 80 38Q96 38 96 52Q96 58 90 60V66H70V60Q64 58 64 52Z', '#258f6b'),
        fill(E(74, 50, 3.5, 4.5) + E(86, 50, 3.5, 4.5), '#fff0cf'),
        line('M75 60Q80 63 85 60', 2.5, '#fff0cf'),
        line('M48 76H86M48 86H78', 4, '#b39a8f'),
        bit(scallop(104, 86, 12, 8), 'red'),
      ),
  },
  'weapon-108': {
    name: 'Flying Saucers',
    weapon: true,
    ground: '#7f5d60',
    // The cup's handle is painted before the cup, so its open ends disappear inside. The saucer
    // then covers the foot of the cup at y 62, and the blue base covers the saucer's lower edge.
    draw: () =>
      held(
        pole('brown', 66, 11),
        rod('M110 24Q134 16 134 32Q132 46 104 46', 'white', 6),
        shape('M42 14H118Q118 46 96 62H64Q42 46 42 14Z', 'white'),
        bit(E(80, 14, 38, 9), ['#c98a4b', '#8c5340', '#c98a4b']),
        fill(scallop(80, 41, 7, 5), '#4a8df6') + fill(E(80, 41, 3.5), '#fff'),
        shape('M6 60Q20 50 50 56Q80 62 110 56Q140 50 154 60Q148 84 112 88H48Q12 84 6 60Z', 'white'),
        fill(E(28, 71, 6, 5) + E(54, 76, 6, 5) + E(80, 78, 6, 5) + E(106, 76, 6, 5) + E(132, 71, 6, 5), '#35c9bf'),
        shape('M56 86H104L96 99H64Z', 'blue', { s: 3 }),
      ),
  },
  'weapon-109': {
    name: 'Sunday Shield',
    weapon: true,
    ground: '#5c8389',
    // The carrying loop ends at y 104, under the lower bar that is painted last and spans 88 to
    // 107. The sun's notches lie at 38 * 0.72, about 27, just outside the face of radius 24, so a
    // darker rim shows all round.
    draw: () =>
      held(
        rod('M52 104Q56 128 80 128Q104 128 108 104', 'dark', 9),
        shape(E(80, 18, 16, 14), bronze),
        shape('M10 96Q8 26 80 24Q152 26 150 96Z', bronze, { s: 8 }),
        fill(star(80, 64, 38, 12, 0.72), '#ffd75a'),
        fill(E(80, 64, 24), '#fff0a0'),
        line('M62 62q6 6 12 0M86 62q6 6 12 0M75 73Q80 77 85 73', 4),
        blush(62, 71, 5) + blush(98, 71, 5),
        shape(R(4, 88, 152, 19, 9), bronze),
      ),
  },
  'weapon-110': {
    name: 'Thirsty Blade',
    weapon: true,
    ground: '#7d6f5c',
    // The red mark reaches x 130 and y 0, beyond the blade, and motley trims it; only its jagged
    // left border is meant to be seen. The tongue is last because it hangs over both the mouth and
    // the crossguard.
    draw: () =>
      held(
        grip('red', 104),
        shape(R(40, 96, 80, 14, 7), 'red', { s: 3 }),
        motley(
          'M54 98Q40 58 56 34Q68 12 104 4Q126 40 116 72Q112 86 104 98Z',
          coal[0],
          fill('M102 0Q112 36 100 64L86 70L100 78Q98 90 92 100H130V0Z', '#f2485a'),
        ),
        eye(74, 42, 9, 12, '#ff4b3e'),
        line('M65 30L87 36', 5),
        bit('M58 68Q80 78 106 64Q106 88 84 90Q64 90 58 68Z', 'dark', { s: 0, h: 0 }),
        fill('M65 71L75 73L70 82ZM92 71L101 68L99 79Z', '#fff'),
        bit('M76 82Q88 74 98 82Q108 102 96 116Q84 120 80 108Q84 94 76 82Z', 'pink'),
      ),
  },
  'weapon-111': {
    name: 'Poison Straw',
    weapon: true,
    ground: '#5f4c78',
    // The straw is two straight tubes with a separate elbow over the joint.
    draw: () => {
      // end is the number of stripes, not a coordinate. A stripe is 13 high and the next follows
      // 26 lower, so green and white are equally wide. They span x 60 to 100, wider than the tube
      // at 67 to 93, and motley cuts them off.
      const stripes = (top, end) =>
        Array.from({ length: end }, (_, k) => fill(`M60 ${top + k * 26}l40 -14v13l-40 14Z`, '#35b56a')).join('')
      // The lower tube starts at y 64 and the upper one ends at 56, tilted around (80, 62). The
      // white elbow has to follow both to hide the gap. The green rim sits inside the same turn,
      // so it stays on the end of the tube.
      return held(
        motley(R(67, 64, 26, 90, 4), '#fff6e0', stripes(70, 4)),
        rot(
          36,
          80,
          62,
          motley(R(67, 6, 26, 50, 4), '#fff6e0', stripes(10, 3)),
          shape(E(80, 5, 17, 8), 'green', { s: 2 }),
        ),
        shape('M64 66Q60 54 72 49L97 56Q98 62 96 72H64Z', 'white'),
        line('M66 61L95 65', 3.5),
        bit(drop(124, 43, 10), 'green'),
      )
    },
  },
  'weapon-112': {
    name: 'Pinball Star',
    weapon: true,
    ground: '#715a84',
    // The star's outline is one path written as two joined strings. The rod starts at y 90, just
    // under the star's lower notch at (80, 88). The coils are wider than the rod, x 68 to 92
    // against 74 to 86, and are painted over it.
    draw: () =>
      held(
        shape(R(74, 90, 12, 50, 3), 'stone'),
        line('M68 104L92 110M68 114L92 120M68 124L92 130', 6),
        shape(E(80, 144, 16, 11), 'red'),
        shape(
          'M80 4Q88 4 92 16L100 34L124 38Q140 42 130 54L114 70L118 92Q118 106 104 100L80 88' +
            'L56 100Q42 106 42 92L46 70L30 54Q20 42 36 38L60 34L68 16Q72 4 80 4Z',
          'steel',
        ),
        shape(E(80, 56, 23), 'red'),
        shape(E(80, 56, 13), 'gold'),
        fill(E(75, 51, 4.5, 3.5), '#fff'),
      ),
  },
  'weapon-113': {
    name: 'Fetch Dagger',
    weapon: true,
    ground: '#66795a',
    // Bone, blade and ears all end beneath the head, which spans roughly y 49 to 107: the blade
    // stops at 60 and the bone starts at 104. Painting the head earlier would lay those ends open.
    draw: () =>
      held(
        shape(
          'M72 104H88V136Q98 132 102 140Q102 150 92 150Q90 158 80 156Q70 158 68 150Q58 150 58 140Q62 132 72 136Z',
          'bone',
        ),
        line('M73 118l6 4M87 128l-6 3', 3.5),
        shape('M62 60L64 28L80 4L96 28L98 60Z', 'steel'),
        shape('M50 60Q22 54 16 84Q18 106 34 104Q46 96 54 84Z', 'brown'),
        shape('M110 60Q138 54 144 84Q142 106 126 104Q114 96 106 84Z', 'brown'),
        shape(E(80, 78, 35, 29), ['#e8a765', '#a9604f', '#ffd79c']),
        eye(64, 74, 6.5, 9, '#8a4a2a'),
        eye(96, 74, 6.5, 9, '#8a4a2a'),
        fill(E(80, 82, 8, 6), INK),
        bit('M73 92Q80 96 87 92Q90 108 80 108Q70 108 73 92Z', 'pink', { sw: 3.5 }),
      ),
  },
  'weapon-114': {
    name: 'Blood Loan Staff',
    weapon: true,
    ground: '#587a89',
    // The gold cup follows the drop and hides its round bottom near y 106. The tag hangs from
    // (112, 90), so its marks centre near (112, 116); together they form a percent sign. They are
    // given upright, as tag turns them along with the paper.
    draw: () =>
      held(
        pole('dark', 90),
        shape(drop(80, 66, 33), 'red', { s: 8 }),
        fill('M80 8L63 48L80 62L97 48Z', '#ff8f7c', 0.75),
        line('M80 8L63 48L80 62L97 48ZM63 48L49 60M97 48L111 60M80 62V92', 3, '#b1234f'),
        fill('M56 66Q55 57 61 53L67 60Q62 64 62 71Z', '#fff', 0.85),
        shape('M40 66Q36 98 66 108H94Q124 98 120 66Q106 70 104 84Q92 94 80 94Q68 94 56 84Q54 70 40 66Z', 'gold'),
        tag(
          112,
          90,
          -14,
          'white',
          line('M105 124L119 110', 3.5, '#f2485a'),
          fill(E(107, 112, 3.5) + E(117, 122, 3.5), '#f2485a'),
        ),
      ),
  },
  'weapon-115': {
    name: 'Stubborn Bow',
    weapon: true,
    ground: '#5c8389',
    // The string is first, so the ends of the limbs cover it at x 14 and 146. The arrow's foot is
    // at y 153, the middle of the string. The thick brows fall towards the centre, which makes the
    // glare.
    draw: () =>
      held(
        string('M14 147L80 153L146 147'),
        shape('M74 153V30H86V153Z', 'gold', { s: 3, h: 1 }),
        shape('M80 4L108 44L80 36L52 44Z', 'steel'),
        shape(
          'M4 148Q8 104 40 90Q58 82 80 94Q102 82 120 90Q152 104 156 148Q146 155 138 143Q122 128 98 130L80 134L62 130Q38 128 22 143Q14 155 4 148Z',
          oak,
        ),
        eye(48, 112, 8, 9, '#5fd068'),
        eye(112, 112, 8, 9, '#5fd068'),
        line('M34 96L62 105M126 96L98 105', 6.5),
        bit('M126 92Q118 64 150 62Q152 88 126 92Z', 'green'),
      ),
  },
  'weapon-116': {
    name: 'Bathtime Gun',
    weapon: true,
    ground: '#587a89',
    // The bill is drawn pointing up and then turned around (48, 62), the middle of the head. The
    // head comes later and hides the bill's root, so the angle can change without opening a gap.
    draw: () =>
      held(
        line('M92 104Q120 106 116 84Q110 72 92 76M94 89H102', 5),
        shape('M72 106L112 112Q126 116 124 130Q122 143 108 141L72 136Z', 'blue'),
        shape('M40 78Q98 62 100 108Q100 138 68 140Q48 142 34 155Q14 144 20 116Q24 94 40 78Z', 'gold', { s: 7 }),
        shape(E(97, 22, 13), glass, { s: 3 }),
        fill(E(94, 16, 4, 3), '#fff'),
        rot(
          30,
          48,
          62,
          shape('M50 44Q54 22 68 20Q82 24 76 46Z', 'orange', { s: 3 }),
          shape('M18 48Q32 34 26 15Q28 3 44 3Q61 4 60 22Q58 36 68 46Z', 'orange', { s: 4 }),
          fill(E(38, 20, 3, 4.5), INK),
        ),
        shape(E(48, 62, 31, 29), 'gold', { s: 7 }),
        eye(48, 56, 8.5, 11, '#4a8df6'),
        blush(66, 68, 7),
        line('M44 106Q42 126 62 128Q80 124 78 106', 4.5),
      ),
  },
  'weapon-117': {
    name: 'Ice Lolly Spear',
    weapon: true,
    ground: '#565478',
    // Just two of the three bands are painted; the pink in the middle is the base colour left
    // bare. The bite is part of the outline, so the yellow is cut away there too. The stick starts
    // at y 90, under the ice that ends at 104.
    draw: () =>
      held(
        shape(R(71, 90, 18, 64, 8), ['#f0c58e', '#b97a62', '#fff0cf']),
        motley(
          'M44 94V42Q44 4 78 4Q80 18 92 16Q92 30 106 28Q106 40 116 42V94Q116 104 106 104H54Q44 104 44 94Z',
          '#ff86b3',
          fill('M30 0H130V40L30 52Z', '#ffe05a') + fill('M30 80L130 70V110H30Z', '#5fd0f0'),
        ),
        line('M64 56V86M96 52V86', 5, '#fff6e0'),
      ),
  },
  'weapon-118': {
    name: 'Grudge Staff',
    weapon: true,
    ground: '#7e6558',
    // The last line is a tally of five: four upright strokes and one across. The cheeks are
    // painted after the eyes, and the pole starts at y 90 to be hidden by the cloud, which reaches
    // down past 100.
    draw: () =>
      held(
        pole('brown', 90),
        shape(
          'M42 16Q80 -4 118 16Q130 34 131 54Q148 62 145 84Q139 106 112 104Q80 116 48 104Q21 106 15 84Q12 62 29 54Q30 34 42 16Z',
          'blue',
          { s: 8 },
        ),
        eye(60, 60, 9, 11, '#ffcb3d'),
        eye(100, 60, 9, 11, '#ffcb3d'),
        line('M44 40L73 54M116 40L87 54', 9),
        fill(E(35, 82, 11, 9) + E(125, 82, 11, 9), '#97cbff'),
        line('M53 94Q47 86 51 78M107 94Q113 86 109 78', 3.5),
        line('M68 92Q80 80 92 92', 5.5),
        line('M69 14V30M77 13V29M85 13V29M93 14V30M62 28L99 16', 4, '#282a5c'),
      ),
  },
  'weapon-119': {
    name: 'Midnight Sickle',
    weapon: true,
    ground: '#5b5d87',
    // The purple collar is painted after pole and blade because it hides their joint. The star is
    // a part of its own with its pivot at (126, 112), near the blade's tip; the thread ends at y
    // 126, inside the star whose top is at 123.
    draw: () =>
      held(
        pole('dark', 18),
        shape('M62 42Q62 4 104 4Q152 10 152 64Q150 98 126 116Q134 90 126 64Q114 38 84 40Z', [
          '#fff3b8',
          '#c99ac0',
          '#ffffff',
        ]),
        eye(114, 25, 6, 8),
        line('M105 38Q113 43 121 38', 3.5, '#c99ac0'),
        shape(R(67, 26, 26, 20, 6), 'purple'),
        part('front', 126, 112, line('M126 114V126', 3.5), bit(star(126, 136, 13), 'gold')),
      ),
  },
  'weapon-120': {
    name: 'Bedtime Hammer',
    weapon: true,
    ground: '#715a84',
    // The stripes run from y 0 to 110, past the pillow, and are clipped to its wavy edge. Passing
    // s 8 alone deepens the shade to a shift of (-6.4, -8) while outline and light keep their
    // defaults.
    draw: () =>
      held(
        shape(R(70, 76, 20, 78, 5), 'brown'),
        motley(
          'M6 18Q24 28 42 22Q80 14 118 22Q136 28 154 18Q146 40 150 56Q146 74 154 96Q134 88 118 94Q80 102 42 94Q26 88 6 96Q14 74 10 56Q14 40 6 18Z',
          '#ffffff',
          fill('M26 0H38V110H26ZM122 0H134V110H122Z', '#97cbff'),
          { s: 8 },
        ),
        asleep(60, 100, 54, 5),
        blush(50, 68, 7),
        blush(110, 68, 7),
        fill(E(80, 72, 5, 6), INK),
        bit('M136 22Q132 4 154 4Q156 18 144 26Z', 'white', { sw: 3.5 }),
      ),
  },
  'weapon-121': {
    name: 'Full Moon Staff',
    weapon: true,
    ground: '#565478',
    // The crook is painted before the moon and ends at (102, 34), right at the moon's top near y
    // 33, so the moon seems to hang from it. Lids at 92 and 116 and the mouth are centred on the
    // moon's x 104, not on 80.
    draw: () =>
      held(
        rod('M82 147Q84 112 70 90Q36 54 46 30Q58 6 88 13Q104 18 102 34', 'brown', 10),
        shape(E(104, 70, 37), ['#fff0b0', '#d9a08f', '#ffffff'], { s: 8 }),
        fill(E(124, 52, 7, 6) + E(88, 46, 5, 4) + E(126, 84, 5), '#e9c58c'),
        asleep(92, 116, 68),
        line('M98 84Q104 89 110 84', 4),
        blush(84, 80),
        blush(122, 78),
      ),
  },
  'weapon-122': {
    name: 'Magic Wand',
    weapon: true,
    ground: '#5f4c78',
    // The steel band comes last to cover two joints: the wooden body ends at y 130 and the pink
    // rubber starts at 133, and the band spans 127 to 139. Star and face are tilted together in
    // one turn so that the face stays in place.
    draw: () =>
      held(
        shape(R(60, 133, 40, 22, 8), 'pink'),
        shape('M60 80L80 36L100 80Z', 'skin', { s: 4 }),
        rot(
          -8,
          80,
          30,
          shape(star(80, 32, 29), 'teal', { s: 4 }),
          fill(E(73, 32, 3, 4.5) + E(87, 32, 3, 4.5), INK),
          line('M76 41q4 4 8 0', 3),
        ),
        shape(
          'M60 76Q67 70 74 76Q80 70 86 76Q93 70 100 76V84Q89 88 100 94V106Q91 110 100 118V130H60V124Q72 118 60 112V100Q70 94 60 90Z',
          'gold',
        ),
        line('M74 82V124M86 82V124', 3.5, '#e08a1f'),
        shape(R(56, 127, 48, 12, 4), 'steel', { s: 3 }),
      ),
  },
  'weapon-123': {
    name: 'Angry Letter',
    weapon: true,
    ground: '#587a89',
    // The sheets are stacked from back to front, with the two rear ones tilted. The torn lower
    // edge takes eight steps of 12, exactly the width from x 126 to 30, so a change in width needs
    // a change in the teeth.
    draw: () =>
      held(
        rot(
          12,
          110,
          30,
          bit('M76 12Q100 20 119 12L128 46Q102 54 78 46Z', paper),
          line('M86 23H110M87 31H104', 3.5, '#f2485a'),
        ),
        rot(-8, 80, 50, shape(R(34, 42, 96, 98, 4), 'pink')),
        shape('M30 46H126V136L114 142L102 134L90 142L78 134L66 142L54 134L42 142L30 136Z', paper),
        shape(R(24, 38, 108, 19, 6), 'red'),
        eye(60, 86, 8, 10, '#f2485a'),
        eye(98, 86, 8, 10, '#f2485a'),
        line('M42 67L70 78M116 67L88 78', 7, '#b1234f'),
        line('M58 114L66 106L74 114L82 106L90 114L98 106', 5, '#b1234f'),
      ),
  },
  'weapon-124': {
    name: 'Polite Rapier',
    weapon: true,
    ground: '#7f5d60',
    // The cloth follows the crossbar because it hangs over its front, and it is a part with its
    // own pivot on the bar. The two loops of the ribbon meet at (80, 97), which is also the middle
    // of the 14 by 14 knot that covers the meeting point.
    draw: () =>
      held(
        rod('M44 104Q30 128 70 146', 'gold', 5),
        grip('navy', 104, 16),
        shape('M70 98L74 26L80 3L86 26L90 98Z', 'steel', { s: 3, h: 1 }),
        fill(R(77, 62, 6, 20, 3), INK),
        shape(R(30, 90, 112, 15, 7), 'gold', { s: 4 }),
        part(
          'front',
          115,
          92,
          shape('M96 84Q116 78 136 84L138 138Q126 132 117 140Q108 132 94 138Z', 'white'),
          line('M96 122Q106 117 117 124Q128 117 136 122', 4, '#ff86b3'),
        ),
        shape('M80 97L60 84V110ZM80 97L100 84V110Z', 'red', { s: 3 }),
        bit(R(73, 90, 14, 14, 5), 'red'),
      ),
  },
  'weapon-125': {
    name: 'Stormkite Staff',
    weapon: true,
    ground: '#5b5d87',
    draw: () => {
      // Two triangles whose tips meet at (x, y); since the turn is around that point too, a bow
      // keeps its place on the tail at any angle.
      const bow = (x, y, turn, c) => rot(turn, x, y, bit(`M${x} ${y}l-14 -10v20ZM${x} ${y}l14 -10v20Z`, c))
      // The tail is a back part and comes first, so the kite covers its start at (90, 86). The
      // kite's yellow is the base; the orange fills two opposite quarters that touch at (80, 48),
      // level with the side corners, and they run past the outline for motley to trim.
      return held(
        part(
          'back',
          90,
          86,
          string('M90 86Q124 94 118 112Q112 128 132 142'),
          bow(118, 104, 10, 'red'),
          bow(118, 126, -30, 'teal'),
          bow(138, 144, 20, 'red'),
        ),
        pole('navy', 70, 13),
        motley('M80 4L130 48L80 108L30 48Z', '#ffcb3d', fill('M80 48V0H20V48ZM80 48H140V110H80Z', '#ff9636')),
        shape('M86 20L58 60H76L68 90L104 48H84L96 20Z', 'white', { s: 0 }),
      )
    },
  },
  'weapon-126': {
    name: 'Filthy Rich Dagger',
    weapon: true,
    ground: '#5f4c78',
    // The ring of radius 18 leaves a gap of 6 around the gem with r 12. The crossguard comes after
    // the blade and covers its foot at y 88; the red gem then fills the notch of the guard at (80,
    // 88).
    draw: () =>
      held(
        grip('purple', 100),
        shape('M80 4L110 32Q98 54 108 88H52Q62 54 50 32Z', 'gold'),
        line(E(80, 46, 18), 4, '#e08a1f'),
        gem(80, 46, 12, 'pink'),
        shape(
          'M22 62Q12 92 44 106H116Q148 92 138 62Q122 66 118 82Q112 66 98 72L80 88L62 72Q48 66 42 82Q38 66 22 62Z',
          'gold',
        ),
        gem(80, 95, 12, 'red') + gem(50, 92, 10, 'teal') + gem(110, 92, 10, 'blue'),
        shape('M58 139L68 128H92L102 139L80 156Z', 'cyan', { s: 4 }),
        line('M60 139H100M72 139L80 152L88 139', 3, '#5fb0e8'),
      ),
  },
  'weapon-127': {
    name: 'Overdue Book',
    weapon: true,
    ground: '#7d6f5c',
    // The ribbons reach down to y 40 but the cover starts at 26, so they seem to come out from
    // between the pages. The chains cross near (77, 75), where the lock painted after them hides
    // the crossing. The keyhole is a round and a wedge joined into one path.
    draw: () =>
      held(
        bit('M48 8H66V40H48ZM74 3H92V40H74ZM100 11H118V40H100Z', 'red'),
        shape('M36 26H128Q134 26 134 32V136H42Q30 136 30 124V32Q30 26 36 26Z', 'purple'),
        shape('M44 121H131V133H44Q38 127 44 121Z', 'cream', { s: 3 }),
        line('M48 28V118', 4, '#5c32ac'),
        rod('M30 50L134 104M134 44L30 100', 'stone', 6),
        shape('M64 62Q64 46 82 46Q100 46 100 62V74H92V64Q92 54 82 54Q72 54 72 64V74H64Z', 'steel', { s: 3 }),
        shape(R(58, 68, 48, 38, 8), 'gold'),
        fill(E(82, 84, 5.5) + 'M79 86L76 98H88L85 86Z', INK),
      ),
  },
  'weapon-128': {
    name: "Next Week's Sword",
    weapon: true,
    ground: '#565478',
    // The bright panes are nested inside the white blade, from large to small. The navy guard
    // covers the joint, as the blade ends at y 98 and the handle starts at 100. The tag hangs from
    // (120, 102), which puts the middle for its marks at y 128.
    draw: () =>
      held(
        grip('white', 100),
        shape('M50 98V36L88 4L114 24V50L104 60V98Z', 'white'),
        fill('M62 90V41L88 20L102 31V45L92 55V90Z', '#2fc4ea'),
        fill('M70 84V44L83 33V84Z', '#dcfdff'),
        shape('M36 88H120L130 99L120 110H44Z', 'navy'),
        fill(E(58, 99, 4.5) + E(106, 99, 4.5), '#7cf4ff'),
        tag(120, 102, -18, 'gold', line('M114 124H126M120 124V138M115 132L125 138', 3.5)),
      ),
  },
  'weapon-129': {
    name: 'Curfew Blade',
    weapon: true,
    ground: '#715a84',
    draw: () => {
      // The bell is drawn upright above the clock and swung around (80, 86). Its open side is at y
      // 52, 34 from the pivot, so it stays close to the rim of the dial, whose radius is 30, at
      // any turn.
      const bell = (turn) => rot(turn, 80, 86, shape('M54 52Q54 26 80 26Q106 26 106 52Z', 'gold', { s: 4 }))
      // The bells come before the dial so that it overlaps them. The hands show ten o'clock: the
      // short one points to (66, 76), 60 degrees left of straight up. The green sector covers the
      // same angle, from ten to twelve with radius 26, so hands and sector have to change
      // together.
      return held(
        grip('dark', 104),
        bell(-64),
        bell(64),
        shape('M80 4L104 30V72H56V30Z', 'white'),
        fill('M80 14L92 32L83 42L92 54L80 70L83 54L72 43L82 31Z', '#3fd27c'),
        shape(E(80, 84, 30), 'white'),
        fill('M80 84L57.5 71A26 26 0 0 1 80 58Z', '#5fe08a'),
        line('M80 62V84L66 76', 5),
        line('M80 107V104M103 84H100M57 84H60', 4),
      )
    },
  },
  'weapon-130': {
    name: 'Window Breaker',
    weapon: true,
    ground: '#7a7558',
    // The lower rail is painted again after the bat, with the same turn and pivot as the frame, so
    // the bat seems to pass through the window. If the two turns differ, the rail splits in two.
    // The frame's opening is a hole because its inner path runs the opposite way round to the
    // outer one.
    draw: () =>
      held(
        rot(
          -10,
          80,
          60,
          shape('M24 22H136V100H24ZM36 34V88H124V34Z', 'white'),
          bit('M34 32H66L50 52L58 62L34 70ZM126 90H96L108 72L100 60L126 54Z', glass),
        ),
        shape(
          'M71 150L69 112Q52 66 56 28Q58 4 80 4Q102 4 104 28Q108 66 91 112L89 150Z',
          ['#f2b76c', '#b56a4e', '#ffe2a6'],
          { s: 7 },
        ),
        rot(-10, 80, 60, shape('M24 86H136V100H24Z', 'white', { s: 3 })),
        shape(R(68, 112, 24, 42, 7), 'white'),
        line('M70 126L90 120M70 138L90 132', 3.5, '#c5cdea'),
        plaster(80, 26, -24),
      ),
  },
  'weapon-131': {
    name: 'Parade Flag',
    weapon: true,
    ground: '#7f5d60',
    // The flag is a back part whose edge at x 78 lies under the pole, which spans 73.5 to 86.5.
    // The mouth is written as a raw path to give it a fill and an outline in a single element.
    draw: () =>
      held(
        part(
          'back',
          80,
          54,
          motley(
            'M78 16Q102 2 122 16Q138 26 156 14L143 56L156 98Q138 108 120 96Q102 84 78 98Z',
            '#35c9bf',
            fill('M70 82Q100 68 120 82Q140 94 170 84V130H70ZM70 0H170V18Q140 40 122 28Q102 16 70 32Z', '#ffcb3d'),
          ),
          eye(100, 46, 7, 9, '#9a5bef'),
          eye(128, 52, 7, 9, '#9a5bef'),
          `<path d="M103 62Q112 67 123 66Q121 81 111 79Q103 75 103 62Z" fill="#a1234f" stroke="${INK}" stroke-width="3.5" stroke-linejoin="round"/>`,
        ),
        pole('cream', 18, 13),
        shape(star(80, 21, 18), 'gold', { s: 3 }),
      ),
  },
  'weapon-132': {
    name: 'Hindsight Ball',
    weapon: true,
    ground: '#7d6f5c',
    // The arc is drawn clockwise, but the arrowhead sits at its start, so the arrow reads
    // anticlockwise. The chain starts at (110, 86) under the gold stand and ends at (140, 60), the
    // bottom of the small glass.
    draw: () =>
      held(
        grip('dark', 100),
        rod('M110 86Q140 86 140 60', 'steel', 4),
        shape(E(76, 52, 49), ['#b58cff', '#6a45c4', '#ecdcff'], { s: 9 }),
        line('M66 32A24 24 0 1 1 53 60', 9, '#fff6e0'),
        fill('M74 16L48 30L70 46Z', '#fff6e0'),
        fill(E(40, 44, 4.5, 9), '#fff', 0.85),
        shape('M42 88Q76 108 110 88Q114 106 96 113H64Q40 106 42 88Z', 'gold'),
        shape(E(140, 38, 18, 22), glass),
        line('M132 42L144 28', 4, '#fff'),
      ),
  },
  'weapon-133': {
    name: 'Wedding Bouquet',
    weapon: true,
    ground: '#66795a',
    draw: () => {
      // The creases are given in degrees and shifted by pi / 5, another 36: 36 becomes 72, and 324
      // becomes 360. These are the angles at which scallop puts its five corners, so the creases
      // point at the notches between the petals, stopping 3 short of the radius of 16.
      const blossom = (x, y) =>
        shape(scallop(x, y, 16, 5), 'white', { s: 4 }) +
        line(
          [36, 108, 180, 252, 324]
            .map((turn) => `M${x} ${y}L${around(x, y, 13, (turn * Math.PI) / 180 + Math.PI / 5)}`)
            .join(''),
          2.5,
          '#e3a9cf',
        ) +
        fill(E(x, y, 5.5), '#ff86b3')
      // Leaves and blossoms are stacked from back to front. The knot, with its middle at (80,
      // 112), hides where the ribbon's loops meet. The bee's wings come before its body, and its
      // stripes overshoot the body so that motley can trim them to the curve.
      return held(
        shape('M70 112H90L96 154H64Z', 'green'),
        shape('M30 84Q4 76 6 48Q32 50 44 68ZM130 84Q156 76 154 48Q128 50 116 68Z', 'green'),
        shape('M32 76H128L96 122H64Z', 'pink'),
        shape('M28 66Q34 30 80 24Q126 30 132 66L118 92H42Z', ['#3faa62', '#1f7f6b', '#7cd672']),
        blossom(80, 28) + blossom(43, 45) + blossom(117, 45) + blossom(60, 72) + blossom(100, 72),
        shape('M80 112L54 98V126ZM80 112L106 98V126Z', 'red', { s: 3 }),
        bit(R(73, 105, 14, 14, 5), 'red'),
        bit(E(119, 11, 8, 6) + E(129, 10, 6, 8), 'white', { sw: 3 }),
        motley(E(124, 22, 13, 10), '#ffcb3d', fill('M118 0H123V40H118ZM127 0H132V40H127Z', INK), { sw: 4, s: 2 }),
      )
    },
  },
  'weapon-134': {
    name: 'Fix-It Wrench',
    weapon: true,
    ground: '#587a89',
    // The rust patches have ragged inner borders and run past the wrench on the other sides, where
    // the clip cuts them. Both fills are joined into one string because motley takes its marks as
    // a single argument.
    draw: () =>
      held(
        motley(
          'M64 70Q30 56 36 28Q40 10 58 4V34Q80 50 102 34V4Q120 10 124 28Q130 56 96 70L94 140Q94 154 80 154Q66 154 66 140Z',
          '#c9d6ea',
          fill('M20 60Q40 40 48 60Q64 54 60 76L50 90H20ZM130 0V40Q112 44 108 24Z', rust) +
            fill('M100 80Q80 84 84 96Q74 108 100 112ZM60 136Q76 124 84 140Q98 146 96 160H60Z', rust),
          { s: 6 },
        ),
        plaster(80, 74, -28),
      ),
  },
  'weapon-135': {
    name: 'Knock-Knock Mace',
    weapon: true,
    ground: '#7e6558',
    // The ring is a closed rod around (80, 85) with radius 22, so its top is at y 63. The muzzle
    // is painted after it and covers that top, which makes the lion hold the ring in its mouth.
    // The mane's nine bulges reach beyond the 40 given as radius.
    draw: () =>
      held(
        pole('brown', 80, 15),
        shape(scallop(80, 52, 40, 9), verdigris, { s: 7 }),
        shape('M46 42Q46 18 80 18Q114 18 114 42Q118 80 80 84Q42 80 46 42Z', 'gold'),
        eye(63, 44, 7.5, 10, '#2c6f7d'),
        eye(97, 44, 7.5, 10, '#2c6f7d'),
        line('M52 28Q60 23 68 27M108 28Q100 23 92 27', 4),
        rod(E(80, 85, 22, 22), 'steel', 7),
        bit('M60 66Q62 54 80 56Q98 54 100 66Q98 80 80 76Q62 80 60 66Z', 'cream'),
        fill('M72 54H88Q86 64 80 64Q74 64 72 54Z', INK),
      ),
  },
  'weapon-136': {
    name: 'Crayon Saber',
    weapon: true,
    ground: '#5c8389',
    draw: () => {
      // A half disc to the right of x 94, centred at y 109; the closing line is its straight side.
      const half = (r) => `M94 ${109 - r}A${r} ${r} 0 0 1 94 ${109 + r}Z`
      // The radii go from 44 down to 19 in steps of 5. The largest comes first and each next one
      // covers its inner part, leaving a band 5 wide. In the reverse order red would cover
      // everything.
      const rainbow = ['red', 'orange', 'gold', 'green', 'blue', 'purple']
        .map((c, k) => fill(half(44 - k * 5), C[c][0]))
        .join('')
      // The dark half disc of radius 14 continues the step and leaves purple its band of 5. The
      // crayon spans x 54 to 106 and comes later, so it hides the straight sides at 94.
      return held(
        rainbow,
        fill(half(14), INK),
        line(half(44), 5),
        shape('M58 44L70 8Q80 0 90 8L102 44Z', 'red', { s: 6 }),
        shape(R(54, 36, 52, 118, 6), 'red', { s: 7 }),
        fill(R(57, 62, 46, 66, 1), '#fff0cf'),
        line('M56 50H104M56 142H104', 4.5),
        line('M58 62H102M58 128H102', 3.5),
        line('M70 82V90M88 80V88M66 104Q80 118 94 102', 5, '#4a8df6'),
      )
    },
  },
  'weapon-137': {
    name: 'Monday Axe',
    weapon: true,
    ground: '#7a7558',
    draw: () => {
      // Half closed by overpainting: the eye is drawn whole from about y 44 to 64, then a block of
      // the axe's own base tone hides it down to 53 and the lid line covers the block's edge. The
      // block has to keep the same colour as the head, or it shows as a patch. The bag below uses
      // the shade tone.
      const tired = (x) =>
        eye(x, 54, 9, 10, '#4a8df6') +
        fill(R(x - 12, 40, 24, 13, 2), C.stone[0]) +
        line(`M${x - 11} 53H${x + 11}`, 4.5) +
        line(`M${x - 8} 69q8 5 16 0`, 3.5, C.stone[1])
      // The head is painted over the handle's upper end, and the eyes after the head, as their
      // lids only blend in on top of it. The mouth is centred on x 93, halfway between the eyes at
      // 74 and 112.
      return held(
        rod('M78 147Q90 104 70 40', 'brown', 12),
        shape('M24 30Q22 20 34 20L88 20Q108 18 124 4Q160 48 134 110Q114 90 92 86L42 86Q30 86 28 76Z', 'stone', {
          s: 9,
          h: 3,
        }),
        tired(74),
        tired(112),
        line('M84 80Q93 75 102 80', 4.5),
        fill(E(40, 36, 4) + E(40, 70, 4), '#595b82'),
      )
    },
  },
  'weapon-138': {
    name: 'Undecided Sword',
    weapon: true,
    ground: '#7a7558',
    // The pupils sit at 62 and 98, each 6 outwards from the middle of its white at 68 and 92, so
    // the eyes look in opposite directions like the two tips. The slanted sash is last and hides
    // the joint with the handle.
    draw: () =>
      held(
        grip('stone', 104),
        shape('M54 98V58Q48 32 14 6Q62 2 80 38Q98 2 146 6Q112 32 106 58V98Z', coal, { s: 6, h: 3 }),
        fill(E(68, 62, 10, 12) + E(92, 62, 10, 12), '#fff'),
        fill(E(62, 63, 4.5, 6.5) + E(98, 63, 4.5, 6.5), INK),
        line('M72 84Q76 79 80 84Q84 89 88 84', 4, '#fff'),
        shape('M80 94L114 84Q124 78 126 88Q124 98 112 102L48 116Q36 118 34 110Q36 102 46 102Z', 'purple', { s: 4 }),
      ),
  },
  'weapon-139': {
    name: 'Pepper Blunderbuss',
    weapon: true,
    ground: '#5c8389',
    // The perforated dome has its base at y 26, while the flared barrel painted after it starts at
    // 22, so the rim closes over it. The dome's control point is at -18, but the curve itself
    // peaks at y 4. The barrel also covers the top of the stock.
    draw: () =>
      held(
        line('M88 104Q114 102 110 82Q104 72 88 76M90 90H99', 5),
        shape('M54 94H92Q94 110 112 122L98 146Q66 132 54 94Z', 'brown'),
        shape('M112 118Q126 126 118 142Q108 156 94 148Q92 130 112 118Z', 'gold', { s: 4 }),
        shape('M26 26Q72 -18 118 26Z', 'steel'),
        fill(E(54, 17, 4) + E(72, 14, 4) + E(90, 17, 4), INK),
        shape('M18 22H126Q134 32 120 40Q96 56 92 104H52Q48 56 24 40Q10 32 18 22Z', bronze, { s: 7 }),
        line('M26 38H118', 4),
        shape(R(46, 76, 52, 14, 6), 'gold', { s: 4 }),
      ),
  },
  'weapon-140': {
    name: 'Lullaby Harp',
    weapon: true,
    ground: '#715a84',
    // The strings come first and show through the frame. Its opening is a second subpath running
    // the opposite way round, which makes it a hole; reversing it would fill the harp in. The
    // white bobble sits at the tip of the nightcap.
    draw: () =>
      held(
        line('M60 56V120M74 62V126M88 66V118M102 62V104', 4, '#d9f6ff'),
        shape(
          'M36 26Q60 24 72 42Q90 58 116 42Q134 32 142 44Q144 56 132 62Q122 110 84 144Q68 156 52 144Q32 120 36 26Z' +
            'M52 46Q50 104 62 128Q102 100 116 66Q84 76 64 56Q58 48 52 46Z',
          'gold',
        ),
        shape('M24 34Q22 8 54 4Q80 2 94 22Q78 16 66 28Q44 24 24 34Z', 'blue'),
        shape(E(96, 24, 10), 'white', { s: 3 }),
      ),
  },
  'weapon-141': {
    name: 'Frost Staff',
    weapon: true,
    ground: '#7e6558',
    // The gold crown comes after the crystals and covers their feet at y 94 as well as the pole's
    // top at 96. The side crystals share one path and are painted before the middle one, which
    // overlaps them.
    draw: () =>
      held(
        pole('navy', 96),
        rod(E(134, 92, 14), 'gold', 6),
        shape('M62 94L34 76L36 36L58 58ZM98 94L126 76L124 28L102 58Z', ['#7fd0f5', '#4f86d6', '#ffffff']),
        shape('M80 4L106 52L100 94H60L54 52Z', 'cyan'),
        fill('M80 14L84 56L78 90H64L62 54Z', '#fff', 0.7),
        line('M55 52L80 60L105 52', 3.5, '#5fb0e8'),
        shape('M24 80Q80 96 136 80Q132 104 98 108H62Q28 104 24 80Z', 'gold'),
        bit('M50 106Q49 91 59 91Q68 91 68 103L61 126ZM92 105Q92 91 100 91Q109 91 108 103L102 118Z', 'cyan'),
      ),
  },
  'weapon-142': {
    name: 'Wake-Up Horn',
    weapon: true,
    ground: '#5b5d87',
    // The dark opening lies inside the gold rim with 13 less on the sides and 7 less above and
    // below, which leaves the rim visible. The comb is painted before the horn to tuck its root
    // away; the mouthpiece comes last, over the narrow end.
    draw: () =>
      held(
        shape('M50 36Q26 24 26 44Q4 46 15 64Q2 76 18 87Q16 104 38 101L60 80Z', 'red'),
        shape('M106 48Q126 54 122 72Q112 84 100 74Q92 62 106 48Z', 'red', { s: 4 }),
        shape('M28 20Q48 38 42 68Q36 106 62 132L74 146L96 134Q78 108 88 84Q98 54 138 20Z', 'gold', { s: 7 }),
        shape(E(83, 19, 57, 15), 'gold', { s: 3 }),
        fill(E(84, 19, 44, 8), INK),
        eye(64, 58, 9, 11, '#b1234f'),
        plaster(60, 98, 70),
        rot(-28, 86, 140, shape(R(70, 134, 32, 16, 6), 'steel', { s: 4 })),
      ),
  },
  'weapon-143': {
    name: 'Halo Saber',
    weapon: true,
    ground: '#587a89',
    draw: () => {
      // The ring is kept in a constant because it is used twice and both copies have to match
      // exactly. Its middle is at y 98, the same height at which the clip path further down
      // starts.
      const halo = rod(E(80, 98, 60, 16), 'gold', 8)
      // The full ring comes before the blade, then its lower half again after it, so the blade
      // stands inside the ring. The hanging piece has its pivot at (36, 110), right by the ring's
      // lower arc, which passes near y 109 there.
      return held(
        grip('white', 96),
        halo,
        shape('M62 108Q52 42 122 4Q126 30 110 54Q98 74 98 108Z', ['#fffbe0', '#e0b4c8', '#ffffff']),
        fill('M70 104Q64 48 112 16Q82 48 82 104Z', '#ffd9ec'),
        // The near half once more, in front of the blade.
        `<clipPath id="near"><path d="M0 98H160V160H0Z"/></clipPath><g clip-path="url(#near)">${halo}</g>`,
        part(
          'front',
          36,
          110,
          line('M36 116V124', 3.5),
          bit('M30 122Q52 114 68 122Q70 132 60 134Q60 143 50 143Q48 153 36 153Q22 140 30 122Z', [
            '#d9a878',
            '#9a6259',
            '#f7d3a5',
          ]),
          line('M40 131Q50 128 58 133M40 141Q45 139 49 142', 3, '#9a6259'),
        ),
      )
    },
  },
  'weapon-144': {
    name: 'Dark Moon Dagger',
    weapon: true,
    ground: '#7d6f5c',
    // Both dark fills start exactly at x 80, so the dividing line runs straight on from blade to
    // guard; on the other sides they overshoot and are clipped. The dots swap colours, dark on the
    // white half and white on the dark one, to stay visible.
    draw: () =>
      held(
        grip('dark', 100),
        motley('M80 4Q106 36 98 90H62Q54 36 80 4Z', '#ffffff', fill('M80 -4V100H120V-4Z', coal[0])),
        motley(
          'M26 42Q30 82 80 84Q130 82 134 42Q150 78 128 98Q110 112 80 112Q50 112 32 98Q10 78 26 42Z',
          '#ffffff',
          fill('M80 20V120H160V20Z', coal[0]),
        ),
        fill(E(52, 98, 4), INK) + fill(E(108, 98, 4), '#fff'),
      ),
  },
  'weapon-145': {
    name: 'Dragon Leash',
    weapon: true,
    ground: '#66795a',
    draw: () => {
      // One horn is drawn for the left side; mirror makes the right one from the same markup, so a
      // change here alters both.
      const horn = shape('M50 70Q28 58 34 30Q46 48 70 56Z', 'bone', { s: 4 })
      // The spikes come before the collar, which hides their bases. The collar's opening is a hole
      // because its arcs sweep the other way from the outer ones; it spans x 31 to 129, twice the
      // radius of 49. The horns are painted before the head so that it covers their roots.
      return held(
        rod('M80 96V124Q104 130 98 144Q80 156 62 144Q56 130 80 124', 'purple', 8),
        shape('M22 36L18 10L46 22ZM138 36L142 10L114 22ZM54 18L62 4L78 15ZM106 18L98 4L82 15Z', 'gold', { s: 3 }),
        shape('M14 42A66 28 0 0 1 146 42V60A66 32 0 0 1 14 60ZM31 42A49 15 0 0 0 129 42A49 15 0 0 0 31 42Z', 'red'),
        horn,
        mirror(horn),
        shape('M64 64L66 44L74 50L80 34L86 50L94 44L96 64Z', 'orange', { s: 3 }),
        shape(
          'M48 68Q56 54 80 56Q104 54 112 68Q112 80 104 86Q110 92 106 102Q98 112 80 112Q62 112 54 102Q50 92 56 86Q48 80 48 68Z',
          'green',
        ),
        eye(65, 74, 7.5, 9.5, '#ff9636'),
        eye(95, 74, 7.5, 9.5, '#ff9636'),
        fill(E(69, 91, 3, 4) + E(91, 91, 3, 4), INK),
        line('M62 100Q80 107 98 100', 4),
        fill('M66 102L74 104L69 111ZM94 102L86 104L91 111Z', '#fff'),
      )
    },
  },
}
