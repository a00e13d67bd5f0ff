// Skies, land and weather for scenes up to a screen wide. Coordinates are y down.
import { cel, E, fill, line, R } from '../kit.mjs'
import { at, blob, mix, seeded, star, times } from '../places/shapes.mjs'

const FAR = 2000
export const LAMPLIGHT = '#ffd873'

export const rect = (x, y, width, height) => `M${x} ${y}h${width}v${height}h${-width}Z`
export const wash = (colour, opacity = 1) => fill(rect(-40, -40, FAR, FAR), colour, opacity)

/** Everything below a rolling line. */
export function land(y, colour, { swell = 16, wave = 420, shift = 0 } = {}) {
  // Each t mirrors the control point before it, so crests and dips alternate after the first q.
  // With the defaults, ceil(2000 / 420) gives 5 repeats, 6 waves in all, from -40 to 2480; adding
  // shift to the count makes up for the start moving left.
  const waves = times(Math.ceil((FAR + shift) / wave), () => `t${wave} 0`)
  // A quadratic curve with level ends reaches half the height of its control point, hence the
  // doubled swell: 16 puts the control 32 above y and the crest 16 above it.
  return fill(`M${-40 - shift} ${y}q${wave / 2} ${-2 * swell} ${wave} 0${waves}V${FAR}H${-40 - shift}Z`, colour)
}

/** The sky of each hour, from the top down to the horizon. */
export const HOURS = {
  morning: ['#7fb8ee', '#a8d4f0', '#ffe2b8', '#ffc58a'],
  afternoon: ['#8fd0c8', '#bfe0bc', '#f3e6a8', '#ffd98a'],
  sunset: ['#7a4a8c', '#c2607f', '#f08a6c', '#ffc06e'],
  evening: ['#2f2f74', '#45408f', '#7a4f9a', '#d9768a'],
  night: ['#21174a', '#2b1b57', '#3b2472', '#54307f'],
  midnight: ['#171c48', '#1f2c60', '#2b4478', '#3f6494'],
  almostDawn: ['#271638', '#3f1d45', '#6b2748', '#d9483f'],
  missing: ['#1c1040', '#2c1858', '#422373', '#5f348f'],
}

/**
 * The first colour fills everything, and each later band covers the lower part of those before it.
 * Four colours and a horizon of 400 put the bands at 136, 236 and 336. At least three colours are
 * needed, because two make the divisor zero.
 */
export const sky = (colours, horizon) =>
  wash(colours[0]) +
  times(colours.length - 1, (i) =>
    land(horizon * (0.34 + (0.5 * i) / (colours.length - 2)), colours[i + 1], {
      swell: horizon / 40,
      wave: 520,
      shift: 190 * i,
    }),
  )

/** Calls `draw(x, y, roll)` at `count` places of the box; `roll` is a number from 0 to 1 for each. */
export function scatter([left, top, width, height], count, draw) {
  // Left and height take no part in the seed, so boxes that differ only in these start from the
  // same one, while a new count changes it.
  const random = seeded(count + width + top)
  // Three numbers are drawn per item, in the order x, y, roll; one more or fewer would move
  // everything after it. Rounding matters too, since flakes uses x + y to pick an array index.
  return times(count, () => draw(Math.round(left + random() * width), Math.round(top + random() * height), random()))
}

export const sparkle = (x, y, radius, colour = '#fff6cf') => fill(star(x, y, radius, 4, 0.3), colour)
export const stars = (box, count) =>
  scatter(box, count, (x, y, roll) =>
    roll > 0.84 ? sparkle(x, y, 10, '#ffe9c9') : fill(E(x, y, 1.4 + roll * 2), '#ffe9c9', 0.75),
  )
export const snow = (box, count) => scatter(box, count, (x, y, roll) => fill(E(x, y, 2 + roll * 4), '#eef4ff', 0.75))
export const grass = (box, count, colour) =>
  scatter(box, count, (x, y, roll) =>
    roll > 0.8
      ? fill(star(x, y, 8, 5, 0.65), '#fff6dc') + fill(E(x, y, 3), '#ffcb3d')
      : line(`M${x} ${y}q2 -12 8 -4q1 -14 7 -1q5 -9 9 5`, 4, colour),
  )
/** Rust, falling upwards. */
export const flakes = (box, count, colours = ['#e49c66', '#b8683f']) =>
  scatter(box, count, (x, y, roll) => {
    const colour = colours[(x + y) % colours.length]
    const flake = at(0, 0, fill('M-8 -3L-1 -9L8 -5L6 5L-3 8Z', colour), roll * 360)
    // The tail stays outside the flake's turn, so it hangs straight down whatever the roll, and it
    // is painted first so that the flake covers its root.
    return at(x, y, fill('M-3 8L0 44L3 8Z', colour, 0.3) + flake, 0, 0.6 + roll)
  })
/** Patches that keep a wide floor from looking empty. */
export const mottle = (box, count, colour) =>
  scatter(box, count, (x, y, roll) => at(x, y, fill(blob(60 + roll * 110, 10 + roll * 20, seeded(x)), colour, 0.5)))

/**
 * The three discs overlap, so the glow builds up towards the middle: at a strength of 0.13 the
 * centre reaches 1 - 0.87 cubed, about 0.34.
 */
export const halo = (x, y, radius, colour = LAMPLIGHT, strength = 0.13) =>
  times(3, (i) => fill(E(x, y, radius * (1 - i * 0.22)), colour, strength))
