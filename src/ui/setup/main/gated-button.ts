/*
 * Makes a button with two faces, the working one and a cover that says why it is closed. One
 * function supplies the reason for both uses: `refresh` asks it to choose the face, and a click
 * asks it again, so the answer is current even if the face is not. The button stays clickable
 * under its cover, because a refused press has to reach the handler to show its tip.
 */
import { Component, type Node, use } from '@/engine'
import { GameManager } from '@/managers'
import type { ScreenPicture } from '@/pictures'
import type { TextKey } from '@/texts/keys'
import { icon, inset, onPhone, phrase, picture, plainText, plate, refuse, setText, TEXT, type Words } from '@/ui/kit'
import { boxedText, themedButton } from '../blocks'
import type { UIMainController } from '../main-controller'
import type { PanelKind } from '../palette'
import type { Refusal } from './refusals'

const GATED_HEIGHT = 108
const ROOMY_WIDTH = 360

/** A button that leads to a page, or says why it does not. */
export class GatedButton extends Component {
  /**
   * Until `init` replaces this, the button counts as open.
   */
  private refusal: () => Refusal | null = () => null

  init(screen: UIMainController, refusal: () => Refusal | null, open: () => void): void {
    this.refusal = refusal
    // Goes through the screen's own onClick, which drops presses during a page change or while a
    // start is being checked.
    screen.onClick(this.node, () => {
      const reason = refusal()
      if (!reason) return open()
      GameManager.Instance.showTipLabel(reason.tip)
      // Without hasLock the padlock is hidden by `refresh`, so there is nothing to animate.
      if (reason.hasLock) refuse(this.node.at('Cover/Lock'))
    })
  }

  /**
   * With no reason the padlock goes and the notice is emptied, so nothing is left over from an
   * earlier refusal.
   */
  refresh(): void {
    const reason = this.refusal()
    this.node.at('Cover').active = reason !== null
    this.node.at('Top').active = reason === null
    this.node.at('Cover/Lock').active = reason?.hasLock ?? false
    setText(this.node.at('Cover/Notice'), reason?.notice ?? '')
  }
}

interface GatedOptions {
  width: number
  kind: PanelKind
  icon?: ScreenPicture
  /** A second line, for what is chosen now. */
  note?: Words
  noticeColor?: string
}

export function gatedButton(name: string, caption: TextKey, options: GatedOptions): Node {
  const { width, kind, noticeColor = TEXT.bright } = options
  const made = themedButton(name, phrase(caption), {
    width,
    icon: options.icon,
    note: options.note,
    toneOf: (palette) => palette[kind].button,
    with: [use(GatedButton)],
  })
  made.box.height = GATED_HEIGHT
  // At a phone's size of letters, the notice of a narrow button needs the caption's line too.
  const hasCaption = onPhone(width >= ROOMY_WIDTH, true)
  // With a caption the notice moves down by 17 and gets a height of 66. Without one, as for a
  // width of 300 on a phone, it is centred and gets 108 - 8 = 100.
  const [y, height] = hasCaption ? [-17, 66] : [0, GATED_HEIGHT - 8]
  const cover = plate(
    'Cover',
    '#4a4166',
    24,
    { active: false, with: [inset()] },
    picture('Hatch', 'hatch', { color: '#423a5c', tiled: true, size: [0, 0], with: [inset(8)] }),
    hasCaption && plainText('Caption', phrase(caption), { y: 33, fontSize: 26, color: '#b9aed6', width: width - 40 }),
    boxedText('Notice', '', { y, size: [width - 16, height], fontSize: 22, color: noticeColor, align: 'center' }),
    icon('Lock', 'padlock', 52, { x: 14 - width / 2, y: hasCaption ? 38 : 52 }),
  )
  made.addChild(cover)
  return made
}
