// The playable characters 119 to 127.
import { blush, cel, E, eye, feet, fill, INK, line, part, R, rot } from '../kit.mjs'

// Finishes: details carry a thinner line and a shallower shade than the figure.
const fine = { sw: 4, s: 3, h: 1 }
/**
 * No line width is given here, so a shape with this finish keeps the one cel uses by itself, while
 * fine sets it to 4. The object is shared by hands, arms, legs and some larger pieces, so a change
 * shows in nearly all the figures below.
 */
const limb = { s: 4, h: 2 }

/**
 * The point handed to part lies 8 to the left of the hand's centre and 12 above it: a hand at
 * 122,108 gives 114,96. The colour may be a list of tones or a palette name, since it goes
 * straight to cel.
 */
const hand = (x, y, c, r = 9) => part('hand-f', x - 8, y - 12, cel(E(x, y, r), c, limb))
const mouth = (d, c = '#8c1f4f') =>
  `<path d="${d}" fill="${c}" stroke="${INK}" stroke-width="4" stroke-linejoin="round"/>`
/** A cord, wire or band: a coloured line inside an ink line. */
const cord = (d, c, w = 3) => line(d, w + 5) + line(d, w, c)
/** The mirror image of a path made of absolute points. */
const flip = (d, axis = 80) => d.replace(/(-?[\d.]+) (-?[\d.]+)/g, (_, x, y) => `${2 * axis - x} ${y}`)
/** A star with four points. */
const star = (x, y, r) =>
  `M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}Z`
/**
 * The slit starts just below the centre and stops one unit before the rim. For a bell at 148,66
 * with radius 8 it runs from 67 to 73, while the ball ends at 74.
 */
const bell = (x, y, r = 8) => cel(E(x, y, r), 'gold', { sw: 5, s: 3, h: 2 }) + line(`M${x} ${y + 1}V${y + r - 1}`, 3)

// Colours of the world book. Where one is nearly as dark as the ink, it is the shade.
const plush = ['#6f4331', '#4e2b1f', '#a97350']
/**
 * Worn goes with plush: its base tone marks the rubbed places on the bear, such as the inner ear,
 * the face, the tummy and the soles.
 */
const worn = ['#c08a62', '#94594a', '#dfb083']
const scales = ['#1f7c51', '#115336', '#5cbc7b']
/**
 * Used in two ways: the full list shades the spikes on the back, and belly[0] alone fills the flat
 * patch on the front.
 */
const belly = ['#cfe39a', '#7fa873', '#f0f7c8']
const rust = ['#a35e2d', '#5f3c17', '#db9450']
const flake = ['#d0703a', '#8d432f', '#f5aa68']
const moss = ['#86b44c', '#4b7d4c', '#c6dc7c']
const lilac = ['#d9b8ff', '#a07ad6', '#f3e6ff']
const shell = ['#eefcff', '#8fc3d6', '#ffffff']
/**
 * The base tone is the same value as the shade of visor, and it is written out once more for the
 * line along the board in overmorrow. Change the three together to keep them alike.
 */
const signal = ['#56acb8', '#2f6f96', '#a5ecec']
const visor = ['#a9eff0', '#56acb8', '#eaffff']
const dress = ['#e29dc4', '#a8609f', '#ffd0e4']
/**
 * The shade is repeated as a plain value for the pillow mark on the cheek in overmorrow, so the
 * mark keeps matching the skin only if both are changed.
 */
const tan = ['#c98763', '#94505a', '#eab58c']
const olive = ['#eab083', '#b5686a', '#ffd9b0']
const chestnut = ['#7c3a3f', '#4c2140', '#b06257']
const boot = ['#66744f', '#3d4450', '#98a873']
/**
 * Besides colouring the whole shell, this list is handed out as the skin in the entry for
 * chara-124, so a change here reaches beyond the drawing.
 */
const carapace = ['#a63a44', '#5c272b', '#e07a66']
/**
 * The stitches on the costume in quip repeat the shade as a plain value.
 */
const motley = ['#b67f43', '#7c4a4a', '#e3b26a']
const snow = ['#eefaff', '#9fc9ea', '#ffffff']
/**
 * Serves for the bucket and for the pool of meltwater, so the two share a colour. Its shade and
 * light are also written out as plain values in puddle, for the eyes and for the bands of the
 * bucket.
 */
