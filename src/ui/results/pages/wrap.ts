/*
 * Breaks nodes greedily into centred lines, and breaks them anew at each smaller scale, since a
 * shrunken holder takes wider lines.
 */
import type { Node } from '@/engine'

const GAP = 14
const LINE_HEIGHT = 58
const SHRINK_STEP = 0.9

/**
 * The sum starts at -GAP, so that only gaps between items count: widths 100 and 60 give 174.
 */
const lengthOf = (line: readonly Node[]) => line.reduce((sum, item) => sum + GAP + item.box.width, -GAP)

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
    let edge = -lengthOf(line) / 2
    for (const item of line) {
      // Lines are centred on zero: two of them lie at 29 and -29.
      item.setPosition(edge + item.box.width / 2, ((lines.length - 1) / 2 - index) * LINE_HEIGHT)
      edge += item.box.width + GAP
    }
  }
}
