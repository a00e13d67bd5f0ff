// How a frame is laid over a box in each of a sprite's modes.
import type { SpriteFrame } from '../assets/sprite-frame'
import { clamp } from '../math/numbers'
import type { Box } from '../node/box'
import type { Painter } from './painter'
import type { RectTable } from './rect-table'

/**
 * The scale comes from the untrimmed size: a picture 100 wide in a box 200 wide is doubled, so a
 * trimmed edge at 10 lands 20 from the box's left.
 */
export function addPlain(rects: RectTable, frame: SpriteFrame, box: Box): void {
  rects.addFrame(frame, box.left, box.bottom, box.width / frame.width, box.height / frame.height)
}

/** The part of the picture between shares of the box's width and height. */
export function addPart(
  rects: RectTable,
  frame: SpriteFrame,
  box: Box,
  vertical: boolean,
  from: number,
  to: number,
): void {
  // Shares count from the untrimmed picture, then are held to what is left after trimming. With a
  // width of 100 trimmed to 10 through 90, shares 0 to 0.5 give 10 to 50.
  const left = vertical ? frame.left : Math.max(frame.left, from * frame.width)
  const right = vertical ? frame.right : Math.min(frame.right, to * frame.width)
  const bottom = vertical ? Math.max(frame.bottom, from * frame.height) : frame.bottom
  const top = vertical ? Math.min(frame.top, to * frame.height) : frame.top
  // A share that lies wholly in the trimmed margin, such as 0 to 0.05 in that picture, adds no
  // rectangle.
  if (right <= left || top <= bottom) return
  const across = box.width / frame.width
  const up = box.height / frame.height
  rects.addRect(
    frame.page,
    box.left + left * across,
    box.bottom + bottom * up,
    box.left + right * across,
    box.bottom + top * up,
  )
  // The page is cut at the same places as the box, so a changing fill uncovers the picture instead
  // of squashing it.
  rects.cutFrom(frame.uAt(left), frame.vAt(bottom), frame.uAt(right), frame.vAt(top))
}

/**
 * Shared by all calls and overwritten by each `addSliced`; the values hold only until the next
 * one.
 */
const [sourceX, sourceY, targetX, targetY] = Array.from({ length: 4 }, () => new Float64Array(4))

export function addSliced(rects: RectTable, frame: SpriteFrame, box: Box, withMiddle: boolean): void {
  // Without slice edges even 'border' gets the whole picture, middle included.
  if (!frame.slice) return addPlain(rects, frame, box)
  // The slice is ordered left, top, right, bottom, while the vertical axis runs upwards and so
  // takes its bottom edge, index 3, as the low one.
  cutAxis(sourceX, targetX, frame.left, frame.right, frame.width, frame.slice[0], frame.slice[2], box.left, box.width)
  cutAxis(
    sourceY,
    targetY,
    frame.bottom,
    frame.top,
    frame.height,
    frame.slice[3],
    frame.slice[1],
    box.bottom,
    box.height,
  )
  for (let row = 0; row < 3; row++) {
    for (let column = 0; column < 3; column++) {
      if (row === 1 && column === 1 && !withMiddle) continue
      // Two cuts coincide where an edge is 0 or was trimmed away entirely; such a cell has no
      // area.
      if (targetX[column + 1] <= targetX[column] || targetY[row + 1] <= targetY[row]) continue
      rects.addRect(frame.page, targetX[column], targetY[row], targetX[column + 1], targetY[row + 1])
      rects.cutFrom(
        frame.uAt(sourceX[column]),
        frame.vAt(sourceY[row]),
        frame.uAt(sourceX[column + 1]),
        frame.vAt(sourceY[row + 1]),
      )
    }
  }
}