const pail = ['#7ec5db', '#4a82b4', '#c6f0f4']
const smock = ['#cac2a6', '#918391', '#f3ecd0']
/**
 * The fold lines on the right wing in haloise repeat the shade as a plain value.
 */
const card = ['#c99a66', '#8f6056', '#ebc592']

/**
 * The wires start from one fixed point, 58,112, which lies inside the body. They are drawn before
 * it, so they seem to stick in the plush and spread out from there. The head of the pin comes
 * after its wire to cover the end.
 */
const pin = (x, y, c) => cord(`M58 112L${x} ${y}`, '#c9d6ea') + cel(E(x, y, 7), c, { sw: 5, s: 3, h: 2 })
/**
 * The pad is half the size of the sole in both directions, 8 by 6.5 in 16 by 13, and sits one unit
 * lower.
 */
const sole = (x, y) => cel(E(x, y, 16, 13), plush, limb) + fill(E(x, y + 1, 8, 6.5), worn[0])
/**
 * The soles come after the body because he sits with his feet toward the viewer. The ears and the
 * stuffing of the torn one go before the skull, and the stitches after it, since they have to
 * cross the seam. One eye comes from the kit, while the other is a red disc with a ring and two
 * threads, so whatever is done to eye does not reach it.
 */
const button = () =>
  part('back', 58, 112, pin(26, 86, 'red'), pin(12, 105, 'gold'), pin(22, 125, 'teal')) +
  part(
    'body',
    80,
    130,
    cel('M56 90Q80 82 104 90Q120 116 104 130Q80 138 56 130Q40 116 56 90Z', plush),
    fill(E(80, 110, 17, 13), worn[0]),
  ) +
  part('leg-b', 100, 122, sole(104, 130)) +
  part('leg-f', 60, 122, sole(56, 130)) +
  part(
    'head',
    80,
    94,
    cel(E(40, 28, 20), plush),
    fill(E(42, 31, 10), worn[0]),
    cel('M102 32Q98 22 106 20Q108 10 116 16Q126 12 126 22Q134 28 126 38Z', 'cream', limb),
    cord('M122 44Q138 46 140 34Q136 26 132 34', '#fff0cf', 2.5),
    cel('M32 62Q32 22 80 22Q128 22 128 62Q128 96 80 96Q32 96 32 62Z', plush, { s: 7, h: 4 }),
    line('M102 31L124 48M106 29L102 37M114 34L109 43M122 40L116 49', 3.5, '#fff0cf'),
    fill('M44 64Q42 44 60 43Q74 43 80 52Q86 43 100 43Q118 44 116 64Q114 88 80 89Q46 88 44 64Z', worn[0]),
    cel(E(80, 77, 16, 12), 'cream', fine),
    fill('M73 70Q80 66 87 70Q86 77 80 78Q74 77 73 70Z', INK),
    part(
      'eyes',
      80,
      64,
      eye(59, 63, 9, 12, '#ff9636'),
      line('M50 47L68 51', 5),
      cel(E(103, 62, 13), 'red', fine),
      line(E(103, 62, 8), 2, '#b1234f'),
      line('M100 58V66M106 58V66', 3.5, '#fff4da'),
    ),
    part('face', 80, 82, line('M80 76V81M74 84Q80 80 86 84', 3)),
  ) +
  hand(122, 108, plush, 11)

/**
 * The spikes are painted before the tail, which covers their bases. The teeth are plain white
 * fills, and the line of the mouth is drawn over their upper edges, so it has to follow them. The
 * eyes stand three units to the right of their whites, 48 against 45 and 82 against 79, which
 * turns the gaze toward the snout. The mouth belongs to the head itself, and the face part holds
 * just the cyan drop. In the bow the loops come first and the knot hides where they meet.
 */
