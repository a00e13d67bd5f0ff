// Measures an open screen as a small phone shows it. Headless, letters are half an em wide, a little less than real ones.
import { Button, CANVAS_HEIGHT, CANVAS_WIDTH, Label, Mask, type Node, Opacity, ScrollView } from '@/engine'
import { TooltipTarget } from '@/ui/tooltip/tooltip-target'

const PHONE_PIXELS = 390 / CANVAS_HEIGHT
const LEAST_PIXELS = { text: 10, tap: 32 }
/** In units of the canvas: no translation may shrink a text further. */
const LEAST_FONT_SIZE = 18
/** Edges may be off by this many units. */
const TOLERANCE = 4
/** How much of the font size the letters' bodies take. */
const LETTER_SHARE = 0.7
const ALIGN_SHARE = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 }

interface Rect {
  left: number
  right: number
  bottom: number
  top: number
}

interface Found {
  node: Node
  rect: Rect
}

interface ScreenMeasures {
  /** Each list names nodes by their paths; pixels are those of a phone of 844 × 390. Letters under 10 px. */
  smallTexts: string[]
  /** Under 32 px, or reaching over another target. */
  smallTaps: string[]
  /** Texts that leave their box, their block or the canvas, that a mask cuts at the side, or that lie on each other. */
  strayTexts: string[]
}

const canvasRect = { left: 0, right: CANVAS_WIDTH, bottom: 0, top: CANVAS_HEIGHT }
const ancestorsOf = (node: Node): Node[] => (node.parent ? [node.parent, ...ancestorsOf(node.parent)] : [])
const overlap = (a: Rect, b: Rect) =>
  Math.min(a.right, b.right) - Math.max(a.left, b.left) > TOLERANCE &&
  Math.min(a.top, b.top) - Math.max(a.bottom, b.bottom) > TOLERANCE
const sticksOut = (a: Rect, of: Rect) => a.left < of.left - TOLERANCE || a.right > of.right + TOLERANCE

function worldRect(node: Node, [x, y]: number[], [width, height]: number[]): Rect {
  const middle = node.toWorld({ x, y })
  const [across, up] = [Math.abs(width * node.worldScaleX) / 2, Math.abs(height * node.worldScaleY) / 2]
  return { left: middle.x - across, right: middle.x + across, bottom: middle.y - up, top: middle.y + up }
}

function boxRect(node: Node, leastSide = 0): Rect {
  const { left, bottom, width, height } = node.box
  return worldRect(
    node,
    [left + width / 2, bottom + height / 2],
    [width, height].map((side) => Math.max(side, leastSide)),
  )
}

function letterRect({ node, textWidth, textHeight, lineCount, actualFontSize, align, verticalAlign }: Label): Rect {
  const { left, bottom, width, height } = node.box
  const x = left + (width - textWidth) * ALIGN_SHARE[align] + textWidth / 2
  const y = bottom + height - (height - textHeight) * ALIGN_SHARE[verticalAlign] - textHeight / 2
  return worldRect(node, [x, y], [textWidth, textHeight - textHeight / lineCount + LETTER_SHARE * actualFontSize])
}

/** Cut to the masks above the node. */
function visiblePart(node: Node, rect: Rect): Rect {
  const masks = ancestorsOf(node).filter((above) => above.getComponent(Mask)?.enabled)
  return masks
    .map((mask) => boxRect(mask))
    .reduce(
      (part, mask) => ({
        left: Math.max(part.left, mask.left),
        right: Math.min(part.right, mask.right),
        bottom: Math.max(part.bottom, mask.bottom),
        top: Math.min(part.top, mask.top),
      }),
      rect,
    )
}

function shownNodes(node: Node): Node[] {
  const isShown = node.active && node.getComponent(Opacity)?.opacity !== 0 && node.worldScaleX * node.worldScaleY !== 0
  return isShown ? [node, ...node.children.flatMap(shownNodes)] : []
}

