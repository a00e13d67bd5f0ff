import { Button, Component, type Node, node, Sprite, use } from '@/engine'
import { pin } from './arrange'
import { well } from './blocks'
import { onPhone } from './phone'
import { plainText, type Words } from './text'
import { mix, SURFACE, TEXT, TYPE } from './theme'

const PADDING = 28
const LIT = mix(SURFACE.night.well, SURFACE.night.light, 0.4)

/** Lights the row while the pointer or a focus is on one of its buttons, which may be far from its caption. */
class RowLight extends Component {
  override onLoad(): void {
    const buttons = this.node.getComponentsInChildren(Button)
    const refresh = () => {
      const isLit = buttons.some(({ state }) => state === 'hover' || state === 'pressed')
      this.node.get(Sprite, 'Floor').tint = isLit ? LIT : SURFACE.night.well
    }
    for (const button of buttons) button.node.on('button-state', refresh)
  }
}

interface SettingRowOptions {
  width: number
  /** A small second line. */
  note?: Words
  /** A press anywhere on the row is one on its control. */
  isAllButton?: boolean
}

/** A sunken line with a caption on the left and a control on the right. */
export function settingRow(name: string, words: Words, options: SettingRowOptions, control: Node): Node {
  const { width, note, isAllButton } = options
  const size = [width, note ? 108 : onPhone(104, 86)] as const
  const caption = { x: PADDING - width / 2, align: 'left', width: width - control.box.width - 3 * PADDING } as const
  const area = isAllButton && node('Area', { size, with: [use(Button)] })
  if (area) for (const touch of ['touch-start', 'touch-end', 'touch-cancel']) area.on(touch, () => control.emit(touch))
  control.y = -3
  pin({ right: PADDING })(control)
  return well(
    name,
    { size, with: [use(RowLight)] },
    plainText('Caption', words, { ...caption, y: note ? 15 : -3, fontSize: 32 }),
    note !== undefined && plainText('Note', note, { ...caption, y: -24, fontSize: TYPE.small, color: TEXT.gold }),
    area,
    control,
  )
}
