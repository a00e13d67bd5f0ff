// Enemy families 1 to 4 (Crowd, Fast, Wide, Shooter) in the costumes of chapters 1 to 4.
import { blush, cel, cord, E, eye, feet, fill, INK, line, part, R, rot } from '../kit.mjs'

/**
 * Each palette runs from the main tone to a darker and then a lighter one. These three values are
 * also written out as the tones of enemy-101 in crowd-looks.mjs, which swaps them in the finished
 * markup by exact text. If one changed here alone, replaceAll would find nothing there and the
 * other looks would keep this green.
 */
const lime = ['#74e455', '#1f9a6a', '#cfff94']
/**
 * The seam on the chick's body repeats the second tone as '#d9822b', so a new tin needs that line
 * changed too.
 */
const tin = ['#ffd83a', '#d9822b', '#fff6a8']
/**
 * Body, nose and feet of the Garden Gnome share this set and read as one stone; the beard takes
 * chalk to stand out from them.
 */
const granite = ['#a9aecb', '#666a97', '#d9def0']
const chalk = ['#e4e7f4', '#a3a6cb', '#ffffff']
/**
 * The pot, its rim and its lid take the whole set, while the cord handles take copper[0] alone,
 * because a cord is given a single colour.
 */
const copper = ['#e2804c', '#96405a', '#ffc08c']
/**
 * The Foreman's head. The two round cheeks take flush, the redder set, which lifts them from the
 * face.
 */
const ruddy = ['#ffb591', '#cf6279', '#ffdcc2']
const flush = ['#ff8f83', '#c94a74', '#ffbfae']
/**
 * Shared by the crumb of the Picnic Slime and the peg on the Odd Sock, so a change recolours both.
 */
const peg = ['#e9b97c', '#a8684f', '#ffe0ad']
/**
 * Only the rim of the Chimney Pot takes the array. Its wall goes through patterned, which wants
 * one flat colour, and repeats the first tone as '#4e3f68'; the two have to change together to
 * stay one material.
 */
const soot = ['#4e3f68', '#2b1c42', '#9584b5']

/**
 * The last digit of a key picks the ground: 1 meadow, 2 tiles, 3 bath, 4 scrap, so enemy-302 gets
 * tiles. The drawings do not paint it themselves; it is handed on as a field of the figure.
 */
const meadow = '#5c8389'
const tiles = '#5b5d87'
const bath = '#587a89'
const scrap = '#7e6558'

/** A shape with a pattern: the marks are cut off at its edge, shade and rim light lie over them. */
const patterned = (name, d, c, marks, { sw = 6, s = 7, h = 3 } = {}) => {
  // Draws a rectangle far larger than the figure with the shape as a hole in it, and shifts both.
  // Inside the clip, all that shows is a sliver along the edge the hole has moved away from.
  // Evenodd makes the hole whichever way round d runs. The rectangle must still cover the shape
  // after the shift, so a shape that reached past -60 or 220 would lose part of its shading.
  const beside = (dx, dy, colour, o) =>
    `<path d="M-60 -60H220V220H-60Z${d}" transform="translate(${dx} ${dy})" fill="${colour}" fill-rule="evenodd" opacity="${o}"/>`
  // Order counts: the marks go over the flat colour, and both slivers go over the marks. With the
  // defaults h = 3 and s = 7, the white layer moves by (2.4, 3) and leaves light at the upper
  // left, the dark one by (-5.6, -7) and leaves shade at the lower right. The outline follows
  // outside the clip and so keeps its full width. The clip id comes from name, so drawings that
  // share a page need different names.
  const inside = fill(d, c) + marks + beside(h * 0.8, h, '#fff', 0.5) + beside(-s * 0.8, -s, '#5a1560', 0.42)
  return `<clipPath id="in-${name}"><path d="${d}"/></clipPath><g clip-path="url(#in-${name})">${inside}</g>${line(d, sw)}`
}
/** The part of an ellipse below the height `cut`. */
const below = (x, y, a, b, cut) => {
  // Half the width of the ellipse at the height cut. With y = 87, radius 14 and cut = 83 it is 14
  // * sqrt(1 - (4 / 14) ** 2), about 13.4. The arc runs through the bottom, and a cut above the
  // centre leaves more than half the ellipse, hence the large-arc flag. A cut outside the ellipse
  // gives NaN in the path. In drowsy the pupil sets the tighter limit: its centre is y + 1 and its
  // half-height 0.6 r, so this lid could go no higher than 79.6.
  const w = a * Math.sqrt(1 - ((cut - y) / b) ** 2)
  return `M${x - w} ${cut}A${a} ${b} 0 ${cut < y ? 1 : 0} 0 ${x + w} ${cut}Z`
}
/** A white eye whose pupil looks to (dx, dy). */
const goggle = (x, y, r, dx = 0, dy = 0, pupil = r * 0.45) =>
  fill(E(x, y, r), '#fff') +
  line(E(x, y, r), 4.5) +
  fill(E(x + dx, y + dy, pupil, pupil * 1.2), INK) +
  fill(E(x + dx - 1.5, y + dy - 2.5, pupil * 0.38), '#fff')
