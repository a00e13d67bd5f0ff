// The inside of the two shop tents.
import { INK } from '../kit.mjs'
import { picture, WHITE } from './draw.mjs'

/**
 * Draws striped awnings and a tapering fold from plain paths. An awning sets two stripes side by
 * side, so it is 240 units wide and repeats with that period.
 */
const STRIPE = 120

function stripe(x, [face, edge]) {
  // The path starts at y -10, above the picture, which keeps the inked top edge out of the box.
  const scallop = (inset, straight, bottom) => {
    const [left, right] = [x + inset, x + STRIPE - inset]
    return `M${left} -10H${right}V${straight}Q${right} ${bottom} ${x + STRIPE / 2} ${bottom}Q${left} ${bottom} ${left} ${straight}Z`
  }
  // The face is inset by 3 and ends at 120 against 132, so the edge colour shows below it.
  return `<path d="${scallop(0, 86, 132)}" fill="${edge}" stroke="${INK}" stroke-width="6"/><path d="${scallop(3, 80, 120)}" fill="${face}"/>`
}

/** Two stripes that repeat sideways. */
const awning = (name, first, second) =>
  picture(name, 2 * STRIPE, 136, stripe(0, first) + stripe(STRIPE, second), { tiled: true })

export const pictures = () => [
  awning('shop_awning', ['#d8434f', '#96294c'], ['#f7e3c0', '#d1a98c']),
  awning('shop_awning_mystery', ['#3b2a6e', '#281a50'], ['#b57be8', '#7d4bb8']),
  picture('shop_fold', 90, 1080, `<path d="M0 0h90l-24 1080h-50Z" fill="${WHITE}"/>`, { scale: 0.25 }),
]
