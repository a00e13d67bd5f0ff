// The playable characters 101 to 109.
import { blush, cel, E, eye, feet, fill, INK, line, part, R, rot } from '../kit.mjs'

// The cloth of each hero.
const blue = ['#607bd6', '#3d439b', '#a6c0ff']
/**
 * The cloths follow the order of the keys, so this one belongs to 102 and wool to 109. As in the
 * other palettes, the three values are the main tone, a darker and a lighter one.
 */
const leaf = ['#58a564', '#2c6a66', '#a5dd85']
const wine = ['#812f47', '#4a1a40', '#bf566a']
/**
 * Figgy's dress and sleeve. The string 'pink', which Dravok and the snail use, is a name the kit
 * looks up, and it does not follow this array.
 */
const pink = ['#d692b0', '#94508c', '#ffc9dc']
const linen = ['#b8a66e', '#77605f', '#efe2ae']
const slate = ['#4b6a87', '#2f3566', '#8fb6cc']
const indigo = ['#544bbb', '#302777', '#9d98f8']
/**
 * Dravok's tie alone; his clothes take suit, so this is the accent and not the main colour of the
 * figure.
 */
const magenta = ['#c04890', '#7a286f', '#ff8cbd']
const wool = ['#489648', '#275a60', '#86d070']
// Hair, hide and other hues that the kit lacks.
const leather = ['#b97648', '#703d5c', '#e6a873']
/**
 * The fringe of Bristle takes the whole set, the spikes on the back only quill[0], as a flat fill
 * without an outline.
 */
const quill = ['#94625a', '#5a3555', '#c39478']
/**
 * Brunna's hair. The curl in her bun repeats the second tone as '#9a92c4' and has to follow a
 * change here.
 */
const silver = ['#dcd8ee', '#9a92c4', '#ffffff']
const hat = ['#c95a98', '#7a317d', '#f598c2']
const ginger = ['#f5823a', '#b5433f', '#ffb768']
/**
 * Senuk's bandages, on feet and brow and also as both sleeve and hand, so the arm looks wrapped to
 * the fingers.
 */
const gauze = ['#dccb92', '#a08570', '#fbf2cb']
const dusk = ['#c09aa0', '#80607c', '#dcbcb8']
const storm = ['#5d4787', '#37265c', '#8f74bd']
const umber = ['#c98558', '#8a4656', '#edb384']
const suit = ['#453261', '#291b42', '#71599a']
/**
 * Dravok's skin. It is used three ways: for head and hand, as rose[0] for the eyelids, which have
 * to match the face, and as the skin field of his entry in figures.
 */
const rose = ['#f3b3c4', '#b95c92', '#ffe0e6']
/**
 * The lines on Hurry's shell repeat the second tone as '#6b4460', so they need changing along with
 * it.
 */
const shell = ['#b07c45', '#6b4460', '#e0ad69']
const plate = ['#d09a55', '#8d5a58', '#f5cc85']
const moss = ['#b4d668', '#5f8f66', '#e6f5a2']

/**
 * Options for outline, shade and light, shared by many calls below: inner for pieces that lie on a
 * larger one, small with a thinner outline for details. A change to either shows on all the
 * heroes.
 */
const inner = { sw: 5, s: 4, h: 2 }
const small = { sw: 4, s: 3, h: 1 }
/**
 * skin may be a name from the kit or a palette array. In arm the hand is drawn after the sleeve,
 * which sits 9 to the left and 7 above it: a hand at (122, 120) puts the sleeve at (113, 113) and
 * the pivot at (106, 109).
 */
const hand = (x, y, skin = 'skin') => cel(E(x, y, 9), skin, { s: 4, h: 2 })
/** The arm that carries the weapon, with the hand at (x, y). */
const arm = (x, y, cloth, skin) =>
  part('arm-f', x - 16, y - 11, rot(36, x - 9, y - 7, cel(E(x - 9, y - 7, 14, 9.5), cloth, inner)), hand(x, y, skin))
/**
 * The pivot lies halfway between the eyes, at 90.5 for Tam's 75 and 106. x1, x2 and y are the same
 * three numbers that the hero's eyes entry in figures holds, and the two have to be kept equal by
 * hand. Heroes with lids or unlike eyes build this group themselves.
 */
