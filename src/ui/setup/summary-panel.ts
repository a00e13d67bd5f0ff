// The wide panel below a character or a weapon: a title, two texts and the best win in each chapter.
import { DifficultyLabelColor } from '@/data/vocab'
import { type Child, Label, type Node, type NodeOptions, node, ScrollView, Sprite, sprite } from '@/engine'
import { DataManager } from '@/managers'
import { text } from '@/texts/text'
import { iconPath, SILHOUETTE } from '@/ui/common/icons'
import { bigText, column, INK, paragraph, phrase, plate, row, scrollArea, setText, setTextColor } from '@/ui/kit'
import { boxedText, SUMMARY, themedPanel, themedWell } from './blocks'
import { type BestWin, gradeOf } from './lists/mastery'
import { ERODED, palette, quietText, themedText, themedTint } from './palette'
import { CHAPTERS } from './selection'

/**
 * The room between the side margins of 24 each. The well, the title and the row of records all
 * align to it.
 */
export const INNER_WIDTH = SUMMARY.width - 48
export const TITLE_Y = SUMMARY.height / 2 - 40
/** The sunken area of the texts. It shows four lines of facts and the joke below them. */
export const TEXT_WELL = { y: 17, height: 174 }
const RECORD_WIDTH = 158

/**
 * An eroded win takes two lines, the word and its level, and so is tested first. Otherwise a grade
 * above 0 names the difficulty, and 0 means that there is no win yet.
 */
function recordText(best: BestWin): string {
  const grade = gradeOf(best)
  if (grade === ERODED) return `${text('game_corrosion')}\n${text('common_level', best.erosion)}`
  return text(grade > 0 ? `instance_difficulty_${grade}` : 'common_empty')
}

/**
 * Fills the records that the builder below has made. Both go through CHAPTERS, so each path Record
 * plus chapter exists. The caller decides whose wins count by what bestIn returns for a chapter.
 */
export function showRecords(panel: Node, bestIn: (chapter: number) => BestWin): void {
  const unlocked = DataManager.Instance.getUnlockedInstanceTypes()
  for (const chapter of CHAPTERS) {
    const record = panel.at(`Records/Record${chapter}`)
    const best = bestIn(chapter)
    setText(record.at('Label'), recordText(best))
    // Without a win there is no grade to take a color from, so the text falls back to the theme's
    // info color.
    setTextColor(record.at('Label'), best.difficulty > 0 ? DifficultyLabelColor[gradeOf(best)] : palette().info.text)
    // The icon depends on the unlock and not on a win: an open chapter that was never won has a
    // clear icon above an empty record.
    record.get(Sprite, 'Icon').tint = unlocked.includes(chapter) ? '#ffffffff' : SILHOUETTE
  }
}

/** Returns the nodes of the two texts. */
export function showTexts(panel: Node, texts: { title: string; info: string; desc: string }): Node[] {
  // Relies on the order in which summaryPanel puts the two paragraphs into Content: first Info,
  // then Desc.
  const [info, desc] = panel.at('Well/Texts/View/Content').children
  setText(panel.at('Title'), texts.title)
  setText(info, texts.info)
  setText(desc, texts.desc)
  // The scroll position belongs to the previous texts. Without this a new choice could open in the
  // middle of its text.
  panel.get(ScrollView, 'Well/Texts').scrollToTop()
  return [info, desc]
}

function records(): Node {
  const record = (chapter: number) =>
    node(
      `Record${chapter}`,
      { size: [RECORD_WIDTH, 76] },
      plate('Plate', '#ffffff', 16, { size: [RECORD_WIDTH, 72], with: [themedTint(({ info }) => info.well)] }),
      sprite('Icon', iconPath('instance', chapter), { x: 24 - RECORD_WIDTH / 2, size: [44, 44] }),
      boxedText('Label', '', { x: 22, size: [RECORD_WIDTH - 58, 68], fontSize: 22, align: 'center' }),
    )
  // The caption takes what the records leave. Each record needs its own width and one gap of 4, so
  // six of them would use 6 * 162 = 972, and the row fills INNER_WIDTH exactly.
  const caption = boxedText('Caption', phrase('main_already_passed_difficulty'), {
    size: [INNER_WIDTH - CHAPTERS.length * (RECORD_WIDTH + 4), 80],
    fontSize: 22,
    with: [themedText()],
  })
  caption.get(Label).outline = { color: INK, width: 3 }
  // Measured from the lower edge: the row's center stays 64 above it, even if the height of the
  // panel changes.
  return row('Records', { y: 64 - SUMMARY.height / 2, gap: 4 }, caption, CHAPTERS.map(record))
}

/** The texts stand on the left of the well and leave `children` what `textWidth` does not take. */
export function summaryPanel(options: NodeOptions & { textWidth: number }, ...children: Child[]): Node {
  const { textWidth: width } = options
  const texts = column(
    'Content',
    { gap: 4, size: [width, 0] },
    paragraph('Info', '', { width, fontSize: 24, with: [themedText()] }),
    paragraph('Desc', '', { width, fontSize: 22, with: [quietText()] }),
  )
  // The left edge of the area is its center less half its width, which comes to 22 - INNER_WIDTH /
  // 2. So the texts start 22 inside the well whatever textWidth is.
  const area = { x: 22 + (width - INNER_WIDTH) / 2, y: -4, size: [width, TEXT_WELL.height - 16], by: 'itself' } as const
  return themedPanel(
    'Summary',
    { ...options, size: [SUMMARY.width, SUMMARY.height] },
    bigText('Title', '', {
      x: 8 - INNER_WIDTH / 2,
      y: TITLE_Y,
      align: 'left',
      fontSize: 38,
      width: 640,
      with: [themedText()],
    }),
    themedWell('Well', { y: TEXT_WELL.y, size: [INNER_WIDTH, TEXT_WELL.height] }, scrollArea('Texts', area, texts)),
    records(),
    children,
  )
}
