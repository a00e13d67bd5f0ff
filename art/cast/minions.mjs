// The summoned friends, Tilly the shopkeeper and the stranger with the bag.
import { blush, cel, cord, E, eye, feet, fill, INK, line, part, R, rot } from '../kit.mjs'

/**
 * Each palette is a triple that cel takes whole. Calls that want a single flat colour, such as
 * cord, fill and marked, get one entry by index, so the order matters: entry 0 is the main tone,
 * entry 1 the dark one and entry 2 the light one.
 */
const peg = ['#f2c78d', '#b5705c', '#ffe9c0']
/**
 * Used both whole and by index: the minion's arms and hat take acorn[0], the lines on the hat
 * acorn[1], and the swordsman's hilt the whole triple.
 */
const acorn = ['#a86a42', '#633750', '#d99c66']
const honey = ['#ffc872', '#c47752', '#ffe9ae']
/**
 * Shared widely: the bear's coat, the pup's ears and the deputy's case take the triple, while the
 * archer's bow and the arrow in the kitty take hide[0]. A new tone here changes all five.
 */
const hide = ['#a8643f', '#633750', '#d69560']
const dusk = ['#7a73b8', '#453c7e', '#b3aee6']
const umber = ['#c98558', '#8a4656', '#edb384']
const robe = ['#4f83f0', '#2f47ac', '#97c0ff']
const card = ['#d9a566', '#96604f', '#f6d197']
/**
 * Both the deputy and the stranger have hands in this colour, so the two stay matched only as long
 * as they share it.
 */
const rose = ['#f3b3c4', '#b95c92', '#ffe0e6']
const suit = ['#453261', '#291b42', '#71599a']
/**
 * Entry 0 also paints the earth spider's eyelids, which must match its body to read as lids and
 * not as patches.
 */
const clay = ['#d9814f', '#8c435c', '#f9b77f']
const candy = ['#ff6f9f', '#b83a8c', '#ffb3c8']
const lilac = ['#e3b0ff', '#9a5fcc', '#f8e0ff']
const rime = ['#74bdf8', '#3d62c4', '#c9efff']
const ember = ['#ff7440', '#bb3050', '#ffb36e']
const hell = ['#b93c5c', '#6a1f4c', '#ea7d80']
/**
 * This goes to post, which reads c[1] for its carved lines. It has to stay an array: a colour name
 * such as 'gold' would give the letter 'o' there.
 */
const blaze = ['#f2603f', '#a12a52', '#ffa268']
const sick = ['#9ccf52', '#4c8560', '#dcf390']
/**
 * Shared by the ice imp's spikes and tail tip and by the frost totem's post.
 */
const frost = ['#8fd3f7', '#4d7cc8', '#e4f9ff']
const volt = ['#928cf2', '#5148ae', '#cac6ff']
const fur = ['#fff0d2', '#d3a58e', '#ffffff']
const paper = ['#dcab70', '#9c6658', '#f8d6a0']

/**
 * Options for cel on middling shapes. Many figures share this one object, so a change here shows
 * all over the cast. A shape that needs other values passes its own object.
 */
const inner = { sw: 5, s: 4, h: 2 }
/**
 * A lighter set for little shapes, so that the outline doesn't swamp them. The tiniest ones, such
 * as beaks and noses, go lower still with an inline sw of 3.5.
 */
const small = { sw: 4, s: 3, h: 1 }
/**
 * The colour may be a name or a whole palette, since it goes straight to cel. The radius comes
 * last, so a call that changes it must name the colour too, as in hand(146, 106, 'bone', 8).
 */
const hand = (x, y, c = 'skin', r = 9) => cel(E(x, y, r), c, { s: 4, h: 2 })
/**
 * The point given to part is midway between the eyes: 62 and 100 give 81. Lids are drawn after
 * both eyes and so lie over them. They follow a and b in the argument list, so a call with lids
 * must spell out both sizes, or the first lid would be taken as a size.
 */
const eyes = (x1, x2, y, iris, a = 9, b = 12, ...lids) =>
  part('eyes', (x1 + x2) / 2, y, eye(x1, y, a, b, iris), eye(x2, y, a, b, iris), ...lids)
/**
 * The d must be a closed outline, because it is both filled and stroked. Anything inside the
 * mouth, such as teeth or a tongue, has to come after it in the same figure or the fill hides it.
 */
const mouth = (d) => `<path d="${d}" fill="#a1234f" stroke="${INK}" stroke-width="4" stroke-linejoin="round"/>`
/**
 * No outline, so teeth can sit against a mouth's edge without a second dark line. They only show
 * when drawn after the mouth.
 */
const teeth = (d) => fill(d, '#fff')
/** A shape with marks that end at its edge and lie under its shade and rim light. */
const marked = (name, d, c, marks, { sw = 6, s = 7, h = 3 } = {}) => {
  // The big rectangle and the shape are one path, and the even-odd rule turns the shape into a
  // hole. What gets painted is everything outside the shape, moved by dx and dy. The rectangle
  // runs from -60 to 220 on both axes, so the shape must stay well within that even after the
  // shift. Since d follows a Z, it must start with an absolute M.
  const beside = (dx, dy, colour, o) =>
    `<path d="M-60 -60H220V220H-60Z${d}" transform="translate(${dx} ${dy})" fill="${colour}" fill-rule="evenodd" opacity="${o}"/>`
  // Marks go over the base colour and under the two translucent layers, so stripes and patches get
  // darker and lighter with the shape. With the defaults the white layer moves by 2.4 and 3, which
  // leaves a light sliver inside the top left edge; the dark one moves by -5.6 and -7 and shades
  // the bottom right.
  const inside = fill(d, c) + marks + beside(h * 0.8, h, '#fff', 0.5) + beside(-s * 0.8, -s, '#5a1560', 0.42)
  // The clip cuts off marks that run past the edge, so callers can draw them too long. The outline
  // is added outside the clipped group, as the clip would take away the outer half of its stroke.
  // The id comes from the name, and url(#...) finds one element per id, so two different shapes on
  // a page must not share a name.
  return `<clipPath id="on-${name}"><path d="${d}"/></clipPath><g clip-path="url(#on-${name})">${inside}</g>${line(d, sw)}`
}
/**
 * Returns path data, not an element, so stars can be joined with + and handed to one cel or fill
 * call. The same holds for heart.
 */
const star = (x, y, r) => {
  // Corner k lies k times 36 degrees clockwise from straight up. The cosine is subtracted because
  // y grows downwards in SVG.
  const corner = (k) => {
    // Even corners are the points and odd ones the notches, at 0.52 of the radius. A smaller
    // factor makes the star thinner and sharper.
    const reach = k % 2 ? r * 0.52 : r
    // One decimal keeps the path short. For star(80, 117, 18), corner 0 is "80.0 99.0" and corner
    // 1, with a reach of 9.36, is "85.5 109.4".
    return `${(x + reach * Math.sin((k * Math.PI) / 5)).toFixed(1)} ${(y - reach * Math.cos((k * Math.PI) / 5)).toFixed(1)}`
  }
  // Ten corners make five points; the Z closes the gap from corner 9 back to corner 0.
  return `M${Array.from({ length: 10 }, (_, k) => corner(k)).join('L')}Z`
}
/**
 * Starts at the bottom tip, goes up the left lobe to the notch and comes down the right one in
 * mirror image. The tip is a full r below y, the notch 0.4 r above it and the lobes bulge to
 * roughly r on each side. So heart(80, 115, 9) has its tip at 124 and its notch at 111.4, and y is
 * not the exact middle of its height.
 */
const heart = (x, y, r) =>
  `M${x} ${y + r}C${x - r * 1.7} ${y - r * 0.1} ${x - r} ${y - r * 1.2} ${x} ${y - r * 0.4}` +
  `C${x + r} ${y - r * 1.2} ${x + r * 1.7} ${y - r * 0.1} ${x} ${y + r}Z`

/**
 * As in all the figures, the order of the strings is the paint order: what comes later lies on
 * top. Legs and the back arm come before the body so that it hides where they join. The lines on
 * the hat run well outside it, from x 8 to 152, and rely on marked to trim them. The green lodger
 * follows the hat because it would vanish behind it.
 */
