// The skills, drawn by hand: around (48, 46), 60 units wide.
import { cel, E, eye, fill, INK, line, R, rot } from '../kit.mjs'
import { glyph } from './glyphs.mjs'

/**
 * For the large parts of a drawing. The defaults come before the spread, so a caller can replace
 * one setting and keep the other two, as 201 does with h. The colour is either a name such as
 * 'orange' or an array of three hex colours where a drawing needs shades of its own.
 */
const shape = (d, colour, more) => cel(d, colour, { sw: 4.5, s: 4, h: 2, ...more })
/**
 * The same as shape with smaller settings, for details such as guards, grips and beads. Here too
 * the caller's settings win, which bolt relies on to correct sw for its scale.
 */
const bit = (d, colour, more) => cel(d, colour, { sw: 3.6, s: 2.5, h: 1.2, ...more })
/** An open stroke in colour with an ink line around it. */
const cord = (d, colour, width = 5) => line(d, width + 7) + line(d, width, colour)
/**
 * The point at distance r from (x, y), with 0 degrees straight up and the angle growing clockwise,
 * because y runs downwards in SVG. around(48, 46, 22, 0) gives (48, 24), and 90 degrees gives (70,
 * 46). The result is an array, ready to be spread into a call.
 */
const around = (x, y, r, degrees) => [
  x + r * Math.sin((degrees * Math.PI) / 180),
  y - r * Math.cos((degrees * Math.PI) / 180),
]
/**
 * Hands out evenly spaced angles and joins what draw returns. It turns nothing itself: draw has to
 * use the angle, through around or rot. The angles start at 0 and stop one step short of 360, so a
 * count of 6 gives 0, 60 and so on up to 300, and the first piece is not drawn twice.
 */
const ring = (count, draw) => Array.from({ length: count }, (_, k) => draw((k * 360) / count, k)).join('')
/**
 * Returns the path data of a star, not an element, so it goes inside shape, bit or fill. As the
 * data starts with its own M and closes with Z, several stars can be added together into one path,
 * as 1401 does.
 */
const spikes = (x, y, outer, inner, count) => {
  // Corners alternate between the two radii, beginning with an outer one at the top. A count of 10
  // makes 20 corners 18 degrees apart; for the rays of 201 the first lies at (36, 12), 23 above
  // the centre. Doubling the count is what keeps the alternation whole when the outline closes.
  const corners = Array.from({ length: count * 2 }, (_, k) =>
    around(x, y, k % 2 ? inner : outer, (k * 180) / count)
      .map((v) => v.toFixed(1))
      .join(' '),
  )
  return `M${corners.join('L')}Z`
}
/**
 * A pair of ink ovals, 1.35 times as high as wide, with white glints up and to the left of their
 * centres. The glints keep their size and offset whatever r is, so they take up more of a small
 * eye. Both glints come after both ovals, or the ink would cover them. On dark bodies the ink
 * would hardly show, so 213 draws its own white eyes.
 */
const eyes = (x1, x2, y, r = 3.4) =>
  fill(E(x1, y, r, r * 1.35) + E(x2, y, r, r * 1.35), INK) +
  fill(E(x1 - 1, y - 1.6, 1.3) + E(x2 - 1, y - 1.6, 1.3), '#fff')
/**
 * The path is drawn around its own origin, then scaled and moved to (x, y). Dividing sw by size
 * cancels the scale around it: at 0.85 it is about 4.24, which comes back to 3.6 once scaled, the
 * same as other bits. Size must therefore not be zero.
 */
const bolt = (x, y, size, colour = 'gold') =>
  `<g transform="translate(${x} ${y}) scale(${size})">${bit('M3 -14L-10 3H-2L-5 14L10 -4H2Z', colour, { sw: 3.6 / size })}</g>`
/**
 * Points straight up from the origin, with the tip at -length, the shoulders 8 below it and the
 * foot at 6, where a guard can cover it. blade(34) has its tip at -34 and its shoulders at -26. A
 * length under 2 would put the shoulders below the foot and fold the outline over itself.
 */
const blade = (length, colour = 'steel') =>
  `${shape(`M-5.5 6V${8 - length}L0 ${-length}L5.5 ${8 - length}V6Z`, colour)}`