const eyes = (x1, x2, y, iris, a = 7.5, b = 10.5) =>
  part('eyes', (x1 + x2) / 2, y, eye(x1, y, a, b, iris), eye(x2, y, a, b, iris))
/**
 * Fill and outline in a single path. d has to end with Z, or the outline would stay open, and
 * teeth have to be added after it.
 */
const mouth = (d) => `<path d="${d}" fill="#a1234f" stroke="${INK}" stroke-width="3.5" stroke-linejoin="round"/>`

/** The last letter; its address is a rising sun. */
const letter = () =>
  cel(R(8, 50, 33, 40, 3), 'cream', { sw: 5, s: 2, h: 1 }) +
  fill('M16 69a8.5 8.5 0 0 1 17 0Z', '#ff9636') +
  line('M24.5 56v.1M15 60v.1M34 60v.1', 3.5, '#ff9636')

/**
 * The letter is drawn before the satchel, so the bag covers its lower part and it seems to stick
 * out. It is a part within the back part, with a pivot of its own. The strap belongs to the body.
 * The scarf comes after the head, so it lies over the chin, and the arm comes last. The orange dot
 * on the tag by the ear takes the colour of the sun on the letter.
 */
const tam = () =>
  part(
    'back',
    54,
    92,
    part('letter', 26, 70, rot(-17, 26, 70, letter())),
    cel('M8 86Q34 70 66 82L70 128Q38 145 10 130Q2 108 8 86Z', leather, { s: 8 }),
    cel('M6 84Q34 68 68 80Q69 99 62 107Q36 119 12 109Q3 100 6 84Z', leather, inner),
    cel(R(27, 103, 14, 17, 4), 'gold', small),
  ) +
  feet('brown', 72, 100) +
  part(
    'body',
    86,
    126,
    cel('M64 94Q86 84 108 94L117 128Q86 141 57 128Z', blue),
    cel('M100 96L109 102L72 132L61 129Z', leather, small),
    fill(E(101, 127, 3), '#ffcb3d'),
  ) +
  part(
    'head',
    86,
    92,
    cel('M48 50Q38 72 28 76Q36 92 56 86L114 86Q132 92 142 76Q134 72 124 50Z', 'white'),
    cel(E(86, 64, 39, 33), 'skin'),
    blush(116, 80),
    rot(-14, 61, 80, cel(R(55, 75, 12, 11, 1), 'cream', { sw: 3, s: 1, h: 0 }), fill(E(61, 80.5, 2.8), '#ff9636')),
    eyes(75, 106, 69, '#7d4bd6'),
    part('face', 90, 84, line('M85 83Q92 88 98 82', 3.5)),
    part(
      'top',
      86,
      38,
      cel(
        'M46 74Q35 46 51 29Q46 15 30 16Q52 2 70 13Q78 3 97 4Q92 8 94 12Q112 9 125 19Q118 20 119 26Q133 44 127 74' +
          'Q124 60 116 50Q110 58 103 59Q104 50 99 44Q90 56 76 58Q78 50 75 44Q64 58 52 60Q48 66 46 74Z',
        'white',
      ),
    ),
  ) +
  part(
    'front',
    86,
    96,
    cel('M74 100L89 102L90 125L82 120L75 124Z', 'red', inner),
    cel('M54 88Q86 106 118 88Q126 99 115 104Q86 116 57 104Q46 99 54 88Z', 'red', { s: 5, h: 2 }),
  ) +
  arm(122, 120, blue)