const minion = () =>
  part('leg-b', 92, 112, cel(R(82, 106, 20, 35, 8), peg, inner)) +
  part('leg-f', 68, 112, cel(R(58, 106, 20, 35, 8), peg, inner)) +
  part('arm-b', 60, 106, cord('M62 106L30 118', acorn[0], 5), hand(27, 119, peg, 8)) +
  part('body', 80, 124, cel(R(57, 92, 46, 30, 9), peg, inner)) +
  part('arm-f', 100, 106, cord('M100 106L136 86', acorn[0], 5), hand(140, 83, peg, 9)) +
  part(
    'front',
    80,
    100,
    cel('M46 98Q80 88 114 98Q120 112 102 112Q92 112 86 107Q82 124 72 122Q68 114 70 108Q48 114 46 98Z', 'green', inner),
  ) +
  part(
    'head',
    80,
    98,
    cel(E(80, 66, 47, 37), peg, { s: 8, h: 4 }),
    fill(E(46, 87, 8, 6) + E(114, 87, 8, 6), '#ff7f6a', 0.8),
    eyes(62, 100, 77, '#8a4a2a', 9.5, 12.5),
    part('face', 81, 90, mouth('M72 89Q81 93 90 89Q90 99 81 99Q72 99 72 89Z')),
    part(
      'top',
      80,
      56,
      cord('M80 6Q78 -8 66 -12', acorn[0], 6),
      marked(
        'acorn',
        'M22 52Q22 2 80 2Q138 2 138 52Q140 66 126 64Q80 50 34 64Q20 66 22 52Z',
        acorn[0],
        line(
          'M8 36L50 -6M20 58L84 -6M46 66L118 -6M78 66L140 4M110 66L150 26M152 36L110 -6M140 58L76 -6M114 66L42 -6M82 66L20 4M50 66L10 26',
          4,
          acorn[1],
        ),
      ),
      // Somebody lives in the hat.
      fill(E(114, 30, 16, 9), INK),
      cel('M105 26Q102 0 118 0Q133 2 126 22Q122 32 112 31Q106 30 105 26Z', 'green', small),
      fill(E(114, 10, 2.4, 3.4) + E(123, 11, 2.4, 3.4), INK),
    ),
  )

/**
 * The party hat's stripes also overshoot and are trimmed by marked, which takes the flat colour
 * '#f2485a' and not a palette. Hat and bobble share one rot call, so they tilt together. The loose
 * arm is turned by its own rot, but the hand that holds it is outside that call and stays put if
 * the angle changes.
 */
const skeleton = () =>
  feet('bone', 66, 96, 136, 11) +
  part(
    'body',
    80,
    128,
    cel('M62 94H100L104 128Q80 138 58 128Z', 'dark'),
    line('M70 110Q81 116 92 110M70 121Q81 127 92 121', 5, '#fff4da'),
  ) +
  part(
    'head',
    80,
    98,
    cel('M24 68Q22 26 78 26Q136 26 134 68Q134 84 118 89L116 101Q80 112 44 101L41 89Q24 84 24 68Z', 'bone', {
      s: 9,
      h: 4,
    }),
    eyes(56, 102, 68, '#35c9bf', 13, 15),
    part(
      'face',
      80,
      88,
      fill('M75 82L79.500 74L84 82Z', INK),
      line('M56 90Q80 101 104 90M68 90V100M80 92V103M92 90V100', 4),
    ),
    fill(E(36, 54, 3.5) + E(120, 48, 3.5), '#ff86b3'),
    fill(E(46, 42, 3.5) + E(124, 80, 3.5), '#4a8df6'),
    fill(E(34, 80, 3.5), '#5fd068'),
    part(
      'top',
      80,
      32,
      rot(
        -13,
        80,
        36,
        marked(
          'party',
          'M50 38L78 -14Q82 -18 86 -14L112 38Q80 48 50 38Z',
          '#f2485a',
          line('M40 28Q80 42 124 28M50 10Q80 24 112 10M60 -8Q80 4 100 -8', 8, '#ffcb3d'),
        ),
        cel(E(82, -12, 11), 'cyan', inner),
      ),
    ),
  ) +
  // It waves with the arm that came off.
  part(
    'arm-f',
    130,
    116,
    rot(
      12,
      134,
      112,
      cord('M126 66L118 52M134 64V47M142 66L151 54', '#fff4da', 6),
      cel(R(129, 66, 10, 52, 5), 'bone', inner),
      cel(E(134, 70, 12, 10), 'bone', inner),
    ),
    hand(127, 114, 'bone'),
  )

/**
 * Every coordinate is an offset from x and y, so the whole duck moves with its two arguments. It
 * reaches from x - 14 at the tail to x + 26 at the beak. The beak follows the body to cover the
 * seam, and the eye comes last.
 */
const duck = (x, y) =>
  cel(
    `M${x - 14} ${y - 3}Q${x - 2} ${y + 1} ${x - 1} ${y - 6}Q${x - 3} ${y - 21} ${x + 8} ${y - 21}Q${x + 19} ${y - 19} ${x + 15} ${y - 6}` +
      `Q${x + 18} ${y + 10} ${x + 2} ${y + 10}Q${x - 13} ${y + 10} ${x - 14} ${y - 3}Z`,
    'gold',
    small,
  ) +
  cel(`M${x + 15} ${y - 16}L${x + 26} ${y - 11}L${x + 15} ${y - 8}Z`, 'orange', { sw: 3.5, s: 1, h: 0 }) +
  fill(E(x + 8, y - 13, 2.4, 3), INK)

/**
 * The tongue is drawn after the mouth and starts at y 84, inside the mouth's span of 73 to 98, so
 * it seems to hang out of it. It is not in the 'face' part, so a change to that part alone would
 * leave the tongue behind. The duck ends the head and therefore lies over the ear and tongue.
 */
const pup = () =>
  part('back', 40, 108, cel('M46 114Q8 120 -4 96Q-8 84 4 84Q22 98 50 96Z', honey, inner)) +
  feet(honey, 44, 90, 134, 14) +
  part('body', 68, 126, cel('M36 84Q24 132 68 132Q110 132 100 84Z', honey)) +
  part(
    'head',
    70,
    92,
    cel('M20 52Q20 6 70 6Q120 6 120 52Q122 92 70 92Q18 92 20 52Z', honey, { s: 9, h: 4 }),
    cel('M38 74Q40 50 72 50Q104 50 106 74Q100 90 72 90Q44 90 38 74Z', 'cream', small),
    eyes(43, 99, 46, '#8a4a2a', 10, 13),
    part('face', 72, 70, mouth('M44 73Q72 83 100 73Q106 98 72 98Q38 98 44 73Z')),
    cel(
      'M48 84Q72 75 96 84Q96 104 112 111Q126 116 136 108Q142 98 152 99Q164 102 162 118Q158 142 128 142H58Q34 142 38 122Q48 106 48 84Z',
      'pink',
      { s: 8, h: 4 },
    ),
    line('M72 87Q70 116 94 125Q114 131 134 123', 4.5, '#cf4a8d'),
    cel(E(72, 60, 13, 10), 'dark', inner),
    part(
      'top',
      70,
      24,
      cel('M34 10Q0 2 -6 46Q-8 78 10 80Q28 76 30 42Z', hide),
      cel('M106 10Q140 2 146 46Q148 78 130 80Q112 76 110 42Z', hide),
    ),
    duck(118, 100),
  )

/**
 * Three claws fan out around one centre, 40 degrees apart, and turn swings the whole fan. The
 * reaper's -24 gives -64, -24 and 16 on the left, and 24 gives -16, 24 and 64 on the right, which
 * mirror each other.
 */
const claws = (x, y, turn) => {
  // The claw is drawn pointing up, from y - 7 to y - 28, before it is turned about x and y. The
  // base keeps clear of the centre but well within the palm.
  const claw = (a) =>
    rot(
      turn + a,
      x,
      y,
      cel(`M${x - 7} ${y - 7}Q${x - 5} ${y - 20} ${x + 2} ${y - 28}Q${x + 7} ${y - 18} ${x + 7} ${y - 7}Z`, 'white', {
        sw: 4,
        s: 2,
        h: 0,
      }),
    )
  // The palm must come last: it covers the flat bases of the claws.
  return claw(-40) + claw(0) + claw(40) + cel(E(x, y, 12), 'pale', inner)
}

/**
 * The hood is not really pierced. The face is painted first, the hood covers its upper part, and
 * two pale patches on top pass for holes with the eyes in them. A new face colour must therefore
 * be set twice, on the face and on the patches. The mouth is drawn before the hood, so it has to
 * stay below the hem to be seen.
 */
