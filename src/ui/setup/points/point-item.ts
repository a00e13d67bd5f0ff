/*
 * Shows one option as a row and turns its buttons into steps of -1 or 1. A row changes no count
 * itself: it passes the direction to the callback given to init, and PointView decides, stores and
 * calls refreshAll with the new count. pointRow builds the nodes whose names PointItem looks up,
 * so a renamed node must change in both.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import type { CustomBlessData, CustomDifficultyData } from '@/data/records'
import { Component, type Node, node, Opacity, use } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import { bigText, INK, icon, iconButton, inset, plate, setText, setTicked, TEXT, tickBox } from '@/ui/kit'
import { animNode, boxedText } from '../blocks'
import { themedTint } from '../palette'
import { conditionOf } from '../unlock-texts'

const ROW_HEIGHT = 108
const DIMMED = 100
const BUTTONS = ['Last', 'Next', 'Tick']

export type PointOption = CustomDifficultyData | CustomBlessData

/** One Erosion option or blessing: a tick box when it can be taken once, else a count between two buttons. */
export class PointItem extends Component {
  /**
   * The count of the last refresh. Only the tick box reads it, to know whether a click takes the
   * option or gives it back.
   */
  private count = 0

  /** `step` is called with -1 or 1. */
  init(step: (direction: number) => void): void {
    // Clicks at a limit are passed on too. PointView refuses them with a tip, so the buttons need
    // no check of their own.
    this.node.at('AnimNode/Last').on('click', () => step(-1))
    this.node.at('AnimNode/Next').on('click', () => step(1))
    this.node.at('AnimNode/Tick').on('click', () => step(this.count > 0 ? -1 : 1))
  }

  /**
   * Reserves all three buttons, including those now hidden, as an unlock may show them later.
   */
  setCharaIndex(player: number): void {
    for (const name of BUTTONS) this.node.get(UISelectable, `AnimNode/${name}`).reserveFor(player)
  }

  refreshAll(option: PointOption, count: number, sign: string): void {
    const body = this.node.at('AnimNode')
    const [last, next, tick] = BUTTONS.map((name) => body.at(name))
    const isUnlocked = option.isUnlocked()
    this.count = count
    // A maximum of 1 gives a tick box, a maximum of 3 the two buttons with "0/3". A locked option
    // gets neither, only the plate with its condition.
    tick.active = isUnlocked && option.getMaxCount() === 1
    last.active = next.active = body.at('Count').active = isUnlocked && !tick.active
    setTicked(tick, count > 0)
    // Only the look changes at 0 and at the maximum. The buttons stay active so that a click can
    // still bring up the tip.
    last.get(Opacity).opacity = count <= 0 ? DIMMED : 255
    next.get(Opacity).opacity = count >= option.getMaxCount() ? DIMMED : 255
    setText(body.at('Count'), `${count}/${option.getMaxCount()}`)
    setText(body.at('Desc'), option.getDescStr(count))
    setText(body.at('Points'), sign + option.getCostPoint())
    body.at('Lock').active = !isUnlocked
    body.get(Opacity, 'Desc').opacity = isUnlocked ? 255 : 130
    setText(body.at('Lock/Condition'), isUnlocked ? '' : conditionOf(option))
  }
}

export function pointRow(width: number, color: string): Node {
  const size = [width, ROW_HEIGHT] as const
  // Positions count from the middle of the row. At width 1200, left is -600, controls 430 and
  // textWidth 720: the description ends at 232, and the lock plate begins at 242. The tick box can
  // share the place of 'Next' because refreshAll never shows both.
  const [left, controls] = [-width / 2, width / 2 - 170]
  const textWidth = width - 480
  const step = (name: string, sign: ScreenPicture, x: number) => iconButton(name, sign, { x, side: 64, opacity: 255 })
  return node(
    'Row',
    { size, with: [use(PointItem)] },
    animNode(
      { size },
      plate('Floor', INK, 22, { with: [inset(), themedTint(({ info }) => info.wellLip)] }),
      bigText('Points', '', { x: left + 56, fontSize: 38, color: TEXT.gold, width: 88 }),
      boxedText('Desc', '', {
        x: left + 112 + textWidth / 2,
        size: [textWidth, 100],
        fontSize: 26,
        color,
        opacity: 255,
      }),
      step('Last', 'step_minus', controls - 104),
      bigText('Count', '', { x: controls, fontSize: 32, color, width: 112 }),
      step('Next', 'step_plus', controls + 104),
      tickBox('Tick', { x: controls + 104 }),
      plate(
        'Lock',
        `${INK}d1`,
        18,
        { x: controls - 12, size: [352, ROW_HEIGHT - 8] },
        icon('Icon', 'padlock', 48, { x: -172, y: 24 }),
        boxedText('Condition', '', { x: 8, size: [324, 98], fontSize: 22, color, align: 'center' }),
      ),
    ),
  )
}