/** Spikes between the radii a and b, fanned over a ball around (x, y). */
const spikes = (x, y, a, b) => {
  // Degrees count clockwise from straight up, which is why x uses the sine and y subtracts the
  // cosine. Around (80, 82), at(72, 0) is "80.0 10.0" and at(48, -130) is "43.2 112.9". One
  // decimal keeps the path short.
  const at = (radius, degrees) => {
    const turn = (degrees * Math.PI) / 180
    return `${(x + radius * Math.sin(turn)).toFixed(1)} ${(y - radius * Math.cos(turn)).toFixed(1)}`
  }
  // Ten spikes of 26 degrees each, from -130 to 104 + 26 = 130. The remaining 100 degrees at the
  // bottom stay open and are closed by Z with a straight line. The step has to equal the 26 added
  // below, or the spikes would gape or overlap.
  const turns = [-130, -104, -78, -52, -26, 0, 26, 52, 78, 104]
  // Each spike rises to its tip at turn + 11 and falls to the inner radius at turn + 26, where the
  // next one starts. As 11 is less than half of 26, the tips lean anticlockwise. For turn 0 with
  // radii 48 and 72 around (80, 82) the tip is at (93.7, 11.3) and the foot at (101.0, 38.9).
  return `M${at(a, -130)}${turns.map((turn) => `L${at(b, turn + 11)}L${at(a, turn + 26)}`).join('')}Z`
}
/** A quill with feathers, ready for the bow. */
const arrow = (turn) =>
  rot(
    turn,
    80,
    82,
    line('M80 40V24', 8),
    cel('M80 36L68 26V5L80 13L92 5V26Z', 'red', { sw: 5, s: 3, h: 2 }),
    line('M80 29V20', 3.5),
  )

/**
 * The same fan is drawn twice: in bone from 48 to 72, then in brown from 45 to 60. The brown
 * covers the lower part, and the pale tips are left over. The arrows turn about (80, 82), the
 * centre of the fan, so they follow its curve. The eyes group is written out because of the lids:
 * a pale patch hides the top of each eye, and a line marks its edge.
 */
const bristle = () =>
  part(
    'back',
    80,
    120,
    cel(spikes(80, 82, 48, 72), 'bone', { s: 5 }),
    fill(spikes(80, 82, 45, 60), quill[0]),
    arrow(-74),
    arrow(-48),
    arrow(-22),
  ) +
  feet('brown', 66, 96) +
  part(
    'body',
    82,
    126,
    cel('M56 98Q82 88 108 98L116 128Q82 144 50 128Z', leaf),
    cel(E(82, 122, 18, 13), 'cream', inner),
  ) +
  part(
    'head',
    84,
    100,
    cel('M40 82Q38 48 76 40Q94 36 106 20Q114 32 110 44Q132 56 128 84Q120 112 84 112Q46 112 40 82Z', leaf, { s: 7 }),
    cel('M48 82Q50 54 84 54Q118 54 120 82Q114 106 84 106Q52 106 48 82Z', 'cream', inner),
    cel('M54 68Q62 54 84 54Q106 54 114 68L104 63L98 71L89 63L80 71L72 63L64 71Z', quill, small),
    blush(57, 96),
    blush(112, 96),
    part(
      'eyes',
      84,
      83,
      eye(65, 84, 9, 11, '#8a4a2a'),
      eye(103, 84, 9, 11, '#8a4a2a'),
      fill('M54 84Q60 76 75 78V71H56ZM114 84Q108 76 93 78V71H112Z', '#fff0cf'),
      line('M54 86Q60 77 75 78M114 86Q108 77 93 78', 4),
    ),
    part(
      'face',
      84,
      93,
      mouth('M78 97Q84 94 90 97Q93 107 84 107Q75 107 78 97Z'),
      fill(E(84, 89, 6.5, 5), INK),
      fill(E(82, 87, 2.2, 1.5), '#fff'),
    ),
  ) +
  arm(119, 122, leaf, 'cream')

/**
 * Pins, sword hilt and bag strap are each drawn twice, a wide line and then a narrow coloured one,
 * so the wide one remains as a border: 8 and 3 leave 2.5 on either side. The pins and the bun come
 * before the hair, which hides their lower ends. The arm is not made by arm(), because the strap
 * has to go between sleeve and hand for the hand to hold it. The strap's '#e6a873' is the light
 * tone of leather.
 */
