// Things that several scenes share. Each is drawn around (0, 0), or stands on it.
import { cel, E, eye, fill, INK, line, R } from '../kit.mjs'
import { RUST } from '../places/dawn.mjs'
import { at, coat, inside, lamp, star, times } from '../places/shapes.mjs'
import { halo, scatter } from './scenery.mjs'

export const FINE = { sw: 4, s: 3, h: 2 }
export const MEDIUM = { sw: 5, s: 5, h: 2 }
/**
 * The wider line goes first, in the default colour, and shows as a rim of 4 on both sides of the
 * coloured one.
 */
export const cord = (path, colour, width = 6) => line(path, width + 8) + line(path, width, colour)

/**
 * The keys are the values `face` may take; another one would put the word undefined into the
 * drawing. The features sit around y = -300, the centre of the disc in vaneIn.
 */
const VANE_FACES = {
  glad: line('M-24 -302q8 -12 16 0M8 -302q8 -12 16 0M-12 -287q12 14 24 0', 4.5),
  asleep: line('M-24 -306q8 10 16 0M8 -306q8 10 16 0', 4.5) + fill(E(0, -282, 5, 6), INK),
  startled: eye(-15, -305, 7, 10, '#ff9636') + eye(15, -305, 7, 10, '#ff9636') + line('M-13 -281l7 -5l6 5l6 -5l7 5', 4),
}

/**
 * Parts are painted from back to front, with the face last. The metal sets colours but no shapes,
 * so a golden and a rusty vane with the same face cover each other exactly, which vane relies on.
 */
const vaneIn = (metal, face) =>
  cord('M-96 -196H96M-16 -150Q-66 -146 -62 -176Q-58 -192 -44 -182M16 -150Q66 -146 62 -176Q58 -192 44 -182', metal[0]) +
  cel(E(-100, -196, 13) + E(100, -196, 13), metal, MEDIUM) +
  cel('M-34 -44Q-12 -110 -10 -270H10Q12 -110 34 -44Z', metal, MEDIUM) +
  cel(E(0, -128, 27, 24), metal) +
  cel(R(-52, -54, 104, 30, 9), metal, MEDIUM) +
  cel(R(-76, -28, 152, 32, 9), metal) +
  cel(R(-150, -311, 310, 22, 8), metal, MEDIUM) +
  cel('M132 -352L236 -300L132 -248L152 -300Z', metal, { s: 8 }) +
  cel('M-236 -354H-146L-102 -300L-146 -246H-236L-200 -300Z', metal, { s: 8 }) +
  line('M-198 -342L-168 -300L-198 -258M-166 -342L-136 -300L-166 -258', 5, metal[1]) +
  cel(star(0, -300, 80, 12, 0.68), metal, MEDIUM) +
  cel(E(0, -300, 45), [metal[2], metal[0], '#ffffff'], MEDIUM) +
  fill(E(-28, -290, 7, 4) + E(28, -290, 7, 4), '#ff6f8d', 0.5) +
  VANE_FACES[face]

/** The Quorvane, 380 high and pointing right. `rust` is how far up the rust has crept. */
export function vane({ rust = 0, face = 'asleep' } = {}) {
  const golden = vaneIn(['#ffcb3d', '#e08a1f', '#fff0a0'], face)
  if (!rust) return golden
  // The edge of the tide starts at y = -rust and crosses from -260 to 260 in 13 steps of 40. Odd
  // steps dip; even ones rise by differing amounts, as their control points lie 34, 58 or 46 up.
  const tide = `M-260 20V${-rust}${times(13, (i) => `q20 ${i % 2 ? 26 : -34 - (i % 3) * 12} 40 0`)}V20Z`
  const spots = E(-196, -262, 20, 14) + E(-150, -334, 10) + E(160, -272, 15) + E(96, -298, 16, 8) + E(-48, -252, 15)
  // The rusty vane is a second full drawing laid over the golden one, shown only within the tide
  // and the spots. The spots lie high up, so they appear even while the tide is low; a rust of 0
  // has already returned without them.
  return golden + inside(tide + spots, vaneIn(RUST, face))
}

/** The last letter, 120 wide: a rising sun for an address, a rusty thumbprint in the corner. */
export const envelope = () =>
  cel(R(-60, -40, 120, 80, 7), 'cream', { sw: 5, s: 4, h: 2 }) +
  fill('M-28 20a22 22 0 0 1 44 0Z', '#ff9636') +
  line('M-6 -10v-11M-26 -3l-7 -8M14 -3l7 -8M-35 11l-9 -3M23 11l9 -3M-40 21H28', 4, '#ff9636') +
  at(42, -22, fill(E(0, 0, 10, 12), RUST[0]) + line('M-5 6V-2a5 5 0 0 1 10 0V6M0 -1V8', 1.8, RUST[2]), 20)