/** A white eye with its lid down to the height `cut`. */
const drowsy = (x, y, r, cut, dx = 0, c = INK) =>
  fill(below(x, y, r, r, cut), '#fff') +
  fill(below(x + dx, y + 1, r * 0.5, r * 0.6, cut), c) +
  line(below(x, y, r, r, cut), 4.5) +
  line(`M${x - r - 1} ${cut}H${x + r + 1}`, 6)
/** The round mouth of the Shooters. */
const muzzle = (x, y, r, lip, throat) =>
  cel(E(x, y, r), lip, { sw: 5, s: 4, h: 2 }) + fill(E(x, y, r * 0.64), INK) + fill(E(x, y + 1.5, r * 0.42), throat)
/**
 * The flat side is up at y, 2a wide, and the tip is b below it: (72, 101.5, 3.5, 6) spans 68.5 to
 * 75.5 and ends at 107.5. It has no outline, so it has to come after the mouth it sits on.
 */
const tooth = (x, y, a = 4, b = 7) => fill(`M${x - a} ${y}L${x} ${y + b}L${x + a} ${y}Z`, '#fff')
/**
 * Five uneven corners, scaled by r around (x, y): with r = 9 at (106, 122) it reaches from 97 to
 * 115 across. The outline stays 3.5 at every size.
 */
const crumb = (x, y, r) =>
  cel(
    `M${x - r} ${y}L${x} ${y - r}L${x + r} ${y - r * 0.2}L${x + r * 0.4} ${y + r * 0.8}L${x - r * 0.7} ${y + r * 0.7}Z`,
    peg,
    { sw: 3.5, s: 2, h: 1 },
  )
/**
 * (x, y) is the middle of the flat underside and also the point it turns about, so it stays on the
 * same spot at any turn. The head goes first, and the shell, 22 wide and 14 high, covers its inner
 * side.
 */
const ladybird = (x, y, turn) =>
  rot(
    turn,
    x,
    y,
    cel(E(x + 11, y - 4, 5.5), 'dark', { sw: 3, s: 2, h: 1 }),
    cel(`M${x - 11} ${y}Q${x - 11} ${y - 14} ${x} ${y - 14}Q${x + 11} ${y - 14} ${x + 11} ${y}Z`, 'red', {
      sw: 4,
      s: 3,
      h: 2,
    }),
    fill(E(x - 4, y - 6, 2.2) + E(x + 4, y - 8, 2.2), INK),
  )
/**
 * The Riveter also uses it with radius 10, for the disc in the opening of its tool. Outline and
 * shade do not grow with r.
 */
const button = (x, y, r = 5) => cel(E(x, y, r), 'gold', { sw: 3.5, s: 2, h: 1 })

/**
 * draw returns SVG markup as a string, and what comes later in it paints over what came before, so
 * the order of the parts is their depth. eyes holds the x of the left eye, the x of the right eye
 * and their common height. It repeats by hand what draw does, so moving the eyes in a drawing
 * means changing it as well. The Chimney Pot has no such entry, so a reader of this table must
 * cope without it.
 */