const bitsy = () =>
  part(
    'back',
    50,
    128,
    cel('M18 88L4 90L12 106ZM14 108L4 118L20 124ZM26 128L22 142L42 136Z', belly, fine),
    cel('M66 136Q26 144 14 114Q8 92 20 76Q28 100 44 104Q54 104 66 96Z', scales),
  ) +
  feet(scales, 62, 102, 133, 15) +
  part(
    'body',
    80,
    130,
    cel('M46 88H110Q124 118 108 130Q82 140 56 130Q36 116 46 88Z', scales),
    fill('M68 90H108Q112 116 102 128Q84 134 72 128Q60 112 68 90Z', belly[0]),
  ) +
  part(
    'head',
    70,
    94,
    cel(
      'M18 70Q14 46 26 38Q26 10 46 10Q58 10 62 22Q67 10 82 10Q100 12 100 38Q116 48 130 42Q139 32 148 39Q158 52 156 70Q154 96 124 98L64 102Q8 118 18 70Z',
      scales,
      { s: 8, h: 4 },
    ),
    fill(E(37, 86, 15, 12), '#ff9a8c', 0.9),
    fill('M70 81L76 93L82 81ZM92 82L98 92L104 81ZM137 75L143 86L149 71Z', '#fff'),
    line('M52 72Q58 84 80 80Q90 84 102 81Q134 82 154 66', 4),
    part(
      'eyes',
      66,
      40,
      fill(E(45, 38, 12, 15) + E(79, 38, 12, 15), '#f4ffe0'),
      eye(48, 39, 8, 12, '#ff9636'),
      eye(82, 39, 8, 12, '#ff9636'),
    ),
    part('face', 100, 80, cel('M34 54Q42 64 36 69Q28 70 28 62Z', 'cyan', fine)),
    fill(E(147, 51, 3, 4), INK),
    part(
      'top',
      124,
      46,
      cel('M116 44H132Q136 72 130 98H116Q120 72 116 44Z', 'pink', fine),
      cel('M122 42Q108 6 98 16Q92 36 122 48Z', 'pink', limb),
      cel('M126 42Q142 4 153 15Q160 38 126 48Z', 'pink', limb),
      line('M118 38L110 28M130 38L140 27', 3, '#cf4a8d'),
      cel(E(124, 43, 8), 'pink', fine),
    ),
  ) +
  hand(120, 115, scales, 10)

/**
 * The left brow, over the eye at 69. The right one is made by flip with the axis 90, halfway
 * between the eyes at 69 and 111, so its inner end at 84 lands on 96. The default axis of 80 would
 * push it too far to the left.
 */
const brow = 'M84 72Q82 56 69 58Q56 52 48 63Q40 71 43 85Q50 76 56 79Q59 70 66 74Q76 80 84 72Z'
/**
 * There is no head part: the face sits in the body, since the heap of leaves is both. The pole and
 * its arrow come first in that part, so the heap covers the foot of the pole, which ends at 40
 * while the top of the heap is at 33. The darker band along the bottom is the shade tone at half
 * opacity and follows the outline by hand. The brows are painted after the eyes so that they can
 * hang over them. The legs go before the body to lose their tops in it.
 */
const ruddle = () =>
  part(
    'arm-b',
    34,
    104,
    cel('M8 142L8 62Q4 40 20 38Q34 38 32 52L24 53Q20 50 19 62L20 142Z', 'brown', limb),
    // A bow on the stick: there was something he meant to remember.
    cel('M14 76Q4 64 3 75Q3 87 14 78Q25 87 26 75Q24 64 14 76Z', 'red', fine),
    cel(E(20, 104, 11), rust, limb),
  ) +
  part('leg-b', 112, 126, cel(R(98, 120, 30, 22, 9), rust, limb)) +
  part('leg-f', 66, 126, cel(R(52, 120, 30, 22, 9), rust, limb)) +
  part(
    'body',
    90,
    136,
    cord('M90 40V0', '#ffcb3d', 4),
    cel('M64 11L98 11L98 3L116 15L98 27L98 19L64 19L58 25L52 15L58 5Z', 'gold', fine),
    cel(
      'M30 116Q26 96 35 86Q34 66 48 58Q56 34 90 33Q124 34 130 54Q146 64 145 84Q156 96 153 116Q152 131 138 132Q92 138 44 132Q31 130 30 116Z',
      rust,
      {
        s: 10,
        h: 4,
      },
    ),
    fill(
      'M33 106L44 112L54 106L62 114L74 111L84 119L98 114L110 120L122 113L134 118L150 108Q151 128 138 129Q92 135 44 129Q32 126 33 106Z',
      rust[1],
      0.5,
    ),
    fill(
      'M133 58Q142 66 142 82L134 86L128 78L134 70ZM33 108L44 113L54 107L61 115L55 126L44 128Q32 126 33 108Z',
      flake[0],
    ),
    cel('M68 42Q64 31 76 33Q80 22 90 29Q100 21 104 31Q118 30 113 43Q104 50 97 42Q90 52 83 43Q75 52 68 42Z', moss, fine),
    part('eyes', 90, 86, eye(69, 86, 9, 12, '#b78cff'), eye(111, 86, 9, 12, '#b78cff')),
    part('face', 90, 106, mouth('M82 105Q90 101 98 105Q99 115 90 115Q81 115 82 105Z', '#5a3a78')),
    part('top', 90, 68, cel(brow, moss, fine), cel(flip(brow, 90), moss, fine)),
  ) +
  part(
    'front',
    106,
    108,
    cel(E(110, 108, 4.5), lilac, fine),
    cel(
      'M118 107Q118 99 126 100Q129 91 138 94Q144 88 150 94Q158 94 157 103Q156 110 149 109Q143 115 137 109Q126 115 118 107Z',
      lilac,
      fine,
    ),
  ) +
  hand(134, 128, rust, 11)