export const shiningEnvelope = () => halo(0, 0, 130, '#fff0b8', 0.14) + envelope()

/** Stands for sleep, since the scenes have no letters. */
export const snore = () =>
  [
    [0, 0, 7],
    [18, -24, 11],
    [46, -58, 17],
  ]
    .map(
      ([x, y, r]) =>
        fill(E(x, y, r), '#d9f4ff', 0.6) +
        line(E(x, y, r), 3, '#ffffff') +
        fill(E(x - r / 3, y - r / 3, r / 4), '#fff'),
    )
    .join('')

export const sweat = () => cel('M0 -16Q14 4 9 11Q0 19 -9 11Q-14 4 0 -16Z', 'cyan', { sw: 3.5, s: 3, h: 1 })

/** 110 wide, its brim on (0, 0), its tip hanging to the left. */
export const nightcap = (colour = 'blue') =>
  coat(
    'M-48 -6Q-50 -30 -62 -30Q-74 -24 -76 4L-90 2Q-96 -76 -20 -74Q44 -70 50 -6Z',
    colour,
    line('M-70 -70L-56 -20M-30 -80L-22 0M8 -80L18 0', 11, '#e4f1ff'),
  ) +
  cel(R(-56, -14, 112, 22, 11), 'white', MEDIUM) +
  cel(E(-83, 10, 14), 'white', FINE)

export const pillow = () =>
  cel('M-74 -48Q0 -30 74 -48Q58 0 74 48Q0 32 -74 48Q-58 0 -74 -48Z', 'white', { sw: 5, s: 8 }) +
  line('M-56 -32l14 9M56 -32l-14 9M-56 32l14 -9M56 32l-14 -9', 3, '#aab3dc')

/**
 * Legs and stem start inside the body's radius of 45, so the body, painted later, hides their
 * ends. The bells are one shape turned 36 degrees to either side around the clock's centre.
 */
export const alarmClock = (colour = 'red') =>
  cord('M-26 34L-36 52M26 34L36 52M0 -44V-58', '#c9d6ea', 5) +
  [-36, 36].map((turn) => at(0, 0, cel('M-23 -46a23 22 0 0 1 46 0Z', 'gold', FINE), turn)).join('') +
  cel(E(0, 0, 45), colour, MEDIUM) +
  cel(E(0, 0, 32), 'cream', FINE) +
  line('M0 -21V0L14 9', 4.5)

/** Strokes to both sides of something that rings or shakes. */
export const ringing = (reach, colour = '#fff6cf') =>
  [1, -1]
    .map((side) =>
      at(0, 0, line(`M${reach} -26q9 14 7 30M${reach + 15} -38q14 22 10 46`, 5, colour), -24 * side, side, 1),
    )
    .join('')

/** Lamps on a sagging line. */
export function lanternString([left, right, y], sag, count) {
  const colours = ['#ffcb3d', '#ff7f6a', '#7fe0d0']
  const lamps = times(count, (i) => {
    // Taking the middle of each of `count` equal parts keeps the lamps off both ends: four lamps
    // stand at 0.125, 0.375, 0.625 and 0.875.
    const t = (i + 0.5) / count
    // This follows the curve of the string itself: a control point 2 * sag down gives a drop of 4
    // * sag * t * (1 - t). For a sag of 40 and t = 0.125 that is 17.5, and the extra 17 hangs the
    // lamp below the line.
    return lamp(left + (right - left) * t, y + sag * 4 * t * (1 - t) + 17, 15, colours[i % colours.length])
  })
  return line(`M${left} ${y}Q${(left + right) / 2} ${y + sag * 2} ${right} ${y}`, 4) + lamps
}

export const suitcase = (colour) =>
  cord('M-20 -66v-14h40v14', '#cf9468', 5) +
  cel(R(-56, -68, 112, 70, 10), colour, MEDIUM) +
  line('M-32 -66V0M32 -66V0', 7, '#633750') +
  fill(E(2, -36, 14, 11), '#fff0cf')

/** Rust that has eaten into a surface. */
export const rustSpots = (box, count) =>
  scatter(box, count, (x, y, roll) => fill(E(x, y, 3 + roll * 11, 2 + roll * 8), RUST[roll > 0.6 ? 1 : 2], 0.6))