const brunna = () =>
  feet('steel', 74, 106) +
  part(
    'body',
    90,
    126,
    cel('M62 94Q90 84 118 94L126 130Q90 142 56 130Z', 'steel'),
    cel('M72 92H108L114 134Q90 140 66 134Z', wine, inner),
    ...[
      [72, 106],
      [81, 110],
      [91, 111.5],
      [101, 110],
      [110, 106],
    ].map(([x, y]) => cel(E(x, y, 5), 'white', { sw: 3.5, s: 2, h: 1 })),
  ) +
  part(
    'head',
    92,
    92,
    part(
      'top',
      92,
      34,
      line('M62 5L116 40M122 5L68 40', 8),
      line('M62 5L116 40M122 5L68 40', 3, '#ffcb3d'),
      cel(E(92, 20, 21, 16), silver, { s: 5 }),
      line('M82 17Q92 8 102 18Q101 28 90 26', 3.5, '#9a92c4'),
    ),
    cel('M54 76Q46 31 92 31Q138 31 130 76Q126 93 114 91H70Q58 93 54 76Z', silver),
    cel(E(92, 68, 35, 32), 'skin'),
    blush(66, 85),
    blush(118, 85),
    eyes(77, 107, 70, '#5a6fc0', 7, 9.5),
    part(
      'face',
      92,
      84,
      line('M64 74Q65 86 77 86Q89 86 90 74M94 74Q95 86 107 86Q119 86 120 74M90 76H94', 3.5, '#e08a1f'),
      line('M67 54L84 60M117 54L100 60', 5.5, '#857cb4'),
      line('M86 92Q93 93 99 90', 3.5),
    ),
    cel('M55 68Q56 36 92 34Q128 36 129 68Q114 60 93 43Q74 60 55 68Z', silver, inner),
  ) +
  part(
    'front',
    32,
    110,
    cel('M4 64Q32 50 60 64V134Q32 150 4 134Z', 'steel', { s: 6 }),
    cel('M13 72Q32 62 51 72V128Q32 138 13 128Z', wine, inner),
    line('M38 102L45 84', 8),
    line('M38 102L45 84', 3.5, '#c9d6ea'),
    cel('M16 101H48Q46 122 32 122Q18 122 16 101Z', 'gold', small),
    line('M23 93q-3 -4 0 -7t0 -7M32 93q-3 -4 0 -7t0 -7', 3, '#fff4da'),
  ) +
  part(
    'arm-f',
    112,
    102,
    rot(30, 116, 108, cel(E(116, 108, 15, 10.5), 'steel', inner)),
    line('M121 122Q122 106 133 106Q144 106 145 122', 7),
    line('M121 122Q122 106 133 106Q144 106 145 122', 2.5, '#e6a873'),
    cel('M117 120H149L153 140Q133 148 113 140Z', leather, inner),
    cel(E(133, 121, 5, 4), 'gold', small),
    hand(127, 112),
  )

/** A plait from (x, y), to the side d. */
const plait = (x, y, d) =>
  cel(`M${x + d * 32} ${y + 15}l${d * 11} 5l${-d * 6} 12l${-d * 12} -7Z`, ginger, small) +
  [27, 18, 8, 0].map((k, i) => cel(E(x + d * k, y + k * 0.6 - (i > 2 ? 0 : 2), 9 + i), ginger, small)).join('') +
  cel(E(x + d * 33, y + 19, 5), 'teal', small)

/**
 * The two plaits come first in the head, so the face covers where they start. plait mirrors itself
 * by d = -1 or 1 and draws its discs from the far end inwards, with radii 9 to 12, so the near
 * ones overlap the far ones. The dark tip of the hat repeats the curve from (116, 33) to (98, 32)
 * of the hat's own outline, and a change to one needs the other. The gold band is drawn after the
 * crown and covers its fold.
 */