/**
 * The left half of a pair, mirrored by flip about 80, so 68 becomes 92 and 3 becomes 157. A path
 * meant for flip must write its points as two absolute numbers with a space between. The single
 * numbers of H and V are not matched and would stay on the left side.
 */
const upper = 'M68 92Q68 44 32 41Q8 41 3 90Q34 70 68 92Z'
/**
 * Drawn before the upper piece, whose lower edge dips over it to about 80 in the middle. What
 * stays visible is the strip below that.
 */
const lower = 'M14 80Q40 74 64 88L58 104Q36 90 19 98Z'
/**
 * The pale ellipses under the board come first so that the pods and the board lie on top of them.
 * In the body the two lower pieces go before the two upper ones, and the stars last, at 27 and
 * 133, which are equally far from 80. The visor is painted before the eyes, or it would hide them.
 * It lies over the hair, so the fringe seems to run beneath it.
 */
const overmorrow = () =>
  part(
    'body',
    80,
    128,
    fill(E(40, 137, 22, 8) + E(120, 137, 22, 8), '#a5fff4', 0.75),
    cel(E(40, 130, 14, 8), visor, limb),
    cel(E(120, 130, 14, 8), visor, limb),
    cel('M3 114Q6 108 18 110H142Q154 108 157 114Q150 130 130 130H30Q10 130 3 114Z', shell, limb),
    line('M30 121H130', 4, '#56acb8'),
    cel(E(62, 108, 14, 9), shell, limb),
    cel(E(98, 108, 14, 9), shell, limb),
    cel('M54 70H106L106 100Q80 110 54 100Z', signal),
    cel(lower, signal, limb),
    cel(flip(lower), signal, limb),
    cel(upper, shell),
    cel(flip(upper), shell),
    fill(star(27, 61, 12) + star(133, 61, 12), '#ffb02e'),
  ) +
  part(
    'head',
    80,
    80,
    cel(E(80, 50, 37, 34), tan),
    cel(
      'M45 44Q34 34 40 23L33 13Q46 15 54 11Q64 0 80 4Q90 -6 104 -3Q101 4 107 8Q122 6 127 17Q118 21 120 29Q121 37 115 44Q108 26 92 25Q82 32 70 25Q52 27 45 44Z',
      'navy',
      limb,
    ),
    cel('M38 43Q80 35 122 43L118 62Q104 69 88 65L80 60L72 65Q56 69 42 62Z', visor, fine),
    part('eyes', 80, 53, eye(61, 53, 8, 10, '#2d50b8'), eye(99, 53, 8, 10, '#2d50b8')),
    part('face', 80, 72, line('M73 74Q86 79 94 70', 3.5)),
    // The pillow has left its mark on his cheek.
    line('M102 72L110 69M102 76L108 74', 2.5, '#94505a'),
  ) +
  hand(126, 106, signal, 10)

/**
 * The yellow centre grows with the flower, at four tenths of its radius: 3.2 for the usual 8 and
 * 3.6 for a rose of 9.
 */
const rose = (x, y, c, r = 8) => cel(E(x, y, r), c, fine) + fill(E(x, y, r * 0.4), '#fff0a0')
/**
 * The left boot. Its level edges are written with L and a full point, not with H, so that flip can
 * mirror them. The right boot then reaches from 84 to 118.
 */
