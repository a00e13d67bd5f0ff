// Where a tooltip and its glossary stand. All places are on the canvas, whose middle is (0, 0).
import { CANVAS_HEIGHT, CANVAS_WIDTH, type XY } from '@/engine'

const HALF_WIDTH = CANVAS_WIDTH / 2
const HALF_HEIGHT = CANVAS_HEIGHT / 2
const CURSOR_GAP = 50
const EDGE_GAP = 20

/** A box by its middle. */
export interface Area extends XY {
  readonly width: number
  readonly height: number
}

export function overlaps(a: Area, b: Area): boolean {
  return Math.abs(a.x - b.x) <= (a.width + b.width) / 2 && Math.abs(a.y - b.y) <= (a.height + b.height) / 2
}

/** On the right unless that leaves the canvas or meets an obstacle; with obstacles, not left if that leaves it too. */
function beside(around: number, reach: number, area: Area, obstacles: readonly Area[]): number {
  const right = { ...area, x: around + reach }
  const isBlocked = right.x + area.width / 2 > HALF_WIDTH || obstacles.some((other) => overlaps(right, other))
  const leftIsOut = obstacles.length > 0 && around - reach - area.width / 2 < -HALF_WIDTH
  return isBlocked && !leftIsOut ? around - reach : right.x
}

function onCanvas(y: number, height: number): number {
  const limit = HALF_HEIGHT - EDGE_GAP - height / 2
  return Math.min(limit, Math.max(-limit, y))
}

/** `obstacles` is what the other player's tooltip takes up. */
export function placePanel(panel: Area, cursor: XY, offset: XY, obstacles: readonly Area[]): XY {
  const y = onCanvas(cursor.y + offset.y, panel.height)
  return { x: beside(cursor.x, panel.width / 2 + CURSOR_GAP + offset.x, { ...panel, y }, obstacles), y }
}

/** Beside the panel, flush with its upper or else its lower edge, and not over what the cursor points at. */
export function placeGlossary(glossary: Area, panel: Area, cursor: XY, obstacles: readonly Area[]): XY {
  const slack = (panel.height - glossary.height) / 2
  const hangsOut = panel.y <= 0 && panel.y + slack - glossary.height / 2 < -HALF_HEIGHT
  const y = onCanvas(hangsOut ? panel.y - slack : panel.y + slack, glossary.height)
  const pointedAt = { x: cursor.x, y: cursor.y, width: 2 * CURSOR_GAP, height: 2 * CURSOR_GAP }
  const reach = (panel.width + glossary.width) / 2
  return { x: beside(panel.x, reach, { ...glossary, y }, [pointedAt, ...obstacles]), y }
}
