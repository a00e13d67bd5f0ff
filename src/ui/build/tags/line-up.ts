// Chips side by side, like words.
import type { Node } from '@/engine'

export const GAP = 14
const LINE_HEIGHT = 58
const SHRINK_STEP = 0.9

const lengthOf = (line: readonly Node[]) => line.reduce((sum, item) => sum + GAP + item.box.width, -GAP)

/** Around x = 0, or from there to one side. */
export function lineUp(line: readonly Node[], grows: 'both ways' | 'left' | 'right'): void {
  let edge = grows === 'both ways' ? -lengthOf(line) / 2 : 0
  for (const item of line) {
    item.x = (grows === 'left' ? -1 : 1) * (edge + item.box.width / 2)
    edge += item.box.width + GAP
  }
}

function breakIntoLines(items: readonly Node[], width: number): Node[][] {
  const lines: Node[][] = []
  for (const item of items) {
    const last = lines.at(-1)
    if (last && lengthOf([...last, item]) <= width) last.push(item)
    else lines.push([item])
  }
  return lines
}

/** Sets items like the words of a centred text, in the holder's box; the holder shrinks until they fit. */
export function wrapIntoLines(holder: Node, items: readonly Node[], scale = 1): void {
  const lines = breakIntoLines(items, holder.box.width / scale)
  if (lines.length * LINE_HEIGHT * scale > holder.box.height) return wrapIntoLines(holder, items, scale * SHRINK_STEP)
  holder.setScale(scale)
  for (const [index, line] of lines.entries()) {
    lineUp(line, 'both ways')
    for (const item of line) item.y = ((lines.length - 1) / 2 - index) * LINE_HEIGHT
  }
}