const bootShape = 'M46 114L70 114L70 126Q78 132 76 141L42 141Q40 130 46 124Z'
/**
 * The laces use relative steps, which flip would not mirror properly, so they are drawn anew for
 * the second boot. The upper lace runs from 54 to 64 on the left, and its mirror image starts at
 * 160 - 64, hence the 96 for the right.
 */
const laces = (x) => line(`M${x} 127h10M${x + 1} 133h10`, 3, '#fff0cf')
/**
 * The boots come before the dress, whose hem hides their tops. The mud is a fill without ink that
 * follows the hem a little further in, so it has to be redrawn when the hem changes. The hair is
 * in two pieces: the back one lies under the face, the fringe over it. The roses come last, with
 * the two larger ones in the middle.
 */
const posy = () =>
  part(
    'back',
    78,
    30,
    cel(
      'M92 4Q54 -4 38 24Q24 44 3 42Q8 58 24 58Q16 78 3 84Q14 98 32 92Q28 112 12 122Q50 130 92 108Q118 104 148 106Q134 80 136 46Q130 8 92 4Z',
      'white',
      {
        s: 9,
        h: 3,
      },
    ),
    line('M46 34Q36 52 20 50M46 58Q36 80 18 84M50 84Q46 104 30 115', 3.5, '#c5cdea'),
    fill(star(32, 41, 7) + star(31, 71, 8) + star(29, 105, 6), '#ffcb3d'),
  ) +
  part('leg-b', 98, 122, cel(flip(bootShape), boot, limb), laces(96)) +
  part('leg-f', 62, 122, cel(bootShape, boot, limb), laces(54)) +
  part(
    'body',
    80,
    124,
    cel('M64 78H100L126 110Q118 124 106 116Q94 127 80 118Q66 127 54 116Q42 124 34 110Z', dress),
    // Mud, splashed up from the hem.
    fill(
      'M39 110Q44 106 50 111Q55 98 60 110Q68 114 74 110Q80 103 85 111Q91 115 96 108Q101 100 106 109L121 109Q113 118 106 112Q94 123 80 114Q66 123 54 112Z',
      '#7d5650',
    ),
    fill(E(70, 102, 2.5) + E(108, 99, 2), '#7d5650'),
  ) +
  part(
    'head',
    84,
    88,
    cel('M50 50Q36 80 50 92H120Q132 80 120 50Z', chestnut),
    cel(E(85, 57, 35, 33), olive),
    blush(65, 79, 5),
    blush(107, 79, 5),
    part('eyes', 85, 62, eye(69, 62, 10, 12, '#3aa66b'), eye(102, 62, 10, 12, '#3aa66b')),
    part(
      'face',
      86,
      80,
      mouth('M73 77Q86 82 99 77Q97 89 86 89Q75 89 73 77Z'),
      fill('M76 80Q86 83 96 80L95 83Q86 86 77 83Z', '#fff'),
    ),
    part(
      'top',
      85,
      34,
      cel('M47 57Q44 19 85 17Q126 19 123 57Q118 43 100 35Q78 47 66 45Q54 47 47 57Z', chestnut, limb),
      rose(56, 28, 'red'),
      rose(114, 27, 'pink'),
      rose(72, 16, 'cream', 9),
      rose(96, 14, 'red', 9),
    ),
  ) +
  hand(124, 100, olive)

/** An eye behind a heavy lid. */
const stare = (x, y, tilt) =>
  rot(
    tilt,
    x,
    y,
    fill(
      `M${x - 12} ${y - 2}H${x + 12}Q${x + 11} ${y + 14} ${x} ${y + 14}Q${x - 11} ${y + 14} ${x - 12} ${y - 2}Z`,
      '#fff4da',
    ),
    line(`M${x - 13} ${y - 3}H${x + 13}`, 6),
  ) +
  fill(E(x + 1, y + 5, 6, 7), INK) +
  fill(E(x - 1, y + 3, 2.5), '#fff')
/**
 * The right claw as one outline, with the gap between the pincers cut in from the top. It reaches
 * from about 106 to 157, and flip turns it into the left claw from 3 to 54.
 */