const reaper = () =>
  part(
    'body',
    80,
    136,
    cel(
      'M50 88Q28 116 26 138Q38 131 47 139Q58 131 69 140Q80 132 91 140Q102 131 113 139Q122 131 134 138Q132 116 110 88Z',
      dusk,
      { s: 8 },
    ),
  ) +
  part('arm-b', 46, 112, cel('M58 98L30 82L10 100Q24 124 54 124Z', dusk, inner), claws(15, 86, -24)) +
  part('arm-f', 114, 112, cel('M102 98L130 82L150 100Q136 124 106 124Z', dusk, inner), claws(145, 86, 24)) +
  part(
    'head',
    80,
    100,
    cel(E(80, 88, 30, 22), 'pale', inner),
    part('face', 80, 98, mouth('M70 98Q80 102 90 98Q90 107 80 107Q70 107 70 98Z'), teeth('M73 99.500L79 101L76 105Z')),
    // The hood was too long, so it cut holes.
    cel(
      'M26 90Q22 44 54 24Q76 10 102 -4Q138 -18 152 6Q162 30 148 50Q138 48 138 36Q136 22 120 26Q136 50 134 90' +
        'Q124 98 114 92Q104 86 94 92Q84 98 74 92Q64 86 54 92Q38 98 26 90Z',
      dusk,
      { s: 9, h: 4 },
    ),
    cel(`${E(58, 64, 18, 20)}${E(105, 64, 16, 18)}`, 'pale', small),
    eyes(60, 104, 65, '#7d4bd6', 10, 13),
  )

/**
 * One eye is shut to take aim, so the 'eyes' part is built by hand; the eyes helper draws two open
 * ones. The string is pulled back to 104 102, the rib that serves as an arrow starts at that same
 * point, and a hand at 104 104 covers the join. Move one of them and the others must follow. The
 * string's ends also have to stay near the bow's tips, at about 119 59 and 119 140.
 */
const archer = () =>
  feet('bone', 56, 84, 136, 11) +
  part(
    'body',
    70,
    128,
    cel('M46 82H94L96 126Q70 136 44 126Z', 'dark'),
    // The ribs on the right are spent.
    line('M70 92V126', 6, '#fff4da'),
    line('M70 97Q56 95 52 102M70 108Q56 106 52 113M70 119Q57 117 53 123M70 97Q84 95 88 102', 5, '#fff4da'),
  ) +
  part(
    'head',
    70,
    90,
    cel('M18 46Q16 -2 70 -2Q122 -2 120 46Q118 62 108 68L104 84Q70 94 38 84L34 68Q20 62 18 46Z', 'bone', { s: 9, h: 4 }),
    part('eyes', 70, 52, eye(48, 52, 12, 14, '#5fd068'), line('M84 54Q94 44 106 54', 6)),
    part('face', 72, 74, fill('M67 69L71 62L75 69Z', INK), line('M56 78H88M64 74V83M72 74V83M80 74V83', 4)),
    part(
      'top',
      70,
      26,
      cel('M24 22Q6 10 -14 24Q-6 28 -8 38Q8 32 24 34ZM24 26Q8 36 4 56Q14 52 22 57Q24 42 34 34Z', 'green', inner),
      cel('M18 30Q70 8 120 30L121 43Q70 22 17 43Z', 'green', inner),
    ),
  ) +
  part(
    'arm-f',
    110,
    104,
    cord('M120 60L104 102L120 140', '#fff0cf', 2.5, 5),
    cord('M118 58Q158 74 148 100Q158 126 118 141', hide[0], 7),
    cord('M104 102Q130 82 158 96', '#fff4da', 6),
    hand(104, 104, 'bone'),
    hand(146, 106, 'bone', 8),
  )

/**
 * The glow, the flame and its white core stack up in that order, and the wax hat then covers the
 * foot of the flame. The 'top' part comes after the eyes and face, so the drips, which reach down
 * to y 88 at the left, run over the skull.
 */
const candle = () =>
  feet('bone', 64, 96, 136, 11) +
  part(
    'body',
    80,
    126,
    cel('M58 94H102L122 130Q80 142 38 130Z', 'purple', { s: 7 }),
    cel('M66 96L80 118L94 96Z', 'gold', small),
  ) +
  part(
    'head',
    80,
    100,
    cel('M28 70Q28 36 80 36Q132 36 132 70Q132 85 117 89L113 102Q80 112 47 102L43 89Q28 85 28 70Z', 'bone', {
      s: 9,
      h: 4,
    }),
    eyes(56, 104, 75, '#ff9636', 12.5, 14),
    part('face', 80, 92, fill('M76 88L80 81L84 88Z', INK), fill(E(80, 97, 6.5, 5.5), INK)),
    part(
      'top',
      80,
      46,
      fill(E(80, -4, 21, 20), '#ffcb3d', 0.28),
      cel('M80 -22Q97 -6 92 5Q80 14 68 5Q63 -4 74 -10Q80 -14 80 -22Z', 'gold', inner),
      fill(E(80, 2, 4.5, 6), '#fff'),
      cel(
        'M63 10Q80 3 97 10Q100 32 140 42Q154 48 152 62Q151 76 144 76Q137 76 136 64Q134 56 124 58Q108 52 92 54Q88 55 88 62' +
          'Q87 71 81 71Q75 71 74 62Q73 54 64 54Q50 54 38 58Q34 60 33 74Q31 88 23 88Q14 88 11 66Q6 50 20 43Q60 32 63 10Z',
        'purple',
        { s: 7, h: 4 },
      ),
      fill('M30 51Q50 47 60 38Q64 42 56 48Q44 55 32 56Q28 54 30 51Z', '#fff', 0.55),
    ),
  )

/**
 * Only the inner edges of the two coat patches are real shapes. Their outer sides go far past the
 * head, out to x 150 and y -10, and marked trims them to the ears and cheeks. The eyes are closed
 * arcs, so the pair listed in figures is the middle of each arc: 38 and 62 give 50, 94 and 118
 * give 106. The feathers and the cap at the arrow's foot come after the shaft to hide its ends.
 */
const kitty = () =>
  part(
    'back',
    112,
    122,
    cel('M100 118Q128 128 130 104Q128 84 142 78Q156 82 152 104Q148 138 104 138Z', 'white', inner),
  ) +
  part(
    'body',
    78,
    132,
    cel('M48 92Q34 140 78 140Q122 140 108 92Z', 'white', { s: 8 }),
    line('M68 120V138M88 120V138', 4),
  ) +
  part(
    'head',
    78,
    98,
    marked(
      'calico',
      'M16 72Q16 52 24 42L20 10Q22 2 30 6L56 24Q78 18 100 24L126 6Q134 2 136 10L132 42Q140 52 140 72Q138 106 78 106Q18 106 16 72Z',
      '#ffffff',
      fill('M82 -10H150V68Q128 74 114 58Q98 56 94 42Q82 34 82 10Z', '#ff9c48') +
        fill('M0 0H40Q54 30 40 46Q26 52 0 48Z', '#6b4690'),
      { s: 8, h: 4 },
    ),
    part('eyes', 78, 68, line('M38 66Q50 80 62 66M94 66Q106 80 118 66', 6)),
    blush(36, 84, 8),
    blush(120, 84, 8),
    part(
      'face',
      78,
      84,
      line('M64 85Q71 93 78 85Q86 93 96 80', 4.5),
      cel('M72 76H84L78 82Z', 'pink', { sw: 3.5, s: 1, h: 0 }),
    ),
    // An arrow that hit it.
    part(
      'top',
      72,
      24,
      cord('M74 28L88 16L76 7L92 -4', hide[0], 4),
      cel('M89 -1L87 -15L98 -21L101 -11L112 -9L104 1Z', 'red', small),
      cel('M61 33L67 23H81L87 33Q74 39 61 33Z', 'steel', small),
    ),
  )

/**
 * The string is drawn before the beard, so its lower ends at y 98 vanish beneath the cotton wool.
 * The gold brim likewise covers the bottom edge of the cone. The cone gets robe[0] because marked
 * wants one colour, while the body and sleeve take the whole robe. Wand and sleeve turn by
 * separate angles, and the hand comes last to cover where they meet.
 */