/** The four cuts along one axis, in the picture and in the box. A box shorter than both edges squeezes them. */
function cutAxis(
  source: Float64Array,
  target: Float64Array,
  drawnFrom: number,
  drawnTo: number,
  pictureLength: number,
  lowEdge: number,
  highEdge: number,
  boxFrom: number,
  boxLength: number,
): void {
  // Edges of 30 and 30 in a box of 30 give 0.5: each takes 15 and nothing remains for the middle.
  const squeeze = lowEdge + highEdge > boxLength ? boxLength / (lowEdge + highEdge) : 1
  // A picture of 100 with edges of 20 and 20 in a box of 160 stretches its middle by 120 / 60 = 2.
  // The `|| 1` avoids dividing by 0 when the edges make up the whole picture.
  const middleStretch = (boxLength - (lowEdge + highEdge) * squeeze) / (pictureLength - lowEdge - highEdge || 1)
  source[0] = drawnFrom
  source[1] = clamp(lowEdge, drawnFrom, drawnTo)
  source[2] = clamp(pictureLength - highEdge, drawnFrom, drawnTo)
  source[3] = drawnTo
  for (let i = 0; i < 4; i++) {
    const at = source[i]
    // The second cut counts as low and the third as high where the edges meet. With edges of 20
    // and 20, a picture of 40 and a box of 100, they land at 20 and 80, so the middle still spans
    // the gap. Using `<=` for both would put both at 20 and leave a hole.
    if (i < 2 ? at <= lowEdge : at < lowEdge) target[i] = boxFrom + at * squeeze
    else if (at >= pictureLength - highEdge) target[i] = boxFrom + boxLength - (pictureLength - at) * squeeze
    else target[i] = boxFrom + lowEdge * squeeze + (at - lowEdge) * middleStretch
  }
}

/** From the upper left corner. Half a texel is left out all round, or neighbours on the page would show as seams. */
export function addTiled(rects: RectTable, frame: SpriteFrame, box: Box): void {
  const { page, width, height } = frame
  const uLeft = frame.uLeft + 0.5 / page.width
  const vTop = frame.vTop + 0.5 / page.height
  // A whole texel less, half for each side, since the start was already moved in by half.
  const uSpan = frame.uRight - frame.uLeft - 1 / page.width
  const vSpan = frame.vBottom - frame.vTop - 1 / page.height
  const boxTop = box.bottom + box.height
  for (let y = 0; y < box.height; y += height) {
    // The last row and column are cut, not squeezed: a box 250 wide with tiles of 100 ends in one
    // 50 wide that shows the left half of the picture.
    const high = Math.min(height, box.height - y)
    const vBottom = vTop + (vSpan * high) / height
    for (let x = 0; x < box.width; x += width) {
      const wide = Math.min(width, box.width - x)
      const left = box.left + x
      const uRight = uLeft + (uSpan * wide) / width
      rects.addRect(page, left, boxTop - y - high, left + wide, boxTop - y)
      rects.cutFrom(uLeft, vBottom, uRight, vTop)
    }
  }
}

/**
 * Four corners of x, y, u, v, refilled for each piece, so a painter has to read them before
 * `corners` returns.
 */
const fan = new Float64Array(16)

/** A sector between two turns, counted counter-clockwise from the right, around the middle of the picture. */
export function paintSector(painter: Painter, frame: SpriteFrame, box: Box, from: number, to: number): void {
  // From 0 to 0.5 the pieces end at 0.125, 0.375 and 0.5. The small tolerance stops rounding from
  // adding a sliver at the end, and nothing is painted if `to` is not beyond `from`.
  for (let turn = from; turn < to - 1e-6; ) {
    // Each piece ends at the next corner of the picture, so that its outer edge is straight.
    const next = Math.min(to, (Math.floor(turn * 4 - 0.5 + 1e-6) + 1.5) / 4)
    setFanCorner(0, frame, box, 0, 0)
    setFanCorner(1, frame, box, turn, 1)
    setFanCorner(2, frame, box, next, 1)
    // Repeats the last corner, as `corners` expects for a triangle.
    setFanCorner(3, frame, box, next, 1)
    painter.corners(frame.page, fan)
    turn = next
  }
}

function setFanCorner(index: number, frame: SpriteFrame, box: Box, turn: number, reach: number): void {
  const cos = Math.cos(turn * 2 * Math.PI)
  const sin = Math.sin(turn * 2 * Math.PI)
  // Dividing by the larger component carries the point from the circle out to the edge of a square
  // of side 1. At a turn of 0.125 both offsets become 0.5, which is exactly the corner.
  const toEdge = reach / Math.max(Math.abs(cos), Math.abs(sin)) / 2
  // The square is stretched over the trimmed picture, so 0.125 meets its corner whatever its
  // proportions; the angle seen on screen differs when it is not square.
  const x = frame.left + (0.5 + cos * toEdge) * (frame.right - frame.left)
  const y = frame.bottom + (0.5 + sin * toEdge) * (frame.top - frame.bottom)
  fan[index * 4] = box.left + (x * box.width) / frame.width
  fan[index * 4 + 1] = box.bottom + (y * box.height) / frame.height
  fan[index * 4 + 2] = frame.uAt(x)
  fan[index * 4 + 3] = frame.vAt(y)
}