/**
 * Moves first and turns second, so the content turns about its own origin and that origin lands on
 * (x, y). Whatever goes in must be drawn around (0, 0), unlike the content of rot, which keeps
 * picture coordinates and is given a centre. Later pieces lie on top of earlier ones.
 */
const at = (x, y, turn, ...content) => `<g transform="translate(${x} ${y}) rotate(${turn})">${content.join('')}</g>`
/**
 * Blade, guard and grip in that order: the guard starts at 4 and hides the foot of the blade at 6,
 * and the grip carries on from 10. The origin sits just above the guard, so that is where the
 * dagger turns. At the default length it reaches from -34 to 23, 57 units in all.
 */
const dagger = (x, y, turn, steel, guard = 'gold', length = 34) =>
  at(x, y, turn, blade(length, steel), bit(R(-11, 4, 22, 6, 3), guard), bit(R(-3.5, 10, 7, 13, 3), 'brown'))

/**
 * Keys are skill ids and values are functions, so that nothing is drawn at import: paint in
 * items.mjs resets the kit and the glyphs first and then calls the one drawing it needs. A weapon
 * figure with the same id takes precedence over an entry here, and an id found in neither place
 * makes entry throw. Parts are joined from back to front. Keeping to the centre matters, since
 * items.mjs scales about (48, 46) and shifts the drawing down and left when an evolution mark sits
 * in the upper right corner.
 */