const magician = () =>
  feet('pink', 62, 98, 136, 13) +
  part('body', 80, 128, cel('M58 94H102L116 132Q80 141 44 132Z', robe, { s: 7 })) +
  part(
    'head',
    80,
    98,
    cel(E(80, 64, 47, 36), umber, { s: 8, h: 4 }),
    fill(E(45, 78, 7, 5) + E(117, 78, 7, 5), '#ff6f8d', 0.5),
    eyes(60, 102, 66, '#4a8df6', 9.5, 12.5),
    part('face', 81, 84, line('M74 85H89', 4.5)),
    // The beard is cotton wool on a string.
    line('M35 54L52 98M125 54L108 98', 3.5, '#fff4da'),
    rot(
      5,
      80,
      110,
      cel(
        'M46 98Q62 90 80 95Q98 90 114 98Q124 104 114 112Q114 124 102 124Q96 136 82 132Q66 138 62 126Q48 124 48 112Q38 104 46 98Z',
        'white',
        { s: 6 },
      ),
    ),
    part(
      'top',
      80,
      44,
      marked(
        'cone',
        'M30 48L70 -18Q76 -26 82 -18L130 48Q80 32 30 48Z',
        robe[0],
        fill(star(62, 26, 11) + star(99, 22, 10) + star(78, -1, 8), '#ffcb3d'),
      ),
      cel('M24 50Q80 26 136 50Q142 60 130 60Q80 42 30 60Q18 60 24 50Z', 'gold', inner),
    ),
  ) +
  part(
    'arm-f',
    112,
    112,
    rot(
      14,
      132,
      104,
      cel(R(128, 52, 9, 62, 4), 'teal', inner),
      cel('M134 38H149V66H134Z', 'white', small),
      line('M139 41V63M144 41V63', 2.5, '#7f8fb8'),
      cel(R(125, 36, 12, 32, 4), 'teal', inner),
    ),
    rot(-24, 116, 110, cel(E(116, 110, 14, 9.5), robe, inner)),
    hand(129, 106, umber),
  )

/**
 * The towel is in the 'back' part and comes first, so the body lies over its knot end. Its checks
 * overshoot and are trimmed by marked, with an s of 5 that moves the shade by -4 and -5. Blade,
 * guard and grip share one rot call, while the hand is outside it: after a change of angle the
 * hand must be moved by hand to meet the grip.
 */
const swordsman = () =>
  part(
    'back',
    72,
    96,
    marked(
      'towel',
      'M60 92Q26 96 8 122Q20 122 20 134Q34 126 44 136Q58 128 78 128Z',
      '#fff4da',
      line('M8 108L80 124M14 96L84 110M30 84L22 140M50 84L46 140', 6, '#f2485a'),
      { s: 5 },
    ),
  ) +
  feet('brown', 64, 96, 136, 13) +
  part('body', 80, 128, cel(R(52, 94, 56, 38, 4), card, { s: 6 }), fill(heart(80, 115, 9), '#f2485a')) +
  part(
    'head',
    80,
    98,
    cel(E(80, 66, 46, 36), 'skin', { s: 8, h: 4 }),
    cel('M36 60Q28 74 36 86L46 76L48 62ZM124 60Q132 74 124 86L114 76L112 62Z', 'orange', small),
    blush(50, 86, 7),
    blush(112, 86, 7),
    eyes(61, 101, 73, '#3a9a5a', 9.5, 12.5),
    part('face', 81, 88, line('M70 91Q81 96 92 91', 4), teeth('M78 93.500H85V99H78Z')),
    rot(-14, 81, 80, cel(R(71, 76, 20, 9, 4), 'pink', { sw: 3.5, s: 2, h: 0 })),
    part(
      'top',
      80,
      50,
      cel(R(-10, 26, 50, 12, 6), 'dark', inner),
      cel('M34 50V20Q34 4 52 2H108Q126 4 126 20V50Z', 'steel', { s: 9, h: 4 }),
      cel(R(26, 42, 108, 13, 6), 'steel', { s: 4 }),
    ),
  ) +
  part(
    'arm-f',
    112,
    112,
    rot(
      20,
      130,
      108,
      cel('M122 104V42L130 30L139 42V104Z', peg, inner),
      line('M130 48V92', 3, peg[1]),
      cel(R(112, 98, 37, 10, 4), acorn, inner),
      cel(R(125, 106, 11, 18, 4), acorn, inner),
    ),
    hand(126, 114),
  )

/**
 * There is no 'body' part: the shield reaches from about y 46 to 138 and hides the place where one
 * would be. It must therefore stay after the head and feet. On the sunrise the rays go first, then
 * the yellow disc over the point where they meet, then the sea from y 106 down, which hides the
 * disc's lower half. The fingers come last, over the rim.
 */
const guardian = () =>
  feet('brown', 58, 102, 134, 15) +
  part(
    'head',
    80,
    70,
    cel(E(80, 42, 42, 38), 'skin'),
    eyes(60, 100, 36, '#7d4bd6', 10, 13),
    part(
      'top',
      80,
      16,
      cel('M41 20Q42 -18 80 -18Q118 -18 119 20Z', 'steel', { s: 8, h: 4 }),
      fill(
        E(58, 2, 3.5) + E(72, -2, 3.5) + E(87, -2, 3.5) + E(101, 2, 3.5) + E(64, -9, 3) + E(80, -12, 3) + E(95, -9, 3),
        '#7f8fb8',
      ),
      cel(R(33, 9, 94, 12, 6), 'steel', { s: 4 }),
    ),
  ) +
  part(
    'front',
    80,
    128,
    cel('M2 46Q42 63 80 50Q118 63 158 46Q166 112 80 138Q-6 112 2 46Z', 'gold', { s: 8, h: 4 }),
    marked(
      'sunrise',
      'M16 65Q50 73 80 63Q110 73 144 65Q142 104 80 124Q18 104 16 65Z',
      '#2fb4c4',
      line('M80 104V60M80 104L34 62M80 104L126 62M80 104L10 92M80 104L150 92', 7, '#ffe27a') +
        fill(E(80, 106, 22), '#fff0a0') +
        fill('M0 106H160V140H0Z', '#1f7f9f'),
      { sw: 5, s: 5 },
    ),
    cel(E(34, 57, 10, 9) + E(126, 57, 10, 9), 'skin', inner),
  )

/**
 * The horns come before the face, which hides their roots, and the hair comes after it all. Both
 * rims and the bridge of the glasses are one path, so they share a stroke. The red studs on the
 * case are 10.5 apart and joined with an empty string, because an array turned into text would put
 * commas between the paths.
 */
const deputy = () =>
  part('wing-b', 48, 104, cel('M56 102Q34 74 12 84Q19 92 16 102Q27 103 29 114Q44 112 60 118Z', 'plum', inner)) +
  part(
    'wing-f',
    112,
    104,
    cel('M104 102Q126 74 148 84Q141 92 144 102Q133 103 131 114Q116 112 100 118Z', 'plum', inner),
  ) +
  feet(suit, 66, 94, 137, 11) +
  part(
    'body',
    80,
    128,
    cel('M60 96H100L106 130Q80 140 54 130Z', suit),
    cel('M66 96L80 130L94 96Z', 'white', small),
    cel('M76 108H84L87 121L80 129L73 121Z', 'red', small),
  ) +
  part(
    'head',
    80,
    100,
    cel('M48 46Q14 40 14 14Q14 2 25 -4Q26 16 62 22ZM112 46Q146 40 146 14Q146 2 135 -4Q134 16 98 22Z', 'bone', inner),
    cel(E(80, 64, 50, 39), rose, { s: 8, h: 4 }),
    blush(46, 88, 7),
    blush(114, 88, 7),
    eyes(57, 103, 70, '#ff4b3e', 10, 12.5),
    part('face', 80, 88, line('M70 90Q80 97 92 89', 4), teeth('M84 93L88 101L91 91Z')),
    line(`${E(57, 70, 17)}${E(103, 70, 17)}M74 67Q80 63 86 67`, 4.5),
    cel('M29 68Q25 14 82 14Q135 16 131 68Q123 50 104 42Q76 42 62 24Q62 44 44 48Q33 56 29 68Z', 'purple', { s: 7 }),
  ) +
  part(
    'arm-f',
    118,
    112,
    cel(R(92, 108, 62, 34, 6), hide, inner),
    line('M92 120H154', 4),
    fill([102, 112.5, 123, 133.5, 144].map((x) => E(x, 131, 4)).join(''), '#ff4b5a'),
    cel(R(118, 115, 10, 9, 3), 'gold', { sw: 3.5, s: 1, h: 0 }),
    hand(123, 106, rose),
  )

/** Four legs on one side, each as [shoulder, knee, foot] away from the middle. */
const legs = (dir, c, w, joints) =>
  joints
    .map(([x, y, kx, ky, fx, fy]) => cord(`M${80 + dir * x} ${y}L${80 + dir * kx} ${ky}L${80 + dir * fx} ${fy}`, c, w))
    .join('')
/**
 * The second side is the first one mirrored about x 80, through dir. Only the x values count from
 * the middle; the y values are plain positions. [34, 78, 60, 34, 80, 74] gives 114 78, 140 34, 160
 * 74 on the right and 46 78, 20 34, 0 74 on the left. Call it before the body is drawn, so that
 * the shoulders are covered.
 */
const spider = (c, w, joints) =>
  part('leg-b', 112, 100, legs(1, c, w, joints)) + part('leg-f', 48, 100, legs(-1, c, w, joints))
