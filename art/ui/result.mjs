// The end of a run: paper snippets with ink and corners, so that they do not read as shots, and the rays behind a winner.
import { fill } from '../kit.mjs'
import { beams, centred, inked, inkedLine, sign, WHITE } from './draw.mjs'

export const pictures = () => [
  centred('snippet_0', 36, 24, inked('M-13 -7h26v14h-26Z', WHITE)),
  centred('snippet_1', 48, 32, inkedLine('M-16 0q8 -14 16 0t16 0', WHITE, 7, 3)),
  centred('result_rays', 2600, 2600, fill(beams(0, 0, 1300, 14), WHITE), { group: 'result', scale: 0.5 }),
  sign('flame', 'flame', 'orange'),
  sign('calendar', 'calendar', 'white'),
]