const claw = 'M116 94Q106 76 110 58Q108 42 117 30Q121 44 129 54Q134 36 124 12Q157 20 157 54Q156 86 130 98Z'
/**
 * The left arm goes behind the body and the right arm comes last, over the head. In both the claw
 * follows the arm and covers the joint, and the blue band has to come after the left claw to lie
 * round it. The eyes are tilted by 12 and -12, which lowers the inner ends of the lids into a
 * scowl. In stare the pupils and glints stand outside the rotation, so they stay upright at any
 * tilt.
 */
const brine = () =>
  part('back', 80, 60, cord('M66 54Q56 8 24 0M94 54Q104 8 136 0', '#e07a66')) +
  part(
    'leg-b',
    96,
    124,
    cel('M92 116Q120 116 120 140Q112 130 104 132Q106 138 100 142Q94 134 86 132Z', carapace, limb),
  ) +
  part('leg-f', 64, 124, cel('M68 116Q40 116 40 140Q48 130 56 132Q54 138 60 142Q66 134 74 132Z', carapace, limb)) +
  part(
    'arm-b',
    56,
    108,
    cel('M60 98L44 88L32 98L54 114Z', carapace, limb),
    cel(flip(claw), carapace, { s: 7, h: 4 }),
    cord('M46 84Q30 94 15 80Q10 76 5 84', '#4a8df6', 4),
  ) +
  part(
    'body',
    80,
    128,
    cel('M54 90H106Q110 118 96 130Q80 138 64 130Q50 118 54 90Z', carapace),
    line('M58 108Q80 116 102 108M62 120Q80 127 98 120', 4),
  ) +
  part(
    'head',
    80,
    98,
    cel('M50 74Q48 46 80 46Q112 46 110 74Q112 104 80 104Q48 104 50 74Z', carapace),
    part('eyes', 80, 74, stare(66, 70, 12), stare(96, 70, -12)),
    part('face', 80, 92, line('M74 93H88', 4)),
    part(
      'top',
      80,
      48,
      cel('M60 50L54 30Q42 15 60 11Q70 -4 86 5Q106 0 108 17Q114 29 102 33L100 50Q80 56 60 50Z', 'white'),
      line('M70 34V42M80 32V44M90 34V42', 3, '#c5cdea'),
    ),
  ) +
  part('arm-f', 104, 108, cel('M100 98L116 88L128 98L106 114Z', carapace, limb), cel(claw, carapace, { s: 7, h: 4 }))

/**
 * The left shoe, with its curled toe pointing outward. The flipped one points to the right, so the
 * toes turn away from each other. It is written without H or V for the sake of flip.
 */
const shoe = 'M74 128Q66 120 54 126Q42 132 36 122Q30 142 52 142L70 142Q78 138 74 128Z'
/**
 * The left horn of the cap. It starts at 84, past the axis at 80, so its mirror image starts at 76
 * and the two overlap by eight units. The middle horn is painted over that join. The tip at 12,60
 * lands on 148,60, where the bell hangs.
 */
const horn = 'M84 20Q22 0 12 60Q26 42 42 60Q60 44 84 48Z'
/**
 * Built from relative steps after its starting points, so it can be put anywhere by x and y, and
 * it faces left wherever it goes. The bill comes first so that the body covers its root. For 17,66
 * the tip of the bill is at 3,65 and the eye at 14,62.
 */
const duck = (x, y) =>
  cel(`M${x - 6} ${y - 5}l-8 4l8 4Z`, 'orange', fine) +
  cel(`M${x - 3} ${y - 11}q9 0 8 8q0 3 -1 4q6 2 10 -3q2 15 -10 15q-13 0 -13 -9q0 -3 2 -5q-5 -10 4 -10Z`, 'gold', fine) +
  fill(E(x - 3, y - 4, 1.8), INK)
/**
 * The mouth is painted before the teeth, which lie inside it without ink. In the cap the two side
 * horns come before the middle one, and the duck and the bells last, close to the tips they hang
 * from: move a tip and its ornament has to follow. The ruff is a front part after the head, so its
 * upper edge covers the chin and its points fall over the costume.
 */