/** A button's holes, with the thread that holds it. */
const holes = (x, y, r, thread) =>
  fill(E(x - r, y, r * 0.6) + E(x + r, y, r * 0.6), INK) + line(`M${x - r} ${y}H${x + r}`, r * 0.5, thread)

/**
 * The round body is the 'head' part, with the sprout inside it and drawn first so that its root is
 * hidden. Everything after the sizes 12 and 14 goes to eyes as lids: two small extra eyes, then
 * flat shapes in clay[0] that cover the top of the big ones, then the brows along their lower
 * edges. Lids and brows share coordinates, so they need to move together.
 */
const earthSpider = () =>
  spider(clay[0], 9, [
    [34, 78, 60, 34, 80, 74],
    [38, 92, 66, 66, 80, 104],
    [34, 104, 58, 96, 68, 130],
    [24, 112, 38, 114, 42, 137],
  ]) +
  part(
    'head',
    80,
    120,
    part(
      'top',
      80,
      34,
      cord('M80 40Q82 20 78 8', '#5fd068', 5),
      cel('M79 14Q58 16 54 -4Q74 -8 79 14ZM79 12Q84 -14 106 -10Q104 12 79 12Z', 'green', inner),
    ),
    cel('M28 78Q26 30 78 30Q134 30 132 78Q134 128 80 128Q26 128 28 78Z', clay, { s: 10, h: 4 }),
    eyes(
      56,
      104,
      72,
      '#5fa03c',
      12,
      14,
      eye(70, 46, 5, 6, '#5fa03c'),
      eye(92, 46, 5, 6, '#5fa03c'),
      fill('M40 54H72V60L40 70ZM88 54H120V70L88 60Z', clay[0]),
      line('M42 71L70 62M90 62L118 71', 5),
    ),
    part('face', 80, 90, line('M72 89Q80 95 88 89', 4.5)),
    cel(E(80, 112, 11), peg, small),
    holes(80, 112, 4, '#5fd068'),
  )

/**
 * Pass the same centre as the eye and -1 for the left eye or 1 for the right. The sign flips both
 * the lean of the lash and the way the fan opens, so other values would distort it.
 */
const lashes = (x, y, dir) => {
  // One upright lash, reused for all three. Its base is 10 above the centre, less than both eye
  // sizes of 11.5 and 14, so no gap opens at the rim when it is turned. For x 106, y 88 and dir 1
  // the tip is at 111 57.
  const lash = fill(
    `M${x - 5} ${y - 10}Q${x - 3} ${y - 24} ${x + dir * 5} ${y - 31}Q${x + 4} ${y - 20} ${x + 5} ${y - 10}Z`,
    INK,
  )
  // The fan starts 8 degrees off upright and opens outwards in steps of 34, away from the other
  // eye.
  return rot(dir * 8, x, y, lash) + rot(dir * 42, x, y, lash) + rot(dir * 76, x, y, lash)
}
/**
 * The big heart comes before the legs and the head; its tip, at y 68, ends up behind the face.
 * Lashes go in as lids, so they lie over the eyes. The two loops of the bow stop at x 78 and 82,
 * and the small heart fills the gap between them.
 */
const charmSpider = () =>
  part('back', 80, 70, cel(heart(80, 22, 46), candy, { s: 9, h: 4 })) +
  spider('#8a4bb8', 5, [
    [30, 84, 58, 38, 78, 80],
    [34, 94, 68, 66, 80, 108],
    [30, 104, 56, 92, 64, 130],
    [20, 110, 34, 110, 36, 137],
  ]) +
  part(
    'head',
    80,
    116,
    cel(E(80, 86, 46, 36), lilac, { s: 8, h: 4 }),
    blush(60, 108, 7),
    blush(100, 108, 7),
    eyes(54, 106, 88, '#e0408a', 11.5, 14, lashes(54, 88, -1), lashes(106, 88, 1)),
    part('face', 80, 104, cel('M71 103Q76 98 80 101Q84 98 89 103Q80 113 71 103Z', 'red', { sw: 3.5, s: 1, h: 0 })),
    cel('M78 120L56 112V132ZM82 120L104 112V132Z', 'purple', inner),
    cel(heart(80, 121, 10), candy, small),
  )

/**
 * Leg joints shared by the two button spiders, so a change moves both. The widest foot is 76 from
 * the middle, at x 4 and 156.
 */
const threads = [
  [30, 70, 58, 34, 74, 74],
  [34, 84, 66, 60, 76, 100],
  [32, 96, 56, 88, 62, 126],
  [20, 106, 34, 110, 34, 137],
]
/**
 * The inner disc has its light tone second and its dark tone third, the reverse of peg, so it is
 * lit the opposite way from the rim and reads as a hollow. The sewn holes are the mouth: holes(80,
 * 98, 7) puts them at x 73 and 87 with a thread 3.5 wide between them. The thread has the colour
 * of the legs, which is repeated as a literal in each place.
 */
const clayButton = () =>
  spider('#5fd068', 4, threads) +
  part(
    'head',
    80,
    118,
    part('top', 80, 40, cord('M80 44Q70 24 84 20Q98 20 92 32Q84 36 84 26', '#5fd068', 4)),
    cel(E(80, 80, 48, 43), peg, { s: 8, h: 4 }),
    cel(E(80, 80, 36, 32), ['#e0ad74', '#ffe9c0', '#a8685a'], { sw: 4, s: 3, h: 3 }),
    eyes(64, 96, 76, '#5fa03c', 10, 13),
    part('face', 80, 96, holes(80, 98, 7, '#5fd068')),
  )
/**
 * The thread here curves into a smile, which holes cannot draw, so the two holes and the thread
 * are written out. The thread must start and end on their centres, 72 and 88.
 */
const heartButton = () =>
  spider('#cf9dff', 4, threads) +
  part(
    'head',
    80,
    118,
    cel(heart(80, 78, 52), candy, { s: 8, h: 4 }),
    fill('M46 62Q46 48 60 47Q66 50 58 54Q52 57 51 65Q48 68 46 62Z', '#fff', 0.8),
    eyes(62, 98, 74, '#9a5bef', 10, 13),
    part('face', 80, 96, fill(E(72, 97, 4) + E(88, 97, 4), INK), line('M72 97Q80 104 88 97', 4, '#f8e0ff')),
  )

/** A white eye that peeks to the side. */
const peek = (x, y, dx) =>
  fill(E(x, y, 12, 14), '#fff') +
  line(E(x, y, 12, 14), 4) +
  fill(E(x + dx, y + 1, 6, 8.5), INK) +
  fill(E(x + dx - 1.5, y - 3, 2.4), '#fff')
/**
 * Both forearms are in one part, with the second crossing over the first. Here x is the middle of
 * the body: 76 gives one arm from 50 to 94 and the other from 102 to 58. The colour goes to cord,
 * so pass a single entry such as rime[0].
 */
const folded = (x, c) =>
  part('arm-f', x, 114, cord(`M${x - 26} 108L${x + 18} 121`, c, 9), cord(`M${x + 26} 108L${x - 18} 121`, c, 9))

// The siblings turn away from each other, but look; their tails are the halves of a heart.
const iceImp = () =>
  part(
    'back',
    100,
    124,
    cord('M98 126Q138 134 141 96', rime[0], 6),
    cel('M154 58Q142 46 131 56Q122 67 132 83Q140 95 154 104L148 92L157 82L148 70Z', frost, inner),
  ) +
  feet(rime, 62, 90, 136, 12) +
  part('body', 76, 128, cel('M54 92H98L102 126Q76 140 50 126Z', rime)) +
  folded(76, rime[0]) +
  part(
    'head',
    72,
    98,
    cel(E(68, 64, 50, 38), rime, { s: 9, h: 4 }),
    blush(28, 86, 6),
    blush(92, 89, 7),
    part('eyes', 58, 71, peek(40, 71, 6), peek(80, 71, 6)),
    part('face', 56, 92, line('M49 94Q56 88 63 94', 4.5)),
    part(
      'top',
      68,
      40,
      cel(
        'M14 56L4 18L28 28L34 -8L52 16L70 -20L86 16L106 -8L110 28L132 18L122 56L108 44L98 53L86 43L74 52L62 43L50 52L38 43L28 54Z',
        frost,
        { s: 7, h: 4 },
      ),
    ),
  )

/**
 * Laid out roughly as the ice imp mirrored about x 80: the body moves from 76 to 84, the head from
 * 68 to 92 and the eyes from 40 and 80 to 80 and 120. The -6 given to peek turns the pupils to the
 * left, where the ice imp's 6 turns them right. The tails point inwards only with the ice imp on
 * the left, so a change to one sibling usually needs its mirror in the other.
 */