const figgy = () =>
  feet('brown', 68, 94) +
  part('body', 80, 128, cel('M62 112Q80 102 98 112L112 132Q80 145 48 132Z', pink)) +
  part(
    'head',
    80,
    116,
    plait(48, 101, -1),
    plait(112, 101, 1),
    cel(E(80, 96, 36, 27), 'skin'),
    blush(55, 108),
    fill(E(107, 107, 6, 4) + E(103, 111, 3), '#5a3a78', 0.4),
    eyes(66, 96, 97, '#2aa79b', 8, 10.5),
    part(
      'face',
      81,
      110,
      mouth('M71 108Q81 111 91 107Q90 118 81 118Q72 118 71 108Z'),
      fill('M74.5 110.2L80 111V114H75ZM84.5 110.8L89 109.5L88 113.5H84.5Z', '#fff'),
    ),
    cel('M45 94Q44 68 80 68Q116 68 115 94Q104 92 98 83Q82 92 66 83Q56 92 45 94Z', ginger, inner),
    part(
      'top',
      80,
      80,
      cel('M12 80Q80 46 148 80Q156 92 138 92Q80 64 22 92Q4 92 12 80Z', hat),
      cel('M38 74Q46 58 42 44Q36 24 56 12Q82 -2 112 12Q122 20 116 33Q106 24 98 32Q112 50 122 74Q80 54 38 74Z', hat, {
        s: 7,
      }),
      cel('M92 5Q120 6 121 22L116 33Q106 24 98 32L93 25L98 19L90 14Z', 'dark', small),
      fill(E(105, 15, 2) + E(113, 23, 2.4) + E(99, 21, 1.6), '#ff9636'),
      cel('M37 76Q80 55 123 76L118 61Q80 42 42 61Z', 'gold', small),
      rot(-14, 100, 58, cel(R(92, 42, 18, 21, 2), 'white', small), line('M97 49H105M97 55H102', 2.5, '#7f8fb8')),
      fill('M121 16Q113 8 123 2Q120 9 129 11Q137 17 127 25Q130 18 121 16Z', '#fff', 0.55),
    ),
  ) +
  arm(120, 130, pink)

/**
 * The loose end of the bandage comes first and the head covers its root. One eye is a row of
 * stitches around x = 71, the other is round and built from plain ellipses, with the iris moved 2
 * to the right and 1 down, so the gaze is slightly off centre. The eyes entry gives 72, 109 and
 * the height of the round eye, 61. The bandage over the brow follows after the eyes.
 */
const senuk = () =>
  part('back', 64, 122, cel('M68 112Q54 112 44 122L50 126L46 133Q58 130 70 132Z', linen, inner)) +
  feet(gauze, 72, 100) +
  part(
    'body',
    86,
    126,
    cel('M64 90H108L114 130Q86 141 58 130Z', linen),
    line('M64 110L74 104M61 126L74 120M98 132L111 124', 3.5),
  ) +
  part(
    'head',
    86,
    92,
    part('top', 56, 46, cel('M64 30Q48 36 39 21Q27 3 4 11L11 21L4 28L12 38Q26 27 35 42Q45 58 64 55Z', gauze, { s: 5 })),
    cel(E(91, 56, 43, 39), linen, { s: 8 }),
    line('M57 32Q87 38 105 20M97 26Q113 29 125 38M66 87Q98 92 121 82', 3.5),
    cel('M51 51Q91 40 131 50Q136 64 129 74Q93 84 55 78Q47 66 51 51Z', dusk, inner),
    part(
      'eyes',
      91,
      64,
      line('M62 66Q71 72 80 66M64 70L61 74M71 71V75M78 70L81 74', 3.5),
      cel(E(109, 61, 13.5, 14.5), 'white', small),
      fill(E(111, 62, 8, 9.5), '#18b5ad'),
      fill(E(111, 62, 4.5, 6), INK),
      fill(E(107, 56, 4), '#fff'),
    ),
    cel('M49 42Q75 48 99 30L104 42Q81 60 49 60Q47 50 49 42Z', gauze, small),
  ) +
  part(
    'front',
    86,
    104,
    cel(E(74, 101, 7), 'gold', small),
    cel(E(98, 101, 7), 'gold', small),
    cel(E(86, 115, 16), 'gold', inner),
    cel(E(86, 115, 10), 'white', small),
    line('M86 109V115L91 117', 3),
  ) +
  arm(123, 120, gauze, gauze)

/** A paper whistle with dots. */
const whistle = (d) =>
  line(d, 11) +
  line(d, 5, '#ffcb3d') +
  `<path d="${d}" fill="none" stroke="#f2485a" stroke-width="5" stroke-linecap="round" stroke-dasharray="0.1 10"/>`

