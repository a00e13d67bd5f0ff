// How the best win with a character or a weapon is shown.
import { range } from '@/data/range'
import { DifficultyLabelColor, DifficultyLabelShadowColor, InstanceDifficulty } from '@/data/vocab'
import { type Node, node, tweens } from '@/engine'
import { grid, icon, inset, plate, sparkles, spin, sweep, TEXT } from '@/ui/kit'
import { difficultyTone, ERODED, palette } from '../palette'
import { cellHeight, TEXT_LEFT } from './list-layout'
import type { CellColors } from './select-item'

/**
 * Also the least Erosion at which any marks appear, since below the first star the whole "Mastery"
 * node is hidden.
 */
const EROSION_PER_STAR = 10
const STARS_IN_A_ROW = 8
const NAME_OVER_STARS = 26
const SHINES_FROM = 50
const RADIATES_FROM = 70
const SHINING_NAME = '#FFECF7'
const TURN_SECONDS = 5

/** The highest difficulty won (0 for none) and the highest Erosion won on the last. */
export interface BestWin {
  difficulty: number
  erosion: number
}

/** The entry of the difficulty colour tables. */
export const gradeOf = ({ difficulty, erosion }: BestWin): number =>
  difficulty >= InstanceDifficulty.HELL && erosion > 0 ? ERODED : difficulty

/**
 * Expects a grade above 0; `masteryColors` handles the case without a win itself.
 */
export function difficultyColors(grade: number): CellColors {
  return {
    tone: difficultyTone(grade),
    text: DifficultyLabelColor[grade],
    textShade: DifficultyLabelShadowColor[grade],
  }
}

export function masteryColors(best: BestWin): CellColors {
  const grade = gradeOf(best)
  // The later spread replaces only the text colour, from Erosion 50 on; below that it spreads
  // `false`, which adds nothing.
  if (grade > 0) return { ...difficultyColors(grade), ...(best.erosion >= SHINES_FROM && { text: SHINING_NAME }) }
  const { cell, list } = palette()
  return { tone: cell, text: list.text, textShade: list.textShade }
}

/** `body` has a node "Mastery", which is filled when it is first needed: few cells ever show it. */
export function showMastery(body: Node, best: BestWin): void {
  // Erosion counts only for wins graded `ERODED`, that is from HELL upwards; any other win is
  // treated as 0 and hides the marks.
  const erosion = gradeOf(best) === ERODED ? best.erosion : 0
  const marks = body.at('Mastery')
  marks.active = erosion >= EROSION_PER_STAR
  if (!marks.active) return
  // Built once per cell and then kept, so later bindings only switch the parts on and off.
  if (marks.children.length === 0) for (const mark of masteryMarks(body.box.width)) marks.addChild(mark)
  const [stars, light] = [marks.at('Stars'), marks.at('Light')]
  // Star n needs n times 10: at Erosion 37 the first three are lit, and the fourth waits for 40.
  for (const [index, star] of stars.children.entries()) star.active = (index + 1) * EROSION_PER_STAR <= erosion
  // Overrides the height that `SelectItem.show` has just set, so `show` must run first. It also
  // puts the name back when the cell is next bound without marks.
  body.at('Name').y = NAME_OVER_STARS
  marks.at('Shine').active = erosion >= SHINES_FROM
  light.active = erosion >= RADIATES_FROM
  // The cell may be bound again while its light is turning. Counting the tweens keeps a second
  // spin from being added to the first, and a hidden light has its spin stopped.
  if (!light.active) tweens.stopAll(light.ensurePose())
  else if (tweens.count(light.ensurePose()) === 0) spin(light, TURN_SECONDS)
}

/**
 * Offsets count from the cell's middle: at width 400 the light lies at x -132, behind the icon,
 * and the stars begin at -64, in line with the texts.
 */
function masteryMarks(width: number): Node[] {
  const size = [width - 24, cellHeight() - 8] as const
  const stars = range(1, 2 * STARS_IN_A_ROW).map(() => icon('Star', 'mastery_star', 24, { color: TEXT.gold }))
  return [
    node(
      'Shine',
      { y: 4, size, active: false },
      plate('Fade', '#ffecf726', 16, { with: [inset(6, { left: -4, right: -4 })] }),
      sweep({ size }),
      sparkles({ size }),
    ),
    icon('Light', 'beams', 150, { x: 68 - width / 2, y: 4, active: false }),
    grid('Stars', { x: TEXT_LEFT - width / 2, y: -24, anchor: [0, 0.5], columns: STARS_IN_A_ROW, gap: 0 }, stars),
  ]
}