const fireImp = () =>
  part(
    'back',
    60,
    124,
    cord('M62 126Q22 134 19 96', ember[0], 6),
    cel('M6 58L0 70L9 82L0 92L6 104Q20 95 28 83Q38 67 29 56Q18 46 6 58Z', 'gold', inner),
  ) +
  feet(ember, 70, 98, 136, 12) +
  part('body', 84, 128, cel('M62 92H106L110 126Q84 140 58 126Z', ember)) +
  folded(84, ember[0]) +
  part(
    'head',
    88,
    98,
    cel(E(92, 64, 50, 38), ember, { s: 9, h: 4 }),
    blush(132, 84, 8),
    blush(68, 88, 8),
    part('eyes', 102, 71, peek(80, 71, -6), peek(120, 71, -6)),
    part('face', 104, 92, line('M95 92Q100 89 104 92Q108 95 113 91', 4.5)),
    part(
      'top',
      92,
      40,
      cel(
        'M40 64Q28 32 52 16Q54 28 62 28Q60 0 92 -22Q90 -2 106 8Q116 4 118 -8Q134 6 132 26Q140 26 142 18Q158 38 144 62' +
          'Q130 42 116 47Q104 36 90 47Q72 38 62 50Q48 46 40 64Z',
        'gold',
        { s: 7, h: 4 },
      ),
    ),
  )

/**
 * One arm comes before the body and one after, so the hug wraps round it. The ears precede the
 * head, which covers their lower halves. The eyes are arcs, and figures lists their middles: 40
 * and 62 give 51, 98 and 120 give 109. The gold stars are drawn over the ends of the springs at 50
 * -6 and 110 -6, so those go together.
 */
const bear = () =>
  feet(hide, 54, 106, 134, 17) +
  part(
    'arm-b',
    116,
    96,
    cel('M104 82Q134 86 148 62Q168 58 168 80Q160 112 112 116Z', hide),
    cel(E(156, 73, 7), 'pink', small),
  ) +
  part('body', 80, 130, cel('M38 90Q26 134 80 134Q134 134 122 90Z', hide, { s: 8 })) +
  part('arm-f', 44, 96, cel('M56 82Q26 86 12 62Q-8 58 -8 80Q0 112 48 116Z', hide), cel(E(4, 73, 7), 'pink', small)) +
  part('front', 80, 130, cel(star(80, 117, 18), 'cream', small)) +
  part(
    'head',
    80,
    96,
    cel(E(40, 20, 16) + E(120, 20, 16), hide),
    cel(E(40, 20, 7) + E(120, 20, 7), 'pink', small),
    cel('M26 58Q26 12 80 12Q134 12 134 58Q134 100 80 100Q26 100 26 58Z', hide, { s: 9, h: 4 }),
    cel(E(80, 76, 26, 20), 'cream', inner),
    part('eyes', 80, 54, line('M40 58Q51 42 62 58M98 58Q109 42 120 58', 6.5)),
    blush(40, 74, 8),
    blush(120, 74, 8),
    part('face', 80, 78, mouth('M66 78Q80 84 94 78Q92 92 80 92Q68 92 66 78Z'), cel(E(80, 66, 9, 7), 'dark', small)),
    part(
      'top',
      80,
      14,
      cord('M62 14Q56 -2 50 -6M98 14Q104 -2 110 -6', '#c9d6ea', 3),
      cel(star(48, -12, 14) + star(112, -12, 14), 'gold', small),
    ),
  )

/**
 * The pupil is moved by 1 right and down in either eye, so that a pair looks the same way.
 */
const slit = (x, y) =>
  fill(E(x, y, 7.5, 9), '#ffe27a') + line(E(x, y, 7.5, 9), 4) + fill(E(x + 1, y + 1, 2.8, 5.5), INK)
/**
 * Only x places the head; all the heights are fixed. The grin is extra markup in plain
 * coordinates, not offsets from x, so it must be redrawn if x changes. It goes inside the turn and
 * should be drawn as for an upright head.
 */
const badHead = (x, turn, ...grin) => {
  // Left and right edges of the skull, 33 to each side: x 25 gives -8 and 58, x 135 gives 102 and
  // 168.
  const [l, r] = [x - 33, x + 33]
  // One outline for skull and ears, built symmetrically about x. The ear tips are at y 7, and the
  // chin at y 83.
  const d =
    `M${l} 54Q${l} 38 ${l + 5} 31L${l + 2} 7L${x - 10} 21Q${x} 19 ${x + 10} 21L${r - 2} 7L${r - 5} 31Q${r} 38 ${r} 54` +
    `Q${r - 2} 83 ${x} 83Q${l + 2} 83 ${l} 54Z`
  // Made here but placed after the grin, so that no mouth or tongue can cover it.
  const nose = fill(E(x - 2, 60, 8, 6), INK)
  // Eyes, snout and grin turn together with the skull about its middle at y 56.
  return rot(
    turn,
    x,
    56,
    cel(d, hell, { s: 7, h: 3 }),
    fill(E(x - 2, 68, 21, 13), hell[2], 0.6),
    slit(x - 14, 46),
    slit(x + 11, 46),
    ...grin,
    nose,
  )
}

/**
 * The two side heads use the 'arm-b' and 'arm-f' parts. The middle head comes last and overlaps
 * both, and it alone has an 'eyes' part, which is the pair that figures lists. The halo is the
 * same ring stroked twice: the yellow one is 5 wide on top of one 12 wide, which leaves a rim of
 * 3.5 on each side.
 */
const hellhound = () =>
  part(
    'back',
    122,
    118,
    cel(
      'M112 126Q146 132 152 110Q162 106 158 88Q152 96 146 94Q148 82 138 76Q134 90 138 100Q132 110 112 110Z',
      'orange',
      inner,
    ),
  ) +
  feet(hell, 58, 102, 134, 15) +
  part('body', 80, 128, cel('M42 84Q32 134 80 134Q128 134 118 84Z', hell)) +
  part(
    'arm-b',
    48,
    84,
    badHead(
      25,
      -14,
      mouth('M3 64Q21 72 41 64Q39 80 22 80Q5 80 3 64Z'),
      teeth('M7 66.500L15 69L10 76ZM37 66.500L29 69L34 76Z'),
    ),
  ) +
  part(
    'arm-f',
    112,
    84,
    badHead(
      135,
      14,
      line('M120 68Q134 74 152 67', 4),
      cel('M131 71Q141 72 146 69Q151 87 141 88Q131 87 131 71Z', 'pink', small),
    ),
  ) +
  part(
    'head',
    80,
    112,
    cel('M43 84Q42 48 80 48Q118 48 117 84Q117 119 80 119Q43 119 43 84Z', 'cream', { s: 7, h: 3 }),
    eyes(63, 97, 84, '#4a8df6', 10, 13),
    blush(53, 101, 6),
    blush(107, 101, 6),
    part('face', 80, 98, line('M69 102Q75 109 80 102Q85 109 91 102', 4.5), cel(E(80, 95, 8, 6), 'dark', small)),
    cel('M58 49Q48 40 41 51Q35 66 42 77Q52 74 59 58ZM102 49Q112 40 119 51Q125 66 118 77Q108 74 101 58Z', honey, inner),
    part('top', 80, 30, line(E(80, 32, 22, 7), 12), line(E(80, 32, 22, 7), 5, '#ffcb3d')),
  )

/** A carved post. */
const post = (c) =>
  cel(R(32, 46, 96, 88, 12), c, { s: 9, h: 4 }) +
  line('M45 104V116M115 60V70', 4, c[1]) +
  cel(R(22, 120, 116, 20, 7), c, { s: 4 }) +
  line('M34 134L43 126L52 134L61 126L70 134L79 126L88 134L97 126L106 134L115 126L124 134', 3.5, c[1])

/**
 * The moustache must follow the mouth, as it hangs over its upper edge, and the nose then covers
 * the middle of the moustache. In the 'top' part the flame comes first, so that the white hat
 * hides its foot at y 18 and it seems to burn out of the crown.
 */