const quip = () =>
  part('leg-b', 96, 124, cel(flip(shoe), 'red', limb)) +
  part('leg-f', 64, 124, cel(shoe, 'teal', limb)) +
  part(
    'body',
    80,
    126,
    cel('M60 90H100L108 124Q80 136 52 124Z', motley),
    cel('M84 110L97 112L95 125L82 123Z', 'red', fine),
    line('M66 114v12M60 120h12', 3, '#7c4a4a'),
  ) +
  part(
    'head',
    80,
    92,
    cel(E(80, 70, 36, 30), 'cream'),
    fill(E(54, 84, 7) + E(108, 84, 7), '#f2485a'),
    part(
      'eyes',
      80,
      72,
      eye(65, 72, 8, 11, '#35c9bf'),
      eye(97, 72, 8, 11, '#35c9bf'),
      line('M55 58L68 53M107 58L94 53', 4),
    ),
    part(
      'face',
      80,
      88,
      mouth('M66 83Q82 91 98 83Q94 98 82 98Q70 98 66 83Z'),
      fill('M70 86Q82 92 94 86L92 90Q82 94 72 90Z', '#fff'),
    ),
    part(
      'top',
      80,
      50,
      cel(horn, motley),
      cel(flip(horn), motley),
      cel('M52 50Q52 12 104 -2Q94 18 108 50Q94 40 80 50Q66 40 52 50Z', 'teal'),
      cel('M24 30L36 24L40 36L28 42Z', 'red', fine),
      // One bell got lost on the way.
      duck(17, 66),
      bell(148, 66),
      bell(107, 2),
    ),
  ) +
  part(
    'front',
    80,
    98,
    cel('M50 92Q80 104 110 92L116 103L104 102L97 110L88 104L80 112L72 104L63 110L56 102L44 103Z', 'cream', limb),
  ) +
  hand(122, 112, 'cream')

/**
 * The three balls are stacked from the bottom up, so the next one covers the top of the one below.
 * The pool comes last in the body and hides the foot of the lowest ball, which makes him seem to
 * sink into it. The eyes differ in height on purpose, 55 and 50, to give a slipping face. The
 * lines on the bucket are inside its rotation and tilt with it by -8. On the right arm the cuff
 * covers the place where the mitten meets the twig.
 */
const puddle = () =>
  part('arm-b', 50, 96, cord('M52 98L14 78M28 86L16 92M26 84L24 70', '#9c6243', 4)) +
  part(
    'body',
    80,
    138,
    cel(E(80, 116, 45, 25), snow, { s: 8 }),
    cel(E(80, 94, 34, 19), snow),
    line('M50 94Q76 112 112 100', 3, '#f2485a'),
    cel(
      'M27 134Q32 124 44 130Q80 143 117 130Q129 124 134 134Q136 145 122 144Q112 141 104 144Q92 147 82 143Q66 148 56 143Q22 150 27 134Z',
      pail,
      fine,
    ),
  ) +
  part(
    'head',
    80,
    90,
    cel(E(78, 58, 39, 32), snow, { s: 8 }),
    part('eyes', 78, 54, eye(58, 55, 9, 11, '#4a82b4'), eye(98, 50, 9, 11, '#4a82b4')),
    part('face', 78, 78, line('M58 74Q68 86 86 82M55 76L61 72', 3.5)),
    blush(50, 70),
    cel('M78 65Q102 61 134 74Q102 82 79 77Q72 71 78 65Z', 'orange', limb),
    part(
      'top',
      80,
      34,
      rot(
        -8,
        80,
        30,
        cel('M50 32L58 0H104L112 32Q80 40 50 32Z', pail),
        line('M60 10Q80 15 102 10', 3, '#4a82b4'),
        cord('M49 31Q80 40 113 31', '#c6f0f4'),
      ),
    ),
  ) +
  part(
    'arm-f',
    110,
    96,
    cord('M108 98L126 104', '#9c6243', 4),
    cel(E(131, 91, 7, 9), 'red', limb),
    cel(E(139, 104, 14, 13), 'red', limb),
    cel(R(119, 96, 9, 17, 4), 'white', fine),
  )

/**
 * The left wing, which flip places from about 96 to 155 on the other side. The printed arrows are
 * kept out of the path because they are ink lines of their own, and the right wing has folds in
 * their place.
 */
