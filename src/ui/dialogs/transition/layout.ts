import type { ScreenTable } from '@/app/screens/ui-form'
import { range } from '@/data/range'
import { type ComponentClass, type Node, node } from '@/engine'
import { blocker, icon, picture, screen, unSafeArea } from '@/ui/kit'
import { waitingClock } from '../busy/clock'
import { UILoadingController } from './transition-controller'

const WINDOW_SHAPES = 5
/** Half a window's picture, less an overlap that hides the seam. */
const WINDOW_EDGE = 316
/** Shut, the frame is a fiftieth of this and must still cover the canvas. */
const FRAME = 120_000

function closingWindow(): Node {
  const side = (name: string, x: number, y: number) =>
    picture(name, 'cover_wall', {
      x: x * WINDOW_EDGE,
      y: y * WINDOW_EDGE,
      size: [FRAME, FRAME],
      anchor: [(1 - x) / 2, (1 - y) / 2],
    })
  return node(
    'Mask',
    {},
    node(
      'CenterNode',
      {},
      range(0, WINDOW_SHAPES - 1).map((shape) => picture('Shape', `window_${shape}`)),
    ),
    picture('CenterBlack', 'cover_wall', { size: [4 * WINDOW_EDGE, 4 * WINDOW_EDGE] }),
    [side('Up', 0, 1), side('Down', 0, -1), side('Left', -1, 0), side('Right', 1, 0)],
  )
}

/** An odd number of rows, so that the last row is also the slowest. */
function bubbles(): Node {
  const row = (index: number) =>
    node(
      'Row',
      { x: index % 2 ? 62 : -62, y: -190 * index },
      range(-4, 4).map((place) => icon('Bubble', 'cover_bubble', 340, { x: 250 * place })),
    )
  return node('Mask2', {}, node('BubbleNode', { y: 570 }, range(0, 6).map(row)))
}

export function transitionCover(name: string, controller: ComponentClass<UILoadingController>): Node {
  return screen(name, controller, blocker(), unSafeArea(closingWindow(), bubbles()), waitingClock('Clock'))
}

export const screens: ScreenTable = { UILoadingController: () => transitionCover('UILoading', UILoadingController) }