const flameTotem = () =>
  part(
    'body',
    80,
    138,
    post(blaze),
    eyes(56, 104, 76, '#ffcb3d', 9.5, 12.5),
    part('face', 80, 98, mouth('M66 100Q80 106 94 100Q94 116 80 116Q66 116 66 100Z')),
    cel(
      'M80 96Q92 84 108 94Q126 102 138 92Q150 84 146 76Q160 84 152 98Q140 112 108 111Q90 110 80 102' +
        'Q70 110 52 111Q20 112 8 98Q0 84 14 76Q10 84 22 92Q34 102 52 94Q68 84 80 96Z',
      'bone',
      inner,
    ),
    cel(R(71, 77, 18, 20, 7), blaze, small),
    part(
      'top',
      80,
      50,
      cel('M48 18Q40 4 54 -9Q57 0 67 0Q65 -13 82 -23Q82 -9 94 -5Q103 -7 105 -15Q120 2 112 18Z', 'orange', inner),
      fill('M64 18Q60 8 70 4Q74 6 81 -8Q88 6 94 4Q100 10 96 18Z', '#ffcb3d'),
      cel('M40 52V40Q18 36 24 20Q32 4 50 12Q62 0 80 6Q98 0 110 12Q128 4 136 20Q142 36 120 40V52Z', 'white', { s: 7 }),
      line('M62 26V36M98 26V36', 4, '#c5cdea'),
      cel(R(34, 40, 92, 15, 6), 'white', inner),
    ),
  )

/**
 * The lids work as on the earth spider and use sick[0] to match the post. The thermometer starts
 * at 90 109, just where the mouth line ends, and its red bulb covers the far end. The scarf is a
 * 'front' part outside the body and comes after it, so it wraps over the post.
 */
const plagueTotem = () =>
  part(
    'body',
    80,
    138,
    post(sick),
    eyes(
      54,
      104,
      76,
      '#3f8f5a',
      11,
      13,
      fill('M38 58H70V66L38 76ZM88 58H120V76L88 66Z', sick[0]),
      line('M40 77L69 67M89 67L118 77', 5),
    ),
    part('face', 80, 104, line('M64 110Q70 104 76 110Q82 116 90 109', 4.5)),
    cord('M90 109L142 90', '#ffffff', 6),
    cel(E(146, 88, 8), 'red', small),
    cel(E(79, 92, 15, 13), 'red', inner),
    part(
      'top',
      80,
      48,
      rot(
        -10,
        80,
        40,
        cel('M38 52Q22 26 58 16Q66 10 68 4H90Q92 10 100 16Q138 26 122 52Q80 62 38 52Z', 'blue', { s: 8, h: 4 }),
        fill(E(62, 34, 7) + E(84, 42, 7) + E(100, 30, 7), '#97cbff'),
        cel(R(64, -6, 30, 13, 5), 'steel', inner),
      ),
    ),
  ) +
  part(
    'front',
    80,
    122,
    cel('M22 112Q80 124 138 112Q144 126 134 128Q80 140 26 128Q16 126 22 112Z', 'purple', inner),
    cel('M26 116L46 120L36 148L26 141L12 144Z', 'purple', inner),
  )

/**
 * Offsets from x and y throughout, like the duck. The tail goes under the body and the beak over
 * it.
 */
const robin = (x, y) =>
  cel(`M${x - 8} ${y + 2}L${x - 20} ${y - 4}L${x - 14} ${y + 8}Z`, 'brown', small) +
  cel(E(x, y, 12, 11), 'brown', small) +
  fill(E(x + 4, y + 3, 7, 6.5), '#ff6a4a') +
  fill(E(x + 3, y - 4, 2.2, 2.8), INK) +
  cel(`M${x + 10} ${y - 5}L${x + 19} ${y - 2}L${x + 11} ${y + 1}Z`, 'gold', { sw: 3.5, s: 1, h: 0 })

/**
 * The robin comes before the snow, which covers its underside so that it seems to nest there. The
 * snow in turn comes after the post and eyes, because its icicles hang down over the post to y 90
 * on the left and 78 on the right. The mouth turns down because its control point, at y 96, is
 * above its ends at 114.
 */
const frostTotem = () =>
  part(
    'body',
    80,
    138,
    post(frost),
    eyes(54, 106, 80, '#3b6fd6', 10.5, 13.5),
    part('face', 80, 108, line('M56 114Q80 96 104 114', 6.5)),
    cel('M71 70H89L82 95Q80 99 78 95Z', 'white', small),
    part(
      'top',
      80,
      54,
      robin(98, -1),
      cel(
        'M25 50Q6 38 29 27Q38 11 62 15Q90 1 112 19Q140 17 139 35Q151 46 136 54L131 78L123 56Q112 60 101 54Q91 62 80 55Q69 62 59 54Q49 60 40 56L32 90Z',
        'white',
        { s: 7, h: 4 },
      ),
    ),
  )

/**
 * The crown of spikes comes before the post, unlike the caps on the other totems, so the post
 * hides its straight lower edge at y 64. The pupils are at 59 and 101, each 3 inwards from the
 * whites at 56 and 104, which makes it squint. The eyes helper puts a pupil pair in no such place
 * on request, so the part is written out.
 */
const thunderTotem = () =>
  part(
    'body',
    80,
    138,
    part(
      'top',
      80,
      54,
      cel('M40 64L6 46L28 36L10 10L44 22L46 -10L68 8L82 -24L96 8L116 -10L118 22L150 10L132 36L154 46L120 64Z', 'gold', {
        s: 7,
        h: 4,
      }),
    ),
    post(volt),
    part(
      'eyes',
      80,
      76,
      fill(E(56, 76, 16, 18) + E(104, 76, 16, 18), '#fff'),
      line(E(56, 76, 16, 18) + E(104, 76, 16, 18), 4.5),
      fill(E(59, 78, 4.5, 6) + E(101, 78, 4.5, 6), INK),
    ),
    part(
      'face',
      80,
      108,
      mouth(
        'M56 104Q62 98 68 104Q74 98 80 104Q86 98 92 104Q98 98 104 104Q106 117 98 114Q92 119 86 114Q80 119 74 114Q68 119 62 114Q54 117 56 104Z',
      ),
    ),
    hand(30, 100, volt, 11),
    hand(130, 100, volt, 11),
  )

/**
 * The order makes the can look open: the raised lid, the dark inside, the barrel, then the can's
 * front wall, which covers the barrel's lower end. The wall's top edge dips in the middle, and the
 * dark inside shows above it. The red label runs from x 20 to 132 and is trimmed to the can, which
 * goes from 32 to 120.
 */
const turret = () =>
  feet('brown', 58, 94, 136, 13) +
  part(
    'body',
    76,
    132,
    part(
      'top',
      40,
      40,
      rot(-42, 40, 40, cel(E(82, 34, 43, 18), 'steel', { s: 5 }), line(E(82, 34, 31, 11), 3, '#7f8fb8')),
    ),
    fill(E(76, 46, 44, 12), INK),
    part(
      'front',
      84,
      40,
      rot(-8, 84, 34, cel(R(64, 22, 78, 22, 5), 'steel', { s: 6 }), cel(R(138, 17, 16, 32, 6), 'gold', inner)),
    ),
    marked(
      'can',
      'M32 44Q76 64 120 44V120Q120 133 76 133Q32 133 32 120Z',
      '#c9d6ea',
      fill('M20 54Q76 74 132 54V114Q76 134 20 114Z', '#f2485a') +
        line('M20 54Q76 74 132 54M20 114Q76 134 132 114', 4, '#fff4da'),
      { s: 9, h: 4 },
    ),
    eyes(55, 97, 84, '#b1234f', 10.5, 13.5),
    part('face', 76, 100, line('M68 102Q76 107 84 102', 4.5)),
    cel(star(106, 110, 12), 'gold', small),
  ) +
  part(
    'arm-b',
    34,
    98,
    cord('M34 100L2 88L20 56', '#c9d6ea', 6),
    rot(-42, 26, 50, cel(E(26, 50, 14, 8), 'white', inner)),
  )

/**
 * Here x and y are the centre of the dial. The stem below it goes first, so the gold case covers
 * its upper end. The shopkeeper's chain is drawn separately and ends at 136 34, just under the
 * watch at 136 2, so the two must move together.
 */
const watch = (x, y) =>
  cel(R(x - 5, y + 18, 10, 10, 3), 'gold', { sw: 4, s: 1, h: 0 }) +
  cel(E(x, y, 22), 'gold', inner) +
  cel(E(x, y, 14), 'white', small) +
  line(`M${x} ${y - 8}V${y}L${x + 6} ${y + 3}`, 4)