export const skills = {
  // The strip comes first so that its upper end disappears under the star. The face has radius 13,
  // inside the star's inner radius of 15, which leaves a full orange rim with the points standing
  // out of it.
  201: () =>
    shape('M44 26L84 64L66 82L28 42Z', ['#fff3a6', '#ffcb3d', '#ffffff'], { h: 3 }) +
    shape(spikes(36, 35, 23, 15, 10), 'orange') +
    shape(E(36, 35, 13), 'gold') +
    eyes(32, 41, 34, 2.4) +
    line('M32 40Q36.500 44 41 40', 2.5),
  // Six points on a circle lie as far from each other as from the centre, here 22, so discs of
  // radius 9.5 leave 3 units between neighbours. Eight discs on the same circle would be under 17
  // apart and overlap.
  202: () =>
    ring(6, (angle) => shape(E(...around(48, 46, 22, angle), 9.5), 'purple')) +
    shape(E(48, 46, 9), 'pink') +
    eyes(45, 51, 46, 1.9),
  // The brows fall from 17 at the outside to 21 at the inside, which gives the scowl. Eyes and
  // brows mirror each other about x = 48, so a change on one side needs its counterpart on the
  // other.
  203: () =>
    shape(
      'M18 20Q48 8 78 20Q82 32 66 36Q72 44 60 49Q66 56 54 60Q56 70 44 78Q46 66 36 61Q30 54 36 50Q24 45 30 37Q14 32 18 20Z',
      'blue',
    ) +
    line('M26 31Q46 39 66 35M36 49Q48 54 60 49M39 61Q46 64 54 60', 3) +
    fill(E(39, 24, 3, 3.6) + E(57, 24, 3, 3.6), INK) +
    line('M33 17L43 21M63 17L53 21', 3),
  // The spear is drawn upright and turned by 45 degrees, which brings its tip from (0, -40) to
  // about (76, 18). That is where an evolution mark goes, so the id is in pointsRight of items.mjs
  // and gets mirrored there. The sparks stand outside the turned group and use picture
  // coordinates.
  204: () =>
    at(
      48,
      46,
      45,
      shape(R(-3.5, -8, 7, 46, 3), 'brown'),
      shape('M0 -40L13 -16L6 -6H-6L-13 -16Z', 'steel'),
      bit('M-9 -8H9V0H-9Z', 'red'),
    ) +
    bit('M20 20L26 32M36 14L37 27M15 38L28 41', 'gold') +
    cord('M21 19L27 29M36 15L38 25M15 36L25 40', '#ffcb3d', 3),
  // Turned like 204, with the tip in the upper right, and likewise listed in pointsRight. For the
  // flakes the angle is halved: a stroke through the centre makes two opposite arms, so strokes at
  // 0, 60 and 120 degrees are enough for six.
  205: () =>
    at(
      50,
      44,
      45,
      shape(R(-3, -12, 6, 46, 3), 'white'),
      shape('M0 -40L14 -12L0 -18L-14 -12Z', 'cyan'),
      shape('M0 22L10 30V42L0 35L-10 42V30Z', 'blue'),
    ) +
    [
      [26, 30],
      [68, 64],
    ]
      .map(([x, y]) => ring(3, (angle) => rot(angle / 2, x, y, cord(`M${x} ${y - 8}V${y + 8}`, '#ffffff', 2))))
      .join(''),
  // The white disc has the same radius as the star's inner corners, 19, so it covers the middle
  // and leaves the nine points showing as a fringe.
  206: () =>
    shape(spikes(48, 46, 32, 19, 9), 'cyan') +
    shape(E(48, 47, 19), 'white') +
    eyes(42, 55, 45, 2.8) +
    fill(E(48.5, 54, 3.4, 4), INK),
  207: () =>
    dagger(58, 50, 45, 'green', 'plum', 32) +
    dagger(58, 50, 45, 'green', 'plum', 32) +
    cord('M22 50Q14 42 22 35Q30 28 22 19M36 68Q27 63 33 55', '#b4f28a', 4),
  // The arrow just fits the ball: its lower right corner at (70, 62) is about 26.6 from the
  // centre, against a radius of 27. Enlarging it would push it over the rim.
  208: () =>
    shape(E(48, 47, 27), 'blue') +
    fill(E(37, 34, 6, 4), '#fff', 0.7) +
    bit('M38 33L23 46L38 59V51H56Q61 51 61 56V62H70V54Q70 41 57 41H38Z', 'white'),
  209: () =>
    shape(
      'M22 72Q14 70 17 60L27 30Q31 17 45 17L72 19Q81 21 79 29Q77 35 69 34L50 33Q43 33 41 40L33 66Q30 74 22 72Z',
      'orange',
    ) +
    line('M24 55L35 59M62 19L61 33', 3.5) +
    fill('M26 47L37 51L35.500 55.500L25 52ZM53 19L57.500 19L56.500 32.500L52 32.500Z', '#fff4da'),
  // The string goes first because its lower end, about 12 from the centre of the wheel, has to
  // vanish under the red disc of radius 15. The steel star shows around that disc because its
  // inner radius is 20.
  210: () =>
    cord('M52 44Q74 40 72 14', '#fff4da', 3) +
    shape(spikes(42, 50, 27, 20, 12), 'steel') +
    shape(E(42, 50, 15), 'red') +
    bit(E(42, 50, 5), 'gold'),
  // The cracks are laid on the stone before the face. The eyes are placed one at a time with their
  // own colour, because the eyes helper above draws its pair in ink.
  211: () =>
    shape('M30 20L54 15L74 28L79 50L68 70L44 77L23 67L17 44Z', 'stone') +
    line('M54 16L58 26L70 30M20 52L30 55L34 66', 3) +
    eye(40, 45, 6, 7.5, '#ff9636') +
    eye(58, 45, 6, 7.5, '#ff9636') +
    fill(E(49, 61, 6, 4.5), INK),
  // The ribbon starts, crosses itself and ends at (48, 58). The dagger comes afterwards and its
  // grip, from 54 to 67 at the same x, covers that knot; moving either one means moving the other.
  212: () =>
    cord('M48 58Q30 38 21 50Q14 62 25 69Q36 72 48 58Q60 44 71 49Q82 56 75 66Q66 75 48 58Z', '#98f5dc', 4.5) +
    dagger(48, 44, 0, 'steel', 'gold', 31),
  // The bolts come before the cloud so that its lower edge lies over their tops: the outer two
  // begin at about 54, where the cloud ends. The middle one hangs 4 lower.
  213: () =>
    bolt(33, 66, 0.85) +
    bolt(63, 66, 0.85) +
    bolt(48, 70, 0.85) +
    shape('M24 54Q12 52 15 40Q19 31 28 33Q32 16 48 17Q64 17 68 33Q80 32 81 43Q81 53 70 54Z', 'navy') +
    fill(E(40, 40, 3.2, 4) + E(56, 40, 3.2, 4), '#fff') +
    line('M33 31L44 36M63 31L52 36', 3.5, '#fff') +
    line('M42 49Q48 45 54 49', 3, '#fff'),
  // The heart is drawn over the blade and hides its foot, which makes the blade look stuck through
  // from behind. The tip ends near (80, 18), so this one is in pointsRight too.
  214: () =>
    at(50, 48, 45, blade(42), bit(R(-4, 8, 8, 18, 3), 'brown')) +
    shape('M40 72Q12 56 17 38Q25 27 38 37Q42 24 57 30Q67 46 40 72Z', 'red') +
    eyes(32, 45, 45, 2.9) +
    line('M35 55Q39.500 59 43 54', 3),
  // The spiral begins at the middle of the dark oval, and the white dot is drawn last to cover
  // that loose end.
  215: () =>
    shape('M20 18H76V52Q74 72 48 77Q22 72 20 52Z', 'blue') +
    line('M27 25H69', 3, '#bcd6ff') +
    shape(E(48, 49, 19, 17), 'dark') +
    line('M48 49Q54 44 57 50Q56 59 46 58Q35 55 37 46Q42 36 54 38', 3.5, '#cf9dff') +
    fill(E(48, 49, 2.5), '#fff'),
  // Body and both arms are a single outline, so no ink line runs where an arm joins the body. The
  // flower follows the body because it sits over the edge of the head.
  216: () =>
    shape(
      'M37 76V61Q16 62 15 42Q15 33 21 33Q28 33 28 42Q29 49 37 49V30Q37 16 48 16Q59 16 59 30V49Q67 49 68 42Q68 33 75 33Q81 33 81 42Q80 62 59 61V76Z',
      'green',
    ) +
    eyes(43, 53, 34, 2.4) +
    line('M43 42Q48 47 53 42', 2.8) +
    fill(E(39.5, 41, 2.6, 1.8) + E(56.5, 41, 2.6, 1.8), '#ff86b3') +
    bit(spikes(57, 18, 8, 4, 5), 'pink') +
    line('M44 55v4M52 61v4M44 67v4', 2.5, '#b4f28a'),
  // The cone's point at (34, 46) is hidden by the steel pipe, which reaches to 48, and the red
  // collar from 42 to 51 then covers the end of the pipe. Drawn in another order, these joints
  // would show.
  217: () =>
    shape('M34 46L84 12V80Z', ['#98f5dc', '#35c9bf', '#ffffff'], { h: 3 }) +
    fill('M44 46L84 28V64Z', '#fff', 0.9) +
    shape('M12 34H32Q46 32 48 26V66Q46 60 32 58H12Z', 'steel') +
    bit(R(42, 22, 9, 48, 4), 'red') +
    bit(E(22, 62, 10), 'brown'),
  218: () =>
    shape('M18 70Q22 26 78 16Q44 34 30 76Q24 78 18 70Z', 'purple') +
    shape('M42 78Q46 48 80 38Q60 54 54 78Q48 82 42 78Z', 'dark') +
    line('M20 30Q29 38 38 28M22 36L19 41M29 38V43M36 35L39 40', 3, '#fff'),
  // The mouth is built in layers, the dark opening first, then teeth and tongue. Neither of those
  // is outlined or clipped, so both have to stay within the opening by their own coordinates.
  219: () =>
    cord('M66 34Q74 46 66 58M74 24Q88 46 74 68', '#ffcb3d', 4) +
    shape(E(38, 46, 23, 27), 'skin') +
    shape('M24 50Q38 40 52 50Q52 67 38 67Q24 67 24 50Z', ['#8c1d4c', '#5c1238', '#c4486f']) +
    fill('M29 49Q38 44 47 49L46 53H30Z', '#fff') +
    fill(E(38, 62, 7, 4), '#ff86b3') +
    line('M26 33L33 36M50 33L43 36', 3.5),
  // The lenses hide the ends of the frame: the bridge starts about 12.5 from a lens centre and the
  // arms about 15.7, just inside the radius of 16. Smaller lenses would bare the arm ends.
  401: () =>
    cord('M48 43Q48 38 48 43M24 36L16 28M72 36L80 28M42 44Q48 38 54 44', '#ffcb3d', 4) +
    [31, 65]
      .map(
        (x) =>
          shape(E(x, 50, 16), ['#b8f0ff', '#6fb4ea', '#ffffff']) +
          line(E(x, 50, 7), 3, '#f2485a') +
          fill(E(x, 50, 2.6), '#f2485a'),
      )
      .join(''),
  // One blade is written out and repeated at 0, 120 and 240 degrees. The centre of the turn and
  // the hub must both stay at (48, 48), as the hub covers the inner ends of the blades, which lie
  // about 5 from it.
  501: () =>
    ring(3, (angle) => rot(angle, 48, 48, shape('M43 46Q32 26 50 13Q66 18 68 34Q58 28 53 46Z', 'steel'))) +
    shape(E(48, 48, 9), 'red') +
    eyes(45, 51, 48, 1.8),
  // ring gives 0, 90, 180 and 270; the added 45 moves the four pieces onto the diagonals. The
  // shield follows them so that it lies in front.
  502: () =>
    ring(4, (angle) =>
      rot(angle + 45, 48, 46, at(48, 30, 90, blade(16), ''), at(48, 19, 90, bit(R(-8, 3, 16, 5, 2), 'gold'))),
    ) +
    shape('M48 29Q54 34 62 33Q64 54 48 63Q32 54 34 33Q42 34 48 29Z', 'blue') +
    eyes(43.5, 52.5, 45, 2.2),
  // The head reaches down to 54 and the red body begins at 50, so drawing the head later closes
  // the neck without a gap. The shut eyes are plain strokes, which is why the eyes helper is not
  // used.
  601: () =>
    shape(E(48, 55, 34, 21), 'purple') +
    shape(E(48, 54, 24, 13), ['#cf9dff', '#9a5bef', '#f0dcff']) +
    bolt(20, 30, 0.95) +
    bolt(76, 30, 0.95) +
    shape(E(48, 58, 13, 8), 'red') +
    shape(E(48, 38, 17, 16), 'skin') +
    line('M37 39Q40.500 43 44 39M52 39Q55.500 43 59 39M45 46.500Q48 49 51 46.500', 3),
  701: () =>
    cord('M34 24Q28 18 34 12M49 21Q43 15 49 9M63 24Q57 18 63 12', '#ffffff', 3) +
    shape('M20 54Q16 34 36 30Q62 22 74 38Q84 56 68 69Q44 80 28 70Q21 64 20 54Z', ['#d99a5b', '#96573f', '#ffd09a']) +
    eyes(40, 57, 48, 3) +
    fill(E(48.5, 59, 4, 5), INK) +
    fill(E(31, 56, 4, 2.6) + E(66, 56, 4, 2.6), '#f2485a') +
    line('M61 66l4 -2M30 43l3 -3', 3),
  // The cap is wider than the neck and overlaps its top by 2 units, hiding the edge. The label
  // gets ink lines only above and below, because its sides at 30 and 66 fall on the sides of the
  // bottle.
  801: () =>
    shape('M41 24H55V33Q66 38 66 48V72Q66 78 60 78H36Q30 78 30 72V48Q30 38 41 33Z', 'red') +
    shape(R(38, 13, 20, 13, 4), 'green') +
    fill('M30 46H66V69H30Z', '#fff4da') +
    line('M30 46H66M30 69H66', 3) +
    fill('M38 51Q50 50 57 64Q45 66 40 56Z', '#f2485a') +
    line('M39 53L35 50', 3, '#258f6b'),
  // The beak lies over the corner of the body at (84, 42) and sticks out 2 units further, so the
  // two must move together. The grill comes last to stand in front of the bird.
  802: () =>
    shape(
      'M14 62Q18 40 34 38Q26 26 34 14Q40 26 50 28Q66 24 74 36L84 42L73 48Q72 66 54 70Q36 74 30 64Q22 60 14 62Z',
      'orange',
    ) +
    fill('M34 60Q34 48 48 48Q60 50 58 62Q46 70 34 60Z', '#ffef8a') +
    eye(62, 39, 4.5, 5.5, '#f2485a') +
    shape('M73 37L86 42L73 48Z', 'gold') +
    shape('M46 28L50 16H68L66 27Q56 23 46 28Z', 'blue') +
    line('M20 74H78M28 70V78M44 72V78M60 70V78M72 70V78', 3.5),
  // The listed points are the tips; shoulders and notches are measured down from them while the
  // feet all stay at 77, so a higher tip makes a longer stake. For (48, 15) the shoulders are at
  // 33 and the notches end at 32 and 49. The bar follows the stakes to tie them together, and its
  // rivets repeat their x values, 30, 48 and 66, so moving a stake means moving its rivet.
  1001: () =>
    [
      [30, 28],
      [66, 28],
      [48, 15],
    ]
      .map(
        ([x, y]) =>
          shape(`M${x - 7} 77V${y + 18}Q${x - 10} ${y + 6} ${x} ${y}Q${x + 10} ${y + 6} ${x + 7} ${y + 18}V77Z`, [
            '#9fd8b4',
            '#4f8f8a',
            '#e4ffe6',
          ]) +
          line(
            `M${x - 6} ${y + 17}L${x} ${y + 11}L${x + 6} ${y + 17}M${x - 6} ${y + 34}L${x} ${y + 28}L${x + 6} ${y + 34}`,
            3,
          ),
      )
      .join('') +
    shape(R(17, 59, 62, 9, 3), 'steel') +
    fill(E(30, 63.5, 2) + E(48, 63.5, 2) + E(66, 63.5, 2), INK),
  // The flap repeats the sheet's upper edge from (20, 30) to (78, 18), and both must change
  // together. The three stars form one path and use fill, as shape would add its ink edge to
  // figures whose smallest has a radius of 4.
  1401: () =>
    shape('M20 30L78 18L66 74Q34 72 20 30Z', 'navy') +
    shape('M20 30L78 18L80 27Q50 36 23 39Z', 'purple') +
    fill(spikes(52, 50, 7, 3, 5) + spikes(65, 40, 4.5, 2, 5) + spikes(41, 44, 4, 1.8, 5), '#ffef8a'),
  // The whole ticket is tilted 16 degrees anticlockwise about the centre, so the parts inside can
  // be laid out level. The dashes of the tear line are put in by replacing the end of the tag that
  // line returns; if line stopped ending its tag with '/>', the replacement would do nothing and
  // the line would turn solid without an error.
  1801: () =>
    rot(
      -16,
      48,
      46,
      shape('M15 28H81V39Q74 40 74 46Q74 52 81 53V64H15V53Q22 52 22 46Q22 40 15 39Z', 'gold'),
      line('M62 31V61', 2.6).replace('/>', ' stroke-dasharray="1 6"/>'),
      bit(E(42, 46, 12), 'pink'),
      eyes(38, 46, 45, 2.1),
      line('M39 50.500Q42 53 45 50.500', 2.4),
    ),
  // The wings mirror each other about x = 48: a point at 14 on the left has its twin at 82, and
  // the two add up to 96. Edit them in pairs. The body follows the wings and feelers to cover the
  // places where they begin.
  2401: () =>
    shape('M46 46Q20 10 14 32Q14 48 42 50Q20 54 26 68Q36 80 47 54Z', 'pink') +
    shape('M50 46Q76 10 82 32Q82 48 54 50Q76 54 70 68Q60 80 49 54Z', 'pink') +
    fill(
      'M28 39Q21 35 23 30Q26 28 28 31Q31 28 34 31Q35 35 28 39ZM68 39Q61 35 62 30Q65 28 68 31Q71 28 73 31Q75 35 68 39Z',
      '#fff',
    ) +
    cord('M45 30Q42 20 36 18M51 30Q54 20 60 18', '#ffcb3d', 1.5) +
    shape('M48 30Q56 30 55 44Q54 66 48 70Q42 66 41 44Q40 30 48 30Z', 'purple') +
    eyes(45, 51.5, 40, 2),
  // The only drawing here that borrows a glyph, so it depends on paint having called resetGlyphs
  // beforehand. The colour is given outright: paintOf is not asked, and would answer 'green' for
  // this thing. The coin comes later and lies in front of the hand.
  2501: () =>
    glyph('thumb-up', 'gold', { x: 42, y: 56, size: 46, shadow: 0 }) +
    shape(E(64, 27, 13), ['#ffe27a', '#e08a1f', '#ffffff']) +
    bit('M64 20L70 27L64 34L58 27Z', 'orange', { sw: 3 }) +
    line('M40 16L46 21M52 9L55 13', 3.5, '#fff4da'),
}