export const sun = (x, y, radius) => halo(x, y, radius * 2, '#fff6cf', 0.22) + fill(E(x, y, radius), '#fff6cf')
export const moon = (x, y, radius, colour = '#ffdf9e') =>
  halo(x, y, radius * 1.45, colour, 0.08) +
  at(
    x,
    y,
    fill(E(0, 0, 100), colour) + fill(E(-52, -30, 15) + E(40, -52, 10) + E(24, 44, 20), mix(colour, '#a0607a', 0.2)),
    0,
    radius / 100,
  )

const CLOUD =
  'M-90 20Q-118 18 -110 -6Q-102 -26 -72 -20Q-66 -56 -24 -48Q6 -76 40 -40Q82 -48 84 -14Q118 -12 112 8Q108 20 90 20Z'
export const cloud = (x, y, scale, colour = '#fff8e6', opacity = 0.8) =>
  at(x, y, fill(CLOUD, colour, opacity), 0, scale)

/** A row of round treetops. */
export const woods = (y, colour, size = 46) =>
  scatter([-20, y - size * 0.5, FAR, size * 0.5], Math.round((FAR * 1.8) / size), (x, top, roll) =>
    fill(E(x, top, size * (0.55 + roll * 0.5)), colour),
  ) + fill(rect(-40, y - size * 0.3, FAR, FAR), colour)

/** A row of gables on a baseline; `lit` is the share of windows with light. */
export function town([left, right, y], colour, { size = 70, lit = 0.5, roof = mix(colour, '#1c1440', 0.25) } = {}) {
  const random = seeded(left + y)
  // Houses are drawn 96 wide for a size of 100 but placed 94 apart, so neighbours overlap and
  // leave no gaps. From 0 to 700 at size 70 that makes 11 houses, and the last one ends near 725,
  // past `right`.
  return times(Math.ceil((right - left) / (size * 0.94)), (i) => {
    const height = 70 + Math.round(random() * 60)
    // The parity of k picks the column and its half the row. One random number is used per window
    // whatever `lit` is, so changing `lit` alters the lights but not the heights or gables that
    // follow.
    const windows = times(4, (k) =>
      fill(
        R(k % 2 ? 10 : -28, 14 - height + 38 * Math.floor(k / 2), 18, 24, 5),
        random() < lit ? LAMPLIGHT : mix(colour, '#1c1440', 0.35),
      ),
    )
    const gable = `M-58 ${2 - height}L0 ${-height - 44 - Math.round(random() * 22)}L58 ${2 - height}Z`
    // The body runs 60 below the baseline, so a dip in the ground there shows wall instead of a
    // gap. The chimney comes before the gable, which hides its foot.
    const house = fill(rect(-48, -height, 96, height + 60), colour) + fill(rect(22, -height - 46, 14, 36), roof)
    return at(left + (i + 0.5) * size * 0.94, y, house + fill(gable, roof) + windows, 0, size / 100)
  })
}

/** Roof tiles from a line downwards. */
export const tiles = (y, colour, size = 64) =>
  fill(rect(-40, y, FAR, FAR), colour) +
  times(Math.ceil(1000 / size), (row) =>
    line(
      `M${-40 - ((row % 2) * size) / 2} ${y + 8 + row * size * 0.55}${times(Math.ceil(FAR / size), () => `q${size / 2} ${size * 0.6} ${size} 0`)}`,
      4,
      mix(colour, '#1c1440', 0.16),
    ),
  ) +
  cel(
    R(-60, y - 12, FAR + 40, 22, 8),
    [mix(colour, '#ffffff', 0.16), mix(colour, '#1c1440', 0.2), mix(colour, '#ffffff', 0.35)],
    { sw: 5, s: 5 },
  )

/** Boards that run towards the point `x` of the horizon. */
export const floor = (y, colour, x) =>
  fill(rect(-40, y, FAR, FAR), colour) +
  line(
    times(31, (i) => `M${x + (i - 15) * 90} ${y}l${(i - 15) * 150} 600`),
    3,
    mix(colour, '#1c1440', 0.15),
  ) +
  fill(rect(-40, y, FAR, 12), '#1b1030', 0.18)

export const stripedWall = (colour, pitch = 70) =>
  wash(colour) +
  fill(
    times(Math.ceil(FAR / pitch), (i) => rect(i * pitch, -40, pitch / 2, FAR)),
    '#ffffff',
    0.06,
  )

/** The bars of a giant's cot, standing on a line. */
export const cot = (y, height, colour) =>
  fill(rect(-40, y - height * 0.86, FAR, height / 14), colour) +
  times(Math.ceil((FAR * 3) / height), (i) => {
    const x = (i * height) / 3
    return line(`M${x} ${y + 20}V${y - height}`, height / 13, colour) + fill(E(x, y - height, height / 15), colour)
  })

/** A cone of light from a point onto an oval of the floor. */
export const beam = ([fromX, fromY], [x, y], radius, colour = '#fff6cf') =>
  fill(
    `M${fromX - 14} ${fromY}L${x - radius} ${y}a${radius} ${radius / 5} 0 0 0 ${2 * radius} 0L${fromX + 14} ${fromY}Z`,
    colour,
    0.16,
  ) + fill(E(x, y, radius, radius / 5), colour, 0.2)