/** The shopkeeper; `extra` is what she wears on her nose. */
const cat = (extra = '') =>
  part(
    'wing-b',
    120,
    90,
    cel('M120 78Q144 54 160 66Q168 78 156 84Q166 92 154 99Q156 110 140 109Q128 110 118 102Z', 'white', inner),
  ) +
  part('wing-f', 38, 90, cel('M38 78Q14 54 -2 66Q-10 78 2 84Q-8 92 4 99Q2 110 18 109Q30 110 40 102Z', 'white', inner)) +
  part('back', 112, 128, cel('M98 122Q126 132 136 118Q148 110 154 120Q154 142 112 141Z', fur, inner)) +
  feet(fur, 58, 98, 136, 13) +
  part(
    'body',
    79,
    134,
    cel(
      'M21 88Q20 64 35 47L26 15Q28 5 37 9L61 28Q79 24 97 28L121 9Q130 5 132 15L123 47Q138 64 137 88Q133 138 79 138Q25 138 21 88Z',
      fur,
      { s: 10, h: 4 },
    ),
    fill('M40 36L37 21L52 32ZM118 36L121 21L106 32Z', '#ff86b3'),
    line('M79 32V44M67 35V43M91 35V43', 5, '#e9b97c'),
    eyes(
      51,
      107,
      70,
      '#4fb860',
      12.5,
      14.5,
      fill('M34 50H69V66Q52 59 34 67ZM89 50H124V67Q106 59 89 66Z', fur[0]),
      line('M36 68Q50 59 67 65M122 68Q108 59 91 65', 5.5),
    ),
    part(
      'face',
      79,
      84,
      line('M66 88Q72 95 79 88Q86 95 92 88', 4.5),
      cel('M73 79H85L79 86Z', 'pink', { sw: 3.5, s: 1, h: 0 }),
    ),
    line('M38 82L24 79M38 90L25 92M120 82L134 79M120 90L133 92', 3.5),
    extra,
    part('front', 79, 114, cel(heart(79, 113, 14), 'red', inner)),
  ) +
  part('arm-f', 120, 108, line('M130 106Q140 74 136 34', 3.5, '#fff4da'), watch(136, 2), hand(128, 106, fur, 10))

/** The price tag is still on the glasses. */
const shades = () =>
  line('M32 64L22 88', 3.5, '#fff4da') +
  rot(-16, 20, 92, cel(R(8, 86, 25, 15, 3), 'gold', small), fill(E(14, 93, 2), INK)) +
  cel('M28 58H130V68Q128 88 106 88Q88 88 83 72H75Q70 88 52 88Q30 88 28 68Z', 'dark', inner) +
  line('M46 65L39 76M101 65L94 76', 4.5, '#fff')

/**
 * The dark bursts go on the bag first and the horns over them, which makes the horns seem to have
 * torn through. The eye holes work the same way: dark patches at 60 and 99, then eyes at 61 and
 * 98, slightly closer together. The creases use paper[1], so they follow the bag's colour.
 */
const stranger = () =>
  part('wing-b', 48, 98, cel('M56 96Q30 62 4 72Q12 82 8 94Q20 94 22 107Q34 105 40 116Q50 110 60 114Z', 'plum')) +
  part(
    'wing-f',
    112,
    98,
    cel('M104 96Q130 62 156 72Q148 82 152 94Q140 94 138 107Q126 105 120 116Q110 110 100 114Z', 'plum'),
  ) +
  feet(suit) +
  part(
    'body',
    80,
    126,
    cel('M58 92Q80 86 102 92L110 130Q80 141 50 130Z', suit),
    cel('M64 92L80 134L96 92Z', 'white', small),
    cel('M75 106H85L88 122L80 131L72 122Z', ['#c04890', '#7a286f', '#ff8cbd'], small),
  ) +
  part(
    'head',
    80,
    100,
    cel('M38 10Q80 4 122 10L128 98L118 109L107 99L97 110L85 100L75 110L64 100L53 109L42 99L32 98Z', paper, {
      s: 9,
      h: 4,
    }),
    line('M108 12L110 50M58 14L74 24', 3.5, paper[1]),
    part(
      'top',
      80,
      34,
      fill('M30 22L42 24L46 14L54 26L66 28L58 38L62 50L50 46L42 58L38 46L28 44L34 34Z', INK),
      fill('M130 22L118 24L114 14L106 26L94 28L102 38L98 50L110 46L118 58L122 46L132 44L126 34Z', INK),
      cel('M44 48Q10 44 10 14Q10 0 22 -6Q24 20 56 26Z', 'bone'),
      cel('M116 48Q150 44 150 14Q150 0 138 -6Q136 20 104 26Z', 'bone'),
    ),
    part(
      'eyes',
      80,
      66,
      fill(E(60, 68, 14, 15) + E(99, 68, 14, 15), INK),
      eye(61, 68, 9, 12, '#ff4b3e'),
      eye(98, 68, 9, 12, '#ff4b3e'),
    ),
    part('face', 80, 88, line('M60 88Q80 102 100 87M57 86L63 90M103 85L97 89', 5, '#7a3fd0')),
  ) +
  part(
    'arm-f',
    106,
    112,
    rot(-20, 114, 114, cel(E(114, 114, 14, 9.5), suit, inner)),
    cel(R(126, 84, 10, 24, 5), rose, inner),
    hand(129, 108, rose, 10),
  )

/**
 * Maps an id to what a portrait needs. The id is the only unique handle, as two entries are both
 * named Tiny Spider. The eyes triple is left x, right x and height, copied by hand from the
 * drawing: moving the minion's eyes from 62, 100, 77 means changing both. Each draw is a function,
 * so the markup is only built when it is called.
 */
export const figures = {
  'minion-9901': { name: 'Minion', ground: '#5c8389', eyes: [62, 100, 77], draw: minion },
  'minion-9902': { name: 'Skeleton', ground: '#5b5d87', eyes: [56, 102, 68], draw: skeleton },
  'minion-9903': { name: 'Big Pup', ground: '#66795a', eyes: [43, 99, 46], draw: pup },
  'minion-9904': { name: 'Junior Reaper', ground: '#7e6558', eyes: [59, 105, 65], draw: reaper },
  'minion-9905': { name: 'Skeleton Archer', ground: '#715a84', eyes: [48, 94, 52], draw: archer },
  'minion-9906': { name: 'Skeleton Mage', ground: '#587a89', eyes: [57, 103, 72], draw: candle },
  'minion-9907': { name: 'Invincible Kitty', ground: '#7a7558', eyes: [50, 106, 70], draw: kitty },
  'minion-9908': { name: 'Little Mage', ground: '#7d6f5c', eyes: [60, 102, 66], draw: magician },
  'minion-9909': { name: 'Little Swordsman', ground: '#5b5d87', eyes: [61, 101, 73], draw: swordsman },
  'minion-9910': { name: 'Little Guardian', ground: '#7f5d60', eyes: [60, 100, 36], draw: guardian },
  'minion-9911': { name: 'Vice Dravok', ground: '#7a7558', eyes: [57, 103, 70], draw: deputy },
  'minion-9912': { name: 'Earth Spider', ground: '#5c8389', eyes: [56, 104, 72], draw: earthSpider },
  'minion-9913': { name: 'Charm Spider', ground: '#66795a', eyes: [54, 106, 88], draw: charmSpider },
  'minion-9914': { name: 'Tiny Spider', ground: '#5b5d87', eyes: [64, 96, 76], draw: clayButton },
  'minion-9915': { name: 'Tiny Spider', ground: '#587a89', eyes: [62, 98, 74], draw: heartButton },
  'minion-9916': { name: 'Tiny Ice Imp', ground: '#7e6558', eyes: [40, 80, 71], draw: iceImp },
  'minion-9917': { name: 'Tiny Fire Imp', ground: '#587a89', eyes: [80, 120, 71], draw: fireImp },
  'minion-9918': { name: 'Big Bear', ground: '#5c8389', eyes: [51, 109, 54], draw: bear },
  'minion-9919': { name: 'Hellhound', ground: '#66795a', eyes: [63, 97, 84], draw: hellhound },
  'minion-9920': { name: 'Flame Totem', ground: '#587a89', eyes: [56, 104, 76], draw: flameTotem },
  'minion-9921': { name: 'Plague Totem', ground: '#715a84', eyes: [54, 104, 76], draw: plagueTotem },
  'minion-9922': { name: 'Frost Totem', ground: '#7d5359', eyes: [54, 106, 80], draw: frostTotem },
  'minion-9923': { name: 'Thunder Totem', ground: '#7a7558', eyes: [56, 104, 76], draw: thunderTotem },
  'minion-9924': { name: 'Little Turret', ground: '#5c8389', eyes: [55, 97, 84], draw: turret },
  tilly: { name: 'Tilly', ground: '#5b5d87', eyes: [51, 107, 70], draw: () => cat() },
  'tilly-shades': {
    name: 'Tilly in the Mystery Shop',
    ground: '#715a84',
    eyes: [51, 107, 70],
    // The glasses go in as extra, which cat places after the eyes and whiskers so that they cover
    // them. The plain entry also wraps cat in a function, so that an argument passed to draw can't
    // end up as something on her nose.
    draw: () => cat(shades()),
  },
  'stranger-666': { name: 'A Helpful Stranger', ground: '#5c8389', eyes: [60, 99, 68], draw: stranger },
}