export const figures = {
  'enemy-101': {
    name: 'Picnic Slime',
    ground: meadow,
    eyes: [54, 106, 90],
    // The ladybird comes before the body, so the slime covers whatever they share. looksOf in
    // crowd-looks.mjs puts its topping right before the eyes group, which places it over the slime
    // and its highlight but under eyes and face. That group therefore has to keep its name and its
    // place after the body.
    draw: () =>
      part(
        'body',
        80,
        138,
        ladybird(41, 68, -42),
        cel(
          'M10 108C10 76 46 72 60 52C68 38 78 28 94 31C109 35 105 52 92 49C102 70 150 74 150 108C150 132 126 138 80 138C34 138 10 132 10 108Z',
          lime,
          {
            s: 10,
            h: 4,
          },
        ),
        fill('M28 98Q34 82 50 75Q56 79 48 86Q38 93 36 103Q31 107 28 98Z', '#fff', 0.75),
        part('eyes', 80, 90, eye(54, 90, 10, 13, '#1c7a5c'), eye(106, 90, 10, 13, '#1c7a5c')),
        part(
          'face',
          80,
          108,
          blush(34, 108, 8),
          blush(127, 108, 8),
          `<path d="M62 98Q80 104 98 98Q100 119 80 119Q60 119 62 98Z" fill="#a1234f" stroke="${INK}" stroke-width="4" stroke-linejoin="round"/>`,
          tooth(72, 101.5, 3.5, 6),
          crumb(106, 122, 9),
        ),
      ),
  },
  'enemy-102': {
    name: 'Stray Lantern',
    ground: tiles,
    eyes: [58, 102, 82],
    // The other looks replace four literals in here: '#f5404f' for the paper, '#a81f55' for the
    // ribs, '#ff7d3c' and '#ffc04e' for the glow. Each has to stay spelt the same in both files.
    // The gold rims are not on that list and stay gold. The lower rim is drawn before the paper
    // and tucks under it, the upper one after it and lies on top.
    draw: () =>
      feet('dark', 62, 98, 135, 12) +
      part(
        'body',
        80,
        132,
        cord('M80 34Q74 10 92 10Q108 12 102 26', '#fff0cf', 3.5),
        cel(R(52, 114, 56, 14, 5), 'gold', { s: 4, h: 2 }),
        patterned(
          'lantern',
          'M52 40Q32 42 26 58Q14 64 14 80Q14 96 26 102Q32 118 52 120H108Q128 118 134 102Q146 96 146 80Q146 64 134 58Q128 42 108 40Z',
          '#f5404f',
          fill(E(80, 82, 46, 28), '#ff7d3c') +
            fill(E(80, 83, 36, 21), '#ffc04e') +
            line('M26 58Q80 66 134 58M26 102Q80 110 134 102', 4, '#a81f55'),
          { s: 8 },
        ),
        cel(R(52, 32, 56, 14, 5), 'gold', { s: 4, h: 2 }),
        part('eyes', 80, 82, eye(58, 82, 9, 12, '#d8402a'), eye(102, 82, 9, 12, '#d8402a')),
        part(
          'face',
          80,
          96,
          line('M46 69Q52 61 64 63M114 69Q108 61 96 63', 4.5),
          line('M70 97Q75 91 80 96Q85 101 90 95', 4.5),
        ),
      ),
  },
  'enemy-103': {
    name: 'Nodder',
    ground: bath,
    eyes: [58, 102, 92],
    // One eye is half shut, with the lid at its centre height of 90, and the other is just a
    // curve, so the eyes entry settles on 92 between them. The stripes of the nightcap run past
    // its edge and rely on the clip to trim them. The cyan band comes after the cap and hides its
    // lower edge. The body has to stay 'bone', because the other looks search for the kit's bone
    // tones.
    draw: () =>
      part(
        'body',
        80,
        138,
        cel(
          'M12 54Q26 44 40 58Q80 48 134 60Q142 92 137 112Q150 128 138 138Q118 126 99 137Q80 126 61 137Q42 126 22 138Q10 128 23 112Q19 92 25 76Q10 68 12 54Z',
          'bone',
          {
            s: 9,
            h: 4,
          },
        ),
        part('eyes', 80, 92, drowsy(58, 90, 13, 90, 2, '#3b6fd6'), line('M88 90Q100 101 112 90', 5.5)),
        part(
          'face',
          80,
          110,
          blush(42, 110, 8),
          blush(118, 110, 8),
          fill(E(81, 112, 8, 7), INK),
          fill(E(81, 115.5, 5, 3.5), '#ff86a0'),
        ),
        part(
          'top',
          70,
          58,
          patterned(
            'nightcap',
            'M36 60Q34 20 74 10Q124 4 142 36Q152 56 150 86Q138 90 132 84Q130 70 116 60Q76 46 36 60Z',
            '#4a8df6',
            line(
              'M52 8Q50 40 56 66M84 0Q80 30 86 60M118 -4Q104 20 112 52M156 30Q130 34 118 56M160 64L124 70',
              9,
              '#bfe0ff',
            ),
            { s: 5 },
          ),
          cel('M34 68Q26 56 38 52Q76 38 116 52Q128 56 120 68Q76 52 34 68Z', 'cyan', { sw: 5, s: 3, h: 1 }),
          cel(E(142, 92, 12), 'gold', { sw: 5, s: 4 }),
        ),
      ),
  },
  'enemy-104': {
    name: 'Loose Screw',
    ground: scrap,
    eyes: [60, 96, 60],
    // The thread is built from the tip upwards. Rings start at 116, 104, 92 and 80 and the upper
    // three are 13 high, so each overlaps the one below by 1 and no gap opens. The head tilts by 6
    // degrees about (80, 80), which takes the eyes from (61, 60) and (97, 60) to about (59, 62)
    // and (95, 58); the eyes entry 60, 96, 60 is a level approximation of that.
    draw: () =>
      part(
        'body',
        80,
        138,
        cel('M68 122H94L84 142Z', 'steel', { s: 3, h: 1 }),
        rot(
          -11,
          80,
          110,
          cel(R(63, 116, 34, 12, 6), 'steel', { sw: 5, s: 4, h: 2 }),
          cel(R(55, 104, 50, 13, 6), 'steel', { sw: 5, s: 4, h: 2 }),
          cel(R(48, 92, 64, 13, 6), 'steel', { sw: 5, s: 4, h: 2 }),
          cel(R(46, 80, 70, 13, 6), 'steel', { sw: 5, s: 4, h: 2 }),
        ),
      ) +
      part(
        'head',
        80,
        92,
        rot(
          -6,
          80,
          80,
          cel('M14 74C14 36 42 18 69 16V34H91V16C118 18 146 36 146 74Q146 89 130 89H30Q14 89 14 74Z', 'steel', {
            s: 9,
            h: 4,
          }),
          part('eyes', 80, 60, goggle(61, 60, 17, 8, 3), goggle(97, 60, 17, -8, 3)),
          part(
            'face',
            80,
            80,
            line('M62 80Q79 87 100 79', 4),
            cel('M84 83.5Q92 85 97 80.5Q104 96 94 98Q84 97 84 83.5Z', 'pink', { sw: 4, s: 2, h: 1 }),
          ),
        ),
      ),
  },

  'enemy-201': {
    name: 'Early Bat',
    ground: meadow,
    eyes: [74, 112, 88],
    // Both wings come first, so the body hides their roots. The lids are uneven on purpose of the
    // drawing: the left one is cut at 83, above the eye's centre of 87, and the right one at 87,
    // exactly half. The gold piece comes last and lies over the brow.
    draw: () =>
      part(
        'wing-b',
        110,
        84,
        cel('M108 90Q114 44 156 26Q150 44 160 58Q147 60 148 78Q134 77 131 95Q118 92 110 104Z', 'plum'),
      ) +
      part('wing-f', 58, 88, cel('M64 92Q42 42 -4 38Q10 52 3 68Q17 69 18 87Q32 83 37 100Q48 95 62 110Z', 'plum')) +
      part(
        'body',
        84,
        90,
        cel(E(68, 124, 7, 9) + E(90, 128, 7, 9), 'plum', { sw: 5, s: 3, h: 1 }),
        cel(
          'M44 92Q44 70 52 58L38 14Q62 22 76 42Q88 38 100 42Q110 18 130 6L128 60Q138 74 136 94Q130 126 92 126Q50 124 44 92Z',
          'purple',
          { s: 9, h: 4 },
        ),
        part('eyes', 92, 88, drowsy(74, 87, 14, 83, 3), drowsy(112, 87, 14, 87, 3)),
        part('face', 94, 108, line('M82 110Q94 104 106 110', 4.5), tooth(101, 108, 4.5, 9)),
        part(
          'top',
          88,
          58,
          cel(
            'M48 64Q44 48 58 46Q88 38 118 44Q132 48 128 62Q122 74 108 70Q94 62 86 66Q74 76 60 73Q50 71 48 64Z',
            'gold',
            { sw: 5, s: 4, h: 2 },
          ),
          line('M59 58Q67 65 75 58M100 55Q108 62 116 55', 4),
        ),
      ),
  },
  'enemy-202': {
    name: 'Skate Mouse',
    ground: tiles,
    eyes: [80, 118, 66],
    // The tail and the rear leg lie behind the body, the front leg and the head before it. The
    // wheels are centred at 134 and drawn before the boot, whose sole at 132 hides their upper
    // part. The nose stands outside the face group, so anything that treats the face by its name
    // leaves the nose alone.
    draw: () =>
      part('back', 58, 104, cord('M62 102Q36 112 26 92Q18 76 0 84', '#ff86b3', 4.5)) +
      part(
        'leg-b',
        66,
        106,
        cel('M70 94Q44 108 28 116Q18 124 26 132Q36 136 44 126Q58 120 82 114Z', 'white', { s: 4 }),
      ) +
      part('body', 86, 110, cel('M60 80Q54 114 84 118Q112 116 116 84Z', 'white')) +
      part(
        'leg-f',
        94,
        108,
        cel(E(82, 134, 8) + E(120, 134, 8), 'gold', { sw: 5, s: 3, h: 1 }),
        cel('M70 98Q84 92 102 98L104 112Q130 112 132 128Q132 132 126 132H76Q70 132 70 126Z', 'teal', { s: 6 }),
        line('M92 107L104 105M94 115L106 112', 4, '#fff'),
      ) +
      part(
        'head',
        92,
        96,
        cel(E(42, 40, 24, 22) + E(98, 18, 23, 21), 'white'),
        fill(E(43, 42, 14, 12) + E(98, 20, 13, 11), '#ff86b3'),
        cel('M48 66Q48 32 94 30Q138 30 146 64Q146 98 100 98Q50 98 48 66Z', 'white', { s: 8 }),
        part('eyes', 99, 66, eye(80, 66, 9, 12, '#e0476a'), eye(118, 66, 9, 12, '#e0476a')),
        part(
          'face',
          100,
          82,
          line('M66 52Q72 44 82 46M130 51Q124 44 114 46', 4.5),
          fill('M86 82Q100 74 114 82Q117 92 100 92Q83 92 86 82Z', INK),
          fill('M94 78.5H106V85H94Z', '#fff'),
        ),
        cel(E(100, 70, 7, 5.5), 'pink', { sw: 4, s: 2, h: 1 }),
      ),
  },
  'enemy-203': {
    name: 'Odd Sock',
    ground: bath,
    eyes: [76, 112, 64],
    // The stripes and the heel and toe patches are rough shapes that overshoot the sock, and the
    // clip gives them their real edge. The pupils are moved by (4, -5), up towards the peg. With
    // radius 16 a pupil is 7.2 wide to each side and stays within the white; a much larger shift
    // would push it over the rim. The peg starts at -18, so the picture needs room above zero.
    draw: () =>
      part(
        'body',
        90,
        138,
        patterned(
          'sock',
          'M70 8Q98 18 130 8Q138 8 136 16L122 80Q124 90 136 94Q156 102 152 122Q148 138 130 138H70Q38 138 42 106Q44 92 50 76L62 16Q64 6 70 8Z',
          '#ffcf3f',
          fill(
            'M40 24L150 30V47L40 41ZM40 58L150 64V81L40 75ZM128 84Q106 112 118 150H170V80ZM30 92Q68 100 74 150H20Z',
            '#f2485a',
          ),
          { s: 9, h: 4 },
        ),
        part('eyes', 94, 64, goggle(76, 64, 16, 4, -5), goggle(112, 64, 16, 4, -5)),
        part('face', 94, 94, line('M80 102Q92 90 104 99', 5)),
        rot(14, 134, 114, cel(R(126, 108, 17, 14, 3), 'cyan', { sw: 3.5, s: 2, h: 1 })),
        part(
          'top',
          78,
          14,
          rot(
            -12,
            78,
            10,
            cel('M64 -18H92L87 6L89 30H67L69 6Z', peg, { sw: 5, s: 4, h: 2 }),
            line('M78 -16V28', 4),
            cel(E(78, 6, 6), 'steel', { sw: 4, s: 2, h: 1 }),
          ),
        ),
      ),
  },
  'enemy-204': {
    name: 'Wind-up Chick',
    ground: scrap,
    eyes: [84, 124, 72],
    // The key comes first, so the body hides the end of its shaft. The beak is drawn after the
    // face group and is not part of it. The wing is a part of its own after the body, in the same
    // tin, which lets it lie over the belly.
    draw: () =>
      part(
        'back',
        40,
        88,
        cel(R(10, 82, 44, 12, 4), 'steel', { s: 3, h: 2 }),
        cel(
          'M10 88Q-10 78 -8 60Q-4 42 12 44Q28 46 28 62Q28 78 10 88Q28 98 28 114Q28 130 12 132Q-4 134 -8 116Q-10 98 10 88Z',
          'steel',
          { s: 5, h: 2 },
        ),
        line('M10 60V70M10 106V116', 7),
      ) +
      feet('orange', 72, 108, 135, 13) +
      part(
        'body',
        92,
        130,
        cel('M86 36Q70 18 82 6Q90 8 95 14Q102 2 114 4Q118 16 110 36Z', 'red', { s: 4, h: 2 }),
        cel('M36 94C34 54 64 28 102 28C136 28 152 56 150 84C148 114 124 132 90 132C56 132 38 118 36 94Z', tin, {
          s: 10,
          h: 4,
        }),
        line('M66 40Q44 74 58 118', 3.5, '#d9822b'),
        part('eyes', 104, 72, eye(84, 72, 10, 13, '#d9552b'), eye(124, 72, 10, 13, '#d9552b')),
        fill(E(72, 93, 8) + E(137, 92, 6.5, 8), '#f2485a'),
        part('face', 104, 60, line('M72 56Q78 49 88 51M136 56Q130 49 120 51', 4.5)),
        cel('M90 88Q106 78 122 88Q118 108 106 110Q94 108 90 88Z', 'orange', { sw: 5, s: 4, h: 2 }),
        line('M92 90Q106 96 120 90', 4),
      ) +
      part('arm-f', 78, 108, cel('M84 108Q66 96 46 106Q52 122 68 123Q82 122 84 108Z', tin, { sw: 5, s: 4, h: 2 })),
  },

  'enemy-301': {
    name: 'Garden Gnome',
    ground: meadow,
    eyes: [46, 114, 80],
    // Beard, nose and hat are stacked in that order: the nose covers the middle of the beard, and
    // the hat covers the top edge of the block. The flower is four petals with a disc over the
    // point where they meet. The brows mirror each other about x = 80, as 28 and 132 or 60 and 100
    // show.
    draw: () =>
      feet(granite, 48, 112, 134, 20) +
      part(
        'body',
        80,
        130,
        cel(R(10, 48, 140, 84, 20), granite, { s: 10, h: 4 }),
        part('eyes', 80, 80, eye(46, 80, 9, 11, '#5d78d0'), eye(114, 80, 9, 11, '#5d78d0')),
        part('face', 80, 70, line('M28 65L60 72M132 65L100 72', 7)),
        cel(
          'M18 104Q48 86 80 100Q112 86 142 104Q144 122 124 120Q117 131 102 126Q94 138 80 131Q66 138 58 126Q43 131 36 120Q16 122 18 104Z',
          chalk,
          { s: 6 },
        ),
        cel(E(80, 90, 19, 15), granite, { s: 5 }),
        part(
          'top',
          80,
          56,
          cel(
            'M6 48Q38 36 54 12Q66 -8 94 -6Q112 -2 122 14Q106 12 108 22Q122 40 154 48Q162 62 148 64Q80 50 12 64Q-2 62 6 48Z',
            'red',
            { s: 9, h: 4 },
          ),
          rot(
            -12,
            44,
            44,
            cel(E(44, 35, 6, 7) + E(44, 53, 6, 7) + E(35, 44, 7, 6) + E(53, 44, 7, 6), 'white', { sw: 4, s: 2, h: 0 }),
            fill(E(44, 44, 6), '#ffcb3d'),
          ),
        ),
      ),
  },
  'enemy-302': {
    name: 'Umbrella Aunt',
    ground: tiles,
    eyes: [62, 98, 78],
    // The bridge of the glasses runs from 76 to 84, which is where the lenses end: 62 + 14 and 98
    // - 14. It sits in the face group, not with the eyes, so a change of lens size or place has to
    // reach it too. The orange panels go below the scalloped hem and are trimmed by the clip. The
    // hand comes last and closes over the handle of the bag.
    draw: () =>
      feet('brown', 56, 104, 136, 15) +
      part(
        'body',
        80,
        132,
        cel('M36 88H124Q142 92 142 118L138 133Q80 140 22 133L18 118Q18 92 36 88Z', 'teal', { s: 8 }),
        line('M80 108V135', 4),
        button(92, 118),
      ) +
      part(
        'head',
        80,
        98,
        cel(E(40, 76, 17) + E(120, 76, 17), ['#cdbcec', '#8a72bb', '#f3ebff']),
        cel('M42 50H118V82Q116 108 80 108Q44 108 42 82Z', 'skin'),
        part('eyes', 80, 78, goggle(62, 78, 14, 3, 1), goggle(98, 78, 14, 3, 1)),
        part(
          'face',
          80,
          94,
          line('M76 77H84M50 62L70 65M110 62L90 65', 4),
          cel('M72 98Q76 93 80 95Q84 93 88 98Q80 106 72 98Z', 'red', { sw: 3.5, s: 2, h: 1 }),
        ),
      ) +
      part(
        'top',
        80,
        50,
        cel(R(75, -10, 10, 24, 4), 'brown', { s: 3, h: 1 }),
        patterned(
          'umbrella',
          'M-2 58Q6 4 80 2Q154 4 162 58Q146 46 131 59Q118 45 106 58Q92 44 80 58Q68 44 54 58Q42 45 29 59Q14 46 -2 58Z',
          '#ffcb3d',
          fill('M80 -4Q36 10 29 66H54Q60 20 80 -4ZM80 -4Q124 10 131 66H106Q100 20 80 -4Z', '#ff8a3c'),
          { s: 8, h: 4 },
        ),
      ) +
      part(
        'arm-f',
        26,
        104,
        line('M18 116Q26 96 34 116', 5),
        cel('M6 114H46L50 138Q26 144 2 138Z', 'brown', { s: 4, h: 2 }),
        button(26, 118),
        cel(E(26, 103, 9), 'skin', { s: 4, h: 2 }),
      ),
  },
  'enemy-303': {
    name: 'Soup Pot',
    ground: bath,
    eyes: [50, 110, 100],
    // The ends of the handles and the lower part of the soup lie behind the pot. The drip starts
    // at 70, and the rim, 64 to 78, is drawn after it and hides its flat top, so the soup seems to
    // run out from under the rim. The lid is a separate part on top, tilted about (130, 40), and
    // covers the foot of its own knob.
    draw: () =>
      feet('dark', 46, 114, 136, 15) +
      part(
        'body',
        80,
        132,
        cord('M18 90Q-4 86 -2 101Q0 114 20 110M142 90Q164 86 162 101Q160 114 140 110', copper[0], 6),
        cel('M22 74Q12 50 30 44Q44 18 80 22Q120 22 130 46Q142 56 136 74Z', 'green', { s: 7, h: 4 }),
        cel('M16 72H144V110Q144 135 116 135H44Q16 135 16 110Z', copper, { s: 10, h: 4 }),
        part('eyes', 80, 100, eye(50, 100, 10, 13, '#2c9a55'), eye(110, 100, 10, 13, '#2c9a55')),
        part(
          'face',
          80,
          112,
          blush(30, 115, 7),
          blush(130, 115, 7),
          line('M64 110Q80 124 96 110', 5),
          cel('M84 117Q92 115 95 110Q104 120 96 125Q87 126 84 117Z', 'pink', { sw: 4, s: 2, h: 1 }),
        ),
        cel('M62 70H98V78Q97 86 91 84Q87 82 86 88Q84 100 76 99Q68 98 68 88Q62 86 62 78Z', 'green', { sw: 5, s: 4 }),
        cel(R(8, 64, 144, 14, 7), copper, { s: 5 }),
      ) +
      part(
        'top',
        130,
        40,
        rot(
          -12,
          130,
          40,
          cel(E(80, 0, 12, 10), 'dark', { s: 4 }),
          cel('M14 34Q18 8 80 6Q142 8 146 34Q146 41 138 41H22Q14 41 14 34Z', copper, { s: 7, h: 3 }),
        ),
      ),
  },
  'enemy-304': {
    name: 'Foreman',
    ground: scrap,
    eyes: [62, 98, 68],
    // The 14-wide arc of the white piece turns three quarters of a circle about (98, 99), and the
    // ink dot has to sit at that centre. The cheeks are drawn after the eyes and reach to 52, just
    // where the left eye begins at 62 - 10. On the helmet the brim comes last and covers the lower
    // ends of dome and ridge.
    draw: () =>
      feet('brown', 52, 108, 135, 18) +
      part(
        'body',
        80,
        130,
        cel(R(14, 92, 132, 42, 16), 'white'),
        cel('M36 90H124V134H36Z', 'blue', { s: 7 }),
        button(48, 120),
        button(112, 120),
      ) +
      part(
        'head',
        80,
        104,
        cel('M30 42H130V88Q130 110 110 110H50Q30 110 30 88Z', ruddy, { s: 9, h: 4 }),
        part('eyes', 80, 68, eye(62, 68, 10, 12, '#3b6fd6'), eye(98, 68, 10, 12, '#3b6fd6')),
        cel(E(26, 89, 26, 22) + E(134, 89, 26, 22), flush, { s: 7 }),
        part(
          'face',
          80,
          90,
          cel('M62 85H98A14 14 0 1 1 84 100V96H62Z', 'white', { sw: 5, s: 4, h: 1 }),
          fill(E(98, 99, 5), INK),
        ),
        part(
          'top',
          80,
          44,
          cel('M28 44Q28 6 80 4Q132 6 132 44Z', 'gold', { s: 8, h: 4 }),
          cel(R(67, -3, 26, 42, 9), 'gold', { s: 5 }),
          cel(R(14, 37, 132, 14, 7), 'gold', { s: 4 }),
        ),
      ),
  },

  'enemy-401': {
    name: 'Puffcap',
    ground: meadow,
    eyes: [64, 100, 90],
    // The pale line in the marks repeats the bitten stretch of the cap's edge, from (110, 2) to
    // (128, 36). Of its width of 16 the clip keeps the inner 8, and the outline covers about 3 of
    // those, so some 5 remain as flesh. Both copies of the curve have to change together. The cap
    // comes after the face and shades nothing below its own edge.
    draw: () =>
      feet('brown', 62, 98, 136, 13) +
      part(
        'body',
        80,
        136,
        cel('M46 60Q48 90 36 108Q32 136 80 136Q128 136 124 108Q112 90 114 60Z', 'cream', { s: 8 }),
      ) +
      part(
        'head',
        80,
        110,
        part('eyes', 82, 90, eye(64, 91, 8, 10, '#8a4a2a'), eye(100, 91, 8, 10, '#8a4a2a')),
        part('face', 82, 112, blush(50, 112, 7), blush(114, 112, 7), muzzle(82, 115, 14, 'pink', '#a1234f')),
        part(
          'top',
          80,
          72,
          patterned(
            'cap',
            'M14 62Q32 52 36 28Q44 -6 80 -8Q98 -8 110 2Q102 8 106 16Q112 22 120 20Q118 32 128 36Q132 52 146 62Q152 80 134 80Q80 64 26 80Q8 80 14 62Z',
            '#f2485a',
            line('M110 2Q102 8 106 16Q112 22 120 20Q118 32 128 36', 16, '#fff0cf') +
              fill(E(66, 20, 15, 13) + E(94, 48, 14, 12) + E(42, 58, 12, 9), '#fff0cf'),
            { s: 9, h: 4 },
          ),
        ),
      ),
  },
  'enemy-402': {
    name: 'Chimney Pot',
    ground: tiles,
    // No other face: ink would not show on soot, so the glowing eyes stay.
    draw: () =>
      feet('brown', 60, 100, 136, 14) +
      part(
        'body',
        80,
        134,
        cel('M72 30C74 12 44 18 40 -2C38 -20 58 -30 72 -18C82 -8 74 4 64 0C72 12 102 6 98 30Z', 'pale', { s: 5 }),
        patterned(
          'chimney',
          'M44 34H116L122 128Q122 134 114 134H46Q38 134 38 128Z',
          '#4e3f68',
          line('M30 54H130M30 78H130M80 40V54M52 54V78M108 54V78M44 78V104M116 78V104', 4, '#75639a'),
          { s: 9, h: 4 },
        ),
        cel(R(32, 22, 96, 20, 8), soot, { s: 6 }),
        part(
          'eyes',
          80,
          62,
          fill('M51 66Q54 56 74 50Q78 75 64 75Q51 75 51 66ZM109 66Q106 56 86 50Q82 75 96 75Q109 75 109 66Z', '#ffd95c'),
          fill(E(66, 66, 4.5, 6.5) + E(94, 66, 4.5, 6.5), INK),
        ),
        part('face', 80, 94, fill(E(80, 94, 28, 22), '#ff7a1f', 0.45), muzzle(80, 94, 18, 'orange', '#fff0a0')),
      ) +
      part(
        'front',
        80,
        118,
        cel('M44 112L8 100L14 114L2 124L44 128Z', 'red', { s: 4, h: 2 }),
        cel('M38 104Q80 118 122 104Q132 118 121 121Q80 133 39 121Q28 118 38 104Z', 'red', { s: 5, h: 3 }),
      ),
  },
  'enemy-403': {
    name: 'Lullaby Bones',
    ground: bath,
    eyes: [62, 100, 46],
    // The sleeping eyes are pale lines because they lie on ink sockets, where an ink line would
    // vanish. The bone is drawn upright and turned by -58 degrees about (88, 76), which takes its
    // holes to about (102, 85) and (125, 99). The hand is placed outside that turn, at its final
    // spot between the two holes, so a new angle means a new place for the hand.
    draw: () =>
      part('leg-b', 98, 128, cel(E(100, 134, 15, 9), 'pink', { s: 4, h: 2 })) +
      part('leg-f', 60, 128, cel(E(60, 134, 15, 9), 'pink', { s: 4, h: 2 })) +
      part(
        'body',
        80,
        130,
        cel('M60 74H100L122 126Q80 138 38 126Z', 'blue', { s: 8 }),
        cel('M62 96Q50 105 59 116Q71 121 78 111Q64 112 62 96Z', 'gold', { sw: 3.5, s: 2, h: 1 }),
      ) +
      part(
        'head',
        80,
        84,
        cel('M32 44Q30 -2 80 -2Q130 -2 128 44Q126 60 114 64L111 80Q82 92 52 80L48 64Q34 60 32 44Z', 'bone', { s: 8 }),
        line('M62 70V80M72 72V83', 4),
        part(
          'eyes',
          81,
          46,
          fill(E(61, 46, 15, 15) + E(101, 46, 15, 15), INK),
          line('M52 45Q61 55 70 45M92 45Q101 55 110 45', 5, '#8fe0ff'),
        ),
        part('face', 86, 64, fill('M77 65L81 57L85 65Z', INK)),
      ) +
      part(
        'arm-f',
        90,
        76,
        rot(
          -58,
          88,
          76,
          cel('M82 70H94L95 130Q107 128 108 138Q106 148 96 146Q88 152 80 146Q70 148 68 138Q69 128 81 130Z', 'bone', {
            s: 4,
          }),
          fill(E(88, 92, 3) + E(88, 119, 3), INK),
        ),
        cel(E(110, 99, 10), 'bone', { s: 3, h: 2 }),
      ),
  },
  'enemy-404': {
    name: 'Riveter',
    ground: scrap,
    eyes: [60, 102, 56],
    // The left eye is open and the right one is a chevron. The tool comes after the buttons and is
    // built from back to front: barrel, seam, end face, dark opening, gold disc. The band over the
    // head is drawn before the two ear cups, which hide its ends at x = 32 and 128.
    draw: () =>
      feet('dark', 60, 100, 136, 15) +
      part(
        'body',
        80,
        134,
        cel('M36 46Q36 2 80 2Q124 2 124 46V120Q124 134 110 134H50Q36 134 36 120Z', 'teal', { s: 10, h: 4 }),
        part('eyes', 80, 50, goggle(60, 50, 16, 4, 1), line('M92 43L111 51L92 58', 6)),
        button(50, 122),
        button(68, 124),
        button(86, 124),
        part(
          'front',
          70,
          94,
          cel('M64 78Q90 76 122 70V120Q90 114 64 110Q52 94 64 78Z', 'steel', { s: 7 }),
          line('M82 77Q74 94 82 112', 4),
          cel(E(122, 95, 17, 26), 'steel', { s: 4 }),
          fill(E(123, 95, 11, 19), INK),
          button(126, 95, 10),
        ),
        part(
          'top',
          80,
          46,
          cord('M32 46Q30 -2 80 -2Q130 -2 128 46', '#ff9636', 6),
          cel(R(16, 34, 24, 40, 10) + R(120, 30, 24, 36, 10), 'orange'),
        ),
      ),
  },
}