function strays(label: Label): boolean {
  const { node, mode, textWidth, textHeight, lineCount } = label
  const rect = letterRect(label)
  const room = (mode === 'fit' ? label.maxWidth : node.box.width) || Infinity
  if (textWidth > room + TOLERANCE) return true
  if (mode === 'fixed' && lineCount > 1 && textHeight > node.box.height + TOLERANCE) return true
  const above = ancestorsOf(node)
  if (above.some((one) => one.getComponent(ScrollView)?.horizontal)) return false
  const holders = above.filter(
    (one) => one.getComponent(Mask)?.enabled || (one.child('Skin') && overlap(rect, boxRect(one))),
  )
  const isBadge = node.parent?.name === 'Badge'
  return [canvasRect, ...(isBadge ? [] : holders.slice(0, 1).map((one) => boxRect(one)))].some((one) =>
    sticksOut(rect, one),
  )
}

/** `root` is a screen's node, or a tooltip's. Let its entrance end first, since scales count. */
export function measureScreen(root: Node, leastTextPixels = LEAST_PIXELS.text): ScreenMeasures {
  const nodes = shownNodes(root)
  const pathOf = (node: Node): string => (node === root || !node.parent ? '' : `${pathOf(node.parent)}/${node.name}`)
  const unique = (lines: string[]) => [...new Set(lines)]

  const labels = nodes.flatMap((node) => node.getComponent(Label) ?? []).filter(({ text }) => text.trim() !== '')
  const pixelsOf = ({ node, actualFontSize }: Label) => actualFontSize * Math.abs(node.worldScaleY) * PHONE_PIXELS
  const quote = (label: Label) => `${pathOf(label.node)} "${label.text.slice(0, 24)}"`
  const letters = labels.map((label) => ({ label, rect: visiblePart(label.node, letterRect(label)) }))
  const collisions = letters.flatMap((one, index) =>
    letters
      .slice(index + 1)
      .filter((other) => other.label.node.parent !== one.label.node && overlap(one.rect, other.rect))
      .map((other) => `${quote(one.label)} under ${quote(other.label)}`),
  )

  const targets: Found[] = nodes
    .filter((node) => node.getComponent(Button) || node.getComponent(TooltipTarget)?.byPointer)
    .map((node) => ({ node, rect: boxRect(node, node.box.leastHitSide) }))
  const sideOf = ({ rect }: Found) => Math.min(rect.right - rect.left, rect.top - rect.bottom) * PHONE_PIXELS
  // Only the room around a target counts: one that is put upon another, as a tool on its card, is meant to be there.
  const reachesOver = ({ node, rect }: Found) =>
    targets.find((other) => {
      const box = visiblePart(other.node, boxRect(other.node))
      return overlap(visiblePart(node, rect), box) && !overlap(boxRect(node), boxRect(other.node))
    })

  return {
    smallTexts: unique(
      labels
        .filter((one) => pixelsOf(one) < leastTextPixels)
        .map((one) => `${quote(one)} ${pixelsOf(one).toFixed(1)} px`),
    ),
    smallTaps: unique(
      targets.flatMap((one) => {
        if (sideOf(one) < LEAST_PIXELS.tap) return `${pathOf(one.node)} ${sideOf(one).toFixed(1)} px`
        const other = reachesOver(one)
        return other ? `${pathOf(one.node)} over ${pathOf(other.node)}` : []
      }),
    ),
    strayTexts: unique([...labels.filter(strays).map(quote), ...collisions]),
  }
}

/** All that `measureScreen` objects to; expect it to be empty. */
export function phoneFaults(root: Node): string[] {
  const { smallTexts, smallTaps, strayTexts } = measureScreen(root)
  return [...smallTexts, ...smallTaps, ...strayTexts]
}

/** Texts that do not fit, on a screen of any size; expect it to be empty. */
export function textFaults(root: Node): string[] {
  const { smallTexts, strayTexts } = measureScreen(root, (LEAST_FONT_SIZE - 0.1) * PHONE_PIXELS)
  return [...smallTexts, ...strayTexts]
}