/**
 * The cloak lies behind everything and the hood goes with the head. The flame starts with a faint
 * glow of 0.22 and ends with its pale core, and the hand that carries it is drawn after both. The
 * whistle is one path drawn three times; dashes of 0.1 with round ends and gaps of 10 turn the
 * last stroke into dots 5 wide. The right hand is a bare hand-f with no sleeve, so arm() is not
 * used.
 */
const ossi = () =>
  part('back', 84, 100, cel('M58 90Q36 112 32 134Q58 143 84 139Q110 143 136 134Q132 112 110 90Z', slate)) +
  feet('dark', 70, 98) +
  part(
    'body',
    84,
    126,
    cel('M66 94H102L110 130Q84 139 58 130Z', 'dark'),
    cel('M74 113Q84 105 94 113Q96 121 90 122V127H78V122Q72 121 74 113Z', 'bone', small),
    fill(E(80, 117, 2.2) + E(88, 117, 2.2), INK),
  ) +
  part(
    'arm-b',
    54,
    108,
    fill(E(23, 80, 22, 30), '#5dffa0', 0.22),
    cel(
      'M9 90Q1 72 15 62Q13 48 25 40Q25 54 35 62Q46 76 39 92Q33 102 23 102Q13 100 9 90Z',
      ['#6dff9e', '#23b277', '#d8ffe0'],
      { s: 5 },
    ),
    fill('M17 92Q15 80 24 74Q34 82 31 92Q24 99 17 92Z', '#f2fff0'),
    rot(-8, 40, 112, cel(E(40, 112, 16, 9.5), slate, inner)),
    hand(25, 110, 'pale'),
  ) +
  part(
    'head',
    84,
    94,
    cel('M41 84Q37 52 64 40Q79 30 85 8Q91 30 106 40Q133 52 129 84Q110 106 85 104Q60 106 41 84Z', slate),
    cel('M51 76Q51 49 85 49Q119 49 119 76Q111 98 85 98Q59 98 51 76Z', 'pale', inner),
    cel(E(85, 13, 10), 'gold', inner),
    fill(E(66, 46, 3.5) + E(117, 56, 3.5), '#ff86b3'),
    fill(E(85, 38, 3.5) + E(49, 64, 3.5), '#ffcb3d'),
    fill(E(103, 45, 3.5), '#6dff9e'),
    blush(62, 87),
    blush(109, 84),
    eyes(70, 100, 73, '#2fb877', 8.5, 11.5),
    part(
      'face',
      88,
      88,
      whistle('M90 92L132 91Q151 90 151 75Q150 61 137 61Q125 62 125 74Q127 83 136 82Q142 80 140 74'),
    ),
  ) +
  part('hand-f', 110, 110, hand(120, 120, 'pale'))

/**
 * x places the leg and the heights are fixed: boot(72) has its shaft from 62 to 80 and its toe at
 * 90, and it stands on 143.
 */
const boot = (x) => cel(`M${x - 10} 112H${x + 8}V129Q${x + 19} 130 ${x + 18} 143H${x - 10}Z`, 'gold', { s: 4, h: 2 })

/**
 * The strings and bows come before the kite, which covers the knot. Each boot is a part of its own
 * instead of a pair from feet, and the coat, drawn later, hides the tops at 112. The hair is split
 * in two: the cloud goes behind the face, and the fringe comes after the eyes and mouth. The bolt
 * on the kite takes indigo[0], so it changes with the coat.
 */
