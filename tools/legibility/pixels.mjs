// The measures, on frames given as ImageData. Colour differences are on the scale of 0 to 255.

/** A pixel is solid when the ground changes it by less than this. */
const UNCHANGED = 10
/** A solid pixel is visible when the whole frame shows its colour this closely. */
const SAME_COLOUR = 40
/** In pixels from a group: what it has to stand out against. */
const SURROUNDINGS = { from: 3, to: 40 }
/** A group with fewer pixels is at the edge of the view, or not there. */
const FEWEST_PIXELS = 300
/** A warning's rim is judged in squares, each of which has to change by this much grey somewhere. */
const RIM = { width: 10, square: 16, greyStep: 32 }

const greyAt = ({ data }, i) => 0.299 * data[4 * i] + 0.587 * data[4 * i + 1] + 0.114 * data[4 * i + 2]

function differenceAt({ data: a }, { data: b }, i) {
  const at = 4 * i
  return Math.max(Math.abs(a[at] - b[at]), Math.abs(a[at + 1] - b[at + 1]), Math.abs(a[at + 2] - b[at + 2]))
}

/** The mean step in grey to the right and the lower neighbour. */
function stepAt(image, i) {
  const grey = greyAt(image, i)
  return (Math.abs(grey - greyAt(image, i + 1)) + Math.abs(grey - greyAt(image, i + image.width))) / 2
}

/** For each pixel, how far the nearest one lies that passes the test. */
function distancesTo({ width, height }, test) {
  const distances = Float32Array.from({ length: width * height }, (_, i) => (test(i) ? 0 : Infinity))
  for (const way of [1, -1]) {
    for (let n = 0; n < distances.length; n++) {
      const i = way > 0 ? n : distances.length - 1 - n
      const beside = n % width === 0 ? Infinity : distances[i - way]
      distances[i] = Math.min(distances[i], 1 + beside, 1 + (distances[i - way * width] ?? Infinity))
    }
  }
  return distances
}

/**
 * `visible` is the share of a group's solid pixels that the whole frame shows. `standOut` is the contrast on the group,
 * where hidden pixels count 0, divided by that around it: 1 is camouflage. `alone` is the group without the ground.
 */
export function measureGroup({ whole, ground, onGround, alone }) {
  const isSolid = (i) => differenceAt(onGround, alone, i) < UNCHANGED && differenceAt(onGround, ground, i) >= UNCHANGED
  const distances = distancesTo(whole, isSolid)
  const group = { pixels: 0, visible: 0, steps: 0 }
  const around = { pixels: 0, steps: 0 }
  for (let i = 0; i < distances.length - whole.width; i++) {
    if (distances[i] === 0) {
      group.pixels++
      if (differenceAt(whole, onGround, i) > SAME_COLOUR) continue
      group.visible++
      group.steps += stepAt(whole, i)
    } else if (distances[i] >= SURROUNDINGS.from && distances[i] <= SURROUNDINGS.to) {
      around.pixels++
      around.steps += stepAt(whole, i)
    }
  }
  if (group.pixels < FEWEST_PIXELS) return null
  return {
    visible: group.visible / group.pixels,
    standOut: group.steps / group.pixels / (around.steps / around.pixels),
  }
}

/** `seen` is the share of the warnings' rims that makes a difference in greyscale. `without` is the frame without them. */
export function measureRims({ whole, without, ground, onGround }) {
  const depths = distancesTo(whole, (i) => differenceAt(onGround, ground, i) < UNCHANGED)
  const squares = new Map()
  depths.forEach((depth, i) => {
    if (depth === 0 || depth > RIM.width) return
    const key = `${Math.floor((i % whole.width) / RIM.square)} ${Math.floor(i / whole.width / RIM.square)}`
    const square = squares.get(key) ?? { pixels: 0, step: 0 }
    square.pixels++
    square.step = Math.max(square.step, Math.abs(greyAt(whole, i) - greyAt(without, i)))
    squares.set(key, square)
  })
  // A square that the rim only grazes says nothing.
  const crossed = [...squares.values()].filter(({ pixels }) => pixels >= (RIM.width * RIM.square) / 2)
  return crossed.length > 0
    ? { seen: crossed.filter(({ step }) => step >= RIM.greyStep).length / crossed.length }
    : null
}