const wing = 'M64 100Q52 54 5 50Q1 64 10 72Q3 82 14 91Q8 102 21 106Q23 118 38 114Q50 122 64 112Z'
/** "This way up", as printed on the cardboard. */
const upright = (x) => line(`M${x} 86V70M${x - 4} 75L${x} 70L${x + 4} 75M${x - 4} 92h8`, 3, '#8f4a4a')
/**
 * Stands in for the kit's eye. The layers go from dark to light: ink, a blue glow low in the eye,
 * then a star and a dot in one fill. For 65,70 the star is centred on 64,67 with a reach of 7, so
 * it stays inside the ink, which is 9 by 12.
 */
const starry = (x, y) =>
  fill(E(x, y, 9, 12), INK) +
  fill(E(x, y + 5, 6, 5), '#4a8df6') +
  fill(star(x - 1, y - 3, 7) + E(x + 3, y + 6, 2), '#fff')
/**
 * The wire of the halo is the first thing in the head, so the hair covers its lower end, and the
 * ring, drawn much later, covers the upper one at 104,10. The ring is one ellipse drawn twice, 13
 * in ink and 6 in yellow. The hair has a back piece under the face and a fringe over it, whose
 * points end just above the eyes. The wings and feet come before the smock, which hides where they
 * join.
 */
const haloise = () =>
  part('wing-b', 58, 100, cel(wing, card, limb), upright(17), upright(30)) +
  part(
    'wing-f',
    102,
    100,
    cel(flip(wing), card, limb),
    line('M148 72Q134 72 122 80M142 90Q130 90 118 96', 3, '#8f6056'),
  ) +
  feet('white', 66, 94, 134, 12) +
  part(
    'body',
    80,
    128,
    cel('M62 88H98L114 124Q80 136 46 124Z', smock),
    line('M66 90L90 110M94 90L70 110', 3.5, '#9c6243'),
    fill(star(98, 117, 8), '#f80'),
  ) +
  part(
    'head',
    80,
    92,
    cord('M108 44Q122 26 104 10', '#c9d6ea', 2),
    cel('M42 60Q30 90 40 98H120Q130 90 118 60Z', 'navy'),
    cel(E(80, 66, 37, 31), 'skin'),
    blush(54, 82),
    blush(108, 82),
    part('eyes', 80, 70, starry(65, 70), starry(97, 70)),
    part(
      'face',
      80,
      86,
      mouth('M74 84Q82 87 90 84Q89 94 82 94Q75 94 74 84Z'),
      fill('M78 91Q82 87 86 91Q82 94 78 91Z', '#ff86a0'),
    ),
    part(
      'top',
      80,
      40,
      cel('M42 68Q34 28 80 28Q126 28 118 68Q114 58 110 50L96 54L90 48L78 55L66 49L52 53Q46 58 42 68Z', 'navy', limb),
      line(E(80, 8, 28, 8), 13),
      line(E(80, 8, 28, 8), 6, '#ffcb3d'),
      line('M54 6Q62 0 78 0', 2.5, '#fff0a0'),
    ),
  ) +
  hand(120, 112, 'skin')

/**
 * The entries have the same form as those for 110 to 118, under the same export name, so a module
 * that imports both has to rename one. There is one height for both eyes, so uneven eyes need a
 * middle value: Puddle's are drawn at 55 and 50 and listed at 52. For Brine 72 lies between the 70
 * given to stare and the pupils at 75. The entry for Brine is the one with a skin, as the shell is
 * the colour of the whole body.
 */
export const figures = {
  'chara-119': { name: 'Button', ground: '#5c8389', eyes: [59, 103, 63], draw: button },
  'chara-120': { name: 'Bitsy', ground: '#7d6f5c', eyes: [46, 80, 39], draw: bitsy },
  'chara-121': { name: 'Ruddle', ground: '#587a89', eyes: [69, 111, 86], draw: ruddle },
  'chara-122': { name: 'Overmorrow', ground: '#7d5359', eyes: [61, 99, 53], draw: overmorrow },
  'chara-123': { name: 'Posy', ground: '#5b5d87', eyes: [69, 102, 62], draw: posy },
  'chara-124': { name: 'Brine', ground: '#66795a', eyes: [66, 96, 72], skin: carapace, draw: brine },
  'chara-125': { name: 'Quip', ground: '#715a84', eyes: [65, 97, 72], draw: quip },
  'chara-126': { name: 'Puddle', ground: '#7f5d60', eyes: [58, 100, 52], draw: puddle },
  'chara-127': { name: 'Haloise', ground: '#565478', eyes: [65, 97, 70], draw: haloise },
}