const gusta = () =>
  part(
    'back',
    46,
    108,
    line('M44 110Q32 86 42 58', 3.5, '#fff4da'),
    line('M36 52Q16 60 19 78Q24 90 13 102', 3.5, '#fff4da'),
    cel('M18 76L7 69V84ZM18 76L30 69V84Z', 'red', small),
    cel('M15 101L5 92L3 108ZM15 101L28 96L25 111Z', 'red', small),
    rot(
      14,
      46,
      34,
      cel('M46 2L78 32L46 68L14 32Z', 'gold', { s: 8 }),
      line('M46 12V58M24 32H68', 3.5, '#e08a1f'),
      fill('M54 9L33 37H44L38 58L61 29H49Z', indigo[0]),
    ),
  ) +
  part('leg-b', 102, 114, boot(102)) +
  part('leg-f', 72, 114, boot(72)) +
  part(
    'body',
    88,
    122,
    cel('M66 98Q88 90 110 98L123 122Q88 134 53 122Z', indigo),
    line('M88 104V126', 3.5),
    fill(E(95, 114, 3) + E(95, 122, 3), '#ffcb3d'),
  ) +
  part('arm-b', 60, 108, rot(-14, 58, 109, cel(E(58, 109, 15, 9.5), indigo, inner)), hand(44, 112, umber)) +
  part(
    'head',
    92,
    100,
    cel(
      'M62 100Q46 100 49 86Q39 75 52 66Q51 51 68 53Q75 39 90 44Q105 36 115 47Q131 46 132 62Q147 70 137 82Q141 99 122 100Z',
      storm,
      { s: 7 },
    ),
    cel(E(92, 84, 34, 27), umber),
    blush(67, 96),
    blush(117, 96),
    eyes(78, 108, 84, '#ffcb3d', 8.5, 10.5),
    part(
      'face',
      93,
      98,
      mouth('M81 95Q93 99 105 94Q104 107 93 107Q82 107 81 95Z'),
      fill('M84 97.5Q93 100 102 97V100Q93 102.5 85 101Z', '#fff'),
    ),
    cel(
      'M58 80Q54 61 72 60Q80 51 92 56Q104 49 113 59Q130 60 126 80Q117 80 113 70Q103 73 94 67Q85 73 75 69Q69 80 58 80Z',
      storm,
      inner,
    ),
    cel('M127 50L109 63L118 65L112 77L131 62L121 60Z', 'gold', small),
  ) +
  arm(124, 118, indigo, umber)

/**
 * Wings and horns are drawn before what they grow from, so body and head hide their roots. The
 * lids are patches in rose[0] over the tops of the eyes, with a slanting line along the edge; they
 * pass as skin only as long as the head uses the same set. The fang is a white fill with a line on
 * two sides, open towards the mouth. The collar comes after the head and frames the chin.
 */
const dravok = () =>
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
    cel('M75 106H85L88 122L80 131L72 122Z', magenta, small),
  ) +
  part(
    'head',
    80,
    94,
    part(
      'top',
      80,
      46,
      cel('M46 54Q13 46 13 21Q13 9 24 3Q26 26 62 30Z', 'bone'),
      cel('M114 54Q147 46 147 21Q147 9 136 3Q134 26 98 30Z', 'bone'),
      rot(52, 131, 33, cel(R(120, 27, 24, 12, 5), 'pink', small), fill(R(128, 29, 8, 8, 2), '#ffe3ec')),
    ),
    cel(E(80, 66, 41, 34), rose),
    blush(54, 86),
    blush(106, 86),
    part(
      'eyes',
      80,
      75,
      eye(64, 75, 8.5, 10.5, '#ff4b3e'),
      eye(97, 75, 8.5, 10.5, '#ff4b3e'),
      fill('M54 62H75V72L54 69ZM86 62H108V69L86 72Z', rose[0]),
      line('M54 69L74 72M107 69L87 72', 4.5),
    ),
    part(
      'face',
      80,
      88,
      line('M70 90Q82 96 93 87', 3.5),
      fill('M85 92L88.5 100L92 89Z', '#fff'),
      line('M85 92L88.5 99L92 89', 2.5),
    ),
    cel(
      'M39 82Q26 46 50 30Q58 17 80 14Q76 20 78 23Q100 18 112 32Q134 48 121 82Q118 64 108 54Q98 52 80 66Q62 52 52 54Q42 64 39 82Z',
      'purple',
    ),
  ) +
  part(
    'front',
    80,
    100,
    cel('M42 111Q32 91 40 81Q54 99 80 102Q106 99 120 81Q128 91 118 111Q98 117 80 108Q62 117 42 111Z', 'red', {
      s: 4,
      h: 2,
    }),
  ) +
  arm(117, 122, suit, rose)

/** Hurry's passenger, who likes the speed. */
const snail = () =>
  line('M54 16L52 8M60 17L62 9', 5) +
  cel('M20 28Q20 22 28 22H48Q48 13 56 14Q64 16 61 24Q59 30 52 30H24Q20 30 20 28Z', 'cream', small) +
  cel(E(36, 17, 11), 'pink', small) +
  line('M36 17Q40 14 39 19Q35 24 31 18Q32 10 39 11', 3)

/**
 * Unlike the other heroes here, the head comes first and lies behind body and shell, and the scarf
 * in the front part covers the place where they meet. Snail and luggage are drawn before the
 * shell, and the brown strap at 54 to 64 covers the line between them. The snail has fixed
 * coordinates that put it on top of the teal case at 28, so moving the case means moving the
 * snail. Sleeve and hand are both moss, which makes the arm bare.
 */
const hurry = () =>
  part(
    'head',
    114,
    108,
    cel('M88 108Q107 92 107 50H133Q138 98 128 116Q112 134 90 124Z', moss),
    cel(E(121, 37, 32, 27), moss),
    blush(99, 49),
    blush(146, 49),
    part('eyes', 124, 39, eye(109, 39, 8, 10.5, '#8a4a2a'), eye(138, 39, 8, 10.5, '#8a4a2a')),
    part('face', 125, 52, line('M100 24Q108 20 116 23M131 23Q139 20 147 24', 4), line('M113 52Q124 59 135 52', 3.5)),
  ) +
  part('leg-b', 92, 126, cel(R(82, 116, 28, 28, 10), moss, inner)) +
  part('leg-f', 34, 126, cel(R(18, 116, 30, 28, 10), moss, inner)) +
  part(
    'body',
    62,
    130,
    cel(R(20, 28, 36, 30, 5), 'teal', inner),
    line('M29 30V56M47 30V56', 4, '#1a7f97'),
    cel(R(54, 37, 24, 20, 4), leather, inner),
    line('M66 39V55M56 47H76', 3, '#fff0cf'),
    snail(),
    cel('M4 120Q0 62 58 60Q112 62 113 120Q62 137 4 120Z', shell, { s: 10, h: 4 }),
    line('M20 84L13 81M52 84L70 68M20 101L12 112M52 101L64 122M36 110V122', 4, '#6b4460'),
    cel('M36 75L53 84V101L36 110L19 101V84Z', plate, small),
    cel(R(6, 54, 76, 10, 4), 'brown', inner),
  ) +
  part(
    'front',
    118,
    92,
    cel('M108 84Q94 92 82 82Q72 74 56 77L52 103Q68 98 78 105Q94 113 110 101Z', wool, inner),
    line('M65 80L62 96M74 81L71 97', 4.5, '#fff0cf'),
    cel('M98 81Q119 92 140 79Q146 93 136 99Q118 107 101 99Q93 93 98 81Z', wool, inner),
  ) +
  arm(132, 124, moss, moss)

/**
 * draw is the function itself, so nothing is drawn until a caller runs it. Dravok alone has a skin
 * field, so a reader needs a fallback for the others. The first, second, third and sixth ground
 * equal meadow, tiles, bath and scrap in common-enemies.mjs, but they are separate literals and do
 * not follow a change there.
 */
export const figures = {
  'chara-101': { name: 'Tam', ground: '#5c8389', eyes: [75, 106, 69], draw: tam },
  'chara-102': { name: 'Bristle', ground: '#5b5d87', eyes: [65, 103, 83], draw: bristle },
  'chara-103': { name: 'Dame Brunna', ground: '#587a89', eyes: [77, 107, 70], draw: brunna },
  'chara-104': { name: 'Figgy', ground: '#66795a', eyes: [66, 96, 97], draw: figgy },
  'chara-105': { name: 'Senuk', ground: '#565478', eyes: [72, 109, 61], draw: senuk },
  'chara-106': { name: 'Ossi', ground: '#7e6558', eyes: [70, 100, 73], draw: ossi },
  'chara-107': { name: 'Gusta', ground: '#7d6f5c', eyes: [78, 108, 84], draw: gusta },
  'chara-108': { name: 'Dravok', ground: '#7a7558', eyes: [64, 97, 75], skin: rose, draw: dravok },
  'chara-109': { name: 'Hurry', ground: '#715a84', eyes: [109, 138, 39], draw: hurry },
}
